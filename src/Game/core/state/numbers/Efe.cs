/// <summary>Effects over the whole picture (efe_set, efe_draw_flg).</summary>
public static class Efe
{
    public const int Flash = 1;
    public const int CurtainOpens = 2;
    public const int CurtainCloses = 3;
    public const int WipeOpens = 4;
    public const int WipeCloses = 5;
    public const int BlindsClose = 6;
    public const int Shaking = 7; // of the map
    public const int FrameOpens = 8;
    public const int FrameCloses = 9;
    public const int Flash2 = 10;
    public const int BoxOpens = 11; // from a place, see below
    public const int BoxCloses = 12;
    public const int FadeFromBlack = 13;
    public const int FadeToBlack = 14;
    public const int FadeFromWhite = 15;
    public const int FadeToWhite = 16;
    public const int ColorPulse = 17;
    public const int WhitePulse = 18;
    public const int BandsOpen = 19;
    public const int BandsClose = 20;
    public const int Zoom = 21; // of the map
    public const int FightBegins = 22;
    public const int IsOver = 0x80; // added to the kind of an effect that is over

    /// <summary>Frames of <see cref="FightBegins"/>, for efe_set.</summary>
    public const int TimeToFight = 24;

    /// <summary>The colour of <see cref="Flash"/> on a floor that hurts.</summary>
    public const int Hurt = 2;

    // In place of a coordinate or a background
    public const int MiddleOfScreen = 9999;
    public const int FollowedCharacter = 9998; // the one that the view follows
    public const int BackgroundOfScript = 9;
}

/// <summary>What covers the field while a script prepares it (Flg.HideView).</summary>
public static class ViewFill
{
    public const sbyte None = 0;
    public const sbyte Black = 1;
    public const sbyte BlackInPlay = 2; // not while a menu is open
    public const sbyte White = 3;
    public const sbyte WhiteInPlay = 4;
    public const sbyte BlackAboveMessage = 5;
    public const sbyte WhiteAboveMessage = 6;
}

/// <summary>Why a scene ends (Hensu.SceneEnd).</summary>
public static class SceneEnd
{
    public const int ToTitle = 1;
    public const int ReloadsMap = 2;
    public const int ToMap = 6;
    public const int StoryIsOver = 7;
    public const int InNextFrame = 8;
    public const int Ending = 10;
    public const int SecondEnding = 12;
}
