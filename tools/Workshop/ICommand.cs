namespace Valtena.Workshop;

/// <summary>
/// Something that the workshop can do besides making the resources: "Workshop --name ARGUMENT...". One class a file,
/// with a constructor without arguments: it is found by itself.
/// </summary>
public interface ICommand
{
    /// <summary>As it is typed: "--sheets".</summary>
    string Name { get; }

    /// <summary>One line for --help: arguments and purpose.</summary>
    string Help { get; }

    /// <summary>It writes to content/, so it runs before the resources are made.</summary>
    bool ChangesContent => false;

    /// <summary>The result is the exit code.</summary>
    int Run(Folders folders, string[] arguments);
}
