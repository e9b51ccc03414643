using GDATA;
using Glb;

namespace Valtena.Game.Tests;

/// <summary>The box of prizes: what it costs, what comes out of it, and that payment and prizes are saved together.</summary>
public sealed class GachaTests : IDisposable
{
    const int Stones = 99_999, FullBox = 111;

    GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    public void Dispose() => game.Dispose();

    void Own(int tickets, int stones)
    {
        Core.AddTicket(App, tickets - Core.GetTicket(App));
        Core.item_set(App, ItemNumbers.Tickets, tickets, 0);
        Core.kakin_dat_set(App, stones, 0);
    }

    int[] Draw(int price, int count)
    {
        Assert.True(Core.GatyaPointCheck(App, 0, price, count, out _, out _));
        Core.SetGatyaReslut(App, out _, out _);
        return Wk.get_item_list;
    }

    [Theory] // tickets and stones; draws and price of the button; the question; tickets, stones and prizes afterwards
    [InlineData(1, 150, 1, 1, "アイテム錬成を行いますか？", "(豪華なくじ引き券1枚消費)", 0, 150, 1)]
    [InlineData(0, 150, 1, 100, "アイテム錬成を行いますか？", "(契刻石100個消費)", 0, 50, 1)]
    [InlineData(12, 0, 10, 10, "アイテム錬成を行いますか？", "(豪華なくじ引き券10枚消費)", 2, 0, 10)]
    [InlineData(9, 1000, 11, 1000, "アイテム錬成を行いますか？", "(契刻石1000個消費)", 9, 0, 11)]
    [InlineData(9, 999, 11, 1000, "契刻石が足りないため、アイテム錬成できません。", "", 9, 999, 0)]
    public void A_draw_is_paid_as_the_question_says(
        int tickets, int stones, int count, int price, string question, string cost, int ticketsLeft, int stonesLeft, int prizes)
    {
        Own(tickets, stones);
        Assert.Equal(prizes > 0, Core.GatyaPointCheck(App, 0, price, count, out var text1, out var text2));
        Assert.Equal((question, cost), (text1, text2));
        if (prizes > 0)
            Core.SetGatyaReslut(App, out _, out _);
        Assert.Equal((ticketsLeft, ticketsLeft, stonesLeft), (Core.GetTicket(App), Core.item_get(App, ItemNumbers.Tickets), Core.kakin_dat_get(App)));
        Assert.Equal(FullBox - prizes, Core.GetGatyaBoxAllNum(App, 0));
    }

    [Fact]
    public void Drawing_on_costs_what_the_party_still_has()
    {
        Own(11, 1100);
        Draw(10, 10);
        Assert.True(Core.RetryGatyaPointCheck(App, out _, out var cost));
        Assert.Equal(("(契刻石1000個消費)", 11), (cost, App.gatya_count));
        Core.SetGatyaReslut(App, out _, out _);
        Assert.False(Core.RetryGatyaPointCheck(App, out _, out _));
        Core.SetGatyaReslut(App, out _, out _); // asked for all the same
        Assert.Equal((100, 1, 0, FullBox - 21), (Core.kakin_dat_get(App), Core.GetTicket(App), Wk.get_item_list_cnt, Core.GetGatyaBoxAllNum(App, 0)));
    }

    [Fact]
    public void A_box_holds_what_it_says_and_is_filled_when_it_is_empty()
    {
        Own(0, Stones);
        App.scr_flg[Flg.NoAutoSave] = 1;
        var drawn = new List<int>();
        for (var order = 0; order < 10; order++)
            drawn.AddRange(Draw(1000, 11));
        Assert.Equal(100, Enumerable.Range(0, 46).Sum(row => Core.GetGatyaPercent(App, 0, row)), 3); // one piece is left
        Core.GatyaPointCheck(App, 0, 1000, 11, out var question, out var note);
        Assert.Equal(("契刻石1000個消費してアイテム錬成を行いますか？", "(残り個数が1個のため、途中でリセットが行われます)"), (question, note));
        Core.SetGatyaReslut(App, out _, out _);
        drawn.Add(Wk.get_item_list[0]);
        Assert.Equal(
            GDAT.gatya_box_table[0].SelectMany(row => Enumerable.Repeat((int)row[2], row[3])).Order(), drawn.Order());
        Assert.Equal(FullBox - 10, Core.GetGatyaBoxAllNum(App, 0));
    }

