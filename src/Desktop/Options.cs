using System.Globalization;

namespace Valtena.Desktop;

/// <summary>What the command line asks for. What it does not understand is named once and left out.</summary>
sealed class Options
{
    public bool WantsHelp { get; private set; }

    /// <summary>0: the usual size.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>How many pictures are drawn before the game ends by itself.</summary>
    public long Pictures { get; private set; } = long.MaxValue;

    /// <summary>The same, also for who has not told it and only wants the last one: nobody may be there to close a window that is not seen.</summary>
    public long PicturesUntilEnd => Shot != null && Pictures == long.MaxValue ? PicturesUntilItStands : Pictures;

    const long PicturesUntilItStands = 90;

    /// <summary>Where the last picture is saved.</summary>
    public string? Shot { get; private set; }

    /// <summary>The screen to look at; empty: which ones are there?</summary>
    public string? Screen { get; private set; }

    /// <summary>The place to begin at: "katze:inn-counter:1/35".</summary>
    public string? Place { get; private set; }

    /// <summary>The scene, part or person of a script to look at: "katze:ねこの町".</summary>
    public string? Scene { get; private set; }

    /// <summary>The fight to look at: "12:katze".</summary>
    public string? Fight { get; private set; }

    /// <summary>The fighters' values stand above the fight.</summary>
    public bool HasValues { get; private set; }

    /// <summary>Effects to look at: "20 fire".</summary>
    public string? Effect { get; private set; }

    /// <summary>Scenes and effects whose pictures are wanted play by themselves, as fast as they go.</summary>
    public bool WantsSheet => (Scene ?? Effect) != null && Shot != null;

    /// <summary>A picture is wanted where nobody could see a window.</summary>
    public bool NeedsNoWindow => WantsSheet || (Shot != null && OperatingSystem.IsLinux() && !HasScreen);

    static bool HasScreen => Array.Exists(["DISPLAY", "WAYLAND_DISPLAY"], static name => !string.IsNullOrEmpty(Environment.GetEnvironmentVariable(name)));

    /// <summary>Everything on it has the longest name of its kind.</summary>
    public bool HasLongestNames { get; private set; }

    /// <summary>Started by a script, or in a terminal to look at something: a message is read there, and nobody need close a window.</summary>
    public bool RunsAlone => PicturesUntilEnd != long.MaxValue || (Screen ?? Place ?? Scene ?? Fight ?? Effect) != null;

    public static Options Read(string[] arguments)
    {
        var options = new Options();
        for (var i = 0; i < arguments.Length; i++)
        {
            var value = i + 1 < arguments.Length ? arguments[i + 1] : "";
            switch (arguments[i])
            {
                case "--help" or "-h":
                    options.WantsHelp = true;
                    break;
                case "--frames" when long.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var pictures):
                    options.Pictures = pictures;
                    i++;
                    break;
                case "--shot" when value.Length > 0:
                    options.Shot = value;
                    i++;
                    break;
                case "--screen":
                    options.Screen = value.StartsWith('-') ? "" : value;
                    i += options.Screen.Length > 0 ? 1 : 0;
                    break;
                case "--at" when value.Length > 0:
                    options.Place = value;
                    i++;
                    break;
                case "--scene" when value.Length > 0:
                    options.Scene = value;
                    i++;
                    break;
                case "--fight" when value.Length > 0:
                    options.Fight = value;
                    i++;
                    break;
                case "--values":
                    options.HasValues = true;
                    break;
                case "--effect" when value.Length > 0:
                    options.Effect = value;
                    i++;
                    break;
                case "--longest":
                    options.HasLongestNames = true;
                    break;
                case "--window" when ReadSize(value) is { } size:
                    (options.Width, options.Height) = size;
                    i++;
                    break;
                case "--frames" or "--window" when value.Length > 0 && value[0] != '-':
                    Console.Error.WriteLine($"'{arguments[i++]} {value}' is not understood; --help tells what is");
                    break;
                default:
                    Console.Error.WriteLine($"'{arguments[i]}' is not understood; --help tells what is");
                    break;
            }
        }
        return options;
    }

    static (int Width, int Height)? ReadSize(string text)
        => text.Split('x') is [var width, var height]
            && int.TryParse(width, NumberStyles.None, CultureInfo.InvariantCulture, out var w) && w is > 0 and <= 16384
            && int.TryParse(height, NumberStyles.None, CultureInfo.InvariantCulture, out var h) && h is > 0 and <= 16384
            ? (w, h) : null;
}
