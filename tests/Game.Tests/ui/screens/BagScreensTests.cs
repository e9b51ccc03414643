using Glb;
using RoREZ;
using RoREZ.Config;
using RoREZ.Examples;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>The lists of items and gear, and the screen that uses an item.</summary>
public class BagScreensTests
{
    const int GpOf150 = 4, FullForAll = 15, Sensor = 28;

    /// <summary>Classes for any screen that do nothing.</summary>
    const string Below = "__Below";

    static BagScreensTests() => ScreenRegistry.Add(Below, static () => new QuietView(), static () => new QuietController());

    /// <summary>A game with the example party in which nothing happens but what the screens do.</summary>
    static GameDriver Begin()
    {
        var game = new GameDriver();
        game.GoToTitle();
        ExampleParty.Fill(game.Core);
        game.App.gamPha = Pha.ScreenPreview;
        game.Step();
        return game;
    }

    static void Open(GameDriver game, EPrefab screen, int layer, int phase = 0, params int[] param)
    {
        if (Driver.IsActive)
            Bridge.Instance.RoREZAdd(screen, layer, phase, param);
        else
            Bridge.Instance.RoREZBegin(screen, layer, phase, param);
        game.Step(10);
    }

    /// <summary>Something stands on a layer in the place of a screen that another test looks at.</summary>
    static void StandIn(GameDriver game, EPrefab screen, int layer)
    {
        if (!uGUIObject.Templates!.Has($"screens/{screen}"))
            uGUIObject.Templates.Add($"screens/{screen}", "<screen/>");
        if (Driver.IsActive)
            Bridge.Instance.RoREZAdd(screen, layer, cname: Below);
        else
            Bridge.Instance.RoREZBegin(screen, layer, cname: Below);
        game.Step(3);
    }

    [Fact]
    public void A_portrait_beside_a_list_answers_only_where_it_can_be_chosen()
    {
        using var game = Begin();
        var sounds = new List<int>();
        Open(game, EPrefab.Menu_Base, 4);
        Bridge.Sound.Player = sounds.Add;
        game.Click(300, 590, 4);
        Assert.Empty(sounds);
        Bridge.Instance.SendCommand(ECommand.CockpitSelect, EPrefab.Menu_Base, [1]);
        game.Step(30);
        game.Click(300, 590, 4);
        Assert.Equal([Se.Decide], sounds);
    }

    static int Have(GameDriver game, int item) => game.Core.GetItemHaveNum(game.App, item, false);

    static void Give(GameDriver game, int item, int count) => game.Flags[Flg.Items + item] = (sbyte)count;

    /// <summary>How a player moves down, decides, and turns to "全部使用".</summary>
    static readonly Dictionary<string, (Action<GameDriver> Down, Action<GameDriver> Decide, Action<GameDriver> All, Action<GameDriver> Member)> devices = new()
    {
        ["keyboard"] = (game => game.Press(Key.Down), game => game.Press(Key.Enter), game => game.Press(Key.V), game => game.Press(Key.Enter)),
        ["pad"] = (game => game.Press(PadButton.Down), game => game.Press(PadButton.South), game => game.Press(PadButton.West), game => game.Press(PadButton.South)),
        ["mouse"] = (game => game.Click(300, 152), game => game.Click(300, 152), game => game.Click(660, 276), game => game.Click(130, 430)),
    };

