using Glb;
using Valtena.Engine;

namespace Slb;

/// <summary>
/// Plays the numbered sounds: music in a loop on the main camera's source, effects and jingles on two more, where they
/// overlap. A jingle silences the music for its length.
/// </summary>
public static class SndDrv
{
    /// <summary>Percent of the player's volume: music lies below the effects.</summary>
    const int BgmVolRate = 20, SeVolRate = 50;

    /// <summary>Steps over which the music comes back after a jingle.</summary>
    const int ReturnSteps = 30;

    /// <summary>0 until the boot is so far that there may be music.</summary>
    public static int snd_enable;

    public static int init_flg, pause_flg;

    /// <summary>Volumes of the player, 0 to 1.</summary>
    public static float se_vol = 1, bgm_vol = 1;

    /// <summary>The music that plays, -1 for none.</summary>
    public static int old_bgm_no = -1;

    /// <summary>The music that was started last. Event scripts remember it, also when it has stopped.</summary>
    public static int last_snd_no = -1;

    // Steps before the driver takes music at all, and before it plays; the music that waits for that.
    static int snd_drv_wait, req_wait, resume_no = -1;

    /// <summary>The music that was loaded before a pause, -1 for none.</summary>
    static int release_bgm_no = -1;

    static readonly AudioTable?[] audio_name = new AudioTable?[GTbl.sample_table.Length];
    static readonly Clip?[] audio_data = new Clip?[GTbl.sample_table.Length];
    static AudioSource? audio_se, audio_se2, jingleSource;

    /// <summary>Effects below this number are loaded. One follows in every step, so that the start does not wait for them.</summary>
    static int loaded = GTbl.sample_table.Length;

    static bool isSilencedByJingle;
    static double jingle_time_end, heldAt;

    /// <summary>Where the music begins that was asked for during a jingle, in seconds; null: none waits for its end.</summary>
    static double? waiting;

    /// <summary>What a fight has interrupted, and where.</summary>
    static (string Clip, double Seconds) interrupted;

    static SndDrv() => Statics.OnReset(static () =>
    {
        Array.Clear(audio_name);
        Array.Clear(audio_data);
        (interrupted, jingleSource, jingle_time_end, waiting) = (default, null, 0, null);
    });

    static double Now => Runtime.Current.Clock.SinceStart;

    // Start

    public static void snd_init()
    {
        if (init_flg != 0)
            return;
        init_flg = 1;
        snd_drv_wait = 10;
        req_wait = 5;
        if (Wk.base_camera.Find("SEObject") is not { } first)
            return;
        var second = first.Copy(first.Parent);
        second.Transform.LocalPosition = first.Transform.LocalPosition;
        (audio_se, audio_se2) = (first.Get<AudioSource>(), second.Get<AudioSource>());
    }

    /// <summary>Takes rows of the table over, from one slot on. 0 and 0 mean the whole table.</summary>
    public static void snd_table_set(AudioTable[] table, int record_start, int st, int ed)
    {
        if (st == 0 && ed == 0)
            ed = table.Length;
        var count = Math.Min(ed - st, audio_name.Length - record_start);
        Array.Copy(table, st, audio_name, record_start, count);
    }

    /// <summary>Another clip for a number of music. What plays sounds on until the number is asked for again.</summary>
    public static void bgm_clip_set(int no, string? name)
    {
        if (name == null || audio_name[no] is not { } known || known.name == name)
            return;
        Unload(no);
        audio_name[no] = new AudioTable(name, known.flg, known.vol);
    }

    /// <summary>Loads the effects, and the music that a pause has interrupted.</summary>
    public static void snd_table_trans()
    {
        loaded = 0;
        if (release_bgm_no != -1)
            Load(release_bgm_no);
        release_bgm_no = -1;
    }

