using RoREZ.Elements;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Elements that show conditions in turns, and characters to choose from.</summary>
public class SmallElementsTests
{
    static string Shown(UiSharedStage stage, params string[] names)
        => string.Join(' ', names.Select(name => stage.Page.Get(name).Active ? stage.Page.Get<UiImage>(name).Sprite!.Name : "-"));

    static Sprite?[] Pictures(int count) => [.. Enumerable.Range(0, count).Select(static i => new Sprite(Texture.White, new Rect(0, 0, 1, 1)) { Name = $"{i}" })];

    /// <summary>Bits of conditions, the places in use, the page, and then: icon and cross of both places.</summary>
    [Theory]
    [InlineData(1 << 0 | 1 << 5, 2, 0, "0 26 0 -")] // resists poison and is poisoned
    [InlineData(1 << 5 | 1 << 6 | 1 << 10, 2, 1, "5 - - -")]
    [InlineData(1 << 5 | 1 << 6 | 1 << 10, 2, 2, "0 - 1 -")]
    [InlineData(1 << 5 | 1 << 6, 1, 1, "1 - - -")]
    [InlineData(0, 2, 3, "- - - -")]
    public void Conditions_take_turns(int bits, int places, int page, string shown)
    {
        using var stage = new UiSharedStage("""<image name="StatusIcon1"/><image name="StatusIconX1"/><image name="StatusIcon2"/><image name="StatusIconX2"/>""");
        var condition = new UiCondition { Sprites = Pictures(27) };
        condition.Initialize(stage.Page);
        condition.SetDispMax(places);
        condition.SetCondition(bits);
        condition.Show(page);
        Assert.Equal(shown, Shown(stage, "StatusIcon1", "StatusIconX1", "StatusIcon2", "StatusIconX2"));
    }

    [Fact]
    public void Changed_values_have_an_arrow_for_each_step()
    {
        using var stage = new UiSharedStage("""<image name="ef_Parameter1"/><image name="ef_ParameterUD1"/><image name="ef_Parameter2"/><image name="ef_ParameterUD2"/>""");
        var status = new UiStatus { Sprites = Pictures(9) };
        status.Initialize(stage.Page);
        status.SetStatus(1 << 1 | 1 << 9, [0, 1, 0, 0, 2]);
        Assert.Equal("1 5 4 8", Shown(stage, "ef_Parameter1", "ef_ParameterUD1", "ef_Parameter2", "ef_ParameterUD2"));
    }

    /// <summary>Fights count hits up, step by step; when the row breaks off the next one begins at its first hit.</summary>
    [Fact]
    public void A_row_of_hits_is_shown_from_its_beginning()
    {
        using var stage = new UiSharedStage("""<image name="hits"/>""");
        stage.Page.Get("hits").Active = false;
        var written = new List<long>();
        var count = new RoREZ.Btl00_BASE.RisingCount(stage.Page.Get("hits"), stage.Page.Get<UiRect>("hits"), written.Add);
        var shown = "";
        foreach (var hits in (int[])[0, 2, 3, 1, 0, 2, 0])
        {
            count.Show(new(hits, 0));
            shown += stage.Page.Get("hits").Active ? $" {written[^1]}" : " -";
        }
        Assert.Equal(" - 2 3 3 - 2 -", shown);
    }

    [Theory]
    [InlineData(3, "-100,0 0,0 100,0")]
    [InlineData(7, "-150,25 -50,25 50,25 150,25 -100,-25 0,-25 100,-25")]
    public void Rewards_stand_around_the_first_one(int count, string places)
    {
        using var stage = new UiSharedStage(string.Concat(Enumerable.Range(0, count).Select(static i => $"""<button name="r{i}" width="100" height="50"><image name="item_icon"/><image name="rare_icon"/></button>""")));
        var rewards = Enumerable.Range(0, count).Select(i => stage.Page.GetElement<UiRewardResult>($"r{i}")).ToArray();
        var home = rewards[0].Root.Get<UiRect>()!.AnchoredPosition;
        UiRewardResult.RewardResultCentering(rewards, count);
        Assert.Equal(places, string.Join(' ', rewards.Select(reward => reward.Root.Get<UiRect>()!.AnchoredPosition - home).Select(static place => $"{place.X:0},{place.Y:0}")));
        rewards[0].IconActive(false);
        Assert.Equal((false, true), (stage.Page.Get("r0/item_icon").Active, stage.Page.Get("r0/rare_icon").Active));
    }

