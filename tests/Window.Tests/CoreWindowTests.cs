using System.Numerics;
using Valtena.Engine;

namespace Valtena.Window.Tests;

public sealed class CoreWindowTests : IDisposable
{
    const int Everything = 0xFFEF;

    readonly HiddenWindow window;
    readonly gameSystem core = new();

    public CoreWindowTests()
    {
        Glb.Wk.game_system = core;
        window = new HiddenWindow(1920, 1080);
        core.g2d_init(core.screen_width, core.screen_height);
        window.Show(); // the window tells its size
    }

    public void Dispose() => window.Dispose();

    Texture Show(params Action[] layers)
    {
        core.req_init();
        foreach (var draw in layers)
        {
            core.g2d_req_init(1, -1);
            draw();
            core.req_flush(1, false, 0);
        }
        core.req_end();
        return window.Show();
    }

    [Fact]
    public void A_message_stands_on_its_band()
    {
        var app = core.gameLibWork;
        core.char_font_set(app, Everything);
        app.dialogAniTime = 5;
        var picture = Show(() => core.FillScreen(app, 0xFFFFFF), () =>
        {
            core.msg_window_draw(app, -core.screen_ofx, 472, 0);
            core.set_font_type2(24);
            core.__setColor(app, 0xFFFFFF);
            core.drawString_sub(app, "この町のむこうに、", 234, 542, 0);
            core.__setColor(app, 0xFFC22F);
            core.drawString_sub(app, "■■", 464, 542, 0);
            core.sel_window_draw(app, 0, 130, ["いっしょに行きますか？"], ["は　い", "いいえ"], 2, 0, 14, 0, 0xFFFFFF);
        });
        HiddenWindow.Save(picture, "message");

        // The band reaches from edge to edge, and so does that of the question. Above them the picture is as it was.
        foreach (var x in new[] { 0, 960, 1919 })
            Assert.Equal((true, true, 0xFFFFFF), (IsDark(picture.At(x, 1060)), IsDark(picture.At(x, 540)), picture.At(x, 100)));
        Assert.Equal(0xFFC22F, picture.At(810, 937));

        static bool IsDark(int rgb) => (rgb >> 16 & 255) < 110 && (rgb >> 8 & 255) < 110;
    }

    [Fact]
    public void Effects_change_the_picture_up_to_their_layer()
    {
        var white = Show(Left, Right);
        Assert.Equal((0xFFFFFF, 0xFF0000), Both(white));

        core.GetCamera<InvertEffect>()!.Enabled = true;
        Assert.Equal((0x000000, 0xFF0000), Both(Show(Left, Right)));
        core.GetCamera<InvertEffect>()!.Enabled = false;

        var tone = new gameSystem.SepiaTone { effect = new() };
        tone.Init([1], 1);
        var (left, right) = Both(Show(Left, Right));
        Assert.Equal((true, 0xFF0000), (left != 0xFFFFFF, right));
        tone.Init([1, 1], 2);
        (left, right) = Both(Show(Left, Right));
        Assert.Equal((true, true), (left != 0xFFFFFF, right != 0xFF0000));
        tone.Init([0], 1);
        Assert.Equal((0xFFFFFF, 0xFF0000), Both(Show(Left, Right)));

        void Left() => Fill(0xFFFFFF, 0);
        void Right() => Fill(0xFF0000, 600);
        static (int, int) Both(Texture picture) => (picture.At(200, 500), picture.At(1400, 500));
    }

    [Fact]
    public void Fog_heat_rings_and_clouds_change_the_picture_as_long_as_they_are_there()
    {
        var plain = Show(Stripes);
        Assert.Equal(0, Changed());
        core.GetCamera<WhiteFog>()!.FadeIn(0, 0.7f);
        Assert.InRange(Changed(), 300, 400);
        core.GetCamera<WhiteFog>()!.FadeOut(0);
        core.GetCamera<WaveFog>()!.SetParamater(new Color(0.5f, 0, 0), 1, 20, 0.01f);
        core.GetCamera<WaveFog>()!.Enabled = true;
        Assert.InRange(Changed(), 300, 400);
        core.GetCamera<WaveFog>()!.Enabled = false;
        core.GetCamera<HeatFog>()!.Enabled = true;
        Assert.InRange(Changed(), 5, 250);
        core.GetCamera<HeatFog>()!.Enabled = false;
        core.GetCamera<FeedbackEffect>()!.Enabled = true;
        Assert.Equal(0, Changed());
        core.GetCamera<FeedbackEffect>()!.scale = 1.1f;
        Assert.InRange(Changed(), 100, 400);
        core.GetCamera<FeedbackEffect>()!.Enabled = false;
        core.GetCamera<FadeShader>()!.FadeIn(0);
        Assert.Equal(0, Show(Stripes).At(900, 500));
        core.GetCamera<FadeShader>()!.FadeOut(0);
        var ripple = new SceneObject("ripple").Add<DistortionController>();
        (ripple.strength, ripple.time, core.ply_speed) = (0.05f, 0.1f, 1);
        Show(Stripes);
        Assert.InRange(Changed(), 5, 250);
        ripple.Object.Destroy();
        Show(Stripes);
        Assert.Equal(0, Changed());

        void Stripes()
        {
            core.FillScreen(core.gameLibWork, 0x306090);
            for (var x = 0; x < 1100; x += 30)
            {
                core.setColor(0xFFC040);
                core.fillRect(x, 0, 15, 640);
            }
        }

        // Of 400 points
        int Changed()
        {
            var now = Show(Stripes);
            return Enumerable.Range(0, 400).Count(i => now.At(i % 20 * 95 + 17, i / 20 * 53 + 11) != plain.At(i % 20 * 95 + 17, i / 20 * 53 + 11));
        }
    }

