using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Pages of messages: how they come up and how the player turns them.</summary>
public sealed class MessageTests : IDisposable
{
    readonly MessageStage stage = new();

    gameSystem.GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    /// <summary>Letters of the page that can be seen.</summary>
    int Letters => stage.Game.Text.Count("あいうえおかきくけこさし".Contains);

    [Theory]
    [InlineData(0, 48)]
    [InlineData(1, 24)]
    public void A_page_comes_up_at_the_speed_that_the_player_likes(int speed, int frames)
    {
        App.sys_save[SysByte.TextSpeed] = (sbyte)speed;
        stage.Core.txt_spd_chg(App);
        stage.Say("あいうえおかきくけこさし\\E");
        stage.Step(frames - 1);
        Assert.True(Letters < 12);
        stage.Step();
        Assert.Equal(12, Letters);
    }

    [Fact]
    public void At_the_highest_speed_all_of_a_page_comes_at_once()
    {
        App.sys_save[SysByte.TextSpeed] = 2;
        stage.Say("あいうえおか|きくけこさし\\E");
        stage.Game.StepUntil(() => Letters > 0, 6);
        Assert.Equal(12, Letters);
    }

    [Fact]
    public void A_confirm_half_way_only_completes_the_page_and_the_next_one_turns_it()
    {
        App.sys_save[SysByte.TextSpeed] = 0;
        stage.Core.txt_spd_chg(App);
        stage.Say("あいうえおかきくけこさし\\K|あい\\E");
        stage.Step(24);
        stage.Game.Press(Key.Enter);
        Assert.Equal(12, Letters);
        stage.Step(12);
        Assert.Equal(12, Letters);
        stage.Game.Press(Key.Enter);
        stage.Step(20);
        Assert.Equal(2, Letters);
        stage.Game.Press(Key.Enter);
        stage.Step(3);
        Assert.Equal((-1, MsgWait.Nothing), (App.scr_msg_idx, App.scr_msg_wait));
    }
}
