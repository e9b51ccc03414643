using GDATA;
using RoREZ;
using Valtena.Bench;

namespace Valtena.Game.Tests;

/// <summary>Rings open elements up to a rank: he sees to it that nobody's own one stops growing.</summary>
sealed partial class StoryWay
{
    /// <summary>
    /// Whoever gets a better one for his own element out of the bag puts it on. Then those that are worn are strengthened, as long as there
    /// are units: the lowest limit first, and of equal ones that of whoever is nearest to it.
    /// </summary>
    public void CareForRings()
    {
        const int CraftEntry = 2;
        ReadOn();
        if (new RoREZ.Info.System().IsMenuLock(CraftEntry))
            return;
        WearBetterRings();
        StrengthenRings();
    }

    void WearBetterRings()
    {
        const int Gear = 2, List = 4, Accessory = 2;
        if (BetterRing() == null)
            return;
        OpenMenu();
        Press("Right Enter Right Enter");
        var gear = (Menu03_Equip_View)Driver.GetView(Gear)!;
        while (BetterRing() is var (place, ring))
        {
            PressAlong(place - gear.m_SelectPartyIndex, Journey.Party.Length, "E", "Q");
            GoToList(Gear);
            for (var left = Accessory - gear.SelectedButton; left > 0; left--)
                Press("Down");
            Press("Enter");
            var list = (Menu01_item_View)Driver.GetView(List)!;
            PressAlong(Game.Core.GetEquipAceList(App, Journey.Party[place], 0).FindIndex(row => row.ItemId == ring), list.ItemMax, "Down", "Up");
            Press("Enter");
            AssertWorn(ring, Journey.Party[place]);
        }
        LeaveMenus();
    }

    /// <summary>Who gets which one next: a place of the party, and the best of the bag for his own element.</summary>
    (int Place, int Ring)? BetterRing()
    {
        var party = Journey.Party;
        var found = from place in Enumerable.Range(0, party.Length)
                    let element = gameSystem.FirstElement(party[place])
                    let limit = Game.Core.IsChrUseZokuLimitLv(App, party[place], element)
                    from ring in Enumerable.Range(ItemNumbers.Accessories, GDAT.ring_zoku_tbl.Length)
                    where ElementOf(ring) == element && LimitOf(ring) > limit && Game.Core.GetItemHaveNum(App, ring, false) > 0
                    orderby limit, Game.Core.GetSkillZokuRankNum(App, party[place], element) descending, LimitOf(ring) descending
                    select ((int, int)?)(place, ring);
        return found.FirstOrDefault();
    }

    void StrengthenRings()
    {
        const int List = 1;
        if (RingToStrengthen() < 0)
            return;
        OpenMenu();
        Press("Down Down Enter Up Right");
        while (RingToStrengthen() is >= 0 and var row)
        {
            var (list, ring) = ((Menu_Craft_View)Driver.GetView(List)!, Game.Core.GetHaveBoostTuningList(App)[row]);
            PressAlong(row - list.m_Selected, list.ItemMax, "Down", "Up");
            Press("Enter Left Enter");
            Game.StepUntil("に強化しました。", 400);
            Game.Step(20);
            Press("Enter");
            AssertWorn(ring.UpGradeItemID, ring.EquChrNo);
        }
        LeaveMenus();
    }

    /// <summary>Its row in the list of those that can be strengthened; -1 when the units are not enough for any.</summary>
    int RingToStrengthen()
    {
        var rings = Game.Core.GetHaveBoostTuningList(App);
        return Enumerable.Range(0, rings.Count)
            .Where(row => rings[row] is { EquChrNo: >= 0 } ring && ring.MaterialNum00 >= ring.MaterialCost00 && ring.UpGradeItemNum < Game.Core.get_item_max(ring.UpGradeItemID))
            .OrderBy(row => LimitOf(rings[row].CraftItemID))
            .ThenByDescending(row => Game.Core.GetSkillZokuRankNum(App, rings[row].EquChrNo, ElementOf(rings[row].CraftItemID)))
            .FirstOrDefault(-1);
    }

    void AssertWorn(int ring, int member)
        => Assert.True(App.scr_hensu[Hensu.Accessory + member] == ring, $"{Game.Core.get_chr_name(App, member)} doesn't wear {Game.Core.GetItemName(App, ring)}. {Where}\n{Game.Text}");

    static int ElementOf(int ring) => GDAT.ring_zoku_tbl[ring - ItemNumbers.Accessories][0];

    static int LimitOf(int ring) => GDAT.ring_limit_tbl[ring - ItemNumbers.Accessories][0];

    /// <summary>So many entries on, or back where that is shorter: after the last one comes the first.</summary>
    void PressAlong(int entries, int count, string on, string back)
    {
        var ahead = (entries + count) % count;
        var isBack = ahead > count / 2;
        for (var left = isBack ? count - ahead : ahead; left > 0; left--)
            Press(isBack ? back : on);
    }
}
