using Valtena.Engine;

/// <summary>Those who follow the leader walk where he has walked: each stands some way back on his trail.</summary>
public partial class gameSystem
{
    /// <summary>All stand with the leader.</summary>
    public void fairy_init(GameLib app)
    {
        const short Gathered = 4;
        var leader = app.plyIdx;
        var level = (short)GetGchrHeightLow(app, leader);
        for (var i = 0; i < app.fairy_x.Length; i++)
        {
            (app.fairy_x[i], app.fairy_y[i], app.fairy_h[i]) = (app.gchr_x[leader], app.gchr_y[leader], level);
            app.fairy_muki[i] = app.fairy_disp_muki[i] = app.gchr_muki[leader];
        }
        app.fairy_stat = Gathered;
        Array.Clear(app.letGo);
        Array.Clear(app.fairy_astray);
        app.change = default;
        Array.Fill(app.fairy_log_x, app.gchr_x[leader]);
        Array.Fill(app.fairy_log_y, app.gchr_y[leader]);
        Array.Fill(app.fairy_log_h, level);
        Array.Fill(app.fairy_vec_muki, app.gchr_muki[leader]);
        (app.ply_old_x, app.ply_old_y) = (app.gchr_x[0], app.gchr_y[0]);
        fairy_narabi_reset(app);
    }

    /// <summary>They follow.</summary>
    public void fairy_move_chk(GameLib app)
    {
        var leader = app.plyIdx;
        if (app.scr_flg[Flg.FairyMayLeave] == 0 || app.fairy_end_flg != 0)
            return;
        if (app.flo_idx_max >= 1 && mov_flo_dis_chk(app, leader, 0, 0) >= 0
            && !nul_floor_chk(app, app.gchr_x[leader] + GameLib.CellSize / 2, app.gchr_y[leader] + GameLib.CellSize / 2))
        {
            GatherOnFloor(app);
            return;
        }
        if (app.fairy_log_x[0] == app.gchr_x[leader] && app.fairy_log_y[0] == app.gchr_y[leader])
        {
            CarryFollowers(app);
            return;
        }
        if (IsRiding(app))
        {
            fairy_init(app);
            return;
        }
        if (Math.Max(Math.Abs(app.gchr_x[leader] - app.fairy_log_x[0]), Math.Abs(app.gchr_y[leader] - app.fairy_log_y[0])) > GameLib.CellSize / 2)
        {
            CatchUp(app);
            return;
        }
        ShiftTrail(app);
        (app.fairy_log_x[0], app.fairy_log_y[0]) = (app.gchr_x[leader], app.gchr_y[leader]);
        (app.fairy_log_h[0], app.fairy_vec_muki[0]) = ((short)GetGchrHeightLow(app, leader), app.gchr_muki[leader]);
        PlaceFollowers(app);
    }

    /// <summary>A floor or a light carries the leader over a pit, and there is room for one: the others run to him and come along unseen.</summary>
    void GatherOnFloor(GameLib app)
    {
        CatchUp(app);
        PlaceFollowers(app, isLeaving: true);
    }

    /// <summary>The leader stands behind a belt. Whoever is still on it comes on to him.</summary>
    void CarryFollowers(GameLib app)
    {
        for (var i = 0; i < app.fairy_x.Length; i++)
            if (app.fairy_narabi[i] >= 0 && !app.fairy_astray[i] && IsPartlyOnFloor(app.fairy_x[i], app.fairy_y[i]))
            {
                ShiftTrail(app);
                PlaceFollowers(app);
                return;
            }

        bool IsPartlyOnFloor(int x, int y)
            => FloorDirectionAt(app, Down(x, GameLib.CellSize), Down(y, GameLib.CellSize)) >= 0 || FloorDirectionAt(app, Up(x, GameLib.CellSize), Up(y, GameLib.CellSize)) >= 0;
    }

    /// <summary>All are aboard: nobody walks over the sea behind the ship, and they come ashore with the leader.</summary>
    static bool IsRiding(GameLib app) => app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot;

    /// <summary>They take their leave: one frame nearer to the leader.</summary>
    public void fairy_end_ctrl(GameLib app)
    {
        if (app.scr_flg[Flg.FairyMayLeave] == 0 && app.fairy_end_flg == 0)
            return;
        ShiftTrail(app);
        PlaceFollowers(app, isLeaving: true);
        for (var i = 0; i < app.fairy_x.Length; i++)
            if (app.fairy_narabi[i] >= 0 && (app.fairy_x[i] != app.fairy_log_x[0] || app.fairy_y[i] != app.fairy_log_y[0]))
                return;
        app.fairy_end_flg = 0;
    }

    static void ShiftTrail(GameLib app)
    {
        Shift(app.fairy_log_x);
        Shift(app.fairy_log_y);
        Shift(app.fairy_log_h);
        Shift(app.fairy_vec_muki);
        static void Shift<T>(T[] trail) => Array.Copy(trail, 0, trail, 1, trail.Length - 1);
    }

