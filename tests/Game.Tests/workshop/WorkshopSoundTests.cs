using Valtena.Engine;
using Valtena.Workshop;
using Valtena.Workshop.Sound;

namespace Valtena.Game.Tests;

/// <summary>Writes small tunes for a plain whistle and listens which notes come out.</summary>
public sealed class WorkshopSoundTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory().FullName;

    public WorkshopSoundTests()
    {
        Directory.CreateDirectory(Path.Combine(content, "sounds"));
        File.WriteAllText(Path.Combine(content, "sounds/instruments.txt"), "instrument pipe room 0 center 60\n\tsine release .01\n");
    }

    public void Dispose() => Directory.Delete(content, true);

    Job Make(string text)
    {
        File.WriteAllText(Path.Combine(content, "sounds/tune.mml"), text);
        var job = new Job(content, "sounds/tune.mml");
        new SoundMaker().Make(job);
        return job;
    }

    /// <summary>The pitch in every half second, 60 for the middle C.</summary>
    static int[] Listen(Clip clip)
    {
        var samples = new float[clip.Frames * 2];
        using var reader = new ClipReader(clip);
        reader.Read(samples);
        int half = clip.Rate / 2;
        return [.. Enumerable.Range(0, (int)(clip.Frames + half / 4) / half).Select(slot =>
        {
            int waves = 0, from = slot * half + half / 5, to = slot * half + half * 4 / 5;
            for (int i = from; i < to; i++)
                waves += samples[i * 2] < 0 && samples[i * 2 + 2] >= 0 ? 1 : 0;
            return (int)Math.Round(69 + 12 * Math.Log2(waves / ((to - from) / (double)clip.Rate) / 440));
        })];
    }

    [Theory]
    [InlineData("pipe l4 C E g C,", new[] { 60, 64, 79, 48 })]
    [InlineData("key D\npipe l4 C =C F ^G | G", new[] { 61, 60, 66, 68, 67 })]
    [InlineData("pipe C2 [: D2 E2 :]2", new[] { 60, 62, 64, 62, 64 })]
    [InlineData("meter 2/4\nchords C | F/A\npipe \"15\"", new[] { 60, 67, 57, 60 })]
    [InlineData("key F\nchords F | C\npipe \"1->>\" \"1-->\"", new[] { 65, 65, 64, 62, 60, 60, 60, 64 })]
    [InlineData("section A\nmeter 2/4\nchords C\npipe C2 E2\nsection B = A\nup 2\nform A B", new[] { 60, 64, 62, 66 })]
    public void Notes_sound_as_they_are_written(string text, int[] pitches)
    {
        var job = Make(text);

        Assert.Empty(job.Problems);
        Assert.Equal(pitches, Listen(Clip.FromOgg("tune", job.Made["tune.ogg"])!));
    }

    [Fact]
    public void Music_goes_on_at_the_same_note_after_its_end()
    {
        var job = Make("form I | A\nsection I\npipe l4 c c\nsection A\npipe l4 [: C D E F G A B c :]2");
        var clip = Clip.FromOgg("tune", job.Made["tune.ogg"])!;
        var once = Listen(clip);

        Assert.Equal(8 * clip.Rate, clip.Frames - clip.LoopStart);
        Assert.Equal([72, 72, 60, 62, 64, 65, 67, 69], once[..8]);
        int loopSlot = (int)(clip.LoopStart * 2 / clip.Rate);
        Assert.Equal(once[2 + (once.Length - 2) % 16], once[loopSlot]);
    }

    [Theory]
    [InlineData("pipe C2 H2", "tune.mml:1: pipe: \"H\" is no note")]
    [InlineData("chords C\npipe C4 | D8 | E4", "tune.mml:2: pipe: the bar before \"D8 | E4\" is 4 eighths too short")]
    [InlineData("chords C | D\npipe C8", "tune.mml:2: pipe plays 1 bars of 2")]
    [InlineData("# still to come", "tune.mml: no notes: write some, or delete the file")]
    [InlineData("chords Cx", "tune.mml:1: \"Cx\" is no chord")]
    [InlineData("drum \"x\"", "tune.mml:1: \"drum\" is neither a part nor an instrument")]
    [InlineData("instrument a\n\tsaw lowpas 3", "tune.mml:2: \"lowpas\" is no setting")]
    public void Mistakes_are_told_with_their_line(string text, string problem)
    {
        var job = Make(text);

        Assert.Contains(problem, Assert.Single(job.Problems));
        Assert.Empty(job.Made);
    }
}
