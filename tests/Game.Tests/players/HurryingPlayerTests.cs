namespace Valtena.Game.Tests;

/// <summary>
/// Whoever turns double speed on in every scene gets as far as others: no scene waits for what he has hurried past. He also has somebody
/// else than アルト in front.
/// </summary>
public class HurryingPlayerTests
{
    public static IEnumerable<object[]> Roads => StoryRoad.AllBut();

    [Theory]
    [MemberData(nameof(Roads))]
    public void Every_quest_can_be_hurried_through(string name)
    {
        using var way = new StoryWay { Hurries = true };
        var (place, begin, _, road) = StoryRoad.Find(name);
        way.BeginAt(place, begin.Chapter, begin.Value);
        way.Roam(); // scenes are hurried through here, not fights
        if (way.App.scr_flg[Flg.FairyMayLeave] != 0)
            way.App.scr_hensu[Hensu.Leader] = way.App.scr_hensu.Skip(Hensu.Party).Take(Hensu.PartySlots).Last(static member => member >= 0);
        way.Before = CheckLeader;
        road(way);

        // whom the picture shows after a load
        void CheckLeader()
            => Assert.True(way.App.scr_flg[Flg.FairyMayLeave] != 0 || way.App.scr_hensu[Hensu.Leader] == 0, $"On {way.Map}, at {gameSystem.StoryNow(way.App)}, アルト walks alone, and another one leads the party");
    }
}
