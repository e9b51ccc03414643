using ITEMSTR;
using RoREZ;
using RoREZ.Elements;
using RoREZ.Examples;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Rows of items, gear, skills, goods and prizes, in the templates that all screens include.</summary>
public class ListRowTests
{
    /// <summary>A row of any kind, filled with the largest figures that it may have to show.</summary>
    sealed class Row : UiElementsBaseList
    {
        Action<int>? show;

        protected override void OtherInit()
        {
            if (SkillListButton.Fits(Mapper))
                ShowSkills(new SkillListButton(Mapper));
            else if (Has("rare_icon") && Has("param1"))
                ShowGearPrizes(new BuguListButtonGatya(Mapper));
            else if (Has("rare_icon"))
                ShowPrizes(new ItemListButtonGatya(Mapper));
            else if (Has("soldout") && Has("param1"))
                ShowGearForSale(new BuguListButtonShop(Mapper));
            else if (Has("soldout"))
                ShowItemsForSale(new ItemListButtonShop(Mapper));
            else if (Has("param1"))
                ShowGear(new BuguListButton(Mapper));
            else
                ShowItems(new ItemListButton(Mapper));
        }

        bool Has(string part) => Mapper.TryFind(part) != null;

        public void Show(int entry) => show!(entry);

        static string ItemName(int entry) => ISTR.item_nam_tbl[entry];

        static string GearName(int entry) => ISTR.item_nam_tbl[ItemNumbers.Weapons + entry % (ItemNumbers.Accessories - ItemNumbers.Weapons)];

        void ShowItems(ItemListButton row) => show = entry =>
        {
            row.SetName(ItemName(entry));
            row.SetHaveValue(99 - entry % 2);
            row.SetEquipIcon(entry % 3 == 0);
            row.SetActive(entry % 5 == 0);
            row.SetGrayDown(entry % 7 == 0);
        };

        void ShowGear(BuguListButton row) => show = entry =>
        {
            row.SetName(GearName(entry));
            row.SetHaveValue(99);
            row.SetEquipIcon(true);
            row.SetParamName("攻撃力");
            row.SetParamNum(9999 - entry);
            row.SetGrayDown(entry % 7 == 0);
        };

        void ShowItemsForSale(ItemListButtonShop row) => show = entry =>
        {
            row.SetName(ItemName(entry));
            row.SetHaveValue(99);
            row.SetGold(9_999_999 - entry);
            row.SetMoneyIcon(entry % 3);
            row.SetBuyValue(99);
            row.SetStockActive(true);
            row.SetStockNum(99);
            row.SetGrayDown(entry % 7 == 0);
        };

        void ShowGearForSale(BuguListButtonShop row) => show = entry =>
        {
            row.SetName(GearName(entry));
            row.SetHaveValue(99);
            row.SetParamName("攻撃力");
            row.SetParamNum(9999 - entry);
            row.SetGold(9_999_999 - entry);
            row.SetBuyValue(99);
            row.SetSoldOut(entry % 4 == 0);
        };

        void ShowPrizes(ItemListButtonGatya row) => show = entry =>
        {
            row.SetName(ItemName(entry));
            row.SetRarity(1 + entry % 4);
            row.SetItemNokori(999 - entry, 999);
        };

        void ShowGearPrizes(BuguListButtonGatya row) => show = entry =>
        {
            row.SetName(GearName(entry));
            row.SetParamName("攻撃力");
            row.SetParamNum(9999 - entry);
            row.SetRarity(1 + entry % 4);
            row.SetItemNokori(999 - entry, 999);
        };

        void ShowSkills(SkillListButton row) => show = entry =>
        {
            row.SetName(ISTR.skill_name_tbl[entry % ISTR.skill_setumei_tbl.Length], false);
            row.SetMP(999 - entry);
            row.SetTuyosa(999 - entry, 1 + entry % 9);
            row.SetTime(100 + entry, false);
            row.SetActive(true);
            row.SetSkillLock(entry % 2 == 0);
            for (var slot = 0; slot < 4; slot++)
            {
                row.SetStoneNeedNum("99", slot, isNeed: true);
                row.SetUseRankData(slot, null, 99);
            }
            row.GetGrayDownData();
            row.SetGrayDown(entry % 7 == 0);
            row.SetCursor(entry % 5 == 0);
        };
    }

