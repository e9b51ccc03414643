using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Valtena.Engine.Ui;

/// <summary>A letter or a picture in its line.</summary>
struct Letter
{
    public int CodePoint;
    public Sprite? Sprite;
    public LetterStyle Style;

    /// <summary>From the line's beginning.</summary>
    public float X;

    public float Width;
}

struct TextLine
{
    public int First;
    public int Count;
    public float Width;

    /// <summary>Largest letter of the line.</summary>
    public float Size;

    /// <summary>Baseline from the top of the text, downward.</summary>
    public float Baseline;
}

/// <summary>Letters in lines, without a place on the screen yet. Measures without drawing a single glyph.</summary>
sealed class TextLayout
{
    /// <summary>From line to line in em, before a text's own spacing.</summary>
    const float LinePitch = 1.45f;

    const string NeverFirst = "、。，．・：；？！゛゜ヽヾゝゞ々ー～）］｝」』】〉》〕…‥ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ)]},.!?:;%";
    const string NeverLast = "（［｛「『【〈《〔([{";

    static readonly TextTags tags = new();

    readonly List<Letter> letters = [];
    readonly List<TextLine> lines = [];

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(letters);

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(lines);

    public Vector2 Size { get; private set; }

    /// <summary>Without a width lines end only where the text says so.</summary>
    public void Build(UiText text, float? width)
    {
        Read(text.Text, text.FontSize, text.ReadsTags);
        var spacing = text.CharacterSpacing / 100;
        lines.Clear();
        var first = 0;
        while (true)
        {
            var next = EndLine(first, spacing, width, out var isLast);
            if (isLast)
                break;
            first = next;
        }
        PlaceLines(text.FontSize, LinePitch + text.LineSpacing / 100);
    }

    void Read(string text, float size, bool readsTags)
    {
        var fonts = Runtime.Current.Fonts;
        letters.Clear();
        tags.Begin(size);
        for (var i = 0; i < text.Length;)
        {
            if (readsTags && text[i] == '<' && tags.Read(text.AsSpan(i), out var sprite) is var length and > 0)
            {
                if (sprite != null && UiText.TagSprites?.Invoke(sprite.Value) is { } picture)
                    letters.Add(new Letter { Sprite = picture, Style = tags.Style, Width = picture.Cut.Width / picture.Cut.Height * tags.Style.Size });
                i += length;
                continue;
            }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out var used);
            i += used;
            if (rune.Value != '\r')
                letters.Add(new Letter { CodePoint = rune.Value, Style = tags.Style, Width = fonts.Advance(rune.Value) * tags.Style.Size });
        }
    }

    /// <summary>Closes the line that begins at a letter. Answers where the next one begins.</summary>
    int EndLine(int first, float spacing, float? widest, out bool isLast)
    {
        var all = CollectionsMarshal.AsSpan(letters);
        var x = 0f;
        var end = first;
        for (; end < all.Length && all[end].CodePoint != '\n'; end++)
        {
            ref var letter = ref all[end];
            letter.X = x;
            if (x + letter.Width > widest + 0.01f && end > first)
            {
                end = FindBreak(all, first, end);
                AddLine(all, first, end);
                isLast = false;
                while (end < all.Length && all[end].CodePoint == ' ')
                    end++;
                return end;
            }
            x += letter.Width + spacing * letter.Style.Size;
        }
        AddLine(all, first, end);
        isLast = end == all.Length;
        return end + 1;
    }

    static int FindBreak(ReadOnlySpan<Letter> all, int first, int tooFar)
    {
        for (var i = tooFar; i > first; i--)
            if (MayBreak(all[i - 1].CodePoint, all[i].CodePoint))
                return i;
        return tooFar;
    }

    static bool MayBreak(int before, int after)
        => !(IsWord(before) && IsWord(after)) && !NeverFirst.Contains((char)after) && !NeverLast.Contains((char)before);

    static bool IsWord(int codePoint) => codePoint < 128 && (char.IsAsciiLetterOrDigit((char)codePoint) || codePoint == '\'');

    void AddLine(ReadOnlySpan<Letter> all, int first, int end)
    {
        var line = new TextLine { First = first, Count = end - first };
        if (end > first)
            line.Width = all[end - 1].X + all[end - 1].Width;
        foreach (ref readonly var letter in all[first..end])
            line.Size = MathF.Max(line.Size, letter.Style.Size);
        lines.Add(line);
    }

    void PlaceLines(float plainSize, float pitch)
    {
        float width = 0, baseline = 0, bottom = 0;
        var all = CollectionsMarshal.AsSpan(lines);
        for (var i = 0; i < all.Length; i++)
        {
            ref var line = ref all[i];
            if (line.Count == 0)
                line.Size = plainSize;
            baseline += line.Size * (i == 0 ? FontSet.Ascent : pitch);
            line.Baseline = baseline;
            bottom = baseline + line.Size * (1 - FontSet.Ascent);
            width = MathF.Max(width, line.Width);
        }
        Size = new Vector2(width, bottom);
    }
}
