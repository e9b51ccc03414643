using Valtena.Engine;

/// <summary>Points of a face, from the corner of the cell on which somebody stands.</summary>
file static class Face
{
    public const int Points = 9, Enough = 7;

    public static (int X, int Y) At(int point) => (16 + point % 3 * 14, -6 + point / 3 * 12);
}

/// <summary>The leader shimmers through whatever hides him: a gate, a roof, a tree, a large thing, or a giant who follows him.</summary>
public partial class gameSystem
{
    /// <summary>How the leader was drawn in this step; null when he was not.</summary>
    (int Slot, int X, int Y, int Pattern, int Opacity, float ScaleW, float ScaleH, Color Tint, short Mode)? drawnLeader;

    /// <summary>How much of him is seen now, in percent.</summary>
    int seenThrough;

    /// <summary>A bit for each point of his face that somebody or something hides who was drawn after him.</summary>
    int hiddenByFigures;

    void NoteWhatHidesLeader(GameLib app, float left, float top, float width, float height)
    {
        if (drawnLeader is not { } seen)
            return;
        for (var i = 0; i < Face.Points; i++)
        {
            var (x, y) = Face.At(i);
            float right = x + seen.X + app.scr_ofs_x - left, down = y + seen.Y + app.scr_ofs_y - top;
            if (right >= 0 && right < width && down >= 0 && down < height)
                hiddenByFigures |= 1 << i;
        }
    }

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
        var leader = app.plyIdx;
        if (IsOnTop(app, leader))
            return false;
        var sheet = app.map_convert_flg ? null : thingsSheet;
        var bridge = m_IsDrawMapMLC && !IsUpCharMultiLevelCrossing(app, leader) ? map_data_MLC2 : null;
        var hidden = 0;
        for (var i = 0; i < Face.Points; i++)
        {
            var (x, y) = Face.At(i);
            (x, y) = (x + app.gchr_x[leader], y + app.gchr_y[leader]);
            int column = x / GameLib.CellSize, row = y / GameLib.CellSize;
            if ((hiddenByFigures >> i & 1) != 0 || (y >= 0 && IsOnMap(app, column, row) && (Covers(app.map_ex2_data) || Covers(bridge))))
                hidden++;

            bool Covers(short[][]? cells) => cells != null && sheet?.Covers((ushort)cells[column][row], x % GameLib.CellSize, y % GameLib.CellSize) == true;
        }
        return hidden >= Face.Enough;
    }
}
