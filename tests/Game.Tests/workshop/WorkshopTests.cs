using System.Buffers.Binary;
using SkiaSharp;
using Valtena.Engine;
using Valtena.Game.Data;
using Valtena.Workshop;
using Valtena.Workshop.Art;
using Valtena.Workshop.Data;
using Valtena.Workshop.Templates;

namespace Valtena.Game.Tests;

public sealed class WorkshopTests : IDisposable
{
    /// <summary>Two touching squares, a frame with margins, and an arm whose joint lies inside it.</summary>
    const string Drawing = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 40 20" data-size="10 10">
        <style>.red{fill:#f00}</style>
        <defs><g id="arm"><path class="red" d="M-2 -3h4v12h-4z"/></g></defs>
        <g id="red"><path class="red" d="M0 0h10v10h-10z"/></g>
        <g id="blue" transform="translate(10 0)"><path fill="#00f" d="M0 0h10v10h-10z"/></g>
        <g id="frame" transform="translate(20 0)" data-size="20 12" data-margins="4 3"><path class="red" d="M0 0h20v12h-20z"/></g>
        </svg>
        """;

    readonly Folders folders;
    readonly string home = Directory.CreateTempSubdirectory("workshop").FullName;

    public WorkshopTests()
    {
        folders = new(Path.Combine(home, "content"), Path.Combine(home, "resources"));
        Write("art/things.svg", Drawing);
    }

    public void Dispose() => Directory.Delete(home, true);

    void Write(string path, string text)
    {
        var file = Path.Combine(folders.Content, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    Pipeline Run()
    {
        var pipeline = new Pipeline(folders, [new DataMaker(), new SheetMaker()]);
        Assert.Equal(!pipeline.Run(), pipeline.Problems.Any());
        return pipeline;
    }

    /// <summary>Fights go on without what a removed look has shown; whoever starts the game is told.</summary>
    [Fact]
    public void A_removed_look_takes_its_effects_with_it_and_nothing_else()
    {
        Write("templates/effects/numbers.list", "1 fire\n2 smoke\n3 spark");
        Write("templates/effects/smoke.xml", "<object name=\"smoke\"><include fragment=\"effects/spark\"/></object>");
        Write("templates/effects/fire.xml", "<object name=\"fire\"/>");
        Write("templates/effects/spark.xml", "<object name=\"spark\"/>");
        Assert.True(MakeTemplates().Made);
        Assert.True(Made("templates/efe/ef001.bytes") && Made("templates/efe/ef002.bytes"));
        File.Delete(Path.Combine(folders.Content, "templates/effects/spark.xml"));
        var (isMade, notes) = MakeTemplates();
        Assert.True(isMade);
        Assert.Equal((true, false, false), (Made("templates/efe/ef001.bytes"), Made("templates/efe/ef002.bytes"), Made("templates/efe/ef003.bytes")));
        Assert.Contains("content/templates/effects/numbers.list:2: effect 2 is not shown, there is no file content/templates/effects/spark.xml", notes);

        (bool Made, string[] Notes) MakeTemplates()
        {
            var pipeline = new Pipeline(folders, [new EffectMaker(), new TemplateMaker()]);
            return (pipeline.Run(), [.. pipeline.Notes]);
        }
    }

    bool Made(string file) => File.Exists(Path.Combine(folders.Resources, file));

    [Fact]
    public void Makes_only_what_changed_and_keeps_what_a_broken_source_gave_before()
    {
        Write("data/a.txt", "one");
        Write("data/b.txt", "two");
        Write("art/sheets/set_001.sheet", "0 things.svg#red");
        Assert.Equal(3, Run().MadeCount);
        Assert.True(Made("made"));
        File.SetLastWriteTimeUtc(Path.Combine(folders.Content, "data/a.txt"), DateTime.UnixEpoch);
        Assert.Equal(0, Run().MadeCount);

        Write("art/things.svg", Drawing.Replace("#00f", "#00e")); // the sheet changes with a drawing that it names
        Write("data/a.txt", "six");
        File.Delete(Path.Combine(folders.Content, "data/b.txt"));
        var second = Run();
        Assert.Equal(2, second.MadeCount);
        Assert.Equal("content/data/b.txt is gone, and b.txt with it. To have it back: git checkout -- content/data/b.txt", Assert.Single(second.Notes));
        Assert.Equal("six", new ResourceStore(folders.Resources).LoadText("a"));
        Assert.False(Made("b.txt"));

        Write("art/things.svg", "<svg");
        Assert.StartsWith("content/art/things.svg:1:", Assert.Single(Run().Problems));
        Assert.True(Made("set_001@2x.png") && Made("made"));
        Assert.NotEmpty(Run().Problems);

        File.Delete(Path.Combine(folders.Resources, "a.txt"));
        Write("art/things.svg", Drawing);
        Assert.Equal(2, Run().MadeCount);
    }

    /// <summary>The first one takes minutes, and not everybody waits for its end.</summary>
    [Fact]
    public void A_run_that_is_ended_need_not_begin_anew()
    {
        var record = Path.Combine(folders.Resources, ".record");
        Write("data/first.txt", "the larger one");
        Write("data/last.txt", "");
        Assert.True(new Pipeline(folders, [new EndedMaker(record)]) { RecordEvery = TimeSpan.Zero }.Run());
        File.Move(record + ".then", record, overwrite: true);
        var next = new Pipeline(folders, [new EndedMaker(record)]);
        Assert.True(next.Run());
        Assert.Equal(1, next.MadeCount);
    }

    [Fact]
    public void Of_a_change_that_is_taken_back_after_an_ended_run_nothing_stays()
    {
        var record = Path.Combine(folders.Resources, ".record");
        foreach (var (text, maker) in new[] { ("old", new EndedMaker()), ("new", new EndedMaker(record)), ("old", new EndedMaker()) })
        {
            Write("data/last.txt", text);
            Assert.True(new Pipeline(folders, [maker]).Run());
            Assert.Equal(text, File.ReadAllText(Path.Combine(folders.Resources, "last.txt")));
            if (text == "new")
                File.Move(record + ".then", record, overwrite: true);
        }
    }

    /// <summary>Keeps what a run has noted down until it makes the last source.</summary>
    sealed class EndedMaker(string? record = null) : IMaker
    {
        public int Version => 1;

        public string Sources => "data/*.txt";

        public void Make(Job job)
        {
            if (record != null && job.Source == "data/last.txt")
            {
                Assert.True(SpinWait.SpinUntil(() => File.Exists(record), 10_000));
                File.Copy(record, record + ".then");
            }
            job.Write(job.Source["data/".Length..], job.ReadText());
        }
    }

    [Fact]
    public void A_part_is_made_again_when_what_it_is_made_of_has_changed_or_its_file_has_gone()
    {
        var maker = new PartMaker();
        foreach (var (text, made) in new[] { ("a=1 b=2", "ab"), ("a=1 b=3", "b"), ("a=1 b=3 c=4", "c") })
        {
            Write("data/parts.txt", text);
            Assert.True(new Pipeline(folders, [maker]).Run());
            Assert.Equal(made, maker.TakeMade());
        }
        File.Delete(Path.Combine(folders.Resources, "a.txt"));
        Assert.True(new Pipeline(folders, [maker]).Run());
        Assert.Equal("a", maker.TakeMade());
        Write("data/parts.txt", "c=4");
        Assert.True(new Pipeline(folders, [maker]).Run());
        Assert.Equal((false, "4"), (Made("a.txt"), File.ReadAllText(Path.Combine(folders.Resources, "c.txt"))));
    }

    [Fact]
    public void A_new_table_joins_the_others()
    {
        Write("tables/one.tsv", "1");
        Assert.Equal(["content/tables/one.tsv"], Pack());
        Write("tables/names/two.tsv", "2");
        Assert.Equal(["content/tables/names/two.tsv", "content/tables/one.tsv"], Pack());
        Write("tables/names/one.tsv", "1");
        var pipeline = new Pipeline(folders, [new TableMaker()]);
        Assert.False(pipeline.Run());
        Assert.Equal("content/tables: two files have one name: content/tables/names/one.tsv and content/tables/one.tsv", Assert.Single(pipeline.Problems));

        IEnumerable<string> Pack()
        {
            Assert.True(new Pipeline(folders, [new TableMaker()]).Run());
            return TablePack.Read(Path.Combine(folders.Resources, TablePack.FileName))!.Select(static table => table.Path);
        }
    }

    /// <summary>Several people write at once: what one has half done stops nobody else, and is never taken for good.</summary>
    [Fact]
    public void The_game_can_go_on_without_what_is_broken()
    {
        Write("data/a.txt", "one");
        Run();
        File.WriteAllBytes(Path.Combine(folders.Content, "data/a.txt"), [0x82, 0xA0]);
        Write("data/b.txt", "two");
        File.WriteAllBytes(Path.Combine(folders.Content, "data/new.txt"), [0x82, 0xA0]);
        for (var run = 0; run < 2; run++)
        {
            Assert.False(new Pipeline(folders, [new DataMaker()], goesOn: true).Run());
            var store = new ResourceStore(folders.Resources);
            Assert.Equal(("one", "two"), (store.LoadText("a"), store.LoadText("b")));
            Assert.Equal(2, File.ReadAllLines(Path.Combine(folders.Resources, "made")).Length);
        }
        Write("data/a.txt", "one");
        File.Delete(Path.Combine(folders.Content, "data/new.txt"));
        Assert.True(new Pipeline(folders, [new DataMaker()], goesOn: true).Run());
        Assert.Equal("", File.ReadAllText(Path.Combine(folders.Resources, "made")));
    }

    sealed class PartMaker : IMaker
    {
        string made = "";

        public int Version => 1;

        public string Sources => "data/*.txt";

        public string TakeMade() => (made, made = "").Item1;

        public void Make(Job job)
        {
            foreach (var part in job.ReadText().Split(' '))
                job.WritePart(part[..1], part, () =>
                {
                    made += part[..1];
                    job.Write(part[..1] + ".txt", part[2..]);
                });
        }
    }

    [Fact]
    public void Drawings_are_kept_for_the_next_run_and_drawn_again_when_one_is_damaged()
    {
        Write("art/sheets/set_001.sheet", "0 things.svg#red\n1 things.svg#blue\n2 things.svg#arm");
        var (sheet, kept) = (Path.Combine(folders.Resources, "set_001@2x.png"), Path.Combine(folders.Resources, ".drawn"));
        Run();
        var first = File.ReadAllBytes(sheet);
        var drawings = Directory.GetFiles(kept);
        Assert.Equal(3, drawings.Length);
        foreach (var length in new[] { -1, 3 })
        {
            if (length > 0)
                File.WriteAllBytes(drawings[0], File.ReadAllBytes(drawings[0])[..length]);
            File.Delete(Path.Combine(folders.Resources, ".record"));
            File.Delete(sheet);
            Run();
            Assert.Equal(first, File.ReadAllBytes(sheet));
        }
    }

    [Fact]
    public void A_sheet_has_each_pattern_where_its_table_says()
    {
        Write("art/sheets/set_007.sheet", """
            # everything once
            numbers 5 10
            size 100 60
            free 0 0 40 60
            5 things.svg#red 20x20
            6 things.svg#blue @60,10
            8 things.svg#arm
            9 things.svg#blue @70,10
            10 things.svg 12x6 +8,2
            frame things.svg#frame
            """);
        Assert.Empty(Run().Problems);
        var store = new ResourceStore(folders.Resources);
        var sheet = store.LoadTexture("set_007")!;
        Assert.Equal((200, 120, 2f), (sheet.Width, sheet.Height, sheet.Scale));
        var patterns = Enumerable.Range(0, 6).Select(i => Pattern(store.LoadBytes("set_007_ptn")!, i)).ToArray();
        Assert.Equal((20, 20), (patterns[0].Width, patterns[0].Height));
        Assert.True(patterns[0].X > 40, "the free corner is kept free");
        Assert.Equal((60, 10, 10, 10), patterns[1]);
        Assert.Equal((0, 0, 0, 0), patterns[2]);
        Assert.Equal((4, 12), (patterns[3].Width, patterns[3].Height));
        AssertFilled(sheet, patterns[0], 0xFF0000FF, edge: 2);
        AssertFilled(sheet, patterns[1], 0xFFFF0000, edge: 0);
        AssertFilled(sheet, patterns[4], 0xFFFF0000, edge: 0);
        var cut = patterns[5]; // reaches over the border between the two squares
        Assert.Equal((12, 6), (cut.Width, cut.Height));
        AssertFilled(sheet, cut with { Width = 2 }, 0xFF0000FF, edge: 0);
        AssertFilled(sheet, cut with { X = cut.X + 2, Width = 10 }, 0xFFFF0000, edge: 0);

        var sprites = store.LoadText("set_007_sprites")!.Trim().Split('\n').Select(static line => line.Split('\t')).ToDictionary(static line => line[0]);
        Assert.Equal(["20", "12", "4", "3", "4", "3", "0", "0"], sprites["frame"][3..]);
        Assert.Equal(["2", "3"], sprites["8"][^2..]);
    }

    [Theory]
    [InlineData(".red{fill:#f00} .b,.blue{fill:#00f}", """<path class="blue red" fill="#0f0" d="M0 0h10v10h-10z"/>""")] // the later rule, not the later name
    [InlineData(".red{fill:#f00}", """<path class="red" style="fill:#00f" d="M0 0h10v10h-10z"/>""")]
    [InlineData(".blue{color:#00f}/* .blue{color:#f00} */.own{fill:currentColor}", """<g class="blue"><use href="#square"/></g>""")]
    [InlineData(".red{fill:#f00}g path{fill:#00f}", """<path class="own" d="M0 0h10v10h-10z"/>""")] // not only classes
    public void Styles_of_a_drawing_count_in_their_order(string styles, string element)
    {
        Write("art/styled.svg", $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 10 10"><style>{styles}</style><defs><path id="square" class="own" d="M0 0h10v10h-10z"/></defs><g>{element}</g></svg>""");
        Write("art/sheets/set_007.sheet", "0 styled.svg");
        Assert.Empty(Run().Problems);
        var store = new ResourceStore(folders.Resources);
        AssertFilled(store.LoadTexture("set_007")!, Pattern(store.LoadBytes("set_007_ptn")!, 0), 0xFFFF0000, edge: 0);
    }

    [Fact]
    public void A_battle_ground_is_seen_in_the_light_of_its_weather_but_for_its_lamps()
    {
        Write("art/back/stages.list", "0\thill\n1\thill\tnight");
        Write("art/back/hill.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20"><path d="M0 0h20v20h-20z" fill="#fff"/><path id="lamp" data-light="yes" d="M4 4h6v6h-6z" fill="#fff"/></svg>""");
        Write("art/back/night.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 20 20" data-shade="#804020"><path id="moon" d="M2 2h4v4h-4z" fill="#fff"/></svg>""");
        var pipeline = new Pipeline(folders, [new StageMaker()]);
        Assert.True(pipeline.Run(), string.Join('\n', pipeline.Problems));

        var store = new ResourceStore(folders.Resources);
        Assert.Equal([0xFFFFFFFF, 0xFF204080, 0xFFFFFFFF, 0xFFFFFFFF], // as drawn; in the light of the night; its lamp; the moon
            ((string[])["hill-0", "hill-night-0", "hill-night-1", "hill-night-2"]).Select(name => BitConverter.ToUInt32(store.LoadTexture("stages/" + name)!.Pixels)));
        Assert.True(Made("templates/bg_map/Prefab/btbg01.bytes"));
        Assert.Null(store.LoadTexture("stages/hill-2"));
    }

    [Fact]
    public void What_tables_name_but_nobody_has_drawn_or_composed_is_told_with_its_line()
    {
        Write("art/battle/enemies/models.list", "0\tjelly\t1");
        Write("art/battle/enemies/jelly.svg", Drawing);
        Write("art/back/stages.list", "5\tsnow\n6\tgate");
        Write("art/back/snow.svg", Drawing);
        Write("sounds/bgm_05.mml", "");
        var job = folders.Job("");
        new TableNames().Make(job);
        Assert.Contains("content/art/back/stages.list:2: there is no drawing gate.svg", job.Problems);
        foreach (var (table, row, message) in new[]
        {
            ("enemies/monster_dat_tbl2", "1:", "model 0 is not drawn in colour 1; "), ("battle/btl_btbg_tbl", "0..6:", "there is no battle ground 6; "),
            ("maps/map_bgm_tbl", "0:", "there is no music 0"), ("maps/map_tune_tbl", "2:", "there is no tune bgm_05_sea, "),
        })
        {
            var line = Array.FindIndex(File.ReadAllLines(ProjectFiles.Find($"content/tables/{table}.tsv")), text => text.StartsWith(row, StringComparison.Ordinal)) + 1;
            Assert.Contains(job.Problems, problem => problem.StartsWith($"content/tables/{table}.tsv:{line}: {message}", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void The_fallback_font_keeps_every_character_that_texts_can_have()
    {
        var file = new ResourceStore(ResourceStore.FindFolder()!).FindFile("fonts/fallback.otf");
        using var face = SKTypeface.FromFile(file);
        using var font = new SKFont(face);
        var missing = ShiftJisMaker.Characters().Where(known => !char.IsControl(known.Unit) && !font.ContainsGlyph(known.Unit)).Select(static known => known.Unit);
        Assert.Equal("≒", string.Concat(missing.Distinct())); // which the whole font does not have either
    }

    [Fact]
    public void A_scene_puts_pictures_above_each_other()
    {
        Write("art/all.scene", """
            [yard 60x40]
            things.svg#red 60x40 tiled
            things.svg#blue @10,10 200%
            things.svg @60,0 +8,0,4,4 mirrored
            """);
        Write("art/glass.svg", """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 40"><g id="below" data-size="60 40" data-scene="all.scene#yard"/></svg>""");
        Write("art/sheets/a.sheet", "0 glass.svg#below");
        Assert.Empty(Run().Problems);
        var store = new ResourceStore(folders.Resources);
        var sheet = store.LoadTexture("a")!;
        var yard = Pattern(store.LoadBytes("a_ptn")!, 0);
        Assert.Equal((60, 40), (yard.Width, yard.Height));
        AssertFilled(sheet, (yard.X, yard.Y, 10, 40), 0xFF0000FF, edge: 0);
        AssertFilled(sheet, (yard.X + 10, yard.Y + 10, 20, 20), 0xFFFF0000, edge: 0);
        AssertFilled(sheet, (yard.X + 30, yard.Y, 26, 40), 0xFF0000FF, edge: 0);
        AssertFilled(sheet, (yard.X + 56, yard.Y, 2, 4), 0xFFFF0000, edge: 0); // cut over the border of both squares, then mirrored
        AssertFilled(sheet, (yard.X + 58, yard.Y, 2, 4), 0xFF0000FF, edge: 0);
    }

    [Theory]
    [InlineData("[yard 9x9]\nthings.svg#green", 2, "there is no 'green' in art/things.svg")]
    [InlineData("[yard 9x9]\nthings.svg#red somewhere", 2, "'things.svg#red somewhere' is not understood; a picture is written as \"ui/ui.svg#window @20,14 464x54\"")]
    [InlineData("[yard 9x9]\nall.scene#yard", 2, "there is no 'yard' in art/all.scene")]
    public void A_mistake_in_a_scene_is_named_with_its_line(string text, int line, string message)
    {
        Write("art/all.scene", text);
        Write("art/sheets/a.sheet", "0 all.scene#yard");
        Assert.Equal($"content/art/all.scene:{line}: {message}", Assert.Single(Run().Problems));
    }

    [Theory]
    [InlineData("""<use href="#nobody"/>""", "there is no 'nobody'")]
    [InlineData("""<path fill="url(#sky)" d="M0 0h9"/>""", "there is no 'sky'")]
    [InlineData("""<path class="red gold" d="M0 0h9"/>""", "<style> has no .gold")]
    [InlineData("""<path fill="#12zz99" d="M0 0h9"/>""", "'#12zz99' is no colour: write #rrggbb")]
    [InlineData("<style>.sky{fill:#abc}.sea{stroke:#abcde}</style>", "'#abcde' is no colour: write #rrggbb")]
    [InlineData("""<g id="arm"/>""", "there is another 'arm'")]
    [InlineData("""<path d="M0 0h9q1"/>""", "the path 'M0 0h9q1' cannot be read")]
    public void A_mistake_in_a_drawing_is_named_with_its_line(string element, string message)
    {
        Write("art/things.svg", Drawing.Replace("</svg>", element + "\n</svg>"));
        var pipeline = new Pipeline(folders, [new DrawingCheck()]);
        Assert.False(pipeline.Run());
        Assert.Equal($"content/art/things.svg:7: {message}", Assert.Single(pipeline.Problems));
    }

    [Fact]
    public void Files_that_editors_spoil_are_told_with_what_to_do()
    {
        Write("data/marked.txt", "\uFEFFone\r\ntwo"); // as on Windows
        Assert.Empty(Run().Problems);
        Assert.Equal("one\ntwo"u8, File.ReadAllBytes(Path.Combine(folders.Resources, "marked.txt")));

        File.WriteAllBytes(Path.Combine(folders.Content, "data/old.txt"), [.. "one\n"u8, 0x82, 0xA0]); // あ in Shift-JIS
        File.Copy(Path.Combine(ResourceStore.FindFolder()!, "icon@2x.png"), Path.Combine(folders.Content, "art/icon.png"));
        Write("art/sheets/a.sheet", "0 icon.png");
        Assert.Equal("content/data/old.txt:2: this is not UTF-8, perhaps Shift-JIS: save the file again with the encoding UTF-8", Assert.Single(Run().Problems));
        using (var picture = File.OpenWrite(Path.Combine(folders.Content, "art/icon.png")))
            picture.SetLength(picture.Length / 2);
        Assert.Equal("content/art/icon.png: this is no picture, or only a part of one: save it again", Run().Problems.First());
    }

    [Fact]
    public void An_example_map_lays_rims_where_ground_meets_rock()
    {
        Write("art/map/cave.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60" data-size="60 60">
            <g id="top"><path fill="#f00" d="M0 0h60v60h-60z"/></g>
            <g id="floor"><path fill="#00f" d="M0 0h60v60h-60z"/></g>
            <g id="edge-n"><path fill="#0f0" d="M0 0h60v20h-60z"/></g>
            <g id="out-nw"><path fill="#ff0" d="M0 0h60v20h-60z"/></g>
            <g id="in-nw"><path fill="#f0f" d="M0 0h20v20h-20z"/></g>
            <g id="post" data-size="60 120"><path d="M0 0h60v120h-60z"/></g>
            </svg>
            """);
        Write("art/map/mock/mine.txt", """
            # a corner of rock, and a post that is two cells high
            tiles cave.svg
            view 1 0
            key # top
            key . floor

            ground
            #####
            ###..
            #....

            lip # -

            key p post

            things
            _
            _
            ____p
            """);
        Assert.Equal(0, new ExampleMaps().Run(folders, [home]));
        using var map = SKBitmap.Decode(Path.Combine(home, "mine.png"));
        Assert.Equal((1136, 640), (map.Width, map.Height));
        var colors = new[] { (1, 0), (1, 2), (0, 2), (2, 2), (2, 1), (3, 1), (3, 2) }.Select(cell => map.GetPixel(cell.Item1 * 60 + 10, cell.Item2 * 60 + 10));
        Assert.Equal(["#ffff0000", "#ff00ff00", "#ffffff00", "#ffff00ff", "#ffffff00", "#ff000000", "#ff000000"], colors.Select(static color => color.ToString()));
    }

    static (int X, int Y, int Width, int Height) Pattern(byte[] table, int index)
    {
        int At(int place) => BinaryPrimitives.ReadInt16LittleEndian(table.AsSpan(index * 8 + place));
        return (At(0), At(2), At(4), At(6));
    }

    /// <summary>One colour over the whole pattern, and as far around it as zooming may look.</summary>
    static void AssertFilled(Texture sheet, (int X, int Y, int Width, int Height) pattern, uint color, int edge)
    {
        for (var y = pattern.Y * 2 - edge; y < (pattern.Y + pattern.Height) * 2 + edge; y++)
            for (var x = pattern.X * 2 - edge; x < (pattern.X + pattern.Width) * 2 + edge; x++)
                Assert.Equal(color, BitConverter.ToUInt32(sheet.Pixels, (y * sheet.Width + x) * 4));
    }

    [Theory]
    [InlineData("0 things.svg#green", 1, "there is no 'green' in art/things.svg")]
    [InlineData("0 things.svg#red\n0 things.svg#blue", 2, "0 has a picture already")]
    [InlineData("numbers 1 3\n4 things.svg#red", 2, "4 is not between 1 and 3")]
    [InlineData("\n0 other.svg", 2, "there is no file art/other.svg")]
    [InlineData("0 things.svg#red big", 1, "'0 things.svg#red big' is not understood; a picture is written as \"1 ui/icons.svg#sword 68x68 @1,1\"")]
    [InlineData("0 things.svg#red +2,2", 1, "'0 things.svg#red +2,2' is not understood; a picture is written as \"1 ui/icons.svg#sword 68x68 @1,1\"")]
    [InlineData("size 15 30\n0 things.svg#red 20x20", 0, "the pictures do not fit on 15 × 30")]
    public void A_mistake_in_a_sheet_is_named_with_its_line(string text, int line, string message)
    {
        Write("art/sheets/a.sheet", text);
        Assert.Equal($"content/art/sheets/a.sheet{(line > 0 ? $":{line}" : "")}: {message}", Assert.Single(Run().Problems));
    }

    [Fact]
    public void The_Shift_JIS_table_holds_letters_kana_and_kanji()
    {
        var job = new Job(folders.Content, "");
        new ShiftJisMaker().Make(job);
        var table = System.Text.Encoding.ASCII.GetString(job.Made["sjis.txt"]);
        var codes = table.Split('\n', StringSplitOptions.RemoveEmptyEntries).ToDictionary(static line => line.Split('\t')[0], static line => line.Split('\t')[1]);
        Assert.Equal(["0041", "3000", "FF71", "3042", "4E9C", "FF5E"], new[] { "41", "8140", "B1", "82A0", "889F", "8160" }.Select(code => codes[code]));
        Assert.InRange(table.Length, 60_000, 400_000); // the game's reader takes 409,600 bytes
    }
}
