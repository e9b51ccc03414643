public static class IEnumerableExtensions
{
    /// <summary>The element with the largest key, the first one of several. An empty sequence is an error.</summary>
    public static TSource MaxBy<TSource, TKey>(this IEnumerable<TSource> source, Func<TSource, TKey> selector)
    {
        using var elements = source.GetEnumerator();
        if (!elements.MoveNext())
            throw new InvalidOperationException("The sequence is empty");
        var largest = elements.Current;
        var largestKey = selector(largest);
        while (elements.MoveNext())
        {
            var key = selector(elements.Current);
            if (Comparer<TKey>.Default.Compare(key, largestKey) > 0)
                (largest, largestKey) = (elements.Current, key);
        }
        return largest;
    }
}
