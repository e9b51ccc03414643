using QUESTDATA;

/// <summary>Boosts of the secret room that make rewards more.</summary>
file static class Boost
{
    public const int Experience = 2, Points = 3, Gold = 4, Items = 8;
}

/// <summary>Items that stand for something else, and those that bring premium stones.</summary>
file static class Special
{
    public const int Stone = 516, TenStones = 517, GoldDevice = 521, PlatinumDevice = 522;
    public const int FirstDrink = 38, FirstStrongDrink = 47;
}

/// <summary>What a won battle brings: gold, things, and the points that wait to be given out.</summary>
public partial class gameSystem
{
    /// <summary>Reckons what the battle has brought, and gives gold and things to the party.</summary>
    public void BtlResultInit(GameLib app)
    {
        app.sys_save[SysByte.BattleSpeed] = (sbyte)(ply_speed - 1);
        ply_speed = old_ply_speed = 1;
        BtlChrAutoMotionSpdReset(app);
        BtlLoopEffectSpeedReset(app);
        BeginResultSteps(app);
        draw_2d_req_init(app);
        BtlChrHpHensuuKousin(app);
        app.tboxType = 0;
        ReckonRewards(app);
        RepairExperience(app);
        app.btl_result_flg = true;
        TakeDrops(app);
        CollectDrops(app);
        hen_gold_add(app, app.btl_get_gold);
        hen_gold_add(app, app.btl_get_gold_bonus);
        const int Chain = 3;
        for (var battle = app.mayose_btl_flg && !FightRules.Has(app.scr_hensu[Hensu.LastMonsterGroup], FightRule.LuredForStones) ? Chain : 1; battle > 0; battle--)
            CountBattle(app);
        DropItemPack(app);
        whiteFog?.Enabled = false;
        OpenResult();
    }

    /// <summary>Nobody misses less than nothing to the next level.</summary>
    void RepairExperience(GameLib app)
    {
        for (var place = 0; place < Hensu.PartySlots; place++)
            if (GetCharaID(app, place) is >= 0 and var chr && sint_get(app, app.scr_hensu, Hensu.Experience + 2 * chr) < 0)
                sint_set(app, app.scr_hensu, Hensu.Experience + 2 * chr, 0);
    }

    void ReckonRewards(GameLib app)
    {
        const int Most = 9_999_999, MostPoints = 9_999, Tenth = 10;
        long exp = Math.Min((app.get_exp_late + app.get_exp_late2 - 1L) * app.btl_get_exp, Most), expBonus = app.btl_get_exp_bonus;
        long gold = Math.Min((app.get_gold_late + app.get_gold_late2 - 1L) * app.btl_get_gold, Most), goldBonus = app.btl_get_gold_bonus;
        long points = Math.Min(app.btl_get_skill_point, MostPoints), pointBonus = app.btl_get_skill_point_bonus;
        expBonus = Math.Min(expBonus + (app.btl_exp_up_flg ? exp / 2 : 0), Most) + Num.Pct(exp, OfParty(GearEffect.Experience));
        goldBonus = Math.Min(goldBonus + (app.btl_gold_up_flg ? gold / 2 : 0), Most) + Num.Pct(gold, OfParty(GearEffect.Gold));
        pointBonus = Math.Min(pointBonus + (app.btl_sp_up_flg ? points / 2 : 0), MostPoints)
            + Num.Pct(points, OfParty(GearEffect.ElementPoints)) + OfParty(GearEffect.ElementPointsMore);
        pointBonus -= Num.Pct(pointBonus, OfParty(GearEffect.ElementPointsLess));
        pointBonus += Num.Pct(points, OfParty(GearEffect.ElementPointsOfBase));
        if ((app.scr_hensu[Hensu.BattlesWon] + 1) % Tenth == 0)
            goldBonus += ChrLvAverageGet(app) * OfParty(GearEffect.GoldEachTenth);
        expBonus += ByItems(app.exp_up_item_use, exp) + Num.Pct(exp, CheatValueGet(app, Boost.Experience));
        goldBonus += ByItems(app.gold_up_item_use, gold) + Num.Pct(gold, CheatValueGet(app, Boost.Gold));
        pointBonus += Num.Pct(points, CheatValueGet(app, Boost.Points));
        (app.btl_get_exp, app.btl_get_gold, app.btl_get_skill_point) = ((int)exp, (int)gold, (int)points);
        app.btl_get_exp_bonus = (int)Math.Min(expBonus, Most);
        app.btl_get_gold_bonus = (int)Math.Min(goldBonus, Most);
        app.btl_get_skill_point_bonus = (int)Math.Min(pointBonus, MostPoints);

        int OfParty(int effect) => soubi_kouka_chk(app, -1, effect, 0, -1);
        static long ByItems(bool[] isUsed, long reward) => (isUsed[0] ? Math.Max(reward / 2, 1) : 0) + (isUsed[1] ? reward : 0);
    }

    void TakeDrops(GameLib app)
    {
        for (var i = 0; i < app.get_item_cnt; i++)
            if (app.getItem[i] >= 0 && !IsQuestItem(app, app.getItem[i]))
                TakeItem(app, app.getItem[i], app.getItemCount[i]);
    }

    /// <summary>Nobody carries more than 99 of a thing.</summary>
    void TakeItem(GameLib app, int item, int count)
    {
        const int Most = 99;
        if (get_have_item_num(app, item, 0) >= Most)
            return;
        app.item_chk_cnt = (short)count;
        item_chk(app, item, ItemCheck.Gives);
    }

    /// <summary>A quest under way collects it: the party had it as the enemy fell.</summary>
    public bool IsQuestItem(GameLib app, int itemID)
    {
        const int State = 0, Item = 2, Done = 3;
        return app.normalBtlMode && QDAT.sub_quest_collect_tbl.Any(row => row[Item] == itemID && app.scr_flg[row[State]] is not (0 or Done));
    }

    /// <summary>Every so many battles bring something.</summary>
    void CountBattle(GameLib app)
    {
        const int MostBattles = 10_000;
        ref var won = ref app.scr_hensu[Hensu.BattlesWon];
        won = (short)(won + 1 > MostBattles ? 0 : won + 1);
        CountVictoryForPass(app);
        if (CheatValueGet(app, Boost.Items) is not 0 and var battles && IsNth(SysByte.SecretRoomBonus, battles))
        {
            const int Strong = 50, Drinks = 5;
            var (way, kind) = (srnd(app) % 100, srnd(app));
            var item = way < Strong ? Special.FirstStrongDrink + (kind & 1) : Special.FirstDrink + kind % Drinks;
            List(item);
            TakeItem(app, item, 1);
        }
        if (IsSkipped(app))
            return;
        if (IsNth(SysByte.ResultBonus, 3))
            GiveStones(get_have_item_num(app, Special.PlatinumDevice, 0) > 0);
        CountBattleForShops(app);
        if (get_have_item_num(app, Special.GoldDevice, 0) > 0 && IsNth(SysByte.ItemBonus, 10))
            GiveStones(isTen: true);

        bool IsNth(int counter, int number)
        {
            if (++app.sys_save[counter] < number)
                return false;
            app.sys_save[counter] = 0;
            return true;
        }

        void GiveStones(bool isTen)
        {
            kakin_dat_add(app, isTen ? 10 : 1, 1);
            SaveSystemRecord(app); // battles count anew: else who leaves the result gets them again
            List(isTen ? Special.TenStones : Special.Stone);
        }

        void List(int item)
        {
            if (app.get_item_cnt < app.getItem.Length)
                AddDrop(app, item, 1);
        }
    }
}
