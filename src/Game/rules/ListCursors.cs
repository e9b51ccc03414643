using Slb;

/// <summary>What a cursor does at the ends (item_csr_mode).</summary>
file static class AtEnd
{
    public const int Wraps = 0, WrapsInLine = 1, Stops = 2, Pages = 3;
}

/// <summary>A list or a grid of which some rows are shown. csr is the entry, top the first one shown.</summary>
file readonly record struct CursorList(int Mode, int Rows, int Count, int Columns)
{
    int Page => Rows * Columns;
    int Last => Count - 1;

    /// <summary>The first entry shown when the end is.</summary>
    int LastTop => Math.Max(0, (Last / Columns + 1) * Columns - Page);

    int RowStart(int entry) => entry / Columns * Columns;

    public void Up(ref int csr, ref int top)
    {
        var next = csr - Columns;
        if (next >= top)
            csr = next;
        else if (Mode == AtEnd.Pages)
            for (csr += Page - Columns; csr >= Count;)
                csr -= Columns;
        else if (Mode != AtEnd.Stops && top >= Columns)
            (csr, top) = (next, top - Columns);
        else if (Mode != AtEnd.Stops)
        {
            top = LastTop;
            csr = Mode == AtEnd.Wraps ? Last : RowStart(Last) + csr % Columns is var below && below < Count ? below : below - Columns;
        }
    }

    public void Down(ref int csr, ref int top)
    {
        var next = csr + Columns;
        if (next < Count && next < top + Page)
            csr = next;
        else if (Mode == AtEnd.Pages)
            csr = top + next % Columns;
        else if (Mode != AtEnd.Stops)
            (csr, top) = next < Count ? (next, top + Columns) : (Mode == AtEnd.Wraps ? 0 : next % Columns, 0);
    }

    public void Left(ref int csr, ref int top)
    {
        if (Columns == 1)
            TurnTo(Math.Max(top - Rows, 0), ref csr, ref top);
        else if (csr > RowStart(csr) || Mode == AtEnd.Wraps && csr > top)
            csr--;
        else if (Mode == AtEnd.Wraps)
            (csr, top) = top >= Columns ? (csr - 1, top - Columns) : (Last, LastTop);
        else
        {
            var end = csr + Columns - 1;
            if (Mode != AtEnd.WrapsInLine && Count > Page)
            {
                var before = top >= Page ? top - Page : Last / Page * Page;
                (end, top) = (end + before - top, before);
            }
            csr = Math.Min(end, Last);
        }
    }

    public void Right(ref int csr, ref int top)
    {
        var next = csr + 1;
        if (Columns == 1)
            TurnTo(Math.Min(top + Rows, Count - Rows), ref csr, ref top);
        else if (Mode == AtEnd.Wraps)
            (csr, top) = next >= Count ? (0, 0) : (next, next < top + Page ? top : top + Columns);
        else if (next < Count && next % Columns != 0)
            csr = next;
        else if (Mode == AtEnd.WrapsInLine || Page >= Count)
            csr = RowStart(csr);
        else
        {
            var after = top + Page < Count ? top + Page : 0;
            (csr, top) = (Math.Min(RowStart(csr) + after - top, RowStart(Last)), after);
        }
    }

    void TurnTo(int page, ref int csr, ref int top)
    {
        if (Count > Rows && page != top)
            csr = top = page;
    }
}

/// <summary>Cursors that scroll: an entry and the first one shown. Moved by the keys of the frame.</summary>
public partial class gameSystem
{
    public void item_csr_move_sub(GameLib app, ref int csr, ref int top, int rows, int count, int columns, bool isSound)
    {
        if (count < 1)
            return;
        var list = new CursorList(app.item_csr_mode, rows, count, columns);
        var before = csr;
        var sideways = columns == 1 ? app.joyTrg : app.joyCnt;
        if ((app.joyCnt & Keys.Up) != 0)
            list.Up(ref csr, ref top);
        else if ((app.joyCnt & Keys.Down) != 0)
            list.Down(ref csr, ref top);
        else if ((sideways & Keys.Left) != 0)
            list.Left(ref csr, ref top);
        else if ((sideways & Keys.Right) != 0)
            list.Right(ref csr, ref top);
        if (csr != before && isSound)
            snd_req_sub(app, Se.Cursor, AudioTable.CH_SE);
    }

    /// <summary>Moves the cursor of the items. In a grid it stays in its row or column.</summary>
    public void item_csr_ctrl(GameLib app, int rows, int count, int columns, bool isSound) => MoveItemCursor(app, rows, count, columns, AtEnd.WrapsInLine, isSound);

    /// <summary>The same; in a grid it stops at the ends and turns pages to the sides.</summary>
    public void item_csr_ctrl2(GameLib app, int rows, int count, int columns) => MoveItemCursor(app, rows, count, columns, AtEnd.Stops, true);

    void MoveItemCursor(GameLib app, int rows, int count, int columns, int modeOfGrid, bool isSound)
    {
        app.item_csr_mode = (sbyte)(columns == 1 ? AtEnd.Wraps : modeOfGrid);
        item_csr_move_sub(app, ref app.itemIdx, ref app.itemIdxSta, rows, count, columns, isSound);
    }

    /// <summary>Moves the cursor of the options.</summary>
    public void opt_csr_ctrl(GameLib app, int rows, int count)
    {
        app.item_csr_mode = AtEnd.Wraps;
        item_csr_move_sub(app, ref app.selOpt, ref app.selOptSta, rows, count, 1, true);
    }
}
