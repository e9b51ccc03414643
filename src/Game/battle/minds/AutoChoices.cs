/*
 * Answers which listed skill or item suits best, and for whom, when members act by themselves.
 * BtlAutoUseSkillListSet or BtlItemListSet has to fill have_item_list first; the searches then
 * look for the numbers of the GDAT tables in it and mostly answer with places, not numbers. Who
 * needs healing comes from NeediestOf by share of the maximum; who is strengthened or weakened
 * comes from table rows, whose order column steers SortFighters. Several searches hand over a
 * second result in itemIdx or Attack_Target, which holds only after a successful call.
 */
using DollSystem;
using GDATA;

/// <summary>How those are sorted who could be strengthened or weakened (param_chr_sort_set).</summary>
file static class Order
{
    /// <summary>
    /// SortFighters draws the orders from Chance to OnlyNeighbours by lot, so these three have to
    /// stay side by side. The last two of them also limit who can be chosen in
    /// skill_all_up_kouka_tag_chk.
    /// </summary>
    public const int Strongest = 0, LeastDefence = 1, Slowest = 2, LeastMagicDefence = 3, Chance = 4, OnlyUser = 5, OnlyNeighbours = 6, LeastIntelligence = 7;
}

/// <summary>Columns of sup_skill_tbl and stat_skill_tbl.</summary>
file static class Row
{
    /// <summary>
    /// Word picks the test in CanGrowStronger and CanBeWeakened, and with it the meaning of Bits: a
    /// mask, a percentage or the number of a case.
    /// </summary>
    public const int Skill = 0, Bits = 1, Order = 2, Word = 3;
}

/// <summary>Which skill or item suits best when members decide for themselves, and for whom.</summary>
public partial class gameSystem
{
    // Lists. have_item_list has the numbers, bh_item_list places in it.

    /// <summary>Lists what a member has learned.</summary>
    public void BtlAutoUseSkillListSet(GameLib app, int chr_idx, int sklType, bool isSupport)
    {
        const int SpSkills = 13, Elements = 4, Special = 6;
        // Emptied before the test below, so a fighter who is no player ends with an empty list and
        // ListSkillsFor gives false.
        app.have_item_list_max = 0;
        if (!IsBtlPlayer(app, chr_idx))
            return;
        var chr = GetCharaID(app, chr_idx);
        if (sklType == SpSkills)
        {
            Add(SkillNumbers.OwnSkills, SkillNumbers.DollSkills - SkillNumbers.OwnSkills);
            return;
        }
        // Every type but 13 is read as magic: four ranges by element, then the range the character
        // has for section 6.
        for (var element = 0; element < Elements; element++)
            Add(GDAT.skl_start_tbl[element], GDAT.skl_max_tbl[element]);
        Add(GetCharaSkillListStart(app, chr, Special), GetCharaSkillListLength(app, chr, Special));

        void Add(int first, int count)
        {
            // isSupport splits the learned skills, so one list holds either supports or the rest.
            // Passive skills come into neither.
            for (var skill = first; skill < first + count; skill++)
                if (IsSkillMaster(app, chr, skill) && !IsPassiveSkill(skill) && IsSupportTypeSkill(skill) == isSupport)
                    AddToWorkList(app, skill);
        }
    }

    /// <summary>Of these, those of some kinds. Supports and ailments count when a table knows what they are good for.</summary>
    public void have_skill_list_data_get(GameLib app, int type_min, int type_max)
    {
        app.bh_item_list_max = 0;
        // Runs from the back, so the places stand in falling order: fitting places 1 and 4 become
        // 4, 1. Both ends of the range of kinds count.
        for (var place = app.have_item_list_max - 1; place >= 0; place--)
        {
            var skill = app.have_item_list[place];
            var kind = SkillRow(skill)[SkillColumn.Kind];
            // The searches for supports and ailments go through the rows of these tables. A skill
            // without a row would be counted here and could not be found there.
            var isKnown = kind switch
            {
                SkillKind.Supports or SkillKind.SupportsStruck => GDAT.sup_skill_tbl.Any(row => row[Row.Skill] == skill),
                SkillKind.AilmentStruck or SkillKind.Ailment => GDAT.stat_skill_tbl.Any(row => row[Row.Skill] == skill),
                _ => true,
            };
            if (kind >= type_min && kind <= type_max && isKnown)
                app.bh_item_list[app.bh_item_list_max++] = (short)place;
        }
    }

