using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Parts;

/// <summary>Texts of numbers that have been shown. Those of a list come back whenever it scrolls.</summary>
file static class WrittenNumbers
{
    const int Most = 4096;

    static readonly Dictionary<long, string> texts = [];

    public static string Get(long value)
    {
        if (texts.TryGetValue(value, out var text))
            return text;
        if (texts.Count == Most)
            texts.Clear();
        return texts[value] = value.ToString();
    }
}

/// <summary>A number or a time in a text of a template. Setting the same again costs nothing.</summary>
public sealed class UiStringNumber
{
    public const int DEFALULT_SPACING = 10, FONT_SIZE_SPACING_HALF = 20;

    /// <summary>Above it a number stands alone, without sign and addition.</summary>
    const long LongNumber = 9_999_999;

    static readonly Color disabled = new(127 / 255f, 127 / 255f, 127 / 255f);

    readonly UiText m_Text;
    readonly Color m_OldColor;
    Color m_Color;

    /// <summary>Width in characters that shorter numbers are filled up to; below 1: none.</summary>
    readonly int m_keta;
    readonly bool m_zeroFill;
    bool m_fugou, m_enabled, m_Disp = true;

    /// <summary>In the place of <c>set_index</c>: the value is a time in seconds.</summary>
    const int IsTime = -1;

    /// <summary>What the text was made of, and the text.</summary>
    (long Value, int Index, string Addition, bool Sign) shown;
    string? shownText;

    public UiStringNumber(UiMapper mapper, string path, long initNum = 0, int keta = 0, bool zeroFill = false)
        : this(mapper.Get<UiText>(path), initNum, keta, zeroFill) { }

    public UiStringNumber(SceneObject obj, long initNum = 0, int keta = 0, bool zeroFill = false)
        : this(obj.Get<UiText>()!, initNum, keta, zeroFill) => m_enabled = true;

    public UiStringNumber(UiText obj, long initNum = 0, int keta = 0, bool zeroFill = false)
    {
        (m_Text, m_keta, m_zeroFill, m_enabled) = (obj, keta, zeroFill, obj.Enabled);
        m_OldColor = m_Color = obj.Color;
        Number = initNum;
        obj.Text = initNum.ToString();
        SetSpacing(obj.FontSize >= FONT_SIZE_SPACING_HALF ? 4 : DEFALULT_SPACING);
    }

    /// <summary>The number set last; 0 after a time or dashes.</summary>
    public long Number { get; private set; }

    public TimeSpan Time { get; private set; }

    /// <param name="set_index">What stands for 0: 1 five dashes, 2 three dashes.</param>
    /// <param name="dis">Hides the text.</param>
    public void SetNumberL(long value, int set_index = 0, int keta_max = -1, int zero_fill = 0, bool right_set = false, bool dis = false, string addStr = "")
    {
        Number = value;
        if (IsNew((value, set_index, addStr, m_fugou)))
            Show(m_keta >= 1 ? Fixed(value, addStr) : Free(value, set_index, addStr));
        if (m_Disp)
            m_Text.Enabled = !dis;
        m_enabled = !dis;
    }

    bool IsNew((long, int, string, bool) wanted)
    {
        if (wanted == shown && ReferenceEquals(m_Text.Text, shownText))
            return false;
        shown = wanted;
        return true;
    }

    void Show(string text) => m_Text.Text = shownText = text;

    string Fixed(long value, string addition)
        => (Signed(value) + addition).PadLeft(m_keta, m_zeroFill ? '0' : ' ');

    string Free(long value, int index, string addition)
    {
        if (value > LongNumber)
            return WrittenNumbers.Get(value);
        if (value == 0 && !m_fugou && index is 1 or 2)
            return (index == 1 ? "-----" : "---") + addition;
        return Signed(value) + addition;
    }

    string Signed(long value) => m_fugou && value >= 0 ? "+" + value : WrittenNumbers.Get(value);

    public void SetNumber(long value, int set_index = 0, int keta_max = -1, int zero_fill = 0, bool right_set = false, bool dis = false)
        => SetNumberL(value, set_index, keta_max, zero_fill, right_set, dis);

    /// <summary>Puts something behind the number, such as a unit.</summary>
    public void SetNumberAdd(long value, string addStr, int set_index = 0, int keta_max = -1, int zero_fill = 0, bool right_set = false, bool dis = false)
        => SetNumberL(value, set_index, keta_max, zero_fill, right_set, dis, addStr);

    /// <summary>Dashes for an unknown number, behind some blanks.</summary>
    public void SetMinus(int keta, int space)
    {
        Number = 0;
        m_Text.Text = new string(' ', Math.Max(space, 0)) + new string('-', Math.Max(keta, 0));
    }

    public void SetTime(int hour, int min, int sec, int hour_keta = 0) => SetTime(new TimeSpan(hour, min, sec));

    /// <summary>Hours, minutes and seconds; a day has 24 hours more.</summary>
    public void SetTime(TimeSpan time, bool isHour100 = false)
    {
        (Time, Number) = (time, 0);
        if (IsNew(((long)time.TotalSeconds, IsTime, "", false)))
            Show($"{(time.Days * 24 + time.Hours) % 1000}:{time.Minutes:00}:{time.Seconds:00}");
    }

    /// <summary>Keeps the colour, and shows the text in it at once when asked to.</summary>
    public void SetColor(Color col, bool isColSet)
    {
        m_Color = col;
        if (isColSet)
            m_Text.Color = col;
    }

    /// <summary>0xRRGGBB; the text stays as transparent as it is.</summary>
    public void SetColor(int col, bool isColSet) => SetColor(Color.FromRgb(col, m_Color.A), isColSet);

    /// <summary>0 to 255.</summary>
    public void SetAlpha(int alpha) => SetColor(m_Color.WithAlpha(alpha / 255f), true);

    public void ResetColor() => SetColor(m_OldColor, true);

    /// <summary>Greys the text.</summary>
    public void SetEnable() => SetColor(disabled.WithAlpha(m_Color.A), true);

    public void SetActive(bool value)
    {
        if (value == m_enabled)
            return;
        m_enabled = value;
        m_Text.Enabled = value && m_Disp;
    }

    /// <summary>Hides the text for good.</summary>
    public void SetNotDisp() => m_Text.Enabled = m_Disp = false;

    /// <summary>Numbers that are not negative get a plus from now on.</summary>
    public void SetPlusFugou() => m_fugou = true;

    public void SetSpacing(float spacing) => m_Text.CharacterSpacing = spacing;

    public void SetAlignment(TextAlignment alignment) => m_Text.Alignment = alignment;

    /// <summary>Number of decimal digits.</summary>
    public static int num_keta_get(long num)
    {
        var count = 1;
        while ((num /= 10) != 0)
            count++;
        return count;
    }
}
