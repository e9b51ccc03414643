/// <summary>
/// The game's random numbers: streams of four words each. Stream 0 serves everything, stream 1 only the gacha, whose
/// state survives the end of the program.
/// </summary>
public partial class gameSystem
{
    const int GachaStream = 1;

    /// <summary>Starts a stream from one number; a stream that does not exist is left alone.</summary>
    public static void set_seed(GameLib app, int idx, int seed)
    {
        const uint SeedFactor = 1812433253;
        var x = (uint)(seed ^ (seed >> 30)) * SeedFactor;
        var y = (x ^ (x >> 30)) * SeedFactor + 1;
        var z = (y ^ (y >> 30)) * SeedFactor + 2;
        var w = (z ^ (z >> 30)) * SeedFactor + 3;
        set_seed(app, idx, x, y, z, w);
    }

    /// <summary>Puts a stream back to a state that was kept.</summary>
    public static void set_seed(GameLib app, int idx, long seed_x, long seed_y, long seed_z, long seed_w)
    {
        if ((uint)idx >= app.srnd_x.Length)
            return;
        (app.srnd_x[idx], app.srnd_y[idx], app.srnd_z[idx], app.srnd_w[idx]) = (seed_x, seed_y, seed_z, seed_w);
    }

    /// <summary>Puts the main stream back to what <see cref="get_seed"/> answered.</summary>
    public static void set_seed(GameLib app, long[] seed) => set_seed(app, 0, seed[0], seed[1], seed[2], seed[3]);

    /// <summary>The main stream's state as a new array.</summary>
    public static long[] get_seed(GameLib app) => [app.srnd_x[0], app.srnd_y[0], app.srnd_z[0], app.srnd_w[0]];

    /// <summary>A random number from 0 to 2,147,483,647.</summary>
    public static int srnd(GameLib app) => (int)(NextWord(app, 0) & 0x7FFFFFFF);

    /// <summary>A random number below <paramref name="max"/>; any number at all when that is 0.</summary>
    public static int srnd_i(GameLib app, long max) => (int)Num.Mod(NextWord(app, 0), max);

    /// <summary>The same from another stream. That of the gacha is put into the system record at once.</summary>
    public int srnd_i(GameLib app, int idx, long max)
    {
        if ((uint)idx >= app.srnd_x.Length)
            return 0;
        var word = NextWord(app, idx);
        if (idx == GachaStream)
            KeepGachaRandom(app);
        return (int)Num.Mod(word, max);
    }

    /// <summary>Drops random numbers of the main stream.</summary>
    public static void rand_next(GameLib app, int count)
    {
        for (var i = 0; i < count; i++)
            NextWord(app, 0);
    }

    /// <summary>Moves a stream on by one step and answers its newest word, 0 to 4,294,967,295.</summary>
    static long NextWord(GameLib app, int stream)
    {
        var t = (uint)app.srnd_x[stream];
        t ^= t << 11;
        var w = (uint)app.srnd_w[stream];
        app.srnd_x[stream] = app.srnd_y[stream];
        app.srnd_y[stream] = app.srnd_z[stream];
        app.srnd_z[stream] = w;
        w ^= (w >> 19) ^ t ^ (t >> 8);
        app.srnd_w[stream] = w;
        return w;
    }
}
