namespace Valtena.Workshop.Art;

/// <summary>
/// content/art/portrait/NAME.svg, somebody of a place, becomes the sheet face_NAME: the body, and what lies over it for each mood.
/// The people of the story (NAME-bust.svg) have sheets of their own in art/sheets.
/// </summary>
public sealed class FaceMaker : IMaker
{
    const string Folder = "art/portrait/", OfStory = "-bust";

    /// <summary>The faces' size, and that of the mouths, which a drawing can change with "data-mouth".</summary>
    const string Face = "134x146", Mouth = "50x58";

    public string Sources => Folder + "*.svg";

    /// <summary>Faces that scripts can name.</summary>
    public static IEnumerable<string> Names(Job job)
        => job.Find(Folder + "*.svg").Select(Path.GetFileNameWithoutExtension).OfType<string>().Where(static name => !name.EndsWith(OfStory, StringComparison.Ordinal));

    public void Make(Job job)
    {
        if (!job.Name.EndsWith(OfStory, StringComparison.Ordinal))
            SheetMaker.Make(job, SheetFile.Parse(job, Sheet(job), isWritten: false), PlaceFaces.Sheet(job.Name));
    }

    static string Sheet(Job job)
    {
        var (picture, drawing) = ($"portrait/{job.Name}.svg", job.ReadXml(job.Source));
        var (face, mouth) = ($"{picture} {Face} +{PlaceFaces.FaceX},{PlaceFaces.FaceY}", $"{picture} {(string?)drawing.Attribute("data-mouth") ?? Mouth} +{PlaceFaces.MouthX},{PlaceFaces.MouthY}");
        var sleeps = drawing.Descendants().Any(static one => (string?)one.Attribute("id") == "sleep");
        return $"""
            numbers 0 57
            0 {picture}#calm
            order calm joy grim surprise sad pain talk shy{(sleeps ? " sleep" : "")}
            2 {face}
            order calm joy grim surprise sad pain talk shy
            23 {mouth}
            order shy shy shy
            20 {face}
            order shy shy shy shy shy shy
            41 {face}
            """;
    }
}
