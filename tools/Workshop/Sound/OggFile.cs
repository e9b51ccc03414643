using OggVorbisEncoder;

namespace Valtena.Workshop.Sound;

/// <summary>Packs samples as Ogg Vorbis.</summary>
static class OggFile
{
    /// <summary>The encoder swallows this many frames at the beginning.</summary>
    const int Swallowed = 1024;

    const int Part = 4096;

    /// <summary>Every channel has the same length.</summary>
    public static byte[] Write(float[][] channels, int rate, float quality, int? loopStart)
    {
        int frames = channels[0].Length;
        var info = VorbisInfo.InitVariableBitRate(channels.Length, rate, quality);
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
        state.WriteData(Array.ConvertAll(channels, static _ => new float[Swallowed]), Swallowed);
        for (int done = 0; done < frames; done += Part)
        {
            state.WriteData(channels, Math.Min(Part, frames - done), done);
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
