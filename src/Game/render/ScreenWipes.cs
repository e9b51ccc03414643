file static class WipeSize
{
    public const int Row = 20, Band = 40;
}

/// <summary>Effects whose rows slide in or out at speeds of their own, each with an arrow's tip or with steps.</summary>
public partial class gameSystem
{
    /// <summary>An arrow's tip: lines of growing and shrinking length.</summary>
    static readonly (int Top, int Height, int Length)[] arrowTip = [(0, 2, 8), (2, 3, 16), (5, 3, 24), (8, 4, 32), (12, 3, 24), (15, 3, 16), (18, 2, 8)];

    /// <summary>How far a row of the wipe has come. Its speed is made for a screen of 1136; wider ones take longer steps.</summary>
    static int WipeDistance(GameLib app, in EffectMoment now, int row) => app.efe_draw_slide_spd[row] * now.Elapsed / 32 * now.Width / VirtualScreen.Width;

    /// <summary>Black behind arrows that leave to the right.</summary>
    void DrawWipeOpening(GameLib app, in EffectMoment now)
    {
        for (var row = 0; row < WipeStrips.Count; row++)
        {
            int y = WipeSize.Row * row, x = now.Edge + app.efe_draw_slide_x[row] + WipeDistance(app, now, row);
            foreach (var (top, height, length) in arrowTip)
                _fillRect(x - length, y + top, length, height);
            _fillRect(x, y, now.Edge + now.Width - x, WipeSize.Row);
        }
    }

    /// <summary>Arrows that come from the left and leave black behind.</summary>
    void DrawWipeClosing(GameLib app, in EffectMoment now)
    {
        for (var row = 0; row < WipeStrips.Count; row++)
        {
            int y = WipeSize.Row * row, start = now.Edge + app.efe_draw_slide_x[row], distance = WipeDistance(app, now, row) + 8;
            foreach (var (top, height, length) in arrowTip)
                _fillRect(start + distance, y + top, length, height);
            _fillRect(start, y, distance, WipeSize.Row);
        }
    }

    /// <summary>
    /// The two halves of each band: one reaches from the left, the other from the right. Each ends in three steps, which lead
    /// outward in the upper bands and inward in the lower ones.
    /// </summary>
    void DrawBand(int band, int leftStart, int leftWidth, int rightStart, int rightWidth)
    {
        const int Step = 4;
        int top = WipeSize.Band * band, middle = top + WipeSize.Band / 2;
        var isUpper = band < WipeStrips.Count / 4;
        for (var line = 0; line < 3; line++)
        {
            var (offset, height) = isUpper ? (7 * line, line < 2 ? 7 : 6) : (line == 0 ? 0 : 7 * line - 1, line == 0 ? 6 : 7);
            var longer = Step * (isUpper ? 2 - line : line);
            _fillRect(leftStart, top + offset, leftWidth + longer, height);
            _fillRect(rightStart - longer, middle + offset, rightWidth + longer, height);
        }
    }

    void DrawBandsOpening(GameLib app, in EffectMoment now)
    {
        const int Overlap = 120;
        for (var band = 0; band < WipeStrips.Count / 2; band++)
        {
            int left = 2 * band, right = left + 1, gone = app.efe_draw_slide_spd[right] * now.Elapsed;
            DrawBand(
                band, now.Edge + app.efe_draw_slide_x[left], now.Width + Overlap - app.efe_draw_slide_spd[left] * now.Elapsed,
                now.Edge + gone - app.efe_draw_slide_x[right] - Overlap + 8, now.Width + Overlap - 8 - gone);
        }
    }

    void DrawBandsClosing(GameLib app, in EffectMoment now)
    {
        for (var band = 0; band < WipeStrips.Count / 2; band++)
        {
            int left = 2 * band, right = left + 1;
            int leftWidth = app.efe_draw_slide_spd[left] * (now.Elapsed + 1), rightWidth = app.efe_draw_slide_spd[right] * (now.Elapsed + 1);
            DrawBand(
                band, now.Edge + app.efe_draw_slide_x[left], leftWidth,
                now.Edge + now.Width - app.efe_draw_slide_x[right] - rightWidth, rightWidth);
        }
    }
}
