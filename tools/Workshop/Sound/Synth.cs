using System.Numerics;

namespace Valtena.Workshop.Sound;

/// <summary>Plays single tones of a layer into the samples of its instrument.</summary>
static class Synth
{
    public const int Rate = 44100;

    /// <summary>Pitch, loudness and filter move once in so many samples.</summary>
    const int Block = 32;

    const float Silent = 1e-4f;

    public static float Hertz(float pitch) => 440 * MathF.Pow(2, (pitch - 69) / 12);

    /// <summary>Adds a tone; its side goes from -1, left, to 1, right.</summary>
    public static void Play(Layer layer, in Tone tone, float side, float[] left, float[] right)
    {
        int start = (int)Math.Round((tone.Start + layer.Wait) * Rate);
        if (start < 0)
            start = 0;
        if (tone.IsSlurred && layer is { Source: "noise", Sustain: 0 })
            return;
        if (layer.Source is "string" or "modes")
            PlayModes(layer, tone, side, start, left, right);
        else
            PlayWave(layer, tone, side, start, left, right);
    }

    /// <summary>How loud the layer is at a time: rises, falls to its rest, and dies away after the note's end.</summary>
    static float Envelope(Layer layer, float attack, float time, float held)
    {
        float at = MathF.Min(time, held);
        float value = at < attack
            ? at / attack
            : layer.Sustain + (1 - layer.Sustain) * MathF.Exp((attack - at) / layer.Decay);
        return time > held ? value * MathF.Exp((held - time) * 5 / layer.Release) : value;
    }

    static float Loudness(Layer layer, in Tone tone) => layer.Level * MathF.Pow(MathF.Max(tone.Loudness, 0), 1.4f);

