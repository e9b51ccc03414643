using Valtena.Engine;

namespace CGSYS;

/// <summary>Runs before anything of the game exists, and keeps the two settings that must exist before the core does.</summary>
public sealed class CHK_GSYS : Component
{
    /// <summary>The quality level in use. 1 draws into a smaller picture; 99 when none was chosen.</summary>
    public static int qualityLevel;

    /// <summary>0 Japanese, 1 English, 99 when it was never stored.</summary>
    public static int getLanguage() => default;

    public static void setLanguage(int mode, int keep) { }

    public static int getQuality() => default;

    /// <summary>Stores the level that belongs to a quality option (0 to 3).</summary>
    public static void setQuality(int option) { }

    /// <summary>Applies the level's resolution.</summary>
    public static void ScreenResolutionReset() { }
}
