using GDATA;
using Glb;
using RoREZ;
using RoREZ.Info;
using static gameSystem;

namespace Valtena.Game.Tests;

/// <summary>What shops offer and take, and what a purchase leaves behind.</summary>
public sealed class ShopTests : IDisposable
{
    const int Buy = 1, Sell = 2, Coins = 7, Stones = 9;

    readonly GameDriver game = new();
    readonly Item items = new();

    public ShopTests()
    {
        Core.game_data_init(App);
        App.scr_hensu.AsSpan(Hensu.Gold, 2).Clear();
        Core.item_set(App, 0, 0, 0);
    }

    gameSystem Core => game.Core;

    GameLib App => game.App;

    public void Dispose() => game.Dispose();

    void Open(int request, int shop, int level = 0) => Core.menu_shop_init(App, request, shop, level, request == Sell ? 1 : 0, 0, false);

    /// <summary>Chooses, buys and pays as the screens do. Answers what was paid.</summary>
    int Purchase(params (int Item, int Count)[] basket)
    {
        items.SetShopBuyCountList(Wk.get_item_list_cnt);
        foreach (var (item, count) in basket)
            items.SetShopBuyNum(Array.IndexOf(Wk.get_item_list, item), count);
        items.ShopBuyProc(out var price, GuildMode);
        Bridge.Instance.MoneyAdd(-price, ShopMenuData.KakinMode(App) != 0, GuildMode);
        return price;
    }

    static int PriceOf(int item) => Wk.get_item_list_price[Array.IndexOf(Wk.get_item_list, item)];

    bool GuildMode => ShopMenuData.GuildMode(App) != 0;

    [Fact]
    public void The_general_store_has_one_of_a_chip_until_twelve_battles_are_over()
    {
        const int Chip = 306, Stock = 10050;
        const int Gold = 50_000;
        Core.hen_gold_add(App, Gold);
        Open(Buy, 0, 1);
        var price = PriceOf(Chip);
        Assert.Equal(1, Core.GetZakkaBuyMax(App, Chip, Stock));

        Assert.Equal(0, Purchase((Chip, 2))); // there is only one
        Assert.Equal((price, Gold - price, 1), (Purchase((Chip, 1)), Core.GetHaveGold(App), Core.item_get(App, Chip)));
        Assert.Equal(0, Purchase((Chip, 1)));
        Open(Buy, 0, 2);
        Purchase((282, 2));
        Purchase((282, 2));
        Assert.Equal(1, Core.GetZakkaBuyMax(App, 282, 10059)); // of five
        Open(Buy, 0, 1);
        for (var battle = 1; battle <= 12; battle++)
        {
            Assert.Equal(0, Core.GetZakkaBuyMax(App, Chip, Stock));
            Core.CountBattleForShops(App);
        }
        Assert.Equal((1, price, 2), (Core.GetZakkaBuyMax(App, Chip, Stock), Purchase((Chip, 1)), Core.item_get(App, Chip)));
    }

    [Fact]
    public void The_first_town_has_something_better_for_each_and_leaves_something_to_save_for()
    {
        const int Arms = 0, Smith = 9;
        Core.game_data_init(App);
        App.scr_hensu[Hensu.ShopKind] = 1;
        var (cheap, dear) = (0, 0);
        foreach (var (member, slot) in new[] { (0, GearSlot.Weapon), (0, GearSlot.Armour), (1, GearSlot.Weapon), (1, GearSlot.Armour) })
        {
            var worn = Core.GetNowUseSoubiID(App, member, slot, 0);
            Open(Buy, Arms);
            var offers = Wk.get_item_list.ToList();
            Open(Buy, Smith);
            var better = offers.Concat(Wk.get_item_list)
                .Where(item => Core.CanSoubiItem(member, item) && item >= ItemNumbers.Armour == worn >= ItemNumbers.Armour && Core.get_soubi_dat(App, item) > Core.get_soubi_dat(App, worn))
                .Select(Core.GetItemPrice).ToList();
            Assert.NotEmpty(better);
            (cheap, dear) = (Math.Max(cheap, better.Min()), dear + better.Max());
        }
        Assert.InRange(Core.GetHaveGold(App), cheap, dear - 1);
    }

    /// <summary>Than what those who come there have bought in towns and found in boxes.</summary>
    [Theory]
    [InlineData(6, 3, 200)]
    [InlineData(7, 4, 65)]
    [InlineData(8, 4, 110)]
    public void Each_later_town_has_a_better_weapon_for_all_six(int town, int chapter, int before)
    {
        Core.BeginStoryAt(App, new(chapter, before));
        App.scr_hensu[Hensu.ShopKind] = 1;
        Open(Buy, town);
        Assert.All(Enumerable.Range(0, 6), member => Assert.Contains(Wk.get_item_list, item => item < ItemNumbers.Armour && Core.CanSoubiItem(member, item)
            && Core.get_soubi_dat(App, item) > Core.get_soubi_dat(App, Core.GetNowUseSoubiID(App, member, GearSlot.Weapon, 0))));
    }

