using RoREZ.Info;

/// <summary>What a battle has brought.</summary>
public partial class gameSystem
{
    /// <summary>The result as its screen shows it.</summary>
    /// <param name="SkillsCome">How far the row of a learned skill has come in, 0 to 1.</param>
    public readonly record struct BattleResult(
        int Gold, int GoldBonus, int Exp, int ExpBonus, int MaxSkillCombo, int SkillPoint, int SkillPointBonus, float SkillsCome);

    /// <summary>A skill whose turn it is to be shown: the place of its member among those of the result, and how many came before it.</summary>
    public readonly record struct LearnedSkill(int Place, int Before, int Skill);

    /// <summary>What was won.</summary>
    public BattleResult GetResultData(GameLib app) => new(
        app.btl_get_gold, app.btl_get_gold_bonus, app.btl_get_exp, app.btl_get_exp_bonus, app.skl_combo_draw_num_max, app.btl_get_skill_point,
        app.btl_get_skill_point_bonus, 1 - (float)app.ResultSkillWinMove / SkillRowsMove);

    /// <summary>Lists the skills that are shown now, one for each member who has some left.</summary>
    public void GetLearnedSkills(GameLib app, List<LearnedSkill> learned)
    {
        learned.Clear();
        if (app.selPha != ResultStep.NewSkills)
            return;
        var place = 0;
        foreach (var chr in app.HenPlayer_back)
        {
            if (chr < 0)
                continue;
            if (get_skill_cnt[chr] < get_skill_max[chr])
                learned.Add(new(place, get_skill_cnt[chr], get_skill_list[chr][get_skill_cnt[chr]]));
            place++;
        }
    }

    /// <summary>The party in the order in which the battle began.</summary>
    public List<int> GetResultPartyMemberList(GameLib app) => [.. app.HenPlayer_back.Where(static chr => chr >= 0).Select(static chr => (int)chr)];

    /// <summary>A member has learned something.</summary>
    public bool ResultChkNewSkill(GameLib app)
    {
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            if (get_skill_max[chr] > 0 && tairetu_idx_get(app, chr, 0, 1) != -1)
                return true;
        return false;
    }

    /// <summary>How many skills a place of the party has learned.</summary>
    public int BtlGetSkillValue(GameLib app, int idx) => GetCharaID(app, idx) is >= 0 and var chr ? get_skill_max[chr] : 0;

    /// <summary>The first of them that is another one than oldID; 0 for none.</summary>
    public int BtlGetSkillID(GameLib app, int idx, int oldID = -1)
    {
        for (var i = 0; i < BtlGetSkillValue(app, idx); i++)
            if (get_skill_list[GetCharaID(app, idx)][i] is var skill && skill != oldID)
                return skill;
        return 0;
    }

    /// <summary>How many members have had all of their new skills shown; with mode 0 whether there are any, 1 or 0.</summary>
    public int BtlResultSkillGetChk(GameLib app, int mode)
    {
        if (mode == 0)
            return ResultChkNewSkill(app) ? 1 : 0;
        var done = 0;
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            if (get_skill_cnt[chr] >= get_skill_max[chr] && tairetu_idx_get(app, chr, 0, 1) != -1)
                done++;
        return done;
    }

    /// <summary>A member's new levels or ranks are still to be given or seen; with a time: the light of one has so many frames left.</summary>
    public bool BtlResultLvUpEndChk(GameLib app, int time)
    {
        const int Any = -1;
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            if (tairetu_idx_get(app, chr, 0, 1) != -1
                && (time != Any ? app.lvup_wait[chr] == time : app.lvup_wait[chr] > 0 || app.lvup_cnt[0][chr] > 0 || app.role_lvup_cnt[chr].Any(static ranks => ranks > 0)))
                return true;
        return false;
    }

    /// <summary>What enemies have left, of a kind or of all (-1).</summary>
    public List<Item.HaveItem> GetBattleDropList(GameLib app, bool detailMode, Item.EItemCategory item_type)
    {
        var items = new List<Item.HaveItem>();
        for (var i = 0; i < app.get_item_cnt; i++)
        {
            int item = app.getItem[i], count = app.getItemCount[i];
            if (item_type != Item.EItemCategory.TYPE_NULL && GetItemCategory(item) != (int)item_type)
                continue;
            if (items.Find(row => row.ItemId == item) is { } same)
                same.Amount += count;
            else
                items.Add(new Item.HaveItem { ItemId = item, Amount = count });
        }
        return items;
    }

