using GDATA;

namespace Valtena.Bench;

/// <summary>What is fought at a place of the road: its usual enemies (an encounter area), or a boss (a group).</summary>
/// <param name="Chapter">Chapter and value of the story, as content/story.md tells them.</param>
/// <param name="Town">The last town on the way, by the numbers of shop_name_tbl.</param>
/// <param name="Joins">Who has come since the last place; -1 for nobody.</param>
sealed record Stop(string Name, int Chapter, int Value, int Town, int Area = -1, int Boss = -1, int Joins = -1);

/// <summary>How battles at a place go, on average. Rounds: how often each member acts.</summary>
sealed record Outcome(double Won, double Rounds, double HpLost, double GpSpent, double Experience, double Gold);

/// <summary>
/// A player on the road: fights some battles at each place, spends what they bring, and plays sensibly, but not cleverly. Another
/// one never buys anything.
/// </summary>
sealed class Journey
{
    const int FightsAtPlace = 8, Samples = 100, MostFrames = 60_000;

    // Items of use in battle, and how many of each are carried
    const int Capsule = 0, Ampoule = 1, Box = 2, GpCapsule = 3, GpAmpoule = 4, Revival = 13, MostCarried = 8;

    static readonly int[] supplies = [Revival, Box, Ampoule, Capsule, GpAmpoule, GpCapsule];

    readonly BattleHall hall;
    readonly bool buys;
    BattleHall.SavedGame game;
    Stop? stop;
    double rounds, hpLost, gpSpent, experience;
    bool hasWon;
    int seed, gold;

    public Journey(BattleHall hall, bool buys)
    {
        (this.hall, this.buys) = (hall, buys);
        Core.game_data_init(App);
        App.scr_flg[Flg.Difficulty] = 1;
        BattleHall.Join(0);
        game = BattleHall.Copy();
    }

