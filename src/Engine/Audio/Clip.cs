using System.Buffers.Binary;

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

    /// <summary>
    /// Null when the bytes are not Ogg Vorbis. Only what stands at the beginning and on the last page is read: the decoder would
    /// unpack all its tables for that, and hundreds of sounds are loaded while the game runs.
    /// </summary>
    public static Clip? FromOgg(string name, byte[] file)
    {
        const int Channels = 11, Rate = 12, Length = 16;
        ReadOnlySpan<byte> all = file;
        var (format, tables) = (all.IndexOf("\u0001vorbis"u8), all.IndexOf("\u0005vorbis"u8));
        if (!all.StartsWith("OggS"u8) || format < 0 || tables < format + Length)
            return null;
        var (channels, rate, frames) = (all[format + Channels], BinaryPrimitives.ReadInt32LittleEndian(all[(format + Rate)..]), LengthOf(all));
        if (channels == 0 || rate <= 0)
            return null;
        var loopStart = LoopStartIn(all[(format + Length)..tables]);
        return new Clip(name, file, rate, channels, frames, loopStart < frames ? loopStart : 0);
    }

    /// <summary>The last page of the file tells it.</summary>
    static long LengthOf(ReadOnlySpan<byte> file)
    {
        const int Position = 6;
        var page = file[file.LastIndexOf("OggS"u8)..];
        return page.Length >= Position + sizeof(long) ? Math.Max(BinaryPrimitives.ReadInt64LittleEndian(page[Position..]), 0) : 0;
    }

    /// <summary>Each remark has its length before it.</summary>
    static long LoopStartIn(ReadOnlySpan<byte> remarks)
    {
        var name = "LOOPSTART="u8;
        var at = remarks.IndexOf(name);
        if (at < sizeof(int))
            return 0;
        var length = BinaryPrimitives.ReadInt32LittleEndian(remarks[(at - sizeof(int))..]);
        return length > name.Length && length <= remarks.Length - at && long.TryParse(remarks[(at + name.Length)..(at + length)], out var place) ? Math.Max(place, 0) : 0;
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
