/// <summary>Where somebody looks or walks (muki, vec). The opposite of a straight direction d is d ^ 2.</summary>
public static class Direction
{
    public const int Right = 0;
    public const int Up = 1;
    public const int Left = 2;
    public const int Down = 3;
    public const int UpRight = 4;
    public const int UpLeft = 5;
    public const int DownLeft = 6;
    public const int DownRight = 7;
}
