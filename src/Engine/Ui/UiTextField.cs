/*
 * Edits one line of text by keyboard and draws it, with its caret, through a separate label. A
 * single static reference holds the field being edited, so opening one field first ends the edit
 * of another. While a field has focus, each frame takes in typed letters, then editing keys, then
 * a press outside, and redraws. Every change of the text goes through the Text setter, which
 * applies the limit, keeps the cursor inside and raises the change event.
 */
using System.Globalization;
using System.Numerics;

namespace Valtena.Engine.Ui;

/// <summary>
/// One line of typed text, with the word that an input method is composing. A click opens it; Enter, Escape or a press
/// elsewhere ends the edit.
/// </summary>
public sealed class UiTextField : Component, IPointerClick
{
    /// <summary>Frames until a held key repeats, and between repeats.</summary>
    const int FirstRepeat = 24;
    const int NextRepeats = 3;

    const int BlinkFrames = 32;

    static readonly Key[] repeatingKeys = [Key.Backspace, Key.Delete, Key.Left, Key.Right];

    static UiTextField? focused;

    string text = "";
    UiText? shown;
    UiImage? caret;
    int cursor;
    int frames;
    /// <summary>
    /// One count serves all four repeating keys, so a second key pressed while the first is held
    /// carries the count on.
    /// </summary>
    int heldFrames;

    /// <summary>The field that the keyboard belongs to now. Keys mean letters then, not commands.</summary>
    public static UiTextField? Focused => focused.Exists() && focused.Object.Scene == Runtime.Current.Scene ? focused : null;

    public UiText? Shown
    {
        get => shown;
        set
        {
            shown = value;
            Show();
        }
    }

    public string Text
    {
        get => text;
        set
        {
            // The limit runs first, so the cursor is clamped to the text that is really kept: if
            // "abcd" is cut to "abc", a cursor at 4 goes to 3. The event is raised only when the
            // kept text differs.
            value = Limit?.Invoke(value) ?? value;
            cursor = Math.Min(cursor, value.Length);
            if (text != value)
            {
                text = value;
                ValueChanged.Raise(value);
            }
            Show();
        }
    }

    public bool HasFocus => Focused == this;

    /// <summary>Cuts a text to what is allowed; runs after every change.</summary>
    public Func<string, string>? Limit { get; set; }

    public UiEvent<string> ValueChanged { get; private set; } = new();

    public UiEvent<string> EditEnded { get; private set; } = new();

    public void Focus()
    {
        if (HasFocus)
            return;
        Focused?.EndEdit();
        focused = this;
        cursor = text.Length;
        frames = 0;
        var runtime = Runtime.Current;
        var area = Object.Rect?.OnPicture ?? default;
        // The field's area is relative to the picture; adding the picture's own place turns it
        // into window coordinates.
        runtime.Backend.SetTextInput(true, area with { X = area.X + runtime.Display.Picture.X, Y = area.Y + runtime.Display.Picture.Y });
        Show();
    }

    public void EndEdit()
    {
        if (!HasFocus)
            return;
        // Focus goes before the event is raised, so a handler already sees the field closed, and a
        // second call returns at once.
        focused = null;
        Runtime.Current.Backend.SetTextInput(false, default);
        Show();
        EditEnded.Raise(text);
    }

    public void OnPointerClick(Pointer pointer) => Focus();

    protected internal override void OnFrame()
    {
        if (!HasFocus)
            return;
        frames++;
        var input = Runtime.Current.Input;
        if (input.Typed.Length > 0)
            Replace(cursor, 0, input.Typed);
        // While a word is being composed the keys belong to the input method; Enter or Backspace
        // must not touch the finished text then.
        if (input.Composition.Length == 0)
            EditByKeys(input);
        // Without a Rect the comparison with false fails, so a press elsewhere does not end the
        // edit.
        if (input.WasPressed(MouseButton.Left) && Object.Rect?.OnPicture.Contains(Runtime.Current.Display.WindowToPicture(input.MousePlace)) == false)
            EndEdit();
        Show();
    }

