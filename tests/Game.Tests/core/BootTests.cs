using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Starts of the program, over and over on the same files, and on files that cannot be read.</summary>
public class BootTests
{
    [Fact]
    public void The_first_start_writes_the_options_and_later_ones_keep_the_random_numbers()
    {
        using var first = new GameDriver();
        ReachTitle(first);
        var record = Record(first);

        Assert.Equal(356, record.Length);
        Assert.Equal([1, 50, 2, 50, 2, 100, 99, 6], new[] { 0, 2, 6, 26, 28, 44, 261, 349 }.Select(place => (int)record[place]));
        Assert.Equal([9, 11, 4, 8, 10, 7, 5], record[102..109]);
        Assert.Contains(record[110..126], static value => value != 0);
        Assert.Equal(0, first.Core.GetTicket(first.App));

        int[] counter = [record[SysByte.BootCounter], 0, 0, 0];
        for (var start = 1; start < 4; start++)
        {
            using var later = new GameDriver(first.Folder);
            ReachTitle(later);
            Assert.Equal(record[110..126], Record(later)[110..126]);
            counter[start] = Record(later)[SysByte.BootCounter];
        }
        Assert.Equal([0, 2, 1, 0], counter);
    }

    [Theory]
    [InlineData(0.25)] // a machine that runs four steps in the time of one
    [InlineData(4)]
    public void The_splash_stays_for_two_seconds_and_fifteen_frames(double realSecondsPerFrameTime)
    {
        using var game = new GameDriver();
        var clock = game.Runtime.Clock;
        clock.RealSinceStart = () => clock.SinceStart * realSecondsPerFrameTime;
        game.StepUntil(() => game.App.gamPha == Pha.Splash && game.App.fade_read_flg);
        var begin = clock.RealSinceStart();

        game.StepUntil(() => clock.RealSinceStart() - begin >= 2);
        Assert.Equal(Pha.Splash, game.App.gamPha);
        Assert.InRange(game.StepUntil(() => game.App.gamPha == Pha.Title), 15, 17);
    }

    [Theory]
    [InlineData("savedata0", 178)]
    [InlineData("savedata0", -1)] // a folder of that name
    [InlineData("savedata103", 3)]
    public void A_record_that_cannot_be_read_is_kept_and_the_player_is_told(string name, int length)
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        var place = Path.Combine(folder, name);
        if (length < 0)
            Directory.CreateDirectory(place);
        else
            File.WriteAllBytes(place, Enumerable.Repeat((byte)3, length).ToArray());

        using (var game = new GameDriver(folder))
        {
            game.PassTitle();
            game.StepUntil(() => game.Text.Contains($"{name}.damaged-"));
            game.Step(30);
            game.Press(Key.Enter);
            game.StepUntil(() => game.Text.Contains("ニューゲーム") && !game.Text.Contains("damaged"));
        }
        var kept = Assert.Single(Directory.GetFileSystemEntries(folder, $"{name}.damaged-*"));
        Assert.Equal(length < 0, Directory.Exists(kept));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Nothing but its length tells a good record from a bad one. At other speeds no fight ends, and no text appears.</summary>
    [Theory]
    [InlineData(9, 2)]
    [InlineData(127, 2)]
    [InlineData(255, 0)]
    public void Options_that_do_not_exist_do_not_stop_the_game(byte value, int speed)
    {
        var folder = Directory.CreateTempSubdirectory("valtena").FullName;
        File.WriteAllBytes(Path.Combine(folder, "savedata0"), Enumerable.Repeat(value, 356).ToArray());
        using (var game = new GameDriver(folder))
        {
            game.PassTitle();
            Assert.Equal((speed, speed), (game.App.sys_save[SysByte.BattleSpeed], game.App.sys_save[SysByte.TextSpeed]));
        }
        Directory.Delete(folder, recursive: true);
    }

    static void ReachTitle(GameDriver game) => game.StepUntil(() => game.App.gamPha == Pha.Title);

    static byte[] Record(GameDriver game) => File.ReadAllBytes(Path.Combine(game.Folder, "savedata0"));
}
