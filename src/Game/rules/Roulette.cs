using GDATA;
using ITEMSTR;

file static class Wheel
{
    /// <summary>The copy of the plays is not stored as it is.</summary>
    public const int Mask = 0x2C71_93D4;

    /// <summary>The mission that counts plays.</summary>
    public const int Mission = 3;
}

/// <summary>The wheel of fortune. All games share its plays, in the system record; a record of their own holds a copy.</summary>
public partial class gameSystem
{
    /// <summary>Plays left.</summary>
    public int GetRouletteCorrectCnt(GameLib app) => (byte)app.sys_save[SysByte.RoulettePlays];

    /// <summary>So many plays, up to the most.</summary>
    public void SetRouletteCorrectCnt(GameLib app, int rcnt)
    {
        var plays = Math.Clamp(rcnt, 0, (byte)app.sys_save[SysByte.RouletteLimit]);
        app.sys_save[SysByte.RoulettePlays] = (sbyte)plays;
        sint_set(app, app.roulette_hensu, 0, plays ^ Wheel.Mask);
        SaveSystemRecord(app);
        data_idx_save_short(app, app.roulette_hensu, RouletteRecord, 0, app.roulette_hensu.Length);
    }

    public bool IsPlayRoulette(GameLib app) => GetRouletteCorrectCnt(app) > 0;
    public int GetRouletCount(GameLib app) => GetRouletteCorrectCnt(app);
    public string RouletCountText(GameLib app) => $"{GetRouletCount(app)}";
    public void RouletteCntAdd(GameLib app, int add) => SetRouletteCorrectCnt(app, GetRouletteCorrectCnt(app) + add);
    public void RouletteCntSet(GameLib app, int value) => SetRouletteCorrectCnt(app, value);

    /// <summary>A new day has given its plays.</summary>
    public void RouletteDayCntReset(GameLib app)
    {
        SetRouletteCorrectCnt(app, GetRouletteCorrectCnt(app));
        app.RouletteDayResetFlg = true;
    }

    /// <summary>Plays once and answers the panel where the wheel stops.</summary>
    public int SetRouletteItem(GameLib app)
    {
        RouletteCntAdd(app, -1);
        SetRouletteTicket(app);
        int left = srnd(app) % 100, prize = 0;
        while (left >= GDAT.rlt_item_tbl[prize])
            left -= GDAT.rlt_item_tbl[prize++];
        (app.RouletteGetItemId, app.RouletteGetItemNum) = (GDAT.rouletteItemTbl[2 * prize], GDAT.rouletteItemTbl[2 * prize + 1]);
        app.item_chk_cnt = app.RouletteGetItemNum;
        app.GetItemMaxChk = RouletteGetItemMaxChk(app, app.RouletteGetItemId, app.RouletteGetItemNum);
        RouletteGetItem(app, app.RouletteGetItemId, app.GetItemMaxChk);
        PanelMissionCounterAdd(app, Wheel.Mission, 1);
        kakin_game_save(app);
        return GDAT.rlt_panelTbl[prize];
    }

    /// <summary>Gives item_chk_cnt pieces of a prize, unless there is no room.</summary>
    public void RouletteGetItem(GameLib app, int GetItem, bool MaxChack)
    {
        if (!MaxChack)
            GiveReward(app, GetItem, app.item_chk_cnt);
    }

    /// <summary>There is no room for a prize.</summary>
    public bool RouletteGetItemMaxChk(GameLib app, int itemNo, int getNum) => !HasRoomFor(app, itemNo, getNum);

    /// <summary>A prize: its rank, what it is and how many.</summary>
    public string GetRouletteOdai(int idx) => GDAT.roulette_odai_tbl[2 * idx];
    public string GetRouletteItemName(GameLib app, int index) => GetItemName(app, GDAT.rouletteItemTbl[2 * index]);
    public string GetRouletteIItemNum(int index) => $"{GDAT.rouletteItemTbl[2 * index + 1]}個";

    public int SetRouletteEfe() => 433;

    /// <summary>What was won.</summary>
    public string GetRouletDialogText(GameLib app)
    {
        var (name, count) = (ISTR.item_nam_tbl[app.RouletteGetItemId], app.RouletteGetItemNum);
        if (app.GetItemMaxChk)
            return $"『{name}』が当たりましたが\n所持限界数を超えるため、受け取れませんでした。";
        var many = count > 1 ? $"{count}{(app.RouletteGetItemId == ItemNumbers.Tickets ? "枚" : "個")}" : "";
        return $"『{name}』を{many}手に入れた！";
    }
}
