/// <summary>Codes of a grid that mean the members of the party.</summary>
file static class PartyCode
{
    /// <summary>At the start of a row: the whole row is the party, from this member on.</summary>
    public const int Row = 100, EndOfRow = 149;

    /// <summary>+ member.</summary>
    public const int Member = 150, EndOfMembers = 199;
}

/// <summary>The cursor that keys and pads move over the core's own buttons. What it does on a grid stands in KeyCursorGrids.</summary>
public partial class gameSystem
{
    /// <summary>Starts on a cell of a grid of hard_key_tbl. A size of 0 is the grid's own.</summary>
    public void hard_key_init(GameLib app, int key_tbl_idx, int fast_x, int fast_y, int max_x, int max_y)
    {
        var grid = GDATA.GDAT.hard_key_tbl[key_tbl_idx];
        (app.hard_key_idx, app.hard_key_x, app.hard_key_y) = ((sbyte)key_tbl_idx, (sbyte)fast_x, (sbyte)fast_y);
        app.hard_max_x = (sbyte)(max_x == 0 ? grid[fast_y].Length : max_x);
        app.hard_max_y = (sbyte)(max_y == 0 ? grid.Length : max_y);
        hard_key_tbl_clone(app, key_tbl_idx);
        StandOnCell(app);
    }

    /// <summary>Copies a grid, with the party of today in it.</summary>
    void hard_key_tbl_clone(GameLib app, int key_tbl_idx)
    {
        var copy = GDATA.GDAT.hard_key_tbl[key_tbl_idx][..app.hard_max_y];
        var last = Math.Max(player_num_get(app, 0, -1) - 1, 0);
        for (var y = 0; y < copy.Length; y++)
        {
            copy[y] = [.. copy[y]];
            if (copy[y] is not [>= PartyCode.Row and <= PartyCode.EndOfRow and var first, ..])
                continue;
            for (var x = 0; x < copy[y].Length; x++)
                copy[y][x] = (short)(first - PartyCode.Row + Math.Min(x, last) + PartyCode.Member);
        }
        app.hard_key_tbl_clone = copy;
    }

    /// <summary>Finds the button under the cursor. In a row of the party the cursor goes to whoever is shown.</summary>
    void StandOnCell(GameLib app)
    {
        var row = app.hard_key_tbl_clone![app.hard_key_y];
        if (row[app.hard_key_x] is >= PartyCode.Member and <= PartyCode.EndOfMembers)
            app.hard_key_x = (sbyte)Math.Clamp((int)app.show_chr, 0, row.Length - 1);
        app.hard_key_now = row[app.hard_key_x];
        hard_key_code_chk(app);
    }

    /// <summary>Goes to the first cell with a value.</summary>
    public void hard_key_move(GameLib app, int chg_num)
    {
        if (app.hard_key_tbl_clone is not { } grid)
            return;
        for (var y = 0; y < grid.Length; y++)
            if (Array.IndexOf(grid[y], (short)chg_num) is >= 0 and var x)
            {
                (app.hard_key_x, app.hard_key_y) = ((sbyte)x, (sbyte)y);
                StandOnCell(app);
                return;
            }
    }
}
