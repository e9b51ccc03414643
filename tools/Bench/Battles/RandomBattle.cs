using DollSystem;
using GDATA;
using ITEMSTR;

namespace Valtena.Bench;

/// <summary>
/// A battle in which everything is left to chance: the party, its gear, skills and dolls, the enemies, every command. One seed, one
/// battle. With a tour those come who have not acted yet.
/// </summary>
sealed class RandomBattle
{
    /// <summary>After so many commands the party flees if it can. No battle takes as many commands, and no action as many frames, as stand here.</summary>
    const int Patience = 300, MostCommands = 2000, MostFramesOfAction = 4_000;

    /// <summary>In groups that give way to them enemies meet who never do elsewhere. Nobody would use the skills that bring enemies back where the fallen don't return.</summary>
    const int Strangers = 258, StrangersWhoReturn = 162;

    const int Levels = 99, Difficulties = 4, MemberAreas = 6, MostCharge = 10;
    const int MostlySkills = 13, AnySkill = 1; // ways to think and sets of skills

    static readonly int[] groups = [.. Enumerable.Range(0, GDAT.monster_group_tbl.Length).Where(IsGroup)];

    readonly BattleHall hall;
    readonly Random random;
    readonly Tour? tour;
    readonly int seed, group;
    readonly short[]? strangers;
    int commands, turn, framesOfTurn;

    public RandomBattle(BattleHall hall, int seed, Tour? tour = null)
    {
        (this.hall, this.seed, this.tour, random) = (hall, seed, tour, new Random(seed));
        hall.Reset(seed);
        FillParty();
        group = Any(groups);
        if (tour != null || IsOneIn(5))
            (group, strangers) = (tour != null ? StrangersWhoReturn : Strangers, GatherStrangers());
        else if (group >= BtlGroup.FirstFixed && IsOneIn(2))
            (App.scr_hensu[Hensu.MessageGameState], App.scr_hensu[Hensu.MessageGameKind]) = (MessageGame.Runs, (short)(IsOneIn(2) ? MessageGame.Battle : MessageGame.BattleMayBeLeft)); // a scene has begun it
        else if (IsOneIn(10))
            group = BeginChain();
        else if (IsOneIn(10))
            group = EnterArena();
    }

    static gameSystem Core => BattleHall.Core;
    static gameSystem.GameLib App => BattleHall.App;

    static bool IsGroup(int group)
    {
        const int DrawnFrom = 4;
        var row = GDAT.monster_group_tbl[group];
        return row.AsSpan(0, group < BtlGroup.FirstFixed ? DrawnFrom : row.Length).ContainsAnyExcept((short)-1);
    }

    /// <summary>Fights it to its end. Answers what went wrong; null when all is well.</summary>
    public string? Fight()
    {
        const int MostFrames = 300_000;
        var row = GDAT.monster_group_tbl[group];
        var before = (short[])row.Clone();
        strangers?.CopyTo(row, 0);
        (hall.Orders, hall.Watch, hall.AfterDefeat) = (Choose, Look, () => random.Next(3));
        try
        {
            return hall.Fight(group, MostFrames) == 0 ? Tell("does not end") : null;
        }
        catch (Exception problem)
        {
            return Tell(problem is InvalidOperationException { Source: nameof(RandomBattle) } ? problem.Message : problem.ToString());
        }
        finally
        {
            hall.Watch = null;
            before.CopyTo(row, 0);
        }
    }

    string Tell(string problem)
        => $"seed {seed}, group {group} ({string.Join(' ', App.btl_emy_no[..Math.Max((int)App.btl_emy_all_max, 0)])}), turn {App.btl_all_trun}, phase {App.gamPha}/{App.btl_pha}/{App.btlPhaEndChk}, fighter {Core.GetActQueHeadChara(App)}, "
            + $"action {App.btlAction}, skill {App.selectSkillIdx}: {problem}";

