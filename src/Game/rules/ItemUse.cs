using DollSystem;
using GDATA;
using RoREZ;

/// <summary>What itemUse answers, by the numbers that screens know.</summary>
file static class UseResult
{
    public const int Used = (int)EItemUseCommand.SendCommand, Restored = (int)EItemUseCommand.HealItem, Raised = (int)EItemUseCommand.StatUp;
    public const int RaisedMaximum = (int)EItemUseCommand.HpMpUp, Nothing = (int)EItemUseCommand.ErrFull, NotNow = (int)EItemUseCommand.ErrNonUse;
}

file static class UsedItem
{
    /// <summary>Cells of a walk for which hidden passages are seen.</summary>
    public const int CellsWithPassages = 200;

    public const int SecondsOfDrops = 3600;

    public const string StillWorks = "まだ効果中なので使用できません！";
}

/// <summary>Items used from the menu.</summary>
public partial class gameSystem
{
    /// <summary>Uses an item on the member at a place of the order, at most useMax pieces, or all that there are. 0 used, 1 restored, 2 a
    /// parameter raised, 3 maximum hit or magic points raised, 10 nothing to do, 11 not now.</summary>
    public int itemUse(
        GameLib app, int charaIDX, int itemID, int useMax, int useMode, int mode, out string mes, out string mes_sub,
        out string mes_sub2, out bool UseAllFlg)
    {
        mes = mes_sub = mes_sub2 = "";
        UseAllFlg = false;
        Array.Clear(app.menuChrHealFlg);
        if ((GDAT.item_dat_tbl[itemID][0] & ItemFlag.InMenu) == 0 && !app.isMenuKyouka)
            return UseResult.NotNow;
        var held = item_get(app, itemID);
        var most = useMode != 0 ? held : Math.Min(useMax, held);
        if (most < 1)
            return UseResult.Nothing;

        var effect = GDAT.item_dat_tbl[itemID][2];
        int used, result;
        if (ItemEffect.Raises(effect).Length > 0)
        {
            used = RaiseParameters(app, GetCharaID(app, charaIDX), itemID, most, out mes);
            result = ItemEffect.RaisesMaximum(effect) ? UseResult.RaisedMaximum : UseResult.Raised;
            if (used > 0 && get_have_item_num(app, itemID, 0) - used < 1)
                mes_sub = UsedUp(app, itemID);
        }
        else if (ItemEffect.IsForField(effect))
        {
            used = UseOnField(app, effect, out mes) ? 1 : 0;
            result = UseResult.Used;
            if (used == 0)
                return effect == ItemEffect.MoreDrops ? UseResult.NotNow : UseResult.Used;
        }
        else
            (used, result) = (Restore(app, charaIDX, itemID, most), UseResult.Restored);
        if (used == 0)
            return UseResult.Nothing;

        snd_req_sub(app, result == UseResult.Restored ? Se.Recover : Se.UseItem, 1);
        item_sub(app, itemID, used);
        if (get_have_item_num(app, itemID, 0) < 1)
        {
            UseAllFlg = true;
            if (result == UseResult.Restored)
                mes = UsedUp(app, itemID);
        }
        else if (app.isMenuKyouka)
            app.useKyoukaNum = Math.Min(app.useKyoukaNum, item_get(app, itemID));
        return result;
    }

    string UsedUp(GameLib app, int item) => GetItemName(app, item) + "を使い切りました。";

    // Restoring

    /// <summary>Uses a piece on everybody who needs it, as long as somebody does. Answers how many were used.</summary>
    int Restore(GameLib app, int place, int item, int most)
    {
        var isForAll = GDAT.item_dat_tbl[item][1] != 0 && tairetu_num_get(app) != 1;
        var used = 0;
        for (var isUsed = true; isUsed && used < most; used += isUsed ? 1 : 0)
        {
            isUsed = false;
            for (var target = isForAll ? 0 : place; target < (isForAll ? Hensu.PartySlots : place + 1); target++)
                if (GetCharaID(app, target) is var chr && IsPlayable(chr) && RestoreOne(app, chr, item))
                    isUsed = app.menuChrHealFlg[target] = true;
        }
        return used;
    }

