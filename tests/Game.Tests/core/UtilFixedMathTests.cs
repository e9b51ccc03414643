using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class UtilFixedMathTests
{
    readonly GameLib app = new();

    [Fact]
    public void Products_and_quotients_round_as_they_always_did()
    {
        Assert.Equal((0, -98304, 131072), (fixdiv(app, 1, 0), fixdiv(app, -3, 2), fixmul(app, 65536, 131072)));
        Assert.Equal((3072, 0, 16384), (fix_div(3, 4), fix_div(3, 0), fix_mul(8192, 8192)));
        Assert.Equal((100, 150, -100, -3), (mulFX(app, 100, 32), mulFX(app, 100, 48), mulFX(app, -100, 32), mulFX(app, 100, -1)));
        Assert.Equal([0, 1, 1, 3, 4, 9, 10], new long[] { 0, 1, 2, 15, 16, 99, 100 }.Select(get_sqrt));
    }

    [Fact]
    public void Arctangents_stay_close_to_the_true_angle()
    {
        for (var degrees = -179; degrees < 180; degrees++)
        {
            var (sine, cosine) = Math.SinCos(degrees * Math.PI / 180);
            Assert.InRange(_atan2((long)(sine * 100000), (long)(cosine * 100000)) - degrees * Math.PI / 180 * 4096, -16, 16);
        }
        Assert.Equal((12867, -6433, 6433, 0), (_atan2(0, -5), _atan2(-5, 0), _atan2(5, 0), _atan2(0, 0)));
    }

    [Theory]
    [InlineData(10, 0, 0, 0, 0)]
    [InlineData(0, -10, 90, 3072, 1)]
    [InlineData(-10, 0, 180, 2048, 2)]
    [InlineData(0, 10, 270, 1024, 3)]
    [InlineData(10, -10, 46, 3584, 0)]
    [InlineData(10, 10, 314, 512, 0)]
    [InlineData(-10, 10, 226, 1536, 2)]
    [InlineData(0, 0, 0, 0, 9)]
    public void Directions_from_the_origin(int x, int y, int degrees, int step, int ofFour)
    {
        Assert.Equal(degrees, sub_deg_get(app, 0, 0, x, y));
        Assert.InRange(search_deg4096(0, 0, x, y), step - 2, step + 2);
        Assert.Equal(ofFour, ptn_sub_deg_get(app, 0, 0, x, y, 9));
    }
}
