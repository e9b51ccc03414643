using Valtena.Game.Data;

namespace GDATA;

/// <summary>Formations of the party, and the bestiary.</summary>
public static partial class GDAT
{
    /// <summary>[formation]: battle area of the first five members; formation 0 is free.</summary>
    public static readonly short[][] jinkei_narabi_tbl = Table.Rows<short>(Each.Formation, 5);

    /// <summary>[formation]: pairs of effect and value.</summary>
    public static readonly short[][] jinkei_kouka_tbl = Table.Rows<short>(Each.Formation, 2..);

    /// <summary>Bestiary numbers that count only after the game is cleared.</summary>
    public static readonly short[] mon_zukan_add_tbl = Table.List<short>(..);

    /// <summary>[3 x section]: what reveals the name of a bestiary section: kind (-1 nothing), index, value.</summary>
    public static readonly short[] mon_zukan_kaihou_tbl = Table.List<short>(3 * Each.BestiarySection);

    /// <summary>[section of the bestiary]: the ground on which its enemies are shown, a picture home_NAME.</summary>
    public static readonly string[] zukan_home_tbl = Table.List<string>(Each.BestiarySection);

    /// <summary>Camera of the bestiary: place x, y, z, rotation x, y, z, angle of view; the second row is not read.</summary>
    public static readonly float[,] zukan_cam_tbl = Table.Grid<float>(2, 7);

    /// <summary>[race of an enemy]: its name.</summary>
    public static readonly string[] zokuNameTbl = Table.List<string>(7);

    /// <summary>[encounter area]: region by which quests count defeated enemies.</summary>
    public static readonly short[] monsterGroupZukanIdxTbl = Table.List<short>(..);
}
