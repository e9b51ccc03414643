namespace Valtena.Workshop.Templates;

/// <summary>
/// The files of which a template is made. The look of an effect may be missing among them: fights go on without it, so it stops nobody
/// from playing.
/// </summary>
sealed class TemplateFiles(Job job)
{
    /// <summary>The first look that was asked for and is not there.</summary>
    public string? MissingLook { get; private set; }

    public static bool IsLook(string file) => file.StartsWith("templates/effects/", StringComparison.Ordinal);

    /// <summary>Null when there is no such file.</summary>
    public string? Read(string file)
    {
        if (job.TryRead(file) != null)
            return job.ReadText(file);
        if (IsLook(file))
            MissingLook ??= file;
        return null;
    }
}
