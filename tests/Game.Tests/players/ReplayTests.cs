namespace Valtena.Game.Tests;

/// <summary>The same input gives the same game, whatever was played before in the same program.</summary>
public class ReplayTests
{
    public static TheoryData<string> Recordings => [.. Recording.Names];

    [Theory]
    [MemberData(nameof(Recordings))]
    public void A_recording_played_twice_gives_the_same_game(string name)
    {
        var recording = Recording.Read(name);
        var hashes = new Dictionary<int, string>();
        GameState first;
        using (var game = new GameDriver())
        {
            recording.Play(game, line => hashes[line] = game.Hash);
            first = GameState.Now();
        }
        using (var game = new GameDriver())
        {
            recording.Play(game, line => Assert.True(hashes[line] == game.Hash, $"{name}.txt: the games part at line {line}"));
            Assert.Empty(first.DifferencesTo(GameState.Now()));
        }
    }
}
