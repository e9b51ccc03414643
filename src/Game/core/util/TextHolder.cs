namespace GTEXT;

/// <summary>Texts that a text file of the resources can set, by the names of these properties.</summary>
public abstract class TEXT
{
    public static string? no0 { get; private set; }
}
