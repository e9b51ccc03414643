using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>What a button looks for in its template: captions, a caption that is a picture, a cursor that can be locked.</summary>
public readonly record struct UiButtonMode(bool isBtnText, bool isEmojiBtn, bool isLockBace);

/// <summary>
/// A button with the parts that its template gives it: they are known by their names among its direct children, and all but
/// one picture are optional. While it is chosen a second caption takes the place of the first. Greying it is only a colour:
/// it still reports clicks, and the screen decides what they do.
/// </summary>
/// <remarks>Derived classes hide operations instead of overriding them where the focus must reach those of this class.</remarks>
public class UiButton : ISelectable, IRootObject
{
    /// <summary>Frames between the repeats of a held button by step, and the repeats after which the next step begins.</summary>
    static readonly int[] m_pushIntervalTbl = [10, 6, 3, 1], m_pushIntervalChgCount = [5, 12, 20];

    readonly bool m_isNonText, m_isEmojiBtn;
    readonly ButtonAnimePushMove? m_buttonAnime;
    bool isSelectMode;
    int m_ButtonPushCount, m_ButtonPushTime, m_ButtonPushTblIdx;

    public UiButton(SceneObject obj, int id) : this(obj, id, new UiButtonMode(isBtnText: true, false, false)) { }

    public UiButton(SceneObject obj, int id, UiButtonMode buttonMode)
    {
        (Root, Id) = (obj, id);
        RectTransform = obj.Get<UiRect>()!;
        Button = obj.Get<UiButtonPart>() ?? throw new InvalidOperationException($"'{obj.Name}' is no button");
        m_buttonAnime = obj.Get<ButtonAnimePushMove>();
        (m_isNonText, m_isEmojiBtn) = (!buttonMode.isBtnText, buttonMode.isEmojiBtn);
        foreach (var child in obj.Children)
            FindParts(child, buttonMode.isLockBace);
        Cursor = CursorOf(CursorObj);
        CursorSelect = CursorOf(CursorSelectObj);
        SetCursor(false);
        SetSelected(false);
        SetSelectedSkip(false);
    }

    public SceneObject Root { get; set; }

    public UiRect RectTransform { get; }

    /// <summary>The caption, the one that takes its place while the button is chosen, and one more.</summary>
    public UiText? Text { get; private set; }

    public UiText? Text2 { get; private set; }

    public UiText? Text3 { get; private set; }

    public Color DefaultTextColor { get; private set; }

    public Color DefaultTextColor2 { get; private set; }

    public Color DefaultTextColor3 { get; private set; }

    /// <summary>The frame of some large buttons.</summary>
    public UiImage? WakuImage { get; private set; }

    /// <summary>The button's face: the first picture.</summary>
    public UiImage? ActImage { get; private set; }

    public UiImage? IconImg { get; private set; }

    /// <summary>A caption that is a picture.</summary>
    public UiImage? TextImg { get; private set; }

    public UiImage? CursorImg { get; private set; }

    public SceneObject? CursorObj { get; private set; }

    /// <summary>Shows that this choice is in force.</summary>
    public SceneObject? CursorLockObj { get; private set; }

    public UiImage? CursorSelectImg { get; private set; }

    public SceneObject? CursorSelectObj { get; private set; }

    public SelectableMove Move { get; } = new();

    public SelectableCursor Cursor { get; }

    /// <summary>The cursor of the select mode.</summary>
    public SelectableCursor CursorSelect { get; }

    public int Id { get; private set; }

    public int IdSub { get; private set; }

    public UiButtonPart Button { get; }

    public bool IsSelected { get; set; }

    public bool IsSelectedSkip { get; set; }

    /// <summary>It has a cursor, and nothing shows it.</summary>
    public bool IsCursorHidden => CursorObj is { Active: false } && CursorSelectObj is not { Active: true } && CursorLockObj is not { Active: true };

    static SelectableCursor CursorOf(SceneObject? obj) => new(obj?.Get<UiImage>(), obj?.Get<UiImage>());

