using System.Numerics;
using Glb;
using Valtena.Engine;
using Valtena.Engine.Templates;

namespace Valtena.Game.Tests;

/// <summary>What effects do to fighters, time, lights and sounds, frame by frame.</summary>
public sealed class EffectMotionTests : IDisposable
{
    const int Actor = 0, Target = 9;

    readonly RenderStage stage = new();
    readonly Transform actor, target;

    public EffectMotionTests()
    {
        Wk.game_system = stage.Core;
        Wk.game_system.ply_speed = 1;
        (actor, target) = (Fighter(Actor, 4), Fighter(Target, -4));
        var context = EffectManager.btlEffectContext;
        (context.nowActChrObjIdx, context.nowActChrObjPos, context.nowActChrObjScale) = (Actor, actor.Position, actor.LocalScale);
        (context.nowTagChrObjIdx, context.nowTagChrObjPos) = (Target, target.Position);
    }

    public void Dispose() => stage.Dispose();

    Clock Clock => stage.Runtime.Clock;

    /// <summary>A figure whose body is 1 above its feet.</summary>
    static Transform Fighter(int slot, float x)
    {
        var root = new SceneObject("fighter");
        root.Transform.LocalPosition = new Vector3(x, 0, 5);
        var body = new SceneObject("body", root).Transform;
        body.LocalPosition = Vector3.UnitY;
        GSYS.obj_all_transform[slot] = [root.Transform, body];
        return root.Transform;
    }

    /// <summary>An effect with one part, as a template would write it.</summary>
    T Effect<T>(string part) where T : Component
    {
        var store = new TemplateStore(stage.Runtime.Resources);
        store.Add("effect", $"<object>{part}</object>");
        return store.Create("effect")!.Get<T>()!;
    }

