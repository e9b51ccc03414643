using GDATA;
using Valtena.Engine;

file static class FigureSize
{
    /// <summary>Party members and their dolls.</summary>
    public const float Usual = 4;

    public const float ShadowAcross = 1.5f, ShadowDeep = 2, ShadowOfDoll = 0.5f, ShadowOfCalled = 1.6f;

    /// <summary>Flat on the ground.</summary>
    public const float Flat = -90;
}

/// <summary>The figures of party members, of their dolls and of called fighters, and their motions.</summary>
public partial class gameSystem
{
    const string ShadowModel = "chr/S";

    /// <summary>The 3D object of a fighter, or of its doll while that is meant. Members have those of their characters.</summary>
    public int BtlChrObjIdxGet(GameLib app, int idx)
        => IsBtlPlayer(app, idx) ? GetCharaID(app, idx) + (app.dollTarget ? ModelSlot.Dolls : ModelSlot.Party)
            : idx < app.btl_ply_max ? idx : ModelSlot.Enemies + idx - app.btl_ply_max;

    /// <summary>That of its shadow.</summary>
    public int BtlChrObjIdxGetKage(GameLib app, int idx)
        => IsBtlPlayer(app, idx) ? ModelSlot.Shadows + GetCharaID(app, idx)
            : idx < app.btl_ply_max ? ModelSlot.Shadows + idx : ModelSlot.EnemyShadows + idx - app.btl_ply_max;

    // Loading

    /// <summary>Loads the figure of a place of the party with its doll and shadows, as far as they are not there yet.</summary>
    /// <param name="read_mode">2: it is loaded for the first time; 1: it is there already.</param>
    public void BtlPlyObjLoad(GameLib app, int idx, int read_mode)
    {
        var chr = app.scr_hensu[Hensu.Formation + idx];
        if (chr < 0)
            return;
        var place = hen_narabi_idx_get(app, chr, 0);
        if (app.btl_retry_flg != 0 || app.btl_mayose_next_btl_flg != 0)
            BeginAgain(app, chr, place);
        else
        {
            app.btl_ply_tex_col[chr] = 0;
            if (GSYS.isCobj3dLoad[chr])
                Show(app, chr, chr + ModelSlot.Shadows);
            else
                GSYS.fbx_data_read(chr, $"chr/cha0{chr}{app.btl_ply_tex_col[chr]}");
            if (read_mode == 2)
                BtlObjDataPoolInit(chr);
            else
                Rewind(app, chr, place);
            if (HasFlatShadows(app))
                LoadShadow(chr + ModelSlot.Shadows, chr, FigureSize.ShadowAcross, FigureSize.ShadowDeep, growsWithIt: true);
            if (CheckDollEnable(app))
                LoadDoll(app, chr, isRewound: read_mode != 2);
        }
        GSYS.obj_sortingGroupIdx[chr] = -1; // what has come later than the figure belongs on its layer, too
        BtlObjTransformReset(app, place, 0, FigureSize.Usual, FigureSize.Usual, 1);
        app.btl_chr_alpha_now[place] = 1;
        GSYS.obj_color[chr] = Color.Black;
        g3d_col_set_chr_sub(app, place, 1, 1, 1, 1, 1, 0);
        BtlChrWeaponIdxSet(app, place);
    }

    /// <summary>The same fight, or the next one of a chain: who is there stays.</summary>
    void BeginAgain(GameLib app, int chr, int place)
    {
        if (GSYS.isCobj3dLoad[chr])
        {
            Rewind(app, chr, place);
            GSYS.BeginAnywhere(chr, ply_speed);
        }
        if (!GSYS.isCobj3dLoad[chr + ModelSlot.Dolls])
            return;
        RewindDoll(chr);
        DollTransformation(app, chr, -1);
    }

    void Rewind(GameLib app, int model, int place)
    {
        if (GSYS.obj_animator[model].OrNull() is not { } animator)
            return;
        animator.Rebind();
        animator.Speed = ply_speed;
        BtlObjAnimationStopAll(app, model, -1);
        M_postRotate(model, app.btl_chr_pos_dat[place, 3], app.btl_chr_pos_dat[place, 4], app.btl_chr_pos_dat[place, 5]);
    }

    void RewindDoll(int chr)
    {
        var model = chr + ModelSlot.Dolls;
        GSYS.obj_animator[model].OrNull()?.Rebind();
        GSYS.obj_animator[model].OrNull()?.Speed = ply_speed;
        M_postRotate(model, GDAT.btl_chr_angle_data[3], GDAT.btl_chr_angle_data[4], GDAT.btl_chr_angle_data[5]);
        M_postScale(model, FigureSize.Usual, FigureSize.Usual, 1); // who has fled looks the other way
    }

