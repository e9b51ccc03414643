using Valtena.Bench;

namespace Valtena.Game.Tests;

/// <summary>Somebody presses whatever comes to hand. "PLAYS=1000 ./bench RandomPlayer" plays much longer.</summary>
public class RandomPlayTests
{
    const int Games = 90, Frames = 300;

    /// <summary>On every screen, and at places of the maps.</summary>
    [Fact]
    public void Nothing_ends_the_game()
    {
        var problems = new List<string>();
        for (var seed = 0; seed < Games; seed++)
        {
            using var play = new RandomPlay(seed);
            if (play.Play(Frames) is { } problem)
                problems.Add(problem);
        }
        Assert.True(problems.Count == 0, string.Join("\n", problems));
    }
}