    void FindParts(SceneObject child, bool hasLock)
    {
        var image = child.Get<UiImage>();
        switch (child.Name)
        {
            case "icon" or "item_icon" or "scroll_kao":
                IconImg ??= image;
                break;
            case "emoji" when m_isEmojiBtn && Text2 == null:
                TextImg = image;
                break;
            case "CursorSA" or "cursorSA" when CursorObj == null:
                CursorObj = image != null ? child : child.Children.FirstOrDefault(static inner => inner.Name == "CursorSA" && inner.Get<UiImage>() != null);
                CursorImg = CursorObj?.Get<UiImage>();
                break;
            case "CursorSA_S" or "CursorF" when CursorSelectObj == null:
                (CursorSelectObj, CursorSelectImg) = (child, image);
                break;
            case "CursorSA_L" when hasLock:
                CursorLockObj ??= child;
                break;
            case "kettei_buttonS" or "kounyuu_buttonS":
                WakuImage ??= image;
                break;
        }
        ActImage ??= image;
        if (m_isNonText || child.Get<UiText>() is not { } text)
            return;
        if (Text == null)
            (Text, DefaultTextColor) = (text, text.Color);
        if (child.Name == "TEXT2" && Text2 == null)
            (Text2, DefaultTextColor2) = (text, text.Color);
        else if (child.Name == "TEXT3" && Text3 == null)
            (Text3, DefaultTextColor3) = (text, text.Color);
    }

    /// <summary>Writes both captions.</summary>
    public void SetText(string text)
    {
        if (Text != null)
            Text.Text = text;
        if (Text2 != null)
            Text2.Text = text;
    }

    public void SetFontSize(int fsize) => Text!.FontSize = Text2!.FontSize = fsize;

    public void SetFontAlignment(TextAlignment alignment) => Text!.Alignment = Text2!.Alignment = alignment;

    public void MoveTextPosY(float moveY)
    {
        var place = Text!.Rect.AnchoredPosition;
        Text.Rect.AnchoredPosition = Text2!.Rect.AnchoredPosition = place with { Y = place.Y + moveY };
    }

    public void SetIconImg(int textImgIdx) => SetIconImg(UiPattern.GetSprite(UiPattern.Icons, textImgIdx));

    public void SetIconImg(Sprite? sprite) => Show(IconImg, sprite);

    public void SetIconImgActive(bool active) => SetActive(IconImg?.Object, active);

    public void SetTextImg(int textImgIdx) => SetTextImg(UiPattern.GetSprite(UiPattern.Words, textImgIdx));

    public void SetTextImg(Sprite? sprite) => Show(TextImg, sprite);

    public void SetTextImgActive(bool active) => SetActive(TextImg?.Object, active);

    internal static void Show(UiImage? image, Sprite? sprite)
    {
        if (image != null)
            UiPattern.Show(image, sprite);
    }

    private protected static void SetActive(SceneObject? obj, bool active)
    {
        if (obj != null)
            obj.Active = active;
    }

    /// <summary>Adds a listener that hears the button's number.</summary>
    public void SetOnClickListener(Action<int> action1) => Button.Clicked.Add(_ => action1(Id));

    /// <summary>Adds a listener that hears both numbers.</summary>
    public void SetOnClickListener(Action<int, int> action2) => Button.Clicked.Add(_ => action2(Id, IdSub));

    public void ClearOnClickListener() => Button.Clicked.Clear();

    /// <summary>Clicks the button.</summary>
    public void SetOnClick() => Button.Click();

    public void SetPushAnimeOff() => UtilityUI.SetPushAnimeOff(Button);

    public ButtonAnimePushMove? GetPushAnime() => m_buttonAnime;

    public void SetId(int id) => Id = id;

    public void SetIdSub(int id) => IdSub = id;

    public void SetActive(bool active) => Root.Active = active;

    public virtual void SetCursor(bool active) => SetCursor(active, isNonTextChg: false);

    /// <summary>Shows the cursor and, unless told otherwise, the caption that goes with it.</summary>
    public void SetCursor(bool active, bool isNonTextChg)
    {
        SetActive(isSelectMode ? CursorSelectObj : CursorObj, active);
        if (active)
            SetActive(CursorLockObj, false);
        if (!isNonTextChg)
            SwapTexts(active);
    }

