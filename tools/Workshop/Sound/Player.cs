namespace Valtena.Workshop.Sound;

/// <summary>Plays a song: every instrument by itself, then the mix with room and echo, then its loudness.</summary>
static class Player
{
    const float Ceiling = .8f;
    const double LongestTail = 5;
    const int Seam = 1024;

    /// <summary>Hz below which the room does not answer: a deep echo only covers the other instruments.</summary>
    const float RoomFrom = 170;

    /// <summary>Left and right.</summary>
    public static float[][] Play(Song song)
    {
        int frames = (int)Math.Round((song.Seconds + (song.LoopFrom == null ? LongestTail : 0)) * Synth.Rate);
        float[] left = new float[frames], right = new float[frames];
        float[] roomLeft = new float[frames], roomRight = new float[frames];
        float[] echoLeft = new float[frames], echoRight = new float[frames];
        float[] partLeft = new float[frames], partRight = new float[frames];
        foreach (var (instrument, tones) in song.Tracks)
        {
            Array.Clear(partLeft);
            Array.Clear(partRight);
            PlayPart(instrument, tones, partLeft, partRight);
            float toLeft = MathF.Min(1 - instrument.Pan, 1), toRight = MathF.Min(1 + instrument.Pan, 1);
            for (int i = 0; i < frames; i++)
            {
                float l = partLeft[i] * toLeft, r = partRight[i] * toRight;
                left[i] += l;
                right[i] += r;
                roomLeft[i] += l * instrument.Room;
                roomRight[i] += r * instrument.Room;
                echoLeft[i] += l * instrument.Echo;
                echoRight[i] += r * instrument.Echo;
            }
        }
        if (song.Tracks.Exists(static track => track.Instrument.Echo > 0))
            AddEcho(song, [echoLeft, echoRight], [left, right], [roomLeft, roomRight]);
        if (song.Tracks.Exists(static track => track.Instrument.Room > 0))
        {
            CutBelow(RoomFrom, roomLeft, roomRight);
            new Room(song.RoomTime).Run(roomLeft, roomRight, left, right);
        }
        Widen(left, right);
        Finish(song, left, right);
        return song.LoopFrom is { } loopFrom
            ? JoinEnds(left, right, (int)Math.Round(loopFrom * Synth.Rate))
            : CutTail(left, right);
    }

    public static void PlayPart(Instrument instrument, List<Tone> tones, float[] left, float[] right)
    {
        float before = 1;
        if (instrument.Drive > 0)
            before = instrument.Drive / Math.Max(Sample(instrument, 0).Peak, 1e-6f);
        float after = instrument.Volume * MathF.Pow(10, (-23 - Sample(instrument, before).Loudness) / 20);
        AddTones(instrument, tones, left, right);
        Shape(instrument, before, left, right);
        for (int i = 0; i < left.Length; i++)
        {
            left[i] *= after;
            right[i] *= after;
        }
    }

    static void AddTones(Instrument instrument, List<Tone> tones, float[] left, float[] right)
    {
        foreach (var tone in tones)
        {
            float side = Math.Clamp((tone.Pitch - instrument.Center) / 12 * instrument.Fan, -.8f, .8f);
            foreach (var layer in instrument.Layers)
                Synth.Play(layer, tone, side, left, right);
        }
    }

    /// <summary>One note in the middle of the instrument's range, so that all instruments can be made equally loud.</summary>
    static (float Peak, float Loudness) Sample(Instrument instrument, float drive)
    {
        float[] left = new float[Synth.Rate * 2], right = new float[Synth.Rate * 2];
        AddTones(instrument, [new Tone(0, 1.6, instrument.Center, .8f, 0, 1)], left, right);
        float peak = left.Max(MathF.Abs);
        if (drive > 0)
            Shape(instrument, drive, left, right);
        return (peak, Loudness.Measure(left, right).Loudest);
    }

    static void Shape(Instrument instrument, float drive, float[] left, float[] right)
    {
        foreach (float[] channel in (float[][])[left, right])
        {
            if (instrument.Drive > 0)
            {
                Filter cut = default, cut2 = default;
                cut.Tune(instrument.Cut > 0 ? instrument.Cut : 6000, .8f);
                cut2.Tune(instrument.Cut > 0 ? instrument.Cut : 6000, .6f);
                for (int i = 0; i < channel.Length; i++)
                    channel[i] = cut2.Low(cut.Low(MathF.Tanh(channel[i] * drive)));
            }
            foreach (var (hertz, decibels, width) in instrument.Curves)
                Curve.Bell(hertz, decibels, width).Run(channel);
        }
    }

