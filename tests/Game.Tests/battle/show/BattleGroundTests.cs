using System.Numerics;
using GDATA;
using Valtena.Engine;

namespace Valtena.Game.Tests;

public sealed class BattleGroundTests : IDisposable
{
    readonly BattleStage stage = new(members: 3);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Every_place_that_the_tables_name_has_its_ground()
    {
        var named = GDAT.btl_btbg_tbl.Select(static ground => (int)ground)
            .Concat(GDAT.btl_btbg_chg_tbl.Concat(GDAT.btl_btbg_own_tbl).Where(static pairs => pairs[0] >= 0).SelectMany(static pairs => pairs.Where((_, i) => i % 2 == 1)).Select(static ground => (int)ground))
            .Concat(GDAT.world_ptn_btl_btbg_tbl.Concat(GDAT.world_ptn_btl_btbg_tbl2).SelectMany(static rules => rules).Select(static rule => (int)rule[2]))
            .Concat(GDAT.world_default_btl_btbg_tbl.Select(static ground => (int)ground))
            .Concat(GDAT.btl_btbg_night_tbl.Cast<short>().Select(static ground => (int)ground))
            .Concat(Enumerable.Range(0, GDAT.btl_btbg_haunt_tbl.GetLength(0)).Select(static row => (int)GDAT.btl_btbg_haunt_tbl[row, 1]))
            .Concat(Enumerable.Range(0, GDAT.btbgLightType.Length)); // those of event scripts
        Assert.All(named.Distinct(), static ground =>
        {
            using var tree = new Disposal(uGUIObject.Templates!.Create($"bg_map/Prefab/btbg{ground:00}"));
            Assert.NotNull(tree.Thing?.FindDeep("effect"));
            Assert.NotNull(tree.Thing.FindDeep("option"));
        });
    }

    /// <summary>One after the other, while the ground of the last battle is still there.</summary>
    [Fact]
    public void Places_that_share_a_ground_can_each_have_a_look_of_their_own()
    {
        const int Den = 9;
        foreach (var (map, own) in (ReadOnlySpan<(int, string)>)[(16, "wind"), (18, "petals"), (8, "")])
        {
            stage.App.scr_hensu[Hensu.Map] = (short)map;
            stage.Begin(1);
            Assert.Equal(Den, stage.App.keep_btl_field);
            Assert.Equal(own, string.Concat(((string[])["wind", "petals"]).Where(static name => GSYS.cobj3d_tbl[ModelSlot.Stage]!.FindDeep(name) != null)));
        }
    }

    [Theory]
    [InlineData(0, false, false)]
    [InlineData(1, true, false)]
    [InlineData(2, false, true)]
    public void A_fight_is_fought_by_night_or_in_the_evening_when_it_is_so_on_the_map(short time, bool isNight, bool isEvening)
    {
        const int Meadow = 0;
        using var place = new StoryStage("""
            night when story1 = 1

            dusk when story1 = 2
            """);
        (place.App.scr_hensu[1], place.App.scr_btl_field) = (time, Meadow);
        (place.App.scr_hensu[Hensu.MessageGameState], place.App.scr_hensu[Hensu.MonsterGroup], place.App.gamPha) = (1, 1, Pha.BattleEntry);
        place.Game.StepUntil(() => place.App.gamPha == Pha.Battle, 240);
        var layers = new List<StageLayer>();
        GSYS.cobj3d_tbl[ModelSlot.Stage]!.CollectInTree(layers);
        Assert.Equal(isNight, layers.Exists(static layer => layer.Picture.Contains("night", StringComparison.Ordinal)));
        Assert.Equal(isEvening, layers.Exists(static layer => layer.Color.B < 0.7f));
    }

    [Fact]
    public void A_scene_chooses_the_ground_of_a_fight_that_may_be_lost_and_with_what_its_enemies_begin()
    {
        using var place = new StoryStage("""
            scene 朝 when story1 = 0
                story1 becomes 1
                battle 169 on ground 22 from turn 10 that may be lost
            """);
        place.Game.StepUntil(() => place.App.gamPha == Pha.Battle, 600);
        Assert.Equal((22, 9), (place.App.keep_btl_field, place.App.btl_chr_turn[place.App.btl_ply_max]));
    }

