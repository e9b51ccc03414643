using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>A frozen bay: one slides until something is in the way, so one throws a snowball there first.</summary>
public class AreaBTests
{
    const int Rests = 40, ShortPress = 5; // right after a talk a press means nothing
    const Key U = Key.Up, R = Key.Right, L = Key.Left, D = Key.Down;

    [Fact]
    public void Snowballs_stop_who_slides_over_all_three_lakes_and_to_every_box()
    {
        using var way = new StoryWay();
        way.BeginAt("area-b", 4, 100);
        Assert.Empty(way.OutOfReach());
        way.Open("214");

        Lift(way, "ball-1", "lake-1");
        Throw(way, U);
        Slide(way, U, R, U, L, U);
        way.StepOn("over-1");
        way.Push(D); // back over the tracks that now lie there
        Slide(way, R, D, L, D);
        Assert.Equal(53, way.CellOf(0).Y);
        Slide(way, U, R, U, L, U);
        way.StepOn("over-1");
        way.Open("216");

        way.StepOn("lake-2");
        Slide(way, U);
        OpenAhead(way, U);
        Slide(way, D);
        Lift(way, "ball-3", "lake-2");
        Throw(way, U);
        Slide(way, U, R, U, L, D, R, U);
        OpenAhead(way, U);
        Slide(way, L, D, R, D, L, D);
        Lift(way, "ball-4", "lake-2");
        Slide(way, U, R, U, L);
        ThrowOnIce(way, R);
        Slide(way, R, U);
        way.StepOn("over-2");
        way.SaveAndLoad();

        Lift(way, "ball-5", "lake-3");
        Slide(way, R, U);
        OpenAhead(way, U);
        ThrowOnIce(way, D);
        Slide(way, L, D, R, U);
        OpenAhead(way, L);
        Lift(way, U);
        Slide(way, U, L);
        ThrowOnIce(way, R);
        Slide(way, D, R, U, L, U);
        way.StepOn("over-3");
        way.Open("221");
        way.Open("222");
        way.TalkTo("軍のそり", "すべる");
        way.TalkTo("見はりの雪だるま");
        way.GoTo("world");
    }

    [Fact]
    public void Dragons_who_look_for_a_place_to_marry_in_are_met_between_the_lakes()
    {
        const int Wedding = 152;
        using var way = new StoryWay();
        way.BeginAt("area-b:over-1", 4, 120);
        way.App.scr_flg[Flg.Quests + Wedding] = QuestState.UnderWay;
        for (var walks = 0; way.App.scr_hensu[Hensu.QuestEnemies] == 0; walks++)
        {
            Assert.True(walks < 20, "No dragon comes");
            way.StepOn("shore-2");
            way.StepOn("over-1");
        }
    }

    static void Lift(StoryWay way, string ball, string then)
    {
        way.StepOn(ball + "-beside");
        Lift(way, R);
        way.StepOn(then);
    }

    static void Lift(StoryWay way, Key towards) => Act(way, towards, PlayerStatus.Lifts);

    static void Throw(StoryWay way, Key towards) => Act(way, towards, 0);

    /// <summary>As long as people press: he turns all the same, and does not slide off.</summary>
    static void ThrowOnIce(StoryWay way, Key towards) => Act(way, towards, 0, ShortPress);

    static void Act(StoryWay way, Key towards, int then, int steps = 1)
    {
        way.Game.Press(towards, steps);
        way.Game.Step(Rests);
        way.Game.Press(Key.Enter);
        way.Game.Step(60);
        Assert.True((way.App.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.Lifts) == then, $"Nothing is lifted or thrown {towards} of {way.CellOf(0)}");
    }

    static void OpenAhead(StoryWay way, Key towards)
    {
        var boxes = way.App.scr_hensu[Hensu.BoxesOpened];
        way.Game.Press(towards, 1);
        way.Game.Step(Rests);
        way.Game.Press(Key.Enter);
        way.Game.Step(20);
        way.ReadOn();
        Assert.True(way.App.scr_hensu[Hensu.BoxesOpened] > boxes, $"No box {towards} of {way.CellOf(0)}");
    }

    static void Slide(StoryWay way, params Key[] keys)
    {
        foreach (var key in keys)
        {
            way.Game.Press(key, (way.App.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.Lifts) != 0 ? 3 * ShortPress : 12);
            for (var (still, before) = (0, way.CellOf(0)); still < 40; still++)
            {
                way.Game.Step();
                if (way.CellOf(0) != before)
                    (still, before) = (0, way.CellOf(0));
            }
        }
    }
}
