/// <summary>
/// Reading, writing, adding to and comparing what the variables, flags and the system record hold: numbers wider than one
/// element, single bits and numbers packed into bytes. All work on the array they are given, so that copies are served alike.
/// </summary>
/// <remarks>
/// Nothing is clamped here: whoever changes a value with a limit reads the result back and stores the limit.
/// </remarks>
public partial class gameSystem
{
    // 32 bits in two variables, the low half first. The form with two places serves halves that lie apart.

    public static int sint_get(GameLib app, short[] sdat, int idx) => sint_get2(app, sdat, idx, idx + 1);

    public static void sint_set(GameLib app, short[] sdat, int idx, int dat) => sint_set2(app, sdat, idx, idx + 1, dat);

    public static void sint_add(GameLib app, short[] sdat, int idx, int add) => sint_add2(app, sdat, idx, idx + 1, add);

    /// <summary>Negative, 0 or positive: the value is less than, equal to or greater than <paramref name="chk"/>.</summary>
    public static int sint_cmp(GameLib app, short[] sdat, int idx, int chk) => sint_cmp2(app, sdat, idx, idx + 1, chk);

    public static int sint_get2(GameLib app, short[] sdat, int idx, int idx2) => sdat[idx2] << 16 | (ushort)sdat[idx];

    public static void sint_set2(GameLib app, short[] sdat, int idx, int idx2, int dat)
    {
        sdat[idx] = (short)dat;
        sdat[idx2] = (short)(dat >> 16);
    }

    public static void sint_add2(GameLib app, short[] sdat, int idx, int idx2, int add)
        => sint_set2(app, sdat, idx, idx2, sint_get2(app, sdat, idx, idx2) + add);

    public static int sint_cmp2(GameLib app, short[] sdat, int idx, int idx2, int chk) => sint_get2(app, sdat, idx, idx2) - chk;

    // 64 bits in four variables, signed.

    public static long sint_get2(GameLib app, short[] sdat, int idx) => sint_get2(app, sdat, idx, idx + 1, idx + 2, idx + 3);

    public static long sint_get2(GameLib app, short[] sdat, int idx, int idx2, int idx3, int idx4)
        => (long)sdat[idx4] << 48 | sint_get2(app, sdat, idx, idx2, idx3);

    public static void sint_set2(GameLib app, short[] sdat, int idx, long dat)
        => sint_set2(app, sdat, idx, idx + 1, idx + 2, idx + 3, dat);

    public static void sint_set2(GameLib app, short[] sdat, int idx, int idx2, int idx3, int idx4, long dat)
    {
        sint_set2(app, sdat, idx, idx2, idx3, dat);
        sdat[idx4] = (short)(dat >> 48);
    }

    public static void sint_add2(GameLib app, short[] sdat, int idx, int idx2, int idx3, int idx4, int add)
        => sint_set2(app, sdat, idx, idx2, idx3, idx4, sint_get2(app, sdat, idx, idx2, idx3, idx4) + add);

    public static long sint_cmp2(GameLib app, short[] sdat, int idx, int idx2, int idx3, int idx4, long chk)
        => sint_get2(app, sdat, idx, idx2, idx3, idx4) - chk;

    // 48 bits in three variables, never negative.

    public static long sint_get2(GameLib app, short[] sdat, int idx, int idx2, int idx3)
        => (long)(ushort)sdat[idx3] << 32 | (long)(ushort)sdat[idx2] << 16 | (ushort)sdat[idx];

    public static void sint_set2(GameLib app, short[] sdat, int idx, int idx2, int idx3, long dat)
    {
        sdat[idx] = (short)dat;
        sdat[idx2] = (short)(dat >> 16);
        sdat[idx3] = (short)(dat >> 32);
    }

    public static void sint_add2(GameLib app, short[] sdat, int idx, int idx2, int idx3, int add)
        => sint_set2(app, sdat, idx, idx2, idx3, sint_get2(app, sdat, idx, idx2, idx3) + add);

    public static long sint_cmp2(GameLib app, short[] sdat, int idx, int idx2, int idx3, long chk)
        => sint_get2(app, sdat, idx, idx2, idx3) - chk;

