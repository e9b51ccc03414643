using System.Numerics;
using System.Xml.Linq;
using GDATA;
using Valtena.Engine;
using Valtena.Workshop.Art;

namespace Valtena.Game.Tests;

/// <summary>Enemies in battle, and how whole poses become parts that move.</summary>
public class EnemyFigureTests
{
    const int Figure = ModelSlot.Enemies;

    [Fact]
    public void An_enemy_stands_on_its_area_in_its_colour_and_does_what_it_is_told()
    {
        const int Train = 56, Giant = 100;
        using var stage = new BattleStage(3);
        stage.Begin([new()], [new(), new()], 1); // a jelly in its second colour
        var (core, app) = (stage.Core, stage.App);
        var figure = GSYS.cobj3d_tbl[Figure]!;
        Assert.Equal(core.BtlEmyPositionDataGet(app, BattleStage.Enemy, app.btl_chr_area[BattleStage.Enemy] - 9, 2, app.btl_chr_size[BattleStage.Enemy]), figure.Transform.LocalPosition.Z);
        Assert.Equal("mon/texture/mon00p1", core.keep_read_tex_name[ModelSlot.Textures + Figure]);
        Assert.False(core.isTexLoadSuccess[ModelSlot.Textures + Figure + 1]); // both share one
        var shadow = GSYS.cobj3d_tbl[ModelSlot.EnemyShadows]!.Transform;
        Assert.Equal(figure.Transform.Position.X, shadow.Position.X, 0.1f);
        Assert.True(app.btl_chr_height[BattleStage.Enemy] > 50 && app.btl_chr_dam_posY[BattleStage.Enemy] > app.btl_chr_height[BattleStage.Enemy]);

        var animator = (EnemyAnimator)GSYS.obj_animator[Figure]!;
        core.BtlEmyAnimationSet(app, 0, EnemyMotion.Strikes);
        Assert.Equal("attack", animator.State);
        core.BtlEmyAnimationSet(app, 0, EnemyMotion.Falls);
        core.BtlEmyAnimationSet(app, 0, EnemyMotion.Strikes); // the fallen strike nobody
        Assert.Equal("death", animator.State);
        core.BtlObjAnimationStop(app, Figure, GDAT.emy_anime_name_tbl[EnemyMotion.Falls]);
        Assert.Equal("Idle", animator.State);

        app.skill_fore_use_flg[0] = 1; // its arm stays up until the blow has come
        stage.StepUntil(() => animator.Motion == "announce", 5);
        core.BtlEmyAnimationSet(app, 0, EnemyMotion.Struck);
        Assert.Equal("flinch", animator.Motion);
        stage.StepUntil(() => animator.Motion != "flinch", 120);
        Assert.Equal("announce", animator.Motion);

        core.HirumuSet(app, 0, BattleStage.Enemy, 0);
        Assert.Equal("flinch", animator.State); // whoever is stopped for a turn does not lie down

        core.BtlDeathSet(app, BattleStage.Enemy + 1, 0, 0);
        Assert.Equal("death", GSYS.obj_animator[Figure + 1]!.State);

        var width = shadow.LocalScale.X;
        app.btl_chr_scale[BattleStage.Enemy, 1] *= 2;
        core.UpdateEnemyShadowOffset(app, BattleStage.Enemy);
        Assert.Equal(width * 2, shadow.LocalScale.X, 3);

        // a bestiary only looks at it
        core.BtlEmyObjLoad(app, 1, 0, 3, -1);
        Assert.Equal(Vector3.Zero, GSYS.cobj3d_tbl[Figure + 3]!.Transform.LocalPosition);
        core.BtlEmyObjLoad(app, Giant, 0, 4, 0); // there is no such model
        Assert.False(GSYS.isCobj3dLoad[Figure + 4]);
        core.BtlEmyObjLoad(app, Train, 1, 5, -1); // its second colour is one of its wheels, with poses of its own
        Assert.Equal("mon56p1", GSYS.cobj3d_tbl[Figure + 5]!.Name);
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(BtlFlg2.Fleet, 2)]
    [InlineData(BtlFlg2.Giant, 0)]
    [InlineData(BtlFlg2.Giant | BtlFlg2.Fleet, 3)]
    [InlineData(BtlFlg2.Giant, 0, true)] // the window was minimised when all had fallen, and they stand up again
    public void Who_has_changed_burns_in_its_colour(int marks, int row, bool isLost = false)
    {
        using var stage = new BattleStage(3);
        stage.App.sys_save[SysByte.Quality] = Quality.High;
        stage.Begin([new()], [new()]);
        stage.App.btl_chr_flg2[BattleStage.Enemy] = marks;
        stage.App.battle_flg = !isLost;
        stage.Core.ObjKeepDataDestroy(stage.App, Figure);
        stage.Core.BtlEmyObjLoad(stage.App, BattleStage.Enemy, stage.App.btl_chr_area[BattleStage.Enemy]);
        var figure = GSYS.cobj3d_tbl[Figure]!.Get<JointedFigure>()!;
        Assert.Equal((GDAT.emyColerTbl[row][0] / 255, GDAT.emyColerTbl[row][5], GDAT.emyColerTbl[row][6]), (figure.Lines.Color.R, figure.Lines.Speed, figure.Lines.Alpha));
        Assert.True(figure.CastsShadow);
    }

