/// <summary>Arithmetic where the divisor or the size of the numbers comes from data.</summary>
public static class Num
{
    /// <summary>x / y toward zero; 0 when y is 0. The one quotient that does not fit wraps.</summary>
    public static int Div(int x, int y) => y switch
    {
        0 => 0,
        -1 => -x,
        _ => x / y,
    };

    public static long Div(long x, long y) => y switch
    {
        0 => 0,
        -1 => -x,
        _ => x / y,
    };

    /// <summary>The remainder of x / y with the sign of x; x itself when y is 0.</summary>
    public static int Mod(int x, int y) => y switch
    {
        0 => x,
        -1 => 0,
        _ => x % y,
    };

    public static long Mod(long x, long y) => y switch
    {
        0 => x,
        -1 => 0,
        _ => x % y,
    };

    /// <summary>x × percent / 100 toward zero, reckoned in 64 bits.</summary>
    public static int Pct(int x, int percent) => (int)((long)x * percent / 100);

    public static long Pct(long x, long percent) => x * percent / 100;
}
