namespace RoREZ.Info;

/// <summary>A piece that was taken off to be worked on, and goes back afterwards.</summary>
public static class UseEquipBuguData
{
    /// <summary>The player is to be asked.</summary>
    public static bool IsEquipGosei;
    public static bool isWeapon;
    public static string EquipGoseiCharaName = "";
    public static int EquipGoseiCharaID, EquipGoseiBuguIndex;

    public static void KeepBuguEquip() { } // later: the character puts it on
}
