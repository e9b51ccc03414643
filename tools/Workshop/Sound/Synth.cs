using System.Numerics;

namespace Valtena.Workshop.Sound;

/// <summary>Plays single tones of a layer into the samples of its instrument.</summary>
static class Synth
{
    public const int Rate = 44100;

    /// <summary>Pitch, loudness and filter move once in so many samples.</summary>
    const int Block = 32;

    const float Silent = 1e-4f;

    /// <summary>e to the power of this is a semitone. MathF.Exp takes half the time of MathF.Pow.</summary>
    const float Semitone = .0577622650f;

    public static float Hertz(float pitch) => 440 * MathF.Pow(2, (pitch - 69) / 12);

    /// <summary>Adds a tone; its side goes from -1, left, to 1, right.</summary>
    public static void Play(Layer layer, in Tone tone, float side, Span<Vector2> part)
    {
        int start = Math.Max((int)Math.Round((tone.Start + layer.Wait) * Rate), 0);
        if (start >= part.Length || tone.IsSlurred && layer is { Source: "noise", Sustain: 0 })
            return;
        var sides = new Vector2(1 - side, 1 + side);
        if (layer.Source is "string" or "modes")
            PlayModes(layer, tone, sides, part[start..]);
        else
            PlayWave(layer, tone, sides, part[start..]);
    }

    /// <summary>What is left of something that falls to a third in so many seconds. After some more of them that is nothing.</summary>
    static float Fading(float from, float time, float seconds) => from == 0 || time > seconds * 14 ? 0 : from * MathF.Exp(-time / seconds);

    static float Wave(float rate, float time, float phase = 0) => MathF.Sin(MathF.Tau * (rate * time + phase));

    /// <summary>How loud the layer is at a time: rises, falls to its rest, and dies away after the note's end.</summary>
    static float Envelope(Layer layer, float attack, float time, float held)
    {
        float at = MathF.Min(time, held);
        float value = at < attack ? at / attack : layer.Sustain + Fading(1 - layer.Sustain, at - attack, layer.Decay);
        return time > held ? Fading(value, time - held, layer.Release / 5) : value;
    }

    static float Tremolo(Layer layer, float time) => layer.Tremolo == 0 ? 1 : 1 - layer.Tremolo * (.5f + .5f * Wave(layer.TremoloRate, time));

    static float Loudness(Layer layer, in Tone tone) => layer.Level * MathF.Pow(MathF.Max(tone.Loudness, 0), 1.4f);

