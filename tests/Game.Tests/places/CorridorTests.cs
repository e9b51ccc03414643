namespace Valtena.Game.Tests;

/// <summary>One round hall, again and again: the player has to see whether it is still the same.</summary>
public class CorridorTests
{
    static readonly string[] different =
    [
        "よそ見のねこ", "左のランプ", "二の立て札", "さかさのかん", "四本の線", "煙のない家", "上の矢印", "右向きのかぶと", "笑わないお面", "光らない石", "二つの石", "ふせたバケツ", "とじたかさ", "花のないサボテン",
    ];

    static readonly string[] wardens = ["番人カブト", "番人オモテ", "番人ヒスイ", "番人イワオ", "番人ナガレ", "番人ハイイロ", "番人ハリ", "番人クロガネ", "番人ホムラ"];

    [Fact]
    public void Whoever_looks_closely_gets_to_the_top()
    {
        using var way = new StoryWay();
        way.BeginAt("corridor", 6, 60);
        var missed = way.OutOfReach().ToHashSet(); // from none of the halls, to which only scenes lead
        way.GoThrough("foot-up");
        way.GoThrough("down-end"); // all is the same, so he is where he was
        var met = new List<string>();
        for (var hall = 0; hall < 60 && Area(way) != "top"; hall++)
        {
            missed.IntersectWith(way.OutOfReach());
            if (Area(way) == "rest")
                way.GoThrough("rest-up");
            else if (wardens.FirstOrDefault(way.IsThere) is { } warden)
            {
                met.Add(warden);
                way.TalkTo("広間の立て札", "一階へ"); // to the lamp, and back to the same hall
                way.TalkTo("足もとの古い灯", "ひと休み", "行く");
                way.GoThrough("foot-up");
                Train(way, 69 + 3 * met.Count);
                way.TalkTo(warden);
            }
            else
                way.GoThrough(different.Any(way.IsThere) || !way.IsThere("まん中のいす") ? "down-end" : "up-end");
        }
        Assert.Equal(wardens, met);
        missed.IntersectWith(way.OutOfReach());
        Assert.Empty(missed);
        Train(way, 99);
        Rest();
        way.TalkTo("ヴェル");
        foreach (var quest in (int[])[159, 163, 164]) // three who knew what they wanted
            way.App.scr_flg[Flg.Quests + quest] = QuestState.Rewarded;
        Rest();
        way.TalkTo("ヴェル", "何がしたい", "ひと休み");
        Rest();
        way.TalkTo("ヴェル", "もう一度");
        Assert.True(way.IsThere("ヴェルのなべ"));
        Assert.All(Bench.Journey.Party, member => Assert.True(way.Game.Core.GetCharaSkillFlag(way.App, member, SkillNumbers.OwnSkills - 1))); // the passive skill that only the story teaches

        void Rest() => way.TalkTo("てっぺんの古い灯", "ひと休み", "行く");
    }

    /// <summary>Who gets so far has fought his way up, and is as strong as the warden.</summary>
    static void Train(StoryWay way, int level)
    {
        foreach (var member in Bench.Journey.Party)
        {
            way.App.scr_hensu[Hensu.Level + member] = (short)level;
            way.Game.Core.lvup_dat_set(way.App, member, 2, 0, 0);
        }
    }

    static string Area(StoryWay way) => way.CellOf(0) switch { ( < 24, > 15) => "rest", ( > 24, > 15) => "top", _ => "hall" };
}
