using Glb;
using RoREZ;
using Slb;
using Valtena.Engine;

/// <summary>The entries of the title, and the soft keys that their buttons are.</summary>
public static class TitleEntry
{
    public const int NewGame = 0, AutoSave = 1, Load = 2, Options = 3, Help = 4, Review = 5, Contact = 6, SocialPage = 7;

    /// <summary>[entry]: its key. The last two are no buttons in the rows.</summary>
    public static readonly int[] Keys = [14, 26, 16, 17, 15, 19];

    public const int ContactKey = 24, SocialPageKey = 25;

    /// <summary>Decides the current entry, whichever that is.</summary>
    public const int DecideKey = 18;
}

/// <summary>The title: a first tap, then a choice among its entries.</summary>
public partial class gameSystem
{
    static readonly long titleKeys = TitleEntry.Keys.Aggregate(1L << TitleEntry.DecideKey, static (keys, key) => keys | 1L << key);

    void RunTitle(GameLib app)
    {
        TitleDraw(app);
        TitleCtrl(app);
    }

    public void TitleCtrl(GameLib app)
    {
        // An open screen has the keys.
        if (Bridge.Instance.IsActive)
        {
            if ((app.joyTrg & (Keys.Back | Keys.Confirm)) != 0)
                Wk.menu_soft_key_button = true;
            return;
        }
        if (app.titleDialogEnd)
        {
            app.titleDialogEnd = false;
            PutTitleCursor(app.selNum);
            isBackOnTitle = true;
        }
        if (game_q_save_data == -1)
        {
            game_q_save_data = quick_save_chk(app) ? 1 : 0;
            if (game_q_save_data != 0 && shared_data._selNum == -1 && IsAutoSaveNewest(app))
                app.selNum = TitleEntry.AutoSave; // whoever went on with an older game would lose it at his first stop
        }
        shared_data.enable_vol = 1;
        app.title_jump = 0;
        if (app.genCnt >= 1)
            app.genCnt--;
        else
            bgm_req(app, Music.Title, 0);
        if (!app.titleDataLoadErr)
            FollowTitleCursor(app);
        if (!TakeTitleKeys(app))
            CountOnTitle(app);
        app.titleCtrlEnd = true;
    }

    /// <summary>The player's slots hold only older games. Whoever saves into one has the same game in both, written within a moment.</summary>
    bool IsAutoSaveNewest(GameLib app)
    {
        const int SecondsForBoth = 2;
        var files = Runtime.Current.Files;
        var saved = files.WrittenAt(RecordName(AutoSaveRecord));
        return Enumerable.Range(0, SaveSlot.Count).All(slot
            => !ExistSaveData(app, slot) || (saved - files.WrittenAt(RecordName(slot + FirstSlotRecord))).TotalSeconds > SecondsForBoth);
    }

    /// <summary>Puts the cursor of keys and pads on an entry.</summary>
    void PutTitleCursor(int entry)
    {
        shared_data._selNum = check_dim_key_csr_num = entry;
        check_dim_key_csr_num_chg_wait = -1;
    }

    /// <summary>The mouse takes the cursor along, so that keys mean what is lit.</summary>
    void FollowTitleCursor(GameLib app)
    {
        var lit = pointedKey == TitleEntry.ContactKey ? TitleEntry.Contact : Array.IndexOf(TitleEntry.Keys, pointedKey);
        if (lit >= 0)
            PutTitleCursor(lit);
        else if (shared_data._selNum == -1)
            PutTitleCursor(app.selNum);
        app.selNum = shared_data._selNum;
    }

    /// <summary>True when one of the rows' buttons was let go.</summary>
    bool TakeTitleKeys(GameLib app)
    {
        if (WaitForFirstTap(app) || !IsTitleUp(app) || TellOfKeptRecords(app) || TellOfLockedFolder(app))
            return false;
        if (MenuActTimeEndChk(app) && (app.joyOldOffTrg & titleKeys) != 0 && daily_bonus_flg == 0)
        {
            DecideOnTitle(app);
            return true;
        }
        if (app.gamPha == Pha.Title)
            TakeOtherTitleKeys(app);
        return false;
    }

    /// <summary>The first title of a run asks for a tap. One before the fades are over ends them.</summary>
    bool WaitForFirstTap(GameLib app)
    {
        var isFirstFrame = app.logo_cnt != -1;
        if (!isFirstFrame && !app.tapStartFlg)
            return false;
        sys_key_req(TouchKey.Confirm, -screen_ofx, -screen_ofy, screen_width, screen_height);
        if (GKey.GKEY.CheckGamePadDown("PauseButton") != 0)
            areKeysUsed = true; // he sees the cursor at once
        else if ((app.joyTrg & Keys.Confirm) == 0)
            return true;
        if (isFirstFrame)
            app.logo_cnt = -1;
        else if (IsTitleUp(app))
            app.tapStartFlg = false;
        else
        {
            app.fade_cnt = app.titleAnimTime = 0;
            FadeLogo(app, 0); // the next frame shows it whole
            return true;
        }
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        return true;
    }

