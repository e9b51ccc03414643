using GDATA;

/// <summary>The events that a map's script lists to begin by themselves: rows of an event and its conditions.</summary>
file static class EventList
{
    public const int EndOfRow = 0xA5A5;

    // Codes of conditions (see IsEnableCommand); those with one of the bits of HasValue have a value behind their number
    public const int OfFlags = 0x3000, Items = 0x4000, HasValue = 0x4E00;

    /// <summary>Events that have a mark when they are done: the first ones, and those that belong to a place.</summary>
    public static bool HasMark(int number) => number < 150 || PlaceMemory.IsBit(number);
}

/// <summary>How the events of a map and its people begin.</summary>
public partial class gameSystem
{
    /// <summary>No event of the map; and what asks for the next one.</summary>
    const int NoEvent = 9999, LookForEvent = 9998;

    /// <summary>The map that eve_field_map_tbl belongs to.</summary>
    int mapOfEvents;

    /// <summary>Reads which events begin by themselves on this map.</summary>
    public void make_eve_field_map_tbl(GameLib app, int idx)
    {
        if (eve_field_map_tbl != null)
            return;
        var rows = new List<short[]>();
        var row = new List<short>();
        for (; idx + 1 < app.all_scr_size && !isScrLabelData(app, idx); idx += 2)
        {
            var word = getScrShortData(app, idx);
            if (word != EventList.EndOfRow)
            {
                row.Add((short)word);
                continue;
            }
            rows.Add([.. row]);
            row.Clear();
        }
        (eve_field_map_tbl, mapOfEvents) = ([.. rows], app.scr_hensu[Hensu.Map]);
        if (IsMapSilent(app))
            bgm_stop(app); // it has been asked for with the map, before this was known
    }

    // Events of the map

    /// <summary>Whoever looks at one scene, or at a talk (-1), does not want the others that are due.</summary>
    int? onlyScene;

    /// <summary>The first event that is due on a map; 9999 for none.</summary>
    public int chk_event(GameLib app, int place, int chk_num)
    {
        if (eve_field_map_tbl is not { } rows || chk_num != mapOfEvents)
            return NoEvent;
        foreach (var row in rows)
        {
            if (row.Length == 0 || row[0] < 0)
                return NoEvent;
            if (row[0] >= MoodLight.FirstRow || (onlyScene is { } only && row[0] != only))
                continue;
            if (!IsDone(app, row[0]) && !brokenEvents.Contains(row[0]) && IsDue(app, row))
                return row[0];
        }
        return NoEvent;
    }

    bool IsDone(GameLib app, int number)
        => EventList.HasMark(number) && (PlaceMemory.IsBit(number) ? IsHenBitOn(app, number) : app.scr_flg[Flg.EventsDone + number] != 0);

    bool IsDue(GameLib app, short[] row)
    {
        for (var i = 1; i + 1 < row.Length;)
        {
            int code = row[i], number = row[i + 1];
            i += 2;
            if (code == EventList.Items && i < row.Length)
                number = (uint)number < (uint)GDAT.item_base_tbl.Length ? GDAT.item_base_tbl[number] + row[i++] : -1;
            var value = 0;
            if ((code & EventList.HasValue) != 0)
            {
                if (i >= row.Length)
                    return false;
                value = row[i++];
            }
            var count = (code & EventList.OfFlags) != 0 ? GameLib.FlagByteCount : GameLib.VariableCount;
            if ((ushort)number >= count || !IsEnableCommand(app, code, (ushort)number, value))
                return false;
        }
        return true;
    }

    /// <summary>Whether an event of the map is due and has a message; its key is then in the variables.</summary>
    public bool eve_msg_go_chk(GameLib app)
    {
        app.map_msg_eve = chk_event(app, 0, app.scr_hensu[Hensu.Map]);
        app.scr_hensu[Hensu.MapEvent] = (short)app.map_msg_eve;
        if (!eve_msg_go_chk_sub(app, app.map_msg_eve))
        {
            clearMapInEveTyp(app);
            return false;
        }
        app.auto_ev_flg = true;
        return true;
    }

    /// <summary>The same for one event.</summary>
    public bool eve_msg_go_chk_sub(GameLib app, int ev_num)
    {
        var key = map_eve_msg_key_get(app, ev_num);
        if (ev_num != NoEvent && chk_scr_msg(app, (ushort)app.scr_hensu[Hensu.MapMessages], key) != -1)
        {
            app.scr_hensu[Hensu.MapEventMessage] = (short)key;
            scr_msg_clr(app);
            m_IsEnableAutoEveFadeOutStart = false;
            return true;
        }
        app.scr_hensu[Hensu.MapEventMessage] = NoEvent;
        SetDisableAutoEveFadeOutStart(app);
        return false;
    }

    public int map_eve_msg_key_get(GameLib app, int ev_num) => ev_num + 10000;

    /// <summary>The script asks for the next event of a map.</summary>
    void LookForMapEvent(GameLib app)
    {
        var found = chk_event(app, 0, app.scr_hensu[Hensu.EffectBackground]);
        app.scr_hensu[Hensu.MapEvent] = (short)found;
        if (found == NoEvent)
        {
            SetDisableAutoEveFadeOutStart(app);
            clearMapInEveTyp(app);
            return;
        }
        app.auto_ev_flg = true;
        m_IsEnableAutoEveFadeOutStart = false;
    }

