using System.Security.Cryptography;
using System.Text;
using Valtena.Engine;

/// <summary>
/// Numbered data sets, and a text with the versions of data, from the server that VALTENA_DATA_SERVER names. They come in the background
/// and stay in a folder of their own; the game loads nothing from there.
/// </summary>
public partial class gameSystem
{
    const int LargestDataSet = 10 << 20, LongestVersionText = 64 << 10, DigestLength = 16, Attempts = 4;

    /// <summary>The game's name on the server.</summary>
    const string DataSetFolder = "CC44753412";

    /// <summary>Seconds between two attempts.</summary>
    internal static double PauseOfDownload { get; set; } = 1;

    Task<bool>? download;
    int data_download_idx, data_download_max, data_download_progress;
    string dl_fname = "";

    /// <summary>Forgets what was asked for. What is on its way counts no more.</summary>
    public void file_down_init()
    {
        download = null;
        data_download_idx = data_download_max = data_download_progress = 0;
    }

    /// <summary>Asks for data sets, at most four: their common name on the server, and their numbers.</summary>
    public void data_down_set(string name, params ReadOnlySpan<short> numbers)
    {
        file_down_init();
        dl_fname = name;
        data_download_max = Math.Min(numbers.Length, data_download_tbl.Length);
        numbers[..data_download_max].CopyTo(data_download_tbl);
        BeginDataSet();
    }

    /// <summary>Asks for the text with the versions.</summary>
    public void file_down_set(string file_name)
    {
        file_down_init();
        data_download_max = 1;
        (gameLibWork.download_file_name, gameLibWork.download_text) = (file_name, "");
        var app = gameLibWork;
        download = Insist(async () =>
        {
            if (await FetchFromDataServer(file_name, LongestVersionText).ConfigureAwait(false) is not { } text)
                return false;
            app.download_text = Encoding.UTF8.GetString(text);
            return true;
        });
    }

    /// <summary>0: nothing was asked for; 1: on its way; 2: all is there; -1: given up.</summary>
    public int file_down_get_state()
    {
        if (download == null)
            return data_download_max == 0 ? 0 : data_download_idx == data_download_max ? 2 : -1;
        if (!download.IsCompleted)
            return 1;
        var came = download is { IsCompletedSuccessfully: true, Result: true };
        download = null;
        if (!came)
            return -1;
        data_download_progress += 100;
        if (++data_download_idx == data_download_max)
            return 2;
        BeginDataSet();
        return 1;
    }

    public int get_all_data_download_max() => data_download_max;

    public int get_all_data_download_idx(int mode) => data_download_idx;

    void BeginDataSet()
    {
        if (data_download_idx >= data_download_max)
            return;
        var (name, number, files) = (dl_fname, data_download_tbl[data_download_idx], Runtime.Current.Files);
        download = Insist(() => FetchDataSet(files, name, number));
    }

    static Task<bool> Insist(Func<Task<bool>> fetch) => Task.Run(async () =>
    {
        for (var attempt = 1; GSYS.DataServer.Length > 0; attempt++)
        {
            if (await fetch().ConfigureAwait(false))
                return true;
            if (attempt == Attempts)
                break;
            await Task.Delay(TimeSpan.FromSeconds(PauseOfDownload)).ConfigureAwait(false);
        }
        return false;
    });

    /// <summary>Nothing is written that differs from its digest. The player's files get their names from the number alone.</summary>
    static async Task<bool> FetchDataSet(PlayerFiles files, string name, int number)
    {
        if (await FetchFromDataServer($"{name}{number:D2}_hs.bin", DigestLength).ConfigureAwait(false) is not { Length: DigestLength } digest
            || await FetchFromDataServer($"{name}{number:D2}.bin", LargestDataSet).ConfigureAwait(false) is not { } data || !IsWhole(data, digest))
            return false;
        return files.Write(DataSetFile(number), data) && files.Write(DigestFile(number), digest);
    }

    static Task<byte[]?> FetchFromDataServer(string name, int most)
        => Web.Fetch($"https://{GSYS.DataServer}/apk_files/{DataSetFolder}/{Uri.EscapeDataString(name)}", most, 60);

    internal static string DataSetFile(int number) => $"downloads/data{number:D2}.bin";

    internal static string DigestFile(int number) => $"downloads/data{number:D2}_hs.bin";

    /// <summary>The digest is the server's and finds broken transfers; it is no proof of where a file comes from.</summary>
    static bool IsWhole(byte[] data, byte[] digest) => digest.Length >= DigestLength && MD5.HashData(data).AsSpan().SequenceEqual(digest.AsSpan(0, DigestLength));

    /// <summary>A data set is there and as its digest says.</summary>
    public static bool chk_md5(string fname, string fname_hs)
        => Runtime.Current.Files.Read(fname, out var data) == FileState.Good && Runtime.Current.Files.Read(fname_hs, out var digest) == FileState.Good && IsWhole(data, digest);

    /// <summary>Takes the versions over from a text: lines of a label, "=" and numbers, between [START] and [END].</summary>
    public void ver_text_chk(string text)
    {
        const string Start = "[START]", End = "[END]";
        var (start, end) = (text.IndexOf(Start, StringComparison.Ordinal), text.IndexOf(End, StringComparison.Ordinal));
        if (start < 0 || end < start)
            return;
        version_data_clear();
        var place = 0;
        foreach (var line in text[(start + Start.Length)..end].Split('\n'))
        {
            // Letters, digits and signs may be typed full-width; anything else means nothing.
            var plain = string.Concat(line.Select(static letter => letter is >= '！' and <= '～' ? (char)(letter - '！' + '!') : letter)
                .Where(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '=' or ','));
            if (plain.IndexOf('=') is not (> 0 and var divider) || place == ver_data.Length)
                continue;
            var version = ver_data[place++] ??= new VersionData();
            version.label = plain[..divider];
            foreach (var number in plain[(divider + 1)..].Split(',').Take(version.value.Length))
                version.value[version.value_cnt++] = int_Parse(number);
        }
    }
}
