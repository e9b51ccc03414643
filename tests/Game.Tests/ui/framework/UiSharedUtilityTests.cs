using GDATA;
using RoREZ;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace Valtena.Game.Tests;

public class UiSharedUtilityTests
{
    [Fact]
    public void Texts_with_crossed_tags_show_all_their_letters()
    {
        using var stage = new UiSharedStage("""<text name="plain" font-size="30">AB</text><text name="marked" font-size="10"/>""");
        var (plain, marked) = (stage.Page.Get<UiText>("plain"), stage.Page.Get<UiText>("marked"));
        marked.Text = Layout.SetFSizeColorCode("A", 30, "#ff0000") + Layout.SetFSizeCode("B", 30);
        Assert.Equal("<size=30><color=#ff0000>A</size></color><size=30>B</size>", marked.Text);
        Assert.Equal(("AB", plain.RenderedSize.X), (marked.VisibleText, marked.RenderedSize.X));
        stage.AddSheet("set_011", 4);
        plain.Text = Layout.SetFSpriteCode("AB", 3);
        Assert.True(plain.RenderedSize.X > marked.RenderedSize.X + 9, "there is no icon");
    }

    [Fact]
    public void Rows_stand_around_their_first_element()
    {
        using var stage = new UiSharedStage("""<node name="cell" width="100" height="50"/>""");
        foreach (var (arrange, places) in new (Action<List<UiSharedRow>>, string)[]
        {
            (row => Layout.CenteringH(row, 0, 3), "-100,0 0,0 100,0 0,0"),
            (row => Layout.CenteringH(row, 9999, -1), "-150,0 -50,0 50,0 150,0"),
            (row => Layout.Centering(row, 3, 10, Layout.EDir.Horizontal), "-110,0 0,0 110,0 0,0"),
            (row => Layout.Centering(row, 4, 2, null, null, Layout.EDir.Horizontal), "-50,0 50,0 -50,-50 50,-50"),
            (row => Layout.Centering(row, 3, 10, Layout.EDir.Vertical), "0,60 0,0 0,-60 0,0"),
            (row => Layout.AlignmentTab(row, 4, Layout.EDir.Vertical), "0,0 0,-50 0,-100 0,-150"),
            (row => Layout.AlignmentTab(row, 3, Layout.EDir.Vertical), "0,0 0,0 0,0 0,0"),
        })
        {
            var row = ViewBase.CreateLayout<UiSharedRow>(stage.Page, "cell", 4);
            arrange(row);
            Assert.Equal(places, string.Join(' ', row.Select(static cell => cell.Root.Get<UiRect>()!.AnchoredPosition).Select(static at => $"{at.X},{at.Y}")));
        }
    }

    [Fact]
    public void Shops_make_their_tabs_from_what_they_sell()
    {
        Statics.ResetAll();
        const int potion = 0, sword = 60, chip = 320, armour = 200, unknown = 58;
        foreach (var (items, shop, level, tabs) in new (int[], int, int, string)[]
        {
            ([sword, chip, potion], 0, 0, "Supplies Weapon Chip"),
            ([sword, chip, potion], 0, 3, "Supplies Weapon ChipSC"),
            ([sword, chip, potion], 99, 0, "SpcSupplies Weapon"),
            ([potion], 998, 0, "ShopGuildItem"),
            ([armour], 999, 1, "Armor"),
            ([unknown], 0, 0, ""),
        })
        {
            var first = Setting.GeneratePrefabTabFromItem(items, items.Length, shop, level);
            Assert.Equal(tabs, string.Join(' ', Enumerable.Range(0, Tab.GetMax(EComTab.Quest)).Select(static i => Tab.GetType(EComTab.Quest, i))));
            Assert.Equal(tabs == "" ? ETabType.Supplies : Tab.Int2TabType(0), first);
        }
        Assert.Equal(ETabType.None, Tab.Int2TabType(0));
        Assert.Equal(EPrefab.Menu01_ItemBuguShop, Tab.GetPrefab(ETabType.Weapon, false));

        Setting.InitPrefabTab();
        Assert.Equal(EPrefab.Menu01_ItemBugu, Tab.GetPrefab(ETabType.Weapon, false));
        Assert.Equal([ETabType.Ornament, ETabType.Chip, ETabType.None], new[] { 3, 4, 7 }.Select(static i => Tab.GetType(EComTab.ItemMenu, i)));
        Assert.Equal((0, 5), (Tab.GetMax(EComTab.StatusChar), (int)Tab.Int2TabType(5)));
    }

