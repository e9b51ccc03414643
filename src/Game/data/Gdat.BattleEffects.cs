using Valtena.Game.Data;

namespace GDATA;

/// <summary>How attacks and their effects are staged.</summary>
public static partial class GDAT
{
    /// <summary>[member]: effect of the normal attack.</summary>
    public static readonly short[] nor_atk_efe_no_tbl = Table.List<short>(Each.Member);

    /// <summary>[member]: effect of the movement that goes with it, -1 none.</summary>
    public static readonly short[] mov_efe_no = Table.List<short>(Each.Member);

    /// <summary>[member]: frames from the start of the attack to its hit.</summary>
    public static readonly sbyte[][] norAtkWait = Table.Rows<sbyte>(Each.Member, 1);

    /// <summary>Frames before the end at which hits land: row 0 with effects, row 3 without.</summary>
    public static readonly sbyte[][] norAtkDamageTiming = Table.Rows<sbyte>(6, 1, 3);

    /// <summary>[2 x attacker]: place of one who joins an attack, x and z beside the first.</summary>
    public static readonly float[] renkeiHoseiPos = Table.List<float>(12);

    /// <summary>[2 x hit]: place of its number.</summary>
    public static readonly short[] multi_dam_pos = Table.List<short>(2 * DamColumn.PlacesAround);

    /// <summary>[hits / 25]: percent that a hit of a combo adds.</summary>
    public static readonly byte[] hitDamageBonus = Table.List<byte>(..);

    /// <summary>Kinds of numbers that do not raise the combo.</summary>
    public static readonly short[] nonHitCountUpDamFlg = Table.List<short>(..);

    /// <summary>[doll fighter]: its picture as a target.</summary>
    public static readonly short[] tagShoukanIconTbl = Table.List<short>(Each.DollFighter);

    /// <summary>[effect - 5100]: effects that it is made of, each with its delay; -1.</summary>
    public static readonly short[][] anime_link_tbl = Table.Rows<short>(.., 7);

    /// <summary>[skill]: what it shows, and when its hits are seen.</summary>
    public static readonly SkillWorkData[] skill_effects = Table.Records(Each.Skill, SkillWorkData.Read);

    /// <summary>[item that is used in battle]: the same.</summary>
    public static readonly SkillWorkData[] item_effects = Table.Records(Each.UsableItem, SkillWorkData.Read);

    /// <summary>Effects that are kept for their next use.</summary>
    public static readonly int[] liteParticleTbl = Table.List<int>(9);

    /// <summary>[effect of a drawn prize]: frames that it takes when several are drawn.</summary>
    public static readonly int[] gatya_efe_wait_tbl = Table.List<int>(12);

    /// <summary>Frames that the effect of a single prize takes.</summary>
    public static readonly short gatya_efe_wait_time = Table.Value<short>();

    /// <summary>[step]: shift of the map while it shakes.</summary>
    public static readonly sbyte[][] shake_pos_tbl = Table.Rows<sbyte>(.., 2);

    /// <summary>[kind of light]: point light of an effect on the party's side, x, y, z.</summary>
    public static readonly float[][] efePointLightPosTbl = Table.Rows<float>(12, 3);

    /// <summary>[kind of light]: the same on the enemies' side.</summary>
    public static readonly float[][] efePointLightPosEmyTbl = Table.Rows<float>(12, 3);
}
