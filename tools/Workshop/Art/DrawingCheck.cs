/*
 * Checks one SVG drawing at a time and reports problems to the job, with line numbers. Make goes
 * through the elements twice: first it collects ids and the class names from the style elements,
 * then it tests references, paths and class attributes against them. Colours are checked in both
 * passes by the same local function.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// Reads every drawing, also those that no sheet shows yet, and tells what a drawing program would pass over: names that are
/// given twice or lead nowhere, missing colours, broken paths. It makes no files.
/// </summary>
public sealed partial class DrawingCheck : IMaker
{
    public string Sources => "art/**/*.svg";

    public void Make(Job job)
    {
        var content = job.ReadBytes(job.Source);
        // Without SetLineInfo, LineOf would give 0 for each element.
        var root = XDocument.Load(new MemoryStream(content), LoadOptions.SetLineInfo).Root!;
        var names = new HashSet<string>();
        var classes = new HashSet<string>();
        // Has to be finished before the second loop, since an element may refer to one that stands
        // further down.
        foreach (var element in root.DescendantsAndSelf())
        {
            if (element.Attribute("id") is { } id && !names.Add(id.Value))
                Report(element, $"there is another '{id.Value}'");
            if (element.Name.LocalName == "style")
            {
                // Rule bodies and comments are blanked first, so only selectors are left:
                // ".ink{fill:#3a2740}" becomes ".ink " and gives the name ink.
                classes.UnionWith(ClassName().Matches(Rule().Replace(element.Value, " ")).Select(static name => name.Groups[1].Value));
                CheckColors(element, element.Value);
            }
        }
        foreach (var element in root.Descendants())
        {
            foreach (var attribute in element.Attributes())
            {
                foreach (var name in SvgFile.References(attribute).Where(name => !names.Contains(name)))
                    Report(element, $"there is no '{name}'");
                // Joined as name:value, so that fill="#abc" matches the same pattern as fill:#abc
                // in a style.
                CheckColors(element, $"{attribute.Name.LocalName}:{attribute.Value}");
            }
            // ParseSvgPathData returns null for a path it cannot read; the message shows at most
            // its first 40 characters.
            if (element.Attribute("d") is { } path && SKPath.ParseSvgPathData(path.Value) == null)
                Report(element, $"the path '{path.Value[..Math.Min(40, path.Value.Length)]}' cannot be read");
            foreach (var name in ((string?)element.Attribute("class") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(name => !classes.Contains(name)))
                Report(element, $"<style> has no .{name}");
        }

        void CheckColors(XElement element, string text)
        {
            foreach (Match color in ColorNumber().Matches(text))
                if (color.Groups[1].Value is var digits && (digits.Length is not (3 or 4 or 6 or 8) || !digits.All(char.IsAsciiHexDigit)))
                    job.Problem(LineOf(element) + text.AsSpan(0, color.Index).Count('\n'), $"'#{digits}' is no colour: write #rrggbb");
        }

        void Report(XElement element, string message) => job.Problem(LineOf(element), message);

        static int LineOf(XElement element) => ((IXmlLineInfo)element).LineNumber;
    }

    /// <summary>
    /// Takes everything up to a blank, semicolon or brace, not just hex digits, so that wrong
    /// characters are caught too.
    /// </summary>
    [GeneratedRegex(@"\b(?:fill|stroke|color)\s*:\s*#([^\s;}]*)")]
    private static partial Regex ColorNumber();

    [GeneratedRegex(@"\{[^}]*\}|/\*.*?\*/", RegexOptions.Singleline)]
    private static partial Regex Rule();

    /// <summary>
    /// A letter has to follow the dot, so a number such as .5 is not taken for a class.
    /// </summary>
    [GeneratedRegex(@"\.([A-Za-z][\w-]*)")]
    private static partial Regex ClassName();
}
