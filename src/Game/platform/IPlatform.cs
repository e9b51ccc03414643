/// <summary>What the publisher offers beside the game. Every system that the game runs on has its own of these, or none.</summary>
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

    /// <summary>Shows an advert over the game, if there is one. Nobody waits for it.</summary>
    void ShowAdvert(GSYS.TypeTolvaAds moment);
}
