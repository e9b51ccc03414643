using Valtena.Engine;

/// <summary>From the start of the program to the title: records, options, glyphs, the splash.</summary>
public partial class gameSystem
{
    /// <summary>The version as players see it, without its points, and that of the resources.</summary>
    public string ver_str = "", ver_str2 = "", ver_str_res = "";

    /// <summary>False while the records cannot be used: then nothing may follow.</summary>
    bool RunBoot(GameLib app)
    {
        // Steps of the boot phase (gamMod)
        const int BootBegin = 0, BootRecords = 20, BootOptions = 3, BootMark = 1, BootDone = 2;
        ClearSoftKeyLabels(app);
        FillScreen(app, Rgb.Black);
        __setColor(app, Rgb.White);
        switch (app.gamMod)
        {
            case BootBegin:
                shared_data.sys_window_flg = SysWindow.Boot;
                app.gamMod = BootRecords;
                goto case BootRecords;
            case BootRecords:
                if (!AreRecordsReady(app))
                {
                    _drawStringCenter("セーブデータを開けません。ほかのプログラムが使っていないか確かめてください。", 568, 310);
                    return false;
                }
                app.gamMod = BootOptions;
                goto case BootOptions;
            case BootOptions:
                if (HasSystemRecord(app))
                    TakeOptionsOver(app);
                else
                    BeginFirstStart(app);
                app.gamMod = BootMark;
                goto case BootMark;
            case BootMark:
                if (app.sys_save[SysByte.Initialised] != 1)
                {
                    app.sys_save[SysByte.Initialised] = 1;
                    SaveSystemRecord(app);
                }
                app.gamMod = BootDone;
                goto case BootDone;
            case BootDone:
                EndBoot(app);
                break;
        }
        return true;
    }

    bool AreRecordsReady(GameLib app)
    {
        // Steps between two looks at a record that another program keeps shut
        const int StepsBetweenLooks = 60;
        if (shared_data.err_code == 0 || app.sysTim % StepsBetweenLooks == 0)
            _initRecordStore(app);
        return shared_data.err_code == 0;
    }

    bool HasSystemRecord(GameLib app)
        => !app.gamIniFlg && getRecord(app, SystemRecord, app.any_buff, GameLib.SystemRecordLength) > 0 && app.any_buff[SysByte.Initialised] != 0;

    void TakeOptionsOver(GameLib app)
    {
        getRecord(app, SystemRecord, app.sys_save, GameLib.SystemRecordLength);
        MendOptions(app);
        snd_vol_chg(app);
        key_pos_chg((short)bdat_get(app, app.sys_save, SysByte.PadX, 2), (short)bdat_get(app, app.sys_save, SysByte.PadY, 2));
        long x = Word(0), y = Word(1), z = Word(2), w = Word(3);
        if ((x | y | z | w) != 0)
        {
            set_seed(app, 1, x, y, z, w);
            return;
        }
        set_seed(app, 1, Runtime.Current.Clock.Now().Millisecond + 1);
        KeepGachaRandom(app);
        SaveSystemRecord(app);

        long Word(int number) => (uint)bdat_get(app, app.sys_save, SysByte.GachaRandom + 4 * number, 4);
    }

    /// <summary>Puts the state of the gacha's random numbers into the system record.</summary>
    public void KeepGachaRandom(GameLib app)
    {
        bdat_set(app, app.sys_save, SysByte.GachaRandom, (int)app.srnd_x[1], 4);
        bdat_set(app, app.sys_save, SysByte.GachaRandom + 4, (int)app.srnd_y[1], 4);
        bdat_set(app, app.sys_save, SysByte.GachaRandom + 8, (int)app.srnd_z[1], 4);
        bdat_set(app, app.sys_save, SysByte.GachaRandom + 12, (int)app.srnd_w[1], 4);
    }

    /// <summary>The system record keeps the values that the core has started with.</summary>
    void BeginFirstStart(GameLib app)
    {
        app.gamIniFlg = false;
        Array.Clear(app.scr_flg);
        Array.Clear(app.scr_hensu);
        app.sys_save[SysByte.TermsAccepted] = 1;
        kakin_dat_init(app);
        InitTicket(app);
        RouletteDatInit(app);
        kakin_dat_read(app);
        RouletteDatRoad(app);
        snd_vol_chg(app);
    }

