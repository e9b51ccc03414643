using GDATA;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>Rows of emyColerTbl.</summary>
public static class EnemyLook
{
    /// <summary>As it is drawn.</summary>
    public const int Plain = 5;
}

/// <summary>The enemies' figures: which model stands where, in which of its colours, with which shadow.</summary>
public partial class gameSystem
{
    /// <summary>Loads the figure and the shadow of an enemy that stands on an area; emyIdx is the fighter.</summary>
    public void BtlEmyObjLoad(GameLib app, int emyIdx, int area)
    {
        int enemy = emyIdx - app.btl_ply_max, model = app.btl_chr_img_no[emyIdx], figure = ModelSlot.Enemies + enemy;
        BtlEmyObjLoad(app, model, app.btl_chr_col_no[emyIdx], enemy, area - GameLib.BattleSide);
        if (GSYS.isCobj3dLoad[figure] && HasFlatShadows(app) && !isNonShadowBtl(app.scr_hensu[Hensu.MonsterGroup]))
            LoadShadowOfEnemy(app, emyIdx, ModelSlot.EnemyShadows + enemy, figure);
        g3d_col_set_chr_sub(app, emyIdx, app.btl_chr_col[emyIdx, 0], app.btl_chr_col[emyIdx, 1], app.btl_chr_col[emyIdx, 2], app.btl_chr_alpha_now[emyIdx], 0, 0);
    }

    void LoadShadowOfEnemy(GameLib app, int emyIdx, int shadow, int figure)
    {
        GSYS.fbx_data_read(shadow, ShadowModel);
        if (GSYS.cobj3d_tbl[shadow].OrNull() is not { } thing)
            return;
        var follower = thing.Add<BoneStalkerXZ>();
        LayFlat(shadow, 1, 1);
        UpdateEnemyShadowOffset(app, emyIdx);
        follower.boneTransSet(GSYS.ObjBoneTransGet(figure, EmyCenterBoneNameGet(app, emyIdx)));
    }

    /// <summary>Loads an enemy's model in one of its colours.</summary>
    /// <param name="emyIdx">0 for the first enemy.</param>
    /// <param name="pos">Area, 0 to 8; -1 where it is only looked at: it then stays where it is.</param>
    public void BtlEmyObjLoad(GameLib app, int imgNo, int texCol, int emyIdx, int pos)
    {
        if (imgNo < 0)
            return;
        var figure = ModelSlot.Enemies + emyIdx;
        var own = $"mon/mon{imgNo:00}p{texCol}"; // a colour can have poses of its own
        GSYS.fbx_data_read(figure, uGUIObject.Templates?.Has(own) == true ? own : $"mon/mon{imgNo:00}");
        makeTexture_png_sub(app, figure, ModelSlot.Textures + figure, $"mon/texture/mon{imgNo:00}p{texCol}");
        if (!GSYS.isCobj3dLoad[figure])
            return;
        GSYS.cobj_texture_non_load[figure] = false;
        BtlObjDataPoolInit(figure);
        var fighter = app.btl_ply_max + emyIdx;
        BtlEmyShaderParameterInit(app, figure, 0, pos >= 0 ? ColourOfChange(app, fighter, imgNo) : EnemyLook.Plain);
        if (pos < 0)
            return;
        M_postTranslate2(figure, At(0), At(1), At(2));
        if (IsBtlDefaultHantenEmy(imgNo))
            M_postRotate2(figure, 14, 185, 0);
        else
            M_postRotate2(figure, -14, -5, 0);
        M_postScale(figure, app.btl_chr_scale[fighter, 0], app.btl_chr_scale[fighter, 1], app.btl_chr_scale[fighter, 2]);
        app.BtlEmySclPar[emyIdx] = 0;

        float At(int coordinate) => BtlEmyPositionDataGet(app, fighter, pos, coordinate, app.monster_dat_tbl[emyIdx][EnemyColumn.Size]);
    }

    /// <summary>The row of emyColerTbl for who has become swift or giant.</summary>
    static int ColourOfChange(GameLib app, int fighter, int model)
    {
        bool isGiant = (app.btl_chr_flg2[fighter] & BtlFlg2.Giant) != 0, isSwift = (app.btl_chr_flg2[fighter] & BtlFlg2.Fleet) != 0;
        if ((uint)model >= (uint)GDAT.btlEmyHeniIdxTbl.Length || !isGiant && !isSwift)
            return EnemyLook.Plain;
        return GDAT.btlEmyHeniIdxTbl[model][isGiant ? isSwift ? 2 : 0 : 1];
    }

    // Textures

