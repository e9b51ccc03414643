using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>From the story's last word over the saved game to what follows, as a player gets there.</summary>
public sealed class StoryEndTests
{
    [Theory]
    [InlineData("終わり", true)]
    [InlineData("終わり", false)]
    [InlineData("長い終わり", true)]
    public void A_finished_game_bears_its_mark_and_goes_on_in_the_lower_belly_saved_or_not(string end, bool isSaved)
    {
        using var game = new GameDriver();
        var last = SceneTake.Find(game.Runtime.Resources, $"sampler:{end}").Takes[0];
        var visitor = new SceneObject("visitor").Add<SceneVisitor>();
        visitor.Go(last with { From = last.From with { Time = StoryTime.LastQuest } });
        game.StepUntil(() =>
        {
            if (visitor.Page != null)
                visitor.TurnPage();
            return visitor.IsOver;
        }, 3000);
        game.GoOnAfterTheEnd(isSaved);
        var beginning = game.Before("belly-below:beginning");
        Assert.Equal((beginning.Map, beginning.X * 60, (beginning.Y - 1) * 60), (game.Variables[Hensu.Map], game.App.gchr_x[0], game.App.gchr_y[0]));
        Assert.Equal((StoryTime.End, -1, 1), (gameSystem.StoryNow(game.App), game.Core.get_now_quest(game.App, game.Flags, 0), game.Core.ChkUseMapWorp(game.App)));

        // Only the airship leads away from the island on which he comes out
        game.GoTo("world:belly");
        game.Step(60);
        game.ClickCell(game.Variables[Hensu.AirshipX] / 60, game.Variables[Hensu.AirshipY] / 60);
        game.StepUntil(() => game.Flags[Flg.Vehicle] == Vehicle.Airship, 300);

        // Who only tries something out there has the same story behind him
        var played = Story();
        game.Core.BeginStoryAt(game.App, StoryTime.End);
        Assert.Equal(played, Story());

        string Story() => $"{string.Join(' ', game.Variables[Hensu.Story..(Hensu.AfterTheEnd + 1)])}, {game.Variables[Hensu.Clears]}, {string.Join("", game.Flags[Flg.Quests..(Flg.Quests + QuestNumber.FirstSub)])}";
    }
}
