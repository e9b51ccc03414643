/// <summary>People who speak and whom only one place knows: its script brings their names along.</summary>
public static class PlaceSpeakers
{
    /// <summary>Their numbers follow those of chr_name_tbl.</summary>
    public const int First = 205;

    /// <summary>Where the names stand in the script, each with a 0 behind it.</summary>
    public const int Label = 104;
}

public partial class gameSystem
{
    string[] placeSpeakers = [];

    /// <summary>Speakers and faces that the script brings along.</summary>
    void ReadPlaceSpeakers(GameLib app)
    {
        placeSpeakers = NamesAt(app, PlaceSpeakers.Label);
        SetPlaceFaces(NamesAt(app, PlaceFaces.Label));
    }

    string[] NamesAt(GameLib app, int label)
    {
        var names = new List<string>();
        var start = app.scr_label[label];
        for (var at = start; start > 0 && at < app.all_scr_size && !isScrLabelData(app, at); at++)
            if (get_byte_code(app, at) == 0)
            {
                names.Add(sjis_to_unicode(app.scr_data, start, at - start));
                start = at + 1;
            }
        return [.. names];
    }

    string PlaceSpeaker(int number) => (uint)(number - PlaceSpeakers.First) < (uint)placeSpeakers.Length ? placeSpeakers[number - PlaceSpeakers.First] : "";
}
