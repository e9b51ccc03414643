namespace Valtena.Workshop.Sound;

/// <summary>Tunes and effects, written as text, become Ogg Vorbis clips.</summary>
public sealed class SoundMaker : IMaker
{
    const string Instruments = "sounds/instruments.txt";

    public string Sources => "sounds/*.mml";

    public void Make(Job job)
    {
        var song = Read(job);
        if (job.Problems.Count == 0)
            job.Write(job.Name + ".ogg", Pack(song));
    }

    static Song Read(Job job)
    {
        string file = Instruments;
        var reader = new SongReader((line, message) => job.Problem(file, line, message));
        reader.ReadInstruments(job.ReadText(Instruments));
        file = job.Source;
        return reader.Read(job.ReadText());
    }

    static byte[] Pack(Song song)
    {
        const float Quality = .3f;
        int? loopStart = song.LoopFrom is { } from ? (int)Math.Round(from * Synth.Rate) : null;
        return OggFile.Write(Player.Play(song), Synth.Rate, Quality, loopStart);
    }
}
