namespace RoREZ;

/// <summary>The kinds of items that shops tell apart.</summary>
public enum EItemGroup
{
    Weapon, Armor, Use, Kyouka, Accessory, Event, Other, Chip, ChipSC, ChipEC, ChipAC, Material,
}
