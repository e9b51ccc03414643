using DollSystem;
using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu00_TOP;

/// <summary>A member on the main menu: name, face, level, gauges and the battery of the doll, over the fragment "member".</summary>
public sealed class UiCharButton : UiElementsBaseMove
{
    UiButton m_charaButton = null!;
    CharStatus m_Status = null!;
    DollBattery m_Battery = null!;
    UiStringNumber m_Level = null!;

    public UiCharButton() { }

    public UiCharButton(UiMapper mapper) : base(mapper) { }

    /// <summary>The character who is shown.</summary>
    public int CharaID { get; set; }

    protected override void OtherInit()
    {
        m_Status = new CharStatus(GetMapper("status"));
        m_Battery = new DollBattery(GetMapper("battery/BPbar"));
        m_charaButton = GetUiButton("top_cha_waku_button", 0);
        GetText("status/Lv/LV").Text = "Lv.";
        m_Level = new UiStringNumber(Mapper, "status/Lv/number_TEXT1");
        MoveButtonDataInit(m_charaButton);
    }

    public void SetName(string name) => m_charaButton.SetText(name);

    public void SetActive(bool isActive) => m_charaButton.SetActive(isActive);

    public void SetSprite(Sprite? sprite) => UiPattern.Show(GetImage("top_cha_waku"), sprite);

    public void SetLevel(int level) => m_Level.SetNumber(level);

    public void SetStatusActive(bool active) => m_Status.Root.Active = active;

    public void SetStatus(int hp, int hpMax, int mp, int mpMax, int sp, int spMax) => m_Status.Set(hp, hpMax, mp, mpMax, sp, spMax);

    public void SetBatteryActive(bool active) => m_Battery.SetActive(active);

    public void SetBattery(int value, int max) => m_Battery.SetBattery(value, max);

    public void SetDollFace(int chrID) => m_Battery.SetFaceActive(DollCtrl.GetDollNumber(chrID));

    /// <summary>Adds a listener that hears the member's place.</summary>
    public void SetOnClickAction(Action<int> action) => Button!.Clicked.Add(_ => action(Id));

    public override void SetId(int id)
    {
        base.SetId(id);
        m_charaButton.SetId(id);
    }

    public override void SetSelected(bool selected)
    {
        base.SetSelected(selected);
        Cursor?.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
        m_charaButton.SetCursor(selected);
    }

    /// <summary>Once a frame: the cursor pulses.</summary>
    public void Run() => m_charaButton.Run();
}
