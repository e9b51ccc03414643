using System.Globalization;
using System.Numerics;
using Valtena.Engine.Ui;

namespace Valtena.Engine.Templates;

/// <summary>Values of component fields as templates write them.</summary>
public static class FieldValue
{
    /// <summary>Fields of other kinds are not for templates.</summary>
    public static bool IsKnown(Type type) => type.IsEnum || IsReference(type) || type == typeof(Sprite)
        || type == typeof(string) || type == typeof(bool) || type == typeof(int) || type == typeof(uint) || type == typeof(float)
        || type == typeof(Color) || type == typeof(Curve) || type == typeof(ColorCurve) || type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4) || type == typeof(Rect);

    /// <summary>Holds another object of the same template, or a component on it.</summary>
    public static bool IsReference(Type type) => type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type);

    /// <summary>Null when the text is no such value. Sprites and references are none: they are looked up.</summary>
    public static object? Parse(Type type, string text)
    {
        if (type == typeof(string))
            return text;
        if (type == typeof(bool))
            return text switch { "true" => true, "false" => false, _ => null };
        if (type == typeof(int))
            return int.TryParse(text, CultureInfo.InvariantCulture, out var whole) ? whole : null;
        if (type == typeof(uint))
            return uint.TryParse(text, CultureInfo.InvariantCulture, out var bits) ? bits : null;
        if (type == typeof(Color))
            return TextTags.TryReadColor(text, out var color) ? color : null;
        if (type == typeof(Curve))
            return Curve.Parse(text);
        if (type == typeof(ColorCurve))
            return ColorCurve.Parse(text);
        if (type.IsEnum)
            return Enum.TryParse(type, text.Replace("-", ""), ignoreCase: true, out var choice) ? choice : null;
        return ParseNumbers(type, text);
    }

    /// <summary>Reads "0.5", and "30f" for as many seconds as 30 frames take.</summary>
    public static bool TryReadNumber(ReadOnlySpan<char> text, out float number)
    {
        var isFrames = text is [.., 'f'];
        if (!float.TryParse(isFrames ? text[..^1] : text, CultureInfo.InvariantCulture, out number))
            return false;
        if (isFrames)
            number *= (float)Clock.StepSeconds;
        return true;
    }

    static object? ParseNumbers(Type type, string text)
    {
        Span<float> numbers = stackalloc float[4];
        var count = 0;
        foreach (var range in text.AsSpan().Split(' '))
        {
            if (range.Start.Value == range.End.Value)
                continue;
            if (count == 4 || !TryReadNumber(text.AsSpan(range), out numbers[count]))
                return null;
            count++;
        }
        if (type == typeof(float) && count == 1)
            return numbers[0];
        if (type == typeof(Vector2) && count is 1 or 2)
            return new Vector2(numbers[0], numbers[count - 1]);
        if (type == typeof(Vector3) && count is 1 or 3)
            return count == 1 ? new Vector3(numbers[0]) : new Vector3(numbers[0], numbers[1], numbers[2]);
        if (type == typeof(Vector4) && count is 1 or 4)
            return count == 1 ? new Vector4(numbers[0]) : new Vector4(numbers[0], numbers[1], numbers[2], numbers[3]);
        if (type == typeof(Rect) && count == 4)
            return new Rect(numbers[0], numbers[1], numbers[2], numbers[3]);
        return null;
    }
}
