using Glb;
using RoREZ;
using RoREZ.Config;
using RoREZ.Menu11_ShopRoulette;
using RoREZ.Utility;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Where premium stones, tickets and cards are spent: the box of prizes, the secret room, the roulette.</summary>
public sealed class PrizeScreensTests : IDisposable
{
    const int FirstChapter = 1;

    readonly GameDriver game = new();

    public PrizeScreensTests()
    {
        game.GoTo(3, 13, 18);
        game.Variables[Hensu.Features] = FirstChapter;
        game.Core.GatyaBoxReset(game.App, 0);
        game.Core.TopMenuInit(game.App);
        game.Step(90);
        game.Click(500, 300); // the menu is explained
        game.Step(30);
        Click("ショップ", "ＯＫ", "データ 2", "データ 2", "はい");
        game.StepUntil("セーブしました。", 60);
        game.Step(20);
        Click("セーブしました。");
    }

    public void Dispose() => game.Dispose();

    int Stones => game.Core.kakin_dat_get(game.App);

    static string Awake => string.Join(", ", Driver.GetActiveLayerList(isExcludeDialog: true)!.Select(Driver.GetPrefab));

    void Own(int tickets, int stones)
    {
        game.Core.AddTicket(game.App, tickets - game.Core.GetTicket(game.App));
        game.Core.item_set(game.App, ItemNumbers.Tickets, tickets, 0);
        game.Core.kakin_dat_set(game.App, stones, 0);
    }

    void MakeRoom()
    {
        for (var item = 0; item < ItemNumbers.Tickets; item++)
            game.Core.item_set(game.App, item, 0, 0);
    }

    void Click(params ReadOnlySpan<string> texts)
    {
        foreach (var text in texts)
        {
            game.Click(text);
            game.Step(30);
        }
    }

    /// <summary>Opens a screen with keys, or with clicks on what says the texts.</summary>
    void Do(Hand hand, string keys, params ReadOnlySpan<string> texts)
    {
        if (hand == Hand.Mouse)
            Click(texts);
        else
            game.Press(hand, keys);
    }

    void Back(Hand hand)
    {
        if (hand == Hand.Mouse)
            game.Click(1080, 574);
        else
            game.Press(hand, Key.X);
        game.Step(30);
    }

