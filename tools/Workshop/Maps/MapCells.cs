using Valtena.Workshop.Art;

namespace Valtena.Workshop.Maps;

/// <summary>
/// What lies in the cells of a map, with the rims between its grounds: on the ground, on it (below people), and above them.
/// </summary>
public sealed class MapCells
{
    const int Cell = MapPlaces.CellSize;

    /// <summary>Classes of parts in the game.</summary>
    const byte Free = PartClass.Floor, Water = PartClass.Water, Wall = PartClass.SolidWall, Stairs = PartClass.Stairs, Nothing = PartClass.Above;

    /// <summary>Whoever steps there falls. Maps that have such cells number their classes in another way.</summary>
    public const byte Hole = PartClass.Hole;

    readonly Job job;
    readonly TiledMap map;
    readonly MapSet set;
    readonly ArtFiles art;
    readonly MapTile?[] ground;
    readonly Dictionary<string, (int Width, int Height)> sizes = [];
    readonly Dictionary<string, (int First, int Last)> feet = [];
    readonly Growth growth;

    /// <summary>Cells where scripts put people, and where boxes, crates and the like stand. Larger places are areas that one walks through.</summary>
    readonly HashSet<int> standing;

    public List<Piece>[] Ground { get; }

    public List<Piece>[] Things { get; }

    public List<Piece>[] Above { get; }

    /// <summary>Land that rises from the sea late in the story, over all else. The game leaves it out until then.</summary>
    public List<Piece>[] Late { get; }

    /// <summary>Classes of the ground and of the things on it.</summary>
    public byte[] GroundUse { get; }

    public byte[] ThingsUse { get; }

    public byte[] LateUse { get; }

    public int[] Heights { get; }

    /// <summary>What shines: kind, and its cells.</summary>
    public List<(int Kind, int X, int Y, int Width, int Height)> Lights { get; } = [];

    /// <summary>Group of enemies, -1 for none.</summary>
    public int[] Enemies { get; }

    public MapCells(Job job, TiledMap map, MapSet set, ArtFiles art)
    {
        (this.job, this.map, this.set, this.art) = (job, map, set, art);
        var count = map.Width * map.Height;
        standing = [.. map.Places.Places.Where(static place => place is { Kind: "place", Width: 1, Height: 1 } or { Kind: "thing" or "box" or "crate" or "barrel" }).Select(place => place.Y * map.Width + place.X)];
        growth = new(map.Width, map.Height, SizeOf, IsTaken);
        ground = new MapTile?[count];
        Ground = Lists(count);
        Things = Lists(count);
        Above = Lists(count);
        Late = Lists(count);
        GroundUse = new byte[count];
        Array.Fill(GroundUse, Wall);
        ThingsUse = new byte[count];
        Array.Fill(ThingsUse, Nothing);
        LateUse = [.. ThingsUse];
        Heights = Marks("heights", 1);
        Enemies = Marks("enemies", -1);

        var layers = map.Layers.Where(static layer => layer.Name is "ground" or "cover" or "things" or "above" or "late").ToArray();
        if (layers is not [{ Name: "ground" }, ..])
        {
            job.Problem(map.Path, 0, "the lowest layer must be called 'ground'");
            return;
        }
        for (var i = 0; i < count; i++)
            if (layers[0].Cells[i] != 0)
                SetGround(layers[0], i);
        PutAll(layers[1..].Where(static layer => layer.Name == "cover"));
        SetRims();
        LayHouseShadows(layers);
        for (var i = 0; i < count; i++)
            if (IsFloor(i))
            {
                Things[i].AddRange(Ground[i][1..]);
                Ground[i] = [Ground[i][0] with { IsMirrored = false }];
            }
        PutAll(layers[1..].Where(static layer => layer.Name != "cover"));
        VaryLooks();
        PutGrowth();
        var isPit = MapSideFiles.IsInside(map, "pit");
        for (var i = 0; i < count; i++)
            if (isPit(i) && ThingsUse[i] == Nothing)
                GroundUse[i] = Hole;
    }

    void PutAll(IEnumerable<TiledMap.Layer> layers)
    {
        foreach (var layer in layers)
            for (var i = 0; i < layer.Cells.Length; i++)
                if (layer.Cells[i] != 0 && Tile(layer, i) is { } tile && tile.FullName != HouseShadow)
                    Put(layer, tile, i);
    }

    static List<Piece>[] Lists(int count) => [.. Enumerable.Range(0, count).Select(static _ => new List<Piece>())];

