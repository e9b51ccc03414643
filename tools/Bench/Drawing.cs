using System.Numerics;
using Valtena.Engine;

namespace Valtena.Bench;

sealed class Drawing : IMeasure
{
    public static string About => "a full frame: 5,000 pieces of a sheet and 600 letters, written anew each time, by the real graphics code";

    const int Pieces = 5000, Lines = 30;
    const string Line = "勇者ルカはエド･ガルの剣を手に入れた。";

    readonly Mesh mesh = new();
    readonly Texture sheet = new(1024, 1024);
    readonly Material material;
    int frame;

    public Drawing()
    {
        new Random(1).NextBytes(sheet.Pixels);
        material = new Material(Material.Picture, sheet);
    }

    public void Run()
    {
        foreach (var (width, height) in new[] { (1136, 640), (1920, 1080) })
        {
            var backend = new DesktopBackend(new WindowOptions("bench", width, height) { IsHidden = true });
            using var runtime = new Runtime(backend, new ResourceStore(ResourceStore.FindFolder() ?? ""), new PlayerFiles(Path.GetTempPath()));
            var camera = new SceneObject("camera").Add<Camera>();
            camera.YDown = true;
            camera.Transform.LocalPosition = new Vector3(568, 320, 10);
            new SceneObject("pieces").Add<MeshRenderer>().Mesh = mesh;

            Figures.Print($"{Pieces} pieces, {Line.Length * Lines} letters: written", () => Build(runtime.Fonts));
            Figures.PrintDrawn($"the same drawn, {width} x {height}", runtime);
            mesh.Clear();
            Figures.PrintDrawn($"an empty picture, {width} x {height}", runtime);
        }
    }

    void Build(FontSet fonts)
    {
        frame++;
        mesh.Clear();
        for (var i = 0; i < Pieces; i++)
            mesh.AppendQuad(new Rect(i % 71 * 16, (i / 71 * 9 + frame) % 640, 16, 16), sheet, new Rect(i % 64 * 16, i / 64 % 64 * 16, 16, 16), Color.White);
        mesh.EndSubMesh(material);
        for (var i = 0; i < Lines; i++)
            TextDrawing.Append(mesh, fonts, Line, new Vector2(16 + i % 3 * 360, 20 + i / 3 * 60), new TextStyle(18, Color.White));
    }
}
