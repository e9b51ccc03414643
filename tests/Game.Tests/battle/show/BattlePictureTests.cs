using System.Numerics;
using GDATA;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>What the battle draws by itself: who covers whom, the panel on which the player aims, the light of the stage.</summary>
public class BattlePictureTests
{
    const int Enemy = BattleStage.Enemy, FirstKey = 26;

    [Fact]
    public void Who_stands_nearer_covers_those_behind_and_everybody_has_a_layer()
    {
        using var fight = new Fight(6, enemies: 4);
        (int Area, float Depth)[] places = [(13, 7.5f), (11, 12.2f), (9, 2.8f), (10, 7.5f)];
        var groups = places.Select((place, enemy) =>
        {
            var model = ModelSlot.Enemies + enemy;
            var figure = new SceneObject("figure");
            figure.Transform.LocalPosition = new(3, 0, place.Depth);
            (GSYS.cobj3d_tbl[model], GSYS.isCobj3dLoad[model], GSYS.obj_sortingGroupIdx[model]) = (figure, true, -1);
            GSYS.obj_sortingGroup[model] = [figure.Add<SortingGroup>()];
            fight.App.btl_chr_area[Enemy + enemy] = (short)place.Area;
            return GSYS.obj_sortingGroup[model]![0];
        }).ToArray();
        fight.Core.ObjectSortingLayerCtrl(fight.App);
        Assert.Equal([2, 3, 0, 1], Enumerable.Range(0, groups.Length).OrderBy(enemy => groups[enemy].Line));
        Assert.Equal(groups.Length, groups.Select(static group => group.Line).Distinct().Count());
        // Effects of a row lie between it and the next one
        Assert.InRange(SortingLines.Of(GDAT.sortLayerNameTbl[2]), groups[2].Line, groups[3].Line);
    }

    /// <summary>They can come when the party has fought already, and a picture quality with flat shadows can, too.</summary>
    [Fact]
    public void Dolls_and_shadows_that_come_later_lie_on_the_layer_of_their_owner()
    {
        using var stage = new BattleStage(3);
        var app = stage.App;
        ref var story = ref stage.Vars[GDAT.storyHensuChkTbl[28][0]];
        app.sys_save[SysByte.Quality] = Quality.High;
        story = (short)(GDAT.storyHensuChkTbl[28][1] - 1);
        stage.Begin(1);
        stage.Step(30);
        Assert.False(GSYS.isCobj3dLoad[ModelSlot.Dolls] || GSYS.isCobj3dLoad[ModelSlot.Shadows]);
        app.sys_save[SysByte.Quality] = Quality.Usual;
        story++;
        for (int enemy = Enemy; enemy < app.btl_chr_max; enemy++)
            app.btl_chr_hp[enemy] = app.btl_chr_hp_write[enemy] = 1;
        stage.StepUntil(() => app.gamPha == Pha.Field, 6000);
        stage.Begin(1);
        stage.Step(30);
        for (var member = 0; member < 3; member++)
        {
            var line = GSYS.obj_sortingGroup[member]![0].Line;
            Assert.Equal((line, line, line), (GSYS.obj_sortingGroup[member + ModelSlot.Dolls]![0].Line,
                GSYS.obj_renderer[member + ModelSlot.Shadows]![0].SortingLine, GSYS.obj_renderer[member + ModelSlot.DollShadows]![0].SortingLine));
        }
    }

    /// <summary>Who flees turns round, and his doll with him.</summary>
    [Fact]
    public void After_a_flight_members_and_dolls_face_the_enemies_again()
    {
        using var stage = new BattleStage(3) { Orders = static _ => new(BtlChoice.Escape) };
        stage.Vars[GDAT.storyHensuChkTbl[28][0]] = GDAT.storyHensuChkTbl[28][1]; // they have dolls
        stage.Begin(1);
        stage.StepUntil(() => Sides() == "------");
        stage.StepUntil(() => stage.App.gamPha == Pha.Field);
        stage.Begin(1);
        Assert.Equal("++++++", Sides());

        static string Sides() => string.Concat(((int[])[ModelSlot.Party, ModelSlot.Dolls]).SelectMany(static first => Enumerable.Range(first, 3)).Select(static model => GSYS.cobj3d_tbl[model]!.Transform.LocalScale.X < 0 ? '-' : '+'));
    }

