using System.Collections.Concurrent;

namespace Valtena.Engine;

/// <summary>Where a glyph lies in its atlas and how it is placed. Lengths are in em; y runs down.</summary>
/// <param name="Page">The atlas texture (<see cref="FontSet.Pages"/>).</param>
/// <param name="Cut">Pixels of the atlas, margin for outlines included. Empty for a space.</param>
/// <param name="Place">The cut's rectangle seen from the pen on the baseline.</param>
/// <param name="Advance">How far the pen moves on; full-width characters exactly 1.</param>
public readonly record struct Glyph(int Page, Rect Cut, Rect Place, float Advance);

/// <summary>
/// The game's Japanese fonts: the main one and a fallback for the signs it lacks. Glyphs are drawn into
/// distance-field atlases when they are first asked for; advances are known without drawing anything.
/// For the main thread.
/// </summary>
public sealed class FontSet(ResourceStore resources)
{
    /// <summary>The baseline lies this far below the top of a line of height 1 em.</summary>
    public const float Ascent = 0.88f;

    /// <summary>What nearly every screen shows: worth a <see cref="Prepare"/> at the start.</summary>
    public const string EverydayLetters =
        "0123456789 ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz!?.,:;+-*/%()[]&'\"#" +
        "０１２３４５６７８９　ＨＭＰＬＶＥＸＧ！？：／％＋－～「」『』（）【】、。・…ー" +
        "あいうえおかきくけこさしすせそたちつてとなにぬねのはひふへほまみむめもやゆよらりるれろわをん" +
        "がぎぐげござじずぜぞだぢづでどばびぶべぼぱぴぷぺぽぁぃぅぇぉっゃゅょ" +
        "アイウエオカキクケコサシスセソタチツテトナニヌネノハヒフヘホマミムメモヤユヨラリルレロワヲン" +
        "ガギグゲゴザジズゼゾダヂヅデドバビブベボパピプペポァィゥェォッャュョヴ";

    /// <summary>How many letters are worth another thread.</summary>
    const int LettersForThread = 8;

    /// <summary>What is known of one code point.</summary>
    sealed class Letter(Shape shape)
    {
        public readonly Shape Shape = shape;

        /// <summary>Drawn by a worker and not yet in the atlas.</summary>
        public volatile DistanceField? Waiting;

        public volatile bool IsPlaced;
        public Glyph Glyph;
    }

    readonly Dictionary<int, Letter> letters = [];
    readonly GlyphAtlas atlas = new();
    readonly GlyphPainter painter = new();
    readonly ConcurrentQueue<Letter> wanted = new();
    readonly ConcurrentBag<GlyphPainter> workers = [];
    FontFaces? faces;

    public ResourceStore Resources => resources;

    /// <summary>False when neither the game's fonts nor a Japanese system font is there.</summary>
    public bool IsReady => !Faces.IsEmpty;

    public IReadOnlyList<Texture> Pages => atlas.Pages;

    /// <summary>For each page the material that draws its glyphs.</summary>
    public IReadOnlyList<Material> Materials => atlas.Materials;

    FontFaces Faces => faces ??= new FontFaces(resources);

    /// <summary>The glyph of a Unicode code point, drawn now if it is new.</summary>
    public Glyph Get(int codePoint)
    {
        var letter = Find(codePoint);
        if (!letter.IsPlaced)
            Place(letter);
        return letter.Glyph;
    }

    /// <summary>Width in em of one code point, exact, without drawing.</summary>
    public float Advance(int codePoint) => Find(codePoint).Shape.Advance;

    /// <summary>Width of a single line at a size, without drawing.</summary>
    public float Measure(ReadOnlySpan<char> text, float size, float spacing = 0)
    {
        float width = 0;
        var count = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            width += Advance(rune.Value);
            count++;
        }
        return width * size + Math.Max(count - 1, 0) * spacing;
    }

    /// <summary>Has worker threads draw the glyphs of a text that will be shown soon.</summary>
    public void Prepare(string text)
    {
        var count = 0;
        foreach (var rune in text.EnumerateRunes())
        {
            if (letters.ContainsKey(rune.Value))
                continue;
            wanted.Enqueue(Find(rune.Value));
            count++;
        }
        var threads = Math.Min((count + LettersForThread - 1) / LettersForThread, Environment.ProcessorCount);
        for (var i = 0; i < threads; i++)
            ThreadPool.UnsafeQueueUserWorkItem(static fonts => fonts.DrawWanted(), this, preferLocal: false);
    }

    void DrawWanted()
    {
        if (!workers.TryTake(out var worker))
            worker = new GlyphPainter();
        while (wanted.TryDequeue(out var letter))
        {
            if (!letter.IsPlaced)
                letter.Waiting = worker.Paint(letter.Shape);
            if (letter.IsPlaced)
                letter.Waiting = null; // somebody could not wait and drew it meanwhile
        }
        workers.Add(worker);
    }

    Letter Find(int codePoint)
    {
        if (letters.TryGetValue(codePoint, out var known))
            return known;
        return letters[codePoint] = new Letter(Faces.Find(codePoint));
    }

    void Place(Letter letter)
    {
        // A worker may be drawing this very letter: drawing it twice is quicker than waiting.
        var field = letter.Waiting ?? painter.Paint(letter.Shape);
        if (field == null)
            letter.Glyph = new Glyph(0, default, default, letter.Shape.Advance);
        else
        {
            const float Em = GlyphPainter.Em;
            var (page, cut) = atlas.Add(field);
            var place = new Rect(field.Left / Em, field.Top / Em, field.Width / Em, field.Height / Em);
            letter.Glyph = new Glyph(page, cut, place, letter.Shape.Advance);
        }
        letter.IsPlaced = true;
        letter.Waiting = null;
    }
}
