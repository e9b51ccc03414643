/// <summary>
/// The strip of turns shows who acts sooner, and how soon. Counters run down at different speeds, so the lowest one is not always the next:
/// they run ahead here, on a copy and with the speeds of this moment, by the same rules as in the fight.
/// </summary>
public partial class gameSystem
{
    readonly short[] comingTurns = new short[GameLib.Battlers];

    readonly float[] placesOnStrip = new float[GameLib.Battlers];

    /// <summary>The place on the strip, 0 to ActMovMax, as the order was last asked for.</summary>
    public float BtlActQuePosGet(GameLib app, int chr) => placesOnStrip[chr];

    /// <summary>Everybody who is in the order: whoever acts next comes first, who never will last.</summary>
    Span<short> ComingTurns(GameLib app)
    {
        var order = FightersInOrder(app);
        Span<short> waiting = stackalloc short[GameLib.Battlers];
        Span<int> counters = stackalloc int[GameLib.Battlers], steps = stackalloc int[GameLib.Battlers];
        app.btl_act_que_time_cnt.CopyTo(counters);
        var coming = comingTurns.AsSpan(0, order.Length);
        var (found, living, fallen) = (0, 0, order.Length);
        foreach (var fighter in order)
            if (app.btl_chr_hp[fighter] > 0 && HalfWhenSlowed(app, fighter, AgilityInOrder(app, fighter)) is > 0 and var step)
                (waiting[living++], steps[fighter]) = (fighter, step);
            else
                coming[--fallen] = fighter;
        waiting = waiting[..living];

        var furthest = 0f;
        while (waiting.Length > 0)
        {
            // Whoever acts is the first already
            if (found > 0 || !app.act_chr_flg)
            {
                RunToNext(waiting, counters, steps);
                SortByCounters(app, waiting, counters);
            }
            var next = waiting[0];
            furthest = placesOnStrip[next] = Math.Max(furthest, PlaceOnStrip(app, next, steps[next]));
            coming[found++] = next;
            waiting = waiting[1..];
        }
        return coming;
    }

    static void RunToNext(ReadOnlySpan<short> waiting, Span<int> counters, ReadOnlySpan<int> steps)
    {
        var ticks = int.MaxValue;
        foreach (var fighter in waiting)
            ticks = Math.Min(ticks, (Math.Max(counters[fighter], 0) + steps[fighter] - 1) / steps[fighter]);
        if (ticks == 0)
            return;
        foreach (var fighter in waiting)
            counters[fighter] = Math.Max(counters[fighter] - ticks * steps[fighter], 0);
    }

    /// <summary>All faces slide equally fast. The strip ends at a turn of average length.</summary>
    static float PlaceOnStrip(GameLib app, int fighter, int step)
        => Math.Clamp(app.ActMovMax * (app.btl_act_que_time_cnt[fighter] / (float)step) / TurnLength, 0, app.ActMovMax);
}
