using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Numbers and icons over the fighters: when they appear, how they move, and what they add up to.</summary>
public class BattleNumbersTests
{
    const int Enemy = BattleStage.Enemy, Frames = 28;

    [Theory]
    [InlineData(1, 6)]
    [InlineData(2, 4)]
    public void The_total_of_a_great_hit_climbs_in_steps_to_exactly_its_damage(int targets, int steps)
    {
        using var fight = new Fight(6);
        var (core, app) = (fight.Core, fight.App);
        app.tag_set_idx_max = (short)targets;
        core.BtlDamageReq(app, -12_345, Frames, 0, Enemy, DamKind.Attack, 0);
        core.BtlDamageDraw(app);
        Assert.Equal(steps, app.addBtlTotalDamageReqIdx);
        var totals = new List<long>();
        for (var frame = 0; frame < 60; frame++)
        {
            core.AddTotalDamageReqCtrl(app);
            totals.Add(app.btlTotalDamage);
        }
        Assert.Equal(steps, totals.Distinct().Count());
        Assert.Equal(12_345, totals[^1]);
    }

    [Fact]
    public void The_total_is_that_of_all_hits_in_a_row()
    {
        const int Hp = 9000, Members = 3;
        using var stage = new BattleStage(Members);
        var app = stage.App;
        stage.Begin([.. Enumerable.Repeat(new FighterValues(Hp, Agility: 90), Members)], [new(Hp, Agility: 60)]);
        var (hits, damage) = (0, 0);
        stage.StepUntil(() =>
        {
            RoREZ.Bridge.Battle.GetInfo();
            (hits, damage) = (Math.Max(hits, RoREZ.Bridge.Battle.ComboNumData.Timer), Math.Max(damage, RoREZ.Bridge.Battle.TDamageNumData.Timer));
            return app.skl_combo_draw_num == Members && HasTold();
        });
        Assert.Equal((3, 3), (hits, damage)); // the screen sees the whole jump of a number that rises
        Assert.Equal(Hp - app.btl_chr_hp_write[Enemy], ShownTotal());
        stage.StepUntil(() => app.btlTotalDamage == 0 && stage.Actor == Enemy);
        stage.StepUntil(HasTold);
        Assert.Equal((Members * Hp - app.btl_chr_hp_write.Take(Members).Sum(), 1), (ShownTotal(), RoREZ.Bridge.Battle.ComboNumData.Value));

        bool HasTold() => app.btlTotalDamage > 0 && app.addBtlTotalDamageReqIdx == 0;

        static long ShownTotal()
        {
            RoREZ.Bridge.Battle.GetInfo();
            return RoREZ.Bridge.Battle.TDamageNumData.Value;
        }
    }

    [Theory]
    [InlineData(1, "30 38 46")]
    [InlineData(2, "15 19 23")]
    [InlineData(3, "10 13 16")]
    public void Hits_appear_after_their_waits_at_the_speed_of_the_battle(int speed, string expected)
    {
        using var fight = new Fight(6);
        var (core, app) = (fight.Core, fight.App);
        core.ply_speed = speed;
        var waits = new gameSystem.HitWaits(2, [30, 8]);
        for (var hit = 0; hit < 3; hit++)
            core.BtlDamageReq(app, -10, Frames, 0, Enemy, DamKind.Attack, waits.Of(hit));
        var (seen, before, last) = (new List<int>(), app.btl_chr_hp_write[Enemy], 0);
        for (var frame = 0; frame < 90; frame++)
        {
            core.BtlDamageDraw(app);
            last = app.draw_dam_num_chk ? frame : last;
            if (app.btl_chr_hp_write[Enemy] < before)
                seen.Add(frame);
            before = app.btl_chr_hp_write[Enemy];
        }
        Assert.Equal(expected, string.Join(' ', seen));
        Assert.InRange(last - seen[^1], Frames / speed - 1, Frames / speed + 2); // the battle waits for them so long
    }