    /// <summary>The first called doll and the sixth hero would have the same figure.</summary>
    [Fact]
    public void A_called_doll_and_a_hero_keep_their_own_figures()
    {
        const int Doll = 2, Hero = 5;
        using var stage = new BattleStage(3);
        var (core, app) = (stage.Core, stage.App);
        stage.Begin(1);
        core.HitogataSet(app, 0, Doll, true);
        for (int enemy = Enemy; enemy < app.btl_chr_max; enemy++)
            app.btl_chr_hp[enemy] = app.btl_chr_hp_write[enemy] = 1;
        stage.StepUntil(() => app.gamPha == Pha.Field, 6000);
        stage.Vars[Hensu.Party + 2] = stage.Vars[Hensu.Formation + 2] = Hero;
        stage.Begin(1);
        var called = core.HitogataSet(app, 0, Doll, true);
        Assert.Equal(("hitogata02", "cha050"), (GSYS.cobj3d_tbl[core.BtlChrObjIdxGet(app, called)]!.Name, GSYS.cobj3d_tbl[core.BtlChrObjIdxGet(app, 2)]!.Name));
    }

    /// <summary>Where a whole line is aimed at, its first cell stands for all.</summary>
    [Theory]
    [InlineData(0, "0 1 2 3 4 5 6 7 8")]
    [InlineData(11, "0 3 6")]
    [InlineData(7, "0 1 2")]
    public void The_panel_has_a_key_for_each_aim(int range, string expected)
    {
        using var fight = new Fight(6);
        var (core, app) = (fight.Core, fight.App);
        (app.btl_pha, app.btl_com_dat, app.btlTagRange, app.area_check) = (BtlPha.ChooseEnemy, BtlCommand.Magic, (short)range, Enemy);
        var row = GDAT.skill_data_tbl[app.selectSkillIdx];
        var before = row[SkillColumn.Range];
        row[SkillColumn.Range] = (short)range;
        core.sys_key_req(TouchKey.MarkAll, -1, -1, -1, -1);
        core.BtlEmySelectDraw(app);
        row[SkillColumn.Range] = before;
        Assert.Equal(expected, string.Join(' ', Enumerable.Range(0, 9).Where(static cell => gameSystem.sys_req_release_req[FirstKey + cell] == 0)));
    }

    /// <summary>Faces belong to characters, wherever these stand in the party.</summary>
    [Fact]
    public void The_panel_of_the_party_shows_who_stands_there()
    {
        const int FirstFace = 475;
        using var stage = new RenderStage();
        stage.NumberPatterns();
        var (core, app) = (stage.Core, stage.App);
        short[] party = [2, 0, 1, -1, -1, -1];
        foreach (var order in (int[])[Hensu.Party, Hensu.Formation])
            party.CopyTo(app.scr_hensu, order);
        (app.btl_ply_max, app.btl_chr_max, app.btlTagRange) = (3, 3, -1);
        for (var fighter = 0; fighter < 3; fighter++)
            (app.btl_chr_hp[fighter], app.btl_chr_area[fighter]) = (1, (short)fighter);
        core.BtlChrSelectDraw(app);
        var faces = stage.End().Patterns().Split("; ").Select(static drawn => int.Parse(drawn.Split(' ')[0]) - FirstFace).Where(static face => face is >= 0 and < 5);
        Assert.Equal([2, 0, 1], faces);
    }

    /// <summary>Enemies on the cells 0, 4 and 8: a row from the upper right of the panel to its lower left.</summary>
    [Theory]
    [InlineData(1, Keys.Left, 4)]
    [InlineData(5, Keys.Left, 8)]
    [InlineData(3, Keys.Right, 0)]
    [InlineData(3, Keys.Down, 4)]
    public void Whom_the_cursor_comes_to_is_named(int from, long key, int to)
    {
        using var fight = new Fight(6, enemies: 3);
        var (core, app) = (fight.Core, fight.App);
        core.battleScreens = new IdleScreens();
        core.BtlEmyAreaDataDeleteAll(app);
        for (var enemy = 0; enemy < 3; enemy++)
        {
            app.btl_chr_area[Enemy + enemy] = (short)(Enemy + 4 * enemy);
            core.BtlEmyAreaDataSet(app, Enemy + 4 * enemy, Enemy + enemy, EnemySize.One);
        }
        (app.btl_pha, app.btl_com_dat, app.area_check, app.tap_key_select) = (BtlPha.ChooseEnemy, BtlCommand.Attack, (sbyte)(Enemy + from), true);
        (app.joyTrg, app.joyOldOffTrg, app.joyCnt) = (0, 0, key);
        core.BtlEmySelectCtrl(app);
        Assert.Equal(Enemy + to, app.area_check);
        for (var enemy = 0; enemy < 3; enemy++)
            app.btl_emy_name[enemy] = $"{4 * enemy}";
        core.BtlSkillTargetNameDraw(app, 0);
        Assert.Equal($"{to}", app.BtlMessage[1]);
    }

