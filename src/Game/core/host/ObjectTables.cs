using Valtena.Engine;

/// <summary>The host: the one component that carries the whole game. Here: the 3D objects that the game has loaded and placed.</summary>
/// <remarks>Objects are addressed by their number in these tables. The core marks what it wants to be gone; the host lets go of it.</remarks>
public partial class GSYS : Component
{
    /// <summary>Slots for loaded models, for placed objects, and those among them that can move.</summary>
    public const int Models = 73, Objects = 121, MovingObjects = 45;

    const int MaterialsOfObject = 250;
    const int FirstObjectTexture = 100, LastObjectTexture = 120;

    /// <summary>Stands for "no file": no file has this name.</summary>
    public const string NoFile = "\0";

    // Templates of models, by their path, and what was made of them.
    public static string?[] gobj3d_tbl = new string?[Models];
    public static SceneObject?[] cobj3d_tbl = new SceneObject?[Objects];
    public static bool[] isGobj3dLoad = new bool[Models], isCobj3dLoad = new bool[Objects];

    // Parts of the placed objects, kept at hand.
    public static Animator?[] obj_animator = new Animator?[MovingObjects];
    public static Transform?[] obj_transform = new Transform?[Models];
    public static Transform[]?[] obj_all_transform = new Transform[]?[Models];
    public static Renderer[]?[] obj_renderer = new Renderer[]?[Models];
    public static Renderer?[] obj_meshRenderer = new Renderer?[Models];
    public static SortingGroup[]?[] obj_sortingGroup = new SortingGroup[]?[Models];
    public static int[] obj_sortingGroupIdx = new int[Models];
    public static Color[] obj_color = new Color[Models];

    /// <summary>[object][renderer]: the materials it came with.</summary>
    public static readonly Material[]?[][] obj_material = new Material[]?[Models][];

    // The motion that plays, the file that the model is from, and whether its textures belong to another object.
    public static string[] cobj_ply_motion_name = new string[Objects], keep_read_fbx_name = new string[Objects];
    public static bool[] cobj_texture_non_load = new bool[Objects];

    // Colours of the battle's background, for each of its renderers that has one.
    public static Color[] btlMapColor = new Color[150];
    public static bool[] isBtlMapColorSet = new bool[150];

    // Marks on the ground for those who are aimed at.
    public static SortingGroup[]?[] targetAreaSortingGroup = new SortingGroup[]?[13], plyTargetAreaSortingGroup = new SortingGroup[]?[6];
    public static Renderer[]?[]? targetAreaRenderer;

    /// <summary>Motions by the numbers that the animators know them by, in the order of GDAT.anime_name_tbl and emy_anime_name_tbl.</summary>
    public static int[] chrAnimeNameHash = [.. GDATA.GDAT.anime_name_tbl.Select(Animator.Hash)], emyAnimeNameHash = [.. GDATA.GDAT.emy_anime_name_tbl.Select(Animator.Hash)];

    /// <summary>A battle runs; a pause has let go of its objects.</summary>
    public static bool game_btl_flg, suspendReleaseModeBtl;

    /// <summary>Something was let go of: 1 and 2 ask for a light clean-up at the next quiet moment, 3 for a thorough one.</summary>
    public static byte res_unload_req_flg;

    static GSYS()
    {
        for (var i = 0; i < Models; i++)
            obj_material[i] = new Material[]?[MaterialsOfObject];
        Array.Fill(cobj_ply_motion_name, "");
        Array.Fill(keep_read_fbx_name, NoFile);
        Array.Fill(obj_color, Color.Black);
        Array.Fill(obj_sortingGroupIdx, -1);
        ResetRoute();
        Statics.OnReset(static () =>
        {
            foreach (var materials in obj_material)
                Array.Clear(materials);
            ResetRoute();
        });
    }

    /// <summary>Lets go of what the core has marked (mode -1), of one loaded model (0) or of one texture (1).</summary>
    public static void deleteSceneObject(int slot, int mode)
    {
        var core = Glb.Wk.game_system;
        switch (mode)
        {
            case -1:
                DeleteMarkedTextures(core);
                DeleteMarkedObjects(core);
                break;
            case 0 when isGobj3dLoad[slot]:
                DropModel(slot);
                ForgetNames(core, slot);
                break;
            case 1 when core.isTexLoadSuccess[slot]:
                DropTexture(core, slot);
                ForgetTexture(core, slot);
                break;
        }
    }

    static void DeleteMarkedTextures(gameSystem core)
    {
        for (var slot = FirstObjectTexture; slot <= LastObjectTexture; slot++)
        {
            if (!core.cobj_tex_del_flg[slot])
                continue;
            if (core.isTexLoadSuccess[slot])
                DropTexture(core, slot);
            ForgetTexture(core, slot);
        }
    }

    static void DeleteMarkedObjects(gameSystem core)
    {
        for (var slot = 0; slot < Models; slot++)
        {
            if (!core.cobj_data_del_flg[slot])
                continue;
            if (isGobj3dLoad[slot])
                DropModel(slot);
            if (isCobj3dLoad[slot])
                DropObject(slot);
            cobj_texture_non_load[slot] = false;
            ForgetNames(core, slot);
        }
    }

    static void DropTexture(gameSystem core, int slot)
    {
        core.tex_tbl[slot] = null;
        core.isTexLoadSuccess[slot] = false;
        res_unload_req_flg = 1;
    }

    static void ForgetTexture(gameSystem core, int slot)
    {
        core.cobj_tex_del_flg[slot] = false;
        core.keep_read_tex_name[slot] = "";
    }

    static void DropModel(int slot)
    {
        gobj3d_tbl[slot] = null;
        isGobj3dLoad[slot] = false;
        res_unload_req_flg = 1;
    }

    internal static void DropObject(int slot)
    {
        if (slot < MovingObjects)
            obj_animator[slot] = null;
        obj_sortingGroup[slot] = null;
        obj_sortingGroupIdx[slot] = -1;
        obj_renderer[slot] = null;
        obj_meshRenderer[slot] = null;
        obj_color[slot] = Color.Black;
        obj_transform[slot] = null;
        obj_all_transform[slot] = null;
        Array.Clear(obj_material[slot]);
        cobj3d_tbl[slot]?.Destroy();
        cobj3d_tbl[slot] = null;
        isCobj3dLoad[slot] = false;
        res_unload_req_flg = 1;
    }

    static void ForgetNames(gameSystem core, int slot)
    {
        core.cobj_data_del_flg[slot] = false;
        keep_read_fbx_name[slot] = NoFile;
        cobj_ply_motion_name[slot] = "";
    }
}

public partial class gameSystem
{
    /// <summary>Something was let go of: the host unloads it at a quiet moment.</summary>
    static void AskToUnload() => GSYS.res_unload_req_flg = 1;
}
