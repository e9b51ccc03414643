using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>
/// The root of a tree of controls. It fits a reference size into the picture, draws the tree in child order in one
/// pass at the picture's own sharpness, and rebuilds only when something visible changed. The cameras that see its
/// object's layer draw it, wherever they stand.
/// </summary>
public sealed class UiCanvas : Renderer
{
    Vector2 referenceSize = new(1136, 640);
    float match = 1;
    bool isChanged = true;
    UiPainter painter = new();

    public Vector2 ReferenceSize
    {
        get => referenceSize;
        set
        {
            referenceSize = value;
            Fit();
        }
    }

    /// <summary>0: the reference width fits the picture's width; 1: height fits height.</summary>
    public float Match
    {
        get => match;
        set
        {
            match = value;
            Fit();
        }
    }

    /// <summary>Cursors show where the mouse is. False while keys have them.</summary>
    public bool LightsCursors { get; set; } = true;

    /// <summary>Pixels of the picture for one unit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Width and height of the canvas in units.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>How often the tree was painted anew; stays the same while nothing changes.</summary>
    public int Rebuilds { get; private set; }

    /// <summary>A point in canvas units (about the centre, y up) as a pixel of the picture from the top left.</summary>
    public Vector2 ToPicture(Vector2 point) => new((Size.X / 2 + point.X) * Scale, (Size.Y / 2 - point.Y) * Scale);

    public Vector2 FromPicture(Vector2 pixel) => new(pixel.X / Scale - Size.X / 2, Size.Y / 2 - pixel.Y / Scale);

    /// <summary>A rectangle in canvas units, y up, as pixels of the picture from the top left.</summary>
    public Rect ToPicture(Rect area)
    {
        var place = ToPicture(new Vector2(area.X, area.Bottom));
        return new Rect(place.X, place.Y, area.Width * Scale, area.Height * Scale);
    }

    internal void MarkChanged() => isChanged = true;

    protected internal override void Draw(DrawList list, Camera camera)
    {
        if (isChanged)
        {
            isChanged = false;
            Rebuilds++;
            painter.Paint(Object, LightsCursors);
        }
        painter.Draw(list, ToWorld(camera), camera.PixelSize, Size);
    }

    /// <summary>Puts the canvas in front of a camera so that it fills what the camera sees.</summary>
    Matrix4x4 ToWorld(Camera camera)
    {
        var distance = camera.Near + 1;
        var halfHeight = camera.IsOrthographic ? camera.Size : MathF.Tan(camera.FieldOfView * MathF.PI / 360) * distance;
        var unit = halfHeight * 2 / Size.Y;
        var turn = camera.Transform.Rotation;
        var place = camera.Transform.Position + Vector3.Transform(new Vector3(0, 0, -distance), turn);
        return Matrix4x4.CreateScale(unit, camera.YDown ? -unit : unit, 1) * Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(place);
    }

    void Fit()
    {
        var picture = Runtime.Current.Display.Picture;
        var byWidth = picture.Width / referenceSize.X;
        var byHeight = picture.Height / referenceSize.Y;
        Scale = byWidth * MathF.Pow(byHeight / byWidth, match);
        Size = new Vector2(picture.Width, picture.Height) / Scale;
        MarkChanged();
        if (Object.Rect is { } rect)
        {
            rect.TouchSize();
            rect.TouchPlace();
        }
    }

    protected internal override void OnCreated()
    {
        (Object.Rect ?? Object.Add<UiRect>()).OwnCanvas = this;
        Runtime.Current.Display.Resized += Fit;
        Fit();
    }

    protected internal override void OnCopied(CopyMap map)
    {
        painter = new UiPainter();
        isChanged = true;
    }

    protected internal override void OnDestroyed() => Runtime.Current.Display.Resized -= Fit;
}