    static void PlayWave(Layer layer, in Tone tone, Vector2 toSides, Span<Vector2> part)
    {
        var chance = new Chance(tone.Seed);
        int voices = Math.Max((int)layer.Voices, 1);
        bool isNoise = layer.Source == "noise", isFm = layer.Source == "fm";
        var wave = isNoise ? null : Oscillator.For(layer);
        Span<float> phases = stackalloc float[voices], detunes = stackalloc float[voices];
        Span<Vector2> sides = stackalloc Vector2[voices];
        for (int v = 0; v < voices; v++)
        {
            float place = voices == 1 ? 0 : 2f * v / (voices - 1) - 1, side = (v % 2 == 0 ? place : -place) * layer.Width;
            phases[v] = voices == 1 && !isFm ? 0 : (chance.Next() + 1) / 2.0001f;
            detunes[v] = voices == 1 ? 1 : MathF.Pow(2, (place + chance.Next() * .15f) * layer.Detune / 1200);
            sides[v] = new(1 - side, 1 + side);
        }
        float second = (chance.Next() + 1) / 2.0001f;
        float vibratoRate = layer.VibratoRate * (1 + chance.Next() * .06f), vibratoPhase = chance.Next();
        float share = Loudness(layer, tone) / MathF.Sqrt(voices);
        float held = layer.Ring > 0 ? 1000 : (float)tone.Length, length = MathF.Max((float)tone.Length, .01f);
        float hertz = layer.Fixed > 0 ? layer.Fixed : Hertz(tone.Pitch + layer.Tune), height = MathF.Log2(hertz / 440);
        float cutoff = layer.Lowpass + layer.Bandpass;
        var filter = layer.Bandpass > 0 ? Filter.Band(cutoff, layer.Resonance) : Filter.Low(cutoff, layer.Resonance);
        var highpass = Filter.High(layer.Highpass, .7f);
        Span<Vector2> block = stackalloc Vector2[Block];
        // a slurred note has no beginning of its own
        float attack = tone.IsSlurred ? MathF.Min(layer.Attack, .03f) : layer.Attack, beginning = tone.IsSlurred ? .25f : 1;
        float before = Envelope(layer, attack, 0, held) * share;
        var gusts = new Gusts(tone.Seed, layer.Flutter, layer.FlutterRate * Block / Rate);
        Gusts breath = new(tone.Seed + 11, 2 * layer.Life, 6.3f * Block / Rate), lips = new(tone.Seed + 23, 2 * layer.Life, 4.1f * Block / Rate);

        for (int at = 0; at < part.Length; at += Block)
        {
            float time = at / (float)Rate, next = (at + Block) / (float)Rate;
            float envelope = Envelope(layer, attack, next, held);
            if (next > attack && envelope < Silent)
                break;

            float away = Fading(layer.Bend * beginning, time, layer.BendTime) + layer.Slide * time / length;
            if (tone.GlideFrom > 0)
                away += Fading(tone.GlideFrom - tone.Pitch, time, .03f);
            float settled = Math.Clamp((time - layer.VibratoDelay * beginning) * 4, 0, 1);
            float vibrato = layer.Vibrato / 100 * settled;
            // -1 to 1, and never the same for two notes
            float strength = 0, colour = 0, other = 0;
            if (layer.Life > 0)
            {
                float shake = layer.Vibrato > 0 ? settled * layer.Life * Wave(vibratoRate, time, vibratoPhase) : 0;
                (strength, colour) = (breath.Next() - 1 + layer.Life, lips.Next() - 1 + layer.Life);
                away += .05f * colour;
                other = .5f + .5f * colour;
                (strength, colour) = (.1f * strength + .08f * shake, .3f * colour + .2f * strength + .15f * shake);
            }

            // every player of a group has a hand of his own
            float Shaken(int voice)
            {
                float moved = vibrato == 0 ? away : away + vibrato * Wave(vibratoRate * (1 + voice % 3 * .05f), time, vibratoPhase + voice * .37f);
                return moved == 0 ? hertz : hertz * MathF.Exp(moved * Semitone);
            }
            block.Clear();
            if (isNoise)
                AddNoise(ref chance, layer.Width, block);
            else if (isFm)
                AddFm(layer, Shaken(0) / Rate, time, tone.Loudness, ref phases[0], ref second, block);
            else
                for (int v = 0; v < voices; v++)
                {
                    float step = Shaken(v) * detunes[v] / Rate;
                    AddVoice(wave!.WaveFor(step), step, ref phases[v], sides[v], other, block);
                }

            float swell = layer.Swell == 0 ? 0 : layer.Swell * MathF.Min((float)tone.Length, 1) * MathF.Sin(MathF.PI * MathF.Min(next / (float)tone.Length, 1));
            if (cutoff > 0)
            {
                float open = swell + Fading(layer.Sweep * beginning, time, layer.SweepTime) + (tone.Loudness - .8f) * layer.Bright
                    + layer.Track * (height + away / 12) + colour;
                filter.Tune(cutoff * MathF.Exp(open * 12 * Semitone), layer.Resonance);
                filter.Run(block);
            }
            if (layer.Highpass > 0)
                highpass.Run(block);
            float tremolo = gusts.Next() * Tremolo(layer, next);
            float after = envelope * share * tremolo * (1 + swell) * (1 + strength);
            Add(block, before, after, toSides, part[at..]);
            before = after;
        }
    }

    /// <summary>Adds a block to its part while its loudness moves from one value to another.</summary>
    static void Add(ReadOnlySpan<Vector2> block, float before, float after, Vector2 sides, Span<Vector2> part)
    {
        var (now, rise) = (before * sides, (after - before) / Block * sides);
        for (int i = 0; i < block.Length && i < part.Length; i++)
        {
            now += rise;
            part[i] += block[i] * now;
        }
    }

    static void AddNoise(ref Chance chance, float width, Span<Vector2> block)
    {
        for (int i = 0; i < block.Length; i++)
        {
            float left = chance.Next();
            block[i] = new(left, width > 0 ? left * (1 - width) + chance.Next() * width : left);
        }
    }

    static void AddVoice((Vector2[] Plain, Vector2[] Other) wave, float step, ref float phase, Vector2 sides, float colour, Span<Vector2> block)
    {
        var (plain, other) = wave;
        float at = phase;
        for (int i = 0; i < block.Length; i++)
        {
            float value = Oscillator.At(plain, at);
            if (colour > 0)
                value += (Oscillator.At(other, at) - value) * colour;
            block[i] += value * sides;
            at += step;
            if (at >= 1)
                at -= (int)at;
        }
        phase = at;
    }

