/// <summary>How the leader comes to his next place (worpFlg); 0: on foot, he walks in.</summary>
public static class WarpKind
{
    public const int Message = 2; // also from the list of places
    public const int KeepsFade = 3; // what covers the picture stays
    public const int Script = 4; // also an escape from a dungeon
}
