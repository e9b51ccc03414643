using System.Numerics;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The figures of battles: loading, and what they are asked to do over some frames.</summary>
public sealed class FigureTests : IDisposable
{
    const int Member = 1;

    readonly BattleStage stage = new(members: 3);

    public FigureTests()
    {
        stage.Begin(1);
        stage.Core.BtlTransformChangeReqInit(stage.App);
        stage.Core.ply_speed = 1;
    }

    public void Dispose() => stage.Dispose();

    int Model => stage.Core.BtlChrObjIdxGet(stage.App, Member);

    Transform Figure => GSYS.cobj3d_tbl[Model]!.Transform;

    [Fact]
    public void A_model_is_looked_up_once_and_stands_in_each_place_by_itself()
    {
        const int One = 7, Other = 8;
        GSYS.fbx_data_read(One, "chr/cha040");
        GSYS.fbx_data_read(Other, "chr/cha040");
        Assert.Equal(One, GSYS.fbx_read_chk("chr/cha040"));
        Assert.Null(GSYS.gobj3d_tbl[Other]);
        Assert.NotSame(GSYS.cobj3d_tbl[One], GSYS.cobj3d_tbl[Other]);
        stage.Core.BtlObjDataPoolInit(Other);
        Assert.Equal("shadow", GSYS.ObjBoneTransGet(Other, "shadow")!.Object.Name);

        stage.Core.ObjKeepDataDestroy(stage.App, Other);
        GSYS.fbx_data_read(Other, "chr/nobody");
        Assert.False(GSYS.isCobj3dLoad[Other]);
        stage.Core.BtlObjAnimationSet(stage.App, Other, "Win"); // asks nobody
        GSYS.fbx_data_read(Other, "hitogata_low/hitogata03");
        Assert.True(GSYS.isCobj3dLoad[Other]); // the usual one
    }

    /// <summary>Speed, duration, wait and curve of a way from 0 to 10; then after how many steps it is how far.</summary>
    [Theory]
    [InlineData(2, 60, 0, 1, 30, 9.9997f)]
    [InlineData(2, 60, 0, 1, 31, 10)]
    [InlineData(3, 6, 4, 1, 2, 0)] // the wait of 4 takes two steps
    [InlineData(3, 6, 4, 1, 4, 8.75f)]
    [InlineData(1, 100, 0, 0, 74, 9.9645f)] // there after three quarters
    [InlineData(1, 100, 0, 0, 75, 10)]
    [InlineData(1, 10, 0, 2, 6, 2.9289f)]
    [InlineData(1, 0, 0, 0, 1, 10)]
    public void Figures_are_where_they_should_be_at_each_step(int speed, int time, int wait, int curve, int steps, float expected)
    {
        var (core, app) = (stage.Core, stage.App);
        Figure.LocalPosition = Vector3.Zero;
        core.ply_speed = speed;
        core.BtlObjPositionChgReq(app, Member, 10, 0, 0, 0, time, wait, curve);
        for (var i = 0; i < steps; i++)
            core.BtlObjPositionChgReqChk(app);
        Assert.Equal(expected, Figure.LocalPosition.X, 3);
    }

    [Fact]
    public void Who_turns_grows_and_fades_ends_exactly_there_and_frees_the_row()
    {
        var (core, app) = (stage.Core, stage.App);
        core.BtlObjRotationChgReq(app, Member, 0, 90, 0, 1, 0);
        core.BtlObjScaleChgReq(app, Member, 300, 4, 0);
        core.BtlObjAlphaChangeReq(app, Member, 40, 4, 1);
        app.chr_move_flg = false;
        for (var i = 0; i < 6; i++)
        {
            core.BtlObjAlphaChangeReqChk(app);
            core.BtlObjRotationChgReqChk(app);
            core.BtlObjScaleChgReqChk(app);
            if (i == 3)
                Assert.Equal(0.7f, app.btl_chr_alpha_now[Member], 3); // half of the way, 100 to 40
        }
        Assert.True(app.chr_move_flg);
        Assert.Equal((40, 3f, 3f), (app.btl_chr_alpha[Member], app.btl_chr_scale[Member, 0], Figure.LocalScale.Y));
        Assert.Equal(0.4f, GSYS.obj_renderer[Model]![0].Color.A, 3);
        Assert.True(Vector3.Distance(Vector3.UnitX, Vector3.Transform(Vector3.UnitZ, Figure.Rotation)) < 1e-4f);
        Assert.Equal((-1, -1, -1), (app.btl_chr_alpha_req[0, 0], app.btl_chr_rotate_req[0, 0], app.btl_chr_scale_req[0, 0]));
    }

