using System.Numerics;
using System.Runtime.CompilerServices;
using Valtena.Engine;
using Valtena.Engine.Templates;

/// <summary>How a piece of a stage moves.</summary>
public enum StageMove
{
    /// <summary>It is part of the ground and of what stands behind it.</summary>
    None,

    /// <summary>Goes to the right and comes back on the left.</summary>
    Drift,

    /// <summary>Bends in the wind, from its foot.</summary>
    Sway,

    /// <summary>The same for what hangs from above.</summary>
    Swing,

    /// <summary>Goes up and down.</summary>
    Bob,

    /// <summary>Becomes lighter and darker.</summary>
    Glow,

    /// <summary>Burns.</summary>
    Flicker,

    /// <summary>Many of them fall through the picture, or rise.</summary>
    Fall,
    Rise,
}

/// <summary>
/// A part of a stage's picture, at its place in the battle's room: see <see cref="StageSpace"/>. The workshop makes them from the groups of
/// a drawing in content/art/back.
/// </summary>
public sealed class StageLayer : Renderer
{
    /// <summary>How far the picture goes on beyond its edges, mirrored, for cameras that turn or go back.</summary>
    const float Beyond = 320;

    const float Cell = 66;

    /// <summary>What stands near covers all who fight.</summary>
    const string InFront = "TopLayer";

    Mesh mesh = new();
    Material? material;
    Color shown;
    float time;

    /// <summary>Name of its picture among the resources.</summary>
    public string Picture { get; set; } = "";

    /// <summary>Its place in the stage's picture: left, top, width, height.</summary>
    public Rect Place { get; set; }

    /// <summary>Stands upright at this z; 0: as <see cref="StageSpace"/> has it.</summary>
    public float Depth { get; set; }

    public StageMove Moves { get; set; }

    /// <summary>Units a second for what goes somewhere, else the seconds of one round.</summary>
    public float Pace { get; set; } = 1;

    /// <summary>Units or degrees to each side; for glow, the part of the light that goes.</summary>
    public float Reach { get; set; } = 1;

    /// <summary>Of what falls or rises.</summary>
    public int Count { get; set; } = 1;

    /// <summary>It is light: it adds to what is behind it and stays when the stage grows dark.</summary>
    public bool IsLight { get; set; }

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<StageLayer>(nameof(StageLayer));

    protected override void OnCreated()
    {
        if (Depth != 0)
            SortingLine = SortingLines.Of(InFront);
        if (Runtime.Current.Resources.LoadTexture(Picture) is not { } texture)
            return;
        texture.Prepare();
        material = new Material(Material.Picture, texture);
    }

    protected override void OnCopied(CopyMap map) => (mesh, shown) = (new Mesh(), default);

    protected override void OnFrame() => time += (float)Runtime.Current.Clock.FrameSeconds;

    protected override void Draw(DrawList list, Camera camera)
    {
        if (material == null)
            return;
        if (Moves != StageMove.None || shown != Color)
        {
            shown = Color;
            mesh.Clear();
            if (Moves == StageMove.None)
                BuildGround();
            else
                for (var i = 0; i < Count; i++)
                    BuildPiece(i);
            mesh.EndSubMesh(material);
        }
        if (mesh.SubMeshes.Count > 0)
            list.Draw(mesh, mesh.SubMeshes[0], material, Transform.World);
    }

    /// <summary>Small faces: each lies in the room, but together they look like the flat picture.</summary>
    void BuildGround()
    {
        float left = Place.X <= 0 ? -Beyond : Place.X, right = Place.Right >= StageSpace.Width ? StageSpace.Width + Beyond : Place.Right;
        float top = Place.Y <= 0 ? -Beyond : Place.Y, bottom = Place.Bottom >= StageSpace.Height ? StageSpace.Height + Beyond / 4 : Place.Bottom;
        for (float y = top, below; y < bottom; y = below)
        {
            below = Next(y, bottom, Place.Y, StageSpace.Edge, Place.Bottom);
            for (float x = left, beside; x < right; x = beside)
            {
                beside = Next(x, right, Place.X, Place.X, Place.Right);
                AddFace(new(x, y), new(beside, y), new(beside, below), new(x, below), Color);
            }
        }
    }

