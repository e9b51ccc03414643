using GDATA;
using ITEMSTR;
using RoREZ;
using RoREZ.Config;

/// <summary>What a treasure box can hold besides items, and how the screen is told.</summary>
file static class BoxItem
{
    public const int Nothing = 3000, Coins = 4000, Shop = 4001, Unknown = 65535;

    /// <summary>Kinds of contents (Flg.BoxKind); those of items are their groups.</summary>
    public const int GoldKind = 100, CoinsKind = 101, NothingKind = 104, ShopKind = 105;

    public const int CoinsOnScreen = 513, GoldOnScreen = 518;

    // What the screen is there for (scr_tbox_msg_flg)
    public const int Box = 1, Find = 2;

    // Results (Flg.BoxCheck)
    public const int Fits = 1, Full = 2, Empty = 3;

    /// <summary>Boxes of a map that can be marked as opened.</summary>
    public const int MostBoxes = 32;
}

/// <summary>What a treasure box holds, and which message an event has.</summary>
public partial class gameSystem
{
    /// <summary>A box has just been opened; its message makes no sound of its own.</summary>
    public bool isGetItemTbox, isDisableMessageSound;

    /// <summary>The window with a box's contents stands in the middle of the screen, and hides nobody below.</summary>
    static bool IsBoxShown(GameLib app) => app.scr_tbox_msg_flg == BoxItem.Box;

    /// <summary>Key of the running event's message, for the script's cell; -1: the cell stays, the key is in scr_work32.</summary>
    public int GetEventMessageKey(GameLib app, int kind)
    {
        const int OfLastItem = 6666, ItemMessages = 20000, OtherMessages = 30000, NoMessage = 8888;
        var variables = app.scr_hensu;
        if (kind == OfLastItem)
        {
            variables[Hensu.DoubleSpeed] = (short)(m_IsEnableScriptSkip ? 1 : 0);
            var item = (ushort)variables[Hensu.LastItem];
            return (item >> 8) * 1000 + (item & 0xFF) + ItemMessages;
        }
        var data = app.makParDat;
        var character = variables[Hensu.EventCharacter] == GameLib.Nobody ? 0 : variables[Hensu.EventCharacter] % 1000;
        var key = app.makParCnt switch
        {
            <= 0 => character,
            1 => NumberInTalks(app, character) + data[0] * 1000,
            2 => data[1] % 1000 + data[0] * 1000,
            3 => ByPlace(),
            _ => IsOpen() ? ByPlace() : NoMessage,
        };
        app.scr_work32 = key > ushort.MaxValue ? key : 0;
        return app.scr_work32 == 0 ? key : -1;

        int ByPlace() => data[2] % 100 + data[0] * 10000 + data[1] * 100 + OtherMessages;
        bool IsOpen() => (byte)app.scr_flg[data[2]] is var flag && (data[3] != 0 ? flag is 1 or 2 or 4 : flag == 0);
    }

