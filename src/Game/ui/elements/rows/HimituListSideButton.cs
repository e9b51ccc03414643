using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>One of the two buttons in a row of the secret room.</summary>
public abstract class HimituListSideButton
{
    readonly UiImage m_frameImg;
    readonly RowName name;

    /// <param name="button">The button's path.</param>
    private protected HimituListSideButton(UiMapper mapper, string button, string frame, string text)
    {
        himituBtnObj = mapper.Get(button);
        var parts = UiMapper.Of(himituBtnObj);
        m_frameImg = parts.Get<UiImage>(frame);
        CursorActImg = parts.Get<UiImage>("CursorSA");
        name = new RowName(parts.Get<UiText>(text + 1), parts.Get<UiText>(text + 2));
    }

    /// <summary>What is clicked.</summary>
    public SceneObject himituBtnObj { get; }

    public UiImage CursorActImg { get; set; }

    // Colours of the name: plain, selected, and both greyed.
    public Color DefaultTextColor { get => name.DefaultTextColor; set => name.DefaultTextColor = value; }
    public Color DefaultTextColorAct { get => name.DefaultTextColorAct; set => name.DefaultTextColorAct = value; }
    public Color DefaultTextColorG { get => name.DefaultTextColorG; set => name.DefaultTextColorG = value; }
    public Color DefaultTextColorActG { get => name.DefaultTextColorActG; set => name.DefaultTextColorActG = value; }

    public void SetName(string name) => this.name.Set(name);

    public void SetActive(bool active)
    {
        CursorActImg.Object.Active = active;
        name.Select(active);
    }

    public virtual void SetGrayDown(bool isGrayDown)
    {
        m_frameImg.Color = CursorActImg.Color = Layout.GetFontColor(isGrayDown);
        name.SetGrayDown(isGrayDown);
    }
}

/// <summary>Tells what the next step brings.</summary>
public sealed class HimituListLeftButton(UiMapper mapper)
    : HimituListSideButton(mapper, "w244_husigiheya_BTN/w244_husigiheya_button", "240_h_YN_buttonS", "TEXT");

/// <summary>Buys the next step; its name is the price.</summary>
public sealed class HimituListRightButton(UiMapper mapper)
    : HimituListSideButton(mapper, "husigiroom_BTN/husigiroom_button", "140_YN_buttonS", "number_TEXT")
{
    readonly UiImage m_himituBtnIcon = mapper.Get<UiImage>("husigiroom_button/icon");

    public void SetIconActive(bool active) => m_himituBtnIcon.Object.Active = active;

    public override void SetGrayDown(bool isGrayDown)
    {
        base.SetGrayDown(isGrayDown);
        m_himituBtnIcon.Color = Layout.GetFontColor(isGrayDown);
    }
}
