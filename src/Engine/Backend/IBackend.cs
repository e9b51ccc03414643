namespace Valtena.Engine;

/// <summary>The machine that a game runs on. Implementations are the only code that names a window, graphics or sound library.</summary>
public interface IBackend : IDisposable
{
    /// <summary>Where sounds come out at the start of the game.</summary>
    IAudioDevice Audio { get; }

    /// <summary>Posts what happened to the devices since the last call into the runtime's input, and keeps the display's size up to date.</summary>
    void PollDevices(Runtime runtime);

    /// <summary>Carries a frame out into the display's frame texture and shows it in the window.</summary>
    void Draw(DrawList list, Display display);

    /// <summary>The pixels of the frame texture, or of another render texture, as an ordinary texture.</summary>
    Texture ReadBack(Texture target);

    /// <summary>Typed text (and an input method) is wanted while a text field is open. The area is in pixels of the window.</summary>
    void SetTextInput(bool open, Rect area);

    /// <summary>Lets a game pad rumble; nothing happens without one.</summary>
    void Rumble(float strength, double seconds);

    void SetFullScreen(bool on);

    /// <summary>The mouse looks like a hand: a click here does something.</summary>
    void SetHand(bool on) { }

    /// <summary>Opens an address in the player's browser. False when that failed.</summary>
    bool OpenAddress(Uri address);
}

/// <summary>Nothing to see and nothing to hear: for tests and measurements.</summary>
public sealed class NullBackend : IBackend
{
    public IAudioDevice Audio { get; } = new SilentAudioDevice();

    public List<Uri> OpenedAddresses { get; } = [];

    public bool TextInputIsOpen { get; private set; }

    public bool IsHand { get; private set; }

    public void PollDevices(Runtime runtime) { }

    public void Draw(DrawList list, Display display) { }

    public Texture ReadBack(Texture target) => new(target.Width, target.Height);

    public void SetTextInput(bool open, Rect area) => TextInputIsOpen = open;

    public void Rumble(float strength, double seconds) { }

    public void SetFullScreen(bool on) { }

    public void SetHand(bool on) => IsHand = on;

    public bool OpenAddress(Uri address)
    {
        OpenedAddresses.Add(address);
        return true;
    }

    public void Dispose() { }
}