    /// <summary>How high its digits are in some frames, the last digit first, above where they rest. Healing has a colour of its own.</summary>
    [Theory]
    [InlineData(-123, "0 0 0|40 40 40|0 0 0|8 8 8|0 0 0", 0, 7, 14, 18, 27)]
    [InlineData(-1234, "10 0 0 0|40 38 36 31|8 7 6 3|0 0 0 0", 0, 6, 18, 29)]
    [InlineData(123, "0 0 0|25 25 25|49 49 49", 0, 14, 27)]
    public void Small_numbers_hop_as_one_large_ones_digit_by_digit_and_healing_rises(int damage, string expected, params int[] frames)
    {
        using var stage = BeforeAnEnemy();
        var (core, app) = (stage.Core, stage.App);
        core.BtlDamageReq(app, damage, Frames, 0, Enemy, DamKind.Hp, 0);
        var heights = new List<float[]>();
        for (var frame = 0; frame < 30; frame++)
        {
            stage.Begin();
            core.BtlDamageDraw(app);
            var layer = stage.End();
            heights.Add([.. Enumerable.Range(0, layer.Count).Select(digit => layer.CornersOf(digit)[0].Position.Y)]);
            Assert.All(Enumerable.Range(0, layer.Count), digit => Assert.Equal(damage < 0, layer.ColorOf(digit) == Color.White));
        }
        var rest = heights.Max(static digits => digits.DefaultIfEmpty().Max());
        Assert.Equal(expected, string.Join('|', frames.Select(frame => string.Join(' ', heights[frame].Select(y => MathF.Round(rest - y))))));
    }

    /// <summary>Two hits at once, and one that has no effect.</summary>
    [Fact]
    public void Hits_stand_beside_each_other_and_a_word_stays_until_it_is_read()
    {
        const int Zero = 332, Miss = 342, Readable = 30;
        using var stage = BeforeAnEnemy();
        var (core, app) = (stage.Core, stage.App);
        foreach (var damage in (int[])[-123, -123, 0])
            core.BtlDamageReq(app, damage, Frames, 0, Enemy, DamKind.Hp, 0);
        var (words, digits) = (0, 0);
        for (var frame = 0; frame < 60; frame++)
        {
            stage.Begin();
            core.BtlDamageDraw(app);
            core.DrawWords(app);
            var drawn = stage.End().Patterns().Split("; ", StringSplitOptions.RemoveEmptyEntries).Select(static pattern => pattern.Split(' '))
                .ToLookup(static pattern => int.Parse(pattern[0]) is >= Zero and < Miss ? Zero : int.Parse(pattern[0]), static pattern => pattern[2]);
            words += drawn.Contains(Miss) ? 1 : 0;
            if (frame == 26) // both numbers rest
                digits = drawn[Zero].Distinct().Count();
        }
        Assert.Equal(6, digits);
        Assert.InRange(words, Readable, 59);
    }

    /// <summary>Who reads that he has missed would try again.</summary>
    [Theory]
    [InlineData(BtlFlg3.StopsNextAttack, 598)]
    [InlineData(0, 342)]
    public void A_protection_that_stops_a_hit_is_no_miss(int protection, int word)
    {
        using var stage = BeforeAnEnemy();
        var (core, app) = (stage.Core, stage.App);
        (app.btl_com_dat, app.btl_chr_flg3[Enemy]) = (BtlCommand.Attack, protection);
        core.BtlDamageReqCtrl(app, Enemy, protection != 0 ? -150 : 0, DamKind.Attack, Frames, 0, 0, 0);
        stage.Begin();
        core.BtlDamageDraw(app);
        core.DrawWords(app);
        Assert.StartsWith($"{word} ", stage.End().Patterns());
    }

    /// <summary>Over a tall enemy, whose head reaches up to the skill's name.</summary>
    [Fact]
    public void Numbers_do_not_hide_behind_the_name_of_the_skill()
    {
        const int Top = 84, Bottom = 128, Left = 378;
        using var stage = BeforeAnEnemy();
        var (core, app) = (stage.Core, stage.App);
        (app.btl_chr_down_x[Enemy], app.btl_chr_dam_posY[Enemy]) = (450, 400);
        core.BtlMessageReq(app, "物理スキル：", "ダブルスラッシュ", 60);
        core.BtlDamageReq(app, -432, Frames, 0, Enemy, DamKind.Hp, 0);
        for (var frame = 0; frame < 27; frame++) // then it rests
        {
            stage.Begin();
            core.BtlDamageDraw(app);
        }
        var number = app.placesOfNumbers[Array.FindIndex(app.req_dam_tbl, static row => row[DamColumn.Target] == Enemy)].Rests;
        Assert.False(number.IsEmpty);
        Assert.True(number.Bottom <= Top || number.Y >= Bottom || number.Right <= Left, $"{number}");
    }

