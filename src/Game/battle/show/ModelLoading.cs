using System.Numerics;
using Valtena.Engine;

/// <summary>Models come as templates by their names, and stand in the tables of objects with what is often asked of them.</summary>
public partial class GSYS
{
    const string Low = "_low";

    /// <summary>Looks a model up. Without the one for slow machines the usual one serves.</summary>
    public static void makeSceneObject(int no, string name)
    {
        deleteSceneObject(no, 0);
        if (uGUIObject.Templates is not { } store)
            return;
        var path = name.Contains(Low) && !store.Has(name) ? name.Replace(Low, "") : name;
        if (store.Has(path))
            (gobj3d_tbl[no], isGobj3dLoad[no]) = (path, true);
        else
            Log.Once($"There is no model '{name}'");
    }

    /// <summary>The first slot that holds a model; -1 for none.</summary>
    public static int fbx_read_chk(string fname) => Array.IndexOf(keep_read_fbx_name, fname);

    /// <summary>Places a new figure of a model in an object's slot.</summary>
    public static void fbx_data_read(int obj_idx, string fname)
    {
        Glb.Wk.game_system.cobj_data_del_flg[obj_idx] = false;
        if (isCobj3dLoad[obj_idx])
            DropObject(obj_idx); // it was to go at the next step, and nobody would know it any more
        var source = fbx_read_chk(fname);
        if (source < 0)
        {
            makeSceneObject(source = obj_idx, fname);
            if (isGobj3dLoad[obj_idx])
                keep_read_fbx_name[obj_idx] = fname;
        }
        if (source >= Models || gobj3d_tbl[source] is not { } path || uGUIObject.Templates?.Create(path) is not { } figure)
            return;
        (cobj3d_tbl[obj_idx], isCobj3dLoad[obj_idx]) = (figure, true);
        isGobj3dLoad[obj_idx] = true;
    }

    /// <summary>An object goes on under another number, with its parts. What was there is let go of.</summary>
    public static void MoveObject(int from, int to)
    {
        DropObject(to);
        Move(cobj3d_tbl);
        Move(isCobj3dLoad);
        Move(obj_transform);
        Move(obj_all_transform);
        Move(obj_renderer);
        Move(obj_meshRenderer);
        Move(obj_sortingGroup);
        Move(obj_sortingGroupIdx);
        Move(obj_color);
        Move(cobj_ply_motion_name);
        if (Math.Max(from, to) < MovingObjects)
            Move(obj_animator);
        DropObject(from);

        void Move<T>(T[] table) => (table[to], table[from]) = (table[from], table[to]);
    }