    /// <summary>Enemies stand at 300, 200, so many pixels beside and above one another.</summary>
    [Theory]
    [InlineData(10, 5)]
    [InlineData(0, 0)]
    [InlineData(-60, 20)]
    public void Gauges_of_enemies_who_stand_close_do_not_cover_each_other(int beside, int above)
    {
        const int Height = 20, Width = 90;
        using var fight = new Fight(3, enemies: 3);
        var (core, app) = (fight.Core, fight.App);
        for (var enemy = 0; enemy < 3; enemy++)
        {
            (app.btl_emy_stat_draw_x[enemy], app.btl_emy_stat_draw_y[enemy]) = ((short)(300 + enemy * beside), (short)(400 - enemy * above));
            app.dam_bar_write_flg[Enemy + enemy] = true;
        }
        Span<gameSystem.GaugePlace> places = stackalloc gameSystem.GaugePlace[gameSystem.GameLib.BattleSide];
        core.HangGauges(app, places);
        Assert.InRange(places[0].Y, 400, 410);
        for (var one = 0; one < 3; one++)
            for (var other = 0; other < one; other++)
                Assert.True(Math.Abs(places[one].Y - places[other].Y) >= Height || Math.Abs(places[one].X - places[other].X) >= Width, $"{one} and {other}: {places[one]}, {places[other]}");
    }

    /// <summary>In the front row there is no room below the feet for two rows of signs.</summary>
    [Fact]
    public void A_gauge_with_many_signs_hangs_over_the_legs_of_its_owner_and_not_beside_his_head()
    {
        const int Feet = 461, Width = 122, Height = 128;
        using var fight = new Fight(3, enemies: 1);
        var app = fight.App;
        (app.btl_emy_stat_draw_x[0], app.btl_emy_stat_draw_y[0]) = (300, Feet);
        (app.btl_chr_width[Enemy], app.btl_chr_height[Enemy]) = (Width, Height);
        foreach (var lowered in GDAT.stat_down_flg_list.AsSpan(0, 4))
            app.btl_chr_stat[Enemy] |= lowered;
        Span<gameSystem.GaugePlace> places = stackalloc gameSystem.GaugePlace[gameSystem.GameLib.BattleSide];
        fight.Core.HangGauges(app, places);
        Assert.InRange(places[0].Y, Feet - Height / 2, Feet);
    }

    /// <summary>The first of two has fallen right beside the other's gauge.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_gauge_does_not_cover_what_the_fallen_have_left(bool hasLeftThing)
    {
        const int Feet = 425, Half = 20;
        using var fight = new Fight(3, enemies: 2);
        var (core, app) = (fight.Core, fight.App);
        (app.btl_emy_stat_draw_x[1], app.btl_emy_stat_draw_y[1]) = (300, 400);
        Span<gameSystem.GaugePlace> places = stackalloc gameSystem.GaugePlace[gameSystem.GameLib.BattleSide];
        app.btl_chr_hp[Enemy] = 0;
        core.HangGauges(app, places);
        var usual = places[1].X;
        (app.btl_emy_stat_draw_x[0], app.btl_emy_stat_draw_y[0]) = ((short)(usual + 30), Feet);
        (app.get_item_cnt, app.isGetItemEfeLoad[0], app.getItemEfeArea[0, 0]) = (1, hasLeftThing, app.mon_set_area_tbl[0]);
        core.HangGauges(app, places);
        Assert.Equal(hasLeftThing, places[1].X + 35 <= usual + 30 - Half || places[1].Y >= Feet || places[1].X - 70 >= usual + 30 + Half);
    }

    /// <summary>Slimes who come by chance, up to a crowd that fills the field.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void No_enemy_hides_another_or_stands_close_to_the_party_and_all_keep_their_areas(int enemies)
    {
        const int Gap = 60;
        using var stage = new BattleStage(2);
        stage.Begin([new(), new()], [.. Enumerable.Repeat(new FighterValues(), enemies)]);
        stage.Game.Step(5);
        var app = stage.App;
        Assert.Equal(Enumerable.Range(9, enemies), Enumerable.Range(Enemy, enemies).Select(enemy => (int)app.btl_chr_area[enemy]));
        for (var one = Enemy; one < Enemy + enemies; one++)
        {
            Assert.InRange(app.btl_chr_down_x[one] + app.btl_chr_pos_ofs_x[one] + app.btl_chr_width[one] / 2, 0, app.btl_chr_down_x[0] - Gap);
            for (var other = Enemy; other < one; other++)
            {
                float across = (app.btl_chr_width[one] + app.btl_chr_width[other]) / 2f - Math.Abs(app.btl_chr_down_x[one] - app.btl_chr_down_x[other]);
                float down = Math.Min(app.btl_chr_height[one], app.btl_chr_height[other]) - Math.Abs(app.btl_chr_down_y[one] - app.btl_chr_down_y[other]);
                var hidden = Math.Max(across, 0) * Math.Max(down, 0) / (app.btl_chr_width[one] * app.btl_chr_height[one]);
                Assert.True(hidden <= 1 / 4f, $"{one} and {other}: {hidden}");
            }
        }
    }

