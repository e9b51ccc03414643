using RoREZ;

namespace Valtena.Game.Tests;

public class DropDownTests
{
    [Fact]
    public void The_days_follow_the_month_and_steps_stay_within_the_list()
    {
        using var game = new GameDriver();
        game.PassTitle();
        game.Step(30);
        game.Click(740, 530); // help, as some screen that it lies over
        game.StepUntil("その他");
        DropDown.ListValueAdd(0, 1);
        Assert.Equal((0, false), (DropDown.Month, DropDown.GetOpen(0)));
        DropDown.Init(2, japan: true);
        DropDown.DaysReset(1, 31);
        DropDown.OnDropDown(0);
        game.Step(2);
        Assert.True(DropDown.ListValueAddRequest(0, 1));
        game.Step();
        Assert.Equal((2, 0), (DropDown.Month, DropDown.Day)); // no 31st in February
        Assert.False(DropDown.ListValueAddRequest(1, 40));
        game.Step();
        Assert.Equal(29, DropDown.Day);

        game.Click(648, 200); // the days open, and the last one in view is chosen
        game.Step(5);
        Assert.True(DropDown.GetOpen(1));
        game.Click(648, 250);
        Assert.False(DropDown.GetOpen(1));
        Assert.InRange(DropDown.Day, 20, 28);
        DropDown.Delete();
        Assert.Equal((0, 0), (DropDown.Month, DropDown.Day));
    }
}
