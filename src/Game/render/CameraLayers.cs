using System.Numerics;
using URP;
using Valtena.Engine;

/// <summary>
/// Eleven layers above each other, each with a camera and a mesh of its own. The screens' camera stands between layers 3 and 4.
/// </summary>
public partial class gameSystem
{
    /// <summary>Layer that is drawn into, 1 to 11, and the last one of the frame before.</summary>
    public int cam_layer = 1, end_cam_layer;

    /// <summary>Camera object, camera and transform of the layer selected last.</summary>
    public SceneObject? gcam;
    public Camera? gcamComp;
    public Transform? gcamCompTrans;

    /// <summary>Cameras stay as they are until their zoom or place changes. Off while the game boots.</summary>
    public bool isCamChkStart;

    /// <summary>Zoom that layer 1 was selected with last.</summary>
    public float mapZoomValue;

    /// <summary>The scene's main camera. It shows nothing itself.</summary>
    public Camera? camera;

    readonly bool[] layerIsUsed = new bool[CameraLayers];
    int openLayer = 1, keepCamLayer;

    /// <summary>Makes the layers. From here on the virtual screen follows the window.</summary>
    public void g2d_init(int w, int h)
    {
        (disp_width, disp_height) = (w, h);
        if (camera != null)
            camera.LayerMask = 0;
        for (var layer = 1; layer <= Layer.Last; layer++)
            MakeLayer(layer);
        tex_font_init();
        ImageEffectInit();

        var display = Runtime.Current.Display;
        display.Resized += FollowWindow;
        display.SetShapes(VirtualScreen.Width / (float)VirtualScreen.Height, VirtualScreen.Widest / (float)VirtualScreen.Height);
    }

    void MakeLayer(int layer)
    {
        var holder = Runtime.Current.Scene.Find($"camera {layer}") ?? new SceneObject($"camera {layer}");
        var layerCamera = holder.Get<Camera>() ?? holder.Add<Camera>();
        (gcam_tbl[layer], gcamtblComp[layer], isGcamLoad[layer], layer_zoom[layer]) = (holder, layerCamera, true, 1);
        if (layer == 1)
            UrpCameraStackApi.ClearStack(layerCamera);
        else
        {
            layerCamera.Clear = ClearMode.DepthOnly;
            UrpCameraStackApi.AddToStack(gcamtblComp[1], layerCamera);
        }

        var renderer = new SceneObject($"mesh {layer}") { Layer = layer }.Add<MeshRenderer>();
        renderer.Mesh = layers[layer].Mesh;
        renderer.SortingLine = int.MinValue; // 3D objects of the layer come after its pictures
    }

    /// <summary>Makes a layer the one that is drawn into.</summary>
    void OpenLayer(int layer)
    {
        openLayer = layer;
        layerIsUsed[layer] = true;
        (gcam, gcamComp) = (gcam_tbl[layer], gcamtblComp[layer]);
        gcamCompTrans = gcamComp?.Transform;
        if (gcam != null)
            gcam.Active = true;
    }

    /// <summary>Begins to draw into a layer; -1: into the current one.</summary>
    public void g2d_req_init(float zoom, int layer)
    {
        if (layer is < 1 or > Layer.Last)
            layer = cam_layer;
        OpenLayer(layer);
        if (CameraHasMoved(layer, zoom, disp_width / 2, disp_height / 2))
            g2d_camera_init(zoom, layer);
        if (layer == 1)
            mapZoomValue = zoom;
    }

    /// <summary>Begins to draw into a part of the current layer, with the camera above a place of its own.</summary>
    public void g2d_req_init(float zoom, int x, int y, int w, int h, float cx, float cy)
    {
        OpenLayer(cam_layer);
        if (CameraHasMoved(cam_layer, zoom, cx, cy))
            g2d_camera_init(zoom, x, y, w, h, w, h, cx, cy);
    }

    bool CameraHasMoved(int layer, float zoom, float x, float y)
        => !isCamChkStart || !gcam_orthographic_mode[layer] || gcam_zomm_keep[layer] != zoom
            || gcam_keepCamPosX[layer] != x || gcam_keepCamPosY[layer] != y;

    /// <summary>Puts a layer's camera above the whole screen.</summary>
    public void g2d_camera_init(float zoom, int layer)
        => PlaceCamera(layer == -1 ? cam_layer : layer, zoom, new Rect(0, 0, 1, 1), disp_height, disp_width / 2, disp_height / 2);

    /// <summary>Has the current layer's camera draw to a part of the screen only.</summary>
    public void g2d_camera_init(float zoom, int x, int y, int w, int h, int w2, int h2, float cx, float cy)
    {
        float width = disp_width, height = disp_height;
        PlaceCamera(cam_layer, zoom, new Rect(x / width, y / height, w / width, h / height), h2, cx, cy);
    }

    void PlaceCamera(int layer, float zoom, Rect viewport, int height, float x, float y)
    {
        const float CameraHeight = 22400;
        (gcam_zomm_keep[layer], gcam_orthographic_mode[layer]) = (zoom, true);
        (gcam_keepCamPosX[layer], gcam_keepCamPosY[layer]) = (x, y);
        if (gcamtblComp[layer] is not { } layerCamera)
            return;
        layerCamera.Depth = layer * 10;
        layerCamera.LayerMask = 1u << layer;
        layerCamera.Viewport = viewport;
        (layerCamera.IsOrthographic, layerCamera.YDown) = (true, true);
        layerCamera.Size = height / 2 / zoom;
        (layerCamera.Near, layerCamera.Far) = (0.3f, 22500);
        layerCamera.Transform.LocalPosition = new Vector3(x, y, CameraHeight);
        layerCamera.Transform.LocalRotation = Quaternion.Identity;
    }

    public void g2d_camera_enable() => EnableCameras(1, true);

    /// <summary>Only layer 1 is still drawn.</summary>
    public void g2d_camera_disable() => EnableCameras(2, false);

    /// <summary>What lies above the screens, such as the back key and the ring of a click.</summary>
    public void ShowAboveScreens(bool on) => EnableCameras(Layer.Effects, on);

    void EnableCameras(int first, bool on)
    {
        for (var layer = first; layer <= Layer.Last; layer++)
            if (gcamtblComp[layer] is { } layerCamera)
                layerCamera.Enabled = on;
    }

    /// <summary>Draws on a layer further up for a while, as above the screens.</summary>
    public void DrawCameraTopLayerSet(int setLayer)
    {
        keepCamLayer = cam_layer;
        req_flush(1, false, 0);
        cam_layer = setLayer;
        g2d_req_init(layer_zoom[setLayer], -1);
    }

    /// <summary>Goes on above the layer that <see cref="DrawCameraTopLayerSet"/> left.</summary>
    public void DrawCameraResetActiveLayer()
    {
        req_flush(1, false, 0);
        cam_layer = Math.Min(keepCamLayer + 1, Layer.Last);
        g2d_req_init(layer_zoom[cam_layer], -1);
    }
}
