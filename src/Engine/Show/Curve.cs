using Valtena.Engine.Templates;

namespace Valtena.Engine;

/// <summary>
/// Numbers along a way. "0 1 0" lie evenly between 0 and 1, "0:0 0.1:1 1:0" tell the place of each, and "3f:1" means 3 frames.
/// Between two places it goes straight; before the first and after the last it stays.
/// </summary>
public sealed class Curve
{
    readonly float[] places, values;

    Curve(float[] places, float[] values) => (this.places, this.values) = (places, values);

    public int Count => values.Length;

    public float End => places[^1];

    public float PlaceOf(int key) => places[key];

    public float ValueOf(int key) => values[key];

    public float At(float place, Ease ease = Ease.Linear)
    {
        var next = NextKey(places, place);
        if (next == 0 || next == values.Length)
            return values[Math.Max(next - 1, 0)];
        var share = ShareOf(places, next, place);
        return float.Lerp(values[next - 1], values[next], ease switch
        {
            Ease.Out => 1 - (1 - share) * (1 - share),
            Ease.In => share * share,
            Ease.InOut => share * share * (3 - 2 * share),
            _ => share,
        });
    }

    /// <summary>Null when the text is no curve.</summary>
    public static Curve? Parse(string text)
    {
        var keys = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var values = new float[keys.Length];
        return ReadPlaces(keys, (key, i) => FieldValue.TryReadNumber(key, out values[i])) is { } places ? new Curve(places, values) : null;
    }

    /// <summary>The first key behind a place. Two keys at one place are a jump.</summary>
    internal static int NextKey(float[] places, float place)
    {
        var next = 0;
        while (next < places.Length && places[next] <= place + Clock.Tolerance)
            next++;
        return next;
    }

    internal static float ShareOf(float[] places, int next, float place)
        => Math.Clamp((place - places[next - 1]) / (places[next] - places[next - 1]), 0, 1);

    /// <summary>Reads "place:value" or values alone, which lie evenly. Null when something is wrong or goes backwards.</summary>
    internal static float[]? ReadPlaces(string[] keys, Func<string, int, bool> readValue)
    {
        var places = new float[keys.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            var colon = keys[i].IndexOf(':');
            places[i] = keys.Length > 1 ? i / (keys.Length - 1f) : 0;
            if (colon >= 0 && !FieldValue.TryReadNumber(keys[i].AsSpan(0, colon), out places[i]) || !readValue(keys[i][(colon + 1)..], i)
                || i > 0 && places[i] < places[i - 1])
                return null;
        }
        return keys.Length == 0 ? null : places;
    }
}

/// <summary>Colours along a way, written like a <see cref="Curve"/>: "#ffffff #ffe27a 1:#ffe27a00".</summary>
public sealed class ColorCurve
{
    readonly float[] places;
    readonly Color[] colors;

    ColorCurve(float[] places, Color[] colors) => (this.places, this.colors) = (places, colors);

    public int Count => colors.Length;

    public float End => places[^1];

    public Color ColorOf(int key) => colors[key];

    public Color At(float place)
    {
        var next = Curve.NextKey(places, place);
        return next == 0 ? colors[0] : next == colors.Length ? colors[^1]
            : Color.Mix(colors[next - 1], colors[next], Curve.ShareOf(places, next, place));
    }

    public static ColorCurve? Parse(string text)
    {
        var keys = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var colors = new Color[keys.Length];
        return Curve.ReadPlaces(keys, (key, i) => Ui.TextTags.TryReadColor(key, out colors[i])) is { } places ? new ColorCurve(places, colors) : null;
    }
}
