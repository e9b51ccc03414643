/*
 * Lays out the fill and handle of a slider from template values, and raises the slider's
 * ValueChanged when a press begins, even if the value stays the same. Place runs on start and
 * whenever the component is enabled. The pointer handlers share two flags, which let one press
 * report once, and once more each time it leaves and comes back.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Places the parts of a slider, and has a mere touch report its value too.</summary>
public sealed class SliderPositionInit : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    /// <summary>
    /// Pressed and inside, or pressed and gone outside; at most one is true.
    /// </summary>
    bool isPointerDown, isPointerExit;

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<SliderPositionInit>(nameof(SliderPositionInit));

    public UiSlider? Slider { get; set; }

    /// <summary>The picture that fills up, and what cuts it off at the value.</summary>
    public UiRect? FillPicture { get; set; }

    public UiRect? FillArea { get; set; }

    public UiRect? HandleArea { get; set; }

    public float FillPictureWidth { get; set; }

    public float FillHeight { get; set; }

    /// <summary>Distances from the left and the right end.</summary>
    public Vector2 FillMargins { get; set; }

    public Vector2 HandleMargins { get; set; }

    protected override void OnStart() => Place();

    protected override void OnEnabled() => Place();

    void Place()
    {
        FillPicture?.SetSize(FillPictureWidth, null);
        Place(FillArea, FillMargins);
        // Must follow the placing of the area, which sets both vertical offsets to 0 and could
        // undo the height.
        FillArea?.SetSize(null, FillHeight);
        Place(HandleArea, HandleMargins);
    }

    static void Place(UiRect? area, Vector2 margins)
    {
        // The right margin is negated because the offset counts from the right edge: margins of 10
        // and 20 give 10 and -20.
        if (area != null)
            (area.OffsetMin, area.OffsetMax) = (new Vector2(margins.X, 0), new Vector2(-margins.Y, 0));
    }

    public void OnPointerDown(Pointer pointer) => Touch();

    public void OnPointerEnter(Pointer pointer)
    {
        // A pointer that merely hovers in, without an earlier press, reports nothing.
        if (isPointerExit)
            Touch();
    }

    void Touch()
    {
        if (!isPointerDown && Slider != null)
            Slider.ValueChanged.Raise(Slider.Value);
        (isPointerDown, isPointerExit) = (true, false);
    }

    public void OnPointerUp(Pointer pointer) => isPointerDown = isPointerExit = false;

    public void OnPointerExit(Pointer pointer)
    {
        if (isPointerDown)
            (isPointerDown, isPointerExit) = (false, true);
    }

    /// <summary>
    /// A copy has to point to its own slider and parts, or it would lay out and report for those of
    /// the source.
    /// </summary>
    protected override void OnCopied(CopyMap map)
    {
        Slider = map.Of(Slider);
        FillPicture = map.Of(FillPicture);
        FillArea = map.Of(FillArea);
        HandleArea = map.Of(HandleArea);
    }
}
