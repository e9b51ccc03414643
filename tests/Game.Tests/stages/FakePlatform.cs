namespace Valtena.Game.Tests;

/// <summary>A system that can do everything.</summary>
sealed class FakePlatform : IPlatform, ITerms, IPermissions
{
    public List<string> Opened { get; } = [];

    /// <summary>[place]</summary>
    public Dictionary<string, FakeAdvert> Adverts { get; } = [];

    /// <summary>The places at which an advert was shown.</summary>
    public List<string> Shown { get; } = [];

    public string ContactPage => "contact";

    public string ReviewPage { get; init; } = "reviews";

    public bool IsOnline { get; init; } = true;

    public bool OpenPage(string address)
    {
        Opened.Add(address);
        return true;
    }

    /// <summary>Where they were shown.</summary>
    public List<(int X, int Y)> News { get; } = [];

    public bool AreNewsOpen { get; set; }

    public void ShowNews(int x, int y) => News.Add((x, y));

    public void HideNews() => AreNewsOpen = false;

    public List<(string Text, double Days)> Reminders { get; } = [];

    public bool Remind(string title, string text, long seconds)
    {
        Reminders.Add(($"{title}: {text}", TimeSpan.FromSeconds(seconds).TotalDays));
        return true;
    }

    public void ForgetReminders() => Reminders.Clear();

    public IAdvert LoadAdvert(string place) => Adverts[place] = new FakeAdvert(() => Shown.Add(place));

    public List<PlatformDialog> Dialogs { get; } = [];

    public bool ShowDialog(PlatformDialog dialog)
    {
        Dialogs.Add(dialog);
        return true;
    }

    public ITerms LoadTerms() => this;

    public string Version => "3";

    public bool AreNew { get; private set; } = true;

    public void Accept() => AreNew = false;

    public IPermissions Permissions => this;

    int IPermissions.Version => SystemVersion;

    public int SystemVersion { get; init; }

    /// <summary>It asks more than once.</summary>
    public bool IsPatient { get; init; }

    /// <summary>Last words of permissions.</summary>
    public List<string> Granted { get; } = [];

    public List<string> Asked { get; } = [];

    public bool IsGranted(string permission) => Granted.Contains(Short(permission));

    public void Ask(params string[] permissions) => Asked.AddRange(permissions.Select(Short));

    static string Short(string permission) => permission.Split('.')[^1].Split('_')[0];

    public bool WantsExplanation(string permission) => IsPatient;

    public void OpenSettings() => Asked.Add("settings");
}

sealed class FakeAdvert(Action tell) : IAdvert
{
    public bool IsLoaded { get; set; } = true;

    public bool IsShown { get; set; }

    public void Show()
    {
        IsShown = true;
        tell();
    }

    public void Close() => IsShown = false;
}
