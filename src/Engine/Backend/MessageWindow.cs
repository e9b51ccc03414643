using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Valtena.Engine;

/// <summary>
/// A message and a button, for Linux. The system's boxes need a program there that many do without, or fonts of the X server,
/// which have no Japanese. Draws without OpenGL: that may be what is missing.
/// </summary>
static unsafe class MessageWindow
{
    const int Width = 660, Margin = 32, TextSize = 19, LineHeight = 30, ButtonWidth = 140, ButtonHeight = 44;

    static readonly SKColor paper = new(0xFFFAF9FD), ink = new(0xFF241D3C), lit = new(0xFFFFFFFF);

    /// <summary>Waits until it is closed. False when no window can be opened, or when the game still has one.</summary>
    public static bool Show(string title, string message)
    {
        if (SDL_WasInit(SDL_InitFlags.SDL_INIT_VIDEO) != 0)
            return false;
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            return false;
        var scale = MathF.Max(1, SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()));
        using var picture = Draw(message, scale, out var button);
        var window = SDL_CreateWindow(title, picture.Width, picture.Height, 0);
        var isShown = window != null && Put(picture, window);
        if (isShown)
            WaitForEnd(picture, window, button);
        if (window != null)
            SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
        return isShown;
    }

    static void WaitForEnd(SKBitmap picture, SDL_Window* window, SKRect button)
    {
        SDL_Event happened;
        while (SDL_WaitEvent(&happened))
            switch (happened.Type)
            {
                case SDL_EventType.SDL_EVENT_QUIT or SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                case SDL_EventType.SDL_EVENT_KEY_DOWN when happened.key.key is SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_SPACE or SDL_Keycode.SDLK_ESCAPE:
                case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when button.Contains(happened.button.x, happened.button.y):
                    return;
                case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                    Put(picture, window);
                    break;
            }
    }

    static bool Put(SKBitmap picture, SDL_Window* window)
    {
        var source = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32, picture.GetPixels(), picture.RowBytes);
        var isPut = SDL_BlitSurface(source, null, SDL_GetWindowSurface(window), null) && SDL_UpdateWindowSurface(window);
        SDL_DestroySurface(source);
        return isPut;
    }

    static SKBitmap Draw(string message, float scale, out SKRect button)
    {
        using var font = new SKFont(FontFaces.FindSystemFace() ?? SKTypeface.Default, TextSize);
        var lines = message.Split('\n').SelectMany(line => Wrap(line, font)).ToArray();
        var height = Margin * 2 + lines.Length * LineHeight + LineHeight + ButtonHeight;
        var place = SKRect.Create((Width - ButtonWidth) / 2, height - Margin - ButtonHeight, ButtonWidth, ButtonHeight);

        var picture = new SKBitmap(new SKImageInfo((int)(Width * scale), (int)(height * scale), SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint { Color = ink, IsAntialias = true };
        canvas.Clear(paper);
        canvas.Scale(scale);
        for (var i = 0; i < lines.Length; i++)
            canvas.DrawText(lines[i], Margin, Margin + i * LineHeight + TextSize, SKTextAlign.Left, font, paint);
        canvas.DrawRoundRect(place, ButtonHeight / 2, ButtonHeight / 2, paint);
        paint.Color = lit;
        canvas.DrawText("OK", place.MidX, place.MidY + TextSize * 0.36f, SKTextAlign.Center, font, paint);
        button = new SKRect(place.Left * scale, place.Top * scale, place.Right * scale, place.Bottom * scale);
        return picture;
    }

    /// <summary>Breaks Japanese anywhere and other words at their spaces.</summary>
    static IEnumerable<string> Wrap(string line, SKFont font)
    {
        while (font.BreakText(line, Width - 2 * Margin) is var fits && fits < line.Length)
        {
            var end = line.LastIndexOf(' ', fits) is var space and > 0 && line.AsSpan(space, fits - space).IndexOfAnyExceptInRange(' ', '~') < 0 ? space : Math.Max(fits, 1);
            yield return line[..end];
            line = line[end..].TrimStart(' ');
        }
        yield return line;
    }
}
