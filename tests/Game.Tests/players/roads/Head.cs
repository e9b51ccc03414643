using Valtena.Engine;

namespace Valtena.Game.Tests;

static partial class StoryRoad
{
    /// <summary>From 4/30, when paper snows from the head, to 4/65, when it has shut its eyes.</summary>
    public static void Head(StoryWay way)
    {
        way.GoTo("head");
        SortDreams(way);
        CrossThoughts(way);
        way.TalkTo("古い灯", "ひと休み", "行く");
        way.TalkTo("よそ見の人");
        way.StepOn("dome-middle");
        way.LoseNextGreatFight();
        way.TalkTo("考える頭", "答える");
        way.TalkTo("考える頭", "答える", "おはよう", "おやすみ");
        Assert.Equal((new(4, 65), -1), (gameSystem.StoryNow(way.App), way.Game.Core.ChkUseMapWorp(way.App))); // the gate is the only way down
    }

    /// <summary>Fire, sea and spring go into their bins. What is in no bin's line he keeps.</summary>
    static void SortDreams(StoryWay way)
    {
        way.TalkTo("一つめの山");
        way.TalkTo("燃えない夢の箱"); // a mistake costs nothing
        way.TalkTo("燃える夢の箱");
        way.TalkTo("二つめの山");
        way.TalkTo("燃えない夢の箱");
        way.TalkTo("二つめの山");
        way.TalkTo("まだ見ている夢の箱");
        way.TalkTo("三つめの山");
        way.TalkTo("三つめの山");
        Assert.Equal(new(4, 45), gameSystem.StoryNow(way.App));
    }

    /// <summary>Over each gap leads who has no answer.</summary>
    static void CrossThoughts(StoryWay way)
    {
        const int Alto = 0, Reina = 1, Rivar = 4;
        foreach (var (leader, gap) in ((int, int)[])[(Alto, 1), (Rivar, 2), (Reina, 3), (Alto, 4)])
        {
            LetLead(way, leader);
            way.StepOn($"behind-{gap}");
        }
    }

    /// <summary>Changes the leader with the key until it is he.</summary>
    static void LetLead(StoryWay way, int member)
    {
        for (var presses = 0; way.App.scr_hensu[Hensu.Leader] != member; presses++)
        {
            Assert.True(presses < 20, $"No key puts {member} in front.");
            way.Game.Press(Key.X);
            way.Game.Step(40);
        }
    }
}
