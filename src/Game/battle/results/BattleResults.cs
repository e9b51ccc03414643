using RoREZ.Info;

/// <summary>What a battle has brought.</summary>
public partial class gameSystem
{
    /// <summary>The result as its screen shows it.</summary>
    public sealed record BattleResult(
        int Gold, int GoldBonus, int Exp, int ExpBonus, int MaxSkillCombo, int SkillPoint, int SkillPointBonus, IReadOnlyList<LearnedSkills> Learned)
    {
        public static readonly BattleResult None = new(0, 0, 0, 0, 0, 0, 0, []);
    }

    /// <summary>What a member of the party has learned: the member's place, and the skills.</summary>
    public sealed record LearnedSkills(int Place, IReadOnlyList<int> Skills);

    /// <summary>What was won, and the skills whose turn it is to be shown.</summary>
    public BattleResult GetResultData(GameLib app)
    {
        const int ShowsSkills = 3;
        var learned = new List<LearnedSkills>();
        if (app.selPha == ShowsSkills)
            for (var place = 0; place < app.HenTairetu_back.Length && app.HenTairetu_back[place] is >= 0 and var chr; place++)
                if (get_skill_cnt[chr] < get_skill_max[chr])
                    learned.Add(new(place, [get_skill_list[chr][get_skill_cnt[chr]]]));
        return new(
            app.btl_get_gold, app.btl_get_gold_bonus, app.btl_get_exp, app.btl_get_exp_bonus, app.skl_combo_draw_num_max, app.btl_get_skill_point,
            app.btl_get_skill_point_bonus, learned);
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

    /// <summary>Where the effect of a new level lies.</summary>
    public void SetLvUpEfePos(GameLib app, int index, int efe_x, int efe_y) => app.BtlResultLvUpEfePos[index] = [efe_x, efe_y];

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
        switch (app.scr_hensu[Hensu.MonsterGroup])
        {
            case >= 310 and <= 319:
                return app.btl_emy_max < 1 || app.battle_kyousei_end_flg;
            case BtlGroup.Treasure:
                app.battle_kyousei_end_flg |= app.takara_num >= app.btl_emy_max;
                return app.takara_num >= app.btl_emy_max;
            case BtlGroup.Dummy when app.btlKakasiTurnCount <= 0
                && ((app.btl_chr_flg[GetActQueHeadChara(app)] & BtlFlg.SkillWaits) == 0 || (app.other_flg & OtherFlg.NoTurn) != 0):
                return true;
            default:
                return app.takara_num >= app.btl_emy_max || app.battle_kyousei_end_flg;
        }
    }

    /// <summary>A battle without a result, and one that can be lost without an end.</summary>
    public bool NonResultBtlChk(GameLib app, int btl_no) => GDATA.GDAT.non_result_btl_tbl.AsSpan().Contains((short)btl_no);
    public bool NonZenmetuBtlChk(GameLib app, int btl_no) => GDATA.GDAT.non_zenmetu_btl_tbl.AsSpan().Contains((short)btl_no);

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

    /// <summary>The next battle of a chain, drawn from a group of groups.</summary>
    public int GetMayoseGroup(GameLib app, int group) => GDATA.GDAT.map_monster_group_tbl[group] is var groups ? groups[Num.Mod(srnd(app), groups.Length)] : -1;

    /// <summary>The party's average level, as it is stored.</summary>
    public int ChrLvAverageGet(GameLib app)
    {
        int members = player_num_get(app, 0, -1), sum = 0;
        for (var chr = 0; chr < members; chr++)
            sum += GetCharaID(app, chr) >= 0 ? app.scr_hensu[Hensu.Level + chr] : 0;
        return Num.Div(sum, members);
    }
}
