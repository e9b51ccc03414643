using System.Numerics;
using OggVorbisEncoder;

namespace Valtena.Workshop.Sound;

/// <summary>Packs samples as Ogg Vorbis.</summary>
static class OggFile
{
    /// <summary>The encoder swallows this many frames at the beginning.</summary>
    const int Swallowed = 1024;

    const int Part = 4096;

    public static byte[] Write(ReadOnlySpan<Vector2> frames, int rate, float quality, int? loopStart)
    {
        var info = VorbisInfo.InitVariableBitRate(2, rate, quality);
        var stream = new OggStream(1);
        var comments = new Comments();
        if (loopStart != null)
            comments.AddTag("LOOPSTART", $"{loopStart}");
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(comments));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));

        var file = new MemoryStream();
        FlushPages(stream, file, true);
        var state = ProcessingState.Create(info);
        float[][] channels = [new float[Part], new float[Part]];
        state.WriteData(channels, Swallowed);
        for (; frames.Length > 0; frames = frames[Math.Min(Part, frames.Length)..])
        {
            int count = Math.Min(Part, frames.Length);
            for (int i = 0; i < count; i++)
                (channels[0][i], channels[1][i]) = (frames[i].X, frames[i].Y);
            state.WriteData(channels, count);
            MovePackets(state, stream, file);
        }
        state.WriteEndOfStream();
        MovePackets(state, stream, file);
        FlushPages(stream, file, true);
        return file.ToArray();
    }

    static void MovePackets(ProcessingState state, OggStream stream, Stream file)
    {
        while (!stream.Finished && state.PacketOut(out var packet))
        {
            stream.PacketIn(packet);
            FlushPages(stream, file, false);
        }
    }

    static void FlushPages(OggStream stream, Stream file, bool force)
    {
        while (stream.PageOut(out var page, force))
        {
            file.Write(page.Header, 0, page.Header.Length);
            file.Write(page.Body, 0, page.Body.Length);
        }
    }
}
