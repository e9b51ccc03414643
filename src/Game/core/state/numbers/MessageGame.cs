/// <summary>What a message can begin besides its text (Hensu.MessageGameKind), and how far that is (Hensu.MessageGameState).</summary>
public static class MessageGame
{
    public const short Ended = 1, Requested = 2, Runs = 3;

    public const int Battle = 0;
    public const int Shop = 1;
    public const int BattleMayBeLeft = 2; // who has lost fights again or goes back to the map
    public const int Strategy = 3;
    public const int Renaming = 4;
    public const int Arena = 5;
    public const int BeforeBattle = 7;
    public const int Members = 8;
    public const int Review = 9;
    public const int IceRoom = 13;
    public const int Crafting = 14;
    public const int BattleMayBeLost = 18; // the message goes on, and asks whether it was
    public const int Battle2 = 19; // as the first one
    public const int Dolls = 20;
    public const int PrizeBox = 21;

    public static bool IsBattle(int kind) => kind is Battle or BattleMayBeLeft or BattleMayBeLost or Battle2;
}
