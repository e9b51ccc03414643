using System.Numerics;
using Valtena.Engine;

/// <summary>No camera sees the objects on this engine layer.</summary>
file static class ObjectLayer
{
    public const int Hidden = 20;
}

/// <summary>
/// A layer that shows 3D objects between the 2D ones. Opening one ends the layer before it; its camera stands in the room of
/// the objects, which are put on the layer and counted in g3d_req_cnt. Ending it goes on in 2D, one layer up.
/// In that room a camera that is not turned looks along z, with x to its right and y up.
/// </summary>
public partial class gameSystem
{
    /// <summary>The engine's cameras look against z: half a turn about x, and y down instead of up, give the room of the objects.</summary>
    static readonly Quaternion alongZ = Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI);

    /// <summary>The camera shakes, and for how many steps it has; steps left of a weaker shake.</summary>
    public bool cam_shake_flg;
    public int cam_shake_time, cam_shake_time2;

    public void draw3d_start_sub(int x, int y, int w, int h, float c_near, float c_far, bool orthographic_flg)
    {
        req_flush(1, false, 0);
        g3d_req_init(x, y, w, h, c_near, c_far, orthographic_flg);
    }

    public void draw3d_end(bool isForceFlush)
    {
        req_flush(1, isForceFlush, 0);
        g2d_req_init(1, -1);
    }

    /// <summary>Makes the current layer one for 3D objects, which fill a rectangle of the virtual screen.</summary>
    public void g3d_req_init(int x, int y, int w, int h, float near, float far, bool orthographic_flg)
    {
        OpenLayer(cam_layer);
        var isPlaced = isCamChkStart && gcam_zomm_keep[cam_layer] == 1 && gcam_orthographic_mode[cam_layer] == orthographic_flg
            && (gcam_keepCamPosX[cam_layer], gcam_keepCamPosY[cam_layer]) == (0, 0);
        if (isPlaced)
            return;
        g3d_camera_init(view_x + view_scale * x, view_y + view_scale * y, view_scale * w, view_scale * h, near, far, orthographic_flg);
        (gcam_zomm_keep[cam_layer], gcam_orthographic_mode[cam_layer]) = (1, orthographic_flg);
    }

    /// <summary>Takes a rectangle in pixels of the picture, from the top left.</summary>
    public void g3d_camera_init(float x, float y, float w, float h, float near, float far, bool orthographic_flg)
    {
        if (gcamComp is not { } layerCamera)
            return;
        const float Size = 3, UsualShape = 2 / 3f;
        var frame = Runtime.Current.Display.Picture;
        layerCamera.Depth = cam_layer * 10;
        layerCamera.LayerMask = 1u << cam_layer;
        layerCamera.Viewport = new Rect(x / frame.Width, y / frame.Height, w / frame.Width, h / frame.Height);
        layerCamera.IsOrthographic = orthographic_flg;
        layerCamera.YDown = true;
        layerCamera.Size = Size + Size * MathF.Max(0, screen_height / (float)screen_width - UsualShape);
        (layerCamera.Near, layerCamera.Far) = (near, far);
        layerCamera.Transform.LocalPosition = Vector3.Zero;
        layerCamera.Transform.LocalRotation = alongZ;
        KeepCentre(Vector3.Zero);
    }

    void KeepCentre(Vector3 place) => (gcam_keepCamPosX[cam_layer], gcam_keepCamPosY[cam_layer]) = (place.X, place.Y);

    // Camera

    /// <summary>Places the layer's camera, with the shake that is on.</summary>
    public void draw3d_camera(Vector3 cam, Quaternion rot, Vector3 up, float fov)
    {
        if (gcamComp is not { } layerCamera)
            return;
        var place = shake_cam_chk(cam);
        layerCamera.Transform.Position = place;
        layerCamera.Transform.Rotation = rot * alongZ;
        layerCamera.FieldOfView = fov;
        KeepCentre(place);
        cam_aspect_chk(layerCamera);
    }

    /// <summary>Places the layer's camera so that it looks at a point.</summary>
    public void draw3d_camera(Vector3 cam, Vector3 look, Vector3 up)
    {
        PlaceInRoom(Matrix4x4.CreateWorld(cam, cam - look, Vector3.UnitY));
        KeepCentre(cam);
    }

    /// <summary>Takes the way from the world to the camera, before which z is negative.</summary>
    public void draw3d_camera(Matrix4x4 mat)
    {
        if (Matrix4x4.Invert(mat * Matrix4x4.CreateScale(1, 1, -1), out var place))
            PlaceInRoom(place);
    }

    void PlaceInRoom(in Matrix4x4 place)
    {
        if (gcamCompTrans == null)
            return;
        gcamCompTrans.Position = place.Translation;
        gcamCompTrans.Rotation = Quaternion.CreateFromRotationMatrix(place) * alongZ;
    }

    public Vector3 draw3d_camera_pos_get() => gcamCompTrans?.Position ?? default;

    public Quaternion draw3d_camera_rot_get() => gcamCompTrans != null ? gcamCompTrans.Rotation * Quaternion.Conjugate(alongZ) : Quaternion.Identity;

    /// <summary>Where a camera at a place stands while it shakes.</summary>
    public Vector3 shake_cam_chk(Vector3 cam_vec)
    {
        if (cam_shake_flg)
            return cam_vec + (cam_shake_time++ / 2 & 3) switch
            {
                0 => new Vector3(0, 0.1f, 0),
                2 => new Vector3(0.2f, -0.1f, 0),
                _ => Vector3.Zero,
            };
        if (cam_shake_time2 > 0 && (cam_shake_time2-- & 2) == 0)
            return cam_vec + new Vector3(0.01f, 0.01f, 0);
        return cam_vec;
    }

    /// <summary>Keeps the shape of the virtual screen in a picture of another shape.</summary>
    public void cam_aspect_chk(Camera cam)
    {
        var picture = Runtime.Current.Display.Picture;
        float wanted = screen_height / (float)screen_width, own = picture.Height / picture.Width;
        cam.Viewport = wanted > own
            ? new Rect((1 - own / wanted) / 2, 0, own / wanted, 1)
            : new Rect(0, (1 - wanted / own) / 2, 1, wanted / own);
    }

    // Objects

    /// <summary>Hides an object from all cameras, with everything below it.</summary>
    public static void g3d_del_req(SceneObject? gobj, int trans_obj_idx) => gobj?.SetLayerOfTree(ObjectLayer.Hidden);

    /// <summary>Tints a fighter of the battle.</summary>
    /// <param name="initFlg">0: in the course of the battle; 1: while it is set up.</param>
    public void g3d_col_set_chr_sub(GameLib app, int chr_idx, float r, float g, float b, float alpha, int initFlg, int hako_idx)
    {
        if (initFlg == 1 || chr_idx < app.btl_ply_max)
            g3d_col_set(app, initFlg != 0 ? GetCharaID(app, chr_idx) : BtlChrObjIdxGet(app, chr_idx), r, g, b, alpha);
        else
            g3d_col_set(app, chr_idx - app.btl_ply_max + ModelSlot.Enemies, r, g, b, alpha);

        if (initFlg == 1 && !IsRealShadowDraw(app))
        {
            g3d_col_set(app, ModelSlot.Shadows + app.scr_hensu[Hensu.Formation + chr_idx], 1, 1, 1, alpha);
            return;
        }
        g3d_col_set(app, BtlChrObjIdxGetKage(app, chr_idx), 1, 1, 1, alpha);
        if (initFlg == 0)
            app.btl_chr_alpha_now[chr_idx] = alpha;
    }

    /// <summary>The camera starts back from a hit.</summary>
    public void HitCameraReq() => iCamera?.HitMove();

    /// <summary>Colours part for a moment after a hit.</summary>
    public void ReqChromatic() => GetCamera<ReqChromaticAberration>()?.ReqChromatic();
}
