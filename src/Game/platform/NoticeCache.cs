using Valtena.Engine;

/// <summary>
/// The publisher's notices as they were fetched last, in Japanese and English. At every start they are renewed in the background,
/// if the setting VALTENA_NOTICE_SERVER names a server; otherwise there are none.
/// </summary>
static class NoticeCache
{
    const int LongestList = 64 << 10, LongestPicture = 4 << 20, MostPixels = 4096 * 2304;

    static readonly string[] languages = ["ja", "en"];

    public static string Server { get; set; } = Environment.GetEnvironmentVariable("VALTENA_NOTICE_SERVER") ?? "";

    static string ListFile(string language) => $"notices/{language}.json";

    static NoticeList? Read(PlayerFiles files, string language)
        => files.Read(ListFile(language), out var json) == FileState.Good ? NoticeList.Read(json) : null;

    /// <summary>A newer list takes the place of the old one once all its pictures are there. Whatever fails leaves everything as it is.</summary>
    public static async Task Renew(PlayerFiles files)
    {
        if (Server.Length == 0)
            return;
        var lists = new Dictionary<string, NoticeList?>();
        var newer = new List<(string Name, byte[] Content)>();
        foreach (var language in languages)
        {
            var old = lists[language] = Read(files, language);
            if (await Web.Fetch($"https://{Server}/ad/rectangle/get_ad.php?p=android&lang={language}", LongestList, 20).ConfigureAwait(false) is not { } json
                || NoticeList.Read(json) is not { Notices.Count: > 0 } list || list.Version <= old?.Version)
                continue;
            lists[language] = list;
            foreach (var notice in list.Notices)
            {
                if (files.Read(notice.File, out _) == FileState.Good || newer.Exists(file => file.Name == notice.File))
                    continue;
                if (await Web.Fetch(notice.Picture, LongestPicture, 20).ConfigureAwait(false) is not { } picture
                    || PictureFile.Decode(picture, notice.Picture, MostPixels) is not { } whole)
                    return;
                newer.Add((notice.File, PictureFile.EncodePng(whole)));
            }
            newer.Add((ListFile(language), json));
        }
        if (newer.Count > 0 && newer.TrueForAll(file => files.Write(file.Name, file.Content)))
            RemoveOthers(files, [.. lists.Values.SelectMany(static list => list?.Notices ?? []).Select(static notice => Path.GetFileName(notice.File))]);
    }

    static void RemoveOthers(PlayerFiles files, HashSet<string> kept)
    {
        foreach (var picture in Directory.EnumerateFiles(Path.Combine(files.Folder, "notices"), "*.png").Select(Path.GetFileName).ToList())
            if (!kept.Contains(picture!))
                files.Delete($"notices/{picture}");
    }

    /// <summary>One of the notices with its picture; null when there is nothing to show.</summary>
    public static (Notice Notice, Texture Picture, string Page)? Choose(PlayerFiles files, string language)
        => Server.Length > 0 && Read(files, language) is { } list && list.Choose(Random.Shared) is { } notice
            && files.Read(notice.File, out var file) == FileState.Good && PictureFile.Decode(file, notice.File, MostPixels) is { } picture
            ? (notice, picture, list.PageOf(notice)) : null;
}