    static void AddFm(Layer layer, float step, float time, float loudness, ref float phase, ref float second, Span<Vector2> block)
    {
        float depth = layer.Values[1] * (layer.DepthRest + (1 - layer.DepthRest) * MathF.Exp(-time / layer.DepthTime)) * (.4f + .75f * loudness);
        float secondStep = step * layer.Values[0];
        for (int i = 0; i < block.Length; i++)
        {
            block[i] = new(MathF.Sin(MathF.Tau * phase + depth * MathF.Sin(MathF.Tau * second)));
            phase += step;
            phase -= (int)phase;
            second += secondStep;
            second -= (int)second;
        }
    }

    /// <summary>
    /// Struck and plucked things: many sine waves that each die away in their own time. Each is a pointer that turns and
    /// shrinks; it stands at several moments in a row and goes on by as many at once.
    /// </summary>
    static void PlayModes(Layer layer, in Tone tone, Vector2 sides, Span<Vector2> part)
    {
        int most = layer.Source == "modes" ? layer.Values.Length / 3 : (int)layer.Partials, lanes = Vector<float>.Count;
        Span<Vector<float>> x = stackalloc Vector<float>[most], y = stackalloc Vector<float>[most];
        Span<float> cosines = stackalloc float[most], sines = stackalloc float[most];
        Span<float> moments = stackalloc float[lanes * 2];
        float hertz = layer.Fixed > 0 ? layer.Fixed : Hertz(tone.Pitch + layer.Tune);
        float longest = 0;
        int count = 0;
        for (int n = 1; n <= most; n++)
        {
            var (ratio, strength, seconds) = Mode(layer, n, hertz, tone.Loudness);
            if (ratio * hertz > Rate * .45f || strength == 0)
                continue;
            var turn = Complex.FromPolarCoordinates(Math.Exp(-6.9 / (seconds * Rate)), MathF.Tau * ratio * hertz / Rate);
            Complex pointer = strength;
            for (int i = 0; i < lanes; i++)
            {
                pointer *= turn;
                (moments[i], moments[lanes + i]) = ((float)pointer.Real, (float)pointer.Imaginary);
            }
            pointer /= strength;
            (x[count], y[count]) = (new(moments), new(moments[lanes..]));
            (cosines[count], sines[count]) = ((float)pointer.Real, (float)pointer.Imaginary);
            count++;
            longest = MathF.Max(longest, seconds);
        }

        float share = Loudness(layer, tone), held = layer.Ring > 0 ? 1000 : (float)tone.Length;
        int last = Math.Min(part.Length, (int)(MathF.Min(longest, held + layer.Release * 1.6f) * Rate));
        Span<float> wave = stackalloc float[Block];
        Span<Vector2> block = stackalloc Vector2[Block];
        float before = 0;
        for (int at = 0; at < last; at += Block)
        {
            float time = (at + Block) / (float)Rate;
            float after = share * MathF.Min(time / layer.Attack, 1) * (time > held ? MathF.Exp((held - time) * 5 / layer.Release) : 1);
            after *= Tremolo(layer, time);
            for (int i = 0; i < Block; i += lanes)
            {
                var sum = Vector<float>.Zero;
                for (int n = 0; n < count; n++)
                {
                    sum += y[n];
                    (x[n], y[n]) = (x[n] * cosines[n] - y[n] * sines[n], x[n] * sines[n] + y[n] * cosines[n]);
                }
                sum.CopyTo(wave[i..]);
            }
            for (int i = 0; i < Block; i++)
                block[i] = new(wave[i]);
            Add(block, before, after, sides, part[at..last]);
            before = after;
        }
    }

    static (float Ratio, float Strength, float Seconds) Mode(Layer layer, int n, float hertz, float loudness)
    {
        if (layer.Source == "modes")
            return (layer.Values[n * 3 - 3], layer.Values[n * 3 - 2], layer.Values[n * 3 - 1]);
        float ratio = n * MathF.Sqrt(1 + layer.Stretch * n * n);
        float softer = layer.Tilt + (.8f - loudness) * layer.Bright;
        float strength = MathF.Sin(n * MathF.PI * layer.Pick) * MathF.Pow(n, -softer);
        float seconds = layer.RingTime * MathF.Pow(440 / hertz, .6f) / (1 + layer.Damp * (n - 1));
        return (ratio, strength, seconds);
    }
}