    [Theory]
    [InlineData("keyboard")]
    [InlineData("pad")]
    [InlineData("mouse")]
    public void As_many_as_are_needed_are_used(string device)
    {
        var (down, decide, all, member) = devices[device];
        using var game = Begin();
        Give(game, GpOf150, 3);
        game.Variables[Hensu.Mp] = (short)(game.Variables[Hensu.MaxMp] - 200);
        Open(game, EPrefab.Menu01_item, 2);
        down(game);
        decide(game);
        game.StepUntil("全部使用");
        game.Step(20);
        all(game);
        member(game);
        game.Step(10);
        Assert.Equal((game.Variables[Hensu.MaxMp], 1), (game.Variables[Hensu.Mp], Have(game, GpOf150)));
        Assert.False(Driver.IsDialogRunning);
        Assert.Equal("1", UiMapper.Of(Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu01_ItemUse_Stat))!.Object).Get<UiText>("item_dareni_waku/category_kosuu/number_TEXT1").Text);
        member(game);
        game.StepUntil("すでに最大値なので使用できません！");
        Assert.Equal(1, Have(game, GpOf150));
    }

    [Fact]
    public void Who_wants_to_heal_in_the_menu_reads_once_that_fights_end_with_all_points()
    {
        const int Capsule = 0;
        using var game = Begin();
        Open(game, EPrefab.Menu01_item, 2);
        var list = (Menu01_item_View)Driver.GetView(2)!;
        while (list.SelectItemId != Capsule)
            game.Press(Key.Down);
        foreach (var isNews in (ReadOnlySpan<bool>)[true, false])
        {
            game.Press(Key.Enter);
            game.StepUntil("メニューからは使用できないアイテムです。");
            Assert.Equal(isNews, game.Text.Contains("戦闘が終わるたびに、全員のＨＰが全回復します。", StringComparison.Ordinal));
            game.Step(30);
            game.Press(Key.Enter);
            game.Step(30);
        }
    }

    [Fact]
    public void The_last_piece_leads_back_to_the_list()
    {
        using var game = Begin();
        Give(game, GpOf150, 1);
        game.Variables[Hensu.Mp] = 0;
        Open(game, EPrefab.Menu01_item, 2);
        var list = (Menu01_item_View)Driver.GetView(2)!;
        var entries = list.ItemMax;
        game.Press(Key.Down);
        game.Press(Key.Enter);
        game.StepUntil("全部使用");
        game.Step(20);
        game.Press(Key.Enter);
        game.StepUntil("ジンアンプルを使い切りました。");
        game.Step(30);
        game.Press(Key.Enter);
        game.StepUntil(() => !Bridge.Instance.IsContainPrefab(EPrefab.Menu01_ItemUse_Stat));
        game.Step(10);
        game.Press(Key.Down);
        Assert.Equal((entries - 1, 2), (list.ItemMax, list.m_Selected));
    }

    /// <summary>Opens the list and chooses an item with the keyboard.</summary>
    static void Choose(GameDriver game, int item)
    {
        Open(game, EPrefab.Menu01_item, 2);
        var list = (Menu01_item_View)Driver.GetView(2)!;
        while (list.SelectItemId != item)
            game.Press(Key.Down);
        game.Press(Key.Enter);
        game.StepUntil(() => Bridge.Instance.IsContainPrefab(EPrefab.Menu01_ItemUse_Stat));
        game.Step(30);
    }

    [Fact]
    public void An_item_that_needs_nobody_asks_first()
    {
        using var game = Begin();
        Give(game, Sensor, 5);
        Choose(game, Sensor);
        Assert.Contains("このアイテムを使用しますか？", game.Text);
        game.Press(Key.Enter); // やめる
        game.Step(20);
        Assert.Equal((5, false), (Have(game, Sensor), Bridge.Instance.IsContainPrefab(EPrefab.Menu01_ItemUse_Stat)));
        game.Press(Key.Enter);
        game.Step(40);
        game.Press(Key.Left);
        game.Press(Key.Enter);
        game.StepUntil(() => Driver.IsDialogRunning);
        game.Step(40);
        game.Press(Key.Enter);
        game.Step(40);
        Assert.Equal((4, false), (Have(game, Sensor), Bridge.Instance.IsContainPrefab(EPrefab.Menu01_ItemUse_Stat)));
        Assert.True(Driver.IsInteractable(2));
    }

    [Fact]
    public void One_piece_may_help_everybody()
    {
        using var game = Begin();
        game.Variables.AsSpan(Hensu.Mp, 6).Fill(1);
        Choose(game, FullForAll);
        game.Press(Key.Enter);
        Assert.Equal(game.Variables[Hensu.MaxMp..(Hensu.MaxMp + 6)], game.Variables[Hensu.Mp..(Hensu.Mp + 6)]);
    }

    [Fact]
    public void Each_kind_of_item_in_battle_keeps_its_place()
    {
        using var game = Begin();
        StandIn(game, EPrefab.Btl00_TOP, 0);
        Open(game, EPrefab.Menu01_item, 1, Item.ComposePhase(0, EItemView.Battle, GpOf150));
        var list = (Menu01_item_View)Driver.GetView(1)!;
        Assert.Equal(GpOf150, list.SelectItemId);
        list.Selected(0);
        list.Selected(2);
        var chosen = list.SelectItemId;
        Bridge.Instance.SendCommand(ECommand.TabSelect, 1, [4, (int)EComTab.ItemBattle]);
        Assert.Equal((RoREZ.Info.Item.EItemType.BattleSuppliesAttack, 0), (list.m_ItemType, list.m_Selected));
        Bridge.Instance.SendCommand(ECommand.TabSelect, 1, [1, (int)EComTab.ItemBattle]);
        Assert.Equal(chosen, list.SelectItemId);
    }

    /// <summary>Some clothes have pockets for special skills; a bell has none.</summary>
    [Theory]
    [InlineData(EPrefab.Menu01_ItemBugu, EItemView.MenuEquip, Hensu.Armour, 237, true)]
    [InlineData(EPrefab.Menu01_item, EItemView.MenuEquipAce, Hensu.Accessory, 270, false)]
    public void Only_gear_that_makes_room_for_special_skills_takes_them_along(object screen, object view, int slot, int gear, bool takesThem)
    {
        const int SecondTab = 2;
        using var game = Begin();
        var skills = new RoREZ.Info.Skill();
        game.Variables[slot] = (short)gear;
        ExampleParty.SetExtraSkills(game.Core);
        var cost = skills.GetSelectExSkillTotalCost(0);
        Assert.InRange(cost, skills.GetUseExSkillCost(0) - 9, skills.GetUseExSkillCost(0));

        Open(game, (EPrefab)screen, 2, (int)(EItemView)view, SecondTab);
        game.Press(Key.Enter); // 装備を外す
        game.Step(40);
        Assert.Equal(takesThem, game.Text.Contains("コストオーバー"));
        if (takesThem)
            game.Press(Hand.Keys, "Left Enter");
        game.Step(40);

        Assert.NotEqual(gear, game.Variables[slot]);
        Assert.Equal(takesThem ? 0 : cost, skills.GetSelectExSkillTotalCost(0));
    }

    /// <summary>From where a list is opened: the screens below it, all asleep, its layer and phase, and who is awake when the player has left it.</summary>
    public static readonly TheoryData<string, (EPrefab Screen, int Layer)[], int, int, EPrefab[]> Openers = new()
    {
        { "main menu", [(EPrefab.Menu00_TOP, 0)], 2, (int)EItemView.Menu, [EPrefab.Menu00_TOP] },
        { "command in battle", [(EPrefab.Btl00_TOP, 0)], 1, (int)EItemView.Battle, [EPrefab.Btl00_TOP] },
        { "found in battle", [(EPrefab.Btl07_Result, 4)], 5, (int)EItemView.DropDetail, [EPrefab.Btl07_Result] },
        { "farm", [(EPrefab.Menu06_Hatake, 2), (EPrefab.Btl07_Result01, 4)], 5, (int)EItemView.DropHatake, [EPrefab.Menu06_Hatake, EPrefab.Btl07_Result01] },
        { "pass", [(EPrefab.Menu12_BtlPass00, 2), (EPrefab.Btl07_Result01, 4)], 5, (int)EItemView.DropHatake, [EPrefab.Menu12_BtlPass00, EPrefab.Btl07_Result01] },
        { "trophies", [(EPrefab.Menu06_Trophy, 1), (EPrefab.Btl07_Result01, 4)], 5, (int)EItemView.DropTrophy, [EPrefab.Menu06_Trophy, EPrefab.Btl07_Result01] },
        { "box of prizes", [(EPrefab.Menu11_ShopGatya_Top, 1)], 2, ItemListMode.GatyaList * 100 + (int)EItemView.Gatya, [EPrefab.Menu11_ShopGatya_Top] },
        { "drawn prizes", [(EPrefab.Menu11_ShopGatya_Top, 1)], 3, (int)EItemView.GatyaResult, [EPrefab.Menu11_ShopGatya_Top] },
        { "reward of a quest", [(EPrefab.Menu_Base, 1), (EPrefab.Menu08_Quest, 2)], 3, (int)ECall.QuestReward, [EPrefab.Menu_Base, EPrefab.Menu08_Quest] },
        { "status", [(EPrefab.Menu00_TOP, 0), (EPrefab.Menu04_Status_00, 1), (EPrefab.Menu03_Equip, 2)], 3, (int)EItemView.MenuEquipAce,
            [EPrefab.Menu00_TOP, EPrefab.Menu04_Status_00, EPrefab.Menu03_Equip] },
    };

    [Theory]
    [MemberData(nameof(Openers))]
    public void Leaving_a_list_leads_back_to_where_it_was_opened(string from, (EPrefab Screen, int Layer)[] below, int layer, int phase, EPrefab[] awake)
    {
        using var game = Begin();
        game.Core.GetGatyaItem(game.App, 0);
        foreach (var list in (EPrefab[])[EPrefab.Menu01_item, EPrefab.Menu01_ItemBugu])
        {
            foreach (var (screen, place) in below)
            {
                StandIn(game, screen, place);
                Bridge.Instance.RoREZSleep(place);
            }
            Open(game, list, layer, phase, (int)ETabType.Weapon);
            StandIn(game, EPrefab.Menu_ComTab, layer + 1);
            Bridge.Instance.SendCommand(ECommand.Back, layer);
            game.Step(20);
            Assert.Equal((from, list, string.Join(", ", awake)),
                (from, list, string.Join(", ", Driver.GetActiveLayerList(isExcludeDialog: true)!.Select(Driver.GetPrefab))));
            Bridge.Instance.RoREZEnd();
            game.Step(10);
        }
    }

    [Theory]
    [InlineData(ItemListMode.GatyaList * 100 + (int)EItemView.Gatya)]
    [InlineData((int)EItemView.GatyaResult)]
    public void Prizes_are_listed_under_the_sign_of_the_draw(int phase)
    {
        const int Draw = 50;
        using var game = Begin();
        game.Core.GetGatyaItem(game.App, 0);
        foreach (var list in (EPrefab[])[EPrefab.Menu01_item, EPrefab.Menu01_ItemBugu])
        {
            Open(game, list, 2, phase, (int)ETabType.Weapon);
            Assert.Same(RoREZ.Parts.UiPattern.GetSprite("set_011", Draw),
                UiMapper.Of(Driver.GetView(2)!.Object).Get<UiImage>("menu_icon/title_icon").Sprite);
            Bridge.Instance.RoREZEnd();
            game.Step(10);
        }
    }

    [Fact]
    public void A_long_list_scrolls_without_allocating()
    {
        using var game = Begin();
        Wk.get_item_list = [.. Enumerable.Range(0, 200).Select(static place => place % 16)];
        Wk.get_item_list_num = Wk.get_item_list_price = Wk.get_item_list_add = Wk.get_item_list_shop_hensu_idx = [.. Wk.get_item_list];
        Wk.get_item_list_cnt = Wk.get_item_list.Length;
        Open(game, EPrefab.Menu01_item, 2, (int)ECall.QuestReward);
        var list = (Menu01_item_View)Driver.GetView(2)!;
        Assert.Equal(200, list.ItemMax);
        Bridge.Sound.Player = static _ => { }; // every sound has a voice of its own
        game.Hold(Key.Down);
        game.Step(200);
        var before = list.m_Selected;
        Assert.Equal(0, Allocated.Least(() => game.Step(20)));
        Assert.NotEqual(before, list.m_Selected);
    }

    [Fact]
    public void Looking_at_equipment_changes_nobody()
    {
        using var game = Begin();
        game.Core.SetShowChara(game.App, 0);
        short[] before = [.. game.Variables];
        foreach (var (screen, phase, tab) in new[]
        {
            (EPrefab.Menu01_ItemBugu, EItemView.MenuEquip, 1), (EPrefab.Menu01_ItemBugu, EItemView.MenuEquip, 2), (EPrefab.Menu01_item, EItemView.MenuEquipAce, 2),
        })
        {
            Open(game, screen, 2, (int)phase, tab);
            for (var row = 0; row < 12; row++)
            {
                game.Press(Key.Down);
                Assert.Equal(before, game.Variables);
            }
            Bridge.Instance.RoREZEnd();
            game.Step(10);
        }
    }
}
