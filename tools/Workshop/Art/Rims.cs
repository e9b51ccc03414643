namespace Valtena.Workshop.Art;

/// <summary>Which pieces of a rim lie in a cell beside solid ground. They are named after the side where the solid lies.</summary>
public static class Rims
{
    /// <param name="solid">Whether the cell so far to the right and down is solid; 0, 0 is this one.</param>
    /// <param name="ground">Whether the rim can lie there.</param>
    /// <param name="has">Whether there is a drawing of a piece.</param>
    public static IEnumerable<string> Pieces(Func<int, int, bool> solid, Func<int, int, bool> ground, Func<string, bool> has)
    {
        var (north, east, south, west) = (solid(0, -1), solid(1, 0), solid(0, 1), solid(-1, 0));
        if (!has("out-nw")) // a shadow falls only downwards
            return north ? ["edge-n"] : [];
        if (has("end-n"))
            switch (north, east, south, west)
            {
                case (true, true, true, true):
                    return ["spot"];
                case (true, true, false, true):
                    return ["end-n"];
                case (true, true, true, false):
                    return ["end-e"];
                case (false, true, true, true):
                    return ["end-s"];
                case (true, false, true, true):
                    return ["end-w"];
            }
        return
        [
            .. Side("edge-n", north, west, east), .. Side("edge-e", east, north, south),
            .. Side("edge-s", south, west, east), .. Side("edge-w", west, north, south),
            .. Corner("nw", north, west, -1, -1), .. Corner("ne", north, east, 1, -1),
            .. Corner("se", south, east, 1, 1), .. Corner("sw", south, west, -1, 1),
        ];

        static string[] Side(string name, bool here, bool before, bool after) => here && !before && !after ? [name] : [];

        string[] Corner(string name, bool vertical, bool horizontal, int right, int down)
            => vertical && horizontal ? ["out-" + name]
            : !vertical && !horizontal && ground(0, down) && ground(right, 0) && solid(right, down) ? ["in-" + name]
            : [];
    }
}