    int[] Marks(string name, int otherwise)
    {
        var marks = new int[map.Width * map.Height];
        Array.Fill(marks, otherwise);
        foreach (var layer in map.Layers.Where(layer => layer.Name == name))
            for (var i = 0; i < marks.Length; i++)
                if (layer.Cells[i] != 0)
                    marks[i] = map.Find(layer.Cells[i]) is ("marks", var number) ? number : otherwise;
        return marks;
    }

    MapTile? Tile(TiledMap.Layer layer, int cell)
    {
        var (drawing, id) = map.Find(layer.Cells[cell]);
        if (set.Tiles.TryGetValue((drawing, id), out var tile))
            return tile;
        job.Problem(map.Path, layer.Line, $"{Place(cell)}: the tile {id} of '{drawing}' doesn't belong to content/{MapSet.PathOf(map.Places.Set)}");
        return null;
    }

    public string Place(int cell) => $"cell {cell % map.Width}, {cell / map.Width}";

    void SetGround(TiledMap.Layer layer, int cell)
    {
        if (Tile(layer, cell) is not { } tile)
            return;
        ground[cell] = tile;
        growth.TryAdd(cell, tile, asThicket: true);
        Ground[cell].Add(new(tile.FullName, 0, 0, map.MirroredCells.Contains((layer, cell))));
        GroundUse[cell] = UseOf(tile.Use);
    }

    /// <summary>Whether the ground itself does something: then nothing else is part of it, so that it is the same part everywhere.</summary>
    bool IsFloor(int cell) => ground[cell] is { Effect: not TileEffect.None };

    public static byte UseOf(TileUse use) => use switch
    {
        TileUse.Floor or TileUse.Door or TileUse.Bridge => Free,
        TileUse.Water => Water,
        TileUse.Stairs => Stairs,
        TileUse.Solid or TileUse.Block => Wall,
        _ => Nothing,
    };

    // Rims

    void SetRims()
    {
        foreach (var rim in set.Rims)
        {
            var (isHigh, isLow) = (CellsWith(rim.IsHigh), CellsWith(rim.IsLow));
            // the corner of a lawn lies over path and paving alike, whatever each has for a rim
            var isBeside = CellsWith(tile => set.Rims.Exists(other => other.High.SequenceEqual(rim.High) && other.IsLow(tile)));
            for (var i = 0; i < ground.Length; i++)
                if (isLow[i] && !isHigh[i])
                    Lay(rim, i, cell => isHigh[cell], cell => isBeside[cell]);
        }
        if (set.Ledge is not { } ledge)
            return;
        var hasLedge = CellsWith(ledge.IsLow);
        for (var i = 0; i < ground.Length; i++)
            if (hasLedge[i] && Heights[i] is var height)
                Lay(ledge, i, cell => hasLedge[cell] && Heights[cell] > height, cell => hasLedge[cell] && Heights[cell] <= height);
    }

    bool[] CellsWith(Func<string, bool> isOf)
    {
        var tiles = ground.OfType<MapTile>().Distinct().Where(tile => isOf(tile.FullName)).ToHashSet();
        return Array.ConvertAll(ground, tile => tile != null && tiles.Contains(tile));
    }

    void Lay(MapSet.Rim rim, int cell, Func<int, bool> isHigh, Func<int, bool> isLow)
    {
        var (x, y) = (cell % map.Width, cell / map.Width);
        var file = $"map/{rim.Drawing}.svg";
        var pieces = Rims.Pieces((right, down) => isHigh(At(x + right, y + down)), (right, down) => isLow(At(x + right, y + down)), Has).Where(Has).ToArray();
        var isNarrow = pieces.Length > 1 && Array.TrueForAll(pieces, static piece => piece.StartsWith("edge", StringComparison.Ordinal)); // a river, that no bulge of its banks is to close
        foreach (var piece in pieces)
        {
            string[] looks = [piece, .. new[] { piece + "-b", piece + "-c" }.Where(look => !isNarrow && Has(look))];
            var look = InTurn(looks, cell);
            var name = $"{rim.Drawing}/{rim.Name}{look}";
            if (!Has("out-nw")) // a shadow
                name = TilePictures.EndOf(name, EndsAt(x - 1), EndsAt(x + 1));
            Ground[cell].Add(new(name, 0, 0, false));
            if (rim.High is [var solid] && set.Wide.ContainsKey(solid))
                set.Wide[name] = TilePictures.RimOf(name, solid);
            if (!set.Moves.ContainsKey(name) && Has("2-" + look))
                set.Moves[name] = [name, $"{rim.Drawing}/{rim.Name}2-{look}"];
        }

        bool Has(string piece) => art.Has(file, rim.Name + piece);

        bool EndsAt(int column) => isLow(At(column, y)) && !isHigh(At(column, y - 1));
    }

