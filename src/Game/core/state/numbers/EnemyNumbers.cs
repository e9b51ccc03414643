// Numbers of enemies and their groups.

/// <summary>Columns of a fighting enemy's row (monster_dat_tbl).</summary>
public static class EnemyColumn
{
    public const int Look = 0; // model in the low byte, its colour in the next one; negative: nothing to be seen
    public const int Size = 1; // EnemySize
    public const int Scale = 2; // percent
    public const int Level = 3;
    public const int Element = 4;
    public const int Hp = 6; // from here to Gold percent of the row of its level; see BtlEmyDataGet
    public const int Gp = 7; // as it is
    public const int Attack = 8;
    public const int Defence = 9; // -1: a hard shell
    public const int Intelligence = 10;
    public const int MagicDefence = 11;
    public const int Agility = 12;
    public const int Experience = 13;
    public const int Gold = 14;
    public const int Drop = 15;
    public const int RareDrop = 16;
    public const int ExtraDrop = 17;
    public const int Thinking = 18; // row of btl_emy_thk_tbl
    public const int SkillSet = 19; // row of monster_skill_tbl + 1; 0 for none
    public const int Traits = 20; // EnemyTrait, and the resistances of mon_taisei_set
}

/// <summary>Bits of EnemyColumn.Traits.</summary>
public static class EnemyTrait
{
    public const int ActsTwice = 0x10;
    public const int ReflectsJin = 0x20;
    public const int ReflectsAttacks = 0x40;
    public const int ResistsElements = 0x80;
    public const int Treasure = 0x100; // it holds things and flees
    public const int NoWaits = 0x200; // its skills don't put off its next turn
    public const int StopsAttacks = 0x2000; // normal ones and SP skills
    public const int Entrance = 0x4000; // it enters with a movement of its own
    public const int StopsDamage = 0x20000000;
}

/// <summary>Which of the nine areas an enemy covers, from the upper left one on (btl_chr_size). Every other number covers one.</summary>
public static class EnemySize
{
    public const int One = 0;
    public const int Square = 1; // two by two
    public const int All = 2;
    public const int Row = 3; // three side by side
    public const int Column = 4; // three behind each other
    public const int Beside = 6; // two side by side
    public const int Behind = 7; // two behind each other
    public const int Square2 = 9;
}

/// <summary>Groups of enemies that code asks for (Hensu.MonsterGroup). What is different in their fights stands in the table fight_rules.</summary>
public static class BtlGroup
{
    public const int FirstFixed = 150; // below: drawn by chance; from here on each enemy has its area
    public const int LastBattle = 204, LastBattle2 = 205, LastBattle3 = 207;
    public const int Dummy = 265; // to train
    public const int Chain = 300; // several battles without a return; the first group is in Hensu.LastMonsterGroup
    public const int FirstRare = 315; // alone; the party has called it
    public const int Treasure = 999;
}

/// <summary>Enemies that are boxes.</summary>
public static class BoxEnemy
{
    public const int First = 999, Last = 1003;

    public static bool Is(int enemy) => enemy is >= First and <= Last;
}
