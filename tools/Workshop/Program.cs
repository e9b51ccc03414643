using System.Diagnostics;
using System.Reflection;
using Valtena.Game.Data;
using Valtena.Workshop;
using Valtena.Workshop.Data;

var commands = FindAll<ICommand>();
var folders = Folders.OfProject();
ICommand? command = null;
var goesOn = false;
string[] rest = [];
for (var i = 0; i < args.Length && command == null; i++)
    switch (args[i])
    {
        case "--content" when i + 1 < args.Length:
            folders = folders with { Content = args[++i] };
            break;
        case "--out" when i + 1 < args.Length:
            folders = folders with { Resources = args[++i] };
            break;
        case "--go-on":
            goesOn = true;
            break;
        default:
            command = commands.FirstOrDefault(known => known.Name == args[i]);
            rest = args[(i + 1)..];
            if (command == null)
                return ShowHelp(args[i] == "--help" ? 0 : 1);
            break;
    }

if (!Directory.Exists(folders.Content))
{
    Console.Error.WriteLine($"There is no folder {folders.Content}");
    return 1;
}

TableStore.ReadFrom(() => TableMaker.Read(folders));
if (goesOn)
    TableStore.GoOnWith(TablePack.Read(Path.Combine(folders.Resources, TablePack.FileName)));
if (command is { ChangesContent: true } && command.Run(folders, rest) is not 0 and var failed)
    return failed;

var watch = Stopwatch.StartNew();
var progress = "";
var pipeline = new Pipeline(folders, FindAll<IMaker>(), goesOn);
bool good;
await using (new Timer(_ => TellProgress(), null, 2000, Console.IsOutputRedirected ? 5000 : 500))
    good = pipeline.Run();
if (progress.Length > 0 && !Console.IsOutputRedirected)
    Console.Write("\r\e[K");
foreach (var problem in pipeline.Problems)
    Console.Error.WriteLine(problem);
if (!good && goesOn)
    Console.Error.WriteLine("Going on with what these files gave when they were good the last time.");
foreach (var note in pipeline.Notes)
    Console.WriteLine(note);
if (pipeline.MadeCount > 0)
    Console.WriteLine($"Resources: {pipeline.MadeCount} source{(pipeline.MadeCount == 1 ? "" : "s")} made in {watch.Elapsed.TotalSeconds:0.0} s");
var result = command is { ChangesContent: false } ? command.Run(folders, rest) : 0; // also when something is wrong: one looks at a map to see what
return good || goesOn ? result : 1;

// On a terminal in one line that changes; nothing when all is done within a moment.
void TellProgress()
{
    var now = $"Making pictures, sounds and maps, the largest first: {pipeline.DoneCount} of {pipeline.StaleCount}";
    if (pipeline.StaleCount == 0 || now == progress)
        return;
    progress = now;
    Console.Write(Console.IsOutputRedirected ? now + "\n" : $"\r\e[K{now}");
}

int ShowHelp(int code)
{
    var output = code == 0 ? Console.Out : Console.Error;
    output.WriteLine("Workshop [--content FOLDER] [--out FOLDER] [--go-on] [COMMAND]   makes the game's resources from content/");
    output.WriteLine("  --go-on: what is broken stays as it was when it was good the last time");
    foreach (var known in commands)
        output.WriteLine($"  {known.Name} {known.Help}");
    return code;
}

static T[] FindAll<T>() => [.. Assembly.GetExecutingAssembly().GetTypes()
    .Where(static type => typeof(T).IsAssignableFrom(type) && type is { IsAbstract: false, IsInterface: false })
    .OrderBy(static type => type.Name, StringComparer.Ordinal)
    .Select(static type => (T)Activator.CreateInstance(type)!)];
