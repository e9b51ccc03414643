using RoREZ;
using RoREZ.Elements;
using RoREZ.Parts;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>The panels that show the party, with the templates that the game has for them.</summary>
public class CockpitTests
{
    const int Hp = 0, Mp = 1;

    static readonly Color grey = new(0.55f, 0.55f, 0.55f);

    /// <summary>A row of panels without a running game: what belongs to battles is bound by the battle's own tests.</summary>
    static (UiSharedStage Stage, UiCockpit Cockpit, Func<string, UiText> Text) Open()
    {
        var stage = new UiSharedStage("""<include fragment="cockpit"/>""");
        var cockpit = new UiCockpit(stage.Page.GetMapper("cha_waku"));
        cockpit.NumberInit();
        return (stage, cockpit, cockpit.GetText);
    }

    [Fact]
    public void A_cockpit_shows_how_a_member_is()
    {
        var (stage, cockpit, text) = Open();
        using var _ = stage;
        UiImage Bar() => cockpit.GetImage("HPbar/HPbar");
        (string, int, float, bool) Shown() => (text("HPbar/number_TEXT1").Text, Rgb(text("HPbar/number_TEXT1").Color), Bar().Fill, Bar().Color == grey);

        foreach (var (point, max, shown) in new (int, int, (string, int, float, bool))[]
        {
            (20, 100, ("20", 0xFFFFFF, 0.2f, false)),
            (19, 100, ("19", 0xFF7D7D, 0.19f, false)),
            (19, 50, ("19", 0xFFFFFF, 0.38f, false)), // only the maximum has changed
            (1, 1000, ("1", 0xFF7D7D, 0.02f, false)),
            (0, 1000, ("0", 0x808080, 0, true)),
            (2000, 1000, ("1000", 0xFFFFFF, 1, false)), // back on his feet
            (500, 0, ("500", 0xFFFFFF, 0.5f, false)), // no maximum: it stays
        })
        {
            cockpit.SetPointHP(point, max);
            Assert.Equal(shown, Shown());
        }
        Assert.False(cockpit.SetPoint(Hp, 500, true, false));
        cockpit.SetPoint(Mp, -1, true, false);
        Assert.False(text("MPbar/number_TEXT1").Enabled);
        cockpit.SetPointMP(7, 9);
        Assert.True(text("MPbar/number_TEXT1").Enabled);
        stage.Step(3);
        Assert.Equal(0, Allocated.Least(() => stage.Step(), 20));
    }

    [Theory]
    [InlineData(-5, "-5", 0xFF0000)]
    [InlineData(0, "+0", 0xFFFFFF)]
    [InlineData(7, "+7", 0x00FFFF)]
    public void What_equipment_would_change_has_a_sign_and_a_colour(int change, string text, int color)
    {
        using var stage = new UiSharedStage("""<include fragment="status" name="status"/>""");
        new UiCockpitStatus(stage.Page.GetMapper("status")).SetParamSub(UiCockpitStatus.Row.DEF, change);
        var shown = stage.Page.Get<UiText>("DEF_number/number_TEXT2");
        Assert.Equal((text, color), (shown.Text, Rgb(shown.Color)));
    }

    [Fact]
    public void A_bar_with_one_tab_has_no_cursor()
    {
        using var stage = new UiSharedStage("""<include fragment="tab-icon"/>""");
        var tab = new UiTab(stage.Page.GetMapper("menu_tab_button"), false);
        bool Has(string part) => stage.Page.Get(part).Active;

        foreach (var (act, cursor, news) in new (Action, bool, bool)[]
        {
            (() => tab.SetTabMax(1), false, false),
            (() => tab.SetCursor(true), false, false),
            (() => tab.SetCursorForce(true), true, false),
            (() => tab.SetCursorForce(false), false, false),
            (() => tab.SetTabMax(2), false, false),
            (() => tab.SetSelected(true), true, false),
            (() => tab.ShowIconInfo(true), true, true),
            (() => tab.SetGrayDown(true), false, false),
            (() => tab.SetGrayDown(false), false, false), // who has news says so again
        })
        {
            act();
            Assert.Equal((cursor, news), (Has("CursorSA"), Has("info_icon")));
        }
    }

    [Fact]
    public void A_cockpit_shows_four_conditions_at_a_time()
    {
        using var stage = new UiSharedStage("""<include fragment="cockpit-battle"/>""");
        stage.AddSheet("conditions", 42);
        UiPattern.LoadTexture("conditions");
        Sprite?[] Pictures(int from, int count) => [.. Enumerable.Range(from, count).Select(static number => UiPattern.GetSprite("conditions", number))];
        Bridge.app.battle_flg = true;
        var cockpit = new UiCockpit(stage.Page.GetMapper("cha_waku"));
        cockpit.SetConditionSprite(Pictures(0, 22), Pictures(22, 10), Pictures(32, 10));
        var places = new List<SceneObject>();
        cockpit.Mapper.Rebuild();
        cockpit.Mapper.FindAll("condition_list/data(Clone)/condition", places);

        int[] steps = [1, 2, 0, 0, 0];
        // Attack is raised and lowered, defence raised by two steps; then four ailments and the last condition.
        int parameter = 1 | 1 << 5 | 1 << 1, condition = 0xF << 4 | 1 << 21;
        foreach (var (timer, shown) in new[] { (0, "27 33 4 5"), (179, "27 33 4 5"), (180, "6 7 21"), (360, "27 33 4 5") })
        {
            cockpit.ConditionUpdate(timer, condition, parameter, steps);
            Assert.Equal(shown, string.Join(' ', places.Where(static place => place.Active)
                .Select(static place => place.Find("icon")!.Get<UiImage>()!.Sprite!.Name.Split('_')[1])));
        }
        cockpit.ConditionUpdate(0, 0, 0, steps);
        Assert.DoesNotContain(places, static place => place.Active);
    }