    /// <summary>Three battles one after the other, of groups that are drawn.</summary>
    int BeginChain()
    {
        App.scr_hensu[Hensu.LastMonsterGroup] = (short)Any([.. groups.Where(static group => group < BtlGroup.FirstFixed)]);
        return BtlGroup.Chain;
    }

    /// <summary>A cup of the arena: three teams.</summary>
    int EnterArena()
    {
        const int First = 208, Cups = 8, Teams = 3, InArena = 2, Ranks = 8;
        App.scr_flg[Flg.ArenaStart] = InArena;
        App.scr_hensu[Hensu.ArenaRank] = (short)random.Next(Ranks);
        return First + Teams * random.Next(Cups);
    }

    // The party

    void FillParty()
    {
        var characters = Shuffled(Hensu.PartySlots);
        var members = random.Next(1, Hensu.PartySlots + 1);
        var level = random.Next(1, Levels + 1);
        foreach (var character in characters.AsSpan(0, members))
            FillMember(character, Math.Clamp(level + random.Next(-3, 4), 1, Levels));
        var areas = Shuffled(MemberAreas);
        for (var i = 0; i < members; i++)
            (App.scr_hensu[Hensu.Row + characters[i]], App.scr_hensu[Hensu.Column + characters[i]]) = ((short)(areas[i] / BtlRow.Width), (short)(areas[i] % BtlRow.Width));
        App.scr_hensu[Hensu.FormationType] = (short)random.Next(GDAT.jinkei_narabi_tbl.Length);
        App.scr_flg[Flg.Difficulty] = (sbyte)random.Next(Difficulties);
        App.scr_flg[Flg.ExtremeMode] = (sbyte)(IsOneIn(50) ? 1 : 0);
        App.sys_save[SysByte.BattleEffects] = (sbyte)random.Next(2);
        App.sys_save[SysByte.BattleSpeed] = (sbyte)random.Next(3);
    }

    int[] Shuffled(int count)
    {
        var numbers = Enumerable.Range(0, count).ToArray();
        random.Shuffle(numbers);
        return numbers;
    }

    bool IsOneIn(int number) => random.Next(number) == 0;

    void FillMember(int character, int level)
    {
        const int Passives = 42;
        BattleHall.Join(character, level, AnyGear(character, GearSlot.Weapon), AnyGear(character, GearSlot.Armour), AnyGear(character, GearSlot.Accessory));
        for (var skill = 0; skill < SkillNumbers.DollSkills; skill++)
            if (!IsOneIn(3))
                Core.SetCharaSkillFlag(App, character, skill, true);
        foreach (var skill in Enumerable.Range(Core.psklStartTblIdx[character], Passives))
            if (IsOneIn(10))
            {
                Core.SetCharaSkillFlag(App, character, skill, true);
                Core.SetExSkill(App, character, skill, true);
            }
        foreach (var rank in GDAT.zoku_lv_idx)
            App.scr_hensu[rank + character] = (short)(tour != null ? GDAT.ply_next_skill_lv.Length - 1 : random.Next(GDAT.ply_next_skill_lv.Length));
        App.scr_hensu[Hensu.Charge + character] = (short)random.Next(MostCharge + 1);
        FillDoll(character);
        Core.lvup_dat_set(App, character, 2, 0, 0);
    }

    void FillDoll(int character)
    {
        int[] chips = [.. Enumerable.Range(ItemNumbers.SkillChips, ItemNumbers.EquipmentChips - ItemNumbers.SkillChips).Where(static chip => !ISTR.item_nam_tbl[chip].Contains(Tour.Spare))];
        var wanted = Array.Find(chips, chip => tour?.Skills.Contains(GDAT.item_dat_tbl[chip][3]) == true);
        DollCtrl.SetEquip(character, (int)DollCtrl.Equip.Skill, wanted != 0 ? wanted : IsOneIn(5) ? -1 : Any(chips));
        for (var place = (int)DollCtrl.Equip.Parts00; place < (int)DollCtrl.Equip.Max; place++)
            DollCtrl.SetEquip(character, place, random.Next(ItemNumbers.EquipmentChips, ItemNumbers.DollParts));
    }

