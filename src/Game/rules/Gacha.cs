using GDATA;
using Glb;
using gatya_inf;
using Valtena.Engine;

file static class Box
{
    // Columns of gatya_box_table
    public const int Counter = 0, Rank = 1, Item = 2, Stock = 3, More = 4;

    /// <summary>The box that is drawn from.</summary>
    public const int Open = 0;

    /// <summary>Draws of an order: one, ten for tickets, eleven for stones.</summary>
    public const int Single = 1, ForTickets = 10, ForStones = 11;

    public static short[] Row(int box, int row) => GDAT.gatya_box_table[box][row];

    public static int Length(int box) => GDAT.gatya_box_table[box].Length;
}

/// <summary>Prizes from a box that holds a known number of each. type and mode: the box; idx: its row.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>Frames for which the effect of a draw has been waited for.</summary>
        public int gatya_effect_frames;
    }

    // The box

    public string GetGatyaName() => "アイテム錬成";
    public int GetGatyaBoxLength(int type) => Box.Length(type);
    public int GetGatyaBoxItemID(int type, int idx) => Box.Row(type, idx)[Box.Item];
    public int GetGatyaBoxItemRank(int type, int idx) => Box.Row(type, idx)[Box.Rank];

    /// <summary>Pieces in a full box.</summary>
    public int GetGatyaBoxItemMax(int type, int idx) => Box.Row(type, idx)[Box.Stock];

    /// <summary>What belongs to the piece: the first value, all of them.</summary>
    public int GetGatyaBoxItemATK(int type, int idx) => Box.Row(type, idx) is { Length: > Box.More } row ? row[Box.More] : 0;
    public int[] GetGatyaBoxPara(int type, int idx) => [.. Box.Row(type, idx).Skip(Box.More)];

    /// <summary>The variable of the pieces drawn, and how many they are.</summary>
    public int GetGatyaBoxItemIndex(int type, int idx) => Hensu.GachaPrizes + Box.Row(type, idx)[Box.Counter];
    public int GetGatyaBoxItemCount(GameLib app, int type, int idx) => app.scr_hensu[GetGatyaBoxItemIndex(type, idx)];
    public void SetGatyaBoxItemCount(GameLib app, int type, int idx, int count) => app.scr_hensu[GetGatyaBoxItemIndex(type, idx)] = (short)count;

    /// <summary>Pieces left. Below 0 where more were drawn than there are now.</summary>
    public int GetGatyaBoxItemNum(GameLib app, int type, int idx) => GetGatyaBoxItemMax(type, idx) - GetGatyaBoxItemCount(app, type, idx);
    public void SetGatyaBoxItemNum(GameLib app, int type, int idx, int count) => SetGatyaBoxItemCount(app, type, idx, count);
    public int GetGatyaItemNum(GameLib app, int type, int idx) => Math.Max(GetGatyaBoxItemNum(app, type, idx), 0);

    /// <summary>All pieces left.</summary>
    public int GetGatyaBoxAmount(GameLib app, int type)
    {
        var amount = 0;
        for (var row = 0; row < Box.Length(type); row++)
            amount += GetGatyaBoxItemNum(app, type, row);
        return amount;
    }

    /// <summary>The same; rows below 0 count as empty.</summary>
    public int GetGatyaBoxAllNum(GameLib app, int type)
    {
        var amount = 0;
        for (var row = 0; row < Box.Length(type); row++)
            amount += GetGatyaItemNum(app, type, row);
        return amount;
    }

    /// <summary>The chance of a row.</summary>
    public float GetGatyaPercent(GameLib app, int mode, int idx)
        => GetGatyaBoxAllNum(app, mode) is > 0 and var all ? GetGatyaItemNum(app, mode, idx) * 100f / all : 0;

    /// <summary>All rows, for the screens (Glb.Wk, too).</summary>
    public List<GatyaItem> GetGatyaItem(GameLib app, int mode)
    {
        var prizes = new List<GatyaItem>();
        for (var row = 0; row < Box.Length(mode); row++)
            prizes.Add(new GatyaItem
            {
                listIndex = row, itemId = GetGatyaBoxItemID(mode, row), num = GetGatyaBoxItemNum(app, mode, row),
                rarity = GetGatyaBoxItemRank(mode, row), max = GetGatyaBoxItemMax(mode, row), add = GetGatyaBoxItemATK(mode, row),
            });
        Wk.get_item_list = [.. prizes.Select(static prize => prize.itemId)];
        Wk.get_item_list_num = [.. prizes.Select(static prize => prize.num)];
        Wk.get_item_list_add = [.. prizes.Select(static prize => prize.add)];
        Wk.get_item_list_soubi_idx = [.. prizes.Select(static prize => prize.rarity)];
        Wk.get_item_list_price = [.. prizes.Select(static prize => prize.max)];
        Wk.get_item_list_shop_hensu_idx = [.. prizes.Select(static prize => prize.listIndex)];
        Wk.get_item_list_cnt = prizes.Count;
        return prizes;
    }

    /// <summary>Fills it again and saves.</summary>
    public void GatyaBoxReset(GameLib app, int mode)
    {
        FillBox(app, mode);
        kakin_game_save(app);
    }

    void FillBox(GameLib app, int box)
    {
        for (var row = 0; row < Box.Length(box); row++)
            SetGatyaBoxItemCount(app, box, row, 0);
    }

    public string[] GetGatyaItemCockpitText() => GDAT.gatya_list_str;

    // Orders. Whether the party can pay and has room comes with the texts to ask or warn; the order waits for SetGatyaReslut.

    /// <summary>Tickets are taken where they suffice.</summary>
    bool PaysWithTickets(GameLib app, int draws) => draws is Box.Single or Box.ForTickets && GetTicket(app) >= draws;

    public bool GatyaPointCheck(GameLib app, int gatyaType, int gatyaPoint, int count, out string text1, out string text2)
    {
        text2 = "";
        var withTickets = PaysWithTickets(app, count);
        if (!withTickets && !HasStonesFor(app, gatyaPoint, out text1))
            return false;
        (app.gatya_mode, app.gatya_count, app.gatya_point) = (Box.Open, count, gatyaPoint);
        var (left, price) = (GetGatyaBoxAllNum(app, Box.Open), PriceOfOrder(app, withTickets));
        if (left >= count)
            (text1, text2) = ($"{GetGatyaName()}を行いますか？", $"({price})");
        else
            (text1, text2) = ($"{price}して{GetGatyaName()}を行いますか？",
                left == 0 ? "(残り個数が0個のためリセットしてから錬成を行います)" : $"(残り個数が{left}個のため、途中でリセットが行われます)");
        return true;
    }

    bool HasStonesFor(GameLib app, int price, out string refusal)
    {
        var isEnough = kakin_dat_get(app) >= price;
        refusal = isEnough ? "" : $"{GetItemName(app, ItemNumbers.PremiumStones)}が足りないため、{GetGatyaName()}できません。";
        return isEnough;
    }

    string PriceOfOrder(GameLib app, bool withTickets)
        => $"{GetItemName(app, withTickets ? ItemNumbers.Tickets : ItemNumbers.PremiumStones)}{app.gatya_point}{(withTickets ? "枚" : "個")}消費";

    /// <summary>The last order again, for what it costs now.</summary>
    public bool RetryGatyaPointCheck(GameLib app, out string text1, out string text2)
    {
        text1 = text2 = "";
        if (app.gatya_mode != Box.Open)
            return true;
        var isSingle = app.gatya_count == Box.Single;
        var withTickets = PaysWithTickets(app, isSingle ? Box.Single : Box.ForTickets);
        (app.gatya_count, app.gatya_point) = (isSingle, withTickets) switch
        {
            (true, true) => (Box.Single, 1),
            (true, false) => (Box.Single, GDAT.gatya_price_tbl[0]),
            (false, true) => (Box.ForTickets, GDAT.gatya_10_price_tbl[0]),
            _ => (Box.ForStones, GDAT.gatya_10_price_tbl[1]),
        };
        if (!withTickets && !HasStonesFor(app, app.gatya_point, out text1))
            return false;
        (text1, text2) = ("続けて錬成しますか？", $"({PriceOfOrder(app, withTickets)})");
        return true;
    }

    /// <summary>The first item that there may be no room for.</summary>
    bool TryGetGatyaOverItem(GameLib app, int box, int draws, out int item)
    {
        var afterReset = Math.Max(draws - GetGatyaBoxAllNum(app, box), 0);
        for (var row = 0; row < Box.Length(box); row++)
        {
            item = GetGatyaBoxItemID(box, row);
            if (!HasRoomFor(app, item, Math.Min(GetGatyaItemNum(app, box, row), draws) + Math.Min(GetGatyaBoxItemMax(box, row), afterReset)))
                return true;
        }
        item = -1;
        return false;
    }

    public bool IsGetGatyaOverItem(GameLib app, int gatyaType, int count, out string text, out string text2)
        => WarnOfRoom(app, gatyaType, count, "が持ちきれなくなる可能性があります。", out text, out text2);

    public bool IsGetRetryGatyaOverItem(GameLib app, out string text, out string text2)
        => WarnOfRoom(app, app.gatya_mode, app.gatya_count, $"が持ちきれなくなる可能性があるので、{GetGatyaName()}を終了します。", out text, out text2);

    bool WarnOfRoom(GameLib app, int box, int draws, string ofItem, out string text, out string text2)
    {
        var isOver = TryGetGatyaOverItem(app, box, draws, out var item);
        text = !isOver ? "" : IsAce(item) ? "魔宝珠を持ちきれなくなる可能性があります。" : GetItemName(app, item) + ofItem;
        text2 = "";
        return isOver;
    }

    // Drawing

    /// <summary>Pays the order, draws its prizes and saves both together. Tells which effect shows it for how many frames.</summary>
    public void SetGatyaReslut(GameLib app, out int efeID, out int wait)
    {
        (efeID, wait) = (0, 0);
        var draws = Pay(app) ? app.gatya_count : 0;
        (app.gatya_reslut_list_max, app.gatya_rare, app.gatya_effect_count) = ((short)draws, 0, 0);
        (Wk.get_item_list, Wk.get_item_list_cnt) = (new int[draws], draws);
        if (draws == 0)
            return;
        for (var draw = 0; draw < draws; draw++)
        {
            var row = DrawFromBox(app, app.gatya_mode);
            app.gatya_reslut_list[draw] = (short)row;
            app.gatya_rare = (short)Math.Max(app.gatya_rare, GetGatyaBoxItemRank(app.gatya_mode, row));
            Wk.get_item_list[draw] = GetGatyaBoxItemID(app.gatya_mode, row);
            AddItem(app, Wk.get_item_list[draw], 1);
        }
        kakin_game_save(app);
        draw_2d_req_init(app);
        ChooseEffect(app, out efeID, out wait);
    }

    bool Pay(GameLib app)
    {
        if (PaysWithTickets(app, app.gatya_count))
        {
            AddTicket(app, -app.gatya_count);
            item_sub(app, ItemNumbers.Tickets, app.gatya_count);
            return true;
        }
        if (kakin_dat_get(app) < app.gatya_point)
            return false;
        kakin_point_add(app, -app.gatya_point, 0);
        return true;
    }

    /// <summary>Takes a piece out of a box and answers its row. An empty box is filled before.</summary>
    int DrawFromBox(GameLib app, int box)
    {
        if (GetGatyaBoxAllNum(app, box) == 0)
            FillBox(app, box);
        var left = srnd_i(app, GachaStream, GetGatyaBoxAllNum(app, box));
        var row = 0;
        while (left >= GetGatyaItemNum(app, box, row))
            left -= GetGatyaItemNum(app, box, row++);
        SetGatyaBoxItemCount(app, box, row, GetGatyaBoxItemCount(app, box, row) + 1);
        return row;
    }

    /// <summary>By the best prize; for the two best ranks there are several.</summary>
    void ChooseEffect(GameLib app, out int effect, out int wait)
    {
        const int Several = 418, FirstLinked = 5100, ClosingEffect = 4, ClosingDelay = 5, AfterSeveral = 200;
        int kind = app.gatya_rare switch { 4 => 6 + srnd_i(app, 6), 3 => 3 + srnd_i(app, 3), var rank => rank };
        if (app.gatya_count > Box.Single)
        {
            app.gatya_jin_effect_id = -1;
            app.gatya_effect_wait = GDAT.gatya_efe_wait_tbl[kind];
            (effect, wait) = (Several, app.gatya_effect_wait + AfterSeveral);
            return;
        }
        var parts = GDAT.anime_link_tbl[kind];
        app.gatya_jin_effect_id = parts[ClosingEffect];
        app.gatya_effect_wait = GDAT.gatya_efe_wait_time;
        (effect, wait) = (FirstLinked + kind, parts[ClosingDelay] + gatyaEfeTime[app.gatya_rare]);
    }

    // The effect

    /// <summary>Begins it.</summary>
    public void GatyaEffectRequest(GameLib app, int x, int y, int efeID)
    {
        draw_2d_req(app, efeID, x + screen_ofx, y + screen_ofy, 0, 0, 0, GatyaEffectCamera);
        app.gatyaLight.OrNull()?.Enabled = false;
    }

    /// <summary>Of several prizes each has one of its own, one after another.</summary>
    public void GatyaResultEffectRequest(GameLib app)
    {
        const int Between = 6;
        if (app.gatya_count <= Box.Single)
            return;
        var (x, y) = app.gatya_count == Box.ForTickets
            ? (GDAT.gatya_offset_X_10, GDAT.gatya_offset_Y_10) : (GDAT.gatya_offset_X_11, GDAT.gatya_offset_Y_11);
        for (; app.gatya_effect_count < app.gatya_count; app.gatya_effect_count++, app.gatya_effect_wait += Between)
        {
            var card = app.gatya_effect_count;
            var effect = GDAT.gatya_efe_num + GetGatyaBoxItemRank(app.gatya_mode, app.gatya_reslut_list[card]);
            int toX = VirtualScreen.MiddleX + x[card] + screen_ofx, toY = VirtualScreen.MiddleY + y[card] + screen_ofy;
            draw_2d_req(app, effect, toX, toY, 0, app.gatya_effect_wait, 0, GatyaEffectCamera);
        }
        app.gatya_effect_wait = 0;
    }

    public void GatyaEffectDraw(GameLib app) { }

    /// <summary>It is over, or nobody waits for it any longer.</summary>
    public bool IsGatyaEffectEnd(GameLib app)
    {
        const int MostFrames = 999;
        if (req_efe_idx != 0)
            return ++app.gatya_effect_frames > MostFrames;
        return app.gatya_count == Box.Single || app.gatya_effect_count >= app.gatya_count;
    }

    /// <summary>Takes it away.</summary>
    public void GatyaEffectDestroy(GameLib app)
    {
        (app.gatya_jin_effect_id, app.gatya_effect_frames) = (-1, 0);
        draw_2d_req_init(app);
        foreach (var effect in Runtime.Current.Scene.RootObjects)
            if (GDAT.gatya_efe_names.Contains(effect.Name))
                effect.Destroy();
    }

    public void gatya_item_limit_clr(GameLib app, int mode) { }
    public void gatya_box_list_init(GameLib app, int mode, int box_lv) { }

    // Nothing is shared
    public string GetShareText() => "";
    public bool IsTwitterFlgGatya() => false;
    public bool IsTwitterReq() => false;
    public void RequestTwitterShare() { }
}
