file static class Leaders
{
    public const int Slots = 5;
}

/// <summary>How many people the party has.</summary>
public partial class gameSystem
{
    /// <summary>Of the party (0), of the one that a script has put aside (-3), or of a saved game (above 0).</summary>
    public int player_num_get(GameLib app, int mode, int save_no)
    {
        // In place of a mode: the party as a script has put it aside
        const int PartyAside = -3;
        if (mode <= 0)
            return Occupied(mode == PartyAside ? app.HenPlayer_back : app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots));
        var summary = app.sav_tmp_dat[save_no];
        var members = summary.AsSpan(SlotRow.Formation, Hensu.PartySlots);
        var end = members.IndexOfAnyInRange(short.MinValue, (short)-1);
        return summary[SlotRow.State] == 0 ? 0 : end < 0 ? members.Length : end;
    }

    /// <summary>Those who lead it.</summary>
    public int leader_num_get(GameLib app) => Occupied(app.scr_hensu.AsSpan(Hensu.Formation, Leaders.Slots));

    static int Occupied(ReadOnlySpan<short> slots)
    {
        var count = 0;
        foreach (var character in slots)
            count += character >= 0 ? 1 : 0;
        return count;
    }
}