    [Fact]
    public void Motions_begin_and_last_as_they_are_asked_for()
    {
        var (core, app) = (stage.Core, stage.App);
        var animator = GSYS.obj_animator[Model]!;
        animator.Rebind();
        core.BtlObjAnimationReq(app, Model, "Attack", 0, 0, 2);
        core.BtlObjAnimationReqChk(app);
        core.BtlObjAnimationReqChk(app);
        Assert.Equal("Idle", animator.State);
        core.BtlObjAnimationReqChk(app);
        Assert.StartsWith("attack-", animator.State);

        core.BtlObjAnimationSet(app, Model, "Dying");
        animator.SetTrigger(Animator.Hash("Reset"));
        Assert.Equal("doll00_Dying1_Idle", animator.State); // stays weak
        core.BtlObjAnimationStop(app, Model, "Auto");
        Assert.Equal("Dying", GSYS.cobj_ply_motion_name[Model]);
        core.BtlObjAnimationStop(app, Model, "Dying");
        Assert.Equal(("Idle", ""), (animator.State, GSYS.cobj_ply_motion_name[Model]));

        const int Guards = 21;
        var states = new List<string>();
        foreach (var (hp, flags) in ((int, int)[])[(1, 0), (1000, 0), (1000, BtlFlg.StandsBy | BtlFlg.GuardPose), (1000, BtlFlg.GuardPose)])
        {
            (app.btl_chr_hp_write[Member], app.btl_chr_hp_max[Member], app.btl_chr_flg[Member]) = (hp, 1000, flags);
            if ((flags & BtlFlg.StandsBy) != 0)
                core.BtlPlyAnimationSet(app, Member, Guards);
            core.BtlChrStatusMotionChk(app, Member);
            states.Add(animator.State);
        }
        Assert.Equal(["doll00_Dying1_Idle", "Idle", "guard", "Idle"], states); // weak, healed, on guard, and his turn comes
    }

    [Fact]
    public void Who_makes_room_for_a_called_fighter_fades_beside_him_and_is_let_go_of()
    {
        const int Place = 6;
        var (core, app) = (stage.Core, stage.App);
        core.BtlHitogataFbxLoad(app, Place, 0);
        var old = GSYS.cobj3d_tbl[Place];
        core.BtlHitogataFbxLoad(app, Place, 3);
        Assert.Equal((old, "hitogata07"), (GSYS.cobj3d_tbl[Place + ModelSlot.Leaving], GSYS.cobj3d_tbl[Place]!.Name));
        for (var i = 0; i <= 30; i++)
            core.BtlObjAlphaChangeReqChk(app);
        Assert.Equal(0.5f, GSYS.obj_renderer[Place + ModelSlot.Leaving]![0].Color.A, 3);
        for (var i = 0; i <= 60; i++)
            core.BtlObjDestroyReqChk(app);
        GSYS.deleteSceneObject(0, -1);
        Assert.False(GSYS.isCobj3dLoad[Place + ModelSlot.Leaving] || GSYS.isCobj3dLoad[Place + ModelSlot.LeavingShadows]);
        Assert.True(GSYS.isCobj3dLoad[Place]);
    }

    /// <summary>Items 391 to 400 are worn by every doll, 401 to 404 are whole dolls.</summary>
    [Theory]
    [InlineData(-1, "hitogata00", false)]
    [InlineData(398, "hitogata00", true)]
    [InlineData(402, "hitogata07", false)]
    public void A_doll_is_seen_as_it_is_dressed(int costume, string model, bool isDressed)
    {
        var (core, app) = (stage.Core, stage.App);
        app.scr_hensu[Hensu.DollParts + (int)DollSystem.DollCtrl.Equip.Skin] = (short)costume;
        core.MenuDollImageRead(app, 0, null);
        var doll = GSYS.cobj3d_tbl[ModelSlot.ShownInMenu]!;
        Assert.Equal(model, doll.Name);
        var figure = doll.Get<JointedFigure>()!;
        Assert.Equal(isDressed, figure.HasPart(Array.IndexOf(figure.Skeleton!.Parts, "dress")));
    }

