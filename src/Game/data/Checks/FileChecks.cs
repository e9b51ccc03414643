namespace Valtena.Game.Data.Checks;

static class FileChecks
{
    [DataCheck]
    static void EveryFileIsDeclared(DataReport report)
    {
        foreach (var name in TableStore.FilesWithoutDeclaration())
            report.Add($"{name}.tsv: the game declares no table of this name");
    }
}
