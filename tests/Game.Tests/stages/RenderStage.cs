using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The core ready to draw into layer 1, without a window. Texture 5 is a sheet of 200 × 100 units at two pixels a unit.</summary>
sealed class RenderStage : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("valtena").FullName;

    public RenderStage()
    {
        Statics.ResetAll();
        Runtime = new Runtime(new NullBackend(), new ResourceStore(folder), new PlayerFiles(folder));
        Core = new gameSystem();
        Core.g2d_init(Core.screen_width, Core.screen_height);
        Core.SetTexture(5, new Texture(400, 200) { Scale = 2 });
        Array.Fill(Core.shared_data.all_img, -1);
        Begin();
    }

    public Runtime Runtime { get; }

    public gameSystem Core { get; }

    public gameSystem.GameLib App => Core.gameLibWork;

    public void Begin()
    {
        Core.req_init();
        Core.g2d_req_init(1, -1);
    }

    /// <summary>Ends the frame and answers what one layer shows.</summary>
    public RequestList End(int layer = 1)
    {
        Core.req_flush(1, false, 0);
        Core.req_end();
        return Core.LayerRequests(layer);
    }

    /// <summary>Adds a file to the resources.</summary>
    public void AddResource(string name, byte[] bytes) => File.WriteAllBytes(Path.Combine(folder, name), bytes);

    public void Dispose()
    {
        Runtime.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}

static class RequestReading
{
    /// <summary>Places of the corners, one after the other: "0,0 10,0 10,5 0,5".</summary>
    public static string Places(this RequestList layer, int request)
        => string.Join(' ', layer.CornersOf(request).ToArray().Select(static corner => Pair(corner.Position.X, corner.Position.Y)));

    /// <summary>The same for the texture, in units of a sheet of that size.</summary>
    public static string Cut(this RequestList layer, int request, float width, float height)
        => string.Join(' ', layer.CornersOf(request).ToArray().Select(corner => Pair(corner.Uv.X * width, corner.Uv.Y * height)));

    static string Pair(float x, float y) => FormattableString.Invariant($"{MathF.Round(x, 1) + 0},{MathF.Round(y, 1) + 0}");

    public static Color ColorOf(this RequestList layer, int request, int corner = 0) => layer.CornersOf(request)[corner].Color;

    /// <summary>The letters of a layer, without the spaces between them.</summary>
    public static string Text(this RequestList layer)
        => string.Concat(layer.Requests.ToArray().Where(static request => request.Letter != 0).Select(static request => char.ConvertFromUtf32(request.Letter)));
}
