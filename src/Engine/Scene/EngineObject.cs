using System.Diagnostics.CodeAnalysis;

namespace Valtena.Engine;

/// <summary>Something that can be destroyed while others still hold a reference to it.</summary>
public abstract class EngineObject
{
    public string Name { get; set; } = "";

    public bool IsDestroyed { get; internal set; }

    public override string ToString() => $"{Name} ({GetType().Name})";
}

/// <summary>The one way to ask whether a reference still leads to something.</summary>
public static class Existence
{
    /// <summary>True for a living object; false for null and for a destroyed one.</summary>
    public static bool Exists([NotNullWhen(true)] this EngineObject? thing) => thing is { IsDestroyed: false };

    /// <summary>The object itself while it lives, else null: for use with <c>?.</c>.</summary>
    public static T? OrNull<T>(this T? thing) where T : EngineObject => thing is { IsDestroyed: false } ? thing : null;
}
