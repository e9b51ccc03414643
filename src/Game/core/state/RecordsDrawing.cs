using Valtena.Engine;

public partial class gameSystem
{
    /// <summary>What a portrait shows: character, face, mouth and blush.</summary>
    public class TypeBustupBase
    {
        public int chr, face, mouth, tere;

        public void Set(int chr, int face, int mouth, int tere)
            => (this.chr, this.face, this.mouth, this.tere) = (chr, face, mouth, tere);

        public void Clear() => Set(-1, -1, -1, -1);
    }

    /// <summary>One element of a drawn layout. Sizes, alpha and brightness are percentages.</summary>
    public class LayoutItem
    {
        // Kinds: nothing, a place for others, a picture pattern, a text, a window.
        const int Empty = 0, Place = 1, Pattern = 2, Text = 3, Window = 4;

        const int PlainWindow = 256;

        public int type, ptn;
        public string str = "";
        public int x, y, scax, scay, alp, rgb, fsize, col, dtype, cols, key;

        public LayoutItem() => (type, scax, scay, alp, rgb) = (Empty, 100, 100, 100, 100);

        public LayoutItem(int x, int y, int scax, int scay, int alp, int rgb)
            => (type, this.x, this.y, this.scax, this.scay, this.alp, this.rgb) = (Place, x, y, scax, scay, alp, rgb);

        /// <summary>A pattern; a negative one stands for a plain window.</summary>
        public LayoutItem(int ptn, int x, int y, int scax, int scay, int alp, int rgb, int key)
            : this(x, y, scax, scay, alp, rgb)
        {
            (type, this.ptn, this.key) = (Pattern, ptn, key);
            if (ptn < 0)
                (type, this.ptn, col, cols) = (Window, PlainWindow, 1, 1);
        }

        public LayoutItem(string str, int x, int y, int fsize, int col, int cols, int dtype)
            : this()
        {
            (type, this.str, this.x, this.y) = (Text, str, x, y);
            (this.fsize, this.col, this.cols, this.dtype) = (fsize, col, cols, dtype);
        }

        public LayoutItem(int w_ptn, int x, int y, int w, int h, int rgb, int key)
            : this(x, y, w, h, 100, rgb)
            => (type, ptn, this.key) = (Window, w_ptn, key);

        public bool IsPictureOrWindow => type is Pattern or Window;
    }

    public class VersionData
    {
        public string label = "";
        public int[] value = new int[64];
        public int value_cnt;

        /// <summary>Forgets label and count; the values stay.</summary>
        public void clear() => (label, value_cnt) = ("", 0);
    }

    /// <summary>A request to draw one glyph.</summary>
    public class FontStrReqPos
    {
        public float x, y, r, b;
        public Color col;
        public int flg;
        public string? str;
        public char c;
        public int cx, cy, cw, ch;
        public float sx, sy;
        public int font_idx, gx, gy, gw, gh, i_col;
        public bool fallback;
    }

    /// <summary>One character sprite of the map.</summary>
    public class ChrSpr(int sprno, int x, int y, int muki, int alpha, int type, int height, int layer)
    {
        public int
            x = x, y = y, sprno = sprno, muki = muki, alpha = alpha, type = type, map_high = height, layer = layer;
    }

    public class PTN_DRAW(short cnt, short ptn1, short ptn2)
    {
        public short cnt = cnt;
        public short[] ptn = [ptn1, ptn2];
    }

    public class GCHR_PTN_CTRL
    {
        public PTN_DRAW[]? tbl;
        public short[]? cut;
        public short num, img, ptn_idx, ptn_cnt;
    }

    public class ChrPtnData(short ptn, short img, bool isVecChr)
    {
        public short ptn = ptn, img = img;
        public bool isVecChr = isVecChr;
    }
}
