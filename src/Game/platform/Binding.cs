/// <summary>The game's way to its platform.</summary>
public static partial class Binding
{
    /// <summary>The news stand this much higher than the place that is asked for.</summary>
    const int NewsRise = 74;

    static bool newsAreShown;

    static int set_news_x, set_news_y;

    static Binding() => Statics.OnReset(static () => (Platform, newsAreShown) = (new DesktopPlatform(), false));

    public static IPlatform Platform { get; set; } = new DesktopPlatform();

    /// <summary>Shows the publisher's news, or hides them when they are shown.</summary>
    public static void news_req(int x, int y)
    {
        if (newsAreShown)
        {
            news_release();
            return;
        }
        newsAreShown = true;
        (set_news_x, set_news_y) = (x, y - NewsRise);
        Platform.ShowNews(set_news_x, set_news_y);
    }

    public static void news_release()
    {
        newsAreShown = false;
        Platform.HideNews();
    }

    /// <summary>The player reads one of them, and the back key is to close it.</summary>
    public static bool news_chk() => Platform.AreNewsOpen;

    /// <summary>Closes what the player reads. The news stay where they were.</summary>
    public static void news_off()
    {
        Platform.HideNews();
        Platform.ShowNews(set_news_x, set_news_y);
    }

    /// <summary>Lets the player write to the publisher about this game.</summary>
    public static void otoiawase_req(string product) => Platform.OpenPage(Platform.ContactPage);

    public static bool open_page(string address) => Platform.OpenPage(address);
}
