using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>A lamp whose light flickers: it reaches further now and then.</summary>
public sealed class MapLightPerlinNoise : Component
{
    float defRange;

    public PointLight? light { get; set; }

    public float addRange { get; set; }

    [ModuleInitializer]
    internal static void Register()
    {
        TemplateStore.Register<MapLightPerlinNoise>("Flickers");
        TemplateStore.Register<MapLightPingPong>("Pulses");
    }

    protected override void OnStart()
    {
        light ??= Object.Get<PointLight>();
        defRange = light?.Range ?? 0;
    }

    protected override void OnFrame() => light?.Range = defRange + addRange * Noise((float)Runtime.Current.Clock.SinceStart);

    /// <summary>A soft way between one chance a second and the next, 0 to 1.</summary>
    static float Noise(float time)
    {
        var second = MathF.Floor(time);
        var part = time - second;
        return float.Lerp(At((int)second), At((int)second + 1), part * part * (3 - 2 * part));

        static float At(int second) => ((uint)second * 2654435761 >> 16 & 1023) / 1023f;
    }
}

/// <summary>A lamp whose light sinks and rises again, evenly.</summary>
public sealed class MapLightPingPong : Component
{
    /// <summary>Steps of a round, each of two degrees.</summary>
    const int Steps = 91;

    float defIntensity;
    int timeCnt;

    public PointLight? light { get; set; }

    /// <summary>How far it sinks, besides 1.</summary>
    public float downIntensity { get; set; }

    /// <summary>Frames of each step.</summary>
    public float spd { get; set; } = 2;

    protected override void OnStart()
    {
        light ??= Object.Get<PointLight>();
        defIntensity = light?.Intensity ?? 0;
    }

    public float PingPongCtrl() => defIntensity - (downIntensity + 1) * MathF.Sin(MathF.PI / 90 * (timeCnt / spd % Steps));

    protected override void OnFrame()
    {
        light?.Intensity = PingPongCtrl();
        timeCnt++;
    }
}
