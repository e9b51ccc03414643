/// <summary>The loaded event scripts: bytes, labels and how their numbers are read. Positions are places in scr_data.</summary>
public partial class gameSystem
{
    /// <summary>No scene leads the view: it follows somebody.</summary>
    const int ViewFollows = 9999;

    /// <summary>The point that a scene leads the view to, or ViewFollows.</summary>
    public int scrViewX = ViewFollows, scrViewY = ViewFollows;

    /// <summary>Why the command that runs cannot be carried out; null while all is well.</summary>
    string? scriptFault;

    /// <summary>Both scripts are loaded: finds their labels and starts them.</summary>
    public void scr_init(GameLib app, int datIdx, int scr_size)
    {
        scr_move_wait = efe_zoom_wait = view_move_wait = 0;
        ChrSprCnt = 0;
        init_name_bust_up(app);
        scr_msg_clr(app);
        ResetMessage(app);
        app.all_scr_size = Math.Clamp(scr_size, 0, app.scr_data.Length);
        FindLabels(app);
        firstTalks.Clear();
        ReadPlaceSpeakers(app);
        ResetRunner(app);
        ResetEvents(app);
        ResetScene(app);
        CreateMapLightCtrl(app);
        app.scr_hensu[Hensu.DoubleSpeed] = (short)(m_IsEnableScriptSkip ? 1 : 0);
        m_IsEnableScriptSkip = false;
        app.scr_msg_skip_disp_flg = app.scr_msg_skip_disp_wait = 0;
        m_IsBupKeep = false;
        m_IsEnableMessageWindow = true;
        ClearEachTimeAutoEvent(app);
    }

    void ResetMessage(GameLib app)
    {
        app.scr_msg_idx = app.scr_msg_idx_mem = -1;
        app.scr_msg_wait_time = app.scr_msg_wait = 0;
        app.mov_next_chk = app.mov_next_flg = false; // the story's last page waits for nobody, and who loads then would stand still for ever
        (app.sel_cnt, app.sel_idx, app.can_idx) = (0, 0, -1);
        app.scr_msg_put_cnt = app.scr_msg_cnt_max = app.scr_msg_cnt_add = 0;
        txt_spd_chg(app);
        Array.Clear(app.now_scr_msg);
        Array.Clear(app.save_now_scr_msg);
        Array.Clear(app.scr_keep_msg_line);
        foreach (var row in app.top_msg_tbl)
            row[0] = FreeNotice;
        app.top_msg_tbl_cnt = 0;
        Array.Fill(app.top_msg, "");
        app.name_win_cod = app.name_win_cod_old = app.name_win_chg = 999;
        (app.name_kao_set_flg, app.scr_msg_disp_up_flg, app.msgSendWait, app.rireki_disp_flg) = (0, 0, 0, 0);
        app.msg_if_jyoken = app.msg_jmp_x = app.msg_jmp_y = -1;
        clearSelScrMsg(app);
        SMINC_Clear();
    }

    /// <summary>Where a number has several labels, the last one holds: a map's script can replace those of the common one.</summary>
    void FindLabels(GameLib app)
    {
        ScriptCode.FindLabels(LoadedScript(app), app.scr_label, out app.scr_idxw);
        app.scr_idx = app.scr_idxw;
    }

    void ResetEvents(GameLib app)
    {
        // What events have left behind: results, switches of the view, marks of those that run
        foreach (var flag in (ReadOnlySpan<int>)[0, 6, 7, 8, 9, Flg.ViewLock, 16, Flg.EventRunning, Flg.LastOption])
            app.scr_flg[flag] = 0;
        foreach (var variable in (ReadOnlySpan<int>)
            [Hensu.ShopKeeper, Hensu.EventState, Hensu.SceneEnd, Hensu.MenuOpen, Hensu.BoxMessage, Hensu.BoxAmount])
            app.scr_hensu[variable] = 0;
        app.scr_hensu[Hensu.MapEventMessage] = NoEvent;
        app.makParCnt = app.set_par_flg = 0;
        delete_eve_field_map_tbl(app);
        brokenEvents.Clear();
        m_MoveHitEve = m_NanameMoveNoCheckChar = -1;
    }

