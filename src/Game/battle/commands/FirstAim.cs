using GDATA;

/// <summary>Where an aim begins.</summary>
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
            app.selUse = FirstWhomItHelps(app, range);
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

    int FirstWhomItHelps(GameLib app, int range)
    {
        const int Rows = 3;
        for (var i = 0; i < GameLib.BattleSide; i++)
        {
            var area = range is SkillRange.Column or SkillRange.TwoColumns ? i % Rows * BtlRow.Width + i / Rows : i;
            if (BtlAreaChrGet(app, area) is >= 0 and var member && IsBtlOneTargetKoukaEffective(app, SkillOrItemInUse(app), member))
                return member;
        }
        return app.selUse;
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

    /// <summary>The first enemy that lives, by areas.</summary>
    public int BtlEmyFastAreaTargetGet(GameLib app)
    {
        for (int area = GameLib.BattleSide; area < GameLib.Battlers; area++)
            if (BtlEmyAreaIdxGet(app, area) is >= 0 and var enemy && CanBeFirstTarget(app, enemy))
                return enemy;
        return app.btl_ply_max;
    }

    static bool CanBeFirstTarget(GameLib app, int enemy) => app.btl_chr_hp[enemy] > 0 && (app.btl_chr_flg[enemy] & BtlFlg.EmptyChest) == 0;
}