    /// <summary>Looks take turns without a pattern that one sees.</summary>
    string InTurn(string[] looks, int cell) => looks[(int)((cell % map.Width * 0.618 + cell / map.Width * 0.414) % 1 * looks.Length)];

    /// <summary>Beyond the border the map goes on as it ends.</summary>
    int At(int x, int y) => Math.Clamp(y, 0, map.Height - 1) * map.Width + Math.Clamp(x, 0, map.Width - 1);

    const string HouseShadow = "tiles/house-shadow";

    /// <summary>The shadow at the foot of a house ends round on both sides. It lies over the ground's rims and below all things, in whatever layer it was drawn.</summary>
    void LayHouseShadows(TiledMap.Layer[] layers)
    {
        var isShaded = new bool[map.Width * map.Height];
        foreach (var layer in layers[1..])
            for (var i = 0; i < isShaded.Length; i++)
                isShaded[i] |= layer.Cells[i] != 0 && map.Find(layer.Cells[i]) is var found && set.Tiles.TryGetValue(found, out var tile) && tile.FullName == HouseShadow;
        for (var i = 0; i < isShaded.Length; i++)
            if (isShaded[i])
                Ground[i].Add(new(HouseShadow + (!IsShaded(i, -1) ? "-l" : !IsShaded(i, 1) ? "-r" : ""), 0, 0, false));

        bool IsShaded(int cell, int sideways) => (cell % map.Width) + sideways is var x && x >= 0 && x < map.Width && isShaded[cell + sideways];
    }

    // Things

    (int Width, int Height) SizeOf(string tile)
    {
        if (!sizes.TryGetValue(tile, out var size))
            sizes[tile] = size = tile.Split('/') is [var drawing, var name] && art.Has($"map/{drawing}.svg", name) && art.Find($"map/{drawing}.svg#{name}", 0) is { } picture
                ? ((int)MathF.Ceiling(picture.Width), (int)MathF.Ceiling(picture.Height)) : default;
        return size;
    }

    /// <summary>
    /// The first and the last column of cells on which a picture stands. A ship or the crown of a tree is wider than its foot: one walks
    /// beside that.
    /// </summary>
    (int First, int Last) FeetOf(string tile, int columns)
    {
        const int Least = Cell * Cell / 100, Opaque = 128;
        if (feet.TryGetValue(tile, out var known))
            return known;
        var (width, height) = SizeOf(tile);
        using var picture = art.Find($"map/{tile.Replace("/", ".svg#")}", 0)!.Render(width, height);
        var drawn = new int[columns];
        for (var y = Math.Max(picture.Height - Cell, 0); y < picture.Height; y++)
            for (var x = 0; x < picture.Width; x++)
                drawn[x / Cell] += picture.GetPixel(x, y).Alpha >= Opaque ? 1 : 0;
        return feet[tile] = (Array.FindIndex(drawn, static count => count >= Least), Array.FindLastIndex(drawn, static count => count >= Least));
    }

    void Put(TiledMap.Layer layer, MapTile tile, int cell)
    {
        if (growth.TryAdd(cell, tile))
        {
            ThingsUse[cell] = UseOf(tile.Use);
            return;
        }
        var (width, height) = SizeOf(tile.FullName);
        var (x, y) = (cell % map.Width, cell / map.Width);
        int columns = (width + Cell - 1) / Cell, rows = (height + Cell - 1) / Cell;
        var isMirrored = map.MirroredCells.Contains((layer, cell));
        var (firstFoot, lastFoot) = tile.Use == TileUse.Block && columns > 2 ? FeetOf(tile.FullName, columns) : (0, columns);
        if (tile.Light > 0)
            Lights.Add((tile.Light, x, Math.Max(0, y - rows + 1), columns, rows));
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                int atX = x + column, atY = y - row;
                if (atX >= map.Width || atY < 0)
                    continue;
                var top = height - (row + 1) * Cell;
                var piece = new Piece(tile.FullName, column * Cell, top, isMirrored);
                var (isFoot, isDoor) = (row == 0, tile.Use == TileUse.Door);
                var stands = (isMirrored ? columns - 1 - column : column) is var part && part >= firstFoot && part <= lastFoot;
                if (layer.Name == "late")
                    AddLate(atY * map.Width + atX, piece, tile.Use, isFoot);
                else
                    Add(atY * map.Width + atX, piece, layer.Name == "above" ? TileUse.Over : isFoot && isDoor && !LeadsOn(atX, atY) ? TileUse.Solid : isFoot && !stands ? TileUse.Flat : tile.Use,
                        isFoot || (isDoor && LeadsOn(atX, atY)));
            }

        // One stands in a door only where it leads on: beside that are its posts, above it the house. A town of the world is entered from behind, too.
        bool LeadsOn(int column, int row)
            => map.Places.Places.Any(way => way.Kind is "door" or "exit"
                && column >= way.X && column < way.X + way.Width && row >= way.Y && row < way.Y + way.Height);
    }

