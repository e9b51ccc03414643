/*
 * Shows a glow only as long as it is asked for: OnUpdate sets updateFlag and activates the object,
 * and OnAfterFrame deactivates it if no call came since its last check, then clears the flag.
 * OnFade merely stores a fade, which OnUpdate advances by one step per call, so it stands still
 * while nobody calls. Colour and opacity are kept apart and meet in Show.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>A soft coloured glow on the map. It is seen while <see cref="OnUpdate"/> is called in every frame.</summary>
public sealed class MapEffect : Component
{
    const string Template = "map_efe/MapEffect01";

    PointLight? glow;
    Color color = Color.White;
    float alpha, startAlpha, nextAlpha;
    int fadeTime, fadeCount;
    bool fadeFlag, updateFlag;

    public int efeID { get; private set; }

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<MapEffect>("MapGlow");

    /// <summary>Null when it cannot be made.</summary>
    public static MapEffect? Create(int efeID, float x, float y, float z)
    {
        if (uGUIObject.Create<MapEffect>(Template) is not { } made)
            return null;
        made.efeID = efeID;
        made.Transform.LocalPosition = new Vector3(x, y, z);
        // The opacity is still 0 here, so the glow stays transparent until SetAlpha or a fade
        // raises it.
        made.Show();
        return made;
    }

    protected override void OnEnabled() => glow ??= Object.GetInTree<PointLight>();

    public void SetPosition(float x, float y) => Transform.Position = Transform.Position with { X = x, Y = y };

    public void SetAlpha(float alpha)
    {
        this.alpha = alpha;
        Show();
    }

    public void SetColor(Color color)
    {
        this.color = color;
        Show();
    }

    void Show() => glow?.Color = color.WithAlpha(color.A * alpha);

    /// <summary>Fades to an opacity within some frames.</summary>
    public void OnFade(float next, int time)
    {
        // A time of 0 or less drops a running fade and sets the opacity at once.
        fadeFlag = time > 0;
        if (fadeFlag)
            (startAlpha, nextAlpha, fadeTime, fadeCount) = (alpha, next, time, 0);
        else
            SetAlpha(next);
    }

    /// <summary>It is seen in this frame, on a layer of the screen.</summary>
    public void OnUpdate(int layer)
    {
        Object.SetLayerOfTree(layer);
        updateFlag = true;
        Object.Active = true;
        if (!fadeFlag)
            return;
        fadeCount++;
        // From 0 to 1 in 4 frames, the calls give 0.25, 0.5, 0.75 and 1; the fourth ends the fade.
        SetAlpha(float.Lerp(startAlpha, nextAlpha, Math.Min(fadeCount / (float)fadeTime, 1)));
        fadeFlag = fadeCount < fadeTime;
    }

    protected override void OnAfterFrame()
    {
        if (!updateFlag)
            Object.Active = false;
        updateFlag = false;
    }

    public static void AllDelete(MapEffect?[] effects)
    {
        foreach (var effect in effects)
            effect.OrNull()?.Object.Destroy();
        // Empties the caller's array too, so it keeps no destroyed glows.
        Array.Clear(effects);
    }
}
