namespace RoREZ.Utility;

/// <summary>The colour of a character's hit points.</summary>
public static class CharaStatus
{
    public const int HP_COL_NORMAL = 0xFFFFFF, HP_COL_DEAD = 0x808080, HP_COL_DYING = 0xFF7D7D;

    public static int GetCharaHpRgb(int hpPoint, int hpMax)
        => hpPoint < 1 ? HP_COL_DEAD : hpPoint < hpMax * 20 / 100 ? HP_COL_DYING : HP_COL_NORMAL;
}