    int Any(int[] numbers) => numbers[random.Next(numbers.Length)];

    int AnyGear(int character, int slot)
    {
        var (first, end) = slot switch
        {
            GearSlot.Weapon => (ItemNumbers.Weapons, ItemNumbers.Armour),
            GearSlot.Armour => (ItemNumbers.Armour, ItemNumbers.Accessories),
            _ => (ItemNumbers.Accessories, ItemNumbers.Materials),
        };
        return IsOneIn(15) ? -1 : Any([.. Enumerable.Range(first, end - first).Where(item => Core.CanSoubiItem(character, item) && ISTR.item_nam_tbl[item] != Tour.Spare)]);
    }

    // The enemies

    /// <summary>Enemies who never meet otherwise. Large ones come alone.</summary>
    short[] GatherStrangers()
    {
        var row = new short[gameSystem.GameLib.BattleSide];
        Array.Fill(row, (short)-1);
        var wanted = tour?.Enemies.ToArray() ?? [];
        var enemies = wanted.Length > 0 ? wanted : Shuffled(GDAT.monster_dat_tbl2.Length);
        var areas = Shuffled(row.Length);
        for (var i = 0; i < Math.Min(tour != null ? row.Length : random.Next(1, 6), enemies.Length); i++)
        {
            var isLarge = GDAT.monster_dat_tbl2[enemies[i]][EnemyColumn.Size] != EnemySize.One;
            if (!isLarge || i == 0)
                row[areas[i]] = (short)enemies[i];
            if (isLarge)
                break;
        }
        return row;
    }

    /// <summary>Strangers use skills that are not their own.</summary>
    void TeachStrangers()
    {
        var wanted = tour?.Skills.Where(static skill => skill >= SkillNumbers.EnemySkills).ToArray() ?? [];
        for (var enemy = 0; enemy < App.btl_emy_all_max; enemy++)
        {
            (App.btl_emy_thk[enemy], App.monster_dat_tbl[enemy][EnemyColumn.SkillSet]) = (MostlySkills, AnySkill);
            for (var place = 0; place < App.btl_emy_skill[enemy].Length; place++)
                App.btl_emy_skill[enemy][place] = (short)(wanted.Length > 0 ? Any(wanted) : random.Next(SkillNumbers.EnemySkills, GDAT.skill_data_tbl.Length));
        }
    }

    // Commands

    BattleOrder Choose(int fighter)
    {
        if (++commands > MostCommands)
            throw Problem("takes too long");
        if (commands > Patience)
            return new(gameSystem.CanEscape(App) ? BtlChoice.Escape : BtlChoice.Attack);
        var area = random.Next(gameSystem.GameLib.Battlers);
        switch (random.Next(100))
        {
            case < 35 when SkillOf(fighter) is >= 0 and var skill:
                return new(skill < SkillNumbers.OwnSkills ? BtlChoice.Magic : BtlChoice.SpSkill, skill);
            case < 45 when ItemOf() is >= 0 and var item:
                return new(BtlChoice.Item, item);
            case < 48:
                return new(BtlChoice.Guard);
            case 48:
                return new(BtlChoice.Formation);
            case 49 or 50:
                return new(BtlChoice.Repeat);
            case 51:
                return new(BtlChoice.Escape);
            case 52 when !FightRules.Has(group, FightRule.Training): // there an automatic party would strike for ever
                return new(BtlChoice.Auto);
            default:
                return new(BtlChoice.Attack, Area: area);
        }
    }

