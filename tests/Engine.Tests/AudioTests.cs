using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Valtena.Engine.Tests;

/// <summary>The clip: 0.1 s of a 525 Hz tone, played once, then 0.1 s of 1050 Hz, which is the loop. The right side is half as loud.</summary>
public sealed class AudioTests : IDisposable
{
    const int Part = 4410;

    readonly Clip clip = Clip.FromOgg("loop", File.ReadAllBytes(ProjectFiles.Find("tests/Engine.Tests/AudioLoop.ogg")))!;
    readonly string heard = Path.GetTempFileName();


    static float Tone(long place) => .5f * MathF.Sin(MathF.Tau * place / (place < Part ? 84 : 42));

    public void Dispose()
    {
        SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        SDL_ResetLogPriorities();
        File.Delete(heard);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(3000, true)]
    [InlineData(6000, true)]
    [InlineData(6000, false)]
    public void A_loop_goes_on_behind_its_introduction_without_a_gap(int from, bool loops)
    {
        using var reader = new ClipReader(clip, loops, from);
        var samples = new float[5 * Part * 2];

        int got = reader.Read(samples);

        Assert.Equal(loops ? samples.Length : (2 * Part - from) * 2, got);
        for (int i = 0; i < got / 2; i++)
        {
            float expected = Tone(clip.PlaceAfter(from + i, loops));
            Assert.Equal(expected, samples[i * 2], .08f);
            Assert.Equal(expected / 2, samples[i * 2 + 1], .08f);
        }
    }

    [Fact]
    public void What_is_no_sound_file_is_none()
        => Assert.Null(Clip.FromOgg("x", "RIFF and something else"u8.ToArray()));

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_sound_may_outlast_its_object_but_a_loop_may_not(bool loops, int sounding)
    {
        using var game = new TestGame();
        var device = (SilentAudioDevice)game.Runtime.Backend.Audio;
        var source = new SceneObject("speaker").Add<AudioSource>();
        (source.Clip, source.Loops, source.RingsOut) = (clip, loops, true);
        source.Play();
        source.Object.Destroy();
        game.Run(2);
        Assert.Equal(sounding, device.Voices.Count);
        game.Runtime.Audio.IsMuted = true;
        Assert.All(device.Voices, static voice => Assert.Equal(0, voice.Gain));
        game.Run(15);
        Assert.Empty(device.Voices);
    }

    [Fact]
    public void A_source_changes_what_it_plays_already()
    {
        using var game = new TestGame();
        var device = (SilentAudioDevice)game.Runtime.Backend.Audio;
        var source = new SceneObject("speaker").Add<AudioSource>();
        (source.Clip, source.Loops, source.Volume) = (clip, true, .5f);

        source.Play();
        source.PlayOneShot(clip, .5f);
        source.PlayOneShot(clip);
        Assert.Equal([.5f, .25f, .5f], device.Voices.Select(static voice => voice.Gain));

        source.Volume = 1;
        Assert.Equal([1, .5f, 1], device.Voices.Select(static voice => voice.Gain));

        game.Runtime.Audio.IsMuted = true;
        Assert.All(device.Voices, static voice => Assert.Equal(0, voice.Gain));
        game.Runtime.Audio.IsMuted = false;

        game.Run(15);
        Assert.Single(device.Voices);
        Assert.InRange(source.Position, .1, .2);

        double place = source.Position;
        source.Pause();
        game.Run();
        Assert.False(source.IsPlaying);
        Assert.Equal(place, source.Position, 3);
        source.Resume();
        Assert.True(source.IsPlaying);
        source.Stop();
        Assert.Empty(device.Voices);
    }

    [Fact]
    public void Music_goes_on_where_it_is_when_a_sound_card_is_plugged_in()
    {
        using var game = new TestGame();
        var source = new SceneObject("speaker").Add<AudioSource>();
        (source.Clip, source.Loops, source.Volume) = (clip, true, .5f);
        source.Play();
        source.Clip = null; // the next piece is not chosen yet
        game.Run(6);
        double place = source.Position;
        var device = new SilentAudioDevice();
        game.Runtime.Audio.MoveTo(device);
        Assert.Equal((clip, true, .5f), device.Voices.Select(static voice => (voice.Clip, voice.Loops, voice.Gain)).Single());
        Assert.Equal(place, source.Position, 3);
    }

