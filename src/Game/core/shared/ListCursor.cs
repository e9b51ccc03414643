using Slb;

/// <summary>A cursor that keys move through a list or a grid.</summary>
public partial class gameSystem
{
    public void sel_ctrl_init(GameLib app, int vec, int sel, int max)
        => (app.selVec, app.selMax, app.selNum, app.selXlen, app.selLoopMode) = (vec, max, sel < max ? sel : 0, 1, 0);

    /// <summary>Moves the cursor by the keys of the frame and answers the entry that it is on.</summary>
    public int sel_ctrl(GameLib app)
    {
        var entry = app.selNum;
        if (app.selMax == 0)
            return entry;
        app.selNum = app.selVec switch
        {
            SelVec.Column => MoveInList(app, Keys.Up, Keys.Down),
            SelVec.EitherWay => MoveInList(app, Keys.Up | Keys.Right, Keys.Down | Keys.Left),
            SelVec.Grid => app.selLoopMode == 0 ? MoveInGrid(app) : MoveInLoopingGrid(app),
            _ => MoveInList(app, Keys.Left, Keys.Right),
        };
        if (app.selNum != entry)
            snd_req_sub(app, Se.Cursor, AudioTable.CH_SE);
        return app.selNum;
    }

    static int MoveInList(GameLib app, long back, long on)
    {
        int entry = app.selNum, last = app.selMax - 1;
        if ((app.joyCnt & back) != 0)
            return entry > 0 ? entry - 1 : last;
        if ((app.joyCnt & on) != 0)
            return entry < last ? entry + 1 : 0;
        return entry;
    }

    static int MoveInGrid(GameLib app)
    {
        int entry = app.selNum, count = app.selMax, columns = app.selXlen;
        if ((app.joyCnt & (Keys.Left | Keys.Right)) != 0)
            return MoveInList(app, Keys.Left, Keys.Right);
        if ((app.joyCnt & Keys.Down) != 0)
            return entry + columns < count ? entry + columns : 0;
        if ((app.joyCnt & Keys.Up) != 0)
            return entry >= columns ? entry - columns : count - 1;
        return entry;
    }

    /// <summary>The cursor stays in its row or column and comes out at the other end. The last row may be shorter.</summary>
    static int MoveInLoopingGrid(GameLib app)
    {
        int entry = app.selNum, count = app.selMax, columns = app.selXlen;
        int column = Num.Mod(entry, columns), rowStart = entry - column;
        if ((app.joyCnt & Keys.Left) != 0)
            return column > 0 ? entry - 1 : Math.Min(rowStart + columns, count) - 1;
        if ((app.joyCnt & Keys.Right) != 0)
            return column < columns - 1 && entry + 1 < count ? entry + 1 : rowStart;
        if ((app.joyCnt & Keys.Down) != 0)
            return entry + columns < count ? entry + columns : column;
        if ((app.joyCnt & Keys.Up) != 0)
            return entry >= columns ? entry - columns : LastOfColumn(column);
        return entry;

        int LastOfColumn(int column) => column + Num.Div(count - 1 - column, columns) * columns;
    }
}
