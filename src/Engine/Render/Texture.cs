using System.Collections.Concurrent;

namespace Valtena.Engine;

public enum PixelKind
{
    /// <summary>Four bytes a pixel, colour multiplied by alpha, rows from the top.</summary>
    Rgba,

    /// <summary>One byte a pixel: the distance field of a glyph atlas.</summary>
    Distance,
}

public enum Filter
{
    Smooth,
    Sharp,
}

/// <summary>
/// A picture as plain pixels. The backend uploads it when it is first drawn and again when <see cref="Version"/>
/// changes. A render texture has no pixels of its own: passes draw into it.
/// </summary>
public sealed class Texture : EngineObject, IDisposable
{
    /// <summary>Backend handles of textures that nobody holds any more; the main thread deletes them.</summary>
    internal static readonly ConcurrentQueue<uint> DroppedHandles = new();

    /// <summary>Pictures that will be shown soon; the main thread uploads them.</summary>
    internal static readonly ConcurrentQueue<WeakReference<Texture>> Prepared = new();

    /// <summary>A scene does not begin before it has these pictures: they come before all others that were prepared.</summary>
    public static IReadOnlyList<Texture> Awaited { get; set; } = [];

    /// <summary>False where the backend shows nothing: no picture has to be read ahead.</summary>
    public static bool AreSeen { get; internal set; } = true;

    public Texture(int width, int height, PixelKind kind = PixelKind.Rgba, string name = "")
    {
        Name = name;
        Width = width;
        Height = height;
        Kind = kind;
        Pixels = new byte[width * height * (kind == PixelKind.Rgba ? 4 : 1)];
        DirtyBottom = height;
    }

    /// <summary>A picture whose pixels stay in their file until somebody needs them.</summary>
    internal Texture(int width, int height, string name, PictureSource source)
    {
        Name = name;
        Width = width;
        Height = height;
        DirtyBottom = height;
        Source = source;
    }

    Texture(int width, int height, string name)
    {
        Name = name;
        Width = width;
        Height = height;
        Pixels = [];
        IsTarget = true;
    }

    ~Texture() => DropHandle();

    /// <summary>A texture that passes draw into.</summary>
    public static Texture CreateTarget(int width, int height, string name = "target") => new(width, height, name);

    public static readonly Texture White = CreateWhite();

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>
    /// Pixels for each unit of the game's world. Cuts, pattern rectangles and sizes on the screen are in units: a picture
    /// of 200 × 100 pixels with scale 2 is 100 × 50 large.
    /// </summary>
    public float Scale { get; init; } = 1;

    public PixelKind Kind { get; }

    public Filter Filter { get; set; } = Filter.Smooth;

    /// <summary>Repeats beyond its edges instead of holding the edge colour.</summary>
    public bool Repeats { get; set; }

    public bool IsTarget { get; }

    /// <summary>Pixels of a file are read when they are first asked for, and forgotten when the backend has it: it reads the file by itself.</summary>
    public byte[] Pixels
    {
        get => pixels ??= Source?.ReadPixels() is { } read && read.Length == Width * Height * 4 ? read : new byte[Width * Height * 4];
        private set => pixels = value;
    }

    byte[]? pixels;

    /// <summary>Null when the pixels exist only here.</summary>
    internal PictureSource? Source { get; private set; }

    /// <summary>What reads the file for the backend meanwhile.</summary>
    internal Task<PixelBlock?>? Reading;

    /// <summary>The frame of the backend until which more than a pixel for each unit is needed.</summary>
    internal long WholeUntil = -1;

    internal const long UntilSeen = long.MaxValue;

    /// <summary>Another map or a fight begins: the backend keeps what is seen there or prepared for it, and lets go of the other pictures of files.</summary>
    /// <param name="isOther">It shows hardly anything of the last scene, whose pictures make room at once.</param>
    public static void BeginScene(bool isOther = false) => (Scene, IsOther) = (Scene + 1, isOther);

    internal static int Scene { get; private set; }

    internal static bool IsOther { get; private set; }

    internal int PreparedIn { get; private set; } = -1;

    /// <summary>Its scene shows it again and again: the backend never lets go of it meanwhile.</summary>
    internal bool Stays { get; private set; }

    /// <summary>It was prepared, but the backend does not have all of it yet.</summary>
    public bool IsComing => PreparedIn == Scene && Handle == 0 && Source != null && AreSeen;

    /// <summary>Frames that have done without the picture, see <see cref="Material.MayComeLate"/>.</summary>
    internal int FramesLate;

    /// <summary>From now on no frame does without it: the first one that shows it waits until it is there.</summary>
    public void NeedAtOnce() => FramesLate = MostLate;

    internal const int MostLate = 12;

    /// <summary>
    /// The picture will be shown soon: the backend has another thread read its file meanwhile, and takes it bit by bit. False when it
    /// does not lie in a file.
    /// </summary>
    /// <param name="whole">Screens show pictures in any size; a map's need no more than a pixel for each unit.</param>
    /// <param name="stays">It will be shown soon for as long as the scene lasts.</param>
    public bool Prepare(bool whole = true, bool stays = true)
    {
        if (Source == null)
            return false;
        if (whole || WholeUntil == UntilSeen)
            WholeUntil = whole ? UntilSeen : -1;
        (PreparedIn, Stays) = (Scene, stays);
        if (Handle == 0 && AreSeen)
            Prepared.Enqueue(new(this));
        return true;
    }

    public int Version { get; private set; } = 1;

    internal uint Handle;
    internal int UploadedVersion;

    /// <summary>First row that the backend has not uploaded yet.</summary>
    internal int DirtyTop { get; private set; }

    /// <summary>Behind the last row that the backend has not uploaded yet; equal to <see cref="DirtyTop"/> when there is none.</summary>
    internal int DirtyBottom { get; private set; }

    /// <summary>Tells the backend that pixels were changed in place.</summary>
    public void MarkChanged() => MarkChanged(0, Height);

    /// <summary>Tells the backend that only these rows were changed, the last one exclusive.</summary>
    public void MarkChanged(int top, int bottom)
    {
        if (DirtyTop == DirtyBottom)
            (DirtyTop, DirtyBottom) = (top, bottom);
        else
            (DirtyTop, DirtyBottom) = (Math.Min(DirtyTop, top), Math.Max(DirtyBottom, bottom));
        (Pixels, Source) = (Pixels, null); // they are no longer those of the file
        Version++;
    }

    /// <summary>The backend has uploaded the dirty rows.</summary>
    internal void MarkUploaded()
    {
        DirtyTop = DirtyBottom = 0;
        UploadedVersion = Version;
        if (Source != null)
            pixels = null;
    }

    /// <summary>The backend forgets a file's picture until it is shown again.</summary>
    internal void LetGo() => DropHandle();

    /// <summary>Gives a render texture another size. What was drawn into it is lost.</summary>
    public void Resize(int width, int height)
    {
        if (!IsTarget)
            throw new InvalidOperationException($"'{Name}' has pixels of its own");
        if (Width == width && Height == height)
            return;
        (Width, Height) = (width, height);
        Version++;
    }

    public void Dispose()
    {
        IsDestroyed = true;
        (Pixels, Source) = ([], null);
        DropHandle();
        GC.SuppressFinalize(this);
    }

    void DropHandle()
    {
        if (Handle != 0)
            DroppedHandles.Enqueue(Handle);
        Handle = 0;
    }

    static Texture CreateWhite()
    {
        var white = new Texture(4, 4, PixelKind.Rgba, "white");
        Array.Fill(white.Pixels, (byte)255);
        return white;
    }
}
