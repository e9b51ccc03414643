using GDATA;

namespace Valtena.Game.Tests;

/// <summary>Items used from the menu.</summary>
public sealed class ItemUseTests : IDisposable
{
    readonly GameDriver game = new();

    public ItemUseTests()
    {
        ((short[])[0, 1, 2, -1, -1, -1]).CopyTo(Vars, Hensu.Party);
        ((short[])[2, 0, 1, -1, -1, -1]).CopyTo(Vars, Hensu.Formation);
        for (var chr = 0; chr < 6; chr++)
        {
            for (var slot = 0; slot <= GearSlot.Last; slot++)
                Vars[Core.GetSoubiIdxHensu(App, chr, slot, 0)] = -1;
            (Vars[Hensu.MaxHp + chr], Vars[Hensu.Hp + chr], Vars[Hensu.MaxMp + chr], Vars[Hensu.Mp + chr]) = (5000, 5000, 400, 400);
        }
    }

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    short[] Vars => App.scr_hensu;

    public void Dispose() => game.Dispose();

    (int Result, int Left, string Message) Use(int item, int held, int most, int place = 0)
    {
        Core.item_set(App, item, held, 0);
        var result = Core.itemUse(App, place, item, most, 0, 0, out var message, out var usedUp, out _, out var isAll);
        Assert.Equal(Core.item_get(App, item) == 0 && result < 10, isAll);
        return (result, Core.item_get(App, item), message + usedUp);
    }

    [Fact]
    public void Magic_points_take_as_many_as_are_of_use()
    {
        Vars[Hensu.Mp + 2] = 200; // the first of the order misses 200
        Assert.Equal((1, 1, ""), Use(4, 3, 3)); // 150 each
        Assert.Equal((400, true, false), (Vars[Hensu.Mp + 2], App.menuChrHealFlg[0], App.menuChrHealFlg[1]));
        Assert.Equal((10, 3, ""), Use(4, 3, 3));
        Vars[Hensu.Mp + 2] = 390;
        Assert.EndsWith("を使い切りました。", Use(4, 1, 1).Message);
    }

    [Fact]
    public void What_is_for_all_goes_on_while_anybody_gains()
    {
        var forAll = Array.FindIndex(GDAT.item_dat_tbl, row => (row[0] & 0x40) != 0 && row[2] == 50 && row[1] != 0);
        (Vars[Hensu.Mp + 0], Vars[Hensu.Mp + 1], Vars[Hensu.Hp + 1]) = (0, 7, 1);
        Assert.Equal((1, 4, ""), Use(forAll, 5, 5));
        Assert.Equal((400, 400, 1), (Vars[Hensu.Mp + 0], Vars[Hensu.Mp + 1], Vars[Hensu.Hp + 1]));
        Assert.Equal([false, true, true, false, false, false], Core.GetMenuHealFlg(App));
    }

    [Theory] // charge before; result, charge and pieces afterwards
    [InlineData(9, 1, 10, 1)]
    [InlineData(10, 10, 10, 2)]
    public void Charge_ends_at_ten(int before, int result, int after, int left)
    {
        Vars[Hensu.Charge + 2] = (short)before;
        Assert.Equal((result, left, ""), Use(30, 2, 2));
        Assert.Equal(after, Vars[Hensu.Charge + 2]);
    }

    [Fact]
    public void Parameters_rise_up_to_their_limit()
    {
        Vars[GDAT.stat_idx[Para.Str] + 2] = 995;
        Assert.Equal((2, 3), Use(38, 5, 5) is var (result, left, message) && message.StartsWith("ＳＴＲが") && message.EndsWith("アップしました。") ? (result, left) : default);
        Assert.Equal(999, Core.GetCharaSTR(App, 2));
        Assert.Equal((10, 3, ""), Use(38, 3, 1));
        Vars[Hensu.Hp + 2] = 5000;
        Assert.Equal(3, Use(49, 2, 1).Result); // 30 hit and 15 magic points
        Assert.Equal((5030, 5030, 415, 415), (Core.GetCharaMaxHP(App, 2), Core.chr_para_get(App, 2, ParaValue.Hp), Core.GetCharaMaxMP(App, 2), (int)Vars[Hensu.Mp + 2]));
    }

    [Fact]
    public void What_has_no_use_stays()
    {
        Assert.Equal((11, 2, ""), Use(0, 2, 1)); // heals in battles only
        App.isMenuKyouka = true;
        Assert.Equal((10, 2, ""), Use(51, 2, 1));
        App.isMenuKyouka = false;
        Assert.Equal((10, 0, ""), Use(4, 0, 1));
        Assert.Equal((10, 2, ""), Use(6, 2, 1)); // both are full
        (Vars[Hensu.Hp + 2], Vars[Hensu.Mp + 2]) = (4990, 100);
        Assert.Equal((1, 1, ""), Use(6, 2, 1)); // gives 1500 and 200
        Assert.Equal((5000, 300), (Vars[Hensu.Hp + 2], Vars[Hensu.Mp + 2]));
    }

    [Fact]
    public void Boxes_of_the_place_are_counted()
    {
        Vars[Hensu.MapName] = 1;
        Assert.Equal((0, 1, "ここには､宝箱はありません・・・"), Use(28, 2, 1));
        (App.map_item_max_keep_tbl[0][0], App.map_item_max_keep_tbl[0][1]) = (1, 9); // four of them come with the story
        Assert.Equal((0, 1, "ここには､開けていない宝箱が5個あります！"), Use(28, 2, 1));
        Assert.Equal((30, 5), (Vars[Hensu.TreasureReport], App.code_put_work[0]));
    }

    [Fact]
    public void Enemies_drop_more_for_an_hour_of_play()
    {
        gameSystem.sint_set2(App, Vars, Hensu.PlayTime, (2 * 3600 + 59 * 60 + 58) * 1000L);
        Core.drop_item_use_time_save(App);
        Assert.Equal([2, 59, 58, 1], Vars[Hensu.DropBoostStart..(Hensu.DropBoost + 1)]);
        Assert.True(Core.drop_item_use_time_chk(App, 3 * 3600 + 59 * 60 + 57));
        Assert.False(Core.drop_item_use_time_chk(App, 3 * 3600 + 59 * 60 + 58));
        Assert.False(Core.drop_item_use_time_chk(App, 0));
    }
}
