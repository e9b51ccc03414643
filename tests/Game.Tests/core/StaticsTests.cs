using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Valtena.Game.Tests;

/// <summary>The next game starts like the first one of the program: no static field keeps anything.</summary>
public class StaticsTests
{
    /// <summary>Filled once for all games of a program, or begun anew before every use.</summary>
    static readonly HashSet<string> sameForAll =
        ["ScreenRegistry.screens", "EnemyAnimator.names", "FighterAnimator.names", "Setting.TabSet", "Setting.TabText", "TableStore.unread", "TableStore.measured", "TableStore.replaced", "GSYS.routes"];

    [Fact]
    public void No_static_survives_a_reset()
    {
        using (var game = new GameDriver())
            game.PassTitle();
        var survivors = new List<string>();
        foreach (var field in GameState.StaticFields())
        {
            var name = $"{field.DeclaringType!.Name}.{field.Name}";
            if (sameForAll.Contains(name))
                continue;
            Statics.ResetAll();
            var before = GameState.Of(field);
            var value = field.GetValue(null);
            try
            {
                var other = Other(value, field.FieldType, depth: 0);
                if (!field.IsInitOnly)
                    field.SetValue(null, other);
                Statics.ResetAll();
                if (before.DifferencesTo(GameState.Of(field)) is [var difference, ..])
                    survivors.Add(difference);
            }
            catch (Exception error)
            {
                survivors.Add($"{name}: {error.GetType().Name} {error.Message} {error.StackTrace?.Split('\n')[0]}");
            }
            if (!field.IsInitOnly)
                field.SetValue(null, value);
        }
        Assert.True(survivors.Count == 0, string.Join('\n', survivors));
    }

    /// <summary>Another value than this one. Arrays, lists and objects of the game stay and are changed within.</summary>
    static object? Other(object? value, Type type, int depth)
    {
        switch (value)
        {
            case null when type == typeof(string): return "left over";
            case null: return type.IsAbstract || type.IsArray || type.IsInterface || Nullable.GetUnderlyingType(type) != null ? null : RuntimeHelpers.GetUninitializedObject(type);
            case bool truth: return !truth;
            case string text: return text + "left over";
            case Enum: return Enum.ToObject(type, Convert.ToInt64(value) + 1);
            case char letter: return (char)(letter + 1);
            case Array array when array.Rank == 1:
                for (var i = 0; i < array.Length; i++)
                    array.SetValue(Other(array.GetValue(i), type.GetElementType()!, depth), i);
                return array;
            case IDictionary pairs when type.GenericTypeArguments is [var key, ..]:
                pairs.Clear();
                pairs[key == typeof(string) ? "left over" : RuntimeHelpers.GetUninitializedObject(key)] = null;
                return pairs;
            case IList { IsFixedSize: false } list when type.GenericTypeArguments is [var element]:
                list.Add(element == typeof(string) ? "left over" : element.IsValueType ? RuntimeHelpers.GetUninitializedObject(element) : null);
                return list;
        }
        if (type.IsPrimitive)
            return Convert.ChangeType(Convert.ToDouble(value) + 1, type);
        if (depth > 0 || type.Assembly != typeof(gameSystem).Assembly)
            return value;
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (field.FieldType.IsPrimitive && !field.IsInitOnly)
                field.SetValue(value, Other(field.GetValue(value), field.FieldType, depth + 1));
        return value;
    }
}
