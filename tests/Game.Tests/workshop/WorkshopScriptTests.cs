using Valtena.Workshop;
using Valtena.Workshop.Scripts;

namespace Valtena.Game.Tests;

/// <summary>Scripts written as plays become what the game runs, and mistakes are told.</summary>
public sealed class WorkshopScriptTests : IDisposable
{
    const string Map = """
        <map width="10" height="5"><properties><property name="number" value="3"/></properties>
        <objectgroup><object name="outside" class="stop" x="0" y="0" width="600" height="300"/><object name="gate" class="place" x="120" y="60" width="60" height="60"/>
        <object name="boulder" class="thing" x="180" y="60" width="120" height="60"/></objectgroup></map>
        """;

    readonly string content = Directory.CreateTempSubdirectory().FullName;

    public WorkshopScriptTests()
    {
        Write("maps/field.tmx", Map);
        Write("scripts/names.txt", "number story1 1\nbit 井戸 4\nlook farmer 29\nmood 笑顔 2\n");
        Write("art/portrait/farmer.svg", "");
        Write("art/field/doctor.svg", "");
        Write("tables/story/storyRoadTbl.tsv", "0:\t1\t0\t0\t1\t-1\t1\t25\n1:\t1\t90\t0\t1\t-1\t1\t25\n2:\t2\t5\t0\t1\t-1\t2\t25\n");
        Write("tables/texts/chr_name_tbl.tsv", "0:\tアルト\n1:\tレイナ\n35:\t農夫\n");
        Write("tables/enemies/monster_group_tbl.tsv", "0:\t5\n1..2:\t-1\n");
        Write("tables/item-texts/item_nam_tbl.tsv", "0:\tカプセル\n61:\t剣\n");
        Write("tables/texts/shop_name_tbl.tsv", "0:\t町の道具屋\n");
        Write("tables/quests/quest_name_tbl.tsv", "0:\t目覚め\n130:\t迷いねこ\n165:\t忘れ物\n");
        Write("tables/quests/sub_quest_narabi_tbl.tsv", "0:\t130\n");
    }

