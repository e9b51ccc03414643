using Valtena.Engine;

namespace Valtena.Bench;

sealed class CoreLayer : IMeasure
{
    public static string About => "a full layer of the core, as a busy menu over the map fills it, without a window";

    const int Sprites = 3000, Lines = 32;
    const string Line = "勇者ルカはエド･ガルの剣を手に入れた。";

    public void Run()
    {
        using var runtime = new Runtime(new NullBackend(), new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(Path.GetTempPath()));
        Figures.Print("an empty game step", () => runtime.RunFrame(draw: false));
        var core = new gameSystem();
        core.g2d_init(core.screen_width, core.screen_height);
        core.SetTexture(1, new Texture(1024, 1024));
        Figures.Print($"{Sprites} sprites, {Line.Length * Lines} letters: a layer of the core", () => Fill(core));
    }

    static void Fill(gameSystem core)
    {
        core.req_init();
        core.g2d_req_init(1, -1);
        for (var i = 0; i < Sprites; i++)
            core.SprReqSub(1, i % 71 * 16, i / 71 * 15, i % 64 * 16, i / 64 * 16, 16, 16, 0, 0, 100, 100, 0, 0, 0, 100, 100);
        for (var i = 0; i < Lines; i++)
            core.drawString_sub(core.gameLibWork, Line, 16 + i % 3 * 360, 20 + i / 3 * 60, 0);
        core.req_flush(1, false, 0);
        core.req_end();
    }
}
