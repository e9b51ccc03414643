using RoREZ;
using RoREZ.Config;

/// <summary>What a line of the log is (scr_keep_name_idx).</summary>
file static class LogLine
{
    public const short Speaker = 1, Blank = 2, Text = -1;
}

/// <summary>What was said, to be read again.</summary>
public partial class gameSystem
{
    /// <summary>The page goes into the log: the speaker first, a blank line where nobody speaks.</summary>
    public void msg_rireki_set(GameLib app)
    {
        if (app.scr_tbox_msg_flg != 0)
            app.save_now_scr_msg[0] = "";
        var hasSpeaker = app.name_win_chg != NoName;
        var isBlankDue = !hasSpeaker && IsBlank(app.save_now_scr_msg[0]);
        for (var i = 0; i < app.save_now_scr_msg.Length; i++)
        {
            if (app.save_now_scr_msg[i] is { } text && text is not ("" or " "))
            {
                if (isBlankDue)
                    Log("", LogLine.Blank);
                isBlankDue = false;
                Log(text, i == 0 && hasSpeaker ? LogLine.Speaker : LogLine.Text);
                (app.keep_scr_name, app.keep_scr_name_idx) = (text, hasSpeaker ? app.name_win_chg : -1);
            }
            app.save_now_scr_msg[i] = app.now_scr_msg[i] = "";
        }
        app.key_zero_cnt_time = 0;

        void Log(string line, short kind)
        {
            chk_rireki_max(app);
            (app.scr_keep_msg[app.scr_keep_msg_idx], app.scr_keep_name_idx[app.scr_keep_msg_idx]) = (line, kind);
            app.scr_keep_msg_idx++;
        }
    }

    /// <summary>Room for one more line.</summary>
    public void chk_rireki_max(GameLib app)
    {
        if (app.scr_keep_msg_idx < app.scr_keep_msg.Length)
            return;
        app.scr_keep_msg.AsSpan(1).CopyTo(app.scr_keep_msg);
        app.scr_keep_name_idx.AsSpan(1).CopyTo(app.scr_keep_name_idx);
        app.scr_keep_msg_idx = (short)(app.scr_keep_msg.Length - 1);
    }

    public void rireki_init(GameLib app)
    {
        var bridge = Bridge.Instance;
        bridge.FadeSpeed = 10;
        if (bridge.IsActive)
        {
            bridge.SetInteractableOtherLayer(1, false);
            bridge.RoREZAdd(EPrefab.Menu08_Rireki, 1, 1, ETransition.FadeLayer);
        }
        else
            bridge.RoREZBegin(EPrefab.Menu08_Rireki, 0, 1, ETransition.FadeLayer);
        app.sftKeyChg = app.sftKeyChg2 = 0;
        (app.rireki_disp_flg, app.rireki_key_wait, app.scr_msg_skip_disp_flg, app.SyousaiSel) = (1, 2, 0, 0);
    }

    /// <summary>While the log is open.</summary>
    public void rireki_draw(GameLib app)
    {
        app.scr_msg_draw_cnt = 0;
        (app.not_key_zero_cnt_time, app.key_zero_cnt_time) = (3, 0);
        shared_data.sys_window_flg = (shared_data.sys_window_flg & ~1) | SysWindow.Loading;
        if (app.rireki_key_wait > 0)
            app.rireki_key_wait--;
        else
        {
            BeginNextLayer();
            app.sftKeyChg = 2;
            if ((app.joyTrg & (Keys.Back | Keys.Confirm | Keys.Second)) != 0 || Input_GetButtonDown(PadKey.LB)) // what has opened it closes it, too
                CloseLog(app);
        }
        cock_waku_draw(app);
    }

    void CloseLog(GameLib app)
    {
        snd_req_sub(app, Se.Decide, Slb.AudioTable.CH_SE);
        app.rireki_disp_flg = 0;
        (app.sftKeyChg, app.sftKeyChg2) = (0, Scr_lock_chk(app) != 0 ? LogKey : 0);
        shared_data.sys_window_flg &= ~SysWindow.Loading;
        if (app.itemIdxKeepFlag && !app.menu_memo_jump)
            app.genFlg = app.genFlgKeep;
        app.itemIdxKeepFlag = false;
        Bridge.Instance.SendCommand(ECommand.Back, EPrefab.Menu08_Rireki, [Bridge.Instance.IsContainPrefab(EPrefab.Game02_tbox00) ? 2 : 1]);
    }

    /// <summary>The lines, speakers with a mark before their names, the oldest first.</summary>
    public List<string> GetRirekiText(GameLib app)
        => [.. Enumerable.Range(0, app.scr_keep_msg_idx).Select(i => (app.scr_keep_name_idx[i] == LogLine.Speaker ? "●" : "") + app.scr_keep_msg[i])];

    /// <summary>What each line is: 1 a speaker, 2 a blank, -1 a text.</summary>
    public List<short> GetRirekiNameIdx(GameLib app) => [.. app.scr_keep_name_idx.AsSpan(0, app.scr_keep_msg_idx)];
}
