using System.Text;
using System.Text.RegularExpressions;
using GDATA;
using Valtena.Engine;
using Valtena.Workshop;
using Valtena.Workshop.Art;
using Valtena.Workshop.Maps;

namespace Valtena.Game.Tests;

/// <summary>Maps as Tiled writes them become what the game walks on, and mistakes are told with map, cell and rule.</summary>
public sealed class WorkshopMapTests : IDisposable
{
    const int Map = 11, Cell = gameSystem.GameLib.CellSize, Marks = 1001;

    /// <summary>Tiles by their letters; a '.' is the ground of the upper level, a ',' that of the lower one.</summary>
    const string Letters = "#.,=Sl~";
    const string Tiles = "0 rock solid wide\n1 floor floor\n2 low floor\n3 bridge bridge\n4 stairs stairs\n5 lamp block light-3\n6 pond-1 water moves-2\n7 pond-2 water\n";

    /// <summary>A gorge with a bridge; stairs (the lower ones are an s) lead down to it on its right side.</summary>
    static readonly string[] gorge =
    [
        "#########",
        "#..,.l###",
        "#..=..S##",
        "#..,..s##",
        "###,,,,##",
        "#~#######",
    ];

    const string Places = """
        <object name="all" class="stop" x="0" y="0" width="540" height="360"/>
        <object name="out" class="exit" x="60" y="120" width="60" height="60"/>
        <object name="bridge" class="crossing" x="180" y="120" width="60" height="60"/>
        <object name="68" class="box" x="60" y="60" width="60" height="60"/>
        <object class="light" x="0" y="0"><properties><property name="kind" value="0"/></properties></object>
        <object name="view" class="light" x="480" y="0"><properties><property name="kind" value="0"/></properties></object>
        """;

    /// <summary>Two doors; one looks up to the higher level from the lower one.</summary>
    const string Pair = """
        <object name="below" class="door" x="240" y="240"><properties><property name="to" value="above"/><property name="out" value="up"/></properties></object>
        <object name="above" class="door" x="60" y="180"><properties><property name="to" value="below"/><property name="out" value="up"/></properties></object>
        """;

    readonly string content = Directory.CreateTempSubdirectory().FullName, made = Directory.CreateTempSubdirectory().FullName;

    public void Dispose()
    {
        Directory.Delete(content, true);
        Directory.Delete(made, true);
    }

