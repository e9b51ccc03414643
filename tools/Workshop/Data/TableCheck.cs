using Valtena.Game.Data;

namespace Valtena.Workshop.Data;

/// <summary>
/// Reads all tables as the game will, so that a mistake is told with its file and line before the game starts.
/// Makes no files: the tables lie inside the game's assembly.
/// </summary>
public sealed class TableCheck : IMaker
{
    public int Version => 1;

    public string Sources => "";

    public void Make(Job job)
    {
        job.ReadBytes(typeof(TableStore).Assembly.Location); // the check runs again when the assembly has changed
        try
        {
            foreach (var finding in DataReport.OfAllChecks().Findings)
                job.Note(finding); // the game can start with it; the tests insist
        }
        catch (TableException broken)
        {
            job.Problems.AddRange(broken.Message.Split('\n'));
        }
    }
}
