/*
 * Lets a member of the party choose and begin its own turn in battle. auto_brain_set draws a kind
 * of action by the weights of the member's tactics, and BeginByItself carries it out through the
 * branch for strikes, supports or items; false means that nothing fitted, and another kind is
 * drawn. The branches talk through shared fields of GameLib: they fill have_item_list, find a
 * place in it and a target, and for skills set selectSkillIdx and Attack_Target before the checks
 * read them. Skills end in BeginOwnSkill, which keeps the command and moves the phase on.
 */
using GDATA;

/// <summary>What a member can choose by itself, in the order of its tactics.</summary>
file static class Kind
{
    /// <summary>
    /// DrawKind walks from 0 to Count - 1, and IsSkill needs the four kinds of skills side by side
    /// at 1 to 4. StandBy lies outside that walk and serves as the answer when no kind is drawn.
    /// </summary>
    public const int None = -1, Attack = 0, SpSkill = 1, SpSupport = 2, Magic = 3, MagicSupport = 4, Item = 5, Count = 6, StandBy = 99;

    public static bool IsSkill(int kind) => kind is >= SpSkill and <= MagicSupport;
}

/// <summary>Members who decide for themselves, as their tactics say. What suits best stands in AutoChoices.cs.</summary>
public partial class gameSystem
{
    /// <summary>Decides and begins it. Where nobody's tactics allow to strike, whoever is not needed strikes all the same: the battle has to end.</summary>
    public void auto_brain_set(GameLib app, int chr_idx)
    {
        const int Tries = 31;
        app.selectSkillIdx = app.k_skl_idx = 0;
        BtlTargetReset(app);
        var enemy = BtlChangeDeathTarget(app, FirstEnemyByArea(app), 0);
        for (var i = 0; i < Tries; i++)
        {
            // The target is put back for each try, because a failed support or cure can leave
            // Attack_Target at -1 or at a member of the party.
            app.Attack_Target = enemy;
            if (BeginByItself(app, chr_idx, DrawKind(app, GetCharaID(app, chr_idx))))
                return;
            app.selectSkillIdx = app.k_skl_idx = 0;
        }
        // After 31 failed tries the choice is one that needs no list: attacking and standing by
        // both give true in BeginByItself, so the turn gets its action.
        BeginByItself(app, chr_idx, GetCharaSakusen(app, GetCharaID(app, chr_idx), Kind.Attack) == NeverUsed ? Kind.StandBy : Kind.Attack);
    }

    /// <summary>Somebody who lives may strike, and can.</summary>
    bool HasStriker(GameLib app)
    {
        // Stops at the first living fighter who fits. Attack counts by its tactic alone, while
        // SpSkill and Magic also need a learned skill that does damage. Supports and items do not
        // count as striking.
        for (var member = 0; member < FightersOfParty(app); member++)
            if (app.btl_chr_hp[member] > 0)
                foreach (var kind in (ReadOnlySpan<int>)[Kind.Attack, Kind.SpSkill, Kind.Magic])
                    if (GetCharaSakusen(app, GetCharaID(app, member), kind) != NeverUsed && (kind == Kind.Attack || HasSkillToStrike(app, member, kind == Kind.Magic)))
                        return true;
        return false;
    }

    /// <summary>Charge for special skills comes with time. GP do not, so magic counts only while they are enough for it.</summary>
    bool HasSkillToStrike(GameLib app, int member, bool isMagic)
    {
        // Numbers below OwnSkills are searched as magic, those from OwnSkills up to but without
        // DollSkills as special skills.
        var (first, end) = isMagic ? (0, SkillNumbers.OwnSkills) : (SkillNumbers.OwnSkills, SkillNumbers.DollSkills);
        for (var skill = first; skill < end; skill++)
            if (IsDamageTypeSkill(app, skill) && IsSkillMaster(app, GetCharaID(app, member), skill)
                && (!isMagic || GetSkillShouhi(app, member, skill, false) <= app.btl_chr_sp_write[member]))
                return true;
        return false;
    }

    /// <summary>
    /// The tactic that rules a kind out. DrawKind also subtracts from it, so a tactic of 0 weighs
    /// 3, 1 weighs 2, 2 weighs 1 and 3 weighs nothing.
    /// </summary>
    const int NeverUsed = 3;

