using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Five orbs become one of the next grade.</summary>
public sealed class CustomMagyoku
{
    public const int KYOUKA_MAGYOKU_COUNT = gameSystem.OrbsForNext;

    /// <summary>With those that are worn.</summary>
    public int GetHaveMagyoku(int itemID) => gs.GetItemHaveNum(app, itemID, true);
    public int GetCreateMax(int itemID) => gs.GetOrbsToMake(app, itemID);

    /// <summary>The bag alone has too few: members have to give theirs.</summary>
    public bool IsEquipMagyokuUse(int itemID, int createValue) => gs.GetItemHaveNum(app, itemID, false) < createValue * KYOUKA_MAGYOKU_COUNT;
    public void MagyokuKyoukaAction(int itemID, int createValue) => gs.MakeOrbs(app, itemID, createValue);
}
