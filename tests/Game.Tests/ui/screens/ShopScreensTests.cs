using GDATA;
using Glb;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Shops as players use them, with each of their hands.</summary>
public sealed class ShopScreensTests : IDisposable
{
    const int Buys = 1, Sells = 2, Coins = 7, Weapons = 1;

    readonly GameDriver game = new();

    public ShopScreensTests()
    {
        game.GoTo(3, 13, 18);
        game.Step(90);
    }

    public void Dispose() => game.Dispose();

    int Gold => game.Core.GetHaveGold(game.App);

    void SetGold(int gold) => gameSystem.sint_set(game.App, game.Variables, Hensu.Gold, gold);

    int Have(int item) => game.Core.GetItemHaveNum(game.App, item, false);

    void Open(int kind, int shop = 0, int level = 0, int goods = 0)
    {
        game.Variables[Hensu.ShopKind] = (short)goods;
        game.Core.shop_req(game.App, kind, shop, level, kind == Sells ? 1 : 0, 0, false);
        game.StepUntil("所持");
        game.Step(40);
    }

    void Leave()
    {
        while (Bridge.Instance.IsActive)
            game.Press(Hand.Keys, "X");
        game.Step(10);
        Assert.Equal(0, game.Variables[Hensu.ShopRunning]);
    }

    void Click(params ReadOnlySpan<string> texts)
    {
        foreach (var text in texts)
        {
            game.Click(text);
            game.Step(30);
        }
    }

    string NameOf(int item) => game.Core.GetItemName(game.App, item);

    /// <summary>All asked the same.</summary>
    [Theory]
    [InlineData("katze:goods-desk", 0, 1)]
    [InlineData("hase:arms-desk", 12, 2)]
    [InlineData("katze:inn-desk", 5, 0)]
    public void Keepers_ask_in_their_own_words(string desk, int keeper, int kind)
    {
        game.GoTo(desk);
        game.Step(60);
        for (var pages = 0; pages < 5 && game.App.scr_msg_wait != MsgWait.Choice; pages++)
            game.Press(Hand.Keys, "Enter");
        Assert.Contains(GDATA.GDAT.shop_sel_msg_tbl[keeper, kind], game.Text);
    }