    int FirstEnemyByArea(GameLib app)
    {
        for (int area = GameLib.BattleSide; area < GameLib.Battlers; area++)
            if (BtlEmyAreaIdxGet(app, area) is >= 0 and var enemy)
                return enemy;
        // With no enemy in these areas the answer is the first slot behind the party, not -1.
        return app.btl_ply_max;
    }

    /// <summary>A kind is the likelier the more its tactics like it. What is locked leaves its chance to the next.</summary>
    int DrawKind(GameLib app, int chr)
    {
        const int Draws = 100, Percent = 100;
        var total = GetSakusenTypeTblTotalValue(app, chr);
        // Whole division: a total of 4 gives 25 and draws from 0 to 99, a total of 7 gives 14 and
        // draws from 0 to 97. Drawing below share * total instead of 100 leaves no rest that
        // belongs to no kind, as long as total is the sum of the likings.
        var share = Percent / total;
        // A draw comes to nothing when it falls to a locked kind and no allowed kind follows. Then
        // it is repeated, up to 100 times, before the member stands by.
        for (var i = 0; i < Draws; i++)
        {
            var (drawn, sum, isAnyUsed) = (srnd(app) % (share * total), 0, false);
            for (var kind = 0; kind < Kind.Count; kind++)
            {
                var liking = NeverUsed - GetCharaSakusen(app, chr, kind);
                isAnyUsed |= liking != 0;
                sum += liking * share;
                // sum has already grown by the share of a locked kind, so its numbers are still
                // below sum at the next allowed one. With Attack liked 2, SpSkill 1 and Item 1, a
                // share is 25: 0 to 49 gives Attack, 50 to 74 SpSkill, 75 to 99 Item. With skills
                // locked, 50 to 99 gives Item.
                if (liking != 0 && drawn < sum && !(Kind.IsSkill(kind) ? IsBtlSkillLock(app, -1) : kind == Kind.Item && IsBtlItemLock(app, -1)))
                    return kind;
            }
            if (!isAnyUsed)
                break;
        }
        return Kind.StandBy;
    }

    /// <summary>False when the member has nothing of the kind that helps now.</summary>
    bool BeginByItself(GameLib app, int member, int kind)
    {
        app.isShouhiErr = false;
        // Each try starts with an empty list and place 0, so that no place found in the former try
        // is taken for one in the new list.
        app.have_item_list_max = 0;
        app.itemIdx = app.itemIdxSta = 0;
        // This catches a drawn StandBy as well as the last resort of auto_brain_set; the member's
        // own tactic for Attack is not asked again.
        if (kind == Kind.StandBy && !HasStriker(app))
            kind = Kind.Attack;
        switch (kind)
        {
            case Kind.Attack:
                (app.btl_com_dat, app.area_check) = (BtlCommand.Attack, 0);
                BtlFastTargetSet(app, AtEnemies);
                // selUse counts from the first enemy, Attack_Target counts all fighters with the
                // party first. With 5 party slots, selUse 2 means fighter 7. The next call needs
                // the area of the target after this replacement.
                app.Attack_Target = BtlChangeDeathTarget(app, app.selUse + app.btl_ply_max, 0);
                BtlNormalAttackDataSet(app, member, app.btl_chr_area[app.Attack_Target]);
                return true;
            case Kind.SpSkill or Kind.Magic:
                return StrikeByItself(app, member, kind);
            case Kind.SpSupport or Kind.MagicSupport:
                return SupportByItself(app, member, kind);
            case Kind.Item:
                return UseItemByItself(app, member);
            default:
                BtlActionTaiki(app);
                (app.selBtl, app.btl_pha, app.btlPhaEndChk) = (BtlChoice.Guard, BtlPha.ActionEnd, 0);
                return true;
        }
    }

    // Skills that strike

