namespace Valtena.Engine;

/// <summary>
/// How wide characters are by the rules of Japanese typesetting, whatever a font says: kana, kanji and the signs of
/// Japanese text fill a whole em, half-width forms half of one. The rest takes the font's own width.
/// </summary>
static class CharacterWidth
{
    /// <summary>Answered for characters whose width the font decides.</summary>
    public const float OfFont = -1;

    static readonly (int First, int Last, float Width)[] ranges =
    [
        (0x0000, 0x001F, 0), // control characters
        (0x007F, 0x009F, 0),
        (0x00A7, 0x00A7, 1), // §
        (0x00AD, 0x00AD, 0), // soft hyphen
        (0x00B1, 0x00B1, 1), // ±
        (0x00B6, 0x00B6, 1), // ¶
        (0x00D7, 0x00D7, 1), // ×
        (0x00F7, 0x00F7, 1), // ÷
        (0x0391, 0x03C9, 1), // Greek
        (0x0401, 0x0451, 1), // Cyrillic
        (0x1100, 0x115F, 1), // Hangul
        (0x200B, 0x200F, 0), // joiners and marks of direction
        (0x2014, 0x2016, 1), // dashes
        (0x2020, 0x2021, 1), // † ‡
        (0x2025, 0x2026, 1), // ‥ …
        (0x2028, 0x202E, 0),
        (0x2030, 0x2030, 1), // ‰
        (0x2032, 0x2033, 1), // ′ ″
        (0x203B, 0x203B, 1), // ※
        (0x2060, 0x206F, 0),
        (0x2100, 0x2121, 1), // ℃ № ℡
        (0x212B, 0x212B, 1), // Å
        (0x2160, 0x217F, 1), // Roman numbers
        (0x2190, 0x23FF, 1), // arrows, mathematics
        (0x2460, 0x27BF, 1), // numbers in circles, lines, shapes, signs
        (0x2900, 0x297F, 1),
        (0x2B00, 0x2BFF, 1),
        (0x2E80, 0xA4CF, 1), // kana, kanji and their punctuation
        (0xA960, 0xA97F, 1),
        (0xAC00, 0xD7A3, 1), // Hangul
        (0xE000, 0xFAFF, 1), // private signs, further kanji
        (0xFE00, 0xFE0F, 0), // choose between forms of a character
        (0xFE10, 0xFE19, 1),
        (0xFE30, 0xFE6F, 1),
        (0xFEFF, 0xFEFF, 0),
        (0xFF00, 0xFF60, 1), // full-width letters
        (0xFF61, 0xFFDC, 0.5f), // half-width katakana
        (0xFFE0, 0xFFE6, 1),
        (0xFFE8, 0xFFEE, 0.5f),
        (0x1F000, 0x1FAFF, 1), // pictures
        (0x20000, 0x3FFFD, 1), // rare kanji
        (0xE0000, 0xE01EF, 0),
    ];

    /// <summary>In em, or <see cref="OfFont"/>.</summary>
    public static float Of(int codePoint)
    {
        int first = 0, last = ranges.Length - 1;
        while (first <= last)
        {
            var middle = (first + last) / 2;
            var range = ranges[middle];
            if (codePoint < range.First)
                last = middle - 1;
            else if (codePoint > range.Last)
                first = middle + 1;
            else
                return range.Width;
        }
        return OfFont;
    }
}
