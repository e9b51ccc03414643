namespace Valtena.Game.Tests;

/// <summary>Who is in the party, in which order, and where they stand.</summary>
public sealed class PartyOrderTests : IDisposable
{
    readonly GameDriver game = new();

    public PartyOrderTests()
    {
        // Members 3, 0, 2, 5; in the order 0, 3, 5, 2: the last one waits.
        ((short[])[3, 0, 2, 5, -1, -1]).CopyTo(Vars, Hensu.Party);
        ((short[])[0, 3, 5, 2, -1, -1]).CopyTo(Vars, Hensu.Formation);
        foreach (var (chr, cell) in new[] { (0, 0), (3, 4), (5, 2), (2, 1) })
            Core.PositionChange(App, chr, cell);
    }

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    short[] Vars => App.scr_hensu;

    public void Dispose() => game.Dispose();

    int[] Order => [.. Vars.AsSpan(Hensu.Formation, 6)];

    int[] Members => [.. Vars.AsSpan(Hensu.Party, 6)];

    [Fact]
    public void Places_are_found_both_ways()
    {
        Assert.Equal((0, 2, 7), (Core.hen_narabi_idx_get(App, 3, 7), Core.hen_narabi_idx_get(App, 2, 7), Core.hen_narabi_idx_get(App, 4, 7)));
        Assert.Equal((1, 3, -1), (Core.GetCharaIdx(App, 3), Core.GetCharaIdx(App, 2), Core.GetCharaIdx(App, 4)));
        Vars[Hensu.Formation + 1] = -1;
        Assert.Equal((3, 2, -1), (Core.tairetu_num_get(App), Core.hen_tairetu_Xth_chr_get(App, 1), Core.hen_tairetu_Xth_chr_get(App, 3)));
        ((short[])[4, -1, -1, -1, -1, -1]).CopyTo(App.HenPlayer_back, 0);
        ((short[])[4, 0, -1, -1, -1, -1]).CopyTo(App.HenTairetu_back, 0);
        Assert.Equal((0, -1), (Core.GetCharaIdx(App, 4, true), Core.GetCharaIdx(App, 0, true)));
    }

    [Fact]
    public void The_grid_shows_fighters_on_their_cells_and_the_others_below()
    {
        Assert.Equal([0, -1, 5, -1, 3, -1, 2, -1, -1], Core.GetTairetuNarabi(App, 0));
        // Nobody on cell 5, but somebody before it
        Assert.Equal((5, -1), (Core.GetNarabiCharaID(App, 5, 0, 1), Core.GetNarabiCharaID(App, 5, 0, 0)));
    }

    [Fact]
    public void Two_members_change_cells_and_places_and_nobody_is_lost()
    {
        Core.GetTairetuNarabi(App, 0);
        Core.TairetuChange(App, 4, 6, 0); // 3 fights, 2 waits
        Assert.Equal([0, 2, 5, 3, -1, -1], Order);
        Assert.Equal([2, 0, 3, 5, -1, -1], Members);
        Assert.Equal([0, -1, 5, -1, 2, -1, 3, -1, -1], Core.GetTairetuNarabi(App, 0));
    }

    [Fact]
    public void An_empty_column_is_taken_without_a_change_of_order()
    {
        ((short[])[0, 3, -1, -1, -1, -1]).CopyTo(Vars, Hensu.Formation);
        Core.GetTairetuNarabi(App, 0);
        Core.ChangeNarabiPos(App, 0, 5, 0);
        Assert.Equal([-1, -1, -1, -1, 3, 0, -1, -1, -1], Core.GetTairetuNarabi(App, 0));
        Core.ChangeNarabiPos(App, 2, 5, 0); // a step forward within the column
        Assert.Equal([-1, -1, 0, -1, 3, -1, -1, -1, -1], Core.GetTairetuNarabi(App, 0));
        Core.SetNarabiPos(App, 0, 7); // only fighters have cells of their own
        Assert.Equal([0, 3, -1, -1, -1, -1], Order);
        Assert.Equal(0, Core.GetNarabiPosChr(App, 2));
    }

    [Fact]
    public void A_broken_grid_is_mended()
    {
        (Vars[Hensu.Row + 0], Vars[Hensu.Column + 0], Vars[Hensu.Column + 2]) = (3, 2, 9);
        Core.narabiErrChk(App);
        Assert.Equal((2, 2, 0), (Vars[Hensu.Row + 0], Vars[Hensu.Column + 0], Vars[Hensu.Column + 2]));
    }

    [Theory] // formation; who stands on cells 0 to 8 of a battle
    [InlineData(0, new[] { 0, 3, 2, 4, 1, 5, -1, -1, -1 })]
    [InlineData(9, new[] { 5, -1, -1, -1, 0, 1, 2, 3, 4 })]
    public void No_two_fighters_share_a_cell(int formation, int[] expected)
    {
        Core.JinkeiDataInit(App);
        Vars[Hensu.FormationType] = (short)formation;
        for (var chr = 0; chr < 6; chr++) // as they join one after the other
            (Vars[Hensu.Party + chr], Vars[Hensu.Formation + chr], Vars[Hensu.Row + chr], Vars[Hensu.Column + chr])
                = ((short)chr, (short)chr, GDATA.GDAT.defaultTairetu[chr], (short)chr);
        Core.narabiErrChk(App);
        Assert.Equal(expected, Enumerable.Range(0, 9).Select(cell => Core.GetNarabiPosChr(App, cell)));
        Assert.Equal(expected, Core.GetJinkeiNarabi(App, formation));
    }
}