    /// <summary>To support (0), to strike (1), to weaken (2).</summary>
    public void have_skill_list_data_get_sub(GameLib app, int koudou, int mode, int chr_idx)
    {
        const int Supports = 0, Strikes = 1;
        var (first, last) = mode switch
        {
            Supports => (SkillKind.Supports, SkillKind.SupportsStruck),
            Strikes => (SkillKind.Damage, SkillKind.LastDamage),
            _ => (SkillKind.AilmentStruck, SkillKind.Ailment),
        };
        have_skill_list_data_get(app, first, last);
        // Only strikes are sorted; the other two lists keep the falling order of places. Any mode
        // besides 0 and 1 means weakening.
        if (mode == Strikes)
            bh_item_list_sort(app, chr_idx);
    }

    /// <summary>The strongest first.</summary>
    public void bh_item_list_sort(GameLib app, int chr_idx)
    {
        // The span covers just the filled part, so an empty list is left alone and old entries
        // behind it are not compared.
        var list = app.bh_item_list.AsSpan(0, app.bh_item_list_max);
        for (var i = 0; i < list.Length; i++)
        {
            var most = Power(list[i]);
            // A greater power changes places at once, and most follows it. Powers 10, 30, 20
            // become 30, 10, 20 in the first round and 30, 20, 10 in the second. The right side of
            // the tuple is read in full before anything is written, so the swap loses nothing.
            for (var j = i + 1; j < list.Length; j++)
                if (Power(list[j]) is var power && power > most)
                    (most, list[i], list[j]) = (power, list[j], list[i]);
        }

        int Power(int place) => skl_pw_data_get(app, app.have_item_list[place], chr_idx, 0);
    }

    /// <summary>Lists items by what they do.</summary>
    public void BtlItemListSet(GameLib app, int no_max, int efe_min, int efe_max, int add_efe)
    {
        // no_max itself is left out, while efe_min and efe_max both count. add_efe lets in one
        // more effect outside that range.
        foreach (var item in FoundItems(app))
            if (item < no_max && EffectOfItem(item) is var effect && ((effect >= efe_min && effect <= efe_max) || effect == add_efe))
                AddToWorkList(app, item);
    }

    /// <summary>
    /// Callers take a negative answer as not listed and test for it before they use the place.
    /// </summary>
    int PlaceInList(GameLib app, int number) => have_item_list_idx_get(app, number, 1);

    /// <summary>How strong a skill is, with what its user has now.</summary>
    public int skl_pw_data_get(GameLib app, int skl_no, int chr_idx, int mode)
    {
        const int OfCharge = 3, WithWeapon = 3;
        var (skill, chr) = (SkillRow(skl_no), GetCharaID(app, chr_idx));
        // A skill that strikes several times counts with all its strikes together, and the cases
        // below that build on power start from this product.
        var power = skill[SkillColumn.Power] * (IsBtlSkillMultiAttackType(skl_no) ? SklKougekiKaisuuGet(app, skl_no, mode, chr_idx) : 1);
        // In battle the values are found by fighter, outside by character, so chr_idx and chr must
        // not be mixed up. Working in long keeps the products with lost HP and GP from
        // overflowing.
        long Own(int[] inBattle, int outside) => app.battle_flg ? inBattle[chr_idx] : chr_para_get(app, chr, outside);
        long hp = Own(app.btl_chr_hp_write, ParaValue.Hp), mostHp = Own(app.btl_chr_hp_max, ParaValue.MaxHp);
        long gp = Own(app.btl_chr_sp_write, ParaValue.Mp), mostGp = Own(app.btl_chr_sp_max, ParaValue.MaxMp);
        // Lost HP or GP add their share: power 100 with 30 of 120 HP left gives 100 + 100 * 90 /
        // 120 = 175. PowerIsCharge leaves the table's power aside and takes three times the
        // charge. Extra replaces the whole product, but only while HP and GP are both full.
        return skill[SkillColumn.Effect] switch
        {
            SkillEffect.PowerByCharge => power + app.btl_keep_bp * skill[SkillColumn.Value],
            SkillEffect.PowerByLostHp => power + (int)Num.Div(power * (mostHp - hp), mostHp),
            SkillEffect.PowerByLostGp => power + (int)Num.Div(power * (mostGp - gp), mostGp),
            SkillEffect.PowerByWeapon => power + get_equ_wep_atk(app, chr, WithWeapon, app.btl_now_style_idx[chr_idx]) * skill[SkillColumn.Value] / 100,
            SkillEffect.PowerIsCharge => OfCharge * (app.battle_flg ? app.btl_chr_bp_write[chr_idx] : app.scr_hensu[Hensu.Charge + chr]),
            _ => skill[SkillColumn.Effect2] == SkillEffect.PowerWhenWell && hp == mostHp && gp == mostGp ? skill[SkillColumn.Extra] : power,
        };
    }

