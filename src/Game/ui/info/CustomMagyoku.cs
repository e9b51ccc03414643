namespace RoREZ.Info;

/// <summary>Five orbs become one of the next grade.</summary>
public sealed class CustomMagyoku
{
    public const int KYOUKA_MAGYOKU_COUNT = 5;

    public int GetHaveMagyoku(int itemID) => 0; // later: with those that are worn
    public int GetCreateMax(int itemID) => 0; // later: as many as there are orbs and room for
    public bool IsEquipMagyokuUse(int itemID, int createValue) => false; // later: the bag alone has too few
    public void MagyokuKyoukaAction(int itemID, int createValue) { } // later: makes them
}
