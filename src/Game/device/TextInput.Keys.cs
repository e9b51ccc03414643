using System.Numerics;
using Valtena.Engine;
using Valtena.Engine.Ui;

/// <summary>Keys on the screen, for a name typed with the mouse, a finger or a pad. They act like those of a keyboard.</summary>
public sealed class NameKeys : Component
{
    const int Columns = 11, Rows = 5;

    /// <summary>Distance to the field and to the edge of the picture.</summary>
    const float Gap = 8;

    /// <summary>Steps until a held direction repeats, and between repeats.</summary>
    const int FirstRepeat = 18, NextRepeats = 5;

    /// <summary>From katakana to hiragana, and from full-width capitals to small letters.</summary>
    const int KanaShift = 0x60, CaseShift = 0x20;

    const string Hiragana =
        "あいうえおはひふへほ" +
        "かきくけこまみむめも" +
        "さしすせそや　ゆ　よ" +
        "たちつてとらりるれろ" +
        "なにぬねのわをんー・";

    const string Signs =
        "ＡＢＣＤＥＦＧＨＩＪ" +
        "ＫＬＭＮＯＰＱＲＳＴ" +
        "ＵＶＷＸＹＺ！？－．" +
        "０１２３４５６７８９" +
        "☆★○●◎◇◆△▲♪";

    static readonly string[] pages = [string.Concat(Hiragana.Select(Katakana)), Hiragana, Signs];

    /// <summary>What stands on the last key of each row; the first one names the next page.</summary>
    static readonly string[] pageNames = ["カナ", "かな", "英数"], commands = ["", "゛゜", "小", "けす", "決定"];

    /// <summary>Letters that one key leads through, one after the other.</summary>
    static readonly string[] voiced = [.. "かが きぎ くぐ けげ こご さざ しじ すず せぜ そぞ ただ ちぢ つづ てで とど はばぱ ひびぴ ふぶぷ へべぺ ほぼぽ うゔ".Split(' ')];
    static readonly string[] small = [.. "あぁ いぃ うぅ えぇ おぉ つっ やゃ ゆゅ よょ わゎ".Split(' ')];

    readonly SceneObject[] keys = new SceneObject[Columns * Rows];
    int page, chosen = -1, heldFrames;
    bool isErasing;
    (int X, int Y) heldWay;

    static char Katakana(char letter) => letter is >= 'ぁ' and <= 'ゖ' ? (char)(letter + KanaShift) : letter;

    static InputState Input => Runtime.Current.Input;

    static PadButton BackButton => PadAssignment.StandInFor(PadButton.East);

    static bool IsBackDown => Input.IsHeld(BackButton) || Input.WasReleased(BackButton);

    /// <summary>A pad's back button belongs to the letters as long as there are any, and until it is let go after the last one.</summary>
    public bool TakesBack => IsBackDown && (isErasing || Field.Text.Length > 0);

    /// <summary>The mouse was pressed on the keys in this frame.</summary>
    public bool IsUnderMouse
        => Input.WasPressed(MouseButton.Left) && Object.Get<UiRect>()!.OnPicture.Contains(Runtime.Current.Display.WindowToPicture(Input.MousePlace));

    public UiTextField Field { get; set; } = null!;

    protected override void OnCreated()
    {
        var key = UiMapper.Of(Object).Get("rows/key");
        for (var i = 0; i < keys.Length; i++)
        {
            var number = i;
            keys[i] = i == 0 ? key : key.Copy(key.Parent);
            keys[i].Get<UiButtonPart>()!.Clicked.Add(_ => Press(number));
        }
        ShowPage(0);
    }

    /// <summary>Below the field, or above it where there is no room.</summary>
    public void StandBy(UiRect box)
    {
        var own = Object.Get<UiRect>()!;
        var screen = own.Canvas!.Size / 2;
        var way = (box.Height + own.Height) / 2 + Gap;
        var place = box.AnchoredPosition - new Vector2(0, way);
        if (place.Y - own.Height / 2 < -screen.Y)
            place.Y += way * 2;
        var free = screen.X - own.Width / 2 - Gap;
        own.AnchoredPosition = place with { X = Math.Clamp(place.X, -free, free) };
    }

