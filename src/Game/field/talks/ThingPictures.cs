using System.Runtime.InteropServices;
using Valtena.Engine;

/// <summary>Where one sees things that belong to the map's picture and only answer: their signs hang there, and clicks there mean them.</summary>
public partial class gameSystem
{
    /// <summary>By the cell of a place: what is seen there, in pixels of the map.</summary>
    readonly Dictionary<(int Column, int Row), (int Left, int Top, int Width, int Height)> picturesAtPlaces = [];

    void ReadPicturesAtPlaces(GameLib app)
    {
        const int Length = 6;
        picturesAtPlaces.Clear();
        var name = $"map_seen{app.scr_hensu[Hensu.Map]}";
        if (!Runtime.Current.Resources.Has(name + ".bytes") || Runtime.Current.Resources.LoadBytes(name) is not { } bytes)
            return;
        foreach (var row in Rows(MemoryMarshal.Cast<byte, short>(bytes), Length))
            picturesAtPlaces[(row[0], row[1])] = (row[2], row[3], row[4], row[5]);
    }

    /// <summary>
    /// The picture of a thing, or its cells where it is only a part of one, as a window is of a house. A ship and the crown of a tree are
    /// wider than what they stand on.
    /// </summary>
    (int Left, int Top, int Width, int Height) PictureOf(GameLib app, int thing)
    {
        const int Cell = GameLib.CellSize, Wide = 3 * Cell;
        int x = app.gchr_x[thing], y = app.gchr_y[thing], width = Math.Max((int)app.gchr_atr_size_x[thing], Cell);
        return picturesAtPlaces.TryGetValue((x / Cell, y / Cell), out var picture) && picture.Width <= width + (width < Wide ? Cell : 2 * Cell)
            ? picture : (x, y, width, Math.Max((int)app.gchr_atr_size_y[thing], Cell));
    }

    /// <summary>A house, or what is as high: nobody sees who stands behind it, so one looks at it from its front.</summary>
    public bool HidesWhoIsBehind(GameLib app, int thing)
    {
        const int High = 150;
        return HasNoPicture(app.gchr_image_num[thing]) && IsLarge(app, thing) && app.gchr_y[thing] + app.gchr_atr_size_y[thing] - PictureOf(app, thing).Top >= High;
    }

    /// <summary>Whether a thing of the map's picture hides what is behind it at a point of the map.</summary>
    bool IsCoveredByThing(GameLib app, int x, int y)
        => thingsSheet is { } sheet && !app.map_convert_flg && x >= 0 && y >= 0 && IsOnMap(app, x / GameLib.CellSize, y / GameLib.CellSize)
            && sheet.Covers((ushort)app.map_ex2_data[x / GameLib.CellSize][y / GameLib.CellSize], x % GameLib.CellSize, y % GameLib.CellSize);

    /// <summary>
    /// A board, a horn or a great machine rises over the cells behind it: whose picture is seen at a point is meant, not the ground that it
    /// hides. Nobody aims at the pole of a lamp so well that he never clicks beside it. -1 for none.
    /// </summary>
    int ThingDrawnAt(GameLib app, int x, int y)
    {
        const int WidestPole = 2 * GameLib.CellSize;
        var isCovered = IsCoveredByThing(app, x, y);
        var found = isCovered ? -1 : LargeFigureAt(app, x, y);
        for (var i = 2; i < app.eveChrCnt; i++)
            if (HasNoPicture(app.gchr_image_num[i]) && app.gchr_spc_type[i] == AnswerKind.FromBeside && IsMet(app, i) && (found < 0 || app.gchr_y[i] > app.gchr_y[found])
                && PictureOf(app, i) is var (left, top, width, height) && Contains(x, y, left, top, width, height)
                && (isCovered || (width <= WidestPole && Math.Abs(x - left - width / 2) < width / 4)))
                found = i;
        return found;
    }

    /// <summary>
    /// A notice, a bell or a clock hangs on the wall above the cell that answers for it. Nobody can mean the wall itself. What one can
    /// pass on either side, as a lamp, is none, and nothing before it hangs there. -1 for none.
    /// </summary>
    int ThingBelowWall(GameLib app, int x, int y)
    {
        const int Cell = GameLib.CellSize, Highest = 2;
        for (var down = 0; down <= Highest && !IsWalkable(app, x, y + down * Cell); down++)
            if (CharacterAt(app, x, y + down * Cell) is >= 2 and var thing)
                return thing < GameLib.MapCharacters && HasNoPicture(app.gchr_image_num[thing]) && app.gchr_spc_type[thing] == AnswerKind.FromBeside && IsMet(app, thing) && KeeperMeantAt(app, x, y, -1) < 0 ? thing : -1;
            else if (IsWalkable(app, x - Cell, y + down * Cell) && IsWalkable(app, x + Cell, y + down * Cell))
                return -1;
        return -1;
    }
}
