/*
 * Runs the command that writes contact pages for the pictures in the resources. Battle and people
 * pages are made by tasks of their own while Run goes through the PNG files. A picture with
 * pattern data beside it gets a page of its own from WriteSheet; the others are gathered on
 * pictures.png. The exit code is 0 only when both tasks report success.
 */
using System.Buffers.Binary;
using System.Globalization;
using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>
/// Pages for looking at all pictures: each pattern of a sheet with its number or name, all people side by side, the figures of battles in their poses.
/// </summary>
public sealed class ContactSheets : ICommand
{
    public string Name => "--sheets";

    public string Help => "FOLDER   writes pages for looking at all sheets, pictures and battle figures";

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is not [var target])
        {
            Console.Error.WriteLine($"{Name} {Help}");
            return 1;
        }
        Directory.CreateDirectory(target);
        // Started first, so that they work alongside the loop over the files; their results are
        // awaited at the end.
        var battle = Task.Run(new BattlePages(folders.Content, folders.Resources, target).Write);
        var people = Task.Run(new PeoplePages(folders.Content, target).Write);
        var single = new ContactPage();
        // The filter does the work: WriteSheet writes a page for each sheet on several threads,
        // and only pictures for which it returns false reach the loop, in sorted order.
        foreach (var file in Directory.EnumerateFiles(folders.Resources, "*.png", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .AsParallel().AsOrdered().Where(file => !WriteSheet(folders.Resources, file, target)))
        {
            using var picture = SKBitmap.Decode(file);
            single.Add(NameOf(folders.Resources, file).Name, picture);
        }
        if (!single.IsEmpty)
            single.Write(Path.Combine(target, "pictures.png"));
        // A single & reads both results, so both tasks are waited for even if the first one
        // failed.
        return battle.Result & people.Result ? 0 : 1;
    }

    static (string Name, int Scale) NameOf(string resources, string file)
    {
        var name = Path.GetRelativePath(resources, file)[..^4].Replace('\\', '/');
        return name.EndsWith("@2x", StringComparison.Ordinal) ? (name[..^3], 2) : (name, 1);
    }

    /// <summary>False for a picture without patterns.</summary>
    static bool WriteSheet(string resources, string file, string target)
    {
        var (name, scale) = NameOf(resources, file);
        var sheet = Path.Combine(resources, name);
        if (!File.Exists(sheet + "_ptn.bytes") && !File.Exists(sheet + "_sprites.txt"))
            return false;
        using var picture = SKBitmap.Decode(file);
        var page = new ContactPage();
        AddPatterns(page, sheet, SKImage.FromBitmap(picture), scale);
        // When none of the patterns has a size, the picture is treated like one without patterns
        // and goes onto the common page.
        if (page.IsEmpty)
            return false;
        // All pages lie in one folder, so the folders of the name are joined with dashes.
        page.Write(Path.Combine(target, name.Replace('/', '-') + ".png"));
        return true;
    }

    /// <summary>
    /// A sheet may have both kinds of data; then numbered patterns come first and named ones after
    /// them.
    /// </summary>
    static void AddPatterns(ContactPage page, string sheet, SKImage picture, int scale)
    {
        if (File.Exists(sheet + "_ptn.bytes"))
        {
            var patterns = File.ReadAllBytes(sheet + "_ptn.bytes");
            // A pattern takes 8 bytes: x, y, width and height as 16-bit numbers, low byte first.
            // The one at byte 16 is labelled 2. The length has to be a multiple of 8, or reading
            // past the end throws.
            for (var i = 0; i < patterns.Length; i += 8)
                Add((i / 8).ToString(CultureInfo.InvariantCulture), At(i), At(i + 2), At(i + 4), At(i + 6));
            int At(int place) => BinaryPrimitives.ReadInt16LittleEndian(patterns.AsSpan(place));
        }
        if (File.Exists(sheet + "_sprites.txt"))
            foreach (var line in File.ReadLines(sheet + "_sprites.txt"))
                if (line.Split('\t') is [var name, var x, var y, var width, var height, ..] && !char.IsAsciiDigit(name[0]))
                    Add(name, int.Parse(x, CultureInfo.InvariantCulture), int.Parse(y, CultureInfo.InvariantCulture),
                        int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture));

        void Add(string label, int x, int y, int width, int height)
        {
            // Entries without an area are skipped. Places are given for single size, so they are
            // multiplied for a picture of double size.
            if (width > 0 && height > 0)
                page.Add(label, picture, SKRect.Create(x * scale, y * scale, width * scale, height * scale));
        }
    }
}
