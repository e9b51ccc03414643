using GDATA;

namespace Valtena.Game.Tests;

/// <summary>Levels, what is gained for good, and what gear adds.</summary>
public sealed class PartyParameterTests : IDisposable
{
    readonly GameDriver game = new();

    public PartyParameterTests()
    {
        for (var chr = 0; chr < 6; chr++)
        {
            for (var slot = 0; slot <= GearSlot.Last; slot++)
                for (var style = 0; style < 3; style++)
                    Vars[Core.GetSoubiIdxHensu(App, chr, slot, style)] = -1;
            (Vars[Hensu.Party + chr], Vars[Hensu.Formation + chr]) = ((short)chr, (short)chr);
        }
    }

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    short[] Vars => App.scr_hensu;

    public void Dispose() => game.Dispose();

    int Value(int chr, int what) => Core.chr_para_get(App, chr, what);

    [Theory]
    [InlineData(0, 0, new[] { 135, 51, 46, 50, 50, 44, 50 })] // HP 10 + 95 % of 132, MP 2 + 94 % of 53 ...
    [InlineData(4, 98, new[] { 5618, 437, 444, 445, 367, 367, 351 })]
    [InlineData(4, 100, new[] { 5718, 445, 452, 453, 375, 375, 359 })] // 50, 4 and 4 more a level
    public void A_level_gives_a_share_of_the_common_growth(int chr, int level, int[] expected)
        => Assert.Equal(expected, Enumerable.Range(0, Para.Count).Select(idx => Core.lv_base_data_get(App, idx, chr, level, 0)));

    [Fact]
    public void A_new_level_brings_full_hit_points_and_the_next_goal()
    {
        Vars[Hensu.Level] = 1;
        gameSystem.sint_set(App, Vars, Hensu.Experience, -8);
        Core.lvup_dat_set(App, 0, 1, 0, 0);
        Assert.Equal((160, 160, -8), (Value(0, ParaValue.MaxHp), Value(0, ParaValue.Hp), gameSystem.sint_get(App, Vars, Hensu.Experience)));
        Core.lvup_dat_set(App, 0, 0, 0, 0);
        Assert.Equal(510, gameSystem.sint_get(App, Vars, Hensu.Experience)); // 518 more than the 8 that were too many
        Assert.Equal((0, 206, 0), (Core.GetNextExp(App, 98), Core.GetNextExp(App, 0), Core.GetNextExp(App, -1)));
        Assert.Equal([206, 518, 854, 1198, 1448], Enumerable.Range(0, 5).Select(level => Core.GetNextExp(App, level)));
    }

    [Theory] // STR as the level gives it, weapon, armour, what the gear adds
    [InlineData(50, 77, -1, 2)] // 5 %
    [InlineData(50, 78, 230, 7)] // 10 % and 5 %: 7.5
    [InlineData(15, 77, 230, 2)] // 10 % of 15 are 1.5, but two pieces give two
    [InlineData(9, 77, 230, 0)] // there is not one point to share
    [InlineData(50, 71, -1, 10)] // points
    public void Gear_adds_percent_and_points(int own, int weapon, int armour, int more)
    {
        (Vars[GDAT.stat_idx[Para.Str]], Vars[Hensu.Weapon], Vars[Hensu.Armour]) = ((short)own, (short)weapon, (short)armour);
        Core.all_stat_add(App, 0, 0, 0);
        Assert.Equal(own + more, Value(0, Para.Str));
        foreach (var slot in new[] { GearSlot.Weapon, GearSlot.Armour })
            Core.CharaSoubiSet(App, 0, 0, 9999, slot, 0);
        Assert.Equal(own, Value(0, Para.Str));
    }

    [Fact]
    public void A_ring_for_everything_steps_back_where_a_piece_has_points_of_its_own()
    {
        (Vars[Hensu.Accessory], Vars[Hensu.Accessory2]) = (268, 243); // 20 for each of five; 10 for STR
        Vars.AsSpan(Hensu.Formation, 6).Fill(-1); // gear works for those who are not in the party, too
        Core.all_stat_add(App, 0, 0, 0);
        Assert.Equal([10, 20, 20, 20, 20], Enumerable.Range(Para.Str, 5).Select(idx => Value(0, idx)));
        Assert.Equal(0, Value(0, ParaValue.MaxHp));
    }