    /// <summary>The captions take turns. Both are there while the second one has another colour than its own.</summary>
    private protected void SwapTexts(bool isChosen)
    {
        if (m_isNonText || Text2 == null)
            return;
        Text!.Object.Active = !isChosen || Text2.Color != DefaultTextColor2;
        Text2.Object.Active = isChosen;
    }

    /// <summary>Marks the choice that is in force.</summary>
    public virtual void SetCursorLock(bool active)
    {
        SetActive(CursorLockObj, active);
        if (active)
            SetActive(CursorObj, false);
        if (m_isNonText || Text2 == null)
            return;
        Text!.Object.Active = !active;
        Text2.Object.Active = active;
    }

    /// <summary>Another cursor stands for the usual one until the mode ends.</summary>
    public virtual void SetSelectMode(bool active)
    {
        if (CursorObj != null && CursorSelectObj != null && (CursorObj.Active || CursorSelectObj.Active))
        {
            Cursor.SetMode(active ? ECursorMode.None : ECursorMode.Select);
            CursorSelect.SetMode(active ? ECursorMode.Select : ECursorMode.None);
            (CursorObj.Active, CursorSelectObj.Active) = (!active, active);
        }
        isSelectMode = active;
    }

    /// <summary>Once a frame: the cursor pulses.</summary>
    public virtual void Run()
    {
        Cursor.Run(Driver.FrameCount);
        CursorSelect.Run(Driver.FrameCount);
    }

    public virtual void SetSelected(bool selected) => SetSelected(selected, isTextActiveOnly: false);

    public void SetSelected(bool selected, bool isTextActiveOnly)
    {
        IsSelected = selected;
        if (!selected || !isTextActiveOnly)
            Cursor.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
        SwapTexts(selected);
    }

    public virtual void SetSelectedSkip(bool isSkip) => IsSelectedSkip = isSkip;

    public void SetSelectSkipFlg(bool isSkip) => SetSelectedSkip(isSkip);

    /// <summary>Greys the button, or gives it its colours back.</summary>
    /// <param name="isCursor">A greyed button loses its cursor.</param>
    public void SetInteractable(bool active, bool isCursor)
    {
        var color = Layout.GetFontColor(!active);
        Paint(ActImage, color);
        Paint(WakuImage, color);
        Paint(IconImg, color);
        if (m_isNonText && m_isEmojiBtn)
            Paint(TextImg, color);
        Paint(Text, active ? DefaultTextColor : UtilityUI.GetHalfRGB(DefaultTextColor));
        Paint(Text2, active ? DefaultTextColor2 : UtilityUI.GetHalfRGB(DefaultTextColor2));
        Paint(Text3, active ? DefaultTextColor3 : Layout.GetFontGrayColor(DefaultTextColor3));
        if (isCursor && !active && CursorObj is { Active: true })
            SetCursor(false);
    }

    public void SetGrayDown(bool isGray, bool isCursor) => SetInteractable(!isGray, isCursor);

    private protected static void Paint(UiGraphic? graphic, Color color)
    {
        if (graphic != null)
            graphic.Color = color;
    }

    /// <summary>Once a frame: true when a held button counts as pressed again. It does so faster and faster.</summary>
    public bool IsButtonPressed()
    {
        if (m_buttonAnime?.IsPointerDown != true)
        {
            ButtonPressedCounterClear();
            return false;
        }
        const int LongClick = 14; // a click is no held button yet
        if (++m_ButtonPushTime <= m_pushIntervalTbl[m_ButtonPushTblIdx] + (m_ButtonPushCount == 0 ? LongClick : 0))
            return false;
        m_ButtonPushCount++;
        if (m_ButtonPushTblIdx < m_pushIntervalChgCount.Length && m_ButtonPushCount > m_pushIntervalChgCount[m_ButtonPushTblIdx])
            m_ButtonPushTblIdx++;
        m_ButtonPushTime = 0;
        return true;
    }

    public void ButtonPressedCounterClear() => m_ButtonPushCount = m_ButtonPushTime = m_ButtonPushTblIdx = 0;
}
