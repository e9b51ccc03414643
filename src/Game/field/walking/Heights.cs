/// <summary>Whose corner is whose: two bits, 1 for right, 2 for the lower side.</summary>
public static class Corner
{
    public const int Count = 4;

    public static (int X, int Y) Of(int corner, int x, int y, int width, int height)
        => (x + ((corner & 1) != 0 ? width - 1 : 0), y + ((corner & 2) != 0 ? height - 1 : 0));
}

/// <summary>
/// Levels of the map under the four corners of everybody, and ways that lie above one another: a bridge is an area (MLCData)
/// whose cells have a second level. The leader is on its upper way or below it, and stays so until he has left the area.
/// </summary>
public partial class gameSystem
{
    const int NoLowerWay = 99, WallHeight = 15, HeadRoom = 45;

    /// <summary>The leader is on the upper way of a crossing.</summary>
    public bool m_IsMultiLevelCrossing;

    /// <summary>Corners are not slid along for now; somebody is on stairs.</summary>
    public bool m_IsLockNuruMoveCheck, m_IsOnStairs;

    /// <summary>The leader enters the way that has this level.</summary>
    void BeginCrossing(GameLib app, int level)
    {
        (m_IsMultiLevelCrossing, m_HeiMultiLevelCrossing) = (true, level);
        app.scr_hensu[Hensu.HeightLevel] = (short)level;
    }

    public int GetCharHeight(GameLib app, int num, int x, int y)
    {
        if (x <= 0 && y <= 0)
            return 1;
        int column = Math.Max(x, 0) / GameLib.CellSize, row = Math.Max(y, 0) / GameLib.CellSize;
        int kept = app.scr_hensu[Hensu.HeightLevel];
        if (num == app.plyIdx && kept > 0 && GetIdxOnMLCData(column, row) is >= 0 and var area && MLCDataTbl![area].height > kept)
        {
            BeginCrossing(app, kept);
            return kept;
        }
        return map_dat_height_get(app, column, row, -1);
    }

    public void gchr_hig_get(GameLib app, int num, int x, int y) => gchr_hig_set(app, num, GetCharHeight(app, num, x, y));

    /// <summary>The levels below a character's corners where it goes.</summary>
    public void chr_height_set(GameLib app, int num)
    {
        if ((app.gchr_flg2[num] & ChrFlg2.KeepsHeight) != 0)
            return;
        for (var corner = 0; corner < Corner.Count; corner++)
        {
            if (m_IsMultiLevelCrossing && num == app.plyIdx)
            {
                app.gchr_height[num][corner] = (sbyte)m_HeiMultiLevelCrossing;
                continue;
            }
            var (x, y) = Corner.Of(corner, app.gchr_object_x[num], app.gchr_object_y[num], app.gchr_atr_size_x[num], app.gchr_atr_size_y[num]);
            int column = x / GameLib.CellSize, row = y / GameLib.CellSize;
            if (x > -GameLib.CellSize && y > -GameLib.CellSize && column < app.map_size_x && row < app.map_size_y)
                app.gchr_height[num][corner] = (sbyte)map_dat_height_get(app, column, row, -1);
        }
    }

    public int GetGchrHeightLow(GameLib app, int num)
    {
        int lowest = WallHeight;
        foreach (var level in app.gchr_height[num])
            lowest = Math.Min(lowest, level);
        return lowest;
    }

    /// <summary>Whether it stands on a step.</summary>
    public bool IsGchrHeightStep(GameLib app, int num)
        => app.gchr_height[num] is var corners && (corners[0] != corners[1] || corners[0] != corners[2] || corners[0] != corners[3]);

    public bool IsOnMLCData(int mx, int my) => GetIdxOnMLCData(mx, my) >= 0;

    public int GetIdxOnMLCData(int mx, int my)
    {
        for (var i = 0; i < (MLCDataTbl?.Length ?? 0); i++)
            if (MLCDataTbl![i].IsOn(mx, my) != 0)
                return i;
        return -1;
    }

    /// <summary>The crossing that a body at a place touches, its head too if asked.</summary>
    public MLCData? GetMLCData(int x, int y, bool isHeadCheck)
    {
        if (MLCDataTbl == null)
            return null;
        const int Far = GameLib.CellSize - 1;
        return At(x, y) ?? At(x + Far, y) ?? At(x, y + Far) ?? At(x + Far, y + Far)
            ?? (isHeadCheck ? At(x, y - HeadRoom) ?? At(x + Far, y - HeadRoom) : null);

        MLCData? At(int px, int py) => GetIdxOnMLCData(px / GameLib.CellSize, py / GameLib.CellSize) is >= 0 and var area ? MLCDataTbl[area] : null;
    }

    public bool IsCharMultiLevelCrossing(GameLib app, int x, int y, bool isHeadCheck, int height, bool isUp)
        => GetMLCData(x, y, isHeadCheck) is { } area && (height == -1 || (isUp ? height >= area.height : height < area.height));

    /// <summary>Whether somebody of the party is at a crossing.</summary>
    public bool IsFairyMultiLevelCrossing(GameLib app, bool isUp)
    {
        if (MLCDataTbl == null)
            return false;
        if (IsCharMultiLevelCrossing(app, app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], true, GetGchrHeightLow(app, app.plyIdx), isUp))
            return true;
        for (var i = 0; i < app.fairy_narabi.Length; i++)
            if (app.fairy_narabi[i] >= 0 && IsCharMultiLevelCrossing(app, app.fairy_x[i], app.fairy_y[i], true, app.fairy_h[i], isUp))
                return true;
        return false;
    }

    /// <summary>Whether there is a way below for somebody on a level.</summary>
    public bool CanMoveHeightUnderMLC(GameLib app, int h, int mx, int my)
        => (uint)mx < (uint)app.map_size_x && (uint)my < (uint)app.map_size_y && app.map_dat_heightMLC[mx][my] is not NoLowerWay and var level && level >= h;

    public bool IsHeightDifferenceMLC(int disH) => disH is >= 1 and <= 13;

    /// <summary>The leader has left a bridge or what is below it.</summary>
    public void UpdateMultiLevelCrossing()
    {
        var app = gameLibWork;
        if (!m_IsMultiLevelCrossing || GetMLCData(app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], false) != null)
            return;
        m_IsMultiLevelCrossing = false;
        app.scr_hensu[Hensu.HeightLevel] = 0;
    }

    /// <summary>The same before a step, for a level that an earlier visit has left.</summary>
    public void ClearCheckPlyHeightMLC(GameLib app)
    {
        if (!m_IsMultiLevelCrossing && app.scr_hensu[Hensu.HeightLevel] > 0 && GetMLCData(app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], false) == null)
            app.scr_hensu[Hensu.HeightLevel] = 0;
    }
}
