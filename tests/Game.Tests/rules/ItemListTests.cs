using DollSystem;
using Glb;
using RoREZ;
using RoREZ.Info;
using static gameSystem;

namespace Valtena.Game.Tests;

/// <summary>What lists tell of items, and what can be made of them.</summary>
public sealed class ItemListTests : IDisposable
{
    readonly GameDriver game = new();

    public ItemListTests()
    {
        Core.game_data_init(App);
        for (var item = 0; item < GDATA.GDAT.item_dat_tbl.Length; item++)
            Core.item_set(App, item, 0, 0);
        ((short[])[0, 1, -1, -1, -1, -1]).CopyTo(Vars, Hensu.Party);
        ((short[])[0, 1, -1, -1, -1, -1]).CopyTo(Vars, Hensu.Formation);
        for (var chr = 0; chr < 6; chr++)
            Vars[Hensu.Weapon + chr] = Vars[Hensu.Armour + chr] = Vars[Hensu.Accessory + chr] = -1;
    }

    gameSystem Core => game.Core;

    GameLib App => game.App;

    short[] Vars => App.scr_hensu;

    public void Dispose() => game.Dispose();

    void Hold(int count, params int[] items)
    {
        foreach (var item in items)
            Core.item_set(App, item, count, 0);
    }

    static int[] Numbers(List<Item.HaveItem> rows) => [.. rows.Select(row => row.ItemId)];

    [Theory] // item; group, category, icon, usable in the menu
    [InlineData(0, EItemGroup.Use, 0, 0, false)]
    [InlineData(3, EItemGroup.Use, 0, 196, true)]
    [InlineData(29, EItemGroup.Other, 0, 207, false)]
    [InlineData(55, EItemGroup.Use, 0, 209, false)]
    [InlineData(189, EItemGroup.Weapon, 2, 266, false)]
    [InlineData(190, EItemGroup.Armor, 3, 3, false)]
    [InlineData(243, EItemGroup.Accessory, 4, 4, false)]
    [InlineData(304, EItemGroup.Material, 7, 96, false)]
    [InlineData(306, EItemGroup.Chip, 6, 5, false)]
    [InlineData(512, EItemGroup.Event, 5, 14, false)]
    [InlineData(523, EItemGroup.Other, 5, 31, false)]
    [InlineData(999, EItemGroup.Other, 5, 0, false)]
    public void Every_item_has_its_kind(int item, EItemGroup group, int category, int icon, bool isForMenu)
        => Assert.Equal((group, category, icon, isForMenu), ((EItemGroup)Core.GetItemGrp(App, item), Core.GetItemCategory(item), Core.get_item_icon(App, item), Core.IsUseItem(App, item)));

    [Fact]
    public void There_is_room_for_99_with_what_is_worn_but_for_less_of_some()
    {
        Hold(1, 60);
        Vars[Hensu.Weapon] = Vars[Hensu.Weapon + 1] = 60;
        Hold(120, 0);
        App.scr_flg[Flg.TreasuryKey] = 6;
        Core.hen_stone_add(App, 990, 0); // prisms become stones, of which there are 999 at most
        Assert.Equal([96, 0, 2, 9, 99, 1], new[] { 60, 0, 510, 414, 415, 999 }.Select(item => Core.GetItemEmpty(App, item)));
    }

    [Fact]
    public void What_the_menu_can_use_stands_first()
    {
        Hold(2, 0, 3, 33, 56, 57, 60, 281, 414);
        Assert.Equal([3, 56, 57, 33, 0], Numbers(Core.GetItemUseList(App, 0)));
        Assert.Equal([33], Numbers(Core.GetItemKyoukaList(App, 0)).Except([56, 57]));
        Assert.Equal([33], Numbers(Core.GetItemKyoukaList(App, 1)));
        Assert.Equal([60, 281, 414], Numbers([.. Core.GetItemWepList(App, 0), .. Core.GetItemMaterialList(App, 0), .. Core.GetItemEveList(App, 0)]));
    }

    [Fact]
    public void Lists_of_shops_tell_what_can_change_hands()
    {
        Hold(3, 0, 282, 306);
        Core.menu_shop_init(App, 2, 0, 0, 1, 0, false);
        var row = Core.GetItemUseList(App, 3).Single();
        Assert.Equal((0, 3, 3, Core.GetItemPrice(0) / 2), (row.ItemId, row.Amount, row.Max, row.Price));
        Assert.Equal([282, 306], Numbers([.. Core.GetItemMaterialList(App, 3), .. Core.GetItemChipList(App, 3)]));

        Core.menu_shop_init(App, 1, 0, 2, 0, 0, false);
        Vars[10059] = 4; // of five pieces of 282
        var materials = Core.GetItemMaterialList(App, 2);
        Assert.Equal((282, 3, 1, 10059, 1), (materials[1].ItemId, materials[1].Amount, materials[1].Max, materials[1].ShopHensu, materials[1].ListIndex));
        Assert.Equal(99, materials[0].Max);
        Assert.All(Core.GetShopChipList(App, (int)Item.EItemType.MenuShopSC), chip => Assert.InRange(chip.ItemId, 306, 332));
        Assert.Equal(Wk.get_item_list_cnt, new[] { Item.EItemType.MenuShopSC, Item.EItemType.MenuShopEC, Item.EItemType.MenuShopParts }
            .Sum(type => Core.GetShopChipList(App, (int)type).Count) + materials.Count + Core.GetItemEveList(App, 2).Count);
    }

