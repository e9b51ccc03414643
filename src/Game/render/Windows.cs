/// <summary>
/// Windows put together from pieces of the system sheets: a ground stretched to the window's size, and a frame of corners and
/// edges. A style is a set of the bits below.
/// </summary>
public partial class gameSystem
{
    const int
        WindowHidden = 0x1000000, WindowWithoutPieces = 0x1F, WindowIsLit = 0x800000,
        WindowChoice = 0x20, WindowBand = 0x80, WindowMessage = 0x100, WindowPanel = 0x200, WindowEntry = 0x20000,
        WindowLitEntry = 0x40000, WindowWidePanel = 0x80000, WindowFrameless = 0x3800, WindowThin = 0x4000, WindowKey = 0x8000,
        WindowOrnate = 0x10000, WindowBar = 0x100000;

    /// <summary>What of a window is drawn. Anything else means ground and frame.</summary>
    const int FrameOnly = 0, GroundAndFrame = 1, DenseGroundAndFrame = 2, GroundOnly = 3, ShadowOnly = 4;

    /// <summary>Panels below this height have pieces of their own.</summary>
    const int TallPanel = 72;

    const int OrnatePiece = 30, ThinPiece = 15, GroundPiece = 20, BandPiece = 60;

    /// <summary>Patterns of a frame: its edges, then its corners, from the top left around.</summary>
    readonly record struct FramePatterns(int Piece, int Top, int Bottom, int Left, int Right, int TopLeft, int TopRight, int BottomRight, int BottomLeft);

    static readonly FramePatterns
        ornateFrame = new(OrnatePiece, 100, 106, 102, 104, 99, 101, 107, 105),
        thinFrame = new(ThinPiece, 548, 551, 549, 550, 544, 545, 547, 546),
        thinFrameLit = new(ThinPiece, 556, 559, 557, 558, 552, 553, 555, 554);

    /// <summary>Brightness and alpha in percent.</summary>
    readonly record struct Shade(int Brightness, int Alpha);

    public void window_draw(GameLib app, int x, int y, int wh, int ht, int mode) => window_draw(app, x, y, wh, ht, mode, GroundAndFrame, 100, 100);

    public void window_draw(GameLib app, int x, int y, int wh, int ht, int mode, int backDraw, int rgb_alpha, int alpha)
    {
        if ((mode & (WindowHidden | WindowWithoutPieces)) != 0)
            return;
        var shade = new Shade(rgb_alpha, alpha);
        if (backDraw is not (FrameOnly or ShadowOnly))
            for (var pass = backDraw == DenseGroundAndFrame ? 2 : 1; pass > 0; pass--)
                DrawGround(app, x, y, wh, ht, mode, shade);
        if (backDraw != GroundOnly)
            DrawFrame(app, x, y, wh, ht, mode, backDraw == ShadowOnly, shade);
    }

    void DrawGround(GameLib app, int x, int y, int wh, int ht, int mode, Shade shade)
    {
        var lit = (mode & WindowIsLit) != 0 ? 1 : 0;
        if ((mode & WindowOrnate) != 0)
            DrawPiece(app, 103, x + 3, y + 3, Stretch(wh - 6, GroundPiece), Stretch(ht - 6, GroundPiece), shade);
        else if ((mode & WindowBand) != 0)
            DrawPiece(app, 222, x - 5, y, Stretch(wh + 10, BandPiece), 100, shade);
        else if ((mode & WindowMessage) != 0)
            DrawPiece(app, 220, x, y, Stretch(wh, GroundPiece), 100, shade);
        else if ((mode & WindowChoice) != 0)
            DrawChoicePiece(app, x, y, lit, shade);
        else if ((mode & (WindowEntry | WindowLitEntry)) != 0)
            DrawPiece(app, (ht < TallPanel ? 155 : 157) + ((mode & WindowLitEntry) != 0 ? 1 : lit), x, y, 100, 100, shade);
        else if ((mode & WindowPanel) != 0)
            DrawPiece(app, 219, x, y, 100, 100, shade);
        else if ((mode & WindowWidePanel) != 0)
            DrawPiece(app, 279, x, y, 100, 100, shade);
        else if ((mode & (WindowKey | WindowFrameless)) == WindowKey)
            DrawPiece(app, 159 + lit, x, y, 100, 100, shade);
    }