    void ShowPage(int number)
    {
        page = number;
        for (var i = 0; i < keys.Length; i++)
        {
            var (row, column) = (i / Columns, i % Columns);
            var caption = column < Columns - 1 ? $"{pages[page][row * (Columns - 1) + column]}"
                : row == 0 ? pageNames[(page + 1) % pages.Length] : commands[row];
            UiMapper.Of(keys[i]).Get<UiText>("TEXT1").Text = caption;
        }
    }

    void Press(int number)
    {
        var (row, column) = (number / Columns, number % Columns);
        RoREZ.Bridge.Sound.PlaySeOK();
        if (column < Columns - 1)
            Input.Post(InputEvent.OfText($"{pages[page][row * (Columns - 1) + column]}"));
        else if (row == 0)
            ShowPage((page + 1) % pages.Length);
        else if (row == 1)
            ChangeLast(voiced);
        else if (row == 2)
            ChangeLast(small);
        else if (row == 3)
            Erase();
        else
            Field.EndEdit();
    }

    static void Erase()
    {
        Input.Post(InputEvent.OfKey(Key.Backspace, true));
        Input.Post(InputEvent.OfKey(Key.Backspace, false));
    }

    /// <summary>Puts the next letter of its row in the place of the last one.</summary>
    void ChangeLast(string[] rows)
    {
        if (Field.Text.Length > 0)
            Field.Text = Field.Text[..^1] + Next(Field.Text[^1], rows);
    }

    static char Next(char letter, string[] rows)
    {
        if (letter is >= 'Ａ' and <= 'Ｚ')
            return (char)(letter + CaseShift);
        if (letter is >= 'ａ' and <= 'ｚ')
            return (char)(letter - CaseShift);
        foreach (var row in rows)
            for (var i = 0; i < row.Length; i++)
                if (row[i] == letter)
                    return row[(i + 1) % row.Length];
                else if (Katakana(row[i]) == letter)
                    return Katakana(row[(i + 1) % row.Length]);
        return letter;
    }

    /// <summary>A kana with its first or second voice mark, if there is such a letter.</summary>
    public static char? Voice(char letter, int mark)
    {
        foreach (var row in voiced)
            if (mark < row.Length && row[0] == letter)
                return row[mark];
            else if (mark < row.Length && Katakana(row[0]) == letter)
                return Katakana(row[mark]);
        return null;
    }

    // With a pad

    protected override void OnFrame()
    {
        if (!Field.HasFocus)
            return;
        Move();
        if (chosen >= 0 && Input.WasPressed(PadAssignment.StandInFor(PadButton.South)))
            Press(chosen);
        var takesBack = Input.WasPressed(BackButton) && Field.Text.Length > 0;
        isErasing = takesBack || (isErasing && IsBackDown);
        if (takesBack || Input.WasPressed(PadAssignment.StandInFor(PadButton.West)))
            Erase();
        if (Input.WasPressed(PadButton.Start))
            Field.EndEdit();
        if (chosen < 0 && Input.IsPadUsedLast) // last: the press that has opened the keys is none on them
            Choose(0);
    }

    void Move()
    {
        var way = Way();
        heldFrames = way == default ? 0 : way == heldWay ? heldFrames + 1 : 1;
        heldWay = way;
        if (heldFrames != 1 && (heldFrames < FirstRepeat || (heldFrames - FirstRepeat) % NextRepeats != 0))
            return;
        var (column, row) = chosen < 0 ? (0, 0) : (chosen % Columns + way.X, chosen / Columns + way.Y);
        Choose((column + Columns) % Columns + (row + Rows) % Rows * Columns);
        RoREZ.Bridge.Sound.PlaySeCur();
    }

    static (int X, int Y) Way()
    {
        var stick = Input.LeftStick;
        return (Axis(PadButton.Left, PadButton.Right, stick.X), Axis(PadButton.Up, PadButton.Down, -stick.Y));
    }

    static int Axis(PadButton back, PadButton on, float stick)
        => Input.IsHeld(back) || stick < -0.5f ? -1 : Input.IsHeld(on) || stick > 0.5f ? 1 : 0;

    void Choose(int number)
    {
        if (chosen >= 0)
            UiMapper.Of(keys[chosen]).Get("mark").Active = false;
        chosen = number;
        UiMapper.Of(keys[chosen]).Get("mark").Active = true;
    }
}
