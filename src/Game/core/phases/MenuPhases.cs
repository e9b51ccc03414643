using Glb;
using RoREZ;
using RoREZ.Config;
using Slb;

static class MenuFade
{
    public const int Frames = 8;
}

/// <summary>
/// The menu over the field: the map stays drawn and its characters walk on the spot, while the screens have the keys. Opening,
/// first the backdrop comes, then six elements slide in one after the other; closing, the backdrop goes.
/// </summary>
public partial class gameSystem
{
    /// <summary>The screens that the back key closes, the innermost first.</summary>
    static readonly EPrefab[] screensWithBack =
    [
        EPrefab.Menu11_ShopRoulette, EPrefab.Menu11_ShopGatya_Efe, EPrefab.Menu11_ShopGatya_Help, EPrefab.Menu11_ShopGatya_Top,
        EPrefab.Menu11_Shop, EPrefab.Menu08_Info, EPrefab.HelpInfo, EPrefab.HelpBase, EPrefab.Kenri, EPrefab.Menu00_Option02_Quality,
        EPrefab.Menu00_Option02_Buttons, EPrefab.Option00, EPrefab.Menu_Craft_Amount, EPrefab.Menu_Craft, EPrefab.Menu01_ItemHoujyuKyouka, EPrefab.Menu02_CustomBugu,
        EPrefab.Menu_Houjyu_Decomposition, EPrefab.Menu_Houjyu_Kyouka_Top, EPrefab.Menu03_Equip01, EPrefab.Menu_Equip_Houjyu_Top,
        EPrefab.Menu03_Equip, EPrefab.Menu02_skill01, EPrefab.Menu02_skill, EPrefab.Menu02_skillTree, EPrefab.Menu01_itemHoujyu,
        EPrefab.Menu01_ItemBugu, EPrefab.Menu01_ItemUse_Stat, EPrefab.Menu01_ItemUse_All, EPrefab.Menu01_item,
        EPrefab.Menu01_ItemBuguKyouka, EPrefab.Menu01_ItemBuguShop, EPrefab.Menu01_itemShop, EPrefab.Menu06_Trophy, EPrefab.Menu07_Book,
        EPrefab.Menu08_Rireki, EPrefab.Menu08_Quest, EPrefab.Menu_Jinkei, EPrefab.Menu09_Strategy04, EPrefab.Menu09_strategy05,
        EPrefab.Menu09_strategy03, EPrefab.Menu09_strategy02, EPrefab.Menu09_Strategy, EPrefab.Menu11_Sitisei, EPrefab.MenuSystemTab,
        EPrefab.Menu06_Recipe_Select, EPrefab.Menu06_Cooking_Recipe, EPrefab.Menu06_Cooking_Creative, EPrefab.Menu09_Doll_Equip,
        EPrefab.Menu09_Doll_Equip01,
    ];

    /// <summary>Set by whoever shares a picture of the menu; every step takes it away.</summary>
    public bool shareMenuFlag;

    /// <summary>Levels of the core's own menus in use, and what the one that returns has asked for.</summary>
    public int delegate_idx, menu_ret_snd_cancel_flg, menu_ret_req_flg;

    void PhaFieldMenuOpen(GameLib app)
    {
        app.gamPha = Pha.FieldMenu;
        (app.sftKeyChg, app.sftKeyChg2) = (2, 0);
        app.map_name_pha = 0;
        shared_data.key_spr_not_draw = 1;
        MapNameEffectDelete(app);
        paint_scr(app);
    }

    void PhaFieldMenu(GameLib app)
    {
        if (MenuActTimeEndChk(app) && app.menuFadeTime == 0)
            MapBloomOff();
        AnimateCharacters(app);
        paint_scr(app);
        menu_ctrl(app);
        if (Bridge.Instance.IsActive)
            return;
        app.gamPha = app.bk_gamPha;
        shared_data.key_spr_not_draw = 0;
    }

    /// <summary>One step of the menu over the field.</summary>
    public void menu_ctrl(GameLib app)
    {
        if ((app.mnuFlg & MnuFlg.FullScreen) != 0)
        {
            StepFullScreen(app);
            return;
        }
        if (app.kakin_shop_flg is 0 or 2)
            app.sftKeyChg = 2;
        StepSubTab(app);
        menu_stat_img_load(app);
        if (!MenuActTimeEndChk(app) || app.menuBackFadeTime != 0)
            MoveMenu(app);
        else if (!IsMenuBackPressed(app) && !IsMenuKeyPressed())
            TopMenuCtrl(app);
        else if (!Wk.menu_soft_key_skip && Bridge.Instance.IsActive && !Driver.IsChanging)
            GoBackInMenu(app);
        Wk.menu_soft_key_skip = false;
        if (app.gamPha == 10 && app.mnuFlg == MnuFlg.FieldMenu) // nothing enters that phase yet
            app.cptDrw |= 1;
        shareMenuFlag = false;
        app.cptDrw |= app.mnuFlg;
    }

    // A screen that fills the picture

    void StepFullScreen(GameLib app)
    {
        var wasFading = app.menuFadeTime != 0;
        FadeFullScreen(app);
        if (wasFading || Bridge.Instance.IsActive || Wk.gui_command != GCOM.GUICOM_NONE)
            return;
        app.mnuFlg &= ~MnuFlg.FullScreen;
        app.cptDrw &= ~MnuFlg.FullScreen;
        app.scr_hensu[Hensu.MenuOpen] = 0;
        if ((app.mnuFlg & MnuFlg.FieldMenu) != 0)
            TopMenuEnd(app);
        else
            ImageEffectRset(app);
        app.back_fade_flg = 0;
    }

