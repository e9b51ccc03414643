/*
 * Builds the list of those whom an action reaches, in btl_tag_set_tbl with tag_set_idx_max as its
 * used length. BtlTargetReset empties it; BtlTargetSetRange turns an area and a range into
 * fighters and, but for the Master range, adds them through AddIfPossible, which drops empty areas
 * and whoever IsBtlTargetSetOk refuses. Adding does not empty the list, so a new aim needs the
 * reset first. Areas 0 to 8 are the party's and 9 to 17 the enemies', in rows of three. The other
 * methods replace a fallen target and tell how a range is aimed.
 */
using GDATA;

/// <summary>Whom an action reaches: the list of targets, and the ranges that fill it.</summary>
public partial class gameSystem
{
    /// <summary>Empties the list.</summary>
    public void BtlTargetReset(GameLib app)
    {
        // Must come before the length is set to 0, or nothing would be wiped.
        app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max).Fill(-1);
        app.tag_set_idx_max = 0;
        app.reflect_cnt = app.reflect_cnt_keep = 0;
    }

    /// <summary>Adds a fighter, -1 for nobody, and answers the same. A full list stays as it is.</summary>
    public int BtlTargetSet(GameLib app, int idx, int reflectEffectDraw)
    {
        if (idx == -1)
            return -1;
        // A gap of -1 in the used part is filled before the list grows: in 4, -1, 7 a new 5 takes
        // the second place and the length stays 3. Duplicates are not looked for, and idx is
        // returned even when the list was full.
        var free = app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max).IndexOf((short)-1);
        if (free < 0 && app.tag_set_idx_max < app.btl_tag_set_tbl.Length)
            free = app.tag_set_idx_max++;
        if (free >= 0)
            app.btl_tag_set_tbl[free] = (short)idx;
        return idx;
    }

    /// <summary>Adds those whom a range reaches from an area.</summary>
    public void BtlTargetSetRange(GameLib app, int area, int tagRange, int reflectEffectDraw)
    {
        var actor = GetActQueHeadChara(app);
        var range = BtlAttackRangeChangeCheck(app, actor, tagRange);
        var isOfParty = area < GameLib.BattleSide;
        app.btlTagRange = (short)range;
        // The two ranges let through go over all fighters without reading the area.
        if (area < 0 && range is not (SkillRange.Everyone or SkillRange.BothFrontRows))
            return; // whoever stood there has fallen
        switch (range)
        {
            case SkillRange.One or SkillRange.User:
                AddIfPossible(app, FighterOn(app, area));
                break;
            case SkillRange.Master:
                var fighter = FighterOn(app, area);
                // A doll is replaced by its master. This goes straight to BtlTargetSet, so
                // IsBtlTargetSetOk is not asked.
                BtlTargetSet(app, fighter >= 0 && (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0 ? app.btl_master_idx[fighter] : fighter, 0);
                break;
            case SkillRange.Neighbours when isOfParty:
                for (var cell = 0; cell < GameLib.BattleSide; cell++)
                    if (BtlAreaChrGet(app, cell) is var member && member != actor && IsBtlAreaRinsetu(area, cell))
                        AddIfPossible(app, member);
                break;
            case SkillRange.Neighbours:
                // Goes by enemy and not by cell, so that one who fills two areas is added once, if
                // either touches the aimed one.
                for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
                    if (app.btl_chr_area[enemy] is var own && own != area && IsBtlEmyAreaRinsetu(area, own, SecondAreaOf(app, enemy)))
                        AddIfPossible(app, enemy);
                break;
            case SkillRange.Side:
                var first = isOfParty ? 0 : GameLib.BattleSide;
                for (var cell = first; cell < first + GameLib.BattleSide; cell++)
                    AddIfPossible(app, BtlAreaChrGet(app, cell));
                break;
            case SkillRange.Everyone or SkillRange.BothFrontRows:
                for (var anyone = 0; anyone < app.btl_chr_max; anyone++)
                    if (range == SkillRange.Everyone || IsInFrontRow(app, anyone))
                        AddIfPossible(app, anyone);
                break;
            default:
                AddShape(app, area, GDAT.skillTargetCheckAreaTbl[SkillTargetCheckAreaTblIdxGet(range)]);
                break;
        }
    }

    /// <summary>Adds those in a shape of cells around an area. Who fills two of them is added once.</summary>
    void AddShape(GameLib app, int area, short[] shape)
    {
        const int Width = 3;
        Array.Clear(app.emySelSetChkTbl);
        // Splits the area into a cell of 0 to 8 and the first area of its side: 13 gives cell 4
        // and side 9. The shape holds pairs of row and column steps, so -1, 0 leads from there to
        // row 0, column 1, which is area 10.
        var (cell, side) = (area % GameLib.BattleSide, area / GameLib.BattleSide * GameLib.BattleSide);
        for (var i = 0; i + 1 < shape.Length; i += 2)
        {
            int row = cell / Width + shape[i], column = cell % Width + shape[i + 1];
            // Without this, a step to the right from column 2 would land in the next row.
            if (row is < 0 or >= Width || column is < 0 or >= Width)
                continue;
            var fighter = FighterOn(app, side + row * Width + column);
            // A large enemy is found again on its second cell, so it is marked when first added.
            // The marks are cleared for each shape and do not catch somebody listed by an earlier
            // call.
            if (fighter >= app.btl_ply_max)
            {
                if (app.emySelSetChkTbl[fighter - app.btl_ply_max] || !IsBtlTargetSetOk(app, fighter))
                    continue;
                app.emySelSetChkTbl[fighter - app.btl_ply_max] = true;
            }
            AddIfPossible(app, fighter);
        }
    }

    void AddIfPossible(GameLib app, int fighter)
    {
        if (fighter >= 0 && IsBtlTargetSetOk(app, fighter))
            BtlTargetSet(app, fighter, 0);
    }

    /// <summary>Who stands on an area of either side; -1 for nobody.</summary>
    int FighterOn(GameLib app, int area) => area < GameLib.BattleSide ? BtlAreaChrGet(app, area) : BtlEmyAreaIdxGet(app, area);

    /// <summary>The area beside or behind its own that an enemy fills too; -1 for none.</summary>
    static int SecondAreaOf(GameLib app, int enemy)
    {
        // One more is the next column, three more the same column of the next row: a Deep enemy on
        // area 10 also fills 13.
        const int Wide = 1, Deep = 4, Behind = 3;
        return app.btl_chr_size[enemy] switch { Deep => app.btl_chr_area[enemy] + Behind, Wide => app.btl_chr_area[enemy] + 1, _ => -1 };
    }

    /// <summary>The enemy on an area, also where a large one only reaches; -1 for none. Areas of the party answer themselves.</summary>
    public int BtlEmyAreaIdxGet(GameLib app, int area)
        => area < GameLib.BattleSide ? area : area < GameLib.Battlers ? app.area_emy_idx_tbl[area - GameLib.BattleSide] : app.btl_ply_max;

    /// <summary>Somebody alive of the same side in place of a fallen target: the first one, or anyone (1).</summary>
    public int BtlChangeDeathTarget(GameLib app, int target, int mode)
    {
        const int Anyone = 1, Draws = 99;
        if (app.btl_chr_hp[target] > 0)
            return target;
        int first = BtlTargetGroupStartGet(app, target), end = BtlTargetGroupEndGet(app, target);
        if (mode == Anyone)
        {
            // The end lies outside the group, so first 0 and end 3 draw from 0 to 2. A fallen one
            // is drawn again, but the limit ends the loop even when nobody lives.
            for (var i = 0; i < Draws; i++)
                if (first + Num.Mod(srnd(app), end - first) is var drawn && app.btl_chr_hp[drawn] > 0)
                    return drawn;
            srnd(app);
            return GetFastTargetIdx(app, first, end);
        }
        // When no living member is found the fallen target itself comes back, so the answer can
        // still be somebody without HP.
        if (target < app.btl_ply_max)
            return GetFastTargetIdx(app, first, end) is var member && app.btl_chr_hp[member] > 0 ? member : target;
        // Enemies are searched by area and not by index, so whoever holds the lowest area is
        // taken.
        for (var area = GameLib.BattleSide; area < GameLib.Battlers; area++)
            if (BtlEmyAreaIdxGet(app, area) is >= 0 and var enemy && app.btl_chr_hp[enemy] > 0)
                return enemy;
        return target;
    }

    // Ranges

    /// <summary>The range of a skill for a fighter.</summary>
    public int GetSkillTargetType(GameLib app, int sklIdx, int showChrIdx)
        => IsDollSkill(sklIdx) ? DollSystem.DollCtrl.GetSkillRangeIdx(showChrIdx, sklIdx)
            : BtlPassiveKoukaExection(app, app.keep_act_chr_idx, PassiveEffect.HealsEverybody, sklIdx) ? SkillRange.Side
            : SkillRow(sklIdx)[SkillColumn.Range];

    /// <summary>How the command under way is aimed (AimKind).</summary>
    public int BtlAtkRangeTyepGet(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        switch (app.btl_com_dat)
        {
            case BtlCommand.Attack:
                return BtlNormalAttackRangeGet(app, actor) switch
                {
                    SkillRange.Column => AimKind.ByColumns,
                    SkillRange.Row => AimKind.ByRows,
                    SkillRange.Square => AimKind.Square,
                    _ => AimKind.AtOne,
                };
            case BtlCommand.Magic or BtlCommand.SpSkill:
                return AimOf(GetSkillTargetType(app, app.selectSkillIdx, actor));
            case BtlCommand.Item:
                return AimOf(BtlGetItemTarget(app, actor, app.have_item_list[app.itemIdx]));
            default:
                return AimKind.AtOne;
        }

        // The arm for Middle takes a span of numbers and so depends on the order of the SkillRange
        // constants: a new one between DiagonalsInCentre and Diagonals would fall under it.
        static int AimOf(int range) => range switch
        {
            SkillRange.Column or SkillRange.TwoColumns => AimKind.ByColumns,
            SkillRange.Row or SkillRange.TwoRows => AimKind.ByRows,
            SkillRange.FrontRow or SkillRange.TwoFrontRows or SkillRange.OuterColumns or SkillRange.OuterRows or SkillRange.Side => AimKind.Side,
            SkillRange.OwnColumn => AimKind.OwnColumn,
            SkillRange.BackRow => AimKind.BackRow,
            SkillRange.MiddleRow or >= SkillRange.DiagonalsInCentre and <= SkillRange.Diagonals => AimKind.Middle,
            SkillRange.CrossInCentre => AimKind.Centre,
            SkillRange.OwnRow => AimKind.OwnRow,
            _ => AimKind.AtOne,
        };
    }
}
