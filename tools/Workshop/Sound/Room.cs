namespace Valtena.Workshop.Sound;

/// <summary>
/// The air around the players: a few early answers, then sixteen walls that throw the sound to each other, each a little duller
/// than before. The walls breathe, else a long echo would ring like a pipe.
/// </summary>
sealed class Room
{
    const int Walls = 16;
    const float Damping = .22f;

    static readonly int[] lengths = [1033, 1201, 1361, 1523, 1693, 1873, 2053, 2239, 2437, 2647, 2861, 3089, 3323, 3571, 3823, 4091];
    static readonly int[] spreads = [142, 379, 107, 277];

    /// <summary>Early answers: samples late, strength, from the left or the right.</summary>
    static readonly (int Late, float Strength, bool IsLeft)[] first =
        [(331, .34f, true), (419, .31f, false), (601, .27f, false), (743, .24f, true), (977, .2f, true), (1163, .17f, false), (1453, .14f, false), (1709, .12f, true)];

    readonly float[][] walls = lengths.Select(static length => new float[length]).ToArray();
    readonly int[] places = new int[Walls];
    readonly float[] keeps;
    readonly float[] dull = new float[Walls];
    readonly float[][] spreadLeft = spreads.Select(static length => new float[length]).ToArray();
    readonly float[][] spreadRight = spreads.Select(static length => new float[length + 23]).ToArray();
    readonly int[] spreadPlaces = new int[spreads.Length * 2];

    public Room(float seconds)
        => keeps = lengths.Select(length => MathF.Pow(10, -3f * length / (seconds * Synth.Rate))).ToArray();

    /// <summary>Adds the room's answer to what it hears.</summary>
    public void Run(float[] heardLeft, float[] heardRight, float[] left, float[] right)
    {
        const int Later = Synth.Rate / 60;
        const float Breath = 7, BreathsPerSecond = .37f;
        Span<float> now = stackalloc float[Walls], moved = stackalloc float[Walls];
        for (int i = 0; i < left.Length; i++)
            foreach (var (late, strength, isLeft) in first)
                if (i >= late)
                    (isLeft ? left : right)[i] += strength * (.7f * (isLeft ? heardLeft : heardRight)[i - late] + .3f * (isLeft ? heardRight : heardLeft)[i - late]);
        for (int i = Later; i < left.Length; i++)
        {
            if (i % 64 == 0 || i == Later)
                for (int w = 0; w < Walls; w++)
                    moved[w] = Breath * (1 + MathF.Sin(MathF.Tau * (BreathsPerSecond * (1 + w * .09f) * i / Synth.Rate + w * .31f)));
            float l = Spread(heardLeft[i - Later], spreadLeft, 0), r = Spread(heardRight[i - Later], spreadRight, spreads.Length);
            for (int w = 0; w < Walls; w++)
            {
                int whole = (int)moved[w], length = walls[w].Length, at = places[w] + whole;
                float part = moved[w] - whole, near = walls[w][at % length], back = near + (walls[w][(at + 1) % length] - near) * part;
                dull[w] = back + (dull[w] - back) * Damping;
                now[w] = dull[w] * keeps[w];
            }
            for (int w = 0; w < Walls; w += 4)
            {
                left[i] += .35f * (now[w] - now[w + 2]);
                right[i] += .35f * (now[w + 1] - now[w + 3]);
            }
            Mix(now);
            for (int w = 0; w < Walls; w++)
            {
                walls[w][places[w]] = now[w] + (w % 2 == 0 ? l : r);
                if (++places[w] == walls[w].Length)
                    places[w] = 0;
            }
        }
    }

    float Spread(float input, float[][] steps, int firstPlace)
    {
        for (int s = 0; s < steps.Length; s++)
        {
            ref int place = ref spreadPlaces[firstPlace + s];
            float late = steps[s][place], fed = input + late * .6f;
            steps[s][place] = fed;
            input = late - fed * .6f;
            if (++place == steps[s].Length)
                place = 0;
        }
        return input;
    }

    /// <summary>Every wall hears every other, and no loudness is won or lost.</summary>
    static void Mix(Span<float> now)
    {
        for (int half = 1; half < Walls; half *= 2)
            for (int i = 0; i < Walls; i++)
                if ((i & half) == 0)
                    (now[i], now[i + half]) = (now[i] + now[i + half], now[i] - now[i + half]);
        for (int i = 0; i < Walls; i++)
            now[i] *= .25f;
    }
}
