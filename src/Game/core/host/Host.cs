using Glb;
using RoREZ;
using Slb;
using Valtena.Engine;

/// <summary>How the game begins, and what happens in each displayed frame: one game step, or several of which the last is seen.</summary>
public partial class GSYS
{
    const int FirstPicture = 12;

    /// <summary>Steps without a key after which what nobody needs any more is to go.</summary>
    const int IdleSteps = 900;

    /// <summary>The running host.</summary>
    public static GSYS? get;

    /// <summary>The screen layer is wanted; and it is there.</summary>
    public static bool rorez_init, rorez_init_on;

    protected override void OnCreated()
    {
        get = this;
        Wk.GameMode = (int)En.GameModeinit;
        Wk.base_camera = Object;
        Wk.main_camear = Object.Get<Camera>()!;
        Wk.mcamAudioSource = Object.Get<AudioSource>()!;
        SndDrv.snd_init();
        SndDrv.snd_table_set(GTbl.sample_table, 0, 0, 0);
        SndDrv.snd_table_trans();
        Wk.touch_particle = Object.Scene.Find("Particle")?.Get<ParticleScript>();

        Wk.game_system = new gameSystem { camera = Wk.main_camear };
        Wk.game_system.game_sys_init();
        Runtime.Current.HostStep = Step;
        ScreenShotManager.Create("Valtena");
        var files = Runtime.Current.Files;
        if (NoticeCache.Server.Length > 0)
            _ = Task.Run(() => NoticeCache.Renew(files));
    }

    protected override void OnDestroyed()
    {
        Runtime.Current.HostStep = null;
        Wk.game_system.DestroyMapLightCtrl();
        Wk.game_system.cancellationTokenSource.Cancel();
    }

    void Step()
    {
        var core = Wk.game_system;
        if (Runtime.Current.Clock.IsResting = IsHeld(core))
        {
            DrawBlack(core);
            return;
        }
        LetScreensGoOn();
        do
            GameStep(core);
        while (core.not_render_flg != 0);
        StartMapTask(core);
    }

    void GameStep(gameSystem core)
    {
        var app = core.gameLibWork;
        if (app.msg_not_clr_cnt > 0)
            app.msg_not_clr_cnt--;
        deleteSceneObject(-1, -1);
        BeginDrawing(core);
        if (!Wk.menu_soft_key_draw || (app.title_jump == 0 ? app.menuFadeTime : app.menuBackFadeTime) == 0)
            Wk.menu_soft_key_draw_onetime = Wk.menu_soft_key_draw;
        Wk.GameMode = system_exec(Wk.GameMode);
        UpdateTolvaAds();
        CountIdleSteps(core);
        UnloadWhileLoading(app);
        core.not_flip_cnt_ctrl();
        EndDrawing(core);
    }

    /// <summary>One step in a running mode; answers the next mode. The first frame only loads the picture of the start.</summary>
    static int system_exec(int mode)
    {
        switch ((En)mode)
        {
            case En.GameModeinit:
                Wk.game_system.image_set_tbl(FirstPicture);
                return (int)En.GameModeStart;
            case En.GameModeStart:
                AddScreens();
                Wk.game_system.game_exec();
                break;
        }
        return mode;
    }

    static void AddScreens()
    {
        if (!rorez_init || rorez_init_on)
            return;
        (rorez_init, rorez_init_on) = (false, true);
        Wk.base_camera.Add<Manager>();
    }

    static void CountIdleSteps(gameSystem core)
    {
        if (core.no_sys_touch_cnt != -1)
            core.no_sys_touch_cnt = Math.Min(core.no_sys_touch_cnt + core.no_sys_touch_cnt_add, IdleSteps);
        core.no_sys_touch_cnt_add = 0;
        if (core.no_sys_touch_cnt < IdleSteps || core.Scr_lock_chk_gsys(core.gameLibWork))
            return;
        core.no_sys_touch_cnt = -1;
        res_unload_req_flg = 3;
    }

    static void BeginDrawing(gameSystem core)
    {
        core.req_init();
        core.g2d_req_init(core.layer_zoom[core.cam_layer], -1);
    }

    static void EndDrawing(gameSystem core)
    {
        core.req_flush(1, false, 0);
        core.req_end();
    }

    static void DrawBlack(gameSystem core)
    {
        const int HalfBlack = 128 << 24;
        deleteSceneObject(-1, -1);
        BeginDrawing(core);
        core.fillRectRGB(0, 0, VirtualScreen.Width, VirtualScreen.Height, HalfBlack, 0, 1);
        EndDrawing(core);
    }

    void StartMapTask(gameSystem core)
    {
        if (core.load_make_flg == 0)
            return;
        core.load_pha = (sbyte)(core.load_make_flg == 2 ? 2 : 1);
        if (core.load_make_flg is 1 or 2)
            StartTask(core.map_res_read());
        core.load_make_flg = 0;
    }
}

public partial class gameSystem
{
    /// <summary>The host is to start the loading of a map (2: from its second part), and how far that is; 0 for done.</summary>
    public sbyte load_make_flg, load_pha;
}
