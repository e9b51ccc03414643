/// <summary>
/// Doors, bridges and lanes that begin one cell beside whoever leans against the wall next to them. He means them, and a held key
/// takes him in.
/// </summary>
public partial class gameSystem
{
    /// <summary>The side on which such a way begins and how far it is to its middle; null for none.</summary>
    (int Side, int Distance)? NarrowWayBeside(GameLib app, int vec)
    {
        const int Patience = 12, Cell = GameLib.CellSize;
        int leader = app.plyIdx, x = app.gchr_x[leader], y = app.gchr_y[leader];
        if (app.gchr_stp_cnt[leader] < Patience || (app.joy & Keys.Directions) == 0 || app.scr_flg[Flg.Vehicle] != Vehicle.OnFoot
            || app.scr_hensu[Hensu.Map] <= 0 || JustAhead(app) >= 0 || CounterAhead(app) >= 0 || IsFencedIn(x, y))
            return null;
        var isUpright = Horizontal(vec) == 0;
        var (column, row) = CellAhead(x, y, vec);
        var (place, middle) = isUpright ? (x, column * Cell) : (y, row * Cell);
        var (forward, back) = isUpright ? (Direction.Right, Direction.Left) : (Direction.Down, Direction.Up);
        return BeginsNarrowWay(app, column, row, forward, vec) ? (forward, middle + Cell - place)
            : BeginsNarrowWay(app, column, row, back, vec) ? (back, place - middle + Cell) : null;

        bool IsFencedIn(int x, int y) => kakoi_wlk_chk(app, (x + Cell / 2) / Cell, (y + Cell / 2) / Cell) >= 0;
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
        const int Cell = GameLib.CellSize, Widest = 2;
        var (nextColumn, nextRow) = Beside(column, row, side, 1);
        var (fromColumn, fromRow) = Beside(nextColumn, nextRow, vec ^ 2, 1);
        if (!IsOpenGround(app, nextColumn, nextRow) || IsDoor(fromColumn, fromRow))
            return false;
        if (IsDoor(nextColumn, nextRow))
            return true;
        var (behindColumn, behindRow) = Beside(nextColumn, nextRow, vec, 1);
        var (otherColumn, otherRow) = Beside(column, row, side, -1);
        if (!IsOpenGround(app, behindColumn, behindRow) || IsOpenGround(app, otherColumn, otherRow))
            return false;
        var width = 1;
        while (width <= Widest && Beside(column, row, side, width + 1) is var (x, y) && IsOpenGround(app, x, y))
            width++;
        return width <= Widest;

        bool IsDoor(int x, int y) => map_worp_chk(app, x * Cell, y * Cell) >= 0;
    }

    /// <summary>For somebody who doesn't look where he goes: no pit, no gravel that makes a noise.</summary>
    bool IsOpenGround(GameLib app, int column, int row)
        => IsOnMap(app, column, row) && spc_land_hit_chk(app, app.plyIdx, column, row) == 0 && !IsPit(app, map_hit_get(app, app.plyIdx, column, row, 0, -1))
            && chr_hit_chk3(app, app.plyIdx, column * GameLib.CellSize, row * GameLib.CellSize) < 0 && !IsUnwillingGround(app, column, row);
}