    static void PlayWave(Layer layer, in Tone tone, float side, int start, float[] left, float[] right)
    {
        var chance = new Chance(tone.Seed);
        int voices = Math.Max((int)layer.Voices, 1);
        bool isNoise = layer.Source == "noise", isFm = layer.Source == "fm", isWide = layer.Width > 0 && (voices > 1 || isNoise);
        var wave = isNoise ? null : Oscillator.For(layer);
        Span<float> phases = stackalloc float[voices], detunes = stackalloc float[voices], sides = stackalloc float[voices];
        for (int v = 0; v < voices; v++)
        {
            float place = voices == 1 ? 0 : 2f * v / (voices - 1) - 1;
            phases[v] = voices == 1 && !isFm ? 0 : (chance.Next() + 1) / 2.0001f;
            detunes[v] = voices == 1 ? 1 : MathF.Pow(2, (place + chance.Next() * .15f) * layer.Detune / 1200);
            sides[v] = (v % 2 == 0 ? place : -place) * layer.Width;
        }
        float second = (chance.Next() + 1) / 2.0001f;
        float vibratoRate = layer.VibratoRate * (1 + chance.Next() * .06f), vibratoPhase = chance.Next();
        float share = Loudness(layer, tone) / MathF.Sqrt(voices);
        float held = layer.Ring > 0 ? 1000 : (float)tone.Length;
        float pitch = tone.Pitch + layer.Tune, noteHertz = layer.Fixed > 0 ? layer.Fixed : Hertz(pitch);
        Filter lowLeft = default, lowRight = default, highLeft = default, highRight = default;
        float cutoff = layer.Lowpass + layer.Bandpass;
        bool filters = cutoff > 0, isBand = layer.Bandpass > 0;
        highLeft.Tune(layer.Highpass, .7f);
        highRight.Tune(layer.Highpass, .7f);
        Span<float> blockLeft = stackalloc float[Block], blockRight = stackalloc float[Block];
        // a slurred note has no beginning of its own
        float attack = tone.IsSlurred ? MathF.Min(layer.Attack, .03f) : layer.Attack, beginning = tone.IsSlurred ? .25f : 1;
        float before = Envelope(layer, attack, 0, held) * share, toLeft = 1 - side, toRight = 1 + side;
        var gusts = new Gusts(tone.Seed, layer.Flutter, layer.FlutterRate * Block / Rate);
        Gusts breath = new(tone.Seed + 11, 2 * layer.Life, 6.3f * Block / Rate), lips = new(tone.Seed + 23, 2 * layer.Life, 4.1f * Block / Rate);

        for (int at = 0; start + at < left.Length; at += Block)
        {
            float time = at / (float)Rate, next = (at + Block) / (float)Rate;
            float envelope = Envelope(layer, attack, next, held);
            if (next > attack && envelope < Silent)
                break;

            float away = layer.Bend * beginning * MathF.Exp(-time / layer.BendTime) + layer.Slide * time / MathF.Max((float)tone.Length, .01f);
            if (tone.GlideFrom > 0)
                away += (tone.GlideFrom - tone.Pitch) * MathF.Exp(-time / .03f);
            float settled = Math.Clamp((time - layer.VibratoDelay * beginning) * 4, 0, 1);
            float vibrato = layer.Vibrato / 1200 * settled;
            // -1 to 1, and never the same for two notes
            float strength = 0, colour = 0, other = 0;
            if (layer.Life > 0)
            {
                float shake = layer.Vibrato > 0 ? settled * layer.Life * MathF.Sin(MathF.Tau * (vibratoRate * time + vibratoPhase)) : 0;
                (strength, colour) = (breath.Next() - 1 + layer.Life, lips.Next() - 1 + layer.Life);
                away += .05f * colour;
                other = .5f + .5f * colour;
                (strength, colour) = (.1f * strength + .08f * shake, .3f * colour + .2f * strength + .15f * shake);
            }
            float hertz = away == 0 ? noteHertz : noteHertz * MathF.Pow(2, away / 12);

            // every player of a group has a hand of his own
            float Shaken(int voice) => vibrato == 0 ? hertz
                : hertz * MathF.Pow(2, vibrato * MathF.Sin(MathF.Tau * (vibratoRate * (1 + voice % 3 * .05f) * time + vibratoPhase + voice * .37f)));
            blockLeft.Clear();
            blockRight.Clear();
            if (isNoise)
                for (int i = 0; i < Block; i++)
                {
                    blockLeft[i] = chance.Next();
                    blockRight[i] = isWide ? blockLeft[i] * (1 - layer.Width) + chance.Next() * layer.Width : blockLeft[i];
                }
            else if (isFm)
                AddFm(layer, Shaken(0), time, tone.Loudness, ref phases[0], ref second, blockLeft);
            else
                for (int v = 0; v < voices; v++)
                    AddVoice(wave!, Shaken(v) * detunes[v] / Rate, ref phases[v], sides[v], isWide, other, blockLeft, blockRight);

            float swell = layer.Swell * MathF.Min((float)tone.Length, 1) * MathF.Sin(MathF.PI * MathF.Min(next / (float)tone.Length, 1));
            if (filters)
            {
                float open = swell + layer.Sweep * beginning * MathF.Exp(-time / layer.SweepTime) + (tone.Loudness - .8f) * layer.Bright
                    + layer.Track * MathF.Log2(hertz / 440) + colour;
                float moved = cutoff * MathF.Pow(2, open);
                lowLeft.Tune(moved, layer.Resonance);
                lowRight.Tune(moved, layer.Resonance);
            }
            float tremolo = gusts.Next() * (1 - layer.Tremolo * (.5f + .5f * MathF.Sin(MathF.Tau * layer.TremoloRate * next)));
            float after = envelope * share * tremolo * (1 + swell) * (1 + strength), rise = (after - before) / Block;
            int count = Math.Min(Block, left.Length - start - at);
            for (int i = 0; i < count; i++)
            {
                float l = blockLeft[i], r = isWide ? blockRight[i] : 0;
                if (filters)
                {
                    l = isBand ? lowLeft.Band(l) : lowLeft.Low(l);
                    r = !isWide ? 0 : isBand ? lowRight.Band(r) : lowRight.Low(r);
                }
                if (layer.Highpass > 0)
                {
                    l = highLeft.High(l);
                    r = isWide ? highRight.High(r) : 0;
                }
                before += rise;
                left[start + at + i] += l * before * toLeft;
                right[start + at + i] += (isWide ? r : l) * before * toRight;
            }
            before = after;
        }
    }