    // Who needs something. With dat -1 the answer is whoever needs it most, -1 for nobody; with 0 or -2 how many do, and with n member n - 1 or -1.

    /// <summary>Members with at most so many percent of their HP; 0 for the fallen.</summary>
    public int hp_down_chr_get(GameLib app, int percent, int dat)
        => NeediestOf(dat, app.btl_ply_max, app.btl_chr_hp_write, app.btl_chr_hp_max, member =>
            (app.btl_chr_hp_write[member] > 0 || IsBtlPlayer(app, member)) && app.btl_chr_hp_write[member] <= Num.Pct(app.btl_chr_hp_max[member], (long)percent)
            && IsAllowedToHpHeal(app, member, app.btl_chr_hp_write[member], percent));

    /// <summary>It can be healed.</summary>
    public bool IsAllowedToHpHeal(GameLib app, int idx, int hpWrite, int percent)
    {
        // 0 percent asks for the fallen, so they pass at once. With any other share a member at 0
        // HP is left out, and so is a player whose gear has the FixedHp effect.
        return percent == 0 || (hpWrite != 0 && !(IsBtlPlayer(app, idx) && soubi_kouka_chk(app, idx, GearEffect.FixedHp) != 0));
    }

    /// <summary>The same for GP, of those who live. -2 does not count who has none at all.</summary>
    public int sp_down_chr_get(GameLib app, int percent, int dat)
    {
        const int ExceptEmpty = -2;
        // With -2 a member at 0 GP is left out only if percent is above 0. NeediestOf treats -2
        // like 0 and gives the count.
        return NeediestOf(dat, FightersOfParty(app), app.btl_chr_sp_write, app.btl_chr_sp_max, member =>
            app.btl_chr_hp_write[member] > 0 && app.btl_chr_sp_write[member] <= Num.Pct(app.btl_chr_sp_max[member], (long)percent)
            && !(dat == ExceptEmpty && percent > 0 && app.btl_chr_sp_write[member] == 0));
    }

    static int NeediestOf(int dat, int members, int[] now, int[] most, Predicate<int> needs)
    {
        const int Neediest = -1;
        if (dat > 0)
            return dat <= members && needs(dat - 1) ? dat - 1 : -1;
        // least starts at 100, so somebody has to be below the maximum to be named as the
        // neediest, whereas count takes in whoever passes needs.
        var (count, found, least) = (0, -1, 100L);
        for (var member = 0; member < members; member++)
        {
            if (!needs(member))
                continue;
            count++;
            // Shares are compared, not amounts: 30 of 200 makes 15 percent and goes before 20 of
            // 80 with 25. The first member wins a tie, and 100L keeps the product in long.
            if (Num.Div(now[member] * 100L, most[member]) is var share && share < least)
                (found, least) = (member, share);
        }
        return dat == Neediest ? found : count;
    }

