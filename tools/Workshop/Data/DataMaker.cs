namespace Valtena.Workshop.Data;

/// <summary>Copies data files as they are: content/data/NAME.txt and NAME.bytes, also in folders.</summary>
public sealed class DataMaker : IMaker
{
    const string Folder = "data/";

    public string Sources => Folder + "**/*";

    public void Make(Job job)
    {
        switch (Path.GetExtension(job.Source))
        {
            case ".txt":
                job.Write(job.Source[Folder.Length..], job.ReadText());
                break;
            case ".bytes":
                job.Write(job.Source[Folder.Length..], job.ReadBytes(job.Source));
                break;
            case ".md":
                break;
            default:
                job.Problem(0, "a data file ends with .txt or .bytes");
                break;
        }
    }
}