    [Theory]
    [InlineData("item-row")]
    [InlineData("gear-row")]
    [InlineData("item-shop-row")]
    [InlineData("gear-shop-row")]
    [InlineData("item-prize-row")]
    [InlineData("gear-prize-row")]
    [InlineData("skill-row")]
    [InlineData("skill-learn-row")]
    public void A_long_list_has_room_for_the_longest_names_and_scrolls_without_allocating(string fragment)
    {
        const int Entries = 200;
        using var names = new LongestNames();
        using var stage = new UiSharedStage($"""
            <include fragment="scroll-list" left="80" width="624" top="60" height="420">
              <part path="list/select"><include fragment="{fragment}" name="row"/></part>
            </include>
            """);
        var row = stage.Page.GetElement<Row>("list/select/row");
        var list = new UiScrollListV<Row>(stage.Page, row, row.Root, Entries, -1);
        list.Make(Entries, static (made, entry) => made.Show(entry));
        stage.Step(2);

        var texts = new List<UiText>();
        list.ScrollRect.Object.CollectInTree(texts);
        Assert.NotEmpty(texts);
        Assert.Empty(texts.Where(static text => text.RenderedSize.X > text.Rect.Width + 0.5f).Select(static text => $"{text.Object.Name} '{text.Text}' {text.RenderedSize.X} > {text.Rect.Width}"));

        Scroll();
        Assert.Equal(0, Allocated.Least(Scroll));

        void Scroll()
        {
            for (var entry = 0; entry <= Entries - list.ItemInView; entry++)
            {
                list.SnapScroll.SetIndex(entry, false);
                stage.Step();
                list.Run();
            }
        }
    }

    static UiSharedStage Stage(string fragment) => new($"""<include fragment="{fragment}" name="row" left="80" width="588" top="60"/>""");

    static string Texts(UiSharedStage stage, params string[] paths)
        => string.Join(' ', paths.Select(path => stage.Page.Get<UiText>(path)).Where(static text => text.Enabled && text.Object.ActiveInTree).Select(static text => text.Text));

    [Fact]
    public void A_row_shows_what_is_selected_greyed_marked_and_worn()
    {
        using var stage = Stage("item-row");
        var row = new ItemListButton(stage.Page);
        var (name, chosen, count) = (stage.Page.Get<UiText>("name/TEXT1"), stage.Page.Get<UiText>("name/TEXT2"), stage.Page.Get<UiText>("category_kosuu/number_TEXT1"));
        var (plain, green, grey) = (name.Color, new Color(0, 0.8f, 0), new Color(0.55f, 0.55f, 0.55f));
        row.SetName("剣");
        row.SetActive(true);
        Assert.Equal((true, "剣", true), (chosen.Object.Active, chosen.Text, row.CursorActImg.Object.Active));
        row.SetKosuuRedDown(true);
        Assert.Equal(green, count.Color);
        row.SetGrayDown(true);
        Assert.Equal((grey, new Color(plain.R / 2, plain.G / 2, plain.B / 2), grey), (count.Color, name.Color, stage.Page.Get<UiImage>("buttonS").Color));
        row.SetGrayDown(false);
        Assert.Equal((Color.White, plain), (count.Color, name.Color));
        foreach (var (zero, shown) in new[] { (0, "0"), (1, "-----"), (2, "---") })
        {
            row.SetHaveValue(0, zero);
            Assert.Equal(shown, count.Text);
        }
        // The template has neither boxes to tick nor ranks.
        row.SetChkBoxIcon(true);
        row.SetRankIcon(2, 3);
        row.SetStoneValue(5);
    }

