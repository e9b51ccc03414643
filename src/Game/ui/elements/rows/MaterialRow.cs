using RoREZ.Parts;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>One of the things that something is made of: its picture and name, how many there are and are needed, and which place it fills.</summary>
public sealed class MaterialRow : UiElementsBase
{
    UiImage icon = null!, slotPlate = null!;
    UiText name = null!, count = null!, slot = null!;
    float aboveSlot;

    protected override void OtherInit()
    {
        (icon, name, count, slot, slotPlate) = (GetImage("item_icon"), GetText("TEXT1"), GetText("TEXT2"), GetText("TEXT3"), GetImage("slot_plate"));
        aboveSlot = name.Rect.AnchoredPosition.Y;
    }

    /// <param name="name">Instead of the thing's own.</param>
    public void Show(Info.Item info, int item, string count, string slot = "", string? name = null)
    {
        UiPattern.Show(icon, info.GetIcon(item));
        Show(name ?? info.GetName(item), count, slot);
        icon.Object.Active = true;
    }

    /// <summary>A place in which there is nothing yet.</summary>
    public void Show(string name, string count, string slot)
    {
        icon.Object.Active = false;
        (this.name.Text, this.slot.Text, slotPlate.Object.Active) = (name, slot, slot != "");
        this.name.Rect.AnchoredPosition = new(this.name.Rect.AnchoredPosition.X, slot == "" ? 0 : aboveSlot);
        SetCount(count);
        Root.Active = true;
    }

    public void SetCount(string text) => count.Text = text;

    public void Hide() => Root.Active = false;
}
