using System.Net;

namespace Valtena.Game.Tests;

/// <summary>The game's calendar: from a server, from a clock that may be turned, and what every new day brings.</summary>
public sealed class ServerTimeTests : IDisposable
{
    static readonly DateTime noon = new(2024, 5, 10, 3, 0, 0, DateTimeKind.Utc);

    readonly RenderStage stage = new();
    readonly Server server = new();

    /// <summary>What the player's clock shows, and seconds for which the computer has been on.</summary>
    DateTime now = noon;
    double upTime = 1000;

    public ServerTimeTests()
    {
        Web.Transport = server;
        stage.Runtime.Clock.Now = () => now;
        stage.Runtime.Clock.UpTime = () => upTime;
        App.sys_save[SysByte.RouletteLimit] = 99;
    }

    public void Dispose()
    {
        (Web.Transport, DateServer.Address) = (null, "");
        server.Dispose();
        stage.Dispose();
    }

    gameSystem Core => stage.Core;

    gameSystem.GameLib App => stage.App;

    sealed class Server : HttpMessageHandler
    {
        public string? Answer { get; set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
            => Task.FromResult(new HttpResponseMessage(Answer == null ? HttpStatusCode.NotFound : HttpStatusCode.OK) { Content = new StringContent(Answer ?? "") });
    }

    void Answer(string? answer) => (DateServer.Address, server.Answer) = ("https://example.org/link/get_date.php", answer);

    /// <summary>The game is minimised for so long; meanwhile the player turns his clock.</summary>
    void Pause(int minutes, int turnedBy = 0)
    {
        Core.suspendTimeSave();
        upTime += minutes * 60;
        now = now.AddMinutes(minutes + turnedBy);
        Core.keepUtcTimeReset(App);
        for (var frame = 0; frame < 3; frame++)
            stage.Runtime.RunFrame();
        Core.ueki_time_reset_chk(App);
    }

    void Grow(int plot, int minutesAgo) => (App.scr_hensu[Hensu.FarmPlots + plot], App.scr_hensu[Hensu.FarmMinutes + plot]) = Plant(plot, minutesAgo);

    (short, short) Plant(int plot, int minutesAgo)
    {
        Core.SetPlotStart(App, plot, Core.getUtcTime().AddMinutes(-minutesAgo));
        return (1, 90);
    }

    [Theory]
    [InlineData("2024-03-01 00:30", "2024-02-29 15:30")]
    [InlineData("2024/05/10T12:07:59 JST", "2024-05-10 03:07")]
    [InlineData("", "2024-05-10 03:20")] // knows nothing: the game's time goes on
    [InlineData("<html>not found</html>", "2024-05-10 03:20")]
    [InlineData(null, "2024-05-10 03:20")]
    public void After_a_pause_the_servers_time_counts(string? answer, string time)
    {
        Core.reward_daily_bonus_chk(App);
        Answer(answer);
        Pause(20);
        Assert.Equal(time, $"{Core.getUtcTime():yyyy-MM-dd HH:mm}");
    }

    [Theory]
    [InlineData(49, 0)]
    [InlineData(-49, 0)]
    [InlineData(50, 1)]
    [InlineData(-51, 1)]
    public void A_clock_turned_in_a_pause_counts_once_and_lets_the_farm_begin_anew(int minutes, int changes)
    {
        Core.reward_daily_bonus_chk(App);
        Grow(2, 30);
        Pause(10, minutes);
        Pause(10);
        Assert.Equal((changes, changes), (App.sys_save[SysByte.ClockChanges], App.sys_save[SysByte.ClockChanged]));
        Assert.Equal(changes == 0 ? 50 : 10, (Core.getUtcTime() - Core.GetPlotStart(App, 2)).TotalMinutes);
    }

    [Fact]
    public void What_grows_tells_what_it_still_needs()
    {
        Grow(1, 30);
        Assert.Equal((1, 0, 0), (Core.ueki_time_get(App, 1, 0), Core.ueki_time_get(App, 1, 1), Core.ueki_time_get(App, 1, 2)));
        Grow(1, 91);
        Assert.Equal((0, 0), (Core.ueki_time_get(App, 1, 0), Core.ueki_time_get(App, 1, 1)));
        Grow(1, -20);
        Core.ueki_time_reset_chk(App);
        Assert.Equal(now, Core.GetPlotStart(App, 1));
    }

    [Fact]
    public void Ice_thaws_on_after_a_clock_that_was_far_ahead_is_put_right()
    {
        now = now.AddYears(3);
        Core.set_ueki_time(App, 0);
        Assert.True(Core.MenuGameSave(App, 2, true));
        now = noon;
        Assert.True(Core.game_load(App, 2));
        Assert.Equal(noon, Core.GetPlotStart(App, 0));
    }

    [Theory] // stored day, the day now, and then: the counter of days, plays, changes of the clock
    [InlineData(0, 0, 0, "2024-05-10 08:07", 3, 1, 2, 3)]
    [InlineData(2024, 5, 10, "2024-05-10 23:59", 3, 0, 5, 3)]
    [InlineData(2024, 5, 10, "2024-05-11 00:00", 3, 1, 7, 0)]
    [InlineData(2024, 5, 10, "2024-05-11 00:00", 4, 1, 7, 4)]
    [InlineData(2024, 5, 10, "2024-05-09 12:00", 3, 0, 5, 3)]
    [InlineData(2024, 13, 10, "2024-05-11 00:00", 3, 0, 5, 3)]
    [InlineData(2027, 6, 10, "2024-05-11 00:00", 3, 0, 5, 3)]
    public void A_new_day_in_Japan_brings_two_plays(int year, int month, int day, string today, int changes, int days, int plays, int changesThen)
    {
        var record = App.sys_save;
        gameSystem.bdat_set(App, record, SysByte.DayYear, year, 2);
        (record[SysByte.DayMonth], record[SysByte.Day]) = ((sbyte)month, (sbyte)day);
        (record[SysByte.RoulettePlays], record[SysByte.ClockChanges], record[SysByte.ClockChangesSeen]) = (5, (sbyte)changes, (sbyte)changes);
        now = DateTime.SpecifyKind(DateTime.Parse(today), DateTimeKind.Utc) - DateServer.Japan;

        Core.reward_daily_bonus_chk(App);
        Core.reward_daily_bonus_chk(App);

        Assert.Equal((days, plays, changesThen), (record[SysByte.DayCounter], Core.GetRouletteCorrectCnt(App), record[SysByte.ClockChanges]));
        if (month != 5)
            Assert.Equal((2024, 5), (gameSystem.bdat_get(App, record, SysByte.DayYear, 2), record[SysByte.DayMonth]));
    }
}
