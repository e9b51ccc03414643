using NVorbis;

namespace Valtena.Engine;

/// <summary>
/// Decodes a clip from a place on, as numbers from -1 to 1 with the channels side by side.
/// A looping clip has no end: it goes on at its loop start without a gap.
/// </summary>
public sealed class ClipReader : IDisposable
{
    readonly Clip clip;
    readonly bool loops;
    VorbisReader? reader;

    public ClipReader(Clip clip, bool loops = false, long from = 0)
    {
        this.clip = clip;
        this.loops = loops;
        Open(Math.Max(from, 0));
    }

    /// <summary>Fills the span and answers how many numbers it got: fewer than asked for only at the end.</summary>
    public int Read(Span<float> samples)
    {
        int done = 0;
        bool isAtStart = false;
        while (done < samples.Length && reader != null)
        {
            int got = ReadSome(samples[done..]);
            done += got;
            if (got > 0)
                isAtStart = false;
            else if (loops && !isAtStart)
            {
                Open(clip.LoopStart);
                isAtStart = true;
            }
            else
                Dispose();
        }
        return done;
    }

    /// <summary>
    /// The decoder's own way to a place cannot be trusted, so every jump reads a new one forward: after most places it goes on
    /// rightly, after some with other sounds, or it never answers (bgm_01, 988581).
    /// </summary>
    void Open(long from)
    {
        Dispose();
        try
        {
            reader = new VorbisReader(new MemoryStream(clip.File), true);
        }
        catch (Exception problem) when (Clip.IsDamage(problem))
        {
            return;
        }
        Span<float> passed = stackalloc float[1024];
        for (long left = from * clip.Channels; left > 0;)
        {
            int got = ReadSome(passed[..(int)Math.Min(left, passed.Length)]);
            if (got == 0)
                return;
            left -= got;
        }
    }

    int ReadSome(Span<float> samples)
    {
        try
        {
            return reader!.ReadSamples(samples);
        }
        catch (Exception problem) when (Clip.IsDamage(problem))
        {
            Log.Once($"Sound ends early, its file is damaged: {clip.Name}");
            return 0;
        }
    }

    public void Dispose()
    {
        reader?.Dispose();
        reader = null;
    }
}
