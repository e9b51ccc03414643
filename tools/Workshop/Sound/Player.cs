using System.Numerics;
using System.Runtime.InteropServices;

namespace Valtena.Workshop.Sound;

/// <summary>Plays a song: every instrument by itself, then the mix with room and echo, then its loudness.</summary>
static class Player
{
    const float Ceiling = .8f;
    const double LongestTail = 5;
    const int Seam = 1024;

    /// <summary>Hz below which the room does not answer: a deep echo only covers the other instruments.</summary>
    const float RoomFrom = 170;

    /// <summary>So many frames of an instrument are finished together: they stay near the processor, and silence is passed over.</summary>
    const int Stretch = 1024;

    public static Vector2[] Play(Song song)
    {
        int frames = (int)Math.Round((song.Seconds + (song.LoopFrom == null ? LongestTail : 0)) * Synth.Rate);
        Vector2[] mix = new Vector2[frames], room = new Vector2[frames], echo = new Vector2[frames], part = new Vector2[frames];
        var note = new Vector2[Synth.Rate * 2];
        foreach (var (instrument, tones) in song.Tracks)
        {
            var shape = Shape.For(instrument, note);
            AddTones(instrument, tones, part);
            for (int at = 0; at < frames; at += Stretch)
            {
                var heard = part.AsSpan(at, Math.Min(Stretch, frames - at));
                if (!MemoryMarshal.Cast<Vector2, long>(heard).ContainsAnyExcept(0))
                    continue;
                shape.Run(heard);
                Add(heard, 1, mix.AsSpan(at));
                Add(heard, instrument.Room, room.AsSpan(at));
                if (instrument.Echo > 0)
                    Add(heard, instrument.Echo, echo.AsSpan(at));
                heard.Clear();
            }
        }
        if (song.Tracks.Exists(static track => track.Instrument.Echo > 0))
            AddEcho(song, echo, mix, room);
        if (song.Tracks.Exists(static track => track.Instrument.Room > 0))
        {
            Filter.High(RoomFrom, .7f).Run(room);
            new Room(song.RoomTime).Run(room, mix);
        }
        Widen(mix);
        Finish(song, mix);
        if (song.LoopFrom is not { } loopFrom)
            return CutTail(mix);
        JoinEnds(mix, (int)Math.Round(loopFrom * Synth.Rate));
        return mix;
    }

    static void Add(ReadOnlySpan<Vector2> heard, float strength, Span<Vector2> sum)
    {
        var from = MemoryMarshal.Cast<Vector2, Vector<float>>(heard);
        var to = MemoryMarshal.Cast<Vector2, Vector<float>>(sum);
        for (int i = 0; i < from.Length; i++)
            to[i] += from[i] * strength;
        for (int i = from.Length * Vector<float>.Count / 2; i < heard.Length; i++)
            sum[i] += heard[i] * strength;
    }

    static void AddTones(Instrument instrument, List<Tone> tones, Vector2[] part)
    {
        foreach (var tone in tones)
        {
            float side = Math.Clamp((tone.Pitch - instrument.Center) / 12 * instrument.Fan, -.8f, .8f);
            foreach (var layer in instrument.Layers)
                Synth.Play(layer, tone, side, part);
        }
    }

    /// <summary>What is done to the sum of an instrument's tones.</summary>
    sealed class Shape
    {
        readonly Filter[] filters;
        float before;
        Vector2 after = Vector2.One;

        Shape(Instrument instrument)
        {
            float cut = instrument.Cut > 0 ? instrument.Cut : 6000;
            filters = [
                .. instrument.Drive > 0 ? new[] { Filter.Low(cut, .8f), Filter.Low(cut, .6f) } : [],
                .. instrument.Curves.Select(static curve => Filter.Bell(curve.Hz, curve.Decibels, curve.Width))];
        }

        /// <summary>Hears one note in the middle of the instrument's range, so that all instruments can be made equally loud.</summary>
        public static Shape For(Instrument instrument, Vector2[] note)
        {
            Array.Clear(note);
            AddTones(instrument, [new Tone(0, 1.6, instrument.Center, .8f, 0, 1)], note);
            float drive = instrument.Drive == 0 ? 0 : instrument.Drive / MathF.Max(note.Max(static frame => MathF.Abs(frame.X)), 1e-6f);
            new Shape(instrument) { before = drive }.Run(note);
            float volume = instrument.Volume * MathF.Pow(10, (-23 - Loudness.Measure(note).Loudest) / 20);
            return new(instrument) { before = drive, after = volume * new Vector2(MathF.Min(1 - instrument.Pan, 1), MathF.Min(1 + instrument.Pan, 1)) };
        }