    static void PlaceFollowers(GameLib app, bool isLeaving = false)
    {
        for (var i = 0; i < app.fairy_x.Length; i++)
        {
            if (app.fairy_narabi[i] < 0)
                continue;
            var place = Math.Min((i + 1) * fairy_move_ofs, app.fairy_log_x.Length - 1);
            if (app.fairy_astray[i])
            {
                if (isLeaving || !IsStillGathered(app, i))
                    RunAfter(app, i, app.fairy_log_x[place], app.fairy_log_y[place]);
                continue;
            }
            if (WasCarriedToAndFro(app, i, place))
                continue;
            (app.fairy_x[i], app.fairy_y[i]) = (app.fairy_log_x[place], app.fairy_log_y[place]);
            (app.fairy_disp_muki[i], app.fairy_h[i]) = (app.fairy_vec_muki[place], app.fairy_log_h[place]);
        }
    }

    /// <summary>A light has pushed the leader back and taken him along again: who follows waits there for the trail, and doesn't slide back, too.</summary>
    static bool WasCarriedToAndFro(GameLib app, int num, int place)
    {
        for (var i = place; i >= 0 && app.fairy_vec_muki[i] == app.fairy_disp_muki[num]; i--)
            if (app.fairy_log_x[i] == app.fairy_x[num] && app.fairy_log_y[i] == app.fairy_y[num])
                return i != place;
        return false;
    }

    public void fairy_draw(GameLib app, int num)
    {
        const int FirstPicture = 2;
        int leader = app.plyIdx, member = app.fairy_narabi[num], image = member + FirstPicture;
        if (app.scr_flg[Flg.FairyMayLeave] == 0 || member < 0 || IsUnseen(app, num) || IsRiding(app))
            return;
        var x = app.gchr_ofs_x[leader] + app.fairy_x[num] + app.map_write_ofx + app.map_stop_err_ofx - app.scr_x - screen_ofx;
        var y = app.gchr_ofs_y[leader] + app.fairy_y[num] + app.map_write_ofy - (isDispHoseiY(app, leader) ? 10 : 0) - app.scr_y - screen_ofy
            - app.gchr_ofy[leader] - app.gchr_z[leader] / HeightUnit;
        var (asideX, asideY) = OnTheWay(app, num);
        (x, y) = (x + asideX, y + asideY);
        var turned = FacingOnTheWay(app, num);
        var facing = turned ?? FollowerFacing(app, num);
        var stands = turned == null && app.fairy_end_flg == 0 && (StandsStill(app, leader) && !(app.gchr_image_num[leader] == 1 && app.mini_map_wait != 0)
            || (app.gchr_flg[leader] & (ChrFlg.Idle | ChrFlg.OnIce)) != 0);
        var pattern = stands ? chr_pat_get_sub(app, app.image_ptn[image] + gchr_idling_ofs_get(image, facing), facing, app.gchr_ptn_cnt[leader])
            : chr_pat_get(app, image, facing, app.gchr_ptn_cnt[leader]);
        var opacity = m_MapInEveTyp == EMapInEveTyp.HidePlayer ? app.gchr_alpha[leader] : OpacityOfFirst(app, image, 100);
        app.trans_mode = (short)(facing is Direction.Right or Direction.UpRight or Direction.DownRight ? 4 : 0);
        var (size, height) = (SizeByNature(app, image), app.gchr_z[leader] / HeightUnit);
        gchr_draw_chr(app, chr_ptn_idx_tbl[image].img, x, y, pattern, opacity, 100, size, size, Color.White, true, height, height);
        app.trans_mode = 0;
        chr_draw_scale_half_flg = 0;
    }

    static bool IsUnseen(GameLib app, int num) => !app.fairy_astray[num] && IsStillGathered(app, num);

    /// <summary>Nobody is seen behind whom he follows before that one has begun to walk: ears and tails would stick out of him.</summary>
    static bool IsStillGathered(GameLib app, int num)
    {
        int before = num * fairy_move_ofs, own = before + fairy_move_ofs;
        for (var i = before + 1; i <= own && i < app.fairy_log_x.Length; i++)
            if (app.fairy_log_x[i] != app.fairy_log_x[before] || app.fairy_log_y[i] != app.fairy_log_y[before])
                return false;
        return true;
    }

    int FollowerFacing(GameLib app, int num)
    {
        if (IsOnLadder(app, app.fairy_x[num], app.fairy_y[num]))
            return Direction.Up;
        for (var i = num; i >= 0 && app.top_chg_flg == 0; i--)
            if (app.fairy_disp_muki[i] >= 0)
                return app.fairy_disp_muki[i];
        return app.gchr_muki[app.plyIdx];
    }
}
