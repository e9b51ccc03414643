using System.Numerics;
using GDATA;
using Valtena.Engine;

/// <summary>From where a battle is seen. Whoever moves the camera moves camPosTrans; each frame is drawn as it stood when the frame began.</summary>
public partial class gameSystem
{
    /// <summary>Its place and how it is turned: the child "camPos" of the object "centerObj".</summary>
    public Transform? camPosTrans;

    /// <summary>The camera of the frame that is being drawn: where it is, how it is turned, and its angle of view in degrees.</summary>
    public (Vector3 Position, Quaternion Rotation, float View) battleCamera;

    /// <summary>Frames left of a shake after a great blow, how many it had, and how far it goes in units of the screen.</summary>
    int blowShakeLeft, blowShakeFrames;
    float blowShakeReach;

    /// <summary>Makes the objects of the scene that every battle uses.</summary>
    void MakeBattleView(GameLib app)
    {
        var scene = Runtime.Current.Scene;
        var center = scene.Find("centerObj") ?? new SceneObject("centerObj");
        var camera = center.Find("camPos") ?? new SceneObject("camPos", center);
        camPosTrans = camera.Transform;
        iCamera = center.Get<ItweenCamera>() ?? center.Add<ItweenCamera>();
        iCamera.cameraPosObj = camera;
        BtlCameraSet(app, 0);
        MakeSortingLines(app, scene);
    }

    /// <summary>A view of the stage.</summary>
    public void BtlCameraSet(GameLib app, int type)
    {
        var row = GDAT.btl_cam_dat;
        camPosTrans?.LocalPosition = new Vector3(row[type, 0], row[type, 1], row[type, 2]);
        camPosTrans?.LocalRotation = Turned(row[type, 3], row[type, 4], row[type, 5]);
        iCamera?.field_of_view = row[type, 6];
        blowShakeLeft = 0;
        blowWeight = blowNearness = 0;
        TakeCameraOfFrame(app);
    }

    /// <summary>The rotation of angles in degrees.</summary>
    internal static Quaternion Turned(float x, float y, float z) => Quaternion.CreateFromYawPitchRoll(toRadians(y), toRadians(x), toRadians(z));

    void TakeCameraOfFrame(GameLib app)
    {
        if (camPosTrans == null || iCamera == null)
            return;
        battleCamera = (camPosTrans.LocalPosition, camPosTrans.Rotation, iCamera.field_of_view);
        GoNearBlow();
        if (blowShakeLeft <= 0)
            return;
        // To and fro, less each time, and a little turned
        const float Turn = 0.0035f;
        var ofUnit = toRadians(battleCamera.View) / screen_height;
        var part = blowShakeLeft / (float)blowShakeFrames;
        var swing = MathF.Sin((blowShakeFrames - blowShakeLeft + 1) * 1.9f) * part * blowShakeReach;
        battleCamera.Rotation *= Quaternion.CreateFromYawPitchRoll(swing * ofUnit, swing * 0.7f * ofUnit, swing * Turn);
        blowShakeLeft -= (int)ply_speed;
    }

    /// <summary>A great blow shakes the view; reach in units of the screen.</summary>
    public void BtlCameraShake(GameLib app, float reach, int frames)
    {
        if (blowShakeLeft > 0 && reach < blowShakeReach)
            return;
        (blowShakeReach, blowShakeFrames, blowShakeLeft) = (reach, frames, frames);
    }

    /// <summary>Begins a layer that shows the battle's room. What is put on it is seen by the battle's camera.</summary>
    void OpenBattleLayer()
    {
        const float Near = 0.3f, Far = 1000;
        draw3d_start_sub(0, 0, VirtualScreen.Width, VirtualScreen.Height, Near, Far, false);
        draw3d_camera(battleCamera.Position, battleCamera.Rotation, Vector3.UnitY, battleCamera.View);
    }
}