    [Fact]
    public void The_mix_gets_louder_but_is_never_cut_off()
    {
        const int Rate = 44100;
        var limiter = new Limiter(Rate, 2);
        var quiet = Play(.05f);
        var loud = Play(.6f);
        var quietAgain = Play(.05f);

        Assert.Equal(.05f * Limiter.Raise, quiet[^Rate..].Max(), .001f);
        Assert.InRange(loud.Max(MathF.Abs), Limiter.Ceiling - .01f, Limiter.Ceiling + .01f);
        Assert.Equal(Limiter.Ceiling / MathF.Sqrt(2), MathF.Sqrt(loud[^Rate..].Average(static value => value * value)), .01f); // still a sine
        Assert.Equal(.05f * Limiter.Raise, quietAgain[^Rate..].Max(), .001f);

        float[] Play(float strength)
        {
            float[] samples = [.. Enumerable.Range(0, Rate * 2).Select(i => strength * MathF.Sin(i / 2 * MathF.Tau * 441 / Rate))];
            for (int at = 0; at < samples.Length; at += 1000)
                limiter.Run(samples.AsSpan(at, Math.Min(1000, samples.Length - at)));
            return samples;
        }
    }

    [Fact]
    public void Without_a_sound_card_there_is_silence_and_no_error()
    {
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "none that exists"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        Assert.IsType<SilentAudioDevice>(SdlAudioDevice.Open());
    }

    [Fact]
    public void The_sound_card_gets_music_without_a_gap_and_effects_that_end()
    {
        SDL_SetLogPriorities(SDL_LogPriority.SDL_LOG_PRIORITY_COUNT);
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "disk"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, heard);
        // A machine under load can hand the sound over too late. A gap of our own would be there every time.
        const int Tries = 5;
        for (var tries = 1; tries < Tries; tries++)
        {
            PlayMusicAndEffects();
            if (FindGap(Heard()) == -1)
                return;
        }
        PlayMusicAndEffects();
        Assert.Equal(-1, FindGap(Heard()));

        ReadOnlySpan<short> Heard() => MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(heard));
    }

    void PlayMusicAndEffects()
    {
        using (var device = SdlAudioDevice.Open())
        {
            Assert.IsType<SdlAudioDevice>(device);
            var effect = device.Start(clip, false, 0, 0);
            Assert.True(effect.IsPlaying);
            var music = device.Start(clip, true, .1, .5f / Limiter.Raise);
            for (int times = 0; times < 2; times++)
            {
                WaitUntil(() => !effect.IsPlaying);
                Assert.Equal(clip.Seconds, effect.Position, 3);
                effect = device.Start(clip, false, 0, 0);
            }

            Thread.Sleep(200);
            music.IsPaused = true;
            double place = music.Position;
            Thread.Sleep(100);
            Assert.True(music.IsPlaying);
            Assert.Equal(place, music.Position, 3);
            Assert.InRange(place, .1, .2);
            music.Stop();
            Assert.False(music.IsPlaying);
        }
    }

    /// <summary>Where a tone breaks off, -1 when it doesn't: in an unbroken one every sample is the opposite of the one half a wave later.</summary>
    static int FindGap(ReadOnlySpan<short> output)
    {
        const int HalfWave = 21 * 2;
        int first = 0, last = output.Length - 1;
        while (Math.Abs((int)output[first]) < 1000)
            first++;
        while (Math.Abs((int)output[last]) < 1000)
            last--;
        Assert.InRange(last - first, 2 * Part * 2, output.Length);
        for (int i = first; i + HalfWave <= last; i++)
            if (Math.Abs(output[i] + output[i + HalfWave]) > 1500)
                return i;
        return -1;
    }

    static void WaitUntil(Func<bool> happened)
    {
        var watch = Stopwatch.StartNew();
        while (!happened())
        {
            Assert.True(watch.Elapsed.TotalSeconds < 10, "It did not happen");
            Thread.Sleep(10);
        }
    }
}