    /// <summary>Three who stand close are hit three times each; the first hits come from anywhere on the table of places.</summary>
    [Fact]
    public void Numbers_stand_nearer_to_whoever_was_hit_than_to_a_neighbour()
    {
        const int Beside = 130;
        using var stage = BeforeAnEnemy();
        var (core, app) = (stage.Core, stage.App);
        app.btl_chr_max = Enemy + 3;
        for (var enemy = Enemy; enemy < Enemy + 3; enemy++)
        {
            (app.btl_chr_hp[enemy], app.btl_chr_down_x[enemy], app.btl_chr_down_y[enemy]) = (1000, (short)(200 + Beside * (enemy - Enemy)), (short)(400 + 60 * (enemy % 2)));
            (app.btl_chr_dam_posY[enemy], app.btl_chr_area[enemy], app.dam_draw_position[enemy]) = (300, (short)enemy, (sbyte)(enemy - Enemy + 2));
            for (var hit = 0; hit < 3; hit++)
                core.BtlDamageReq(app, -123, Frames, 0, enemy, DamKind.Hp, 8 * hit);
        }
        for (var frame = 0; frame < 24; frame++)
        {
            stage.Begin();
            core.BtlDamageDraw(app);
        }
        for (var slot = 0; slot < app.dam_req_idx_max; slot++)
        {
            var place = app.placesOfNumbers[slot].Rests;
            var nearest = Enumerable.Range(Enemy, 3).MinBy(enemy => Math.Abs(place.Center.X - app.btl_chr_down_x[enemy]));
            Assert.Equal(app.req_dam_tbl[slot][DamColumn.Target], nearest);
        }
    }

    /// <summary>Over the smallest and the greatest enemy; the last ones change a value or are a weakness.</summary>
    [Theory]
    [InlineData(120, -128, -133, -141)]
    [InlineData(120, -1283, -1338, -1411)]
    [InlineData(900, -128, -133, -141)]
    [InlineData(900, -1283, -1338, -1411)]
    public void Three_hits_within_sixteen_frames_can_all_be_read(int height, params int[] hits)
    {
        const int Zero = 332, Width = 26, Height = 38;
        using var stage = BeforeAnEnemy();
        var (core, app) = (stage.Core, stage.App);
        app.btl_chr_dam_posY[Enemy] = (short)height;
        app.dam_keep_tbl[Enemy] = 1;
        core.BtlDamageReq(app, 0, Frames, 0, Enemy, DamKind.WeaknessMark, 0);
        foreach (var (hit, wait) in hits.Zip([0, 8, 16]))
            core.BtlDamageReq(app, hit, Frames, 0, Enemy, DamKind.Hp, wait);
        core.BtlDamageReq(app, 0, Frames, 0, Enemy, DamKind.ValueDown, 12);
        var most = 0;
        for (var frame = 0; frame < 60; frame++)
        {
            stage.Begin();
            core.BtlDamageDraw(app);
            var layer = stage.End();
            var digits = layer.Patterns().Split("; ", StringSplitOptions.RemoveEmptyEntries).Select(static text => int.Parse(text.Split(' ')[0]))
                .Select((pattern, i) => (pattern, layer.CornersOf(i)[0].Position)).Where(static drawn => drawn.pattern is >= 294 and < Zero + 10).ToArray();
            most = Math.Max(most, digits.Length);
            for (var one = 0; one < digits.Length; one++)
                for (var other = 0; other < one; other++)
                    Assert.False(
                        MathF.Abs(digits[one].Position.X - digits[other].Position.X) < Width && MathF.Abs(digits[one].Position.Y - digits[other].Position.Y) < Height,
                        $"frame {frame}: {digits[one]} covers {digits[other]}");
        }
        Assert.Equal(hits.Sum(static hit => $"{-hit}".Length) + 2, most);
    }

    [Theory]
    [InlineData(DamKind.ValueUp + BtlValue.Agility, 299, 297)]
    [InlineData(DamKind.ValueUp + BtlValue.Attack, 299, 296)]
    [InlineData(DamKind.ValueDown + BtlValue.Defence, 300, 294)]
    public void An_arrow_and_a_sign_tell_which_value_has_risen_or_fallen(int kind, int arrow, int sign)
    {
        using var stage = BeforeAnEnemy();
        stage.Core.BtlDamageReq(stage.App, 0, Frames, 0, Enemy, kind, 0);
        stage.Begin();
        stage.Core.BtlDamageDraw(stage.App);
        Assert.Matches($"^{arrow} .*; {sign} ", stage.End().Patterns());
    }