    public static long slong_get(short[] sdat, int idx)
        => (long)(ushort)sdat[idx + 2] << 32 | (long)(ushort)sdat[idx + 1] << 16 | (ushort)sdat[idx];

    public static void slong_set(short[] sdat, int idx, long dat)
    {
        sdat[idx] = (short)dat;
        sdat[idx + 1] = (short)(dat >> 16);
        sdat[idx + 2] = (short)(dat >> 32);
    }

    public static void slong_add(short[] sdat, int idx, int add) => slong_set(sdat, idx, slong_get(sdat, idx) + add);

    // Bit sets. Those in variables count their bits from 1, those in bytes from 0. Bits outside a set read 0 and stay so.

    /// <summary>Bit <paramref name="bit"/>, counted from 1, of the set of <paramref name="len"/> variables from <paramref name="idx"/>.</summary>
    public static int sint_bit_get(GameLib app, short[] sdat, int idx, int len, int bit)
        => IsInSet(bit - 1, len * 16) ? sdat[idx + (bit - 1) / 16] >> (bit - 1) % 16 & 1 : 0;

    public static void sint_bit_set(GameLib app, short[] sdat, int idx, int len, int bit, int set)
    {
        if (!IsInSet(bit - 1, len * 16))
            return;
        ref var word = ref sdat[idx + (bit - 1) / 16];
        var mask = 1 << (bit - 1) % 16;
        word = (short)(set != 0 ? (ushort)word | mask : word & ~mask);
    }

    /// <summary>Bit <paramref name="bit"/>, counted from 0, of the set of <paramref name="len"/> bytes from <paramref name="idx"/>.</summary>
    public static int byte_bit_get(GameLib app, sbyte[] bdat, int idx, int len, int bit)
        => IsInSet(bit, len * 8) ? bdat[idx + bit / 8] >> bit % 8 & 1 : 0;

    public static void byte_bit_set(GameLib app, sbyte[] bdat, int idx, int len, int bit, int set)
    {
        if (IsInSet(bit, len * 8))
            SetBit(ref bdat[idx + bit / 8], bit % 8, set);
    }

    /// <summary>Bit <paramref name="num"/>, counted from 0 at flag byte <paramref name="idx"/>, however far that is.</summary>
    public static int bflg_chk(GameLib app, int idx, int num) => app.scr_flg[idx + num / 8] >> num % 8 & 1;

    public static void bflg_set(GameLib app, int idx, int num, int bit) => SetBit(ref app.scr_flg[idx + num / 8], num % 8, bit);

    static bool IsInSet(int place, int size) => place >= 0 && place < size;

    static void SetBit(ref sbyte bits, int place, int set)
        => bits = (sbyte)(set != 0 ? (byte)bits | 1 << place : bits & ~(1 << place));

    // Numbers in bytes, the low byte first.

    /// <summary>The number in <paramref name="siz"/> bytes from <paramref name="idx"/>; only four bytes can hold a negative one.</summary>
    public static int bdat_get(GameLib app, sbyte[] bdat, int idx, int siz)
    {
        var dat = 0;
        for (var i = siz - 1; i >= 0; i--)
            dat = dat << 8 | (byte)bdat[idx + i];
        return dat;
    }

    public static void bdat_set(GameLib app, sbyte[] bdat, int idx, int dat, int siz)
    {
        for (var i = 0; i < siz; i++, dat >>= 8)
            bdat[idx + i] = (sbyte)dat;
    }

    /// <summary>A number from 0 to 65,535 whose low byte lies at <paramref name="idx"/>, its high byte at <paramref name="idx2"/>.</summary>
    public static int bdat_get2(sbyte[] bdat, int idx, int idx2) => (byte)bdat[idx2] << 8 | (byte)bdat[idx];

    public static void bdat_set2(GameLib app, sbyte[] bdat, int idx, int idx2, int dat)
    {
        bdat[idx] = (sbyte)dat;
        bdat[idx2] = (sbyte)(dat >> 8);
    }

    public static int bdat_cmp2(sbyte[] bdat, int idx, int idx2, int chk) => bdat_get2(bdat, idx, idx2) - chk;

    /// <summary>Milliseconds of play as of the last save or load.</summary>
    public static long get_game_time(GameLib app) => sint_get2(app, app.scr_hensu, Hensu.PlayTime);
}
