using System.Numerics;
using Valtena.Engine;

/// <summary>Small things that any part of the core may ask for.</summary>
public partial class gameSystem
{
    /// <summary>A whole number; 0 for anything else.</summary>
    public static int int_Parse(string? numStr) => int.TryParse(numStr, out var number) ? number : 0;

    /// <summary>How often a number can be halved until 1 is left.</summary>
    public static int math_log(int dat) => dat > 1 ? BitOperations.Log2((uint)dat) : 0;

    /// <summary>The straight direction in which most of the way from one point to another leads; dir2 when it leads as far across as down.</summary>
    public static int pos_vec_get(int x1, int y1, int x2, int y2, int dir2)
    {
        var (dx, dy) = (x2 - x1, y2 - y1);
        return Math.Abs(dx) == Math.Abs(dy) ? dir2
            : Math.Abs(dx) < Math.Abs(dy) ? dy < 0 ? Direction.Up : Direction.Down
            : dx < 0 ? Direction.Left : Direction.Right;
    }

    // Clocks that run down by a frame, in seconds
    public static void setTimer(out float t, float sec) => t = MathF.Max(sec, 0);
    public static void countdownTimer(ref float t) => t = MathF.Max(t - (float)Runtime.Current.Clock.FrameSeconds, 0);
    public static bool isCompletedTimer(float t) => t <= 0;

    public static bool isCompletedCountdownTimer(ref float tim)
    {
        countdownTimer(ref tim);
        return isCompletedTimer(tim);
    }

    /// <summary>A colour (0xRRGGBB) at a brightness in percent.</summary>
    public static Color getRGBColorCalc(int col, int rgb) => Color.FromRgb(getColorPar(col, rgb), 1);

    // Takes places and rectangles over, as many as there is room for
    public static void getPosision(ref Pos2Int[] pos, Pos2Int[] ptbl) => Array.Copy(ptbl, pos, Math.Min(ptbl.Length, pos.Length));
    public static void getRect(ref RectInt[] rect, RectInt[] rtbl) => Array.Copy(rtbl, rect, Math.Min(rtbl.Length, rect.Length));

    // Versions of data, by their labels
    public VersionData? get_VersionData(string label) => Array.Find(ver_data, version => version?.label == label);

    public void version_data_clear()
    {
        foreach (var version in ver_data)
            version?.clear();
    }

    /// <summary>How the arrival on this map was staged.</summary>
    public EMapInEveTyp getMapInEveTyp() => m_MapInEveTyp;

    /// <summary>A light of one's own over the map, while the map has lights at all.</summary>
    public void Draw2DLight(int key, int x, int y, int col, int alp, float radius)
    {
        if (mapLightCtrl is not { } lights)
            return;
        if (!lights.IsActive(key))
            lights.CreateLight(key, -1, x, y, 0, 0, 0, 0, col, alp, radius, 0);
        lights.DrawLight(key, x + screen_ofx, y + screen_ofy, col, alp, radius);
    }

    public void On2DDirectionalLight() => mapLightCtrl?.OnDirectionalLight();
}