    /// <summary>A formation can have anybody anywhere, here nobody in the near column. Weapons are held out to the left.</summary>
    [Fact]
    public void Nobody_of_the_party_hides_the_face_of_another_in_any_formation()
    {
        const float Weapon = 0.8f, Side = 0.4f, Neck = 1.3f, Top = 2.2f;
        using var stage = new BattleStage(3);
        var core = stage.Core;
        foreach (var (member, cell) in new[] { (0, 0), (1, 1), (2, 4) })
            (stage.Vars[Hensu.Row + member], stage.Vars[Hensu.Column + member]) = ((short)(cell / 3), (short)(cell % 3));
        stage.Begin(1);
        var places = Enumerable.Range(0, 9).Select(cell => new Vector3(core.GetBtlchrPosData(stage.App, cell, 0), 0, core.GetBtlchrPosData(stage.App, cell, 2))).ToArray();
        var fromFar = Enumerable.Range(0, places.Length).OrderBy(cell => places[cell].Z).ToArray();
        foreach (var (before, nearer) in fromFar.Index())
            foreach (var one in fromFar.AsSpan(0, before))
            {
                var ((left, top), (right, bottom)) = (Seen(one, -Side, Top), Seen(one, Side, Neck));
                var ((leftOfOther, topOfOther), (rightOfOther, _)) = (Seen(nearer, -Weapon, Top), Seen(nearer, Side, 0));
                var across = Math.Min(right, rightOfOther) - Math.Max(left, leftOfOther);
                var down = bottom - Math.Max(top, topOfOther);
                var hidden = Math.Max(across, 0) * Math.Max(down, 0) / ((right - left) * (bottom - top));
                Assert.True(hidden <= 1 / 5f, $"area {nearer} before {one}: {hidden}");
            }

        (float X, float Y) Seen(int cell, float beside, float above)
        {
            var feet = core.OnScreen(places[cell]);
            var unit = core.OnScreen(places[cell] - Vector3.UnitX).X - feet.X;
            return (feet.X + beside * unit, feet.Y - above * unit);
        }
    }

    /// <summary>The player does nothing by himself.</summary>
    sealed class IdleScreens : PlainBattleScreens, IBattleScreens
    {
        void IBattleScreens.Aim(gameSystem.GameLib app, int fighter) { }
    }

    [Fact]
    public void A_doll_that_has_acted_steps_back_softly()
    {
        using var stage = new BattleStage(1);
        var (core, app) = (stage.Core, stage.App);
        stage.Vars[Hensu.Features] = 1;
        stage.Begin([new(Agility: 90)], [new(Agility: 5)]);
        stage.StepUntil(() => app.btl_pha is BtlPha.Command or BtlPha.ActionWait);
        var doll = GSYS.obj_renderer[ModelSlot.Dolls + core.GetCharaID(app, 0)]!.OfType<Valtena.Engine.JointedFigure>().Single();
        var light = new List<float>();
        for (var frame = 0; frame < 60; frame++)
        {
            app.dollActionFlg = frame < 30;
            core.btl_main_draw(app);
            light.Add(doll.Light.R);
        }
        Assert.InRange(light[^1], 0, light[29] - 0.1f);
        Assert.All(light.Zip(light.Skip(1)), static pair => Assert.InRange(MathF.Abs(pair.First - pair.Second), 0, 0.08f));
    }

    [Fact]
    public void The_stage_grows_dark_for_a_skill_and_never_jumps()
    {
        using var fight = new Fight(6);
        var (core, app) = (fight.Core, fight.App);
        (app.sys_save[SysByte.Quality], app.sys_save[SysByte.QualityBattleShading]) = (Quality.Usual, 0);
        var light = new List<float>();
        foreach (var (isDark, frames) in new[] { (true, 30), (false, 8), (true, 30), (false, 30) })
        {
            gameSystem.DarkenStage(app, isDark);
            for (var frame = 0; frame < frames; frame++)
                light.Add(core.BtlAmbientLightControl(app));
        }
        Assert.Equal((1, 0.3f, 1), (light[0], MathF.Round(light[20], 4), MathF.Round(light[^1], 4)));
        Assert.All(light.Zip(light.Skip(1)), static pair => Assert.InRange(MathF.Abs(pair.First - pair.Second), 0, 0.036f));
    }
}
