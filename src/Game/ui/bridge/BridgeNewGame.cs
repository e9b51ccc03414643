using CGSYS;
using RoREZ;
using RoREZ.Config;
using Slb;
using Valtena.Engine;
using static GDATA.GDAT;
using static MENUSTR.MSTR;

/// <summary>Places in the list of options.</summary>
file static class NewGameOption
{
    public const int Difficulty = 0, Quality = 1;
}

/// <summary>The options that a new game asks for, and its start.</summary>
public partial class gameSystem
{
    /// <summary>Opens the screen with the options. All but the difficulty are as they were left.</summary>
    public void start_menu_init(GameLib app)
    {
        if (app.titleLogoObj is { } logo)
            logo.Active = false;
        app.startOptionIdx = 0;
        app.sftKeyChg = 2;
        app.title_jump = 1;
        SetNewGameOption(app, NewGameOption.Difficulty, 1);
        for (var index = 1; index < startOptionTbl.Length; index++)
        {
            var item = startOptionTbl[index];
            app.startOptionData[index] = (sbyte)Math.Clamp((int)app.sys_save[sys_sav_tbl[item]], 0, opt_idx_cnt[item] - 1);
        }
        if (Bridge.Instance.IsActive)
            return;
        Bridge.Instance.FadeSpeed = 10;
        Bridge.Instance.RoREZBegin(EPrefab.Title06_newgame00, 0, 0, ETransition.FadeLayer);
    }

    /// <summary>Name and value of an option.</summary>
    public string[] GetNewGameOptionLabel(GameLib app, int index)
    {
        var option = startOptionTbl[index];
        var value = app.startOptionData[index];
        return [opt_idx_str[option], index == NewGameOption.Quality ? graphicOptionText[value] : opt_dat_str[option][value]];
    }

    /// <summary>What the value of an option means, in two lines; behind the last option, what happens now.</summary>
    public string[] GetNewGameOpitonSetumeiArray(GameLib app, int index)
    {
        if (index >= startOptionTbl.Length)
            return ["ストーリー開始", "設定は『メニュー』⇒『システム』⇒『オプション』からいつでも変更できます。"];
        var value = app.startOptionData[index];
        return [startOptionSetumei[index][2 * value], startOptionSetumei[index][2 * value + 1]];
    }

    public bool IsGraphicSettingButtonSelect(int index) => index == NewGameOption.Quality;

    /// <summary>The player has put the quality together himself: only the options screen may change that.</summary>
    public bool IsGraphicSettingCustom(GameLib app) => app.sys_save[SysByte.Quality] == 3;

    /// <summary>Steps an option to its next or previous value; behind the last option, starts the game.</summary>
    public void SelectNewGame(GameLib app, int index, bool isAdd)
    {
        if (index >= startOptionTbl.Length)
        {
            Title06_newgame00_View.newGame_start = true;
            SetNewGameStart(app);
            return;
        }
        var count = opt_idx_cnt[startOptionTbl[index]] - (index == NewGameOption.Quality ? 1 : 0);
        SetNewGameOption(app, index, (app.startOptionData[index] + (isAdd ? 1 : count - 1)) % count);
    }

    static void SetNewGameOption(GameLib app, int index, int value)
    {
        app.startOptionData[index] = (sbyte)value;
        app.sys_save[sys_sav_tbl[startOptionTbl[index]]] = (sbyte)value;
        if (index == NewGameOption.Difficulty)
            app.scr_flg[Flg.Difficulty] = (sbyte)value;
    }

    /// <summary>Leaves the title and begins the story with its first map.</summary>
    void SetNewGameStart(GameLib app)
    {
        setRecord(app, SystemRecord, app.sys_save, GameLib.SystemRecordLength);
        app.qualityLevelSetFlg = true;
        app.title_jump = 0;
        snd_stop(app, AudioTable.CH_BGM);
        FreeTitlePictures(app);
        game_data_init(app);
        app.scr_flg[Flg.Difficulty] = app.sys_save[SysByte.Difficulty];
        CHK_GSYS.setQuality(app.sys_save[SysByte.Quality]);
        app.map_name_cancel = 0;
        app.map_name_idx = app.scr_hensu[Hensu.MapName] == 999 ? (short)0 : app.scr_hensu[Hensu.MapName];
        app.map_name_idx2 = app.scr_hensu[Hensu.MapArea];
        MapNameReset(app);
        app.battle_flg = app.isSaveOffered = false;
        app.sftKeyChg = 0;
        app.gamPha = Pha.MapLoad;
        app.image_ptn[1] = (short)(app.scr_hensu[Hensu.Leader] + 121);
        app.suspendTime = 0;
        app.startGameTime = (long)Runtime.Current.Clock.RealSinceStart() * 1000;
        app.keepGmeTime = now_get_game_time(app); // the ice room's lock counts on from here
        msg_rireki_init(app);
        m_hatakeClass.HatakeDataInit();
    }
}
