using System.Security.Cryptography;
using System.Text;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Data sets from a server: whole or not at all.</summary>
public sealed class DataSetTests : IDisposable
{
    const string Server = "https://data.example/apk_files/CC44753412/";

    readonly WebServer server = new();
    readonly RenderStage stage = new();

    public DataSetTests()
    {
        (Web.Transport, gameSystem.PauseOfDownload) = (server, 0);
        server.Files[Server + "set03.bin"] = [1, 2, 3];
        server.Files[Server + "set03_hs.bin"] = MD5.HashData([1, 2, 3]);
        server.Files[Server + "set04.bin"] = [1, 2, 4];
        server.Files[Server + "set04_hs.bin"] = MD5.HashData([1, 2, 3]);
        server.Files[Server + "versions"] = Encoding.UTF8.GetBytes("x=9\n[START]\nＡ＝１，２ !\n=3\nb=4,z\n[END]");
    }

    public void Dispose()
    {
        stage.Dispose();
        server.Dispose();
        (Web.Transport, GSYS.DataServer) = (null, "");
    }

    int Wait()
    {
        int state;
        for (var tries = 0; (state = stage.Core.file_down_get_state()) == 1 && tries < 2000; tries++)
            Thread.Sleep(1);
        return state;
    }

    [Fact]
    public void Only_what_its_digest_describes_is_kept()
    {
        Assert.Equal(0, stage.Core.file_down_get_state());
        stage.Core.data_down_set("set", 3);
        Assert.Equal((-1, 0), (Wait(), server.Asked.Count)); // no server is set

        GSYS.DataServer = "data.example";
        stage.Core.data_down_set("set", 3, 4);
        Assert.Equal((-1, 1), (Wait(), stage.Core.get_all_data_download_idx(0)));
        Assert.Equal(2 + 4 * 2, server.Asked.Count);
        Assert.True(gameSystem.chk_md5("downloads/data03.bin", "downloads/data03_hs.bin"));
        Assert.Equal(FileState.Absent, stage.Runtime.Files.Read("downloads/data04.bin", out _));
    }

    [Fact]
    public void Versions_are_read_from_a_text()
    {
        GSYS.DataServer = "data.example";
        stage.Core.file_down_set("versions");
        Assert.Equal(2, Wait());
        stage.Core.ver_text_chk(stage.App.download_text!);
        Assert.Equal([("A", 2, 1, 2), ("b", 2, 4, 0)], stage.Core.ver_data.Where(static one => one?.value_cnt > 0).Select(static one => (one!.label, one.value_cnt, one.value[0], one.value[1])));
    }
}
