using Valtena.Engine;

/// <summary>Fog over what is far away, for the camera of its object. Cameras without one never show any.</summary>
public sealed class FogControl : Component
{
    static readonly DistanceFog fog = new();

    static bool fogModeFlg;

    static FogControl() => Statics.OnReset(FogEnd);

    public static void FogInit(float start, float end, float r, float g, float b)
        => (fog.Start, fog.End, fog.Color, fogModeFlg) = (start, end, new Color(r, g, b), true);

    public static void FogEnd() => fogModeFlg = false;

    protected override void OnCreated()
    {
        if (Object.Get<Camera>() is { } camera)
            camera.BeforeDraw += static camera => camera.Fog = fogModeFlg ? fog : null;
    }
}