    bool StrikeByItself(GameLib app, int member, int kind)
    {
        const int Weakens = 20;
        if (!ListSkillsFor(app, member, kind, false))
            return false;
        // Of the rests 0 to 99, 80 to 99 try to weaken. Once a fitting ailment skill is listed,
        // the answer of WeakenByItself stands: its false ends the whole try instead of falling
        // back to damage.
        if (srnd(app) % 100 >= 100 - Weakens)
        {
            have_skill_list_data_get(app, SkillKind.AilmentStruck, SkillKind.Ailment);
            if (app.bh_item_list_max > 0)
                return WeakenByItself(app, member, kind);
        }
        have_skill_list_data_get(app, SkillKind.Damage, SkillKind.LastDamage);
        // StrikeWithOneOf takes the front of the list for the strongest, so sorting has to come
        // between listing and choosing.
        bh_item_list_sort(app, member);
        return StrikeWithOneOf(app, member, kind);
    }

    bool WeakenByItself(GameLib app, int member, int kind)
    {
        app.selectSkillIdx = app.k_skl_idx = -1;
        // Two results come back: the enemy as the value and the skill's place in itemIdx. The
        // place must become selectSkillIdx before koudou_ply_chk, which judges the selected skill.
        var target = skill_all_up_kouka_tag_chk2(app);
        if (target < 0)
            return false;
        app.Attack_Target = target;
        app.selectSkillIdx = app.k_skl_idx = app.have_item_list[app.itemIdx];
        if (!koudou_ply_chk(app, kind, target, member))
            return false;
        BeginOwnSkill(app, member, app.itemIdx, target - app.btl_ply_max, AreaToStrike(app, member));
        return true;
    }

    /// <summary>Mostly the strongest, sometimes one of the next.</summary>
    bool StrikeWithOneOf(GameLib app, int member, int kind)
    {
        const int Taken = 80;
        for (var i = 0; i < app.bh_item_list_max; i++)
        {
            // Each skill but the last is passed over in 20 of 100 cases. With three usable ones
            // the first is taken in 80, the second in 16 and the third in 4 of 100.
            if (srnd(app) % 100 >= Taken && i != app.bh_item_list_max - 1)
                continue;
            int place = app.bh_item_list[i];
            app.selectSkillIdx = app.k_skl_idx = app.have_item_list[place];
            if (!koudou_ply_chk(app, kind, app.Attack_Target, member) || SkillRow(app.selectSkillIdx)[SkillColumn.Effect] == SkillEffect.Revives)
                continue;
            BeginOwnSkill(app, member, place, app.Attack_Target - app.btl_ply_max, AreaToStrike(app, member));
            return true;
        }
        return false;
    }

    /// <summary>Where the chosen skill is aimed: at the target, or so that it reaches most.</summary>
    int AreaToStrike(GameLib app, int member)
    {
        var range = GetSkillTargetType(app, app.selectSkillIdx, member);
        // For ranges outside Column to Square no other area is tried; the place of the target
        // decides.
        if (range is < SkillRange.Column or > SkillRange.Square)
            return BtlSkillTargetChk(app, app.btl_chr_area[app.Attack_Target]);
        var (best, most) = (BtlSkillTargetChk(app, app.btl_chr_area[app.Attack_Target]), 0);
        for (int area = GameLib.BattleSide; area < GameLib.Battlers; area++)
        {
            var aim = BtlSkillTargetChk(app, area);
            BtlTargetReset(app);
            BtlTargetSetRange(app, aim, range, 0);
            // A tie keeps the earlier area: counts of 2, 3 and 3 choose the second. If no area
            // reaches anybody, the aim at the target stays. The trials leave marks behind, which
            // BeginOwnSkill clears.
            if (app.tag_set_idx_max > most)
                (best, most) = (aim, app.tag_set_idx_max);
        }
        return best;
    }

    // Skills that support

    bool SupportByItself(GameLib app, int member, int kind)
    {
        if (!ListSkillsFor(app, member, kind, true))
            return false;
        // This list only shows whether a fitting support exists at all. SupportNeeded searches
        // have_item_list, and the place it gives belongs to that list.
        have_skill_list_data_get(app, SkillKind.Heals, SkillKind.SupportsStruck);
        if (app.bh_item_list_max == 0)
            return false;
        app.selectSkillIdx = app.k_skl_idx = -1;
        var (place, target) = SupportNeeded(app, member);
        if (place < 0 || target < 0)
            return false;
        app.Attack_Target = target;
        app.selectSkillIdx = app.k_skl_idx = app.have_item_list[place];
        if (!koudou_ply_chk(app, kind, target, member))
            return false;
        var range = GetSkillTargetType(app, app.selectSkillIdx, member);
        // A skill for neighbours is centred on its user. The check above has judged the member in
        // need; from here on the user is the target, so the area comes from the user's place.
        if (range == SkillRange.Neighbours)
            target = app.Attack_Target = member;
        BeginOwnSkill(app, member, place, target, FirstCellToSupport(app.btl_chr_area[target], range));
        return true;
    }

