using System.Numerics;
using Slb;

/// <summary>The cursor goes from fighter to fighter, from column to column, or from row to row.</summary>
public partial class gameSystem
{
    void MoveAimAtEnemies(GameLib app, int range)
    {
        const int Rows = 3;
        var isAttack = app.btl_com_dat == BtlCommand.Attack;
        if (isAttack)
            range = BtlNormalAttackRangeGet(app, GetActQueHeadChara(app));
        app.selUse = Math.Max(app.selUse, 0);
        int start = Math.Max(app.area_check - GameLib.BattleSide, 0), cell = start;
        var step = (app.joyCnt & (SkillRange.IsByRows(range) ? Keys.Down | Keys.Right : Keys.Up | Keys.Right)) != 0 ? -1 : 1;
        if (IsAimedAtOne(app))
        {
            cell = NextFighter(app, GameLib.BattleSide + start, app.joyCnt) - GameLib.BattleSide;
            if (cell == start)
                return;
        }
        else
            do
                cell = NextCell(cell, app.joyCnt, isAttack ? 0 : range, step, Rows);
            while (cell != start && IsOfNoUse(app, GameLib.BattleSide + cell));
        app.area_check = (sbyte)(GameLib.BattleSide + cell);
        ShowMovedAim(app, range);
    }

    /// <summary>
    /// The area of the nearest fighter whom the player sees in a direction: straight ahead, else anywhere on that side. Where nobody is,
    /// the cursor goes to the other end of its line, else to whoever is left: no direction is without an answer while there is a choice.
    /// </summary>
    int NextFighter(GameLib app, int area, long keys)
    {
        const float Aside = 1000, FromOtherSide = 10000, FarAside = 20000, Behind = 30000, Widest = 3;
        var (found, least, here, from, side) = (area, float.MaxValue, FighterOn(app, area), SeenOnArea(app, area), area - area % GameLib.BattleSide);
        for (var to = side; to < side + GameLib.BattleSide; to++)
        {
            if (FighterOn(app, to) is not (>= 0 and var other) || other == here || (app.btl_chr_hp[other] < 1 && !IsBtlPlayer(app, other)))
                continue;
            var (ahead, aside) = Way(SeenOnArea(app, to) - from, keys);
            var way = ahead > 0 && aside <= Widest * ahead ? ahead + aside + (aside <= ahead ? 0 : Aside)
                : 2 * aside <= -ahead ? FromOtherSide + ahead + 2 * aside
                : (ahead > 0 ? FarAside : Behind) + Math.Abs(ahead) + aside;
            if (way < least)
                (found, least) = (app.btl_chr_area[other], way);
        }
        return found;
    }

    /// <summary>Where somebody who fills an area stands on the screen, or its own middle.</summary>
    Vector2 SeenOnArea(GameLib app, int area)
        => OnScreen(FighterOn(app, area) is var fighter && fighter >= app.btl_ply_max ? GetChrPos(app, fighter, isObjPosMode: false) : PlaceOfArea(app, area));

    /// <summary>How far somebody lies ahead in a direction, and how far aside.</summary>
    static (float Ahead, float Aside) Way(Vector2 way, long keys)
        => (keys & (Keys.Left | Keys.Right)) != 0
            ? ((keys & Keys.Right) != 0 ? way.X : -way.X, Math.Abs(way.Y))
            : ((keys & Keys.Down) != 0 ? way.Y : -way.Y, Math.Abs(way.X));

    /// <summary>The cursor goes on until it finds somebody; only who is called can come to an empty area.</summary>
    void MoveAimAtParty(GameLib app, int range)
    {
        const int Rows = 2;
        if (IsFixed(range) || range == SkillRange.Side)
            return;
        app.selUse = Math.Max(app.selUse, 0);
        int start = Math.Max((int)app.area_check, 0), cell = start;
        if (IsAimedAtOne(app))
        {
            app.area_check = (sbyte)NextFighter(app, start, app.joyCnt);
            BtlTargetCursorCtrl(app);
            if (app.area_check != start)
                ShowMovedAim(app, range);
            return;
        }
        var step = (app.joyCnt & (Keys.Up | Keys.Left)) != 0 ? -1 : 1;
        do
        {
            cell = NextCell(cell, app.joyCnt, range, step, Rows);
            app.area_check = (sbyte)cell;
            BtlTargetCursorCtrl(app);
        }
        while (app.tag_set_idx_max == 0 && cell != start && cell / BtlRow.Width < Rows && !IsBtlShoukanAction(app));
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