    [Fact]
    public void Rare_prizes_are_as_rare_as_their_pieces()
    {
        const int Draws = 11_100;
        App.scr_flg[Flg.NoAutoSave] = 1;
        var ranks = new int[5];
        for (var draw = 0; draw < Draws; draw++)
        {
            Own(0, 100);
            Draw(100, 1);
            ranks[App.gatya_rare]++;
            Core.SetGatyaBoxItemCount(App, 0, App.gatya_reslut_list[0], 0);
        }
        foreach (var (rank, pieces) in new[] { (1, 32), (2, 42), (3, 28), (4, 9) }) // of 111
            Assert.InRange(ranks[rank], pieces * 100 * 0.9, pieces * 100 * 1.1);
    }

    [Theory] // where the party has saved on entering the shop; the game saves by itself where it has not
    [InlineData(3)]
    [InlineData(gameSystem.AutoSaveSlot)]
    public void Whoever_is_ended_after_a_draw_has_paid_and_has_the_prizes(int slot)
    {
        game.GoToTitle();
        Own(0, 5000);
        App.kakin_shop_flg = 1;
        if (slot != gameSystem.AutoSaveSlot)
            Assert.True(Core.MenuGameSave(App, slot, true));
        var prizes = Draw(1000, 11);
        var next = App.srnd_w[1];
        game = game.Restart();
        Assert.Equal((4000, next), (Core.kakin_dat_get(App), App.srnd_w[1]));
        Assert.True(Core.game_load(App, slot));
        Assert.Equal(FullBox - 11, Core.GetGatyaBoxAllNum(App, 0));
        foreach (var prize in prizes.GroupBy(static item => item))
            Assert.Equal(prize.Count(), Core.item_get(App, prize.Key));
    }

    [Fact]
    public void Paying_saves_the_game_that_runs_and_no_other()
    {
        game.GoToTitle();
        Own(0, 5000);
        App.kakin_shop_flg = 1;
        Assert.True(Core.MenuGameSave(App, 3, true));
        App.kakin_shop_flg = 0;
        App.scr_hensu[Hensu.Story] = 20;
        Assert.True(Core.MenuGameSave(App, 4, true));
        Assert.True(Core.game_load(App, 4));
        Draw(1000, 11);
        Assert.True(Core.game_load(App, 3));
        Assert.Equal((0, FullBox), (App.scr_hensu[Hensu.Story], Core.GetGatyaBoxAllNum(App, 0)));
    }

    [Fact]
    public void A_slot_is_saved_again_only_until_the_party_leaves_the_shop()
    {
        game.GoToTitle();
        Own(0, 2000);
        var shop = new RoREZ.Info.Gatya();
        shop.SetKakinShopFlg(true);
        Assert.True(Core.MenuGameSave(App, 3, true));
        Draw(100, 1);
        shop.SetKakinShopFlg(false);
        Draw(1000, 11); // somebody on the way has a box, too
        Assert.True(Core.game_load(App, 3));
        Assert.Equal(FullBox - 1, Core.GetGatyaBoxAllNum(App, 0));
        Assert.True(Core.game_load(App, gameSystem.AutoSaveSlot));
        Assert.Equal(FullBox - 12, Core.GetGatyaBoxAllNum(App, 0));
    }

    [Fact]
    public void Whoever_is_ended_after_a_draw_in_a_talk_meets_ordinary_enemies_afterwards()
    {
        game.GoTo("katze:prize-box");
        Own(1, 0);
        (game.Variables[Hensu.MessageGameState], game.Variables[Hensu.MessageGameKind]) = (MessageGame.Requested, MessageGame.PrizeBox);
        game.Step(30);
        Draw(1, 1);
        game = game.Restart();
        Assert.True(Core.game_load(App, gameSystem.AutoSaveSlot));
        game.StepUntil(() => App.gamPha == Pha.Field);
        game.Step(10);
        Assert.True(Core.IsNormalBtl(App)); // from a fight of a scene nobody flees, and the map's music waits for the scene
    }

    [Fact]
    public void A_prize_without_room_is_told_before()
    {
        Assert.False(Core.IsGetGatyaOverItem(App, 0, 11, out var warning, out _));
        Assert.Equal("", warning);
        Core.item_set(App, 79, 96, 0); // four are in the box
        Assert.False(Core.IsGetGatyaOverItem(App, 0, 3, out _, out _));
        Assert.True(Core.IsGetGatyaOverItem(App, 0, 4, out warning, out _));
        Assert.Equal(Core.GetItemName(App, 79) + "が持ちきれなくなる可能性があります。", warning);
    }

    [Fact]
    public void Every_prize_of_a_large_draw_gets_its_effect()
    {
        Own(10, 0);
        Draw(10, 10);
        Assert.False(Core.IsGatyaEffectEnd(App));
        Core.GatyaResultEffectRequest(App);
        Assert.Equal((10, 0), (App.gatya_effect_count, App.gatya_effect_wait));
        Core.GatyaEffectDestroy(App);
        Assert.True(Core.IsGatyaEffectEnd(App));
    }
}