    /// <summary>Opens the running event's box as Flg.BoxKind says (<see cref="BoxWish"/>). Answers the script's cell; -1: it stays.</summary>
    public int OpenBoxContents(GameLib app)
    {
        const int Length = 19, ItemAt = 3, AmountAt = 4, FactorAt = 5;
        var row = app.makParDat[0] * Length;
        int item = tbox_data[row + ItemAt], amount = tbox_data[row + AmountAt], factor = tbox_data[row + FactorAt];
        if (app.scr_flg[Flg.BoxKind] == BoxWish.WhatFits)
        {
            TakeWhatFits(app, item, amount, factor);
            return -1;
        }
        var isShop = item == BoxItem.Shop;
        var isAsking = app.scr_flg[Flg.BoxKind] == BoxWish.OnlyAsks && !isShop;
        app.scr_tbox_msg_flg = BoxItem.Box;
        app.not_flip_cnt = Math.Max(app.not_flip_cnt, (short)6);
        var box = item switch
        {
            BoxItem.Nothing => ShowNothing(app, amount, isAsking),
            BoxItem.Coins => TakeMoney(app, Hensu.GuildCoins, Purse.MostCoins, amount, factor, isAsking),
            BoxItem.Shop => ShowShop(app, amount),
            _ when item >= GDAT.item_dat_tbl.Length => TakeMoney(app, Hensu.Gold, Purse.MostGold, amount, factor, isAsking),
            _ => ShowItem(app, item, amount),
        };
        var result = app.scr_flg[Flg.BoxCheck];
        isGetItemTbox = result < BoxItem.Full;
        isDisableMessageSound |= isGetItemTbox;
        app.scr_hensu[Hensu.BoxAmount] = (short)app.code_put_work[0];
        app.scr_flg[Flg.BoxKind] = (sbyte)box.Kind;
        TboxMsgModeSet(app, box.Shown);
        if (!isAsking)
        {
            if (result == BoxItem.Empty || isShop)
                snd_req_sub(app, Se.Decide, 1);
            else
                snd_req_sub(app, Se.Find, 4);
            MarkBoxOpened(app);
        }
        app.msgSendWait = 30;
        ShowBoxScreen(app, box.Shown == BoxItem.Unknown ? box.OnScreen : box.Shown, box.Kind, isAsking && result == BoxItem.Full);
        return isShop ? Math.Max(factor - 1, 0) : isAsking ? -1 : box.Shown;
    }

    /// <summary>Without a word: the player has read that it is too much.</summary>
    void TakeWhatFits(GameLib app, int item, int amount, int factor)
    {
        if (item == BoxItem.Coins)
            TakeMoney(app, Hensu.GuildCoins, Purse.MostCoins, amount, factor, isAsking: false);
        else if (item >= GDAT.item_dat_tbl.Length)
            TakeMoney(app, Hensu.Gold, Purse.MostGold, amount, factor, isAsking: false);
        else
        {
            app.item_chk_cnt = amount;
            item_chk(app, item, ItemCheck.Gives);
        }
        SMINC_Clear();
        MarkBoxOpened(app);
    }

    (int Shown, int Kind, int OnScreen) ShowNothing(GameLib app, int amount, bool isAsking)
    {
        if (isAsking)
            app.scr_flg[Flg.BoxCheck] = BoxItem.Fits;
        TellContents(app, "", icon: -1, colour: 10, amount);
        return (BoxItem.Unknown, BoxItem.NothingKind, BoxItem.Unknown);
    }

    (int Shown, int Kind, int OnScreen) ShowShop(GameLib app, int kind)
    {
        app.scr_flg[Flg.BoxCheck] = BoxItem.Full;
        app.scr_hensu[Hensu.MonsterGroup] = (short)kind;
        app.scr_tbox_msg_flg = 0;
        TellContents(app, "", icon: -1, colour: 10, kind);
        return (BoxItem.Shop, BoxItem.ShopKind, BoxItem.Shop);
    }

    /// <summary>Coins and gold go to the party at once, up to what it can hold.</summary>
    (int Shown, int Kind, int OnScreen) TakeMoney(GameLib app, int variable, int most, int amount, int factor, bool isAsking)
    {
        var isGold = variable == Hensu.Gold;
        var found = amount * Math.Max(factor, 1);
        var sum = sint_get(app, app.scr_hensu, variable) + found;
        app.scr_flg[Flg.BoxCheck] = (sbyte)(isAsking && sum > most ? BoxItem.Full : BoxItem.Fits);
        if (!isAsking)
            sint_set(app, app.scr_hensu, variable, Math.Min(sum, most));
        var name = "";
        if (amount == 0)
            app.scr_flg[Flg.BoxCheck] = BoxItem.Empty;
        else
            name = isGold ? $"{get_str_large_num(app, found)} ＧＯＬＤ" : $"{ISTR.item_nam_tbl[BoxItem.CoinsOnScreen]}{get_str_large_num(app, found)} 枚";
        TellContents(app, name, icon: isGold ? 9 : 10, colour: 14, 1);
        return (BoxItem.Unknown, isGold ? BoxItem.GoldKind : BoxItem.CoinsKind, isGold ? BoxItem.GoldOnScreen : BoxItem.CoinsOnScreen);
    }

