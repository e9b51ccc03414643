using System.Numerics;
using GDATA;
using RoREZ;
using Slb;

/// <summary>The cursor goes from column to column, or from row to row.</summary>
file static class Cursor
{
    public static bool IsByColumns(int range) => range is SkillRange.Column or SkillRange.OwnColumn or SkillRange.TwoColumns;
    public static bool IsByRows(int range) => range is >= SkillRange.Row and <= SkillRange.OuterRows;
}

/// <summary>Touch areas on the two sides. Outside stands for a tap beside them: the nearest one is meant.</summary>
file static class AimKey
{
    public const long Party = 0x407FC000, OutsideParty = 0x40000000, Enemies = 0x7FFC000000, OutsideEnemies = 0x4000000000;
    public const int EnemiesBefore = 3; // between the keys of the two sides
    public const int FirstOfParty = 14, FirstOfEnemies = 26;
}

/// <summary>The player aims.</summary>
public partial class gameSystem
{
    const int AtParty = 0, AtEnemies = 1;

    /// <summary>Begins the choice among the party (0) or the enemies (1).</summary>
    public void BtlFastTargetSet(GameLib app, int mode, int targetType)
    {
        BtlTargetReset(app);
        app.area_check = 0;
        var actor = GetActQueHeadChara(app);
        var aim = BtlAtkRangeTyepGet(app);
        var cell = FixedCellOfAim(aim, app.btl_chr_area[actor] % GameLib.BattleSide, mode == AtEnemies);
        if (mode == AtEnemies)
        {
            if (cell < 0 && IsOneBlock(app) && !IsTargetAreaTate(app, targetType))
                cell = 1;
            if (cell >= 0)
                AimAtEnemyArea(app, GameLib.BattleSide + cell);
            else
                AimAtStandingTarget(app, aim, targetType);
        }
        else if (cell >= 0)
            (app.area_check, app.selUse) = ((sbyte)cell, BtlAreaChrGet(app, cell));
        else if (!AimAtMember(app, actor, aim, targetType))
            return;
        BtlTargetSetRange(app, app.area_check, targetType, 0);
    }

    /// <summary>Where an aim begins that nobody can change, as a cell of the side; -1 for one that can be.</summary>
    static int FixedCellOfAim(int aim, int ownCell, bool isAtEnemies) => aim switch
    {
        AimKind.Side => 0,
        AimKind.OwnColumn => ownCell % BtlRow.Width,
        AimKind.BackRow => 6,
        AimKind.Middle => isAtEnemies ? 4 : 3,
        AimKind.Centre => 4,
        AimKind.OwnRow => ownCell / BtlRow.Width * BtlRow.Width,
        _ => -1,
    };

    void AimAtEnemyArea(GameLib app, int area)
    {
        app.area_check = (sbyte)area;
        app.selUse = Math.Max(BtlEmyAreaIdxGet(app, area) - app.btl_ply_max, 0);
    }

    /// <summary>The enemy that the party goes for, or the first one.</summary>
    void AimAtStandingTarget(GameLib app, int aim, int range)
    {
        (app.selUse, app.area_check) = (app.com_set_selUse, app.com_set_area_check);
        if (app.com_set_selUse == -1)
        {
            var enemy = BtlEmyFastAreaTargetGet(app);
            app.selUse = enemy - app.btl_ply_max;
            var isWide = app.btl_chr_size[enemy] is EnemySize.Square or EnemySize.All or EnemySize.Row && !IsTargetAreaTate(app, range);
            app.area_check = (sbyte)(CanBeFirstTarget(app, enemy) ? app.btl_chr_area[enemy] + (isWide ? 1 : 0) : GameLib.BattleSide);
        }
        app.area_check = (sbyte)FirstCellOf(aim, app.area_check);
    }

