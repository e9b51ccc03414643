using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>Things that only answer take nobody's place, and people never run out of words.</summary>
public sealed class MereThingTests
{
    const int Number = 200;

    /// <summary>More things than a map has characters, with more text than two bytes can count, at two ends of a street.</summary>
    [Fact]
    public void Hundreds_of_things_answer_whoever_comes_to_them()
    {
        const int AtEachEnd = 140;
        var rest = new string('あ', 130);
        using var stage = new StoryStage(string.Concat(Enumerable.Range(0, 2 * AtEachEnd).Select(i
            => $"person 棚{i} at {(i < AtEachEnd ? "well" : "far")}, looks nothing, when 数 = {i % AtEachEnd}\n    「棚{i}。{rest}」\n")), width: 80);
        foreach (var (shelf, x) in new[] { (0, 4), (AtEachEnd, 77), (AtEachEnd - 1, 4), (2 * AtEachEnd - 1, 77) })
        {
            stage.App.scr_hensu[Number] = (short)(shelf % AtEachEnd);
            stage.App.chrMakChk = true;
            stage.Core.mes_chr_make_chk(stage.App);
            stage.Core.gctrl_chara_worp(stage.App, 0, x * 60, 60, Direction.Right);
            stage.Game.Step(40);
            stage.Game.Press(Key.Enter);
            stage.ReadUntil(Workshop.Scripts.SceneText.Wide($"棚{shelf}。"));
            stage.ReadOn();
        }
    }

    /// <summary>A hat on a bed, for which the bed answers.</summary>
    [Fact]
    public void What_is_seen_on_a_thing_answers_as_the_thing_does()
    {
        using var stage = new StoryStage("""
            person 帽子 at well facing left, looks farmer, sleeps
                answered by ベッド
            person ベッド at far, looks nothing
                when 数 = 1: 「だれもいない。」
                otherwise: 「毛布がたたんである。」
            """);
        stage.Core.gctrl_chara_worp(stage.App, 0, 4 * 60, 60, Direction.Right);
        stage.Game.Step(40);
        stage.Game.Press(Key.Enter);
        stage.ReadUntil(Workshop.Scripts.SceneText.Wide("毛布がたたんである。"));
    }

    [Fact]
    public void Somebody_has_forty_things_to_say()
    {
        using var stage = new StoryStage("person 農夫 at well facing left, looks farmer\n" + string.Concat(Enumerable.Range(1, TalkKey.Most).Select(static i => $"    when 数 = {i}: 「{i}番。」\n")));
        stage.Core.gctrl_chara_worp(stage.App, 0, 4 * 60, 60, Direction.Right);
        foreach (var talk in new[] { 1, 9, 10, TalkKey.Most })
        {
            stage.App.scr_hensu[Number] = (short)talk;
            stage.Game.Step(40);
            stage.Game.Press(Key.Enter);
            stage.ReadUntil(Workshop.Scripts.SceneText.Wide($"{talk}番。"));
            stage.ReadOn();
        }
    }
}