    [Theory] // request, shop, level, item; what it is paid with
    [InlineData(Buy, 0, 0, 0, "gold")]
    [InlineData(Buy, 0, 2, 282, "gold")]
    [InlineData(Coins, 999, 0, 30, "coins")]
    [InlineData(Stones, 99, 0, 510, "stones")]
    public void Each_shop_has_its_currency(int request, int shop, int level, int item, string currency)
    {
        Core.hen_gold_add(App, 5000);
        Core.SetGuildCoin(App, 5000);
        Core.kakin_dat_set(App, 5000, 0);
        Open(request, shop, level);
        var price = PriceOf(item);
        Assert.Equal(price, Purchase((item, 1)));
        Assert.Equal(currency switch { "gold" => (5000 - price, 5000, 5000), "coins" => (5000, 5000 - price, 5000), _ => (5000, 5000, 5000 - price) },
            (Core.GetHaveGold(App), Core.GetGuildCoin(App), Core.kakin_dat_get(App)));
        Assert.Equal((5000 - price, 1), (Core.GetShopGold(App), Core.item_get(App, item)));
    }

    [Theory] // gold, pieces held, price; most that can be bought
    [InlineData(250, 0, 100, 2)]
    [InlineData(250, 98, 100, 1)]
    [InlineData(99, 0, 100, 0)]
    [InlineData(9999, 99, 100, 0)]
    [InlineData(9999, 0, 0, 0)]
    public void Money_and_room_limit_a_purchase(int gold, int held, int price, int most)
    {
        Core.hen_gold_add(App, gold);
        Core.item_set(App, 0, held, 0);
        Open(Buy, 0);
        Assert.Equal(most, Core.GetShopBuyMax(App, 0, price));
    }

    [Theory] // pieces held, gold that lacks for five more; pieces that are bought
    [InlineData(0, 0, 5)]
    [InlineData(0, 1, 0)]
    [InlineData(95, 0, 0)]
    public void Nobody_pays_without_the_goods_or_gets_them_for_nothing(int held, int lacks, int bought)
    {
        Core.item_set(App, 0, held, 0);
        Open(Buy, 0);
        var (price, gold) = (PriceOf(0), 5 * PriceOf(0) - lacks);
        Core.hen_gold_add(App, gold);
        Assert.Equal((bought * price, gold - bought * price, held + bought), (Purchase((0, 5)), Core.GetHaveGold(App), Core.item_get(App, 0)));
        Assert.Equal(bought > 0 ? 1 : 0, App.scr_hensu[Hensu.MissionCounters + 4]); // so many purchases, not things
    }

    [Fact]
    public void Half_the_price_is_paid_for_what_the_party_sells()
    {
        Core.item_set(App, 13, 5, 0);
        Core.item_set(App, 14, 5, 0); // not for sale
        Open(Sell, 0);
        Assert.Equal(1, Core.GetShopMode(App));
        Assert.DoesNotContain(14, Wk.get_item_list);
        items.SetItemSellCheckList(Wk.get_item_list_cnt);
        items.SetItemSellNum(Array.IndexOf(Wk.get_item_list, 13), 3);
        new Item().ItemSellProc(out var price); // another tab's screen knows of it
        Assert.Equal((3 * (GDAT.item_price_tbl[13] / 2), 2), (price, Core.item_get(App, 13)));
        items.ItemSellProc(out price);
        Assert.Equal((0, 2), (price, Core.item_get(App, 13)));

        App.scr_hensu[Hensu.Weapon] = 61;
        Core.item_set(App, 61, 1, 0);
        Assert.Equal((0, 1), (Core.ShopSellProc(App, 61, 0, 2), Core.item_get(App, 61))); // the other one is worn
    }

    [Fact]
    public void Who_has_sold_a_recipe_can_buy_it_back()
    {
        const int Recipe = 469, Stock = 4994;
        Core.hen_gold_add(App, 1_000_000);
        Open(Buy, 0, 2);
        Purchase((Recipe, 1));
        Assert.Equal((1, 0), (Core.item_get(App, Recipe), Core.GetZakkaBuyMax(App, Recipe, Stock)));
        Assert.Equal(1, Core.ShopSellProc(App, Recipe, 0, 1));
        Purchase((Recipe, 1));
        Assert.Equal((1, 0), (Core.item_get(App, Recipe), Core.GetZakkaBuyMax(App, Recipe, Stock)));
    }

