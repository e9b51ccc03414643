using System.Numerics;
using Slb;

/// <summary>Touch areas on the two sides. Outside stands for a tap beside them: the nearest one is meant.</summary>
static class AimKey
{
    public const long Party = 0x407FC000, OutsideParty = 0x40000000, Enemies = 0x7FFC000000, OutsideEnemies = 0x4000000000;
    public const int EnemiesBefore = 3; // between the keys of the two sides
    public const int FirstOfParty = 14, FirstOfEnemies = 26;
}

/// <summary>Aiming by taps and clicks.</summary>
public partial class gameSystem
{
    /// <summary>The area that was tapped, on the panel or on the stage; -1 for none.</summary>
    int TappedArea(GameLib app, long side, long outside)
    {
        var onPanel = app.joyOldOffTrg & side & ~outside;
        if (onPanel != 0)
            return get_sc_key_idx(onPanel) - (side == AimKey.Enemies ? AimKey.EnemiesBefore : 0);
        if ((app.joyOldOffTrg & (outside | 1L << KeyOfScreen)) == 0 || IsOnPanel(last_tap_x, last_tap_y))
            return -1;
        var area = FighterAt(app, last_tap_x, last_tap_y) is >= 0 and var fighter ? app.btl_chr_area[fighter] : AreaNear(app, last_tap_x, last_tap_y, side == AimKey.Enemies);
        return area < 0 ? -1 : FirstCellOf(BtlAtkRangeTyepGet(app), area);
    }

    /// <summary>Who points right beside an enemy means him, and not the area of the ground there. Who points at bare ground means nobody.</summary>
    int AreaNear(GameLib app, int x, int y, bool isAtEnemies)
    {
        const int Near = 60;
        if (!isAtEnemies)
            return Nearest(app.btlChrTapPosData, app.btlChrTapAreaData, app.btlChrTapAreaDataMax, new(x, y), -1, Near);
        return EnemyBeside(app, x, y) is >= 0 and var enemy ? app.btl_chr_area[enemy]
            : Nearest(app.btlEmyTapPosData, app.btlEmyTapAreaData, app.btlEmyTapAreaDataMax, new(x, y), -1, Near);
    }

