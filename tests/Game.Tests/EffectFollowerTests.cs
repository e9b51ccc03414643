using System.Numerics;
using Glb;
using Valtena.Engine;
using Valtena.Engine.Templates;

namespace Valtena.Game.Tests;

/// <summary>What follows others, or goes its own way over the map and the screen.</summary>
public sealed class EffectFollowerTests : IDisposable
{
    readonly RenderStage stage = new();

    public EffectFollowerTests() => Wk.game_system = stage.Core;

    public void Dispose() => stage.Dispose();

    void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
            stage.Runtime.RunFrame(draw: false);
    }

    static string Of(Vector3 place) => FormattableString.Invariant($"{place.X:0.###} {place.Y:0.###} {place.Z:0.###}");

    static Transform At(float x, float y, float z)
    {
        var thing = new SceneObject("thing").Transform;
        thing.LocalPosition = new Vector3(x, y, z);
        return thing;
    }

    [Fact]
    public void Shadows_follow_bones_over_the_ground_until_they_are_released()
    {
        var bone = At(2, 5, 3);
        var (shadow, deep) = (new SceneObject("shadow").Add<BoneStalkerXZ>(), new SceneObject("shadow").Add<BoneStalkerXZ>());
        (shadow.ofsx, deep.PosZChgOnly) = (0.5f, true);
        shadow.boneTransSet(bone);
        deep.boneTransSet(bone);
        Assert.Equal(("2.5 0.025 3", "0 0 3"), (Of(shadow.Transform.Position), Of(deep.Transform.Position)));
        bone.LocalPosition = new Vector3(4, 9, 6);
        Step();
        Assert.Equal(("4.5 0.025 6", "0 0 6"), (Of(shadow.Transform.Position), Of(deep.Transform.Position)));
        shadow.boneTransRelease();
        bone.Object.Destroy();
        Step(2);
        Assert.Equal("4.5 0.025 6", Of(shadow.Transform.Position));
    }

    [Fact]
    public void The_shadow_of_an_empty_doll_stays_but_in_battle()
    {
        var shadow = new SceneObject("shadow").Add<DollStalker>();
        var bone = At(0, 0, 0);
        shadow.StalkerChrSet(2);
        shadow.boneTransSet(bone);
        Assert.Equal("0 0 0 / 0 0 0 / 3 0 0", string.Join(" / ", Moved(0, 1, false), Moved(0, 2, false), Moved(0, 3, true)));
        Assert.Equal("4 0 0", Moved(500, 4, false));

        string Moved(short battery, float x, bool inBattle)
        {
            stage.App.scr_hensu[Hensu.DollBattery + 2] = battery;
            DollSystem.DollCtrl.SetBtlInRun(inBattle);
            bone.LocalPosition = new Vector3(x, 0, 0);
            Step();
            return Of(shadow.Transform.Position with { Y = 0 });
        }
    }

    [Fact]
    public void Marks_and_round_shadows_stay_on_a_fighter()
    {
        var fighter = At(1, 2, 3);
        fighter.LocalScale = new Vector3(0.5f);
        var shadow = new SceneObject("shadow").Add<ObjStalker>();
        (shadow.tagTrs, shadow.isKageMode, shadow.isLockPosY, shadow.ofset_pos) = (fighter, true, true, new Vector3(1, 0, 0));
        Step();
        Assert.Equal(("2 0.025 3", "1 1 1"), (Of(shadow.Transform.Position), Of(shadow.Transform.LocalScale)));
    }

    /// <summary>Particles begin on frame 10, it moves from frame 16 on and is gone after frame 35.</summary>
    [Fact]
    public void A_banner_waits_moves_and_is_gone()
    {
        var banner = new SceneObject("banner");
        var particles = banner.Add<ParticleSystem>();
        banner.Add<CreateMoveEffect>().Init(10, 5, 100, 0, 200, 40, 20);
        Step(9);
        Assert.True(particles.IsPaused);
        Step();
        Assert.False(particles.IsPaused);
        Step(5);
        Assert.Equal("0 0 0", Of(banner.Transform.Position));
        Step(10);
        Assert.Equal("150 20 0", Of(banner.Transform.Position));
        Step(9);
        Assert.False(banner.IsDestroyed);
        Step();
        Assert.True(banner.IsDestroyed);
    }

    [Fact]
    public void What_an_enemy_leaves_flies_to_the_party()
    {
        var thing = At(10, 0, 0).Object;
        var way = thing.Add<DropItemMove>();
        (way.wait, way.moveTime, way.plyspd) = (-1, 0.5f, 2);
        Step(7);
        Assert.InRange(thing.Transform.Position.X, 5, 5.7f);
        Step(8);
        Assert.Equal("0 0 0", Of(thing.Transform.Position));
        Step();
        Assert.True(thing.IsDestroyed);
    }

    [Fact]
    public void An_eleventh_way_stops_the_ten_others()
    {
        var manager = new SceneObject("ways").Add<CharaMoveManager>();
        var figures = Enumerable.Range(0, 11).Select(static _ => At(0, 0, 0)).ToArray();
        MoveData[] way = [new() { moveMode = ChrMoveMode.ReverseOnly, ChrReverse = true }, new() { time = 0.1f, movPos = new Vector3(6, 0, 0), ChrReverse = true }];
        stage.Core.ply_speed = 1;
        foreach (var figure in figures[..10])
            manager.CharaMoveRequest(way, figure, 1);
        Step(4);
        Assert.Equal((10, "3 0 0", "-1 1 1"), (manager.RequestCharaMoveCounter, Of(figures[9].Position), Of(figures[9].LocalScale)));
        manager.CharaMoveRequest(way, figures[10], 2);
        Assert.Equal(1, manager.RequestCharaMoveCounter);
        Step(5);
        Assert.Equal((0, "3 0 0", "6 0 0"), (manager.RequestCharaMoveCounter, Of(figures[9].Position), Of(figures[10].Position)));
    }

    [Fact]
    public void A_glow_fades_and_is_seen_only_while_somebody_asks_for_it()
    {
        uGUIObject.Templates = new TemplateStore(stage.Runtime.Resources);
        uGUIObject.Templates.Add("map_efe/MapEffect01", "<object><light/><MapGlow/></object>");
        var glow = MapEffect.Create(1, 5, 6, 800)!;
        glow.SetAlpha(0.8f);
        glow.OnFade(0, 30);
        for (var frame = 0; frame < 15; frame++)
        {
            glow.OnUpdate(2);
            Step();
        }
        Assert.Equal((0.4f, 2, true), (MathF.Round(glow.Object.Get<PointLight>()!.Color.A, 3), glow.Object.Layer, glow.Object.Active));
        Step();
        Assert.False(glow.Object.Active);
        glow.OnUpdate(2);
        Assert.True(glow.Object.Active);
        var all = new[] { glow, null };
        MapEffect.AllDelete(all);
        Step();
        Assert.Equal((true, true), (glow.Object.IsDestroyed, all[0] == null));
    }

    [Fact]
    public void Points_of_the_screen_go_by_curves()
    {
        Vector2 from = default, to = new(100, 50);
        Assert.Equal(new Vector2(25, 12.5f), Easing2D.QuadIn(1, 2, from, to));
        Assert.Equal(to, Easing2D.BounceOut(2, 2, from, to));
        Assert.Equal(to, Easing2D.ElasticOut(0, 2, from, to));
        Assert.Equal(from, Easing2D.ExpIn(0, 2, from, to));
        Assert.True(Easing2D.BackOut(1.5f, 2, from, to, 1.7f).X > 100);
        Assert.Equal(new Vector2(50, 25), Easing2D.BackInOut(1, 2, from, to, 1.7f));
    }

    [Fact]
    public void A_figure_does_more_when_it_begins_a_motion()
    {
        uGUIObject.Templates = new TemplateStore(stage.Runtime.Resources);
        uGUIObject.Templates.Add("efe/ef050", "<object><particles/></object>");
        var (figure, target) = (At(0, 0, 0), At(8, 0, 0));
        (GSYS.obj_all_transform[0], GSYS.obj_all_transform[9]) = ([figure], [target]);
        EffectManager.btlEffectContext.nowTagChrObjIdx = 9;
        stage.Core.charaMoveManager = new SceneObject("ways").Add<CharaMoveManager>();
        stage.Core.ply_speed = 1;
        var hand = new SceneObject("hand", figure.Object);
        var animator = figure.Object.Add<Told>();
        var way = figure.Object.Add<AnimatorCharaMove>();
        (way.Motion, way.Text, way.animeCharaID) = ("attack", "0 6f default -2 0 0", 0);
        var fire = figure.Object.Add<AnimatorMultipleParticleCreater>();
        (fire.Motion, fire.Text) = ("attack", "hand efe/ef050");
        var end = figure.Object.Add<AnimatorMultipleParticleCreater>();
        (end.Motion, end.Text, end.type) = ("idle", "hand efe/ef050", AnimatorParticleCreaterType.Delete);
        var weapon = figure.Object.Add<AnimatorParametersChanger>();
        (weapon.Motion, weapon.Text) = ("attack", "weapon int 2\nPose bool 1");

        animator.Now = "attack";
        Step(8);
        Assert.Equal(("6 0 0", 1, $"{Animator.Hash("weapon")}=2 {Animator.Hash("Pose")}=True"), (Of(figure.Position), hand.Children.Count, animator.Heard.Trim()));
        animator.Now = "idle";
        Step(2);
        Assert.Empty(hand.Children);
    }

    sealed class Told : Animator
    {
        public string Now = "idle", Heard = "";

        public override string State => Now;

        public override void SetTrigger(int name) { }

        public override void ResetTrigger(int name) { }

        public override void SetBool(int name, bool value) => Heard += $"{name}={value} ";

        public override void SetInteger(int name, int value) => Heard += $"{name}={value} ";

        public override void SetFloat(int name, float value) { }

        public override void Restart(float seconds) { }

        public override void Rebind() { }
    }
}
