using static GDATA.GDAT;

namespace DollSystem;

/// <summary>Chances in percent that a doll acts, each with the battery that it takes.</summary>
file static class Eagerness
{
    public const int LeastOfSupporters = 50;

    public static readonly (int AboveBattery, int Chance)[] Steps = [(84, 100), (69, 85), (49, 65), (24, 45), (0, 33)];
}

/// <summary>Each character's doll: what it carries, its battery and when it acts. The forms with Idx take a place in the battle.</summary>
public static partial class DollCtrl
{
    public const int
        EQUIP_MAX = 6, ECHIP_EQU_MAX = 3, EQUIP_REMOVE = -1, EQUIP_NULL = -1, DEFAULT_SKILL = 143,
        DOLL_BASE_BATTERY = 1000, ITEM_EFFECT_ADD_BATTERY = 100, USE_BATTERY = 100;

    /// <summary>What a doll is good at.</summary>
    public const int DSTANCE_ATTACK = 0, DSTANCE_HEAL = 1, DSTANCE_SUPPORT = 2;

    /// <summary>Places in <see cref="stateTbl"/>.</summary>
    public const int
        ANIME_IDX_RESET = 0, ANIME_IDX_DYING = 1, ANIME_IDX_DEATH_ON = 2, ANIME_IDX_DEATH_OFF = 3, ANIME_IDX_OPTION = 4,
        ANIME_IDX_DEATH_IDLE = 5;

    public static readonly string[] stateTbl = ["reset", "Dying", "Death_on", "Death_off", "op", "Death_Idle"];

    /// <summary>Places for a skill, a shape and chips.</summary>
    public enum Equip { Skill, Skin, Parts00, Parts01, Parts02, Parts03, Max }

    static gameSystem gs => Glb.Wk.game_system;

    static gameSystem.GameLib app => gs.gameLibWork;

    /// <summary>The rules always ask the game that runs.</summary>
    public static void Init() { }

    /// <summary>Dolls at the start of a game: empty, and charged.</summary>
    public static void DataInit()
    {
        app.scr_hensu.AsSpan(Hensu.DollParts, EQUIP_MAX * Hensu.PartySlots).Fill(EQUIP_NULL);
        app.scr_hensu.AsSpan(Hensu.DollBattery, Hensu.PartySlots).Fill(DOLL_BASE_BATTERY);
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            gs.DollModelDelete(app, chr); // those of the game before may have had other shapes
    }

    /// <summary>The story has given dolls to the party.</summary>
    public static bool IsDollEnable() => gs.CheckDollEnable(app);
    public static int GetDollNumber(int chrID) => gs.GetDollNumber(app, chrID, false);

    /// <summary>The number by which its figure knows a state of <see cref="stateTbl"/>; -1 for none.</summary>
    public static int GetAnimeHash(int index) => (uint)index < (uint)stateTbl.Length ? Valtena.Engine.Animator.Hash(stateTbl[index]) : -1;

    static bool HasDoll(int chr) => (uint)chr < Hensu.PartySlots;

    /// <summary>The character at a place in the battle; -1 for nobody.</summary>
    static int Owner(int index) => (uint)index < Hensu.PartySlots ? gs.GetCharaID(app, index) : -1;

    // What it carries

    static ref short Slot(int chr, int place) => ref app.scr_hensu[Hensu.DollParts + EQUIP_MAX * chr + place];

    /// <summary>The item in a place; -1 without one.</summary>
    public static int GetEquip(int chrID, int equIdx) => HasDoll(chrID) && (uint)equIdx < EQUIP_MAX ? Slot(chrID, equIdx) : EQUIP_NULL;

    /// <summary>Puts an item there that the party has, or none (-1). What was there goes back to the others.</summary>
    public static void SetEquip(int chrID, int equIdx, int value)
    {
        const int Equipped = 11;
        if (!HasDoll(chrID) || (uint)equIdx >= EQUIP_MAX)
            return;
        ref var slot = ref Slot(chrID, equIdx);
        if (value != EQUIP_REMOVE && value != slot && gs.item_get(app, value) < 1)
            return;
        if (slot != EQUIP_NULL)
            gs.TakeBack(app, slot);
        slot = (short)value;
        if (value != EQUIP_REMOVE)
        {
            gs.AddItem(app, value, -1);
            gs.PanelMissionCounterAdd(app, Equipped, 1);
        }
        if (GetBattery(chrID) > GetBatteryMaxPercent(chrID))
            SetBattery(chrID, GetBatteryMax(chrID));
        if (equIdx == (int)Equip.Skin)
            gs.ReleaseFigure(chrID + ModelSlot.Dolls, chrID + ModelSlot.DollShadows);
    }

