using System.Numerics;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>What fights tell their effects, and what belongs to the place where they are fought.</summary>
public sealed class EffectsInFightTests : IDisposable
{
    const int Tried = 2990, Enemy = BattleStage.Enemy;

    readonly BattleStage stage = new(1);

    public void Dispose() => stage.Dispose();

    gameSystem Core => stage.Core;

    gameSystem.GameLib App => stage.App;

    void Begin() => stage.Begin([new(Agility: 90)], [new(Hp: 90_000, Agility: 1)]);

    /// <summary>A missed blow and a barrier are one look with one sound; the first is among the effects that are made in a short way.</summary>
    [Fact]
    public void Misses_and_great_hits_are_as_loud_as_everything_else()
    {
        const int Missed = 700, Barrier = 440, GreatHit = 702;
        Core.battleScreens = new SeenBattleScreens();
        Begin();
        stage.Step(60);
        var device = (SilentAudioDevice)stage.Game.Runtime.Backend.Audio;
        var before = device.Voices.ToHashSet();
        Assert.Equal(("", "", ""), (Heard(Missed, 0), Heard(Barrier, 0), Heard(GreatHit, 0)));
        var usual = Heard(Barrier, 50);
        Assert.Matches("^0\\.[0-9]+$", usual); // two in one frame sound once
        Assert.Equal(usual, Heard(Missed, 50));
        Assert.NotEqual("", Heard(GreatHit, 50));

        string Heard(int effect, sbyte volume)
        {
            App.sys_save[SysByte.EffectVolume] = volume;
            for (var i = 0; i < 2; i++)
                Core.effect_request2(App, effect, Enemy + 1, 0, 1, 0, 0, 0, 0);
            var gains = new List<string>();
            for (var frame = 0; frame < 30; frame++)
            {
                stage.Step();
                gains.AddRange(device.Voices.Where(voice => before.Add(voice) && voice.Gain > 0).Select(static voice => FormattableString.Invariant($"{voice.Gain:0.00}")));
            }
            return string.Join(' ', gains);
        }
    }

    /// <summary>At double speed it is over sooner, and whoever it moves stays as fast as everybody else.</summary>
    [Fact]
    public void An_effect_follows_the_speed_that_the_player_chooses_meanwhile()
    {
        const int Life = 40, Before = 20;
        uGUIObject.Templates!.Add(gameSystem.PathOfEffect(Tried), $"<object name=\"effect\"><Effect/><particles burst=\"1\" life=\"{Life}f\"/><Poses>30f Reset</Poses></object>");
        Begin();
        Core.BtlEffectRequestInit(App, 0);
        Core.effect_request(App, Tried, Enemy + 1, 0, 0, 1, 0, 0, 0, 0);
        stage.Step(Before);
        Core.ply_speed = 2;
        Core.BtlChrAutoMotionSpdReset(App);
        var left = stage.StepUntil(() => stage.Game.Runtime.Scene.Find("effect(Clone)") == null);
        Assert.InRange(left, (Life - Before) / 2, (Life - Before) / 2 + 2);
        Assert.Equal(2, GSYS.obj_animator[Core.BtlChrObjIdxGet(App, 0)]!.Speed);
    }

    /// <summary>One that is seen and one that is to come, over a minimised window, the question whether to leave, and the title.</summary>
    [Fact]
    public void Effects_rest_with_the_game_and_end_with_their_fight()
    {
        const int Long = 200;
        uGUIObject.Templates!.Add(gameSystem.PathOfEffect(Tried), "<object name=\"effect\"><Effect/><particles burst=\"1\" life=\"150f\"/></object>");
        Core.battleScreens = new SeenBattleScreens();
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything was explained
        Begin();
        stage.Step(60);
        foreach (var frames in (int[])[0, 150])
            Core.effect_request(App, Tried, Enemy + 1, frames, 0, 1, 0, 0, 0, 0);
        stage.Step();
        stage.Game.Minimise(true);
        stage.Step(Long);
        stage.Game.Minimise(false);
        stage.Game.Hold(Key.Escape);
        stage.Game.StepUntil("タイトルへ戻りますか？");
        stage.Game.Release(Key.Escape);
        stage.Step(Long);
        Assert.Equal((1, 1), Effects());
        new MenuHands(stage.Game, Hand.Keys).Do("left left decide"); // the first key of all shows the cursor
        stage.Game.StepUntil(() => App.gamPha == Pha.Title);
        Assert.Equal((0, 0), Effects());

        (int, int) Effects() => (Core.effectManager!.RequestEfectCounter, stage.Game.Runtime.Scene.RootObjects.Count(static thing => thing.Name == "effect(Clone)"));
    }

