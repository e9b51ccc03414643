using GDATA;

/// <summary>Questions about the enemies, and what is shown of them.</summary>
public partial class gameSystem
{
    /// <summary>The enemies are beaten: all have fallen, or only boxes are left. Counts them anew.</summary>
    public bool IsBtlEmyZenmetu(GameLib app)
    {
        short fallen = 0, living = 0;
        sbyte treasures = 0;
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
        {
            if (app.btl_chr_hp[fighter] < 1)
                fallen++;
            else if (fighter >= app.btl_ply_max)
            {
                living++;
                var enemy = fighter - app.btl_ply_max;
                var isTreasure = (app.monster_dat_tbl[enemy][EnemyColumn.Traits] & EnemyTrait.Treasure) != 0;
                if (isTreasure && (!BoxEnemy.Is(app.btl_emy_no[enemy]) || app.btl_chr_agl[fighter] == 0))
                    treasures++;
            }
        }
        if (living == app.btl_emy_max && treasures == app.takara_num)
            return true;
        if (living != app.btl_emy_max)
            (app.btl_emy_max, app.btl_chr_death) = (living, fallen);
        app.takara_num = treasures;
        return treasures >= living;
    }

    /// <summary>Areas of the enemies in their order.</summary>
    public int GetEmyChgArea(GameLib app, int num) => btlEmyStatusDrawAreaOrder[num];

    /// <summary>The scale of all figures.</summary>
    public int BtlEmyDefaultSizeGet(GameLib app, int mon_idx, int mode) => 4;

    /// <summary>A box that bites.</summary>
    public bool IsBtlEmyMimikku(GameLib app, int emyIdx)
    {
        var enemy = emyIdx - app.btl_ply_max;
        return (app.btl_chr_flg2[emyIdx] & BtlFlg2.Doll) == 0 && (app.monster_dat_tbl[enemy][EnemyColumn.Traits] & EnemyTrait.Treasure) != 0
            && BoxEnemy.Is(app.btl_emy_no[enemy]);
    }

    /// <summary>There is only one kind of it.</summary>
    public bool IsNonHeniEmy(GameLib app, int emyID) => BoxEnemy.Is(emyID);

    /// <summary>Difficulty makes it stronger: it is large and in no group that is written for the story.</summary>
    public bool IsBtlEmyStatusUwanose(GameLib app, int size, int mon_no)
    {
        const int Large = 2, LastGroup = 199, Candidates = 4;
        if (size < Large || app.scr_flg[Flg.Difficulty] != Difficulty.VeryHard)
            return false;
        for (var group = BtlGroup.FirstFixed; group <= LastGroup; group++)
            if (GDAT.monster_group_tbl[group].AsSpan(0, Candidates).Contains((short)mon_no))
                return false;
        return true;
    }

    /// <summary>Percent by difficulty.</summary>
    public int BtlEmyNanidoChangeStatusGet(GameLib app, int emy_lv, int g_mode, bool uwanose_flg) => 100;

    /// <summary>Percent of boxes, rocks and metal enemies.</summary>
    public int BtlEmyHakoRandomGet(GameLib app) => 15;
    public int BtlEmyIwaRandomGet(GameLib app) => 15;
    public int BtlEmyMetalRandomGet(GameLib app) => 10;

    /// <summary>A box, by chance; later in the story also a rock.</summary>
    public int BtlEmyHakoNoGet(GameLib app, int maxKibakoNo)
    {
        const int Lower = 25, StoryBegan = 1, Rocks = 5;
        while (maxKibakoNo > 0 && srnd(app) % 100 < Lower)
            maxKibakoNo--;
        var isRock = StoryHensuChk(app, StoryBegan) && srnd(app) % 100 < Lower;
        return BoxEnemy.First + maxKibakoNo + (isRock ? Rocks : 0);
    }

    /// <summary>A rock, by chance.</summary>
    public int BtlEmyIwaNoGet(GameLib app, int maxIwaNo)
    {
        const int Stays = 75;
        while (maxIwaNo-- > 0)
            if (srnd(app) % 100 < Stays)
                return BoxEnemy.First + 1 + maxIwaNo;
        return BoxEnemy.First;
    }

    /// <summary>No battle weakens damage.</summary>
    public bool IsDamageCutBtl(GameLib app) => false;

    // What is shown

    /// <summary>An enemy's gauge never leaves the screen.</summary>
    const int LowestGauge = 501;

    /// <summary>What its gauges show.</summary>
    public int ShownHpOfEnemy(GameLib app, int idx)
    {
        var isBeaten = (app.btl_chr_flg2[idx] & BtlFlg2.Beaten) != 0 || (app.btl_chr_flg[idx] & BtlFlg.EmptyChest) != 0;
        return isBeaten ? 0 : FightRules.Has(app, FightRule.NeverFalls) ? app.btl_chr_hp_max[idx] : app.btl_chr_hp_write[idx];
    }

    /// <summary>Gauge, element and conditions of an enemy.</summary>
    public void BtlEmyDataDraw(GameLib app, int idx, int x, int y)
    {
        const int Gauge = 5, BelowGauge = 18, GaugeFrame = 75, IconSize = 50;
        int alpha = OpacityOfStatus(app, idx), width = EmyHpBarWidthGet(app, idx);
        y = Math.Min(y, LowestGauge);
        stat_gauge_draw_sub(app, ShownHpOfEnemy(app, idx), app.btl_chr_hp_max[idx], x - 40, y + Gauge, 0, GaugeFrame, width, alpha, 100);
        int icon = GDAT.emyZokuIconTbl[app.btl_emy_zoku[idx - app.btl_ply_max]];
        draw_ptn_sub2(app, icon, x - 70, y - 6, IconSize, IconSize, 0, alpha, 100);
        // Below the gauge they hide no face. Their rows grow upwards
        BtlChangeStatusDraw(app, idx, x + (width - GaugeFrame) / 2 + Gauge, y + BelowGauge + HeightOfSigns(app, idx) - SignHeight, app.btl_chr_stat[idx]);
    }

    /// <summary>While the player aims, what belongs to other enemies steps back.</summary>
    int OpacityOfStatus(GameLib app, int idx)
    {
        const int Opaque = 100, Faint = 45;
        return app.btl_pha == BtlPha.ChooseEnemy && idx >= app.btl_ply_max && !IsTargetSetChr(app, idx) ? Faint : Opaque;
    }

    /// <summary>By its size.</summary>
    public int EmyHpBarWidthGet(GameLib app, int idx) => app.btl_chr_size[idx] switch
    {
        EnemySize.All or EnemySize.Column => 166,
        EnemySize.Square => 100,
        _ => 75,
    };

    /// <summary>The icon of what it does next.</summary>
    public int GetEmyActionIcon(GameLib app, int skillID, int action)
    {
        const int Other = 503;
        if (action == BtlAction.EnemyAttack)
            return 491;
        if (action != BtlAction.Skill)
            return Other;
        return SkillRow(skillID)[SkillColumn.Kind] is SkillKind.AilmentStruck or SkillKind.Ailment ? 496
            : IsSupportTypeSkill(skillID) ? 495
            : BtlSkillModeGet(app, skillID) switch { BtlCommand.SpSkill => 506, BtlCommand.Magic => 492, _ => Other };
    }

    /// <summary>The icon of a range.</summary>
    public int GetEmySkillTargetTypeIcon(GameLib app, int targetType) => targetType switch { >= SkillRange.Column and <= SkillRange.Column2 => 502, SkillRange.Side => 493, _ => 494 };
}
