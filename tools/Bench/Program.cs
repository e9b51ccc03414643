using System.Diagnostics;
using Valtena.Bench;

const int NameWidth = 26;

Asked.Numbers = [.. args.Where(static word => int.TryParse(word, out _)).Select(int.Parse)];
var words = args.Where(static word => !int.TryParse(word, out _)).ToArray();
var measures = typeof(IMeasure).Assembly.GetTypes().Where(static type => type.IsClass && type.IsAssignableTo(typeof(IMeasure))).OrderBy(static type => type.Name).ToArray();
var wantsHelp = words.Any(static word => word is "--help" or "-h");
var unknown = words.FirstOrDefault(word => !measures.Any(type => IsMeant(type, word)));
if (wantsHelp)
{
    Console.WriteLine("""
        ./bench                   measures everything
        ./bench Draw MainMenu     only those whose names contain one of the words
        ./bench --as-built ...    builds nothing first: for changes of content only

        """);
    foreach (var type in measures)
        Console.WriteLine($"{type.Name,-NameWidth}{About(type).ReplaceLineEndings($"{Environment.NewLine}{"",NameWidth}")}");
    return 0;
}
if (unknown != null)
{
    Console.Error.WriteLine($"Nothing is called {unknown}. There is: {string.Join(", ", measures.Select(static type => type.Name))}");
    return 2;
}
var wanted = measures.Where(type => words.Length == 0 || words.Any(word => IsMeant(type, word))).ToArray();
foreach (var type in wanted)
{
    if (type == typeof(Memory) && wanted.Length > 1)
    {
        RunAlone(type); // it counts the whole process, and the others leave much behind
        continue;
    }
    Statics.ResetAll(); // each begins a game of its own
    try
    {
        ((IMeasure)Activator.CreateInstance(type)!).Run();
    }
    catch (Exception problem)
    {
        Console.WriteLine($"{type.Name} failed: {problem}");
        Environment.ExitCode = 1;
    }
}
return Environment.ExitCode;

static void RunAlone(Type measure)
{
    using var process = Process.Start(Environment.ProcessPath!, [measure.Name]);
    process.WaitForExit();
    if (process.ExitCode != 0)
        Environment.ExitCode = 1;
}

static bool IsMeant(Type measure, string word) => measure.Name.Contains(word, StringComparison.OrdinalIgnoreCase);

static string About(Type measure) => (string)measure.GetProperty(nameof(IMeasure.About))!.GetValue(null)!;
