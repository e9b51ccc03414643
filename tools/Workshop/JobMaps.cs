using Valtena.Workshop.Art;
using Valtena.Workshop.Maps;

namespace Valtena.Workshop;

/// <summary>
/// Pictures of maps. Any list of pictures may name one, and hardly any does: only those are made anew when the code of maps has changed,
/// since <see cref="MakerCode"/> does not look into this folder.
/// </summary>
public sealed partial class Job
{
    public static int CodeOfMaps => MakerCode.Print(typeof(MapPicture).GetMethod(nameof(MapPicture.Find))!);

    public ArtPicture? DrawMap(ArtFiles art, string name) => MapPicture.Find(this, art, name);
}
