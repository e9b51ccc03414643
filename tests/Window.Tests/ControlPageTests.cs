using Valtena.Engine;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace Valtena.Window.Tests;

/// <summary>A row of the page's list.</summary>
public sealed class PageRow : IMappedElement
{
    public UiMapper Mapper { get; private set; } = null!;

    public void Initialize(UiMapper mapper) => Mapper = mapper;
}

/// <summary>All controls on one page, drawn by the real graphics code. The pictures are kept for looking.</summary>
public class ControlPageTests
{
    static readonly string[] goods = ["青草の薬", "どくけし草", "気つけの水", "風の羽根", "古い歯車", "光る石", "旅の地図", "干し肉", "ほのおの札", "水の札"];

    [Theory]
    [InlineData(1136, 640)]
    [InlineData(1920, 1080)]
    public void Every_control_is_drawn(int width, int height)
    {
        using var window = new HiddenWindow(width, height);
        var page = Open(window.Runtime);
        var list = new UiRecyclingList<PageRow>(page.Get<UiScrollView>("DataList"), page.GetElement<PageRow>("select/row"));
        list.SetEntries(goods.Length, static (row, entry) =>
        {
            row.Mapper.Get<UiText>("TEXT1").Text = goods[entry];
            row.Mapper.Get<UiText>("number_TEXT1").Text = $"{entry * 7 % 30 + 1}";
            row.Mapper.Get("CursorSA").Active = entry == 1;
        });
        page.Get<UiTextField>("entry").Focus();
        var picture = window.Show(15); // large pictures may come some frames late
        HiddenWindow.Save(picture, $"controls-{width}x{height}");

        Assert.Equal(0x6F9FD0, At(900, 530)); // the ground
        Assert.Equal(0xFDF3D8, At(860, 250)); // the light panel
        Assert.InRange(At(200, 498) & 255, 0x50, 0x90); // the window below its list: the last row is cut off
        Assert.Equal(At(200, 498), At(400, 498));
        Assert.Contains(0xFFFFFF, Enumerable.Range(100, 140).Select(x => At(x, 38))); // the title's letters

        int At(int x, int y) => picture.At(x * height / 640, y * height / 640);
    }

    static UiMapper Open(Runtime runtime)
    {
        var templates = new TemplateStore(runtime.Resources);
        templates.Add("page", File.ReadAllText(ProjectFiles.Find("tests/Window.Tests/ControlPage.xml")),
            static file => Path.Combine(ProjectFiles.Content, file) is var part && File.Exists(part) ? File.ReadAllText(part) : null);
        var camera = new SceneObject("camera").Add<Camera>();
        camera.ClearColor = Color.FromRgb(0x92CF62);
        return UiMapper.Of(templates.Create("page")!);
    }
}
