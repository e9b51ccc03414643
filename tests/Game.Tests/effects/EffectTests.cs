using System.Numerics;
using GDATA;
using Valtena.Engine;
using Valtena.Game.Data;

namespace Valtena.Game.Tests;

/// <summary>Effects from the request to their end, and who waits for them.</summary>
public sealed class EffectTests : IDisposable
{
    const int Short = 2990, Watched = 2991, Bare = 2992, Beside = 2993, Uncounted = 3010, Missing = 2999;

    readonly GameDriver game = new();

    public EffectTests()
    {
        game.GoToTitle();
        Write(Short, "<Effect/><particles burst=\"1\" life=\"5f\"/>");
        Write(Watched, "<Effect/><ContextWatcher/><particles burst=\"1\" life=\"5f\"/>");
        Write(Bare, "<EndsAfter wait=\"3f\"/>");
        Write(Beside, "<Effect non-wait-complete=\"true\"/><particles burst=\"1\" life=\"5f\"/>");
        Write(Uncounted, "<Effect/><particles burst=\"1\" life=\"5f\"/>");
        Core.ply_speed = 1;

        static void Write(int number, string parts)
        {
            Valtena.Engine.Templates.TemplateStore.Register<ContextWatcher>(nameof(ContextWatcher));
            uGUIObject.Templates!.Add(gameSystem.PathOfEffect(number), $"<object name=\"effect\">{parts}</object>");
        }
    }

    public void Dispose() => game.Dispose();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    EffectManager Queue => Core.effectManager!;

    int Request(int effect, float seconds = 0) => Queue.EffectRequest(effect, Vector3.Zero, -1, seconds, new EffectDataOption(isTargetWorld: true));

    SceneObject? Seen => game.Runtime.Scene.Find("effect(Clone)");

    [Theory]
    [InlineData(1, 60)]
    [InlineData(2, 30)]
    [InlineData(3, 20)]
    public void An_effect_waits_by_the_speed_of_the_battle(int speed, int frames)
    {
        Core.ply_speed = speed;
        Request(Short, 1);
        game.Step(frames - 1);
        Assert.Null(Seen);
        game.Step();
        Assert.NotNull(Seen);
    }

    /// <summary>Sees who acted, as the effect is made.</summary>
    sealed class ContextWatcher : Component
    {
        public static int Actor;

        protected override void OnEnabled() => Actor = EffectManager.btlEffectContext.nowActChrObjIdx;
    }

    [Fact]
    public void A_late_effect_knows_who_acted_when_it_was_asked_for()
    {
        EffectManager.btlEffectContext.nowActChrObjIdx = 3;
        Request(Watched, 0.1f);
        EffectManager.btlEffectContext.nowActChrObjIdx = 5;
        game.Step(10);
        Assert.Equal(3, ContextWatcher.Actor);
    }

    [Fact]
    public void One_too_many_empties_the_queue()
    {
        var first = Request(Short, 9);
        for (var i = 1; i < EffectManager.EFFECT_MAX; i++)
            Request(Short, 9);
        Assert.Equal((EffectManager.EFFECT_MAX, EffectManager.EFFECT_MAX), (Queue.RequestEfectCounter, Core.req_efe_idx));
        Assert.Equal(first + EffectManager.EFFECT_MAX, Request(Short));
        Assert.Equal((1, 1), (Queue.RequestEfectCounter, Core.req_efe_idx));
    }

    /// <summary>Each number is the count of those that a step waits for, then of those beside them.</summary>
    [Theory]
    [InlineData(Short, "1,0 0,0")]
    [InlineData(Bare, "1,0 0,0")]
    [InlineData(Beside, "0,1 0,0")] // once it is there, nobody waits for it
    [InlineData(Uncounted, "0,0 0,0")]
    [InlineData(Missing, "0,0 0,0")]
    public void Each_effect_counts_once_and_until_its_end(int effect, string counts)
    {
        const int Others = 2;
        Core.req_efe_idx = Core.req_efe_idx2 = Others; // an end takes nothing from others
        Assert.Equal(effect == Missing, Request(effect) == -1);
        game.Step();
        var during = Counts();
        game.Step(10);
        Assert.Null(Seen);
        Assert.Equal(counts, $"{during} {Counts()}");

        string Counts() => $"{Core.req_efe_idx - Others},{Core.req_efe_idx2 - Others}";
    }

    [Fact]
    public void Nobody_waits_for_what_follows_a_blow()
    {
        uGUIObject.Templates!.Add(gameSystem.PathOfEffect(Short), "<object name=\"effect\"><Effect lands=\"3f\"/><particles burst=\"1\" life=\"9f\"/></object>");
        Request(Short);
        Assert.Equal("1 1 0 0", string.Join(' ', Enumerable.Range(0, 4).Select(_ =>
        {
            game.Step();
            return Core.req_efe_idx;
        })));
        Assert.NotNull(Seen);
    }

