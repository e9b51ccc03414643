using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class UtilRandomTests
{
    readonly GameLib app = new();

    [Fact]
    public void A_seed_gives_the_same_numbers_everywhere()
    {
        set_seed(app, 0, 1);
        Assert.Equal([1812433253, 2570827893, 2844292597, 1471723894], get_seed(app));
        Assert.Equal([128212549, 1125693140, 701842591], new[] { srnd(app), srnd(app), srnd(app) });

        set_seed(app, 2, 5); // there is no such stream
        Assert.Equal((0, 0), (app.srnd_x[1], app.srnd_w[1]));
    }

    [Fact]
    public void A_kept_stream_goes_on_where_it_was()
    {
        long[] classic = [123456789, 362436069, 521288629, 88675123];
        set_seed(app, classic);
        Assert.Equal(1554204138, srnd(app));
        Assert.Equal([362436069, 521288629, 88675123, 3701687786], get_seed(app));

        var results = new List<int>();
        foreach (var max in new long[] { 0, 1, -1, 6 })
        {
            set_seed(app, classic);
            results.Add(srnd_i(app, max));
        }
        Assert.Equal([-593279510, 0, 0, (int)(3701687786 % 6)], results);
    }
}
