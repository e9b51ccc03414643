namespace RoREZ.Utility;

/// <summary>The same for the skill screens: a character, a kind of skills, a skill or none, and whether a battle runs.</summary>
public static class Skill
{
    const int Nothing = 0xFFF, Battle = 1 << 23;

    public static int ChrType2Phase(int charId, int type, int skillId, bool isBattle)
        => charId & 0xF | (skillId < 0 ? Nothing : skillId & Nothing) << 4 | (type & 0x7F) << 16 | (isBattle ? Battle : 0);

    /// <summary>Answers whether a battle runs.</summary>
    public static bool Phase2ChrType(int phase, out int charId, out int type, out int skillId)
    {
        (charId, type, skillId) = (phase & 0xF, phase >> 16 & 0x7F, phase >> 4 & Nothing);
        if (skillId == Nothing)
            skillId = -1;
        return (phase & Battle) != 0;
    }
}
