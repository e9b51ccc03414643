using System.Numerics;
using GDATA;
using Valtena.Engine;

/// <summary>
/// Leads from the picture of a stage to places in the battle's room: what is drawn below <see cref="Edge"/> lies on the ground, what is
/// drawn above it stands upright behind it. Seen by the battle's camera at rest the stage is the picture; when the camera moves, feet
/// stay where they are on the ground.
/// </summary>
public static class StageSpace
{
    /// <summary>Size of a stage's picture. A 16:9 window shows its middle, the widest shows all.</summary>
    public const float Width = 1386, Height = 640;

    /// <summary>From here down there is ground.</summary>
    public const float Edge = 288;

    static readonly Vector3 eye = new(GDAT.btl_cam_dat[0, 0], GDAT.btl_cam_dat[0, 1], GDAT.btl_cam_dat[0, 2]);
    static readonly Quaternion turn = Quaternion.CreateFromYawPitchRoll(Radians(4), Radians(3), Radians(5));
    static readonly float unit = MathF.Tan(Radians(6) / 2) / (Height / 2);
    static readonly float wall = OnGround(new(Width / 2, Edge)).Z;

    /// <summary>Where the camera sees a point of the picture.</summary>
    /// <param name="depth">The point stands upright at this z; 0: on the ground or the wall, as it is drawn.</param>
    public static Vector3 At(Vector2 point, float depth = 0)
        => depth != 0 ? Upright(point, depth) : point.Y >= Edge ? OnGround(point) : Upright(point, wall);

    /// <summary>Where the camera at rest sees a point of the picture, all of them at one distance before it.</summary>
    public static Vector3 Before(Vector2 point)
    {
        const float Distance = 30;
        return eye + Ray(point) * Distance;
    }

    /// <summary>
    /// The camera stands where it always does and sees nothing beyond the picture. However it is turned, and however near it looks, the
    /// flat picture then is what it sees.
    /// </summary>
    public static bool SeesPictureAlone(Camera camera)
    {
        const float Same = 1e-4f, Beside = 1;
        if (Vector3.DistanceSquared(camera.Transform.Position, eye) >= Same * Same)
            return false;
        for (var corner = 0; corner < 4; corner++)
        {
            var seen = Vector3.Transform(camera.ViewportToWorld(new Vector3(corner & 1, corner >> 1, 1)) - eye, Quaternion.Conjugate(turn));
            float x = Width / 2 + seen.X / seen.Z / unit, y = Height / 2 - seen.Y / seen.Z / unit;
            if (x < -Beside || x > Width + Beside || y < -Beside || y > Height + Beside)
                return false;
        }
        return true;
    }

    static float Radians(int column) => GDAT.btl_cam_dat[0, column] * MathF.PI / 180;

    static Vector3 OnGround(Vector2 point) => Ray(point) is var ray ? eye - ray * (eye.Y / ray.Y) : default;

    static Vector3 Upright(Vector2 point, float depth) => Ray(point) is var ray ? eye + ray * ((depth - eye.Z) / ray.Z) : default;

    static Vector3 Ray(Vector2 point) => Vector3.Transform(new Vector3((point.X - Width / 2) * unit, (Height / 2 - point.Y) * unit, 1), turn);
}
