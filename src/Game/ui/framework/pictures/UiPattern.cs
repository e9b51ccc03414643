using System.Numerics;
using System.Runtime.InteropServices;
using Valtena.Engine;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace RoREZ.Parts;

/// <summary>
/// Pictures of the core's sheets for screens. A sheet is loaded by name, once, and stays until it is released; without it
/// there are no sprites.
/// </summary>
public static class UiPattern
{
    /// <summary>The sheets that most screens draw from: icons and marks; digits and words; signs of battles.</summary>
    public const string Icons = "set_011", Words = "set_020", Battle = "set_006";

    /// <summary>A sheet and where its patterns lie: x, y, width and height, or more numbers a pattern; none: one picture.</summary>
    sealed class TextureCut(string name, Texture texture, short[]? patterns)
    {
        readonly Dictionary<int, Sprite?> sprites = [];

        public int Count(int cutLen) => patterns == null || cutLen <= 0 ? 0 : patterns.Length / cutLen;

        public bool IsWhole => patterns == null;

        /// <summary>The same sprite for the same pattern: rows ask for them while the player scrolls.</summary>
        public Sprite? Get(int number, int cutLen)
        {
            if (patterns == null)
                (number, cutLen) = (0, 0);
            else if (number < 0 || number >= Count(cutLen))
                return null;
            var place = number * cutLen;
            if (!sprites.TryGetValue(place, out var sprite))
                sprites[place] = sprite = Cut(number, place);
            return sprite;
        }

        Sprite? Cut(int number, int place)
        {
            var cut = patterns == null
                ? new Rect(0, 0, texture.Width / texture.Scale, texture.Height / texture.Scale)
                : new Rect(patterns[place], patterns[place + 1], patterns[place + 2], patterns[place + 3]);
            return cut.IsEmpty ? null : new Sprite(texture, cut, new Vector2(0.5f)) { Name = $"{name}_{number}" };
        }
    }

    const int ValuesOfPattern = 4;

    static readonly Dictionary<string, TextureCut> mTexDict = [];

    static UiPattern() => Statics.OnReset(mTexDict.Clear);

    /// <summary>Loads a sheet with its own patterns; a picture that has none is one sprite.</summary>
    public static void LoadTexture(string name)
    {
        if (!mTexDict.ContainsKey(name))
            LoadTexture(name, Runtime.Current.Resources.Has(name + "_ptn.bytes") ? PatternsOf(name) : null);
    }

    static short[]? PatternsOf(string name)
        => Runtime.Current.Resources.LoadBytes(name + "_ptn") is { } bytes ? MemoryMarshal.Cast<byte, short>(bytes).ToArray() : null;

    /// <summary>Loads a sheet to be cut by a table. One that is loaded keeps the table that it has.</summary>
    public static void LoadTexture(string name, short[]? tbl)
    {
        if (!mTexDict.ContainsKey(name) && Runtime.Current.Resources.LoadTexture(name) is { } texture)
            mTexDict.Add(name, new TextureCut(name, texture, tbl));
    }

    /// <summary>None for a sheet that is not loaded and for a pattern that it does not have.</summary>
    public static Sprite? GetSprite(string name, int ptnNum) => mTexDict.GetValueOrDefault(name)?.Get(ptnNum, ValuesOfPattern);

    /// <summary>The sprites of those patterns that the sheet has; none when it is not loaded.</summary>
    /// <param name="cutLen">Numbers a pattern in the sheet's table.</param>
    public static Sprite?[]? GetSprites(string name, int[] ary, int cutLen)
    {
        if (!mTexDict.TryGetValue(name, out var sheet))
            return null;
        if (sheet.IsWhole)
            return [sheet.Get(0, 0)];
        var sprites = new List<Sprite?>(ary.Length);
        foreach (var number in ary)
            if (number >= 0 && number < sheet.Count(cutLen))
                sprites.Add(sheet.Get(number, cutLen));
        return [.. sprites];
    }

    public static void ReleaseTexture(string name)
    {
        if (mTexDict.Remove(name))
            GSYS.res_unload_req_flg = 1;
    }

    public static void AllReleaseTexture()
    {
        if (mTexDict.Count == 0)
            return;
        mTexDict.Clear();
        GSYS.res_unload_req_flg = 1;
    }

    /// <summary>Shows a sprite, or nothing at all: an image without a sprite would be a plain rectangle.</summary>
    public static void Show(UiImage image, Sprite? sprite) => image.Sprite = sprite ?? SheetSprites.Nothing;
}
