using Valtena.Engine;

/// <summary>
/// Windows, macOS and Linux: no adverts and no news. Pages are opened in the player's browser; their addresses are the settings
/// VALTENA_CONTACT_PAGE and VALTENA_REVIEW_PAGE.
/// </summary>
public sealed class DesktopPlatform : IPlatform
{
    public string ContactPage { get; } = Environment.GetEnvironmentVariable("VALTENA_CONTACT_PAGE") ?? "";

    public string ReviewPage { get; } = Environment.GetEnvironmentVariable("VALTENA_REVIEW_PAGE") ?? "";

    public bool OpenPage(string address)
        => Web.Check(address) is { } page && Runtime.Current.Backend.OpenAddress(page);

    public void ShowNews(int x, int y) { }

    public void HideNews() { }

    public bool AreNewsOpen => false;

    public bool Remind(string title, string text, long seconds) => false;

    public void ForgetReminders() { }

    /// <summary>Nobody looks: the game needs no network.</summary>
    public bool IsOnline => true;

    public IAdvert? LoadAdvert(string place) => null;

    public ITerms? LoadTerms() => null;

    public bool ShowDialog(PlatformDialog dialog) => false;

    public IPermissions? Permissions => null;
}