        public void Run(Span<Vector2> frames)
        {
            if (before > 0)
                foreach (ref var frame in frames)
                    frame = new(MathF.Tanh(frame.X * before), MathF.Tanh(frame.Y * before));
            foreach (ref var filter in filters.AsSpan())
                filter.Run(frames);
            foreach (ref var frame in frames)
                frame *= after;
        }
    }

    static Vector2 Swapped(Vector2 frame) => new(frame.Y, frame.X);

    /// <summary>Echoes that jump from side to side and grow dull.</summary>
    static void AddEcho(Song song, Vector2[] heard, Vector2[] mix, Vector2[] room)
    {
        int late = Math.Max((int)(song.Echo.Seconds * Synth.Rate), 1);
        var dull = Filter.Low(3200, .6f);
        for (int i = late; i < heard.Length; i++)
        {
            var echo = dull.Next(Swapped(heard[i - late]));
            heard[i] += echo * song.Echo.Keeps;
            mix[i] += echo;
            room[i] += echo * .2f;
        }
    }

    /// <summary>Moves the two sides apart, but leaves the deep tones in the middle.</summary>
    static void Widen(Vector2[] mix)
    {
        const float Wider = 1.25f, From = 160;
        var high = Filter.High(From, .6f);
        foreach (ref var frame in mix.AsSpan())
        {
            var other = Swapped(frame);
            frame = (frame + other + high.Next(frame - other) * Wider) / 2;
        }
    }

    /// <summary>Brings the mix to its loudness without cutting a peak.</summary>
    static void Finish(Song song, Vector2[] mix)
    {
        Filter low = Filter.High(28, .7f), middle = Filter.Bell(3400, 2, .6f), high = Filter.Bell(9000, 4, .5f);
        foreach (ref var frame in mix.AsSpan())
            frame = high.Next(middle.Next(low.Next(frame)));
        var gains = new float[mix.Length];
        for (int round = 0; round < 3; round++)
        {
            var (whole, loudest) = Loudness.Measure(mix);
            float gain = MathF.Pow(10, (song.Loudness - (song.LoopFrom == null ? loudest : whole)) / 20);
            if (round > 0 && MathF.Abs(gain - 1) < .01f)
                break;
            foreach (ref var frame in mix.AsSpan())
                frame = new(Soften(frame.X * gain), Soften(frame.Y * gain));
            Limit(mix, gains);
        }
    }

    /// <summary>Rounds the tips of single hits, so that they do not press down all others.</summary>
    static float Soften(float value)
    {
        const float From = .5f, Space = 1 - From;
        float over = MathF.Abs(value) - From;
        return over <= 0 ? value : MathF.CopySign(From + Space * MathF.Tanh(over / Space), value);
    }

    static float Peak(Vector2 frame) => MathF.Max(MathF.Abs(frame.X), MathF.Abs(frame.Y));

    /// <summary>Turns the volume down in time before each peak and slowly up again.</summary>
    static void Limit(Vector2[] mix, float[] gains)
    {
        const float Fall = 1 / (.003f * Synth.Rate), Rise = 1 / (.25f * Synth.Rate);
        float gain = 1;
        for (int i = 0; i < gains.Length; i++)
            gains[i] = gain = MathF.Min(MathF.Min(gain + Rise, 1), Ceiling / MathF.Max(Peak(mix[i]), Ceiling));
        for (int i = gains.Length - 1; i >= 0; i--)
        {
            gain = MathF.Min(gain + Fall, gains[i]);
            mix[i] *= gain;
        }
    }

    /// <summary>The last moment glides into what lies before the place where the loop goes on.</summary>
    static void JoinEnds(Vector2[] mix, int loopFrom)
    {
        for (int i = 0; i < Seam && i < loopFrom; i++)
            mix[^(i + 1)] = Vector2.Lerp(mix[^(i + 1)], mix[loopFrom - 1 - i], 1 - i / (float)Seam);
    }

    static Vector2[] CutTail(Vector2[] mix)
    {
        const int Fade = Synth.Rate / 50;
        float peak = mix.Max(Peak);
        int end = mix.Length;
        while (end > Fade && Peak(mix[end - 1]) < peak * .002f)
            end--;
        end = Math.Min(end + Fade, mix.Length);
        for (int i = 0; i < Fade && i < end; i++)
            mix[end - 1 - i] *= i / (float)Fade;
        return mix[..end];
    }
}
