using RoREZ.Config;
using Valtena.Engine;

namespace RoREZ;

/// <summary>
/// Fades, and the tasks that change screens behind them. The manager runs the tasks. When the driver ends in between, its
/// fades end with it and whoever waits for them goes on.
/// </summary>
public sealed partial class Driver
{
    public const int FADE_DEFAULT_SPEED = 10;

    /// <summary>Frames for which the picture stays black between two screens.</summary>
    const int FADEOUT_WAIT_CNT = 0;

    /// <summary>Frames of the next fade; goes back to the default when a fade ends.</summary>
    public static int FadeSpeed { get; set; }

    /// <summary>What screens set <see cref="FadeSpeed"/> to before they open another.</summary>
    public static int FadeSpd = 5;

    /// <summary>What screens set <see cref="FadeSpeed"/> to before they close themselves.</summary>
    public static int FadeSpdEnd = 8;

    /// <summary>The next screen begins the way back from black itself.</summary>
    public static bool IsFadeInSelf;

    /// <summary>The picture is black and waits for the new screen.</summary>
    public static bool IsRunningFadeInSelf { get; private set; }

    static float FadeStep => 1f / FadeSpeed;

    public static bool OverlapImage
    {
        set
        {
            if (m_Main != null)
                m_Main.m_OverlapImage.Object.Active = value;
        }
    }

    public static void SetOverlapColor(float red, float green, float blue, float alpha)
    {
        if (m_Main != null)
            m_Main.m_OverlapImage.Color = new Color(red, green, blue, alpha);
    }

    public static void SetOverlapAlpha(float alpha)
    {
        if (m_Main != null)
            m_Main.m_OverlapImage.Color = m_Main.m_OverlapImage.Color.WithAlpha(alpha);
    }

    public static void SetFade(int layer, bool isFade)
    {
        if (Info(layer) is { } info)
            info.IsFade = isFade;
    }

    public static bool IsFade(int layer) => Info(layer)?.IsFade == true;

    /// <summary>Some screen comes or goes.</summary>
    public static bool IsFading => m_LayerInfo.Exists(static info => info.IsFade);

    /// <summary>Makes a layer invisible before it fades in.</summary>
    public static void CanvasFadeInit(int layer) => SetAlpha(layer, 0);

    public static bool IsCanvasFadeInEnd(int layer) => IsLayer(layer) && m_LayerList[layer].Alpha >= 1;

    public static bool IsCanvasFadeOutEnd(int layer) => IsLayer(layer) && m_LayerList[layer].Alpha <= 0;

    /// <summary>Steps of a task that raises a layer's alpha to 1. The first acts at once.</summary>
    public static IEnumerator<Wait> CanvasFadeIn(int layer, int count, float alpha) => CanvasFadeIn([layer], count, alpha);

    public static IEnumerator<Wait> CanvasFadeIn(IReadOnlyList<int> layerList, int count, float alpha)
    {
        SetAlpha(layerList, alpha);
        do
        {
            alpha = Math.Min(1, alpha + 1f / count);
            SetAlpha(layerList, alpha);
            yield return Wait.NextFrame;
        }
        while (alpha < 1 && IsActive);
    }

    public static IEnumerator<Wait> CanvasFadeOut(int layer, int count, float alpha) => CanvasFadeOut([layer], count, alpha);

    public static IEnumerator<Wait> CanvasFadeOut(IReadOnlyList<int> layerList, int count, float alpha)
    {
        SetAlpha(layerList, alpha);
        do
        {
            alpha = Math.Max(0, alpha - 1f / count);
            SetAlpha(layerList, alpha);
            yield return Wait.NextFrame;
        }
        while (alpha > 0 && IsActive);
    }

    static void SetAlpha(IReadOnlyList<int> layers, float alpha)
    {
        for (var i = 0; i < layers.Count; i++)
            SetAlpha(layers[i], alpha);
    }

    static void SetAlpha(int layer, float alpha)
    {
        if (IsLayer(layer))
            m_LayerList[layer].Alpha = alpha;
    }

