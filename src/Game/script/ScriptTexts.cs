using System.Globalization;

/// <summary>How numbers are read from texts with commands, and free places for notices.</summary>
public partial class gameSystem
{
    const short FreeNotice = 9999;

    /// <summary>The number at a place of a text, up to one of the characters of end. Leaves the place behind it in str_num_idx.</summary>
    public int str_num_get(GameLib app, string str, int idx, string end, int def_ret)
    {
        if (idx < str.Length && str[idx] == '+')
            idx++;
        (app.str_end_cod, app.str_num_dec, app.str_num_car) = ('\0', 0, 10);
        var at = idx;
        if (idx < str.Length && str[idx] == '\'')
        {
            app.str_num_car = 16;
            at++;
        }
        int? whole = null;
        for (; at < str.Length; at++)
        {
            var letter = str[at];
            // A point that no digit follows separates like a space.
            var isPoint = letter == '.' && (at == str.Length - 1 || char.IsAsciiDigit(str[at + 1]));
            if (!isPoint && !end.Contains(letter == '.' ? ' ' : letter))
                continue;
            var digits = str.AsSpan(idx, at - idx);
            var number = ReadNumber(app, digits, def_ret);
            if (isPoint && !end.Contains('.'))
            {
                (app.str_num_dec, whole, idx) = (1, number, at + 1);
                continue;
            }
            if (whole != null)
            {
                app.str_num_dec = number;
                app.str_num_car = (int)Math.Min(Math.Pow(app.str_num_car, digits.Length), int.MaxValue);
            }
            (app.str_end_cod, app.str_num_idx) = (letter, at + 1);
            return whole ?? number;
        }
        return def_ret;
    }

    static int ReadNumber(GameLib app, ReadOnlySpan<char> digits, int otherwise)
    {
        if (app.str_num_car != 16 && !digits.StartsWith("0x"))
            return int.TryParse(digits, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : otherwise;
        var hex = 0;
        foreach (var digit in digits)
            hex = hex * 16 + (char.IsAsciiDigit(digit) ? digit - '0' : char.IsAsciiHexDigit(digit) ? (digit | 0x20) - 'a' + 10 : 0);
        return hex;
    }

    /// <summary>One item of a list like "(A=3,B=4)" in the script, into get_cmd and get_dat. True for the last one.</summary>
    /// <param name="mode">1: items without a name count too.</param>
    public bool cmd_dat_get(GameLib app, sbyte[] str, int idx, int mode)
    {
        const int Open = 0, Name = 1, Value = 2, Closed = 3;
        app.str_num_idx = idx;
        app.str_end_cod = '\0';
        var (state, start) = (Open, idx);
        for (; idx < str.Length; idx++)
        {
            var letter = (char)(byte)str[idx];
            if (state == Open && letter is '(' or ',')
            {
                (state, start) = (Name, idx + 1);
                continue;
            }
            if (state == Name && letter == '=')
            {
                app.get_cmd = sjis_to_unicode(str, start, idx - start);
                (state, start) = (Value, idx + 1);
                continue;
            }
            if (state == Name && mode == 1 && letter is ',' or ')')
            {
                app.get_cmd = "";
                state = Value;
            }
            if (state == Value && letter is ',' or ')')
            {
                var next = idx;
                app.get_dat = str_num_get(app, sjis_to_unicode(str, start, idx + 1 - start), 0, ",)", 0);
                app.str_num_idx = next;
                if (letter == ',')
                    return false;
                state = Closed;
                continue;
            }
            if (state == Closed && letter is '(' or '\\')
            {
                app.str_num_idx = idx;
                return letter == '\\';
            }
        }
        return true;
    }

    /// <summary>A free notice, and a free text of one; -1 when all are in use.</summary>
    public int get_top_msg_idx(GameLib app) => Array.FindIndex(app.top_msg_tbl, static notice => notice[0] == FreeNotice);
    public int get_top_msg_idx2(GameLib app) => Array.FindIndex(app.top_msg, static text => string.IsNullOrEmpty(text));

    /// <summary>How a text is to be drawn: centred, colour, style, run by run.</summary>
    public int get_put_flg(int cen_flg, int col_num, int bold_num, int put_flg)
        => col_num * 256 + (cen_flg & 1) + bold_num * 4096 + (put_flg & 1) * 32768;
    public void _setColorPer(int per) => set_col_per = per;
}
