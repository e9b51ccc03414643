using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A member's level after a battle, and what is missing to the next one.</summary>
public sealed class UIResultLv : MappedObject
{
    UiText level = null!, next = null!;

    public UIResultLv() { }

    public UIResultLv(UiMapper mapper) : base(mapper) { }

    protected override void OtherInit()
    {
        (level, next) = (Mapper.Get<UiText>("TEXT2"), Mapper.Get<UiText>("TEXT4"));
        Mapper.Get<UiText>("TEXT1").Text = "Lv";
        Mapper.Get<UiText>("TEXT3").Text = "Next";
    }

    public void SetLvNum(string lv) => level.Text = lv;

    /// <summary>At the highest level nothing is missing.</summary>
    public void SetNextNum(string next) => this.next.Text = next == "0" ? "-----" : next;

    public void SetActive(bool isActive) => Root.Active = isActive;
}
