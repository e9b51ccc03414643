using GDATA;

file static class Door
{
    /// <summary>Bits of a door: it keeps the column or the row; it is one of the map's own, behind which one arrives a cell further.</summary>
    public const int KeepsColumn = 0x2, KeepsRow = 0x4, OfMap = 0x8;

    /// <summary>Facings of doors that an event opens are this much higher.</summary>
    public const int Event = 4;

    public const int Near = 23, Margin = 15, NoStart = -1, NoView = -9999;

    /// <summary>Sizes of a door's list of numbers.</summary>
    public const int Place = 3, OtherMap = 5;
}

/// <summary>
/// Doors, stairs and other ways to somewhere else. One character of the map stands for all of them: it takes the place of the
/// door that the leader touches, and has the event that leads there.
/// </summary>
public partial class gameSystem
{
    public bool worp_hani_chk(GameLib app, int x, int y, int i)
        => Math.Abs(x - app.worp_x[i]) <= Door.Near && Math.Abs(y - app.worp_y[i]) <= Door.Near;

    /// <summary>Only the leader on foot and walkers use doors.</summary>
    bool MayUseDoors(GameLib app, int num)
    {
        var may = num == app.plyIdx ? app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot : app.gchr_char_type[num] == ChrKind.Walker;
        if (!may && app.worp_chr_idx >= 0)
            app.gchr_flg[app.worp_chr_idx] = ChrFlg.InUse | ChrFlg.Hidden;
        return may;
    }

    /// <summary>The door that somebody stands in wholly.</summary>
    public int worp_hit_chk(GameLib app, int num, int x, int y, int mode)
    {
        if (!MayUseDoors(app, num))
            return -1;
        for (var i = 0; i < app.worp_chr_cnt; i++)
        {
            if (app.worp_flg[i] == 0)
                continue;
            var isHit = (x >= app.worp_x[i] && app.worp_x[i] + app.worp_atr_size_x[i] >= x + app.gchr_atr_size_x[num]
                    && y >= app.worp_y[i] && app.worp_y[i] + app.worp_atr_size_y[i] >= y + app.gchr_atr_size_y[num])
                || (mode == 1 && worp_hani_chk(app, x, y, i));
            if (!isHit)
                continue;
            if (app.gchr_char_type[num] == ChrKind.Walker)
                return i;
            app.worp_hit_idx = i;
            return app.worp_chr_idx;
        }
        return -1;
    }

    public bool worp_area_in_chk(GameLib app, int num, int i)
    {
        int halfW = app.worp_atr_size_x[i] / 2, halfH = app.worp_atr_size_y[i] / 2;
        int dx = Math.Abs(app.gchr_x[num] + app.gchr_atr_size_x[num] / 2 - app.worp_x[i] - halfW);
        int dy = Math.Abs(app.gchr_y[num] + app.gchr_atr_size_y[num] / 2 - app.worp_y[i] - halfH);
        return dx < halfW && dy < halfH && (dx + dy) / 2 < (halfW + halfH) / 2;
    }

    /// <summary>Who stands exactly between a door and the next one is inside neither. He would walk into the wall behind them.</summary>
    bool IsBetweenDoors(GameLib app, int num, int i)
    {
        int x = app.gchr_x[num], y = app.gchr_y[num], door = map_worp_chk(app, x, y);
        return door >= 0 && (IsEdgeTo(map_worp_chk(app, x - 1, y)) || IsEdgeTo(map_worp_chk(app, x, y - 1)));

        bool IsEdgeTo(int other) => other >= 0 && other != door && (i == door || i == other);
    }

    /// <summary>The door that the leader would touch, and where it leads.</summary>
    public int gctrl_worp_hit_chk(GameLib app, int num, int x, int y, int mode)
    {
        if (!MayUseDoors(app, num))
            return -1;
        var isWalker = app.gchr_char_type[num] == ChrKind.Walker;
        for (var i = app.worp_chr_cnt - 1; i >= 0; i--)
        {
            if (app.worp_flg[i] == 0 || (!isWalker && app.worp_para_cnt[i] != Door.Place && (app.scr_hensu[Hensu.PlayerStatus] & (PlayerStatus.Lifts | PlayerStatus.IsApart)) != 0))
                continue;
            var isNear = x + Door.Margin >= app.worp_x[i] && x < app.worp_x[i] + app.worp_atr_size_x[i] + Door.Margin
                && y + Door.Margin >= app.worp_y[i] && y < app.worp_y[i] + app.worp_atr_size_y[i] + Door.Margin;
            if (!isNear && !(mode == 1 && worp_hani_chk(app, x, y, i)))
                continue;
            if (isWalker)
                return i;
            if (!worp_area_in_chk(app, num, i) && !IsBetweenDoors(app, num, i))
                continue;
            app.worp_hit_idx = i;
            if (mode != 4)
                TakeDoor(app, num, i);
            return app.worp_chr_idx;
        }
        return -1;
    }

