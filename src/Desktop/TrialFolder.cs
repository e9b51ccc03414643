namespace Valtena.Desktop;

/// <summary>A folder for the player's files that is gone afterwards.</summary>
sealed class TrialFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("valtena").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
