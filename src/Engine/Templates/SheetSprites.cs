using System.Buffers.Binary;
using System.Globalization;
using System.Numerics;

namespace Valtena.Engine.Templates;

/// <summary>
/// Sprites of the sheets that the workshop makes: by name ("ui/sword") or by number, counted from the sheet's first
/// pattern ("set_011:43").
/// </summary>
public sealed class SheetSprites(ResourceStore resources)
{
    /// <summary>Shows nothing. Stands for pictures that are not there, where none would be a plain rectangle.</summary>
    public static readonly Sprite Nothing = new(new Texture(4, 4, name: "nothing"), new Rect(0, 0, 4, 4)) { Name = "nothing" };

    readonly Dictionary<string, Sprite?> found = [];

    /// <summary>Null, and one line in the log, when there is no such sprite.</summary>
    public Sprite? Find(string reference)
    {
        if (found.TryGetValue(reference, out var known) && known?.Texture.IsDestroyed != true)
            return known;
        var colon = reference.LastIndexOf(':');
        var cut = colon >= 0 ? colon : reference.LastIndexOf('/');
        var sprite = cut < 0 ? null : Cut(reference[..cut], reference[(cut + 1)..], isNumber: colon >= 0);
        if (sprite == null)
            Log.Once($"There is no sprite '{reference}'");
        return found[reference] = sprite;
    }

    Sprite? Cut(string sheet, string name, bool isNumber)
    {
        if (resources.LoadTexture(sheet) is not { } texture)
            return null;
        return !isNumber ? FindNamed(sheet, name, texture)
            : int.TryParse(name, CultureInfo.InvariantCulture, out var number) ? FindPattern(sheet, number, texture) : null;
    }

    Sprite? FindNamed(string sheet, string name, Texture texture)
    {
        foreach (var line in resources.LoadText(sheet + "_sprites").AsSpan().EnumerateLines())
        {
            if (!line.StartsWith(name) || line.Length == name.Length || line[name.Length] != '\t')
                continue;
            Span<float> n = stackalloc float[10];
            var count = 0;
            var numbers = line[(name.Length + 1)..];
            foreach (var range in numbers.Split('\t'))
                if (count < n.Length)
                    n[count++] = float.Parse(numbers[range], CultureInfo.InvariantCulture);
            var cut = new Rect(n[0], n[1], n[2], n[3]);
            var pivot = n[8] == 0 && n[9] == 0 ? new Vector2(0.5f) : new Vector2(n[8] / cut.Width, 1 - n[9] / cut.Height);
            return new Sprite(texture, cut, pivot, new Vector4(n[4], n[5], n[6], n[7])) { Name = name };
        }
        return null;
    }

    Sprite? FindPattern(string sheet, int number, Texture texture)
    {
        var patterns = resources.LoadBytes(sheet + "_ptn");
        if (patterns == null || number < 0 || number >= patterns.Length / 8)
            return null;
        var cut = new Rect(At(0), At(2), At(4), At(6));
        return cut.IsEmpty ? null : new Sprite(texture, cut, new Vector2(0.5f)) { Name = $"{sheet}_{number}" };

        float At(int place) => BinaryPrimitives.ReadInt16LittleEndian(patterns.AsSpan(number * 8 + place));
    }
}
