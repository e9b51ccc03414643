using Valtena.Engine;

/// <summary>Portraits that are put together pixel by pixel.</summary>
public partial class gameSystem
{
    /// <summary>Keeps the expression of one of three places.</summary>
    public void SetTypeBustupBase(int idx, int chr, int face, int mouth, int tere) { } // later: keeps it

    /// <summary>Makes patterns known for the picture of a slot, from a number on.</summary>
    public void SetPtnTbl(GameLib app, int imgIdx, short[] ptnTbl, int ptnIdx, int cen_flg) { } // later: tells the renderer

    /// <summary>Copies a part of a picture into the portrait.</summary>
    public void WriteBustupBase(GameLib app, Texture bupImg, int wx, int wy, int ww, int wh, int sx, int sy, int sw, int sh) { } // later: copies it
}