    /// <summary>Whose doll is nearly empty.</summary>
    public int DollBatteryDownGet(GameLib app, int percent)
    {
        // The first living fighter at or below the limit is taken, even if a later one has less.
        // If CheckDollEnable says no, the loop ends and the answer is -1.
        for (var member = 0; member < FightersOfParty(app) && CheckDollEnable(app); member++)
            if (app.btl_chr_hp_write[member] > 0 && DollCtrl.GetBatteryIdx(member) <= percent)
                return member;
        return -1;
    }

    // How it is helped

    /// <summary>What a skill heals.</summary>
    public int heal_hp_damage_get(GameLib app, int use_chr_mnd, int skillID, int idx)
        => (int)((long)use_chr_mnd * SkillPowerGet(app, idx, skillID, SkillRow(skillID)[SkillColumn.Power], 0, 0, 0, 0) * 2 / 100);

    /// <summary>The skill that heals somebody best: its place in have_item_list. The weakest that suffices, else the strongest. mode 1 heals everybody.</summary>
    public int best_heel_skill_get(GameLib app, int tag_idx, int mode, int chr_idx)
    {
        const int Everybody = 1;
        var best = -1;
        // best moves on with each skill that is listed, usable and in reach, until one heals all
        // that is missing, so the order of the table decides. With skills that heal 50, 100 and
        // 200, 80 missing HP choose the second and 300 the third.
        foreach (var skill in mode == Everybody ? GDAT.zen_hp_heal_skl_tbl : GDAT.hp_heal_skl_tbl_num)
        {
            if (PlaceInList(app, skill) is not (>= 0 and var place) || !IsBtlSelectSkillUse(app, skill) || !IsInReachOfHelp(app, chr_idx, tag_idx, skill))
                continue;
            best = place;
            if (HealingOfSkill(app, chr_idx, tag_idx, skill) >= app.btl_chr_hp_max[tag_idx] - app.btl_chr_hp[tag_idx])
                break;
        }
        return best;
    }

    /// <summary>
    /// Only the first two ranges set a limit: the user helps nobody else, and neighbours must pass
    /// the test of both areas.
    /// </summary>
    bool IsInReachOfHelp(GameLib app, int user, int helped, int skill) => GetSkillTargetType(app, skill, user) switch
    {
        SkillRange.User => helped == user,
        SkillRange.Neighbours => IsBtlAreaRinsetu(app.btl_chr_area[user], app.btl_chr_area[helped]),
        _ => true,
    };

    long HealingOfSkill(GameLib app, int user, int helped, int skill)
    {
        // The amount is found by running the healing calculation with this skill selected and
        // reading btl_damage_point. Both fields are put back afterwards, or merely comparing
        // skills would change the selected skill and the stored points.
        var before = (app.selectSkillIdx, app.btl_damage_point);
        app.selectSkillIdx = skill;
        BtlHealChangeExection(app, helped, 0);
        var healed = app.btl_damage_point;
        (app.selectSkillIdx, app.btl_damage_point) = before;
        // The user's bonus counts as a percentage on top: 200 healed with a bonus of 10 makes 220.
        return healed + Num.Pct(healed, (long)BtlHealPowUpValue(app, user, skill));
    }