    void EditByKeys(InputState input)
    {
        if (Acts(input, Key.Backspace))
            Replace(Step(-1), cursor - Step(-1), "");
        if (Acts(input, Key.Delete))
            Replace(cursor, Step(1) - cursor, "");
        if (Acts(input, Key.Left))
            cursor = Step(-1);
        if (Acts(input, Key.Right))
            cursor = Step(1);
        if (input.WasPressed(Key.Home))
            cursor = 0;
        if (input.WasPressed(Key.End))
            cursor = text.Length;
        if (input.WasPressed(Key.Enter) || input.WasPressed(Key.PadEnter) || input.WasPressed(Key.Escape))
            EndEdit();
        var isHeld = false;
        foreach (var key in repeatingKeys)
            isHeld |= input.IsHeld(key);
        heldFrames = isHeld ? heldFrames + 1 : 0;
    }

    /// <summary>
    /// True on the press, then 24 frames later, and every 3 frames after that (27, 30...) while the
    /// key stays held.
    /// </summary>
    bool Acts(InputState input, Key key)
        => input.WasPressed(key) || (input.IsHeld(key) && heldFrames >= FirstRepeat && (heldFrames - FirstRepeat) % NextRepeats == 0);

    /// <summary>Where the cursor comes to stand one letter further, whatever it is made of.</summary>
    int Step(int way)
    {
        // These are the start indices of whole text elements. For "e" with a combining accent and
        // then "x" they are 0 and 2, so a step never lands between letter and accent. Before the
        // first element the answer is 0.
        var places = StringInfo.ParseCombiningCharacters(text);
        if (way < 0)
            return places.LastOrDefault(place => place < cursor);
        foreach (var place in places)
            if (place > cursor)
                return place;
        return text.Length;
    }

    void Replace(int place, int length, string by)
    {
        if (length == 0 && by.Length == 0)
            return;
        // Must be set before Text, whose setter clamps the cursor and redraws with it.
        cursor = place + by.Length;
        frames = 0;
        Text = string.Concat(text.AsSpan(0, place), by, text.AsSpan(place + length));
    }

    void Show()
    {
        if (!shown.Exists())
            return;
        var composed = HasFocus ? Runtime.Current.Input.Composition : "";
        shown.ReadsTags = false;
        // The composed word is only shown at the cursor; it does not enter the text.
        shown.Text = composed.Length == 0 ? text : text.Insert(cursor, composed);
        ShowCaret(composed.Length == 0 ? cursor : cursor + Math.Clamp(Runtime.Current.Input.CompositionCursor, 0, composed.Length));
    }

    void ShowCaret(int place)
    {
        if (!HasFocus)
        {
            if (caret.Exists())
                caret.Enabled = false;
            return;
        }
        if (!caret.Exists())
        {
            caret = new SceneObject("caret", shown!.Object) { Layer = shown.Object.Layer }.Add<UiImage>();
            caret.IsHitTarget = false;
        }
        var size = shown!.FontSize;
        var before = Runtime.Current.Fonts.Measure(shown.Text.AsSpan(0, place), size, shown.CharacterSpacing * size / 100);
        var area = shown.Rect.Local;
        var free = area.Width - shown.RenderedSize.X;
        // The low three bits of the alignment choose the side. With 120 units free, the line
        // starts at 0 for 1, at 60 for 2 and at 120 otherwise.
        var start = ((int)shown.Alignment & 7) switch { 1 => 0, 2 => free / 2, _ => free };
        // Visible for frames 0 to 31, hidden for 32 to 63; typing sets the count back to 0, which
        // keeps the caret visible.
        caret.Enabled = frames / BlinkFrames % 2 == 0;
        caret.Color = shown.Color;
        caret.Rect.SizeDelta = new Vector2(MathF.Max(1.5f, size * 0.07f), size * 1.1f);
        caret.Rect.LocalPosition = new Vector2(area.X + start + before + 1, area.Center.Y);
    }

    protected internal override void OnDisabled() => EndEdit();

    protected internal override void OnCopied(CopyMap map)
    {
        shown = map.Of(shown);
        caret = map.Of(caret);
        // New events keep the copy from calling the handlers of the field it was copied from.
        ValueChanged = new();
        EditEnded = new();
    }
}
