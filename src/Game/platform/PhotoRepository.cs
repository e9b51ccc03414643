using Valtena.Engine;

/// <summary>Where pictures of the game are kept, by names without an ending.</summary>
public interface IPhotoRepository
{
    /// <summary>False when there was no room or no right. Any thread may call it.</summary>
    bool Save(Texture texture, string fileName);

    /// <summary>The picture's file; null when there is none.</summary>
    byte[]? Find(string fileName);

    List<string> FindAll();
    void Delete(string fileName);
    string GetFilePath(string fileName);
}

/// <summary>A folder of PNG files that any other program can open.</summary>
public sealed class PhotoRepository(string folder) : IPhotoRepository
{
    const string Ending = ".png";

    public bool Save(Texture texture, string fileName)
    {
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllBytes(GetFilePath(fileName), PictureFile.EncodePng(texture));
            return true;
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Log.Once($"Cannot keep a picture in {folder}: {problem.Message}");
            if (File.Exists(GetFilePath(fileName)))
                File.Delete(GetFilePath(fileName)); // the part that still fitted would take the last room from saved games
            return false;
        }
    }

    public byte[]? Find(string fileName) => File.Exists(GetFilePath(fileName)) ? File.ReadAllBytes(GetFilePath(fileName)) : null;

    public List<string> FindAll()
    {
        try
        {
            return [.. Directory.EnumerateFiles(folder, "*" + Ending).Select(static file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    public void Delete(string fileName) => File.Delete(GetFilePath(fileName));

    /// <summary>Always in the folder, whatever the name says.</summary>
    public string GetFilePath(string fileName) => Path.Combine(folder, Path.GetFileName(fileName.Replace('\\', '/')) + Ending);
}
