using System.Collections.Concurrent;
using System.Numerics;

namespace Valtena.Workshop.Sound;

/// <summary>Chance that is the same in every run, so that the same text always makes the same file.</summary>
struct Chance(int seed)
{
    uint state = (uint)Mix(seed, 77) | 1;

    public static int Mix(int a, int b)
    {
        uint mixed = (uint)a * 0x9E3779B1 ^ (uint)b * 0x85EBCA77 ^ 0x5bd1e995;
        mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6D;
        mixed = (mixed ^ mixed >> 12) * 0x297A2D39;
        return (int)(mixed ^ mixed >> 15);
    }

    /// <summary>-1 to 1.</summary>
    public float Next()
    {
        uint next = state;
        next ^= next << 13;
        next ^= next >> 17;
        next ^= next << 5;
        state = next;
        return (int)next * (1f / int.MaxValue);
    }
}

/// <summary>Loudness that comes and goes unevenly, between 1 and 1 - depth.</summary>
struct Gusts(int seed, float depth, float step)
{
    Chance chance = new(seed + 1);
    float from = 1;
    float to = 1;
    float place = 1;

    public float Next()
    {
        if (depth == 0)
            return 1;
        place += step;
        if (place >= 1)
            (from, to, place) = (to, 1 - depth * (.5f + .5f * chance.Next()), place % 1);
        return from + (to - from) * place;
    }
}

/// <summary>One period of a wave, in versions that hold fewer and fewer harmonics, so that high notes stay clean.</summary>
sealed class Oscillator
{
    const int Length = 2048;

    static readonly string[] plain = ["sine", "triangle", "square", "saw", "noise", "string"];
    static readonly ConcurrentDictionary<string, Oscillator> known = new();
    static readonly float[] sine = Enumerable.Range(0, Length).Select(static i => MathF.Sin(i * MathF.Tau / Length)).ToArray();

    readonly Vector2[][] octaves, others;

    /// <summary>True when a layer may have this source with so many numbers.</summary>
    public static bool Knows(string source, int numbers) => source switch
    {
        "pulse" => numbers == 1,
        "harmonics" => numbers > 0,
        "fm" => numbers == 2,
        "modes" => numbers > 0 && numbers % 3 == 0,
        _ => numbers == 0 && plain.Contains(source),
    };

    public static Oscillator For(Layer layer)
        => known.GetOrAdd($"{layer.Source} {string.Join(' ', layer.Values)}", _ => new Oscillator(layer));

    Oscillator(Layer layer)
    {
        (octaves, others) = (new Vector2[11][], new Vector2[11][]);
        for (int octave = 0; octave < octaves.Length; octave++)
            (octaves[octave], others[octave]) = (Make(layer, Length / 2 >> octave, 0), Make(layer, Length / 2 >> octave, 1));
    }

    /// <summary>
    /// Each place's height and how far it is up to the next one. The other colour has each harmonic a little stronger or weaker: a
    /// player wanders between the two.
    /// </summary>
    static Vector2[] Make(Layer layer, int harmonics, float other)
    {
        var wave = new float[Length];
        var chance = new Chance(5);
        for (int n = 1; n <= harmonics; n++)
        {
            float strength = Strength(layer, n) * MathF.Pow(2, other * chance.Next() * (n == 1 ? .3f : 1.8f));
            if (strength != 0)
                for (int i = 0; i < Length; i++)
                    wave[i] += strength * sine[n * i & Length - 1];
        }
        return [.. wave.Select((height, i) => new Vector2(height, wave[i + 1 & Length - 1] - height))];
    }

    static float Strength(Layer layer, int n) => layer.Source switch
    {
        "saw" => .6f / n,
        "square" => n % 2 == 1 ? .9f / n : 0,
        "triangle" => n % 2 == 1 ? (n % 4 == 1 ? .9f : -.9f) / (n * n) : 0,
        "pulse" => MathF.Sin(n * MathF.PI * layer.Values[0]) / n,
        "harmonics" => n <= layer.Values.Length ? layer.Values[n - 1] : 0,
        _ => n == 1 ? 1 : 0,
    };

    /// <summary>The version, in both colours, whose highest harmonic stays below half the sample rate.</summary>
    public (Vector2[] Plain, Vector2[] Other) WaveFor(float step)
    {
        int octave = 0;
        while (octave < octaves.Length - 1 && (Length / 2 >> octave) * step > .48f)
            octave++;
        return (octaves[octave], others[octave]);
    }

    /// <summary>The wave at a place from 0 to 1.</summary>
    public static float At(Vector2[] wave, float phase)
    {
        float place = phase * Length;
        int index = float.ConvertToIntegerNative<int>(place); // a plain (int) is slower, as it asks whether there is such a number
        var here = wave[index];
        return here.X + here.Y * (place - index);
    }
}