    /// <summary>The same of items, for HP (0) or GP (1).</summary>
    public int best_heel_item_get(GameLib app, int chr_idx, int healValue, int mode)
    {
        const int Hp = 0, CountAll = -2, Healing = 3, ForEverybody = 2, Better = 3;
        // Missing HP come from btl_chr_hp, missing GP from btl_chr_sp_write. CountAll asks for the
        // number in need; for GP it leaves out those who have none, as long as healValue is above
        // 0.
        var (missing, inNeed, singles, wholes) = mode == Hp
            ? (app.btl_chr_hp_max[chr_idx] - app.btl_chr_hp[chr_idx], hp_down_chr_get(app, healValue, CountAll), GDAT.hp_heal_item_tbl, GDAT.all_hp_heal_item_tbl)
            : (app.btl_chr_sp_max[chr_idx] - app.btl_chr_sp_write[chr_idx], sp_down_chr_get(app, healValue, CountAll), GDAT.sp_heal_item_tbl, GDAT.all_sp_heal_item_tbl);
        var best = -1;
        for (var i = 0; i < singles.Length; i++)
        {
            // One index reads both tables, so entry i of wholes has to be the counterpart of entry
            // i of singles, and wholes must not be shorter. It is looked up only when at least two
            // are in need.
            int single = PlaceInList(app, singles[i]), whole = inNeed >= ForEverybody ? PlaceInList(app, wholes[i]) : -1;
            if (single < 0 && whole < 0)
                continue;
            // If both items are listed, two in need still lead to the single one, and three or
            // more to the one for everybody. If just one is listed, it is taken.
            best = single < 0 || (whole >= 0 && inNeed >= Better) ? whole : single;
            // The single item is the measure for the pair, even where the one for everybody was
            // chosen. If none suffices, the last pair with a listed item stays.
            if (BattleItemValue(singles[i], Healing) >= missing)
                break;
        }
        return best;
    }

    /// <summary>1 when an ailment can be cured by skill (1) or item (0): Attack_Target and itemIdx.</summary>
    public int stat_abnormal_chr_get(GameLib app, int mode, int chr_idx)
    {
        const int BySkill = 1;
        // After a failure the target is therefore -1, while itemIdx keeps its former value.
        // Callers read both only after a 1.
        app.Attack_Target = -1;
        // This order decides which ailment goes first; within one ailment it is the first member
        // who has it and is in reach.
        foreach (var ailment in GDAT.stat_chk_jyunban)
        {
            var cure = mode == BySkill ? HaveSkillListFlgChk(app, GDAT.heel_skill_tbl[ailment]) : PlaceInList(app, GDAT.heal_item_tbl[ailment]);
            // The second table is asked when the first has no listed cure. If that fails too, cure
            // stays negative and the loop over the members does not run.
            if (cure < 0)
                cure = mode == BySkill ? HaveSkillListFlgChk(app, GDAT.heel_skill_tbl2[ailment]) : PlaceInList(app, GDAT.heal_item_tbl2[ailment]);
            for (var member = 0; cure >= 0 && member < app.btl_ply_max; member++)
                if ((app.btl_chr_stat[member] & GDAT.stat_draw_list[ailment]) != 0
                    && (mode != BySkill || IsInReachOfHelp(app, chr_idx, member, app.have_item_list[cure])))
                {
                    (app.Attack_Target, app.itemIdx) = (member, cure);
                    return 1;
                }
        }
        return -1;
    }

    // Who is strengthened, and who weakened

    /// <summary>Whom to strengthen; -1 for nobody. itemIdx is the skill.</summary>
    public int skill_all_up_kouka_tag_chk(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        // The rows stand in order of priority: the first with a listed skill and a fitting member
        // wins. Sorting is repeated for each row, since each names its own order.
        foreach (var row in GDAT.sup_skill_tbl)
        {
            if (PlaceInList(app, row[Row.Skill]) is not (>= 0 and var place))
                continue;
            param_chr_sort_set(app, row[Row.Order]);
            var range = GetSkillTargetType(app, row[Row.Skill], actor);
            foreach (int member in app.sort_chr_tbl.AsSpan(0, FightersOfParty(app)))
                if (app.btl_chr_hp_write[member] > 0
                    && (!(SkillRange.IsUser(range) || row[Row.Order] == Order.OnlyUser) || member == actor)
                    && (!(range == SkillRange.Neighbours || row[Row.Order] == Order.OnlyNeighbours) || IsBtlAreaRinsetu(app.btl_chr_area[actor], app.btl_chr_area[member]))
                    && CanGrowStronger(app, member, row[Row.Bits], row[Row.Word]))
                {
                    // Whoever has all bits of such a row already was accepted because a value can
                    // still rise, and gets the weaker skill if it is listed. In all other cases
                    // the row's own skill stays.
                    app.itemIdx = row[Row.Word] == StatWord && (app.btl_chr_stat[member] & row[Row.Bits]) == row[Row.Bits] ? WeakerSupport(app, place) : place;
                    return member;
                }
        }
        return -1;
    }

