using Valtena.Engine;

namespace CGSYS;

/// <summary>
/// Runs before anything of the game exists. It keeps the settings that must be known before the core is there, each a file
/// of one byte.
/// </summary>
public sealed partial class CHK_GSYS : Component
{
    /// <summary>What a setting reads as that was never stored.</summary>
    public const int NotSet = 99;

    const int ReducedLevel = 1, EnglishForGood = 2;
    const string LanguageFile = "/language", QualityFile = "/Quality";

    /// <summary>[quality option]: its level.</summary>
    static readonly byte[] levels = [1, 0, 2, 3];

    /// <summary>The quality level in use. Level 1 draws into a smaller picture.</summary>
    public static int qualityLevel;

    protected override void OnCreated()
    {
        qualityLevel = getQuality();
        ScreenResolutionReset();
        if (Runtime.Current.Files.Read(LanguageFile, out _) == FileState.Absent)
            setLanguage(0, 0);
        OpenAdInit();
    }

    protected override void OnFrame()
    {
        if (IsAdvertAwaited())
            return;
        Enabled = false;
        Object.Add<GSYS>();
    }

    /// <summary>0 Japanese, 1 and 2 English.</summary>
    public static int getLanguage() => ReadSetting(LanguageFile);

    /// <summary>With <paramref name="keep"/>, a stored 2 stays.</summary>
    public static void setLanguage(int mode, int keep)
    {
        if (keep == 0 || getLanguage() != EnglishForGood)
            Runtime.Current.Files.Write(LanguageFile, [(byte)mode]);
    }

    public static int getQuality() => ReadSetting(QualityFile);

    /// <summary>Stores the level of a quality option: 0 speed, 1 standard, 2 high, 3 the player's own choice. Another number counts as standard.</summary>
    public static void setQuality(int option)
    {
        qualityLevel = levels[option is >= 0 and <= 3 ? option : 1];
        if (getQuality() != qualityLevel)
            Runtime.Current.Files.WriteSoon(QualityFile, [(byte)qualityLevel]); // "Write" would take along a payment that waits for its game
    }

    /// <summary>Has the picture drawn as fine as the quality level asks for.</summary>
    public static void ScreenResolutionReset()
    {
        var display = Runtime.Current.Display;
        var scale = qualityLevel == ReducedLevel ? 2 / 3f : 1;
        if (display.RenderScale != scale)
            display.RenderScale = scale;
    }

    static int ReadSetting(string name)
        => Runtime.Current.Files.Read(name, out var content) != FileState.Good ? NotSet : content.Length > 0 ? content[0] : 0;
}
