/// <summary>What the leader carries above his head, sets down, or has left somewhere.</summary>
public partial class gameSystem
{
    /// <summary>Cells.</summary>
    const int ThrowsFar = 2;

    /// <summary>
    /// The leader lifts what lies before him, or throws what he carries, up to two cells far; without room for that he sets it down
    /// where he looks. False when there is nothing to do.
    /// </summary>
    bool LiftOrThrow(GameLib app, int who)
    {
        if (ply_status_chk(app, PairState.CarriesThing) && app.ply_act_num > 1)
        {
            if (who != -1 && app.gchr_char_type[who] != ChrKind.Pushable)
                return false; // he speaks to somebody with it
            if (chr_throw_chk(app, app.ply_act_num, ThrowsFar, 0) == 1)
                ply_act_init(app, app.ply_act_num, Act.Throws);
            else
                snd_req_sub(app, Se.Refused, 1);
            return true;
        }
        if (who < 2 || !IsLiftable(app, who) || app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot)
            return false;
        snd_req_sub(app, Se.Lift, 1);
        Lift(app, who);
        return true;
    }

    /// <summary>What lies on the very cell where somebody goes on was in his hands when he saved: it is again.</summary>
    bool CarryOn(GameLib app)
    {
        int leader = app.plyIdx, x = OnCell(app.gchr_x[leader]), y = OnCell(app.gchr_y[leader]);
        for (var thing = 2; thing < app.eveChrCnt; thing++)
            if (IsLiftable(app, thing) && gchr_chk_life(app, thing) && app.gchr_x[thing] == x && app.gchr_y[thing] == y)
            {
                Lift(app, thing);
                return true;
            }
        return false;
    }

    /// <summary>A barrel, which no step pushes.</summary>
    static bool IsLiftable(GameLib app, int thing) => app.gchr_char_type[thing] == ChrKind.Pushable && app.gchr_muki[thing] == Direction.Right;

    void Lift(GameLib app, int thing)
    {
        followed = TapTarget.Nothing; // the click that led here has done its work
        StopWalkingToTap(app);
        app.scr_hensu[Hensu.PlayerStatus] |= PlayerStatus.Lifts;
        ply_act_init(app, thing, Act.IsLifted);
    }

    /// <summary>Somebody or something is lifted.</summary>
    void BeginLift(GameLib app, int num)
    {
        (app.ply_act_num, app.ply_act_flg) = (num, Act.IsLifted);
        app.gchr_flg[num] |= ChrFlg.Idle;
        app.ply_act_mov_pos[PlaceInAct(num) + 1] = (short)(app.gchr_object_y[app.plyIdx] - app.gchr_atr_size_y[num] / 4);
    }

    /// <summary>A frame of being set down.</summary>
    int StepDrop(GameLib app, int num)
    {
        const int Falls = 5;
        int ground = app.gchr_object_y[app.plyIdx], speed = app.gchr_spd[num] != 0 ? app.gchr_spd[num] : Falls;
        SetPlace(app, num, app.gchr_x[num], app.gchr_y[num] + speed);
        if (app.ply_act_time_out <= Act.Longest && app.gchr_y[num] < ground)
            return 0;
        app.ply_act_time_out = 0;
        SetPlace(app, num, app.gchr_x[num], ground);
        var isThing = ply_status_chk(app, PairState.CarriesThing);
        ply_act_end(app, num);
        if (app.gchr_char_type[num] == ChrKind.Walker && app.gchr_dmg[num] == -1)
            app.gchr_dmg[num] = 0;
        if (num <= 1 || app.gchr_char_type[num] is ChrKind.Standing or ChrKind.Walker)
            return 0;
        if (isThing)
            chr_lift_save(app, app.scr_hensu[Hensu.Map], app.scr_hensu[Hensu.Place], num, 0);
        var answer = Land(app, num, app.gchr_x[num], ground, out var isGone);
        if (isGone)
            ply_act_init(app, num, Act.SinksAlone);
        return answer;
    }

    /// <summary>What is carried goes where the leader goes.</summary>
    void CarryAlong(GameLib app)
    {
        var num = app.ply_act_num;
        if (num < 0 || num == app.plyIdx || !ply_status_chk(app, PairState.Carries) || app.ply_act_flg == Act.IsDropped)
            return;
        if (num == 1)
            app.gchr_muki[num] = app.gchr_move_muki[num] = app.gchr_muki[app.plyIdx];
        PutOnLeader(app, num);
        app.gchr_z[num] = app.gchr_z[app.plyIdx];
    }

    static bool IsJumping(GameLib app) => (app.scr_hensu[Hensu.PlayerStatus] & PlayerStatus.Jumps) != 0;

    /// <summary>Things stay where they were set down: all of them (0), or one (1).</summary>
    public void chr_lift_save(GameLib app, int map, int pla, int num, int mode)
    {
        for (var entry = 0; entry < app.scr_hensu[Hensu.SpecialCharacters]; entry++)
            if (app.scr_hensu[Hensu.SpecialNumber + entry] is > 0 and var thing && (mode == 0 || thing == num))
                sp_chr_hensu_set(app, thing);
    }

    /// <summary>Whether there is room to set something down: 1, unless the leader or another thing stands there.</summary>
    public int lift_suc_chk(GameLib app, int num, int x, int y, int sizX, int sizY)
    {
        var variables = app.scr_hensu;
        for (var entry = 0; entry < variables[Hensu.SpecialCharacters]; entry++)
            if (variables[Hensu.SpecialNumber + entry] is var other && other != 0 && other != num
                && Meets(variables[Hensu.SpecialX + entry], variables[Hensu.SpecialY + entry], GameLib.CellSize, GameLib.CellSize))
                return 0;
        var leader = app.plyIdx;
        return num != leader && Meets(app.gchr_x[leader], app.gchr_y[leader], app.gchr_atr_size_x[leader], app.gchr_atr_size_y[leader]) ? 0 : 1;

        bool Meets(int left, int top, int width, int height) => x + sizX >= left && left + width - 1 >= x && y + sizY >= top && top + height - 1 >= y;
    }

    /// <summary>Whether two touch (mod 0) or overlap.</summary>
    public bool chr_succes_chk(GameLib app, int num, int idx, int mod)
    {
        const int Near = 34;
        int[] widths = app.gchr_atr_size_x, heights = app.gchr_atr_size_y;
        if (mod == 0)
            return Math.Abs(Middle(widths[idx]) + app.gchr_x[idx] - Middle(widths[num]) - app.gchr_x[num])
                + Math.Abs(Middle(heights[idx]) + app.gchr_y[idx] - Middle(heights[num]) - app.gchr_y[num]) < Near;
        return IsMet(app, idx)
            && app.gchr_x[idx] + widths[idx] > app.gchr_x[num] && app.gchr_x[num] + widths[num] > app.gchr_x[idx]
            && app.gchr_y[idx] + heights[idx] > app.gchr_y[num] && app.gchr_y[num] + heights[num] > app.gchr_y[idx];

        static int Middle(int size) => size <= 0 ? GameLib.CellSize / 2 : (size - 1) / 2;
    }
}
