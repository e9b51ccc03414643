using GDATA;

namespace Valtena.Bench;

/// <summary>What is fought at a place of the road: its usual enemies (an encounter area), or a boss (a group).</summary>
/// <param name="Chapter">Chapter and value of the story, as content/story.md tells them.</param>
/// <param name="Joins">Who has come since the last place; -1 for nobody.</param>
/// <param name="Boxes">The map whose treasure boxes the party has opened on the way; -1 for none.</param>
/// <param name="Town">The last town on the way, by the numbers of shop_name_tbl, -1 for none. Told only where players shop later than the story lets them.</param>
sealed record Stop(string Name, int Chapter, int Value, int Area = -1, int Boss = -1, int Joins = -1, int Boxes = -1, int Town = Stop.ByStory)
{
    const int ByStory = -2;

    public int Town { get; } = Town != ByStory ? Town : gameSystem.RoadAt(new(Chapter, Value)).Town;

    public bool IsInFirstAct => new StoryTime(Chapter, Value).IsBefore(Road.SecondAct);
}

/// <summary>How battles at a place go, on average. Rounds: how often each member acts. Heaviest: what one turn of an enemy took at most, in percent of somebody's HP;
/// Unannounced: the same without blows that the red sign has announced. OfWeakest: what who is worst off has lost, in percent.</summary>
sealed record Outcome(double Won, double Rounds, double HpLost, double GpSpent, double Experience, double Gold, double Heaviest, double Unannounced, double OfWeakest);

/// <summary>Some fights in a row, on average of each, and what is left after the last one, in percent. Things that were used count with their price.</summary>
sealed record Way(double Won, double Rounds, double OfWeakest, double Fallen, double GpLeft, double Battery, double Charge, double GoldOfThings, double Experience, double Gold);

/// <summary>How the party fights: with thought; everybody strikes, whatever happens; the button オート, from the first command on.</summary>
enum Fighting { Thinks, OnlyStrikes, Automatic }

/// <summary>What a player buys on the road: nothing; weapons and half of the supplies; all that is better than what the party has.</summary>
enum Shopping { Nothing, Half, Everything }

/// <summary>
/// A player on the road: fights some battles at each place, opens its treasure boxes, learns, spends what the battles bring, and plays
/// sensibly, but not cleverly.
/// </summary>
sealed class Journey
{
    const int FightsAtPlace = 8, MostTries = 100, MostFrames = 60_000;

    readonly BattleHall hall;
    static readonly RoREZ.Info.Skill skills = new();
    readonly Shopping shopping;
    BattleHall.SavedGame game;
    Stop? stop;
    double rounds, hpLost, gpSpent, experience, heaviest, unannounced, ofWeakest;
    readonly int[] hpBefore = new int[gameSystem.GameLib.BattleSide];
    readonly bool[] announces = new bool[gameSystem.GameLib.Battlers];
    int turn, actor;
    bool isAnnounced;
    bool hasWon;
    int seed, gold, fallenAtEnd;

    /// <param name="shopping">What is bought wherever there is a shop.</param>
    /// <param name="luck">Players with different luck (from 0) fight different battles.</param>
    public Journey(BattleHall hall, Shopping shopping, int luck = 0)
    {
        const int MostBattles = 1_000_000;
        (this.hall, this.shopping, seed) = (hall, shopping, luck * MostBattles);
        Core.game_data_init(App);
        App.scr_flg[Flg.Difficulty] = 1;
        game = BattleHall.Copy();
    }

    /// <summary>Somebody who has what ./play --fight gives at that time, perhaps on a lower level.</summary>
    public static Journey At(BattleHall hall, StoryTime time, int levelsMissing = 0, int match = -1)
    {
        const int FromLevel = 2;
        var player = new Journey(hall, Shopping.Nothing);
        Core.BeginStoryAt(App, time);
        foreach (var member in levelsMissing != 0 ? Party : [])
        {
            App.scr_hensu[Hensu.Level + member] -= (short)levelsMissing;
            Core.lvup_dat_set(App, member, FromLevel, 0, 0);
        }
        if (match >= 0)
            (App.scr_flg[Flg.ArenaStart], App.scr_hensu[Hensu.ArenaCup], App.scr_hensu[Hensu.ArenaRank]) = (2, (short)(match / 2), (short)(match % 2));
        player.game = BattleHall.Copy();
        return player;
    }

    static gameSystem Core => BattleHall.Core;
    static gameSystem.GameLib App => BattleHall.App;

