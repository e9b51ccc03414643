namespace Vorn;

/// <summary>
/// A hash map that looks numbers, enumerations and texts up without allocating. Its comparer is chosen once for each
/// type of key, unless the creator gives one.
/// </summary>
public class Dictionary<TKey, TValue> : System.Collections.Generic.Dictionary<TKey, TValue> where TKey : notnull
{
    public static readonly IEqualityComparer<TKey>? EqualityComparer = EqualityComparerFactory.Create<TKey>();

    public Dictionary() : this(0, null) { }

    public Dictionary(int capacity) : this(capacity, null) { }

    public Dictionary(IEqualityComparer<TKey>? comparer) : this(0, comparer) { }

    public Dictionary(int capacity, IEqualityComparer<TKey>? comparer) : base(capacity, comparer ?? EqualityComparer) { }

    public Dictionary(IDictionary<TKey, TValue> dictionary) : this(dictionary, null) { }

    public Dictionary(IDictionary<TKey, TValue> dictionary, IEqualityComparer<TKey>? comparer)
        : base(dictionary, comparer ?? EqualityComparer) { }
}

/// <summary>A hash set with the same choice of comparer.</summary>
public class HashSet<T> : System.Collections.Generic.HashSet<T>
{
    public static readonly IEqualityComparer<T>? EqualityComparer = EqualityComparerFactory.Create<T>();

    public HashSet() : base(EqualityComparer) { }

    public HashSet(IEqualityComparer<T>? comparer) : base(comparer ?? EqualityComparer) { }

    public HashSet(IEnumerable<T> collection) : this(collection, null) { }

    public HashSet(IEnumerable<T> collection, IEqualityComparer<T>? comparer) : base(collection, comparer ?? EqualityComparer) { }
}

/// <summary>A text that carries its hash: for keys that are made once and looked up often.</summary>
public readonly struct StringKey(string value) : IEquatable<StringKey>
{
    public readonly string Value = value;
    public readonly int HashCode = Sorrin.StringHashCode.Calculate(value);

    public static implicit operator StringKey(string text) => new(text);

    public static implicit operator string(StringKey key) => key.Value;

    public static bool operator ==(StringKey a, StringKey b) => a.Value == b.Value;

    public static bool operator !=(StringKey a, StringKey b) => a.Value != b.Value;

    public bool Equals(StringKey other) => Value == other.Value;

    public override bool Equals(object? other) => other is StringKey key && Equals(key);

    public override int GetHashCode() => HashCode;

    public override string ToString() => Value;
}

public readonly struct StringKeyEqualityComparer : IEqualityComparer<StringKey>
{
    public bool Equals(StringKey x, StringKey y) => x.Value == y.Value;

    public int GetHashCode(StringKey key) => key.HashCode;
}

public static class EqualityComparerFactory
{
    public static readonly IEqualityComparer<string> StringEqualityComparer = new Sorrin.StringEqualityComparer();
    public static readonly IEqualityComparer<StringKey> StringKeyEqualityComparer = new StringKeyEqualityComparer();

    /// <summary>The comparer for keys of this type; null leaves it to the platform. An enumeration counts as its number.</summary>
    public static IEqualityComparer<T>? Create<T>() => Type.GetTypeCode(typeof(T)) switch
    {
        TypeCode.SByte or TypeCode.Byte or TypeCode.Int16 or TypeCode.UInt16 or TypeCode.Char or TypeCode.Int32 or TypeCode.UInt32
            => new Sorrin.Int32EqualityComparer<T>(),
        TypeCode.Int64 => new Sorrin.Int64EqualityComparer<T>(),
        TypeCode.UInt64 => new Sorrin.UInt64EqualityComparer<T>(),
        TypeCode.String => (IEqualityComparer<T>)StringEqualityComparer,
        _ when typeof(T) == typeof(StringKey) => (IEqualityComparer<T>)StringKeyEqualityComparer,
        _ => null,
    };
}

/// <summary>Sequences to maps. Call these by the class's name: the platform has extensions of the same name.</summary>
public static class VornEnumerable
{
    public static class IdentityFunction<T>
    {
        public static readonly Func<T, T> Instance = static element => element;
    }

    public static Dictionary<TKey, T> ToDictionary<T, TKey>(this IEnumerable<T> source, Func<T, TKey> keySelector,
        IEqualityComparer<TKey>? comparer = null) where TKey : notnull
        => ToDictionary(source, keySelector, IdentityFunction<T>.Instance, comparer);

    /// <summary>Fails, as adding to a map does, when two elements give the same key.</summary>
    public static Dictionary<TKey, TValue> ToDictionary<T, TKey, TValue>(this IEnumerable<T> source, Func<T, TKey> keySelector,
        Func<T, TValue> elementSelector, IEqualityComparer<TKey>? comparer = null) where TKey : notnull
    {
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(keySelector);
        ArgumentNullException.ThrowIfNull(elementSelector);
        var map = new Dictionary<TKey, TValue>(comparer);
        foreach (var element in source)
            map.Add(keySelector(element), elementSelector(element));
        return map;
    }
}
