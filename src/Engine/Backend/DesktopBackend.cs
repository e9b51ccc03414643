using System.Numerics;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Valtena.Engine;

/// <summary>No window can be opened on this machine; the message says why, in the system's words.</summary>
public sealed class NoWindowException(string reason) : Exception(reason)
{
    /// <summary>There is a screen, but its driver cannot draw the game.</summary>
    public bool LacksOpenGl { get; init; }
}

/// <summary>What a window is opened with. Without a size it gets the usual one, larger on screens with small pixels.</summary>
public readonly record struct WindowOptions(string Title, int Width = 0, int Height = 0)
{
    /// <summary>Draws as usual, but into memory: for tests and measurements, with or without a display.</summary>
    public bool IsHidden { get; init; }
}

/// <summary>A window of the desktop with its devices. Everything here belongs to the thread that opened it.</summary>
public sealed unsafe class DesktopBackend : IBackend
{
    /// <summary>Of the screen's free room: the window's own frame and title need some too.</summary>
    const float MostOfScreen = 0.92f;

    readonly DeviceEvents devices = new();
    readonly SDL_Window* window;
    readonly SDL_GLContextState* context;
    readonly GlRenderer renderer;
    bool waitsForSound;
    bool textInputIsOpen;
    Rect textArea;

    /// <exception cref="NoWindowException">There is no display or no OpenGL 3.3.</exception>
    public DesktopBackend(in WindowOptions options)
    {
        FreedMemory.LimitKept();
        SetHints(options);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new NoWindowException(SDL_GetError() ?? "");
        SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD); // the game can do without
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);

        var (width, height) = options.Width > 0 && options.Height > 0 ? (options.Width, options.Height) : options.IsHidden ? (Display.UsualWidth, Display.UsualHeight) : UsualSize();
        window = SDL_CreateWindow(options.Title, width, height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | (options.IsHidden && !DrawsOffscreen ? SDL_WindowFlags.SDL_WINDOW_HIDDEN : 0));
        if (window != null)
            context = SDL_GL_CreateContext(window);
        if (context == null)
        {
            var reason = SDL_GetError() ?? "";
            CloseWindow();
            throw new NoWindowException(reason) { LacksOpenGl = true };
        }
        // Against torn pictures only: the main loop keeps its own time, and not every system can do this.
        SDL_GL_SetSwapInterval(1);
        renderer = new GlRenderer(GL.GetApi(static name => SDL_GL_GetProcAddress(name)));
        Audio = options.IsHidden ? new SilentAudioDevice() : SdlAudioDevice.Open();
        if (options.IsHidden)
            return;
        SDL_SetWindowMinimumSize(window, Display.UsualWidth / 4, Display.UsualHeight / 4);
        // Some computers have no sound device until headphones are plugged in. Only a running sound system tells.
        waitsForSound = Audio is SilentAudioDevice && SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Without a screen SDL draws with EGL, which Windows and macOS lack. There is a screen there.</summary>
    static bool DrawsOffscreen => OperatingSystem.IsLinux();

    static void SetHints(in WindowOptions options)
    {
        SDL_SetAppMetadata(options.Title, null, "valtena");
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        if (options.IsHidden && DrawsOffscreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        else if (OperatingSystem.IsLinux())
        {
            XErrors.Ignore();
            // Without this folder there is no Wayland, whose library would complain on the console.
            if (string.IsNullOrEmpty(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR")))
                SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "x11"u8);
        }
    }

    /// <summary>As large as the player has chosen things to be, but never too large for the screen.</summary>
    static (int Width, int Height) UsualSize()
    {
        var display = SDL_GetPrimaryDisplay();
        var scale = MathF.Max(1, SDL_GetDisplayContentScale(display));
        SDL_Rect room;
        if (SDL_GetDisplayUsableBounds(display, &room))
            scale = MathF.Min(scale, MostOfScreen * MathF.Min(room.w / (float)Display.UsualWidth, room.h / (float)Display.UsualHeight));
        return ((int)(Display.UsualWidth * scale), (int)(Display.UsualHeight * scale));
    }

    public IAudioDevice Audio { get; }

    public bool IsFullScreen => (SDL_GetWindowFlags(window) & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0;

    public void PollDevices(Runtime runtime)
    {
        MeasureWindow();
        SDL_Event happened;
        while (SDL_PollEvent(&happened))
        {
            if (happened.Type == SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED)
                MeasureWindow();
            if (happened.Type is >= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST)
                DrawAgain(); // uncovered, restored, on another screen: its picture may be gone
            if (happened.Type == SDL_EventType.SDL_EVENT_AUDIO_DEVICE_ADDED && waitsForSound && SdlAudioDevice.Open() is SdlAudioDevice found)
            {
                runtime.Audio.MoveTo(found);
                StopWaitingForSound();
            }
            if (AsksForFullScreen(happened))
                SetFullScreen(!IsFullScreen);
            else
                devices.Post(happened, runtime.Input);
        }
        runtime.Display.SetWindowSize((int)devices.WindowSize.X, (int)devices.WindowSize.Y);
    }

    void StopWaitingForSound()
    {
        if (waitsForSound)
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        waitsForSound = false;
    }

    void MeasureWindow()
    {
        int width, height, unitsWide, unitsHigh;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        SDL_GetWindowSize(window, &unitsWide, &unitsHigh);
        devices.WindowSize = new Vector2(width, height);
        if (unitsWide > 0 && unitsHigh > 0)
            devices.PixelsPerUnit = new Vector2(width / (float)unitsWide, height / (float)unitsHigh);
    }

    /// <summary>F11 or Alt and Enter, as in most games.</summary>
    static bool AsksForFullScreen(in SDL_Event happened)
        => happened.Type == SDL_EventType.SDL_EVENT_KEY_DOWN && !happened.key.repeat
            && (happened.key.scancode == SDL_Scancode.SDL_SCANCODE_F11
                || (happened.key.scancode == SDL_Scancode.SDL_SCANCODE_RETURN && (happened.key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0));

    public void Draw(DrawList list, Display display)
    {
        if (!renderer.Draw(list, display, Runtime.Current.Clock.SinceStart))
            return;
        renderer.Present(display);
        SDL_GL_SwapWindow(window);
    }

    /// <summary>The next frame is drawn although it may look like the last one. Otherwise that costs nothing.</summary>
    public void DrawAgain() => renderer.DrawAgain();

    public Texture ReadBack(Texture target) => renderer.Read(target);

    /// <summary>The whole window as it was shown last, bars included. Only hidden windows are sure to keep their picture.</summary>
    public Texture ReadWindow(Display display) => renderer.ReadWindow(display);

    public void SetTextInput(bool open, Rect area)
    {
        if (open && area != textArea)
        {
            var place = new Vector2(area.X, area.Y) / devices.PixelsPerUnit;
            var size = new Vector2(area.Width, area.Height) / devices.PixelsPerUnit;
            var units = new SDL_Rect { x = (int)place.X, y = (int)place.Y, w = (int)size.X, h = (int)size.Y };
            SDL_SetTextInputArea(window, &units, 0);
            textArea = area;
        }
        if (open == textInputIsOpen)
            return;
        textInputIsOpen = open;
        if (open)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }

    public void Rumble(float strength, double seconds) => devices.Rumble(strength, seconds);

    /// <summary>The picture on the window and in the system's bar.</summary>
    public void SetIcon(Texture picture)
    {
        fixed (byte* pixels = picture.Pixels)
        {
            var surface = SDL_CreateSurfaceFrom(picture.Width, picture.Height, SDL_PIXELFORMAT_RGBA32, (nint)pixels, picture.Width * 4);
            SDL_SetWindowIcon(window, surface);
            SDL_DestroySurface(surface);
        }
    }

    public void SetFullScreen(bool on) => SDL_SetWindowFullscreen(window, on);

    SDL_Cursor* hand;
    bool isHand;

    public void SetHand(bool on)
    {
        if (on == isHand)
            return;
        isHand = on;
        if (on && hand == null)
            hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
        SDL_SetCursor(on && hand != null ? hand : SDL_GetDefaultCursor());
    }

    public bool OpenAddress(Uri address)
        => address.IsAbsoluteUri && address.Scheme == Uri.UriSchemeHttps && SDL_OpenURL(address.AbsoluteUri);

    /// <summary>A message in a window of its own. Works without a game; false when there is no display.</summary>
    public static bool ShowMessage(string title, string message)
        => OperatingSystem.IsLinux() && MessageWindow.Show(title, message)
            || SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, message, null);

    /// <summary>The sound device belongs to the runtime's mixer, which ends it.</summary>
    public void Dispose()
    {
        StopWaitingForSound();
        devices.Dispose();
        renderer.Dispose();
        CloseWindow();
    }

    void CloseWindow()
    {
        if (context != null)
            SDL_GL_DestroyContext(context);
        if (window != null)
            SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD);
    }
}