    /// <summary>Mode 0 lets go of every clip. Any other only notes which music is loaded.</summary>
    public static void snd_table_release(int mode)
    {
        for (var no = 0; no < audio_data.Length; no++)
            if (mode == 0)
                Unload(no);
            else if (audio_data[no] != null && audio_name[no]!.flg == AudioTable.AFLG_BGM)
                release_bgm_no = no;
        if (mode == 0)
            loaded = audio_data.Length;
    }

    static Clip? Load(int no)
        => (uint)no < (uint)audio_data.Length && audio_name[no] is { } sound
            ? audio_data[no] ??= Runtime.Current.Resources.LoadClip(sound.name)
            : null;

    static Clip? LoadEffect(int no) => IsEffect(no) ? Load(no) : null;

    static bool IsEffect(int no) => (uint)no < (uint)audio_name.Length && audio_name[no]?.flg == AudioTable.AFLG_SE;

    static void Unload(int no)
    {
        if (audio_data[no] is not { } clip)
            return;
        Runtime.Current.Resources.Forget(clip);
        audio_data[no] = null;
    }

    // Requests

    /// <summary>What plays now goes on at this place when it is asked for the next time.</summary>
    public static void bgm_keep_place()
    {
        if (Wk.mcamAudioSource is { IsPlaying: true, Clip: { } clip } music)
            interrupted = (clip.Name, music.Position);
    }

    /// <summary>Plays music. What plays already goes on.</summary>
    public static void bgm_req(int no)
    {
        if (snd_enable == 0 || snd_drv_wait > 0 || pause_flg != 0)
            return;
        if (req_wait > 0)
        {
            resume_no = no;
            return;
        }
        var music = Wk.mcamAudioSource;
        if (music.Clip is { } playing && playing == Load(no))
            return;
        StopMusic();
        last_snd_no = old_bgm_no = no;
        music.Clip = Load(no);
        music.Volume = get_bgm_vol_adjust(bgm_vol);
        music.Loops = true;
        var goesOn = music.Clip != null && music.Clip.Name == interrupted.Clip;
        var from = goesOn ? interrupted.Seconds : 0;
        if (goesOn)
            interrupted = default;
        if (IsOfFight(no)) // it does not wait
            StopJingle();
        if (Now < jingle_time_end)
            waiting = from;
        else
            music.Play(from);
    }

    static bool IsOfFight(int no) => no is >= Music.Battle and <= Music.LastEnemy;

    /// <summary>Plays an effect over what sounds already. Channels 3 and 4 are for jingles, at the music's volume.</summary>
    public static void se_req(int no, int ch)
    {
        if (pause_flg != 0 || req_wait > 0 || LoadEffect(no) is not { } clip || Source(ch) is not { } source)
            return;
        var isJingle = ch is AudioTable.CH_SE_MAX or AudioTable.CH_ZIN;
        if (isJingle)
        {
            StopJingle();
            jingleSource = source;
            SilenceMusic(clip.Seconds);
        }
        source.Volume = isJingle ? applying_bgm_data_vol_rate(no, bgm_vol * BgmVolRate / 100) : get_se_vol_adjust(se_vol);
        source.PlayOneShot(clip);
    }

    static AudioSource? Source(int ch) => ch is AudioTable.CH_SE2 or AudioTable.CH_ZIN ? audio_se2 : audio_se;

    /// <summary>Stops a channel; 0 is the music. -1 stops the music, -2 channel 1 and so on, even in a pause.</summary>
    public static void se_stop(int ch)
    {
        if (ch >= 0 && (pause_flg != 0 || req_wait > 0))
        {
            if (ch == AudioTable.CH_BGM && pause_flg == 0)
                resume_no = -1;
            return;
        }
        if (ch < 0)
            ch = -ch - 1;
        if (ch == AudioTable.CH_BGM)
        {
            StopMusic();
            return;
        }
        var stopped = ch == AudioTable.CH_ZIN ? audio_se2 : audio_se;
        if (stopped == jingleSource)
            StopJingle();
        else
            stopped?.Stop();
    }

