using System.Numerics;

public partial class gameSystem
{
    public class Pos2Int(int x, int y)
    {
        public int x = x, y = y;

        public Pos2Int() : this(0, 0)
        {
        }
    }

    public class RectInt(int x, int y, int width, int height)
    {
        public int x = x, y = y, width = width, height = height;

        public RectInt() : this(0, 0, 0, 0)
        {
        }
    }

    /// <summary>A rectangle of map cells on one of the upper levels, and how high it lies.</summary>
    public class MLCData(int mapX, int mapY, int sizX, int sizY)
    {
        public int mapX = mapX, mapY = mapY, sizX = sizX, sizY = sizY, height;

        public int IsOn(int mx, int my) => mapX <= mx && mx < mapX + sizX && mapY <= my && my < mapY + sizY ? 1 : 0;
    }

    /// <summary>Places of a rail's numbers in a row of map data.</summary>
    public static class RailMoveDataIdx
    {
        public const int Cnt = 0, X = 1, Y = 2, DX = 3, DY = 4, Max = 5, DataSize = 4;
    }

    /// <summary>A rail between two map cells, with the keys and directions that lead along it forward (F) and back (B).</summary>
    public class RailMoveData
    {
        const int CellSize = 60;
        const long Up = 1, Down = 8, Right = 64, Left = 128;

        public int num, mapX, mapY, dstX, dstY;
        public long keyF, keyB;
        public int vecF = -1, vecB = -1;

        /// <summary>Both ends and their distance in map units.</summary>
        public Vector2 src, dst;
        public float dist;

        public RailMoveData(int num, int mapX, int mapY, int dstX, int dstY)
        {
            (this.num, this.mapX, this.mapY, this.dstX, this.dstY) = (num, mapX, mapY, dstX, dstY);
            src = new Vector2(mapX, mapY) * CellSize;
            dst = new Vector2(dstX, dstY) * CellSize;
            dist = Vector2.Distance(src, dst);

            if (mapX < dstX)
                (vecF, vecB, keyF, keyB) = (0, 2, Right, Left);
            else if (dstX < mapX)
                (vecF, vecB, keyF, keyB) = (2, 0, Left, Right);

            if (mapY < dstY)
            {
                keyF |= Down;
                keyB |= Up;
                (vecF, vecB) = vecF switch { 0 => (7, 5), 2 => (6, 4), _ => (3, 1) };
            }
            else if (dstY < mapY)
            {
                keyF |= Up;
                keyB |= Down;
                (vecF, vecB) = vecF switch { 0 => (4, 6), 2 => (5, 7), _ => (1, 3) };
            }
        }

        public int IsOn(int mx, int my) => mx == mapX && my == mapY ? 1 : 0;
    }

    public class MapLightData(int col, int alp, int radius, int ofX, int ofY)
    {
        public int col = col, alp = alp, radius = radius, ofX = ofX, ofY = ofY;

        public MapLightData() : this(0, 0, 0, 0, 0)
        {
        }
    }

    /// <summary>The light that characters with a certain picture carry.</summary>
    public class MapLightChar(int image, int col, int alp, int radius, int ofX, int ofY)
    {
        public int image = image, col = col, alp = alp, radius = radius, ofX = ofX, ofY = ofY;

        public MapLightChar() : this(0, 0, 0, 0, 0, 0)
        {
        }
    }

    /// <summary>Places of a light's numbers in a row of map data.</summary>
    public static class MapLightIdx
    {
        public const int Cnt = 0, Typ = 1, X = 2, Y = 3, W = 4, H = 5, Max = 6, DataSize = 5;
    }

    /// <summary>A collider blocks light; the others are lights.</summary>
    public static class MapLightTyp
    {
        public const int Collider = 0, Light1 = 1, Light2 = 2, Light3 = 3;
    }

    /// <summary>How entering a map is staged.</summary>
    public enum EMapInEveTyp
    {
        Null,
        FadeOut,
        FadeOutHideName,
        HidePlayer,
    }

    public class CMapInEveTyp(int map, EMapInEveTyp typ)
    {
        public int map = map;
        public EMapInEveTyp typ = typ;

        public CMapInEveTyp() : this(0, EMapInEveTyp.Null)
        {
        }
    }

    /// <summary>What a floating character is doing.</summary>
    public enum PhaseGchrFloating
    {
        Stop,
        Start,
        Active,
        End,
        Down,
        Pause,
    }

    /// <summary>Closed and open picture of a treasure box that holds one of the items from itemSt to itemEd.</summary>
    public class ItemTbxPicChangeTbl(int picCl, int picOp, int itemSt, int itemEd, int colIdx)
    {
        public int picCl = picCl, picOp = picOp, itemSt = itemSt, itemEd = itemEd, colIdx = colIdx;

        public ItemTbxPicChangeTbl() : this(0, 0, 0, 0, 0)
        {
        }

        public ItemTbxPicChangeTbl(int picCl, int picOp, int itemSt) : this(picCl, picOp, itemSt, 0)
        {
        }

        public ItemTbxPicChangeTbl(int picCl, int picOp, int itemSt, int itemEd) : this(picCl, picOp, itemSt, itemEd, -1)
        {
        }
    }
}