    /// <summary>
    /// Gives the cell from which the shape is laid out: the start of the row for rows, the cell in
    /// the first row for columns from FrontRow on. If a row were 3 wide, area 5 would give 3 for a
    /// row, 2 for a column and 5 for other shapes.
    /// </summary>
    int FirstCellToSupport(int area, int range)
    {
        const int Column = 0, Row = 2, Rows = 3; // shapes of skillTargetCheckAreaTbl
        return SkillTargetCheckAreaTblIdxGet(range) switch
        {
            Row or Rows => area / BtlRow.Width * BtlRow.Width,
            Column when range >= SkillRange.FrontRow => area % BtlRow.Width,
            _ => area,
        };
    }

    /// <summary>A skill's place in the list and who needs it: the hurt first, then the fallen, the ailing, and those who can still grow stronger.</summary>
    (int Place, int Target) SupportNeeded(GameLib app, int member)
    {
        const int Hurt = 50, BadlyHurt = 40, Several = 2, Single = 0, Everybody = 1, BySkill = 1;
        if (hp_down_chr_get(app, Hurt, -1) is >= 0 and var hurt)
        {
            // Healing everybody is looked for when at least two members are at 40 percent or less.
            // Without such a skill the search goes on to those for one, and without either to the
            // next need below.
            var heal = hp_down_chr_get(app, BadlyHurt, 0) >= Several ? best_heel_skill_get(app, hurt, Everybody, member) : -1;
            if (heal < 0)
                heal = best_heel_skill_get(app, hurt, Single, member);
            if (heal >= 0)
                return (heal, hurt);
        }
        if (hp_down_chr_get(app, 0, -1) is >= 0 and var fallen && SkillToRevive(app, member, fallen) is >= 0 and var revival)
            return (revival, fallen);
        if (stat_abnormal_chr_get(app, BySkill, member) == 1)
            return (app.itemIdx, app.Attack_Target);
        // The call stores the skill's place in itemIdx, so itemIdx is read after it has succeeded.
        // Nobody is strengthened while HasStriker finds no one.
        return HasStriker(app) && skill_all_up_kouka_tag_chk(app) is >= 0 and var friend ? (app.itemIdx, friend) : (-1, -1);
    }

    int SkillToRevive(GameLib app, int member, int fallen)
    {
        const int Several = 2;
        // From two fallen on, zen_revival_skl_tbl goes first. Otherwise, or if none of it is
        // listed, the order of revival_skl_tbl decides, and a skill for neighbours must also pass
        // the test of both areas.
        if (hp_down_chr_get(app, 0, 0) >= Several)
            foreach (var skill in GDAT.zen_revival_skl_tbl)
                if (PlaceInList(app, skill) is >= 0 and var place)
                    return place;
        foreach (var skill in GDAT.revival_skl_tbl)
            if (PlaceInList(app, skill) is >= 0 and var place
                && (GetSkillTargetType(app, skill, member) != SkillRange.Neighbours || IsBtlAreaRinsetu(app.btl_chr_area[member], app.btl_chr_area[fallen])))
                return place;
        return -1;
    }

    // Both kinds of skills

    bool ListSkillsFor(GameLib app, int member, int kind, bool isSupport)
    {
        const int Magic = 12, SpSkills = 13;
        BtlAutoUseSkillListSet(app, member, kind is Kind.SpSkill or Kind.SpSupport ? SpSkills : Magic, isSupport);
        return app.have_item_list_max > 0;
    }

    /// <summary>
    /// Needs selectSkillIdx and Attack_Target set, and place must be that skill's place in
    /// have_item_list. aim counts from the first enemy for strikes, from the first member for
    /// supports. Older marks are wiped first, or the trial targets of AreaToStrike would stay
    /// marked.
    /// </summary>
    void BeginOwnSkill(GameLib app, int member, int place, int aim, int area)
    {
        BtlChrCommandKeep(app, member, BtlChoice.SkillOfTurn, app.selectSkillIdx, area);
        app.selUse = aim;
        BtlTargetReset(app);
        BtlTargetSet(app, app.Attack_Target, 0);
        BtlSkillUseDataSet(app, place, area);
        (app.btl_pha, app.btlPhaEndChk) = (BtlPha.ActionEnd, 0);
    }