    /// <summary>The first area of the row or column that is aimed at.</summary>
    static int FirstCellOf(int aim, int area) => aim switch
    {
        AimKind.ByRows => area - area % BtlRow.Width,
        AimKind.ByColumns => area / GameLib.BattleSide * GameLib.BattleSide + area % BtlRow.Width,
        _ => area,
    };

    /// <summary>Somebody whom the command helps. False when the list of targets is complete, or is made by the player's choice.</summary>
    bool AimAtMember(GameLib app, int actor, int aim, int range)
    {
        if (SkillRange.IsAroundUser(range))
            app.selUse = actor;
        else if (IsBtlShoukanAction(app))
        {
            (app.selUse, app.area_check) = (0, (sbyte)AreaToCallTo(app));
            return false;
        }
        else
            app.selUse = WhoNeedsItMost(app, range);
        if (!IsBtlChr(app, app.selUse) || app.selUse < 0)
            app.selUse = actor;
        app.area_check = (sbyte)FirstCellOf(aim, app.btl_chr_area[app.selUse]);
        var isExact = app.btl_com_dat == BtlCommand.Item ? GDAT.item_dat_tbl[ItemInUse(app)][2] is ItemEffect.FullMp or ItemEffect.Revives
            : app.btl_com_dat == BtlCommand.Magic && SkillRow(app.selectSkillIdx)[SkillColumn.Effect] == SkillEffect.Revives;
        if (isExact)
            BtlTargetSet(app, app.selUse, 0);
        return !isExact;
    }

    static int ItemInUse(GameLib app) => app.have_item_list[app.itemIdx];

    /// <summary>The skill or the item that is aimed.</summary>
    static int SkillOrItemInUse(GameLib app) => app.btl_com_dat == BtlCommand.Item ? ItemInUse(app) : app.selectSkillIdx;

    /// <summary>Among those who need it alike the first one.</summary>
    int WhoNeedsItMost(GameLib app, int range)
    {
        const int Rows = 3;
        var (found, most) = (app.selUse, 0);
        for (var i = 0; i < GameLib.BattleSide; i++)
        {
            var area = range is SkillRange.Column or SkillRange.TwoColumns ? i % Rows * BtlRow.Width + i / Rows : i;
            if (BtlAreaChrGet(app, area) is >= 0 and var member && NeedOf(app, member) is var need && need > most)
                (found, most) = (member, need);
        }
        return found;
    }

