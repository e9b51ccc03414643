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
        game.Step(12); // a third of a second after the last press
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

    /// <summary>The click that turns the last page leads nowhere, however long it lasts. The next one does, also from the same place.</summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(2, 25)]
    [InlineData(40, 1)]
    public void The_click_after_the_last_page_counts(int frames, int later)
    {
        Begin(1, 18);
        game.Press(Key.Up);
        game.Step(20);
        game.Press(Key.Enter);
        game.StepUntil(() => App.scr_msg_wait != 0, 60);
        var place = Leader;
        while (App.scr_msg_wait != 0)
        {
            game.Step(40); // he reads
            game.Click(700, 300, frames);
            game.Step(15);
        }
        game.Step(later);
        Assert.Equal(place, Leader);
        game.Click(700, 300);
        game.Step(45);
        Assert.NotEqual(place, Leader);
    }
}