    [Theory]
    [InlineData(2, 3, "1100", "0011")]
    [InlineData(0, 0, "0000", "1000")]
    [InlineData(4, 1, "1111", "0000")]
    public void Pips_tell_a_rank_and_how_high_it_can_get(int rank, int most, string lit, string unlit)
    {
        var pips = string.Concat(Enumerable.Range(1, 4).Select(static pip => $"""<image name="rank_icon{pip}"/><image name="rank_off_icon{pip}"/>"""));
        using var stage = new UiSharedStage($"""<include fragment="item-row"><node name="RANK_mini"><text name="TEXT1"/>{pips}</node></include>""");
        new ItemListButton(stage.Page).SetRankIcon(rank, most);
        Assert.Equal((lit, unlit), (Shown("rank_icon"), Shown("rank_off_icon")));

        string Shown(string name) => string.Concat(Enumerable.Range(1, 4).Select(pip => stage.Page.Get(name + pip).Active ? '1' : '0'));
    }

    [Fact]
    public void What_has_no_value_shows_dashes()
    {
        using var gear = Stage("gear-row");
        var piece = new BuguListButton(gear.Page);
        foreach (var (set, value, shown) in new (Action<int>, int, string)[]
            { (piece.SetParam, -1, "----"), (piece.SetParam, -5, "-5"), (piece.SetParamNum, -5, "----"), (piece.SetParamNum, 0, "----"), (piece.SetParamNum, 12, "12") })
        {
            set(value);
            Assert.Equal(shown, Texts(gear, "param1/number_TEXT1"));
        }
        piece.SetLv(3); // there are no levels here

        using var magic = Stage("skill-row");
        var skill = new SkillListButton(magic.Page);
        string[] power = ["category_tuyosa/number_TEXT1", "category_tuyosa/bai", "category_tuyosa/number_TEXT2"], time = ["category_time/plus", "category_time/number_TEXT1", "category_time/par"];
        foreach (var (strength, hits, shown) in new[] { (0, 5, " ---"), (80, 1, "80"), (80, 3, "80 × 3") })
        {
            skill.SetTuyosa(strength, hits);
            Assert.Equal(shown, Texts(magic, power));
        }
        foreach (var (wait, isNone, shown) in new[] { (-15, false, "- 15 ％"), (15, true, "---"), (15, false, "+ 15 ％") })
        {
            skill.SetTime(wait, isNone);
            Assert.Equal(shown, Texts(magic, time));
        }
    }

    [Fact]
    public void A_skill_that_is_not_learnt_says_so_and_a_locked_one_tells_what_it_needs()
    {
        using var stage = Stage("skill-learn-row");
        var skill = new SkillListButton(stage.Page);
        string[] names = ["skill_button/TEXT1", "skill_button/TEXT2", "remove/TEXT1", "remove/TEXT2"];
        skill.SetName("炎", false);
        skill.SetLearningText("Lv.5");
        skill.SetActive(false);
        skill.SetCursor(true);
        Assert.Equal("Lv.5", Texts(stage, names));
        skill.SetActive(true);
        skill.SetCursor(true);
        Assert.Equal("炎", Texts(stage, names));
        skill.GetGrayDownData();
        skill.SetGrayDown(true);
        skill.SetActiveName(true);
        Assert.Equal("炎 炎", Texts(stage, names)); // one over the other
        using var ranks = Stage("rank");
        new UiZokuRankData(ranks.Page).SetGrayDown(true);
        Assert.All([stage.Page.Get<UiImage>("skill_icon").Color, ranks.Page.Get<UiText>("TEXT1").Color], static color => Assert.Equal(new Color(0.55f, 0.55f, 0.55f), color));

        skill.SetSkillLock(true);
        skill.SetStoneNeedNum("3", 0, isNeed: false);
        skill.SetUseRankData(2, null, -1);
        skill.SetGrayDown(false);
        Assert.Equal((new Color(0, 0.8f, 0), false, false),
            (stage.Page.Get<UiText>("STONE_1/number_TEXT1").Color, stage.Page.Get("category_rank/rank3").Active, stage.Page.Get("category_mp").Active));
    }