    /// <summary>The choice can be carried out.</summary>
    public bool koudou_ply_chk(GameLib app, int koudou, int tag, int chr_idx)
        => !Kind.IsSkill(koudou) ? koudou != Kind.None
            : IsBtlSelectSkillUse(app, app.selectSkillIdx) && skill_kouka_tag_chk(app, app.selectSkillIdx, tag, chr_idx) && AutoUseSkillChk(app, app.selectSkillIdx);

    /// <summary>Members use this skill by themselves.</summary>
    public bool AutoUseSkillChk(GameLib app, int sklIdx)
        => SkillRow(sklIdx) is var skill && !GDAT.jidou_non_use_skill_kouka_list.AsSpan().ContainsAny(skill[SkillColumn.Effect], skill[SkillColumn.Effect2]);

    // Items

    bool UseItemByItself(GameLib app, int member)
    {
        const int End = 60, First = 1, Last = 34, Too = 93;
        // Items numbered below 60 with an effect from 1 to 34, or 93, are listed. ItemNeeded looks
        // for its items in this list, so others cannot be chosen.
        BtlItemListSet(app, End, First, Last, Too);
        if (app.have_item_list_max == 0)
            return false;
        var (place, target) = ItemNeeded(app, member);
        // The place has to be asked, not the target: ItemNeeded can name the owner of a battery
        // and still give a negative place when item 32 is not listed.
        if (place < 0)
            return false;
        (app.selBtl, app.itemIdx, app.itemIdxKeep, app.selUse) = (BtlChoice.Item, place, place, target);
        BtlTargetSet(app, target, 0);
        BtlItemUseDataSet(app, place, true, app.btl_chr_area[target]);
        return true;
    }

    /// <summary>As SupportNeeded; GP and the batteries of dolls count, too.</summary>
    (int Place, int Target) ItemNeeded(GameLib app, int member)
    {
        const int Hurt = 50, Empty = 25, Hp = 0, Gp = 1, ByItem = 0, Battery = 32;
        // The order differs from that for skills: ailments and GP at 25 percent or less come
        // before the fallen, batteries last. A need without a fitting item passes on to the next.
        if (hp_down_chr_get(app, Hurt, -1) is >= 0 and var hurt && best_heel_item_get(app, hurt, Hurt, Hp) is >= 0 and var heal)
            return (heal, hurt);
        if (stat_abnormal_chr_get(app, ByItem, member) == 1)
            return (app.itemIdx, app.Attack_Target);
        if (sp_down_chr_get(app, Empty, -1) is >= 0 and var tired && best_heel_item_get(app, tired, Empty, Gp) is >= 0 and var drink)
            return (drink, tired);
        if (hp_down_chr_get(app, 0, -1) is >= 0 and var fallen)
            foreach (var item in GDAT.revival_item_tbl)
                if (PlaceInList(app, item) is >= 0 and var revival)
                    return (revival, fallen);
        return DollBatteryDownGet(app, 0) is >= 0 and var owner ? (PlaceInList(app, Battery), owner) : (-1, -1);
    }

    // What is locked

    /// <summary>It cannot use skills; -1 for whoever acts.</summary>
    public bool IsBtlSkillLock(GameLib app, int idx) => (app.btl_chr_stat[idx < 0 ? GetActQueHeadChara(app) : idx] & BtlStat.SkillLock) != 0;

    /// <summary>Nobody can use items here.</summary>
    public bool IsBtlItemLock(GameLib app, int idx) => IsThisTougijyouRank(app, 3);

    /// <summary>Begins the choice among the party (0) or the enemies (1) with the range of the command.</summary>
    public void BtlFastTargetSet(GameLib app, int mode) => BtlFastTargetSet(app, mode,
        app.btl_com_dat is BtlCommand.Magic or BtlCommand.SpSkill ? GetSkillTargetType(app, app.selectSkillIdx, GetActQueHeadChara(app)) : 0);
}