    /// <summary>What is asked for again is dropped when its figure falls; colours, and motions that last, end when they should.</summary>
    [Fact]
    public void Colours_change_and_motions_end_after_their_frames()
    {
        var (core, app) = (stage.Core, stage.App);
        var animator = GSYS.obj_animator[Model]!;
        core.BtlObjColorChangeReq(app, Member, 0, 255, 51, 2, 1);
        core.BtlObjAnimationSet(app, Model, "Dying");
        core.BtlObjAnimationStopReq(app, MemberMotion.Weak, Model, 2);
        var seen = new List<(float Red, string State)>();
        for (var frame = 0; frame < 4; frame++)
        {
            core.BtlObjColorChangeReqChk(app);
            core.BtlObjAnimationStopReqChk(app);
            animator.SetTrigger(Animator.Hash("Reset"));
            seen.Add((GSYS.obj_renderer[Model]![0].Color.R, animator.State));
        }
        const string Dying = "doll00_Dying1_Idle";
        Assert.Equal([(1, Dying), (1, Dying), (0.5f, "Idle"), (0, "Idle")], seen);
        Assert.Equal(0.2f, app.btl_chr_col[Member, 2], 3);

        core.BtlObjAnimationReq(app, Model, "Attack", 0, 0, 0);
        core.BtlDeathSet(app, Member, 3, -1);
        core.BtlObjAnimationReqChk(app);
        Assert.False(animator.State.StartsWith("attack", StringComparison.Ordinal));
    }

    /// <summary>And other small things that are done to figures.</summary>
    [Fact]
    public void A_thing_hangs_on_a_part_of_a_figure()
    {
        const int Thing = 8;
        var (core, app) = (stage.Core, stage.App);
        GSYS.fbx_data_read(Thing, "chr/cha040");
        GSYS.obj_parent_set(Model, Thing, "nowhere");
        Assert.Null(GSYS.cobj3d_tbl[Thing]!.Parent);
        GSYS.obj_parent_set(Model, Thing, "center");
        Assert.Equal(("center", Vector3.One), (GSYS.cobj3d_tbl[Thing]!.Parent!.Name, GSYS.cobj3d_tbl[Thing]!.Transform.LocalScale));

        core.BtlObjKageOff(Model);
        Assert.DoesNotContain(GSYS.obj_renderer[Model]!, static part => part.CastsShadow);
        core.BtlObjKageOn(Model);
        Assert.All(GSYS.obj_renderer[Model]!, static part => Assert.True(part.CastsShadow));

        var enemy = GSYS.cobj3d_tbl[core.BtlChrObjIdxGet(app, BattleStage.Enemy)]!;
        var layer = enemy.Layer;
        core.BtlEmyObjVisibleCamera(app);
        Assert.NotEqual(layer, enemy.Layer); // no camera sees it

        var before = app.efe_pos;
        var place = core.GetChrPos(app, Member, false);
        Assert.Equal(place.X + 0.5f, core.tag_pos_vec_get(app, Member, 50).X, 3);
        Assert.Equal(before, app.efe_pos);
    }

    [Fact]
    public void A_battle_that_was_left_for_a_while_goes_on_with_the_same_figures()
    {
        var (core, app) = (stage.Core, stage.App);
        var called = core.BtlChrObjIdxGet(app, core.HitogataSet(app, BattleStage.Enemy, 2, true));
        var doll = GSYS.cobj3d_tbl[called]!.Name;
        var enemy = core.BtlChrObjIdxGet(app, BattleStage.Enemy);
        var (place, isThere) = (GSYS.cobj3d_tbl[enemy]?.Transform.LocalPosition, GSYS.isCobj3dLoad[enemy]);
        GSYS.game_btl_flg = true;
        core.SuspendObjDataRelease(app);
        Assert.False(GSYS.isCobj3dLoad[enemy]);
        Assert.True(GSYS.isCobj3dLoad[Model]);
        core.ResumeObjDataReset(app);
        Assert.Equal((place, isThere), (GSYS.cobj3d_tbl[enemy]?.Transform.LocalPosition, GSYS.isCobj3dLoad[enemy]));
        Assert.Equal(doll, GSYS.cobj3d_tbl[called]!.Name);
        Assert.False(GSYS.suspendReleaseModeBtl);
    }
}
