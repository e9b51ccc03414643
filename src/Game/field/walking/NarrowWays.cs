/// <summary>
/// Doors, bridges and lanes that begin half a cell at most beside whoever leans against the wall next to them. He means them, and a
/// held key takes him in.
/// </summary>
public partial class gameSystem
{
    /// <summary>The leader has leaned for a while, and against nothing that answers.</summary>
    bool MeansWayBeside(GameLib app)
    {
        const int Patience = 12, Cell = GameLib.CellSize;
        var leader = app.plyIdx;
        return app.gchr_stp_cnt[leader] >= Patience && (app.joy & Keys.Directions) != 0 && app.scr_flg[Flg.Vehicle] == Vehicle.OnFoot
            && JustAhead(app) < 0 && CounterAhead(app) < 0 && !IsFencedIn(app.gchr_x[leader], app.gchr_y[leader]);

        bool IsFencedIn(int x, int y) => kakoi_wlk_chk(app, (x + Cell / 2) / Cell, (y + Cell / 2) / Cell) >= 0;
    }

    /// <summary>The side on which such a way, or a door, begins beside a place, and how far it is to its middle; null for none.</summary>
    (int Side, int Distance)? NarrowWayBeside(GameLib app, int x, int y, int vec, bool isDoor)
    {
        const int Cell = GameLib.CellSize;
        foreach (var side in (ReadOnlySpan<int>)(Horizontal(vec) == 0 ? [Direction.Right, Direction.Left] : [Direction.Down, Direction.Up]))
        {
            // who stands right between two cells leans against both
            var (nearX, nearY) = side is Direction.Right or Direction.Down ? (x, y) : Beside(x, y, side, 1);
            var (column, row) = CellAhead(nearX, nearY, vec);
            var (wayColumn, wayRow) = Beside(column, row, side, 1);
            if (BeginsNarrowWay(app, column, row, side, vec) && (!isDoor || LeadsToDoor(app, wayColumn, wayRow, vec)))
                return (side, Horizontal(vec) == 0 ? Math.Abs(wayColumn * Cell - x) : Math.Abs(wayRow * Cell - y));
        }
        return null;
    }

    /// <summary>The cell that somebody leans against: he may stand between two, and in front of half a wall.</summary>
    static (int Column, int Row) CellAhead(int x, int y, int vec)
    {
        const int Cell = GameLib.CellSize;
        return Horizontal(vec) == 0 ? ((x + Cell / 2) / Cell, (vec == Direction.Down ? y + Cell : y - 1) / Cell)
            : ((vec == Direction.Right ? x + Cell : x - 1) / Cell, (y + Cell / 2) / Cell);
    }

    /// <summary>Whether a door lies on that side of a cell, or an opening of one or two cells. What stands alone can be walked round anywhere.</summary>
    bool BeginsNarrowWay(GameLib app, int column, int row, int side, int vec)
    {
        const int Widest = 2;
        var (nextColumn, nextRow) = Beside(column, row, side, 1);
        var (fromColumn, fromRow) = Beside(nextColumn, nextRow, vec ^ 2, 1);
        if (!IsOpenGround(app, nextColumn, nextRow) || !IsOpenGround(app, fromColumn, fromRow) || IsDoor(app, fromColumn, fromRow))
            return false;
        if (LeadsToDoor(app, nextColumn, nextRow, vec))
            return true;
        var (behindColumn, behindRow) = Beside(nextColumn, nextRow, vec, 1);
        var (otherColumn, otherRow) = Beside(column, row, side, -1);
        if (!IsOpenGround(app, behindColumn, behindRow) || IsOpenGround(app, otherColumn, otherRow))
            return false;
        var width = 1;
        while (width <= Widest && Beside(column, row, side, width + 1) is var (x, y) && IsOpenGround(app, x, y))
            width++;
        return width <= Widest;
    }

    /// <summary>A door, or the step before one, between two pots.</summary>
    bool LeadsToDoor(GameLib app, int column, int row, int vec)
        => IsDoor(app, column, row) || (Beside(column, row, vec, 1) is var (beyondColumn, beyondRow) && IsDoor(app, beyondColumn, beyondRow));

    bool IsDoor(GameLib app, int column, int row) => map_worp_chk(app, column * GameLib.CellSize, row * GameLib.CellSize) >= 0;

    bool IsOpenGround(GameLib app, int column, int row)
        => IsOnMap(app, column, row) && spc_land_hit_chk(app, app.plyIdx, column, row) == 0
            && chr_hit_chk3(app, app.plyIdx, column * GameLib.CellSize, row * GameLib.CellSize) < 0 && IsHarmless(app, column, row);

    /// <summary>For somebody who doesn't look where he goes: no pit, nothing that hurts, no gravel that makes a noise.</summary>
    bool IsHarmless(GameLib app, int column, int row)
        => !IsPit(app, map_hit_get(app, app.plyIdx, column, row, 0, -1)) && !HurtsAt(app, column * GameLib.CellSize, row * GameLib.CellSize)
            && !IsUnwillingGround(app, column, row);
}
