using Valtena.Bench;

// "./bench" runs every measure, "./bench Draw Step" those whose names contain one of the words. Some take numbers: "./bench Group 157".
Asked.Numbers = [.. args.Where(static word => int.TryParse(word, out _)).Select(int.Parse)];
var words = args.Where(static word => !int.TryParse(word, out _)).ToArray();
foreach (var type in typeof(IMeasure).Assembly.GetTypes().Where(static type => type.IsClass && type.IsAssignableTo(typeof(IMeasure))).OrderBy(static type => type.Name))
{
    if (words.Length > 0 && !words.Any(word => type.Name.Contains(word, StringComparison.OrdinalIgnoreCase)))
        continue;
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
