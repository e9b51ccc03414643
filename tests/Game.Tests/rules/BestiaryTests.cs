using GDATA;

namespace Valtena.Game.Tests;

/// <summary>What the bestiary knows of enemies and of where they live.</summary>
public sealed class BestiaryTests : IDisposable
{
    readonly GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    public void Dispose() => game.Dispose();

    void See(int enemy) => gameSystem.byte_bit_set(App, App.scr_flg, Flg.Bestiary, Flg.BestiaryLength, 2 * enemy, 1);

    [Fact]
    public void An_enemy_is_unknown_then_new_then_read()
    {
        const int Enemy = 42;
        Assert.Equal((false, false, "？？？？？？？？？？？"), Told());
        See(Enemy);
        var name = MENUSTR.MSTR.monster_name_tbl[Enemy];
        Assert.Equal((true, true, name), Told());
        Core.SetZukanNewFlag(App, Enemy, false);
        Assert.Equal((true, false, name), Told());
        Core.SetZukanNewFlag(App, Enemy, true);
        Assert.Equal((true, true, name), Told());
        for (var i = 0; i < 120; i++)
            Core.SetZukanKnockOutAddCount(App, Enemy);
        Assert.Equal(99, App.scr_flg[Flg.MonsterDefeats + Enemy]);

        (bool, bool, string) Told() => (Core.IsZukanDrawFlg(App, Enemy), Core.IsNewZukan(App, Enemy), Core.GetZukanEnemyName(App, Enemy));
    }

    [Fact]
    public void An_area_has_its_name_once_one_of_its_enemies_was_seen()
    {
        var order = GDAT.mon_zukan_narabi_tbl2; // -2, those of the first area, -3, those of the second, -4 ...
        var (second, third) = (Array.IndexOf(order, (short)-3), Array.IndexOf(order, (short)-4));
        See(order[third - 1]); // its last one
        Assert.Equal(("未発見のエリア", MENUSTR.MSTR.seisoku_point_name[1]), (Core.GetZukanLabelName(App, -2, 0, 0), Core.GetZukanLabelName(App, -3, second, 0)));
        See(order[1]);
        Assert.Equal(2, Core.GetZukanNum(App, out var all));
        Assert.Equal(order.Count(static entry => entry >= 0), all);
        var listed = Core.GetZukanList(App, 0);
        Assert.Equal((order.Length - GDAT.mon_zukan_add_tbl.Length, (-3, second)), (listed.Count, (listed[second].ZukanId, listed[second].ZukanIdx)));
        App.scr_hensu[Hensu.Clears] = 1;
        Assert.Equal(order.Length, Core.GetZukanList(App, 0).Count);
    }

    /// <summary>Of whom he has not met he only reads where they live.</summary>
    [Fact]
    public void Who_looks_for_an_unknown_enemy_finds_it_at_the_place_above_it()
    {
        const int Drawn = 4, Mine = 2, MineToHarbour = 3;
        var section = -1;
        var wrong = new List<string>();
        foreach (var entry in GDAT.mon_zukan_narabi_tbl2)
        {
            section = entry < 0 ? -2 - entry : section;
            if (entry < 0 || section >= GDAT.mana_spot_table.Length || GDAT.mana_spot_table[section] is not { Length: > 0 } places)
                continue;
            var homes = Enumerable.Range(0, GDAT.map_monster_group_tbl.Length).Where(area => GDAT.map_monster_group_tbl[area].Any(group => LivesIn(entry, group)));
            if (homes.Any() && !homes.Any(area => places.Contains((short)(area + 1)) || (section == MineToHarbour && GDAT.mana_spot_table[Mine].Contains((short)(area + 1)))))
                wrong.Add($"{MENUSTR.MSTR.monster_name_tbl[entry]} does not live in {MENUSTR.MSTR.seisoku_point_name[section]}");
        }
        Assert.Empty(wrong);

        static bool LivesIn(short enemy, short group) => GDAT.monster_group_tbl[group].Take(group < BtlGroup.FirstFixed ? Drawn : int.MaxValue).Contains(enemy);
    }

    [Fact]
    public void Mana_spots_are_listed_from_the_last()
    {
        Assert.Equal([22, 23], GDAT.mana_spot_table[2]);
        gameSystem.sint_bit_set(App, App.scr_hensu, Hensu.ManaSpots, Hensu.ManaSpotsLength, 22, 1);
        Assert.Equal([false, true], Core.GetVaildManaSpot(App, -4));
        Assert.Empty(Core.GetVaildManaSpot(App, -60));
    }

    [Theory] // difficulty; experience for 100, gold for 7, both at level 50 and by a share
    [InlineData(1, 100)]
    [InlineData(2, 125)]
    [InlineData(3, 150)]
    public void Spoils_grow_with_the_difficulty(sbyte difficulty, int percent)
    {
        var enemy = App.monster_dat_tbl[0];
        (enemy[3], enemy[13], enemy[14], enemy[9], enemy[6]) = (50, 200, 0, -1, 1234);
        App.scr_flg[Flg.Difficulty] = difficulty;
        Assert.Equal(GDAT.emy_stat_tbl[50][6] * 2 * percent / 100, Core.GetZukanExp(App, 0));
        Assert.Equal((0, 1234), (Core.GetZukanGold(App, 0), Core.GetZukanHP(App, 0)));
    }

    [Fact]
    public void The_figures_are_those_of_the_enemy_that_is_looked_at()
    {
        const int Enemy = 42;
        Core.SetZukanData(App, Enemy);
        var own = GDAT.set1_023[Enemy];
        App.scr_flg[Flg.Difficulty] = 1;
        var level = (int)(GDAT.lv_nanido_bai[1] * GDAT.monster_dat_tbl2[Enemy][3]);
        Assert.Equal(GDAT.emy_stat_tbl[level][0] * own[0] / 100, Core.GetZukanHP(App, Enemy));
        Assert.Equal(GDAT.zokuNameTbl[GDAT.monster_dat_tbl2[Enemy][4]], Core.GetZukanRace(App, Enemy));
        Assert.Equal("：" + (own[9] < 0 ? "なし" : Core.GetItemName(App, own[9])), Core.GetZukanItemText(App, Enemy, 0, 1));
    }
}
