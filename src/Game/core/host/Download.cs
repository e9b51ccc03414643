/// <summary>Fetches data files from a server, for people who work on the game. Where no server is set nothing is fetched.</summary>
public partial class GSYS
{
    const int LargestDownload = 10 << 20;

    /// <summary>Kept apart: the game loads nothing from here.</summary>
    const string DownloadFolder = "downloads";

    const string DownloadedTexts = "TEXT_SetLanguageEn.json";

    /// <summary>Name of the server, from the setting VALTENA_DATA_SERVER.</summary>
    public static string DataServer { get; set; } = Environment.GetEnvironmentVariable("VALTENA_DATA_SERVER") ?? "";

    /// <summary>Fetches one file and answers its length; -1 when that fails or the file is longer than allowed.</summary>
    public static int net_data_load_fname(string project, int index, byte[] buffer, int capacity)
    {
        capacity = Math.Min(capacity, buffer.Length);
        if (DataServer.Length == 0 || capacity <= 0)
            return -1;
        var game = Uri.EscapeDataString($"{project}{index}0");
        var address = $"https://{DataServer}/qln/netsave.rb?GAME={game}&ID=9999&MODE=LOAD&MACHINE=COMMON";
        if (Web.Fetch(address, capacity, 20).GetAwaiter().GetResult() is not { } answer)
            return -1;
        answer.CopyTo(buffer, 0);
        return answer.Length;
    }

    /// <summary>Fetches event scripts and the text file into a folder of the player's. Answers how many files came.</summary>
    public static int trans_data_load_all(string folder, string project, int first, int last)
    {
        var buffer = new byte[LargestDownload];
        var count = 0;
        for (var number = Math.Max(first, 0); number <= last; number++)
            count += Fetch($"SCR_{project}", number, $"mstr_{number:000}.bin");
        return count + Fetch($"JSON_{project}", 0, DownloadedTexts);

        int Fetch(string what, int number, string name)
        {
            var length = net_data_load_fname(what, number, buffer, buffer.Length);
            return length > 0 && setRecord_fname(Path.Join(DownloadFolder, folder, name).Replace("//", "/"), buffer, length) > 0 ? 1 : 0;
        }
    }
}