    void Show(GameLib app, int model, int shadow)
    {
        GSYS.cobj3d_tbl[model].OrNull()?.Active = true;
        if (GSYS.isCobj3dLoad[shadow] && !app.shadowOffBtlFlg)
            GSYS.cobj3d_tbl[shadow].OrNull()?.Active = true;
    }

    /// <summary>A flat shadow that goes with a figure.</summary>
    void LoadShadow(int shadow, int model, float across, float deep, bool growsWithIt)
    {
        if (GSYS.isCobj3dLoad[shadow] || !GSYS.isCobj3dLoad[model])
            return;
        GSYS.fbx_data_read(shadow, ShadowModel);
        if (GSYS.cobj3d_tbl[shadow].OrNull() is not { } thing)
            return;
        var follower = thing.Add<ObjStalker>();
        (follower.tagTrs, follower.isKageMode, follower.isLockPosY) = (GSYS.ObjBoneTransGet(model, "shadow"), growsWithIt, true);
        LayFlat(shadow, across, deep);
    }

    void LayFlat(int shadow, float across, float deep)
    {
        BtlKageObjDataPoolInit(shadow);
        BtlKageObjRendererInit(shadow);
        M_postScale(shadow, across, deep, 1);
        M_postRotate(shadow, FigureSize.Flat, 0, 0);
    }

    void LoadDoll(GameLib app, int chr, bool isRewound)
    {
        const float Behind = -1.2f;
        int model = chr + ModelSlot.Dolls, shadow = chr + ModelSlot.DollShadows;
        if (GSYS.isCobj3dLoad[model])
            Show(app, model, shadow);
        else
        {
            GSYS.fbx_data_read(model, $"hitogata{(HasPlainFigures(app) ? "_low" : "")}/hitogata{GetDollNumber(app, chr, false):00}");
            if (GSYS.cobj3d_tbl[model].OrNull() is not { } doll)
                return;
            BtlObjDataPoolInit(model);
            RewindDoll(chr);
            var follower = doll.Add<DollStalker>();
            follower.StalkerChrSet(chr);
            follower.ofsx = Behind;
            follower.boneTransSet(GSYS.ObjBoneTransGet(chr, "companion"));
        }
        if (isRewound)
            RewindDoll(chr);
        if (HasFlatShadows(app))
            LoadShadow(shadow, model, FigureSize.ShadowOfDoll, FigureSize.ShadowOfDoll, growsWithIt: false);
        g3d_col_set(app, model, 1, 1, 1, 1);
        g3d_col_set(app, shadow, 1, 1, 1, 1);
        DollTransformation(app, chr, -1);
    }

    /// <summary>Who stood at a place of the party makes room: his figure fades away beside the new one.</summary>
    void LetLeave(GameLib app, int idx, int model)
    {
        const int Frames = 60;
        int leaving = idx + ModelSlot.Leaving, shadow = idx + ModelSlot.LeavingShadows;
        GSYS.MoveObject(model, leaving);
        GSYS.MoveObject(BtlChrObjIdxGetKage(app, idx), shadow);
        BtlObjAlphaChangeReq(app, shadow, 0, Frames, 0);
        BtlObjDestroyReq(app, shadow, Frames, 0);
        ShortTimeDrawObjectReq(app, GSYS.cobj3d_tbl[leaving], Frames);
    }

