using Sorrin;
using Vorn;

namespace Valtena.Game.Tests;

public sealed class UtilCollectionsTests
{
    enum Small : sbyte
    {
        Below = -1,
        Above = 1,
    }

    [Theory]
    [InlineData("", 757602046)]
    [InlineData("a", 97)]
    [InlineData("ab", 6422625)]
    [InlineData("abc", 96354)]
    [InlineData("abcd", 2987074)]
    [InlineData("abcde", 398757997)]
    [InlineData("abcdefgh", 1870952394)]
    [InlineData("abcdefghijk", -700193676)]
    [InlineData("abcdefghijklmnopq", 1922886934)]
    public void Texts_have_a_fixed_hash(string text, int hash)
    {
        Assert.Equal(hash, StringHashCode.Calculate(text));
        Assert.Equal(hash, new StringKey(text).GetHashCode());
    }

    [Fact]
    public void Keys_of_every_kind_are_told_apart_without_allocating()
    {
        var numbers = new Vorn.Dictionary<long, int>(8) { [0] = 1, [4294967297] = 2, [-1] = 3 };
        var names = new Vorn.Dictionary<Small, int>(8) { [Small.Below] = 1, [Small.Above] = 2 };
        var texts = new Vorn.Dictionary<string, int>(8) { ["key"] = 1, ["Key"] = 2 };
        var keys = new Vorn.HashSet<StringKey>(["key"]);
        var text = new string(['k', 'e', 'y']);
        int Sum() => numbers[0] + numbers[4294967297] + numbers[-1] + names[Small.Below] + names[Small.Above] + texts[text]
            + (keys.Contains(text) ? 1 : 0);

        Assert.Equal(11, Sum());
        Assert.Equal(0, Allocated.Least(() => Sum()));

        // The creator's comparer comes first, and keys of other types are the platform's affair.
        Assert.True(new Vorn.Dictionary<string, int>(StringComparer.OrdinalIgnoreCase) { ["a"] = 1 }.ContainsKey("A"));
        Assert.True(new Vorn.Dictionary<object, int> { [text] = 1 }.ContainsKey("key"));
    }

    [Fact]
    public void A_sequence_becomes_a_map_or_says_why_not()
    {
        Assert.Equal(3, VornEnumerable.ToDictionary([1, 2, 3], number => number * 10, number => number)[30]);
        Assert.Throws<ArgumentException>(() => VornEnumerable.ToDictionary([1, 2, 3], number => number % 2));
        Assert.Equal("source", Assert.Throws<ArgumentNullException>(() => VornEnumerable.ToDictionary<int, int>(null!, null!)).ParamName);
    }
}
