using System.Numerics;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

/// <summary>Sounds, effects and quests for scripts, and what the keys ask of a message.</summary>
public partial class gameSystem
{
    /// <summary>Music (track 0) or a sound. Music 95 is the map's, 98 the remembered one; 99 remembers and stops, 100 remembers.</summary>
    public void scr_snd_req(GameLib app, int track, int num)
    {
        const int OfMap = 95, Remembered = 98, RemembersAndStops = 99, Remembers = 100;
        if (track != 0)
        {
            snd_req_sub(app, num, track == 1 ? 1 : 4);
            return;
        }
        if (num is RemembersAndStops or Remembers)
            app.bk_bgm = shared_data.bgm_no;
        if (num == OfMap)
        {
            app.scr_hensu[Hensu.Music] = -1;
            map_bgm_req_set(app);
        }
        if (num == RemembersAndStops)
            bgm_stop(app);
        else if (num != Remembers)
            bgm_req(app, num == Remembered ? app.bk_bgm : num, 0);
    }

    public int ChgSoundSeIdx(int hiki) => hiki + 13;

    /// <summary>Makes an effect at once: at a place, for a fighter (tagIdx - 1) or for nobody, on a line of the battle (sAreaY).</summary>
    /// <param name="rot_y">180: seen from the other side.</param>
    public SceneObject? efe_particle_set_sub(
        GameLib app, int no, Vector3 efePos, float rot_y, float x_vec, Vector3 tag, Vector3 tag2, string par_name, int tagIdx,
        bool mo_flg, int sAreaY)
    {
        const int OtherSide = 180;
        if (!HasEffect(no))
            return null;
        var target = tagIdx - 1;
        AimEffects(app, target, efePos);
        var option = new EffectDataOption(
            isFirstRequest: mo_flg,
            isAllTop: target >= 0 && app.btl_chr_size[target] == EnemySize.All,
            isLiteParticleReq: IsLiteParticleReq(no),
            isEffectReverse: rot_y == OtherSide,
            cameraLayerIdx: cam_layer,
            sortingLayerLineIdx: sAreaY,
            isTargetWorld: target < 0);
        return particleSclipt2.make_particle2(no, target, efePos, 1, tag, tag2, option, par_name);
    }

    // A quest that somebody offers

    public void SubQuestOrderDataSet(GameLib app)
    {
        if (Bridge.Instance.IsActive)
            return;
        (app.mes_quest_data_draw, app.mes_quest_data_draw_flg) = (1, true);
        app.sftKeyChg2 = 0; // the log stays closed
        Bridge.Instance.FadeSpeed = 10;
        Bridge.Instance.RoREZBegin(EPrefab.Menu_Quest_Order, 0, app.scr_hensu[Hensu.QuestOrderPhase], ETransition.FadeLayer);
    }

    public void SubQuestOrderEnd(GameLib app)
    {
        (app.mes_quest_data_draw, app.mes_quest_data_draw_flg) = (0, false);
        if (!Bridge.Instance.IsActive)
            return;
        Bridge.Instance.FadeSpeed = 8;
        Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
    }

    public void QuestPanelMissionChk(GameLib app) { }

    // The message and the keys

    /// <summary>This frame confirms the page.</summary>
    public bool IsScrMsgSelect(GameLib app)
    {
        if (app.scr_msg_wait != MsgWait.Nothing && app.next_key_wait_off)
        {
            app.scr_msg_put_cnt = app.scr_msg_cnt_max;
            return true;
        }
        var hasText = app.msg_null_flg == 0;
        if (hasText && !app.mov_next_flg && app.msgSendWait == 0
            && (IsConfirmed(app) || (app.scr_tbox_msg_flg != 0 && (IsButtonDownSoftKey(SoftKey.NextPage) || app.SyousaiSel != 0))))
            return true;
        if (!hasText && (app.efe_draw_flg & Efe.IsOver) != 0 && app.efe_draw_key_wait == 0)
            return true;
        return app.scr_hensu[Hensu.DoubleSpeed] != 0 && !IsMovePending(app);
    }

    static bool IsConfirmed(GameLib app) => ((app.joyCnt | app.joyCntPad) & Keys.Confirm) != 0;

    /// <summary>Somebody is on his way, and not only the one whose event comes when he arrives.</summary>
    static bool IsMovePending(GameLib app) => app.move_chr_cnt != 0 && !(app.move_chr_cnt == 1 && app.move_aft_eve != -1);

    /// <summary>The running event may be skipped now.</summary>
    public bool scr_skip_chk(GameLib app)
        => app.scr_flg[Flg.NoSkip] == 0 && app.scr_hensu[Hensu.EventKind] is EventKind.Message or EventKind.MapMessage or EventKind.Inn
            && app.rireki_disp_flg == 0 && app.mes_worp_flg == 0 && app.scr_hensu[Hensu.MessageGameState] == 0
            && (app.scr_msg_idx != -1 || app.scr_msg_wait != MsgWait.Nothing) && app.scr_msg_wait != MsgWait.Choice;

    /// <summary>The button of the message log: modes 0 to 2 ask for three buttons of the pad.</summary>
    public bool hp_history_btn_chk(GameLib app, int mode) => mode switch
    {
        0 => Input_GetButtonDown(PadKey.RB),
        1 => app.c_menu_return[1] == LogKey && Input_GetButtonDown(PadKey.LB),
        2 => Input_GetButtonDown(PadKey.B),
        _ => false,
    };

    /// <summary>The second soft key opens the log (sftKeyChg2).</summary>
    const int LogKey = 12;

    /// <summary>Whether an icon shows during an event.</summary>
    public bool isDrawMenuIcon(GameLib app, int type)
        => type != LogKey || !(app.scr_hensu[Hensu.EventKind] is (>= EventKind.BoardShip and <= EventKind.LeaveAirship2) or EventKind.BoardThirdVehicle or EventKind.LeaveThirdVehicle || app.mes_quest_data_draw != 0);

    /// <summary>Place of the next "%" with a letter, -1 when there is none within so many bytes.</summary>
    public int next_command_search(GameLib app, int idx, char command, int area)
    {
        var isInside = false;
        if (area < 1 || idx + 1 >= app.all_scr_size)
            return -1;
        while (true)
        {
            var isSign = get_byte_code(app, idx) == '%';
            if (isSign && !isInside && get_byte_code(app, idx + 1) == command)
                return idx;
            isInside ^= isSign;
            var step = isSign ? 2 : 1;
            if (area < step + 1 || idx + step + 1 >= app.all_scr_size)
                return -1;
            (idx, area) = (idx + step, area - step);
        }
    }

    /// <summary>The speaker's portrait stays for the next page, unless the page changes the picture.</summary>
    public void HoseiBupNameEnN(GameLib app)
    {
        const int NextPageSays = 998;
        var changesPicture = false;
        for (var line = 0; line <= Math.Min(app.scr_msg_line, app.scr_msg.Length - 1); line++)
            changesPicture |= app.scr_msg[line]?.Contains("*E(") == true;
        if (m_IsBupKeep && !changesPicture)
            app.bup_not_clr = true;
        else
            app.name_win_cod = app.name_win_chg = NextPageSays;
    }

    public void DeleteBustupBase(GameLib app) => image_delete(app, ImageSlot.Faces, ImageSlot.Faces + 1, ImageSlot.Faces + 2);
}