    /// <summary>The nearest one. Those who are aimed at count as half as far away; -1 for none.</summary>
    int EnemyBeside(GameLib app, int x, int y)
    {
        const float Beside = 30;
        var (found, least) = (-1, Beside);
        var aimed = app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max);
        for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
        {
            if (!CanBePointedAt(app, enemy))
                continue;
            var (middle, bottom, width, height) = PlaceToPointAt(app, enemy);
            var distance = new Vector2(Math.Max(Math.Abs(x - middle) - width / 2, 0), Math.Max(Math.Max(y - bottom, bottom - height - y), 0)).Length();
            if (aimed.Contains((short)enemy))
                distance /= 2;
            if (distance < least)
                (found, least) = (enemy, distance);
        }
        return found;
    }

    /// <summary>True when the tap decides: a click does always, a finger on the same area again, or anywhere when there is only one aim.</summary>
    bool AimAtTapped(GameLib app, int area, bool isDecidedAnywhere)
    {
        var before = app.area_check;
        app.joy_wait = 4;
        if (!isDecidedAnywhere && !IsBtlAtkRangeTypeZen(app) && !IsFixed(RangeOfCommand(app)) && IsOfNoUse(app, area))
            return false;
        AimAtArea(app, area);
        if (area == before || IsBtlAtkRangeTypeZen(app) || IsBtlAtkAreaKoteiType(app) || isDecidedAnywhere)
        {
            app.area_check = before;
            return true;
        }
        if (IsMouseLeading && !IsFixed(RangeOfCommand(app)))
            return true;
        if (app.area_check != before)
            snd_req_sub(app, Se.Cursor, AudioTable.CH_SE);
        return false;
    }

    void AimAtArea(GameLib app, int area)
    {
        if (FighterOn(app, area) is >= 0 and var fighter)
            app.selUse = area < GameLib.BattleSide ? fighter : fighter - app.btl_ply_max;
        app.area_check = (sbyte)area;
    }

    /// <summary>An empty area from which nobody is reached either.</summary>
    bool IsOfNoUse(GameLib app, int area)
    {
        if (FighterOn(app, area) >= 0 || IsBtlShoukanAction(app))
            return false;
        BtlTargetReset(app);
        BtlTargetSetRange(app, area, RangeOfCommand(app), 0);
        return app.tag_set_idx_max == 0;
    }

    /// <summary>The party's area nearest to the last tap.</summary>
    public int GetTapNearChrArea(GameLib app) => Nearest(app.btlChrTapPosData, app.btlChrTapAreaData, app.btlChrTapAreaDataMax, new(last_tap_x, last_tap_y), 0);

    /// <summary>The enemies' area nearest to it.</summary>
    public int GetTapNearEmyArea(GameLib app) => Nearest(app.btlEmyTapPosData, app.btlEmyTapAreaData, app.btlEmyTapAreaDataMax, new(last_tap_x, last_tap_y), GameLib.BattleSide);

    static int Nearest(Vector2[] points, int[] areas, int count, Vector2 place, int otherwise, float furthest = 999)
    {
        var (nearest, least) = (otherwise, furthest);
        for (var i = 0; i < count; i++)
            if (Vector2.Distance(points[i], place) is var distance && distance < least)
                (nearest, least) = (areas[i], distance);
        return nearest;
    }

    /// <summary>The command reaches a whole side.</summary>
    public bool IsBtlAtkRangeTypeZen(GameLib app) => app.btl_com_dat switch
    {
        BtlCommand.Attack => BtlNormalAttackRangeGet(app, GetActQueHeadChara(app)) == SkillRange.Side,
        BtlCommand.Item => RangeOfCommand(app) == SkillRange.Side,
        _ => RangeOfCommand(app) is >= SkillRange.Side and <= SkillRange.BothFrontRows,
    };

    /// <summary>Its aim is fixed, and the tapped area belongs to it. From elsewhere the cursor goes to where it begins.</summary>
    public bool IsBtlAtkAreaKoteiType(GameLib app)
    {
        if (app.btl_com_dat is not (BtlCommand.Magic or BtlCommand.SpSkill))
            return false;
        int cell = app.area_check % GameLib.BattleSide, own = app.btl_chr_area[GetActQueHeadChara(app)] % GameLib.BattleSide;
        int row = cell / BtlRow.Width, column = cell % BtlRow.Width, ownRow = own / BtlRow.Width, ownColumn = own % BtlRow.Width;
        var (isInside, first) = RangeOfCommand(app) switch
        {
            SkillRange.FrontRow => (row == BtlRow.Front, 0),
            SkillRange.TwoFrontRows => (row != BtlRow.Back, 0),
            SkillRange.BackRow => (row == BtlRow.Back, 6),
            SkillRange.MiddleRow => (row == BtlRow.Middle, 3),
            SkillRange.OwnColumn => (column == ownColumn, ownColumn),
            SkillRange.OuterColumns => (column == 0, 0),
            SkillRange.OuterRows => (row != BtlRow.Middle, 0),
            SkillRange.CrossInCentre => (row == BtlRow.Middle || column == 1, 4),
            SkillRange.Neighbours => (cell == own || IsBtlAreaRinsetu(own, cell), own),
            SkillRange.OwnRow => (row == ownRow, ownRow * BtlRow.Width),
            SkillRange.Ring => (cell != 4, 0),
            SkillRange.DiagonalsInCentre => (cell % 2 == 0, 4),
            _ => (false, cell),
        };
        if (!isInside)
            app.area_check = (sbyte)(app.area_check - cell + first);
        return isInside;
    }

    /// <summary>No places to tap among the party.</summary>
    public void BtlChrTapAreaDataClear(GameLib app) => app.btlChrTapAreaDataMax = 0;

    /// <summary>Nor among the enemies.</summary>
    public void BtlEmyTapAreaDataClear(GameLib app) => app.btlEmyTapAreaDataMax = 0;
}