    /// <summary>The picture goes black.</summary>
    public static IEnumerator<Wait> FadeOut(int wait, float alpha)
    {
        SetOverlapColor(0, 0, 0, alpha);
        OverlapImage = true;
        do
        {
            alpha = Math.Min(1, alpha + FadeStep);
            SetOverlapAlpha(alpha);
            yield return Wait.NextFrame;
        }
        while (alpha < 1 && IsActive);
        for (; wait > 0; wait--)
            yield return Wait.NextFrame;
    }

    /// <summary>The picture comes back.</summary>
    public static IEnumerator<Wait> FadeIn(float alpha)
    {
        SetOverlapColor(0, 0, 0, alpha);
        do
        {
            alpha = Math.Max(0, alpha - FadeStep);
            SetOverlapAlpha(alpha);
            yield return Wait.NextFrame;
        }
        while (alpha > 0 && IsActive);
        OverlapImage = false;
        FadeSpeed = FADE_DEFAULT_SPEED;
    }

    /// <summary>Builds a screen while the picture is black.</summary>
    public IEnumerator<Wait> UiChangeFade(EPrefab screen, int layer, int phase, int[]? param, string? cname)
    {
        BeginTransition(layer);
        yield return Wait.For(FadeOut(FADEOUT_WAIT_CNT, 0));
        if (m_Main != this)
            yield break;
        UiChangeStack(null);
        UiChange(screen, layer, phase, param, cname);
        if (IsFadeInSelf)
        {
            IsFadeInSelf = false;
            IsRunningFadeInSelf = true;
            SetFade(layer, false);
            yield break;
        }
        yield return Wait.For(FadeIn(1));
        EndTransition(layer);
    }

    /// <summary>The new screen lets the picture come back from black.</summary>
    public IEnumerator<Wait> UiFadeInSelf()
    {
        if (!IsRunningFadeInSelf)
            yield break;
        yield return Wait.For(FadeIn(1));
        IsRunningFadeInSelf = false;
        EndTransition(-1);
    }

    /// <summary>Builds a screen and fades it in. With <paramref name="isChange"/> the layer's old screen fades out first.</summary>
    public IEnumerator<Wait> UiChangeFadeLayer(EPrefab screen, int layer, bool isChange, int phase, int[]? param, string? cname)
    {
        BeginTransition(layer);
        if (isChange && layer >= 0)
            yield return Wait.For(CanvasFadeOut(layer, FadeSpeed, 1));
        if (m_Main != this)
            yield break;
        var faded = new List<int>();
        UiChangeStack(faded.Add);
        if (UiChange(screen, layer, phase, param, cname) is var built and >= 0)
            faded.Add(built);
        yield return Wait.For(CanvasFadeIn(faded, FadeSpeed, 0));
        FadeSpeed = FADE_DEFAULT_SPEED;
        EndTransition(layer);
    }

    public IEnumerator<Wait> UiEndFade(Action finishAction, int layer)
    {
        yield return Wait.For(_DeleteFade(layer));
        finishAction();
    }

    public IEnumerator<Wait> UiEndFadeLayer(Action finishAction, int layer)
    {
        yield return Wait.For(_DeleteFadeLayer(layer));
        finishAction();
    }

    IEnumerator<Wait> _DeleteFade(int layer)
    {
        BeginTransition(layer);
        yield return Wait.For(FadeOut(FADEOUT_WAIT_CNT, 0));
        if (m_Main != this)
            yield break;
        EndLayer(layer, false);
        yield return Wait.For(FadeIn(1));
        EndTransition(layer);
    }

    IEnumerator<Wait> _DeleteFadeLayer(int layer)
    {
        BeginTransition(layer);
        var faded = new List<int>();
        for (var i = 0; i < m_LayerInfo.Count; i++)
            if (i == layer || (layer < 0 && m_LayerInfo[i].Controller != null))
                faded.Add(i);
        yield return Wait.For(CanvasFadeOut(faded, FadeSpeed, 1));
        if (m_Main != this)
            yield break;
        EndLayer(layer, false);
        FadeSpeed = FADE_DEFAULT_SPEED;
        EndTransition(layer);
    }

    void BeginTransition(int layer)
    {
        SetFrameInteractable(false);
        SetFade(layer, true);
    }

    void EndTransition(int layer)
    {
        if (m_Main != this)
            return;
        SetFade(layer, false);
        SetFrameInteractable(true);
        InputFocus.Instance?.UiChangeEnd();
    }
}