    [Fact]
    public void Far_things_vanish_in_fog_and_a_lens_bends_what_is_behind_it()
    {
        const int Grey = 0x808080;
        var view = window.AddCamera(20, 1000);
        view.Object.Add<FogControl>();
        (view.IsOrthographic, view.YDown, view.FieldOfView) = (false, false, 90);
        view.Transform.LocalPosition = default;
        Square(-1, 10);
        Square(1, 90);
        Assert.Equal((Rgb.White, Rgb.White), Both());
        FogControl.FogInit(20, 80, 0.5f, 0.5f, 0.5f);
        Assert.Equal((Rgb.White, Grey), Both());
        FogControl.FogEnd();
        Assert.Equal((Rgb.White, Rgb.White), Both());

        var lens = new SceneObject("lens") { Layer = 20 }.Add<Lens>();
        lens.Transform.LocalPosition = new Vector3(0, 0, -5);
        (lens.Size, lens.Strength, lens.SortingOrder) = (4, -0.5f, 1); // the gap between both squares becomes wider
        Assert.Equal((0, Rgb.White), (window.Show().At(800, 540), window.Show().At(500, 540)));
        var gap = Gap();
        var second = lens.Object.Copy().Get<Lens>()!;
        Assert.Equal(gap, Gap());
        second.IsDeep = true;
        Assert.InRange(Gap(), gap + 20, 1200);

        int Gap() => window.Show() is var picture ? Enumerable.Range(0, 1920).Count(x => picture.At(x, 540) == 0) : 0;

        void Square(int side, float distance)
        {
            var sprite = new SceneObject("square") { Layer = 20 }.Add<SpriteRenderer>();
            (sprite.Sprite, sprite.Size) = (new Sprite(Texture.White, new Rect(0, 0, 4, 4), new Vector2(0.5f)), new Vector2(distance));
            sprite.Transform.LocalPosition = new Vector3(side * distance * 0.75f, 0, -distance);
        }

        (int, int) Both() => window.Show() is var picture ? (picture.At(500, 540), picture.At(1420, 540)) : default;
    }

    [Fact]
    public void The_way_into_a_fight_leaves_nothing_of_the_picture_and_brings_the_next_one()
    {
        var app = core.gameLibWork;
        core.efe_set(app, Efe.FightBegins, Efe.TimeToFight, 0, 0, 0);
        window.Runtime.HostStep = () =>
        {
            core.req_init();
            core.g2d_req_init(1, -1);
            core.FillScreen(app, Rgb.White);
            core.efe_draw(app);
            core.req_end();
        };
        var whites = new List<int>();
        for (; (app.efe_draw_flg & Efe.IsOver) == 0; core.disp_efe_ctrl(app))
            whites.Add(Whites());
        Assert.Equal((48, 400, true, true), (whites.Count, whites[12], whites[28] is > 50 and < 350, whites[^1] < 10));
        Assert.Equal(0, Whites());

        app.efe_draw_flg = 0;
        core.fightTransition!.Open();
        Assert.InRange(Whites(), 0, 10);
        window.Show(18);
        Assert.Equal(400, Whites());

        // Of 400 points
        int Whites() => window.Show() is var picture ? Enumerable.Range(0, 400).Count(i => picture.At(i % 20 * 95 + 17, i / 20 * 53 + 11) == Rgb.White) : 0;
    }

    [Fact]
    public void What_is_bright_glows_into_the_dark()
    {
        Assert.Equal(0, Show(() => Fill(0xFFFFFF, 600)).At(990, 500));
        CGSYS.CHK_GSYS.qualityLevel = 0;
        core.MapBloomSet(core.gameLibWork);
        var glowing = Show(() => Fill(0xFFFFFF, 600));
        Assert.True(glowing.At(990, 500) > 0x050505);
        Assert.Equal((0, 0xFFFFFF), (glowing.At(200, 500), glowing.At(1400, 500)));
        core.MapBloomOff();
    }

    void Fill(int rgb, int x)
    {
        core.setColor(rgb);
        core.fillRect(x, 0, 500, 640);
    }

    [Fact]
    public void Between_3D_objects_the_nearer_shape_is_seen()
    {
        var picture = Show(() =>
        {
            core.draw3d_start_sub(0, 0, core.screen_width, core.screen_height, 0.1f, 100, false);
            core.draw3d_camera(new Vector3(0, 0, 5), Vector3.Zero, Vector3.UnitY);
            Square(1, 0, Color.White);
            Square(2, -3, new Color(1, 0, 0));
            core.drawLine(new Vector3(-9, 1.5f, 1), new Vector3(9, 1.5f, 1), new Color(0, 0, 1), new Color(0, 0, 1), 8);
            core.draw3d_end(false);
            core.setColor(0x00FF00);
            core.fillRect(0, 0, 20, 20);
        });
        Assert.Equal([0xFFFFFF, 0xFF0000, 0x0000FF, 0, 0x00FF00], new[] { (960, 540), (960, 330), (300, 189), (300, 540), (5, 5) }.Select(at => picture.At(at.Item1, at.Item2)));

        void Square(float size, float depth, Color color)
        {
            core.fillRect(Corner(-1, 1), Corner(1, 1), Corner(1, -1), Corner(-1, -1), 0, color, color, color, color);

            Vector3 Corner(int x, int y) => new(x * size, y * size, depth);
        }
    }
}
