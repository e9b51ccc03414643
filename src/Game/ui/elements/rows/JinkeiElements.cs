using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A formation: its name, its places in small, and a star on the one in force. Template: the fragment "formation-row".</summary>
public sealed class JinkeiElements : UiElementsBaseList
{
    const int Taken = 229, Free = 234;

    readonly UiImage[] places = new UiImage[PartyPlaces.Count];
    UiText name = null!, chosenName = null!;
    SceneObject star = null!;

    /// <summary>The player is busy beside the list: the chosen row stays marked, but without a cursor, and the mouse lights none.</summary>
    public bool IsResting
    {
        get;
        set
        {
            field = value;
            Button!.Interactable = !value;
        }
    }

    protected override void OtherInit()
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        (name, chosenName, star) = (GetText("name/TEXT1"), GetText("name/TEXT2"), GetObj("icon_select"));
        for (var place = 0; place < places.Length; place++)
            places[place] = GetImage($"area/aria{place % PartyPlaces.InRow * PartyPlaces.InRow + place / PartyPlaces.InRow + 1}");
        var cursor = GetImage("CursorSA");
        Cursor = new SelectableCursor(cursor, cursor);
    }

    /// <param name="people">Who stands on each place; -1 for nobody.</param>
    public void Show(string formation, IReadOnlyList<int> people, bool isInForce)
    {
        name.Text = chosenName.Text = formation;
        star.Active = isInForce;
        for (var place = 0; place < places.Length; place++)
            UiPattern.Show(places[place], Bridge.Sprite.GetSkillTargetAreaIcon(people[place] < 0 ? Free : Taken));
    }

    public override void SetSelected(bool selected)
    {
        base.SetSelected(selected);
        Cursor!.SetMode(selected && !IsResting ? ECursorMode.Select : ECursorMode.None);
        (name.Object.Active, chosenName.Object.Active) = (!selected, selected);
    }
}