    const int StatWord = 2;

    bool CanGrowStronger(GameLib app, int member, int bits, int word)
    {
        const int AnyCharge = 10, LastHp = 1, Ailing = 0, Raised = 2, AnythingBad = 3;
        // Words 0, 1 and 3 want none of the bits set; StatWord is content if one is missing or a
        // value can still rise. For word 4 bits is a percentage of GP, for word 6 it picks one of
        // four cases. Unknown words and cases give false, so the row is passed over.
        return word switch
        {
            0 => (app.btl_chr_flg[member] & bits) == 0,
            1 => (app.btl_chr_flg2[member] & bits) == 0,
            StatWord => (app.btl_chr_stat[member] & bits) != bits || CanRiseFurther(),
            3 => (app.btl_chr_flg3[member] & bits) == 0,
            4 => app.btl_chr_sp_write[member] < Num.Pct(app.btl_chr_sp_max[member], bits),
            5 => app.btl_chr_bp_write[member] < AnyCharge,
            6 => bits switch
            {
                LastHp => app.btl_chr_hp_write[member] == 1,
                Ailing => (app.btl_chr_stat[member] & BtlStat.Ailments) != 0,
                Raised => (app.btl_chr_stat[member] & BtlStat.AnyUp) != 0,
                AnythingBad => (app.btl_chr_stat[member] & (BtlStat.Ailments | BtlStat.AnyDown)) != 0,
                _ => false,
            },
            7 => app.btl_act_que_time_cnt[member] != 0,
            8 => member != GetActQueHeadChara(app),
            _ => false,
        };

        bool CanRiseFurther()
        {
            for (var value = 0; value < BtlValue.Count; value++)
                if ((bits & 1 << value) != 0 && ChangeOfValue(app, member, value) < BtlValue.Most)
                    return true;
            return false;
        }
    }

    /// <summary>For somebody who is strengthened already, a weaker skill suffices.</summary>
    int WeakerSupport(GameLib app, int place)
    {
        const int Weaker = 0, Stronger = 1;
        // Pairs whose weaker skill is not listed are passed over; without a match the given place
        // comes back unchanged.
        foreach (var pair in GDAT.sup_skill_tbl2)
            if (pair[Stronger] == app.have_item_list[place] && PlaceInList(app, pair[Weaker]) is >= 0 and var weaker)
                return weaker;
        return place;
    }

    /// <summary>Whom to weaken; -1 for nobody. itemIdx is the skill.</summary>
    public int skill_all_up_kouka_tag_chk2(GameLib app)
    {
        var rows = GDAT.stat_skill_tbl.Where(row => PlaceInList(app, row[Row.Skill]) >= 0 && IsBtlSelectSkillUse(app, row[Row.Skill])).ToList();
        while (rows.Count > 0)
        {
            // Rows are drawn and not put back, so each is tried at most once and the loop has to
            // end. Chance decides between skills here, not the order of the table as in
            // strengthening.
            var drawn = srnd(app) % rows.Count;
            var row = rows[drawn];
            rows.RemoveAt(drawn);
            param_emy_sort_set(app, row[Row.Order]);
            foreach (int enemy in app.sort_emy_tbl.AsSpan(0, app.btl_chr_max - app.btl_ply_max))
                if (app.btl_chr_hp_write[enemy] > 0 && CanBeWeakened(app, enemy, row))
                {
                    app.itemIdx = PlaceInList(app, row[Row.Skill]);
                    return enemy;
                }
        }
        return -1;
    }

