using Valtena.Engine;
using Valtena.Workshop;
using Valtena.Workshop.Scripts;

namespace Valtena.Game.Tests;

/// <summary>Scripts as writers write them, played in the game: from the text to what has changed.</summary>
public sealed class StoryPlayTests : IDisposable
{
    static readonly string map = $"""
        <map width="12" height="6"><properties><property name="number" value="{FieldStage.Map}"/></properties><objectgroup>
        <object name="outside" class="stop" x="0" y="0" width="720" height="360"/>
        <object name="start" class="place" x="60" y="60" width="60" height="60"/>
        <object name="well" class="place" x="300" y="60" width="60" height="60"/>
        <object name="away" class="exit" x="60" y="240" width="60" height="60"/>
        </objectgroup></map>
        """;

    readonly string content = Directory.CreateTempSubdirectory().FullName;

    FieldStage Play(string script)
    {
        Write("maps/field.tmx", map);
        Write("scripts/names.txt", "number story1 1\nbit 井戸 4\nscene 朝 1\nlook farmer 29\nmood 笑顔 2\n");
        Write("tables/texts/chr_name_tbl.tsv", "0:\tアルト\n1:\tレイナ\n35:\t農夫\n");
        Write("tables/item-texts/item_nam_tbl.tsv", "0:\tカプセル\n61:\t剣\n");
        Write("scripts/common.txt", "box found\n    「箱だ。」\nbox full\n    「重い。」\n");
        Write("scripts/field.txt", "map field\nstart at start facing down\n" + script);
        var made = new Dictionary<string, byte[]>();
        foreach (var source in new[] { "scripts/common.txt", "scripts/field.txt" })
        {
            var job = new Job(content, source);
            new ScriptMaker().Make(job);
            Assert.Empty(job.Problems);
            foreach (var (name, bytes) in job.Made)
                made[name] = bytes;
        }
        var stage = new FieldStage([.. Enumerable.Repeat("............", 6)], scripts: made, starts: false);
        stage.Game.StepUntil(() => stage.App.gamPha == Pha.Title);
        stage.Core.game_data_init(stage.App);
        stage.Enter();
        stage.Game.Step(5);
        return stage;
    }

    void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, path))!);
        File.WriteAllText(Path.Combine(content, path), text);
    }

    /// <summary>Confirms whatever is said until the field is free.</summary>
    static void ReadOn(FieldStage stage)
    {
        for (var i = 0; i < 60 && (stage.App.scr_flg[Flg.EventRunning] != 0 || stage.App.scr_hensu[Hensu.EventKind] != 0); i++)
        {
            stage.Game.Step(25);
            stage.Game.Press(Key.Enter);
        }
        Assert.Equal(0, stage.Core.Scr_lock_chk(stage.App));
    }

    [Fact]
    public void A_scene_does_what_its_lines_say()
    {
        using var stage = Play("""
            scene 朝 when story1 = 0
                fade in
                give カプセル × 3
                take カプセル
                give 剣
                gold 250
                remember 井戸
                アルト walks right 3
                アルト looks up
                wait 10
                join レイナ
                「おしまい。」
                story1 becomes 7
            """);
        var (core, app) = (stage.Core, stage.App);
        int gold = gameSystem.sint_get(app, app.scr_hensu, Hensu.Gold), capsules = core.item_get(app, 0), swords = core.item_get(app, 61);
        ReadOn(stage);
        Assert.Equal((7, 250, 2, 1), (app.scr_hensu[Hensu.Story], gameSystem.sint_get(app, app.scr_hensu, Hensu.Gold) - gold, core.item_get(app, 0) - capsules, core.item_get(app, 61) - swords));
        Assert.True(core.IsHenBitOn(app, 4));
        Assert.Equal((4 * 60, 60, Direction.Up), (stage.LeaderX, stage.LeaderY, app.gchr_muki[app.plyIdx]));
        Assert.Equal(1, app.scr_hensu[Hensu.Party + 1]);
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 6)]
    public void An_answer_leads_its_own_way_and_both_come_together(int answer, short story)
    {
        using var stage = Play("""
            scene 朝 when story1 = 0
                fade in
                choice 「どうする？」
                    「行く」
                        story1 becomes 5
                    「待つ」
                        story1 becomes 6
                「そうか。」
                gold 10
            """);
        var app = stage.App;
        var gold = gameSystem.sint_get(app, app.scr_hensu, Hensu.Gold);
        stage.Game.StepUntil(() => app.scr_msg_wait == 2, 300);
        stage.Game.Step(30);
        for (var i = 0; i < answer; i++)
        {
            stage.Game.Press(Key.Down);
            stage.Game.Step(10);
        }
        ReadOn(stage);
        Assert.Equal((story, 10), (app.scr_hensu[Hensu.Story], gameSystem.sint_get(app, app.scr_hensu, Hensu.Gold) - gold));
    }

    [Fact]
    public void Whoever_is_spoken_to_says_what_holds_now()
    {
        using var stage = Play("""
            person 農夫 at well facing down, looks farmer
                when 井戸: 「もう見たか。」
                otherwise:
                    「井戸を見たか。」
                    remember 井戸
            """);
        var app = stage.App;
        foreach (var text in new[] { "井戸を見たか。", "もう見たか。" })
        {
            Assert.True(stage.Core.Scr_event_go_chk_sub(app, 2, 0));
            stage.Game.StepUntil(() => stage.Game.Text.Contains(text), 200);
            ReadOn(stage);
        }
    }

    [Fact]
    public void A_way_out_leads_to_its_place()
    {
        using var stage = Play("exit away to field at well facing up\n");
        stage.Game.Hold(Key.Down);
        stage.Game.StepUntil(() => stage.LeaderX == 300, 400);
        stage.Game.Release(Key.Down);
        stage.Game.Step(60);
        Assert.Equal((300, Direction.Up), (stage.LeaderX, stage.App.gchr_muki[stage.App.plyIdx]));
        Assert.InRange(stage.LeaderY, 0, 60);
    }

    public void Dispose() => Directory.Delete(content, true);
}
