using Glb;
using QUESTDATA;
using RoREZ;
using RoREZ.Config;
using RoREZ.Utility;
using Slb;
using Valtena.Engine;

/// <summary>How the menu's windows on the field open and close.</summary>
static class FieldMenuMove
{
    public const int Frames = 10;
}

/// <summary>Grids of keys that the cursor walks on the field.</summary>
file static class Grid
{
    public const int Buttons = 16, SearchItems = 16; // + number of places
}

/// <summary>The menu over the field: its keys on the field, and what the core does while its screens are open.</summary>
public partial class gameSystem
{
    /// <summary>Frames in which the screens that the field opens come and go.</summary>
    const int FieldScreenFade = 10;

    /// <summary>One step on the field. 1 when the menu took it, 0 when the player goes on.</summary>
    public int FieldMenuCtrl(GameLib app)
    {
        if (Bridge.Instance.IsActive)
        {
            if ((app.joyTrg & (Keys.Back | Keys.Confirm)) != 0)
                Wk.menu_soft_key_button = true;
            return 1;
        }
        shared_data.key_spr_not_draw = 0;
        if (app.isSaveOffered)
        {
            OpenSaving(app);
            return 1;
        }
        TakeRunKey(app);
        FollowMouseInWindow(app);
        if (app.movKey != 0 || HasTapTarget(app))
        {
            if (app.menu_open_flg)
                SetFieldButtonMenu(app, false);
            else if (app.gmenu_open_flg)
                SetSearchWindow(app, false);
            return 0;
        }
        if (TakesSearchButton(app) || TansakuItemWindowCtrl(app) || TakesMainMenu(app) || TakesButtonMenu(app) || TakesSave(app)
            || TakesWorldMap(app) || TakesPanelMissions(app) || TakesMiniMap(app) || TakesDash(app))
            return 1;
        if (app.sys_save[SysByte.RoulettePlays] == 0 && app.ply_next_pos_wait == 0 && !SubQuestClearCheck(app, false, false))
            quest_clear_reset(app);
        return 0;
    }

    static bool IsHeld(GameLib app, int key) => (app.joy & 1L << key) != 0;

    static bool IsTriggered(GameLib app, int key) => (app.joyTrg & 1L << key) != 0;

    /// <summary>A button on the screen is held. It acts, with a sound, when it is let go.</summary>
    bool TakesButton(GameLib app, int key, out bool acts)
    {
        acts = IsHeld(app, key) && IsTriggered(app, key);
        if (acts)
            PlayMenuSound(app);
        return IsHeld(app, key);
    }

    void PlayMenuSound(GameLib app, int sound = Se.Decide) => snd_req_sub(app, sound, AudioTable.CH_SE);

    // Windows on the field

    void SetFieldButtonMenu(GameLib app, bool open)
    {
        (app.menu_open_flg, app.menu_open_anime, areButtonsLeftByMouse, buttonsMovedAt) = (open, FieldMenuMove.Frames, false, app.sysTim);
        BeginButtonsAnew();
    }

    void SetSearchWindow(GameLib app, bool open)
    {
        (app.gmenu_open_flg, app.gmenu_open_anime) = (open, FieldMenuMove.Frames);
        BeginButtonsAnew();
    }

    void BeginButtonsAnew()
    {
        sys_key_req_init();
        shared_data.key_spr_not_draw = 0;
    }

    /// <summary>A touch on a button leads nowhere on the map.</summary>
    void HoldWalkBack(GameLib app)
    {
        app.pad_chg_wait = 5;
        ply_next_pos_init(app);
    }

    /// <summary>What the grids call a soft key.</summary>
    static int CodeOfFieldButton(int key) => (key == TouchKey.Back ? TouchKey.MainMenu : key) - TouchKey.First;

    /// <summary>The mouse takes the cursor along to those of the open buttons that arrows reach. The button of the pad on the screen closes them.</summary>
    void FollowMouseInWindow(GameLib app)
    {
        if (!IsMenuOpen(app))
            return;
        if (pointedKey >= 0)
            hard_key_move(app, CodeOfFieldButton(pointedKey));
        if ((app.joyTrg & Keys.Confirm) == 0)
            return;
        if (app.menu_open_flg)
        {
            PlayMenuSound(app);
            SetFieldButtonMenu(app, false);
        }
        else
            SetSearchWindow(app, false);
    }

