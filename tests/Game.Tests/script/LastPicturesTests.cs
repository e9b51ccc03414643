using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>What a scene has nobody hurry is seen by whoever presses on as in any talk.</summary>
public sealed class LastPicturesTests
{
    [Theory]
    [InlineData(Key.Enter, null)]
    [InlineData(Key.Escape, null)]
    [InlineData(null, MouseButton.Left)]
    [InlineData(null, MouseButton.Right)] // between pages it switches to double speed elsewhere
    public void The_act_s_last_words_and_its_card_stand_until_they_were_read(Key? key, MouseButton? button)
    {
        const int NoNotice = 9999, Text = 2, Delay = 5;
        using var game = new GameDriver();
        var take = SceneTake.Find(game.Runtime.Resources, "small-house:遠くの目").Takes[0];
        game.GoTo(take.From.Map, take.From.X, take.From.Y);
        game.Step(60);
        game.Core.BeginTalk(game.App, take);
        var seen = new Dictionary<string, (int From, int To)>();
        game.StepUntil(() =>
        {
            if (key is { } one)
                game.Press(one);
            else
                game.Click(700, 300, button: button!.Value);
            game.Step(4);
            var page = string.Concat(game.App.a_msg.Select(static line => line.ToString()));
            foreach (var text in game.App.top_msg_tbl.Where(static row => row[0] != NoNotice && row[Delay] <= 0).Select(row => game.App.top_msg[row[Text]]).Append(page))
                if (!string.IsNullOrEmpty(text))
                    seen[text] = (seen.TryGetValue(text, out var before) ? before.From : game.App.sysTim, game.App.sysTim);
            return page.Contains("チーン");
        });
        Assert.All(["･･･生きて、いたのか。", "第一幕『ただいま』", "おわり"], text => Assert.InRange(seen[text].To - seen[text].From, 75, 400));
    }
}