    /// <summary>Looks for room. The script gives the item.</summary>
    (int Shown, int Kind, int OnScreen) ShowItem(GameLib app, int item, int amount)
    {
        const int AsksForRoom = 3;
        app.item_chk_cnt = amount;
        item_chk(app, item, AsksForRoom);
        var group = get_item_group(item);
        TellContents(app, NameOfSome(ISTR.item_nam_tbl[item], amount), get_item_icon(app, item), group + 10, amount);
        return (item, group, item);
    }

    static string NameOfSome(string name, int amount) => amount > 1 ? $"{name} × {amount}" : name;

    void TellContents(GameLib app, string name, int icon, int colour, int amount)
    {
        (app.item_col_idx2, app.item_col_idx, app.code_put_work[0]) = (icon, colour, amount);
        SMINC_SetName(app, name, -1, icon);
    }

    void MarkBoxOpened(GameLib app)
    {
        int map = app.scr_hensu[Hensu.Map], box = app.eve_chr_num - app.tboxIdx;
        if (box < 0 || box >= Math.Min(get_map_item_cnt(app, map, 0), BoxItem.MostBoxes))
            return;
        tbox_open(app, map, box);
        Update_Counter(app, Hensu.BoxesOpened, 1);
        tbx_open_set(app, app.eve_chr_num);
        foreach (var mission in (ReadOnlySpan<int>)[13, 23, 34])
            PanelMissionCounterAdd(app, mission, 1);
    }

    static void ShowBoxScreen(GameLib app, int item, int kind, bool isFull)
    {
        if (Bridge.Instance.IsActive)
            return;
        if (isFull)
            item += kind is BoxItem.NothingKind or BoxItem.ShopKind ? Game02_tbox00_View.NoRoomForKind : Game02_tbox00_View.NoRoom;
        Driver.FadeSpeed = 1;
        Bridge.Instance.RoREZBegin(EPrefab.Game02_tbox00, 0, [item], ETransition.FadeLayer);
        if (!Bridge.Instance.IsActive)
            app.scr_tbox_msg_flg = 0; // the text stands in the ordinary window
    }

    // What is found elsewhere, or given by somebody, is shown in the same way: the page with "%c(FOUND=0)%" names the item that was
    // given last, "%c(FOUND=300)%" so much gold.

    void ShowFind(GameLib app, int gold)
    {
        if (app.scr_tbox_msg_flg != 0 || Bridge.Instance.IsActive)
            return;
        var item = BoxItem.GoldOnScreen;
        if (gold > 0)
        {
            SMINC_Clear();
            TellContents(app, $"{get_str_large_num(app, gold)} ＧＯＬＤ", icon: 9, colour: 14, 1);
        }
        else
            item = GDAT.item_base_tbl[app.scr_hensu[Hensu.LastItem] >> 8] + (byte)app.scr_hensu[Hensu.LastItem];
        app.not_flip_cnt = Math.Max(app.not_flip_cnt, (short)6);
        bup_set(app, 0, 3, -1, 0); // portraits stand on the window
        app.scr_tbox_msg_flg = BoxItem.Find;
        ShowBoxScreen(app, item, kind: 0, isFull: false);
    }

    /// <summary>The message goes on in its window. False when it stood there all the time.</summary>
    static bool EndFind(GameLib app)
    {
        if (app.scr_tbox_msg_flg != BoxItem.Find)
            return false;
        app.scr_tbox_msg_flg = 0;
        Bridge.Instance.FadeSpeed = 1;
        Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
        return true;
    }

    public void TboxMsgModeSet(GameLib app, int itemIdx) => app.scr_hensu[Hensu.BoxMessage] = 0;
}
