namespace Valtena.Game.Tests;

/// <summary>What people ask for can be done whenever one comes to it.</summary>
public class PeoplesWishesTests
{
    const int First = 130, Quests = 35, Cat = 130, Mask = 135, MorningAfterAges = 144, Ink = 145, Hands = 160;

    /// <summary>Cat, mask and quick hands take more than asking: the tests of their towns know how.</summary>
    public static IEnumerable<object[]> All => Enumerable.Range(First, Quests).Except([Cat, Mask, Hands]).Select(static quest => new object[] { quest });

    /// <summary>With a full bag, and who has lost comes again.</summary>
    [Theory, MemberData(nameof(All))]
    public void All_of_it_can_still_be_done_in_the_finished_game(int quest)
    {
        const int Most = 99, Usable = 60;
        using var way = new StoryWay();
        way.BeginAt("katze", 6, 60);
        foreach (var item in (int[])[.. Enumerable.Range(0, Usable), 429, 430, 442, 467]) // the last four are wished for
            way.Game.Core.item_set(way.App, item, Most, 0);
        way.App.scr_hensu[Hensu.QuestEnemies] = Most; // dragons
        if (quest == Ink)
            way.App.scr_flg[Flg.Quests + MorningAfterAges] = QuestState.Rewarded; // else nobody writes to him
        way.LoseNextGreatFight();
        Assert.Null(way.Finish(quest));
    }
}
