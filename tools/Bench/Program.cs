using Valtena.Bench;

// "./bench" runs every measure, "./bench Draw Step" those whose names contain one of the words. Some take numbers: "./bench Group 157".
Asked.Numbers = [.. args.Where(static word => int.TryParse(word, out _)).Select(int.Parse)];
var words = args.Where(static word => !int.TryParse(word, out _)).ToArray();
var measures = typeof(IMeasure).Assembly.GetTypes().Where(static type => type.IsClass && type.IsAssignableTo(typeof(IMeasure))).OrderBy(static type => type.Name).ToArray();
var wantsHelp = words.Any(static word => word is "--help" or "-h");
var unknown = words.FirstOrDefault(word => !measures.Any(type => IsMeant(type, word)));
if (wantsHelp || unknown != null)
{
    var output = wantsHelp ? Console.Out : Console.Error;
    output.WriteLine(wantsHelp ? "./bench measures everything, ./bench NAME a part of it; Group and Mind want numbers: ./bench Group 157" : $"Nothing is called {unknown}.");
    output.WriteLine($"There is: {string.Join(", ", measures.Select(static type => type.Name))}");
    return wantsHelp ? 0 : 2;
}
foreach (var type in measures.Where(type => words.Length == 0 || words.Any(word => IsMeant(type, word))))
{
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

static bool IsMeant(Type measure, string word) => measure.Name.Contains(word, StringComparison.OrdinalIgnoreCase);