    /// <summary>Loads the figure of a called fighter.</summary>
    public void BtlHitogataFbxLoad(GameLib app, int idx, int hitogataIdx)
    {
        const float Leans = -10;
        var model = BtlChrObjIdxGet(app, idx);
        if (model < ModelSlot.Enemies && GSYS.isCobj3dLoad[model])
            LetLeave(app, idx, model);
        var size = GDAT.hitogataSizeTbl[hitogataIdx] * FigureSize.Usual / 100;
        var across = IsBtlDefaultHantenHitogata(hitogataIdx) ? -size : size;
        (app.btl_nakama_scale[idx, 0], app.btl_nakama_scale[idx, 1], app.btl_nakama_scale[idx, 2]) = (across, size, 1);
        GSYS.fbx_data_read(model, $"hitogata{(app.sys_save[SysByte.Quality] == Quality.ForSpeed ? "_low" : "")}/hitogata{GDAT.hitogataModelIdxTbl[hitogataIdx]:00}");
        if (!GSYS.isCobj3dLoad[model])
            return;
        BtlObjDataPoolInit(model);
        if (!IsRealShadowDraw(app) || app.shadowOffBtlFlg)
            BtlObjKageOff(model);
        if (model < ModelSlot.Enemies)
        {
            M_postTranslate2(model, app.btl_chr_pos_dat[idx, 0], app.btl_chr_pos_dat[idx, 1], app.btl_chr_pos_dat[idx, 2]);
            M_postRotate(model, app.btl_chr_pos_dat[idx, 3], app.btl_chr_pos_dat[idx, 4], app.btl_chr_pos_dat[idx, 5]);
        }
        else
        {
            M_postRotate2(model, Leans, 0, 0);
            var area = app.btl_chr_area[idx] - GameLib.BattleSide;
            var enemy = idx - app.btl_ply_max;
            M_postTranslate2(model, BtlEmyPositionDataGet(app, enemy, area, 0), BtlEmyPositionDataGet(app, enemy, area, 1), BtlEmyPositionDataGet(app, enemy, area, 2));
        }
        M_postScale(model, across, size, 1);
        if (HasFlatShadows(app))
            LoadShadowOfCalled(app, BtlChrObjIdxGetKage(app, idx), model, hitogataIdx);
        if (model < ModelSlot.Enemies && (app.btl_retry_flg != 0 || app.btl_mayose_next_btl_flg != 0))
            BtlObjAnimationStopAll(app, model, -1);
        g3d_col_set(app, model, 1, 1, 1, 1);
    }

    void LoadShadowOfCalled(GameLib app, int shadow, int model, int hitogataIdx)
    {
        GSYS.fbx_data_read(shadow, ShadowModel);
        if (GSYS.cobj3d_tbl[shadow].OrNull() is not { } thing)
            return;
        var follower = thing.Add<BoneStalkerXZ>();
        (follower.ofsx, follower.ofsz) = (GDAT.hitogataKageOfs[hitogataIdx][0], GDAT.hitogataKageOfs[hitogataIdx][1]);
        LayFlat(shadow, FigureSize.ShadowOfCalled, FigureSize.ShadowDeep);
        follower.boneTransSet(GSYS.ObjBoneTransGet(model, "body"));
    }

    public bool IsBtlDefaultHantenHitogata(int model_no) => Array.IndexOf(GDAT.hanten_otomo_model_tbl, (short)model_no) >= 0;

    /// <summary>Figures whose colours don't fit the picture quality are loaded anew.</summary>
    public bool IsTextuerReload(GameLib app, int charaID)
    {
        var quality = app.sys_save[SysByte.Quality];
        var fits = app.isBtlChrTextureLow ? quality is Quality.ForSpeed or Quality.OwnChoice : quality != Quality.ForSpeed;
        return !fits || app.btl_ply_tex_col[charaID] != 0;
    }

    /// <summary>Puts a fighter's figure back to where it stands.</summary>
    public void BtlObjTransformReset(GameLib app, int idx, float ofsx, float sx, float sy, float sz)
    {
        var (model, place) = (BtlChrObjIdxGet(app, idx), app.btl_chr_pos_dat);
        M_postTranslate2(model, place[idx, 0] + ofsx, place[idx, 1], place[idx, 2]);
        if (model is >= ModelSlot.Dolls and < ModelSlot.Shadows)
            M_postRotate(model, GDAT.btl_chr_angle_data[3], GDAT.btl_chr_angle_data[4], GDAT.btl_chr_angle_data[5]);
        else
            M_postRotate(model, place[idx, 3], place[idx, 4], place[idx, 5]);
        M_postScale(model, IsBtlChrHanten(app, idx) ? -sx : sx, sy, sz);
    }

    // Weapons

    /// <summary>Gives a member the weapon in hand that it wears.</summary>
    public void BtlChrWeaponIdxSet(GameLib app, int cidx)
    {
        const int Weapon = 11;
        if (GetCharaID(app, cidx) is >= 0 and var chr && GSYS.isCobj3dLoad[chr])
            GSYS.obj_animator[chr].OrNull()?.SetInteger(GSYS.chrAnimeNameHash[Weapon], BtlChrWeaponImgIdxGet(app, cidx));
    }

    /// <summary>How it looks: 0 is the ordinary weapon of its kind.</summary>
    public int BtlChrWeaponImgIdxGet(GameLib app, int cidx)
    {
        const int FirstWeapon = 60, Columns = 2;
        var weapon = GetNowUseSoubiID(app, GetCharaID(app, cidx), GearSlot.Weapon, app.btl_now_style_idx[cidx]);
        return weapon < FirstWeapon || Columns * (weapon - FirstWeapon) is var row && row >= GDAT.btlWeponImgTbl.Length ? GDAT.btlWeponImgTbl[0] : GDAT.btlWeponImgTbl[row];
    }

