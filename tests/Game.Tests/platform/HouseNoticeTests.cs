using System.Text;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>The publisher's notices: what comes from a server can do nothing but be shown.</summary>
public sealed class HouseNoticeTests : IDisposable
{
    const string List = "https://notices.example/ad/rectangle/get_ad.php?p=android&lang=", Picture = "https://pictures.example/a/b.png";

    readonly WebServer server = new();
    readonly GameDriver game = new();

    public HouseNoticeTests()
    {
        NoticeCache.Server = "notices.example";
        Web.Transport = server;
        server.Files[Picture] = PictureFile.EncodePng(new Texture(90, 60));
        server.Files["https://pictures.example/large.png"] = PictureFile.EncodePng(new Texture(10_000, 1000));
        server.Files["https://pictures.example/text.png"] = "no picture"u8.ToArray();
        server.Files["https://pictures.example/savedata0"] = server.Files[Picture];
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
        (NoticeCache.Server, Web.Transport) = ("", null);
    }

    List<Uri> Opened => ((NullBackend)game.Runtime.Backend).OpenedAddresses;

    void Renew(string json)
    {
        server.Files[List + "ja"] = server.Files[List + "en"] = Encoding.UTF8.GetBytes(json);
        NoticeCache.Renew(game.Runtime.Files).Wait();
    }

    static string ListOf(string picture, string version = "7", string page = "https://shop.example/x", string more = "")
        => $$"""{"adid":"{{version}}","adplatform":"a b&c","jumpurl":"{{page}}","adsource":[{"imgurl":"{{picture}}","displaytime":900,"weight":3{{more}}}]}""";

    /// <summary>As on the way to the title.</summary>
    void Show()
    {
        GSYS.get!.CreateTolvaAds();
        GSYS.get.TitleRequestShowTolvaAds();
        for (var frames = 0; frames < 200 && !HouseNotice.IsShown; frames++)
        {
            Thread.Sleep(1);
            game.Step();
        }
    }

    public static TheoryData<string, bool> Lists => new()
    {
        { ListOf(Picture), true },
        { ListOf("https://pictures.example/../../../../../savedata0"), true },
        { ListOf("https://pictures.example/large.png"), false },
        { ListOf("https://pictures.example/text.png"), false },
        { ListOf("https://pictures.example/none.png"), false },
        { ListOf("file:///etc/passwd"), false },
        { ListOf("http://pictures.example/a/b.png"), false },
        { ListOf("..\\\\..\\\\savedata0"), false },
        { ListOf(Picture, version: "x"), false },
        { """{"adid":"7","adsource":[null,3,{},{"imgurl":5}]}""", false },
        { """{"adid":"7"}""", false },
        { "[[[[", false },
        { new string(' ', 100_000) + ListOf(Picture), false },
    };

    [Theory]
    [MemberData(nameof(Lists))]
    public void A_list_reaches_no_file_but_its_own(string json, bool isShown)
    {
        game.Step(5);
        var before = Directory.GetFiles(game.Folder, "*", SearchOption.AllDirectories).ToDictionary(static file => file, File.ReadAllBytes);
        Renew(json);
        var added = Directory.GetFiles(game.Folder, "*", SearchOption.AllDirectories).Where(file => !before.ContainsKey(file)).ToList();
        Assert.All(added, file => Assert.Equal(Path.Combine(game.Folder, "notices"), Path.GetDirectoryName(file)));
        Assert.All(before, static file => Assert.Equal(file.Value, File.ReadAllBytes(file.Key)));
        Assert.Equal(isShown ? 3 : 0, added.Count);

        Show();
        Assert.Equal(isShown, HouseNotice.IsShown);
    }

    [Theory]
    [InlineData("https://shop.example/x", "https://shop.example/x?utmsource=&utmcampaign=&packagename=p%3Dq%26r&adplatform=a%20b%26c")]
    [InlineData("file:///bin/sh", null)]
    [InlineData("http://shop.example/x", null)]
    [InlineData("https://gone.example/x", null)]
    public void A_notice_leads_to_a_safe_page_and_closes_after_half_a_minute_at_most(string page, string? opened)
    {
        server.Files["https://shop.example/x"] = [];
        Renew(ListOf(Picture, page: page, more: ""","packagename":"p=q&r" """));
        game.PassTitle();
        Show();
        game.Press(Key.Enter);
        game.Press(Key.Escape);
        Assert.True(HouseNotice.IsShown);
        Assert.NotEqual(0, game.Runtime.Scene.Find("HouseNotice")!.Get<UiCanvas>()!.Rebuilds); // a camera sees it
        Assert.Equal(Pha.Title, game.App.gamPha);
        game.Click(568, 320);
        game.Step(10);
        Assert.Equal(opened, Opened.SingleOrDefault()?.AbsoluteUri);

        game.Step(30 * 60);
        game.Press(Key.Escape);
        Assert.False(HouseNotice.IsShown);
        Assert.Equal((Pha.Title, 0), (game.App.gamPha, game.App.game_end_flg));
    }

    [Fact]
    public void Only_a_newer_list_replaces_the_old_one_and_takes_its_pictures_away()
    {
        const string Other = "https://pictures.example/c/d.png";
        server.Files[Other] = server.Files[Picture];
        Renew(ListOf(Picture));
        Renew(ListOf(Other));
        Assert.Equal([Notice.FileOf(Picture)], Pictures());
        Renew(ListOf(Other, version: "8"));
        Assert.Equal([Notice.FileOf(Other)], Pictures());

        IEnumerable<string> Pictures() => Directory.GetFiles(Path.Combine(game.Folder, "notices"), "*.png").Select(static file => "notices/" + Path.GetFileName(file));
    }
}