    /// <summary>Loose trees have further looks, NAME-b and NAME-c. Beside woods they don't need them: there each look would be many more different cells.</summary>
    void VaryLooks()
    {
        for (var i = 0; i < Things.Length; i++)
            if (Things[i] is [var piece] && ThingsUse[i] == Free && !growth.IsNear(i))
            {
                string[] looks = [piece.Tile, .. new[] { piece.Tile + "-b", piece.Tile + "-c" }.Where(look => SizeOf(look).Width > 0)];
                Things[i] = [piece with { Tile = InTurn(looks, i) }];
            }
    }

    bool IsTaken(int cell) => standing.Contains(cell) || (ThingsUse[cell] == Wall && Things[cell].Count > 0);

    /// <summary>Trees reach into cells of other things: there they stand behind houses, and before what is loose.</summary>
    void PutGrowth()
    {
        var isHouse = Enumerable.Range(0, ground.Length).Select(cell => ThingsUse[cell] == Wall && Things[cell].Count + Above[cell].Count > 0).ToArray();
        var behind = new Dictionary<List<Piece>, int>();
        foreach (var (cell, piece, coversPeople) in growth.Pieces())
        {
            var pieces = coversPeople && !isHouse[cell] ? Above[cell] : Things[cell];
            if (!coversPeople && ThingsUse[cell] is Free or Nothing)
                pieces.Add(piece);
            else
                pieces.Insert(behind[pieces] = behind.GetValueOrDefault(pieces, -1) + 1, piece);
        }
    }

    /// <summary>A piece covers people when it belongs to something that stands before them.</summary>
    void Add(int cell, Piece piece, TileUse use, bool isFoot)
    {
        if (use == TileUse.Over || (use == TileUse.Block && !isFoot))
            Above[cell].Add(piece);
        else if (use == TileUse.Flat && !IsFloor(cell) && !TakesManyNumbers(piece) && (Things[cell].Count == 0 || set.EffectOf(piece) != TileEffect.None))
            Ground[cell].Add(piece);
        else
        {
            Things[cell].Add(piece);
            var now = UseOf(use);
            if (use == TileUse.Door && !isFoot)
                now = Wall;
            ThingsUse[cell] = now == Nothing ? ThingsUse[cell] : now;
        }
    }

    /// <summary>Each cell of a large picture is a ground of its own. Where the game knows by its number what a ground is, the picture lies over it.</summary>
    bool TakesManyNumbers(Piece piece) => set.KeptGround.Count > 0 && SizeOf(piece.Tile) is var (width, height) && width * height > 4 * Cell * Cell;

    void AddLate(int cell, Piece piece, TileUse use, bool isFoot)
    {
        Late[cell].Add(piece);
        var now = use == TileUse.Door && !isFoot ? Wall : UseOf(use);
        LateUse[cell] = now == Nothing ? LateUse[cell] : now;
    }

    /// <summary>Whether a ship can get there.</summary>
    public bool IsForShips(int cell) => IsFree(cell) || (ThingsUse[cell] == Nothing && GroundUse[cell] == Water);

    /// <summary>Where a cell carries those who stand there: right, up, left, down; -1 for a ground that rests.</summary>
    public int Carries(int cell)
    {
        foreach (var piece in Ground[cell].Concat(Things[cell]))
            if (set.EffectOf(piece) is >= TileEffect.CarriesRight and var effect)
                return effect - TileEffect.CarriesRight;
        return -1;
    }

    /// <summary>Whether somebody can stand there.</summary>
    public bool IsFree(int cell)
        => (LateUse[cell] != Nothing ? LateUse[cell] : ThingsUse[cell] != Nothing ? ThingsUse[cell] : GroundUse[cell]) is Free or Stairs;
}
