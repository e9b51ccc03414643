namespace RoREZ.Info;

/// <summary>A piece that was taken off to be worked on, and goes back afterwards.</summary>
public static class UseEquipBuguData
{
    /// <summary>The player is to be asked.</summary>
    public static bool IsEquipGosei;
    public static bool isWeapon;
    public static string EquipGoseiCharaName = "";
    public static int EquipGoseiCharaID, EquipGoseiBuguIndex;

    /// <summary>The character puts it on.</summary>
    public static void KeepBuguEquip()
        => InfoCore.gs.CharaSoubiSet(InfoCore.app, EquipGoseiCharaID, 0, EquipGoseiBuguIndex, isWeapon ? GearSlot.Weapon : GearSlot.Armour, 0);
}
