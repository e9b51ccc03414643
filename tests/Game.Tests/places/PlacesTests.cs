using Glb;
using Valtena.Engine;

namespace Valtena.Game.Tests;

/// <summary>The maps that players walk on, with their scripts.</summary>
public sealed class PlacesTests : IDisposable
{
    const int World = 0, Katze = 1, Mine = 11, Cell = gameSystem.GameLib.CellSize;

    readonly GameDriver game = new();

    gameSystem.GameLib App => game.App;

    public void Dispose() => game.Dispose();

    [Fact]
    public void In_the_mine_a_way_leads_over_the_bridge_down_the_stairs_and_below_the_bridge_to_the_drill()
    {
        game.GoTo(Mine, 10, 30);
        App.scr_flg[Flg.NoEncounters] = 1;
        game.WalkTo(10, 17);
        game.WalkTo(47, 17); // over the bridge
        Assert.False(game.Core.m_IsMultiLevelCrossing);
        game.WalkTo(47, 25);
        game.WalkTo(29, 17);
        Assert.True(game.Core.m_IsMultiLevelCrossing);
        game.WalkTo(29, 4);

        game.WalkTo(29, 7);
        game.WalkTo(36, 7);
        Assert.False(game.Core.tbox_open_chk(App, Mine, 3));
        game.Press(Key.Right);
        game.Press(Key.Enter);
        game.Step(30);
        Assert.True(game.Core.tbox_open_chk(App, Mine, 3)); // a sword
    }

    [Fact]
    public void Each_place_has_the_people_whom_its_script_names()
    {
        const int SmallHouse = 3, Horn = 16;
        Assert.Equal(PlacePeople.Slots.SelectMany(static _ => PlacePeople.Patterns), Enumerable.Range(0, PlacePeople.Most).Select(figure => game.Core.chr_ptn_idx_tbl[PlacePeople.LookOf(figure)].ptn * 12));
        Assert.Equal(["people_03", "people_01", "people_16", "people_03"], new[] { SmallHouse, Katze, Horn, SmallHouse }.Select(map =>
        {
            game.GoTo(map, 11, 42);
            return game.Core.tex_tbl[ImageSlot.SinglePeople]?.Name;
        }));
        game.GoTo(Katze, 11, 42);
        Assert.Equal("people_01_2", game.Core.tex_tbl[ImageSlot.MorePeople]?.Name);
    }

    [Fact]
    public void The_name_of_a_town_shines_on_the_first_visit()
    {
        Assert.Equal("shines, plain, plain, shines", string.Join(", ", new[] { "katze", "zomer-mine:old-cart", "katze", "seehund" }.Select(NameAt)));

        string NameAt(string place)
        {
            const int AboveBand = 93;
            game.GoTo(place);
            game.StepUntil(() => App.map_name_cnt == 100);
            return Enumerable.Range(1, 11).Select(game.Layer).Any(static layer => Enumerable.Range(0, layer.Requests.Length)
                .Any(request => layer.CornersOf(request)[0].Position.Y == AboveBand)) ? "shines" : "plain";
        }
    }

    /// <summary>One knows from afar where one can rest.</summary>
    [Fact]
    public void Where_one_can_rest_stands_the_old_lamp_and_nowhere_else()
        => Assert.Equal(With("scripts", "*.txt", "rest or save").Except(["common"]), With("maps", "*.tmx", "old-lamp.tsx"));

    static IEnumerable<string?> With(string folder, string files, string words)
        => Directory.GetFiles(Path.Combine(ProjectFiles.Content, folder), files).Where(file => File.ReadAllText(file).Contains(words)).Select(Path.GetFileNameWithoutExtension).Order();

    /// <summary>Through a door or by the list of places. Who closes the window while the next map is read is asked once the party is there.</summary>
    [Theory]
    [InlineData(World, 208, 69, false)] // below the mine's door
    [InlineData(Mine, 13, 44, true)]
    public void Between_two_maps_nothing_can_be_saved_or_opened(int from, int column, int row, bool travels)
    {
        const int Place = 5, East = 150 * Cell; // only the world is that wide
        game.GoTo(from, column, row, Direction.Up);
        game.Step(60);
        if (travels)
        {
            App.scr_flg[Flg.WorldMap] = 1;
            game.Press(Key.Tab);
            game.StepUntil(() => App.gamPha == Pha.FieldMenu);
            (Wk.gui_command_param[0], Wk.gui_command_param[1], Wk.gui_command) = (Place, 0, GCOM.GUICOM_MAPWORP_INI);
        }
        game.Hold(Key.Up);
        var isClosed = false;
        game.StepUntil(() =>
        {
            if (App.gamPha == Pha.MapLoadWait && !isClosed)
                isClosed = !game.Core.MayCloseWindow();
            var (isAsked, map, x) = (App.game_end_flg != 0, game.Variables[Hensu.Map], App.gchr_x[App.plyIdx]);
            if (isAsked || (App.gamPha == Pha.Field && game.Core.Scr_lock_chk(App) == 0))
                Assert.True(map == World == x >= East, $"On map {map} the leader is in column {x / Cell}");
            return isAsked;
        });
        Assert.NotEqual(from, game.Variables[Hensu.Map]);
    }

    [Fact]
    public void Every_door_of_the_town_leads_in_and_out()
    {
        (Key Back, int X, int Y)[] ways = [(Key.Left, 1, 0), (Key.Down, 0, -1), (Key.Right, -1, 0), (Key.Up, 0, 1)];
        const int Arrives = 12;
        game.GoTo(Katze, 11, 42);
        game.Step(Arrives);
        var doors = Enumerable.Range(0, App.worp_chr_cnt).Where(i => App.worp_para_cnt[i] == 3)
            .Select(i => (Goal: (X: App.worp_para[i][0] / Cell, Y: App.worp_para[i][1] / Cell), Facing: App.worp_para[i][2], From: (X: App.worp_x[i] / Cell, Y: App.worp_y[i] / Cell))).ToArray();
        Assert.NotEmpty(doors);
        foreach (var (goal, facing, from) in doors)
        {
            // whoever comes out of the other side can turn round and is back here
            var way = ways[facing];
            game.GoTo(Katze, goal.X + way.X, goal.Y + way.Y);
            game.Step(Arrives);
            for (var who = 2; who < App.worp_chr_idx; who++)
                App.gchr_flg[who] |= ChrFlg.Hidden; // somebody may bar a door
            game.Walk(way.Back, () => Math.Abs(App.gchr_x[App.plyIdx] / Cell - from.X) + Math.Abs(App.gchr_y[App.plyIdx] / Cell - from.Y) == 1);
        }
    }
}
