using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Parts;

/// <summary>A number as a row of pictures, one for each digit.</summary>
public sealed class UiNumber
{
    // Places in a set of digits. The first ten are the digits themselves.
    public const int ZERO_FILL_MODE = 0, MARK_TYPE_SPACE = 10, MARK_TYPE_PLUS = 11, MARK_TYPE_MINUS = 12, MARK_TYPE_COLOGNE = 13, MARK_TYPE_X = 14;
    const int DecimalPoint = 21;

    /// <summary>What negative numbers show.</summary>
    const int TooSmall = 9999;

    /// <summary>A row with more places than this can show a time.</summary>
    const int PlacesOfTime = 12;

    readonly SceneObject[] m_NumArray;
    readonly UiImage[] m_ImageList;
    bool disable;
    Color color = Color.White;

    /// <param name="numArray">The places from left to right, each with an image.</param>
    /// <param name="numSprite">The digits, a blank and signs.</param>
    /// <param name="timeInit">A long row begins with the time 0.</param>
    public UiNumber(SceneObject[] numArray, Sprite?[]? numSprite, bool timeInit)
    {
        (m_NumArray, m_NumSprite) = (numArray, numSprite);
        m_ImageList = new UiImage[numArray.Length];
        for (var i = 0; i < numArray.Length; i++)
        {
            numArray[i].Active = true;
            m_ImageList[i] = numArray[i].Get<UiImage>()!;
            UiPattern.Show(m_ImageList[i], Picture(MARK_TYPE_SPACE));
        }
        if (timeInit && numArray.Length > PlacesOfTime)
            SetTime(TimeSpan.Zero);
    }

    /// <summary>The number set last.</summary>
    public long Number { get; private set; }

    /// <summary>The time set last.</summary>
    public TimeSpan Time { get; private set; }

    public Sprite?[]? m_NumSprite { get; private set; }

    public int m_NumMax => m_ImageList.Length;

    /// <summary>Number of decimal digits, 9 at most.</summary>
    public static int num_keta_get(long num)
    {
        var count = 1;
        for (var limit = 10L; count < 9 && num >= limit; limit *= 10)
            count++;
        return count;
    }

    Sprite? Picture(int mark) => m_NumSprite != null && (uint)mark < (uint)m_NumSprite.Length ? m_NumSprite[mark] : null;

    void Put(int place, int mark)
    {
        if ((uint)place >= (uint)m_ImageList.Length)
            return;
        UiPattern.Show(m_ImageList[place], Picture(mark));
        m_ImageList[place].Color = color;
    }

    /// <summary>Puts a number at the right of some places. Digits that find no room are left out.</summary>
    /// <param name="set_index">The first of the places.</param>
    /// <param name="keta_max">How many; -1: all.</param>
    /// <param name="zero_fill">What stands before the number: a blank or a zero.</param>
    /// <param name="dis">Hides the whole row instead.</param>
    public void SetNumberL(long num, int set_index = 0, int keta_max = -1, int zero_fill = MARK_TYPE_SPACE, bool right_set = false, bool dis = false)
    {
        Number = num;
        if (dis != disable)
            SetActive(!dis);
        disable = dis;
        if (dis)
            return;
        Write(num, set_index, keta_max == -1 ? m_NumMax : keta_max, zero_fill, right_set);
    }

    void Write(long num, int set_index, int keta_max, int zero_fill, bool right_set = false)
    {
        var rest = num < 0 ? TooSmall : num;
        var digits = right_set ? Math.Min(num_keta_get(rest), keta_max) : keta_max;
        var place = set_index + keta_max - 1;
        for (var i = 0; i < digits; i++, place--, rest /= 10)
            Put(place, rest == 0 && i > 0 ? zero_fill : (int)(rest % 10));
        for (; place >= set_index; place--)
            Put(place, zero_fill);
    }

    public void SetNumber(int num, int set_index = 0, int keta_max = -1, int zero_fill = MARK_TYPE_SPACE, bool right_set = false, bool dis = false)
        => SetNumberL(num, set_index, keta_max, zero_fill, right_set, dis);

    /// <summary>The same with other digits from now on.</summary>
    public void SetNumberSpr(int num, Sprite?[] numSprite, int set_index = 0, int keta_max = -1, int zero_fill = MARK_TYPE_SPACE, bool right_set = false, bool dis = false)
    {
        m_NumSprite = numSprite;
        SetNumberL(num, set_index, keta_max, zero_fill, right_set, dis);
    }

    /// <summary>Dashes for an unknown number; 0: one in each place.</summary>
    public void SetMinus(int keta)
    {
        if (keta == 0)
            keta = m_NumMax;
        for (var i = 0; i < m_NumMax; i++)
            Put(m_NumMax - 1 - i, i < keta ? MARK_TYPE_MINUS : MARK_TYPE_SPACE);
    }

    /// <summary>The power of a skill, with the number of its hits when there are several.</summary>
    public void SetSkillPowerNumber(int num, int hitNum)
    {
        if (num < 1)
            SetMinus(3);
        else if (hitNum > 1)
        {
            var place = PutDigits(m_NumMax - 1, hitNum);
            Put(place, MARK_TYPE_X);
            PutDigits(place - 1, num);
        }
        else
            Write(num, 0, m_NumMax, MARK_TYPE_SPACE);
    }

    /// <summary>Writes a number to the left, from its last digit on. Answers the place before it.</summary>
    int PutDigits(int place, int num)
    {
        for (var digits = num_keta_get(num); digits > 0; digits--, num /= 10)
            Put(place--, num % 10);
        return place;
    }

    /// <summary>A chance with two decimals, in the first five places.</summary>
    public void SetGatyaNumber(int num, int decNum)
    {
        Write(num, 0, 2, MARK_TYPE_SPACE);
        Put(2, DecimalPoint);
        Write(decNum, 3, 2, ZERO_FILL_MODE);
    }

    /// <param name="hour_keta">Places for the hours.</param>
    public void SetTime(int hour, int min, int sec, int hour_keta)
    {
        SetNumberL(hour, 0, hour_keta); // shows a hidden row again
        Put(hour_keta, MARK_TYPE_COLOGNE);
        Write(min, hour_keta + 1, 2, ZERO_FILL_MODE);
        Put(hour_keta + 3, MARK_TYPE_COLOGNE);
        Write(sec, hour_keta + 4, 2, ZERO_FILL_MODE);
    }

    public void SetTime(TimeSpan time, bool isHour100 = false)
    {
        Time = time;
        SetTime((time.Days * 24 + time.Hours) % 1000, time.Minutes, time.Seconds, 3);
    }

    /// <summary>0xRRGGBB for the digits that are drawn from now on, or for all at once.</summary>
    public void SetColor(int col, bool isColSet) => SetColor(Color.FromRgb(col), isColSet);

    public void SetColor(Color col, bool isColSet)
    {
        color = col;
        if (!isColSet)
            return;
        foreach (var image in m_ImageList)
            image.Color = col;
    }

    public void SetActive(bool active)
    {
        foreach (var place in m_NumArray)
            place.Active = active;
    }

    public Sprite? GetEmptyPattern() => Picture(MARK_TYPE_SPACE);

    public Sprite? GetPlusPattern() => Picture(MARK_TYPE_PLUS);

    public Sprite? GetMinusPattern() => Picture(MARK_TYPE_MINUS);
}