    public string GetDropNumLabel(GameLib app) => "取得数";

    /// <summary>Merges the items that were just received by kind.</summary>
    public void DropItemPack(GameLib app)
    {
        app.getItem_pack_cnt = 0;
        for (short i = 0; i < app.get_item_cnt; i++)
        {
            var kind = app.getItem_pack.AsSpan(0, app.getItem_pack_cnt).IndexOf(app.getItem[i]);
            if (kind < 0)
            {
                kind = app.getItem_pack_cnt++;
                (app.getItem_pack[kind], app.getItem_pack_num[kind], app.getItem_pack_idx[kind]) = (app.getItem[i], 0, i);
            }
            app.getItem_pack_num[kind] += app.getItemCount[i];
        }
    }

    /// <summary>The battle is won: nobody is left who has to be beaten.</summary>
    public bool BtlWinChk(GameLib app)
    {
        if (app.isBtlKyouseiEnd)
            return app.battle_kyousei_end_flg = true;
        if (FightRules.Has(app, FightRule.BoxesCount))
            return app.btl_emy_max < 1 || app.battle_kyousei_end_flg;
        var isOnlyBoxesLeft = app.takara_num >= app.btl_emy_max;
        if (FightRules.Has(app, FightRule.BoxAlone))
        {
            app.battle_kyousei_end_flg |= isOnlyBoxesLeft;
            return isOnlyBoxesLeft;
        }
        var isTimeUp = FightRules.Has(app, FightRule.NeverFalls) && app.btlKakasiTurnCount <= 0
            && ((app.btl_chr_flg[GetActQueHeadChara(app)] & BtlFlg.SkillWaits) == 0 || (app.other_flg & OtherFlg.NoTurn) != 0);
        return isTimeUp || isOnlyBoxesLeft || app.battle_kyousei_end_flg;
    }

    /// <summary>A battle without a result, and one that can be lost without an end.</summary>
    public bool NonResultBtlChk(GameLib app, int btl_no) => FightRules.Has(btl_no, FightRule.NoResult);
    public bool NonZenmetuBtlChk(GameLib app, int btl_no) => FightRules.Has(btl_no, FightRule.MayBeLost);

    /// <summary>HP of the battle become the party's own.</summary>
    public void BtlChrHpHensuuKousin(GameLib app)
    {
        for (var place = 0; place < leader_num_get(app); place++)
            if (GetCharaID(app, place) is >= 0 and var chr)
                SetHp(app, chr, app.btl_chr_hp[place] - app.btl_chr_hp_max[place] + GetCharaMaxHP(app, chr));
    }

    /// <summary>A battle without an end, and every tenth round of it.</summary>
    public (bool IsEndless, bool IsTenth) IsMugenBtlCheck(GameLib app) => app.scr_hensu[Hensu.EventBattle] switch
    {
        0 => (false, false),
        1 => (true, (ushort)app.scr_hensu[Hensu.EventBattleCode1] % 10 == 0),
        2 => (true, (ushort)app.scr_hensu[Hensu.EventBattleCode2] % 10 == 0),
        _ => (true, false),
    };

    /// <summary>Prisms that a fallen enemy leaves: up to four items, and how many.</summary>
    public (bool Has, (int Item, int Count)[] Items) GetSkillPointItem(GameLib app, int emyIdx)
    {
        const int Percent = 66, Variants = BtlFlg2.Giant | BtlFlg2.Fleet;
        var isByChance = app.normalBtlMode || IsMugenBtlCheck(app) is (true, false);
        if (isByChance && (app.btl_chr_flg2[emyIdx] & Variants) == 0 && srnd(app) % 100 >= Percent)
            return (false, []);
        var items = new List<(int, int)>();
        var counts = GDATA.GDAT.mon_skl_point_tbl[app.btl_emy_no[emyIdx - app.btl_ply_max]];
        for (var element = 0; element < counts.Length; element++)
            if (counts[element] > 0)
                items.Add((ItemNumbers.KeyItems + element, counts[element]));
        return (items.Count > 0, [.. items]);
    }

    /// <summary>The party's average level, as it is stored.</summary>
    public int ChrLvAverageGet(GameLib app)
    {
        int members = player_num_get(app, 0, -1), sum = 0;
        for (var chr = 0; chr < members; chr++)
            sum += GetCharaID(app, chr) >= 0 ? app.scr_hensu[Hensu.Level + chr] : 0;
        return Num.Div(sum, members);
    }
}
