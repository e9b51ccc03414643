using CGSYS;
using GDATA;
using MENUSTR;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

/// <summary>Options by their number in the tables, where one is not like the others.</summary>
file static class Option
{
    public const int VolumeReset = 0, MusicVolume = 1, EffectVolume = 2, PadPlace = 5, PadButtons = 9, Difficulty = 11, Quality = 30;

    /// <summary>More values than this are a scale.</summary>
    public const int MostChoices = 99, FirstHeading = -1, UsualVolume = 50;
}

/// <summary>What the options screen does after a value was set (spc_setting_flg).</summary>
file static class AfterOption
{
    public const int Nothing = 1, VolumesReset = 2, PlacePad = 3, Refused = 4, OpenQuality = 5, OpenButtons = 6;
}

/// <summary>The options that the player sets: their list, their values, and what each value does at once.</summary>
/// <remarks>idx is a row of the list, itemID an option; rows with a negative option are headings.</remarks>
public partial class gameSystem
{
    /// <summary>What the options screen is to do next: 1 nothing, 2 tell that volumes were reset, 3 open the pad's place, 4 refuse, 5 open the quality, 6 the pad's buttons.</summary>
    public int spc_setting_flg;

    // Rows

    public int GetOptionMax(GameLib app) => GDAT.opt_dat_idx.Length;

    /// <summary>Headings and names.</summary>
    public List<string> GetOptList(GameLib app)
        => [.. GDAT.opt_dat_idx.Select(static item => item < 0 ? MSTR.opt_group_str[-item - 1] : MSTR.opt_idx_str[item])];

    /// <summary>The row's option.</summary>
    public int GetOptionDatIdx(GameLib app, int idx) => GDAT.opt_dat_idx[idx];

    /// <summary>How many values there are, and which one is set; -1 for a heading.</summary>
    public int GetOptionDatCnt(GameLib app, int idx) => GetOptionDatIdx(app, idx) is >= 0 and var item ? GDAT.opt_idx_cnt[item] : -1;
    public int GetOptionSelDat(GameLib app, int idx) => GetOptionDatIdx(app, idx) is >= 0 and var item ? GetOptionItemValue(app, item) : -1;

    /// <summary>The texts of the values; "##GAGE" for a scale; null for a heading.</summary>
    public List<string>? OptionNameIdxDat(GameLib app, int idx) => GetOptionDatIdx(app, idx) switch
    {
        < 0 => null,
        Option.Difficulty when IsTitleShown(app) => ["タイトルでは変更不可"],
        var item when GDAT.opt_idx_cnt[item] > Option.MostChoices => ["##GAGE"],
        var item => [.. MSTR.opt_dat_str[item].AsSpan(0, GDAT.opt_idx_cnt[item])],
    };

    /// <summary>What an option is for, in three lines; null for a heading.</summary>
    public List<string>? OptionIdxSetumei(GameLib app, int idx) => GetOptionDatIdx(app, idx) switch
    {
        < 0 => null,
        Option.Difficulty when IsTitleShown(app) => ["タイトルでは変更できません。", "", ""],
        var item => [.. MSTR.opt_setumei_tbl.AsSpan(3 * item, 3)],
    };

    /// <summary>The title with its options, not those of a new game: the difficulty belongs to a game.</summary>
    static bool IsTitleShown(GameLib app) => app.title_jump != 0 && app.gamPha != Pha.NewGame;

    public bool IsOptionTitleChange(GameLib app, int idx) => GetOptionDatIdx(app, idx) != Option.Difficulty || !IsTitleShown(app);

    /// <summary>Only the main menu can change it.</summary>
    public bool IsNonTitleChangeOption(GameLib app, int idx)
        => !Bridge.Instance.IsContainPrefab(EPrefab.Menu00_TOP)
            && (GetOptionDatIdx(app, idx) == Option.FirstHeading || Array.IndexOf(nonTitleChageOption, GDAT.opt_dat_idx[idx]) >= 0);

    /// <summary>It is not chosen with arrows.</summary>
    public bool IsNonArrowDrawOption(GameLib app, int idx)
        => GetOptionDatIdx(app, idx) == Option.FirstHeading || IsNonTitleChangeOption(app, idx) || Array.IndexOf(nonDrawOptionDat, GDAT.opt_dat_idx[idx]) >= 0;

    // Values

    /// <summary>A value that the option does not have any more counts as the nearest one, and is stored as that.</summary>
    public int GetOptionItemValue(GameLib app, int itemID)
        => itemID == Option.Difficulty && IsTitleShown(app) ? 0 : ReadChoice(app, GDAT.sys_sav_tbl[itemID], GDAT.opt_idx_cnt[itemID]);

    /// <summary>A damaged record may hold speeds at which no fight ends and no text appears.</summary>
    void MendOptions(GameLib app)
    {
        foreach (var item in GDAT.opt_dat_idx)
            if (item >= 0)
                GetOptionItemValue(app, item);
    }