    /// <summary>The next line of the net. Edges of the picture and of the ground always are one.</summary>
    static float Next(float from, float last, float edge, float secondEdge, float thirdEdge)
    {
        var next = MathF.Min(from + Cell, last);
        if (from < edge && next > edge)
            next = edge;
        if (from < secondEdge && next > secondEdge)
            next = secondEdge;
        if (from < thirdEdge && next > thirdEdge)
            next = thirdEdge;
        return next;
    }

    void AddFace(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color)
    {
        var corners = mesh.Append(4);
        corners[0] = Corner(a, Part(a), color);
        corners[1] = Corner(b, Part(b), color);
        corners[2] = Corner(c, Part(c), color);
        corners[3] = Corner(d, Part(d), color);
    }

    Vertex Corner(Vector2 point, Vector2 part, Color color) => new(StageSpace.At(point, Depth), part, color, UvBounds.All, IsLight ? 1 : 0);

    /// <summary>The place of a point in the picture, 0 to 1, mirrored beyond its edges.</summary>
    Vector2 Part(Vector2 point) => new(Mirrored((point.X - Place.X) / Place.Width), Mirrored((point.Y - Place.Y) / Place.Height));

    static float Mirrored(float part) => part < 0 ? -part : part > 1 ? 2 - part : part;

    void BuildPiece(int number)
    {
        var round = time / Pace * MathF.Tau;
        float turn = 0, alpha = 1, size = 1;
        var (move, pivot) = (Vector2.Zero, new Vector2(Place.Center.X, Place.Bottom));
        switch (Moves)
        {
            case StageMove.Drift:
                var way = StageSpace.Width + Place.Width;
                move.X = (Place.Right + time * Pace) % way - Place.Right;
                break;
            case StageMove.Sway or StageMove.Swing:
                turn = (MathF.Sin(round + Place.X) + 0.4f * MathF.Sin(round * 2.3f)) * Reach * MathF.PI / 180;
                pivot.Y = Moves == StageMove.Sway ? Place.Bottom : Place.Y;
                break;
            case StageMove.Bob:
                move.Y = MathF.Sin(round + Place.X) * Reach;
                break;
            case StageMove.Glow:
                alpha = 1 - Reach * (0.5f + 0.5f * MathF.Sin(round + Place.X));
                break;
            case StageMove.Flicker:
                alpha = 1 - Reach * (0.5f + 0.3f * MathF.Sin(round) + 0.2f * MathF.Sin(round * 2.7f + 1));
                size = 1 + 0.06f * MathF.Sin(round * 1.9f);
                break;
            case StageMove.Fall or StageMove.Rise:
                (move, turn, alpha, size) = Float(number);
                pivot = Place.Center;
                break;
        }
        var (sin, cos) = MathF.SinCos(turn);
        AddPiece(pivot + move, new Vector2(cos, sin) * size, pivot, Color with { A = Color.A * alpha });
    }

    /// <summary>Each has a way, a size and a rhythm of its own, which its number tells.</summary>
    (Vector2 Move, float Turn, float Alpha, float Size) Float(int number)
    {
        const float Golden = 0.618034f;
        float across = (number * Golden + 0.13f) % 1, size = 0.6f + 0.4f * (number * 0.7548777f % 1);
        var way = StageSpace.Height + Place.Height;
        var done = (time * Pace * size / way + number * 0.5698403f) % 1;
        var x = across * StageSpace.Width + MathF.Sin(time * 0.9f + number * 2.4f) * Reach;
        var y = -Place.Height / 2 + way * (Moves == StageMove.Fall ? done : 1 - done);
        var alpha = MathF.Min(1, MathF.Min(done, 1 - done) * 8);
        return (new Vector2(x, y) - Place.Center, MathF.Sin(time * 1.3f + number) * Reach / 40, alpha, size);
    }

    void AddPiece(Vector2 to, Vector2 turn, Vector2 pivot, Color color)
    {
        var corners = mesh.Append(4);
        corners[0] = At(Place.X, Place.Y, 0, 0);
        corners[1] = At(Place.Right, Place.Y, 1, 0);
        corners[2] = At(Place.Right, Place.Bottom, 1, 1);
        corners[3] = At(Place.X, Place.Bottom, 0, 1);

        Vertex At(float x, float y, float across, float down)
        {
            var from = new Vector2(x, y) - pivot;
            return Corner(to + new Vector2(from.X * turn.X - from.Y * turn.Y, from.X * turn.Y + from.Y * turn.X), new(across, down), color);
        }
    }
}