    /// <summary>The character that stands for doors takes a door's place.</summary>
    static void PlaceDoorCharacter(GameLib app, int i)
    {
        var door = app.worp_chr_idx;
        if (door < 0)
            return;
        app.gchr_flg[door] = ChrFlg.InUse;
        app.gchr_x[door] = app.gchr_object_x[door] = app.gchr_old_x[door] = app.gchr_make_x[door] = app.worp_x[i];
        app.gchr_y[door] = app.gchr_object_y[door] = app.gchr_old_y[door] = app.gchr_make_y[door] = app.worp_y[i];
        (app.gchr_atr_size_x[door], app.gchr_atr_size_y[door]) = (app.worp_atr_size_x[i], app.worp_atr_size_y[i]);
    }

    static void TakeParameters(GameLib app, int i)
    {
        app.makParCnt = app.worp_para_cnt[i];
        app.worp_para[i].AsSpan(0, Math.Min(app.makParCnt, app.worp_para[i].Length)).CopyTo(app.makParDat);
    }

    void TakeDoor(GameLib app, int num, int i)
    {
        PlaceDoorCharacter(app, i);
        if (app.worp_chr_idx >= 0)
        {
            app.gchr_muki[app.worp_chr_idx] = (sbyte)(app.worp_muki[i] % Door.Event);
            gchr_hig_set(app, app.worp_chr_idx, app.worp_height[i]);
        }
        TakeParameters(app, i);
        if (app.makParCnt >= Door.Place && app.makParDat[2] >= Door.Event)
            app.makParDat[2] -= Door.Event;
        var bits = app.worp_flg[i];
        if ((bits & Door.KeepsColumn) != 0)
            app.makParDat[0] = app.gchr_object_x[num] / GameLib.CellSize;
        if ((bits & Door.KeepsRow) != 0)
            app.makParDat[1] = app.gchr_object_y[num] / GameLib.CellSize;
        if ((bits & Door.OfMap) != 0)
        {
            var facing = app.makParDat[2];
            var size = (facing & 1) == 0 ? app.worp_target_atr_size_x[i] : app.worp_target_atr_size_y[i];
            var beyond = size > GameLib.CellSize ? (size + GameLib.CellSize) / 2 : GameLib.CellSize;
            (app.makParDat[0], app.makParDat[1]) = Beside(app.makParDat[0], app.makParDat[1], facing, beyond);
        }
        (app.worpPosAddX, app.worpPosAddY) = (app.worp_x_ofs[i], app.worp_y_ofs[i]);
        if (app.worp_map_name[i] != 0)
            app.worp_name_bk = (sbyte)(app.worp_map_name[i] - 1);
        if (app.worp_bit_num[i] != 0)
            app.worp_bit_bk = app.worp_bit_num[i];
    }

    public void worp_hit_para_set(GameLib app)
    {
        var i = app.worp_hit_idx;
        PlaceDoorCharacter(app, i);
        if (app.worp_chr_idx >= 0)
            app.gchr_muki[app.worp_chr_idx] = app.worp_muki[i];
        TakeParameters(app, i);
        if (app.worp_map_name[i] != 0)
            app.scr_hensu[Hensu.MapName] = (short)(app.worp_map_name[i] - 1);
        if (app.worp_bit_num[i] == 0)
            return;
        app.scr_hensu[Hensu.WarpPoint] = app.worp_bit_num[i];
        MapBitSet(app, app.worp_bit_num[i] - 1);
    }

    /// <summary>The door at a tapped place.</summary>
    public int map_worp_chk(GameLib app, int x, int y)
    {
        const int Half = GameLib.CellSize / 2;
        for (var i = app.worp_chr_cnt - 1; i >= 0; i--)
            if (app.worp_flg[i] != 0 && Contains(x + Half, y + Half, app.worp_x[i], app.worp_y[i], app.worp_atr_size_x[i], app.worp_atr_size_y[i]))
                return i;
        return -1;
    }

