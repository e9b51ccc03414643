/// <summary>Places of the bytes in a record of the table of people.</summary>
file static class Person
{
    public const int Image = 1, Facing = 2, Kinds = 3, X = 4, Y = 6, Hp = 8, Strength = 9, Defence = 10, Defence2 = 12, Speed = 14, Think = 15,
        Damage = 16, Event = 17, Alpha = 18, Angle = 19;
}

/// <summary>People that a script puts on the map.</summary>
public partial class gameSystem
{
    /// <summary>Makes those who have come and removes those who have gone, by the lists of the last scan. Who stays is left alone.</summary>
    public void char_make_ctrl(GameLib app)
    {
        const int FixedFloor = 5;
        char_map_spr_finish(app);
        ChrSprCnt = 0;
        app.eveChrCnt = (short)(app.makFlgCnt + itemNumTbxTblMax);
        for (var i = 0; i < app.makSprCnt; i++)
            if (app.makSprIdx[i] != 0)
                MakePerson(app, i, app.makSprIdx[i]);
        FindPlacesOfThings(app);
        for (var i = 0; i < app.makFlgCnt; i++)
        {
            if (app.makFlgIdx[i] == MereThing.IsPlace)
                continue;
            var isThere = (app.gchr_flg[i] & ChrFlg.InUse) != 0;
            if (isThere == (app.makFlgIdx[i] != 0))
                continue;
            if (!isThere)
            {
                MakePerson(app, i, app.makFlgIdx[i]);
                continue;
            }
            move_chr_kill(app, i); // a scene that is hurried on would wait for him
            app.gchr_flg[i] = 0;
            app.map_rewrite_flg = 1;
            ForgetWhereItWasPushed(app, i);
            if (app.gchr_move_type[i] == FixedFloor)
                kotei_flo_free(app, i);
        }
        if (app.makFlgCnt < 1 || app.eveChrCnt < 1)
            return;
        worp_make_ctrl(app);
        sub_mst_make_ctrl(app);
        sub_obj_make_ctrl(app);
        PutThingsInSight(app);
        if (gchr_tbox_flg != 0)
            return;
        gchr_tbox_flg = 1;
        tbox_chr_make(app);
    }

    void MakePerson(GameLib app, int num, int record)
    {
        int kinds = Byte(Person.Kinds);
        gchr_Chara(
            app, num, getScrShortData(app, record + Person.X), getScrShortData(app, record + Person.Y), (sbyte)Byte(Person.Image), Byte(Person.Facing),
            char_type: kinds >> 4 == MereThing.Kind ? ChrKind.Standing : kinds >> 4, move_type: kinds & 0xF, Byte(Person.Hp), Byte(Person.Strength), Byte(Person.Defence), Byte(Person.Defence2),
            Byte(Person.Speed), Byte(Person.Think), Byte(Person.Damage), char_alp: Byte(Person.Alpha), char_eve: Byte(Person.Event), Byte(Person.Angle));

        int Byte(int place) => get_byte_code(app, record + place);
    }

    /// <summary>What a person, or a thing, takes of the map.</summary>
    internal (int Left, int Top, int Width, int Height) BoxOfPerson(GameLib app, int record) => (
        getScrShortData(app, record + Person.X) * GameLib.CellSize, getScrShortData(app, record + Person.Y) * GameLib.CellSize,
        get_byte_code(app, record + Person.Strength) * GameLib.CellSize, get_byte_code(app, record + Person.Defence) * GameLib.CellSize);

    /// <summary>The same when a flag or variable has changed.</summary>
    public void mes_chr_make_chk(GameLib app)
    {
        var table = (ushort)app.scr_hensu[Hensu.EventScan];
        if (!app.chrMakChk || table == 0)
            return;
        if (scr_action_chk(app, table, tbl_make_base[0], tbl_make_makFlg[0]) >= 0)
            char_make_ctrl(app);
        app.chrMakChk = false;
    }

    // Other things there

    /// <summary>Decorations that the script has asked for.</summary>
    public int ChrSprCnt;

    /// <summary>Monsters and objects have lists of their own, which no table fills.</summary>
    public void sub_mst_make_ctrl(GameLib app) => app.mst_chr_cnt = app.makMstCnt;
    public void sub_obj_make_ctrl(GameLib app) => app.obj_chr_cnt = app.makObjCnt;

    /// <summary>A moving floor that stays in one place is gone.</summary>
    public void kotei_flo_free(GameLib app, int num)
    {
        var entry = Array.IndexOf(app.kotei_flo_num, (short)num);
        if (entry == -1)
            return;
        app.kotei_flo_num[entry] = -1;
        if (--app.kotei_flo_cnt < 0)
            kotei_flo_init(app);
    }

    /// <summary>The enclosure that a character's upper left corner is in; -1 for none.</summary>
    public int kakoi_hit_chk(GameLib app, int num)
    {
        for (var i = 0; i < app.kakoi_cnt; i++)
        {
            var around = app.kakoi_num[i];
            int x = app.gchr_x[num] - app.gchr_x[around], y = app.gchr_y[num] - app.gchr_y[around];
            if (x >= 0 && x < app.gchr_atr_size_x[around] && y >= 0 && y < app.gchr_atr_size_y[around])
                return around;
        }
        return -1;
    }

    // Numbers by which scripts name people

