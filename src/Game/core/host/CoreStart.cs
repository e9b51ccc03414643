using Valtena.Engine;

/// <summary>What happens once, between the making of the core and its first step. Saved records are read later, while the game boots.</summary>
public partial class gameSystem
{
    /// <summary>The system record of a first start, where it is not 0.</summary>
    static readonly (int Place, sbyte Value)[] firstOptions =
    [
        (SysByte.MusicVolume, 50), (SysByte.EffectVolume, 50), (SysByte.Vibration, 1),
        (SysByte.MoveMode, 2), (SysByte.PadAlpha, 100), (SysByte.ButtonAlpha, 100), (SysByte.TapEffect, 1),
        (SysByte.TextSpeed, 2), (SysByte.Encounters, 2), (SysByte.SaveShortcut, 1), (SysByte.MenuStaysOpen, 1),
        (SysByte.MiniMapSize, 1), (SysByte.MiniMapStep, 1), (SysByte.MiniMapAlpha, 6),
        (SysByte.Difficulty, 1), (SysByte.BattleEffects, 1), (SysByte.RememberCommand, 1),
        (SysByte.Quality, 1), (SysByte.BootCounter, 1), (SysByte.RouletteLimit, 99), (SysByte.DailyQuestsAccepted, 1),
    ];

    public void game_sys_init()
    {
        key_old_posi_work_init();
        sys_key_init(VirtualScreen.Height, VirtualScreen.Width);
        obj_del_flg_ini();
        sjis_tbl_set();
        appCanvas(gameLibWork);
        menu_work_init();
    }

    void appCanvas(GameLib app)
    {
        app.sftKeyChg = app.sftKeyChg2 = -1;
        _setSoftLabel(app, 0, "", 0);
        _setSoftLabel(app, 1, "", 0);
        StartRandomStreams(app);
        SetFirstOptions(app);
        SetFirstValues(app);
        Array.Copy(GDATA.GDAT.chr_name_tbl, app.ply_name_tbl, 7);

        g2d_init(screen_width, screen_height);
        set_font_type(0);
        app.kazuSmallSize = (byte)str_getWidth("1");
        initImgCtrl();
        version_data_init();
        InitEvePtnCtrl();
        InitMapLightCtrl();
        DeclareBattleLines();
        SMINC_Init();
        DollSystem.DollCtrl.Init();
        FindEffects(app);
    }

    /// <summary>What moves pictures, figures and the camera lies in the scene; a part that is missing there does nothing.</summary>
    void FindEffects(GameLib app)
    {
        var scene = Runtime.Current.Scene;
        var managers = scene.Find("EffectManager");
        effectManager = managers?.Get<EffectManager>();
        charaMoveManager = managers?.Get<CharaMoveManager>();
        MakeBattleView(app);
        (whiteFog, heatFog) = (GetCamera<WhiteFog>(), GetCamera<HeatFog>());
        efe_all_reset(app);
    }

    /// <summary>Every start has other numbers. The gacha's stream goes into the system record, from where later starts take it.</summary>
    static void StartRandomStreams(GameLib app)
    {
        var now = Runtime.Current.Clock.Now();
        set_seed(app, 1, now.Millisecond + 1);
        set_seed(app, 0, now.Second * 1000 + now.Millisecond + 1);
        rand_next(app, now.Minute);
    }

    void SetFirstOptions(GameLib app)
    {
        const int HiddenSwitches = 7;
        Array.Clear(app.sys_save);
        foreach (var (place, value) in firstOptions)
            app.sys_save[place] = value;
        app.sys_save.AsSpan(SysByte.HiddenSwitches, HiddenSwitches).Fill(1);
        icade_btn_data_init();
        long[][] words = [app.srnd_x, app.srnd_y, app.srnd_z, app.srnd_w];
        for (var i = 0; i < words.Length; i++)
            bdat_set(app, app.sys_save, SysByte.GachaRandom + 4 * i, (int)words[i][1], 4);
    }

    void SetFirstValues(GameLib app)
    {
        Array.Fill(shared_data.all_img, -1);
        (app.fontHeight, app.huti_alpha, app.draw_req_alpha) = (15, 255, 100);
        app.soubiHelmParam = app.soubiWepParam = app.soubiAmrParam = -1;
        app.bup_read_idx = app.previousBtlField = -1;
        app.btlMapQualitySetting = CGSYS.CHK_GSYS.NotSet;
        app.shadow_use_flg = true;
        app.item_chk_cnt = 1;
        app.tapStartFlg = true;
        app._init_flg = 1;
    }

    /// <summary>Ends the pictures that glide.</summary>
    public void initImgCtrl()
    {
        for (var i = 0; i < imgCtrl.Length; i++)
        {
            imgCtrl[i]?.Exit();
            imgCtrl[i] = new ImgCtrl();
        }
    }

    public void version_data_init()
    {
        for (var i = 0; i < ver_data.Length; i++)
            ver_data[i] = new VersionData();
    }
}
