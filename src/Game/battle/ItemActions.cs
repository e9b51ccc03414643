/// <summary>Items in battle.</summary>
public partial class gameSystem
{
    /// <summary>A frame of an item's use.</summary>
    public void BtlActionItem(GameLib app) { } // later:

    /// <summary>It works on somebody.</summary>
    public void BtlItemKoukaCtrl(GameLib app, int target) { } // later:

    /// <summary>Raises the values of its bits; answers when the last is shown.</summary>
    public int StatUpItemSet(GameLib app, int useIdx, int target, int flg, int value, int wait, int isItemUse) => wait; // later:

    /// <summary>Lowers them.</summary>
    public int StatDownItemSet(GameLib app, int useIdx, int target, int flg, int value, int wait, int isItemUse) => wait; // later:

    /// <summary>Any value that can still rise (1) or fall (0); -1 for none.</summary>
    public int BtlItemRandomChgStatsGet(GameLib app, int idx, int mode) => -1; // later:

    /// <summary>Says that an item works.</summary>
    public void BtlItemKoukaMesageSet(GameLib app, int item, int mode) { } // later:

    /// <summary>Repeats an item.</summary>
    public void BtlSemiAutoItemSet(GameLib app, int chrIdx, ref bool isPhaKeep, ref bool isPhaSet) { } // later:

    /// <summary>It can be used in battle.</summary>
    public bool IsBtlItem(GameLib app, int item) => false; // later:

    /// <summary>Its effect is not at work already.</summary>
    public bool IsPossibleBtlItem(GameLib app, int item) => true; // later:

    /// <summary>More experience is always welcome.</summary>
    public bool IsBtlExpUpItemUseOK(GameLib app, int item) => true;

    /// <summary>The command under way is an item.</summary>
    public bool IsBtlItemUse(GameLib app) => app.btl_com_dat == BtlCommand.Item;

    /// <summary>It strikes.</summary>
    public bool IsAttakItem(GameLib app, int item) => false; // later:

    /// <summary>No item strikes anyone.</summary>
    public bool IsBtlRandomAtkItem(GameLib app, int item) => false;

    /// <summary>The first of the page with the chosen item.</summary>
    public int ItemIdxStartGet(GameLib app) => app.itemIdx / 7 * 7;

    /// <summary>A box or a rock.</summary>
    public bool IsHakoIwaEmy(GameLib app, int emyIdx) => app.btl_emy_no[emyIdx - app.btl_ply_max] is >= 999 and <= 1997;

    /// <summary>Strikes so many times.</summary>
    public void BtlItemAttackDamageSet(GameLib app, int item, int target, int kaisuu) { } // later:

    /// <summary>After how many frames a hit is seen.</summary>
    public int ItemDrawDamageWaitGet(GameLib app, int item, int wait_idx) => 0; // later:

    /// <summary>Healing raises the maximum a little.</summary>
    public void HealAfterMaxHpUp(GameLib app, int target, long heal) { } // later:

    /// <summary>So does coming back.</summary>
    public void RevivalAfterMaxHpUp(GameLib app, int target, int hp) { } // later:
}
