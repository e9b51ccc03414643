/*
 * Draws quads, triangles and lines as requests of four corners each: AddPlain hands out the
 * corners, then SetPlaces and SetColors fill them. Triangles and lines both end in fillRect. A
 * line is measured on the screen through the layer's camera, and its corners are then taken back
 * into the world.
 */
using System.Numerics;
using Valtena.Engine;

/// <summary>Shapes between the 3D objects of a layer, in places of their world. What is nearer hides them.</summary>
public partial class gameSystem
{
    public static void set_vert(
        Span<Vertex> vert, float x0, float y0, float z0, float x1, float y1, float z1, float x2, float y2, float z2, float x3, float y3, float z3)
        => SetPlaces(vert, new(x0, y0, z0), new(x1, y1, z1), new(x2, y2, z2), new(x3, y3, z3));

    static void SetPlaces(Span<Vertex> vert, Vector3 ver0, Vector3 ver1, Vector3 ver2, Vector3 ver3)
        => (vert[0].Position, vert[1].Position, vert[2].Position, vert[3].Position) = (ver0, ver1, ver2, ver3);

    public void fillRect(Vector3 ver0, Vector3 ver1, Vector3 ver2, Vector3 ver3, int flg, Color col0, Color col1, Color col2, Color col3)
    {
        var corners = AddPlain(flg | DrawRequest.Solid);
        SetPlaces(corners, ver0, ver1, ver2, ver3);
        SetColors(corners, col0, col1, col2, col3);
    }

    /// <summary>
    /// The last corner is given twice, so one side has no length and the rectangle shrinks to a
    /// triangle.
    /// </summary>
    public void fillTriangle(Vector3 ver0, Vector3 ver1, Vector3 ver2, int flg, Color col0, Color col1, Color col2)
        => fillRect(ver0, ver1, ver2, ver2, flg, col0, col1, col2, col2);

    /// <summary>A line of the same thickness on the screen, however far it is.</summary>
    public void drawLine(Vector3 ver0, Vector3 ver1, Color col0, Color col1, float h)
    {
        if (gcamComp is not { } layerCamera)
            return;
        Vector3 from = layerCamera.WorldToViewport(ver0), to = layerCamera.WorldToViewport(ver1);
        var units = new Vector2(screen_width, screen_height);
        Vector2 start = new Vector2(from.X, from.Y) * units, end = new Vector2(to.X, to.Y) * units;
        // Normalizing a zero vector gives NaN, so ends that meet on the screen count as a level
        // line; the half unit added at each end makes it a dot one unit long.
        var along = start == end ? Vector2.UnitX : Vector2.Normalize(end - start);
        var aside = new Vector2(-along.Y, along.X) * (h / 2);
        start -= along / 2;
        end += along / 2;

        fillRect(
            Place(start + aside, from.Z), Place(end + aside, to.Z), Place(end - aside, to.Z), Place(start - aside, from.Z), 0, col0, col1, col1, col0);

        // Each corner keeps the distance of its own end, so a slanting line is still hidden
        // correctly along its length.
        Vector3 Place(Vector2 point, float distance) => layerCamera.ViewportToWorld(new Vector3(point / units, distance));
    }
}
