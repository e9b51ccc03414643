/// <summary>A character's parameters, as tables and rules count them.</summary>
public static class Para
{
    public const int MaxHp = 0, MaxMp = 1, Str = 2, Vit = 3, Int = 4, Mvit = 5, Spd = 6;

    /// <summary>How many there are.</summary>
    public const int Count = 7;
}

/// <summary>What chr_para_get is asked for. 2 to 6 are those of <see cref="Para"/>.</summary>
public static class ParaValue
{
    public const int ArmedStr = 0; // with the weapon's attack
    public const int ArmouredVit = 1; // the armour's defence alone, where there is one
    public const int Hp = 7, Mp = 8, MaxHp = 9, MaxMp = 10;
    public const int Attack = 11, Defence = 12; // without the gear's own
}

/// <summary>Places for gear. The first orb's place also takes a second accessory.</summary>
public static class GearSlot
{
    public const int Weapon = 0, Armour = 1, Accessory = 2, Accessory2 = 3, Orb = 4, Last = 6;
}

/// <summary>What the attack of a weapon or the defence of an armour is asked with: the wearer's own added, or the piece alone.</summary>
public static class GearValue
{
    public const int WithOwn = 0, Piece = 1, None = 2;
}