    [Fact]
    public void The_arenas_cups_open_the_coin_shop_bit_by_bit()
    {
        var offers = new List<int>();
        foreach (var cup in new[] { 0, 1, 2, 3 })
        {
            App.scr_flg[Flg.ArenaOpen + 2 * cup] = 1;
            Open(Coins, ShopNumbers.Guild);
            offers.Add(Wk.get_item_list_cnt);
        }
        Assert.Equal(offers.Distinct().Order(), offers);
    }

    [Fact]
    public void Choices_live_as_long_as_the_shop()
    {
        Open(Buy, 0);
        items.GetHaveList(Item.EItemType.MenuSupplies, 2);
        items.SetShopBuyNum(0, 2);
        items.SetTotalGold(0, 2 * 100);
        items.SetTotalGold(6, 30);
        new Item().GetHaveList(Item.EItemType.MenuMaterial, 2); // another tab
        Assert.Equal((2, 230, 30), (items.GetShopBuyNum(0), items.GetTotalGold(), items.GetTotalGold(0)));
        Core.menu_shop_ret(App, true);
        Assert.Equal((0, EventKind.ItemShop, 0), (items.GetShopBuyNum(0), App.scr_hensu[Hensu.EventKind], App.scr_hensu[Hensu.ShopRunning]));
    }

    [Fact]
    public void A_shop_without_goods_lets_its_visitor_go()
    {
        App.scr_hensu[Hensu.ShopKind] = 1;
        Core.shop_req(App, Buy, 1, 0, 0, 0, false); // no smith lives in the harbour town
        Assert.Equal((0, 1, EventKind.ItemShop), (App.scr_hensu[Hensu.ShopRunning], App.scr_hensu[Hensu.EventState], App.scr_hensu[Hensu.EventKind]));
    }

    [Fact]
    public void News_of_a_shop_name_it()
    {
        Core.set_shop_level_req(App, 15);
        Core.set_notify_data(App, 1); // the only row belongs to the shops
        Core.set_shop_level_req(App, 24); // a smith
        Assert.Equal((2, "ショップ更新", "カッツェの町の武具屋の商品が更新されました。", "カッツェの町の鍛冶屋の商品が更新されました。"), (story_notify_cnt, story_notify_titile[0], story_notify_msg[0], story_notify_msg[1]));
    }

    /// <summary>Like somebody who goes into every shop of the world, at every level, and reads everything.</summary>
    [Fact]
    public void Everything_on_every_shelf_can_be_read_and_costs_more_than_it_brings()
    {
        foreach (var cup in new[] { 1, 2, 3 })
            App.scr_flg[Flg.ArenaOpen + 2 * cup] = 1;
        RoREZ.Parts.UiPattern.LoadTexture(RoREZ.Parts.UiPattern.Icons);
        var faults = new List<string>();
        for (short kind = 0; kind < 2; kind++)
            for (var shop = 0; shop < (kind == 1 ? 11 : 9); shop++) // the last two are the smith's
            {
                App.scr_hensu[Hensu.ShopKind] = kind;
                if ((kind, shop) != (1, 1)) // no smith lives in the harbour town
                    Look($"shop {shop}, kind {kind}", Buy, shop, 0);
            }
        for (var level = 1; level <= GDAT.shop_nedan_rate.Length; level++)
            Look($"general store {level}", Buy, 0, level);
        Look("coin shop", Coins, ShopNumbers.Guild, 0);
        Look("exchange for stones", Stones, ShopNumbers.Premium, 0);
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Look(string place, int request, int shop, int level)
        {
            Open(request, shop, level);
            Fault(Wk.get_item_list_cnt == 0, "has nothing");
            for (var i = 0; i < Wk.get_item_list_cnt; i++)
            {
                var item = Wk.get_item_list[i];
                var price = Wk.get_item_list_price[i];
                Fault(string.IsNullOrWhiteSpace(items.GetName(item)) || Data.Checks.ItemTextChecks.IsSpare(item), $"item {item} has no name");
                Fault(Core.GetItemIconIndex(App, Core.get_item_icon(App, item)) < 0 || items.GetIcon(item) == null, $"item {item} has no icon");
                Fault(string.IsNullOrWhiteSpace(items.GetItemDescription(item)[0]), $"item {item} has no description");
                Fault(price < 1, $"item {item} has no price");
                Fault(request == Buy && price <= Core.GetItemPrice(item) / 2, $"item {item} costs {price} and brings {Core.GetItemPrice(item) / 2}");
                Fault(items.GetCategory(item) is Item.EItemCategory.TYPE_WEP or Item.EItemCategory.TYPE_AMR && Core.get_soubi_dat(App, item) < 1, $"item {item} has no strength");
                Fault(Wk.get_item_list.AsSpan(0, i).Contains(item), $"item {item} stands there twice");
            }

            void Fault(bool isFault, string what)
            {
                if (isFault)
                    faults.Add($"{place}: {what}");
            }
        }
    }
}
