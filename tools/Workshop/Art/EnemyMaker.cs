/*
 * Turns an enemy's SVG drawing into the files the game loads: skeleton, texture sheets with a list
 * of places, size line and template. The public Make finds the rows of models.list that name the
 * drawing; the next one settles motions and groups the colours by the poses they show; the last
 * one builds one figure from such a group. There the pose trees are merged by EnemySkeleton, each
 * part is measured and drawn once for all colours, and the results are written. Arrange must give
 * the parts their places before the sheets are written, and any problem in the job before that
 * stops all output for the figure.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;
using Valtena.Engine;
using Valtena.Engine.Templates;

namespace Valtena.Workshop.Art;

/// <summary>
/// The enemies of content/art/battle/enemies: their parts on a sheet for each colour, their joints with poses and motions, and a template
/// for each model. Drawings show whole poses; the game moves the parts from one to the next.
/// </summary>
public sealed class EnemyMaker : IMaker
{
    const string Folder = "art/battle/enemies/", Models = Folder + "models.list";

    /// <summary>Pixels for each unit, and units between parts on a sheet.</summary>
    const int Scale = 2, Gap = 1;

    /// <summary>
    /// New elements need this namespace, or they would not count as SVG when drawn.
    /// </summary>
    static readonly XNamespace svg = "http://www.w3.org/2000/svg";

    /// <summary>
    /// Shown is the element to render in each colour, Picture its look in colour 0 with the size
    /// and origin that hold for all colours of the group.
    /// </summary>
    sealed record Part(string Name, XElement Shown, ArtPicture Picture)
    {
        /// <summary>
        /// Upper left corner on the sheet in units, set by TryArrange. A failed try leaves places
        /// behind, which the next one overwrites.
        /// </summary>
        public SKPointI Place { get; set; }

        /// <summary>
        /// Rounded up, so that no fraction of the picture is cut off.
        /// </summary>
        public int Width => (int)MathF.Ceiling(Picture.Width);

        public int Height => (int)MathF.Ceiling(Picture.Height);
    }

    public string Sources => Folder + "*.svg";

    public void Make(Job job)
    {
        // Each drawing's job goes through the whole list, so short rows are reported even if they
        // belong to another. Several rows may name one drawing; each makes a model, whose number
        // is written with two digits, 7 as 07.
        foreach (var (line, row) in FigureMaker.Rows(job, Models))
            if (row.Length < 8)
                job.Problem(Models, line, "a line is: model, drawing, colours, size of a pose, its foot point, height, height of the middle, kind, with tabs between");
            else if (row[1] == job.Name)
                Make(job, int.Parse(row[0], CultureInfo.InvariantCulture).ToString("00", CultureInfo.InvariantCulture),
                    int.Parse(row[2], CultureInfo.InvariantCulture), float.Parse(row[6], CultureInfo.InvariantCulture), row[7]);
    }

    static void Make(Job job, string model, int colors, float middle, string kind)
    {
        var content = job.ReadBytes(job.Source);
        // With a store of finished drawings, files of equal content share one SvgFile; without one
        // it is read here.
        var drawing = job.Drawn?.Open(content) ?? new SvgFile(content);
        if (drawing.Find("poses") is not { } poses)
        {
            job.Problem(0, "there is no group 'poses'");
            return;
        }
        // The position in this list is the pose's number, which motions use, so poses without an
        // id keep their place as an empty name.
        var names = poses.Elements().Select(static pose => (string?)pose.Attribute("id") ?? "").ToList();
        var motions = MotionsOf(kind, FigureMaker.ReadMotions(job, Folder + "motions.tsv", names));
        // A figure that has drawn this pose uses it in each step of both motions; their other
        // values stay. Both motions have to be in the table, or the lookup throws.
        if (names.IndexOf("announce") is >= 0 and var own)
            foreach (var motion in (string[])["announce", "flinch"])
                motions[motion] = Array.ConvertAll(motions[motion], step => step with { Pose = own });
        // Only figures with a pose "open" keep this motion.
        if (names.IndexOf("open") is >= 0 and var open)
            motions["open"] = Array.ConvertAll(motions["open"], step => step with { Pose = open });
        else
            motions.Remove("open");
        // Colours with the same group of poses are made together. If, of 3 colours, only colour 2
        // has poses of its own, the groups are 0 and 1, made as model 07, and 2, made as model
        // 07p2.
        var looks = Enumerable.Range(0, colors).GroupBy(color => PosesOf(drawing, job.Name, color) ?? poses).ToList();
        foreach (var look in looks)
            if (look.Key == poses)
                Make(job, drawing, model, $"{model}p0", [.. look], poses, names, motions, middle);
            else // a colour with poses of its own is a figure of its own
                foreach (var color in look)
                    Make(job, drawing, $"{model}p{color}", $"{model}p{color}", [color], look.Key, names, MotionsIn(look.Key, motions), middle);
    }

    /// <summary>Poses of its own may lack the last ones.</summary>
    static Dictionary<string, MotionStep[]> MotionsIn(XElement poses, Dictionary<string, MotionStep[]> motions)
        => motions.Where(motion => motion.Value.All(step => step.Pose < poses.Elements().Count())).ToDictionary();

    /// <summary>What a colour's picture shows: "poses" or another group like it.</summary>
    static XElement? PosesOf(SvgFile drawing, string name, int color)
        => (string?)drawing.Find(color == 0 ? name : $"{name}-{color}")?.Elements().FirstOrDefault()?.Attribute("href") is { } poses ? drawing.Find(poses[1..]) : null;

    /// <param name="sheet">Its texture, without "mon". All colours have their parts at the same places.</param>
    static void Make(Job job, SvgFile drawing, string model, string sheet, int[] colors, XElement poses, List<string> names, Dictionary<string, MotionStep[]> motions, float middle)
    {
        // Shared by all poses of the figure, so a shape that looks the same in two of them becomes
        // one part.
        var shapes = new Dictionary<string, XElement>();
        // ToList reads all poses now, which fills the shapes through NameShape before any part is
        // drawn.
        var trees = poses.Elements().Select(pose => EnemyPose.Read(pose, NameShape)).ToList();
        var skeleton = new EnemySkeleton(trees).Finish(names, motions);
        // The last entry of skeleton.Parts has no picture. Its index equals parts.Count, which is
        // why later steps test for a smaller index before they look up a part.
        var parts = skeleton.Parts.SkipLast(1).Select(name => Draw(drawing, name, shapes, colors)).ToList();
        if (job.Problems.Count > 0)
            return;
        job.Write($"fighters/mon{model}.bytes", skeleton.ToBytes());
        WriteSheets(job, sheet, colors, parts, drawing);
        WriteTemplate(job, model, skeleton, parts, middle);
        WriteSize(job, model, skeleton, parts);

        string NameShape(XElement shape)
        {
            // Equal means the same element with the same attributes and content. If none is known,
            // FirstOrDefault gives an empty pair with a null key, and the shape gets the next
            // number: after two shapes, shape-3.
            var alike = shapes.FirstOrDefault(known => XNode.DeepEquals(known.Value, shape)).Key;
            if (alike == null)
                shapes[alike = $"shape-{shapes.Count + 1}"] = shape;
            return alike;
        }
    }

    /// <summary>A kind without a motion of its own takes the plain one.</summary>
    static Dictionary<string, MotionStep[]> MotionsOf(string kind, Dictionary<string, MotionStep[]> all)
        => all.Where(static motion => !motion.Key.Contains('-')).ToDictionary(static motion => motion.Key, motion => all.GetValueOrDefault($"{motion.Key}-{kind}", motion.Value));

    /// <summary>A part is as large as in its largest colour: some have more on it.</summary>
    static Part Draw(SvgFile drawing, string name, Dictionary<string, XElement> shapes, int[] colors)
    {
        // Shapes without a name are copied, named parts are shown by a "use". The copy matters,
        // since the next line changes it and the drawing's own element must keep its transform.
        var shown = new XElement(shapes.GetValueOrDefault(name) ?? new(svg + "use", new XAttribute("href", "#" + name)));
        shown.SetAttributeValue("transform", null);
        // Colour 0 sets the box; only colours with a part of their own can make it larger.
        var usual = drawing.Around(In(shown, 0));
        var box = BoxOf(usual, Matrix3x2.Identity);
        foreach (var color in colors)
            if (drawing.HasOwnPart(name, $"v{color}"))
                box.Union(BoxOf(drawing.Around(In(shown, color)), Matrix3x2.Identity));
        // If the box grew, the part is taken again with the new size and origin. A usual box from
        // -10 to 10 joined with one from -14 to 6 is 24 wide with its origin at 14.
        return new(name, shown, box.Size == new SKSize(usual.Width, usual.Height) ? usual : drawing.Around(In(shown, 0), box.Size, new(-box.Left, -box.Top)));
    }

    /// <summary>Colours are classes that parts take theirs from.</summary>
    static XElement In(XElement shown, int color) => new(svg + "g", new XAttribute("class", $"v{color}"), shown);

    /// <summary>The parts lie at the same places in each colour, so that a figure changes it by another texture.</summary>
    static void WriteSheets(Job job, string sheet, int[] colors, List<Part> parts, SvgFile drawing)
    {
        // Comes first because it sets each part's Place, which the list and the textures below
        // use.
        if (Arrange(parts) is not { } size)
        {
            job.Problem(0, "its parts are too large for a sheet");
            return;
        }
        // In units, not pixels: name, place, size, four zeros, origin. BattlePages reads the
        // origin from the same columns.
        var places = string.Concat(parts.Select(static part => FormattableString.Invariant(
            $"{part.Name}\t{part.Place.X}\t{part.Place.Y}\t{part.Width}\t{part.Height}\t0\t0\t0\t0\t{part.Picture.Origin.X:0.##}\t{part.Picture.Origin.Y:0.##}\n")));
        job.Write($"mon/texture/mon{sheet}_sprites.txt", places);
        foreach (var color in colors)
        {
            // The sheet in pixels is twice its size in units.
            using var texture = new SKBitmap(new SKImageInfo(size.Width * Scale, size.Height * Scale, SKColorType.Rgba8888, SKAlphaType.Premul));
            texture.Erase(SKColors.Transparent);
            using (var canvas = new SKCanvas(texture))
                foreach (var part in parts)
                    using (var picture = drawing.Around(In(part.Shown, color), new(part.Width, part.Height), part.Picture.Origin).Render(part.Width * Scale, part.Height * Scale))
                        canvas.DrawBitmap(picture, part.Place.X * Scale, part.Place.Y * Scale, new SKSamplingOptions(SKFilterMode.Nearest));
            // The first two characters are the model's number and the colour follows: for sheet
            // 07p0, colour 3 goes to mon07p3, while the list of places stays under mon07p0.
            PictureMaker.Write(job, $"mon/texture/mon{sheet[..2]}p{color}", Scale, texture);
        }
    }

    static SKSizeI? Arrange(List<Part> parts)
    {
        const int Largest = 1024;
        // Tries 128 by 64, 128 by 128, 256 by 128 and so on up to 1024 by 1024. Width doubles
        // before height, so it is tested apart: 2048 by 1024 still passes the loop's condition.
        // The size returned is cut down to what the parts fill, plus the gap.
        for (var (width, height) = (128, 64); height <= Largest; (width, height) = width > height ? (width, width) : (width * 2, height))
            if (width <= Largest && TryArrange(parts, width, height))
                return new(parts.Max(static part => part.Place.X + part.Width) + Gap, parts.Max(static part => part.Place.Y + part.Height) + Gap);
        return null;
    }

    static bool TryArrange(List<Part> parts, int width, int height)
    {
        // Each try starts with an empty packer. Large parts go first, while there is still room in
        // one piece.
        var packer = new Packer(width, height);
        foreach (var part in parts.OrderByDescending(static part => Math.Max(part.Width, part.Height)))
        {
            // A gap is asked for on all sides, so that smooth drawing does not pick up a
            // neighbour's edge. A part of 30 by 20 takes 32 by 22 and, placed at 0, 0, lies at 1,
            // 1.
            if (packer.Place(part.Width + 2 * Gap, part.Height + 2 * Gap) is not { } place)
                return false;
            part.Place = new(place.X + Gap, place.Y + Gap);
        }
        return true;
    }

    /// <summary>Where a slot's part is in the first pose, from the foot.</summary>
    static Matrix3x2 PlaceOf(Skeleton skeleton, int slot)
    {
        // The joint's own matrix comes first and those above follow, up to the root with its
        // negative Above.
        var place = Matrix3x2.Identity;
        for (var joint = skeleton.Slots[slot]; joint >= 0; joint = skeleton.Above[joint])
            place *= skeleton.Poses[0].Joints[joint].Matrix;
        return place;
    }

    /// <summary>How large it stands there, for its shadow and its numbers: see BattleEnemyTable.</summary>
    static void WriteSize(Job job, string model, Skeleton skeleton, List<Part> parts)
    {
        const float UnitsOfBattle = 87, UnitsOfShadow = 0.78f, PixelsOfUnit = BattleEnemyTable.PixelsOfUnit, Above = 12, Near = 0.16f, OfFloating = 0.36f, Deep = 0.75f;
        var shown = skeleton.Poses[0].Shown;
        // Boxes of the parts visible in the first pose, measured from the foot; y grows downwards,
        // so what is above the ground is negative.
        var boxes = Enumerable.Range(0, shown.Length).Where(slot => shown[slot] < parts.Count).Select(slot => BoxOf(parts[shown[slot]].Picture, PlaceOf(skeleton, slot))).ToList();
        // Aggregate throws on an empty list, so the first pose has to show at least one part.
        var all = boxes.Aggregate(SKRect.Union);
        // what stands on the ground gives the shadow its width, else the whole of it
        var feet = boxes.FindAll(box => box.Bottom > all.Top * Near);
        // For a figure whose top is at -100, boxes that reach below -16 count as feet, and it
        // stands if its lowest point is below -8. Otherwise it floats.
        var stands = feet.Count > 0 && all.Bottom > all.Top * Near / 2;
        // A box higher than 0.6 of the figure is more than a foot, so it counts with 0.88 of its
        // width: one from -25 to 25 gives -22 to 22.
        var ground = stands ? feet.Select(box => box.Height > -all.Top * 0.6f ? SKRect.Create(box.Left + box.Width * 0.06f, 0, box.Width * 0.88f, 0.1f) : box).Aggregate(SKRect.Union) : all;
        // A floating figure's shadow takes 0.36 of the whole width. For one that stands, a ground
        // 67.86 wide gives 1, as 87 * 0.78 = 67.86.
        var width = ground.Width * (stands ? 1 : OfFloating) / UnitsOfBattle / UnitsOfShadow;
        // The order is fixed, since the file holds only the numbers, without names. Top is
        // negative above the foot, so its sign is turned to give a height.
        float[] sizes = [all.Width * PixelsOfUnit, -all.Top * PixelsOfUnit, -all.MidX * PixelsOfUnit,
            ground.MidX / UnitsOfBattle, 0, width, width * Deep, -all.MidX * PixelsOfUnit, (Above - all.Top * PixelsOfUnit) * 2];
        job.Write($"mon/mon{model}_size.txt", string.Join(' ', sizes.Select(static size => size.ToString("0.##", CultureInfo.InvariantCulture))));
    }

    static SKRect BoxOf(ArtPicture picture, in Matrix3x2 place)
    {
        // All four corners are moved, since after a turn or a mirroring any of them may be the
        // outermost.
        var box = SKRect.Create(-picture.Origin.X, -picture.Origin.Y, picture.Width, picture.Height);
        var corners = new List<Vector2>();
        foreach (var x in (float[])[box.Left, box.Right])
            foreach (var y in (float[])[box.Top, box.Bottom])
                corners.Add(Vector2.Transform(new(x, y), place));
        return new(corners.Min(static corner => corner.X), corners.Min(static corner => corner.Y), corners.Max(static corner => corner.X), corners.Max(static corner => corner.Y));
    }

    /// <summary>Others find a figure's middle by its largest part, which all motions take along.</summary>
    static void WriteTemplate(Job job, string model, Skeleton skeleton, List<Part> parts, float middle)
    {
        var first = skeleton.Poses[0];
        // The part with the largest area in the first pose; the index of the empty entry is left
        // out, as it has no picture.
        var body = first.Shown.Where(part => part < parts.Count).MaxBy(part => parts[part].Picture.Width * parts[part].Picture.Height);
        // Leads from the foot's coordinates back into those of the part, so that the middle, given
        // as a height above the foot, moves along with it. If the part is only shifted by 5, -40
        // and the middle is 50 high, the point 0, -50 becomes -5, -10.
        Matrix3x2.Invert(PlaceOf(skeleton, Array.IndexOf(first.Shown, body)), out var inverse);
        var center = Vector2.Transform(new(0, -middle), inverse);
        var template = new TemplateData();
        // The first node is the root, with -1 above it. It has to be added first, as the others
        // hang on it by its index 0.
        Add($"mon{model}", -1, new("sorting", []), new("figure", [new("unit", FigureMaker.Unit.ToString(CultureInfo.InvariantCulture))]),
            new(nameof(EnemyAnimator), [new("model", model)]));
        // Both names lead to the same point on the same part.
        foreach (var name in (string[])["body", "center"])
            Add(name, 0, new TemplatePart("bone", [new("part", parts[body].Name), new("offset", FormattableString.Invariant($"{center.X:0.#} {center.Y:0.#}"))]));
        // A bone without a part, unlike the two before.
        Add("shadow", 0, new TemplatePart("bone", []));
        job.Write($"templates/mon/mon{model}.bytes", template.ToBytes());

        // Each node gets an "object" component ahead of its own ones.
        void Add(string name, int above, params TemplatePart[] components) => template.Nodes.Add(new(name, above, true, [new("object", []), .. components]));
    }
}
