using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// A joint of a battle figure's pose: how it sits on the one before, the part drawn there (if any) and what hangs on it.
/// All poses of a skeleton are the same tree.
/// </summary>
public sealed partial record BattleJoint(SKPoint Place, float Turn, float Size, string? Part, BattleJoint[] Next)
{
    public static BattleJoint Read(XElement element)
    {
        var (place, turn, size) = (SKPoint.Empty, 0f, 1f);
        foreach (Match step in Step().Matches((string?)element.Attribute("transform") ?? ""))
        {
            var first = float.Parse(step.Groups[2].Value, CultureInfo.InvariantCulture);
            if (step.Groups[1].Value == "translate")
                place = new(first, float.Parse(step.Groups[3].Value, CultureInfo.InvariantCulture));
            else if (step.Groups[1].Value == "rotate")
                turn = first;
            else
                size = first;
        }
        return new(place, turn, size, ((string?)element.Attribute("href"))?[1..], [.. element.Elements().Select(Read)]);
    }

    /// <summary>The pose on the way to another one. Turns the shorter way; a new face appears halfway.</summary>
    public BattleJoint Toward(BattleJoint other, float share) => new(
        new(Place.X + (other.Place.X - Place.X) * share, Place.Y + (other.Place.Y - Place.Y) * share),
        Turn + MathF.IEEERemainder(other.Turn - Turn, 360) * share,
        Size + (other.Size - Size) * share,
        share < 0.5f ? Part : other.Part,
        [.. Next.Zip(other.Next, (mine, theirs) => mine.Toward(theirs, share))]);

    /// <summary>Parts that a figure does not have are left out.</summary>
    public void Draw(SKCanvas canvas, Func<string, SKPicture?> findPart)
    {
        canvas.Save();
        canvas.Translate(Place);
        canvas.RotateDegrees(Turn);
        canvas.Scale(Size);
        if (Part != null && findPart(Part) is { } part)
            canvas.DrawPicture(part);
        foreach (var joint in Next)
            joint.Draw(canvas, findPart);
        canvas.Restore();
    }

    [GeneratedRegex(@"(translate|rotate|scale)\(([-.\d]+)(?:[ ,]+([-.\d]+))?\)")]
    private static partial Regex Step();
}