    /// <summary>The character that a script's number means: 246 to 256 stand for members of the party and whoever the script is about.</summary>
    public int gchr_idx_chg(GameLib app, int num)
    {
        const int Running = 255, Leader = 256, NoOrder = 99;
        switch (num)
        {
            case < 246 or > Leader:
                return num;
            case Running:
                return app.wk_scr_gosub_chr;
            case <= 249:
                return OfRow(254 - num);
        }
        var place = num == Leader ? 0 : 254 - num;
        int row = app.scr_hensu[Hensu.LeadersInOrder + place];
        if (row == 0 && place >= 2)
            return 0;
        return OfRow(row == NoOrder ? place : row);

        int OfRow(int of) => app.scr_hensu[GetChrIdxChgData(of, 0)];
    }

    public int GetChrIdxChgDataMax() => HenChrIdxChgTbl.Length;
    public int GetChrIdxChgData(int row, int column) => HenChrIdxChgTbl[(uint)row < (uint)HenChrIdxChgTbl.Length ? row : 0][column];
    public bool IsChrIdxChgHensu(int idx) => GetRowOf(idx) != -1;
    public int GetChrIdxChgNum(int idx) => Math.Max(0, GetRowOf(idx));

    int GetRowOf(int variable)
    {
        for (var row = 0; row < HenChrIdxChgTbl.Length; row++)
            if (HenChrIdxChgTbl[row][0] == variable)
                return row;
        return -1;
    }

    /// <summary>The row in which a character's place is remembered; -1 for none.</summary>
    public int chk_record_chridx(GameLib app, int chr)
    {
        var variables = app.scr_hensu;
        return Array.FindIndex(HenChrIdxChgTbl, row => variables[row[0]] == chr && (variables[row[1]] != 0 || variables[row[2]] != 0));
    }

    /// <summary>Whether somebody whose place is remembered stands elsewhere, or a moving floor does.</summary>
    public bool sp_chr_save_chk(GameLib app) => HasFloorMoved(app) || HasSpecialMoved(app);

    static bool HasSpecialMoved(GameLib app)
    {
        const int Most = 20;
        var variables = app.scr_hensu;
        for (var i = 0; i < Math.Min((int)variables[Hensu.SpecialCharacters], Most); i++)
        {
            int num = variables[Hensu.SpecialNumber + i];
            if (num is > 0 and < GameLib.MapCharacters
                && (variables[Hensu.SpecialX + i] != app.gchr_x[num] || variables[Hensu.SpecialY + i] != app.gchr_y[num]
                    || (byte)variables[Hensu.SpecialPicture + i] != (byte)app.gchr_image_num[num] || variables[Hensu.SpecialFacing + i] != app.gchr_muki[num]))
                return true;
        }
        return false;
    }

    // The party

    /// <summary>Who stands where behind the leader: 0 by the party's order, 99 as the table has them, else with this character first.</summary>
    public void set_party_work(GameLib app, int top_chr)
    {
        const int None = 99;
        var order = app.scr_hensu.AsSpan(Hensu.LeadersInOrder, Hensu.PartySlots);
        if (top_chr == None)
        {
            for (var i = 0; i < order.Length; i++)
                order[i] = (short)i;
            return;
        }
        int lead = top_chr == 0 ? app.scr_hensu[Hensu.Party] : None;
        for (var row = Hensu.PartySlots - 1; top_chr != 0 && row >= 0; row--)
            if (app.scr_hensu[GetChrIdxChgData(row, 0)] == top_chr)
                lead = row;
        order[0] = (short)lead;
        for (int i = 1, row = 0; i < order.Length; i++, row++)
        {
            if (row == lead)
                row++;
            order[i] = (short)(lead == None ? None : row);
        }
    }

    /// <summary>A character's place in the order that was put aside (savDat), of the battle (isBtlAll) or of the party; -1 without one.</summary>
    public int tairetu_idx_get(GameLib app, int chr, int savDat, int isBtlAll)
    {
        if (savDat != 0)
            return app.scr_flg.AsSpan(Flg.SavedFormation, Hensu.PartySlots).IndexOf((sbyte)chr);
        return (isBtlAll != 0 ? app.HenTairetu_back : app.scr_hensu.AsSpan(Hensu.Formation, Hensu.PartySlots)).IndexOf((short)chr);
    }

    /// <summary>Who is alone stands first.</summary>
    public void tairetu_tandoku_chk(GameLib app)
    {
        if (tairetu_num_get(app) != 1)
            return;
        var order = app.scr_hensu.AsSpan(Hensu.Formation, Hensu.PartySlots);
        if (order.IndexOfAnyExcept((short)-1) is var place and not -1)
            (order[place], order[0]) = (-1, order[place]);
    }

    public void tairetu_koritu_chk(GameLib app) => hen_player_reset(app);

    // Vehicles of the world map: 0 the ship, 1 the airship, 2 a third one

    /// <summary>Where it is: x, y or facing by pos_mode.</summary>
    public void world_ride_pos_set(GameLib app, int mode, int pos_mode, int value)
    {
        const int Facing = 2, FirstFacing = 6;
        if (get_now_world_sub(app, app.scr_hensu[Hensu.Map]) != 0)
            return;
        if (pos_mode == Facing)
            app.scr_flg[world_ride_pos_idx_tbl[FirstFacing + mode]] = (sbyte)value;
        else
            app.scr_hensu[world_ride_pos_idx_tbl[2 * mode + pos_mode]] = (short)value;
    }

    public void world_flg_ride_map_set(GameLib app, int mode, int value)
    {
        if (get_now_world_sub(app, app.scr_hensu[Hensu.Map]) == 0)
            app.scr_flg[world_ride_map_flg_idx_tbl[mode]] = (sbyte)value;
    }
}