    void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(content, path))!);
        File.WriteAllText(Path.Combine(content, path), text);
    }

    void WriteTable(string name, string[][] rows)
        => Write($"tables/maps/{name}.tsv", string.Join('\n', rows.Select(static row => string.Join('\t', row.Select(static cell => cell.Length == 0 ? @"\e" : cell)))));

    Job Make(string[] rows, string places)
    {
        var art = new StringBuilder("<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 360 60\" data-size=\"60 60\">");
        foreach (var tile in Tiles.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            art.Append($"<g id=\"{tile.Split(' ')[1]}\" transform=\"translate({tile.Split(' ')[0]}0 0)\"><path d=\"M0 0h60v5{tile[0]}h-60z\"/></g>");
        art.Append("<g id=\"rock-wide\" data-size=\"180 180\" transform=\"translate(0 60)\"><path d=\"M0 0h180L0 180z\"/></g><g id=\"edge-n\" transform=\"translate(0 240)\"><path d=\"M0 0h60v9h-60z\"/></g>");
        Write("art/map/hill.svg", art.Append("</svg>").ToString());
        Write("art/map/hill.tiles", Tiles);
        Write("maps/hills.set", "tiles hill\nvoid hill/rock\nrim hill/rock hill/ hill/floor\n");
        WriteTable("map_ptn_file_tbl", GDAT.map_ptn_file_tbl);
        WriteTable("map_atr_file_table", GDAT.map_atr_file_table);
        WriteTable("map_png_name_tbl", GDAT.map_png_name_tbl);
        Write("tables/field/treasure_boxes.tsv", "66:\t10\t0\t0\t1\t1\n67:\t11\t0\t0\t1\t1\n68:\t11\t0\t0\t1\t1\n69:\t11\t4\t4\t1\t1\n");
        Write("maps/gorge.tmx", $"""
            <map width="{rows[0].Length}" height="{rows.Length}"><properties><property name="number" value="{Map}"/><property name="set" value="hills"/></properties>
            <tileset firstgid="1" source="hill.tsx"/><tileset firstgid="{Marks}" source="marks.tsx"/>
            {Layer("ground", static letter => 1 + Math.Max(0, Letters.IndexOf(letter switch { 's' => 'S', '=' => ',', 'l' => '.', _ => letter })))}
            {Layer("things", static letter => letter is '=' or 'l' ? 1 + Letters.IndexOf(letter) : 0)}
            {Layer("heights", static letter => letter is '.' or '=' or 'S' or 'l' ? Marks + 2 : 0)}
            <objectgroup>{places}</objectgroup><imagelayer name="plan"/></map>
            """);
        return Make();

        string Layer(string name, Func<char, int> tile)
            => $"<layer name=\"{name}\"><data encoding=\"csv\">{string.Join(',', rows.SelectMany(static row => row).Select(tile))}</data></layer>";
    }

    Job Make()
    {
        var job = new Job(content, "maps/gorge.tmx");
        new MapMaker().Make(job);
        return job;
    }

    GameDriver Enter(Job job, int x, int y)
    {
        Assert.Empty(job.Problems);
        foreach (var (name, bytes) in job.Made)
            File.WriteAllBytes(Path.Combine(made, name), bytes);
        File.WriteAllBytes(Path.Combine(made, "mstr_000.bytes"), [0xFF, 0xFC, 0, 0, 0xFF, 0xFC, 1, 0, 0]); // nothing happens
        File.WriteAllBytes(Path.Combine(made, $"mstr_{Map + 1:000}.bytes"), []);
        var game = new GameDriver(over: made);
        game.GoTo(Map, x, y);
        return game;
    }

    [Fact]
    public void A_drawn_map_can_be_walked_over_its_bridge_down_its_stairs_and_below()
    {
        using var game = Enter(Make(gorge, Places), 1, 2);
        var (core, app) = (game.Core, game.App);
        core.gchr_Chara(app, app.eveChrCnt++, 1, 2, 1, Direction.Down, 0, 0, 0, 1, 1, 0, 0, 0, 0, 0, 0, 0);

        int row = core.GetMapTboxIdx(app, Map, 1);
        Assert.Equal(((1, 1), (0, 0)), (core.GetTboxPos(app, Map, row * 19), core.GetTboxPos(app, Map, (row - 1) * 19)));
        // the lamp and what keeps its light off; a point that scenes look at does not
        Assert.Equal([true, true, false], Enumerable.Range(Map * 1000, 3).Select(core.mapLightCtrl!.IsActive));
        var sheet = MapSheet.Load("d0_map00_ground")!;
        int rock = app.map_data_put[0][0], pond = app.map_data_put[1][5];
        Assert.Equal((false, true), (Moves(rock), Moves(pond)));
        var corner = sheet.PlaceOf(rock, 0, 0, 0); // its wide picture is there over and over, beyond the map too
        Assert.Equal((true, false), (sheet.PlaceOf(rock, 9, -3, 3) == corner, sheet.PlaceOf(rock, 0, 2, 0) == corner));
        int rim = app.map_data_put[1][1], beside = app.map_data_put[2][1]; // it goes on in the rims
        Assert.Equal((true, false), (rim == beside, sheet.PlaceOf(rim, 0, 1, 1) == sheet.PlaceOf(rim, 0, 2, 1)));

        Walk(Key.Right, 6, 2); // over the bridge to the stairs
        Assert.False(core.m_IsMultiLevelCrossing);
        Walk(Key.Down, 6, 4);
        Walk(Key.Left, 3, 4);
        Walk(Key.Up, 3, 2);
        Assert.True(core.m_IsMultiLevelCrossing); // below the bridge
        game.Press(Key.Left, 30);
        Assert.Equal(3 * Cell, app.gchr_x[app.plyIdx]);
        Walk(Key.Up, 3, 1);

        bool Moves(int part) => Enumerable.Range(0, 60).Select(time => sheet.PlaceOf(part, time, 0, 0)).Distinct().Count() > 1;

        void Walk(Key key, int x, int y)
        {
            game.Hold(key);
            game.StepUntil(() => (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]) == (x * Cell, y * Cell), 120);
            game.Release(key);
            game.Step(12);
        }
    }

    /// <summary>Numbers of things begin behind those of the grounds, however many there are.</summary>
    [Fact]
    public void Where_every_cell_has_a_ground_of_its_own_things_still_block()
    {
        const int Width = 40, Height = 32, Lamp = 5 * Width + 5, Half = Width * Height / 2, Dale = 1001;
        Make(gorge, Places); // for its tables
        var grounds = Enumerable.Range(0, Width * Height).ToArray();
        foreach (var (name, half) in new[] { ("hill", grounds[..Half]), ("dale", grounds[Half..]) })
        {
            Write($"art/map/{name}.svg", $"""
                <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60" data-size="60 60"><g id="lamp"><path d="M0 0h60v60z"/></g>
                {string.Concat(half.Select(static ground => $"<g id=\"g{ground}\"><path d=\"M0 0h60v60h-60z\"/></g>"))}</svg>
                """);
            Write($"art/map/{name}.tiles", string.Concat(half.Select(static ground => $"{ground % Half} g{ground} floor\n")) + $"{Half} lamp block\n");
        }
        Write("maps/hills.set", "tiles hill dale\nvoid hill/g0\n");
        Write("maps/gorge.tmx", $"""
            <map width="{Width}" height="{Height}"><properties><property name="number" value="{Map}"/><property name="set" value="hills"/></properties>
            <tileset firstgid="1" source="hill.tsx"/><tileset firstgid="{Dale}" source="dale.tsx"/>
            <layer name="ground"><data encoding="csv">{string.Join(',', grounds.Select(static ground => ground < Half ? ground + 1 : ground - Half + Dale))}</data></layer>
            <layer name="things"><data encoding="csv">{string.Join(',', grounds.Select(cell => cell == Lamp ? Half + 1 : 0))}</data></layer>
            <objectgroup><object name="all" class="stop" x="0" y="0" width="{Width * Cell}" height="{Height * Cell}"/></objectgroup></map>
            """);
        using var game = Enter(Make(), 1, 1);
        var app = game.App;
        Assert.Equal([Lamp], grounds.Where(cell => cell > 0 && game.Core.map_data_get(app, cell % Width, cell / Width, 0) >= app.atrWlk[PartClass.Wall]));
    }

    [Fact]
    public void A_lawn_has_its_corner_between_path_and_paving_and_its_edge_has_several_looks()
    {
        const string Art = "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 60 60\" data-size=\"60 60\">";
        string[] tiles = ["grass", "path", "stone"], pieces = ["lip-edge-n", "lip-edge-n-b", "lip-out-nw", "lip-in-nw", "slab-edge-n", "slab-out-nw", "slab-in-nw"];
        Write("art/map/park.svg", Art + string.Concat(tiles.Concat(pieces).Select(static name => $"<g id=\"{name}\"><path d=\"M0 0h60v60h-60z\"/></g>")) + "</svg>");
        Write("art/map/park.tiles", "0 grass floor\n1 path floor\n2 stone floor\n");
        Write("maps/parks.set", "tiles park\nvoid park/grass\nrim park/grass park/lip- park/path\nrim park/grass park/slab- park/stone\n");
        Write("maps/lawn.tmx", """
            <map width="6" height="2"><properties><property name="number" value="11"/><property name="set" value="parks"/></properties>
            <tileset firstgid="1" source="park.tsx"/>
            <layer name="ground"><data encoding="csv">1,1,1,1,1,2,2,2,2,2,3,3</data></layer></map>
            """);
        var job = new Job(content, "maps/lawn.tmx");
        var cells = DrawnMap.Read(job, new(job), job.Name)?.Cells;
        Assert.Empty(job.Problems);
        string[] Rim(int x, int y) => [.. cells!.Ground[y * 6 + x].Skip(1).Select(static piece => piece.Tile)];
        Assert.Equal(["park/lip-edge-n", "park/lip-edge-n-b"], Enumerable.Range(0, 4).SelectMany(x => Rim(x, 1)).Distinct().Order());
        Assert.Equal(["park/slab-in-nw"], Rim(5, 1)); // grass in the north-west, path above, paving on the left
    }

    [Fact]
    public void The_shadow_of_a_wall_is_round_where_the_wall_ends()
    {
        const int Foot = 2, Rim = 16, Side = 120;
        Write("art/map/hall.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60" data-size="60 60"><g id="floor"><path d="M0 0h60v60h-60z"/></g>
            <g id="wall"><path d="M0 0h60v60h-60z"/></g><g id="shade-edge-n"><path d="M0 0h60v9h-60z"/></g></svg>
            """);
        Write("art/map/hall.tiles", "0 floor floor\n1 wall solid\n");
        Write("maps/halls.set", "tiles hall\nvoid hall/wall\nrim hall/wall hall/shade- hall/floor\n");
        Write("maps/hall.tmx", """
            <map width="4" height="2"><properties><property name="number" value="11"/><property name="set" value="halls"/></properties>
            <tileset firstgid="1" source="hall.tsx"/>
            <layer name="ground"><data encoding="csv">2,2,2,1,2,1,1,1</data></layer></map>
            """);
        var job = new Job(content, "maps/hall.tmx");
        using var pictures = new TilePictures(new(job));
        var shadows = DrawnMap.Read(job, new(job), job.Name)!.Cells.Ground[5..].Select(static pieces => pieces.Skip(1).SingleOrDefault().Tile).ToArray();
        Assert.Equal([(true, true), (true, false)], shadows[..2].Select(shadow => (IsDark(shadow, Foot), IsDark(shadow, Side - 1 - Foot)))); // beside a wall it goes on to it
        Assert.Null(shadows[2]);

        bool IsDark(string shadow, int x) => pictures.Find(shadow)!.GetPixel(x, Rim).Alpha > 0;
    }

    /// <summary>The game knows sand by its number, and there are few.</summary>
    [Fact]
    public void Sand_stays_sand_below_a_large_picture()
    {
        Write("art/map/dunes.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60" data-size="60 60"><g id="sand"><path d="M0 0h60v60h-60z"/></g>
            <g id="shell"><path d="M0 0h60v60z"/></g><g id="hare" data-size="180 120"><path d="M0 0h180v120z"/></g></svg>
            """);
        Write("art/map/dunes.tiles", "0 sand floor\n1 shell flat\n2 hare flat\n");
        Write("maps/beach.set", "tiles dunes\nvoid dunes/sand\nnumbers ground 20-21 dunes/sand\n");
        Write("maps/beach.tmx", """
            <map width="4" height="2"><properties><property name="number" value="11"/><property name="set" value="beach"/></properties>
            <tileset firstgid="1" source="dunes.tsx"/>
            <layer name="ground"><data encoding="csv">1,1,1,1,1,1,1,1</data></layer><layer name="things"><data encoding="csv">0,0,0,0,3,0,0,2</data></layer></map>
            """);
        var job = new Job(content, "maps/beach.tmx");
        var cells = DrawnMap.Read(job, new(job), job.Name)!.Cells;
        Assert.Equal([1, 1, 1, 1, 1, 1, 1, 2], cells.Ground.Select(static pieces => pieces.Count));
        Assert.All(Enumerable.Range(0, 8), cell => Assert.True(cells.IsFree(cell)));
    }

    /// <summary>A door has posts beside the way through. A tree has a trunk, and one walks beside that, below the crown.</summary>
    [Theory]
    [InlineData("door", "M0 0h180v60h-180z", false, true, false)]
    [InlineData("block", "M60 0h60v60h-60z", true, false, true)]
    public void Nobody_stands_where_a_wide_picture_does(string use, string drawn, params bool[] free)
    {
        Write("art/map/hall.svg", $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60" data-size="60 60"><g id="floor"><path d="M0 0h60v60h-60z"/></g>
            <g id="wide" data-size="180 60"><path d="{drawn}"/></g></svg>
            """);
        Write("art/map/hall.tiles", $"0 floor floor\n1 wide {use}\n");
        Write("maps/halls.set", "tiles hall\nvoid hall/floor\n");
        Write("maps/hall.tmx", """
            <map width="3" height="1"><properties><property name="number" value="11"/><property name="set" value="halls"/></properties>
            <tileset firstgid="1" source="hall.tsx"/>
            <layer name="ground"><data encoding="csv">1,1,1</data></layer><layer name="things"><data encoding="csv">2,0,0</data></layer>
            <objectgroup><object name="out" class="exit" x="60" y="0" width="60" height="60"/></objectgroup></map>
            """);
        var job = new Job(content, "maps/hall.tmx");
        var cells = DrawnMap.Read(job, new(job), job.Name)!.Cells;
        Assert.Equal(free, Enumerable.Range(0, 3).Select(cells.IsFree));
    }

    [Fact]
    public void A_wood_blocks_its_own_cells_and_its_trees_stand_whole_over_their_edges()
    {
        const int Columns = 6, Width = 40, Height = 50;
        Write("art/map/heath.svg", $"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 60 60" data-size="60 60">
            <g id="grass"><path d="M0 0h60v60h-60z"/></g><g id="wood"><path d="M0 0h60v60h-60z"/></g>
            <g id="wood-grown-1" data-size="{Width} {Height}"><path d="M0 0h{Width}v{Height}h-{Width}z"/></g></svg>
            """);
        Write("art/map/heath.tiles", "0 grass floor\n1 wood solid\n");
        Write("maps/heaths.set", "tiles heath\nvoid heath/grass\n");
        string Layer(string name, string cells) => $"<layer name=\"{name}\"><data encoding=\"csv\">{string.Join(',', cells.Select(static cell => cell))}</data></layer>";
        var wood = "000000" + "000000" + "022200" + "022020" + "000000";
        Write("maps/copse.tmx", $"""
            <map width="{Columns}" height="5"><properties><property name="number" value="11"/><property name="set" value="heaths"/></properties>
            <tileset firstgid="1" source="heath.tsx"/>{Layer("ground", new('1', wood.Length))}{Layer("things", wood)}</map>
            """);
        var job = new Job(content, "maps/copse.tmx");
        var cells = DrawnMap.Read(job, new(job), job.Name)!.Cells;
        Assert.Equal(wood, string.Concat(wood.Select((_, cell) => cells.IsFree(cell) ? '0' : '2')));

        var seen = Enumerable.Range(0, wood.Length).SelectMany(cell => cells.Things[cell].Concat(cells.Above[cell]).Select(piece => (Cell: cell, Left: cell % Columns * Cell - piece.Left, Top: cell / Columns * Cell - piece.Top)));
        var trees = seen.GroupBy(static piece => (piece.Left, piece.Top), static piece => piece.Cell).ToArray();
        Assert.All(trees, tree => Assert.Equal(
            from y in Enumerable.Range(0, 5) from x in Enumerable.Range(0, Columns)
            where x * Cell < tree.Key.Left + Width && (x + 1) * Cell > tree.Key.Left && y * Cell < tree.Key.Top + Height && (y + 1) * Cell > tree.Key.Top
            select y * Columns + x, tree.Order()));
        Assert.Contains(trees, tree => tree.Any(cell => wood[cell] == '0'));

        const int North = 1 * Columns + 2, Leaf = 4; // somebody stands there: at most some leaves reach in
        static bool IsSeen(Piece piece) => Width - piece.Left > Leaf && piece.Left > Leaf - Cell;
        Assert.Contains(cells.Above[North], IsSeen);
        Write("maps/copse.tmx", File.ReadAllText(Path.Combine(content, "maps/copse.tmx")).Replace("</map>", $"<objectgroup><object name=\"ann\" class=\"place\" x=\"{2 * Cell}\" y=\"{Cell}\"/></objectgroup></map>"));
        job = new Job(content, "maps/copse.tmx");
        Assert.DoesNotContain(DrawnMap.Read(job, new(job), job.Name)!.Cells.Above[North], IsSeen);
    }

    [Theory]
    [InlineData("class=\"exit\" x=\"60\"", "class=\"exit\" x=\"0\"", "cell 0, 2: 'out' lies in a wall")]
    [InlineData("name=\"68\"", "name=\"66\"", "cell 1, 1: content/tables/field/treasure_boxes.tsv has no other box '66' for map 11")]
    [InlineData("name=\"68\"", "name=\"69\"", "its cell in content/tables/field/treasure_boxes.tsv must be 0 0")]
    [InlineData("class=\"crossing\" x=\"180\" y=\"120\"", "class=\"crossing\" x=\"180\" y=\"180\"", "cell 3, 3: the cells of a crossing have one height from 2 to 4")]
    [InlineData("<object name=\"all\"", "<object name=\"inn\" class=\"icon\" x=\"60\" y=\"180\"/><object name=\"all\"", "cell 1, 3: 'inn' must lie on a wall")]
    [InlineData("<object name=\"all\"", "<object name=\"a\" class=\"door\" x=\"60\" y=\"180\"/><object name=\"all\"", "cell 1, 3: the door 'a' leads to ''")]
    [InlineData("<object name=\"all\"", "<object name=\"a\" class=\"door\" x=\"600\" y=\"180\"/><object name=\"all\"", "cell 10, 3: 'a' lies outside of the map")]
    [InlineData("<object name=\"all\"", "<object name=\"up\" class=\"lift\" x=\"60\" y=\"180\"/><object name=\"all\"", "cell 1, 3: 'up' needs 'to'")]
    [InlineData("<object name=\"all\"", "<object name=\"deep\" class=\"pit\" x=\"300\" y=\"60\"/><object name=\"all\"", "cell 5, 1: something stands here, so nobody can fall into 'deep'")]
    [InlineData("<object name=\"all\"", "<object class=\"crate\" x=\"0\" y=\"0\"/><object name=\"all\"", "cell 0, 0: 'crate' lies in a wall")]
    [InlineData("<object name=\"all\"", Pair + "<object name=\"all\"", "cell 4, 4: 'below' lies on level 1, the floor before it on 2")]
    public void What_is_wrong_with_a_place_is_told(string right, string wrong, string message)
        => Assert.Contains(Make(gorge, Places.Replace(right, wrong)).Problems, problem => problem.StartsWith("content/maps/gorge.tmx", StringComparison.Ordinal) && problem.Contains(message));

    [Theory]
    [InlineData(2, "#..=...##", "cell 6, 3: stairs need another cell of stairs beside them")]
    [InlineData(4, "###,#,,##", "cell 3, 1: nobody can walk from 'out' to the treasure box '68'")]
    [InlineData(3, "#..,..###", "who jumps or falls down here never gets out again")]
    public void Ways_that_end_are_told(int row, string changed, string message)
    {
        string[] rows = [.. gorge];
        rows[row] = changed;
        Assert.Contains(Make(rows, Places.Replace("class=\"box\" x=\"60\"", "class=\"box\" x=\"180\"")).Problems, problem => problem.Contains(message));
    }

    [Theory]
    [InlineData("\">1,", "\">rock,", "the layer 'ground' has 'rock' at cell 0, 0")]
    [InlineData("width=\"9\"", "width=\"301\"", "a map can have 300 × 300 cells at most, not 301 × 6")]
    [InlineData("\"number\"", "\"nomber\"", "the map needs the property 'number'")]
    public void What_is_wrong_with_the_file_is_told_with_its_name(string right, string wrong, string message)
    {
        Make(gorge, Places);
        var text = File.ReadAllText(Path.Combine(content, "maps/gorge.tmx"));
        Write("maps/gorge.tmx", new Regex(Regex.Escape(right)).Replace(text, wrong, 1));
        Assert.Contains(Make().Problems, problem => problem.StartsWith("content/maps/gorge.tmx", StringComparison.Ordinal) && problem.Contains(message));
    }

    [Fact]
    public void A_sketch_draws_a_room_and_leaves_the_rest_of_the_map_as_it_was()
    {
        const string Room = """
            room den 10 1 3 3
            key # rock
            key . floor

            ground
            ###
            #.#
            ###

            key l lamp

            things
            _
            _l

            place thing lamp 1 1
            """;
        Make(gorge, Places);
        var before = Cells();
        Assert.Empty(Draw(Room));
        var first = Text();
        Assert.Empty(Draw(Room)); // again, after a change
        Assert.Equal(first, Text());
        Assert.Contains("""<imagelayer name="plan"/>""", Regex.Replace(first, " />", "/>"));
        var map = new TiledMap(new Job(content, "maps/gorge.tmx"), "gorge");
        Assert.Equal((13, 6, "stop", 11), (map.Width, map.Height, map.Places.Find("den-room")?.Kind, map.Places.Find("lamp")?.X));
        var after = Cells();
        Assert.Equal(["ground hill 1", "things hill 5"], after[(11, 2)]);
        Assert.All(before, cell => Assert.Equal(cell.Value, after[cell.Key]));
        Assert.Empty(Draw(Room.Replace("10 1 3 3", "10 4 3 3").Replace("place thing lamp 1 1", ""))); // moved: the old room is gone
        Assert.False(Cells().TryGetValue((11, 2), out var old) && old.Length > 0);
        Assert.Null(new TiledMap(new Job(content, "maps/gorge.tmx"), "gorge").Places.Find("lamp"));
        Assert.Empty(Draw(Room));
        first = Text();
        for (var again = 0; again < 2; again++)
            Assert.Empty(Draw(Room + "\nplace stop all 0 0 3 3")); // a place of the map itself
        Assert.NotEqual(first, Text());
        Assert.Empty(Draw(Room)); // and not any more
        Assert.Equal(Regex.Replace(first, @">\s+<", "><"), Regex.Replace(Text(), @">\s+<", "><"));
        first = Text();

        var problem = Assert.Single(Draw(Room.Replace("lamp", "lump")));
        Assert.Contains("room.txt:10: there is no picture 'lump'", problem);
        Assert.Contains("the nearest is 'lamp'", problem);
        Assert.Equal(first, Text());
        Assert.Contains("there is no map 'gorg'", Assert.Single(Draw(Room, "gorg")));
        Assert.False(File.Exists(Path.Combine(content, "maps/gorg.tmx")));

        Assert.Empty(Draw("empty map\n" + Room)); // only the room is left
        after = Cells();
        Assert.NotEmpty(after[(11, 2)]);
        Assert.All(before, cell => Assert.Empty(after[cell.Key]));

        string Text() => File.ReadAllText(Path.Combine(content, "maps/gorge.tmx"));

        List<string> Draw(string text, string map = "gorge")
        {
            var sketch = Path.Combine(made, "room.txt");
            File.WriteAllText(sketch, text);
            return SketchToMap.Draw(new Folders(content, made), sketch, map);
        }

        Dictionary<(int, int), string[]> Cells()
        {
            var map = new TiledMap(new Job(content, "maps/gorge.tmx"), "gorge");
            return Enumerable.Range(0, map.Width * map.Height).ToDictionary(i => (i % map.Width, i / map.Width),
                i => map.Layers.Where(layer => layer.Cells[i] > 0).Select(layer => $"{layer.Name} {map.Find(layer.Cells[i]).Set} {map.Find(layer.Cells[i]).Id}").ToArray());
        }
    }

    [Theory]
    [InlineData(38)] // towns
    [InlineData(37)] // the sky
    [InlineData(33)] // ruins
    [InlineData(35)] // bases
    [InlineData(36)] // woods
    [InlineData(32)] // mines
    [InlineData(34)] // ice
    public void A_new_place_has_a_way_out_from_its_first_minute(int number)
    {
        var real = ProjectFiles.Content;
        foreach (var file in new[] { "maps", "art/map", "tables/maps", "scripts" }.SelectMany(folder => Directory.GetFiles(Path.Combine(real, folder))).Where(static file => !file.EndsWith(".tmx", StringComparison.Ordinal)))
            Write(Path.GetRelativePath(real, file), File.ReadAllText(file));
        Assert.Empty(NewPlace.Begin(new Folders(content, made), "den", number));

        var job = new Job(content, "maps/den.tmx");
        var (map, _, cells) = DrawnMap.Read(job, new ArtFiles(job), job.Name)!;
        MapChecks.Check(job, map, cells);
        Assert.Empty(job.Problems);
        Assert.Equal("exit", map.Places.Find("outside")?.Kind);
        Assert.Contains($"the number {number} is that of the map den; free are 1 (towns)", Assert.Single(NewPlace.Begin(new Folders(content, made), "cave", number)));
        Assert.Contains("no place can have the number 40", Assert.Single(NewPlace.Begin(new Folders(content, made), "cave", 40)));
    }
}
