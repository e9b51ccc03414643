using quest_inf;
using Valtena.Workshop;
using Valtena.Workshop.Scripts;

namespace Valtena.Game.Tests;

/// <summary>What places remember, count and call by names of their own, from the script to the game.</summary>
public sealed class PlaceMemoryTests : IDisposable
{
    const int Map = 3;

    readonly string content = Directory.CreateTempSubdirectory().FullName;

    public PlaceMemoryTests()
    {
        Write("maps/town.tmx", $"""
            <map width="9" height="9"><properties><property name="number" value="{Map}"/></properties>
            <objectgroup><object name="gate" class="place" x="60" y="60" width="60" height="60"/></objectgroup></map>
            """);
        Write("scripts/names.txt", "number story1 1\nbit 全部の話 4\nlook farmer 29\n");
        Write("tables/texts/chr_name_tbl.tsv", "0:\tアルト\n");
    }

    public void Dispose() => Directory.Delete(content, true);

    void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, path))!);
        File.WriteAllText(Path.Combine(content, path), text);
    }

    List<string> Make(string script)
    {
        Write("scripts/town.txt", "map town\n" + script);
        var job = new Job(content, "scripts/town.txt");
        new ScriptMaker().Make(job);
        return job.Problems;
    }

    string[] Kept() => [.. File.ReadAllLines(Path.Combine(content, "scripts/numbers/town.txt")).Where(static line => line[0] != '#')];

    [Fact]
    public void A_number_once_given_never_changes_its_meaning()
    {
        int bit = PlaceMemory.FirstBit(Map), number = PlaceMemory.FirstNumber(Map);
        Assert.Empty(Make("""
            number ねこ
            scene 朝 when not 井戸
                remember 井戸
                remember 全部の話
                ねこ grows by 1
                goal アルト 「北へ。」
            """));
        Assert.Equal([$"number ねこ {number}", $"scene 朝 {bit}", $"bit 井戸 {bit + 1}", $"goal アルト 「北へ。」 {bit}"], Kept());

        Assert.Empty(Make("""
            number 犬
            number ねこ
            scene 昼
                remember 泉
                goal アルト 「南へ。」
            scene 朝
                remember 井戸
            """));
        Assert.Equal(
            [$"number ねこ {number}", $"scene 朝 {bit}", $"bit 井戸 {bit + 1}", $"goal アルト 「北へ。」 {bit}",
                $"number 犬 {number + 1}", $"scene 昼 {bit + 2}", $"bit 泉 {bit + 3}", $"goal アルト 「南へ。」 {bit + 1}"], Kept());

        var all = File.ReadAllText(Path.Combine(content, "scripts/numbers/town.txt"));
        Assert.Empty(Make("scene 朝\n    remember 泉\n"));
        Assert.Equal(all, File.ReadAllText(Path.Combine(content, "scripts/numbers/town.txt"))); // what nobody uses stays
    }

    [Theory]
    [InlineData("bit 羽根 150", "there is no bit 150")]
    [InlineData("bit 羽根 20", "means something to the game itself")]
    [InlineData("bit 羽根 4", "bit 4 is 全部の話 already")]
    [InlineData("scene 夜 400", "take this line away")]
    [InlineData("number 財布 469", "belongs to the game itself (Gold)")]
    [InlineData("number 歩数 61", "belongs to the game itself (SubQuests)")]
    [InlineData("number 遠い 9000", "there is no number 9000 for scripts")]
    public void The_whole_story_has_only_numbers_that_nobody_else_needs(string line, string problem)
    {
        Write("scripts/names.txt", $"bit 全部の話 4\n{line}\n");
        Assert.Contains(Make(""), told => told.StartsWith("content/scripts/names.txt:2: ", StringComparison.Ordinal) && told.Contains(problem));
    }

    [Theory]
    [InlineData("bit 泉 960\nbit 井戸 960", "content/scripts/numbers/town.txt:2: 960 is the number of 泉 already")]
    [InlineData("bit 泉 4", "bit 全部の話 has the number 4, which saved games know as something of town")]
    [InlineData("bit 泉", "'bit 泉' is not understood")]
    public void Broken_numbers_are_told(string kept, string problem)
    {
        Write("scripts/numbers/town.txt", kept + "\n");
        Assert.Contains(Make(""), told => told.Contains(problem));
    }

    /// <summary>People, what they say, scenes, ways out and texts ask for the same things.</summary>
    [Fact]
    public void A_place_remembers_counts_and_knows_how_far_a_quest_is()
    {
        using var stage = new StoryStage("""
            number みつけた
            speaker 船頭
            speaker 宿の船頭 is called 船頭
            scene 朝 when not 鈴 and not quest ねこの手 has begun
                船頭: 「朝だ。」
                remember 鈴
                みつけた becomes 300
                みつけた grows by 1
                quest ねこの手 begins
                quest ねこの手 reaches step 2
                goal アルト 「西へ。／鈴の音。」
            scene 昼 when 鈴 and みつけた = 301 and quest ねこの手 is under way and quest ねこの手 has reached step 2 and not quest ねこの手 has reached step 3
                if 鈴 and quest ねこの手 has begun and not quest ねこの手 is done
                    宿の船頭: 「昼だ。{みつけた}。」
                quest ねこの手 is done
            person 農夫 at well facing down, looks farmer, when 鈴 and quest ねこの手 is done and not quest ねこの手 is over
                「･･･。」
            exit away to cave at start facing down, when 鈴 and quest ねこの手 is done
                「まだだ。」
            """);
        stage.ReadUntil("朝だ。");
        Assert.Contains("船頭", stage.Game.Text);
        stage.ReadUntil("昼だ。301。");
        Assert.Contains("船頭", stage.Game.Text);
        stage.ReadOn();
        Assert.Equal("西へ。\n鈴の音。", stage.Core.GetCharWordText(stage.App));
        Assert.Equal(QesutTab.LIST_STATUS_CLEAR, stage.App.scr_flg[Flg.Quests + 130]);
        stage.Game.Step(30);
        Assert.NotEqual(0, stage.App.gchr_flg[2] & ChrFlg.InUse);
        Assert.False(stage.IsEventRunning); // each scene came once
        stage.Game.Hold(Valtena.Engine.Key.Down);
        stage.Game.StepUntil(() => stage.App.scr_hensu[Hensu.Map] == StoryStage.Cave, 300);
    }
}