    [Theory] // item; for all, many at once, pages of its screen, usable from the menu
    [InlineData(3, false, true, 2, true)]
    [InlineData(14, false, false, 1, true)]
    [InlineData(15, false, false, 1, true)]
    [InlineData(28, false, false, 2, true)]
    [InlineData(30, false, true, 2, true)]
    [InlineData(31, false, false, 1, true)]
    [InlineData(50, false, true, 2, true)]
    [InlineData(13, false, false, 2, false)]
    [InlineData(51, false, false, 2, false)]
    public void The_menu_knows_how_an_item_is_used(int item, bool isForAll, bool isMany, int pages, bool isForMenu)
    {
        Hold(1, item);
        var items = new Item();
        items.UseInMenu(item);
        Assert.Equal((isForAll, isMany, pages, isForMenu), (items.IsUseAll, items.IsUseMax, items.ItemUseTabMax(item), items.IsMenuUseItem(item)));
    }

    [Fact]
    public void What_was_received_is_added_up_but_for_gear()
    {
        ((short[])[0, 60, 0, 60, 306]).CopyTo(App.getItem, 0);
        ((int[])[2, 1, 3, 1, 1]).CopyTo(App.getItemCount, 0);
        App.get_item_cnt = 5;
        Assert.Equal([(0, 5, 0), (60, 1, Core.GetItemPrice(60)), (60, 1, Core.GetItemPrice(60))], Core.GetHatakeItemList(App, 0, -1).Select(row => (row.ItemId, row.Amount, row.Price)));
        Assert.Equal([0], Numbers(Core.GetHatakeItemList(App, 1, 0)));
    }

    [Fact]
    public void Gear_to_put_on_begins_with_what_is_worn_and_goes_on_with_the_strongest()
    {
        Hold(2, 60, 62, 61, 83); // 83 is somebody else's
        Assert.Equal([62, 61, 60], Numbers(Core.GetEquipWeaList(App, 0)));
        Vars[Hensu.Weapon] = 61;
        var rows = Core.GetEquipWeaList(App, 0);
        Assert.Equal([61, 62, 60], Numbers(rows));
        Assert.Equal([(9999, 9999), (2, 62), (2, 60)], rows.Select(row => (row.Amount, row.ItemIndex)));
        Vars[Hensu.Accessory] = 250;
        Hold(1, 243, 262);
        Assert.Equal([250, 243, 262], Numbers(Core.GetEquipAceList(App, 0, 0)));
    }

    [Fact]
    public void A_doll_carries_one_chip_of_a_family()
    {
        Hold(2, 333, 336, 368, 369, 376, 377); // any number, only one, two of a family, one for each of two dolls
        Assert.Equal([333, 336, 368, 369, 376], Numbers(Core.GetEChipList(App, 0, 0)));
        foreach (var (place, chip) in new[] { (0, 333), (1, 336), (2, 368) })
            DollCtrl.SetEquip(0, (int)DollCtrl.Equip.Parts00 + place, chip);
        Assert.Equal([333, 376], Numbers(Core.GetEChipList(App, 0, 0)));
        Assert.Equal([336, 333, 376], Numbers(Core.GetEChipList(App, 0, 1)));
        Assert.Equal([368, 333, 369, 376], Numbers(Core.GetEChipList(App, 0, 2)));
    }

    [Fact]
    public void Battle_items_stand_under_every_tab_that_they_help_with()
    {
        Hold(1, 0, 3, 6, 13, 14, 16, 24, 38);
        Assert.Equal(["0,6,14", "3,6,14", "13,14", "24", "16"], Enumerable.Range(0, 5).Select(tab => string.Join(',', Numbers(Core.GetBtlHaveItemList(App, tab)))));
    }

    [Fact]
    public void Chips_are_made_out_of_materials()
    {
        Hold(10, 281);
        Hold(4, 289, 304);
        Assert.DoesNotContain(Core.GetHaveCraftList(App, 0), recipe => recipe.CraftItemID == 307);
        Hold(1, 473); // the book
        var recipe = Core.GetHaveCraftList(App, 0).Single(recipe => recipe.CraftItemID == 307);
        Assert.Equal((5, 10, 2, 4, 2, 4), (recipe.MaterialCost00, recipe.MaterialNum00, recipe.MaterialCost01, recipe.MaterialNum01, recipe.SpecialMaterialCost, recipe.SpecialMaterialNum));
        int[] materials = [281, 289, 304], costs = [5, 2, 2];
        Core.CraftAction(App, 307, 3, materials, costs); // they are enough for two
        Assert.Equal(0, Core.item_get(App, 307));
        Core.CraftAction(App, 307, 2, materials, costs);
        Assert.Equal([2, 0, 0, 0], new[] { 307, 281, 289, 304 }.Select(item => Core.item_get(App, item)));
        Assert.Equal(2, Vars[Hensu.ChipsMade]);
    }

