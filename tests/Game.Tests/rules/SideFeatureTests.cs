using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The wheel, the secret room, the arena, the farm's clock and figures in menus.</summary>
public sealed class SideFeatureTests : IDisposable
{
    readonly GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    public void Dispose() => game.Dispose();

    [Theory] // number drawn; panel, item, how many
    [InlineData(0, 7, 281, 3)]
    [InlineData(22, 7, 281, 3)]
    [InlineData(23, 0, 512, 1)]
    [InlineData(26, 1, 514, 50)]
    [InlineData(31, 6, 13, 2)]
    [InlineData(50, 2, 55, 1)]
    [InlineData(57, 5, 43, 1)]
    [InlineData(74, 4, 49, 1)]
    [InlineData(99, 3, 14, 1)]
    public void The_wheel_stops_by_its_chances(int number, int panel, int item, int count)
    {
        Core.RouletteCntSet(App, 2);
        Core.kakin_dat_set(App, 0, 0);
        gameSystem.set_seed(App, 0, 0, 0, 0, number); // the next number is this one
        Assert.Equal(panel, Core.SetRouletteItem(App));
        var held = item switch { 512 => Core.GetTicket(App), 514 => Core.kakin_dat_get(App), _ => Core.item_get(App, item) };
        Assert.Equal((1, 1, count), (Core.GetRouletCount(App), Core.item_get(App, ItemNumbers.RouletteCards), held));
        Assert.Equal($"『{Core.GetItemName(App, item)}』を{(count > 1 ? $"{count}個" : "")}手に入れた！", Core.GetRouletDialogText(App));
    }

    [Fact]
    public void Plays_are_one_count_within_its_limits()
    {
        Core.RouletteCntAdd(App, 98);
        Core.RouletteCntAdd(App, 5);
        Assert.Equal(99, Core.GetRouletteCorrectCnt(App));
        Core.RouletteCntSet(App, 1);
        Core.item_set(App, 281, 97, 0);
        gameSystem.set_seed(App, 0, 0, 0, 0, 0); // three more do not fit
        Core.SetRouletteItem(App);
        Assert.Equal((97, false, 1), (Core.item_get(App, 281), Core.IsPlayRoulette(App), App.scr_hensu[Hensu.MissionCounters + 3]));
        Assert.EndsWith("所持限界数を超えるため、受け取れませんでした。", Core.GetRouletDialogText(App));
        Core.RouletteCntAdd(App, -1);
        Core.SetRouletteTicket(App);
        Assert.Equal((0, 0), (Core.GetRouletCount(App), Core.item_get(App, ItemNumbers.RouletteCards)));
    }

    [Theory] // boost; price, levels, what the highest adds, its button
    [InlineData(0, 300, 5, 100, "100%")]
    [InlineData(1, 300, 5, 100, "100%")]
    [InlineData(2, 400, 3, 300, "300%")]
    [InlineData(3, 400, 3, 300, "300%")]
    [InlineData(4, 250, 3, 300, "300%")]
    [InlineData(5, 300, 4, 400, "5倍")]
    [InlineData(6, 200, 5, 50, "50%")]
    [InlineData(7, 200, 1, 100, "ON")]
    [InlineData(8, 400, 1, 10, "ON")]
    public void A_boost_is_bought_in_levels_and_set_up_to_them(int boost, int price, int levels, int adds, string button)
    {
        Core.SetHimituNum(App, boost); // nothing is bought yet
        Assert.Equal((0, "OFF", $"{price}"), (Core.CheatValueGet(App, boost), Core.GetHimituOpenButtonText(App, boost), Core.GetHimituStrButtonText(App, boost)));
        Core.kakin_dat_set(App, price * levels + price - 1, 0);
        Assert.Equal((levels, levels), (Core.GetHimituBuyNumMax(App, boost), Core.GetOpenMax(App, boost)));
        Core.SetHimituOpen(App, boost, levels);
        Assert.Equal((price - 1, adds, button), (Core.kakin_dat_get(App), Core.CheatValueGet(App, boost), Core.GetHimituOpenButtonText(App, boost)));
        Assert.Equal((0, 1, "解放済み"), (Core.GetHimituBuyNumMax(App, boost), Core.GetOpenMax(App, boost), Core.GetHimituStrButtonText(App, boost)));
        Core.SetHimituNum(App, boost);
        Assert.Equal((0, levels), (Core.CheatValueGet(App, boost), Core.GetHimituLv(App, boost)));
        for (var other = 0; other < Core.GetHimituMax(); other++)
            Assert.Equal(other == boost ? levels : 0, Core.GetHimituLv(App, other));
    }

