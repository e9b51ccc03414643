/// <summary>Where each kind of item begins. It goes on up to the next.</summary>
public static class ItemNumbers
{
    public const int Weapons = 60;
    public const int Armour = 190;
    public const int Accessories = 243;
    public const int Materials = 281;
    public const int SkillChips = 306;
    public const int EquipmentChips = 333;
    public const int DollParts = 391;
    public const int KeyItems = 414;

    // What all saved games share
    public const int Tickets = 512, RouletteCards = 515;
}
