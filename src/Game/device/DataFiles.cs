using System.Buffers.Text;
using Valtena.Engine;

/// <summary>Reads the game's data files: maps, scripts, tables.</summary>
public static class sysFile
{
    /// <summary>The one buffer of all reads. What lies behind the length that a read answered is left over from earlier ones.</summary>
    public static readonly byte[] buff = new byte[409600];

    /// <summary>Why the last failed read failed.</summary>
    public static string err_msg = "";

    static readonly string[] endings = [".bytes", ".txt", ".png"];

    /// <summary>Reads a whole file of the resources into <see cref="buff"/>; the length is 0 when that fails.</summary>
    public static byte[] fread_buff(string name, out int len, bool japan, int res_mode)
    {
        len = 0;
        try
        {
            if (Find(name) is { } path)
                len = Read(path);
            else
                Fail($"File not found: {name}");
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            Fail(problem.Message);
        }
        return buff;
    }

    /// <summary>Whether there is such a file. Asked for what not every map has, so that nothing is told as missing.</summary>
    public static bool Exists(string name) => Find(name) != null;

    static string? Find(string name)
    {
        foreach (var ending in endings)
            if (Runtime.Current.Resources.FindFile(name + ending) is { } path)
                return path;
        return null;
    }

    static int Read(string path)
    {
        using var file = File.OpenRead(path);
        if (file.Length > buff.Length)
            throw new IOException($"File is too long: {path}");
        return file.ReadAtLeast(buff, (int)file.Length);
    }

    static void Fail(string why)
    {
        err_msg = why;
        Log.Once(why);
    }
}

public partial class gameSystem
{
    /// <summary>
    /// Fills the table that turns the character codes of event scripts into letters. Its file has pairs of hexadecimal
    /// numbers, code and letter, between tabs and line ends.
    /// </summary>
    public void sjis_tbl_set()
    {
        var rest = sysFile.fread_buff("sjis", out var length, true, 0).AsSpan(0, length);
        while (NextNumber(ref rest, out var code) && NextNumber(ref rest, out var letter))
            uni[code] = (char)letter;
    }

    static bool NextNumber(ref Span<byte> text, out int number)
    {
        text = text.TrimStart("\t\r\n"u8);
        var isNumber = Utf8Parser.TryParse(text, out number, out var length, 'X');
        text = text[length..];
        return isNumber;
    }
}
