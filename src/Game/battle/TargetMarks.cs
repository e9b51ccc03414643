/// <summary>Marks on the ground for those who are aimed at.</summary>
public partial class gameSystem
{
    /// <summary>Makes them.</summary>
    public void SetTargetAreaEfect(GameLib app) { } // later:

    /// <summary>Prepares them for the party's side (0) or the enemies' (1).</summary>
    public void TargetAreaEfectRset(GameLib app, int mode) { } // later:

    /// <summary>Colours them.</summary>
    public void SetTargetAreaEffectColor(GameLib app, float r, float g, float b, float a) { } // later:

    /// <summary>Behind whom they lie.</summary>
    public void TargetAreaEfectSortingRset(GameLib app, int mode) { } // later:

    /// <summary>Where they lie.</summary>
    public void TargetAreaEfectPositionRset(GameLib app, int mode) { } // later:

    /// <summary>The enemies' side is mirrored.</summary>
    public void TargetEffectScaleReset(GameLib app, int mode) { } // later:

    /// <summary>How large the mark of the aim is.</summary>
    public void SetTargetAreaStartSize(GameLib app, int mode) { } // later:

    /// <summary>Hides them.</summary>
    public void TargetAreaEfectInvalid(GameLib app) { } // later:

    /// <summary>The drawing layer of a line on the ground.</summary>
    public string GetLineSortinglayerName(GameLib app, int line) => ""; // later:

    /// <summary>The one before all others.</summary>
    public string GetLineTopSortinglayerName(GameLib app) => "AllTopLayer";

    /// <summary>The layer in which a mark on an area lies.</summary>
    public string GetTargetAreaLayerName(GameLib app, int area) => ""; // later:

    /// <summary>Rows of a side.</summary>
    public int GetAreaYMax(GameLib app, int area) => 3;
}
