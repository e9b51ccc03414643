using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The formations that the party has learned, and beside them what the chosen one does and who stands where. Template: Menu_Jinkei.</summary>
public abstract class FormationListView : ListScreenView<JinkeiElements>
{
    /// <summary>The party's own order, which is no formation. It has a row for those who wait.</summary>
    protected const int UsualOrder = 0;

    protected readonly Info.Jinkei formations = new();
    List<int> known = [];
    string[] names = [];
    int[][] people = [];
    UiText[] lines = [];
    UiText lastRow = null!;

    protected PartyPlaces Places { get; private set; } = null!;

    protected UiText Prompt { get; private set; } = null!;

    protected int Chosen => known[m_Selected];

    public override int ItemMax => known.Count;

    /// <summary>The list begins with the formation in force.</summary>
    /// <param name="press">Hears a place; without it the places only show.</param>
    protected void FindFormations(UiMapper map, Action<int>? press)
    {
        known = formations.GetHaveJinkeiList(false);
        names = [.. known.Select(formations.GetJinkeiName)];
        people = [.. known.Select(formations.GetPeople)];
        (Prompt, lines) = (map.Get<UiText>("title/TEXT2"), ElementDescription.Lines(map, "category1_setumei/TEXT", 3));
        lastRow = map.Get<UiText>("formation/hikae");
        Places = new PartyPlaces(map, "cha_side", press) { IsWaiting = member => Chosen != UsualOrder && formations.IsWaiting(member) };
        FindList(map, "formation_button");
        var inForce = known.IndexOf(formations.GetJinkeiState()) is >= 0 and var index ? index : known.Count - 1;
        ShowList(inForce, Common.CalcScrollPos(inForce, m_UiScrollListV.ItemInView, ItemMax));
        Prompt.Text = "設定したい陣形を選択してください。";
    }

    protected override void ShowRow(JinkeiElements row, int index) => row.Show(names[index], people[index], known[index] == formations.GetJinkeiState());

    protected override void ShowSelected()
    {
        ElementDescription.Fill(lines, Describe(Chosen));
        lastRow.Text = Chosen == UsualOrder ? "控　え" : "最後列";
        Places.Show(people[m_Selected]);
    }

    protected virtual IReadOnlyList<string> Describe(int formation) => formations.GetJinkeiDescription(formation);

    /// <summary>Members have changed places, or another formation is in force.</summary>
    protected void ShowChange()
    {
        people[m_Selected] = formations.GetPeople(Chosen);
        Places.Show(people[m_Selected]);
        m_UiScrollListV.InvokeCreatedObjects<JinkeiElements>(row => ShowRow(row, row.Id));
    }

    public override void Run()
    {
        base.Run();
        Places.Run();
    }
}