    /// <summary>Its skill, and the chip that brings it.</summary>
    public static (int Skill, int Item) GetEquipSkill(int chrID)
        => GetEquip(chrID, (int)Equip.Skill) is >= ItemNumbers.SkillChips and < ItemNumbers.EquipmentChips and var chip ? (item_dat_tbl[chip][3], chip) : (DEFAULT_SKILL, EQUIP_NULL);

    /// <summary>The place that a button of the screen shows.</summary>
    public static Equip GetEquipLabel(int index) => index switch
    {
        0 => Equip.Parts00,
        1 => Equip.Parts01,
        2 => Equip.Parts02,
        3 => Equip.Skill,
        _ => Equip.Skin,
    };

    /// <summary>An effect of its chips, added up. In a fight most of them work during the doll's own action only.</summary>
    public static int CheckEquipKouka(int chrID, DollEffect kouka)
    {
        if (app.battle_flg && !gs.IsDollAction(app) && kouka is not (DollEffect.DOLL_BATTERY_UP or DollEffect.DOLL_ACTION_PER_UP
            or DollEffect.DOLL_ACTION_SENSEI or DollEffect.DOLL_REACTION or DollEffect.DOLL_OWNER_KASOKU or DollEffect.DOLL_KYOUSEI_STANCE_EFFECT))
            return 0;
        return SumOfChips(chrID, kouka);
    }

    static int SumOfChips(int chrID, DollEffect kouka)
    {
        if (!HasDoll(chrID))
            return 0;
        var sum = 0;
        for (var place = (int)Equip.Parts00; place <= (int)Equip.Parts03; place++)
            if (Slot(chrID, place) - ItemNumbers.EquipmentChips is var chip && (uint)chip < (uint)chip_soubi_kouka_tbl.Length)
                foreach (var effect in chip_soubi_kouka_tbl[chip].data)
                    sum += effect.kouka == kouka ? effect.value : 0;
        return sum;
    }

    public static int CheckEquipKoukaIdx(int index, DollEffect kouka) => gs.IsBtlPlayer(app, index) ? CheckEquipKouka(Owner(index), kouka) : 0;

    // Battery, in percent or in tenths of it

    /// <summary>In percent; the last tenths show as 1.</summary>
    public static int GetBattery(int chrID) => !HasDoll(chrID) ? 0 : app.scr_hensu[Hensu.DollBattery + chrID] is var tenths && tenths is > 0 and < 10 ? 1 : tenths / 10;
    public static int GetBatteryIdx(int index) => GetBattery(Owner(index));

    /// <summary>The most it can hold, in tenths, with its chips and what the party has.</summary>
    public static int GetBatteryMax(int chrID)
    {
        const int BigBatteries = 520;
        var more = CheckEquipKouka(chrID, DollEffect.DOLL_BATTERY_UP) + (gs.item_get(app, BigBatteries) > 0 ? ITEM_EFFECT_ADD_BATTERY : 0);
        return DOLL_BASE_BATTERY + Math.Max(more, 0) * DOLL_BASE_BATTERY / 100;
    }

    public static int GetBatteryMaxPercent(int chrID) => GetBatteryMax(chrID) / 10;

    public static void SetBattery(int chrID, int num)
    {
        if (HasDoll(chrID))
            app.scr_hensu[Hensu.DollBattery + chrID] = (short)Math.Clamp(num, 0, GetBatteryMax(chrID));
    }

    public static void SetBatteryIdx(int index, int num) => SetBattery(Owner(index), num);

    public static void AddBattery(int chrID, int add)
    {
        if (HasDoll(chrID))
            SetBattery(chrID, app.scr_hensu[Hensu.DollBattery + chrID] + add);
    }

    public static void AddBatteryIdx(int index, int add) => AddBattery(Owner(index), add);
    public static void AddBatteryPercent(int chrID, int add) => AddBattery(chrID, add * DOLL_BASE_BATTERY / 100);
    public static void AddBatteryPercentIdx(int index, int add) => AddBatteryPercent(Owner(index), add);

    /// <summary>Takes what an action costs; with zeroChk a chip may spare it.</summary>
    public static void ActionUseBatteryIdx(int index, bool zeroChk)
    {
        var spared = zeroChk ? CheckEquipKoukaIdx(index, DollEffect.DOLL_BATTERY_USE_ZERO) : 0;
        if (gameSystem.srnd(app) % 100 >= spared)
            AddBatteryIdx(index, Math.Min(CheckEquipKoukaIdx(index, DollEffect.DOLL_USE_BATTERY_DOWN) - USE_BATTERY, -1));
    }

