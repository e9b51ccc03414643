/// <summary>What is remembered from one map to the next.</summary>
public partial class gameSystem
{
    void worp_char_make_set(GameLib app) { } // later: the leader is made anew there
    void checkMapInEveTyp(int mapNum) { } // later: how the arrival is staged

    /// <summary>Remembers the map that is left.</summary>
    void SetBeforeMap(int isRegular) { } // later: remembers it
    void InitBeforeMap() { } // later: forgets it

    /// <summary>The leader leaves the airship for a warp.</summary>
    void checkAirShipWorp2Char() { } // later: takes the mark over
}
