/// <summary>
/// Whom a skill, an item or a weapon reaches from the area that it is aimed at. A row goes along the front (<see cref="BtlRow"/>), a column from the
/// front to the back. Players read it the other way round: both sides face each other across the screen, so that a row stands upright (縦１列), and a
/// column lies (横１列).
/// </summary>
public static class SkillRange
{
    public const int One = 0;
    public const int Master = 1; // a called fighter's master
    public const int User = 2;
    public const int FrontRow = 3, TwoFrontRows = 4, BackRow = 5, MiddleRow = 6;
    public const int Column = 7, OwnColumn = 8, OuterColumns = 9, Column2 = 10;
    public const int Row = 11, TwoRows = 12, OuterRows = 13;
    public const int Cross = 14, CrossInCentre = 15, LongCross = 16;
    public const int User2 = 17;
    public const int Neighbours = 18; // of the user
    public const int TwoOfRow = 19, TwoOfColumn = 20, Square = 21; // two by two
    public const int OwnRow = 22, TwoColumns = 23;
    public const int Side = 24;
    public const int Everyone = 25; // of both sides
    public const int BothFrontRows = 26;
    public const int Ring = 27, DiagonalsInCentre = 28, Diagonal = 29, Diagonal2 = 30, Diagonals = 31;

    public static bool IsUser(int range) => range is Master or User or User2;

    /// <summary>Nobody aims it: it is for its user, or for those beside it.</summary>
    public static bool IsAroundUser(int range) => IsUser(range) || range == Neighbours;

    /// <summary>The cursor goes from column to column, or from row to row.</summary>
    public static bool IsByColumns(int range) => range is Column or OwnColumn or TwoColumns;
    public static bool IsByRows(int range) => range is >= Row and <= OuterRows;
}

/// <summary>How a command is aimed (BtlAtkRangeTyepGet). From Side on nobody can change where it begins.</summary>
public static class AimKind
{
    public const int AtOne = 0;
    public const int ByColumns = 1, ByRows = 2;
    public const int Square = 3;
    public const int Side = 4; // from its first area on
    public const int OwnColumn = 5, BackRow = 6, Middle = 7, Centre = 8, OwnRow = 9;
}
