namespace Valtena.Workshop;

/// <summary>
/// Something that the workshop can do after the resources are made: "Workshop --name ARGUMENT...". One class a file,
/// with a constructor without arguments: it is found by itself.
/// </summary>
public interface ICommand
{
    /// <summary>As it is typed: "--sheets".</summary>
    string Name { get; }

    /// <summary>One line for --help: arguments and purpose.</summary>
    string Help { get; }

    /// <summary>The result is the exit code.</summary>
    int Run(Folders folders, string[] arguments);
}
