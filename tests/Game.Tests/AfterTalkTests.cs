using Valtena.Engine;

namespace Valtena.Game.Tests;

public sealed class AfterTalkTests : SamplerWalk
{
    /// <summary>Back goes on as confirm does, and opens neither the log nor, once too often, the menu.</summary>
    [Theory]
    [InlineData(Key.Enter)]
    [InlineData(Key.X)]
    [InlineData(Key.Escape)]
    [InlineData(null)] // the mouse's right button
    public void Quick_presses_read_a_sign_once_and_a_later_one_reads_it_again(Key? key)
    {
        Begin(1, 18);
        game.Press(Key.Up);
        game.Step(20);
        game.Press(Key.Enter);
        game.StepUntil(() => App.scr_msg_wait != 0, 60);
        game.StepUntil(() => PressQuickly() && App.scr_msg_wait == 0, 200);
        for (var press = 0; press < 12; press++)
        {
            PressQuickly();
            Assert.Equal((0, false, 0), (App.scr_msg_wait, RoREZ.Bridge.Instance.IsActive, App.scr_hensu[Hensu.Leader]));
        }
        game.Step(40);
        game.Press(Key.Enter);
        game.StepUntil(() => App.scr_msg_wait != 0, 60);

        bool PressQuickly()
        {
            if (key is { } one)
                game.Press(one);
            else
                game.Click(700, 300, button: MouseButton.Right);
            game.Step(4);
            return true;
        }
    }

    [Fact]
    public void Who_has_read_with_another_key_opens_the_menu_at_once()
    {
        Begin(1, 18);
        game.Press(Key.Up);
        game.Step(20);
        game.Press(Key.Enter);
        game.StepUntil(() => App.scr_msg_wait != 0, 60);
        while (App.scr_msg_wait != 0)
        {
            game.Press(Key.Enter);
            game.Step(4);
        }
        game.Press(Key.Escape);
        game.StepUntil(() => RoREZ.Bridge.Instance.IsActive, 20);
    }

    /// <summary>The mouse lies where it has turned the page. Such a click leads somewhere only when the hand has rested, and one that lasts nowhere.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(40)]
    public void Clicks_through_a_page_do_not_lead_on_from_there(int frames)
    {
        Begin(1, 18);
        game.Press(Key.Up);
        game.Step(20);
        game.Press(Key.Enter);
        game.StepUntil(() => App.scr_msg_wait != 0, 60);
        var place = Leader;
        game.StepUntil(() => Click() && App.scr_msg_wait == 0, 400);
        game.Step(25);
        game.Click(700, 300);
        game.Step(45);
        Assert.Equal(place, Leader);
        Click();
        game.Step(45);
        Assert.NotEqual(place, Leader);

        bool Click()
        {
            game.Click(700, 300, frames);
            return true;
        }
    }
}
