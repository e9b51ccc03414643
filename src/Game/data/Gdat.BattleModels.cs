using Valtena.Game.Data;

namespace GDATA;

/// <summary>The party on the battle stage: motions, places, camera, layers.</summary>
public static partial class GDAT
{
    /// <summary>[motion]: its name.</summary>
    public static readonly string[] anime_name_tbl = Table.List<string>(28);

    /// <summary>[motion]: 0 started once, 1 on or off, 2 a number.</summary>
    public static readonly byte[] anime_type_tbl = Table.List<byte>(28);

    /// <summary>[party area]: place x, y, z; 14, 185, 0.</summary>
    public static readonly float[][] btl_chr_pos_dat_sub = Table.Rows<float>(Each.BattleCell, 6);

    /// <summary>[party area]: places x, y, z of a small party. The first nine: nobody stands in the second and third column; then: nobody in the third.</summary>
    public static readonly float[][] btl_chr_pos_few_tbl = Table.Rows<float>(18, 3);

    /// <summary>Rotation of party members, then the further rotation of their dolls.</summary>
    public static readonly float[] btl_chr_angle_data = Table.List<float>(6);

    /// <summary>[2 x fighter]: place on the screen of a fighter without a model.</summary>
    public static readonly float[] cpos_tbl = Table.List<float>(36);

    /// <summary>Camera: place, rotation, angle of view.</summary>
    public static readonly float[,] btl_cam_dat = Table.Grid<float>(1, 7);

    /// <summary>Layers of effects, lowest first.</summary>
    public static readonly string[] sortLayerNameTbl = Table.List<string>(5);

    /// <summary>Layers of fighters, lowest first.</summary>
    public static readonly string[] layerNameTbl = Table.List<string>(24);

    /// <summary>Materials of character models.</summary>
    public static readonly string[] matNameTbl = Table.List<string>(8);

    /// <summary>[material]: its texture.</summary>
    public static readonly short[] itbl = Table.List<short>(8);

    /// <summary>Objects that carry several materials.</summary>
    public static readonly short[] multiMaterialChkObjTbl = Table.List<short>(..);

    /// <summary>Their textures.</summary>
    public static readonly short[][] multiMaterialChkTexTbl = Table.Rows<short>(0, 0);

    /// <summary>Their materials.</summary>
    public static readonly string[][] multiMaterialTbl = Table.Rows<string>(0, 0);
}