    /// <summary>His button to talk lies on the field where the shop has the one that buys, and where a page is.</summary>
    [Fact]
    public void A_finger_reads_on_and_buys()
    {
        game.GoTo("katze:arms-desk");
        SetGold(50_000);
        game.Step(60);
        Tap(600, 100); // the stick and the button are there from now on
        Tap(960, 500);
        Assert.NotEqual(0, game.App.scr_msg_wait);
        for (var pages = 0; pages < 3 && game.App.scr_msg_wait != MsgWait.Choice; pages++)
            Tap(568, 560);
        Assert.Contains("買う", game.Text);
        Tap(568, Enumerable.Range(0, VirtualScreen.Height).First(y => game.Core.touch_posi_key_chk(568, y) == TouchKey.First) + 20);
        game.StepUntil("所持", 120);
        game.Step(40);
        foreach (var text in (string[])[NameOf(Wk.get_item_list[1]), NameOf(Wk.get_item_list[1]), "＋１", "決定", "購入する"])
        {
            var place = ViewBase.GetScreenRect(game.Find(text).Rect, isReverseY: true).Center;
            Tap(place.X, place.Y);
        }
        Assert.Contains("購入しますか？", game.Text);

        void Tap(float x, float y)
        {
            game.Tap(x, y);
            game.Step(40);
        }
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Mouse)]
    [InlineData(Hand.Pad)]
    public void A_sword_is_bought_and_sold_again(Hand hand)
    {
        const int Purse = 4000, Shop = 2;
        for (var item = ItemNumbers.Weapons; item < ItemNumbers.Armour; item++)
            game.Core.item_set(game.App, item, 0, 0); // アルト wears the sword
        SetGold(Purse);
        game.Press(hand == Hand.Mouse ? Hand.Keys : hand, "Up"); // whatever was used last shows its cursor
        if (hand == Hand.Mouse)
            game.Click(500, 300);
        Open(Buys, Shop, goods: Weapons);
        Assert.Contains($"{Purse}", game.Text.Split('\n'));
        var (second, price) = (Wk.get_item_list[1], Wk.get_item_list_price[1]);
        if (hand == Hand.Mouse)
            Click(NameOf(second), NameOf(second), "＋１", "－１", "決定", "購入する", "購入する");
        else
            game.Press(hand, "Enter Down Enter Right Left Enter Right Enter Left Enter"); // from the tabs to the goods
        game.StepUntil("購入しました。", 60);
        Assert.Equal("選び終えたら、右の「購入する」へ。", game.Core.notify_draw_mes);
        Assert.Equal((Purse, 0), (Gold, Have(second)));
        Assert.Equal(5, game.Text.Split('\n').Count(static line => line == "装備できない"));
        game.Step(30);
        Confirm("購入しました。");
        Assert.Equal((Purse - price, 1), (Gold, Have(second)));
        game.Step(30);

        Back();
        Open(Sells);
        if (hand == Hand.Mouse)
            Click("武器", NameOf(second), "決定", "売却する", "売却する");
        else
            game.Press(hand, "E Enter Enter Enter Right Enter Left Enter");
        game.StepUntil("売却しました。", 60);
        Assert.DoesNotContain("売却", game.Core.notify_draw_mes); // he knows by now
        game.Step(30);
        Confirm("売却しました。");
        Assert.Equal((Purse - price + GDAT.item_price_tbl[second] / 2, 0), (Gold, Have(second)));
        Back();

        void Confirm(string text, string keys = "Enter")
        {
            if (hand == Hand.Mouse)
                Click(text);
            else
                game.Press(hand, keys);
        }

        void Back()
        {
            if (hand == Hand.Mouse)
                game.Click(1080, 574);
            else
                game.Press(hand, "X X"); // by the tabs
            game.Step(30);
            Assert.False(Bridge.Instance.IsActive);
        }
    }

    [Fact]
    public void The_goods_are_seen_until_the_field_is_there_again()
    {
        Open(Buys);
        var isEmpty = false;
        game.Runtime.AfterCameras += _ => isEmpty |= game.App.menuBackDrawFlg && !Bridge.Instance.IsRunning;
        game.Hold(Key.X);
        game.StepUntil(() => !game.App.menuBackDrawFlg, 20);
        Assert.False(isEmpty); // there was more than the backdrop in each picture
    }

    [Fact]
    public void Who_wears_what_is_offered_sees_that_it_changes_nothing()
    {
        Open(Buys, 2, goods: Weapons);
        game.Variables[Hensu.Weapon] = (short)Wk.get_item_list[0];
        Leave();
        Open(Buys, 2, goods: Weapons);
        var panel = FightPicture.Parts(Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu_Base))!.Object, "cha_waku")[0];
        Assert.All(["ATK", "DEF", "INT", "MND", "SPD"], value => Assert.Equal("+0", FightPicture.Text(panel, value + "/TEXT2") + FightPicture.Text(panel, value + "/number_TEXT1")));
    }

    /// <summary>For a moment their values stood there, all of them 0.</summary>
    [Fact]
    public void The_panels_of_the_party_compare_nothing_where_things_are_sold()
    {
        game.Core.shop_req(game.App, Sells, 0, 0, 1, 0, false);
        game.StepUntil("所持", 60);
        Assert.Contains("CHG", game.Text);
        Assert.DoesNotContain("MND", game.Text);
    }

    /// <summary>There were zeros for a moment, also of those who cannot wear what is selected.</summary>
    [Fact]
    public void The_panels_of_the_party_compare_from_the_first_picture_on()
    {
        Open(Sells);
        game.Hold(Key.E);
        game.StepUntil("MND", 10);
        Assert.Contains("装備できない", game.Text);
    }

    [Theory]
    [InlineData(0)] // it is selected already
    [InlineData(1)]
    public void Keys_go_on_where_the_mouse_has_pointed(int place)
    {
        SetGold(50_000);
        Open(Buys, 2, goods: Weapons);
        game.Press(Hand.Keys, "Right Right"); // to the button
        var goods = NameOf(Wk.get_item_list[place]);
        var row = ViewBase.GetScreenRect(game.Find(goods).Rect, isReverseY: true).Center;
        game.MoveMouse(row.X, row.Y);
        game.Press(Hand.Keys, "Enter");
        Assert.Contains("いくつ購入しますか？", game.Text);
        game.Press(Hand.Keys, "X X"); // to the tabs
        Click("防具");
        Assert.Empty(FightPicture.Parts(Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu_ComTab))!.Object, "CursorF"));
    }

    /// <summary>A button of the screen, then an answer, where the cursor begins at another one.</summary>
    [Fact]
    public void Enter_presses_the_button_that_the_mouse_has_come_to()
    {
        SetGold(50_000);
        game.Press(Hand.Keys, "Up"); // it shows its cursor
        Open(Buys, 2, goods: Weapons);
        game.Press(Hand.Keys, "Enter Enter Enter"); // from the tabs to the goods, and one of them
        foreach (var said in (string[])["購入しますか？", "購入しました。"])
        {
            var button = ViewBase.GetScreenRect(game.Find("購入する").Rect, isReverseY: true).Center;
            game.MoveMouse(button.X, button.Y);
            game.Press(Hand.Keys, "Enter");
            game.StepUntil(said, 60);
        }
    }

    /// <summary>Keys choose what is marked, so that must be in view, whatever moves it.</summary>
    [Theory]
    [InlineData(640, 300)]
    [InlineData(300, 20)] // above the list
    public void The_wheel_takes_the_cursor_of_the_keys_along(int mouseX, int mouseY)
    {
        for (var item = 0; item < 30; item++)
            game.Core.item_set(game.App, item, 1, 0);
        Open(Sells);
        game.MoveMouse(mouseX, mouseY);
        game.Press(Key.Down);
        game.Step(10);
        var view = Enumerable.Range(0, Driver.AllLayerCount).Select(static layer => Driver.GetView(layer)).OfType<Menu01_itemShop_View>().Single();
        for (var turn = 0; turn < 6; turn++)
        {
            game.Runtime.Input.Post(new InputEvent(InputEventKind.Wheel) { Place = new(0, -1) });
            game.Step(20);
        }
        Assert.True(Driver.KeyInputFlag);
        Assert.InRange(view.Top, 2, view.m_Selected);
    }

    /// <summary>A click takes what lies under the mouse, so that has to be lit.</summary>
    [Fact]
    public void What_the_wheel_brings_under_the_mouse_is_selected()
    {
        for (var item = 0; item < 30; item++)
            game.Core.item_set(game.App, item, 1, 0);
        Open(Sells);
        game.MoveMouse(640, 300);
        game.Step(10);
        var view = Enumerable.Range(0, Driver.AllLayerCount).Select(static layer => Driver.GetView(layer)).OfType<Menu01_itemShop_View>().Single();
        var (selected, top) = (view.m_Selected, view.Top);
        game.Runtime.Input.Post(new InputEvent(InputEventKind.Wheel) { Place = new(0, -2) });
        game.Step(60);
        Assert.NotEqual(top, view.Top);
        Assert.Equal(selected + view.Top - top, view.m_Selected);

        game.Press(Hand.Keys, "Down Down");
        var chosen = view.m_Selected;
        game.Press(Hand.Keys, "Enter");
        Assert.Contains("いくつ売却しますか？", game.Text);
        game.Click(640, 300, button: MouseButton.Right);
        game.Step(60);
        Assert.DoesNotContain("いくつ売却しますか？", game.Text);
        Assert.Equal(chosen, view.m_Selected); // the wheel was turned before the keys
    }

    [Fact]
    public void After_clicks_on_the_amount_Enter_settles_it()
    {
        SetGold(50_000);
        Open(Buys, 2, goods: Weapons);
        Click(NameOf(Wk.get_item_list[0]), "＋１", "＋１");
        var button = ViewBase.GetScreenRect(game.Find("＋１").Rect, isReverseY: true).Center;
        game.MoveMouse(button.X + 3, button.Y); // his hand leaves it
        game.Press(Hand.Keys, "Enter");
        Assert.DoesNotContain("いくつ購入しますか？", game.Text);
        Assert.Equal(3, new RoREZ.Info.Item().GetShopBuyNum(0));
    }

    /// <summary>Sets how many of an entry are wanted, as the dialog does.</summary>
    static void Choose(EPrefab screen, int count) => Bridge.Instance.SendCommand(ECommand.ShopBuyNumSet, screen, [count]);

    [Fact]
    public void What_is_chosen_stays_while_the_player_looks_at_other_tabs()
    {
        Open(Buys, goods: Weapons);
        var armour = Array.FindIndex(Wk.get_item_list, static item => item >= ItemNumbers.Armour);
        (Wk.get_item_list_price[0], Wk.get_item_list_price[armour], Wk.get_item_list_price[armour + 1]) = (100, 30, 20);
        SetGold(240);
        Bridge.Instance.SendCommand(ECommand.ItemLIstUpdate, EPrefab.Menu01_ItemBuguShop);
        Choose(EPrefab.Menu01_ItemBuguShop, 2);
        Click("防具");
        Choose(EPrefab.Menu01_ItemBuguShop, 1);
        Assert.Contains("\n230\n", game.Text);
        Click(NameOf(Wk.get_item_list[armour + 1]));
        Click("ＧＯＬＤが足りないため、購入できません。"); // it would do for that alone
        Click("武器");
        Assert.Contains("\n230\n", game.Text);
        Assert.Equal((2, 1), (game.App.saveShopBuyCountList![0], game.App.saveShopBuyCountList[armour]));
        game.Click(1080, 574); // back
        game.Step(30);
        Assert.False(Bridge.Instance.IsActive);
        Assert.Equal("まだ、購入していません", game.Core.notify_draw_tit);
        Open(Buys, goods: Weapons);
        Assert.Equal((0, false), (new RoREZ.Info.Item().GetTotalGold(), new RoREZ.Info.Item().IsShopBuyNumCheck()));
    }

    [Fact]
    public void The_general_store_runs_out()
    {
        const int Chip = 306, Purse = 50_000;
        SetGold(Purse);
        var had = Have(Chip);
        Open(Buys, level: 1);
        var price = Wk.get_item_list_price[Array.IndexOf(Wk.get_item_list, Chip)];
        Click("ＳＣ", NameOf(Chip));
        if (new RoREZ.Info.Item().GetTotalGold() == 0)
            Click(NameOf(Chip));
        Click("決定", "購入する", "購入する", "購入しました。");
        Assert.Equal((Purse - price, had + 1), (Gold, Have(Chip)));
        Click(NameOf(Chip));
        Assert.Contains("この商品は次回入荷予定です。", game.Text);
    }

    [Fact]
    public void Half_the_price_is_paid_for_what_is_sold()
    {
        const int Revival = 13;
        var paid = 3 * (GDAT.item_price_tbl[Revival] / 2);
        SetGold(0);
        game.Core.item_set(game.App, Revival, 5, 0);
        Open(Sells);
        var list = (Menu01_itemShop_View)Driver.GetView(1)!;
        game.Press(Hand.Keys, "Right Left"); // to the goods
        for (var steps = 0; steps < 20 && !game.Text.Contains(game.Core.GetItemDescription(game.App, Revival)[0]!); steps++)
            game.Press(Hand.Keys, "Down");
        var place = (list.Top, list.m_Selected);
        Assert.True(list.Top > 0);
        Choose(EPrefab.Menu01_itemShop, 3);
        Assert.Contains($"\n{paid}\n", game.Text);
        Click("売却する", "売却する", "売却しました。");
        Assert.Equal((paid, 2, place), (Gold, Have(Revival), (list.Top, list.m_Selected)));
    }

    [Theory] // what is asked for, of which shop; what the party is told
    [InlineData(Buys, 0, "ＧＯＬＤが足りないため、購入できません。")]
    [InlineData(Coins, 999, "闘技コインが足りないため、交換できません。")]
    public void Too_little_money_is_told_before_anything_is_taken(int kind, int shop, string text)
    {
        SetGold(19);
        game.Core.SetGuildCoin(game.App, 19);
        foreach (var item in Enumerable.Range(0, ItemNumbers.Weapons))
            game.Core.item_set(game.App, item, 0, 0);
        Open(kind, shop);
        Click(NameOf(Wk.get_item_list[0]));
        Assert.Contains(text, game.Text);
        Assert.DoesNotContain("装備できない", game.Text);
        Click(text);
        Click(kind == Coins ? "交換する" : "購入する");
        Assert.Contains("選択されたアイテムがありません。", game.Text);
        Assert.Equal((19, 19, 0), (Gold, game.Core.GetGuildCoin(game.App), Have(Wk.get_item_list[0])));
    }

    [Fact]
    public void Stones_are_spent_from_the_main_menu_which_comes_back()
    {
        game.Core.kakin_dat_set(game.App, 500, 0);
        game.Core.TopMenuInit(game.App);
        game.Step(90);
        game.Click(500, 300); // the menu is explained
        game.Step(30);
        Click("ショップ", "ＯＫ", "データ 2", "データ 2", "はい");
        game.StepUntil("セーブしました。", 60);
        game.Step(20);
        Click("セーブしました。", "希少品交換");
        var (item, price) = (Wk.get_item_list[0], Wk.get_item_list_price[0]);
        var had = Have(item);
        Click(NameOf(item), "決定", "交換する", "交換する");
        Assert.Contains("交換しました。", game.Text);
        Assert.Equal((500 - price, had + 1), (game.Core.kakin_dat_get(game.App), Have(item)));
        Click("交換しました。");
        game.Click(1080, 574);
        game.Step(30);
        Assert.Contains($"\n{500 - price}\n", game.Text);
        Assert.Contains("秘密のお部屋", game.Text);
        game.Press(Hand.Keys, "Right Down"); // keys go on where the mouse was
        Assert.Contains("ルーレットカードで", game.Text);
        game.Press(Hand.Keys, "X");
        game.Step(30);
        Assert.Equal((true, 0), (Driver.IsInteractable(0) && !Driver.IsSleepLayer(0), (int)game.App.kakin_shop_flg));
        game.Press(Hand.Keys, "X");
        game.StepUntil(() => game.App.gamPha == Pha.Field && !Bridge.Instance.IsActive, 120);
    }
}