    [Fact]
    public void A_level_won_while_passive_skills_are_stopped_counts_them()
    {
        const int Swift = 54; // SPD + 100 %
        Core.SetCharaSkillFlag(App, 0, Swift, true);
        Core.SetExSkill(App, 0, Swift, true);
        (App.btl_chr_flg2[0], App.dollActionFlg) = (BtlFlg2.NoPassives, true);
        Core.lvup_dat_set(App, 0, 1, 0, 0);
        Assert.Equal(2 * 50, Value(0, Para.Spd));
    }

    [Fact]
    public void What_is_gained_stays_and_the_level_gives_way_at_the_limit()
    {
        Vars[GDAT.stat_idx[Para.Str]] = 950;
        Core.stat_add_set(App, 0, Para.Str, 100, 1, 0);
        Assert.Equal((899, 100, 999), (Vars[GDAT.stat_idx[Para.Str]], Vars[GDAT.add_stat_idx[Para.Str]], Value(0, Para.Str)));
        Vars[Hensu.Weapon] = 78; // 10 % more have no room
        Core.all_stat_add(App, 0, 0, 0);
        Assert.Equal((899, 999), (Vars[GDAT.stat_idx[Para.Str]], Core.get_stat(App, 0, Para.Str, 0, 0)));
    }

    [Fact]
    public void A_higher_maximum_heals_nobody()
    {
        (Vars[Hensu.MaxHp], Vars[Hensu.Hp]) = (300, 100);
        Core.AllCharaStatusAddSub(App, 0, Para.MaxHp, 50);
        Assert.Equal((350, 150), (Value(0, ParaValue.MaxHp), Value(0, ParaValue.Hp)));
        Core.AllCharaStatusAddSub(App, 0, Para.MaxMp, 5);
        Assert.Equal(150, Value(0, ParaValue.Hp));
    }

    [Fact]
    public void More_magic_points_fill_by_what_was_gained()
    {
        (Vars[Hensu.MaxMp], Vars[Hensu.Mp], Vars[Hensu.Armour]) = (100, 30, 230); // 5 % more
        Core.all_stat_add(App, 0, 0, 0);
        Core.AddCharaBaceStatus(App, 0, Para.MaxMp, 20);
        Assert.Equal((126, 51), (Value(0, ParaValue.MaxMp), Value(0, ParaValue.Mp)));
    }

    [Theory]
    [InlineData(39, Para.MaxMp)]
    [InlineData(41, Para.Vit)]
    [InlineData(43, Para.Mvit)]
    [InlineData(44, Para.Spd)]
    public void An_item_is_of_use_until_its_own_parameter_is_full(int effect, int parameter)
    {
        var item = Array.FindIndex(GDAT.item_dat_tbl, row => row[2] == effect);
        foreach (var variable in GDAT.stat_idx)
            Vars[variable + 2] = 999;
        Assert.False(Core.IsAllowedToStatusUp(App, 2, item));
        Vars[GDAT.stat_idx[parameter] + 2] = 998;
        Assert.True(Core.IsAllowedToStatusUp(App, 2, item));
    }

    [Fact]
    public void Charge_and_gauge_stay_within_their_limits()
    {
        Core.ChrSpAdd(App, 1, 12);
        Core.ChrSpSub(App, 1, 30);
        Vars[Hensu.Armour + 1] = 236; // the gauge fills twice as fast
        Core.ChrSpSub(App, 1, 30);
        Assert.Equal((10, 90), (Vars[Hensu.Charge + 1], Vars[Hensu.SkillGauge + 1]));
        Core.ChrSpAdd(App, 1, -11);
        Core.ChrSpSub(App, 1, 30);
        Assert.Equal((0, 100), (Vars[Hensu.Charge + 1], Vars[Hensu.SkillGauge + 1]));
    }
}