    static int ReadChoice(GameLib app, int place, int count)
    {
        if (place < 0)
            return 0;
        var value = Math.Clamp((int)app.sys_save[place], 0, count - 1);
        app.sys_save[place] = (sbyte)value;
        return value;
    }

    public void SetOptionItemValue(GameLib app, int itemID, int value)
    {
        var place = GDAT.sys_sav_tbl[itemID];
        if (place < 0)
            return;
        var isChanged = app.sys_save[place] != value;
        app.sys_save[place] = (sbyte)value;
        if (!isChanged || place != SysByte.Language)
            return;
        CHK_GSYS.setLanguage(value == 0 ? 0 : 1, 0);
        SaveSystemRecord(app);
    }

    /// <summary>The value's text.</summary>
    public string GetOptionButtonText(GameLib app, int itemID)
    {
        var texts = itemID == Option.Quality ? graphicOptionText : MSTR.opt_dat_str[itemID];
        return GetOptionItemValue(app, itemID) is var value && value < texts.Length ? texts[value] : "";
    }

    /// <summary>Sets a value, stores it and has it take effect. With <paramref name="direct"/> idx is an option, not a row.</summary>
    public void SetOptionDat(GameLib app, int idx, int dat, bool direct)
    {
        var item = direct ? idx : GetOptionDatIdx(app, idx);
        switch (item)
        {
            case < 0:
                return;
            case Option.VolumeReset when dat == 0:
                spc_setting_flg = AfterOption.Nothing;
                return;
            case Option.VolumeReset:
                spc_setting_flg = AfterOption.VolumesReset;
                SetOptionDat(app, Option.MusicVolume, Option.UsualVolume, true);
                SetOptionDat(app, Option.EffectVolume, Option.UsualVolume, true);
                return;
            case Option.Quality:
                spc_setting_flg = AfterOption.OpenQuality;
                return;
            case Option.Difficulty when IsTitleShown(app):
                spc_setting_flg = AfterOption.Refused;
                return;
            case Option.PadPlace:
                spc_setting_flg = AfterOption.PlacePad;
                return;
            case Option.PadButtons:
                spc_setting_flg = AfterOption.OpenButtons;
                return;
        }
        if (GDAT.sys_sav_tbl[item] is not (>= 0 and var place) || dat == GetOptionItemValue(app, item))
            return;
        SetOptionItemValue(app, item, Math.Clamp(dat, 0, GDAT.opt_idx_cnt[item] - 1));
        SaveSystemRecord(app);
        ApplyOption(app, place);
    }

    void ApplyOption(GameLib app, int place)
    {
        var value = app.sys_save[place];
        switch (place)
        {
            case SysByte.MusicVolume:
                snd_vol_chg(app);
                bgm_req(app, shared_data.bgm_no, 0); // it does not play yet when it was asked for without a volume
                break;
            case SysByte.EffectVolume or SysByte.VoiceVolume:
                snd_vol_chg(app);
                PlayTestSound(app);
                break;
            case SysByte.Vibration when value != 0:
                vib_time_set(app, 6);
                break;
            case SysByte.TextSpeed:
                txt_spd_chg(app);
                break;
            case SysByte.Difficulty:
                app.scr_flg[Flg.Difficulty] = value;
                break;
            case SysByte.MoveMode:
                app.sys_save[value >= MoveMode.Stick ? SysByte.PadSize : SysByte.TapVariant] = (sbyte)(value >= MoveMode.Stick ? value - MoveMode.Stick : value);
                SaveSystemRecord(app);
                app.event_after_chk_time = 1;
                break;
            case SysByte.MenuStaysOpen:
                app.menu_open_flg = value != 0 && !IsTitleShown(app);
                break;
        }
    }

    /// <summary>Lets the player hear the new volume, not with every step of the scale.</summary>
    void PlayTestSound(GameLib app)
    {
        const double Pause = 0.15;
        var now = Runtime.Current.Clock.Now();
        if (now < option_se_dt && option_se_dt - now <= TimeSpan.FromSeconds(Pause)) // the clock may have been set back
            return;
        option_se_dt = now.AddSeconds(Pause);
        PlayMenuSound(app);
    }

    // How the player moves

    public bool IsMoveKeyModePadBig(GameLib app) => app.sys_save[SysByte.MoveMode] == 3;
    public bool IsMoveKeyModePadSmall(GameLib app) => app.sys_save[SysByte.MoveMode] == 4;
    public bool IsKeyPad(GameLib app) => app.sys_save[SysByte.KeyCursor] != 0;

    /// <summary>Volumes in percent, of the music and of the effects.</summary>
    public float SndVolGet(GameLib app) => app.sys_save[SysByte.MusicVolume];
    public float SeVolGet(GameLib app) => app.sys_save[SysByte.EffectVolume];
}
