using System.Numerics;

namespace Valtena.Engine;

/// <summary>
/// The window, the picture inside it and the frame texture that holds what was drawn last.
/// The picture fills the window when its shape lies between two aspect ratios; otherwise black bars remain.
/// </summary>
public sealed class Display
{
    /// <summary>The usual window has a pixel for each unit of the game's world.</summary>
    public const int UsualWidth = 1136, UsualHeight = 640;

    float renderScale = 1;

    /// <summary>Narrowest and widest picture, width by height.</summary>
    public float NarrowestAspect { get; private set; } = 16 / 9f;

    public float WidestAspect { get; private set; } = 16 / 9f;

    /// <summary>Size of the window in pixels.</summary>
    public int WindowWidth { get; private set; } = UsualWidth;

    public int WindowHeight { get; private set; } = UsualHeight;

    /// <summary>Where the picture lies in the window, in pixels from the top left.</summary>
    public Rect Picture { get; private set; } = new(0, 0, UsualWidth, UsualHeight);

    /// <summary>Everything is drawn into this texture. It keeps its content until something draws over it.</summary>
    public Texture Frame { get; } = Texture.CreateTarget(UsualWidth, UsualHeight, "frame");

    /// <summary>Pixels of the frame for a pixel of the picture: below 1 draws coarser and faster.</summary>
    public float RenderScale
    {
        get => renderScale;
        set
        {
            renderScale = value;
            Fit();
        }
    }

    /// <summary>Runs after the picture changed its size.</summary>
    public event Action? Resized;

    public void SetShapes(float narrowest, float widest)
    {
        (NarrowestAspect, WidestAspect) = (narrowest, widest);
        Fit();
    }

    public void SetWindowSize(int width, int height)
    {
        if (width <= 0 || height <= 0 || (width == WindowWidth && height == WindowHeight))
            return;
        (WindowWidth, WindowHeight) = (width, height);
        Fit();
    }

    /// <summary>Pixels of the window to pixels of the picture, both from the top left.</summary>
    public Vector2 WindowToPicture(Vector2 point) => new(point.X - Picture.X, point.Y - Picture.Y);

    void Fit()
    {
        var own = WindowWidth / (float)WindowHeight;
        var aspect = Math.Clamp(own, NarrowestAspect, WidestAspect);
        // 1136 x 640 is not quite 16:9: bars of a pixel or two would only cost sharpness. In one that is too wide they cost nothing.
        if (own < aspect && aspect / own - 1 < 0.0025f)
            aspect = own;
        var width = (int)MathF.Round(MathF.Min(WindowWidth, WindowHeight * aspect));
        var height = (int)MathF.Round(MathF.Min(WindowHeight, WindowWidth / aspect));
        Picture = new Rect((WindowWidth - width) / 2, (WindowHeight - height) / 2, width, height);
        Frame.Resize(Math.Max(1, (int)MathF.Round(width * renderScale)), Math.Max(1, (int)MathF.Round(height * renderScale)));
        Resized?.Invoke();
    }
}