    bool TakesSearchButton(GameLib app)
    {
        const long Buttons = 3L << TouchKey.SearchWindow; // the one on the screen, and that of the pad
        if ((app.joyTrg & Buttons) == 0 && !(app.gmenu_open_flg && IsHeld(app, TouchKey.PadArea)))
            return false;
        var count = TansakuItemMaxGet(app);
        if (count == 0)
            return true;
        PlayMenuSound(app);
        app.scut_save_flg = 0;
        HoldWalkBack(app);
        if (app.gmenu_open_flg)
        {
            SetSearchWindow(app, false);
            return true;
        }
        if (app.menu_open_flg)
            SetFieldButtonMenu(app, false);
        SetSearchWindow(app, true);
        app.cock_draw_alpha = 100;
        app.scr_hensu[Hensu.Shoes] = (short)ShoesOn(app);
        var worn = GetTansakuItemIdx(app, ShoesOn(app));
        hard_key_init(app, Grid.SearchItems + count, count > 1 && worn % 2 == 0 && count % 2 != 0 ? 3 : 1 - worn % 2, worn / 2, 0, 0);
        return true;
    }

    bool TakesButtonMenu(GameLib app)
    {
        var isPad = IsButtonDownSoftKey(SoftKey.FieldButtons) || (app.menu_open_flg && IsButtonDownSoftKey(SoftKey.CloseFieldButtons));
        var isBesidePad = app.menu_open_flg && IsHeld(app, TouchKey.PadArea);
        if (!isPad && !isBesidePad && !IsHeld(app, TouchKey.Second))
            return false;
        if (!isPad && !isBesidePad && !IsTriggered(app, TouchKey.Second))
            return true;
        HoldWalkBack(app);
        PlayMenuSound(app);
        if (app.menu_open_flg)
        {
            SetFieldButtonMenu(app, false);
            return true;
        }
        app.selMnu = 4;
        if (app.gmenu_open_flg)
            SetSearchWindow(app, false);
        SetFieldButtonMenu(app, true);
        app.cock_draw_alpha = 100;
        PutCursorOnMainMenu(app);
        return true;
    }

    void PutCursorOnMainMenu(GameLib app) => hard_key_init(app, Grid.Buttons, 2, 2, 0, 0);

    /// <summary>They stay open behind a screen that the mouse has opened. Arrows then walk, as if they were closed; Enter gives what is lit.</summary>
    bool areButtonsLeftByMouse;

    void CloseButtonMenuUnlessKept(GameLib app)
    {
        areButtonsLeftByMouse = Runtime.Current.Input.IsMouseLeading;
        if (app.sys_save[SysByte.MenuStaysOpen] == 0)
            app.menu_open_flg = false;
    }

    bool TakesMiniMap(GameLib app)
    {
        var isPad = IsButtonDownSoftKey(SoftKey.MiniMap);
        if ((!isPad && !IsHeld(app, TouchKey.MiniMap)) || app.map_size_x == 0 || shared_data.all_img[ImageSlot.MiniMap] == -1)
            return false;
        if (!isPad && !IsTriggered(app, TouchKey.MiniMap))
            return true;
        PlayMenuSound(app);
        var step = SizeOfSmallMap(app) + 1;
        sizeAskedAt = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        app.sys_save[SysByte.MiniMapStep] = (sbyte)(step > app.sys_save[SysByte.MiniMapSize] + 2 || app.isMini40DrawArea ? 1 : step);
        SaveSystemRecord(app);
        return true;
    }

    bool TakesDash(GameLib app)
    {
        if (!app.menu_open_flg || !TakesButton(app, TouchKey.Dash, out var acts))
            return false;
        if (acts)
            RunOrWalk(app);
        return true;
    }

    // Screens

    /// <summary>
    /// Opens a screen that fills the picture, with the backdrop and the back key. A screen that cannot open leaves the player where
    /// he is.
    /// </summary>
    bool OpenFromField(GameLib app, EPrefab screen, int layer = 1, int phase = 0, int[]? param = null, string? cname = null)
    {
        if (!ShowOverField(app, screen, layer, phase, param, cname))
            return false;
        app.mnuFlg |= MnuFlg.FullScreen;
        app.back_fade_flg = 1;
        (app.bk_gamPha, app.gamPha) = (app.gamPha, Pha.FieldMenuOpen);
        app.menuFadeTime = MenuFade.Frames;
        CloseButtonMenuUnlessKept(app);
        return true;
    }

