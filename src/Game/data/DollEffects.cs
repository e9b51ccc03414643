namespace DollSystem;

/// <summary>What a chip does for the doll that carries it.</summary>
public enum DollEffect
{
    DOLL_BATTERY_UP,
    DOLL_BATTERY_USE_ZERO,
    DOLL_KOUKA_TATE,
    DOLL_KOUKA_YOKO,
    DOLL_KOUKA_ZEN,
    DOLL_KOUKA_CROSS,
    DOLL_ACTION_PER_UP,
    DOLL_ACTION_SENSEI,
    DOLL_REACTION,
    DOLL_SKILL_IRYOKU_UP,
    DOLL_REF_STATUS_UP,
    DOLL_ATK_POI_HUYO,
    DOLL_ATK_SLEEP_HUYO,
    DOLL_ATK_MAHI_HUYO,
    DOLL_ATK_KURAYAMI_HUYO,
    DOLL_ATK_CRITICAL,
    DOLL_CRITICAL_DAM_UP,
    DOLL_OWNER_KASOKU,
    DOLL_IJYOU_HEAL,
    DOLL_DAM_ZOKU_YUURI,
    DOLL_REACTION_BATTERY_ZERO,
    DOLL_REF_STATUS_ADD_SPD,
    DOLL_SET_KOUCHOKU,
    DOLL_KYOUSEI_STANCE_EFFECT,
    DOLL_USE_BATTERY_DOWN,
}

/// <summary>One effect of a chip and its strength.</summary>
public sealed class DollEffectData(DollEffect kouka, short value)
{
    public DollEffect kouka { get; } = kouka;

    public short value { get; } = value;
}

/// <summary>All effects of one chip.</summary>
public sealed class DollEffectDataTbl(DollEffectData[] data)
{
    public DollEffectData[] data { get; } = data;
}