    /// <summary>Some windows are one piece without a frame; only their shadow is drawn here.</summary>
    void DrawFrame(GameLib app, int x, int y, int wh, int ht, int mode, bool isShadow, Shade shade)
    {
        var isLit = (mode & WindowIsLit) != 0;
        if ((mode & WindowChoice) != 0)
        {
            if (isShadow)
                DrawChoicePiece(app, x, y, isLit ? 1 : 0, shade);
        }
        else if ((mode & WindowOrnate) != 0)
            DrawFramePieces(app, x, y, wh, ht, ornateFrame, shade);
        else if ((mode & WindowBand) != 0)
            return;
        else if ((mode & (WindowPanel | WindowEntry | WindowLitEntry | WindowWidePanel)) != 0)
        {
            if (isShadow)
                DrawPiece(app, ht < TallPanel ? 218 : 217, x, y, 100, 100, shade);
        }
        else if ((mode & WindowFrameless) != 0)
            return;
        else if ((mode & WindowThin) != 0)
            DrawFramePieces(app, x, y, wh, ht, isLit ? thinFrameLit : thinFrame, shade);
        else if ((mode & WindowBar) != 0)
            DrawBar(app, x, y, wh, isLit ? 1 : 0, shade);
    }

    void DrawPiece(GameLib app, int pattern, int x, int y, int zoomx, int zoomy, Shade shade)
    {
        if (zoomx > 0 && zoomy > 0)
            draw_ptn_sub2(app, pattern, x, y, zoomx, zoomy, 0, shade.Alpha, shade.Brightness);
    }

    void DrawChoicePiece(GameLib app, int x, int y, int lit, Shade shade) => DrawPiece(app, 171 + lit, x, y, 90, 82, shade);

    void DrawFramePieces(GameLib app, int x, int y, int wh, int ht, in FramePatterns frame, Shade shade)
    {
        int piece = frame.Piece, right = x + wh - piece, bottom = y + ht - piece;
        int across = Stretch(wh - 2 * piece, piece), down = Stretch(ht - 2 * piece, piece);
        DrawPiece(app, frame.Top, x + piece, y, across, 100, shade);
        DrawPiece(app, frame.Bottom, x + piece, bottom, across, 100, shade);
        DrawPiece(app, frame.Left, x, y + piece, 100, down, shade);
        DrawPiece(app, frame.Right, right, y + piece, 100, down, shade);
        DrawPiece(app, frame.TopLeft, x, y, 100, 100, shade);
        DrawPiece(app, frame.TopRight, right, y, 100, 100, shade);
        DrawPiece(app, frame.BottomRight, right, bottom, 100, 100, shade);
        DrawPiece(app, frame.BottomLeft, x, bottom, 100, 100, shade);
    }

    /// <summary>A bar of three pieces.</summary>
    void DrawBar(GameLib app, int x, int y, int wh, int lit, Shade shade)
    {
        const int End = 90, Middle = 40;
        if (wh > 2 * End)
            draw_ptn_sub2f(app, 227 + lit, x + End, y, (wh - 2 * End) / (float)Middle, 1, 0, shade.Alpha, shade.Brightness, 0, 0, 0, 0, 0, 0);
        DrawPiece(app, 238 + lit, x, y, 100, 100, shade);
        DrawPiece(app, 236 + lit, x + wh - End, y, 100, 100, shade);
    }

    /// <summary>The zoom that makes a piece as long as asked; a tenth of a percent and more is rounded up.</summary>
    static int Stretch(int length, int piece)
    {
        const int One = 65535;
        return (length * One / piece * 100 + One - One / 10) / One;
    }

    // Shadows

    public void draw_win_kage(GameLib app, int x, int y, int wh, int ht, int mode, int alpha)
        => window_draw(app, x + 2, y + 2, wh, ht, mode, ShadowOnly, 0, alpha * 50 / 100);

    /// <summary>A flat shadow below and to the right.</summary>
    public void window_kage(GameLib app, int x, int y, int wh, int ht)
    {
        const int Depth = 3, Shadow = 0xCC << 24;
        fillRectRGB(x + Depth, y + ht, wh, Depth, Shadow, 0, 0);
        fillRectRGB(x + wh, y + Depth, Depth, ht - Depth, Shadow, 0, 0);
    }

    public void window_kage(GameLib app, int x, int y, int wh, int ht, int mode) => window_kage(app, x, y, wh, ht);

    /// <summary>The band that messages stand on, across the whole screen.</summary>
    public void msg_window_draw(GameLib app, int x, int y, int mode)
        => window_draw(app, x, y + 32, FrameWidth + 2 * screen_ofx, 160, WindowMessage, DenseGroundAndFrame, 100, 100);
}
