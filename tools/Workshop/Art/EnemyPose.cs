using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Valtena.Workshop.Art;

/// <summary>A joint in a pose of an enemy's drawing: a part that is shown there, or a group of them.</summary>
public sealed partial class EnemyPose
{
    /// <summary>How it sits on the one before.</summary>
    public Matrix3x2 Place { get; private set; }

    /// <summary>The part's name; null for a group.</summary>
    public string? Part { get; private init; }

    public List<EnemyPose> Next { get; private set; } = [];

    /// <summary>Names of all parts in it, without what tells one mood from another: "face" for "face-angry".</summary>
    public HashSet<string> Kinds { get; private set; } = [];

    public static string KindOf(string part) => part.Split('-')[0];

    /// <param name="nameShape">Names what is drawn in the pose itself.</param>
    public static EnemyPose Read(XElement pose, Func<XElement, string> nameShape)
    {
        var root = new XElement(pose);
        root.SetAttributeValue("transform", null); // its place in the file
        return ReadJoint(root, nameShape) ?? new EnemyPose();
    }

    /// <summary>Its parts without the group, each as it was in it.</summary>
    public IEnumerable<EnemyPose> Loose()
    {
        foreach (var joint in Next)
            yield return new() { Place = joint.Place * Place, Part = joint.Part, Next = joint.Next, Kinds = joint.Kinds };
    }

    static EnemyPose? ReadJoint(XElement element, Func<XElement, string> nameShape)
    {
        if ((string?)element.Attribute("class") == "shadow")
            return null;
        var name = element.Name.LocalName;
        var joint = new EnemyPose
        {
            Place = ReadPlace((string?)element.Attribute("transform") ?? ""),
            Part = name == "g" ? null : name == "use" ? ((string)element.Attribute("href")!)[1..] : nameShape(element),
        };
        if (name != "g")
        {
            joint.Kinds = [KindOf(joint.Part!)];
            return joint;
        }
        foreach (var child in element.Elements())
            if (ReadJoint(child, nameShape) is { } next && (next.Part != null || next.Next.Count > 0))
                joint.Next.Add(next);
        if (joint.Next is [var only])
        {
            only.Place *= joint.Place; // a group of one is that one
            return only;
        }
        joint.Kinds = [.. joint.Next.SelectMany(static next => next.Kinds)];
        return joint;
    }

    static Matrix3x2 ReadPlace(string transform)
    {
        var place = Matrix3x2.Identity;
        foreach (Match step in Step().Matches(transform))
        {
            var numbers = step.Groups[2].Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(static text => float.Parse(text, CultureInfo.InvariantCulture)).ToArray();
            var first = numbers[0];
            var second = numbers.Length > 1 ? numbers[1] : (float?)null;
            place = step.Groups[1].Value switch
            {
                "translate" => Matrix3x2.CreateTranslation(first, second ?? 0),
                "rotate" => Matrix3x2.CreateRotation(first * MathF.PI / 180),
                "scale" => Matrix3x2.CreateScale(first, second ?? first),
                _ => Matrix3x2.CreateSkew(first * MathF.PI / 180, 0),
            } * place;
        }
        return place;
    }

    [GeneratedRegex(@"(translate|rotate|scale|skewX)\(([^)]*)\)")]
    private static partial Regex Step();
}