    /// <summary>The room opens, nobody is stronger than with all that can be bought, and that is not sold again.</summary>
    [Theory]
    [InlineData(39, "100%", 100, 0)]
    [InlineData(-1, "OFF", 0, 5)]
    public void A_boost_has_no_level_that_there_is_not_whatever_a_damaged_record_says(sbyte saved, string button, int adds, int forSale)
    {
        const int Boost = 1;
        (App.sys_save[SysByte.SecretRooms + Boost], App.sys_save[SysByte.SecretRoomLevels + Boost]) = (saved, saved);
        Core.kakin_dat_set(App, 9000, 0);
        Assert.Equal((button, adds, forSale), (Core.GetHimituOpenButtonText(App, Boost), Core.CheatValueGet(App, Boost), Core.GetHimituBuyNumMax(App, Boost)));
    }

    [Fact]
    public void Levels_that_cannot_be_paid_are_not_sold()
    {
        Core.kakin_dat_set(App, 650, 0);
        Assert.Equal((2, true), (Core.GetHimituBuyNumMax(App, 0), Core.ChkADPNum(App, 0)));
        Core.SetHimituOpen(App, 0, 3);
        Assert.Equal((650, 0), (Core.kakin_dat_get(App), Core.GetHimituLv(App, 0)));
    }

    [Theory] // cup, rank; level, fee, coins, coins for further victories, the last enemies
    [InlineData(0, 0, 35, 2660, 100, 50, "スマイルプログラム")]
    [InlineData(0, 1, 40, 3360, 150, 75, "スマイルプログラム")]
    [InlineData(1, 0, 45, 6300, 300, 150, "装甲特殊強化兵")]
    [InlineData(1, 1, 50, 8400, 500, 250, "装甲特殊強化兵")]
    [InlineData(2, 0, 55, 17500, 700, 350, "生体殲滅機構")]
    [InlineData(2, 1, 60, 21000, 1000, 500, "生体殲滅機構")]
    [InlineData(3, 0, 65, 32000, 1250, 625, "抹消プロトコル")]
    [InlineData(3, 1, 90, 35500, 1500, 750, "思考再現体Ｆ")]
    public void A_cup_has_its_level_fee_and_coins(int cup, int rank, int level, int fee, int coins, int further, string enemies)
    {
        Assert.Equal((level, fee, enemies), (Core.GetArenaLevel(cup, rank), Core.GetArenaGold(cup, rank), Core.GetArenaTeamName(cup, rank, 2)));
        Assert.Equal(($"闘技コインx{coins}", $"闘技コインx{further}"), (Core.GetArenaRewardText(App, cup, rank), Core.GetArenaRewardText2(App, cup, rank)));
        Core.SetAreaBtlDateWait(App, cup, rank, 8);
        Assert.Equal((cup, rank, 2, -8), (App.scr_hensu[Hensu.ArenaCup], App.scr_hensu[Hensu.ArenaRank], App.scr_flg[Flg.ArenaStart], App.menuBackFadeTime));
        Assert.Equal(2 * cup + rank, Core.GetTougijyouRank(App)); // the match whose special condition holds
        Core.ArenaEnd(App);
        Assert.Equal((99, 1, 0), (App.scr_hensu[Hensu.ArenaCup], App.scr_hensu[Hensu.MessageGameState], App.scr_hensu[Hensu.MessageGameKind]));
    }

    [Fact]
    public void A_mission_counts_the_gold_cup()
    {
        const int Mission = 38, LastLetter = 0xFFFFF;
        for (short cup = 0; cup < 3; cup++)
        {
            Assert.Equal(0, App.scr_hensu[Hensu.MissionCounters + Mission]);
            (App.scr_hensu[Hensu.ArenaCup], App.scr_hensu[Hensu.ArenaRank]) = (cup, 0);
            Core._code_drawString(App, "%c(ARENA=2)", 0, 0, 0, 0, 0, LastLetter);
        }
        Assert.Equal(1, App.scr_hensu[Hensu.MissionCounters + Mission]);
    }

