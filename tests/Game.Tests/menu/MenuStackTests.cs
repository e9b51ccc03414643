namespace Valtena.Game.Tests;

public class MenuStackTests
{
    [Fact]
    public void A_menu_that_fades_lets_the_one_below_shine_through()
    {
        using var stage = new RenderStage();
        var (core, app, drawn) = (stage.Core, stage.App, new List<string>());
        Action<gameSystem.GameLib> Draws(string name) => _ => drawn.Add($"{name}{core.menu_fade_add_flg}{(app.sys_key_req_cancel ? "-" : "")}");
        core.menu_exec(app, 1);
        core.add_menu(null, Draws("a"), null, null);
        core.add_menu(null, Draws("b"), null, _ => drawn.Add("end"));
        (core.menu_fade_time, core.menu_fade_add_time) = (-2, 1);
        for (var i = 0; i < 3; i++)
            core.menu_exec(app, 1);
        Assert.Equal(["a1-", "b2", "end", "b0", "b0"], drawn);

        for (var i = 0; i < 12; i++)
            core.add_menu(Draws("c"), null, null, null);
        Assert.Equal(10, core.delegate_idx);
        for (var i = 0; i < 12; i++)
            core.kill_menu(app);
        Assert.Equal(0, core.delegate_idx);
    }
}