    [Theory]
    [InlineData(UiValueBar.Accept, 0.7f, 0)]
    [InlineData(UiValueBar.Refuse, 0.2f, 0)]
    [InlineData(UiValueBar.RefuseAndClick, 0.2f, 1)]
    public void Whoever_owns_a_slider_accepts_its_value_or_not(int answer, float accepted, int clicks)
    {
        using var stage = new UiSharedStage("""<node name="volume" width="200" height="20"><slider/></node>""");
        var slider = stage.Page.GetElement<UISlider>("volume");
        var (heard, clicked, byGame) = (0, 0, false);
        slider.setPosition(0.2f, false);
        slider.SetButtonClickAction(() => clicked++);
        slider.SetSliderActionSlider(_ =>
        {
            heard++;
            byGame = UiValueBar.ActionCallMake;
            slider.slider.Value = 0.5f; // does not call again
            slider.action_return(answer);
        });
        slider.slider.Value = 0.7f;
        Assert.Equal((accepted, clicks, 1, false), (slider.scroll_posi_old, clicked, heard, byGame));
        slider.setPosition(0.9f, true);
        Assert.True(byGame);
    }

    [Fact]
    public void The_panel_of_a_shop_describes_the_goods_and_adds_up()
    {
        using var game = new GameDriver();
        game.StepUntil(static () => Glb.Wk.game_system != null);
        UiSharedStage.AddTemplate("shop", """<include fragment="shop-panel"/>""");
        var page = UiMapper.Of(uGUIObject.Templates!.Create("shop")!);
        var (items, panel) = (new RoREZ.Info.Item(), new ItemShopInfo(page.GetMapper("item_waku_all"), false, false, false, false));
        panel.SetItem(items, 0);
        Assert.Equal("", Text("category4_kaisuu/TEXT2"));
        panel.SetItem(items, ItemNumbers.Weapons);
        Assert.StartsWith("価格：", Text("category4_kaisuu/TEXT2"));
        Assert.Equal(items.GetItemDescription(ItemNumbers.Weapons)[0], Text("category1_setumei/TEXT1"));

        panel.SetGold(100);
        var face = panel.GetBuyButton!.ActImage!;
        foreach (var (total, isBuy, isGreyed) in new[] { (100, true, false), (101, true, true), (0, true, true), (101, false, false), (0, false, true) })
        {
            panel.SetTotalGold(total, isBuy);
            Assert.Equal(isGreyed, face.Color != Color.White);
        }

        string Text(string path) => page.Get<UiText>(path).Text;
    }

    [Fact]
    public void What_nobody_has_cooked_yet_has_a_picture_but_no_name()
    {
        using var game = new GameDriver();
        game.StepUntil(static () => Glb.Wk.game_system != null);
        UiSharedStage.AddTemplate("dish", """<include fragment="material"/>""");
        var page = UiMapper.Of(uGUIObject.Templates!.Create("dish")!);
        page.GetElement<MaterialRow>("material").Show(new RoREZ.Info.Item(), 0, "", name: "？？？？？");
        Assert.Equal(("？？？？？", true), (page.Get<UiText>("TEXT1").Text, page.Get("item_icon").Active));
    }

    [Fact]
    public void A_chip_adds_up_experience_and_shows_its_price_in_stones()
    {
        var slots = string.Concat(Enumerable.Range(1, 6).Select(static slot => $"""<node name="STONE_mini_{slot}"><image name="stone_icon"/><text name="number_TEXT1"/></node>"""));
        using var stage = new UiSharedStage($"""
            <include fragment="item-row">
              <node name="kyoukaLV">
                <image name="category_frame"/><text name="exp"/><text name="slash"/><text name="number_TEXT1"/><text name="number_TEXT2"/>
              </node>
              {slots}
            </include>
            """);
        var chip = new HoujyuListButton(stage.Page);
        chip.SetExp(30, 100);
        chip.SetExpAdd(20);
        chip.SetExpAdd(5);
        Assert.Equal(("55 100", 55, Bridge.COLOR_LIGHT_BLUE), (Texts(stage, "kyoukaLV/number_TEXT1", "kyoukaLV/number_TEXT2"), chip.GetTotalExp, stage.Page.Get<UiText>("kyoukaLV/number_TEXT1").Color));
        chip.SetStone([0, 2, 0, 1]);
        Assert.Equal("1 2", Texts(stage, [.. Enumerable.Range(1, 6).Select(static slot => $"STONE_mini_{slot}/number_TEXT1")]));
    }
}
