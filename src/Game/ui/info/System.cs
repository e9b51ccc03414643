using GDATA;
using MENUSTR;
using RoREZ.Utility;
using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Entries of the main menu that the story keeps closed at first, and the condition that opens them.</summary>
file static class MenuTab
{
    public const int Dolls = 1, Craft = 2, Shop = 4, DollsOpen = 28, CraftOpens = 29;
}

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
    public TimeSpan DropTime
    {
        get
        {
            const int Lasts = 3600;
            var start = app.scr_hensu.AsSpan(Hensu.DropBoostStart, 3);
            return TimeSpan.FromSeconds(Math.Max(start[0] * 3600 + start[1] * 60 + start[2] + Lasts - gs.now_get_game_time(app) / 1000, 0));
        }
    }

    // Boxes and messages
    public void SetTboxAnswer(int answer) => app.TboxAnswer = answer;
    public int GetScrMsgWait() => app.scr_msg_wait;

    /// <summary>The choice under the cursor, -1 while there is none.</summary>
    public int GetScrMsgCursor()
    {
        const int IsThere = 2;
        return (uint)app.sel_idx < (uint)app.uin_posi.Length && app.uin_posi[app.sel_idx][IsThere] != 0 ? app.sel_idx : -1;
    }

    /// <summary>A choice glows: under the cursor of keys, and all of them for a moment after one was taken.</summary>
    public bool GetScrMsgCursorActive(int idx) => app.scr_msg_sel_wait > 0 || (idx == app.sel_idx && Bridge.IsKeyInput);
    public int GetTxtSpeed() => app.sys_save[SysByte.TextSpeed];
    public int GetTboxMsgPutCnt() => app.scr_msg_put_cnt / 20;

    /// <summary>The whole message is there.</summary>
    public bool ChkMsgCntMax() => app.scr_msg_put_cnt >= app.scr_msg_cnt_max || GetTxtSpeed() == 2;

    /// <summary>The opened box is empty.</summary>
    public bool BoxKaraChk() => app.scr_flg[Flg.BoxCheck] == 3;

    /// <summary>The story keeps a part of the menu closed, and why.</summary>
    public bool IsMenuLock(int tabIdx) => tabIdx == MenuTab.Shop ? gs.IsEnding(app) : IsMenuTextLock(tabIdx);

    /// <summary>The same for those whose name is hidden, too.</summary>
    public bool IsMenuTextLock(int tabIdx) => tabIdx switch
    {
        MenuTab.Dolls => !gs.StoryHensuChk(app, MenuTab.DollsOpen),
        MenuTab.Craft => !gs.StoryHensuChk(app, MenuTab.CraftOpens),
        _ => false,
    };

    public string GetMenuLockMsg(int tabIdx)
    {
        const int PremiumStone = 514;
        return tabIdx switch
        {
            MenuTab.Dolls => "ドール管理はストーリー５進行中に解放されます。",
            MenuTab.Craft => "クラフトはストーリー５進行中に解放されます。",
            MenuTab.Shop => gs.GetItemName(app, PremiumStone) + "ショップは現在利用できません。",
            _ => "",
        };
    }

    /// <summary>Nothing was saved yet; saving is forbidden now.</summary>
    public bool IsLoadLock() => app.ttlDsp == 0;
    public bool IsSaveLock() => app.scr_hensu[Hensu.SaveLock] != 0;

    public void PanelMissionCounterAdd(int missionNo, int add) => Bridge.Menu.PanelMissionCounterAdd(missionNo, add);

    // How strongly the pad and other buttons show, in percent
    public int GetPadAlpha() => app.sys_save[SysByte.PadAlpha];
    public int GetKeyAlpha() => app.sys_save[SysByte.ButtonAlpha];
    public void AddPadAlpha() => gs.StrengthenOption(app, SysByte.PadAlpha);
    public void AddKeyAlpha() => gs.StrengthenOption(app, SysByte.ButtonAlpha);
    public void ClampToPadPosAreaChk() => gs.ClampToPadPosAreaChk(app);

    /// <summary>The back button says that more follows.</summary>
    public void SetSoftKeyRetMojiNextMode(bool active) => app.isSoftKeyRetMojiNext = active;

    /// <summary>Opens a room again that was closed because the clock was turned: at the tenth call, once for ever.</summary>
    public bool HatakeInjusticeUnLockSelect()
    {
        const int Calls = 10;
        var save = app.sys_save;
        if (save[SysByte.FarmPardoned] != 0 || (save[SysByte.ClockChanges] == 0 && save[SysByte.FarmLocked] == 0) || ++app.hatakeResetTapCount < Calls)
            return false;
        save[SysByte.FarmPardoned] = 1;
        save[SysByte.FarmLocked] = save[SysByte.ClockChanged] = save[SysByte.ClockChanges] = save[SysByte.ClockChangesSeen] = 0;
        app.hatakeResetTapCount = 0;
        gs.SaveSystemRecord(app);
        return true;
    }

    // Quality of the picture
    public string GetQualityText(int index) => gs.GetQualityText(app, index);
    public int GetQualitySelectMax(int idx) => gs.GetQualitySelectMax(app, idx);
    public int GetQualitySaveValue(int index) => gs.GetQualitySaveValue(app, index);
    public void SetQualityState(int index, int dat) => gs.SetQualityState(app, index, dat);
    public string[] GetQualitySetumei(int idx) => gs.GetQualitySetumei(app, idx);
    public void SetQualityBackFlg(bool ret) => gs.SetQualityBackFlg(app, ret);
    public string GetKoumokuText(int index) => MSTR.opt_quality_text_tbl[index];

    /// <summary>What a preset sets.</summary>
    public int GetQualityData(int qualityIndex, int index) => GDAT.quality_sys_tbl[qualityIndex][index];

    public Sprite? GetETabIcon(ETabType type) => IconOf(type) is >= 0 and var pattern ? Bridge.Sprite.GetSys00(pattern) : null;

    /// <summary>The pattern of a tab's icon; -1 for those with a word or a face.</summary>
    internal static int IconOf(ETabType type) => type switch
    {
        ETabType.Weapon or ETabType.EquipWeapon or ETabType.ShopBugu or ETabType.ShopGuildBugu => 2,
        ETabType.Armor or ETabType.EquipArmor or ETabType.CustomFavArm => 3,
        ETabType.Ornament or ETabType.EquipAce or ETabType.CustomFavAce or ETabType.CraftBoost => 4,
        ETabType.Chip or ETabType.ChipSC or ETabType.ChipEC or ETabType.ChipAC or ETabType.CraftSkillChip or ETabType.CraftExpansionChip
            or ETabType.CraftDollParst => 5,
        ETabType.CustomFavWep1 => 15,
        ETabType.CustomFavWep4 => 16,
        ETabType.CustomFavWep2 => 17,
        ETabType.CustomFavWep3 => 19,
        ETabType.Valuables => 31,
        ETabType.Tactics => 32,
        ETabType.QuestStory => 40,
        ETabType.QuestQuest => 41,
        ETabType.SpcSupplies => 95,
        ETabType.Material => 96,
        ETabType.Procession or ETabType.Formation => 240,
        ETabType.None or ETabType.Magyoku or (>= ETabType.SkillAttributeHi and <= ETabType.SkillSpecial)
            or (>= ETabType.CustomArmMan and <= ETabType.PartyMember) or ETabType.Versatility => -1,
        _ => 0,
    };

    public string[] GetTwitterReqText(int mode) => [];
}