    /// <summary>Gives an object a texture, which is loaded into a slot unless another one has it.</summary>
    public void makeTexture_png_sub(GameLib app, int obj_idx, int tex_idx, string tex_name)
    {
        const int Slots = 200;
        var slot = Array.IndexOf(keep_read_tex_name, tex_name, 0, Math.Min(Slots, keep_read_tex_name.Length));
        if (slot < 0 || !isTexLoadSuccess[slot])
        {
            makeTexture_png(slot = tex_idx, tex_name, 1, 0);
            keep_read_tex_name[tex_idx] = tex_name;
        }
        tex_tbl[slot]?.Prepare();
        GSYS.set_material(obj_idx, slot);
    }

    // Looks

    /// <summary>Light that burns around who has changed; row 5 of emyColerTbl takes them off. It is whole again, too.</summary>
    public void BtlEmyShaderParameterInit(GameLib app, int objIdx, int tblIdx, int colNo)
    {
        if (GSYS.obj_renderer[objIdx] is not { } parts || (uint)tblIdx >= (uint)parts.Length || parts[tblIdx] is not JointedFigure figure)
            return;
        var row = GDAT.emyColerTbl[colNo];
        figure.Dissolved = 0;
        figure.Lines = new(new Color(row[0] / 255, row[1] / 255, row[2] / 255, row[3] / 255), row[4], row[5], row[6]);
    }

    /// <summary>Shows how far an enemy has dissolved, from 0 to 1.</summary>
    public void BtlEmyDissolve(GameLib app, int objIdx, float level)
    {
        foreach (var part in GSYS.obj_renderer[objIdx].AsSpan())
            if (part is JointedFigure figure)
                figure.Dissolved = level;
    }

    // Measures

    /// <summary>Puts an enemy's shadow where its drawing wants it.</summary>
    public void UpdateEnemyShadowOffset(GameLib app, int idx)
    {
        var shadow = BtlChrObjIdxGetKage(app, idx);
        if (!HasFlatShadows(app) || GSYS.cobj3d_tbl[shadow].OrNull()?.Get<BoneStalkerXZ>() is not { } follower
            || !BattleEnemyTable.Get().shadow_tbl.TryGetValue(BattleEnemyTable.LookOf(app, idx), out var place))
            return;
        var size = app.btl_chr_scale[idx, 1] / BtlEmyUnionDefaultSizeGet(app, 0);
        (follower.ofsx, follower.ofsz) = (place.X * size, place.Y * size);
        M_postScale(shadow, place.Width * size, place.Height * size, 1);
    }

    /// <summary>How large an enemy is on the screen, and where its numbers stand.</summary>
    public void UpdateEnemyHPOffset(GameLib app, int idx)
    {
        var (table, model) = (BattleEnemyTable.Get(), BattleEnemyTable.LookOf(app, idx));
        if (!table.hp_ofs_tbl.TryGetValue(model, out var size))
            return;
        var scale = app.btl_chr_scale[idx, 1] / BtlEmyUnionDefaultSizeGet(app, 0);
        (app.btl_chr_width[idx], app.btl_chr_height[idx], app.btl_chr_pos_ofs_x[idx]) = ((short)(size.X * scale), (short)(size.Y * scale), (short)(size.Z * scale));
        // Far ones are smaller than that, and who stands upright has his head above his feet, whatever he holds beside him
        var seen = SeeBody(app, idx - app.btl_ply_max) is { } body ? scale * body.Scale / UsualScale : scale;
        var aside = size.X > size.Y ? table.dam_ofs_tbl[model].X : 0;
        (app.btl_chr_dam_ofx[idx], app.btl_chr_dam_posY[idx]) = ((short)(aside * seen), (short)(table.dam_ofs_tbl[model].Y * seen));
    }
}

public partial class GSYS
{
    /// <summary>The texture that belongs to a material by its name, up to a blank; -1 for none.</summary>
    public static int tex_name_to_no(string name)
        => Array.FindIndex(GDAT.matNameTbl, known => known.Equals(name.Split(' ')[0], StringComparison.OrdinalIgnoreCase)) is >= 0 and var place ? GDAT.itbl[place] : -1;

    /// <summary>Gives an object's figures a texture.</summary>
    public static void set_material(int cobj_num, int tex_num)
    {
        if (isCobj3dLoad[cobj_num] && Glb.Wk.game_system.tex_tbl[tex_num] is { } texture && cobj3d_tbl[cobj_num].OrNull()?.GetInTree<JointedFigure>(includeInactive: true) is { } figure)
            figure.Wear(texture);
    }

    /// <summary>Takes it off again.</summary>
    public static void material_del_tex(int slot, bool isNameCheck)
    {
        if (isCobj3dLoad[slot])
            cobj3d_tbl[slot].OrNull()?.GetInTree<JointedFigure>(includeInactive: true)?.Wear(SheetSprites.Nothing.Texture);
    }
}
