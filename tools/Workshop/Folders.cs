using Valtena.Workshop.Art;

namespace Valtena.Workshop;

/// <summary>Where the sources lie and where the resource files go.</summary>
public sealed record Folders(string Content, string Resources)
{
    /// <summary>A job for a source below content/, "maps/katze.tmx".</summary>
    public Job Job(string source) => new(Content, source) { Drawn = Drawn };

    public DrawnPictures Drawn => DrawnPictures.In(Path.Combine(Resources, ".drawn"));

    /// <summary>The project around the current folder: its content/ and artifacts/resources/.</summary>
    public static Folders OfProject()
    {
        for (var place = new DirectoryInfo(Environment.CurrentDirectory); place != null; place = place.Parent)
            if (File.Exists(Path.Combine(place.FullName, "Valtena.slnx")))
                return new(Path.Combine(place.FullName, "content"), Path.Combine(place.FullName, "artifacts", "resources"));
        return new("content", Path.Combine("artifacts", "resources"));
    }
}