    /// <summary>A button was let go.</summary>
    void DecideOnTitle(GameLib app)
    {
        app.genCnt = 0;
        var entry = ReleasedEntry(app);
        var hasMoved = entry != app.selNum;
        if (hasMoved)
            app.selNum = shared_data._selNum = entry;
        if (IsWithoutData(app, entry))
            TellNoData(app);
        else if (hasMoved && touch_mode == 0)
            snd_req_sub(app, Se.Cursor, AudioTable.CH_SE);
        else if (entry == TitleEntry.Review && Binding.Platform.ReviewPage.Length == 0)
            TellNoPage(app);
        else
            LeaveTitle(app);
    }

    void TellNoPage(GameLib app)
    {
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        TellOnTitle(app, TitleText.NoPage);
    }

    static int ReleasedEntry(GameLib app)
    {
        foreach (var entry in (ReadOnlySpan<int>)[TitleEntry.NewGame, TitleEntry.Help, TitleEntry.Load, TitleEntry.Options, TitleEntry.Review, TitleEntry.AutoSave])
            if ((app.joyOldOffTrg & 1L << TitleEntry.Keys[entry]) != 0)
                return entry;
        return app.selNum;
    }

    bool IsWithoutData(GameLib app, int entry)
        => (entry == TitleEntry.Load && app.ttlDsp == 0) || (entry == TitleEntry.AutoSave && game_q_save_data == 0);

    void LeaveTitle(GameLib app)
    {
        news_window_release();
        ClearSoftKeyLabels(app);
        app.joy_wait = 2;
        app.continue_flg = app.worpFlg = 0;
        app.efe_draw_flg = 0;
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        changeNextPhasePhaTit(app, app.selNum, 0);
    }

    /// <summary>The contact button and what has no button in the rows.</summary>
    void TakeOtherTitleKeys(GameLib app)
    {
        var isConfirmed = (app.joyTrg & Keys.Confirm) != 0 && daily_bonus_flg == 0;
        if ((app.joyOldOffTrg & 1L << TitleEntry.ContactKey) != 0 || (isConfirmed && app.selNum == TitleEntry.Contact))
        {
            if (Binding.Platform.ContactPage.Length == 0)
            {
                TellNoPage(app);
                return;
            }
            snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
            app.gamPha = Pha.Contact;
            bgm_stop(app);
            app.genCnt = 15;
        }
        else if ((app.joyTrg & 1L << TitleEntry.SocialPageKey) != 0 || (isConfirmed && app.selNum == TitleEntry.SocialPage))
        {
            snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
            app.gamPha = Pha.SocialPage;
        }
    }

    void CountOnTitle(GameLib app)
    {
        if (app.fade_cnt >= 1)
            app.fade_cnt--;
        else if (app.titleAnimTime >= 1)
            app.titleAnimTime--;
        if (otoiawase_wait >= 1)
        {
            otoiawase_wait--;
            app.joyTrg = 0;
        }
    }

    /// <summary>Enters what an entry leads to.</summary>
    public void changeNextPhasePhaTit(GameLib app, int selNum, int isTitle)
    {
        switch (selNum)
        {
            case TitleEntry.NewGame:
                app.gamPha = Pha.NewGame;
                start_menu_init(app);
                break;
            case TitleEntry.AutoSave:
                GoOnFromAutoSave(app);
                break;
            case TitleEntry.Load:
                BeginTitleScreen(app, Pha.LoadOpen, 1);
                app.not_flip_cnt = 1;
                LightLoadScreen(app);
                break;
            case TitleEntry.Options:
                BeginTitleScreen(app, Pha.OptionsOpen, 4);
                app.not_flip_cnt = 1;
                app.sftKeyChg = app.selOpt = app.selOptSta = 0;
                break;
            case TitleEntry.Help:
                BeginTitleScreen(app, Pha.HelpOpen, 3);
                app.help_idx = app.help_sub_idx = 0;
                app.help_idx_sta = 0;
                app.sftKeyChg = 0;
                break;
            case TitleEntry.Review:
                app.gamPha = Pha.ReviewOpen;
                app.title_jump = 1;
                app.not_flip_cnt = 1;
                HideLogo(app);
                break;
        }
    }

    /// <summary>The menus' backdrop fades in over the title.</summary>
    void BeginTitleScreen(GameLib app, int phase, int group)
    {
        app.gamPha = phase;
        app.title_jump = 1;
        app.selGrp = app.selSys = group;
        app.menuBackFadeTime = 8;
        HideLogo(app);
    }

    void GoOnFromAutoSave(GameLib app)
    {
        if (!game_load(app, AutoSaveSlot))
        {
            game_q_save_data = 0;
            TellNoData(app);
            return;
        }
        bgm_stop(app);
        snd_stop(app, AudioTable.CH_BGM);
        FreeTitlePictures(app);
        app.not_flip_cnt = 2;
    }
}