    /// <summary>0 where a door lies that an event opens: walks stop before it.</summary>
    public int gctrl_ex_worp_hit_chk(GameLib app, int num, int x, int y)
    {
        if (app.now_worp_hit != 0 || gctrl_worp_idx_search(app, num, x, y) is not (>= 0 and var i))
            return -1;
        return app.worp_muki[i] >= Door.Event && (app.joy & Keys.Directions) == 0 && app.ply_next_talk_id != TapTarget.FirstWarp + i ? 0 : -1;
    }

    public void worp_chr_clr(GameLib app)
    {
        if (app.worp_chr_idx is > 0 and < GameLib.MapCharacters)
            app.gchr_flg[app.worp_chr_idx] |= ChrFlg.Hidden;
    }

    // Arriving

    /// <summary>Puts somebody somewhere. With the leader, the view and his companions come along.</summary>
    public void gctrl_chara_worp(GameLib app, int num, int chipx, int chipy, int muki)
    {
        var isLeader = num == app.plyIdx;
        var variables = app.scr_hensu;
        if (isLeader)
        {
            fukidasi_ctrl(app, -1);
            chk_area_move_no(app, chipx, chipy);
            (app.gchr_make_base_x[num], app.gchr_make_base_y[num]) = (app.map_move_ofs_x, app.map_move_ofs_y);
            app.first_suberi_flg = 0;
            spc_key_init(app);
        }
        if (num <= 1)
        {
            app.old_speed = -1;
            app.ply_dam[num] = 0;
            app.chr_ptn_lock_wait[num] = 0;
        }
        app.next_sroll_init = 2;
        variables[Hensu.PlayerStatus] &= ~PlayerStatus.Falls;
        app.scr_x = app.scr_y = Door.NoView;
        app.add_scr_x = app.add_scr_y = 0;
        app.map_jamp_flg |= !app.map_loop_worp_flg;
        app.gchr_x[num] = app.gchr_object_x[num] = (short)chipx;
        app.gchr_y[num] = app.gchr_object_y[num] = (short)chipy;
        if (num <= 1)
            PlaceMember(app, num, ref muki);
        if (isLeader && app.ply_ent_flg is 1 or 2 && (variables[Hensu.PlayerStatus] & (PlayerStatus.InStep | PlayerStatus.ReturnsToEntry)) == 0)
            app.worpWalk = app.worpWalkOld = 4;
        if (isLeader)
            app.ply_ent_flg = 0;
        if (app.gchr_muki[num] == Direction.Up && muki == Direction.Down)
            reverse_warp_delete_move_key_set(app);
        app.gchr_muki[num] = app.gchr_move_muki[num] = (sbyte)muki;
        chr_height_set(app, num);
        if (num == variables[Hensu.ViewedCharacter])
            FollowArrival(app, num, muki);
        if (num == 0)
            PlaceCarried(app, muki);
        app.draw_fall_line = 0;
        app.chr_eve_fal_siz = -1;
        Array.Clear(app.draw_fall_line_fall);
        app.now_chr_worp_flg = 1;
        if (isLeader)
            map_top_obj_chk(app);
    }

    /// <summary>Two leaders on different ways remember where they came in.</summary>
    void PlaceMember(GameLib app, int num, ref int muki)
    {
        var variables = app.scr_hensu;
        if ((variables[Hensu.PlayerStatus] & PlayerStatus.ReturnsToEntry) != 0 && !(IsPartnerApart(app) && num == app.ply_sub_num))
        {
            app.gchr_x[num] = app.gchr_object_x[num] = variables[Hensu.PairEntryX + num];
            app.gchr_y[num] = app.gchr_object_y[num] = variables[Hensu.PairEntryY + num];
            muki = variables[Hensu.PairEntryFacings] >> 8 * num & 0xFF;
        }
        else if (app.ply_ent_flg >= 1)
        {
            SaveEntry(app, num, app.gchr_x[num], app.gchr_y[num], muki);
            if (num == app.plyIdx && !IsPartnerApart(app))
            {
                var other = 1 - num;
                if (app.worpMukiSub != -1)
                    SaveEntry(app, other, app.worpPosXSub, app.worpPosYSub, app.worpMukiSub);
                else
                    SaveEntry(app, other, app.gchr_x[num], app.gchr_y[num], muki);
                app.gchr_muki[other] = app.gchr_move_muki[other] = (sbyte)(variables[Hensu.PairEntryFacings] >> 8 * other & 0xFF);
                app.worpMukiSub = -1;
                app.worpPosXSub = app.worpPosYSub = -1;
            }
        }
        (app.ply_fmov_x[num], app.ply_fmov_y[num]) = (app.gchr_x[num] << 16, app.gchr_y[num] << 16);
    }

