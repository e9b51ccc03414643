using System.Numerics;

/// <summary>Sliding on a rail: the keys that point along it lead the leader forward and back.</summary>
public partial class gameSystem
{
    const int NoTap = -1;

    /// <summary>The rail in use, the place on it from 0 to <see cref="MaxTimeRailMove"/>, and what a frame adds to it.</summary>
    RailMoveData? m_RailMoveData;
    float m_TimeRailMove, m_SpeedRailMove;
    Vector2 m_MovementRailMove;

    /// <summary>On a rail, and it did not lead on in this frame.</summary>
    bool m_IsIdlingRailMove;

    /// <summary>Keys that a tap stands for; per axis the place still to reach and the tap seen last, -1 for none.</summary>
    long m_TapJoyF, m_TapJoyB;
    float m_TapJoyPos_x = NoTap, m_TapJoyPos_y = NoTap, m_MemTapJoyPos_x = NoTap, m_MemTapJoyPos_y = NoTap;

    /// <summary>He rides on a rail.</summary>
    public bool IsRailMove() => m_RailMoveData is not null;

    /// <summary>A step of the leader. Answers whether he is on a rail.</summary>
    public bool UpdateRailMove(GameLib app, bool isMoveOk)
    {
        if (RailMoveDataTbl is not { Length: > 0 } || !isMoveOk)
            return IsRailMove();
        var leader = app.plyIdx;
        int x = app.gchr_x[leader], y = app.gchr_y[leader];
        if (!IsRailMove() && IsDrawnToRail(app, x, y))
            return true;
        var start = GetOnRailMoveData(x, y, app.gchr_spd[leader]);
        if (start == m_RailMoveData && m_TimeRailMove > 0)
            start = null; // the first step still lies on the cell where it begins
        HeadUpdateTapJoyRailMove(app, start);
        if (m_RailMoveData is { } rail)
        {
            m_IsIdlingRailMove = true;
            if (start is not null)
            {
                if (IsHeld(app, start.keyB, m_TapJoyB))
                    EndRailMove(app, start);
                else if (IsHeld(app, start.keyF, m_TapJoyF))
                    Depart(app, start);
            }
            else if (IsHeld(app, rail.keyF, m_TapJoyF))
                ForwardMoveRailMove(app, rail);
            else if (IsHeld(app, rail.keyB, m_TapJoyB))
                BackMoveRailMove(app, rail);
        }
        else if (start is not null && IsHeld(app, start.keyF, m_TapJoyF))
            Depart(app, start);
        TailUpdateTapJoyRailMove(app, x, y);
        return IsRailMove();
    }

    /// <summary>Who sets out a little beside a rail is drawn to its start, a step a frame: he would fall otherwise. False when he is there.</summary>
    bool IsDrawnToRail(GameLib app, int x, int y)
    {
        const int Cell = GameLib.CellSize, Half = Cell / 2;
        int column = (x + Half) / Cell, row = (y + Half) / Cell, goalX = column * Cell, goalY = row * Cell;
        if ((x, y) == (goalX, goalY))
            return false;
        foreach (var rail in RailMoveDataTbl ?? [])
            if (rail.IsOn(column, row) != 0 && (app.joy & rail.keyF) != 0)
            {
                SetPlace(app, app.plyIdx, StepTo(x, goalX), StepTo(y, goalY));
                return true;
            }
        return false;

        // Along the grid of steps, where walls are looked for
        int StepTo(int place, int goal)
            => place < goal ? Math.Min(Down(place, StepUnit) + StepUnit, goal) : Math.Max(Up(place, StepUnit) - StepUnit, goal);
    }

    void Depart(GameLib app, RailMoveData rail)
    {
        StartRailMove(app, rail);
        ForwardMoveRailMove(app, rail);
    }

    static bool IsHeld(GameLib app, long keys, long tapped) => (app.joy & keys) != 0 || tapped != 0;

