using System.Runtime.InteropServices;
using RoREZ;

namespace Valtena.Game.Tests;

/// <summary>Numbers in a saved game that no game can have. "./bench DamagedSaves" tries many more.</summary>
public sealed class SavedRangesTests : IDisposable
{
    const int Slot = 1;

    readonly GameDriver game = new();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Hensu.Leader, 100)]
    [InlineData(Hensu.Leader, -1)]
    [InlineData(Hensu.ViewedCharacter, -128)]
    [InlineData(Hensu.SpecialCharacters, 999)]
    [InlineData(Hensu.SpecialNumber, 999)]
    [InlineData(Hensu.FormationPlaces + 6, 99, 6)]
    [InlineData(Hensu.Music, 999)]
    [InlineData(Hensu.Bloom, 277)]
    [InlineData(Hensu.ElementRank + 3, -5)]
    [InlineData(Hensu.Place, 99)]
    [InlineData(Hensu.MapArea, 41, Hensu.MapName - Hensu.MapArea + 1)]
    [InlineData(Hensu.Row + 2, 29019)]
    [InlineData(Hensu.CurrentQuest, 27499)]
    [InlineData(Hensu.Party, -1, Hensu.PartySlots)]
    public void The_game_goes_on(int first, short value, int count = 1)
    {
        game.GoTo("katze:inn-desk");
        game.Variables.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything was explained
        Assert.True(Bridge.SaveLoad.Save(Slot));
        var (flags, variables, body) = (game.App.mem_flg.ToArray(), game.App.mem_hensu.ToArray(), new sbyte[SaveBody.Length]);
        variables[Hensu.SpecialCharacters] = 1; // a barrel was pushed
        variables.AsSpan(first, count).Fill(value);
        SaveBody.Pack(flags, variables, body);
        game.Runtime.Files.Write(gameSystem.RecordName(gameSystem.FirstSlotRecord + Slot), MemoryMarshal.AsBytes(body.AsSpan()));

        Bridge.SaveLoad.Initinfo();
        Bridge.SaveLoad.GetListInfo(true);
        Assert.True(Bridge.SaveLoad.Load(Slot));
        game.StepUntil(() => game.App.gamPha == Pha.Field);
        game.Step(60);
        Assert.True(Bridge.SaveLoad.Save(Slot));
        game.Core.scr_flg_set(game.App, Flg.FairyMayLeave, 1); // as after a scene
        game.Core.BtlJinkeiChange(game.App, formation: 1); // as in a fight
        new MenuHands(game, Hand.Keys).OpenStatus();
        Assert.Empty(Directory.GetFiles(game.Folder, "*.damaged-*"));
    }

    /// <summary>Byte for byte as it was saved.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_good_game_stays_as_it_is(bool isNew)
    {
        if (isNew)
            game.BeginNewGame();
        else
            game.GoTo("zomer-mine:outside");
        game.Step(60);
        var (flags, variables) = (game.Flags.ToArray(), game.Variables.ToArray());
        SavedRanges.Mend("", flags, variables);
        Assert.Equal(game.Flags, flags);
        Assert.Equal(game.Variables, variables);
    }
}
