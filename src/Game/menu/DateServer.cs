using System.Globalization;
using System.Text;

/// <summary>Asks a server which day it is in Japan. Its address is the setting VALTENA_DATE_SERVER; without one nobody is asked.</summary>
static class DateServer
{
    const string Project = "zunt";

    /// <summary>Japan's time is ahead of UTC by this.</summary>
    public static readonly TimeSpan Japan = TimeSpan.FromHours(9);

    public static string Address { get; set; } = Environment.GetEnvironmentVariable("VALTENA_DATE_SERVER") ?? "";

    /// <summary>What it answers, empty when it knows nothing; null when it cannot be reached within five seconds.</summary>
    public static async Task<string?> Ask(string device, string version)
    {
        const int LongestAnswer = 1000;
        var address = $"{Address}?pname={Project}&lang=ja&device={Uri.EscapeDataString(device)}&dbg=0&ver={Uri.EscapeDataString(version)}";
        return await Web.Fetch(address, LongestAnswer, 5).ConfigureAwait(false) is { } answer ? Encoding.UTF8.GetString(answer) : null;
    }

    /// <summary>Year, month, day, hour and minute at the start of an answer, whatever stands between them; null where no calendar has them.</summary>
    public static DateTime? Read(string answer)
    {
        const int Length = 16;
        if (answer.Length < Length)
            return null;
        var numbers = $"{answer[..4]}-{answer[5..7]}-{answer[8..10]} {answer[11..13]}:{answer[14..16]}";
        return DateTime.TryParseExact(numbers, "yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null;
    }
}
