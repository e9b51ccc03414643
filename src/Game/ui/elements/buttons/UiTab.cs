using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>
/// One tab of a bar, over the fragment "tab". It may also have an icon in a frame, a face and a mark for news. A bar with a
/// single tab shows no cursor.
/// </summary>
public sealed class UiTab : UiElementsBaseMove
{
    /// <summary>The selection is shown by the cursor that the button has in its select mode.</summary>
    readonly bool m_SetTab2;

    UiButton m_tabButton = null!;
    UiImage? m_ImageIcon, m_ImageKao, m_ImageFrame, m_ImgIconInfo;
    SceneObject? m_ObjIconInfo;

    public UiTab() { }

    public UiTab(UiMapper mapper, bool setTab2)
    {
        m_SetTab2 = setTab2;
        Initialize(mapper);
    }

    /// <summary>Number of tabs in the bar; the bar tells.</summary>
    public int m_TabMax { get; set; }

    protected override void OtherInit()
    {
        m_tabButton = new UiButton(Root, 0);
        m_ImageIcon = Mapper.TryFind<UiImage>("menu_icon");
        m_ImageFrame = Mapper.TryFind<UiImage>("icon_base");
        m_ImageKao = Mapper.TryFind<UiImage>("soubi_tab_kao");
        m_ObjIconInfo = Mapper.TryFind("info_icon");
        m_ImgIconInfo = m_ObjIconInfo?.Get<UiImage>();
        ShowIconInfo(false);
        if (m_SetTab2)
            MoveButtonDataInit2(m_tabButton);
        else
            MoveButtonDataInit(m_tabButton);
        UtilityUI.SetPushAnimeOff(m_tabButton.Button);
        SetSelected(false);
    }

    /// <summary>Without a picture the tab keeps the one that it has.</summary>
    public void SetIconText(Sprite? sprite, string text)
    {
        if (sprite != null)
            SetIcon(sprite);
        SetText(text);
    }

    public void SetIcon(Sprite? sprite) => Show(m_ImageIcon, sprite);

    public void SetKao(Sprite? sprite) => Show(m_ImageKao, sprite);

    static void Show(UiImage? image, Sprite? sprite)
    {
        if (image != null)
            UiPattern.Show(image, sprite);
    }

    public void SetText(string text) => m_tabButton.SetText(text);

    public void SetFontSize(int size) => m_tabButton.SetFontSize(size);

    public void SetFontAlignment(TextAlignment align) => m_tabButton.SetFontAlignment(align);

    public void SetFontMovePosY(float moveY) => m_tabButton.MoveTextPosY(moveY);

    /// <summary>A picture without a caption, or a caption without a picture, stands in the middle.</summary>
    public void CenterPart(bool hasPicture, bool hasCaption)
    {
        if (hasPicture == hasCaption)
            return;
        Center(hasPicture ? m_ImageIcon?.Rect : m_tabButton.Text?.Rect);
        if (hasCaption)
            Center(m_tabButton.Text2?.Rect);
    }

    static void Center(UiRect? part)
    {
        if (part == null)
            return;
        (part.AnchorMin, part.AnchorMax) = (part.AnchorMin with { Y = 0.5f }, part.AnchorMax with { Y = 0.5f });
        (part.Pivot, part.AnchoredPosition) = (part.Pivot with { Y = 0.5f }, part.AnchoredPosition with { Y = 0 });
    }

    public void SetTabMax(int tabMax) => m_TabMax = tabMax;

    /// <summary>There is something new behind the tab.</summary>
    public void ShowIconInfo(bool active)
    {
        if (m_ObjIconInfo != null)
            m_ObjIconInfo.Active = active;
    }

    /// <summary>Adds a listener that hears the tab's number.</summary>
    public void SetOnClickAction(Action<int> action) => Button!.Clicked.Add(_ => action(Id));

    public void SetCursor(bool selected)
    {
        if (m_TabMax > 1)
            SetCursorForce(selected);
    }

    /// <summary>What it leads to is there: a click has nothing left to do.</summary>
    public void SetChosen(bool isChosen)
    {
        SetCursor(isChosen);
        Button!.Interactable = !isChosen;
    }

    /// <summary>Also on a tab that stands alone.</summary>
    public void SetCursorForce(bool selected) => m_tabButton.SetCursor(selected);

    public void SetSelectTabMode(bool isSelectMode)
    {
        if (m_TabMax > 1)
            m_tabButton.SetSelectMode(isSelectMode);
    }

    /// <summary>A greyed tab loses its mark for news; the owner shows it again.</summary>
    public void SetGrayDown(bool isGray)
    {
        var color = Layout.GetFontColor(isGray);
        Paint(m_ImageIcon, color);
        Paint(m_ImgIconInfo, color);
        Paint(m_ImageKao, color);
        Paint(m_ImageFrame, color);
        m_tabButton.SetGrayDown(isGray, true);
        if (isGray)
            ShowIconInfo(false);
    }

    static void Paint(UiImage? image, Color color)
    {
        if (image != null)
            image.Color = color;
    }

    /// <summary>Once a frame: the cursor pulses.</summary>
    public void Run() => m_tabButton.Run();

    public override void SetId(int id)
    {
        base.SetId(id);
        m_tabButton.SetId(id);
    }

    public override void SetSelected(bool selected)
    {
        base.SetSelected(selected);
        Cursor?.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
        SetCursor(selected);
    }

    public void SetPushAnimeOn() => UtilityUI.SetPushAnimeOn(m_tabButton.Button);
}
