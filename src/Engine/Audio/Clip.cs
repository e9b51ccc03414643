using NVorbis;

namespace Valtena.Engine;

/// <summary>A sound as its Ogg Vorbis file. Devices decode it when they first play it.</summary>
public sealed class Clip : EngineObject
{
    Clip(string name, byte[] file, int rate, int channels, long frames)
        => (Name, File, Rate, Channels, Frames) = (name, file, rate, channels, frames);

    public byte[] File { get; }

    public int Rate { get; }

    public int Channels { get; }

    /// <summary>Length in samples of one channel.</summary>
    public long Frames { get; }

    public double Seconds => Frames / (double)Rate;

    /// <summary>What a device keeps for this clip, such as decoded samples. It goes with the clip.</summary>
    internal object? Prepared;

    /// <summary>Null when the bytes are not Ogg Vorbis.</summary>
    public static Clip? FromOgg(string name, byte[] file)
    {
        try
        {
            using var reader = new VorbisReader(new MemoryStream(file), true);
            return new Clip(name, file, reader.SampleRate, reader.Channels, reader.TotalSamples);
        }
        catch (Exception problem) when (problem is ArgumentException or InvalidDataException or EndOfStreamException)
        {
            return null;
        }
    }
}
