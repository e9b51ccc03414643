using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Elements;

/// <summary>A mission: what is to be done, how far it is, and what it pays. Template: the fragment "mission".</summary>
public sealed class MissionRow : UiElementsBaseList
{
    /// <summary>Of what is behind a mission that pays no more.</summary>
    const float Faded = 0.55f;

    readonly SceneObject[] kinds = new SceneObject[3];
    UiButtonList button = null!;
    UiGroup mission = null!;
    UiText title = null!, name = null!;
    UiImage gauge = null!, icon = null!;
    UiStringNumber now = null!, goal = null!, count = null!;
    SceneObject open = null!, reached = null!, received = null!;

    protected override void OtherInit()
    {
        button = new UiButtonList(Root, 0);
        mission = Mapper.Get<UiGroup>("mission");
        for (var kind = 0; kind < kinds.Length; kind++)
            kinds[kind] = GetObj($"p_m_icon{kind + 1}");
        (title, gauge, icon) = (GetText("mission/TEXT1"), GetImage("p_mission_gauge2"), GetImage("buuts_icon"));
        (now, goal) = (new UiStringNumber(Mapper, "p_m_gauge/number_TEXT1"), new UiStringNumber(Mapper, "p_m_gauge/number_TEXT2"));
        (name, count) = (GetText("category1/TEXT2"), new UiStringNumber(Mapper, "category1/number_TEXT1"));
        (open, reached, received) = (GetObj("mitassei"), GetObj("tassei"), GetObj("zumi"));
        Cursor = button.Cursor;
    }

    public void Show(Info.Trophy.TrophyData told)
    {
        for (var kind = 0; kind < kinds.Length; kind++)
            kinds[kind].Active = kind == told.missionIconIdx;
        title.Text = told.missionTitle;
        now.SetNumber(Math.Min(told.missionExp, told.missionExpMax));
        goal.SetNumber(told.missionExpMax);
        gauge.Fill = UiGaugeImage.Share(told.missionExp, told.missionExpMax);
        UiPattern.Show(icon, told.ItemIcon);
        name.Text = told.ItemName;
        count.SetNumber(told.ItemCount);
        received.Active = told.isEnd;
        reached.Active = !told.isEnd && told.isClear;
        open.Active = !told.isEnd && !told.isClear;
        mission.Alpha = told.isEnd ? Faded : 1;
        button.SetGrayDown(told.isEnd);
    }

    public override void SetSelected(bool selected)
    {
        base.SetSelected(selected);
        Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
    }
}