    static gameSystem Core => BattleHall.Core;
    static gameSystem.GameLib App => BattleHall.App;
    static int[] Party => [.. App.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots).ToArray().Where(static member => member >= 0).Select(static member => (int)member)];

    // The party here, on average. Attack and defence are those of battles
    public double Level => Average(static member => App.scr_hensu[Hensu.Level + member] + 1);
    public double Hp => Average(static member => Core.GetCharaMaxHP(App, member));
    public double Attack => Average(static member => Core.GetBtlChrParamData(App, Core.GetCharaIdx(App, member), 0).atk);
    public double Defence => Average(static member => Core.GetBtlChrParamData(App, Core.GetCharaIdx(App, member), 0).def);
    public double Speed => Average(static member => Core.chr_para_get(App, member, Para.Spd));
    public int Gold => Core.GetHaveGold(App);

    static double Average(Func<int, int> value) => Party.Average(value);

    /// <summary>Arrives, rests and shops.</summary>
    public void GoTo(Stop next)
    {
        hall.Reset(0, game);
        stop = next;
        App.scr_hensu[Hensu.Story + next.Chapter - 1] = (short)next.Value;
        if (next.Joins >= 0)
            BattleHall.Join(next.Joins);
        foreach (var member in Party)
            App.scr_hensu[Hensu.Mp + member] = (short)Core.GetCharaMaxMP(App, member);
        if (buys)
            Shop(next.Town);
        game = BattleHall.Copy();
    }

    /// <summary>How battles here go, without any consequence.</summary>
    public Outcome Sample()
    {
        var results = Enumerable.Range(0, Samples).Select(_ => Fight()).ToArray();
        hall.Reset(0, game);
        return new(results.Average(static one => one.Won), results.Average(static one => one.Rounds), results.Average(static one => one.HpLost),
            results.Average(static one => one.GpSpent), results.Average(static one => one.Experience), results.Average(static one => one.Gold));
    }

    /// <summary>Fights here as long as players do, and keeps what that brings.</summary>
    public void Stay()
    {
        for (var (fights, tries) = (0, 0); fights < (stop!.Boss >= 0 ? 1 : FightsAtPlace) && tries < Samples; tries++)
            if (Fight().Won > 0)
            {
                game = BattleHall.Copy();
                fights++;
            }
        hall.Reset(0, game);
    }

    Outcome Fight()
    {
        hall.Reset(++seed, game);
        (hall.Orders, hall.Watch, hasWon) = (Choose, Note, false);
        gold = Gold;
        var gp = Party.Sum(static member => App.scr_hensu[Hensu.Mp + member]);
        var groups = stop!.Boss >= 0 ? [(short)stop.Boss] : GDAT.map_monster_group_tbl[stop.Area];
        hall.Fight(groups[seed % groups.Length], MostFrames);
        return new(hasWon ? 1 : 0, rounds, hpLost, gp - gpSpent, hasWon ? experience : 0, hasWon ? Gold - gold : 0);
    }

    void Note()
    {
        if (App.gamPha != Pha.Battle || App.btl_pha is not (BtlPha.Victory or BtlPha.Defeat))
            return;
        var members = Party.Length;
        hasWon = App.btl_pha == BtlPha.Victory;
        rounds = Enumerable.Range(0, members).Average(static member => App.btl_chr_turn[member]);
        hpLost = Enumerable.Range(0, members).Average(static member => 100.0 - 100.0 * App.btl_chr_hp[member] / App.btl_chr_hp_max[member]);
        gpSpent = Enumerable.Range(0, members).Sum(static member => App.btl_chr_sp[member]);
        experience = App.btl_get_exp + App.btl_get_exp_bonus;
    }

    // What a sensible player does

    BattleOrder Choose(int fighter)
    {
        const int Hurt = 45, Tired = 25;
        var isBoss = stop!.Boss >= 0;
        if (Enumerable.Range(0, Party.Length).Any(static member => App.btl_chr_hp[member] == 0) && Has(Revival))
            return new(BtlChoice.Item, Revival);
        var weakest = Enumerable.Range(0, Party.Length).Where(static member => App.btl_chr_hp[member] > 0).MinBy(PercentOfHp);
        if (PercentOfHp(weakest) < Hurt)
        {
            if (AnySkill(static row => row[SkillColumn.Kind] == SkillKind.Heals) is >= 0 and var heals)
                return new(BtlChoice.Magic, heals, App.btl_chr_area[weakest]);
            if (Array.Find([Box, Ampoule, Capsule], Has) is var item && Has(item))
                return new(BtlChoice.Item, item, App.btl_chr_area[weakest]);
        }
        if (isBoss && 100 * App.btl_chr_sp[fighter] < Tired * App.btl_chr_sp_max[fighter] && Has(GpCapsule))
            return new(BtlChoice.Item, GpCapsule, App.btl_chr_area[fighter]);
        var isWorthIt = isBoss || 100 * App.btl_chr_sp[fighter] > 50 * App.btl_chr_sp_max[fighter] && App.btl_emy_max > 1;
        if (isWorthIt && AnySkill(static row => row[SkillColumn.Kind] <= SkillKind.LastDamage && row[SkillColumn.Power] > 100) is >= 0 and var strikes)
            return new(strikes < SkillNumbers.OwnSkills ? BtlChoice.Magic : BtlChoice.SpSkill, strikes);
        return new(BtlChoice.Attack);

        static double PercentOfHp(int member) => 100.0 * App.btl_chr_hp[member] / App.btl_chr_hp_max[member];
        static bool Has(int item) => Core.get_have_item_num(App, item, 0) > 0 && Core.IsBtlItemUseOK(App, item);

        // The one that was learned last
        int AnySkill(Predicate<short[]> fits)
        {
            var character = Core.GetCharaID(App, fighter);
            for (var skill = SkillNumbers.DollSkills - 1; skill >= 0; skill--)
                if (skill is < SkillNumbers.Passives or >= SkillNumbers.OwnSkills && Core.GetCharaSkillFlag(App, character, skill) && fits(GDAT.skill_data_tbl[skill])
                    && Core.IsBtlSelectSkillUse(App, skill))
                    return skill;
            return -1;
        }
    }

    /// <summary>The best gear that the towns so far sell, as long as there is gold; then supplies.</summary>
    void Shop(int town)
    {
        const int KeptForSupplies = 800;
        foreach (var (slot, first, end) in ((int, int, int)[])[(GearSlot.Weapon, ItemNumbers.Weapons, ItemNumbers.Armour), (GearSlot.Armour, ItemNumbers.Armour, ItemNumbers.Accessories)])
            foreach (var member in Party)
            {
                var worn = Core.get_soubi_dat(App, Core.GetNowUseSoubiID(App, member, slot, 0));
                var best = Enumerable.Range(first, end - first).Where(item => IsSold(item, town) && Core.CanSoubiItem(member, item) && GDAT.item_price_tbl[item] <= Gold - KeptForSupplies)
                    .OrderByDescending(item => Core.get_soubi_dat(App, item)).FirstOrDefault(-1);
                if (best < 0 || Core.get_soubi_dat(App, best) <= worn)
                    continue;
                Core.hen_gold_add(App, -GDAT.item_price_tbl[best]);
                Core.item_soubi(App, slot, 0, member, best, 0, 0);
            }
        foreach (var item in supplies)
            while (IsSold(item, town) && GDAT.item_price_tbl[item] <= Gold && Core.get_have_item_num(App, item, 0) < MostCarried)
            {
                Core.hen_gold_add(App, -GDAT.item_price_tbl[item]);
                Core.item_add(App, item, 1);
            }
    }

    static bool IsSold(int item, int town) => (GDAT.item_shop_tbl[item] & (1L << (town + 1)) - 1) != 0;
}
