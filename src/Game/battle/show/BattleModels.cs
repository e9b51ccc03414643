using System.Numerics;
using Valtena.Engine;

/// <summary>The figures of battles and menus: 3D objects by their numbers.</summary>
public partial class gameSystem
{
    /// <summary>Loads the model of a place of the party; 1 when it is there already, else 2.</summary>
    public void BtlPlyObjLoad(GameLib app, int idx, int read_mode) { } // later: loads it

    /// <summary>Loads the model of a called doll for a fighter.</summary>
    public void BtlHitogataFbxLoad(GameLib app, int idx, int hitogataIdx) { } // later:

    /// <summary>Figures whose textures don't fit the picture quality are loaded anew.</summary>
    public bool IsTextuerReload(GameLib app, int charaID) => false; // later:

    /// <summary>Lets go of a figure at once.</summary>
    public void ObjKeepDataDestroy(GameLib app, int objIdx) { } // later:

    /// <summary>Finds the middle of a fighter's figure, or of all (-1); and what was found, -1 without one.</summary>
    public void BtlChrCenterBoneTransformIdxSet(GameLib app, int chr_idx) { } // later:
    public int GetBtlChrObjCenterBoneTransFormIdx(GameLib app, int chrIdx) => -1; // later:

    /// <summary>The 3D object of a fighter, or of its doll while that is meant. Members have those of their characters.</summary>
    public int BtlChrObjIdxGet(GameLib app, int idx)
        => IsBtlPlayer(app, idx) ? GetCharaID(app, idx) + (app.dollTarget ? ModelSlot.Dolls : ModelSlot.Party)
            : idx < app.btl_ply_max ? idx : ModelSlot.Enemies + idx - app.btl_ply_max;

    /// <summary>That of its shadow.</summary>
    public int BtlChrObjIdxGetKage(GameLib app, int idx)
        => IsBtlPlayer(app, idx) ? ModelSlot.Shadows + GetCharaID(app, idx)
            : idx < app.btl_ply_max ? ModelSlot.Shadows + idx : ModelSlot.EnemyShadows + idx - app.btl_ply_max;

    /// <summary>Colour and opacity of a 3D object.</summary>
    public void g3d_col_set(GameLib app, int objIdx, float r, float g, float b, float alpha) { } // later: colours its materials

    // Place, turn (in degrees; 2: from where it is turned now) and size; an x below 0 mirrors it
    public void M_postTranslate2(int cobj_num, float x, float y, float z) => PlaceOf(cobj_num)?.LocalPosition = new Vector3(x, y, z);
    public void M_postRotate(int cobj_num, float x, float y, float z) => PlaceOf(cobj_num)?.Rotation = Turned(x, y, z);
    public void M_postRotate2(int cobj_num, float x, float y, float z) => PlaceOf(cobj_num)?.LocalRotation *= Turned(x, y, z);
    public void M_postScale(int cobj_num, float x, float y, float z) => PlaceOf(cobj_num)?.LocalScale = new Vector3(x, y, z);

    static Transform? PlaceOf(int model) => GSYS.isCobj3dLoad[model] ? GSYS.cobj3d_tbl[model].OrNull()?.Transform : null;

    // Movements
    public void BtlObjDataPoolInit(int objIdx) { } // later: finds its parts
    public void BtlObjAnimationSet(GameLib app, int obj_idx, string ani_name) { } // later: begins one
    public void BtlObjAnimationStopAll(GameLib app, int objIdx, int non_ani_idx) { } // later: ends all but one

    public void BtlObjAnimationStop(GameLib app, int obj_idx, string ani_name) { } // later: ends it

    // Dolls: the states of DollCtrl.stateTbl, how they stand by their battery, and whether they stand still
    public void DollChangeState(GameLib app, int chrID, int index, int value) { } // later:
    public void DollChangeAnime(GameLib app, int chrID, bool isInitial) { } // later:
    public bool CheckDollAnimeIdle(GameLib app, int chrID) => true; // later:

    /// <summary>The model of a character's doll; four skins have models of their own.</summary>
    public int GetDollNumber(GameLib app, int chrID, bool isBase)
    {
        const int FirstWithModel = 401, LastWithModel = 404, FirstModel = 6;
        var skin = DollSystem.DollCtrl.GetEquip(chrID, (int)DollSystem.DollCtrl.Equip.Skin);
        return !isBase && skin is >= FirstWithModel and <= LastWithModel ? skin - FirstWithModel + FirstModel : chrID switch { 1 => 2, 2 => 1, 3 => 4, 4 => 5, 5 => 3, _ => chrID };
    }

    public void DollTransformation(GameLib app, int chrID, int objIdx) { } // later: shows what it wears
}

public partial class GSYS
{
    /// <summary>Loads a model into a 3D object.</summary>
    public static void fbx_data_read(int obj_idx, string fname) { } // later: loads it
}
