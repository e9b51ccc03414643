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

    /// <summary>Where a way of 100 is after a quarter and a half of its time: going slowly at first, slowly at the end, and both.</summary>
    [Theory]
    [InlineData("Linear", "25 50")]
    [InlineData("Quad", "6.25 25 | 43.75 75 | 12.5 50")]
    [InlineData("Cubic", "1.56 12.5 | 57.81 87.5 | 6.25 50")]
    [InlineData("Quart", "0.39 6.25 | 68.36 93.75 | 3.13 50")]
    [InlineData("Quint", "0.1 3.13 | 76.27 96.88 | 1.56 50")]
    [InlineData("Sine", "7.61 29.29 | 38.27 70.71 | 14.64 50")]
    [InlineData("Exp", "0.55 3.13 | 82.32 96.88 | 1.56 50")]
    [InlineData("Circ", "3.18 13.4 | 66.14 86.6 | 6.7 50")]
    [InlineData("Back", "-6.41 -8.75 | 81.72 108.75 | -9.95 50")]
    [InlineData("Bounce", "2.73 23.44 | 47.27 76.56 | 11.72 50")]
    public void Points_of_the_screen_go_by_curves(string curve, string expected)
    {
        string[] ends = curve == "Linear" ? [""] : ["In", "Out", "InOut"];
        Assert.Equal(expected, string.Join(" | ", ends.Select(end => $"{At(end, 1)} {At(end, 2)}")));
        Assert.All(ends, end => Assert.Equal(("0", "100"), (At(end, 0), At(end, 4))));

        string At(string end, float time)
        {
            object[] way = [time, 4f, new Vector2(10, 0), new Vector2(110, 50)];
            var place = (Vector2)typeof(Easing2D).GetMethod(curve + end)!.Invoke(null, curve == "Back" ? [.. way, 1.7f] : way)!;
            Assert.Equal(place.X - 10, place.Y * 2, 0.001f);
            return FormattableString.Invariant($"{Math.Round((decimal)place.X - 10, 2, MidpointRounding.AwayFromZero):0.##}");
        }
    }

    [Fact]
    public void The_camera_goes_along_its_way_and_waits_while_a_blow_lands()
    {
        var camera = At(0, 0, 0);
        var ways = new SceneObject("center").Add<ItweenCamera>();
        ways.cameraPosObj = camera.Object;
        ways.ActMove([new Vector3(10, 0, 0)], 0.5f);
        Step(15);
        Assert.Equal(("8.66 0 0", false), (Of(camera.Position), ways.actMoveCompleteGet()));
        ways.HitMove();
        Assert.Equal(16.5f, ways.GetFieldOfView());
        Step(29);
        Assert.Equal("8.66 0 0", Of(camera.Position));
        Step(16);
        Assert.Equal((16, "10 0 0", true), (ways.GetFieldOfView(), Of(camera.Position), ways.actMoveCompleteGet()));

        (ways.movPos, ways.time) = ([new Vector3(20, 0, 0), new Vector3(30, 0, 0)], 0.5f);
        ways.SetMove();
        Assert.Equal("20 30 20 10", string.Join(' ', Enumerable.Range(0, 4).Select(_ =>
        {
            Step(15);
            return $"{MathF.Round(camera.Position.X, 2)}";
        })));
        ways.PauseMove();
        Step(15);
        Assert.Equal("10 0 0", Of(camera.Position));
        ways.ResumeMove();
        Step(15);
        ways.EndMove();
        Step(15);
        Assert.Equal("20 0 0", Of(camera.Position));
    }

    [Fact]
    public void An_aura_stays_on_a_figure_and_on_its_line()
    {
        var figure = At(1, 2, 3);
        var line = new SceneObject("body", figure.Object).Add<SortingGroup>();
        line.Line = 3;
        var aura = new SceneObject("aura").Add<FollowAura>();
        var (behind, above) = (aura.Object.Add<SortingGroup>(), new SceneObject("above", aura.Object).Add<SortingGroup>());
        above.Line = 9;
        aura.SetTarget(figure);
        Assert.Equal((3, 9), (behind.Line, above.Line));
        (figure.LocalPosition, line.Line) = (new Vector3(4, 5, 6), 2);
        Step();
        Assert.Equal(("4 5 6", 2, 9), (Of(aura.Transform.Position), behind.Line, above.Line));
        figure.Object.Destroy();
        Step(2);
        Assert.Equal("4 5 6", Of(aura.Transform.Position));
    }

    [Fact]
    public void Dust_goes_with_the_camera()
    {
        var (camera, dust) = (At(1, 2, 3), At(0, 0, 0));
        dust.Object.Add<CameraTransCopy>().cam = camera.Object.Add<Camera>();
        camera.LocalRotation = Quaternion.CreateFromYawPitchRoll(1, 0, 0);
        Step();
        Assert.Equal(("1 2 3", camera.Rotation), (Of(dust.Position), dust.Rotation));
    }

    [Fact]
    public void Effects_on_the_map_bob_and_go_with_it()
    {
        uGUIObject.Templates = new TemplateStore(stage.Runtime.Resources);
        uGUIObject.Templates.Add("efe/ef050", "<object name=\"feather\"><Bobs/></object>");
        stage.App.MapParticleManager.Draw(50, 5, 6, 7, 2);
        var feather = stage.Runtime.Scene.RootObjects.Single(static thing => thing.Name.StartsWith("feather", StringComparison.Ordinal));
        var heights = new List<float>();
        for (var frame = 0; frame < 180; frame++)
        {
            Step();
            heights.Add(MathF.Round(feather.Transform.Position.Y, 2));
        }
        Assert.Equal((6, 6.2f, 5, 2), (heights.Min(), heights.Max(), feather.Transform.Position.X, feather.Layer));
        stage.App.MapParticleManager.AllDelete();
        Step();
        Assert.True(feather.IsDestroyed);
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
        (way.Motion, way.Text, way.animeCharaID, way.autoMoveTimeSet) = ("attack", "0 99 default -2 0 0", 0, true);
        var fire = figure.Object.Add<AnimatorMultipleParticleCreater>();
        (fire.Motion, fire.Text) = ("attack", "hand efe/ef050");
        var end = figure.Object.Add<AnimatorMultipleParticleCreater>();
        (end.Motion, end.Text, end.type) = ("idle", "hand efe/ef050", AnimatorParticleCreaterType.Delete);
        var weapon = figure.Object.Add<AnimatorParametersChanger>();
        (weapon.Motion, weapon.Text) = ("attack", "weapon int 2\nPose bool 1");
        figure.Object.Add<AnimatorParametersSetter>().Text = "weapon int 7";
        var copy = figure.Object.Add<AnimatorParametersCopy>();
        (copy.Motion, copy.copyTargetName, copy.copyDataBoneName) = ("idle", "shield", "weapon");
        figure.Object.Add<AnimatorUpdate>();

        animator.Now = "attack";
        Step(8);
        Assert.Equal(("6 0 0", 1, $"{Animator.Hash("weapon")}=7 {Animator.Hash("weapon")}=2 {Animator.Hash("Pose")}=True"), (Of(figure.Position), hand.Children.Count, animator.Heard.Trim()));
        Assert.Equal([0, 0.17f, 0.33f], animator.Progress.Take(3)); // of six frames
        animator.Now = "idle";
        Step(2);
        Assert.Empty(hand.Children);
        Assert.EndsWith($" {Animator.Hash("shield")}=2 ", animator.Heard);
    }

    sealed class Told : Animator
    {
        public string Now = "idle", Heard = "";

        public List<float> Progress = [];

        public override string State => Now;

        public override float Length => 0.1f;

        public override void SetTrigger(int name) { }

        public override void ResetTrigger(int name) { }

        protected override void OnBool(int name, bool value) => Heard += $"{name}={value} ";

        protected override void OnInteger(int name, int value) => Heard += $"{name}={value} ";

        protected override void OnFloat(int name, float value) => Progress.Add(MathF.Round(value, 2));

        public override void Restart(float seconds) { }
    }
}
