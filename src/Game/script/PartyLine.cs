/// <summary>Who belongs to the party and who walks behind whom.</summary>
public partial class gameSystem
{
    /// <summary>The members are those of the party's order; one of them leads.</summary>
    public void hen_player_reset(GameLib app)
    {
        var party = app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots);
        party.Fill(-1);
        var count = 0;
        foreach (var member in app.scr_hensu.AsSpan(Hensu.Formation, Hensu.PartySlots))
            if (member is >= 0 and < Hensu.Members)
                party[count++] = member;
        if (!party.Contains(app.scr_hensu[Hensu.Leader]))
            app.scr_hensu[Hensu.Leader] = party[0];
        fairy_narabi_reset(app);
    }

    /// <summary>Behind the leader walk the others, from the next one on and round again.</summary>
    public void fairy_narabi_reset(GameLib app)
    {
        Array.Fill(app.fairy_narabi, (short)-1);
        var count = player_num_get(app, 0, -1);
        var leader = hen_narabi_idx_get(app, app.scr_hensu[Hensu.Leader], 0);
        for (var i = 1; i < count; i++)
            app.fairy_narabi[i - 1] = app.scr_hensu[Hensu.Party + (leader + i) % count];
    }

    /// <summary>The next entry of a list by the keys of the frame. Left and right go by pages of skip entries.</summary>
    public int GetScrollListKeyMove(GameLib app, int idx, int min, int max, int skip)
    {
        const int PageUp = 106, PageDown = 107;
        if (max <= 0)
            return idx;
        if ((app.joyCnt & Keys.Up) != 0 || IsButtonDownSoftKey(PageUp))
            return idx - 1 < min ? max : idx - 1;
        if ((app.joyCnt & Keys.Down) != 0 || IsButtonDownSoftKey(PageDown))
            return idx + 1 > max ? min : idx + 1;
        if ((app.joyCnt & Keys.Left) != 0)
            return idx == min ? max : Math.Max(idx - skip, 0);
        if ((app.joyCnt & Keys.Right) != 0)
            return idx == max ? min : Math.Min(idx + skip, max);
        return idx;
    }
}