    void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
            stage.Runtime.RunFrame(draw: false);
    }

    static string Numbers(params IEnumerable<float> values)
        => string.Join(' ', values.Select(static value => FormattableString.Invariant($"{MathF.Round(value, 2) + 0}")));

    static string Of(Vector3 place) => Numbers(place.X, place.Y, place.Z);

    /// <summary>What is seen of the actor after some frames. The first one is that in which the effect appears.</summary>
    [Theory]
    [InlineData("<Moves>6f 12f world 0 0 5</Moves>", "1:4 7:4 13:2 19:0 30:0")]
    [InlineData("<Moves>0 0 world 2 0 5</Moves>", "1:2")]
    [InlineData("<Moves>0 6f world 2 0 5\n12f 6f world 4 0 5</Moves>", "4:3 7:2 12:2 16:3 19:4")]
    [InlineData("<Moves>6f 12f world 0 0 5</Moves><particles delay=\"6f\"/>", "13:4 19:2 25:0")]
    public void A_table_moves_the_fighter_that_acts(string part, string expected)
    {
        Effect<chr_mov>(part);
        Assert.Equal(expected, AtFrames(expected, () => Numbers(actor.Position.X)));
    }

    string AtFrames(string wanted, Func<string> read)
    {
        var (seen, now) = (new List<string>(), 0);
        foreach (var moment in wanted.Split(' '))
        {
            var frame = int.Parse(moment.Split(':')[0]);
            Step(frame - now);
            now = frame;
            seen.Add($"{frame}:{read()}");
        }
        return string.Join(' ', seen);
    }

    [Fact]
    public void Faster_battles_run_tables_faster_and_an_order_to_end_stops_them()
    {
        Effect<chr_mov>("<Moves>0 12f world 0 0 5</Moves>");
        stage.Core.ply_speed = 2;
        Step(4);
        Assert.Equal("2", Numbers(actor.Position.X));
        stage.Core.allEffectDestroy = true;
        Step(4);
        Assert.Equal("2", Numbers(actor.Position.X));
    }

    [Fact]
    public void A_fighter_turns_round_without_a_step_and_is_put_back_at_the_end()
    {
        var way = Effect<chr_mov>("<Moves>0 0 reverse-only reverse\n0.2 0.1 active-chara 3 0 5\n0.8 0.1 active-chara 4 0 6</Moves>");
        Step();
        Assert.Equal(("4 0 5", "-1 1 1"), (Of(actor.Position), Of(actor.LocalScale)));
        way.CheckReturnPosition();
        way.SetEndPosition();
        Assert.Equal((true, "4 0 6"), (way.isReturnPosition, Of(actor.Position)));
    }

    [Theory]
    [InlineData("<Turns>0 12f 180 0 0 1</Turns>", "13", "4 2 5", "0 -1 0")]
    [InlineData("<Turns>0 12f 360 0 0 1</Turns>", "30", "4 0 5", "0 1 0")]
    [InlineData("<Turns>0 12f 180 0 0 1\n20f 6f back</Turns>", "40", "4 0 5", "0 1 0")]
    [InlineData("<Turns>0 -3 30 0 1 0</Turns>", "9", "4 0 5", "0 1 0")]
    public void A_fighter_turns_about_its_middle(string part, string frames, string feet, string up)
    {
        Effect<chr_rot>(part);
        Step(int.Parse(frames));
        Assert.Equal((feet, up), (Of(actor.Position), Of(Vector3.Transform(Vector3.UnitY, actor.Rotation))));
    }

    [Fact]
    public void Three_frames_turn_it_three_times()
    {
        Effect<chr_rot>("<Turns>0 -3 30 0 1 0</Turns>");
        Step(5);
        Assert.Equal("0 0 -1", Of(Vector3.Transform(Vector3.UnitX, actor.Rotation)));
    }

    [Fact]
    public void An_effect_that_ends_early_leaves_nobody_crooked_or_swollen()
    {
        var effect = Effect<chr_rot>("<Turns>0 12f 90 0 0 1\n20f 6f back</Turns><Sizes>0 12f 2\n20f 6f 1</Sizes>").Object;
        Step(8);
        Assert.NotEqual("1 1 1", Of(actor.LocalScale));
        effect.Destroy();
        Step();
        Assert.Equal(("4 0 5", "1 1 1", "0 1 0"), (Of(actor.Position), Of(actor.LocalScale), Of(Vector3.Transform(Vector3.UnitY, actor.Rotation))));
    }

    [Fact]
    public void Sizes_count_from_the_one_that_a_fighter_has()
    {
        EffectManager.btlEffectContext.nowActChrObjScale = actor.LocalScale = new Vector3(-1, 1, 1);
        Effect<chr_scale>("<Sizes>0 10f 1.5\n20f 10f 1</Sizes>");
        Step(11);
        Assert.Equal("-1.5 1.5 1.5", Of(actor.LocalScale));
        Step(20);
        Assert.Equal("-1 1 1", Of(actor.LocalScale));
    }

    [Fact]
    public void The_target_is_moved_and_turned_on_its_own()
    {
        Effect<tag_mov>("<TargetMoves>0 6f -5 0 5</TargetMoves><TargetTurns>0 0 90 0 1 0</TargetTurns>");
        Step(4);
        Assert.Equal(("4 0 5", "-4.5 0 5", "0 0 -1"), (Of(actor.Position), Of(target.Position), Of(Vector3.Transform(Vector3.UnitX, target.Rotation))));
    }

    [Fact]
    public void Pictures_of_an_effect_change_their_colour()
    {
        var picture = Effect<SpriteRenderer>("<sprite color=\"#ff0000\"/><Colors>6f 10f #0000ff00</Colors>");
        Step(6);
        Assert.Equal(1, picture.Color.R);
        Step(6);
        Assert.Equal("0.5 0.5 0.5", Numbers(picture.Color.R, picture.Color.B, picture.Color.A));
    }

    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 2)]
    public void Effects_have_another_size_in_the_menu(bool isBattle, float size)
    {
        stage.App.battle_flg = isBattle;
        Assert.Equal(size, Effect<ParticleSystem>("<particles size=\"2\"/><MenuSize change-scale=\"3\"/>").Size.X);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void Words_that_fly_are_in_the_language_of_the_game(bool isJapanese, float width)
    {
        var words = Effect<ParticleMaterialSetter>("<particles/><ByLanguage/>");
        (words.Japanese, words.English) = (Word(1), Word(2));
        gameSystem.japan = isJapanese;
        Step();
        gameSystem.japan = true;
        Assert.Equal(width, words.Object.Get<ParticleSystem>()!.Sprite!.Cut.Width);

        static Sprite Word(float width) => new(Texture.White, new Rect(0, 0, width, 1), default);
    }

    // Flying

    /// <summary>From the actor's body at 4 1 5 to the target; with the figures in place, as the spawner tells it.</summary>
    [Theory]
    [InlineData("wait=\"6f\" move-time=\"10f\"", "1:4 7:4 12:0 17:-4 20:-4")]
    [InlineData("move-time=\"0\"", "1:4 9:4")]
    [InlineData("wait=\"-1\" move-time=\"2f\"", "2:0 3:-4")]
    [InlineData("drain-flag=\"true\" move-time=\"10f\"", "1:-4 6:0 11:4")]
    public void An_effect_flies_between_fighters(string fields, string expected)
    {
        var mover = Effect<EfeMove>($"<Flies {fields}/>");
        var (from, to) = mover.drainFlag ? (target, actor) : (actor, target);
        mover.SetFastPosition(from.Position);
        mover.trigger += from.Position;
        mover.target += to.Position;
        Assert.Equal(expected, AtFrames(expected, () => Numbers(mover.Transform.Position.X)));
        Assert.Equal("5.4", Numbers(mover.Transform.Position.Z));
    }

    [Fact]
    public void It_follows_a_moving_bone_and_looks_where_it_flies()
    {
        var mover = Effect<EfeMove>("<Flies move-time=\"10f\" look-flag=\"true\" target-bone-name=\"body\" z-offset=\"0\"/>");
        mover.trigger += actor.Position;
        mover.SetTargetTransform(FighterObjects.Part(Target, "body"), true);
        target.LocalPosition = new Vector3(4, 9, 5);
        Step(11);
        Assert.Equal(("4 10 5", "0 1 0"), (Of(mover.Transform.Position), Of(Vector3.Transform(Vector3.UnitZ, mover.Transform.Rotation))));
    }

    /// <summary>Lines on the ground lie at 0, 5, 10 and so on.</summary>
    [Theory]
    [InlineData(-1, 0, 1)]
    [InlineData(7, 0, 3)]
    [InlineData(7, 1, 4)]
    [InlineData(7, -5, 2)]
    [InlineData(-9, -5, 0)]
    [InlineData(-9, 100, 4)]
    [InlineData(99, 0, 4)]
    public void It_lies_on_the_line_of_its_depth(float z, int order, int line)
    {
        MakeLines();
        var group = new SceneObject("effect").Add<SortingGroup>();
        group.SortingOrder = order;
        SortEffectUtils.SortEffect(group, z);
        Assert.Equal(GDATA.GDAT.sortLayerNameTbl[line], group.LineName);
    }

    void MakeLines()
    {
        gameSystem.DeclareBattleLines();
        for (var i = 0; i < 6; i++)
        {
            stage.App.sortingBaseObj[i] = new SceneObject("line").Transform;
            stage.App.sortingBaseObj[i]!.LocalPosition = new Vector3(0, 0, 5 * i);
        }
    }

    /// <summary>Groups of one effect keep together: none of them lies a line further in front.</summary>
    [Fact]
    public void All_of_an_effect_changes_its_line_with_its_depth()
    {
        MakeLines();
        var effect = Effect<SortEffect>("<Sorted/><sorting sorting-order=\"1\"/><node name=\"smoke\"><sorting sorting-order=\"-5\"/></node>");
        Assert.Equal("3 2, 4 3, 1 0", $"{At(7)}, {At(12)}, {At(-1)}");

        string At(float z)
        {
            effect.Transform.LocalPosition = new Vector3(0, 0, z);
            Step();
            return string.Join(' ', new[] { effect.Object, effect.Object.Children[0] }.Select(static thing => Array.IndexOf(GDATA.GDAT.sortLayerNameTbl, thing.Get<SortingGroup>()!.LineName)));
        }
    }

    // Time

    [Fact]
    public void A_blow_is_held_and_time_never_stays_held()
    {
        var hold = Effect<HitStopEffects>("<Holds>2f 4f</Holds>");
        Assert.Equal("1 1 1 0 0 0 1 1", Paces(8));
        Assert.True(hold.IsEnd());

        // Slow motion that begins while a blow is held ends all the same; what is gone holds nothing
        Effect<SlowEffects>("<Slows depth=\"1\">0 6f 0.25</Slows>");
        var endless = Effect<HitStopEffects>("<Holds>0 99</Holds>").Object;
        Assert.Equal("1 0 0", Paces(3));
        endless.Destroy();
        Assert.Equal("0 0.25 0.25 1 1", Paces(5));

        string Paces(int frames)
        {
            var seen = new List<float>();
            for (var i = 0; i < frames; i++)
            {
                Step();
                seen.Add((float)(Clock.ShownSeconds / Clock.FrameSeconds));
            }
            return Numbers(seen);
        }
    }

    [Fact]
    public void Repeated_holds_count_each_from_the_first()
    {
        Effect<HitStopEffects>("<Holds>6f 3f 3 12f</Holds>");
        var held = 0;
        for (var i = 0; i < 60; i++)
        {
            Step();
            held += Clock.ShownSeconds == 0 ? 1 : 0;
        }
        Assert.Equal(6, held);
    }

    [Fact]
    public void The_camera_shakes_until_the_last_effect_has_ended()
    {
        Effect<shake>("<Shakes shake-time=\"6f\"/>");
        var second = Effect<shake>("<Shakes shake-wait=\"3f\" shake-time=\"99\"/>").Object;
        Step(10);
        Assert.True(stage.Core.cam_shake_flg);
        second.Destroy();
        Step();
        Assert.Equal((false, 0), (stage.Core.cam_shake_flg, stage.Core.cam_shake_value));
    }

    // Lights and sounds

    /// <summary>Strengths are three times those of the template, fading by 6 a second means 0.1 a frame.</summary>
    [Theory]
    [InlineData("min-light=\"1\" lighting=\"2\"", "1:2.9 11:1.9 31:0")]
    [InlineData("min-light=\"1\" lighting=\"2\" rev-on-time=\"10f\"", "10:2 20:3")]
    [InlineData("min-light=\"1\" lighting=\"2\" keep-on-time=\"5f\" keep-time=\"10f\"", "5:2.5 15:2.5 20:2")]
    [InlineData("min-light=\"1\" lighting=\"2\" light-on-wait=\"5f\"", "5:3 10:2.5")]
    [InlineData("min-light=\"1\" max-light=\"10\" lighting=\"60\" flashing-flg=\"true\"", "1:6 8:27 9:24 16:3 17:6")]
    public void A_light_fades_pulses_and_turns(string fields, string expected)
    {
        var light = Effect<PointLight>($"<light/><Lighting {fields}/>");
        Assert.Equal(expected, AtFrames(expected, () => Numbers(light.Intensity)));
    }

    [Fact]
    public void Lamps_pulse_and_flicker()
    {
        var pulse = Effect<PointLight>("<light intensity=\"3\"/><Pulses down-intensity=\"1\"/>");
        Assert.Equal("1:3 91:1 181:3 273:1", AtFrames("1:3 91:1 181:3 273:1", () => Numbers(pulse.Intensity)));
        var flicker = Effect<PointLight>("<light range=\"2\"/><Flickers add-range=\"4\"/>");
        var ranges = new List<float>();
        for (var frame = 0; frame < 300; frame++)
        {
            Step();
            ranges.Add(flicker.Range);
        }
        Assert.InRange(ranges.Min(), 2, 4);
        Assert.InRange(ranges.Max(), 4, 6);
        Assert.InRange(ranges.Zip(ranges.Skip(1), static (one, next) => MathF.Abs(next - one)).Max(), 0.001f, 0.11f);
    }

    static Clip ShortClip() => Clip.FromOgg("0.2 seconds", File.ReadAllBytes(ProjectFiles.Find("tests/Engine.Tests/AudioLoop.ogg")))!;

    [Fact]
    public void A_sound_is_repeated_and_its_effect_waits_for_the_last()
    {
        var device = (SilentAudioDevice)stage.Runtime.Backend.Audio;
        var effect = Effect<AudioSource>("<Effect/><particles burst=\"1\" life=\"2f\"/><sound/><RepeatsSound repeat-num=\"3\" wait-time=\"12f\" delay-time=\"6f\"/>");
        effect.Clip = ShortClip();
        var heard = new HashSet<object>();
        List<int> begun = [];
        var frame = 0;
        for (; !effect.Object.IsDestroyed && frame < 60; frame++)
        {
            Step();
            if (device.Voices.Count(heard.Add) > 0)
                begun.Add(frame);
        }
        Assert.Equal(("12 18 24", 25), (string.Join(' ', begun), frame));
    }

    [Fact]
    public void Sounds_come_at_their_moments_as_loud_as_the_player_wants()
    {
        var clip = ShortClip();
        var device = (SilentAudioDevice)stage.Runtime.Backend.Audio;
        var sounds = Effect<SeWait>("<Sounds wait=\"0 10f\"/><sound/><sound name=\"hit\"/><sound name=\"more\"/>");
        var sources = new List<AudioSource>();
        sounds.Object.CollectInTree(sources);
        foreach (var source in sources)
            source.Clip = clip;
        sounds.set_vol = 0.5f;
        const string Expected = "1:1 10:1 11:2 16:1 30:0";
        Assert.Equal(Expected, AtFrames(Expected, () => $"{device.Voices.Count}"));
        Assert.Equal((0.5f, 0.5f, 1), (sources[0].Volume, sources[1].Volume, sources[2].Volume));
    }

    [Fact]
    public void All_tables_in_effects_can_be_read()
    {
        var (said, write) = (new List<string>(), Log.Write);
        Log.Reset();
        Log.Write = said.Add;
        try
        {
            Assert.NotNull(Effect<chr_mov>("<Moves>0 6f nowhere 1 2 3</Moves>"));
            Assert.Single(said);
            var store = new TemplateStore(stage.Runtime.Resources);
            var effects = EffectEntry.Read(Read(EffectEntry.File)!, (line, problem) => said.Add($"{line}: {problem}"));
            foreach (var effect in effects)
            {
                store.Add(effect.Path, effect.Xml, Read);
                store.Create(effect.Path)!.DestroyNow();
            }
            Assert.Equal((1, true), (said.Count(static line => line.Contains("cannot be read")), effects.Count > 10));
        }
        finally
        {
            Log.Write = write;
        }

        static string? Read(string file) => ProjectFiles.Find($"content/{file}") is { } found && File.Exists(found) ? File.ReadAllText(found) : null;
    }

    /// <summary>The answer to a blow follows it by five frames; tables and motions are different files.</summary>
    [Fact]
    public void Enemies_are_answered_when_their_motion_has_struck()
    {
        const int Columns = 3, After = 5;
        var hits = new Dictionary<string, int>();
        foreach (var motion in Rows("motions.tsv").GroupBy(static row => row[0]))
            if (Array.FindIndex([.. motion], static step => step[^1] == "hit") is >= 0 and var hit)
                hits[motion.Key] = motion.Take(hit + 1).Sum(static step => int.Parse(step[2]));
        foreach (var model in Rows("models.list"))
            Assert.Equal(
                $"{model[1]} {hits.GetValueOrDefault("attack-" + model[^1], hits["attack"]) + After}",
                $"{model[1]} {GDATA.GDAT.btl_emy_atk_efe_dat[Columns * int.Parse(model[0]) + 1]}");

        static IEnumerable<string[]> Rows(string file)
            => from line in File.ReadLines(ProjectFiles.Find($"content/art/battle/enemies/{file}")) where line.Length > 0 && line[0] != '#' select line.Split('\t');
    }
}
