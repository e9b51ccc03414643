using System.Text;

/// <summary>Texts whose commands are taken out, or taken apart.</summary>
public partial class gameSystem
{
    /// <summary>For menus: into fStr without commands, for measuring, and into fStr2 for drawing.</summary>
    public void del_com_str(GameLib app, string msg)
    {
        fStr.Clear();
        fStr2.Clear();
        var isCommand = false;
        foreach (var letter in msg)
        {
            isCommand ^= letter == '%';
            if (letter != '%' && !isCommand)
                fStr.Append(letter);
            if (letter != '%' || isCommand)
                fStr2.Append(letter);
        }
    }

    /// <summary>For help texts, whose commands have three characters: into fStr.</summary>
    public void del_help_com_str(GameLib app, string msg)
    {
        fStr.Clear();
        for (var i = 0; i < msg.Length; i++)
            if (msg[i] == '%')
                i += 2;
            else
                fStr.Append(msg[i]);
    }

    /// <summary>What stands behind a notice's command becomes the notice's text.</summary>
    public void del_msg_com(GameLib app, string msg)
    {
        var command = msg.IndexOf("T(", StringComparison.Ordinal);
        var end = command < 0 ? -1 : msg.IndexOf(')', command);
        if (end >= 0 && get_top_msg_idx2(app) is >= 0 and var notice)
            app.top_msg[notice] = msg[(end + 1)..];
    }

    /// <summary>What is left of the message then.</summary>
    public string del_msg_str(GameLib app, string msg)
    {
        var command = msg.IndexOf("%T", StringComparison.Ordinal);
        return command < 0 ? msg : msg.IndexOf(')', command) is >= 0 and var end ? msg[..(end + 1)] : msg[..command];
    }

    /// <summary>A line for the treasure box: with the names in it marked, and plain.</summary>
    public (string Marked, string Plain) tbox_msg_del_com(GameLib app, string msg)
    {
        var (marked, plain) = (new StringBuilder(), new StringBuilder());
        for (var i = 0; i < msg.Length; i++)
        {
            if (msg[i] != '%' || i + 1 == msg.Length)
            {
                marked.Append(msg[i]);
                plain.Append(msg[i]);
                continue;
            }
            var command = msg[i + 1];
            var next = i + 2 < msg.Length ? msg[i + 2] : '\0';
            if (command is 'b' or 'W' && char.IsAsciiDigit(next))
            {
                var text = command == 'b' ? StrKeta(SMINC_GetName(next - '0'), 0) : NumKeta(app.code_put_work[next - '0'], 0);
                marked.Append(command == 'b' ? $"%{text}%" : text);
                plain.Append(text);
                i += 2;
            }
            else if (next == '(')
                i = msg.IndexOf(')', i) is >= 0 and var end ? end : msg.Length;
            else
                for (i++; i + 1 < msg.Length && char.IsAsciiDigit(msg[i + 1]); i++)
                {
                }
        }
        return (marked.ToString(), plain.ToString());
    }
}