    /// <summary>Two pages, the first time.</summary>
    /// <summary>If there is one: menus explain one thing at a time.</summary>
    void ReadExplanation(Hand hand)
    {
        game.Step(30);
        for (var page = 0; page < 2 && RoREZ.Driver.IsDialogRunning; page++)
            if (hand == Hand.Mouse)
                game.Click(568, 320, 30);
            else
                game.Press(hand, "Enter");
        game.Step(30);
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Every_door_leads_in_and_out_again(Hand hand)
    {
        if (hand != Hand.Mouse)
            game.Press(hand, "Up Up"); // the first key only shows the cursor
        Do(hand, "Right Enter", "アイテム錬成");
        Assert.Equal("Menu11_ShopGatya_Top", Awake);
        Do(hand, "Down Enter", "錬成について");
        Assert.Contains("■【アイテム錬成】■", game.Text);
        Back(hand);
        Do(hand, "Right Enter", "排出リスト");
        Assert.Equal("Menu01_ItemBugu, Menu_ComTab", Awake);
        Back(hand);
        if (hand != Hand.Mouse && Awake != "Menu11_ShopGatya_Top")
            Back(hand); // keys go to the tabs first
        Assert.Equal("Menu11_ShopGatya_Top", Awake);
        Back(hand);
        Assert.Equal("Menu11_Shop", Awake);

        Do(hand, "Down Enter", "ルーレット");
        ReadExplanation(hand);
        Assert.Equal("Menu11_ShopRoulette", Awake);
        Back(hand);
        Do(hand, "Left Enter", "秘密のお部屋");
        Assert.Equal("Menu11_ShopHimitu", Awake);
        Do(hand, "C", "説 明");
        Assert.Contains("【秘密のお部屋】とは？", game.Text);
        Back(hand);
        Assert.Equal("Menu11_ShopHimitu", Awake);
        Back(hand);
        Assert.Equal("Menu11_Shop", Awake);
        Back(hand);
        Assert.StartsWith("Menu00_TOP", Awake);
    }

    [Fact]
    public void Eleven_prizes_for_a_thousand_stones_and_the_list_tells_what_is_left()
    {
        MakeRoom();
        Own(tickets: 9, stones: 1000);
        Click("アイテム錬成", "１０＋１回錬成する");
        Assert.Contains("(契刻石1000個消費)", game.Text);
        game.Click("錬成する");
        game.StepUntil(() => Awake == "Menu01_ItemBugu, Menu_ComTab", 500);
        Assert.Equal((9, 0, 11), (game.Core.GetTicket(game.App), Stones, Wk.get_item_list_cnt));
        game.Step(30);
        Back(Hand.Mouse);
        Assert.Equal("Menu11_ShopGatya_Top", Awake);
        Assert.Contains("\n0\n9\n", game.Text);

        Click("排出リスト");
        var prize = Enumerable.Range(0, 46).First(row => game.Core.GetGatyaBoxItemNum(game.App, 0, row) == 3 && Wk.get_item_list[row] < ItemNumbers.Armour);
        while (!game.Text.Contains("(3/100)"))
            game.Press(Key.Down);
        Assert.Contains("『出現確率　3.000％(3/100)』", game.Text);
        Assert.Contains(game.Core.GetItemName(game.App, Wk.get_item_list[prize]), game.Text);
        Back(Hand.Mouse);

        Own(tickets: 10, stones: 0);
        Bridge.Instance.SendCommand(ECommand.GatyaButtonUpdate, EPrefab.Menu11_ShopGatya_Top);
        Click("１０回錬成する");
        game.Click("錬成する");
        game.StepUntil(() => Awake == "Menu01_ItemBugu, Menu_ComTab", 500);
    }

    [Fact]
    public void Who_is_asked_whether_to_quit_while_the_box_opens_reads_the_question_and_sees_the_rest()
    {
        MakeRoom();
        Own(tickets: 10, stones: 0);
        Click("アイテム錬成", "１０回錬成する");
        game.Click("錬成する");
        game.StepUntil(() => Awake == "Menu11_ShopGatya_Efe");
        game.Step(60);
        Assert.True(AreEffectsSeen());
        game.AskToQuit();
        game.Step(900);
        Assert.False(AreEffectsSeen());
        game.Press(Key.X);
        game.Step(30);
        Assert.True(AreEffectsSeen());
        game.StepUntil(() => Awake == "Menu01_ItemBugu, Menu_ComTab", 500);

        bool AreEffectsSeen() => game.Core.req_efe_idx != 0 && game.Core.gcam_tbl[Layer.Effects]!.Active;
    }

    [Fact]
    public void Who_has_opened_the_box_with_the_mouse_draws_with_the_next_key()
    {
        Own(tickets: 1, stones: 0);
        Click("アイテム錬成");
        game.Press(Hand.Keys, "Enter");
        Assert.Contains("やめておく", game.Text);
    }

    [Fact]
    public void Who_cannot_pay_hears_why_and_keeps_everything()
    {
        Own(tickets: 0, stones: 150);
        Click("アイテム錬成");
        Assert.Equal((Layout.GetFontColor(false), Layout.GetFontColor(true)), (game.Find("100").Color, game.Find("1000").Color));
        Click("１０＋１回錬成する", "契刻石が足りないため、アイテム錬成できません。", "１回錬成する", "やめておく");
        Assert.Equal((150, "Menu11_ShopGatya_Top"), (Stones, Awake));
    }

    [Fact]
    public void Levels_of_the_secret_room_are_bought_and_set()
    {
        const int Row = 3;
        Own(tickets: 0, stones: 950);
        Click("秘密のお部屋", "OFF", "選択された項目はまだ解放されていません。"); // the last row in view
        game.Press(Hand.Keys, "Right Enter Right Right Right Enter"); // two can be paid
        Assert.Contains("項目を解放しました。", game.Text);
        Assert.Contains("\n150\n", game.Text);
        game.Press(Hand.Keys, "Enter");
        Assert.Equal((150, 2, 200), (Stones, game.Core.GetHimituLv(game.App, Row), game.Core.CheatValueGet(game.App, Row)));

        Click("200%"); // one click sets the other side; the next key goes on from there and presses nothing
        Assert.Equal(0, game.Core.CheatValueGet(game.App, Row));
        game.Press(Hand.Keys, "Right Left");
        Assert.Equal(0, game.Core.CheatValueGet(game.App, Row));
        game.Press(Hand.Keys, "Enter");
        Assert.Equal(100, game.Core.CheatValueGet(game.App, Row));
    }

    [Fact]
    public void Who_turns_the_wheel_buys_with_keys_what_he_sees()
    {
        Own(tickets: 0, stones: 400);
        Click("秘密のお部屋");
        game.MoveMouse(300, 250); // beside the buttons
        game.Press(Hand.Keys, "Right");
        for (var turn = 0; turn < 8; turn++)
        {
            game.Runtime.Input.Post(new InputEvent(InputEventKind.Wheel) { Place = new(0, -1) });
            game.Step(20);
        }
        Assert.DoesNotContain(game.Core.GetHimituName(game.App, 0), game.Text);
        game.Press(Hand.Keys, "Enter Enter Enter");
        Assert.Equal([5], Enumerable.Range(0, game.Core.GetHimituMax()).Where(row => game.Core.GetHimituLv(game.App, row) > 0));
    }

    [Fact]
    public void The_roulette_stops_on_the_prize_that_the_party_has_won()
    {
        game.Core.RouletteCntSet(game.App, 1);
        Click("ルーレット");
        ReadExplanation(Hand.Keys);
        Assert.Contains("所持枚数：１枚", game.Text);
        game.Press(Key.Enter);
        Assert.Equal(0, game.Core.GetRouletCount(game.App)); // what is won is saved before the arrow moves
        var won = game.Core.GetRouletDialogText(game.App);
        Assert.InRange(game.StepUntil(won, 700), 302 + 5 * 11, 405 + 5 * 11 + 160);
        game.Step(30);
        game.Press(Hand.Keys, "Enter");
        Assert.Contains("所持枚数：０枚", game.Text);
        game.Press(Hand.Keys, "Enter");
        Assert.Contains("ルーレットカードがありません。", game.Text);
    }

    [Fact]
    public void The_arrow_always_stops_in_time()
    {
        var spin = new RouletteSpin();
        var (shortest, longest) = (302, 405); // it rests for ten frames before the first spin of all
        for (var round = 0; round < 3 * 2 * 64; round++)
        {
            spin.Begin(target: round * 5 % 8 ^ round / 8 % 8, isEarly: round / 64 % 2 == 1);
            var frames = 0;
            for (; !spin.IsOver; frames++)
                spin.Step();
            Assert.InRange(frames, shortest, longest);
            Assert.Equal(spin.Target, spin.Place);
            (shortest, longest) = (291, 396);
        }
    }
}
