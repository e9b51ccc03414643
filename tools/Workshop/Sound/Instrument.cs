using System.Globalization;
using System.Reflection;

namespace Valtena.Workshop.Sound;

/// <summary>One sound source of an instrument. Every number can be set by its name in a note text.</summary>
sealed class Layer
{
    /// <summary>sine, triangle, square, pulse, saw, noise, harmonics, fm, string or modes.</summary>
    public required string Source { get; init; }

    /// <summary>The numbers behind the source: strengths of harmonics, "ratio depth" of fm, "ratio strength seconds" of each mode.</summary>
    public required float[] Values { get; init; }

    public float Level { get; set; } = 1;
    public float Tune { get; set; }                 // semitones
    public float Fixed { get; set; }                // Hz; the note's pitch does not count
    public float Wait { get; set; }                 // seconds before it begins

    public float Voices { get; set; } = 1;          // how many sound together,
    public float Detune { get; set; }               // how many cents apart,
    public float Width { get; set; }                // and how wide from left to right, 0 to 1

    public float Attack { get; set; } = .004f;      // seconds
    public float Decay { get; set; } = 1;           // seconds to fall to a third of the way to Sustain
    public float Sustain { get; set; } = 1;
    public float Release { get; set; } = .1f;
    public float Swell { get; set; }                // how much a long note grows, and falls again
    public float Ring { get; set; }                 // 1: the note's end does not damp it

    public float Lowpass { get; set; }              // Hz, 0: open
    public float Bandpass { get; set; }
    public float Highpass { get; set; }
    public float Resonance { get; set; } = .7f;
    public float Track { get; set; }                // 1: the filter follows the pitch (Hz are meant for A4)
    public float Sweep { get; set; }                // octaves that the filter stands higher (or lower) at first
    public float SweepTime { get; set; } = .1f;
    public float Bright { get; set; } = .5f;        // octaves that a loud note opens the filter

    public float Vibrato { get; set; }              // cents
    public float VibratoRate { get; set; } = 5.3f;
    public float VibratoDelay { get; set; } = .25f;
    public float Tremolo { get; set; }              // 0 to 1
    public float TremoloRate { get; set; } = 5;
    public float Flutter { get; set; }              // like tremolo, but uneven as in fire and wind
    public float FlutterRate { get; set; } = 12;
    public float Life { get; set; }                 // 1: breath and bow are never quite steady, and vibrato is heard in colour and loudness, too
    public float Bend { get; set; }                 // semitones away at first
    public float BendTime { get; set; } = .03f;
    public float Slide { get; set; }                // semitones away at the note's end

    public float DepthTime { get; set; } = .4f;     // fm: seconds in which the depth falls
    public float DepthRest { get; set; } = .3f;     // and to which part

    public float Partials { get; set; } = 16;       // string: how many,
    public float Tilt { get; set; } = 1;            // how much weaker the higher ones are,
    public float Stretch { get; set; } = .0002f;    // how much too sharp,
    public float Damp { get; set; } = .15f;         // how much sooner they end,
    public float Pick { get; set; } = .13f;         // and where the string is struck
    public float RingTime { get; set; } = 4;        // seconds until A4 is gone

    static readonly Dictionary<string, PropertyInfo> settings = Settings.Of(typeof(Layer));

    /// <summary>Null when there is no such setting.</summary>
    public static PropertyInfo? Setting(string name) => settings.GetValueOrDefault(name);
}

/// <summary>Layers that sound together, what is done to their sum, and where the instrument usually stands in the mix.</summary>
sealed class Instrument
{
    public required string Name { get; init; }

    public List<Layer> Layers { get; } = [];

    /// <summary>Hz, decibels and width of each bell curve over the sum.</summary>
    public List<(float Hz, float Decibels, float Width)> Curves { get; } = [];

    /// <summary>1 is as loud as any other instrument.</summary>
    public float Volume { get; set; } = 1;
    public float Pan { get; set; }                  // -1 left to 1 right
    public float Fan { get; set; }                  // higher notes stand further right, per octave
    public float Room { get; set; } = .2f;
    public float Echo { get; set; }
    public float Center { get; set; } = 67;         // the note around which chords are laid
    public float Octave { get; set; }
    public float Gate { get; set; } = .95f;         // part of its length that a note is held
    public float Slur { get; set; }                 // 1: steps to a near note are slurred
    public float Strum { get; set; }                // seconds between the notes of a chord
    public float Drive { get; set; }                // distorts the sum, so that chords growl
    public float Cut { get; set; }                  // Hz that pass after that

    static readonly Dictionary<string, PropertyInfo> settings = Settings.Of(typeof(Instrument));

    public static PropertyInfo? Setting(string name) => settings.GetValueOrDefault(name);

    /// <summary>The same sound with its own place in the mix.</summary>
    public Instrument Copy() => (Instrument)MemberwiseClone();
}

/// <summary>Reads "name number name number ..." into a layer or an instrument.</summary>
static class Settings
{
    /// <summary>The numbers of a type by their names in lower case.</summary>
    public static Dictionary<string, PropertyInfo> Of(Type type)
        => type.GetProperties().Where(static property => property.PropertyType == typeof(float))
            .ToDictionary(static property => property.Name.ToLowerInvariant());

    public static bool IsNumber(string word, out float number)
        => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    /// <summary>Answers what is wrong, or null.</summary>
    public static string? Apply(object target, Func<string, PropertyInfo?> find, ReadOnlySpan<string> words)
    {
        for (int i = 0; i < words.Length; i += 2)
        {
            if (find(words[i]) is not { } setting)
                return $"\"{words[i]}\" is no setting";
            if (i + 1 == words.Length || !IsNumber(words[i + 1], out float number))
                return $"\"{words[i]}\" needs a number";
            setting.SetValue(target, number);
        }
        return null;
    }
}
