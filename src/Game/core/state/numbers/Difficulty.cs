/// <summary>What the player has chosen (Flg.Difficulty).</summary>
public static class Difficulty
{
    public const int Easy = 0, Normal = 1, Hard = 2, VeryHard = 3;
}
