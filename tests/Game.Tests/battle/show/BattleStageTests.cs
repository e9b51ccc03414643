using System.Numerics;

namespace Valtena.Game.Tests;

/// <summary>What the battle's rules stand on: a battle begins, and numbers and messages end by themselves.</summary>
public class BattleStageTests
{
    [Fact]
    public void Numbers_change_what_is_shown_when_they_appear_and_end_by_themselves()
    {
        using var stage = new BattleStage(2);
        stage.Begin([new(Hp: 100), new()], [new(Hp: 500)]);
        var app = stage.App;
        (app.battle_flg, app.selectSkillIdx) = (true, 0);
        Ask(0, 0, -30, 2);
        Ask(1, BattleStage.Enemy, -600, 0);
        app.dam_req_idx_max = 2;
        stage.Core.BtlMessageReq(app, "アルト", "の攻撃！", 20);

        var shown = new List<(int, int, string?)>();
        for (var frame = 0; frame < 60; frame++)
        {
            stage.Core.btl_main_draw(app);
            stage.Core.BtlMessageCtrl(app);
            if (frame is 0 or 2 or 40)
                shown.Add((app.btl_chr_hp_write[0], app.btl_chr_hp_write[BattleStage.Enemy], app.btl_msg_log_tbl));
        }

        Assert.Equal([(100, 0, "アルトの攻撃！"), (70, 0, "アルトの攻撃！"), (70, 0, "")], shown);
        Assert.Equal((false, 0, 500), (app.draw_dam_num_chk, app.moji_time, stage.Hp(BattleStage.Enemy)));

        void Ask(int slot, short target, long amount, short wait)
        {
            ((short[])[target, 0, DamKind.Hp, 28, wait, 0, 28, 0]).CopyTo(app.req_dam_tbl[slot], 0);
            app.req_dam_tbl_num[slot] = amount;
        }
    }

    /// <summary>Two guards and their king; chance enemies have nobody to be introduced.</summary>
    [Theory]
    [InlineData(154, true)]
    [InlineData(1, false)]
    public void The_strongest_of_a_great_fight_is_shown_as_its_leader(int group, bool isGreat)
    {
        using var stage = new BattleStage(3);
        stage.Begin(group);
        var app = stage.App;
        var strongest = Enumerable.Range(app.btl_ply_max, app.btl_chr_max - app.btl_ply_max).MaxBy(enemy => app.btl_chr_hp_max[enemy]);
        Assert.Equal(isGreat ? strongest : -1, app.greatEnemy);
    }

    [Fact]
    public void A_blow_is_seen_from_near_and_its_target_stays_where_its_number_will_be()
    {
        const int Enemy = BattleStage.Enemy, Frames = 90;
        using var stage = new BattleStage(2);
        stage.Begin([new(), new()], [new(Hp: 500)]);
        var (core, app) = (stage.Core, stage.App);
        (app.battle_flg, app.greatEnemy) = (true, -1); // its roar would shake the view
        core.BtlCameraSet(app, 0);
        core.btl_main_draw(app);
        var rest = core.battleCamera;
        core.BtlNormalAttackEffectSet(app, 0, Enemy + 1, 0, 0, 0, 0, true);

        var nearest = rest;
        for (var frame = 0; frame < Frames; frame++)
        {
            core.btl_main_draw(app);
            if (core.battleCamera.View < nearest.View)
                nearest = core.battleCamera;
        }

        Assert.InRange(nearest.View, rest.View * 0.7f, rest.View * 0.9f);
        Assert.Equal(rest, core.battleCamera);
        var target = new Vector2(app.btl_chr_down_x[Enemy] - core.screen_width / 2f, core.screen_height / 2f - app.btl_chr_down_y[Enemy] + app.btl_chr_height[Enemy] / 2f);
        var way = Vector3.Transform(new Vector3(target / Lens(rest.View), 1), rest.Rotation);
        var seen = Vector3.Transform(way, Quaternion.Conjugate(nearest.Rotation));
        Assert.InRange(Vector2.Distance(target, new Vector2(seen.X, seen.Y) / seen.Z * Lens(nearest.View)), 0, 1);

        float Lens(float view) => core.screen_height / (2 * MathF.Tan(view * MathF.PI / 360));
    }
}