    /// <summary>Over it numbers are drawn.</summary>
    static RenderStage BeforeAnEnemy()
    {
        var stage = new RenderStage();
        stage.NumberPatterns();
        var (core, app) = (stage.Core, stage.App);
        app.btl_ply_max = Enemy;
        app.btl_chr_hp[Enemy] = app.btl_chr_hp_max[Enemy] = app.btl_chr_hp_write[Enemy] = 5000;
        (app.btl_chr_down_x[Enemy], app.btl_chr_down_y[Enemy]) = (400, 300);
        core.ply_speed = app.sys_save[SysByte.BattleEffects] = 1;
        foreach (var row in app.req_dam_tbl)
            row[DamColumn.Target] = -1;
        return stage;
    }

    /// <summary>For displays where changed values and ailments take turns: what is shown in each span of 180 frames, and the page of ailments.</summary>
    [Theory]
    [InlineData(0, 2, 3, "va0 va0 va0")]
    [InlineData(0, 3, 3, "a0 v0 a0")]
    [InlineData(0, 1, 7, "a0 a1 v0")]
    [InlineData(Enemy, 2, 3, "a0 v0 a0")]
    [InlineData(Enemy, 0, 7, "a0 a1 a0")]
    public void Changed_values_and_ailments_take_turns(int fighter, int values, int ailments, string expected)
    {
        using var stage = new RenderStage();
        var (core, app) = (stage.Core, stage.App);
        app.btl_ply_max = Enemy;
        var shown = new List<string>();
        for (app.sysTim = 0; app.sysTim < 540; app.sysTim += 180)
            shown.Add((core.IsBtlStatusUpdownDraw(app, fighter, values, ailments) ? "v" : "") + (core.IsBtlStatusIjyouDraw(app, fighter, values, ailments) ? "a" : "")
                + core.GetStatusIjouDrawPage(app, values, ailments));
        Assert.Equal(expected, string.Join(' ', shown));
    }

    /// <summary>Numbers whose last digit has a place, in both kinds of digits.</summary>
    [Fact]
    public void Numbers_grow_to_the_left()
    {
        using var stage = new RenderStage();
        stage.NumberPatterns();
        stage.Begin();
        stage.Core.BtlDamageNumDraw(stage.App, -305, 1, 200, 100, 0, 2, 0);
        stage.Core.BtlHitNumDraw(stage.App, 7, 2, 200, 100, 0, 2, 0);
        Assert.Equal([337, 332, 335, 323, 316], stage.End().Patterns().Split("; ").Select(static text => int.Parse(text.Split(' ')[0])));
    }

    /// <summary>Icons are numbered in their order: three changed values, a resistance, two ailments, a boon. Who sleeps does not resist it.</summary>
    [Theory]
    [InlineData(Enemy, "0 1 2 3 4 5|6|0 1 2 3 4 5")]
    [InlineData(8, "0 1 2 3 4|6|5||5|6|0 1 2 3 4")]
    public void Icons_that_do_not_fit_take_turns(int fighter, string expected)
    {
        using var stage = new RenderStage();
        stage.NumberPatterns();
        var (core, app) = (stage.Core, stage.App);
        app.btl_ply_max = Enemy;
        (app.btl_chr_flg[fighter], app.btl_chr_flg3[fighter]) = (BtlFlg.AllDamageUp, BtlFlg3.ResistsVirus | BtlFlg3.ResistsSleep);
        const int Stat = BtlStat.AgilityUp | BtlStat.AttackUp | BtlStat.DefenceDown | BtlStat.Sleep | BtlStat.Darkness;
        int[] icons = [519, 540, 522, 602, 513, 515, 566];
        (app.btl_chr_add_str[fighter], app.btl_chr_add_def[fighter], app.btl_chr_add_agl[fighter]) = (10, -10, 10);
        var pages = new List<string>();
        foreach (var _ in expected.Split('|'))
        {
            stage.Begin();
            core.BtlChangeStatusDraw(app, fighter, 100, 100, Stat);
            var drawn = stage.End().Patterns().Split("; ", StringSplitOptions.RemoveEmptyEntries).Select(static text => int.Parse(text.Split(' ')[0]));
            pages.Add(string.Join(' ', drawn.Select(pattern => Array.IndexOf(icons, pattern)).Where(static icon => icon >= 0)));
            app.sysTim += 180;
        }
        Assert.Equal(expected, string.Join('|', pages));
    }
}
