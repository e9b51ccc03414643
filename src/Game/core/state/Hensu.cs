/// <summary>Numbers of the game's variables.</summary>
public static class Hensu
{
    /// <summary>Milliseconds of play, 64 bits, as of the last save.</summary>
    public const int PlayTime = 441;
}
