using System.Globalization;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>
/// Input as text, one thing a line, to be played again and again. All recordings stand in the folder recordings.
/// <code>
/// # what the player does here
/// 30                  lets 30 frames pass
/// Enter               presses a key
/// Right+Z 40          holds keys for 40 frames
/// pad South           presses a button of the pad
/// tap 568 400         a finger
/// click 568 400       the mouse
/// drag 568 400 568 200
/// until ニューゲーム  waits until that can be read
/// until phase Field   waits for a phase, named as in Pha
/// new game            begins one, as a player does
/// go 3 12 8           puts a party that has things on a cell of a map: map, x, y
/// </code>
/// </summary>
sealed record Recording(string Name, string[] Lines)
{
    static string Folder => Path.Combine(AppContext.BaseDirectory, "players/recordings");

    public static IEnumerable<string> Names => Directory.GetFiles(Folder, "*.txt").Select(static file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal);

    public static Recording Read(string name) => new(name, File.ReadAllLines(Path.Combine(Folder, name + ".txt")));

    /// <param name="seen">Called after each line, with its number.</param>
    public void Play(GameDriver game, Action<int>? seen = null)
    {
        for (var number = 1; number <= Lines.Length; number++)
        {
            var line = Lines[number - 1].Split('#')[0].Trim();
            if (line.Length == 0)
                continue;
            try
            {
                Play(game, line);
            }
            catch (Exception error)
            {
                throw new InvalidOperationException($"{Name}.txt, line {number}, '{line}': {error.Message}", error);
            }
            seen?.Invoke(number);
        }
    }

    static void Play(GameDriver game, string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        switch (words[0])
        {
            case "new": game.BeginNewGame(); break;
            case "go": game.GoTo(Number(1), Number(2), Number(3)); break;
            case "tap": game.Tap(Number(1), Number(2)); break;
            case "click": game.Click(Number(1), Number(2)); break;
            case "drag": game.Drag(Number(1), Number(2), Number(3), Number(4)); break;
            case "pad": game.Press(Enum.Parse<PadButton>(words[1])); break;
            case "until" when words[1] == "phase":
                var phase = (int)(typeof(Pha).GetField(words[2])?.GetRawConstantValue() ?? throw new FormatException("no such phase"));
                game.StepUntil(() => game.App.gamPha == phase);
                break;
            case "until": game.StepUntil(words[1]); break;
            case var frames when char.IsAsciiDigit(frames[0]): game.Step(Number(0)); break;
            default: game.Press(words.Length > 1 ? Number(1) : 2, [.. words[0].Split('+').Select(Enum.Parse<Key>)]); break;
        }

        int Number(int word) => int.Parse(words[word], CultureInfo.InvariantCulture);
    }
}
