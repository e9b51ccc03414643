using System.Globalization;
using System.Numerics;
using GKey;
using Valtena.Engine;
using Valtena.Engine.Ui;

/// <summary>
/// A notice of the publisher's over the whole game. While it counts down nothing closes it, so that is never for long; then a
/// button, the back key or confirm does. A click on the picture leads to its page.
/// </summary>
public sealed class HouseNotice : Component
{
    const int MostSeconds = 30;

    /// <summary>An object layer that nothing else uses.</summary>
    const int OwnLayer = 30;

    const double FadeSeconds = 0.3;

    static readonly Key[] closingKeys = [Key.Escape, Key.Enter, Key.Space];
    static readonly PadButton[] closingButtons = [PadButton.South, PadButton.East];

    static HouseNotice? shown;
    static FrameTask? opening;

    string page = "";
    double begin, seconds;
    UiText counter = null!;
    UiImage progress = null!;
    UiRect picture = null!, close = null!;
    UiGroup all = null!;
    Task<bool>? reaches;
    bool isClosing;

    /// <summary>It has keys, pad and pointer for itself.</summary>
    public static bool IsShown => shown != null;

    /// <summary>Shows one if there is one, some frames later: reading it holds nobody up.</summary>
    public static void Show()
    {
        if (NoticeCache.Server.Length > 0 && shown == null && opening is not { IsDone: false })
            opening = Runtime.Current.Tasks.Start(null, Open());
    }

    static IEnumerator<Wait> Open()
    {
        var files = Runtime.Current.Files;
        var language = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName == "ja" ? "ja" : "en";
        var reading = Task.Run(() => NoticeCache.Choose(files, language));
        while (!reading.IsCompleted)
            yield return Wait.NextFrame;
        if (reading.IsCompletedSuccessfully && reading.Result is var (notice, picture, page) && uGUIObject.Templates?.Create("HouseNotice") is { } made)
            (shown = made.Add<HouseNotice>()).Begin(notice, picture, page);
    }

    void Begin(Notice notice, Texture texture, string page)
    {
        (this.page, begin, seconds) = (page, Now, Math.Clamp(notice.Seconds, 0, MostSeconds));
        GKEY.disable_flg = true; // from the very next frame on
        Object.SetLayerOfTree(OwnLayer);
        var camera = Object.Get<Camera>()!;
        (camera.LayerMask, camera.Depth) = (1u << OwnLayer, float.MaxValue); // above everything
        var parts = UiMapper.Of(Object);
        (counter, progress, all) = (parts.Get<UiText>("corner/count"), parts.Get<UiImage>("corner/progress"), parts.Get<UiGroup>("all"));
        (picture, close) = (parts.Get<UiRect>("picture"), parts.Get<UiRect>("corner"));
        parts.Get<UiImage>("ground").Color = GroundColor(notice.Ground);
        parts.Get<UiImage>("picture").Sprite = new Sprite(texture, new Rect(0, 0, texture.Width, texture.Height));
        var scale = Math.Min(picture.Width / texture.Width, picture.Height / texture.Height);
        picture.SetSize(texture.Width * scale, texture.Height * scale);
        if (!notice.CloseButton.Contains("right", StringComparison.Ordinal))
            close.AnchoredPosition = close.AnchoredPosition with { X = -close.AnchoredPosition.X };
        OnFrame();
    }

    static Color GroundColor(string name)
    {
        var light = name.Contains("white", StringComparison.Ordinal) ? 1 : name.Contains("black", StringComparison.Ordinal) ? 0 : 127 / 255f;
        return new Color(light, light, light, 127 / 255f);
    }

    static double Now => Runtime.Current.Clock.RealSinceStart();

    protected override void OnFrame()
    {
        var passed = Now - begin;
        var left = seconds - passed;
        all.Alpha = (float)Math.Min(passed / FadeSeconds, 1);
        counter.Text = left > 0 ? $"{Math.Ceiling(left):0}" : "×";
        progress.Fill = left > 0 ? (float)(passed / seconds) : 1;
        if (reaches is { IsCompleted: true })
        {
            if (reaches is { IsCompletedSuccessfully: true, Result: true })
                Binding.open_page(page);
            reaches = null;
        }
        var input = Runtime.Current.Input;
        var pressed = Pressed(input);
        var isOnCorner = pressed is { } place && close.OnPicture.Contains(place);
        isClosing |= left <= 0 && (isOnCorner || Array.Exists(closingKeys, input.WasPressed) || Array.Exists(closingButtons, input.WasPressed));
        if (isClosing && !IsAnythingHeld(input))
            Object.Destroy();
        else if (!isClosing && !isOnCorner && pressed is { } other && picture.OnPicture.Contains(other) && reaches == null && Web.Check(page) is { } address)
            reaches = Web.Reaches(address);
    }

    /// <summary>A key that is still down would mean something to the game below.</summary>
    static bool IsAnythingHeld(InputState input)
        => Array.Exists(closingKeys, input.IsHeld) || Array.Exists(closingButtons, input.IsHeld) || input.IsHeld(MouseButton.Left) || input.Touches.Count > 0;

    static Vector2? Pressed(InputState input)
    {
        foreach (var touch in input.Touches)
            if (touch.Phase == TouchPhase.Began)
                return Runtime.Current.Display.WindowToPicture(touch.Place);
        return input.WasPressed(MouseButton.Left) ? Runtime.Current.Display.WindowToPicture(input.MousePlace) : null;
    }

    protected override void OnDestroyed() => shown = null;
}