    // In battle

    /// <summary>Throws the dice whether it acts: the fuller the battery, the more often.</summary>
    public static bool CheckAction(int chrID)
    {
        var battery = GetBattery(chrID);
        if (battery == 0)
            return false;
        var chance = CheckEquipKouka(chrID, DollEffect.DOLL_ACTION_PER_UP);
        foreach (var step in Eagerness.Steps)
            if (battery > step.AboveBattery)
            {
                chance += step.Chance;
                break;
            }
        if (chance < Eagerness.LeastOfSupporters && IsSkillMatchBonusChr(chrID, DSTANCE_SUPPORT))
            chance = Eagerness.LeastOfSupporters;
        return gameSystem.srnd(app) % 100 < chance;
    }

    /// <summary>What a character's doll is good at.</summary>
    static int StanceOf(int chr) => chr switch
    {
        0 or 2 => DSTANCE_ATTACK,
        1 or 5 => DSTANCE_HEAL,
        _ => DSTANCE_SUPPORT,
    };

    /// <summary>The doll is good at something, and its skill is of that kind.</summary>
    public static bool IsSkillMatchBonusChr(int chrID, int chkStance)
    {
        if (!HasDoll(chrID) || StanceOf(chrID) != chkStance)
            return false;
        var skill = GetEquipSkill(chrID).Skill;
        var kind = skill_data_tbl[skill][SkillColumn.Kind] switch
        {
            < SkillKind.Heals => DSTANCE_ATTACK,
            SkillKind.Heals or SkillKind.StruckOnce3 => DSTANCE_HEAL,
            SkillKind.Supports when gs.IsSkillFlgSame(skill, SkillEffect.GivesHpOrGp) => DSTANCE_HEAL,
            _ => DSTANCE_SUPPORT,
        };
        return kind == chkStance || CheckEquipKouka(chrID, DollEffect.DOLL_KYOUSEI_STANCE_EFFECT) == kind + 1;
    }

    public static bool IsSkillMatchBonusChrIdx(int index, int chkStance) => IsSkillMatchBonusChr(Owner(index), chkStance);

    /// <summary>The range of its skill with the chips.</summary>
    public static int GetSkillRange(int chrID, int skillID)
    {
        var (hasRow, hasColumn) = (SumOfChips(chrID, DollEffect.DOLL_KOUKA_TATE) != 0, SumOfChips(chrID, DollEffect.DOLL_KOUKA_YOKO) != 0);
        return hasColumn && hasRow || SumOfChips(chrID, DollEffect.DOLL_KOUKA_ZEN) != 0 ? SkillRange.Side
            : SumOfChips(chrID, DollEffect.DOLL_KOUKA_CROSS) != 0 ? SkillRange.Cross
            : hasColumn ? SkillRange.Column
            : hasRow ? SkillRange.Row
            : skill_data_tbl[skillID][SkillColumn.Range];
    }

    public static int GetSkillRangeIdx(int index, int skillID) => GetSkillRange(Owner(index), skillID);

    /// <summary>What its action keeps: skill, kind and cell, -1 for none; whether the target is left to chance.</summary>
    public static int keepSkillIdx { get; private set; } = -1;
    public static int keepKoudou { get; private set; } = -1;
    public static int keepArea { get; private set; } = -1;
    public static bool targetRan { get; private set; }

    /// <summary>It has joined while the battle was under way.</summary>
    public static bool btlInRun { get; private set; }

    static int reactionCount, reactionMax;

    /// <summary>Forgets the last action; actIdx is about to act, -1 for nobody.</summary>
    public static void BtlWorkInit(int actIdx)
    {
        keepSkillIdx = keepKoudou = keepArea = -1;
        targetRan = false;
        reactionCount = 0;
        reactionMax = actIdx != -1 && CheckEquipKoukaIdx(actIdx, DollEffect.DOLL_REACTION) > 0 ? 1 : 0;
    }

    /// <summary>It may still react.</summary>
    public static bool IsReactionCheck() => reactionCount < reactionMax;
    public static void ReactionCountAdd() => reactionCount = Math.Min(reactionCount + 1, reactionMax);
    public static void SetKeepSkillIdx(int idx) => keepSkillIdx = idx;
    public static void SetKeepKoudou(int koudou) => keepKoudou = koudou;
    public static void SetKeepArea(int area) => keepArea = area;
    public static void SetTargetRan(bool isRandom = true) => targetRan = isRandom;
    public static void SetBtlInRun(bool value) => btlInRun = value;
}