    static void AddVoice(Oscillator oscillator, float step, ref float phase, float side, bool isWide, float colour, Span<float> left, Span<float> right)
    {
        var (plain, other) = oscillator.WaveFor(step);
        float toLeft = isWide ? 1 - side : 1, toRight = 1 + side, at = phase;
        for (int i = 0; i < Block; i++)
        {
            float value = Oscillator.At(plain, at);
            if (colour > 0)
                value += (Oscillator.At(other, at) - value) * colour;
            left[i] += value * toLeft;
            if (isWide)
                right[i] += value * toRight;
            at += step;
            if (at >= 1)
                at -= (int)at;
        }
        phase = at;
    }

    static void AddFm(Layer layer, float hertz, float time, float loudness, ref float phase, ref float second, Span<float> samples)
    {
        float depth = layer.Values[1] * (layer.DepthRest + (1 - layer.DepthRest) * MathF.Exp(-time / layer.DepthTime)) * (.4f + .75f * loudness);
        float step = hertz / Rate, secondStep = step * layer.Values[0];
        for (int i = 0; i < Block; i++)
        {
            samples[i] += MathF.Sin(MathF.Tau * phase + depth * MathF.Sin(MathF.Tau * second));
            phase += step;
            phase -= (int)phase;
            second += secondStep;
            second -= (int)second;
        }
    }

    /// <summary>
    /// Struck and plucked things: many sine waves that each die away in their own time. Each is a pointer that turns
    /// and shrinks by one multiplication a sample; several turn at once.
    /// </summary>
    static void PlayModes(Layer layer, in Tone tone, float side, int start, float[] left, float[] right)
    {
        int most = layer.Source == "modes" ? layer.Values.Length / 3 : (int)layer.Partials;
        int lanes = Vector<float>.Count, size = (most + lanes - 1) / lanes * lanes;
        Span<float> cosines = stackalloc float[size], sines = stackalloc float[size], heights = stackalloc float[size];
        float hertz = layer.Fixed > 0 ? layer.Fixed : Hertz(tone.Pitch + layer.Tune);
        float longest = 0;
        int count = 0;
        for (int n = 1; n <= most; n++)
        {
            var (ratio, strength, seconds) = Mode(layer, n, hertz, tone.Loudness);
            if (ratio * hertz > Rate * .45f || strength == 0)
                continue;
            float turn = MathF.Tau * ratio * hertz / Rate, shrink = MathF.Exp(-6.9f / (seconds * Rate));
            cosines[count] = MathF.Cos(turn) * shrink;
            sines[count] = MathF.Sin(turn) * shrink;
            heights[count++] = strength;
            longest = MathF.Max(longest, seconds);
        }
        int groups = (count + lanes - 1) / lanes;
        Span<Vector<float>> c = stackalloc Vector<float>[groups], s = stackalloc Vector<float>[groups];
        Span<Vector<float>> x = stackalloc Vector<float>[groups], y = stackalloc Vector<float>[groups];
        for (int g = 0; g < groups; g++)
        {
            c[g] = new Vector<float>(cosines[(g * lanes)..]);
            s[g] = new Vector<float>(sines[(g * lanes)..]);
            x[g] = new Vector<float>(heights[(g * lanes)..]);
        }

        float share = Loudness(layer, tone), held = layer.Ring > 0 ? 1000 : (float)tone.Length;
        int last = Math.Min(left.Length - start, (int)(MathF.Min(longest, held + layer.Release * 1.6f) * Rate));
        float before = 0;
        for (int at = 0; at < last; at += Block)
        {
            float time = (at + Block) / (float)Rate;
            float after = share * MathF.Min(time / layer.Attack, 1) * (time > held ? MathF.Exp((held - time) * 5 / layer.Release) : 1);
            after *= 1 - layer.Tremolo * (.5f + .5f * MathF.Sin(MathF.Tau * layer.TremoloRate * time));
            float rise = (after - before) / Block;
            int end = Math.Min(at + Block, last);
            for (int i = at; i < end; i++)
            {
                var sum = Vector<float>.Zero;
                for (int g = 0; g < groups; g++)
                {
                    var turned = x[g] * c[g] - y[g] * s[g];
                    y[g] = x[g] * s[g] + y[g] * c[g];
                    x[g] = turned;
                    sum += y[g];
                }
                before += rise;
                float value = Vector.Sum(sum) * before;
                left[start + i] += value * (1 - side);
                right[start + i] += value * (1 + side);
            }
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
