using System.Reflection;

/// <summary>
/// What the static fields of a class hold at its start, to put it back later: numbers, texts, references and the elements
/// of arrays. Fields that are readonly count as constant. Objects are not looked into: give them a reset of their own.
/// </summary>
public sealed class StaticFields
{
    readonly List<(FieldInfo Field, object? Value, Array? Elements)> kept = [];

    public StaticFields(Type holder)
    {
        foreach (var field in holder.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            if (!field.IsInitOnly && !field.IsLiteral)
            {
                var value = field.GetValue(null);
                kept.Add((field, value, (Array?)(value as Array)?.Clone()));
            }
    }

    public void Restore()
    {
        foreach (var (field, value, elements) in kept)
        {
            if (elements != null)
                Array.Copy(elements, (Array)value!, elements.Length);
            field.SetValue(null, value);
        }
    }
}