    // Motions

    /// <summary>Its number; ret when there is none of that name.</summary>
    public int BtlPlyAniNameIdxGet(string ani_name, int ret) => Array.IndexOf(GDAT.anime_name_tbl, ani_name) is >= 0 and var number ? number : ret;
    public int BtlEmyAniNameIdxGet(string ani_name, int ret) => Array.IndexOf(GDAT.emy_anime_name_tbl, ani_name) is >= 0 and var number ? number : ret;

    /// <summary>The number by which an animator knows a motion, and how it is asked for: 0 once, 1 on or off, 2 with a number.</summary>
    (int Hash, int Kind) MotionOf(int model, string name)
    {
        if (model is >= ModelSlot.Enemies and < ModelSlot.Leaving)
            return BtlEmyAniNameIdxGet(name, 0) is var enemy ? (GSYS.emyAnimeNameHash[enemy], GDAT.emy_anime_type_tbl[enemy]) : default;
        return BtlPlyAniNameIdxGet(name, 0) is var number ? (GSYS.chrAnimeNameHash[number], GDAT.anime_type_tbl[number]) : default;
    }

    /// <summary>Begins a motion, or switches one on that lasts.</summary>
    public void BtlObjAnimationSet(GameLib app, int obj_idx, string ani_name)
    {
        if (!GSYS.isCobj3dLoad[obj_idx])
            return;
        var (motion, kind) = MotionOf(obj_idx, ani_name);
        if (kind == 0)
            GSYS.obj_animator[obj_idx].OrNull()?.SetTrigger(motion);
        else if (kind == 1)
        {
            GSYS.cobj_ply_motion_name[obj_idx] = ani_name;
            GSYS.obj_animator[obj_idx].OrNull()?.SetBool(motion, true);
        }
    }

    /// <summary>Ends one.</summary>
    public void BtlObjAnimationStop(GameLib app, int obj_idx, string ani_name)
    {
        if (!GSYS.isCobj3dLoad[obj_idx])
            return;
        var (motion, kind) = MotionOf(obj_idx, ani_name);
        if (kind == 0)
            GSYS.obj_animator[obj_idx].OrNull()?.ResetTrigger(motion);
        else if (kind == 1)
            GSYS.obj_animator[obj_idx].OrNull()?.SetBool(motion, false);
        if (GSYS.cobj_ply_motion_name[obj_idx] == ani_name)
            GSYS.cobj_ply_motion_name[obj_idx] = "";
    }

    /// <summary>Ends all that last, but one (-1: all).</summary>
    public void BtlObjAnimationStopAll(GameLib app, int objIdx, int non_ani_idx)
    {
        if (!GSYS.isCobj3dLoad[objIdx])
            return;
        for (var number = 0; number < GDAT.anime_type_tbl.Length; number++)
            if (GDAT.anime_type_tbl[number] == 1 && number != non_ani_idx)
                GSYS.obj_animator[objIdx].OrNull()?.SetBool(GSYS.chrAnimeNameHash[number], false);
        GSYS.cobj_ply_motion_name[objIdx] = "";
    }

    /// <summary>The model of a character's doll; four skins have models of their own.</summary>
    public int GetDollNumber(GameLib app, int chrID, bool isBase)
    {
        const int FirstWithModel = 401, LastWithModel = 404, FirstModel = 6;
        var skin = DollSystem.DollCtrl.GetEquip(chrID, (int)DollSystem.DollCtrl.Equip.Skin);
        return !isBase && skin is >= FirstWithModel and <= LastWithModel ? skin - FirstWithModel + FirstModel : chrID switch { 1 => 2, 2 => 1, 3 => 4, 4 => 5, 5 => 3, _ => chrID };
    }

    /// <summary>Dresses a doll in the costume that it has; -1: the character's own doll.</summary>
    public void DollTransformation(GameLib app, int chrID, int objIdx)
    {
        const int First = 391, Last = 400;
        var skin = DollSystem.DollCtrl.GetEquip(chrID, (int)DollSystem.DollCtrl.Equip.Skin);
        var costume = skin == DollSystem.DollCtrl.EQUIP_NULL ? 0 : skin is >= First and <= Last ? skin - First + 1 : -1;
        var model = objIdx < 0 ? chrID + ModelSlot.Dolls : objIdx;
        if (costume >= 0 && GSYS.isCobj3dLoad[model])
            GSYS.obj_animator[model].OrNull()?.SetInteger(Animator.Hash(DollSystem.DollCtrl.stateTbl[DollSystem.DollCtrl.ANIME_IDX_OPTION]), costume);
    }
}
