using SkiaSharp;

namespace Valtena.Workshop.Art;

/// <summary>Tells whether a screenshot shows something: a broken start leaves one colour nearly everywhere.</summary>
public sealed class PictureCheck : ICommand
{
    const double LargestShare = 0.95;

    public string Name => "--check-picture";

    public string Help => "FILE   fails when one colour covers nearly the whole picture";

    public int Run(Folders folders, string[] arguments)
    {
        if (arguments is not [var file] || SKBitmap.Decode(file) is not { } picture)
        {
            Console.Error.WriteLine($"{Name}: there is no picture {string.Join(' ', arguments)}");
            return 1;
        }
        var (color, count) = picture.Pixels.CountBy(static pixel => pixel).MaxBy(static pair => pair.Value);
        var share = (double)count / (picture.Width * picture.Height);
        if (share < LargestShare)
            return 0;
        Console.Error.WriteLine($"{file} shows nothing: {100 * share:0} % of it is {color}");
        return 1;
    }
}