    static void SaveEntry(GameLib app, int member, int x, int y, int muki)
    {
        var variables = app.scr_hensu;
        (variables[Hensu.PairEntryX + member], variables[Hensu.PairEntryY + member]) = ((short)x, (short)y);
        variables[Hensu.PairEntryFacings] = (short)(variables[Hensu.PairEntryFacings] & ~(0xFF << 8 * member) | (muki & 0xFF) << 8 * member);
    }

    void FollowArrival(GameLib app, int num, int muki)
    {
        if (app.scr_hensu[Hensu.ViewLast] != 0)
            gctrl_char_view_change(app, 1 - num);
        (app.scr_now_x, app.scr_now_y) = (app.gchr_x[num], app.gchr_y[num]);
        gctrl_char_view_change(app, num);
        app.map_rewrite_flg = 1;
        app.player_walk_end_flg = app.player_walk_end_flg_bk;
        app.view_char = -1;
        app.scr_flg[Flg.ViewLock] = 0;
        ClearViewPosition();
        app.flo_ply_sub_flg = 0;
        app.cptDrw |= Cpt.Menu;
        if (app.ply_efe_num == 5)
            app.worpWalk = 0;
        if (app.scr_flg[Flg.NoSaveArea] == 0)
            for (var i = 2; i < app.eveChrCnt; i++)
                if ((app.gchr_flg[i] & ChrFlg.InUse) != 0 && app.gchr_char_type[i] == ChrKind.Walker)
                {
                    app.gchr_x[i] = app.gchr_object_x[i] = app.gchr_make_x[i];
                    app.gchr_y[i] = app.gchr_object_y[i] = app.gchr_make_y[i];
                }
        CheckClearMoveKeyWorpOut(app, muki);
    }

    static void PlaceCarried(GameLib app, int muki)
    {
        var variables = app.scr_hensu;
        if (variables[Hensu.ViewedCharacter] == 0)
        {
            app.ply_efe_num = app.ply_efe_cnt = -1;
            app.gchr_flg[0] &= ~0x80000;
        }
        if (app.old_ply_act_num >= 0)
        {
            app.ply_act_num = app.old_ply_act_num;
            variables[Hensu.PlayerStatus] |= PlayerStatus.Lifts;
            app.old_ply_act_num = -1;
        }
        if ((variables[Hensu.PlayerStatus] & PlayerStatus.IsBusy) == 0 || app.ply_act_num < 0)
        {
            app.gchr_flg[0] &= ~0x40C;
            return;
        }
        PutOnLeader(app, app.ply_act_num);
        if (app.gchr_char_type[app.ply_act_num] != ChrKind.Pushable) // a barrel that looked elsewhere would be a crate
            app.gchr_muki[app.ply_act_num] = (sbyte)(app.ply_act_num == 1 ? muki : Direction.Down);
    }

    /// <summary>Back to where the leader came in.</summary>
    public void worp_pos_para_set(GameLib app)
    {
        var leader = app.plyIdx;
        app.makParCnt = Door.Place;
        (app.makParDat[0], app.makParDat[1], app.makParDat[2]) = (app.gchr_make_x[leader], app.gchr_make_y[leader], app.gchr_make_muki[leader]);
    }

    /// <summary>Somebody has fallen into a hole: people come back where they came in.</summary>
    public void worp_pos_para_set(GameLib app, int num)
    {
        var variables = app.scr_hensu;
        if (num <= 1 && variables[Hensu.Party + num] < 0)
            return;
        if (num == app.old_ply_act_num)
            app.old_ply_act_num = -1;
        var place = FallPlace(app, num);
        if (place[0] > 0)
        {
            (app.makParCnt, app.makParDat[0], app.makParDat[1], app.makParDat[2]) = (Door.Place, place[1], place[2], place[3]);
            if (place[0] > Door.Place)
                (app.makParCnt, app.makParDat[3], app.makParDat[4]) = (Door.OtherMap, place[4] >> 2 & 63, place[4] & 3);
            if (app.gchr_char_type[num] != ChrKind.Standing)
            {
                app.gchr_flg[num] |= ChrFlg.Hidden;
                return;
            }
            (variables[Hensu.EventPartner], variables[Hensu.EventKind], variables[Hensu.EventState]) = ((short)num, EventKind.Fall, 1);
            return;
        }
        app.ply_ent_flg = 0;
        if (app.gchr_char_type[num] != ChrKind.Standing || num > 1)
            gctrl_chara_worp(app, num, app.gchr_make_x[num], app.gchr_make_y[num], app.gchr_make_muki[num]);
        else
            ReturnToEntry(app, num);
        sp_chr_hensu_set(app, num);
    }

