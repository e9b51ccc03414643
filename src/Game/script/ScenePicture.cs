using System.Numerics;
using Valtena.Engine;

/// <summary>How a scene can change the whole picture of the map. Several of these can hold at once.</summary>
public static class PictureLook
{
    public const int Clear = 0, Sepia = 1, Grey = 2, Red = 3, Blue = 4, Misty = 5, Dark = 6, Swaying = 7, Twirled = 8, Negative = 9;

    /// <summary>What drifts through the picture has effects from this number on.</summary>
    public const int FirstDrift = 10, FirstEffect = 1005;

    /// <summary>How scripts write them: "the picture is sepia".</summary>
    public static readonly string[] Names =
        ["clear", "sepia", "grey", "red", "blue", "misty", "dark at its edges", "swaying", "twirled", "negative", "full of petals", "full of leaves", "full of snow", "full of light", "full of pages", "full of colours"];
}

/// <summary>
/// Brings what is asked for over the picture, and takes it away again. It has effects of its own, so that it is in nobody's way. It has to
/// be asked for in every frame: fights and menus have none of it.
/// </summary>
public sealed class ScenePicture : Component
{
    const float Change = 1 / 45f;
    const int Layer = 1;

    readonly float[] shares = new float[PictureLook.Names.Length];
    readonly SceneObject?[] drifts = new SceneObject?[PictureLook.Names.Length];
    SepiaEffect[] tones = [];
    WhiteFog? mist;
    VignetteEffect? edges;
    WaveFog? waves;
    TwirlEffect? twirl;
    InvertEffect? negative;
    int looks;
    bool isAsked, isUnseen = true, isCovered;

    public static ScenePicture Create()
    {
        var made = new SceneObject("picture of a scene") { Layer = Layer };
        var picture = made.Add<ScenePicture>();
        picture.tones = [Tone(1.12f, 0.94f, 0.7f), Tone(0.92f, 0.96f, 1), Tone(1.5f, 0.55f, 0.42f), Tone(0.5f, 0.85f, 1.5f)];
        (picture.mist, picture.edges, picture.waves) = (Off<WhiteFog>(), Off<VignetteEffect>(), Off<WaveFog>());
        (picture.twirl, picture.negative) = (Off<TwirlEffect>(), Off<InvertEffect>());
        return picture;

        SepiaEffect Tone(float red, float green, float blue)
        {
            var tone = Off<SepiaEffect>();
            tone.Tone = new Color(red, green, blue);
            return tone;
        }

        T Off<T>() where T : PictureEffect, new()
        {
            var effect = made.Add<T>();
            effect.Enabled = false;
            return effect;
        }
    }

    /// <param name="looks">A bit for each.</param>
    /// <param name="isCovered">Nobody sees it change, so it is there at once; and nothing drifts over the black between two pictures.</param>
    public void Ask(int looks, bool isCovered)
        => (this.looks, isAsked, isUnseen, this.isCovered) = (looks, true, isUnseen || isCovered, isCovered);

    protected override void OnAfterFrame()
    {
        for (var look = 1; look < shares.Length; look++)
        {
            var goal = isAsked && (looks & 1 << look) != 0 ? 1f : 0;
            if (shares[look] == goal)
                continue;
            shares[look] = !isAsked || isUnseen ? goal : Math.Clamp(shares[look] + (goal > shares[look] ? Change : -Change), 0, 1);
            Show(look, shares[look]);
        }
        for (var look = PictureLook.FirstDrift; look < drifts.Length; look++)
            drifts[look].OrNull()?.Active = shares[look] > 0 && !isCovered;
        (isUnseen, isAsked) = (!isAsked, false);
    }

    void Show(int look, float share)
    {
        const float Air = 0.45f; // coloured air leaves things their own colours
        switch (look)
        {
            case PictureLook.Sepia or PictureLook.Grey or PictureLook.Red or PictureLook.Blue:
                var tone = tones[look - PictureLook.Sepia];
                (tone.Enabled, tone.Share) = (share > 0, look <= PictureLook.Grey ? share : share * Air);
                break;
            case PictureLook.Misty:
                (mist!.Enabled, mist.alpha) = (share > 0, 0.5f * share);
                break;
            case PictureLook.Dark:
                (edges!.Enabled, edges.Intensity) = (share > 0, 1.15f * share);
                break;
            case PictureLook.Swaying:
                waves!.Enabled = share > 0;
                waves.SetParamater(new Color(0.75f, 0.85f, 1), 0.3f * share, 2.5f, 0.006f * share);
                break;
            case PictureLook.Twirled:
                (twirl!.Enabled, twirl.Angle) = (share > 0, 90 * share);
                break;
            case PictureLook.Negative:
                negative!.Enabled = share > 0.5f;
                break;
            case >= PictureLook.FirstDrift when share > 0 && !drifts[look].Exists():
                drifts[look] = MakeDrift(PictureLook.FirstEffect + look - PictureLook.FirstDrift);
                break;
        }
    }

    static SceneObject? MakeDrift(int effect)
    {
        const int Before = 5; // seconds that it has drifted already
        if (LooseEffect.Make(effect) is not { } made)
            return null;
        made.Transform.LocalPosition = new Vector3(VirtualScreen.Width / 2f, VirtualScreen.Height / 2f, 1000);
        made.SetLayerOfTree(Layer);
        var parts = new List<ParticleSystem>();
        made.CollectInTree(parts, includeInactive: true);
        foreach (var part in parts)
            part.Simulate(Before);
        return made;
    }
}

public partial class gameSystem
{
    ScenePicture? scenePicture;

    /// <summary>What the running scene has asked for, a bit for each look. What stays behind it is saved.</summary>
    int sceneLooks;

    /// <summary>A scene has taken away what the map has at this time of the story.</summary>
    bool isSceneClear;

    /// <summary>PICTURE=look, 1: it stays when the scene has ended, until the map is left.</summary>
    void ChangePicture(GameLib app, int look, bool stays)
    {
        if (look == PictureLook.Clear)
            (sceneLooks, app.scr_hensu[Hensu.PictureLooks], isSceneClear) = (0, 0, true);
        else if (look > 0 && look < PictureLook.Names.Length && stays)
            app.scr_hensu[Hensu.PictureLooks] |= (short)(1 << look);
        else if (look > 0 && look < PictureLook.Names.Length)
            sceneLooks |= 1 << look;
    }

    /// <summary>What the map has at this time of the story; -1 without any.</summary>
    int LookOfMap(GameLib app) => MoodOfMap(app, MoodLight.FirstPicture, PictureLook.Names.Length);

    /// <summary>Once a frame on the map.</summary>
    void ScenePictureControl(GameLib app)
    {
        var variables = app.scr_hensu;
        if (variables[Hensu.MapOfPictureLooks] != variables[Hensu.Map])
            (variables[Hensu.MapOfPictureLooks], variables[Hensu.PictureLooks], sceneLooks) = (variables[Hensu.Map], 0, 0);
        if (!IsEventOn(app))
            (sceneLooks, isSceneClear) = (0, false);
        var looks = sceneLooks | (int)variables[Hensu.PictureLooks];
        if (!isSceneClear && LookOfMap(app) is > PictureLook.Clear and var look)
            looks |= 1 << look;
        if (app.battle_flg || (looks == 0 && !scenePicture.Exists()))
            return;
        if (!scenePicture.Exists())
            scenePicture = ScenePicture.Create();
        scenePicture.Ask(looks, app.scr_flg[Flg.HideView] != 0);
    }
}