    [Theory]
    [InlineData("五十勝", "", "五十勝")]
    [InlineData("五十勝", "一日で", "五十勝一日で")]
    public void A_trophy_has_a_title_of_one_line_or_two(string first, string second, string shown)
    {
        const string Texts = """<text name="TEXT1"/><text name="TEXT2"/><text name="TEXT3"/><text name="TEXT4"/>""";
        using var stage = new UiSharedStage($"""
            <button name="row"><node name="title1">{Texts}</node><node name="title2">{Texts}</node><image name="CursorSA"/><node name="comment">
            <node name="item">{Texts}</node><node name="progress">{Texts}<node name="progress_icon"><image name="full"/><image name="none"/></node></node><image name="clear_icon"/></node></button>
            """);
        var row = stage.Page.GetElement<UiTrophyComplet>("row");
        row.SetTitle(first, second);
        row.SetStar(true);
        var heard = -1;
        row.SetId(4);
        row.SetOnClickAction(id => heard = id);
        row.Button!.Click();
        row.SetSelected(true);
        Assert.Equal((shown, 4, false, true), (string.Concat(Lines("title1")), heard, stage.Page.Get("title1").Active, stage.Page.Get("full").Active));

        IEnumerable<string> Lines(string title)
            => Enumerable.Range(1, 3).Select(line => stage.Page.Get<UiText>($"{title}/TEXT{line}")).Where(static text => text.Object.Active).Select(static text => text.Text);
    }

    [Theory]
    [InlineData(50, 0, "-------")] // the highest level
    [InlineData(49, 0, "0")]
    [InlineData(49, 120, "120")]
    public void A_result_tells_points_levels_and_news(int level, int missing, string told)
    {
        const string Bar = """<node name="{0}"><text name="{1}"/><text name="number_TEXT1"/><text name="number_TEXT2"/><image name="{0}"/></node>""";
        using var stage = new UiSharedStage($"""
            <node name="member"><image name="st_bup_p"/><node name="name"><text name="TEXT1"/></node>{string.Format(Bar, "HPbar", "HP")}{string.Format(Bar, "MPbar", "MP")}
            <node name="lv"><text name="LV"/><text name="number_TEXT1"/><text name="number_TEXT2"/></node><text name="NextExp"/><node name="next_exp"><text name="TEXT3"/></node>
            <node name="resultList"><node name="list" left="500" width="100"><node name="frame_s"><node name="resultList"><node name="list"><text name="TEXT1"/></node></node></node></node></node></node>
            """);
        var member = stage.Page.GetElement<UiResultCockpit>("member");
        (member.LvMax, member.Lv, member.NextExp) = (50, level, missing);
        (member.MaxHP, member.HP) = (200, 250);
        member.MaxHP = 120;
        member.SetSkillGetData(0, "火炎", 0.5f, -1);
        Assert.Equal((told, 120, "火炎を習得した！"), (stage.Page.Get<UiText>("next_exp/TEXT3").Text, member.HP, stage.Page.Get<UiText>("frame_s/resultList/list/TEXT1").Text));
    }

    [Fact]
    public void Whoever_is_to_be_healed_shows_points_within_their_limits()
    {
        const string Row = """<node name="{0}"><node name="now_value"><image name="number"/></node><node name="max_value"><image name="number"/></node></node>""";
        using var stage = new UiSharedStage($"""<button name="chara"><image name="CursorSA"/>{string.Format(Row, "hp")}{string.Format(Row, "mp")}</button>""");
        var button = stage.Page.GetElement<UICharaHealButton>("chara");
        button.NumberInit(Pictures(15), 3);
        (button.MaxHP, button.HP) = (200, 250);
        button.MaxHP = 0;
        button.MP = -5;
        Assert.Equal((200, 200, 0), (button.HP, button.MaxHP, button.MP));
        var heard = -1;
        button.SetId(3);
        button.SetOnClickListener(id => heard = id);
        button.Button!.Click();
        Assert.Equal(3, heard);
    }
}