    /// <summary>The screen alone, for the main menu and for saving: they have a backdrop and keys of their own.</summary>
    bool ShowOverField(GameLib app, EPrefab screen, int layer, int phase, int[]? param = null, string? cname = null)
    {
        if (Driver.CanOpen(screen, cname))
        {
            Bridge.Instance.FadeSpeed = FieldScreenFade;
            Bridge.Instance.RoREZBegin(screen, layer, phase, param, ETransition.FadeLayer, cname);
        }
        if (Bridge.Instance.IsActive)
            return true;
        PlayMenuSound(app, Se.Refused);
        return false;
    }

    /// <summary>The key acts when it is let go.</summary>
    bool TakesMainMenu(GameLib app)
    {
        var isReleased = ((app.joyOldOffTrg & (Keys.Back | 1L << TouchKey.MainMenu)) != 0 && !HasJustLeftPage(app)) || IsMenuAsked(app);
        app.menuOpenJoyFlg = isReleased || (app.joy & Keys.Back) != 0;
        if (!isReleased)
            return app.menuOpenJoyFlg;
        menuAskedAt = Never;
        PlayMenuSound(app);
        if (IsFieldMenuLock(app))
            SetFieldDialog(app, "メニューはストーリー１が開始されると解放されます。");
        else
            TopMenuInit(app);
        return true;
    }

    bool TakesSave(GameLib app)
    {
        if (!TakesButton(app, TouchKey.Save, out var acts))
            return false;
        if (acts)
            OpenSaving(app);
        return true;
    }

    public partial class GameLib
    {
        /// <summary>A scene has offered to save. Its end opens the screen for that: in the middle of it there is nothing yet to come back to.</summary>
        public bool isSaveOffered;
    }

    /// <summary>The player's slots; or why he cannot save now.</summary>
    void OpenSaving(GameLib app)
    {
        const int Layer = 4, SaveTab = 6;
        app.isSaveOffered = false;
        if (IsFieldMenuLock(app))
            SetFieldDialog(app, "セーブはストーリー１が開始されると解放されます。");
        else if (IsSavingForbidden(app))
            SetFieldDialog(app, "セーブ禁止のエリアです。シナリオを進めると解除されます。");
        else if (ShowOverField(app, EPrefab.MenuSystemTab, Layer, SaveTab))
        {
            app.back_fade_flg = 1;
            FieldMenuSaveInit(app);
        }
    }

    static bool IsSavingForbidden(GameLib app) => app.scr_flg[Flg.NoSaveArea] != 0 || app.scr_hensu[Hensu.SaveLock] != 0;

    bool TakesWorldMap(GameLib app)
    {
        var isButton = app.menu_open_flg && IsTriggered(app, TouchKey.WorldMap);
        if (!isButton && (app.menu_open_flg || !IsButtonDownSoftKey(SoftKey.WorldMap)))
            return IsHeld(app, TouchKey.WorldMap);
        if (app.scr_flg[Flg.WorldMap] != 0)
        {
            PlayMenuSound(app);
            OpenWorldMap(app);
        }
        else
        {
            PlayMenuSound(app);
            SetFieldDialog(app, IsHenBitOn(app, ScriptBit.WorldMapIsShut) ? "現在、世界地図は一時的に利用できません。" : "世界地図はストーリー２進行中に解放されます。");
        }
        return true;
    }

    void OpenWorldMap(GameLib app)
    {
        HasUsedKey(app, FirstWord.WorldMap);
        OpenFromField(app, EPrefab.Menu_ComTab, phase: Tab.ComTab2Int(EComTab.None, ECall.None), param: GetParamMenuWorldMap(app), cname: "Game01_Walk_Tab");
    }

    bool TakesPanelMissions(GameLib app)
    {
        if (!app.menu_open_flg || !TakesButton(app, TouchKey.PanelMissions, out var acts))
            return false;
        if (!acts)
            return true;
        if (IsFieldMenuLock(app))
            SetFieldDialog(app, "表彰はストーリー１が開始されると解放されます。");
        else
        {
            (app.bk_gamPha, app.gamPha) = (app.gamPha, Pha.PanelMissionsOpen);
            app.tansakuNameAnime = 0;
            app.jidou_muki = -1;
            app.not_flip_cnt = 1;
            CloseButtonMenuUnlessKept(app);
        }
        return true;
    }

