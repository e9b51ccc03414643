using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

/// <summary>
/// What the static fields of a class hold at its start, to put it back later: numbers, texts, references, the elements of
/// arrays, and that a list was empty. Fields that are readonly count as constant. Other objects are not looked into.
/// </summary>
sealed class StaticFields
{
    readonly List<(FieldInfo Field, object? Value, Array? Elements, IList? Empty)> kept = [];

    public StaticFields(Type holder)
    {
        if (holder.ContainsGenericParameters || holder.IsDefined(typeof(CompilerGeneratedAttribute)))
            return;
        foreach (var field in holder.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            if (!field.IsInitOnly && !field.IsLiteral)
            {
                var value = field.GetValue(null);
                kept.Add((field, value, (Array?)(value as Array)?.Clone(), value is IList { IsFixedSize: false, Count: 0 } list ? list : null));
            }
    }

    public void Restore()
    {
        foreach (var (field, value, elements, empty) in kept)
        {
            if (elements != null)
                Array.Copy(elements, (Array)value!, elements.Length);
            empty?.Clear();
            field.SetValue(null, value);
        }
    }
}
