namespace Valtena.Workshop.Sound;

/// <summary>The air around the players: eight walls that throw the sound to each other, each a little duller than before.</summary>
sealed class Room
{
    const int Walls = 8;
    const float Damping = .22f;

    static readonly int[] lengths = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797];
    static readonly int[] spreads = [142, 379, 107, 277];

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
        Span<float> now = stackalloc float[Walls];
        for (int i = Later; i < left.Length; i++)
        {
            float l = Spread(heardLeft[i - Later], spreadLeft, 0), r = Spread(heardRight[i - Later], spreadRight, spreads.Length);
            for (int w = 0; w < Walls; w++)
            {
                float back = walls[w][places[w]];
                dull[w] = back + (dull[w] - back) * Damping;
                now[w] = dull[w] * keeps[w];
            }
            left[i] += .5f * (now[0] - now[2] + now[4] - now[6]);
            right[i] += .5f * (now[1] - now[3] + now[5] - now[7]);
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
            now[i] *= .35355339f;
    }
}
