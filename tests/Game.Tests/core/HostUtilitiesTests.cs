using System.Net;
using CGSYS;
using Glb;
using Valtena.Engine;

namespace Valtena.Game.Tests;

public sealed class HostUtilitiesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;
    readonly Runtime runtime;

    public HostUtilitiesTests()
    {
        Statics.ResetAll();
        runtime = new Runtime(new NullBackend(), new ResourceStore(folder), new PlayerFiles(folder));
        GSYS.DataServer = "";
    }

    public void Dispose()
    {
        runtime.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>A server that has a file of some length under each index that is asked for.</summary>
    sealed class Server(params int[] lengths) : HttpMessageHandler
    {
        public List<string> Asked { get; } = [];

        protected override HttpResponseMessage Send(HttpRequestMessage request, CancellationToken cancellation)
        {
            Asked.Add(request.RequestUri!.AbsoluteUri);
            var length = Asked.Count <= lengths.Length ? lengths[Asked.Count - 1] : -1;
            return length < 0 ? new(HttpStatusCode.NotFound) : new(HttpStatusCode.OK) { Content = new ByteArrayContent(new byte[length]) };
        }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
            => Task.FromResult(Send(request, cancellation));
    }

    [Fact]
    public void Numbers_and_bytes()
    {
        Assert.Equal([4, 9, 17, 29, 47, 74], Enumerable.Range(0, 6).Select(static _ => GSYS.srnd(0)));
        Wk.rnd_num = -10; // as after the end of the numbers
        Assert.Equal(-1, GSYS.srnd(2));

        byte[] bytes = [1, 2, 3, 4];
        GSYS.BlockCopy(bytes, 0, bytes, 1, 3);
        GSYS.BlockCopy(new sbyte[] { -128, -1 }, 1, bytes, 0, 1);
        Assert.Equal([255, 1, 2, 3], bytes);
    }

    [Fact]
    public void Files_come_only_from_the_server_that_is_set_and_only_whole()
    {
        var server = new Server(8, 9, -1);
        Web.Transport = server;
        var buffer = new byte[8];
        Assert.Equal(-1, GSYS.net_data_load_fname("SCR_a", 1, buffer, 8));
        Assert.Empty(server.Asked);

        GSYS.DataServer = "data.example";
        Assert.Equal([8, -1, -1], Enumerable.Range(1, 3).Select(index => GSYS.net_data_load_fname("SCR_a&MODE=SAVE", index, buffer, 8)));
        Assert.Equal("https://data.example/qln/netsave.rb?GAME=SCR_a%26MODE%3DSAVE10&ID=9999&MODE=LOAD&MACHINE=COMMON", server.Asked[0]);
    }

    [Fact]
    public void Fetched_files_stay_in_a_folder_of_their_own()
    {
        GSYS.DataServer = "data.example";
        Web.Transport = new Server(3, 0, 5, 7);
        Assert.Equal(3, GSYS.trans_data_load_all("/new/", "a", 7, 9));
        Assert.Equal(["TEXT_SetLanguageEn.json", "mstr_007.bin", "mstr_009.bin"],
            Directory.GetFiles(Path.Combine(folder, "downloads/new")).Select(Path.GetFileName).Order(StringComparer.Ordinal));

        Web.Transport = new Server(3, 5);
        Assert.Equal(0, GSYS.trans_data_load_all("../..", "a", 7, 7));
    }

    [Fact]
    public void Objects_and_texts_are_read_from_text_files()
    {
        XmlUtil.Seialize("list.xml", new List<int> { 3, 5 });
        Assert.Equal([3, 5], XmlUtil.Deserialize<List<int>>("list.xml")!);
        Assert.Throws<FileNotFoundException>(static () => XmlUtil.Deserialize<int>("none.xml"));

        File.WriteAllText(Path.Combine(folder, "texts.json"), """{ "no0": "剣", "other": "盾" }""");
        XmlUtil.LoadTextFromJsonObject("texts.json");
        Assert.Equal("剣", GTEXT.TEXT.no0);
    }
}
