using gatya_inf;

/// <summary>Prizes from a box that holds a known number of each. type and mode: the box; idx: its row.</summary>
public partial class gameSystem
{
    // The box

    public string GetGatyaName() => "アイテム錬成";
    public int GetGatyaBoxLength(int type) => 0; // later: its rows
    public int GetGatyaBoxItemID(int type, int idx) => 0; // later: the item
    public int GetGatyaBoxItemRank(int type, int idx) => 0; // later: how rare it is
    public int GetGatyaBoxItemMax(int type, int idx) => 0; // later: pieces in a full box
    public int GetGatyaBoxItemATK(int type, int idx) => 0; // later: what belongs to the piece
    public int[] GetGatyaBoxPara(int type, int idx) => []; // later: what belongs to the piece
    public int GetGatyaBoxItemIndex(int type, int idx) => 0; // later: variable of the pieces drawn
    public int GetGatyaBoxItemCount(GameLib app, int type, int idx) => 0; // later: pieces drawn
    public void SetGatyaBoxItemCount(GameLib app, int type, int idx, int count) { } // later: pieces drawn
    public int GetGatyaBoxItemNum(GameLib app, int type, int idx) => 0; // later: pieces left
    public void SetGatyaBoxItemNum(GameLib app, int type, int idx, int count) => SetGatyaBoxItemCount(app, type, idx, count);
    public int GetGatyaItemNum(GameLib app, int type, int idx) => 0; // later: pieces left
    public int GetGatyaBoxAmount(GameLib app, int type) => 0; // later: all pieces left
    public int GetGatyaBoxAllNum(GameLib app, int type) => 0; // later: all pieces left
    public float GetGatyaPercent(GameLib app, int mode, int idx) => 0; // later: the chance of a row
    public List<GatyaItem> GetGatyaItem(GameLib app, int mode) => []; // later: all rows, for the screens
    public void GatyaBoxReset(GameLib app, int mode) { } // later: fills it again and saves
    public string[] GetGatyaItemCockpitText() => GDATA.GDAT.gatya_list_str;

    // Drawing. Whether the party can pay and has room comes with the texts to ask or warn; the order waits for SetGatyaReslut.
    public bool GatyaPointCheck(GameLib app, int gatyaType, int gatyaPoint, int count, out string text1, out string text2)
    {
        text1 = text2 = ""; // later: prepares an order
        return false;
    }

    public bool RetryGatyaPointCheck(GameLib app, out string text1, out string text2)
    {
        text1 = text2 = ""; // later: the last order again
        return false;
    }

    public bool IsGetGatyaOverItem(GameLib app, int gatyaType, int count, out string text, out string text2)
    {
        text = text2 = ""; // later: whether there may be no room
        return false;
    }

    public bool IsGetRetryGatyaOverItem(GameLib app, out string text, out string text2)
    {
        text = text2 = ""; // later: whether there may be no room
        return false;
    }

    public void SetGatyaReslut(GameLib app, out int efeID, out int wait)
    {
        efeID = wait = 0; // later: pays, draws and tells which effect shows it for how many frames
    }

    // The effect
    public void GatyaEffectRequest(GameLib app, int x, int y, int efeID) { } // later: begins it
    public void GatyaResultEffectRequest(GameLib app) { } // later: one for each prize
    public void GatyaEffectDraw(GameLib app) { }
    public bool IsGatyaEffectEnd(GameLib app) => true; // later: whether it is over
    public void GatyaEffectDestroy(GameLib app) { } // later: takes it away
    public void gatya_item_limit_clr(GameLib app, int mode) { }
    public void gatya_box_list_init(GameLib app, int mode, int box_lv) { }

    // Nothing is shared
    public string GetShareText() => "";
    public bool IsTwitterFlgGatya() => false;
    public bool IsTwitterReq() => false;
    public void RequestTwitterShare() { }
}