    /// <summary>The rail that begins under a place.</summary>
    RailMoveData? GetOnRailMoveData(int x, int y, int speed)
    {
        const int Cell = GameLib.CellSize;
        if (x % Cell != 0 || y % Cell > speed)
            return null;
        foreach (var rail in RailMoveDataTbl ?? [])
        {
            if (rail.IsOn(x / Cell, y / Cell) != 0)
                return rail;
        }
        return null;
    }

    static float GetSpeedRailMove(float distance, int speed) => distance > 0 ? speed / distance : 1;

    static Vector2 GetMovementRailMove(RailMoveData rail, float speed) => (rail.dst - rail.src) * Math.Clamp(speed, 0, 1);

    void StartRailMove(GameLib app, RailMoveData rail)
    {
        var speed = app.gchr_spd[app.plyIdx];
        m_RailMoveData = rail;
        m_SpeedRailMove = GetSpeedRailMove(rail.dist, speed);
        m_MovementRailMove = GetMovementRailMove(rail, m_SpeedRailMove);
        SetPosRailMove(app, rail, 0);
        app.scr_hensu[Hensu.Rail] = (short)(rail.num + 1);
        app.scr_hensu[Hensu.RailSpeed] = speed;
        app.scr_hensu[Hensu.RailSteps] = 0;
    }

    void ForwardMoveRailMove(GameLib app, RailMoveData rail)
    {
        app.scr_hensu[Hensu.RailSteps]++;
        var time = m_TimeRailMove + m_SpeedRailMove;
        if (time > MaxTimeRailMove)
        {
            time = MaxTimeRailMove;
            app.scr_hensu[Hensu.RailSteps] = MaxHenRailMoveCnt;
        }
        SlideTo(app, rail, time, rail.vecF);
    }

    void BackMoveRailMove(GameLib app, RailMoveData rail)
    {
        // The end is no whole number of steps away: count back from the last step before it.
        if (app.scr_hensu[Hensu.RailSteps] == MaxHenRailMoveCnt)
            app.scr_hensu[Hensu.RailSteps] = (short)(MaxTimeRailMove / m_SpeedRailMove);
        else
            app.scr_hensu[Hensu.RailSteps]--;
        var time = m_TimeRailMove - m_SpeedRailMove;
        if (time < 0 || app.scr_hensu[Hensu.RailSteps] < 0)
            (time, app.scr_hensu[Hensu.RailSteps]) = (0, 0);
        SlideTo(app, rail, time, rail.vecB);
    }

    void SlideTo(GameLib app, RailMoveData rail, float time, int facing)
    {
        SetPosRailMove(app, rail, time);
        if (facing >= 0)
            app.gchr_muki[app.plyIdx] = (sbyte)facing;
        m_IsIdlingRailMove = false;
    }

    /// <summary>Puts the leader at a place of the rail.</summary>
    void SetPosRailMove(GameLib app, RailMoveData rail, float time)
    {
        m_TimeRailMove = time;
        var place = rail.src + (rail.dst - rail.src) * Math.Clamp(time, 0, 1);
        var leader = app.plyIdx;
        app.gchr_x[leader] = app.gchr_object_x[leader] = (short)place.X;
        app.gchr_y[leader] = app.gchr_object_y[leader] = (short)place.Y;
        (app.ply_fmov_x[leader], app.ply_fmov_y[leader]) = (app.gchr_x[leader] << 16, app.gchr_y[leader] << 16);
    }

    void EndRailMove(GameLib app, RailMoveData rail)
    {
        const int OnTheWay = -2;
        ClearWorkRailMove(app);
        SetPosRailMove(app, rail, 0);
        chr_height_set(app, app.plyIdx);
        ForgetRail(app);
        app.player_walk_end_flg |= 4;
        if (app.ply_next_pos_x == -1 && app.ply_next_pos_y == -1)
            return;
        int x = app.ply_next_pos_x, y = app.ply_next_pos_y;
        ply_next_pos_init(app);
        ply_next_pos_set(app, x, y, OnTheWay);
    }

