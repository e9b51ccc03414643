namespace Valtena.Game.Tests;

/// <summary>What a new game begins with, whatever was played before.</summary>
public sealed class NewGameTests : IDisposable
{
    readonly GameDriver game = new();

    gameSystem Core => game.Core;

    gameSystem.GameLib App => game.App;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Every_formation_has_its_places()
    {
        Core.game_data_init(App);
        Assert.Equal([0, 1, 2, 3, 5, 4], Enumerable.Range(0, 6).Select(chr => Core.GetJinkeiChrPos(App, 1, chr)));
    }

    [Fact]
    public void The_general_store_waits_for_twelve_battles_of_this_game()
    {
        for (var battle = 0; battle < 7; battle++)
            Core.CountBattleForShops(App);
        Core.game_data_init(App);
        App.scr_hensu[Hensu.ShopStock] = 1;
        for (var battle = 1; battle <= 12; battle++)
        {
            Assert.Equal(1, App.scr_hensu[Hensu.ShopStock]);
            Core.CountBattleForShops(App);
        }
        Assert.Equal(0, App.scr_hensu[Hensu.ShopStock]);
    }
}
