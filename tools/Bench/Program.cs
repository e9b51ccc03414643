using Valtena.Bench;

// "./bench" runs every measure, "./bench Draw Step" those whose names contain one of the words.
foreach (var type in typeof(IMeasure).Assembly.GetTypes().Where(static type => type.IsClass && type.IsAssignableTo(typeof(IMeasure))).OrderBy(static type => type.Name))
{
    if (args.Length > 0 && !args.Any(word => type.Name.Contains(word, StringComparison.OrdinalIgnoreCase)))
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