    /// <summary>The script takes the event that was found (2), looks for one that is due (1), or ends the one that ran (0).</summary>
    void StepMapEvent(GameLib app, int step)
    {
        const int End = 0, Look = 1, Take = 2;
        switch (step)
        {
            case Take:
                eve_msg_go_chk_sub(app, app.scr_hensu[Hensu.MapEvent]);
                break;
            case Look:
                eve_msg_go_chk(app);
                break;
            case End:
                EndMapEvent(app);
                break;
        }
    }

    void EndMapEvent(GameLib app)
    {
        app.scr_hensu[Hensu.MapEvent] = NoEvent;
        eve_msg_go_chk_sub(app, NoEvent);
        var ended = app.map_msg_eve;
        if (EventList.HasMark(ended))
            flg_eve_sys_set(app, ended);
        if (app.scr_hensu[Hensu.AutoEvents] != 0 && EventList.HasMark(ended))
        {
            eve_msg_go_chk(app);
            if (app.scr_hensu[Hensu.MapEvent] != NoEvent)
                return;
        }
        app.scr_hensu[Hensu.AutoEvents] = 0;
        clearMapInEveTyp(app);
    }

    /// <summary>No event of the arrival follows: the picture may return.</summary>
    public void SetDisableAutoEveFadeOutStart(GameLib app)
    {
        if (!m_IsEnableAutoEveFadeOutStart)
            return;
        if (app.scr_flg[Flg.HideView] == 1)
            app.efe_wait_pha = 2;
        m_IsEnableAutoEveFadeOutStart = false;
    }

    /// <summary>The arrival on the map is over.</summary>
    public void clearMapInEveTyp(GameLib app)
    {
        ref var alpha = ref app.gchr_alpha[app.plyIdx];
        if (m_MapInEveTyp == EMapInEveTyp.HidePlayer && alpha == 0)
            alpha = 100;
        m_MapInEveTyp = EMapInEveTyp.Null;
    }

    // Events of people

    /// <summary>A character has an event; in mode 0 it begins.</summary>
    public bool Scr_event_go_chk_sub(GameLib app, int ev_num, int mode)
    {
        const int NoEvents = 1;
        var variables = app.scr_hensu;
        if ((app.gchr_flg[ev_num] & ChrFlg.BoxIsOpen) != 0 || app.scr_flg[Flg.EventRunning] != 0 || variables[Hensu.EventKind] != 0
            || app.gchr_char_type[ev_num] == NoEvents)
            return false;
        variables[Hensu.EventScanNext] = variables[Hensu.CharacterEvents];
        variables[Hensu.EventCharacter] = (byte)ev_num;
        (variables[Hensu.LeaderX], variables[Hensu.LeaderY]) = (app.gchr_object_x[app.plyIdx], app.gchr_object_y[app.plyIdx]);
        var kind = FindEventKind(app, ev_num, mode);
        if (kind == 0)
            return false;
        if (mode != 0)
            return true;
        app.eve_chr_num = ev_num;
        app.movKey = 0;
        variables[Hensu.EventKind] = (short)kind;
        variables[Hensu.EventState] = 2;
        app.scr_flg[Flg.EventRunning] = 1;
        app.fuki_disp_cancel_wait = (sbyte)(kind == 15 ? 5 : 0);
        app.scr_msg_on = false;
        event_init(app);
        return true;
    }

    /// <summary>The kind of a character's event; 0 for none.</summary>
    int FindEventKind(GameLib app, int num, int mode)
    {
        const int Events = 2, RecordLength = 2, BoxValues = 19, Item = 3, Amount = 4;
        if (app.gchr_image_num[num] is 45 or 47 or 49)
        {
            if (app.scr_hensu[Hensu.TreasureLock] != 0)
                return 0;
            var box = (ushort)app.gchr_para1[num];
            app.makParDat[0] = box;
            (app.makParDat[1], app.makParDat[2]) = (tbox_data[box * BoxValues + Item], tbox_data[box * BoxValues + Amount]);
            return EventKind.Box;
        }
        var record = scr_action_chk_sub(app, (ushort)app.scr_hensu[Hensu.CharacterEvents], RecordLength, Events, mode);
        if (record == -1)
            return 0;
        var kind = get_byte_code(app, record + 1);
        if (kind == EventKind.Message && app.set_par_flg == 0)
            app.makParCnt = 0;
        return kind == EventKind.MapMessage && !eve_msg_go_chk(app) ? 0 : kind;
    }

    /// <summary>Whom a character can talk to from a place; -1 for nobody.</summary>
    public int talk_chk(GameLib app, int num, int x, int y, int vec, int mode)
    {
        const int OnlyLooking = 99;
        var found = talk_chk_sub(app, num, x, y, vec, mode, -1, -1);
        if (found > 0 && num is (0 or 1) && mode != OnlyLooking)
            (app.chr_eve_pos_fall_x[num], app.chr_eve_pos_fall_y[num]) = (app.chr_eve_pos_x, app.chr_eve_pos_y);
        return found;
    }
}
