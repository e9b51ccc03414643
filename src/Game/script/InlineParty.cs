using DollSystem;
using GDATA;

/// <summary>Commands with names for the party, its progress and saved games.</summary>
public partial class gameSystem
{
    const int Growing = 8, RowWidth = 3;

    bool RunPartyCommand(GameLib app, int time)
        => RunMemberCommand(app, Value(app, 0), Value(app, 1), time) || RunGearCommand(app, Value(app, 0), Value(app, 1), time) || RunProgressCommand(app, Value(app, 0), time);

    // Members

    bool RunMemberCommand(GameLib app, int first, int second, int time)
    {
        const int FieldParty = 6, FormationCells = 8, Chosen = 99, CatchesUp = 1;
        switch (app.msg_cmd_str, time)
        {
            case ("YAD", EachFrame):
                RestAtInn(app);
                return true;
            case ("PRSET", EachFrame):
                tairetu_koritu_chk(app);
                return true;
            case ("COF", EachFrame):
                Leave(app, first);
                return true;
            case ("CON", EachFrame):
                var isNew = first is >= 0 and < FieldParty && HasNeverJoined(app, first);
                if (first is >= 0 and < FieldParty && Join(app, first) && second == CatchesUp)
                    CatchUp(app, first, isNew);
                return true;
            case ("PSAV", Once):
                if (first is 0 or 1)
                    KeepParty(app, restores: first == 1);
                return true;
            case ("PLACE", Once):
                TakeOldPlace(app, first);
                return true;
            case ("CSET", EachFrame):
                ShowInFront(app, first == Chosen ? app.scr_hensu[Hensu.PartyOrder] : first >= Growing ? app.scr_hensu[Hensu.Leader] : first);
                return true;
            case ("CPOSI", EachFrame):
                if (hen_narabi_idx_get(app, first, -1) != -1 && second is >= 0 and <= FormationCells)
                    PositionChange(app, first, second);
                return true;
            case ("STUP", Once):
                AllCharaStatusAdd(app, first, second);
                return true;
            case ("LSET", Once):
                if (first is >= 0 and < Growing)
                    BeginLevel(app, first);
                return true;
            case ("SKLSET", EachFrame):
                for (var chr = 0; chr < FieldParty; chr++)
                    if (chr == first || first is < 0 or >= FieldParty)
                        sint_bit_set(app, app.scr_hensu, Hensu.Skills + Hensu.SkillsLength * chr, Hensu.SkillsLength, second + 1, 1);
                return true;
            case ("B_OFF", EachFrame):
                LeaveVehicle(app);
                return true;
            case ("SAVPOS", EachFrame):
                (app.scr_hensu[Hensu.SavedX], app.scr_hensu[Hensu.SavedY], app.scr_hensu[Hensu.SavedFacing])
                    = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], app.gchr_muki[app.plyIdx]);
                return true;
            default:
                return false;
        }
    }

    public void RestAtInn(GameLib app)
    {
        const int Full = 999;
        if (app.scr_yad_flg != 0)
            return;
        app.scr_yad_flg = 1;
        app.scr_flg[Flg.AutoSaveRequest] = 1; // nobody pays for the same night twice
        foreach (var member in app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots))
        {
            if (member < 0)
                continue;
            sint_set2(app, app.scr_hensu, Hensu.Hp + member, Hensu.HpHigh + member, chr_para_get(app, member, ParaValue.MaxHp));
            app.scr_hensu[Hensu.Mp + member] = (short)chr_para_get(app, member, ParaValue.MaxMp);
            DollCtrl.AddBatteryPercent(member, Full);
        }
    }

    void Leave(GameLib app, int chr)
    {
        var variables = app.scr_hensu;
        if (chr < 0 || !TakeOut(variables.AsSpan(Hensu.Party, Hensu.PartySlots), chr))
            return;
        TakeOut(variables.AsSpan(Hensu.Formation, Hensu.PartySlots), chr);
        int first = variables[Hensu.Party];
        if (first >= 0 && IsEverybodyDown(app))
            sint_set2(app, variables, Hensu.Hp + first, Hensu.HpHigh + first, 1);
        if (hen_narabi_idx_get(app, variables[Hensu.Leader], -1) == -1)
            LetLead(app, first);
        fairy_narabi_reset(app);
        GiveColumns(app);
    }

    /// <summary>In the party's own order the place decides on the column.</summary>
    static void GiveColumns(GameLib app)
    {
        var variables = app.scr_hensu;
        for (var slot = 0; slot < Hensu.PartySlots; slot++)
        {
            int member = variables[Hensu.Party + slot];
            if (member < 0)
                break;
            variables[Hensu.Column + member] = (short)(slot % RowWidth);
            if (variables[Hensu.Row + member] == -1 && member < GDAT.defaultTairetu.Length)
                variables[Hensu.Row + member] = GDAT.defaultTairetu[member];
        }
    }

    /// <summary>Who stands behind moves up.</summary>
    static bool TakeOut(Span<short> places, int chr)
    {
        var place = places.IndexOf((short)chr);
        if (place < 0)
            return false;
        places[(place + 1)..].CopyTo(places[place..]);
        places[^1] = -1;
        return true;
    }

    static bool IsEverybodyDown(GameLib app)
    {
        foreach (var member in app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots))
            if (member >= 0 && sint_get2(app, app.scr_hensu, Hensu.Hp + member, Hensu.HpHigh + member) >= 1)
                return false;
        return true;
    }

    void LetLead(GameLib app, int chr)
    {
        app.scr_hensu[Hensu.Leader] = (short)chr;
        if (chr >= 0)
            app.image_ptn[1] = (short)get_ply_ptn(app, chr);
    }

    /// <summary>Whoever joins is given a skill that he has used last, and keeps one.</summary>
    static bool HasNeverJoined(GameLib app, int chr) => app.scr_hensu[Hensu.LastSkill + chr] < 0;

    /// <summary>False when he is with the party already, or nobody else has a place in it.</summary>
    bool Join(GameLib app, int chr)
    {
        const int WornKinds = 4, Most = 100, PartySize = 18, FirstSkill = 10;
        var variables = app.scr_hensu;
        var party = variables.AsSpan(Hensu.Party, Hensu.PartySlots);
        if (party.Contains((short)chr) || party.IndexOf((short)-1) is not (>= 0 and var slot))
            return false;
        party[slot] = (short)chr;
        // Until he has used some magic its list begins with his own element
        if (HasNeverJoined(app, chr) && chr < GDAT.init_ply_data.Length)
            variables[Hensu.LastSkill + chr] = GDAT.init_ply_data[chr][FirstSkill];
        // What he brings along may be more of its kind than anybody can carry
        for (var kind = 0; kind < WornKinds; kind++)
            if (variables[GDAT.soubi_idx_tbl[kind] + chr] is >= 0 and var item && get_have_item_num(app, item, 0) >= Most)
                item_chk(app, item, 0);
        var order = variables.AsSpan(Hensu.Formation, Hensu.PartySlots);
        if (order.IndexOf((short)-1) is >= 0 and var place && !order.Contains((short)chr))
            (order[place], variables[Hensu.Column + chr]) = ((short)chr, (short)(place % RowWidth));
        if (variables[Hensu.Leader] < 0)
            LetLead(app, party[0]);
        hen_player_reset(app);
        PanelMissionCounterSet(app, PartySize, player_num_get(app, 0, -1));
        return true;
    }

    /// <summary>Puts the party aside for a scene with others, or takes it back.</summary>
    void KeepParty(GameLib app, bool restores)
    {
        var variables = app.scr_hensu;
        for (var i = 0; i < Hensu.PartySlots; i++)
        {
            Keep(Hensu.Party + i, ref app.scr_flg[Flg.SavedParty + i]);
            Keep(Hensu.Formation + i, ref app.scr_flg[Flg.SavedFormation + i]);
            Keep(Hensu.Row + i, ref app.scr_flg[Flg.SavedRows + i]);
            Copy(Hensu.Column + i, Hensu.SavedColumns + i);
        }
        Copy(Hensu.Leader, Hensu.SavedLeader);
        Copy(Hensu.FormationType, Hensu.SavedFormationType);
        if (!restores)
            return;
        LetLead(app, variables[Hensu.Leader]);
        fairy_narabi_reset(app);

        void Keep(int variable, ref sbyte kept)
        {
            if (restores)
                variables[variable] = kept;
            else
                kept = (sbyte)variables[variable];
        }

        void Copy(int variable, int kept)
        {
            if (restores)
                variables[variable] = variables[kept];
            else
                variables[kept] = variables[variable];
        }
    }

    /// <summary>
    /// Who has come back stands where he stood when the party was put aside, and whoever stands there now makes room. All that the player
    /// has changed meanwhile stays.
    /// </summary>
    void TakeOldPlace(GameLib app, int chr)
    {
        var variables = app.scr_hensu;
        var order = variables.AsSpan(Hensu.Formation, Hensu.PartySlots);
        if (tairetu_idx_get(app, chr, 1, 0) is not (>= 0 and var place) || !TakeOut(order, chr))
            return;
        order[place..^1].CopyTo(order[(place + 1)..]);
        order[place] = (short)chr;
        if (variables[Hensu.SavedLeader] == chr && variables[Hensu.Leader] == variables[Hensu.Party])
            variables[Hensu.Leader] = (short)chr; // nobody else was put in front
        hen_player_reset(app);
        GiveColumns(app);
        narabiErrChk(app); // a formation has cells of its own
    }

    void BeginLevel(GameLib app, int chr)
    {
        app.scr_hensu[Hensu.Mp + chr] = (short)chr_para_get(app, chr, ParaValue.MaxMp);
        var needed = GetNextExp(app, app.scr_hensu[Hensu.Level + chr]);
        if (needed != 0)
            sint_add(app, app.scr_hensu, Hensu.Experience + 2 * chr, needed < 10 ? srnd(app) % 5 : srnd(app) % (needed / 10) + 1);
    }

    void LeaveVehicle(GameLib app)
    {
        int vehicle = app.scr_flg[Flg.Vehicle], leader = app.plyIdx;
        if (vehicle == Vehicle.OnFoot)
            return;
        if (vehicle == Vehicle.Airship)
        {
            app.air_ship_ofy = 0;
            Park(2, Flg.AirshipParked, Flg.AirshipFacing, Hensu.AirshipX);
        }
        else if (vehicle == Vehicle.Ship)
            Park(1, Flg.ShipParked, Flg.ShipFacing, Hensu.ShipX);
        app.scr_flg[Flg.Vehicle] = Vehicle.OnFoot;
        if (app.scr_hensu[Hensu.Leader] >= 0)
            app.image_ptn[1] = (short)get_ply_ptn(app, app.scr_hensu[Hensu.Leader]);
        MapChrUpdateChkFlgON(app);

        void Park(int number, int parked, int facing, int place)
        {
            app.scr_flg[parked] = 1;
            app.scr_flg[facing] = app.gchr_muki[number] = app.gchr_muki[leader];
            app.scr_hensu[place] = app.gchr_x[number] = app.gchr_object_x[number] = app.gchr_x[leader];
            app.scr_hensu[place + 1] = app.gchr_y[number] = app.gchr_object_y[number] = app.gchr_y[leader];
            world_flg_ride_map_set(app, number, 1);
            world_ride_pos_set(app, number - 1, 0, app.gchr_x[leader]);
            world_ride_pos_set(app, number - 1, 1, app.gchr_y[leader]);
            world_ride_pos_set(app, number - 1, 2, app.gchr_muki[leader]);
        }
    }

    // Gear

    bool RunGearCommand(GameLib app, int chr, int second, int time)
    {
        const int Nothing = 9999, FirstRelic = 4, Relics = 3, Chips = 6;
        var exists = chr is >= 0 and < Growing;
        switch (app.msg_cmd_str, time)
        {
            case ("EQU_SET", EachFrame):
                var (mode, group) = second switch { 1 => (0, 1), 2 => (1, 2), 3 => (2, 3), 102 => (3, 3), _ => (-1, 0) };
                if (!exists || mode == -1)
                    return true;
                if (Value(app, 2) == Nothing)
                    item_soubi(app, mode, Nothing, chr, -1, 0, 0);
                else
                    item_soubi(app, mode, -1, chr, GDAT.item_base_tbl[group] + Value(app, 2), 0, 0);
                return true;
            case ("EQU_HOUJYU_SET", EachFrame):
                for (var place = FirstRelic; exists && second == -1 && place < FirstRelic + Relics; place++)
                    item_soubi_sub(app, place, Nothing, chr, -1, 1, 1, 0, 0);
                return true;
            case ("BEST", EachFrame):
                if (exists)
                    SetSaikyouSoubi(app, chr, allFlg: false);
                return true;
            case ("DCHIP_REMOVE", EachFrame):
                for (var chip = 0; exists && chip < Chips; chip++)
                    DollCtrl.SetEquip(chr, chip, -1);
                return true;
            case ("INI_SOUBI_SET" or "WEP_RESET", EachFrame):
                return true;
            default:
                return false;
        }
    }

    // Progress

    bool RunProgressCommand(GameLib app, int value, int time)
    {
        switch (app.msg_cmd_str, time)
        {
            case ("JIN_SET", EachFrame):
                jinkei_set(app);
                return true;
            case ("JIN_GET", EachFrame):
                SetJinkeiMaster(app, value);
                return true;
            case ("JIN_INI", EachFrame):
                JinkeiDataInit(app);
                return true;
            case ("SPOT_USE", EachFrame):
                foreach (var area in RowOf(GDAT.encount_off_shoes_area_tbl, app.scr_hensu[Hensu.Map]))
                    sint_bit_set(app, app.scr_hensu, Hensu.ManaSpots, Hensu.ManaSpotsLength, area, 1);
                return true;
            case ("MBIT", EachFrame):
                if (value >= 1)
                    MapBitSet(app, value - 1);
                return true;
            case ("MBITCLR", EachFrame):
                if (value >= 1)
                    sint_bit_set(app, app.scr_hensu, Hensu.MapPoints, Hensu.MapPointsLength, value, 0);
                return true;
            case ("ENC_LOK" or "TRE_LOK" or "ESCNUM", EachFrame):
                app.scr_hensu[app.msg_cmd_str switch { "ENC_LOK" => Hensu.EncounterLock, "TRE_LOK" => Hensu.TreasureLock, _ => Hensu.WarpPoint }] = (short)value;
                return true;
            case ("ENC_RESET", EachFrame):
                app.encounter_init_flg = 1;
                return true;
            case ("FRND" or "HRND", EachFrame):
                if (!IsNew(ref app.mes_flg_hen_rnd_cnt, ref app.mes_flg_hen_rnd_bit))
                    return true;
                flg_hen_rnd_set(app, app.msg_cmd_str == "FRND" ? 0 : -1, value, Value(app, 1), Value(app, 2));
                if (Value(app, 3) != 0)
                    MapChrUpdateChkFlgON(app);
                return true;
            case ("DQ_RESET", Once):
                day_quest_reset(app);
                return true;
            case ("KP_ADD", EachFrame):
                if (app.mes_kakin_point_flg == 0)
                    kakin_dat_add(app, value, 1);
                app.mes_kakin_point_flg = 1;
                return true;
            case ("POPRESET" or "POPSET", EachFrame):
                return true;
            case ("HALF", Once):
                Tint(app, value);
                return true;
            case ("CLRSAV" or "TKSAV", EachFrame):
                if (app.mes_clear_save_flg == 0)
                    PrepareClearSave(app, isClear: app.msg_cmd_str == "CLRSAV", value);
                app.mes_clear_save_flg = 1;
                return true;
            case ("SAVE", Once):
                app.isSaveOffered = true;
                return true;
            case ("AUTOSAV", Once):
                app.clr_save_flg = 1;
                AutoSaveMake(app, value, Value(app, 1), Value(app, 2));
                app.clr_save_flg = 0;
                return true;
            default:
                return false;
        }
    }

    /// <summary>A colour over the field: mode, colour, opacity, and where that goes in how many frames.</summary>
    static void Tint(GameLib app, int mode)
    {
        const int One = 4096, Half = 50, Full = 100;
        var (flags, variables, count) = (app.scr_flg, app.scr_hensu, app.msg_num_cnt);
        var colour = Value(app, 1);
        if (mode == flags[Flg.TintMode] && (mode < 1 || (sint_get(app, variables, Hensu.Tint) == colour && (count < 3 || flags[Flg.TintAlpha] == Value(app, count > 3 ? 3 : 2)))))
            return;
        app.data_FlgHalfDrawAlphaWait = 0;
        flags[Flg.TintMode] = (sbyte)mode;
        if (mode == 0)
        {
            sint_set(app, variables, Hensu.TintBefore, 0);
            if (count < 2 || colour < 1)
                return;
            var from = flags[Flg.TintAlpha] * One;
            (app.data_FlgHalfDrawAlphaWait, app.data_FlgHalfDrawAlphaObj, app.data_FlgHalfDrawAlphaWork) = (colour, 0, from);
            (app.data_FlgHalfDrawAlphaAdd, flags[Flg.TintMode]) = (-(from / colour), 1);
            return;
        }
        sint_set(app, variables, Hensu.Tint, colour);
        if (count < 3)
        {
            flags[Flg.TintAlpha] = (sbyte)(mode == 1 ? Half : Full);
            return;
        }
        var alpha = Math.Clamp(Value(app, 2), 0, Full);
        flags[Flg.TintAlpha] = (sbyte)alpha;
        app.data_FlgHalfDrawAlphaObj = alpha;
        if (count < 5)
            return;
        var (target, frames) = (Math.Clamp(Value(app, 3), 0, Full), Math.Max(Value(app, 4), 0));
        (app.data_FlgHalfDrawAlphaWork, app.data_FlgHalfDrawAlphaObj) = (alpha * One, target);
        (app.data_FlgHalfDrawAlphaAdd, app.data_FlgHalfDrawAlphaWait) = (Num.Div((target - alpha) * One, frames), frames);
    }

    /// <summary>The record of a finished story (or of a chapter) as it will be saved: where it goes on, with everybody well.</summary>
    void PrepareClearSave(GameLib app, bool isClear, int clears)
    {
        app.scr_flg.CopyTo(app.mem_flg, 0);
        app.scr_hensu.CopyTo(app.mem_hensu, 0);
        var saved = app.mem_hensu;
        for (var chr = 0; isClear && chr < Growing; chr++)
        {
            var hp = sint_get2(app, saved, Hensu.MaxHp + chr, Hensu.MaxHpHigh + chr) + sint_get2(app, saved, Hensu.MaxHpAdded + chr, Hensu.MaxHpAddedHigh + chr)
                + sint_get2(app, saved, Hensu.MaxHpAdded2 + chr, Hensu.MaxHpAdded2High + chr);
            sint_set2(app, saved, Hensu.Hp + chr, Hensu.HpHigh + chr, hp);
            saved[Hensu.Mp + chr] = (short)chr_para_get(app, chr, ParaValue.MaxMp);
        }
        saved[Hensu.EventState] = saved[Hensu.EventScanNext] = saved[Hensu.EventKind] = 0;
        app.mem_flg[Flg.EventRunning] = 0;
        saved[Hensu.EventCharacter] = saved[Hensu.EventPartner] = GameLib.Nobody;
        saved[Hensu.MenuOpen] = 1;
        (saved[Hensu.LeaderX], saved[Hensu.LeaderY], saved[Hensu.LeaderFacing]) = isClear ? (ClearedGame.X, ClearedGame.Y, (short)1) : ((short)1620, (short)1380, (short)0);
        if (isClear)
            (saved[Hensu.AfterTheEnd], saved[Hensu.ClearBestiary], saved[Hensu.Clears]) = ((short)StoryTime.End.Value, 1, (short)clears);
    }
}