    [Fact]
    public void The_strip_of_turns_shows_who_acts_when()
    {
        using var stage = new UiSharedStage("""<include fragment="turn-strip"/>""");
        var strip = new UiActQueTbl(stage.Page.GetMapper("activebar"));
        string Shown() => string.Join(' ', strip.Root.Children.Skip(1).Where(static icon => icon.Active)
            .Select(static icon => $"{icon.Name}@{icon.Get<UiRect>()!.AnchoredPosition.X - icon.Get<UiRect>()!.Width / 2}{(icon.Find("CursorSA")!.Active ? "!" : "")}"));

        for (var frame = 0; frame < 13; frame++)
        {
            stage.Step();
            Assert.Equal(frame < 12, strip.InitMove(0.2f) < 0);
        }
        // レイナ stands first in the party. An enemy that nobody has told of is not there.
        strip.SetPlayer(1);
        strip.SetPlayer(0);
        strip.SetEnemy(2, new(113, 1, null));
        foreach (var (places, order, shown) in new ((int, float)[], List<int>, string)[]
        {
            ([(0, 0), (1, 300), (9, 120), (10, 50)], [1, 9, 0], "1@300 mon3@120 2@0"),
            ([(9, 120), (1, 120), (0, 120)], [9, 1, 0], "mon3@232 1@176 2@120"), // all at once: side by side, the soonest first
            ([(9, 120), (1, 120), (0, 120)], [1, 0, 0x109], "1@176 2@120 mon3@232!"), // who is aimed at acts no sooner for that
            ([(0, 0), (1, -1), (9, 120)], [0, 0x109], "2@0 mon3@120!"), // アルト is down, the enemy aimed at
        })
        {
            for (var frame = 0; frame < 60; frame++)
                Place(strip, order, places);
            Assert.Equal(shown, Shown());
        }
        strip.Sort([0, 0x109]);
        Assert.Equal("2@0 mon3@120", Shown());
    }

    static void Place(UiActQueTbl strip, List<int> order, params ReadOnlySpan<(int Fighter, float Place)> places)
    {
        strip.ResetObjEnabled();
        foreach (var (fighter, place) in places)
            strip.SetPostion(fighter, place);
        strip.SetObjEnabled();
        strip.Sort(order);
    }

    /// <summary>Quick blows are over in a few frames.</summary>
    [Fact]
    public void The_mark_below_a_face_never_flashes()
    {
        const int Lit = 24;
        using var stage = new UiSharedStage("""<include fragment="turn-strip"/>""");
        var strip = new UiActQueTbl(stage.Page.GetMapper("activebar"));
        strip.SetPlayer(0);
        var mark = strip.Root.Find("1/CursorSA")!;
        for (var aimed = 1; aimed < 100; aimed++)
        {
            var run = 0;
            for (var frame = 0; frame < 200; frame++)
            {
                Place(strip, [frame < aimed ? gameSystem.AimedInOrder : 0], (0, 0));
                Assert.True(mark.Active || frame > 0, "it comes late");
                Assert.True(mark.Active || run is 0 or Lit, $"aimed at for {aimed} frames, marked for {run}");
                run = mark.Active ? run + 1 : 0;
            }
        }
    }

    [Fact]
    public void Faces_glide_past_each_other_when_one_overtakes_another()
    {
        using var stage = new UiSharedStage("""<include fragment="turn-strip"/>""");
        var strip = new UiActQueTbl(stage.Page.GetMapper("activebar"));
        strip.SetPlayer(0);
        strip.SetPlayer(1);
        float[] before = [];
        for (var frame = 0; frame < 40; frame++)
        {
            Place(strip, [1, 0], (0, 800 - 20 * frame), (1, 700 - 14 * frame));
            float[] now = [.. strip.Root.Children.Skip(1).Where(static icon => icon.Active).OrderBy(static icon => icon.Name).Select(static icon => icon.Get<UiRect>()!.AnchoredPosition.X)];
            foreach (var (last, face) in before.Zip(now))
                Assert.InRange(MathF.Abs(face - last), 0, 35);
            before = now;
        }
        Assert.True(before[0] < before[1]);
    }

    static int Rgb(Color color) => ((int)MathF.Round(color.R * 255) << 16) | ((int)MathF.Round(color.G * 255) << 8) | (int)MathF.Round(color.B * 255);
}
