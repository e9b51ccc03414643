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

    /// <summary>Bends in the wind; its foot stays.</summary>
    Sway,

    /// <summary>The same for what hangs from above.</summary>
    Swing,

    /// <summary>Goes up and down.</summary>
    Bob,

    /// <summary>Becomes lighter and darker.</summary>
    Glow,

    /// <summary>Burns.</summary>
    Flicker,

    /// <summary>Turns.</summary>
    Spin,

    /// <summary>Goes to one side, rests, and goes to the other.</summary>
    Look,

    /// <summary>Many of them fall through the picture, rise, or are blown from left to right.</summary>
    Fall,
    Rise,
    Blow,
}

/// <summary>
/// A part of a stage's picture, at its place in the battle's room: see <see cref="StageSpace"/>. The workshop makes them from the groups of
/// a drawing in content/art/back.
/// </summary>
public sealed class StageLayer : Renderer
{
    /// <summary>How far the picture goes on beyond its edges, mirrored, for cameras that turn or go back.</summary>
    const float Beyond = 320;

    /// <summary>Sides of the faces of which the ground is made, where it lies and where it stands upright.</summary>
    const float Cell = 36, UprightCell = 140;

    /// <summary>What stands near covers all who fight.</summary>
    const string InFront = "AllTopLayer";

    Mesh mesh = new();
    Material? material;
    Color shown;
    bool isFlat;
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

    /// <summary>Units to each side; for glow, the part of the light that goes.</summary>
    public float Reach { get; set; } = 1;

    /// <summary>Of what falls or rises.</summary>
    public int Count { get; set; } = 1;

    /// <summary>It is light: it adds to what is behind it and stays when the stage grows dark.</summary>
    public bool IsLight { get; set; }

    [ModuleInitializer]
    internal static void Register() => TemplateStore.Register<StageLayer>(nameof(StageLayer));

    protected override void OnEnabled()
    {
        if (Depth != 0)
            SortingLine = SortingLines.Of(InFront);
        if (material != null || Runtime.Current.Resources.LoadTexture(Picture) is not { } texture)
            return;
        texture.Prepare(whole: false);
        material = new Material(Material.Picture, texture);
    }

    protected override void OnCopied(CopyMap map) => (mesh, shown) = (new Mesh(), default);

    protected override void OnFrame() => time += (float)Runtime.Current.Clock.FrameSeconds;

    protected override void Draw(DrawList list, Camera camera)
    {
        if (material == null)
            return;
        var seesPicture = StageSpace.SeesPictureAlone(camera);
        if (Moves != StageMove.None || shown != Color || isFlat != seesPicture)
        {
            (shown, isFlat) = (Color, seesPicture);
            mesh.Clear();
            if (Moves == StageMove.None && isFlat)
                AddPiece(Matrix3x2.Identity, Color); // one upright rectangle is painted many times faster
            else if (Moves == StageMove.None)
                BuildGround();
            else
                for (var i = 0; i < (Moves == StageMove.Drift ? 2 : Count); i++)
                    BuildPiece(i);
            mesh.EndSubMesh(material);
        }
        if (mesh.SubMeshes.Count > 0)
            list.Draw(mesh, mesh.SubMeshes[0], material, Matrix4x4.Identity);
    }

    /// <summary>Small faces: each lies in the room, but together they look like the flat picture.</summary>
    void BuildGround()
    {
        float left = Place.X <= 0 ? -Beyond : Place.X, right = Place.Right >= StageSpace.Width ? StageSpace.Width + Beyond : Place.Right;
        float top = Place.Y <= 0 ? -Beyond : Place.Y, bottom = Place.Bottom >= StageSpace.Height ? StageSpace.Height + Beyond / 4 : Place.Bottom;
        for (float y = top, below; y < bottom; y = below)
        {
            var cell = Depth == 0 && y >= StageSpace.Edge ? Cell : UprightCell;
            below = Next(y, cell, bottom, Place.Y, StageSpace.Edge, Place.Bottom);
            for (float x = left, beside; x < right; x = beside)
            {
                beside = Next(x, cell, right, Place.X, Place.X, Place.Right);
                AddFace(new(x, y), new(beside, y), new(beside, below), new(x, below), Color);
            }
        }
    }