    [Fact]
    public void A_worn_accessory_is_tuned_and_stays_on()
    {
        (Vars[Hensu.Accessory], Vars[Hensu.Accessory + 1]) = (250, 258); // the second is the best of its kind
        Hold(4, 420);
        Hold(3, 243);
        Assert.Equal([(250, 2, 254, 0), (243, 1, 247, -1)], Core.GetHaveBoostTuningList(App).Select(row => (row.CraftItemID, row.MaterialCost00, row.UpGradeItemID, row.EquChrNo)));
        Core.TuningAction(App, 250, 254, 1, [420], [2], 0);
        Core.TuningAction(App, 250, 254, 1, [420], [2], 0); // he no longer wears it
        Core.TuningAction(App, 243, 247, 2, [420], [1], -1);
        Assert.Equal(254, Vars[Hensu.Accessory]);
        Assert.Equal([0, 0, 1, 2, 0], new[] { 250, 254, 243, 247, 420 }.Select(item => Core.item_get(App, item)));
        Hold(2, 243, 420);
        Hold(98, 247);
        Vars[Hensu.Accessory + 1] = 247; // the bag has room for one more
        Core.TuningAction(App, 243, 247, 1, [420], [1], -1);
        Core.TuningAction(App, 243, 247, 1, [420], [1], -1);
        Assert.Equal([1, 99, 1], new[] { 243, 247, 420 }.Select(item => Core.item_get(App, item)));
    }

    [Theory] // entries, columns, mode, key, entry and first shown; entry and first shown afterwards. Four rows are shown
    [InlineData(10, 1, 0, Keys.Up, 0, 0, 9, 6)]
    [InlineData(10, 1, 0, Keys.Down, 9, 6, 0, 0)]
    [InlineData(10, 1, 0, Keys.Down, 3, 0, 4, 1)]
    [InlineData(10, 1, 0, Keys.Right, 0, 0, 4, 4)]
    [InlineData(10, 1, 0, Keys.Right, 4, 4, 6, 6)]
    [InlineData(10, 1, 0, Keys.Right, 6, 6, 6, 6)]
    [InlineData(3, 1, 0, Keys.Left, 2, 0, 2, 0)]
    [InlineData(7, 3, 1, Keys.Up, 1, 0, 4, 0)]
    [InlineData(7, 3, 1, Keys.Up, 0, 0, 6, 0)]
    [InlineData(7, 3, 1, Keys.Left, 6, 0, 6, 0)]
    [InlineData(7, 3, 1, Keys.Left, 3, 0, 5, 0)]
    [InlineData(7, 3, 2, Keys.Up, 1, 0, 1, 0)]
    [InlineData(20, 2, 2, Keys.Right, 3, 0, 10, 8)]
    [InlineData(20, 2, 2, Keys.Right, 19, 16, 2, 0)]
    [InlineData(20, 2, 3, Keys.Left, 2, 0, 19, 16)]
    [InlineData(20, 2, 3, Keys.Up, 1, 0, 7, 0)]
    public void Keys_move_a_cursor_through_a_longer_list(int count, int columns, int mode, long key, int entry, int top, int newEntry, int newTop)
    {
        (App.joyCnt, App.joyTrg, App.item_csr_mode) = (key, key, (sbyte)mode);
        Core.item_csr_move_sub(App, ref entry, ref top, 4, count, columns, false);
        Assert.Equal((newEntry, newTop), (entry, top));
    }

    [Fact]
    public void What_rows_ask_while_they_are_drawn_allocates_nothing()
    {
        Core.menu_shop_init(App, 1, 0, 2, 0, 0, false);
        var items = new Item();
        RoREZ.Parts.UiPattern.LoadTexture(RoREZ.Parts.UiPattern.Icons);
        items.GetHaveList(Item.EItemType.MenuSupplies, 2);
        Assert.Equal(0, Allocated.Least(() =>
        {
            for (var i = 0; i < Wk.get_item_list_cnt; i++)
            {
                var item = Wk.get_item_list[i];
                items.GetName(item);
                items.GetIcon(item);
                items.GetHaveNum(item);
                items.ItemGetEmpty(item);
                items.GetZakkaBuyMax(item, Wk.get_item_list_shop_hensu_idx[i]);
                items.GetShopBuyNum(i);
                items.GetSoubiCharaIDList(item);
                items.IsMenuUseItem(item);
            }
            items.GetTotalGold();
            items.IsShopBuyNumCheck();
            items.GetItemDescription(0);
            items.GetItemFlavorText(0);
            Core.GetShopGold(App);
            Core.IsBalloonActive(App, 3);
            Core.IsBalloonActive(App, 5);
        }));
    }
}
