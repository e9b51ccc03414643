using Valtena.Engine;

/// <summary>Values that swing with time, for effects, cursors and whatever blinks.</summary>
public partial class gameSystem
{
    /// <summary>A value that swings between two sizes, beginning in their middle.</summary>
    /// <param name="ampTime">Seconds for a whole swing.</param>
    /// <param name="mode">Which clock counts when no time is given: 0 the game's own, else the time since the start.</param>
    /// <param name="cntTime">Seconds into the swing; below 0: as the clock says.</param>
    public float getAmplitude(float sizeMin, float sizeMax, float ampTime, int mode, float cntTime)
    {
        float high = MathF.Max(sizeMin, sizeMax), low = MathF.Min(sizeMin, sizeMax);
        if (ampTime <= 0 || high == low)
            return high;
        if (!(cntTime >= 0))
            cntTime = mode != 0 ? (float)Runtime.Current.Clock.SinceStart : timeAmplitude;
        var wave = MathF.Sin(cntTime % ampTime / ampTime * MathF.Tau);
        if (MathF.Abs(wave) >= 0.99f)
            wave = MathF.Sign(wave); // it does reach its ends, whatever the steps
        return low + (high - low) / 2 * (1 + wave);
    }

    /// <summary>A value that bounces below <paramref name="max"/>.</summary>
    public static int ping_pong_num_get2(GameLib app, int max, int num, int spd)
        => max - (int)((num + 1) * MathF.Sin(toRadians(2 * (spd * app.sysTim % 91))));

    /// <summary>From num up to max and back, once in spd seconds.</summary>
    public static int ping_pong_num_getT(GameLib app, int max, int num, int spd)
    {
        int way = max - num, there = 2 * way;
        if (way <= 0 || spd <= 0)
            return num;
        var at = Runtime.Current.Clock.SinceStart * there / spd % there;
        return num + (int)(way - Math.Abs(at - way));
    }

    /// <summary>Alpha of an effect that swells and fades once. It ends early when it has faded, and waits while it has not.</summary>
    int PulseAlpha(GameLib app, in EffectMoment now)
    {
        var isFirst = app.efe_draw_time == app.efe_draw_st_time;
        if (isFirst)
            m_TimeAmpEfe = 0;
        m_TimeAmpEfe += (float)Runtime.Current.Clock.FrameSeconds;
        var swell = getAmplitude(-1, 1, now.Length / 60f * 2, 0, m_TimeAmpEfe);
        if (swell <= 0)
        {
            if (!isFirst)
                app.efe_draw_time = 1;
            return 0;
        }
        if (app.efe_draw_time <= 2)
            app.efe_draw_time = 2;
        return Math.Min((int)(swell * app.efe_draw_spd), 255);
    }
}