    /// <summary>The next line of the net. Edges of the picture and of the ground always are one.</summary>
    static float Next(float from, float cell, float last, float edge, float secondEdge, float thirdEdge)
    {
        var next = MathF.Min(from + cell, last);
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

    Vertex Corner(Vector2 point, Vector2 part, Color color)
        => new(isFlat ? StageSpace.Before(point) : StageSpace.At(point, Depth), part, color, UvBounds.All, IsLight ? 1 : 0);

    /// <summary>The place of a point in the picture, 0 to 1, mirrored beyond its edges.</summary>
    Vector2 Part(Vector2 point) => new(Mirrored((point.X - Place.X) / Place.Width), Mirrored((point.Y - Place.Y) / Place.Height));

    static float Mirrored(float part) => part < 0 ? -part : part > 1 ? 2 - part : part;

    void BuildPiece(int number)
    {
        var round = time / Pace * MathF.Tau;
        float turn = 0, lean = 0, alpha = 1, size = 1;
        var (move, pivot) = (Vector2.Zero, new Vector2(Place.Center.X, Place.Bottom));
        switch (Moves)
        {
            case StageMove.Drift:
                move.X = time * Pace % StageSpace.Width - number * StageSpace.Width; // the second comes after the first
                break;
            case StageMove.Sway or StageMove.Swing:
                lean = (MathF.Sin(round + Place.X) + 0.4f * MathF.Sin(round * 2.3f)) * Reach / Place.Height;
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
            case StageMove.Spin:
                turn = round;
                pivot = Place.Center;
                break;
            case StageMove.Look:
                move.X = Math.Clamp(MathF.Sin(round) * 2, -1, 1) * Reach;
                break;
            case StageMove.Fall or StageMove.Rise or StageMove.Blow:
                (move, turn, alpha, size) = Float(number);
                pivot = Place.Center;
                break;
        }
        var (sin, cos) = MathF.SinCos(turn);
        var shape = new Matrix3x2(cos * size, sin * size, -sin * size - lean, cos * size, pivot.X + move.X, pivot.Y + move.Y);
        AddPiece(Matrix3x2.CreateTranslation(-pivot) * shape, Color with { A = Color.A * alpha });
    }

    /// <summary>Each has a way, a size and a rhythm of its own, which its number tells.</summary>
    (Vector2 Move, float Turn, float Alpha, float Size) Float(int number)
    {
        float across = (number * 0.618034f + 0.13f) % 1, size = 0.6f + 0.4f * (number * 0.7548777f % 1);
        var isBlown = Moves == StageMove.Blow;
        var (room, edge) = isBlown ? (StageSpace.Width, Place.Width) : (StageSpace.Height, Place.Height);
        var done = (time * Pace * size / (room + edge) + number * 0.5698403f) % 1;
        var along = -edge / 2 + (room + edge) * (Moves == StageMove.Rise ? 1 - done : done);
        var aside = MathF.Sin(time * 0.9f + number * 2.4f) * Reach;
        var place = isBlown ? new Vector2(along, across * StageSpace.Height + aside) : new Vector2(across * StageSpace.Width + aside, along);
        return (place - Place.Center, isBlown ? 0 : MathF.Sin(time * 1.3f + number) * Reach / 40, MathF.Min(1, MathF.Min(done, 1 - done) * 8), size);
    }

    void AddPiece(in Matrix3x2 shape, Color color)
    {
        var corners = mesh.Append(4);
        corners[0] = Corner(Vector2.Transform(new(Place.X, Place.Y), shape), new(0, 0), color);
        corners[1] = Corner(Vector2.Transform(new(Place.Right, Place.Y), shape), new(1, 0), color);
        corners[2] = Corner(Vector2.Transform(new(Place.Right, Place.Bottom), shape), new(1, 1), color);
        corners[3] = Corner(Vector2.Transform(new(Place.X, Place.Bottom), shape), new(0, 1), color);
    }
}
