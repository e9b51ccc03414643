using Slb;

/// <summary>Where the kinds of codes in a grid begin.</summary>
file static class GridCode
{
    public const int Step = 80, StepBack = 90, LastStep = 99, Member = 150, Link = 200, SidewaysLink = 3000;
}

/// <summary>
/// The cursor over the core's own buttons. It walks a grid of codes: below 80 a button; 80 to 99 steps over to another cell of
/// the row; 150 to 199 a member of the party; from 200 on the place of another cell. -1 is empty.
/// </summary>
public partial class gameSystem
{
    /// <summary>Moves the cursor by the keys that repeat; it sounds when movSeFlg is not 0.</summary>
    public void hard_key_ctrl(GameLib app, int movSeFlg)
    {
        if (app.hard_key_tbl_clone is not { } grid || OnlyShowsCursor)
            return;
        var (x, y) = (app.hard_key_x, app.hard_key_y);
        if ((app.joyCnt & Keys.Left) != 0)
            StepAlongRow(app, grid, -1);
        else if ((app.joyCnt & Keys.Right) != 0)
            StepAlongRow(app, grid, 1);
        else if ((app.joyCnt & Keys.Up) != 0)
            StepToRow(app, grid, -1);
        else if ((app.joyCnt & Keys.Down) != 0)
            StepToRow(app, grid, 1);
        else
            return;
        app.hard_key_now = grid[app.hard_key_y][app.hard_key_x];
        hard_key_code_chk(app);
        if (movSeFlg != 0 && (x, y) != (app.hard_key_x, app.hard_key_y))
            snd_req_sub(app, Se.Cursor, AudioTable.CH_SE);
    }

    static int RowLimit(GameLib app, short[][] grid) => Math.Min(grid[app.hard_key_y].Length, app.hard_max_x);

    void StepAlongRow(GameLib app, short[][] grid, int step)
    {
        var limit = RowLimit(app, grid);
        var start = hard_key_tbl_num_get(app, app.hard_key_x, app.hard_key_y);
        for (var i = 1; i < limit; i++)
        {
            var x = Wrap(app.hard_key_x + i * step, limit);
            var code = hard_key_tbl_num_get(app, x, app.hard_key_y);
            if (grid[app.hard_key_y][x] == -1 || code == start || code is -1 or (>= GridCode.Step and <= GridCode.LastStep))
                continue;
            app.hard_key_x = (sbyte)x;
            return;
        }
    }

    void StepToRow(GameLib app, short[][] grid, int step)
    {
        var start = hard_key_tbl_num_get(app, app.hard_key_x, app.hard_key_y);
        for (var i = 1; i < app.hard_max_y; i++)
        {
            var y = Wrap(app.hard_key_y + i * step, app.hard_max_y);
            if (app.hard_key_x >= grid[y].Length || grid[y][app.hard_key_x] is var cell && cell is -1 or >= GridCode.SidewaysLink
                || hard_key_tbl_num_get(app, app.hard_key_x, y) == start)
                continue;
            app.hard_key_y = (sbyte)y;
            if (cell is >= GridCode.Member and < GridCode.Link)
                app.hard_key_x = app.show_chr;
            return;
        }
    }

    static int Wrap(int place, int count) => (place % count + count) % count;

    /// <summary>The code of a cell after following its links.</summary>
    public int hard_key_tbl_num_get(GameLib app, int x, int y) => FollowLinks(app.hard_key_tbl_clone!, ref x, ref y);

    static short FollowLinks(short[][] grid, ref int x, ref int y)
    {
        var code = grid[y][x];
        for (var i = 0; i < 10 && code >= GridCode.Link; i++)
        {
            var place = code - (code >= GridCode.SidewaysLink ? GridCode.SidewaysLink : GridCode.Link);
            (x, y) = (place % 200, place / 200);
            code = grid[y][x];
        }
        return code;
    }

    /// <summary>Brings the cursor from a code that is no button to the button it means.</summary>
    public void hard_key_code_chk(GameLib app)
    {
        if (app.hard_key_tbl_clone is not { } grid || app.hard_key_now < GridCode.Step)
            return;
        var limit = RowLimit(app, grid);
        if (app.hard_key_now <= GridCode.LastStep)
        {
            var x = app.hard_key_now < GridCode.StepBack
                ? app.hard_key_x + app.hard_key_now - GridCode.Step
                : app.hard_key_x - (app.hard_key_now - GridCode.StepBack);
            app.hard_key_x = (sbyte)(x >= limit ? 0 : x < 0 ? limit - 1 : x);
            app.hard_key_now = grid[app.hard_key_y][app.hard_key_x];
        }
        else if (app.hard_key_now is >= GridCode.Member and < GridCode.Link)
            app.hard_key_now -= GridCode.Member;
        else if (app.hard_key_now >= GridCode.Link)
        {
            int x = app.hard_key_x, y = app.hard_key_y;
            app.hard_key_now = FollowLinks(grid, ref x, ref y);
            (app.hard_key_x, app.hard_key_y) = ((sbyte)x, (sbyte)y);
        }
    }
}
