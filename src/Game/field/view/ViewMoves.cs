using System.Numerics;

/// <summary>
/// Scenes lead the view away and back. The view has mover slots as people have; their numbers are those below, and the points of
/// their steps mean different things.
/// </summary>
public partial class gameSystem
{
    /// <summary>Owners of the view's slots: to a corner of the view; to a middle; and back to the leader.</summary>
    const int ViewToCorner = 230, ViewToMiddle = 231, ViewToLeader = 232;

    /// <summary>A script waits until the view has arrived, and then these frames more.</summary>
    const int UntilViewStands = 999, AfterViewStands = 5;

    /// <summary>Where the view is on a straight way, where it goes, how fast, and whose way it is.</summary>
    Vector2 m_ViewPosition, m_TargetViewPosition;
    float m_ViewSpeed;
    int m_ViewIdx;

    /// <summary>How far the view stands from where it would follow the leader.</summary>
    int m_ViewMoveX, m_ViewMoveY;

    /// <summary>Whether a scene leads the view.</summary>
    public bool IsViewMove()
    {
        if (m_ViewMoveX == 0 && m_ViewMoveY == 0 && !(m_ViewIdx == ViewToLeader && m_TargetViewPosition != m_ViewPosition))
            return m_ViewMoveCnt > 0;
        m_ViewMoveCnt = 2;
        return true;
    }

    /// <summary>It follows the leader again, also where a scene was left while it was on its way.</summary>
    public void ClearViewMove()
    {
        (m_ViewMoveX, m_ViewMoveY) = (0, 0);
        (gameLibWork.view_object_x, gameLibWork.view_object_y) = (gameLibWork.view_x, gameLibWork.view_y);
        ClearViewPosition();
    }

    public void ClearViewPosition() => m_ViewPosition = m_TargetViewPosition = default;

    /// <summary>Whether it is on its way.</summary>
    public bool IsMoveViewPosition() => IsMoveViewPosition(gameLibWork);

    bool IsMoveViewPosition(GameLib app)
        => app.view_x != app.view_object_x || app.view_y != app.view_object_y || m_TargetViewPosition != m_ViewPosition;

    /// <summary>Where the view would stand with the leader; how far it is from there is remembered.</summary>
    public void GetPlayerScrollPointerViewMove(GameLib app, ref int wscr_x, ref int wscr_y)
    {
        int x = app.gchr_x[app.v2_scr_chr], y = app.gchr_y[app.v2_scr_chr];
        GetPlayerScrollPointer(app, ref wscr_x, ref wscr_y, ref x, ref y, x, y, screen_width, screen_height, 0);
        ClearViewPosition();
        (m_ViewMoveX, m_ViewMoveY) = (app.scr_now_x - wscr_x, app.scr_now_y - wscr_y);
    }

    /// <summary>It glides back to the leader.</summary>
    public void CreateResetEventViewMove(GameLib app)
    {
        int x = app.scr_now_x, y = app.scr_now_y;
        GetPlayerScrollPointerViewMove(app, ref x, ref y);
        (app.view_x, app.view_y, app.view_object_x, app.view_object_y) = (app.scr_now_x, app.scr_now_y, x, y);
        BeginStraightView(app, ViewToLeader);
        var slot = move_chr_make_idx_get(app, ViewToLeader, -1);
        if (slot >= 0)
            app.move_pos_idx[slot] = app.move_pos_cnt[slot] = app.move_lop_flg[slot] = app.move_wait_time[slot] = 0;
        app.scr_msg_wait = 3;
    }

    void BeginStraightView(GameLib app, int owner)
    {
        (m_ViewIdx, m_ViewSpeed) = (owner, Math.Max(app.view_spd, 1));
        m_ViewPosition = new(app.view_x, app.view_y);
        m_TargetViewPosition = new(app.view_object_x, app.view_object_y);
    }

    /// <summary>A frame of the view's own way.</summary>
    public void view_scrl_ctrl(GameLib app)
    {
        if (!IsFieldFreed(app) || (view_move_wait == 0 && efe_zoom_wait >= 1))
            return;
        int owner = ViewToLeader, slot = -1;
        for (; owner >= ViewToCorner && (slot = move_chr_chk(app, owner, 0, 0)) < 0; owner--)
        {
        }
        if (slot < 0)
            ViewStands();
        else if (!IsPictureHeld(app))
        {
            if (IsMoveViewPosition(app))
                MoveView(app, owner);
            else if (app.move_wait_time[slot] >= 1)
                app.move_wait_time[slot] = app.scr_flg[Flg.NoStepWaits] == 2 ? 0
                    : app.scr_hensu[Hensu.DoubleSpeed] != 0 && app.move_wait_time[slot] >= 2 ? 1 : app.move_wait_time[slot] - 1;
            else if (app.move_pos_idx[slot] < app.move_pos_cnt[slot])
                BeginViewStep(app, owner, slot);
            else if (app.move_lop_flg[slot] != 0)
                app.move_pos_idx[slot] = 0;
            else
                move_chr_kill(app, owner);
        }
    }