    [Fact]
    public void Every_model_can_stand_somewhere_and_has_room_for_its_shadow_and_numbers()
    {
        using var game = new GameDriver();
        var table = BattleEnemyTable.Get();
        var wrong = from model in GDAT.monster_dat_tbl2.Select(static enemy => enemy[0] & 0xFF).Distinct()
                    where !uGUIObject.Templates!.Has($"mon/mon{model:00}") || !table.hp_ofs_tbl.TryGetValue(model, out var size) || size.X is < 60 or > 560 || size.Y is < 60 or > 400
                        || table.shadow_tbl[model].Width is < 0.5f or > 8 || table.dam_ofs_tbl[model].Y < size.Y * 2
                    select model;
        Assert.Empty(wrong);
    }

    [Theory]
    [InlineData("CHA_03 (Instance)", 103)]
    [InlineData("cha_00", 100)]
    [InlineData("cha_08", -1)]
    public void Materials_know_their_texture_by_name(string name, int texture) => Assert.Equal(texture, GSYS.tex_name_to_no(name));

    /// <summary>Poses are drawn in groups as it suits them: who stands in one group, who jumps in two, who falls apart in none.</summary>
    [Fact]
    public void A_part_stays_on_its_joint_however_a_pose_is_grouped()
    {
        var skeleton = new EnemySkeleton([.. ((string[])
        [
            "<g transform='translate(9 9)'><use href='#leg'/><g transform='translate(0 -10)'><use href='#body'/><use href='#face' transform='translate(0 -5)'/></g></g>",
            "<g><g transform='translate(5 0) scale(2)'><use href='#leg'/><g transform='rotate(90)'><use href='#body'/><use href='#face-angry' transform='translate(0 -5)'/><use href='#spark'/></g></g></g>",
            "<g><use href='#leg' transform='translate(30 0)'/><use href='#body' transform='translate(-20 0) scale(-1 1)'/><use href='#face-hurt' transform='translate(7 3)'/></g>",
        ]).Select(static pose => EnemyPose.Read(XElement.Parse(pose), static _ => ""))]).Finish(["stands", "jumps", "lies"], []);

        Assert.Equal(4, skeleton.Slots.Length);
        Assert.Equal(["leg body face ", "leg body face-angry spark", "leg body face-hurt "],
            skeleton.Poses.Select(pose => string.Join(' ', pose.Shown.Select(part => skeleton.Parts[part]))));
        Assert.Equal([new(0, -15), new(15, 0), new(7, 3)], skeleton.Poses.Select((_, pose) => Place(pose, 2, new(0, 0))));
        Assert.Equal(new(-21, 0), Place(2, 1, new(1, 0))); // mirrored

        Vector2 Place(int pose, int slot, Vector2 point)
        {
            for (var joint = skeleton.Slots[slot]; joint >= 0; joint = skeleton.Above[joint])
                point = Vector2.Transform(point, skeleton.Poses[pose].Joints[joint].Matrix);
            return new(MathF.Round(point.X, 3), MathF.Round(point.Y, 3));
        }
    }
}
