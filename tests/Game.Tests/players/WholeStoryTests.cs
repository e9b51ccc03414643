using Valtena.Bench;
using Xunit.Abstractions;

namespace Valtena.Game.Tests;

/// <summary>
/// One party from the title to the last breakfast. It has what it has found, earned and not yet spent: each place must leave enough for
/// those that come after it, which tests that begin in the middle of the story cannot see.
/// VALTENA_ALL_FIGHTS=1 ./test --filter WholeStory --logger "console;verbosity=detailed" tells what everybody has after each road.
/// </summary>
public class WholeStoryTests(ITestOutputHelper output)
{
    /// <summary>Who follows the story and looks into boxes is never held back, whether he trains or only fights what he meets on his detours. The hardest game asks for more levels, not for luck.</summary>
    [LongTheory]
    [InlineData("trains")]
    [InlineData("walks about")]
    [InlineData("trains for the hardest game")]
    public void One_party_goes_all_the_way(string what)
    {
        const int MostLost = 3, TwiceAsOften = 3;
        using var way = new StoryWay { EarnsLevels = true, Trains = what != "walks about" };
        new FirstActTests(output).Play(way);
        if (what == "trains for the hardest game")
            way.App.scr_flg[Flg.Difficulty] = Difficulty.VeryHard;
        way.Before = way.LookIntoBoxes;
        foreach (var road in (IEnumerable<(string, int, int, Action<StoryWay>)>)[.. StoryRoad.SecondAct, .. StoryRoad.ThirdAct, .. StoryRoad.FourthAct, .. StoryRoad.LastAct])
        {
            if (!way.Trains)
                way.App.sys_save[SysByte.Encounters] = TwiceAsOften;
            var defeats = way.Defeats;
            StoryRoad.Walk(way, output, road);
            Assert.InRange(way.Defeats - defeats, 0, MostLost);
            way.CareForRings();
            output.WriteLine(string.Join('\n', Journey.Party.Select(Member)));
            if (!gameSystem.StoryNow(way.App).IsBefore(new(2, 135))) // the first units lie beside the second horn
                Assert.All(Journey.Party, member => Assert.True(RankOf(member) < LimitOf(member), Member(member)));
        }

        int RankOf(int member) => way.Game.Core.GetSkillZokuRankNum(way.App, member, gameSystem.FirstElement(member));
        int LimitOf(int member) => way.Game.Core.IsChrUseZokuLimitLv(way.App, member, gameSystem.FirstElement(member));
        int MagicOf(int member) => Enumerable.Range(0, SkillNumbers.RareMagic).Count(skill => way.Game.Core.GetCharaSkillFlag(way.App, member, skill));
        string Member(int member) => $"   {way.Game.Core.get_chr_name(way.App, member)}: rank {RankOf(member)} of {LimitOf(member)}, "
            + $"weapon {Journey.Worn(member, GearSlot.Weapon)}, armour {Journey.Worn(member, GearSlot.Armour)}, {MagicOf(member)} ジンフォース";
    }
}