    /// <summary>Hangs an object on a part of another.</summary>
    public static void obj_parent_set(int chr_obj_idx, int wep_obj_idx, string pname)
    {
        if (!isCobj3dLoad[chr_obj_idx] || cobj3d_tbl[chr_obj_idx].OrNull()?.FindDeep(pname) is not { } part || cobj3d_tbl[wep_obj_idx].OrNull() is not { } thing)
            return;
        thing.SetParent(part);
        (thing.Transform.LocalPosition, thing.Transform.LocalRotation, thing.Transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    /// <summary>A part of a figure by its name.</summary>
    public static Transform? ObjBoneTransGet(int chr_obj_idx, string pname)
    {
        if (isCobj3dLoad[chr_obj_idx])
            foreach (var part in obj_all_transform[chr_obj_idx].AsSpan())
                if (part.Object.Name == pname)
                    return part;
        return null;
    }

    /// <summary>All transforms of a tree, its own first.</summary>
    internal static Transform[] TransformsOf(SceneObject thing)
    {
        var transforms = new List<Transform>();
        CollectTransforms(thing, transforms);
        return [.. transforms];
    }

    static void CollectTransforms(SceneObject thing, List<Transform> into)
    {
        into.Add(thing.Transform);
        foreach (var child in thing.Children)
            CollectTransforms(child, into);
    }

    /// <summary>Keeps at hand what is asked of an object in every frame.</summary>
    internal static void KeepParts(int objIdx)
    {
        if (!isCobj3dLoad[objIdx] || cobj3d_tbl[objIdx].OrNull() is not { } thing)
            return;
        (obj_transform[objIdx], obj_all_transform[objIdx]) = (thing.Transform, TransformsOf(thing));
        obj_renderer[objIdx] = All<Renderer>(thing, includeInactive: true);
    }

    static T[] All<T>(SceneObject thing, bool includeInactive) where T : class
    {
        var found = new List<T>();
        thing.CollectInTree(found, includeInactive);
        return [.. found];
    }

    /// <summary>The same for a figure that moves. It begins somewhere in its motion: nobody breathes in step with others.</summary>
    internal static void KeepMovingParts(int objIdx, float speed)
    {
        KeepParts(objIdx);
        if (obj_transform[objIdx]?.Object is not { } thing)
            return;
        (obj_sortingGroup[objIdx], obj_sortingGroupIdx[objIdx]) = (All<SortingGroup>(thing, includeInactive: false), -1);
        obj_meshRenderer[objIdx] = thing.GetInTree<Renderer>();
        obj_animator[objIdx] = thing.GetInTree<Animator>();
        BeginAnywhere(objIdx, speed);
    }

    /// <summary>Chance would take numbers away from the rules, which battles count on.</summary>
    internal static void BeginAnywhere(int objIdx, float speed)
    {
        const int Frames = 60, Apart = 37;
        if (obj_animator[objIdx].OrNull() is not { } animator)
            return;
        animator.Speed = speed;
        animator.Restart(objIdx * Apart % Frames / (float)Frames);
    }
}

/// <summary>Places, colours and parts of 3D objects.</summary>
public partial class gameSystem
{
    /// <summary>Finds the parts of a figure that was loaded just now.</summary>
    public void BtlObjDataPoolInit(int objIdx)
    {
        if (objIdx >= GSYS.MovingObjects)
            return;
        GSYS.KeepMovingParts(objIdx, ply_speed);
        CastShadow(objIdx, GSYS.game_btl_flg && IsRealShadowDraw(gameLibWork) && !gameLibWork.shadowOffBtlFlg);
    }

    public void BtlKageObjDataPoolInit(int objIdx) => GSYS.KeepParts(objIdx);

    /// <summary>A flat shadow casts none itself.</summary>
    public void BtlKageObjRendererInit(int objIdx) => BtlObjKageOff(objIdx);

    // Whether the light has it cast a shadow
    public void BtlObjKageOff(int objIdx) => CastShadow(objIdx, false);
    public void BtlObjKageOn(int objIdx) => CastShadow(objIdx, true);

    static void CastShadow(int objIdx, bool casts)
    {
        foreach (var renderer in GSYS.obj_renderer[objIdx].AsSpan())
            renderer.CastsShadow = casts;
    }

    /// <summary>Colour and opacity of a 3D object.</summary>
    public void g3d_col_set(GameLib app, int objIdx, float r, float g, float b, float alpha)
    {
        const float Seen = 0.1f;
        var color = new Color(r, g, b, alpha);
        if (!GSYS.isCobj3dLoad[objIdx] || GSYS.obj_color[objIdx].IsLike(color))
            return;
        var isOfParty = objIdx is < ModelSlot.Enemies or (>= ModelSlot.Dolls and < ModelSlot.Shadows);
        var casts = alpha >= Seen && IsRealShadowDraw(app) && !app.shadowOffBtlFlg;
        foreach (var renderer in GSYS.obj_renderer[objIdx].AsSpan())
        {
            renderer.Color = color;
            if (isOfParty)
                renderer.CastsShadow = casts;
        }
    }

    // Place, turn (in degrees; 2: from where it is turned now) and size; an x below 0 mirrors it
    public void M_postTranslate2(int cobj_num, float x, float y, float z) => PlaceOf(cobj_num)?.LocalPosition = new Vector3(x, y, z);
    public void M_postRotate(int cobj_num, float x, float y, float z) => PlaceOf(cobj_num)?.Rotation = Turned(x, y, z);
    public void M_postRotate2(int cobj_num, float x, float y, float z) => PlaceOf(cobj_num)?.LocalRotation *= Turned(x, y, z);
    public void M_postScale(int cobj_num, float x, float y, float z) => PlaceOf(cobj_num)?.LocalScale = new Vector3(x, y, z);

    static Transform? PlaceOf(int model) => GSYS.isCobj3dLoad[model] ? GSYS.cobj3d_tbl[model].OrNull()?.Transform : null;

    /// <summary>Lets go of a figure at once.</summary>
    public void ObjKeepDataDestroy(GameLib app, int objIdx) => GSYS.DropObject(objIdx);

    // The middle of a fighter's figure, where effects hit it

    /// <summary>Finds it for a fighter, or for all (-1).</summary>
    public void BtlChrCenterBoneTransformIdxSet(GameLib app, int chr_idx)
    {
        var (first, end) = chr_idx < 0 ? (0, app.btl_chr_max) : (chr_idx, chr_idx + 1);
        for (var fighter = first; fighter < end; fighter++)
        {
            var name = fighter < app.btl_ply_max || (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0 ? "center" : EmyCenterBoneNameGet(app, fighter);
            var model = BtlChrObjIdxGet(app, fighter);
            app.btlChrObjCenterBoneTransformIdx[fighter] = (short)(GSYS.isCobj3dLoad[model] && GSYS.obj_all_transform[model] is { } parts
                ? Array.FindIndex(parts, part => part.Object.Name == name) : -1);
        }
    }

    /// <summary>What it is called on a fighter's figure.</summary>
    public string EmyCenterBoneNameGet(GameLib app, int emyIdx)
        => emyIdx >= app.btl_ply_max && (uint)app.btl_chr_img_no[emyIdx] < (uint)GDATA.GDAT.emyKageStalkerBoneName.Length
            ? GDATA.GDAT.emyKageStalkerBoneName[app.btl_chr_img_no[emyIdx]] : "body";

    /// <summary>Its number among the parts of the figure; -1 without one.</summary>
    public int GetBtlChrObjCenterBoneTransFormIdx(GameLib app, int chrIdx) => app.btlChrObjCenterBoneTransformIdx[chrIdx];

    /// <summary>Battles in which enemies have no shadows.</summary>
    public static bool isNonShadowBtl(int btlNo) => FightRules.Has(btlNo, FightRule.NoShadows);
}
