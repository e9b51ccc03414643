namespace DollSystem;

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

    public static void Init() { } // later: binds the rules to the core that has just started
    public static void DataInit() { } // later: dolls at the start of a game
    public static bool IsDollEnable() => false; // later: asks the story
    public static int GetDollNumber(int chrID) => -1; // later: the doll's number
    public static int GetAnimeHash(int index) => -1; // later: number of an animation's state

    // What it carries
    public static int GetEquip(int chrID, int equIdx) => EQUIP_NULL; // later: the item in a place
    public static void SetEquip(int chrID, int equIdx, int value) { } // later: changes it and the stock
    public static (int Skill, int Item) GetEquipSkill(int chrID) => (DEFAULT_SKILL, EQUIP_NULL); // later: by the chip
    public static Equip GetEquipLabel(int index) => Equip.Parts00; // later: the place that a button of the screen shows
    public static int CheckEquipKouka(int chrID, DollEffect kouka) => 0; // later: adds up an effect of the chips
    public static int CheckEquipKoukaIdx(int index, DollEffect kouka) => 0; // later: the same

    // Battery, in percent or in tenths of it
    public static int GetBattery(int chrID) => 0; // later: in percent
    public static int GetBatteryIdx(int index) => 0; // later: in percent
    public static int GetBatteryMax(int chrID) => DOLL_BASE_BATTERY; // later: in tenths, with the chips
    public static int GetBatteryMaxPercent(int chrID) => GetBatteryMax(chrID) / 10;
    public static void SetBattery(int chrID, int num) { } // later: in tenths
    public static void SetBatteryIdx(int index, int num) { } // later: in tenths
    public static void AddBattery(int chrID, int add) { } // later: in tenths
    public static void AddBatteryIdx(int index, int add) { } // later: in tenths
    public static void AddBatteryPercent(int chrID, int add) { } // later: in percent
    public static void AddBatteryPercentIdx(int index, int add) { } // later: in percent
    public static void ActionUseBatteryIdx(int index, bool zeroChk) { } // later: what an action takes

    // In battle
    public static bool CheckAction(int chrID) => false; // later: throws the dice whether it acts
    public static bool IsSkillMatchBonusChr(int chrID, int chkStance) => false; // later: whether its skill is what it is good at
    public static bool IsSkillMatchBonusChrIdx(int index, int chkStance) => false; // later: the same
    public static int GetSkillRange(int chrID, int skillID) => 0; // later: the range of its skill with the chips
    public static int GetSkillRangeIdx(int index, int skillID) => 0; // later: the same

    /// <summary>What its action keeps: skill, kind and cell, -1 for none; whether the target is left to chance.</summary>
    public static int keepSkillIdx { get; private set; } = -1;
    public static int keepKoudou { get; private set; } = -1;
    public static int keepArea { get; private set; } = -1;
    public static bool targetRan { get; private set; }

    /// <summary>A battle is under way.</summary>
    public static bool btlInRun { get; private set; }

    public static void BtlWorkInit(int actIdx) { } // later: forgets the last action
    public static bool IsReactionCheck() => false; // later: whether it may still react
    public static void ReactionCountAdd() { } // later: it has reacted
    public static void SetKeepSkillIdx(int idx) => keepSkillIdx = idx;
    public static void SetKeepKoudou(int koudou) => keepKoudou = koudou;
    public static void SetKeepArea(int area) => keepArea = area;
    public static void SetTargetRan(bool isRandom = true) => targetRan = isRandom;
    public static void SetBtlInRun(bool value) => btlInRun = value;
}
