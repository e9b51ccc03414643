/// <summary>
/// Draws windows in two steps: window_draw first lays the ground, once or twice, and then the
/// frame, each chosen from the style bits and the part asked for. Both end in DrawPiece, which
/// takes zooms in percent that Stretch works out from the window's size. Shadows take the same path
/// with the brightness at 0, shifted by 2 units and at half the alpha, so they have the outline of
/// their window. The flat shadow of window_kage is apart from this and uses plain rectangles.
/// </summary>
file static class PieceSize
{
    /// <summary>Panels below this height have pieces of their own.</summary>
    public const int TallPanel = 72;
    /// <summary>
    /// Lengths that Stretch divides by, so they have to match the pictures on the sheets; otherwise
    /// edges leave gaps or stick out.
    /// </summary>
    public const int Ornate = 30, Thin = 15, Ground = 20, Band = 60;
}

/// <summary>
/// Windows put together from pieces of the system sheets: a ground stretched to the window's size, and a frame of corners and
/// edges. A style is a set of the bits below.
/// </summary>
public partial class gameSystem
{
    /// <summary>Patterns of a frame: its edges, then its corners, from the top left around.</summary>
    readonly record struct FramePatterns(int Piece, int Top, int Bottom, int Left, int Right, int TopLeft, int TopRight, int BottomRight, int BottomLeft);

    /// <summary>
    /// The corners are given clockwise, so the bottom right comes before the bottom left, while the
    /// edges go top, bottom, left, right.
    /// </summary>
    static readonly FramePatterns
        ornateFrame = new(PieceSize.Ornate, 100, 106, 102, 104, 99, 101, 107, 105),
        thinFrame = new(PieceSize.Thin, 548, 551, 549, 550, 544, 545, 547, 546),
        thinFrameLit = new(PieceSize.Thin, 556, 559, 557, 558, 552, 553, 555, 554);

    /// <summary>Brightness and alpha in percent.</summary>
    readonly record struct Shade(int Brightness, int Alpha);

    public void window_draw(GameLib app, int x, int y, int wh, int ht, int mode) => window_draw(app, x, y, wh, ht, mode, WindowPart.GroundAndFrame, 100, 100);

    public void window_draw(GameLib app, int x, int y, int wh, int ht, int mode, int backDraw, int rgb_alpha, int alpha)
    {
        // Either bit alone is enough to draw nothing, shadows included.
        if ((mode & (WindowStyle.Hidden | WindowStyle.WithoutPieces)) != 0)
            return;
        var shade = new Shade(rgb_alpha, alpha);
        // A second pass lays the same ground over the first, which makes a translucent one denser.
        // The frame is still drawn once, after the ground, so that it lies on top.
        if (backDraw is not (WindowPart.Frame or WindowPart.Shadow))
            for (var pass = backDraw == WindowPart.DenseGroundAndFrame ? 2 : 1; pass > 0; pass--)
                DrawGround(app, x, y, wh, ht, mode, shade);
        if (backDraw != WindowPart.Ground)
            DrawFrame(app, x, y, wh, ht, mode, backDraw == WindowPart.Shadow, shade);
    }

    void DrawGround(GameLib app, int x, int y, int wh, int ht, int mode, Shade shade)
    {
        // Added to a pattern number, as the lit picture follows the plain one: 159 becomes 160. An
        // entry is lit by either of two bits but moves on only once: with LitEntry, a height of 60
        // gives 156 and one of 80 gives 158.
        var lit = (mode & WindowStyle.Lit) != 0 ? 1 : 0;
        // The first bit that matches wins, so the order of these tests decides for styles with
        // several bits. The ornate ground is 3 units smaller on each side and stays under its
        // frame. A style without any of these bits has no ground.
        if ((mode & WindowStyle.Ornate) != 0)
            DrawPiece(app, 103, x + 3, y + 3, Stretch(wh - 6, PieceSize.Ground), Stretch(ht - 6, PieceSize.Ground), shade);
        else if ((mode & WindowStyle.Band) != 0)
            DrawPiece(app, 222, x - 5, y, Stretch(wh + 10, PieceSize.Band), 100, shade);
        else if ((mode & WindowStyle.Message) != 0)
            DrawPiece(app, 220, x, y, Stretch(wh, PieceSize.Ground), 100, shade);
        else if ((mode & WindowStyle.Choice) != 0)
            DrawChoicePiece(app, x, y, lit, shade);
        else if ((mode & (WindowStyle.Entry | WindowStyle.LitEntry)) != 0)
            DrawPiece(app, (ht < PieceSize.TallPanel ? 155 : 157) + ((mode & WindowStyle.LitEntry) != 0 ? 1 : lit), x, y, 100, 100, shade);
        else if ((mode & WindowStyle.Panel) != 0)
            DrawPiece(app, 219, x, y, 100, 100, shade);
        else if ((mode & WindowStyle.WidePanel) != 0)
            DrawPiece(app, 279, x, y, 100, 100, shade);
        else if ((mode & (WindowStyle.Key | WindowStyle.Frameless)) == WindowStyle.Key)
            DrawPiece(app, 159 + lit, x, y, 100, 100, shade);
    }