    [Fact]
    public void Colours_part_at_a_great_blow_and_come_together_again()
    {
        Begin();
        Core.ReqChromatic();
        var parted = new List<float>();
        for (var frame = 0; frame < 60; frame++)
        {
            stage.Step();
            parted.Add(Core.GetCamera<VignetteEffect>() is { Enabled: true } effect ? effect.ChromaticAberration : 0);
        }
        Assert.True(parted.Max() > 5);
        Assert.Equal(0, parted[^1]);
    }

    [Fact]
    public void White_fog_is_thin_in_fights()
    {
        const int Foggy = 24, Thick = 2;
        (stage.Vars[Hensu.Map], App.scr_flg[Flg.WhiteFog]) = (Foggy, Thick);
        Begin();
        Assert.Equal((true, 0.3f), (Core.whiteFog!.Enabled, Core.whiteFog.alpha));
    }

    [Fact]
    public void Nobody_steps_aside_for_what_an_earlier_skill_was_aimed_at()
    {
        var context = EffectManager.btlEffectContext;
        (context.nowActChrObjPos, context.nowActChrObjIdx, Core.efeMovChrPosOfsX) = (Vector3.One, 2, 1.4f);
        Core.BtlInit(App);
        Assert.Equal((Vector3.Zero, 2, 0), (context.nowActChrObjPos, context.nowActChrObjIdx, Core.efeMovChrPosOfsX));
        Begin();
        Core.efeMovChrPosOfsX = 1.4f;
        Core.BtlInitEveryTurn(App);
        Assert.Equal(0, Core.efeMovChrPosOfsX);
    }

    /// <summary>Both sides reach into the picture, and away from each other.</summary>
    [Theory]
    [InlineData(0, 0, EffectHoseiType.Row, "0 10.4")]
    [InlineData(0, 0, EffectHoseiType.Column, "-1.5 0")]
    [InlineData(Enemy, 9, EffectHoseiType.Row, "0 9.4")]
    [InlineData(Enemy, 9, EffectHoseiType.TwoColumns, "1.7 2.35")]
    public void The_light_of_an_effect_for_an_area_is_within_it(int target, int area, EffectHoseiType type, string place)
    {
        uGUIObject.Templates!.Add(gameSystem.PathOfEffect(Tried), "<object name=\"effect\"><Effect stays=\"true\"/><node name=\"lamp\"><light/><LightsArea/></node></object>");
        Begin();
        Core.efe_point_light_set(App, type, area);
        Core.efe_req(App, Tried, default, target + 1, 0, 1);
        stage.Step(2);
        var effect = stage.Game.Runtime.Scene.Find("effect(Clone)")!;
        var beside = effect.Find("lamp")!.Transform.Position - effect.Transform.Position;
        Assert.Equal(place, FormattableString.Invariant($"{beside.X:0.##;-0.##;0} {beside.Z:0.##;-0.##;0}"));
    }

    [Fact]
    public void Rain_falls_on_the_map_and_in_its_fights()
    {
        const short Everywhere = 99;
        Core.rainMapTbl[stage.Vars[Hensu.Map] - 1] = [Everywhere];
        stage.Step(2);
        Assert.Equal("ef1002", Falling());
        Begin();
        stage.Step(2);
        Assert.Equal("ef1003", Falling());
        App.sys_save[SysByte.Quality] = Quality.ForSpeed;
        stage.Step(2);
        Assert.Equal("", Falling());

        string Falling() => string.Join(' ', stage.Game.Runtime.Scene.RootObjects.Where(static thing => thing.Active && thing.Name.StartsWith("ef100", StringComparison.Ordinal))
            .Select(static thing => thing.Name[..6]));
    }

    [Fact]
    public void What_a_finger_leaves_is_not_on_photos()
    {
        Glb.Wk.touch_particle!.make_particle(100, 100);
        stage.Step(2);
        var ripple = stage.Game.Runtime.Scene.Find("TapEffect")!.Children.Single();
        Core.OnCameraButton();
        stage.Step(2);
        Assert.True(ripple.IsDestroyed);
    }

    [Fact]
    public void What_a_finger_leaves_goes_on_while_the_game_rests()
    {
        stage.Game.AskToQuit();
        stage.Game.Tap(100, 100);
        stage.Step(2);
        var left = stage.Game.Runtime.Scene.Find("TapEffect")!;
        Assert.NotEmpty(left.Children);
        stage.Step(40);
        Assert.Empty(left.Children);
    }
}