    sealed record Disposal(SceneObject? Thing) : IDisposable
    {
        public void Dispose() => Thing?.DestroyNow();
    }

    /// <summary>Whatever stands on the ground of the picture is seen there by the battle's camera, and feet are at the heights that drawings of grounds count on.</summary>
    [Fact]
    public void The_picture_of_a_ground_is_what_the_camera_sees()
    {
        var row = GDAT.btl_cam_dat;
        var camera = new SceneObject("camera").Add<Camera>();
        (camera.IsOrthographic, camera.YDown, camera.FieldOfView) = (false, true, row[0, 6]);
        camera.Transform.Position = new(row[0, 0], row[0, 1], row[0, 2]);
        camera.Transform.Rotation = gameSystem.Turned(row[0, 3], row[0, 4], row[0, 5]) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, MathF.PI);

        foreach (var (point, depth) in (ReadOnlySpan<(Vector2, float)>)[(new(300, 500), 0), (new(900, StageSpace.Edge), 0), (new(700, 60), 0), (new(1200, 600), 21)])
        {
            var place = StageSpace.At(point, depth);
            Assert.Equal(depth != 0 || point.Y < StageSpace.Edge, place.Y > 0.01f);
            Assert.True(Vector2.Distance(point, Seen(place)) < 0.2f, $"{point} is seen at {Seen(place)}");
        }
        Assert.Equal([318, 379, 461], ((float[])[1.8f, 7, 12.2f]).Select(z => (int)MathF.Round(Seen(new(-2.5f, 0, z)).Y)));

        Vector2 Seen(Vector3 place)
        {
            var seen = camera.WorldToViewport(place);
            return new(StageSpace.Width / 2 + (seen.X - 0.5f) * StageSpace.Height * camera.PixelSize.X / camera.PixelSize.Y, (1 - seen.Y) * StageSpace.Height);
        }
    }

    [Theory]
    [InlineData(Quality.ForSpeed, 0, false)]
    [InlineData(Quality.Usual, 0, false)]
    [InlineData(Quality.High, 0, true)]
    [InlineData(Quality.OwnChoice, 2, true)]
    [InlineData(Quality.OwnChoice, 1, false)]
    public void Effects_of_a_ground_follow_the_options_also_during_a_battle(int quality, int own, bool isShown)
    {
        stage.Begin(1);
        var (core, app) = (stage.Core, stage.App);
        foreach (var (preset, choice) in (ReadOnlySpan<(int, int)>)[(Quality.OwnChoice, isShown ? 0 : 2), (quality, own)])
        {
            (app.sys_save[SysByte.Quality], app.sys_save[SysByte.QualityBattleMap]) = ((sbyte)preset, (sbyte)choice);
            core.BtlMapEffectActiveCtrl(app, false);
        }
        var ground = GSYS.cobj3d_tbl[ModelSlot.Stage]!;
        Assert.Equal((isShown, isShown), (ground.FindDeep("effect")!.Active, ground.FindDeep("option")!.Active));
    }

    [Fact]
    public void Each_battle_hides_one_set_of_scenery_as_often_as_it_weighs()
    {
        var ground = new SceneObject("ground");
        var things = ((string[])["log", "stones", "well"]).Select(name => new SceneObject(name, ground)).ToArray();
        var scenery = ground.Add<InactiveTable>();
        scenery.Groups = "3:log|0:well|stones log";
        var counts = new int[3];
        for (var i = 0; i < 400; i++)
        {
            stage.Step();
            counts[scenery.Init()]++;
            Assert.Equal((false, scenery.Index == 0, true), (things[0].Active, things[1].Active, things[2].Active));
            scenery.ActiveReset();
        }
        Assert.Equal(0, counts[1]);
        Assert.InRange(counts[0], 240, 360);
        scenery.Init(9); // there is none
        Assert.True(things[0].Active);
    }
}
