using System.IO.Compression;

namespace Valtena.Game.Tests;

/// <summary>Whatever a game remembers has places of its own in the saved record, and keeps its meaning.</summary>
public sealed class SavedNumbersTests
{
    [Theory]
    [InlineData(typeof(Hensu))]
    [InlineData(typeof(Flg))]
    [InlineData(typeof(SysByte))]
    [InlineData(typeof(GearEffect))]
    [InlineData(typeof(SkillEffect))]
    [InlineData(typeof(PassiveEffect))]
    public void No_two_uses_share_a_number(Type list)
    {
        var shared = from use in SavedNumbers.Of(list)
                     from number in Enumerable.Range(use.First, use.Places)
                     group use.Name by number into owners
                     where owners.Count() > 1
                     select $"{owners.Key}: {string.Join(", ", owners)}";
        Assert.Equal("", string.Join('\n', shared));
    }

    /// <summary>A game saved in the mine before places had memories of their own. The cat's errand was under way.</summary>
    [Fact]
    public void A_game_of_before_loads_and_remembers_what_it_remembered()
    {
        using var game = new GameDriver();
        using (var packed = new GZipStream(File.OpenRead(Path.Combine(AppContext.BaseDirectory, "players/recordings", "saved-in-the-mine.gz")), CompressionMode.Decompress))
        using (var record = File.Create(Path.Combine(game.Folder, "savedata2")))
            packed.CopyTo(record);
        game.GoToTitle();
        Assert.True(game.Core.game_load(game.App, 0));
        game.StepUntil(() => game.App.gamPha == Pha.Field);

        var remembered = new Dictionary<string, string>
        {
            ["small-house"] = "井戸をのぞいた", ["katze"] = "おばあさんと話した 魚をもらった 朝ごはんが決まった 朝はさかな", ["zomer-mine"] = "親方と話した", ["world"] = "",
        };
        foreach (var (place, names) in remembered)
            Assert.Equal(names, string.Join(' ', Kept(place).Where(one => one.Kind == "bit" && game.Core.IsHenBitOn(game.App, one.Number)).Select(static one => one.Name)));
        Assert.False(game.Core.IsHenBitOn(game.App, ScriptBit.MarksCellsAnyway)); // the game took a talk for it
        Assert.Equal((1, 0), (game.Flags[Flg.WorldMap], game.Flags[Flg.NoEncounters])); // enemies come now
        Assert.Equal((35, "東に出て、南へ。\n鉱山はふもとよ。"), (game.Variables[Hensu.Story], game.Core.GetCharWordText(game.App)));

        AssertOwned(typeof(Hensu), number => game.Variables[number], gameSystem.GameLib.VariableCount);
        AssertOwned(typeof(Flg), number => game.Flags[number], gameSystem.GameLib.FlagByteCount);
        AssertOwned(typeof(SysByte), number => game.App.sys_save[number], gameSystem.GameLib.SystemRecordLength);
    }

    /// <summary>What a place's names stand for in saved games.</summary>
    static IEnumerable<(string Kind, string Name, int Number)> Kept(string place)
        => from line in File.ReadLines(Path.Combine(ProjectFiles.Content, $"scripts/numbers/{place}.txt"))
           where line[0] != '#'
           let words = line.Split(' ')
           select (words[0], words[1], int.Parse(words[^1]));

    /// <summary>Whoever uses a number without a line in its list is found here, as far as a played game shows it.</summary>
    static void AssertOwned(Type list, Func<int, int> value, int count)
    {
        var uses = SavedNumbers.Of(list).ToArray();
        var strays = Enumerable.Range(0, count).Where(number => value(number) != 0 && !uses.Any(use => use.Has(number)));
        Assert.True(!strays.Any(), $"{list.Name} does not know who uses {string.Join(", ", strays.Take(20))}");
    }
}
