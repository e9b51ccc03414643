namespace Valtena.Game.Tests;

/// <summary>What the party owns: items and every kind of money.</summary>
public sealed class ItemStoreTests : IDisposable
{
    readonly GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    public void Dispose() => game.Dispose();

    int Check(int item, int mode, int amount)
    {
        App.item_chk_cnt = amount;
        return Core.item_chk(App, item, mode);
    }

    [Theory] // held, asked to, how many; answer, state, held afterwards
    [InlineData(97, ItemCheck.Gives, 5, 1, 2, 99)]
    [InlineData(2, ItemCheck.Takes, 3, 0, 0, 0)]
    [InlineData(9, ItemCheck.Takes, 3, 1, 1, 6)]
    [InlineData(2, ItemCheck.IsThere, 3, 0, 1, 2)]
    [InlineData(3, ItemCheck.IsThere, 3, 1, 1, 3)]
    [InlineData(95, ItemCheck.HasRoom, 10, 1, 2, 95)]
    [InlineData(95, ItemCheck.HasRoom, 4, 1, 1, 95)]
    [InlineData(5, ItemCheck.Gives, 0, 1, 1, 5)]
    public void An_item_is_given_taken_and_asked_for(int held, int mode, int amount, int answer, int state, int left)
    {
        foreach (var item in new[] { 3, 60, 413, 418, 538 })
        {
            Core.item_set(App, item, held, 0);
            Assert.Equal(answer, Check(item, mode, amount));
            Assert.Equal((state, left, 1), (App.scr_flg[Flg.BoxCheck], Core.item_get(App, item), App.item_chk_cnt));
        }
    }

    [Fact]
    public void Used_and_key_items_keep_the_order_in_which_they_were_found()
    {
        foreach (var item in new[] { 7, 60, 3, 500, 7, 414, 414 }) // gear is not listed; prisms become stones at once
            Check(item, ItemCheck.Gives, 1);
        Assert.Equal([4, 7, 3, 500, 414], App.scr_hensu[Hensu.ItemsFound..(Hensu.ItemsFound + 5)]);
        Assert.Equal((0, 2), (Core.item_get(App, 414), Core.GetStone1(App)));
        Core.item_sub(App, 3, 1);
        Assert.Equal([2, 7, 500], App.scr_hensu[Hensu.ItemsFound..(Hensu.ItemsFound + 3)]);
        Assert.Equal(5 * 256 + 86, Last(500));

        int Last(int item)
        {
            Check(item, ItemCheck.Gives, 1);
            return App.scr_hensu[Hensu.LastItem];
        }
    }

    [Fact]
    public void Tickets_belong_to_all_games_however_they_come_and_go()
    {
        Check(ItemNumbers.Tickets, ItemCheck.Gives, 20);
        Assert.Equal((20, 20), (Core.GetTicket(App), Core.item_get(App, ItemNumbers.Tickets)));
        Core.AddTicket(App, -10); // a draw is paid: first the shared ones, then those of this game
        Core.item_sub(App, ItemNumbers.Tickets, 10);
        Assert.Equal((10, 10), (Core.GetTicket(App), Core.item_get(App, ItemNumbers.Tickets)));
        Core.item_sub(App, ItemNumbers.Tickets, 3); // a script takes some
        Assert.Equal((7, 7), (Core.GetTicket(App), Core.item_get(App, ItemNumbers.Tickets)));
        Core.AddTicket(App, 200);
        Core.AddTicket(App, -200);
        Assert.Equal(0, Core.GetTicket(App));
    }

    [Fact]
    public void Worn_pieces_count_as_owned()
    {
        Array.Fill(App.scr_hensu, (short)-1, Hensu.Formation, 6);
        (App.scr_hensu[Hensu.Formation], App.scr_hensu[Hensu.Formation + 1]) = (4, 2);
        (App.scr_hensu[Hensu.Accessory + 4], App.scr_hensu[Hensu.Accessory2 + 4], App.scr_hensu[Hensu.Accessory + 2]) = (243, 243, 243);
        App.scr_hensu[Hensu.Accessory + 3] = 243; // not in the party
        Core.item_set(App, 243, 5, 0);
        Assert.Equal((8, 5), (Core.get_have_item_num(App, 243, 0), Core.get_have_item_num(App, 243, 1)));
        Assert.Equal((2, 1), (Core.chr_soubi_chk(App, 0, 243, 0), Core.chr_soubi_chk(App, 1, 243, 0)));
        Assert.Equal(3, Core.all_chr_soubi_chk(App, 243, 0));
        App.scr_flg[Flg.TreasuryKey] = 4;
        Assert.Equal((4, 0, 0), (Core.get_have_item_num(App, 510, 0), Core.get_have_item_num(App, 510, 1), Core.get_have_item_num(App, 539, 0)));
    }

    [Fact]
    public void Every_purse_has_its_bounds()
    {
        Core.hen_gold_add(App, 300);
        Core.hen_gold_add(App, -500);
        Assert.Equal((0L, 300), (Core.GetMoney(App), gameSystem.sint_get(App, App.scr_hensu, Hensu.GoldPaid)));
        Core.hen_gold_add(App, 99_999_990);
        Core.hen_gold_add(App, int.MaxValue);
        Assert.Equal(99_999_999, Core.GetMoney(App));
        Core.SetGuildCoin(App, 99_998);
        Core.AddGuildCoin(App, 5);
        Assert.Equal(99_999, Core.GetGuildCoin(App));
        Core.AddGuildCoin(App, -100_005);
        Assert.Equal(0, Core.GetGuildCoin(App));
        Core.hen_stone_add(App, 1200, 5);
        Assert.Equal((999, 999, 0), (Core.GetStone6(App), Core.get_hen_stone_num(App, 449), Core.get_hen_stone_num(App, 450)));
    }
}
