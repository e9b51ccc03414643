using System.Numerics;
using Valtena.Engine;

/// <summary>Layers that show 3D objects between the 2D ones.</summary>
public partial class gameSystem
{
    public void g3d_req_init(int x, int y, int w, int h, float near, float far, bool orthographic_flg) { }

    public void g3d_camera_init(float x, float y, float w, float h, float near, float far, bool orthographic_flg) { }

    public void draw3d_start_sub(int x, int y, int w, int h, float c_near, float c_far, bool orthographic_flg) { }

    public void draw3d_end(bool isForceFlush) { }

    public void draw3d_camera(Vector3 cam, Quaternion rot, Vector3 up, float fov) { }

    public void draw3d_camera(Vector3 cam, Vector3 look, Vector3 up) { }

    public void draw3d_camera(Matrix4x4 mat) { }

    public Vector3 draw3d_camera_pos_get() => default;

    public Quaternion draw3d_camera_rot_get() => default;

    public Vector3 shake_cam_chk(Vector3 cam_vec) => default;

    public void cam_aspect_chk(Camera cam) { }

    public static void g3d_del_req(SceneObject? gobj, int trans_obj_idx) { }

    public void g3d_col_set_chr_sub(GameLib app, int chr_idx, float r, float g, float b, float alpha, int initFlg, int hako_idx) { }

    public void HitCameraReq() { }

    public void ReqChromatic() { }
}
