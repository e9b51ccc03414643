file static class Contact
{
    public const string Product = "CC44753412";
}

/// <summary>What leads from the title out of the game: news, mail to the publisher, a page. Which of them there is, the platform knows.</summary>
public partial class gameSystem
{
    /// <summary>Address of the publisher's page, from the setting VALTENA_SOCIAL_PAGE; empty for none.</summary>
    static readonly string socialPage = Environment.GetEnvironmentVariable("VALTENA_SOCIAL_PAGE") ?? "";

    /// <summary>1 while the news are shown; steps for which presses are dropped after the mail to the publisher.</summary>
    public int news_flg, otoiawase_wait;

    public void news_window_ctrl()
    {
        if (news_flg == 1)
            return;
        news_flg = 1;
        Binding.news_req((int)view_x + 4, screen_height - 100);
    }

    public void news_window_release()
    {
        if (news_flg != 1)
            return;
        Binding.news_release();
        news_flg = 0;
    }

    public int jump_web_page2(string url, string err_url)
    {
        Binding.open_page(url);
        return 0;
    }

    public void otoiawase_req() => Binding.otoiawase_req(Contact.Product);
}