    bool RestoreOne(GameLib app, int chr, int item)
    {
        var effect = GDAT.item_dat_tbl[item][2];
        if (item >= GDAT.btlItemDataTbl.Length || GDAT.btlItemDataTbl[item] is not [_, _, _, var amount, ..] row)
            return false;
        switch (effect)
        {
            case <= ItemEffect.LastHp:
                return effect > 0 && GiveHp(app, chr, amount);
            case <= ItemEffect.LastMp:
                return GiveMp(app, chr, amount);
            case >= ItemEffect.Both and <= ItemEffect.LastBoth:
                return GiveHp(app, chr, amount) | GiveMp(app, chr, row[4]);
            case ItemEffect.FullMp:
                return GiveMp(app, chr, GetAddCharaStatusMax(Para.MaxMp));
            case ItemEffect.Charge or ItemEffect.Charge2 when app.scr_hensu[Hensu.Charge + chr] < MostCharge:
                ChrSpAdd(app, chr, amount);
                return amount > 0;
            case ItemEffect.Battery or ItemEffect.Battery2 when DollCtrl.GetBattery(chr) < DollCtrl.GetBatteryMaxPercent(chr):
                DollCtrl.AddBatteryPercent(chr, amount);
                return true;
            default:
                return false;
        }
    }

    bool LacksHp(GameLib app, int chr) => GetHp(app, chr) < GetCharaMaxHP(app, chr);

    bool LacksMp(GameLib app, int chr) => app.scr_hensu[Hensu.Mp + chr] < GetCharaMaxMP(app, chr);

    bool GiveHp(GameLib app, int chr, int amount)
    {
        if (!LacksHp(app, chr))
            return false;
        SetHp(app, chr, Math.Min(GetHp(app, chr) + amount, GetCharaMaxHP(app, chr)));
        return true;
    }

    bool GiveMp(GameLib app, int chr, int amount)
    {
        if (!LacksMp(app, chr))
            return false;
        ref var mp = ref app.scr_hensu[Hensu.Mp + chr];
        mp = (short)Math.Min(mp + amount, GetCharaMaxMP(app, chr));
        return true;
    }

    // Raising parameters

    /// <summary>What one piece adds to a parameter.</summary>
    static int RiseOf(int effect, int parameter, bool isStrong) => (effect, parameter) switch
    {
        (ItemEffect.Maximums, Para.MaxHp) => isStrong ? 100 : 30,
        (ItemEffect.Maximums, Para.MaxMp) => isStrong ? 50 : 15,
        (ItemEffect.AllFive, _) => isStrong ? 10 : 3,
        (_, Para.MaxHp) => isStrong ? 30 : 10,
        (_, Para.MaxMp) => isStrong ? 15 : 5,
        _ => isStrong ? 3 : 1,
    };

    /// <summary>Uses pieces as long as one of the item's parameters can rise. Answers how many, and tells by how much.</summary>
    int RaiseParameters(GameLib app, int chr, int item, int most, out string message)
    {
        var row = GDAT.item_dat_tbl[item];
        var effect = row[2];
        var parameters = ItemEffect.Raises(effect);
        Span<int> gains = stackalloc int[Para.Count];
        var used = 0;
        for (var isUsed = IsPlayable(chr); isUsed && used < most; used += isUsed ? 1 : 0)
        {
            isUsed = false;
            foreach (var parameter in parameters)
                if (CanRise(app, chr, parameter))
                {
                    var rise = RiseOf(effect, parameter, row[3] != 0);
                    AllCharaStatusAddSub(app, chr, parameter, rise);
                    gains[parameter] += rise;
                    isUsed = true;
                }
        }
        message = "";
        if (used == 0)
            return 0;
        if (effect == ItemEffect.AllFive)
            message = "ＳＴＲ～ＳＰＤが" + GetNumText(app, used * RiseOf(effect, Para.Str, row[3] != 0));
        else
            foreach (var parameter in parameters)
                if (gains[parameter] > 0)
                    message += (message == "" ? "" : "、") + LabelOf(parameter) + GetNumText(app, gains[parameter]);
        message += "アップしました。";
        return used;

        static string LabelOf(int parameter) => parameter switch
        {
            Para.MaxHp => "最大ＨＰが",
            Para.MaxMp => "最大ＧＰが",
            Para.Str => "ＳＴＲが",
            Para.Vit => "ＶＩＴが",
            Para.Int => "ＩＮＴが",
            Para.Mvit => "ＭＮＤが",
            _ => "ＳＰＤが",
        };
    }

