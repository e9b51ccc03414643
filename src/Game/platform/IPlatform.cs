/// <summary>
/// What the system around the game can do for it. Every system that the game runs on has its own of these, or none. Whatever fails there
/// is answered like what is missing, and never thrown: the game goes on.
/// </summary>
public interface IPlatform
{
    /// <summary>Where players write to the publisher, and where they review the game. Empty where there is no such page.</summary>
    string ContactPage { get; }
    string ReviewPage { get; }

    /// <summary>Opens a page outside the game. False when it has no address, or one that is not safe to open.</summary>
    bool OpenPage(string address);

    /// <summary>Shows the news, with their upper left at a place of the virtual screen.</summary>
    void ShowNews(int x, int y);
    void HideNews();

    /// <summary>The player has opened one of them.</summary>
    bool AreNewsOpen { get; }

    /// <summary>Reminds the player of the game so many seconds from now. False where nothing delivers it.</summary>
    bool Remind(string title, string text, long seconds);
    void ForgetReminders();

    bool IsOnline { get; }

    /// <summary>Begins to load what is to be shown at a place for adverts. Null where none ever comes: then nobody waits for it.</summary>
    IAdvert? LoadAdvert(string place);

    /// <summary>Null where there is nothing to accept.</summary>
    ITerms? LoadTerms();

    /// <summary>False where it has no such dialog.</summary>
    bool ShowDialog(PlatformDialog dialog);

    /// <summary>Null where programs may do what the player may.</summary>
    IPermissions? Permissions { get; }
}

/// <summary>Something that the platform shows over the game. None of it holds the game up.</summary>
public interface IAdvert
{
    bool IsLoaded { get; }
    bool IsShown { get; }

    /// <summary>Shows it, if it is loaded.</summary>
    void Show();
    void Close();
}