    [Fact]
    public void What_plays_on_after_a_reset_takes_nothing_from_what_comes_next()
    {
        Request(Short);
        game.Step();
        Core.draw_2d_req_init(App);
        Request(Short, 1);
        Seen!.Destroy();
        game.Step();
        Assert.Equal(1, Core.req_efe_idx);
        Core.allEffectDestroy = true;
        game.Step(60);
        Assert.Equal((0, null, false), (Core.req_efe_idx, Seen, Core.allEffectDestroy));
    }

    [Fact]
    public void The_last_five_templates_are_kept()
    {
        foreach (var effect in new[] { Short, Watched, Bare, Beside, Uncounted, 7 })
            Core.PoolEffectSet(App, effect);
        Assert.Equal([-1, 4, 3, 2, 1, 0], new[] { Short, Watched, Bare, Beside, Uncounted, 7 }.Select(effect => Core.PoolEffectIdxGet(App, effect)));
    }

    [Fact]
    public void An_effect_for_all_targets_is_shown_once_a_turn()
    {
        Array.Fill(Core.shared_data.one_draw_efe_idx, (short)-1);
        var great = Array.FindIndex(GDAT.skill_effects, static skill => skill.Links is [{ efeID: 102 }]);
        Assert.Equal([true, false, false], new[] { 1, 1, 0 }.Select(isFirst => Core.ani_link_req(App, 5100 + great, default, 0, 0, 9, isFirst, false) >= 0));
    }

    [Theory]
    [InlineData(EffectHoseiType.Foot, 9, 7, 8, 9)]
    [InlineData(EffectHoseiType.World, 9, 0, 0, 750)]
    [InlineData(EffectHoseiType.Side, 2, -325, 0, 750)]
    [InlineData(EffectHoseiType.Row, 5, -260, 0, 25)]
    [InlineData(EffectHoseiType.Column, 5, -170, 0, 1410)]
    [InlineData(EffectHoseiType.TwoByTwo, 9, 205, 0, 515)]
    public void Effects_for_areas_have_places_of_their_own(EffectHoseiType type, int area, float x, float y, float z)
    {
        var place = new Vector3(7, 8, 9);
        Core.pos_mov_efe_set(App, type, area, ref place);
        Assert.Equal(new Vector3(x, y, z), new Vector3(MathF.Round(place.X), MathF.Round(place.Y), MathF.Round(place.Z)));
    }

    [Fact]
    public void Hits_are_seen_one_after_the_other()
        => Assert.Equal([30, 38, 46], Enumerable.Range(0, 3).Select(new gameSystem.HitWaits(2, [30, 8]).Of));

    [Fact]
    public void Written_data_names_effects_that_are_there()
    {
        var report = new DataReport();
        foreach (var (table, rows) in new[] { ("skill_effects", GDAT.skill_effects), ("item_effects", GDAT.item_effects) })
            for (var row = 0; row < rows.Length; row++)
                foreach (var effect in rows[row].Links.Concat(rows[row].WiderLinks ?? []).Select(static link => link.efeID).Append(rows[row].Hits.randomEfeID))
                    if (effect >= 0 && !Core.HasEffect(effect))
                        report.Add($"{table} {row}: there is no effect {effect} in content/templates/effects/numbers.list");
        Assert.True(report.Findings.Count == 0, string.Join('\n', report.Findings));
    }

    /// <summary>A battle that waits for one of them would stand still.</summary>
    [Fact]
    public void Every_effect_that_is_waited_for_ends()
    {
        const int Longest = 400, RainOnMaps = 1000;
        int[] stay = [.. new[] { Core.itemEfeNoTbl, Core.wepEfeNoTbl, Core.amrEfeNoTbl, Core.aceEfeNoTbl, Core.sozaiEfeNoTbl, Core.chipEfeNoTbl, Core.prismEfeNoTbl, Core.eveEfeNoTbl }
            .SelectMany(static drops => drops).Select(static drop => (int)drop)];
        var folder = Path.Combine(game.Runtime.Resources.Folder, "templates", "efe");
        int[] numbers = [.. Directory.GetFiles(folder, "ef*.bytes").Select(static file => int.Parse(Path.GetFileNameWithoutExtension(file)[2..])).Where(static number => number < RainOnMaps).Except(stay)];
        Assert.Contains(102, numbers);
        var endless = numbers.Where(number =>
        {
            Assert.NotEqual(-1, Request(number));
            var frames = 0;
            for (; frames < Longest && (frames == 0 || Core.req_efe_idx + Core.req_efe_idx2 > 0); frames++)
                game.Step();
            Core.draw_2d_req_init(App);
            return frames == Longest;
        });
        Assert.Empty(endless);
    }
}
