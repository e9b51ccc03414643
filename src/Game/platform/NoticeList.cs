using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Valtena.Engine;

/// <summary>One picture of the publisher's, as the server's list names it.</summary>
sealed record Notice(string Package, string Picture, int Seconds, string CloseButton, string Ground, int Weight)
{
    /// <summary>Where its picture is kept. No part of an address becomes a part of a path.</summary>
    public string File => FileOf(Picture);

    public static string FileOf(string address) => $"notices/{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(address)))}.png";
}

/// <summary>What the publisher wants to tell, in one language. All of it comes from outside and is only looked at, never trusted.</summary>
sealed record NoticeList(long Version, string Platform, string Page, string Source, string Campaign, IReadOnlyList<Notice> Notices)
{
    const int MostNotices = 20;

    /// <summary>Null for anything that is not a list. Entries that are none are left out.</summary>
    public static NoticeList? Read(byte[] json)
    {
        try
        {
            using var file = JsonDocument.Parse(json);
            var list = file.RootElement;
            if (list.ValueKind != JsonValueKind.Object || !long.TryParse(Text(list, "adid"), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var version))
                return null;
            var notices = list.TryGetProperty("adsource", out var all) && all.ValueKind == JsonValueKind.Array
                ? all.EnumerateArray().Where(static one => one.ValueKind == JsonValueKind.Object).Take(MostNotices).Select(ReadNotice)
                : [];
            return new NoticeList(version, Text(list, "adplatform"), Text(list, "jumpurl"), Text(list, "utmsource"), Text(list, "utmcampaign"),
                [.. notices.Where(static notice => Web.Check(notice.Picture) != null)]);
        }
        catch (JsonException problem)
        {
            Log.Once($"The list of notices is damaged: {problem.Message}");
            return null;
        }
    }

    static Notice ReadNotice(JsonElement notice)
        => new(Text(notice, "packagename"), Text(notice, "imgurl"), Number(notice, "displaytime"), Text(notice, "closebtn"), Text(notice, "backgroundcolor"),
            Math.Max(Number(notice, "weight"), 0));

    static string Text(JsonElement thing, string key)
        => thing.TryGetProperty(key, out var value) && value.ValueKind is JsonValueKind.String or JsonValueKind.Number ? value.ToString() : "";

    static int Number(JsonElement thing, string key)
        => thing.TryGetProperty(key, out var value) && value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number) ? number : 0;

    /// <summary>One by its weight; the last one when none weighs anything.</summary>
    public Notice? Choose(Random random)
    {
        var left = random.NextInt64(Math.Max(Notices.Sum(static notice => (long)notice.Weight), 1));
        foreach (var notice in Notices)
            if ((left -= notice.Weight) < 0)
                return notice;
        return Notices.Count > 0 ? Notices[^1] : null;
    }

    /// <summary>The page that a notice leads to.</summary>
    public string PageOf(Notice notice)
    {
        var values = new[] { ("utmsource", Source), ("utmcampaign", Campaign), ("packagename", notice.Package), ("adplatform", Platform) };
        return $"{Page}?{string.Join('&', values.Select(static value => $"{value.Item1}={Uri.EscapeDataString(value.Item2)}"))}";
    }
}
