using System.Buffers.Binary;
using NVorbis;

namespace Valtena.Engine;

/// <summary>A sound as its Ogg Vorbis file. Devices decode it when they first play it.</summary>
public sealed class Clip : EngineObject
{
    Clip(string name, byte[] file, int rate, int channels, long frames, long loopStart)
        => (Name, File, Rate, Channels, Frames, LoopStart) = (name, file, rate, channels, frames, loopStart);

    public byte[] File { get; }

    public int Rate { get; }

    public int Channels { get; }

    /// <summary>Length in samples of one channel.</summary>
    public long Frames { get; }

    /// <summary>Where a looping clip goes on after its end: behind the introduction. Stands in the file as LOOPSTART.</summary>
    public long LoopStart { get; }

    public double Seconds => Frames / (double)Rate;

    /// <summary>What a device keeps for this clip, such as decoded samples. It goes with the clip.</summary>
    internal object? Prepared;

    /// <summary>Null when the bytes are not Ogg Vorbis.</summary>
    public static Clip? FromOgg(string name, byte[] file)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(file), true);
            var frames = LengthOf(file) ?? reader.TotalSamples;
            long.TryParse(reader.Tags.GetTagSingle("LOOPSTART"), out long loopStart);
            return new Clip(name, file, reader.SampleRate, reader.Channels, frames, loopStart > 0 && loopStart < frames ? loopStart : 0);
        }
        catch (Exception problem) when (IsDamage(problem))
        {
            return null;
        }
    }

    /// <summary>The last page of the file tells it. The decoder would read all of them for that.</summary>
    static long? LengthOf(ReadOnlySpan<byte> file)
    {
        const int Position = 6;
        var page = file.LastIndexOf("OggS"u8);
        return page >= 0 && page + Position + sizeof(long) <= file.Length && BinaryPrimitives.ReadInt64LittleEndian(file[(page + Position)..]) is > 0 and var frames
            ? frames : null;
    }

    /// <summary>What the decoder throws at files that are broken or of another kind.</summary>
    internal static bool IsDamage(Exception problem)
        => problem is ArgumentException or InvalidDataException or EndOfStreamException;

    /// <summary>The place that sounds after so many frames of playing from the beginning.</summary>
    public long PlaceAfter(long frames, bool loops)
        => frames < Frames ? frames
            : loops && Frames > 0 ? LoopStart + (frames - LoopStart) % (Frames - LoopStart)
            : Frames;
}
