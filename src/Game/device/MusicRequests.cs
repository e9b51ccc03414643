using Slb;
using Valtena.Engine;

// What the game asks for to be heard and felt. The options decide whether it is.
public partial class gameSystem
{
    /// <summary>The last effect of channel 1, and the steps for which it is not played again there.</summary>
    int plyKeepSe;
    sbyte plyKeepSeTime;

    bool IsSoundOn(GameLib app, int volume) => app.sys_save[volume] != 0 && app.sys_save[SysByte.Mute] == 0;

    // Music

    /// <summary>Steps after which a place's music begins: a scene on arrival or after a fight often has music of its own, which may be playing already.</summary>
    const int PlaceMusicWait = 24;

    /// <summary>Plays music, at once or after some steps.</summary>
    public void bgm_req(GameLib app, int no, int wait)
    {
        // As a music number: remember what plays now
        const int RememberMusic = 100;
        if (no == -1)
            return;
        if (no == RememberMusic)
        {
            app.bk_bgm = (short)shared_data.bgm_no;
            return;
        }
        if (wait < 1)
        {
            bgm_req_wait = 0;
            if (IsSoundOn(app, SysByte.MusicVolume))
            {
                SndDrv.bgm_clip_set(no, ClipOfMusic(app, no));
                SndDrv.bgm_req(no);
            }
            shared_data.bgm_no = no;
        }
        else if (IsHeard(app, no))
            (bgm_req_wait, shared_data.bgm_no) = (0, no); // who turns round behind a door hears nothing else in between
        else if (bgm_req_wait == 0 || no != bgm_req_wait_no)
            (bgm_req_wait, bgm_req_wait_no) = (wait, no);
    }

    bool IsHeard(GameLib app, int no) => no == SndDrv.old_bgm_no && Glb.Wk.mcamAudioSource.Clip?.Name == ClipOfMusic(app, no);

    /// <summary>Towns share one number, and so do mines and ruins. But most places have a tune of their own for it.</summary>
    string? ClipOfMusic(GameLib app, int no)
    {
        var map = app.scr_hensu[Hensu.Map];
        return (uint)map < MapCount && map_bgm_tbl[map] == no && GDATA.GDAT.map_tune_tbl[map] is { Length: > 0 } clip
            ? clip
            : Glb.GTbl.sample_table.ElementAtOrDefault(no)?.name;
    }

    public void bgm_stop(GameLib app)
    {
        snd_stop(app, AudioTable.CH_BGM);
        shared_data.bgm_no = -1;
    }

    public static void bgm_req_ctrl_init() => bgm_req_wait = 0;

    /// <summary>A scene sets the stage in the dark, or lets the picture come up, and may ask for music of its own meanwhile.</summary>
    static bool IsSceneOpening(GameLib app)
        => app.scr_msg_idx != -1 && app.scr_msg_wait is MsgWait.Nothing or MsgWait.Moves
            && (app.scr_flg[Flg.HideView] != ViewFill.None || app.efe_draw_flg is Efe.FadeFromBlack or Efe.FadeFromWhite);

    /// <summary>Once a step: makes the request that has waited long enough.</summary>
    public void bgm_req_ctrl(GameLib app)
    {
        if (bgm_req_wait > 0 && !IsSceneOpening(app) && --bgm_req_wait == 0)
            bgm_req(app, bgm_req_wait_no, 0);
    }

    /// <summary>Once a step: the music returns after a jingle.</summary>
    public void jingle_play_chk()
    {
        if (IsSoundOn(gameLibWork, SysByte.MusicVolume))
            SndDrv.jingle_play_chk();
    }

    // Effects

    /// <summary>Plays an effect (channels 1 and 2) or a jingle (3 and 4).</summary>
    public void snd_req_sub(GameLib app, int no, int ch)
    {
        if (ch == AudioTable.CH_SE && !IsSeReqOk(no))
            return;
        if (IsSoundOn(app, ch is AudioTable.CH_SE or AudioTable.CH_SE2 ? SysByte.EffectVolume : SysByte.MusicVolume))
            SndDrv.se_req(no, ch);
        if (ch == AudioTable.CH_SE)
            PlyKeepSeSet(no);
    }

    public void snd_stop(GameLib app, int ch)
    {
        if (ch == AudioTable.CH_BGM)
            bgm_req_wait = 0;
        if (ch == AudioTable.CH_SE && app.isSeStopCancel)
            app.isSeStopCancel = false;
        else
            SndDrv.se_stop(ch);
    }

    /// <summary>False for two steps after channel 1 has played the same effect.</summary>
    public bool IsSeReqOk(int no) => no != plyKeepSe || plyKeepSeTime == 0;

    public void PlyKeepSeSet(int no) => (plyKeepSe, plyKeepSeTime) = (no, 2);

    /// <summary>At the end of every step.</summary>
    public void PlyKeepSeCtrl()
    {
        if (plyKeepSeTime != 0)
            plyKeepSeTime--;
    }

    /// <summary>The options changed the volumes.</summary>
    public void snd_vol_chg(GameLib app)
    {
        shared_data.sound_main_vol = app.sys_save[SysByte.MusicVolume] / 100f;
        SndDrv.vol_set(shared_data.sound_main_vol, app.sys_save[SysByte.EffectVolume] / 100f, app.sys_save[SysByte.VoiceVolume] / 100f);
    }

    /// <summary>One of the volumes, in percent: 0 music, 1 effects, 2 voices.</summary>
    public void snd_vol_chg_idx(GameLib app, int idx, int vol, int option_mode)
    {
        const float AsItIs = -1;
        SndDrv.vol_set(Volume(0), Volume(1), Volume(2));

        float Volume(int group) => group == idx ? vol / 100f : AsItIs;
    }

    // Vibration

    /// <summary>Asks for one pulse, however long the time; 99 is none.</summary>
    public void vib_time_set(GameLib app, int time)
    {
        if (time != 99 && app.sys_save[SysByte.Vibration] != 0)
            app.vib_cnt = 1;
    }

    /// <summary>Once a step. Only game pads can shake.</summary>
    public void vib_ctrl()
    {
        if (gameLibWork.vib_cnt < 1)
            return;
        gameLibWork.vib_cnt--;
        Runtime.Current.Backend.Rumble(0.6f, 0.15);
    }
}
