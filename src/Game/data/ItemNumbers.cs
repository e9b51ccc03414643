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

    public const int TreasuryKey = 510;
    public const int BoostUnits = 420; // they tune accessories
    public const int ThawTickets = 305; // five hours pass in the room where ice thaws
    public const int Formation = 999; // of the premium shop: one is enough, and no table of items has it

    // What all saved games share
    public const int Tickets = 512, PremiumStones = 514, RouletteCards = 515;

    // Stand for a purse, too
    public const int GuildCoins = 513, Gold = 518;
}

/// <summary>What an item is for: bits of the first value in item_dat_tbl.</summary>
public static class ItemFlag
{
    public const int Weapon = 0x1, Armour = 0x4, Doll = 0x8, Accessory = 0x20;
    public const int InMenu = 0x40, InBattle = 0x100;
    public const int Special = 0x80; // materials, key items and a few used ones
}
