using static gameSystem;

namespace Valtena.Game.Tests;

public sealed class StateVariablesTests
{
    const long Top48 = (1L << 48) - 1;

    static readonly GameLib app = new();

    /// <summary>One way to keep a wide number in variables; the places are those of its words, the lowest first.</summary>
    sealed record Form(
        int[] Places, Func<short[], long> Get, Action<short[], long> Set, Action<short[], int> Add, Func<short[], long, long>? Compare);

    static readonly Dictionary<string, Form> forms = new()
    {
        ["32 bits"] = new([3, 4],
            d => sint_get(app, d, 3), (d, v) => sint_set(app, d, 3, (int)v), (d, n) => sint_add(app, d, 3, n),
            (d, v) => sint_cmp(app, d, 3, (int)v)),
        ["32 bits apart"] = new([7, 2],
            d => sint_get2(app, d, 7, 2), (d, v) => sint_set2(app, d, 7, 2, (int)v), (d, n) => sint_add2(app, d, 7, 2, n),
            (d, v) => sint_cmp2(app, d, 7, 2, (int)v)),
        ["48 bits"] = new([3, 4, 5],
            d => slong_get(d, 3), (d, v) => slong_set(d, 3, v), (d, n) => slong_add(d, 3, n), null),
        ["48 bits apart"] = new([7, 2, 5],
            d => sint_get2(app, d, 7, 2, 5), (d, v) => sint_set2(app, d, 7, 2, 5, v), (d, n) => sint_add2(app, d, 7, 2, 5, n),
            (d, v) => sint_cmp2(app, d, 7, 2, 5, v)),
        ["64 bits"] = new([3, 4, 5, 6],
            d => sint_get2(app, d, 3), (d, v) => sint_set2(app, d, 3, v), (d, n) => sint_add2(app, d, 3, 4, 5, 6, n), null),
        ["64 bits apart"] = new([7, 2, 5, 0],
            d => sint_get2(app, d, 7, 2, 5, 0), (d, v) => sint_set2(app, d, 7, 2, 5, 0, v),
            (d, n) => sint_add2(app, d, 7, 2, 5, 0, n), (d, v) => sint_cmp2(app, d, 7, 2, 5, 0, v)),
    };

    [Theory]
    [InlineData("32 bits", 65536, -1, 65535)]
    [InlineData("32 bits", int.MaxValue, 1, int.MinValue)]
    [InlineData("32 bits", int.MinValue, -1, int.MaxValue)]
    [InlineData("32 bits apart", 0x1FFFF, 1, 0x20000)]
    [InlineData("32 bits apart", 0, -1, -1)]
    [InlineData("48 bits", Top48, 1, 0)]
    [InlineData("48 bits", 0, -1, Top48)]
    [InlineData("48 bits apart", 0xFFFFFFFF, 1, 0x100000000)]
    [InlineData("48 bits apart", -2, 0, Top48 - 1)]
    [InlineData("64 bits", Top48, 1, 1L << 48)]
    [InlineData("64 bits", 0, -1, -1)]
    [InlineData("64 bits apart", long.MaxValue, 1, long.MinValue)]
    [InlineData("64 bits apart", long.MinValue, -1, long.MaxValue)]
    public void Wide_numbers_carry_through_their_words_and_wrap(string name, long start, int add, long expected)
    {
        var form = forms[name];
        var data = new short[8];
        form.Set(data, start);
        form.Add(data, add);
        Assert.Equal(expected, form.Get(data));
        if (form.Compare is { } compare)
            Assert.Equal((0, 1), (compare(data, expected), compare(data, expected - 1)));
    }

    [Fact]
    public void Wide_numbers_keep_to_their_words_with_the_lowest_first()
    {
        foreach (var (name, form) in forms)
        {
            var data = new short[8];
            form.Set(data, 0x0004_0003_0002_0001);
            var expected = new short[8];
            for (var i = 0; i < form.Places.Length; i++)
                expected[form.Places[i]] = (short)(i + 1);
            Assert.True(expected.SequenceEqual(data), name);
        }
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(16, 0, 15)]
    [InlineData(17, 1, 0)]
    [InlineData(144, 8, 15)]
    [InlineData(0, -1, 0)]
    [InlineData(145, -1, 0)]
    public void Bits_in_variables_count_from_1(int bit, int word, int place)
    {
        var expected = new short[11];
        if (word >= 0)
            expected[1 + word] = (short)(1 << place);
        var data = new short[11];
        sint_bit_set(app, data, 1, 9, bit, 7);
        Assert.Equal(expected, data);
        Assert.Equal(word >= 0 ? 1 : 0, sint_bit_get(app, data, 1, 9, bit));

        Array.Fill(data, (short)-1);
        sint_bit_set(app, data, 1, 9, bit, 0);
        Assert.Equal(expected.Select(bits => (short)~bits), data);
        Assert.Equal(0, sint_bit_get(app, data, 1, 9, bit));
    }

    [Theory]
    [InlineData(0, 0, 0)]
    [InlineData(7, 0, 7)]
    [InlineData(8, 1, 0)]
    [InlineData(943, 117, 7)]
    [InlineData(944, -1, 0)]
    [InlineData(-1, -1, 0)]
    public void Bits_in_bytes_count_from_0(int bit, int index, int place)
    {
        var expected = new sbyte[120];
        if (index >= 0)
            expected[1 + index] = (sbyte)(1 << place);
        var data = new sbyte[120];
        byte_bit_set(app, data, 1, 118, bit, 1);
        Assert.Equal(expected, data);
        Assert.Equal(index >= 0 ? 1 : 0, byte_bit_get(app, data, 1, 118, bit));

        Array.Fill(data, (sbyte)-1);
        byte_bit_set(app, data, 1, 118, bit, 0);
        Assert.Equal(expected.Select(bits => (sbyte)~bits), data);
    }

    [Fact]
    public void Flag_bits_have_no_end()
    {
        var game = new GameLib();
        bflg_set(game, Flg.Bestiary, 2 * 500, 1);
        Assert.Equal((1, 0), (game.scr_flg[Flg.Bestiary + 125], bflg_chk(game, Flg.Bestiary, 999)));
        Assert.Equal(1, bflg_chk(game, Flg.Bestiary, 1000));
        bflg_set(game, Flg.Bestiary, 1000, 0);
        Assert.Equal(0, game.scr_flg[Flg.Bestiary + 125]);
    }

    [Theory]
    [InlineData(int.MinValue, 4, int.MinValue)]
    [InlineData(-1, 3, 0xFFFFFF)]
    [InlineData(0x12345, 2, 0x2345)]
    [InlineData(200, 1, 200)]
    [InlineData(200, 0, 0)]
    public void Bytes_hold_numbers_with_the_low_byte_first(int value, int size, int expected)
    {
        var data = new sbyte[6];
        bdat_set(app, data, 1, value, size);
        Assert.Equal(expected, bdat_get(app, data, 1, size));
        Assert.Equal(size > 0 ? (sbyte)value : 0, data[1]);
        Assert.Equal(0, data[1 + size] | data[0]);
    }

    [Fact]
    public void Item_counts_have_their_halves_apart()
    {
        var data = new sbyte[9];
        bdat_set2(app, data, 7, 2, 0x1FF02);
        Assert.Equal((2, -1), (data[7], data[2]));
        Assert.Equal((0xFF02, 0, 2), (bdat_get2(data, 7, 2), bdat_cmp2(data, 7, 2, 0xFF02), bdat_cmp2(data, 7, 2, 0xFF00)));
    }
}