    [Fact]
    public void A_new_session_forgets_tabs_and_places_in_lists()
    {
        Statics.ResetAll();
        Tab.SetTabNo(3);
        Tab.SetStoredInfo(ETabType.Armor, 4, 6);
        Tab.SetStoredInfoIndex(ETabType.Armor, 5);
        Assert.Equal((3, 5, 6), (Tab.GetTabNo(), Tab.GetStoredInfoIndex(ETabType.Armor), Tab.GetStoredInfoSelected(ETabType.Armor)));
        ScreenSession.Begin();
        Assert.Equal((0, 0, 0), (Tab.GetTabNo(), Tab.GetStoredInfoIndex(ETabType.Armor), Tab.GetStoredInfoSelected(ETabType.Armor)));
    }

    [Fact]
    public void Phases_carry_a_view_a_mode_and_an_item()
    {
        var attack = Array.FindIndex(GDAT.btlItemDataTbl, static row => row is [_, _, var effects, ..] && (effects & GDAT.btl_tab_item_type[4]) != 0);
        foreach (var (item, useType) in new[] { (-1, 0), (attack, 4), (412, 0) })
        {
            var view = Item.DecomposePhase(Item.ComposePhase(7, EItemView.Gatya, item), out var mode, out var itemId, out var itemUseType);
            Assert.Equal((EItemView.Gatya, 7, item, useType), (view, mode, itemId, itemUseType));
        }
        var phase = Skill.ChrType2Phase(2, 5, -1, true);
        Assert.Equal((1 << 23) + (5 << 16) + (0xFFF << 4) + 2, phase);
        Assert.True(Skill.Phase2ChrType(phase, out var character, out var type, out var skill));
        Assert.Equal((2, 5, -1), (character, type, skill));
    }

    [Theory]
    [InlineData(EItemView.Gatya, 4, 0, EItemType.GatyaOrnament)]
    [InlineData(EItemView.Gatya, null, 0, EItemType.GatyaWeapon)]
    [InlineData(EItemView.DropHatake, 3, 0, EItemType.MenuHatakeSupplies)]
    [InlineData(EItemView.Battle, null, 0, EItemType.BattleSuppliesOther)]
    [InlineData(EItemView.Menu, 1, ItemListMode.ShopBuy, EItemType.MenuArmor)] // the shop's tab counts
    public void Lists_follow_view_and_tab(EItemView view, int? tab, int mode, EItemType expected)
    {
        Statics.ResetAll();
        Tab.SetTabNo((int)ETabType.Armor);
        Assert.Equal(expected, Item.GetItemType(view, tab is { } number ? [number] : null, 2, mode));
    }

    [Fact]
    public void Small_reckonings()
    {
        Assert.Equal(["００５", "－００５", "１２３４", "０"], new[] { (5, 3), (-5, 3), (1234, 2), (0, 0) }.Select(static one => Common.GetLargeNumber(one.Item1, one.Item2)));
        Assert.Equal((3, 2), (Common.CalcScrollSelected([5, 7, 9, 11], 11, 2, out var top), top));
        Assert.Equal((0, 1), (Common.CalcScrollPos(3, 5, 20), Common.CalcScrollPos(7, 5, 6)));
        Assert.Equal([CharaStatus.HP_COL_DYING, CharaStatus.HP_COL_NORMAL, CharaStatus.HP_COL_DEAD], new[] { 1, 2, 0 }.Select(static hp => CharaStatus.GetCharaHpRgb(hp, 10)));
        var item = new HaveItem { Price = 300, BuyCount = 4 };
        Assert.Equal((0, 800), (ItemShop.GetAllPrice(item, 1000), ItemShop.GetAllPrice(item, 2000)));
    }
}