    static bool CanBeWeakened(GameLib app, int enemy, int[] row)
    {
        const int Summoned = 7, Bad = BtlStat.Paralysis | BtlStat.Sleep | BtlStat.Darkness;
        // Words 0 to 3 want none of the bits set, for btl_chr_stat too, where strengthening is
        // content with one missing. Word 4 takes any living enemy, word 5 looks at normalBtlMode
        // alone, and word 7 needs order 7 in the row and the Doll flag on the enemy.
        return row[Row.Word] switch
        {
            0 => (app.btl_chr_flg[enemy] & row[Row.Bits]) == 0,
            1 => (app.btl_chr_flg2[enemy] & row[Row.Bits]) == 0,
            2 => (app.btl_chr_stat[enemy] & row[Row.Bits]) == 0,
            3 => (app.btl_chr_flg3[enemy] & row[Row.Bits]) == 0,
            4 => true,
            5 => app.normalBtlMode,
            6 => (app.btl_chr_stat[enemy] & (BtlStat.AnyUp | Bad)) != 0,
            7 => row[Row.Order] == Summoned && (app.btl_chr_flg2[enemy] & BtlFlg2.Doll) != 0,
            _ => false,
        };
    }

    /// <summary>Sorts the members who fight: sort_chr_tbl.</summary>
    void param_chr_sort_set(GameLib app, int mode) => SortFighters(app, app.sort_chr_tbl.AsSpan(0, FightersOfParty(app)), 0, mode);

    /// <summary>Sorts the enemies: sort_emy_tbl.</summary>
    void param_emy_sort_set(GameLib app, int mode) => SortFighters(app, app.sort_emy_tbl.AsSpan(0, app.btl_chr_max - app.btl_ply_max), app.btl_ply_max, mode);

    /// <summary>
    /// Fills sorted with the numbers of the fighters from first on, by rising Key or by lot. Old
    /// contents do not matter, since only the part already filled is read. Numbers are stored as
    /// sbyte, so they must not exceed 127.
    /// </summary>
    static void SortFighters(GameLib app, Span<sbyte> sorted, int first, int mode)
    {
        var isByChance = mode is >= Order.Chance and <= Order.OnlyNeighbours;
        for (var i = 0; i < sorted.Length; i++)
        {
            var (fighter, place) = (first + i, i);
            // By lot, a number that already stands in the filled part is drawn again, so each
            // fighter comes up once.
            if (isByChance)
                do
                    fighter = first + srnd(app) % sorted.Length;
                while (sorted[..i].Contains((sbyte)fighter));
            // Greater keys move back by one until the fighter fits: keys 5, 9, 7 of fighters 0, 1,
            // 2 give 0, 1 and then 0, 2, 1. The left index is evaluated before --place, so the
            // entry moves from place - 1 to place. Equal keys stay in order of number.
            while (!isByChance && place > 0 && Key(sorted[place - 1]) > Key(fighter))
                sorted[place] = sorted[--place];
            sorted[place] = (sbyte)fighter;
        }

        // The smallest key comes first, which is why attack is negated. LeastIntelligence has no
        // case of its own and is served by the last one.
        int Key(int fighter) => mode switch
        {
            Order.Strongest => -app.btl_chr_atk[fighter],
            Order.LeastDefence => app.btl_chr_def[fighter],
            Order.Slowest => app.btl_chr_agl[fighter],
            Order.LeastMagicDefence => app.btl_chr_mdef[fighter],
            _ => app.btl_chr_int[fighter],
        };
    }

    // Where it reaches

    /// <summary>A skill reaches somebody.</summary>
    public bool skill_kouka_tag_chk(GameLib app, int skl_idx, int tag, int chr_idx)
    {
        // Has to be set before the range is asked, since BtlAtkRangeTyepGet is given nothing but
        // app. The new value stays after the call.
        app.btl_com_dat = BtlSkillModeGet(app, skl_idx);
        if (BtlAtkRangeTyepGet(app) < AimKind.Side)
            return true;
        // Reach is tried out by really marking targets and counting them before the marks are
        // wiped again. Marks set before the call are lost, so targets have to be set afterwards,
        // as BeginOwnSkill does.
        BtlTargetReset(app);
        BtlTargetSetRange(app, BtlSkillTargetChk(app, app.btl_chr_area[tag]), GetSkillTargetType(app, skl_idx, chr_idx), 0);
        var reaches = app.tag_set_idx_max > 0;
        BtlTargetReset(app);
        return reaches;
    }
}
