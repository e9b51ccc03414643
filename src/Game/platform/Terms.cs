/// <summary>Dialogs of a platform about its terms and the player's data.</summary>
public enum PlatformDialog
{
    Terms, PrivacyPolicy, Consent, ConsentAnew,
}

/// <summary>Terms of a platform that players have to accept.</summary>
public interface ITerms
{
    string Version { get; }

    /// <summary>They have changed since the player has accepted them.</summary>
    bool AreNew { get; }

    void Accept();
}

/// <summary>What the game asks about terms. Its dialogs answer false where the platform has none.</summary>
public partial class GSYS
{
    /// <summary>Nobody loads them: the game begins without a question.</summary>
    public static ITerms? eulaAndroid;

    public static bool eulaCheck() => false;

    public static string eulaVer() => eulaAndroid?.Version ?? "";

    public static void eulaCheckOK() => eulaAndroid?.Accept();

    public static bool eulaView() => Binding.Platform.ShowDialog(PlatformDialog.Consent);

    public static bool eulaReset() => Binding.Platform.ShowDialog(PlatformDialog.ConsentAnew);
}

public static partial class Binding
{
    public static bool showPrivacyPolicy(int mode) => Platform.ShowDialog(mode == 0 ? PlatformDialog.PrivacyPolicy : PlatformDialog.ConsentAnew);
}

/// <summary>For a screen that asks for the terms itself.</summary>
public sealed class tolvaEulaBridge
{
    ITerms? eulaAndroid;

    public void eulaInit() => eulaAndroid ??= Binding.Platform.LoadTerms();

    public string eulaVer() => eulaAndroid?.Version ?? "";

    public bool eulaCheck() => eulaAndroid is { AreNew: true };

    public void eulaCheckOK() => eulaAndroid?.Accept();

    public bool eulaView() => Binding.Platform.ShowDialog(PlatformDialog.Terms);
}
