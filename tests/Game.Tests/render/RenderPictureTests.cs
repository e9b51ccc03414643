using Valtena.Engine;
using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class RenderPictureTests : IDisposable
{
    const int Slot = 5, Pattern = 100;

    readonly RenderStage stage = new();

    public RenderPictureTests()
    {
        (Core.shared_data.all_img[Slot], App.img_type_tbl[Slot], App.all_idx[Pattern]) = (5, 1, Slot);
        new short[] { 20, 10, 40, 20 }.CopyTo(App.all_ptn, Pattern * 4);
    }

    gameSystem Core => stage.Core;

    GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    [Theory]
    // as it is, mirrored, upside down, turned
    [InlineData(100, 0, 1, 0, 0, "100,0 140,0 140,20 100,20", "20,10 60,10 60,30 20,30")]
    [InlineData(100, 0, 1, 1, 0, "100,0 140,0 140,20 100,20", "60,10 20,10 20,30 60,30")]
    [InlineData(100, 0, 1, 2, 0, "100,0 140,0 140,20 100,20", "20,30 60,30 60,10 20,10")]
    [InlineData(100, 0, 1, 4, 0, "100,0 140,0 140,20 100,20", "40,50 40,10 20,10 20,50")]
    [InlineData(100, 0, 1, 0, 90, "130,-10 130,30 110,30 110,-10", "20,10 60,10 60,30 20,30")]
    // over the left, the top and the right edge of the clip rectangle (0 to 1000, 0 to 600)
    [InlineData(-10, 0, 2, 0, 0, "0,0 70,0 70,40 0,40", "25,10 60,10 60,30 25,30")]
    [InlineData(-10, 0, 2, 1, 0, "0,0 70,0 70,40 0,40", "55,10 20,10 20,30 55,30")]
    [InlineData(100, -10, 1, 0, 0, "100,0 140,0 140,10 100,10", "20,20 60,20 60,30 20,30")]
    [InlineData(100, -10, 1, 2, 0, "100,0 140,0 140,10 100,10", "20,20 60,20 60,10 20,10")]
    [InlineData(990, 0, 1, 1, 0, "990,0 1000,0 1000,20 990,20", "60,10 50,10 50,30 60,30")]
    public void A_cut_is_mirrored_turned_and_clipped(int x, int y, int scale, int hanten, int roll, string places, string cut)
    {
        Core.setClip2(0, 0, 1000, 600);
        Core.drawImage(5, x, y, 20, 10, 40, 20, scale, scale, roll, 20, 10, Color.White, Color.White, Color.White, Color.White, 0, hanten, 0, 0, 0);
        var layer = stage.End();
        Assert.Equal((places, cut), (layer.Places(0), layer.Cut(0, 200, 100)));
    }

    [Fact]
    public void Nothing_is_drawn_outside_the_clip_rectangle_or_without_a_picture()
    {
        Core.setClip2(0, 0, 1000, 600);
        Core.draw_ptn(App, Pattern, -40, 0);
        Core.draw_ptn_clip(App, Pattern, 0, 0, 40, 0, 100, 100, 100);
        Core.fillRect(1000, 0, 10, 10, 0);
        Core.draw_ptn(App, Pattern + 1, 0, 0);
        Core.draw_ptn(App, 5000, 0, 0);
        Core.SprReqSub(-1, 0, 0, 0, 0, 10, 10, 0, 0, 100, 100, 0, 0, 0, 100, 100);
        App.img_type_tbl[Slot] = 0;
        Core.draw_ptn(App, Pattern, 0, 0);
        Assert.Equal(0, stage.End().Count);
    }

    [Fact]
    public void Patterns_follow_transform_and_alpha_modes()
    {
        App.trans_mode = 5;
        App.draw_req_alpha = 30;
        Core.draw_ptn_subF(App, Pattern, 100, 0, 100, 100, 5); // turned and mirrored, 30 %
        App.trans_mode = 0;
        Core.draw_ptn_sub(App, Pattern, 0, 0, 50, 50, 2); // half as large, adds light
        Core.draw_ptn_sub2(App, Pattern, 0, 0, 100, 100, 8192, 100, 100); // dark
        Core.draw_ptn_center(App, Pattern, 100, 50, 60); // 60 % bright
        Core.draw_ptn_clip(App, Pattern, 10, 0, 0, 0, 30, 100, 100);
        Core.draw_ptn_clip(App, Pattern, 10, 0, 25, 5, 100, 100, 100);

        var layer = stage.End();
        Assert.Equal(("130,-10 130,30 110,30 110,-10", "60,10 20,10 20,30 60,30"), (layer.Places(0), layer.Cut(0, 200, 100)));
        Assert.Equal(new Color(1, 1, 1, 0.3f), layer.ColorOf(0));
        Assert.Equal(("0,0 20,0 20,10 0,10", 1), (layer.Places(1), layer.CornersOf(1)[0].Additive));
        Assert.Equal(new Color(0.3f, 0.3f, 0.3f), layer.ColorOf(2));
        Assert.Equal(("80,40 120,40 120,60 80,60", 0.6f), (layer.Places(3), layer.ColorOf(3).R));
        Assert.Equal(("10,0 30,0 30,20 10,20", "20,10 40,10 40,30 20,30"), (layer.Places(4), layer.Cut(4, 200, 100)));
        Assert.Equal(("25,5 50,5 50,20 25,20", "35,15 60,15 60,30 35,30"), (layer.Places(5), layer.Cut(5, 200, 100)));
    }

    [Fact]
    public void Map_cells_come_whole_when_they_are_turned()
    {
        (Core.shared_data.map_write_texture, App.map_cel_size, App.map_cel_line_x) = (5, 30, 4);
        Core.drawImageNum(App, 6, 100, 0);
        Core.drawImageNum(App, 256, 100, 0);
        Core.drawAtPointMapBuff_Write(5, 112, 0, 72, 0, 48, 60, 0, 90, 0, 12, 0);
        var layer = stage.End();
        Assert.Equal(2, layer.Count);
        Assert.Equal("60,30 90,30 90,60 60,60", layer.Cut(0, 200, 100));
        Assert.Equal(("160,0 160,60 100,60 100,0", "60,0 120,0 120,60 60,60"), (layer.Places(1), layer.Cut(1, 200, 100)));
    }

    [Fact]
    public void Pictures_are_loaded_moved_and_let_go_with_their_patterns()
    {
        stage.AddResource("set_007@2x.png", PictureFile.EncodePng(new Texture(64, 32)));
        stage.AddResource("photo.bytes", PictureFile.EncodePng(new Texture(8, 4)));

        Core.image_ptn_set_name_png(App, "set", 7, [1, 2, 3, 4, 5, 6, 7, 8], 200, 7, 120, 0);
        Assert.Equal((32, 16, 3), (Core.tex_getWidth(7), Core.tex_getHeight(7), Core.get_ptn_width(App, 200)));
        Core.java_image_ptn_set_file_png(App, "set_007", 7, [1, 2, 3, 4, 9, 9, 5, 6, 7, 8, 9, 9], 1903, 120, 1, 0);
        Assert.Equal([1, 2, 3, 4, 5, 6, 7, 8], App.all_ptn[^8..]);
        Core.java_image_ptn_set_file_png(App, "set_007", 7, new short[40], 1900, 120, 0, 0); // ten patterns, room for five

        Core.image_copy(App, 9, 7);
        Assert.Equal((-1, 9, 1, 32), (Core.shared_data.all_img[7], Core.shared_data.all_img[9], App.img_type_tbl[9], Core.tex_getWidth(9)));
        Core.Iimage_free(9);
        Core.image_ptn_set_name_png(App, "set", 7, null, -1, 7, 120, 0); // the resources still have it
        Assert.Equal((-1, 7), (Core.shared_data.all_img[9], Core.shared_data.all_img[7]));

        Core.java_image_ptn_set_file(App, "photo", 8, null, -1, 120, 0);
        Assert.Equal((8, 4), (Core.get_image_size(App, 8, 0), Core.get_image_size(App, 8, 1)));
        Core.image_ptn_set_name_png(App, "set", 8, null, -1, 1234, 120, 0);
        Assert.Equal((-1, 0), (Core.shared_data.all_img[8], Core.get_image_size(App, 8, 0)));
    }
}