    /// <summary>A free area, or that of a called fighter when there are two already.</summary>
    int AreaToCallTo(GameLib app)
    {
        var isFull = BtlLivingCountGet(app, Living.Called) > 1;
        for (var area = 0; area < GameLib.BattleSide; area++)
            if (BtlAreaChrGet(app, area) is var fighter && (isFull ? fighter >= 0 && (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0 : fighter < 0))
                return area;
        return 0;
    }

    /// <summary>A single enemy fills its whole side.</summary>
    static bool IsOneBlock(GameLib app) => app.monster_dat_tbl[0][EnemyColumn.Size] == EnemySize.All;

    // A frame of the choice

    /// <summary>A frame of the choice among the enemies.</summary>
    public void BtlEmySelectCtrl(GameLib app)
    {
        if (BtlChartSet(app, LessonOfAiming))
            return;
        app.hasAimedAtEnemies = true;
        if (IsAimGivenUp(app))
            return;
        AimWithMouse(app, AimKey.FirstOfEnemies, GameLib.BattleSide);
        var (range, area) = (RangeOfCommand(app), TappedArea(app, AimKey.Enemies, AimKey.OutsideEnemies));
        var isDecidedByTap = area >= 0 && AimAtTapped(app, area, IsOneBlock(app) && !Cursor.IsByRows(range));
        BtlTargetCursorCtrl(app);
        if (isDecidedByTap || (app.joyTrg & Keys.Confirm) != 0 || !app.tap_key_select)
            DecideOnEnemy(app, isDecidedByTap);
        else if (area < 0 && (app.joyCnt & Keys.Directions) != 0 && IsBtlCursorMoveEmy(app, app.selectSkillIdx) && !IsOneBlock(app))
            MoveAimAtEnemies(app, range);
    }

    /// <summary>A frame of the choice among the party.</summary>
    public void BtlChrSelectCtrl(GameLib app)
    {
        if (IsAimGivenUp(app))
            return;
        AimWithMouse(app, AimKey.FirstOfParty, 0);
        var (range, area) = (RangeOfCommand(app), TappedArea(app, AimKey.Party, AimKey.OutsideParty));
        var isDecided = area >= 0 && AimAtTapped(app, area, false);
        BtlTargetCursorCtrl(app);
        if (isDecided || (app.joyTrg & Keys.Confirm) != 0 || IsAimedByItself(app, range) || !app.tap_key_select)
            DecideOnMember(app, range);
        else if (area < 0 && (app.joyCnt & Keys.Directions) != 0)
            MoveAimAtParty(app, range);
    }

    /// <summary>There is nothing to choose.</summary>
    static bool IsAimedByItself(GameLib app, int range) => SkillRange.IsUser(range) || (range == SkillRange.Neighbours && app.sys_save[SysByte.TargetMode] == 0);

    /// <summary>The player reads why the last choice was refused, or goes back.</summary>
    bool IsAimGivenUp(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        battleScreens.Aim(app, actor);
        if ((app.btl_moji_flg & BtlMsg.Refused) != 0)
        {
            EndRefusalByKey(app);
            if ((app.joyTrg & Keys.Directions) == 0)
                return true;
            app.btl_moji_flg &= ~BtlMsg.Refused; // the same press leads on to somebody else
        }
        if (!IsBackReleased(app) && !IsButtonDownSoftKey(SoftKey.Back))
        {
            app.sftKeyChg = 2;
            return false;
        }
        BtlSelectChrCtrlRet(app);
        if (app.selBtl == BtlChoice.Attack)
            return true;
        if (app.SemiAutoFlg)
            OpenSkippedList(app, actor);
        else
            battleScreens.WakeList(app);
        return true;
    }

    void EndRefusalByKey(GameLib app)
    {
        if (app.joyTrg == 0)
            return;
        (app.sftKeyChg, app.btlCountTime, app.moji_time) = (0, 0, 1);
        BtlMessageClear(app);
        if ((app.joyTrg & (Keys.Confirm | Keys.Back)) != 0)
            (app.joyTrg, app.not_flip_cnt) = (0, 1);
    }

    /// <summary>Repeating a command went past its list.</summary>
    void OpenSkippedList(GameLib app, int actor)
    {
        app.SemiAutoFlg = false;
        app.SelSkillItemNum = app.SelectSkillNum = -1;
        if (app.selBtl == BtlChoice.Item)
        {
            battleScreens.OpenList(app, actor, BtlChoice.Item, app.have_item_list[0], 0);
            return;
        }
        int skill = app.scr_hensu[Hensu.RepeatSkill + GetCharaID(app, actor)];
        OpenSkillList(app, actor, skill, app.selBtl == BtlChoice.SpSkill ? -1 : GetESkillType(app, skill));
    }

    /// <summary>Back without a choice.</summary>
    public void BtlSelectChrCtrlRet(GameLib app)
    {
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        GoBackToPhaseBefore(app);
        if (app.ret_btl_pha_idx == 0)
            app.sftKeyChg = app.sftKeyChg2 = 0;
        TargetAreaEfectInvalid(app);
        BtlMessageClear(app);
        app.btl_chr_flg[GetActQueHeadChara(app)] &= ~BtlFlg.SkillWaits;
        (app.selectSkillIdx, app.selUse, app.btl_tag_set_tbl[0], app.tap_key_select, app.not_flip_cnt) = (0, 0, -1, false, 1);
    }

    /// <summary>Aims at those under the cursor.</summary>
    public void BtlTargetCursorCtrl(GameLib app)
    {
        BtlTargetReset(app);
        BtlTargetSetRange(app, app.area_check, RangeOfCommand(app), 0);
        if (app.btl_pha != BtlPha.ChooseFriend || !IsBtlShoukanAction(app) || (app.btl_moji_flg & BtlMsg.Refused) != 0)
            return;
        BtlMessageClear(app);
        BtlMessageReq(app, BtlLivingCountGet(app, Living.Called) > 1 ? "入れ替えたい召喚魔物を選択して下さい" : "配置するエリアを選択して下さい", "", 1);
    }

    /// <summary>The range of the command that is aimed. That of a weapon is looked up with the targets.</summary>
    int RangeOfCommand(GameLib app) => app.btl_com_dat switch
    {
        BtlCommand.Magic or BtlCommand.SpSkill => GetSkillTargetType(app, app.selectSkillIdx, GetActQueHeadChara(app)),
        BtlCommand.Item => BtlGetItemTarget(app, GetActQueHeadChara(app), ItemInUse(app)),
        _ => 0,
    };

    /// <summary>A single fighter is aimed at: empty areas are of no use.</summary>
    bool IsAimedAtOne(GameLib app)
        => BtlAttackRangeChangeCheck(app, GetActQueHeadChara(app), RangeOfCommand(app)) < SkillRange.FrontRow && !IsBtlShoukanAction(app);

    // Taps

    /// <summary>The area that was tapped, on the panel or on the stage; -1 for none.</summary>
    int TappedArea(GameLib app, long side, long outside)
    {
        var onPanel = app.joyOldOffTrg & side & ~outside;
        if (onPanel != 0)
            return get_sc_key_idx(onPanel) - (side == AimKey.Enemies ? AimKey.EnemiesBefore : 0);
        if ((app.joyOldOffTrg & (outside | 1L << KeyOfScreen)) == 0 || IsOnPanel(last_tap_x, last_tap_y))
            return -1;
        var area = FighterAt(app, last_tap_x, last_tap_y) is >= 0 and var fighter ? app.btl_chr_area[fighter] : AreaNearTap(app, side == AimKey.Enemies);
        return area < 0 ? -1 : FirstCellOf(BtlAtkRangeTyepGet(app), area);
    }

    /// <summary>Who taps bare ground means nobody.</summary>
    static int AreaNearTap(GameLib app, bool isAtEnemies)
    {
        const int Near = 60;
        return isAtEnemies ? NearestToTap(app.btlEmyTapPosData, app.btlEmyTapAreaData, app.btlEmyTapAreaDataMax, -1, Near)
            : NearestToTap(app.btlChrTapPosData, app.btlChrTapAreaData, app.btlChrTapAreaDataMax, -1, Near);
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
    public int GetTapNearChrArea(GameLib app) => NearestToTap(app.btlChrTapPosData, app.btlChrTapAreaData, app.btlChrTapAreaDataMax, 0);

    /// <summary>The enemies' area nearest to it.</summary>
    public int GetTapNearEmyArea(GameLib app) => NearestToTap(app.btlEmyTapPosData, app.btlEmyTapAreaData, app.btlEmyTapAreaDataMax, GameLib.BattleSide);

    static int NearestToTap(Vector2[] points, int[] areas, int count, int otherwise, float furthest = 999)
    {
        var (nearest, least) = (otherwise, furthest);
        for (var i = 0; i < count; i++)
            if (Vector2.Distance(points[i], new(last_tap_x, last_tap_y)) is var distance && distance < least)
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

    // The cursor

    void MoveAimAtEnemies(GameLib app, int range)
    {
        const int Rows = 3;
        var isAttack = app.btl_com_dat == BtlCommand.Attack;
        if (isAttack)
            range = BtlNormalAttackRangeGet(app, GetActQueHeadChara(app));
        app.selUse = Math.Max(app.selUse, 0);
        int start = Math.Max(app.area_check - GameLib.BattleSide, 0), cell = start;
        var step = (app.joyCnt & (Cursor.IsByRows(range) ? Keys.Down | Keys.Right : Keys.Up | Keys.Right)) != 0 ? -1 : 1;
        if (IsAimedAtOne(app))
            cell = NextFighter(app, GameLib.BattleSide + start, app.joyCnt) - GameLib.BattleSide;
        else
            do
                cell = NextCell(cell, app.joyCnt, isAttack ? 0 : range, step, Rows);
            while (cell != start && IsOfNoUse(app, GameLib.BattleSide + cell));
        app.area_check = (sbyte)(GameLib.BattleSide + cell);
        ShowMovedAim(app, range);
    }

    /// <summary>The area of the nearest fighter in a direction, as the panel shows them; when there is none, the furthest one on the other side.</summary>
    int NextFighter(GameLib app, int area, long keys)
    {
        const int Aside = 2, FromOtherSide = 100, Furthest = 3;
        var isAtEnemies = area >= GameLib.BattleSide;
        var (found, least, here) = (area, int.MaxValue, FighterOn(app, area));
        for (int fighter = isAtEnemies ? app.btl_ply_max : 0; fighter < (isAtEnemies ? app.btl_chr_max : app.btl_ply_max); fighter++)
        {
            if (fighter == here || app.btl_chr_area[fighter] < 0 || app.btl_chr_hp[fighter] < 1 && !IsBtlPlayer(app, fighter))
                continue;
            int other = app.btl_chr_area[fighter], right = other / BtlRow.Width - area / BtlRow.Width, down = other % BtlRow.Width - area % BtlRow.Width;
            if (isAtEnemies)
                right = -right; // their front row is the right one
            var (along, across) = (keys & Keys.Right) != 0 ? (right, down) : (keys & Keys.Left) != 0 ? (-right, down) : (keys & Keys.Down) != 0 ? (down, right) : (-down, right);
            var way = Aside * Math.Abs(across) + (along > 0 ? along : FromOtherSide + Furthest * along);
            if (way < least)
                (found, least) = (other, way);
        }
        return found;
    }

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
        return Cursor.IsByRows(range) || (isSideways && !Cursor.IsByColumns(range))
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

    // The decision

    void DecideOnEnemy(GameLib app, bool isTap)
    {
        app.joy_wait = 4;
        var enemy = BtlEmyAreaIdxGet(app, app.area_check);
        if (app.tag_set_idx_max == 0 || (enemy != -1 && !IsBtlEmySkillKoukaOk(app, enemy)))
        {
            SetTragetErrMessageSet(app);
            app.tap_key_select = true;
            return;
        }
        if (isTap || (app.joyTrg & Keys.Confirm) != 0)
            snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        CarryOutAimedCommand(app);
    }

    void DecideOnMember(GameLib app, int range)
    {
        const int MostCalled = 2;
        app.joy_wait = 4;
        var (isCall, isFree) = (IsBtlShoukanAction(app), BtlAreaChrGet(app, app.area_check) == -1);
        if (app.tag_set_idx_max == 0 && !isCall)
        {
            SetTragetErrMessageSet(app);
            app.tap_key_select = true;
        }
        else if (isFree ? !isCall || BtlLivingCountGet(app, Living.Called) < MostCalled : IsBtlAllTargetKoukaEffective(app, SkillOrItemInUse(app)))
        {
            var isChosen = !IsAimedByItself(app, range);
            if (isChosen && !isCall && !HelpsAnybody(app))
            {
                RefuseHelp(app);
                return;
            }
            if (isChosen && app.tap_key_select)
                snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
            CarryOutAimedCommand(app);
        }
        else if (isFree)
            RefuseTarget(app, "召喚魔物は同時に２体までしか召喚できません。");
        else if (isCall && range != SkillRange.User)
            RefuseTarget(app, "そのエリアには別のキャラが配置されています");
    }

    void CarryOutAimedCommand(GameLib app)
    {
        var actor = GetActQueHeadChara(app);
        TargetAreaEfectInvalid(app);
        app.sftKeyChg = app.sftKeyChg2 = 0;
        (app.btl_pha, app.btlPhaEndChk) = (BtlPha.ActionEnd, 0);
        (app.btl_keep_hp, app.btl_keep_sp, app.btl_keep_bp) = (app.btl_chr_hp_write[actor], app.btl_chr_sp_write[actor], app.btl_chr_bp_write[actor]);
        BtlEmyKeepActionClear(app);
        if (app.selBtl == BtlChoice.Attack)
        {
            BtlNormalAttackDataSet(app, actor, app.area_check);
            SemAutoDataSet(app, actor, BtlChoice.Attack, 0, 0);
        }
        else if (IsCommandTypeSkill(app))
        {
            BtlChrCommandKeep(app, actor, app.selBtl, app.selectSkillIdx, app.area_check);
            SemAutoDataSet(app, actor, app.selBtl, app.selectSkillIdx, 0);
            app.btl_chr_skill_tag[actor] = app.area_check;
        }
        else if (IsCommandTypeItem(app))
        {
            var item = ItemInUse(app);
            BtlItemUseDataSet(app, app.itemIdx, GDAT.item_dat_tbl[item][2] != ItemEffect.Strikes, app.area_check);
            SemAutoDataSet(app, actor, BtlChoice.Item, item, 0);
        }
        battleScreens.CloseList(app);
    }

    /// <summary>It works on somebody who is aimed at.</summary>
    public bool IsBtlAllTargetKoukaEffective(GameLib app, int dat)
    {
        foreach (var target in app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max))
            if (target != -1 && IsBtlOneTargetKoukaEffective(app, dat, target))
                return true;
        return false;
    }

    /// <summary>Tells why the target cannot be chosen.</summary>
    public void SetTragetErrMessageSet(GameLib app)
    {
        var (isAttack, isItem) = (app.btl_com_dat == BtlCommand.Attack, app.btl_com_dat == BtlCommand.Item);
        var range = isAttack ? BtlNormalAttackRangeGet(app, GetActQueHeadChara(app))
            : isItem ? GDAT.btlItemDataTbl[ItemInUse(app)][1]
            : SkillRow(app.selectSkillIdx)[SkillColumn.Range];
        var isForFriends = !isAttack && (isItem ? GDAT.item_dat_tbl[ItemInUse(app)][2] != ItemEffect.Strikes : IsSupportTypeSkill(app.selectSkillIdx));
        var who = isForFriends ? "キャラ" : "敵";
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        RefuseTarget(app, range != SkillRange.One ? $"そのエリアには対象になる{who}がいません"
            : FighterOn(app, app.area_check) < 0 ? $"そこには対象になる{who}がいません"
            : $"この{who}は対象にできません");
    }

    void RefuseTarget(GameLib app, string reason)
    {
        const int Frames = 70;
        app.btlCountTime = Frames;
        app.btl_moji_flg |= BtlMsg.Refused;
        app.joyTrg = 0;
        BtlMessageClear(app);
        BtlMessageReq(app, "", reason, Frames);
    }

    public partial class GameLib
    {
        /// <summary>The turn that had a lesson, 1 is a battle's first; and how many the battle had.</summary>
        public int turnOfLesson, lessonsOfBattle;

        /// <summary>In this battle. Who knows how to aim is not interrupted at it any more.</summary>
        public bool hasAimedAtEnemies;
    }

    const int LessonOfAiming = 22;

    /// <summary>Shows a lesson once; true while it is open. A turn has one at most: others wait for a later turn, but not how one aims: that is told before the first aim of a fight, or not in it.</summary>
    public bool BtlChartSet(GameLib app, int chart)
    {
        if (app.isBtlChartDraw || Driver.IsDialogRunning)
            return true;
        // Automatic battle does not guard: whoever does not know the mark yet has to hear of it just then, and takes over.
        var endsAuto = app.btl_auto_flg_keep && chart == RoREZ.Info.Chart.HEAVY_BLOW;
        if (!(MayTeach(app) || endsAuto) || (chart == LessonOfAiming ? app.hasAimedAtEnemies : TurnOfLesson(app) == app.turnOfLesson))
            return false;
        var actor = GetActQueHeadChara(app);
        app.isBtlChartDraw = battleScreens.ShowLesson(app, chart, IsBtlPlayer(app, actor) ? GetCharaID(app, actor) : -1);
        if (!app.isBtlChartDraw)
            return false;
        CountLesson(app);
        app.btl_auto_flg_keep &= !endsAuto;
        return true;
    }

    /// <summary>A battle has two lessons at most, lists of skills included. Nobody reads while the party fights by itself.</summary>
    public bool MayTeach(GameLib app)
    {
        const int MostOfBattle = 2;
        return app.lessonsOfBattle < MostOfBattle && !app.btl_auto_flg && !app.btl_auto_flg_keep;
    }

    public void CountLesson(GameLib app) => (app.turnOfLesson, app.lessonsOfBattle) = (TurnOfLesson(app), app.lessonsOfBattle + 1);

    /// <summary>Turns are counted after the wait for whoever acts.</summary>
    static int TurnOfLesson(GameLib app) => app.btl_all_trun + (app.btl_pha == BtlPha.WaitForActor ? 1 : 0);

    /// <summary>What enemies had thought of is thought over.</summary>
    public void BtlEmyKeepActionClear(GameLib app)
    {
        const int Known = 5;
        for (var enemy = 0; enemy < GameLib.BattleSide; enemy++)
            app.btl_emy_act_keep[enemy, Known] = 0;
    }

    /// <summary>The first enemy that lives, by areas.</summary>
    public int BtlEmyFastAreaTargetGet(GameLib app)
    {
        for (int area = GameLib.BattleSide; area < GameLib.Battlers; area++)
            if (BtlEmyAreaIdxGet(app, area) is >= 0 and var enemy && CanBeFirstTarget(app, enemy))
                return enemy;
        return app.btl_ply_max;
    }

    static bool CanBeFirstTarget(GameLib app, int enemy) => app.btl_chr_hp[enemy] > 0 && (app.btl_chr_flg[enemy] & BtlFlg.EmptyChest) == 0;

    /// <summary>The range of an item for a fighter.</summary>
    public int BtlGetItemTarget(GameLib app, int chrIdx, int item)
    {
        if ((uint)item >= (uint)GDAT.btlItemDataTbl.Length || GDAT.btlItemDataTbl[item] is not [_, var range, ..])
            return 0;
        return range == SkillRange.One && soubi_kouka_chk(app, chrIdx, GearEffect.ItemsForAll, 0, -1) != 0 ? SkillRange.Side : range;
    }

    /// <summary>It reaches further than others would with it.</summary>
    public bool IsItemHaniChg(GameLib app, int itemID, int showChrIdx)
        => GDAT.btlItemDataTbl[itemID] is [_, var usual, ..] && BtlGetItemTarget(app, showChrIdx, itemID) != usual;

    /// <summary>No places to tap among the party.</summary>
    public void BtlChrTapAreaDataClear(GameLib app) => app.btlChrTapAreaDataMax = 0;

    /// <summary>Nor among the enemies.</summary>
    public void BtlEmyTapAreaDataClear(GameLib app) => app.btlEmyTapAreaDataMax = 0;

    /// <summary>No skill is aimed in a way of its own.</summary>
    public bool BtlTokusyuTargetSkillChk(GameLib app) => false;
}
