using Glb;
using Valtena.Engine;

/// <summary>Small services of the host.</summary>
public partial class GSYS
{
    /// <summary>Copies bytes between arrays of bytes, signed or not. They keep their bits: -1 becomes 255.</summary>
    public static void BlockCopy(Array source, int st, Array dsource, int dst, int length) => Buffer.BlockCopy(source, st, dsource, dst, length);

    /// <summary>The host's own sequence of numbers, the same in every run; below <paramref name="num"/> unless that is 0.</summary>
    public static int srnd(int num)
    {
        var now = Wk.rnd_num;
        Wk.rnd_num = now + (now + 9 >> 1) + 5;
        return Num.Mod(now / 3, num);
    }

    /// <summary>Replaces a file of the player as a whole. Answers its length, or -1 when the old one had to stay.</summary>
    public static int setRecord_fname(string name, byte[] data, int length)
        => Runtime.Current.Files.Write(name, data.AsSpan(0, length)) ? length : -1;
}