    short[] FallPlace(GameLib app, int num)
    {
        if (PitBelow(app, num) is { } pit)
            return [Door.Place, (short)(pit[4] * GameLib.CellSize), (short)(pit[5] * GameLib.CellSize), Direction.Down];
        int map = MapCode(app);
        int column = app.gchr_x[num] / GameLib.CellSize, row = app.gchr_y[num] / GameLib.CellSize, area = 0;
        foreach (var one in GDAT.fall_area_tbl)
        {
            if (one[0] == -1 || (one[0] == map && column >= one[1] && column <= one[3] && row >= one[2] && row <= one[4] && one[5] == 0))
                break;
            area++;
        }
        return GDAT.fall_worp_tbl[Math.Min(area, GDAT.fall_worp_tbl.Length - 1)];
    }

    /// <summary>Nobody falls to death.</summary>
    void HurtByFall(GameLib app, int member)
    {
        const int Part = 20;
        if (GetCharaID(app, member) is >= 0 and var who && GetHp(app, who) is > 0 and var hp)
            SetHp(app, who, Math.Max(hp - GetCharaMaxHP(app, who) / Part, 1));
    }

    void ReturnToEntry(GameLib app, int num)
    {
        var variables = app.scr_hensu;
        app.cptDrw |= Cpt.Menu;
        HurtByFall(app, num);
        if ((variables[Hensu.PlayerStatus] & PlayerStatus.InStep) != 0)
            HurtByFall(app, 1 - num);
        int x = variables[Hensu.PairEntryX + num], y = variables[Hensu.PairEntryY + num], facing = variables[Hensu.PairEntryFacings] >> 8 * num & 0xFF;
        if (num != app.plyIdx)
        {
            gctrl_chara_worp(app, num, x, y, facing);
            return;
        }
        app.ply_ent_flg = 3;
        (app.worpPosX, app.worpPosY, app.worpMuki, app.worpMap) = (x, y, (sbyte)facing, variables[Hensu.PairEntryMap + num]);
        variables[Hensu.SceneEnd] = SceneEnd.ToMap;
        app.local_map_jmp = -1;
    }

    // Warps that land with the airship

    public void initAirShipWorp(GameLib app) => hitAirShipWorp2Char = statAirShipWorp2Char = false;

    public bool isAirShipWorpType(GameLib app)
        => app.worp_chr_idx != -1 && app.worp_hit_idx >= 0 && app.worp_hit_idx < app.worp_chr_cnt && app.worp_type[app.worp_hit_idx] == 1;

    /// <summary>After everybody on the new map is there: the airship lies beside them.</summary>
    public void changeCharAirShipWorp2Char(GameLib app)
    {
        if (!statAirShipWorp2Char)
            return;
        initAirShipWorp(app);
        var (flags, variables) = (app.scr_flg, app.scr_hensu);
        app.air_ship_addy = 0;
        app.air_ship_ofy = 0;
        flags[Flg.AirshipFacing] = Direction.Down;
        flags[Flg.AirshipParked] = 1;
        int map = variables[Hensu.Map];
        if (map < air_ship_worp_pos_tbl.Length && air_ship_worp_pos_tbl[map] is [not -1 and var column, var row])
            (variables[Hensu.AirshipX], variables[Hensu.AirshipY]) = ((short)(column * GameLib.CellSize), (short)(row * GameLib.CellSize));
        world_flg_ride_map_set(app, 2, 1);
        world_ride_pos_set(app, 1, 0, variables[Hensu.AirshipX]);
        world_ride_pos_set(app, 1, 1, variables[Hensu.AirshipY]);
        world_ride_pos_set(app, 1, 2, Direction.Down);
        if (flags[Flg.Vehicle] is >= 2 and <= 4)
            fairy_init(app);
        flags[Flg.Vehicle] = Vehicle.OnFoot;
    }
}