    void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, path))!);
        File.WriteAllText(Path.Combine(content, path), text);
    }

    Job Make(string text)
    {
        Write("scripts/field.txt", "map field\n" + text);
        var job = new Job(content, "scripts/field.txt");
        new ScriptMaker().Make(job);
        return job;
    }

    [Fact]
    public void People_and_their_words_stand_where_the_game_finds_them()
    {
        var job = Make("""
            person 農夫 at gate facing left, looks farmer
                when story1 >= 3 and 井戸:
                    give 剣 × 2
                    「やあ。」
                otherwise: 「･･･。」
            """);
        Assert.Empty(job.Problems);
        var script = job.Made["mstr_004.bytes"];
        byte[] person = [0xFF, 29, 2, 0, 2, 0, 1, 0, 1, 1, 1], rule = [0xFF, 4, 237, 2, 251, 1, 3, 223, 4, 236, 1, 2, 0xFF, 4, 237, 2, 236, 2, 2];
        Assert.True(script.AsSpan().IndexOf(person) > 0 && script.AsSpan().IndexOf(rule) > 0);
        Assert.True(script.AsSpan().IndexOf("\\1002\0%i(1,1,2)%%j(FON=0:0)%\\K\0%N035%"u8) > 0);
    }

    [Fact]
    public void Sleepers_do_not_turn_and_large_things_have_more_than_one_side()
    {
        var job = Make("person 農夫 at gate, looks farmer, sleeps, when story1 >= 3\n    「ぐう。」\nperson 岩 at boulder, looks farmer\n    「岩だ。」");
        Assert.Empty(job.Problems);
        var script = job.Made["mstr_004.bytes"].AsSpan();
        Assert.True(script.IndexOf((byte[])[0xFF, 29, 15, 0, 2, 0, 1, 0, 1, 1, 1]) > 0);
        Assert.True(script.IndexOf((byte[])[0xFF, 29, 3, 0, 3, 0, 1, 0, 1, 2, 1]) > 0);
    }

    [Fact]
    public void Something_to_be_carried_can_look_like_somebody()
    {
        Write("maps/field.tmx", Map.Replace("<object name=\"boulder\"", """
            <object class="barrel" x="300" y="60" width="60" height="60"><properties><property name="looks" value="farmer"/><property name="size" value="150"/></properties></object>
            <object name="boulder"
            """, StringComparison.Ordinal));
        var job = Make("");
        Assert.Empty(job.Problems);
        var script = job.Made["mstr_004.bytes"].AsSpan();
        var barrel = script.IndexOf((byte[])[0xFF, 29, 0, 0x41, 5, 0, 1, 0]);
        Assert.True(barrel > 0 && script[barrel + 19] == 150);
    }

    /// <summary>What stands several times is written once; "*" means all places whose names begin so.</summary>
    [Fact]
    public void The_same_person_and_the_same_ground_can_be_in_several_places()
    {
        const string Row = """
            <object name="row-1" class="place" x="300" y="60" width="60" height="60"/><object name="row-2" class="place" x="360" y="60" width="60" height="60"/></objectgroup>
            """;
        Write("maps/field.tmx", Map.Replace("</objectgroup>", Row));
        string[] scripts =
        [
            """
            people 列 at gate row-* facing left, looks farmer, sleeps, when story1 = 1
                「一。」
            step on row-1 row-2 by mistake, when story1 = 2
                「二。」
            """,
            """
            person 列 at gate facing left, looks farmer, sleeps, when story1 = 1
                「一。」
            person 列:2 at row-1 facing left, looks farmer, sleeps, when story1 = 1
                answered by 列
            person 列:3 at row-2 facing left, looks farmer, sleeps, when story1 = 1
                answered by 列
            step on row-1 by mistake, when story1 = 2
                「二。」
            step on row-2 by mistake, when story1 = 2
                「二。」
            """,
        ];
        var made = scripts.Select(Make).ToArray();
        Assert.Empty(made.SelectMany(static job => job.Problems));
        Assert.Equal(made[1].Made["mstr_004.bytes"], made[0].Made["mstr_004.bytes"]);
    }

    /// <summary>Also the second of several things, which leads to the first one.</summary>
    [Fact]
    public void All_things_that_somebody_answers_for_say_what_he_says()
    {
        Write("maps/field.tmx", Map.Replace("</objectgroup>", """
            <object name="row-1" class="place" x="300" y="60" width="60" height="60"/><object name="row-2" class="place" x="360" y="60" width="60" height="60"/></objectgroup>
            """));
        const string Farmer = """
            person 農夫 at gate facing left, looks farmer, sleeps
                when story1 = 1: 「一。」
                otherwise: 「二。」

            """;
        var made = new[]
        {
            "people 列 at row-1 row-2 facing left, looks farmer, sleeps\n    answered by 農夫",
            "person 列 at row-1 facing left, looks farmer, sleeps\n    answered by 農夫\nperson 列:2 at row-2 facing left, looks farmer, sleeps\n    answered by 農夫",
        }.Select(rows => Make(Farmer + rows)).ToArray();
        Assert.Empty(made.SelectMany(static job => job.Problems));
        Assert.Equal(made[1].Made["mstr_004.bytes"], made[0].Made["mstr_004.bytes"]);
    }

    [Theory]
    [InlineData("person 農夫 at gate, looks farmr\n    「あ」", "no look 'farmr', but there is 'farmer'")]
    [InlineData("person 医者 at gate, looks doctr\n    「あ」", "no look 'doctr', but there is 'doctor'")]
    [InlineData("scene 朝\n    アルト wlaks right 3", "'アルト wlaks right 3' is not understood; the nearest that can be written is \"レイナ walks right 3\"")]
    [InlineData("scene 朝\n    gvie カプセル × 2", "is \"give ITEM × 2\"")]
    [InlineData("scene 朝\n    町の道具屋 has new goods", "nobody can be told of 町の道具屋")]
    [InlineData("scene 朝\n    アルト jumps", "is \"レイナ hops\"")]
    [InlineData("scene 朝\n    アルト（ねむい）： 「あ」", "there is no mood 'ねむい'")]
    [InlineData("scene 朝\n    play 晩\npart 朝食\n    「あ」", "there is no part '晩'")]
    [InlineData("scene 朝\n    go on with 朝職\npart 朝食\n    「あ」", "but there is '朝食'")]
    [InlineData("scene 朝\n    アルト: 「あ", "'アルト: 「あ' is not understood: a 」 is missing")]
    [InlineData("scene 朝\n    アルト: あ」", "a 「 is missing")]
    [InlineData("exit gate to feld at gate facing up", "field.txt:2: there is no map 'feld', but there is 'field'")]
    [InlineData("entrance from feld at gate to gate facing up", "field.txt:2: there is no map 'feld', but there is 'field'")]
    [InlineData("scene 朝\n    everybody goes to feld at gate facing up", "field.txt:3: there is no map 'feld', but there is 'field'")]
    [InlineData("person 農夫 at gate looks farmer\n    「あ」", "written here is \"person 農夫 at PLACE facing left, looks farmer")]
    [InlineData("scene 朝\n    if 井戸\n        「あ」\n    else\n        「い」", "is \"otherwise\"")]
    [InlineData("thing 井戸 at gate\n    「あ」", "written here is \"person 井戸 at PLACE, looks nothing\"")]
    [InlineData("exits gate to field", "written here is \"exit PLACE to MAP")]
    [InlineData("scene 朝\n    レイナ hops", "レイナ only follows here")]
    [InlineData("exit gate to field at gate facing up, when story1 = 3", "what is said while the way is shut")]
    [InlineData("scene 朝\n    wait 3\n        「あ」", "nothing can stand below 'wait 3'")]
    [InlineData("scene 朝\n    buy at ジャンクショップ", "needs a level")]
    [InlineData("scene 朝\n    if 井土\n        「あ」", "but there is '井戸'")]
    [InlineData("person 農夫 at gat, looks farmer\n    「あ」", "but there is 'gate'")]
    [InlineData("scene 朝\n    アルト walks to moon", "no place 'moon'")]
    [InlineData("scene 朝 when gold >= 5\n    「あ」", "can only ask for numbers")]
    [InlineData("person 甲 at gate, looks farmer\nperson 乙 at gate, looks farmer, when story1 >= 5", "甲 stands at 'gate', too")]
    [InlineData("scene 朝 when story1 = 80\n    レイナ comes forward right", "レイナ is not with the party at 1/80, but from about 2/5 on")]
    [InlineData("portrait 農夫 77\nscene 朝\n    農夫: 「あ」", "nobody of the story has the portrait 77")]
    [InlineData("portrait 農夫 farmr\nscene 朝\n    農夫: 「あ」", "there is no face 'farmr', but there is 'farmer'")]
    [InlineData("scene 朝\n    「😀」", "has no letters for")]
    [InlineData("scene 朝\n    sound 100", "there is no sound 100")]
    [InlineData("scene 朝\n    if 井戸\n    「あ」", "nothing happens at 'if 井戸'")]
    [InlineData("scene 朝\n    by chance\n    「あ」\n    「い」", "nothing happens at 'by chance'")]
    [InlineData("person 農夫 at gate, looks farmer\n    when 井戸:\n    otherwise: 「あ」", "nothing happens at 'when 井戸:'")]
    [InlineData("person 牛飼い at gate, looks farmer\n    「あ」", "write \"speaker 牛飼い\"")]
    [InlineData("scene 朝\n    battle 2", "there are no enemies in group 2")]
    [InlineData("scene 朝\n    the picture is foggy", "the picture can be clear, sepia")]
    [InlineData("scene 朝\n    レイナ comes forward", "\"レイナ comes forward right\"")]
    [InlineData("scene 朝\n    light over レイナ", "レイナ only follows here")]
    [InlineData("portrait 農夫 farmer\nscene 朝\n    農夫 (ねむい): 「あ」", "there are 笑顔")]
    [InlineData("scene 朝\n    choice about quest 目覚め 「？」\n        「はい」", "目覚め belongs to the story")]
    [InlineData("scene 朝\n    choice about quest 忘れ物 「？」\n        「はい」", "忘れ物 has no place in the quest book, and no quest can be added")]
    [InlineData("people 列 at gate tower-*, looks farmer\n    「あ」", "no place 'tower-*'")]
    [InlineData("enemies 300 when story1 = 1", "nobody lives in row 300")]
    [InlineData("person 農夫 at gate, looks farmer\n    when story1 >= 50: 「あ」\n    otherwise: play 陣\npart 陣\n    learn formation 3", "from 1/50 on nobody comes to 'learn formation 3' any more: line 3 is said first")]
    public void A_mistake_is_told_with_its_line(string text, string problem)
        => Assert.Contains(Make(text).Problems, told => told.Contains(problem) && told.StartsWith("content/scripts/field.txt:", StringComparison.Ordinal));

    /// <summary>Whoever has left the party for a while says nothing in places that one can come back to.</summary>
    [Theory]
    [InlineData("when 井戸: レイナ: 「あ」", true)]
    [InlineData("when story1 >= 25: 「い」\n    otherwise: play 話", true)]
    [InlineData("when story1 < 20: play 話\n    otherwise: 「い」", false)]
    [InlineData("when story1 >= 10: 「い」\n    otherwise: play 話", false)]
    [InlineData("when レイナ is with us: play 話\n    otherwise: 「い」", false)]
    [InlineData("otherwise:\n        if not レイナ is with us\n            end\n        play 話", false)]
    public void Who_is_away_is_not_heard(string said, bool isTold)
    {
        Write("tables/story/storyAwayTbl.tsv", "1\t1\t20\t30\n");
        var problems = Make($"exit gate to field at gate facing up\nperson 農夫 at boulder, looks farmer, when not 井戸\n    {said}\npart 話\n    レイナ: 「あ」").Problems;
        Assert.Equal(isTold, problems.Exists(static told => told.Contains("レイナ is away from 1/20 to 1/30")));
        Assert.Equal(isTold ? 1 : 0, problems.Count);
    }

    [Fact]
    public void Too_many_people_and_a_quest_that_leads_beyond_the_map_are_told()
    {
        Write("tables/quests/sub_quest_rura_tbl.tsv", "0:\t1\t90\t90\t-1\n1:\t3\t9\t5\t-1\n");
        var problems = Make(string.Concat(Enumerable.Range(1, 222).Select(static i => $"person 石{i} at gate, looks farmer, when story1 = {i}\n    「{i}」\n"))).Problems;
        Assert.Contains(problems, static told => told.StartsWith("content/scripts/field.txt:440: a map can have 219 people", StringComparison.Ordinal));
        Assert.Contains(problems, static told => told.Contains("sub_quest_rura_tbl.tsv:2: the map field has no cell 9, 5"));
        Assert.Equal(2, problems.Count);
    }

    /// <summary>After an arrival nothing can be seen until a scene says so. One that says nothing begins with the picture.</summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("in the dark", 5)]
    public void A_scene_after_an_arrival_is_seen(string light, int view)
    {
        using var stage = new StoryStage($"""
            scene 朝 when story1 = 0
                story1 becomes 1
                raw %t(X5,Y2,L,0x{StoryStage.Cave * 4:X})%
            """, $"""
            scene 夜 when story1 = 1
                {light}
                story1 becomes 2
                「ついた。」
            """);
        stage.ReadUntil("ついた。");
        Assert.Equal(view, stage.App.scr_flg[Flg.HideView]);
    }

    /// <summary>What the guide shows can be written as it stands there, with the names of the real story.</summary>
    [Fact]
    public void The_guides_example_is_a_script()
    {
        var real = ProjectFiles.Content;
        foreach (var file in new[] { "maps", "scripts", "art/portrait", "art/sheets", "tables/texts", "tables/item-texts", "tables/skill-texts", "tables/quests", "tables/story", "tables/enemies", "sounds" }
            .SelectMany(folder => Directory.GetFiles(Path.Combine(real, folder))))
            Write(Path.GetRelativePath(real, file), File.ReadAllText(file));
        var blocks = File.ReadAllText(Path.Combine(real, "scripts/README.md")).Split("```");
        foreach (var example in new[] { blocks[1], $"map small-house\nscene 草原の目覚め{blocks[3].Replace("\n", "\n    ")}\nperson レイナ at gate, looks レイナ\n", blocks[5] })
        {
            Write("scripts/guide.txt", example);
            var job = new Job(content, "scripts/guide.txt");
            new ScriptMaker().Make(job);
            Assert.Empty(job.Problems);
        }
    }

    internal static string ProjectFolder() => ProjectFiles.Find("");

    public void Dispose() => Directory.Delete(content, true);
}