    /// <summary>Everybody; during a battle those who fight, the first three.</summary>
    public static int[] Party => [.. App.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots).ToArray().Where(static member => member >= 0).Select(static member => (int)member)];

    public static int[] Fighters => Party[..Math.Min(Party.Length, 3)];

    // Those who fight, on average. Attack and defence are those of battles
    public double Level => Average(static member => App.scr_hensu[Hensu.Level + member] + 1);
    public double Hp => Average(static member => Core.GetCharaMaxHP(App, member));
    public double Attack => Average(static member => Core.GetBtlChrParamData(App, Core.GetCharaIdx(App, member), 0).atk);
    public double Defence => Average(static member => Core.GetBtlChrParamData(App, Core.GetCharaIdx(App, member), 0).def);
    public double Speed => Average(static member => Core.chr_para_get(App, member, Para.Spd));
    public static int Gold => Core.GetHaveGold(App);

    /// <summary>The party does what its enemies' words and poses call for.</summary>
    public bool Listens { get; set; } = true;

    /// <summary>It has found out what a great enemy of the later acts calls for.</summary>
    public Func<int, Wish?>? Answer { get; set; } = Answers.For;

    static double Average(Func<int, int> value) => Fighters.Average(value);

    /// <summary>Arrives, rests, learns and shops.</summary>
    public void GoTo(Stop next)
    {
        const short SoonSpent = 2; // what a boss has left of more charge lasts for a battle or two
        hall.Reset(0, game);
        stop = next;
        App.scr_hensu[Hensu.Story + next.Chapter - 1] = (short)next.Value;
        if (next.Joins >= 0)
            BattleHall.Join(next.Joins);
        foreach (var member in Party)
        {
            App.scr_hensu[Hensu.Mp + member] = (short)Core.GetCharaMaxMP(App, member);
            if (next.Area >= 0)
                App.scr_hensu[Hensu.Charge + member] = Math.Min(App.scr_hensu[Hensu.Charge + member], SoonSpent);
        }
        foreach (var box in GDAT.treasure_boxes.Where(box => box[0] == next.Boxes))
            Take(box[3], box[4]);
        foreach (var member in Party)
            Learn(member);
        if (shopping != Shopping.Nothing && next.Town >= 0)
            Shop(next.Town);
        game = BattleHall.Copy();
    }

    /// <summary>Goes somewhere and looks round. Afterwards nothing of it has happened.</summary>
    public T Visit<T>(Stop place, Func<T> look)
    {
        var before = game;
        GoTo(place);
        var seen = look();
        game = before;
        hall.Reset(0, game);
        return seen;
    }

    /// <summary>How battles here go, without any consequence.</summary>
    /// <param name="group">Which of the enemies here; -1 for all of them.</param>
    public Outcome Sample(int battles, Fighting fighting = Fighting.Thinks, int group = -1)
    {
        var results = Enumerable.Range(0, battles).Select(_ => Fight(fighting, group)).ToArray();
        hall.Reset(0, game);
        return new(results.Average(static one => one.Won), results.Average(static one => one.Rounds), results.Average(static one => one.HpLost),
            results.Average(static one => one.GpSpent), results.Average(static one => one.Experience), results.Average(static one => one.Gold),
            results.Max(static one => one.Heaviest), results.Max(static one => one.Unannounced), results.Average(static one => one.OfWeakest));
    }

    /// <summary>Fights in a row, without a rest, with what the fights before have left; afterwards nothing of it has happened. Whoever loses one tries the next.</summary>
    public Way WalkToLamp(int fights, Fighting fighting)
    {
        const int Percent = 100;
        var before = game;
        hall.Reset(0, game);
        var (things, most) = (PriceOfSupplies(), Fighters.Sum(static member => Core.GetCharaMaxMP(App, member)));
        var results = new List<Outcome>();
        var fallen = 0;
        for (var fight = 0; fight < fights; fight++)
        {
            results.Add(Fight(fighting));
            fallen += fallenAtEnd;
            if (results[^1].Won > 0)
                game = BattleHall.Copy();
        }
        hall.Reset(0, game);
        var left = new Way(results.Average(static one => one.Won), results.Average(static one => one.Rounds), results.Average(static one => one.OfWeakest), fallen,
            (double)Percent * Fighters.Sum(static member => App.scr_hensu[Hensu.Mp + member]) / most, Fighters.Average(static member => DollSystem.DollCtrl.GetBattery(member)), Fighters.Average(static member => App.scr_hensu[Hensu.Charge + member]),
            things - PriceOfSupplies(), results.Sum(static one => one.Experience), results.Sum(static one => one.Gold));
        game = before;
        hall.Reset(0, game);
        return left;

        static int PriceOfSupplies() => Tactics.Supplies.Sum(static item => GDAT.item_price_tbl[item] * Core.get_have_item_num(App, item, 0));
    }

    /// <summary>Fights here as long as players do, and keeps what that brings.</summary>
    public void Stay()
    {
        for (var (fights, tries) = (0, 0); fights < (stop!.Boss >= 0 ? 1 : FightsAtPlace) && tries < MostTries; tries++)
            if (Fight().Won > 0)
            {
                game = BattleHall.Copy();
                fights++;
            }
        hall.Reset(0, game);
    }

    /// <summary>Who goes first into a fight, by its group. The others follow as always.</summary>
    public Func<int, int[]> Order { get; set; } = Answers.Fighters;

    /// <summary>They are in front from now on; without anybody, all stay where they are.</summary>
    public static void SendIn(int[] first)
    {
        int[] order = first.Length > 0 ? [.. first.Concat(Party).Distinct().Where(Party.Contains)] : [];
        for (var place = 0; place < order.Length; place++)
            App.scr_hensu[Hensu.Party + place] = App.scr_hensu[Hensu.Formation + place] = (short)order[place];
    }

    Outcome Fight(Fighting fighting = Fighting.Thinks, int group = -1)
    {
        hall.Reset(++seed, game);
        SendIn(Order(stop!.Boss));
        hall.Orders = fighter => fighting == Fighting.OnlyStrikes ? new(BtlChoice.Attack) : new Tactics(fighter, stop!.Boss >= 0, Listens, Answer?.Invoke(fighter)).Choose();
        hall.Watch = () =>
        {
            App.btl_auto_flg_keep |= fighting == Fighting.Automatic && App.gamPha == Pha.Battle;
            NoteEnd();
        };
        (gold, heaviest, unannounced, turn) = (Gold, 0, 0, -1);
        var gp = Fighters.Sum(static member => App.scr_hensu[Hensu.Mp + member]);
        var groups = stop!.Boss >= 0 ? [(short)stop.Boss] : GDAT.map_monster_group_tbl[stop.Area];
        var isOver = hall.Fight(group >= 0 ? group : groups[seed % groups.Length], MostFrames) != 0;
        App.btl_auto_flg_keep = false;
        foreach (var slots in (int[])[Hensu.Party, Hensu.Formation])
            game.Variables.AsSpan(slots, Hensu.PartySlots).CopyTo(App.scr_hensu.AsSpan(slots));
        if (!isOver)
            Note(); // nobody wins it
        return new(hasWon ? 1 : 0, rounds, hpLost, gp - gpSpent, hasWon ? experience : 0, hasWon ? Gold - gold : 0, heaviest, unannounced, ofWeakest);
    }

    void NoteEnd()
    {
        NoteBlows();
        if (App.gamPha == Pha.Battle && App.btl_pha is (BtlPha.Victory or BtlPha.Defeat))
            Note();
    }

    void NoteBlows()
    {
        if (App.gamPha != Pha.Battle)
        {
            turn = -1;
            return;
        }
        if (turn != App.btl_all_trun)
        {
            App.btl_chr_hp_write.AsSpan(0, Fighters.Length).CopyTo(hpBefore);
            actor = Core.GetActQueHeadChara(App);
            isAnnounced = actor >= 0 && announces[actor];
        }
        turn = App.btl_all_trun;
        for (var fighter = 0; fighter < announces.Length; fighter++)
            announces[fighter] = gameSystem.AnnouncesBlow(App, fighter);
        var lost = Enumerable.Range(0, Fighters.Length).Max(member => 100.0 * (hpBefore[member] - App.btl_chr_hp_write[member]) / Math.Max(App.btl_chr_hp_max[member], 1));
        heaviest = Math.Max(heaviest, lost);
        if (actor >= App.btl_ply_max && !isAnnounced)
            unannounced = Math.Max(unannounced, lost);
    }

    void Note()
    {
        var members = Party.Length;
        hasWon = App.btl_pha == BtlPha.Victory;
        rounds = Enumerable.Range(0, members).Average(static member => App.btl_chr_turn[member]);
        var lost = Enumerable.Range(0, members).Select(static member => 100.0 - 100.0 * App.btl_chr_hp[member] / App.btl_chr_hp_max[member]).ToArray();
        (hpLost, ofWeakest) = (lost.Average(), lost.Max());
        fallenAtEnd = Enumerable.Range(0, members).Count(static member => App.btl_chr_hp[member] <= 0);
        gpSpent = Enumerable.Range(0, members).Sum(static member => App.btl_chr_sp[member]);
        experience = App.btl_get_exp + App.btl_get_exp_bonus;
    }

    /// <summary>Gear goes to whom it helps, and what that one wore to the next; anything else into the bag.</summary>
    static void Take(int item, int count)
    {
        if (item is < ItemNumbers.Weapons or >= ItemNumbers.Accessories)
            Core.AddItem(App, item, count);
        else if (Party.FirstOrDefault(member => Core.CanSoubiItem(member, item) && Core.get_soubi_dat(App, item) > Worn(member, SlotOf(item)), -1) is >= 0 and var wearer)
            Wear(wearer, item);
    }

    static void Wear(int member, int item)
    {
        var before = Core.GetNowUseSoubiID(App, member, SlotOf(item), 0);
        Core.item_soubi(App, SlotOf(item), 0, member, item, 0, 0);
        if (before >= 0)
            Take(before, 1);
    }

    public static int SlotOf(int item) => item < ItemNumbers.Armour ? GearSlot.Weapon : GearSlot.Armour;

    public static int Worn(int member, int slot) => Core.get_soubi_dat(App, Core.GetNowUseSoubiID(App, member, slot, 0));

    /// <summary>Magic that the ranks and the stones are enough for; then the passive skills that fit, the dearest first.</summary>
    public static void Learn(int member)
    {
        for (var skill = 0; skill < SkillNumbers.Passives; skill++)
            if (CanLearn(member, skill))
                skills.SkillUnLock(skill, member, true, StonesFor(skill));
        skills.AllExSkillRemove(member);
        foreach (var skill in Enumerable.Range(SkillNumbers.Passives, SkillNumbers.OwnSkills - SkillNumbers.Passives).Where(skill => Core.GetCharaSkillFlag(App, member, skill))
            .OrderByDescending(static skill => GDAT.skill_data_tbl[skill][SkillColumn.Cost]))
            if (!skills.IsReverseSetCheck(skill, member) && skills.GetSelectExSkillTotalCost(member) + skills.GetMP(skill, member, true) <= skills.GetUseExSkillCost(member))
                skills.ExSkillSet(skill, member, 1);
    }

    /// <summary>The ranks and the stones are enough for a magic that it doesn't know.</summary>
    public static bool CanLearn(int member, int skill)
        => !Core.GetCharaSkillFlag(App, member, skill) && Array.TrueForAll([0, 1, 2, 3], element
            => GDAT.skill_use_rank_tbl[skill][element] <= Core.GetSkillZokuRankNum(App, member, element) && StonesFor(skill)[element] <= App.scr_hensu[Hensu.Stones + 2 * element]);

    static int[] StonesFor(int skill) => Array.ConvertAll(GDAT.skill_shouhi_item_tbl[skill], static count => (int)count);

    /// <summary>The best gear that the towns so far sell for those who fight, then supplies, then gear for the others, as long as there is gold.</summary>
    void Shop(int town)
    {
        const int KeptForSupplies = 800;
        var carried = shopping == Shopping.Half ? 4 : 8;
        var fighters = Fighters;
        foreach (var member in fighters)
            BuyGear(member, town, KeptForSupplies);
        foreach (var item in Tactics.Supplies)
            while (IsSold(item, town) && GDAT.item_price_tbl[item] <= Gold && Core.get_have_item_num(App, item, 0) < carried)
            {
                Core.hen_gold_add(App, -GDAT.item_price_tbl[item]);
                Core.item_add(App, item, 1);
            }
        foreach (var member in Party.Except(fighters))
            BuyGear(member, town, KeptForSupplies);
    }

    void BuyGear(int member, int town, int kept)
    {
        foreach (var (slot, first, end) in ((int, int, int)[])[(GearSlot.Weapon, ItemNumbers.Weapons, ItemNumbers.Armour), (GearSlot.Armour, ItemNumbers.Armour, ItemNumbers.Accessories)])
        {
            if (shopping == Shopping.Half && slot != GearSlot.Weapon)
                continue;
            var best = Enumerable.Range(first, end - first).Where(item => IsSold(item, town) && Core.CanSoubiItem(member, item) && GDAT.item_price_tbl[item] <= Gold - kept)
                .OrderByDescending(item => Core.get_soubi_dat(App, item)).FirstOrDefault(-1);
            if (best < 0 || Core.get_soubi_dat(App, best) <= Worn(member, slot))
                continue;
            Core.hen_gold_add(App, -GDAT.item_price_tbl[best]);
            Wear(member, best);
        }
    }

    /// <summary>By a town so far, or by the smith of the first one.</summary>
    public static bool IsSold(int item, int town)
    {
        const long Smith = 1 << 9;
        return (GDAT.item_shop_tbl[item] & (Smith | (1L << (town + 1)) - 1)) != 0;
    }
}