    /// <summary>Moves the fade on. Once the screen has faded out it is not drawn any more.</summary>
    void FadeFullScreen(GameLib app)
    {
        var isLastStepOut = app.menuFadeTime == -1;
        menu_fade_ctrl(app);
        if (isLastStepOut)
            app.cptDrw &= ~MnuFlg.FullScreen;
        else
            app.cptDrw |= MnuFlg.FullScreen;
    }

    public void menu_fade_ctrl(GameLib app) => app.menuFadeTime -= (short)Math.Sign(app.menuFadeTime);

    /// <summary>No screen fades.</summary>
    public bool SubmenuActTimeEndChk(GameLib app) => app.menuFadeTime == 0;

    // Opening and closing

    static void StepSubTab(GameLib app)
    {
        if (app.subTabMoveXTime >= 1)
            app.subTabMoveXTime--;
        else if (app.subTabMoveYTime >= 1)
            app.subTabMoveYTime--;
        else if (app.subTabCloseTime >= 1 && --app.subTabCloseTime == 0)
            app.isSubTabDraw = false;
    }

    void MoveMenu(GameLib app)
    {
        app.sftKeyChg = 0;
        if (app.menuActTimeAdd < 0)
        {
            if (app.menuBackFadeTime > 0)
                app.menuBackFadeTime--;
            else if (MenuActTimeEndChk(app))
                MenuActTimeClear(app);
            else
                MenuActTimeCtrl(app);
        }
        else if (app.menuActTimeAdd > 0)
        {
            MenuActTimeCtrl(app);
            if (!MenuActTimeEndChk(app))
                return;
            if (app.menuBackFadeTime < 0)
                app.menuBackFadeTime++;
            if (app.menuBackFadeTime == 0)
                EndMenu(app);
        }
    }

    void EndMenu(GameLib app)
    {
        app.mnuFlg = 0;
        app.map_rewrite_flg = 1;
        shared_data.key_spr_not_draw = 0;
        app.cptDrw &= ~Cpt.FieldMenu;
        app.scr_hensu[Hensu.MenuOpen] = 0;
        app.joyTrg &= ~Keys.Back;
        app.sftKeyChg = 1;
        MenuActTimeClear(app);
        if (app.gamPha == Pha.Field)
            TopMenuEnd(app);
    }

    // Back

    bool IsMenuBackPressed(GameLib app) => IsBackReleased(app) || IsButtonDownSoftKey(SoftKey.Back, (app.mnuFlg & MnuFlg.Asleep) == 0);

    /// <summary>On the menu itself also the key that has opened it.</summary>
    bool IsMenuKeyPressed()
        => Input_GetButtonDown(PadKey.X) && Bridge.Instance.ContainPrefab(EPrefab.Menu00_TOP) is >= 0 and var menu && !Bridge.Instance.IsSleepLayer(menu) && !Bridge.Instance.IsDialogRunning;

    /// <summary>Back closes the innermost screen; on the menu itself, everything.</summary>
    void GoBackInMenu(GameLib app)
    {
        var bridge = Bridge.Instance;
        var menu = bridge.ContainPrefab(EPrefab.Menu00_TOP);
        if (menu == -1)
            return;
        if (!bridge.IsSleepLayer(menu) && !bridge.IsDialogRunning)
        {
            CloseMenu(app);
            return;
        }
        SendBackToInnermost();
    }

    /// <summary>The game tells this screen when back is pressed. All others watch the key themselves.</summary>
    public static bool IsBackSentTo(EPrefab screen) => Array.IndexOf(screensWithBack, screen) >= 0;

    static void SendBackToInnermost()
    {
        var bridge = Bridge.Instance;
        foreach (var screen in screensWithBack)
            if (bridge.ContainPrefab(screen) is >= 0 and var layer && !bridge.IsSleepLayer(layer))
            {
                bridge.SendCommand(ECommand.Back, layer);
                return;
            }
    }

    void CloseMenu(GameLib app)
    {
        Bridge.Instance.FadeSpeed = MenuFade.Frames;
        Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        app.menuActTimeAdd = 1;
        app.menuActTime[0]--; // the elements have one step to make
        app.menuBackFadeTime = -MenuFade.Frames;
        app.menuActTimeForceEndCount = 0;
        app.sftKeyChg = 0; // the elements' last step would show the key once more
        CelMoveCntSet(app);
    }

    /// <summary>Empties the stack of the core's own menus.</summary>
    public void menu_work_init()
    {
        foreach (var level in menu_func_tbl)
            Array.Clear(level);
        delegate_idx = menu_fade_time = menu_ret_snd_cancel_flg = menu_ret_cancel_flg = menu_ret_req_flg = 0;
    }

    public void menuTopObjRelease(GameLib app)
    {
        image_delete(app, ImageSlot.MenuFaces);
        app.menuOpenFlg = app.menuBupLoadFlg = false;
    }

    public partial class GameLib
    {
        /// <summary>Which part of the shop for premium stones is open.</summary>
        public byte kakin_shop_flg;
    }
}