    void EndBoot(GameLib app)
    {
        app.get_res_mode = 1;
        app.get_res_mode_idx = 0;
        app.gamPha = Pha.Splash;
        app.logoFadeTime = 10;
        app.draw_gage_len = 0;
        app.fade_cnt = -1;
        app.fade_read_flg = false;
        shared_data.key_spr_not_draw = 1;
        PrepareStick(app);
        icade_active = app.sys_save[SysByte.StickActive] != 0;
        shared_data._selNum = -1;
        GSYS.get?.CreateTolvaAds();
    }

    /// <summary>Buttons of the external stick: as assigned, or the usual ones when something is missing.</summary>
    void PrepareStick(GameLib app)
    {
        if (icade_btn_data_init_chk())
            icade_btn_data_init();
        icade_joy_data_work_set();
    }

    /// <summary>Two seconds at least, between a fade in and a fade out.</summary>
    void RunSplash(GameLib app)
    {
        const double SplashSeconds = 2;
        var now = Runtime.Current.Clock.RealSinceStart();
        if (!app.fade_read_flg)
        {
            app.logoTime = (float)now;
            char_font_set(app, 128);
            app.fade_read_flg = true;
        }
        if (app.logoFadeTime2 == 0 && now - app.logoTime >= SplashSeconds && ++app.fade_cnt >= 5)
            app.logoFadeTime2 = 10;
        init_start_draw(app, 0);
        if (app.logoFadeTime != 0)
        {
            VeilScreen(app.logoFadeTime * 255 / 10);
            app.logoFadeTime--;
        }
        else if (app.logoFadeTime2 != 0)
        {
            VeilScreen((11 - app.logoFadeTime2) * 255 / 10);
            if (--app.logoFadeTime2 == 0)
                app.gamPha = Pha.Versions;
        }
    }

    /// <summary>For those who don't want to look at the splash: it ends once everything is read.</summary>
    public void SkipSplash(GameLib app)
    {
        if (app.gamPha == Pha.Splash && app.fade_read_flg && app.get_res_mode == 0)
            app.gamPha = Pha.Versions;
    }

    void RunVersions(GameLib app)
    {
        game_q_save_data = -1;
        _setSoftLabel(app, 0, "", 0);
        (app.sftKeyChg, app.sftKeyNum) = (-1, 0);
        ReadVersions(app);
        init_start_end();
        app.sys_save[SysByte.BattleLoading] = 0;
        SaveSystemRecord(app);
        GSYS.rorez_init = true; // from the next frame on there are screens
        RunBootCounter(app);
    }

    void ReadVersions(GameLib app)
    {
        // Stands behind the version: where this edition comes from
        const string StoreLetter = "g";
        var version = (typeof(gameSystem).Assembly.GetName().Version?.ToString(3) ?? "1.0.0") + StoreLetter;
        ver_str = "Ver." + version;
        ver_str2 = PeriodDelete(version);
        ver_str_res = ResourceVersion(app);
    }

    /// <summary>The beginning of a text file, up to its second colon. No file, no text.</summary>
    string ResourceVersion(GameLib app)
    {
        const int Longest = 50;
        var length = Math.Clamp(file_read("set1_150", app.any_buff, 0, app.any_buff.Length, 0), 0, Longest);
        var text = System.Text.Encoding.UTF8.GetString(AsBytes(app.any_buff)[..length]);
        var first = text.IndexOf(':');
        var second = first < 0 ? -1 : text.IndexOf(':', first + 1);
        return second < 0 ? text : text[..second];
    }

    void RunBootCounter(GameLib app)
    {
        app.gamPha = Pha.TitleSetUp;
        ref var counter = ref app.sys_save[SysByte.BootCounter];
        if (counter <= 2)
        {
            counter = (sbyte)(counter == 0 ? 2 : counter - 1);
            SaveSystemRecord(app);
        }
        app.genCnt = 0;
        SetUpTitle(app);
    }

    /// <summary>Takes the words off both soft keys.</summary>
    void ClearSoftKeyLabels(GameLib app)
    {
        _setSoftLabel(app, 1, "", 0);
        _setSoftLabel(app, 0, "", 0);
        (app.sftKeyChg, app.sftKeyNum, app.sftKeyChg2, app.sftKeyNum2) = (-1, 0, -1, 0);
    }
}