    [Fact]
    public void The_last_cup_comes_after_the_end_of_the_story()
    {
        App.scr_flg[Flg.ArenaOpen + 6] = 1;
        Assert.Equal(3, Core.GetArenaCupMax(App));
        App.scr_hensu[Hensu.Clears] = 1;
        Assert.Equal(4, Core.GetArenaCupMax(App));
    }

    [Theory] // minutes by which the last harvest lies ahead of now; whether the clock was turned
    [InlineData(-100_000, false)]
    [InlineData(49, false)]
    [InlineData(52, true)]
    [InlineData(600_000, true)]
    public void A_clock_that_was_set_back_is_found_out(int minutes, bool isTurned)
    {
        Keep();
        App.sys_save[SysByte.ClockChanged] = 1; // counted already
        Core.syuukaku_time_err_chk(App);
        Assert.Equal((0, isTurned ? 0 : 1), (App.sys_save[SysByte.ClockChanges], App.sys_save[SysByte.ClockChanged]));
        App.sys_save[SysByte.ClockChanged] = 0;
        Keep();
        Core.syuukaku_time_err_chk(App);
        Core.syuukaku_time_err_chk(App); // goes by the present time from now on
        Assert.Equal(isTurned ? 1 : 0, App.sys_save[SysByte.ClockChanges]);

        void Keep()
        {
            var time = Core.getUtcTime().AddMinutes(minutes);
            var place = SysByte.FarmTime;
            foreach (var part in new[] { time.Year, time.Month, time.Day, time.Hour, time.Minute })
            {
                gameSystem.bdat_set(App, App.sys_save, place, part, 2);
                place += 2;
            }
        }
    }

    [Theory] // the player's choice for figures in battle; light on the lottery's hostess, light in menus
    [InlineData(0, false, false)]
    [InlineData(1, true, true)]
    [InlineData(2, true, false)]
    public void Figures_have_light_where_the_player_wants_it(sbyte choice, bool ofHostess, bool ofMenus)
    {
        (App.sys_save[SysByte.Quality], App.sys_save[SysByte.QualityBattleLight]) = (Quality.OwnChoice, choice);
        Core.GatyaMedamaImageRead(App, null);
        Core.SetMenuLight(App);
        Assert.Equal((ofHostess, ofMenus), (App.gatyaLight.Exists(), App.menuLight.Exists()));
        Core.GatyaMedamaImgDel(App);
        Core.MenuLightDel(App);
        game.Step();
        Assert.DoesNotContain(game.Runtime.Scene.RootObjects, static thing => thing.Name.EndsWith("Directional light") && thing.Name != "Directional light");
    }

    [Fact]
    public void What_screens_ask_in_every_frame_allocates_nothing()
    {
        Core.SetZukanData(App, 42);
        App.scr_flg[Flg.Vehicle] = Vehicle.Ship;
        var farm = new RoREZ.Info.Hatake();
        Assert.Equal(0, Allocated.Least(() =>
        {
            Core.IsQuestClear(App, 130);
            Core.SubQuestClearCheck(App, 3);
            Core.SubQuestItemOverChk(App, 3);
            Core.IsWarpLockQuest(App, 15);
            Core.get_quest_num(App, 1, 1);
            Core.sub_quest_count_up(App, 136);
            Core.GetGatyaPercent(App, 0, 4);
            Core.IsGatyaEffectEnd(App);
            Core.IsPlayRoulette(App);
            Core.CheatValueGet(App, 2);
            Core.GetHimituOpenButtonText(App, 2);
            Core.GetHimituBuyNumMax(App, 2);
            Core.IsNewZukan(App, 42);
            Core.GetZukanNum(App, out _);
            Core.GetArenaCupMax(App);
            Core.ZukanEnemyImageDraw(App);
            Core.MenuDollImageDraw(App);
            farm.GetSyuusyuuryouPercentage(); // beside the map
        }));
    }
}
