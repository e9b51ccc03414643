/// <summary>Companions step out from behind the leader, who may stand anywhere: in a corner, at the end of a counter, on a narrow way.</summary>
public partial class gameSystem
{
    /// <summary>The nearest ground beside the leader where nobody stands, on one side of him if there is some. Where there is none he has company.</summary>
    (int X, int Y) FreeBesideLeader(GameLib app, int side)
    {
        const int Cells = 3;
        int leader = app.plyIdx, x = app.gchr_x[leader], y = app.gchr_y[leader];
        var reached = new HashSet<(int, int)>([(x, y)]);
        var open = new Queue<(int X, int Y, int Way)>([(x, y, 0)]);
        while (open.TryDequeue(out var here))
        {
            if (here.Way > 0 && chr_hit_chk2(app, leader, here.X, here.Y) < 0)
                return (here.X, here.Y);
            foreach (var way in (ReadOnlySpan<int>)[side, side + 2 & 3, side + 1 & 3, side + 3 & 3])
                if (here.Way < Cells && Beside(here.X, here.Y, way, GameLib.CellSize) is var next && reached.Add(next) && IsGroundFor(next.Column, next.Row))
                    open.Enqueue((next.Column, next.Row, here.Way + 1));
        }
        return (x, y);

        bool IsGroundFor(int atX, int atY)
            => land_hit_chk(app, leader, atX, atY, -1) != 0
                && !IsPit(app, map_hit_get(app, leader, (atX + GameLib.CellSize / 2) / GameLib.CellSize, (atY + GameLib.CellSize / 2) / GameLib.CellSize, 0, -1));
    }
}
