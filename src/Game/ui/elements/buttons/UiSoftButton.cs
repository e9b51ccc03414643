using System.Numerics;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// A key in the corner of a screen. It answers when it is let go, shrinks while it is held, and a key of the keyboard or the
/// pad does the same thing. Greying is only a look: an inactive one does not answer to touch.
/// </summary>
public class UiSoftButton : IMappedElement, ISelectable
{
    const string PATH_ICON_IMG = "icon", PATH_TEXT = "./TEXT1";

    /// <summary>Size while it is held.</summary>
    const float HeldScale = 0.9f;

    readonly List<UiImage> m_ImageList = [];
    Color m_TextColor;
    bool isShrunk, isHeld, hasFocus;

    public UiMapper Mapper { get; private set; } = null!;

    public SceneObject Root { get; private set; } = null!;

    public UiRect RectTransform { get; private set; } = null!;

    /// <summary>It answers to touch.</summary>
    public bool IsActive { get; private set; }

    public bool IsGrayDown { get; private set; }

    public UiText Text { get; private set; } = null!;

    public UiImage? IconImg { get; private set; }

    /// <summary>A caption that is a picture, where the template has one.</summary>
    public UiImage? TextImg { get; private set; }

    public Action? OnClickAction { get; set; }

    public SelectableMove Move { get; } = new();

    public SelectableCursor? Cursor { get; private protected set; }

    public int Id { get; private set; }

    /// <summary>None: the focus has nothing to click.</summary>
    public UiButtonPart? Button => null;

    /// <summary>It is held, or has the focus.</summary>
    public bool IsSelected => isHeld || hasFocus;

    public bool IsSelectedSkip { get; private set; }

    public void Initialize(UiMapper mapper)
    {
        Mapper = mapper;
        Root = mapper.Root;
        RectTransform = Root.Get<UiRect>()!;
        IconImg = mapper.TryFind<UiImage>(PATH_ICON_IMG);
        TextImg = mapper.TryFind<UiImage>("./emoji");
        Text = mapper.Get<UiText>(PATH_TEXT);
        m_TextColor = Text.Color;
        foreach (var child in Root.Children)
        {
            Collect(child);
            foreach (var inner in child.Children)
                Collect(inner);
        }
        if (mapper.TryFind<UiImage>("CursorSA") is { } cursor)
            Cursor = new SelectableCursor(cursor, null);
        SetActive(true, 1);
        Root.Get<UiButtonPart>()?.Destroy();
        if (Root.Get<ButtonAnimePushMove>() is { } anime)
            anime.isStopAnime = true;
        Root.Add<SoftButtonTouch>().Owner = this;
        Bound();
    }

    private protected virtual void Bound() { }

    void Collect(SceneObject part)
    {
        if (part.Get<UiImage>() is { } image)
            m_ImageList.Add(image);
    }

    public void SetText(string text) => Text.Text = text;

    public void SetIconImg(int textImgIdx) => SetIconImg(UiPattern.GetSprite(UiPattern.Icons, textImgIdx));

    public void SetIconImg(Sprite? sprite) => UiButton.Show(IconImg, sprite);

    public void SetTextImg(int textImgIdx) => SetTextImg(UiPattern.GetSprite(UiPattern.Words, textImgIdx));

    public void SetTextImg(Sprite? sprite) => UiButton.Show(TextImg, sprite);

    /// <summary>Has it answer to touch, or not.</summary>
    /// <param name="textRate">Brightness of an inactive one's caption.</param>
    public void SetActive(bool active, float textRate = 1)
    {
        IsActive = active;
        PaintImages(Layout.GetFontColor(!active));
        var rate = active ? 1 : Math.Min(textRate, 1);
        Text.Color = new Color(m_TextColor.R * rate, m_TextColor.G * rate, m_TextColor.B * rate, m_TextColor.A);
    }

    public void SetColor(bool active)
    {
        IsGrayDown = !active;
        var color = Layout.GetFontColor(!active);
        PaintImages(color);
        Text.Color = color.WithAlpha(Text.Color.A);
    }

    void PaintImages(Color color)
    {
        foreach (var image in m_ImageList)
            image.Color = color.WithAlpha(image.Color.A);
    }

    /// <summary>True greys the button.</summary>
    public void SetGrayDown(bool active) => SetColor(!active);

    public void Hide(bool isHide) => Root.Active = !isHide;

    public void SetActiveButton(bool active) => Root.Active = active;

    public void SetOnClickAction(Action? action) => OnClickAction = action;

    /// <summary>Does what the button is for, also while it is inactive or greyed.</summary>
    public void SelectActionInvoke() => OnClickAction?.Invoke();

    // Further keys that do the same while the layer's screens have the focus.

    public void SetSpecialKeyX(int Layer)
    {
        InputFocus.SetSpecialKeyActionX(SelectActionInvoke, Layer);
        KeySign.Put(Root, PadButton.West);
    }

    public void SetSpecialKeyY(int Layer)
    {
        InputFocus.SetSpecialKeyActionY(SelectActionInvoke, Layer);
        KeySign.Put(Root, PadButton.North);
    }

    public void SetSpecialKeyStart(int Layer)
    {
        InputFocus.SetSpecialKeyActionStart(SelectActionInvoke, Layer);
        KeySign.Put(Root, PadButton.Start);
    }

    internal void OnPointerDown()
    {
        if (!IsActive)
            return;
        isHeld = true;
        if (!IsGrayDown)
            Shrink(true);
    }

    internal void OnPointerUp()
    {
        if (!isHeld)
            return;
        LetGo();
        if (IsActive)
            SelectActionInvoke();
    }

    /// <summary>Without doing anything: the finger slid off, or the button went away.</summary>
    internal void LetGo()
    {
        isHeld = false;
        Shrink(false);
    }

    void Shrink(bool isShrunk)
    {
        if (this.isShrunk == isShrunk)
            return;
        this.isShrunk = isShrunk;
        RectTransform.LocalScale = isShrunk ? new Vector2(HeldScale) : Vector2.One;
        // A finger on the very edge must not slide off the smaller button.
        var lost = isShrunk ? RectTransform.Size * (1 - HeldScale) / (2 * HeldScale) : default;
        if (m_ImageList.Count > 0)
            m_ImageList[0].HitMargin = -new Vector4(lost, lost.X, lost.Y);
    }

    public void SetId(int id) => Id = id;

    public void SetSelected(bool selected)
    {
        hasFocus = selected;
        Cursor?.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
    }

    public virtual void SetSelectedSkip(bool isSkip) => IsSelectedSkip = isSkip;

    public void SetCursor(SelectableCursor cursor) => Cursor = cursor;
}

/// <summary>Hears the pointer in place of the button that the template has there.</summary>
sealed class SoftButtonTouch : Component, IPointerDown, IPointerUp, IPointerExit, ILightsUp
{
    public UiSoftButton? Owner;

    public bool AnswersClicks => Owner?.IsActive == true;

    public bool Click()
    {
        Owner?.SelectActionInvoke();
        return true;
    }

    public void OnPointerDown(Pointer pointer) => Owner?.OnPointerDown();

    public void OnPointerUp(Pointer pointer) => Owner?.OnPointerUp();

    public void OnPointerExit(Pointer pointer) => Owner?.LetGo();

    protected override void OnDisabled() => Owner?.LetGo();
}
