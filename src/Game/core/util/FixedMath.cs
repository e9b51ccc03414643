/// <summary>
/// Whole-number arithmetic for distances and directions. Movement, thinking and drawing depend on its exact results,
/// rounding included. Angles on the screen run counter-clockwise from the right; y grows downward.
/// </summary>
public partial class gameSystem
{
    /// <summary>1.0 in the numbers of <see cref="fix_mul"/>.</summary>
    public const long BFIXED = 4096;

    /// <summary>Pi and half of it × <see cref="BFIXED"/>.</summary>
    public const int search_fixpi = 12867, FixedHalfPi = 6433;

    /// <summary>Product of numbers with 16 binary places.</summary>
    public static int fixmul(GameLib app, int x, int y) => (int)((long)x * y >> 16);

    /// <summary>Quotient of numbers with 16 binary places.</summary>
    public static int fixdiv(GameLib app, int x, int y) => (int)Num.Div((long)x * 65536, y);

    /// <summary>Product of numbers with 12 binary places.</summary>
    public static long fix_mul(long x, long y) => x * y / BFIXED;

    /// <summary>Quotient of numbers with 12 binary places.</summary>
    public static long fix_div(long x, long y) => Num.Div(x * BFIXED, y);

    /// <summary>a × b / 32 with the rounding of an old 16-bit multiplication.</summary>
    public static int mulFX(GameLib app, int a1w, int a2w)
    {
        var a = a1w * 8;
        var b = a2w * 8;
        var high = b / 256 == 0 && b < 0 ? -a : b / 256 * a;
        var low = (b & 0xF8) * (a / 16) / 16;
        return (short)((high + low) / 8);
    }

    public static int abs(int num) => num < 0 ? -num : num;

    public static int j_abs(int num) => abs(num);

    public static float absf(float num) => MathF.Abs(num);

    /// <summary>The whole part of the square root.</summary>
    public static long get_sqrt(long r)
    {
        if (r <= 1)
            return r;
        for (var root = r; ;)
        {
            var next = (root + (r - 1) / root) / 2;
            if (next >= root)
                return next;
            root = next;
        }
    }

    public static long get_sqrt(GameLib app, long r) => get_sqrt(r);

    /// <summary>Arctangent; x and the angle (radians) with 12 binary places.</summary>
    public static int _atan(long x)
    {
        const long one = BFIXED;
        var a = x > one ? one * one / x : x < -one ? -(one * one / -x) : x;
        // a / (1 + a² / (3 + 4a² / (5 + 9a² / 7))), from the inside out
        long inner = 0;
        for (var k = 3; k >= 1; k--)
        {
            var b = k * one;
            inner = fix_div(fix_mul(fix_mul(fix_mul(b, b), a), a), inner + fix_mul(2 * one, b) + one);
        }
        var angle = (int)fix_div(a, inner + one);
        return x > one ? FixedHalfPi - angle : x < -one ? -angle - FixedHalfPi : angle;
    }

    /// <summary>The angle of the point (x, y) in radians with 12 binary places, from minus pi to pi.</summary>
    public static int _atan2(long y, long x)
    {
        if (x == 0)
            return Math.Sign(y) * FixedHalfPi;
        if (y == 0)
            return x < 0 ? search_fixpi : 0;
        var slope = y * BFIXED / x;
        return (x > 0, y > 0) switch
        {
            (true, true) => _atan(slope),
            (false, true) => _atan(slope) + search_fixpi,
            (false, false) => -_atan(-slope) - search_fixpi,
            (true, false) => -_atan(-slope),
        };
    }

    /// <summary>Direction from point 1 to point 2 in 4096 steps a turn, clockwise on the screen.</summary>
    public static int search_deg4096(int x1, int y1, int x2, int y2)
    {
        var angle = _atan2((long)(y2 - y1) * 10, (long)(x2 - x1) * 10);
        if (angle < 0)
            angle += 2 * search_fixpi;
        var step = search_fixpi * 100 / 2048;
        return Math.Min((angle * 100 + step / 2) / step, 4095);
    }

    /// <summary>Direction from point 1 to point 2 in whole degrees, 0 to 359.</summary>
    public static int sub_deg_get(GameLib app, int x1, int y1, int x2, int y2)
    {
        long dx = x1 - x2, dy = y1 - y2;
        var distance = get_sqrt(dx * dx + dy * dy);
        if (distance == 0)
            return 0;
        var sine = abs((int)(-dy * 65535 / distance));
        var degrees = 90;
        var table = GDATA.GDAT.sin90_tbl;
        for (var i = 0; i < 90; i++)
            if (table[i] <= sine && sine <= table[i + 1])
            {
                degrees = sine == table[i] ? i : i + 1;
                break;
            }
        if (y1 > y2)
            return x1 < x2 ? degrees : 180 - degrees;
        return x1 > x2 ? degrees + 180 : (360 - degrees) % 360;
    }

    /// <summary>The nearest of the four directions 0 right, 1 up, 2 left, 3 down; the old one when the points are the same.</summary>
    public static int ptn_sub_deg_get(GameLib app, int x1, int y1, int x2, int y2, int old_vec)
    {
        if (x1 == x2 && y1 == y2)
            return old_vec;
        if (abs(x1 - x2) >= abs(y1 - y2))
            return x1 >= x2 ? 2 : 0;
        return y1 < y2 ? 3 : 1;
    }

    /// <summary>Half the way along both axes: a quick measure of distance.</summary>
    public static int sub_dis_get(GameLib app, int x1, int y1, int x2, int y2) => (abs(x2 - x1) + abs(y2 - y1)) / 2;

    public static int sub_dis_get_light(GameLib app, int x1, int y1, int x2, int y2) => sub_dis_get(app, x1, y1, x2, y2);
}