    /// <summary>Where the view stands with a cell in its middle.</summary>
    static (int X, int Y) MiddleOfView(GameLib app, int x, int y)
    {
        (x, y) = (x - (app.scr_put_dot_size_x - GameLib.CellSize) / 2, y - (app.scr_put_dot_size_y - GameLib.CellSize) / 2);
        return app.scr_flg[Flg.FreeScroll] != 0 ? (x, y)
            : (Math.Max(Math.Min(x, app.scr_max_x - app.scr_put_dot_size_x), app.scr_min_x), Math.Max(Math.Min(y, app.scr_max_y - app.scr_put_dot_size_y), app.scr_min_y));
    }

    void ViewStands()
    {
        if (view_move_wait == UntilViewStands)
            view_move_wait = AfterViewStands;
    }

    void MoveView(GameLib app, int owner)
    {
        var (x, y) = app.scr_flg[Flg.EasedView] != 0 && owner != ViewToLeader ? NextEasedView(app) : NextStraightView(app);
        if (owner == ViewToLeader)
            (m_ViewMoveX, m_ViewMoveY) = (m_ViewMoveX + x - app.view_x, m_ViewMoveY + y - app.view_y);
        (app.view_x, app.view_y) = (x, y);
        if (x == app.view_object_x && y == app.view_object_y)
            ViewStands();
        else if (view_move_wait != UntilViewStands)
            view_move_wait = AfterViewStands;
    }

    static (int X, int Y) NextEasedView(GameLib app)
    {
        const int Curve = 4;
        app.view_count++;
        var part = app.view_count >= app.view_time ? 1 : Math.Clamp(AnimationCurveTable.GetValue(Curve, (float)app.view_count / app.view_time), 0, 1);
        return ((int)(app.view_start_x + (app.view_object_x - app.view_start_x) * part), (int)(app.view_start_y + (app.view_object_y - app.view_start_y) * part));
    }

    (int X, int Y) NextStraightView(GameLib app)
    {
        var way = m_TargetViewPosition - m_ViewPosition;
        m_ViewPosition = way.Length() <= m_ViewSpeed || app.scr_hensu[Hensu.DoubleSpeed] != 0
            ? m_TargetViewPosition : m_ViewPosition + Vector2.Normalize(way) * m_ViewSpeed;
        return ((int)m_ViewPosition.X, (int)m_ViewPosition.Y);
    }

    void BeginViewStep(GameLib app, int owner, int slot)
    {
        var step = app.move_pos_idx[slot];
        int x = app.move_pos_x[slot][step], y = app.move_pos_y[slot][step];
        if (owner == ViewToMiddle)
            (x, y) = MiddleOfView(app, x, y);
        (app.view_start_x, app.view_start_y, app.view_count, app.view_spd) = (app.view_x, app.view_y, 0, app.move_spd[slot][step]);
        var distance = Vector2.Distance(new(x, y), new(app.view_x, app.view_y));
        app.view_time = Math.Max((int)(distance / Math.Max(app.view_spd, 1)), 1);
        (app.view_object_x, app.view_object_y) = (x, y);
        var jumps = app.move_jmp[slot][step] != 0 || app.scr_hensu[Hensu.DoubleSpeed] != 0;
        if (jumps)
            (app.view_x, app.view_y) = (x, y);
        app.move_wait_time[slot] = app.move_wait[slot][step];
        app.move_pos_idx[slot] = step + 1;

        if (app.view_x != x || app.view_y != y)
        {
            if (app.scr_flg[Flg.EasedView] == 0 || owner == ViewToLeader)
                BeginStraightView(app, owner);
            return;
        }
        if (app.move_lop_flg[slot] != 0 || app.move_wait_time[slot] != 0 || app.move_pos_idx[slot] < app.move_pos_cnt[slot])
            return;
        if (owner == ViewToLeader && jumps)
        {
            (m_ViewMoveX, m_ViewMoveY) = (m_ViewMoveX + app.scr_now_x - x, m_ViewMoveY + app.scr_now_y - y);
            (app.scr_now_x, app.scr_now_y) = (x, y);
        }
        move_chr_kill(app, owner);
    }
}
