using System.Numerics;

namespace Valtena.Workshop.Sound;

/// <summary>
/// The air around the players: a few early answers, then sixteen walls that throw the sound to each other, each a little duller
/// than before. The walls breathe, else a long echo would ring like a pipe. As nothing comes back at once, several moments in a
/// row are reckoned together: each vector holds them.
/// </summary>
sealed class Room(float seconds)
{
    const int Walls = 16;

    static readonly int[] lengths = [1033, 1201, 1361, 1523, 1693, 1873, 2053, 2239, 2437, 2647, 2861, 3089, 3323, 3571, 3823, 4091];
    static readonly int[] spreads = [142, 379, 107, 277];

    /// <summary>Early answers: samples late, strength, from the left or the right.</summary>
    static readonly (int Late, float Strength, bool IsLeft)[] first =
        [(331, .34f, true), (419, .31f, false), (601, .27f, false), (743, .24f, true), (977, .2f, true), (1163, .17f, false), (1453, .14f, false), (1709, .12f, true)];

    readonly Past heardLeft = new(first[^1].Late), heardRight = new(first[^1].Late);
    readonly Past[] spreadLeft = [.. spreads.Select(static length => new Past(length))];
    readonly Past[] spreadRight = [.. spreads.Select(static length => new Past(length + 23))];
    readonly Wall[] walls = [.. lengths.Select((length, place) => new Wall(length, place, MathF.Pow(10, -3f * length / (seconds * Synth.Rate))))];

    /// <summary>The last moments of a sound.</summary>
    sealed class Past(int length)
    {
        const int Space = 8192;

        readonly float[] samples = new float[length + Space];
        int now = length;

        public Vector<float> Before(int late) => new(samples, now - late);

        public void Add(Vector<float> heard)
        {
            heard.CopyTo(samples, now);
            now += Vector<float>.Count;
            if (now + Vector<float>.Count <= samples.Length)
                return;
            int kept = samples.Length - Space;
            Array.Copy(samples, now - kept, samples, 0, kept);
            now = kept;
        }
    }

    sealed class Wall(int length, int place, float keeps)
    {
        const float Breath = 7, BreathsPerSecond = .37f, Damping = .22f;

        /// <summary>How much of each of the moments in a row that come back together.</summary>
        readonly float[] parts = new float[8];
        int late;

        public Past Past { get; } = new(lengths[^1] + 8);

        public void Breathe(int at)
        {
            float moved = Breath * (1 + MathF.Sin(MathF.Tau * (BreathsPerSecond * (1 + place * .09f) * at / Synth.Rate + place * .31f)));
            float between = moved - (int)moved, all = keeps * (1 - Damping);
            late = length - (int)moved - 1;
            parts[0] = all * between;
            parts[1] = all * (1 - between) + parts[0] * Damping;
            for (int i = 2; i < parts.Length; i++)
                parts[i] = parts[i - 1] * Damping;
            parts[^1] /= 1 - Damping; // stands for all that come later
        }

        public Vector<float> Answer()
        {
            var answer = Past.Before(late) * parts[0];
            for (int i = 1; i < parts.Length; i++)
                answer += Past.Before(late + i) * parts[i];
            return answer;
        }
    }

    /// <summary>Adds the room's answer to what it hears.</summary>
    public void Run(ReadOnlySpan<Vector2> heard, Span<Vector2> mix)
    {
        const int Later = Synth.Rate / 60;
        int lanes = Vector<float>.Count;
        Span<float> lefts = stackalloc float[lanes], rights = stackalloc float[lanes];
        Span<Vector<float>> now = stackalloc Vector<float>[Walls];
        for (int at = 0; at < heard.Length; at += lanes)
        {
            Vector<float> left = default, right = default;
            foreach (var (late, strength, isLeft) in first)
                if (isLeft)
                    left += strength * (.7f * heardLeft.Before(late) + .3f * heardRight.Before(late));
                else
                    right += strength * (.7f * heardRight.Before(late) + .3f * heardLeft.Before(late));

            for (int w = 0; w < Walls; w++)
            {
                if (at % 64 == 0)
                    walls[w].Breathe(at);
                now[w] = walls[w].Answer();
            }
            for (int w = 0; w < Walls; w += 4)
            {
                left += .35f * (now[w] - now[w + 2]);
                right += .35f * (now[w + 1] - now[w + 3]);
            }
            Mix(now);
            Vector<float> l = Spread(heardLeft.Before(Later), spreadLeft, 0), r = Spread(heardRight.Before(Later), spreadRight, 23);
            for (int w = 0; w < Walls; w++)
                walls[w].Past.Add(now[w] + (w % 2 == 0 ? l : r));

            left.CopyTo(lefts);
            right.CopyTo(rights);
            int count = Math.Min(lanes, heard.Length - at);
            for (int i = 0; i < count; i++)
            {
                mix[at + i] += new Vector2(lefts[i], rights[i]);
                (lefts[i], rights[i]) = (heard[at + i].X, heard[at + i].Y);
            }
            heardLeft.Add(new(lefts));
            heardRight.Add(new(rights));
        }
    }

    static Vector<float> Spread(Vector<float> input, Past[] steps, int longer)
    {
        for (int s = 0; s < steps.Length; s++)
        {
            Vector<float> late = steps[s].Before(spreads[s] + longer), fed = input + late * .6f;
            steps[s].Add(fed);
            input = late - fed * .6f;
        }
        return input;
    }

    /// <summary>Every wall hears every other, and no loudness is won or lost.</summary>
    static void Mix(Span<Vector<float>> now)
    {
        for (int half = 1; half < Walls; half *= 2)
            for (int i = 0; i < Walls; i++)
                if ((i & half) == 0)
                    (now[i], now[i + half]) = (now[i] + now[i + half], now[i] - now[i + half]);
        for (int i = 0; i < Walls; i++)
            now[i] *= .25f;
    }
}