    static void ForgetRail(GameLib app) => Array.Clear(app.scr_hensu, Hensu.Rail, 3);

    /// <summary>Goes on after a load.</summary>
    public void LoadRailMode(GameLib app)
    {
        var number = app.scr_hensu[Hensu.Rail] - 1;
        if (number < 0 || RailMoveDataTbl is null || number >= RailMoveDataTbl.Length)
        {
            ForgetRail(app);
            return;
        }
        var rail = m_RailMoveData = RailMoveDataTbl[number];
        m_SpeedRailMove = GetSpeedRailMove(rail.dist, app.scr_hensu[Hensu.RailSpeed]);
        m_MovementRailMove = GetMovementRailMove(rail, m_SpeedRailMove);
        var steps = app.scr_hensu[Hensu.RailSteps];
        SetPosRailMove(app, rail, steps == MaxHenRailMoveCnt ? MaxTimeRailMove : Math.Min(m_SpeedRailMove * steps, MaxTimeRailMove));
    }

    public void ClearWorkRailMove(GameLib app)
    {
        (m_RailMoveData, m_TimeRailMove, m_IsIdlingRailMove, m_MovementRailMove) = (null, 0, false, default);
        (m_TapJoyF, m_TapJoyB) = (0, 0);
        m_TapJoyPos_x = m_TapJoyPos_y = m_MemTapJoyPos_x = m_MemTapJoyPos_y = NoTap;
    }

    /// <summary>A tapped place holds the keys that lead to it.</summary>
    void HeadUpdateTapJoyRailMove(GameLib app, RailMoveData? start)
    {
        if (app.ply_next_pos_x != m_MemTapJoyPos_x)
            m_MemTapJoyPos_x = m_TapJoyPos_x = app.ply_next_pos_x;
        if (app.ply_next_pos_y != m_MemTapJoyPos_y)
            m_MemTapJoyPos_y = m_TapJoyPos_y = app.ply_next_pos_y;
        (m_TapJoyF, m_TapJoyB) = (0, 0);
        if ((start ?? m_RailMoveData) is not { } rail || (m_TapJoyPos_x < 0 && m_TapJoyPos_y < 0))
            return;
        var leader = app.plyIdx;
        var step = start is null && m_MovementRailMove != default ? m_MovementRailMove
            : GetMovementRailMove(rail, GetSpeedRailMove(rail.dist, app.gchr_spd[leader]));
        var rest = new Vector2(
            m_TapJoyPos_x < 0 ? 0 : m_TapJoyPos_x - app.gchr_x[leader], m_TapJoyPos_y < 0 ? 0 : m_TapJoyPos_y - app.gchr_y[leader]);
        m_TapJoyF = GetTapJoyRailMove(step, rest, rail.keyF);
        m_TapJoyB = GetTapJoyRailMove(-step, rest, rail.keyB);
    }

    static long GetTapJoyRailMove(Vector2 step, Vector2 rest, long keys)
    {
        static bool LeadsThere(float step, float rest) => step * rest > 0 && Math.Abs(step) < Math.Abs(rest);
        return LeadsThere(step.X, rest.X) ? keys & (Keys.Left | Keys.Right)
            : rest.X == 0 && LeadsThere(step.Y, rest.Y) ? keys & (Keys.Up | Keys.Down) : 0;
    }

    /// <summary>Per axis the tapped place is reached when the leader stands on it or has passed it.</summary>
    void TailUpdateTapJoyRailMove(GameLib app, int oldX, int oldY)
    {
        static bool IsReached(float goal, int old, int now) => goal >= 0 && (now == goal || (old - goal) * (now - goal) < 0);
        var leader = app.plyIdx;
        if (IsReached(m_TapJoyPos_x, oldX, app.gchr_x[leader]))
            m_TapJoyPos_x = NoTap;
        if (IsReached(m_TapJoyPos_y, oldY, app.gchr_y[leader]))
            m_TapJoyPos_y = NoTap;
    }
}
