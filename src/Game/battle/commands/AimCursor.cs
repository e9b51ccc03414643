using Slb;

/// <summary>The cursor goes over the areas of a side.</summary>
public partial class gameSystem
{
    void MoveAimAtEnemies(GameLib app, int range)
    {
        const int Rows = 3;
        var isAttack = app.btl_com_dat == BtlCommand.Attack;
        if (isAttack)
            range = BtlNormalAttackRangeGet(app, GetActQueHeadChara(app));
        app.selUse = Math.Max(app.selUse, 0);
        var cell = Math.Max(app.area_check - GameLib.BattleSide, 0);
        var back = SkillRange.IsByRows(range) ? Keys.Down | Keys.Right : Keys.Up | Keys.Right;
        app.area_check = (sbyte)(GameLib.BattleSide + NextCell(cell, app.joyCnt, isAttack ? 0 : range, (app.joyCnt & back) != 0 ? -1 : 1, Rows));
        ShowMovedAim(app, range);
    }

    /// <summary>The cursor goes on until it finds somebody. Only where a single one is aimed at it can stand on an empty area.</summary>
    void MoveAimAtParty(GameLib app, int range)
    {
        const int Rows = 2;
        if (IsFixed(range) || range == SkillRange.Side)
            return;
        app.selUse = Math.Max(app.selUse, 0);
        int start = Math.Max((int)app.area_check, 0), cell = start;
        var step = (app.joyCnt & (Keys.Up | Keys.Left)) != 0 ? -1 : 1;
        do
        {
            cell = NextCell(cell, app.joyCnt, range, step, Rows);
            app.area_check = (sbyte)cell;
            BtlTargetCursorCtrl(app);
        }
        while (range != SkillRange.One && app.tag_set_idx_max == 0 && cell != start && cell / BtlRow.Width < Rows && !IsBtlShoukanAction(app));
        ShowMovedAim(app, range);
    }

    static int NextCell(int cell, long keys, int range, int step, int rows)
    {
        int row = cell / BtlRow.Width, column = cell % BtlRow.Width;
        var isSideways = (keys & (Keys.Left | Keys.Right)) != 0;
        return SkillRange.IsByRows(range) || (isSideways && !SkillRange.IsByColumns(range))
            ? (row + step + rows) % rows * BtlRow.Width + column
            : row * BtlRow.Width + (column + step + BtlRow.Width) % BtlRow.Width;
    }

    void ShowMovedAim(GameLib app, int range)
    {
        if (!IsBtlTagCurSePlay(app, range))
            return;
        snd_req_sub(app, Se.Cursor, AudioTable.CH_SE);
        BtlTargetCursorCtrl(app);
    }

    /// <summary>The cursor can move among the enemies.</summary>
    public bool IsBtlCursorMoveEmy(GameLib app, int skill)
        => GetSkillTargetType(app, skill, GetActQueHeadChara(app)) is var range
            && !IsFixed(range) && range is not (SkillRange.OuterColumns or SkillRange.Side or SkillRange.Ring or SkillRange.DiagonalsInCentre);

    /// <summary>The same for the party.</summary>
    public bool IsBtlCursorMoveTarget(GameLib app, int targetType)
        => !IsFixed(targetType) && targetType != SkillRange.Side;

    /// <summary>It always begins at the same area, or at the user's.</summary>
    static bool IsFixed(int range)
        => range is >= SkillRange.FrontRow and <= SkillRange.MiddleRow or SkillRange.OwnColumn or SkillRange.OuterRows or SkillRange.CrossInCentre
            or SkillRange.Neighbours or SkillRange.OwnRow;

    /// <summary>The cursor is heard.</summary>
    public bool IsBtlTagCurSePlay(GameLib app, int targetType)
        => targetType is not (>= SkillRange.Side and <= SkillRange.Diagonal2) && (app.btl_pha != BtlPha.ChooseEnemy || app.btl_chr_size[app.btl_ply_max] != EnemySize.All);
}
