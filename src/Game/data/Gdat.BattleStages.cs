using Valtena.Game.Data;

namespace GDATA;

/// <summary>Where a battle takes place, and in which light.</summary>
public static partial class GDAT
{
    /// <summary>[world]: stage where no tile says otherwise.</summary>
    public static readonly short[] world_default_btl_btbg_tbl = Table.List<short>(2);

    /// <summary>[world][rule]: first tile, last tile of the base layer, stage.</summary>
    public static readonly short[][][] world_ptn_btl_btbg_tbl = Table.Blocks<short>(1);

    /// <summary>[world][rule]: first tile, last tile of the two upper layers, stage.</summary>
    public static readonly short[][][] world_ptn_btl_btbg_tbl2 = Table.Blocks<short>(1);

    /// <summary>[map - 1]: stage.</summary>
    public static readonly sbyte[] btl_btbg_tbl = Table.List<sbyte>(Each.MapButWorld);

    /// <summary>[map - 1]: pairs of area and stage that differ from the map's own; area 99 is any.</summary>
    public static readonly short[][] btl_btbg_chg_tbl = Table.Rows<short>(Each.MapButWorld, 1..);

    /// <summary>[map - 1]: pairs of a stage and what this map shows in its place.</summary>
    public static readonly short[][] btl_btbg_own_tbl = Table.Rows<short>(Each.MapButWorld, 1..);

    /// <summary>Pairs of an encounter area and what is seen there in place of the map's stage: rooms of one map can differ.</summary>
    public static readonly short[,] btl_btbg_haunt_tbl = Table.Grid<short>(.., 2);

    /// <summary>Pairs of a stage and what is seen in its place by night.</summary>
    public static readonly short[,] btl_btbg_night_tbl = Table.Grid<short>(.., 2);

    /// <summary>[stage]: ambient light, red, green, blue of 255.</summary>
    public static readonly float[][] btlAmbientLightTbl = Table.Rows<float>(Each.StageLight, 3);

    /// <summary>[stage]: directional light: 0, rotation x, y, z in degrees, intensity, four times 0, red, green, blue of 255.</summary>
    public static readonly float[][] btl_d_light_tbl = Table.Rows<float>(Each.StageLight, 12);

    /// <summary>[stage]: 0 no light of its own, 1 a spot light, 2 a directional light.</summary>
    public static readonly byte[] btbgLightType = Table.List<byte>(Each.Stage);

    /// <summary>Maps on which a stage with its own light still takes the battle's.</summary>
    public static readonly byte[] btbgLightTypeException = Table.List<byte>(..);

    /// <summary>[map]: pairs of area and light that differ from the stage's own; area 99 is any.</summary>
    public static readonly short[][] btlLightUseScrollStopTbl = Table.Rows<short>(Each.Map, 1..);

    /// <summary>[stage]: its glow, a row of bloomDataTbl.</summary>
    public static readonly byte[] btbgBloomTbl = Table.List<byte>(Each.Stage);
}
