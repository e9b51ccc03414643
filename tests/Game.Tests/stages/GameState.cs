using System.Collections;
using System.Reflection;

namespace Valtena.Game.Tests;

/// <summary>
/// Everything that the game remembers, by its name in the code: numbers, texts and truths of the static fields and of whatever
/// objects of the game hang on them, the core and its work record first of all. Tables that never change are left out.
/// </summary>
sealed class GameState
{
    const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Assembly game = typeof(gameSystem).Assembly;

    /// <summary>[name]: a value, or an array of plain numbers.</summary>
    readonly Dictionary<string, object?> values = [];
    readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);

    public static GameState Now()
    {
        var state = new GameState();
        foreach (var field in StaticFields())
            state.Add($"{field.DeclaringType!.Name}.{NameOf(field)}", field.GetValue(null));
        return state;
    }

    public static GameState Of(FieldInfo field)
    {
        var state = new GameState();
        state.Add($"{field.DeclaringType!.Name}.{NameOf(field)}", field.GetValue(null));
        return state;
    }

    /// <summary>Those that can change. Arrays behind readonly fields are tables.</summary>
    public static IEnumerable<FieldInfo> StaticFields()
        => from type in game.GetTypes()
           where !type.ContainsGenericParameters && !type.Name.StartsWith('<') && type != typeof(Statics)
           from field in type.GetFields(BindingFlags.Static | Declared)
           where !field.IsLiteral && !(field.IsInitOnly && (field.FieldType.IsArray || field.FieldType.IsValueType || field.FieldType == typeof(string)))
               && !typeof(Delegate).IsAssignableFrom(field.FieldType)
           select field;

    static string NameOf(FieldInfo field) => field.Name.StartsWith('<') ? field.Name[1..field.Name.IndexOf('>')] : field.Name;

    void Add(string name, object? value)
    {
        var type = value?.GetType();
        if (type == null || type.IsPrimitive || type.IsEnum || value is string)
            values[name] = value;
        else if (value is Array { Rank: 1 } plain && type.GetElementType()!.IsPrimitive)
            values[name] = plain.Clone();
        else if (!type.IsValueType && !seen.Add(value!))
            return;
        else if (value is IDictionary pairs)
            foreach (DictionaryEntry pair in pairs)
                Add($"{name}[{pair.Key}]", pair.Value);
        else if (value is IList or Array)
        {
            var index = 0;
            foreach (var element in (IEnumerable)value)
                Add($"{name}[{index++}]", element);
            values[name + ".Count"] = index;
        }
        else if (type.IsValueType || type.Assembly == game)
            for (var part = type; part != null && (part.Assembly == game || type.IsValueType); part = part.BaseType)
                foreach (var field in part.GetFields(BindingFlags.Instance | Declared))
                    if (!typeof(Delegate).IsAssignableFrom(field.FieldType) && !field.FieldType.IsPointer)
                        Add($"{name}.{NameOf(field)}", field.GetValue(value));
    }

    /// <summary>The names of what differs, each with both values.</summary>
    public List<string> DifferencesTo(GameState other)
    {
        var found = new List<string>();
        foreach (var name in values.Keys.Union(other.values.Keys))
        {
            var (isHere, isThere) = (values.TryGetValue(name, out var here), other.values.TryGetValue(name, out var there));
            if (here is Array one && there is Array two && one.Length == two.Length)
            {
                if (!StructuralComparisons.StructuralEqualityComparer.Equals(one, two))
                    for (var i = 0; i < one.Length; i++)
                        if (!Equals(one.GetValue(i), two.GetValue(i)))
                        {
                            found.Add($"{name}[{i}]: {one.GetValue(i)}, {two.GetValue(i)}");
                            break;
                        }
            }
            else if (isHere != isThere || !Equals(here, there))
                found.Add($"{name}: {(isHere ? here ?? "null" : "-")}, {(isThere ? there ?? "null" : "-")}");
        }
        return found;
    }
}
