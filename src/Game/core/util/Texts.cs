using System.Globalization;

/// <summary>Fills numbered places in a text: "(ver.{0})".</summary>
public static class StringUtils
{
    public static string Format<T1>(string format, T1 arg1)
        => string.Format(CultureInfo.InvariantCulture, format, Text(arg1));

    public static string Format<T1, T2>(string format, T1 arg1, T2 arg2)
        => string.Format(CultureInfo.InvariantCulture, format, Text(arg1), Text(arg2));

    public static string Format<T1, T2, T3>(string format, T1 arg1, T2 arg2, T3 arg3)
        => string.Format(CultureInfo.InvariantCulture, format, Text(arg1), Text(arg2), Text(arg3));

    public static string Format<T1, T2, T3, T4>(string format, T1 arg1, T2 arg2, T3 arg3, T4 arg4)
        => string.Format(CultureInfo.InvariantCulture, format, [Text(arg1), Text(arg2), Text(arg3), Text(arg4)]);

    // Values become text here and not in the platform's call, which would wrap numbers in objects and read "{0:d2}" for them.
    static string? Text<T>(T value) => value?.ToString();
}

public static class IntExtensions
{
    /// <summary>The number with zeros in front, as resource names have it: 7 with three digits is "007".</summary>
    public static string ZeroFill(this int value, int numberOfDigits)
        => value.ToString(CultureInfo.InvariantCulture).PadLeft(numberOfDigits, '0');
}

public static class uGUIObjectUtility
{
    /// <summary>The number in full-width digits.</summary>
    public static string Em(int num) => Em(num.ToString(CultureInfo.InvariantCulture), num < 0);

    /// <summary>Makes a text of digits full-width. <paramref name="minus"/>: its first character is the sign, which stays narrow.</summary>
    public static string Em(string str, bool minus) => string.Create(str.Length, (str, minus), static (wide, from) =>
    {
        for (var i = 0; i < wide.Length; i++)
            wide[i] = i == 0 && from.minus ? '-'
                : char.IsAsciiDigit(from.str[i]) ? (char)(from.str[i] - '0' + '０')
                : throw new FormatException($"'{from.str}' is not a number");
    });
}