    // On the field

    /// <summary>False while the last one still works.</summary>
    bool UseOnField(GameLib app, int effect, out string message)
    {
        message = UsedItem.StillWorks;
        switch (effect)
        {
            case ItemEffect.FindsBoxes:
                message = ReportBoxes(app);
                return true;
            case ItemEffect.MoreDrops:
                if (drop_item_use_time_chk(app))
                    return false;
                drop_item_use_time_save(app);
                message = "しばらくの間、敵が必ず何かドロップするようになった！";
                return true;
            default:
                if (app.scr_hensu[Hensu.FieldEffectTime] >= 1)
                    return false;
                app.scr_hensu[Hensu.NoticeKind] = 0;
                app.scr_hensu[Hensu.FieldEffectTime] = (short)(UsedItem.CellsWithPassages * cel_move_cnt);
                app.map_rewrite_flg = 1;
                message = "隠し通路が見えるようになった！";
                return true;
        }
    }

    string ReportBoxes(GameLib app)
    {
        const int NoneHere = 10, AllOpened = 20, SomeLeft = 30;
        var all = map_item_max_get(app, app.scr_hensu[Hensu.MapName]);
        var left = all == 0 ? 0 : all - tbx_open_num_get(app, app.scr_hensu[Hensu.Map]);
        app.scr_hensu[Hensu.TreasureReport] = (short)(all == 0 ? NoneHere : left > 0 ? SomeLeft : AllOpened);
        if (left > 0)
            app.code_put_work[0] = left;
        return all == 0 ? "ここには､宝箱はありません・・・"
            : left > 0 ? $"ここには､開けていない宝箱が{left}個あります！" : "ここの宝箱は全て収集済みです！";
    }

    /// <summary>Treasure boxes that count for a place.</summary>
    public int map_item_max_get(GameLib app, int place)
    {
        foreach (var row in app.map_item_max_keep_tbl)
            if (row[0] == place)
                return row[1] - BoxesToCome(app, place);
        return 0;
    }

    /// <summary>Boxes that the story has not brought yet: of a place, or of all (-1).</summary>
    int BoxesToCome(GameLib app, int place)
    {
        const int IsVariable = 0;
        var count = 0;
        foreach (var row in takara_sousuu_minus_chk) // number, boxes, variable or flag, place
            if ((place == -1 || row[3] == place) && (row[2] == IsVariable ? app.scr_hensu[row[0]] : app.scr_flg[row[0]]) == 0)
                count += row[1];
        return count;
    }

    /// <summary>Who gained by the last item, by place of the order.</summary>
    public List<bool> GetMenuHealFlg(GameLib app) => [.. app.menuChrHealFlg];

    // For an hour enemies drop more

    /// <summary>It begins.</summary>
    public void drop_item_use_time_save(GameLib app)
    {
        var seconds = (int)(now_get_game_time(app) / 1000);
        var start = app.scr_hensu.AsSpan(Hensu.DropBoostStart, 3);
        (start[0], start[1], start[2]) = ((short)(seconds / 3600), (short)(seconds / 60 % 60), (short)(seconds % 60));
        app.scr_hensu[Hensu.DropBoost] = 1;
    }

    /// <summary>It lasts.</summary>
    public bool drop_item_use_time_chk(GameLib app) => drop_item_use_time_chk(app, (int)(now_get_game_time(app) / 1000));

    /// <summary>The same at a time of play.</summary>
    public bool drop_item_use_time_chk(GameLib app, int seconds)
    {
        var start = app.scr_hensu.AsSpan(Hensu.DropBoostStart, 3);
        if (seconds - (start[0] * 3600 + start[1] * 60 + start[2]) >= UsedItem.SecondsOfDrops)
            app.scr_hensu[Hensu.DropBoost] = 0;
        return app.scr_hensu[Hensu.DropBoost] != 0;
    }
}
