using System.Globalization;
using System.Text;
using Glb;
using Valtena.Engine;
using Valtena.Engine.Ui;

/// <summary>The field in which the player types a name, over the box that shows it. There is one at most.</summary>
public sealed class TextInput : Component
{
    /// <summary>What a name has room for in a saved game.</summary>
    const int MostLetters = 5, MostBytes = 19;

    const char Missing = '□', Unknown = '？';

    static TextInput? m_instance;

    UiTextField m_tmp_field = null!;
    NameKeys keys = null!;
    bool endFlag;

    /// <summary>The text after its last check.</summary>
    public static string select_name { get; private set; } = "";

    /// <summary>The text that the field began with. It comes back when an edit ends without any.</summary>
    public static string DefaultText { get; private set; } = "";

    public static string InputText2 => m_instance?.m_tmp_field.Text ?? "";

    /// <summary>Nobody types. Taking it back lets the player go on.</summary>
    public static bool EndFlag
    {
        get => m_instance?.endFlag ?? true;
        set
        {
            if (m_instance == null)
                return;
            m_instance.endFlag = value;
            if (!value)
                m_instance.m_tmp_field.Focus();
        }
    }

    /// <summary>A pad's back button takes letters back, and does not lead away.</summary>
    public static bool TakesBack => m_instance?.keys.TakesBack == true;

    /// <summary>Before the pointers look for what lies below them.</summary>
    public override int Order => -1001;

    /// <summary>Makes the field. A second call changes nothing.</summary>
    public static SceneObject? Init2(string text)
    {
        if (m_instance != null || uGUIObject.Templates?.Create("TextInputMenu2") is not { } menu)
            return m_instance?.Object;
        m_instance = menu.Add<TextInput>();
        m_instance.Begin(text);
        return menu;
    }

    void Begin(string text)
    {
        var parts = UiMapper.Of(Object);
        m_tmp_field = parts.Get<UiTextField>("Panel");
        m_tmp_field.Limit = OnValueChanged2;
        m_tmp_field.Text = DefaultText = text;
        m_tmp_field.EditEnded.Add(OnEndEdit2);
        keys = parts.Get("Keys").Add<NameKeys>();
        keys.Field = m_tmp_field;
    }

    /// <summary>Lays the field over a part of the picture, in pixels from its lower left corner.</summary>
    public static void SetPos(Rect area)
    {
        if (m_instance == null)
            return;
        var box = m_instance.m_tmp_field.Object.Get<UiRect>()!;
        var canvas = box.Canvas!;
        box.SetSize(area.Width / canvas.Scale, area.Height / canvas.Scale);
        box.AnchoredPosition = new(area.Center.X / canvas.Scale - canvas.Size.X / 2, area.Center.Y / canvas.Scale - canvas.Size.Y / 2);
        m_instance.keys.StandBy(box);
    }

    /// <summary>The player begins to type.</summary>
    public static void OnInputField2() => EndFlag = false;

    /// <summary>Cuts a text to what a name may be. A letter and its marks are cut off together.</summary>
    static string OnValueChanged2(string text)
    {
        text = JoinVoiceMarks(text);
        var letters = StringInfo.ParseCombiningCharacters(text);
        var end = letters.Length > MostLetters ? letters[MostLetters] : text.Length;
        for (var last = Math.Min(letters.Length, MostLetters) - 1; Encoding.UTF8.GetByteCount(text.AsSpan(0, end)) > MostBytes; last--)
            end = letters[last];
        return text[..end];
    }

    /// <summary>Some systems type が as か and a mark. Joined it takes half the room.</summary>
    static string JoinVoiceMarks(string text)
    {
        const char Voiced = '\u3099', HalfVoiced = '\u309A';
        if (text.AsSpan().IndexOfAny(Voiced, HalfVoiced) < 0)
            return text;
        var joined = new StringBuilder();
        foreach (var letter in text)
            if (letter is Voiced or HalfVoiced && joined.Length > 0 && NameKeys.Voice(joined[^1], letter - Voiced + 1) is { } whole)
                joined[^1] = whole;
            else
                joined.Append(letter);
        return joined.ToString();
    }

    void OnEndEdit2(string text)
    {
        if (keys.IsUnderMouse)
        {
            m_tmp_field.Focus();
            return;
        }
        if (text.Length == 0)
            m_tmp_field.Text = DefaultText;
        endFlag = true;
    }

    /// <summary>Puts a sign in the place of letters that the fonts do not have. Without an argument: in the field's own text.</summary>
    public static bool CheckString2(string? str = null)
    {
        if (m_instance == null)
            return true;
        str ??= InputText2;
        foreach (var letter in str.EnumerateRunes())
            if (!CanShow(letter))
                str = str.Replace(letter.ToString(), $"{Unknown}");
        select_name = str;
        if (str != InputText2)
            m_instance.m_tmp_field.Text = str;
        return true;
    }

    /// <summary>Letters that no font has are drawn as an empty box.</summary>
    static bool CanShow(Rune letter)
    {
        var fonts = Runtime.Current.Fonts;
        var (shown, box) = (fonts.Get(letter.Value), fonts.Get(Missing));
        if (letter.Value == Missing || shown.Place != box.Place || shown.Cut.IsEmpty)
            return true;
        for (var row = 0; row < shown.Cut.Height; row++)
            if (!Row(shown, row).SequenceEqual(Row(box, row)))
                return true;
        return false;

        ReadOnlySpan<byte> Row(in Glyph glyph, int row)
        {
            var page = fonts.Pages[glyph.Page];
            return page.Pixels.AsSpan(((int)glyph.Cut.Y + row) * page.Width + (int)glyph.Cut.X, (int)glyph.Cut.Width);
        }
    }

    public static void Delete()
    {
        if (m_instance == null)
            return;
        m_instance.m_tmp_field.EditEnded.Clear();
        m_instance.m_tmp_field.EndEdit();
        m_instance.Object.Destroy();
        m_instance = null;
    }

    /// <summary>The core switches off the layers that it does not draw into; this one is needed all the same.</summary>
    protected override void OnFrame() => Wk.game_system.gcam_tbl[gameSystem.NameINputCamera]?.Active = true;
}

public partial class gameSystem
{
    /// <summary>Opens the field for a name over a part of the picture, in pixels from its lower left corner.</summary>
    /// <param name="layer">Object layer to stand on; -1: the one that only the names' camera sees.</param>
    public void GuiTextInputInit(GameLib app, SceneObject? obj, float x, float y, float w, float h, string text, int layer)
    {
        if (TextInput.Init2(text) is not { } menu)
            return;
        g2d_camera_init(1, NameINputCamera);
        menu.SetLayerOfTree(layer == -1 ? NameINputCamera : layer);
        TextInput.SetPos(new Rect(x, y, w, h));
    }

    /// <summary>Whether somebody may be called that.</summary>
    public bool CheckString(string str)
    {
        TextInput.CheckString2(str);
        foreach (var barred in checkName)
            if (str.Contains(barred, StringComparison.Ordinal))
                return false;
        return !IsOnlySpace(str);
    }

    /// <summary>True also without any letter.</summary>
    public static bool IsOnlySpace(string str) => str.AsSpan().Trim(" 　").IsEmpty;
}
