using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>The system's services as screens see them.</summary>
public sealed partial class System
{
    /// <summary>Name and value of an option of a new game.</summary>
    public string[] GetNewGameOptionLabel(int index) => gs.GetNewGameOptionLabel(app, index);

    public string[] GetNewGameOpitonSetumeiArray(int index) => gs.GetNewGameOpitonSetumeiArray(app, index);

    public void SelectNewGame(int index, bool add) => gs.SelectNewGame(app, index, add);

    public bool IsGraphicSettingButtonSelect(int index) => gs.IsGraphicSettingButtonSelect(index);

    public bool IsGraphicSettingCustom() => gs.IsGraphicSettingCustom(app);

    /// <summary>How far cursors and arrows sway now.</summary>
    public float GetCursorMove() => app.curMov;

    // What the party owns
    public int Gold => Bridge.Menu.Money;
    public int GuildPoint => Bridge.Menu.GuildPoint;
    public int KakinPoint => Bridge.Menu.KakinPoint;
    public int TicketPoint => gs.GetTicket(app);
    public int Stone1 => gs.GetStone1(app);
    public int Stone2 => gs.GetStone2(app);
    public int Stone3 => gs.GetStone3(app);
    public int Stone4 => gs.GetStone4(app);
    public int Stone5 => gs.GetStone5(app);
    public int Stone6 => gs.GetStone6(app);

    public TimeSpan PlayTime => TimeSpan.FromSeconds(gs.now_get_game_time(app) / 1000);

    /// <summary>Better drops for an hour, and what is left of it.</summary>
    public bool IsDropItemUse() => gs.drop_item_use_time_chk(app);
    public TimeSpan DropTime => TimeSpan.Zero; // later: by the play time

    // Boxes and messages
    public void SetTboxAnswer(int answer) => app.TboxAnswer = answer;
    public int GetScrMsgWait() => app.scr_msg_wait;
    public int GetScrMsgCursor() => -1; // later: the choice under the cursor
    public bool GetScrMsgCursorActive(int idx) => false; // later: while keys are in use
    public int GetTxtSpeed() => app.sys_save[SysByte.TextSpeed];
    public int GetTboxMsgPutCnt() => app.scr_msg_put_cnt / 20;
    public bool BoxKaraChk() => false; // later: by a flag

    /// <summary>The story keeps a part of the menu closed, and why.</summary>
    public bool IsMenuLock(int tabIdx) => false; // later: by the story
    public string GetMenuLockMsg(int tabIdx) => ""; // later: by the story

    public void PanelMissionCounterAdd(int missionNo, int add) => Bridge.Menu.PanelMissionCounterAdd(missionNo, add);

    // How strongly the pad and other buttons show, in percent
    public int GetPadAlpha() => app.sys_save[SysByte.PadAlpha];
    public int GetKeyAlpha() => app.sys_save[SysByte.ButtonAlpha];
    public void AddPadAlpha() { } // later: the next of ten steps
    public void AddKeyAlpha() { } // later: the next of ten steps
    public void ClampToPadPosAreaChk() => gs.ClampToPadPosAreaChk(app);

    /// <summary>The back button says that more follows.</summary>
    public void SetSoftKeyRetMojiNextMode(bool active) => app.isSoftKeyRetMojiNext = active;

    /// <summary>Opens a room again that was closed because the clock was turned.</summary>
    public bool HatakeInjusticeUnLockSelect() => false; // later: at the tenth call, once

    // Quality of the picture
    public string GetQualityText(int index) => gs.GetQualityText(app, index);
    public int GetQualitySelectMax(int idx) => gs.GetQualitySelectMax(app, idx);
    public int GetQualitySaveValue(int index) => gs.GetQualitySaveValue(app, index);
    public void SetQualityState(int index, int dat) => gs.SetQualityState(app, index, dat);
    public string[] GetQualitySetumei(int idx) => gs.GetQualitySetumei(app, idx);
    public void SetQualityBackFlg(bool ret) => gs.SetQualityBackFlg(app, ret);
    public string GetKoumokuText(int index) => ""; // later: the item's name
    public int GetQualityData(int qualityIndex, int index) => 0; // later: what a preset sets

    public Sprite? GetETabIcon(Utility.ETabType type) => null; // later: by the kind of tab

    public string[] GetTwitterReqText(int mode) => [];
}