    /// <summary>A skill that the list would let its user choose; -1 for none.</summary>
    int SkillOf(int fighter)
    {
        var character = Core.GetCharaID(App, fighter);
        if (tour != null)
        {
            var skill = tour.Skills.FirstOrDefault(skill => skill < SkillNumbers.DollSkills && Core.IsBtlSelectSkillUse(App, skill), -1);
            if (skill >= 0)
                return skill;
        }
        for (var tries = 0; tries < 20; tries++)
        {
            var skill = random.Next(SkillNumbers.DollSkills);
            if (Core.GetCharaSkillFlag(App, character, skill) && GDAT.skill_data_tbl[skill][SkillColumn.Kind] != SkillKind.Passive && Core.IsBtlSelectSkillUse(App, skill))
                return skill;
        }
        return -1;
    }

    int ItemOf()
    {
        const int Cures = int.MinValue;
        var wanted = tour?.Items.Where(item => Core.IsBtlItemUseOK(App, item)).ToArray() ?? [];
        var item = wanted.Length > 0 ? Any(wanted) : random.Next(GDAT.btlItemDataTbl.Length);
        if (wanted.Length > 0 && GDAT.btlItemDataTbl[item] is [_, _, Cures, var ailments, ..])
            App.btl_chr_stat[Core.GetActQueHeadChara(App)] |= ailments; // nobody takes a cure for nothing
        return Core.get_have_item_num(App, item, 0) > 0 && Core.IsBtlItemUseOK(App, item) ? item : -1;
    }

    // What must always be so

    void Look()
    {
        if (App.gamPha != Pha.Battle)
            return;
        if (turn == 0 && App.btl_all_trun <= 1 && strangers != null)
            TeachStrangers();
        tour?.Note(Core, App);
        framesOfTurn = turn == App.btl_all_trun ? framesOfTurn + 1 : 0;
        turn = App.btl_all_trun;
        int all = App.btl_chr_max, members = App.btl_ply_max;
        if (framesOfTurn > MostFramesOfAction)
            throw Problem("the same action for ever");
        if (members is < 1 or > gameSystem.GameLib.BattleSide || all < members || all > gameSystem.GameLib.Battlers || !IsWithin(App.btl_emy_max, gameSystem.GameLib.BattleSide))
            throw Problem($"{members} members, {App.btl_emy_max} enemies, {all} fighters");
        if (!IsWithin(App.btl_chr_death, all) || !IsWithin(App.btl_ply_death, members))
            throw Problem($"{App.btl_chr_death} fallen, {App.btl_ply_death} of the party");
        for (var fighter = 0; fighter < all; fighter++)
            if (!IsWithin(App.btl_chr_hp[fighter], App.btl_chr_hp_max[fighter]) || !IsWithin(App.btl_chr_sp[fighter], App.btl_chr_sp_max[fighter])
                || !IsWithin(App.btl_chr_bp_write[fighter], MostCharge))
                throw Problem($"{fighter} has {App.btl_chr_hp[fighter]} of {App.btl_chr_hp_max[fighter]} HP, {App.btl_chr_sp[fighter]} of {App.btl_chr_sp_max[fighter]} GP, charge {App.btl_chr_bp_write[fighter]}");
        foreach (var entry in App.BtlActionQueDataList)
            if (!IsWithin(entry.CharaIdx, all - 1))
                throw Problem($"{entry.CharaIdx} waits to act");
        if (App.BtlActionQueDataList.Count > 2 * gameSystem.GameLib.Battlers)
            throw Problem($"{App.BtlActionQueDataList.Count} actions wait");
        var order = App.btl_act_que_tbl.AsSpan(0, all - App.btl_chr_death);
        for (var place = 0; place < order.Length; place++)
            if (!IsWithin(order[place], all - 1) || order[..place].Contains(order[place]))
                throw Problem($"the order is {string.Join(' ', order.ToArray())} of {all}");
    }

    static bool IsWithin(int value, int most) => value >= 0 && value <= most;

    static InvalidOperationException Problem(string what) => new(what) { Source = nameof(RandomBattle) };
}
