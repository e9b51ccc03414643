using GDATA;
using static RoREZ.Info.Item;

/// <summary>Items in battle.</summary>
public partial class gameSystem
{
    /// <summary>Items for one of the battle's tabs, 0 to 4. Some stand under several.</summary>
    public List<HaveItem> GetBtlHaveItemList(GameLib app, int tab)
    {
        var items = new List<HaveItem>();
        foreach (var item in GDAT.item_narabi_tbl)
            if (HasKind(item, ItemFlag.InBattle) && IsUnderTab(item, tab) && GetItemHaveNum(app, item, false) > 0)
                items.Add(HeldItem(app, item));
        return items;
    }

    static bool IsUnderTab(int item, int tab)
        => (uint)item < (uint)GDAT.btlItemDataTbl.Length && GDAT.btlItemDataTbl[item] is [_, _, var effects, ..]
            && (effects & GDAT.btl_tab_item_type[tab]) != 0 && (effects & GDAT.btl_tab_item_remove_type[tab]) == 0;

    /// <summary>The first tab that an item stands under.</summary>
    public int GetUseItemType(GameLib app, int itemID)
    {
        for (var tab = 0; tab < GDAT.btl_tab_item_type.Length; tab++)
            if (IsUnderTab(itemID, tab))
                return tab;
        return 0;
    }

    /// <summary>Begins what was chosen on the screen.</summary>
    public void menu_item_ctrl(GameLib app, int actChrIdx)
    {
        if (!app.battle_flg || app.SelSkillItemNum == -1)
            return;
        RoREZSoftkeyOff(app);
        btl_use_item(app, app.SelSkillItemNum, actChrIdx);
        app.SelSkillItemNum = -1;
        battleScreens.HideList(app);
    }

    /// <summary>Goes on to the choice of a target, or keeps the reason why not.</summary>
    public void btl_use_item(GameLib app, int itemID, int actChrIdx)
    {
        const int OnArea = 36, Command = 3, Party = 0, Enemies = 1;
        if (!IsBtlItemUseOK(app, itemID))
        {
            app.skl_use_err_code_keep = app.skl_use_err_code;
            return;
        }
        var target = BtlGetItemTarget(app, actChrIdx, itemID);
        snd_req_sub(app, Se.Decide, 1);
        app.ret_btl_pha[app.ret_btl_pha_idx++] = app.btl_pha;
        (app.itemIdx, app.itemIdxKeep, app.itemIdxStaKeep, app.have_item_list[0]) = (0, 0, app.itemIdxSta, (short)itemID);
        (app.btlTagRange, app.btl_com_dat, app.btl_pha) = (-1, Command, BtlPha.ChooseFriend);
        var isOnArea = GDAT.item_dat_tbl[itemID][2] == OnArea;
        if (isOnArea)
            (app.area_check, app.btl_pha) = (0, BtlPha.ChooseEnemy);
        BtlFastTargetSet(app, isOnArea ? Enemies : Party);
        TargetAreaEfectRset(app, isOnArea ? Enemies : Party);
        if (app.sys_save[SysByte.TargetMode] != 0 || ((app.joyTrg & Keys.Confirm) != 0 || target is SkillRange.One or >= SkillRange.Column and <= SkillRange.Square) && IsTargetToChoose(app))
            app.tap_key_select = true;
        app.not_flip_cnt = 1;
    }

    /// <summary>There are two at least.</summary>
    bool IsTargetToChoose(GameLib app) => (app.btl_pha == BtlPha.ChooseEnemy ? BtlLivingCountGet(app, Living.Enemies) : FightersOfParty(app)) >= 2;

    public void RoREZSoftkeyOff(GameLib app) => Glb.Wk.menu_soft_key_draw = Glb.Wk.menu_soft_key_button = false;
    public void menu_item_draw(GameLib app) => draw_menu_back(app, 0xFFFF, 0);
}
