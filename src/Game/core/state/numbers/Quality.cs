/// <summary>The player's choice of picture quality (SysByte.Quality). The file beside the records has <see cref="QualityLevel"/>.</summary>
public static class Quality
{
    public const int ForSpeed = 0;
    public const int Usual = 1;
    public const int High = 2;
    public const int OwnChoice = 3;
}

/// <summary>Picture quality as it is stored and as CHK_GSYS.qualityLevel has it.</summary>
public static class QualityLevel
{
    public const int Usual = 0;
    public const int ForSpeed = 1;
    public const int High = 2;
    public const int OwnChoice = 3;
}
