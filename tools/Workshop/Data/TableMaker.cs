using Valtena.Game.Data;

namespace Valtena.Workshop.Data;

/// <summary>Packs all tables for the game. It reads them first as the game will, so that a mistake is told with its file and line.</summary>
public sealed class TableMaker : IMaker
{
    const string Tables = "tables/**/*.tsv";

    public string Sources => "";

    public void Make(Job job)
    {
        job.ReadBytes(typeof(TableStore).Assembly.Location); // its declarations say how tables have to be
        var tables = Array.ConvertAll(job.Find(Tables), job.ReadTable);
        foreach (var name in tables.GroupBy(static table => Path.GetFileName(table.Path)).Where(static name => name.Count() > 1))
            job.Problem("tables", 0, $"two files have one name: {string.Join(" and ", name.Select(static table => table.Path))}");
        if (job.Problems.Count > 0)
            return;
        try
        {
            foreach (var finding in DataReport.OfAllChecks().Findings)
                job.Note(finding); // the game can start with it; the tests insist
            job.PassedOver.AddRange(tables.Select(TableStore.Replaced).OfType<(TableSource, string Problem)>().SelectMany(static one => one.Problem.Split('\n')).Distinct());
            job.Write(TablePack.FileName, TablePack.Write(tables.Select(static table => TableStore.Replaced(table)?.Old ?? table)));
        }
        catch (TableException broken)
        {
            job.Problems.AddRange(broken.Message.Split('\n'));
        }
    }

    /// <summary>The tables as they are written now, for all makers that ask the game's rules.</summary>
    public static IReadOnlyList<TableSource> Read(Folders folders) => Array.ConvertAll(SourceList.Find(folders.Content, Tables), folders.Job("").ReadTable);
}