    /// <summary>Some windows are one piece without a frame; only their shadow is drawn here.</summary>
    void DrawFrame(GameLib app, int x, int y, int wh, int ht, int mode, bool isShadow, Shade shade)
    {
        var isLit = (mode & WindowStyle.Lit) != 0;
        // Choice is tested before Ornate here, the other way round than for the ground. Exchanging
        // the two would change styles that have both bits.
        if ((mode & WindowStyle.Choice) != 0)
        {
            if (isShadow)
                DrawChoicePiece(app, x, y, isLit ? 1 : 0, shade);
        }
        else if ((mode & WindowStyle.Ornate) != 0)
            DrawFramePieces(app, x, y, wh, ht, ornateFrame, shade);
        else if ((mode & WindowStyle.Band) != 0)
            return;
        else if ((mode & (WindowStyle.Panel | WindowStyle.Entry | WindowStyle.LitEntry | WindowStyle.WidePanel)) != 0)
        {
            // The ground was already the whole window, so a frame is drawn only as its shadow,
            // from one of two pieces by height.
            if (isShadow)
                DrawPiece(app, ht < PieceSize.TallPanel ? 218 : 217, x, y, 100, 100, shade);
        }
        else if ((mode & WindowStyle.Frameless) != 0)
            return;
        else if ((mode & WindowStyle.Thin) != 0)
            DrawFramePieces(app, x, y, wh, ht, isLit ? thinFrameLit : thinFrame, shade);
        else if ((mode & WindowStyle.Bar) != 0)
            DrawBar(app, x, y, wh, isLit ? 1 : 0, shade);
    }

    void DrawPiece(GameLib app, int pattern, int x, int y, int zoomx, int zoomy, Shade shade)
    {
        // A window no larger than its two corners gives an edge a zoom of 0 or less, and that edge
        // is left out. Note that the call takes alpha before brightness, while Shade holds them
        // the other way round.
        if (zoomx > 0 && zoomy > 0)
            draw_ptn_sub2(app, pattern, x, y, zoomx, zoomy, 0, shade.Alpha, shade.Brightness);
    }

    /// <summary>
    /// The zooms are fixed, so a choice has the same size whatever width and height the window was
    /// given.
    /// </summary>
    void DrawChoicePiece(GameLib app, int x, int y, int lit, Shade shade) => DrawPiece(app, 171 + lit, x, y, 90, 82, shade);

    void DrawFramePieces(GameLib app, int x, int y, int wh, int ht, in FramePatterns frame, Shade shade)
    {
        int piece = frame.Piece, right = x + wh - piece, bottom = y + ht - piece;
        // Edges fill what the two corners leave: at width 200 and pieces of 30, 140 units are to
        // be covered, which takes a zoom of 467 percent.
        int across = Stretch(wh - 2 * piece, piece), down = Stretch(ht - 2 * piece, piece);
        DrawPiece(app, frame.Top, x + piece, y, across, 100, shade);
        DrawPiece(app, frame.Bottom, x + piece, bottom, across, 100, shade);
        DrawPiece(app, frame.Left, x, y + piece, 100, down, shade);
        DrawPiece(app, frame.Right, right, y + piece, 100, down, shade);
        // Corners come after the edges and cover their ends, which rounding up can make a little
        // too long.
        DrawPiece(app, frame.TopLeft, x, y, 100, 100, shade);
        DrawPiece(app, frame.TopRight, right, y, 100, 100, shade);
        DrawPiece(app, frame.BottomRight, right, bottom, 100, 100, shade);
        DrawPiece(app, frame.BottomLeft, x, bottom, 100, 100, shade);
    }

    /// <summary>A bar of three pieces.</summary>
    void DrawBar(GameLib app, int x, int y, int wh, int lit, Shade shade)
    {
        const int End = 90, Middle = 40;
        // The middle is drawn only when the two ends leave room. Its zoom is a factor and not
        // rounded: a width of 200 leaves 20 units, half of the 40 of the piece.
        if (wh > 2 * End)
            draw_ptn_sub2f(app, 227 + lit, x + End, y, (wh - 2 * End) / (float)Middle, 1, 0, shade.Alpha, shade.Brightness, 0, 0, 0, 0, 0, 0);
        DrawPiece(app, 238 + lit, x, y, 100, 100, shade);
        DrawPiece(app, 236 + lit, x + wh - End, y, 100, 100, shade);
    }

    /// <summary>The zoom that makes a piece as long as asked; a tenth of a percent and more is rounded up.</summary>
    static int Stretch(int length, int piece)
    {
        const int One = 65535;
        // Works in whole numbers, with One standing for 1. Nine tenths are added before the
        // division drops the rest: 140 by 30 is 466.67 percent and becomes 467, while an exact 165
        // stays 165. The length must stay under about 327 pieces, or the product no longer fits an
        // int.
        return (length * One / piece * 100 + One - One / 10) / One;
    }

    // Shadows

    public void draw_win_kage(GameLib app, int x, int y, int wh, int ht, int mode, int alpha)
        => window_draw(app, x + 2, y + 2, wh, ht, mode, WindowPart.Shadow, 0, alpha * 50 / 100);

    /// <summary>A flat shadow below and to the right.</summary>
    public void window_kage(GameLib app, int x, int y, int wh, int ht)
    {
        const int Depth = 3, Shadow = 0xCC << 24;
        // The lower strip begins 3 units to the right and reaches under the corner; the right one
        // begins 3 units down and ends where the lower one starts. They do not overlap, so no spot
        // is darkened twice.
        fillRectRGB(x + Depth, y + ht, wh, Depth, Shadow, 0, 0);
        fillRectRGB(x + wh, y + Depth, Depth, ht - Depth, Shadow, 0, 0);
    }

    public void window_kage(GameLib app, int x, int y, int wh, int ht, int mode) => window_kage(app, x, y, wh, ht);

    /// <summary>The band that messages stand on, across the whole screen.</summary>
    public void msg_window_draw(GameLib app, int x, int y, int mode)
        => window_draw(app, x, y + 32, VirtualScreen.Width + 2 * screen_ofx, 160, WindowStyle.Message, WindowPart.DenseGroundAndFrame, 100, 100);
}
