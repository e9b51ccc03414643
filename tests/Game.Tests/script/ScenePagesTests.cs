using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>A great scene, in which nobody may hurry and people walk and pause between the lines, for who presses once a page.</summary>
public sealed class ScenePagesTests
{
    [Theory]
    [InlineData(null, 0)]
    [InlineData(null, 2)]
    [InlineData(Key.Enter, 2)]
    public void Each_press_turns_a_page_whether_its_arrow_is_there_or_not_yet(Key? key, int speed)
    {
        using var game = Begin(speed);
        for (var page = 0; page < 12; page++)
        {
            var isEarly = page % 2 == 1;
            game.StepUntil(() => isEarly ? Text() != "" && game.App.scr_msg_put_cnt >= game.App.scr_msg_cnt_max : game.Core.AsksForNextPage(game.App));
            game.Step(isEarly ? 15 : 1);
            var text = Text();
            if (key is { } one)
                game.Press(one);
            else
                game.Click(700, 300);
            Assert.InRange(game.StepUntil(() => Text() != text), 0, isEarly ? 90 : 4);
        }

        string Text() => TextOf(game);
    }

    /// <summary>Also in the very frame from which on the page can be turned, which is one of these.</summary>
    [Fact]
    public void A_press_that_shows_the_rest_of_a_page_does_not_turn_it()
    {
        using var game = Begin(speed: 0);
        for (var frame = 36; frame < 44; frame++)
        {
            game.StepUntil(() => TextOf(game) != "");
            game.Step(frame);
            var (text, isTyping) = (TextOf(game), game.App.scr_msg_put_cnt < game.App.scr_msg_cnt_max);
            game.Press(Key.Enter);
            game.Step(2);
            Assert.Equal(isTyping, TextOf(game) == text);
            game.StepUntil(() => game.Core.AsksForNextPage(game.App));
            game.Press(Key.Enter);
            game.StepUntil(() => TextOf(game) != text);
        }
    }

    static GameDriver Begin(int speed)
    {
        var game = new GameDriver();
        game.App.sys_save[SysByte.TextSpeed] = (sbyte)speed;
        game.Core.txt_spd_chg(game.App);
        var take = SceneTake.Find(game.Runtime.Resources, "eye:測定完了").Takes[0];
        game.GoTo(take.From.Map, take.From.X, take.From.Y);
        game.Step(60);
        game.Core.BeginTalk(game.App, take);
        return game;
    }

    static string TextOf(GameDriver game) => game.App.msg_null_flg != 0 ? "" : string.Concat(game.App.a_msg.Select(static line => line.ToString()));
}
