/// <summary>The stage on which a battle is fought.</summary>
public partial class gameSystem
{
    /// <summary>The stage of the place where the party is.</summary>
    public int BtlMapIdxGet(GameLib app) => 0; // later:

    /// <summary>Loads a stage in one of its variants; -1 for any.</summary>
    public void Btl3DMapLoad(GameLib app, int field_num, int randTblIdx) { } // later:

    /// <summary>Its effects, by the options.</summary>
    public void BtlMapEffectActiveCtrl(GameLib app, bool isInit) { } // later:

    /// <summary>The first pair that belongs to an area of the map; -1 for none.</summary>
    public int MapScrollStopSetAreaGet(GameLib app, int area, short[][] scrollStopTbl)
    {
        const int Everywhere = 99;
        return Array.FindIndex(scrollStopTbl, pair => pair[0] == area || pair[0] == Everywhere);
    }
}
