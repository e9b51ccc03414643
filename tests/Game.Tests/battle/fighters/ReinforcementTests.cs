namespace Valtena.Game.Tests;

/// <summary>Enemies that divide and enemies that call others.</summary>
public class ReinforcementTests
{
    const int Enemy = BattleStage.Enemy, Back = 6, Divides = 227, Calls = 226, CallsOther = 241;

    /// <summary>Enemy 84 calls its companion 75, which stands in a table.</summary>
    [Theory]
    [InlineData(Divides, 84)]
    [InlineData(Calls, 84)]
    [InlineData(CallsOther, 75)]
    public void A_newcomer_takes_a_free_area_and_its_place_in_the_order(int skill, int number)
    {
        using var fight = Begin(2, skill);
        var app = fight.App;
        (app.btl_chr_hp[Enemy], app.btl_chr_hp_write[Enemy]) = (120, 120);
        fight.Core.BtlNakamaYobuCtrl(app);
        const int Newcomer = Enemy + 2;
        Assert.Equal((3, Newcomer + 1, number), (app.btl_emy_max, app.btl_chr_max, app.btl_emy_no[2]));
        Assert.True(app.btl_chr_hp[Newcomer] > 0);
        Assert.Equal(skill == Divides, app.btl_chr_hp[Newcomer] == 120);
        Assert.Equal(Newcomer, app.area_emy_idx_tbl[app.btl_chr_area[Newcomer] - Enemy]);
        Assert.Contains((sbyte)Enemy, app.area_emy_idx_tbl);
        Assert.Equal([0, 1, Enemy, Enemy + 1, Newcomer], LivingInOrder(app));
        Assert.Equal(app.btl_act_que_tbl.Take(app.btl_chr_max).Distinct().Count(), app.btl_chr_max);
    }

    [Fact]
    public void A_newcomer_can_take_the_place_of_a_fallen_one()
    {
        using var fight = Begin(3, Calls);
        var app = fight.App;
        fight.Core.BtlDeathSet(app, Enemy + 1, 0, 0);
        var fighters = app.btl_chr_max;
        app.active_taiki[Enemy + 1] = 2; // it would have rested
        (app.skill_fore_use_flg[1], app.words[1]) = (1, "ふきとばす！"); // and then done so
        Assert.Equal([0, 1, Enemy, Enemy + 2], LivingInOrder(app));
        fight.Core.BtlNakamaYobuCtrl(app);
        Assert.Equal((3, fighters), (app.btl_emy_max, app.btl_chr_max));
        Assert.Equal([0, 1, Enemy, Enemy + 1, Enemy + 2], LivingInOrder(app));
        Assert.Equal((0, 0), (app.btl_chr_flg[Enemy + 1] & BtlFlg.Dying, app.active_taiki[Enemy + 1]));
        Assert.Equal((false, null), (gameSystem.AnnouncesBlow(app, Enemy + 1), app.words[1]));
    }

    [Theory]
    [InlineData(Divides, "だがうまくいかなかった・・・")]
    [InlineData(Calls, "引き寄せに失敗した")]
    public void Nobody_comes_where_there_is_no_room(int skill, string message)
    {
        using var fight = Begin(9, skill);
        var app = fight.App;
        fight.Core.BtlNakamaYobuCtrl(app);
        Assert.Equal((9, message), (app.btl_emy_max, app.btl_msg_log_tbl2));
    }

    [Fact]
    public void Each_part_of_an_enemy_that_has_divided_is_worth_as_much_as_the_whole()
    {
        const int Experience = 107, Gold = 47;
        using var fight = Begin(1, Divides);
        var rows = fight.App.monster_dat_tbl;
        (rows[0][EnemyColumn.Experience], rows[0][EnemyColumn.Gold]) = (Experience, Gold);
        for (var part = 1; part < 9; part++)
        {
            fight.Act(Enemy + part / 2);
            (fight.App.selectSkillIdx, fight.App.btl_com_dat) = (Divides, BtlCommand.Magic);
            fight.Core.BtlNakamaYobuCtrl(fight.App);
        }
        Assert.InRange(fight.App.btl_emy_max, 5, 9);
        Assert.All(rows.Take(fight.App.btl_emy_max), static row => Assert.Equal((Experience, Gold), (row[EnemyColumn.Experience], row[EnemyColumn.Gold])));
    }

    /// <summary>Those who were there make room.</summary>
    [Fact]
    public void A_crowd_that_has_grown_hides_nobody()
    {
        const float MayBeHidden = 0.2f;
        using var fight = Begin(3, Divides);
        var app = fight.App;
        for (var newcomer = 0; newcomer < 5; newcomer++)
        {
            fight.Core.BtlNakamaYobuCtrl(app);
            for (var frame = 0; frame < 30; frame++)
            {
                fight.Core.BtlObjPositionChgReqChk(app);
                fight.Core.BtlObjScaleChgReqChk(app);
            }
        }
        var caller = GSYS.cobj3d_tbl[ModelSlot.Enemies]!.Transform;
        caller.LocalScale *= 1.5f; // the effect with which it has called gives it back the size that it had before
        fight.Core.BtlChrPositionReset(app, false);
        Assert.Equal(app.btl_chr_scale[Enemy, 1], caller.LocalScale.Y);
        fight.Stage.Step();
        Assert.Equal(8, app.btl_emy_max);
        for (var one = Enemy; one < Enemy + 8; one++)
        {
            Assert.Equal(1, app.btl_chr_alpha_now[one]);
            for (var other = Enemy; other < one; other++)
            {
                float across = (app.btl_chr_width[one] + app.btl_chr_width[other]) / 2f - Math.Abs(app.btl_chr_down_x[one] - app.btl_chr_down_x[other]);
                float down = app.btl_chr_height[one] - Math.Abs(app.btl_chr_down_y[one] - app.btl_chr_down_y[other]);
                Assert.InRange(Math.Max(across, 0) * Math.Max(down, 0) / (app.btl_chr_width[one] * app.btl_chr_height[one]), 0, MayBeHidden);
            }
        }
    }

    static Fight Begin(int enemies, int skill)
    {
        var fight = new Fight(Back, enemies: enemies);
        fight.Act(Enemy);
        var app = fight.App;
        (app.selectSkillIdx, app.btl_com_dat) = (skill, BtlCommand.Magic);
        app.btl_emy_no[0] = 84;
        app.btl_act_que_tbl.AsSpan().Clear();
        fight.Core.BtlActQueTblInit(app);
        return fight;
    }

    static int[] LivingInOrder(gameSystem.GameLib app)
        => [.. app.btl_act_que_tbl.Take(app.btl_chr_max - app.btl_chr_death).Select(static fighter => (int)fighter).Order()];
}
