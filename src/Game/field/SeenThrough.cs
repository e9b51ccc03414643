using Valtena.Engine;

/// <summary>The leader shimmers through a gate, a roof or a tree that hides him, on every map.</summary>
public partial class gameSystem
{
    /// <summary>How the leader was drawn in this step; null when he was not.</summary>
    (int Slot, int X, int Y, int Pattern, int Opacity, float ScaleW, float ScaleH, Color Tint, short Mode)? drawnLeader;

    /// <summary>How much of him is seen now, in percent.</summary>
    int seenThrough;

    void ShowHiddenLeader(GameLib app)
    {
        const int Most = 55, Step = 5;
        if (drawnLeader is not { } seen)
            return;
        drawnLeader = null;
        seenThrough = Math.Clamp(seenThrough + (IsFaceHidden(app) ? Step : -Step), 0, Most);
        if (seenThrough == 0)
            return;
        app.trans_mode = seen.Mode;
        DrawFigure(app, seen.Slot, seen.X, seen.Y, seen.Pattern, seen.Opacity * seenThrough / 100, seen.ScaleW, seen.ScaleH, seen.Tint);
        app.trans_mode = 0;
    }

    bool IsFaceHidden(GameLib app)
    {
        const int Column = 14, Row = 12, Top = -6, Left = 16, Points = 9, Enough = 7;
        var leader = app.plyIdx;
        if (thingsSheet is not { } sheet || app.map_convert_flg || IsOnTop(app, leader))
            return false;
        var bridge = m_IsDrawMapMLC && !IsUpCharMultiLevelCrossing(app, leader) ? map_data_MLC2 : null;
        var hidden = 0;
        for (var i = 0; i < Points; i++)
        {
            int x = app.gchr_x[leader] + Left + i % 3 * Column, y = app.gchr_y[leader] + Top + i / 3 * Row;
            int column = x / GameLib.CellSize, row = y / GameLib.CellSize;
            if (y >= 0 && IsOnMap(app, column, row) && (Covers(app.map_ex2_data) || Covers(bridge)))
                hidden++;

            bool Covers(short[][]? cells) => cells != null && sheet.Covers((ushort)cells[column][row], x % GameLib.CellSize, y % GameLib.CellSize);
        }
        return hidden >= Enough;
    }
}