    /// <summary>The story keeps the menu closed.</summary>
    public bool IsFieldMenuLock(GameLib app) => app.scr_flg[Flg.MenuLock] != 0;

    /// <summary>Tells why something is not possible now.</summary>
    public void SetFieldDialog(GameLib app, string text)
    {
        if (Bridge.Instance.UiBeginDialog(EDialog.Dialog_Text, text, _ => FieldDialogClosed(app)))
            app.fieldDialogFlg = 1;
    }

    // The main menu

    /// <summary>Opens it. While the story forbids saving it stays closed.</summary>
    public void TopMenuInit(GameLib app)
    {
        if (app.scr_hensu[Hensu.SaveLock] != 0)
            PlayMenuSound(app, Se.Refused);
        else if (ShowOverField(app, EPrefab.Menu00_TOP, 0, 0))
        {
            Option00_View.last_csr_idx = -1;
            TopMenuDataInit(app);
            PrepareBehindMenu(app); // another leader has another portrait
        }
    }

    /// <summary>What the menu leads to shows these. They are large: while the party walks a frame has time to make room for one.</summary>
    static void PrepareBehindMenu(GameLib app)
    {
        foreach (var sheet in (ReadOnlySpan<string>)["Menu09_Doll_EquipSpriteAtlas", UtilityStatusBup.GetUseBupName(app.scr_hensu[Hensu.Party], 0)])
            Runtime.Current.Resources.LoadTexture(sheet)?.Prepare(stays: false);
    }