    void ResetScene(GameLib app)
    {
        clearUpdateBustupPosition();
        initTbxPicChange(app);
        initMessageGameWait(app);
        clearTapMoveCancelArea(app);
        clearEatKeep(app);
        scrViewX = scrViewY = ViewFollows;
        m_ViewMoveCnt = 0;
        ClearViewMove();
        ClearViewPosition();
        evePtnCtrl?.Clear();
        kerningOff = m_IsMoveStop = false;
    }

    /// <summary>Speakers and notices as a script finds them.</summary>
    public void event_init(GameLib app)
    {
        init_name_bust_up(app);
        msg_name_last_set = 0;
        SMINC_Clear();
    }

    public void CreateMapLightCtrl(GameLib app)
    {
        const int Lights = 7, LastMap = 40, RecordLength = 7;
        ClearMapLightCtrl();
        int map = app.scr_hensu[Hensu.Map];
        if (mapLightCtrl is not { } lights || map_data_read(app, Lights, Math.Clamp(map, 0, LastMap), app.any_buff) < 2)
            return;
        for (var i = 0; i < (byte)app.any_buff[0]; i++)
        {
            var light = app.any_buff.AsSpan(1 + i * RecordLength, RecordLength);
            var (key, kind) = (map * 1000 + i, (byte)light[0]);
            int x = Pixels(Word(light, 1)), y = Pixels(Word(light, 3)), width = Pixels((byte)light[5]), height = Pixels((byte)light[6]);
            if (kind == MapLightTyp.Collider)
                lights.CreateCollider(key, x, y, width, height, 1);
            else if (kind <= MapLightDataTbl.Length && MapLightDataTbl[kind - 1] is var look)
                lights.CreateLight(key, -1, x, y, width, height, look.ofX, look.ofY, look.col, look.alp, look.radius, 1);
        }

        int Pixels(int cells) => lights.Cell2Dot(cells);
        static int Word(ReadOnlySpan<sbyte> bytes, int at) => (byte)bytes[at] | (byte)bytes[at + 1] << 8;
    }

    // Reading and writing

    /// <summary>The number at a place: as it stands, the value behind a label, or the label's position, by mode (ScriptRead).</summary>
    public int get_scr_code(GameLib app, int idx, int mode)
    {
        app.get_w = get_byte_code(app, idx);
        if (mode == ScriptRead.Byte)
            return app.get_w;
        app.get_w2 = get_byte_code(app, idx + 1);
        var slot = app.get_w | app.get_w2 << 8;
        if (mode == ScriptRead.Number || !ScriptCode.IsLabel(slot))
            return app.get_w = mode == ScriptRead.Address ? -1 : slot;
        app.get_lidx = ScriptCode.LabelOf(slot);
        var place = app.get_lidx < ScriptCode.Labels ? app.scr_label[app.get_lidx] : 0;
        if (place == 0)
        {
            scriptFault ??= "names a label that does not exist";
            return app.get_w = mode == ScriptRead.Address ? -1 : 0;
        }
        return app.get_w = mode == ScriptRead.Address ? place : getScrShortData(app, place);
    }

    /// <summary>Writes a 16-bit cell.</summary>
    public void set_scr_work(GameLib app, int idx, int num)
    {
        if (idx <= 0 || idx >= app.all_scr_size - 1)
        {
            scriptFault ??= "writes where no cell is";
            return;
        }
        (app.scr_data[idx], app.scr_data[idx + 1]) = ((sbyte)num, (sbyte)(num >> 8));
    }

    /// <summary>The byte at a place, 0 to 255. Behind the scripts there are none.</summary>
    public int get_byte_code(GameLib app, int idx) => (uint)idx < (uint)app.all_scr_size ? (byte)app.scr_data[idx] : 0;

    public bool isScrLabelData(GameLib app, int idx)
        => get_byte_code(app, idx) == ScriptCode.Mark && get_byte_code(app, idx + 1) == ScriptCode.LabelMark;

    public int getScrShortData(GameLib app, int idx) => get_byte_code(app, idx) | get_byte_code(app, idx + 1) << 8;

    /// <summary>Place of the next such byte, -1 when a label comes first.</summary>
    public int chk_scr_dat(GameLib app, int start_idx, int chk_dat)
    {
        for (var i = Math.Max(0, start_idx); i < app.all_scr_size && !isScrLabelData(app, i); i++)
            if (get_byte_code(app, i) == (chk_dat & 0xFF))
                return i;
        return -1;
    }

    static string ScriptTitle(GameLib app) => $"The script of map {app.scr_hensu[Hensu.Map]}";
}