    static void StopMusic()
    {
        if (old_bgm_no == -1)
            return;
        var music = Wk.mcamAudioSource;
        music.Stop();
        (music.Clip, waiting) = (null, null);
        if (!IsEffect(old_bgm_no))
            Unload(old_bgm_no);
        old_bgm_no = -1;
    }

    /// <summary>Plays music after so many steps.</summary>
    public static void snd_resume(int bgm_no, int wait) => (resume_no, req_wait) = (bgm_no, wait);

    public static void snd_drv_pause(int mode) => pause_flg = mode;

    /// <summary>Once a step.</summary>
    public static void snd_drv_ctrl()
    {
        if (pause_flg != 0)
            return;
        for (var isLoaded = false; !isLoaded && loaded < audio_name.Length; loaded++) // one a step; numbers without a clip take no time
            if (audio_name[loaded] is { flg: AudioTable.AFLG_SE } next && Runtime.Current.Resources.Has(next.name + ".ogg"))
            {
                Load(loaded);
                isLoaded = true;
            }
        if (snd_drv_wait > 0)
        {
            snd_drv_wait--;
            return;
        }
        if (snd_enable == 0)
            return;
        if (req_wait > 0)
            req_wait--;
        if (req_wait > 0 || resume_no == -1)
            return;
        bgm_req(resume_no);
        resume_no = -1;
    }

    // Volumes

    /// <summary>Music, effects and voices from 0 to 1; below 0 a volume stays as it is. No sound is a voice.</summary>
    public static void vol_set(float vol1, float vol2, float vol3)
    {
        if (vol1 >= 0)
        {
            bgm_vol = vol1;
            Wk.mcamAudioSource.Volume = get_bgm_vol_adjust(vol1);
        }
        if (vol2 < 0)
            return;
        se_vol = vol2;
        audio_se?.Volume = get_se_vol_adjust(vol2);
        audio_se2?.Volume = get_se_vol_adjust(vol2);
    }

    public static float get_bgm_vol_adjust(float vol) => applying_bgm_data_vol_rate(old_bgm_no, vol * BgmVolRate / 100);

    /// <summary>A volume as the table wants it for that sound.</summary>
    public static float applying_bgm_data_vol_rate(int no, float vol) => vol * (audio_name[Math.Max(no, 0)]?.vol ?? 100) / 100;

    public static float get_se_vol_adjust(float vol) => vol * SeVolRate / 100;

    // Jingles

    /// <summary>The music goes on unheard, so that it comes back at the place where it would be.</summary>
    static void SilenceMusic(double seconds)
    {
        jingle_time_end = Now + seconds;
        isSilencedByJingle = Wk.mcamAudioSource.IsPlaying;
        if (isSilencedByJingle)
            Wk.mcamAudioSource.Volume = 0;
    }

    /// <summary>A minimised game holds every sound: the music waits for the rest of the jingle, too.</summary>
    public static void HoldJingle(bool isHeld)
    {
        if (isHeld)
            heldAt = Now;
        else
            jingle_time_end += Now - heldAt;
    }

    static void StopJingle()
    {
        jingle_time_end = 0;
        jingleSource?.Stop();
    }

    /// <summary>Once a step: brings the music back after a jingle.</summary>
    public static void jingle_play_chk()
    {
        if (Now < jingle_time_end)
            return;
        var music = Wk.mcamAudioSource;
        if (waiting is { } from)
        {
            (waiting, isSilencedByJingle) = (null, false);
            music.Play(from);
        }
        if (!isSilencedByJingle)
            return;
        var full = get_bgm_vol_adjust(bgm_vol);
        music.Volume += full / ReturnSteps;
        if (music.Volume < full * 0.999f) // thirty added parts are not exactly the whole
            return;
        music.Volume = full;
        isSilencedByJingle = false;
    }
}
