file static class Turning
{
    public const int FirstOfFourWays = 8;

    /// <summary>Below this distance a character keeps its facing.</summary>
    public const int Least = 13;
}

/// <summary>Turning, at once or step by step. The party knows eight directions, everybody else four.</summary>
public partial class gameSystem
{
    public bool IsChrVec8(GameLib app, int num) => app.gchr_image_num[num] < Turning.FirstOfFourWays;

    /// <summary>The directions that somebody knows, counter-clockwise from the right.</summary>
    public int[] GetVecTbl(GameLib app, int num) => IsChrVec8(app, num) ? m_VecTbl8 : m_VecTbl4;

    /// <summary>The direction so many places further round.</summary>
    public int GetMukiHokan(GameLib app, int num, int muki, int add)
    {
        var round = GetVecTbl(app, num);
        var place = Array.IndexOf(round, muki);
        return place < 0 ? muki : round[(place + add % round.Length + round.Length) % round.Length];
    }

    /// <summary>Where somebody looks who goes from one place to another.</summary>
    public int GetMoveMuki(GameLib app, int num, int stX, int stY, int edX, int edY, int mukiNow)
    {
        if (mukiNow != -1 && Math.Abs(edX - stX) + Math.Abs(edY - stY) < Turning.Least)
            return mukiNow;
        var sectors = IsChrVec8(app, num) ? m_DegHosei8 : m_DegHosei4;
        var sector = (int)(sub_deg_get(app, stX, stY, edX, edY) / (360f / sectors.Length));
        return GetVecTbl(app, num)[sectors[sector % sectors.Length]];
    }

    /// <summary>A scripted step turns somebody little by little. False when he looks there already, or shall turn at once.</summary>
    public bool SetMukiHokan(GameLib app, int num, int moveChrIdx, int muki, int wait)
    {
        var step = app.move_pos_idx[moveChrIdx];
        var round = GetVecTbl(app, num);
        int goal = Array.IndexOf(round, muki % round.Length), now = Array.IndexOf(round, app.gchr_muki[num] % round.Length), count = round.Length;
        app.move_muki[moveChrIdx][step] = (sbyte)muki;
        if (goal == now)
            return false;
        int clockwise = (now - goal + count) % count, counter = (goal - now + count) % count, forced = app.move_flg2_clr[moveChrIdx][step];
        var isClockwise = (forced & ChrFlg2.Clockwise) != 0 || ((forced & ChrFlg2.CounterClockwise) == 0 && clockwise < counter);
        var direction = isClockwise ? -1 : 1;
        if ((isClockwise ? clockwise : counter) >= 2)
        {
            if (wait == 0)
            {
                app.gchr_muki[num] = (sbyte)GetMukiHokan(app, num, app.gchr_muki[num], direction);
                wait = 1;
            }
        }
        else if (wait < 1)
            return false;
        if (app.gchr_talk_flg[num] != -1)
            app.gchr_talk_flg[num] = app.gchr_muki[num];
        app.gchr_object_muki[num] = (short)muki;
        app.gchr_object_muki_add[num] = (sbyte)direction;
        app.gchr_object_muki_wait[num] = (sbyte)(wait * 3);
        app.gchr_object_muki_cnt[num] = 0;
        return true;
    }

    /// <summary>The way round for a half turn: away from walls and people who stand beside.</summary>
    int HalfTurnOf(GameLib app, int num, int facing)
    {
        const int Far = 3;
        if (facing > Direction.Down)
            return 1;
        var isAcross = (facing & 1) == 0;
        var (sideA, sideB) = isAcross ? (Direction.Up, Direction.Down) : (Direction.Left, Direction.Right);
        int x = app.gchr_x[num], y = app.gchr_y[num];
        for (var far = 1; far <= Far; far++)
        {
            if (IsWall(sideB, far))
                return Through(sideA);
            if (IsWall(sideA, far))
                return Through(sideB);
            if (IsSomebody(sideB, far))
                return Through(sideB);
            if (IsSomebody(sideA, far))
                return Through(sideA);
        }
        return 1;

        bool IsWall(int side, int far)
            => Beside(x / GameLib.CellSize, y / GameLib.CellSize, side, far) is var (column, row) && spc_land_hit_chk(app, num, column, row) != 0;

        bool IsSomebody(int side, int far)
            => Beside(x, y, side, far * GameLib.CellSize) is var (px, py) && chr_hit_chk2(app, num, px, py) != -1;

        int Through(int side) => (facing, side) switch
        {
            (Direction.Right, Direction.Up) or (Direction.Left, Direction.Down) or (Direction.Up, Direction.Left) or (Direction.Down, Direction.Right) => 1,
            _ => -1,
        };
    }

    public void gctrl_play_muki_set(GameLib app, int num)
    {
        if (num <= 1)
            app.ply_fmov_muki[num] = app.gchr_muki[num];
    }

    // Looking around

    public int GetFuruMuki(GameLib app, int num, int muki, int idx)
    {
        var rows = IsChrVec8(app, num) ? m_FuruTbl8 : m_FuruTbl4;
        return (uint)muki < (uint)rows.Length && (uint)idx < (uint)rows[muki].Length ? rows[muki][idx] : muki;
    }

    public bool IsFuruEnd(GameLib app, int idx) => idx >= m_FuruTbl4[0].Length;

    /// <summary>Whether somebody looks elsewhere now. Ahead he looks for a moment only.</summary>
    public bool IsChangeFuruMuki(GameLib app, int num)
    {
        int wait = app.gchr_furu_wait[num];
        if ((app.gchr_furu_idx[num] & 1) != 0)
            wait = Math.Min(wait, m_FrontWaitMax);
        return app.gchr_furu_wait_cnt[num] >= wait;
    }

    /// <summary>A speed at an angle, in 32nds of a pixel.</summary>
    public void chr_spd_set(GameLib app, int num, int deg, int spd)
    {
        const int Whole = 65535;
        app.gchr_spd_x[num] = (int)((long)cos_get(deg) * spd / Whole);
        app.gchr_spd_y[num] = (int)(-(long)sin_get(deg) * spd / Whole);
    }
}
