namespace Valtena.Window.Tests;

public sealed class CoreLayersTests
{
    [Fact]
    public void The_core_paints_in_the_order_of_its_calls()
    {
        using var window = new HiddenWindow();
        var core = new gameSystem();
        core.g2d_init(core.screen_width, core.screen_height);
        core.req_init();
        core.g2d_req_init(1, -1);

        core.set_font_type2(100);
        core.setColor(0xFFFFFF);
        core.drawString("■■", 0, 0); // the second one is covered
        core.setColor(0xFF0000);
        core.fillRect(104, 0, 120, 110);

        core.setColor(0x404040);
        core.fillRect(300, 0, 10, 10);
        core.fillRect(300, 0, 10, 10, DrawRequest.Additive);

        for (var i = 0; i < 10000; i++)
        {
            core.setColor(i == 9999 ? 0x00FF00 : 0x0000FF);
            core.fillRect(400, 0, 10, 10);
        }
        core.req_flush(1, false, 0);

        core.g2d_req_init(1, -1); // the next layer lies above
        core.setColor(0xFFFF00);
        core.fillRect(405, 0, 5, 10);
        core.req_flush(1, false, 0);
        core.req_end();

        var picture = window.Show();
        Assert.Equal(
            [0xFFFFFF, 0xFF0000, 0x808080, 0x00FF00, 0xFFFF00],
            new[] { 50, 150, 305, 402, 407 }.Select(x => picture.At(x, x < 200 ? 50 : 5)));
    }
}