    /// <summary>Echoes that jump from side to side and grow dull.</summary>
    static void AddEcho(Song song, float[][] heard, float[][] mix, float[][] room)
    {
        int late = Math.Max((int)(song.Echo.Seconds * Synth.Rate), 1);
        Filter low = default, high = default;
        low.Tune(3200, .6f);
        high.Tune(3200, .6f);
        for (int i = late; i < heard[0].Length; i++)
        {
            float toLeft = low.Low(heard[1][i - late]), toRight = high.Low(heard[0][i - late]);
            heard[0][i] += toLeft * song.Echo.Keeps;
            heard[1][i] += toRight * song.Echo.Keeps;
            mix[0][i] += toLeft;
            mix[1][i] += toRight;
            room[0][i] += toLeft * .2f;
            room[1][i] += toRight * .2f;
        }
    }

    static void CutBelow(float hertz, params ReadOnlySpan<float[]> channels)
    {
        foreach (float[] channel in channels)
        {
            Filter low = default;
            low.Tune(hertz, .7f);
            for (int i = 0; i < channel.Length; i++)
                channel[i] = low.High(channel[i]);
        }
    }

    /// <summary>Moves the two sides apart, but leaves the deep tones in the middle.</summary>
    static void Widen(float[] left, float[] right)
    {
        const float Wider = 1.25f, From = 160;
        Filter low = default;
        low.Tune(From, .6f);
        for (int i = 0; i < left.Length; i++)
        {
            float middle = (left[i] + right[i]) / 2, side = low.High((left[i] - right[i]) / 2) * Wider;
            (left[i], right[i]) = (middle + side, middle - side);
        }
    }

    /// <summary>Brings the mix to its loudness without cutting a peak.</summary>
    static void Finish(Song song, float[] left, float[] right)
    {
        CutBelow(28, left, right);
        foreach (float[] channel in (float[][])[left, right])
        {
            Curve.Bell(3400, 2, .6f).Run(channel);
            Curve.Bell(9000, 4, .5f).Run(channel);
        }
        for (int round = 0; round < 3; round++)
        {
            var (whole, loudest) = Loudness.Measure(left, right);
            float gain = MathF.Pow(10, (song.Loudness - (song.LoopFrom == null ? loudest : whole)) / 20);
            if (round > 0 && MathF.Abs(gain - 1) < .01f)
                break;
            for (int i = 0; i < left.Length; i++)
            {
                left[i] = Soften(left[i] * gain);
                right[i] = Soften(right[i] * gain);
            }
            Limit(left, right);
        }
    }

    /// <summary>Rounds the tips of single hits, so that they do not press down all others.</summary>
    static float Soften(float value)
    {
        const float From = .5f, Space = 1 - From;
        float over = MathF.Abs(value) - From;
        return over <= 0 ? value : MathF.CopySign(From + Space * MathF.Tanh(over / Space), value);
    }

    /// <summary>Turns the volume down in time before each peak and slowly up again.</summary>
    static void Limit(float[] left, float[] right)
    {
        const float Fall = 1 / (.003f * Synth.Rate), Rise = 1 / (.25f * Synth.Rate);
        var gains = new float[left.Length];
        float gain = 1;
        for (int i = 0; i < gains.Length; i++)
        {
            float peak = MathF.Max(MathF.Abs(left[i]), MathF.Abs(right[i]));
            gain = MathF.Min(MathF.Min(gain + Rise, 1), Ceiling / MathF.Max(peak, Ceiling));
            gains[i] = gain;
        }
        for (int i = gains.Length - 1; i >= 0; i--)
        {
            gain = MathF.Min(gain + Fall, gains[i]);
            left[i] *= gain;
            right[i] *= gain;
        }
    }

    /// <summary>The last moment glides into what lies before the place where the loop goes on.</summary>
    static float[][] JoinEnds(float[] left, float[] right, int loopFrom)
    {
        foreach (float[] channel in (float[][])[left, right])
            for (int i = 0; i < Seam && i < loopFrom; i++)
            {
                float part = 1 - i / (float)Seam;
                int end = channel.Length - 1 - i;
                channel[end] += (channel[loopFrom - 1 - i] - channel[end]) * part;
            }
        return [left, right];
    }

    static float[][] CutTail(float[] left, float[] right)
    {
        const int Fade = Synth.Rate / 50;
        float peak = MathF.Max(left.Max(MathF.Abs), right.Max(MathF.Abs));
        int end = left.Length;
        while (end > Fade && MathF.Max(MathF.Abs(left[end - 1]), MathF.Abs(right[end - 1])) < peak * .002f)
            end--;
        end = Math.Min(end + Fade, left.Length);
        foreach (float[] channel in (float[][])[left, right])
            for (int i = 0; i < Fade && i < end; i++)
                channel[end - 1 - i] *= i / (float)Fade;
        return [left[..end], right[..end]];
    }
}