    /// <summary>What the core remembers and puts aside while the menu is open.</summary>
    public void TopMenuDataInit(GameLib app)
    {
        BeginMenuOverField(app, MnuFlg.FieldMenu);
        (app.menuFadeTime, app.back_fade_flg) = (0, 0); // a screen that was still fading out would keep its way back from the next ones
        app.sftKeyChg = app.selMnu = 0;
        app.show_chr = 0;
        app.tansakuNameAnime = 0;
        app.player_max = (sbyte)player_num_get(app, 0, -1);
        app.map_name_pha = 0;
        app.jidou_muki = -1;
        app.genCnt = 0;
        app.mini_map_alpha = 255;
        (app.isMenuKyouka, app.menuOpenFlg, app.isSubTabDraw) = (false, true, false);
        app.subTabMoveXTime = app.subTabMoveYTime = app.subTabCloseTime = 0;
        app.topMenuSelX = app.sub_menu_flg = app.menuActTimeForceEndCount = 0;
        app.menuBackFadeTime = MenuFade.Frames;
        MenuActTimeSet(app, 10, 0, 0, 2, -1, app.menuActTime.Length);
        sp_chr_save(app, app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.Place]);
    }

    /// <summary>The core's side of the save screen that the field opens.</summary>
    void FieldMenuSaveInit(GameLib app)
    {
        BeginMenuOverField(app, MnuFlg.FullScreen);
        app.sftKeyChg = 2;
        sys_key_req_init();
        app.menuFadeTime = MenuFade.Frames;
    }

    void BeginMenuOverField(GameLib app, int kind)
    {
        var (leader, variables) = (app.plyIdx, app.scr_hensu);
        app.sftKeyChg2 = 0;
        app.mnuFlg = kind;
        shared_data.key_spr_not_draw = 1;
        variables[Hensu.MenuOpen] = 1;
        (variables[Hensu.LeaderX], variables[Hensu.LeaderY], variables[Hensu.LeaderFacing]) = (app.gchr_x[leader], app.gchr_y[leader], app.gchr_muki[leader]);
        CloseButtonMenuUnlessKept(app);
        draw_2d_req_init(app);
        cock_half_wait_init(app);
        ply_next_pos_init(app);
        MapNameEffectClear(app);
    }

    /// <summary>One step of it while it is open: notices when another screen lies over it.</summary>
    void TopMenuCtrl(GameLib app)
    {
        MapBloomOff();
        if (!Bridge.Instance.IsActive || Bridge.Instance.ContainPrefab(EPrefab.Menu00_TOP) is not (>= 0 and var layer))
            return;
        if (Bridge.Instance.IsSleepLayer(layer))
            app.mnuFlg |= MnuFlg.Asleep;
        else
            app.mnuFlg &= ~MnuFlg.Asleep;
    }

    /// <summary>Effects, keys and the leader are as before.</summary>
    void TopMenuEnd(GameLib app)
    {
        app.sftKeyChg2 = 4;
        app.ply_next_pos_wait = 5;
        ImageEffectRset(app);
        app.menuActTimeForceEndCount = 0;
        menuTopObjRelease(app);
        if (app.menu_open_flg)
            PutCursorOnMainMenu(app);
        if (!IsKeyPad(app))
            app.key_pad_chg_draw = 1;
        SetPlayAtrSizeY(app);
    }

    public partial class GameLib
    {
        /// <summary>A portrait that the menu wants: its low four bits the set, above them the frames until it is loaded. 0 for none.</summary>
        public byte menu_stat_img_set_flg;
    }

    /// <summary>Loads the portrait that was asked for, once the menu is open.</summary>
    void menu_stat_img_load(GameLib app)
    {
        const int Frame = 0x10, PatternsOfSet = 54;
        if (app.menu_stat_img_set_flg == 0 || !MenuActTimeEndChk(app))
            return;
        if (app.menu_stat_img_set_flg >= 2 * Frame)
        {
            app.menu_stat_img_set_flg -= Frame;
            return;
        }
        var set = Math.Min(app.menu_stat_img_set_flg % Frame, 3);
        image_ptn_set_name_png(app, "set1", ImageSlot.Portraits, PortraitPatterns(set), SheetStart.Portraits + PatternsOfSet * set, set, 0, 0);
        (app.bup_read_idx, app.bup_read_img_idx) = ((short)set, 0);
        app.menu_stat_img_set_flg = 0;
    }

    /// <summary>No key of the screen is pressed or asked for any more.</summary>
    public void sys_key_req_init()
    {
        touch_ctrl_init();
        for (var key = 0; key < SoftKeys; key++)
            if (sys_key_proc[key] != 0)
                ReleaseSoftKey(key, keepBits: false);
        Array.Clear(sys_on_key_buff);
        Array.Fill(sys_off_key_buff, -1);
        Array.Clear(last_sys_key_buff);
        Array.Clear(up_sys_key_buff);
        sys_key_req_wait = 0;
    }

    // What the menu tells

    /// <summary>What the screen of the world map is opened with: the country, and the next place twice.</summary>
    public int[] GetParamMenuWorldMap(GameLib app) => [CheckCountryIdx(app), GetCurrentWorldMapNext(app), GetCurrentWorldMapNext(app)];

    /// <summary>The reward of a sub-quest waits.</summary>
    public bool SubQuestClearCheck(GameLib app, bool dailyChk, bool dailyOnly)
    {
        if (dailyOnly)
            return false;
        for (var place = 0; place < QDAT.sub_quest_narabi_tbl.Length; place++)
            if (QDAT.sub_quest_narabi_tbl[place] is var quest && app.scr_flg[Flg.Quests + quest] != QuestState.Rewarded
                && SubQuestClearCheck(app, quest - QuestNumber.FirstSub) && !IsWarpLockQuest(app, place))
                return true;
        return false;
    }

    /// <summary>Where the story leads, and what for.</summary>
    public string[] GetNowQuestText(GameLib app)
    {
        var goal = GoalNow(app);
        return [get_pname_chg(app, goal.Place), get_pname_chg(app, goal.Purpose)];
    }

    /// <summary>What the guide says now.</summary>
    public string GetCharWordText(GameLib app) => get_pname_chg(app, PlaceGoals.Now(app).Line);

    // Shops

    /// <summary>The screens of a shop that back closes.</summary>
    static readonly EPrefab[] shopScreens = [EPrefab.Menu01_ItemBuguShop, EPrefab.Menu01_itemShop, EPrefab.Menu01_itemHoujyuShop];

    /// <summary>One step of a shop that a script has opened. Once its screens have gone the script goes on.</summary>
    public void menu_shop_ctrl(GameLib app)
    {
        app.cptDrw |= Cpt.MenuLayer;
        if (!Bridge.Instance.IsActive)
        {
            menu_shop_ret(app, true);
            return;
        }
        if (!IsBackReleased(app))
            return;
        if (!Wk.menu_soft_key_skip)
            foreach (var screen in shopScreens)
                if (SendBack(screen))
                    break;
        Wk.menu_soft_key_skip = false;
    }
}
