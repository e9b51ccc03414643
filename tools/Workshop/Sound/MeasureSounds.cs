using System.Numerics;
using Valtena.Engine;

namespace Valtena.Workshop.Sound;

/// <summary>Measures the finished clips as players hear them, for ears that are not there.</summary>
sealed class MeasureSounds : ICommand
{
    const float LongestSilence = 1.5f;
    const float Clicks = 12;

    /// <summary>LUFS by which the loudest moment of music may stand above the whole. What is beyond is mostly a single note.</summary>
    const float Shouts = 6;

    public string Name => "--measure-sounds";

    public string Help => "[NAME...]  loudness, peaks, treble, silences and loops of all clips";

    sealed record Measured(string Name, double Seconds, float Whole, float Loudest, float Peak, float Treble, float Silence, float Seam)
    {
        public bool IsMusic => Name.StartsWith("bgm_", StringComparison.Ordinal);
    }

    public int Run(Folders folders, string[] arguments)
    {
        var all = Directory.GetFiles(folders.Resources, "*.ogg").Order()
            .Where(file => arguments.Length == 0 || arguments.Contains(Path.GetFileNameWithoutExtension(file)))
            .AsParallel().AsOrdered().Select(Measure).ToArray();
        float usual = all.Where(static clip => clip.IsMusic).Select(static clip => clip.Whole).DefaultIfEmpty(0).Average();
        Console.WriteLine("clip     seconds  LUFS  loudest   peak  treble  silence  seam");
        int bad = 0;
        foreach (var clip in all)
        {
            string wrong = Problems(clip, usual);
            bad += wrong == "" ? 0 : 1;
            Console.WriteLine($"{clip.Name,-8} {clip.Seconds,7:0.0} {clip.Whole,5:0.0} {clip.Loudest,8:0.0} {clip.Peak,6:0.00} {clip.Treble,5:0} dB {clip.Silence,6:0.0} s {clip.Seam,5:0.0}{wrong}");
        }
        return bad == 0 ? 0 : 1;
    }

    static string Problems(Measured clip, float usual)
        => (clip.Peak >= 1 ? "  CLIPS" : "")
            + (clip.Silence > LongestSilence ? "  SILENT" : "")
            + (clip.IsMusic && MathF.Abs(clip.Whole - usual) > 1 ? "  LOUDNESS" : "")
            + (clip.IsMusic && clip.Loudest > clip.Whole + Shouts ? "  SHOUTS" : "")
            + (clip.IsMusic && clip.Treble < -45 ? "  DULL" : "")
            + (clip.IsMusic && clip.Seam > Clicks ? "  CLICKS" : "");

    static Measured Measure(string file)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        var clip = Clip.FromOgg(name, File.ReadAllBytes(file)) ?? throw new InvalidDataException($"{file} is no sound");
        var frames = Decode(clip);
        var (whole, loudest) = Loudness.Measure(frames);
        return new Measured(name, clip.Seconds, whole, loudest, frames.Max(static frame => MathF.Max(MathF.Abs(frame.X), MathF.Abs(frame.Y))),
            Treble(frames), Silence(frames), Seam(frames, (int)clip.LoopStart));
    }

    static Vector2[] Decode(Clip clip)
    {
        var mixed = new float[clip.Frames * clip.Channels];
        using var reader = new ClipReader(clip);
        reader.Read(mixed);
        var frames = new Vector2[clip.Frames];
        for (int i = 0; i < frames.Length; i++)
            frames[i] = new(mixed[i * clip.Channels], mixed[(i + 1) * clip.Channels - 1]);
        return frames;
    }

    /// <summary>What lies above 4 kHz, compared with the whole.</summary>
    static float Treble(Vector2[] frames)
    {
        var high = Filter.High(4000, .7f);
        double above = 1e-12, all = 1e-9;
        foreach (var frame in frames)
        {
            float part = high.Next(frame).X;
            above += part * part;
            all += frame.X * frame.X;
        }
        return (float)(10 * Math.Log10(above / all));
    }

    static float Silence(Vector2[] frames)
    {
        int longest = 0, now = 0;
        foreach (var frame in frames)
        {
            now = MathF.Abs(frame.X) + MathF.Abs(frame.Y) < .001f ? now + 1 : 0;
            longest = Math.Max(longest, now);
        }
        return longest / (float)Synth.Rate;
    }

    /// <summary>How much sharper the wave bends where the loop closes than it usually does around that place.</summary>
    static float Seam(Vector2[] frames, int loopStart)
    {
        const int Around = 2000;
        if (loopStart == 0 || loopStart + Around > frames.Length)
            return 0;
        float[] joined = [.. frames[^Around..].Concat(frames[loopStart..(loopStart + Around)]).Select(static frame => frame.X)];
        double usual = 1e-12, sharpest = 0;
        for (int i = 1; i < joined.Length - 1; i++)
        {
            double bend = Math.Abs(joined[i - 1] - 2 * joined[i] + joined[i + 1]);
            usual += bend * bend / joined.Length;
            if (Math.Abs(i - Around) < 4)
                sharpest = Math.Max(sharpest, bend);
        }
        return (float)(sharpest / Math.Sqrt(usual));
    }
}
