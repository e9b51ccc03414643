using System.Text;

/// <summary>Event scripts as their commands read. Labels are written L5; what no command leads to is not shown.</summary>
public static class ScriptDump
{
    /// <summary>[command]: its name, and a letter for each operand: Value, Address, Cell, Number, Text, taBle.</summary>
    static readonly string[] commands =
    [
        "end", "jmp A", "msg T", "max1 VC", "jmptable BC", "nop", "scanpeople B", "scanevents B", "scanmessages B",
        "jeq VVA", "jne VVA", "jlt VVA", "jgt VVA", "jle VVA", "jge VVA", "add CV", "sub CV", "mul CV", "div CV", "mod CV",
        "nop", "mov CV", "msgkey TV", "setflag VV", "setvar NV", "jflag VVA", "jvar VNVA", "getflag CV", "getvar CN",
        "call A", "callpos V", "ret", "lea CA", "warp V", "move T", "calltable BC", "item VVV", "msgkeyat VV", "eventkey C", "box C",
        "leatable CBC", "param VC", "effect VVVVV", "music V", "nop N", "sound V", "buildtable VB",
    ];

    /// <summary>Commands after which the next bytes are reached in another way, if at all.</summary>
    static bool IsEnd(int op) => op is ScriptOp.Jump or ScriptOp.JumpTable or ScriptOp.Return;

    /// <summary>The command at a place, such as "jeq L12, 3, L20", and how many bytes it has.</summary>
    public static string Command(ReadOnlySpan<byte> script, int at, out int length)
    {
        length = 1;
        if ((uint)at >= (uint)script.Length)
            return "(no script)";
        if (script[at] == ScriptOp.Label)
        {
            length = ScriptCode.LabelLength;
            return $"L{Byte(script, at + 2)}:";
        }
        if (script[at] >= commands.Length)
            return $"nop ({script[at]})";
        var command = commands[script[at]];
        var space = command.IndexOf(' ');
        if (space == -1)
            return command;
        var text = new StringBuilder(command, 0, space, 60);
        for (var i = space + 1; i < command.Length; i++, length += ScriptCode.SlotLength)
        {
            var slot = Slot(script, at + length);
            text.Append(i == space + 1 ? " " : ", ").Append(command[i] != 'N' && ScriptCode.IsLabel(slot) ? $"L{ScriptCode.LabelOf(slot)}" : slot);
        }
        return text.ToString();
    }

    /// <summary>All that runs from the first label on, a command a line, with the labels that lead there.</summary>
    public static string Text(ReadOnlySpan<byte> script)
    {
        var labels = new int[ScriptCode.Labels];
        ScriptCode.FindLabels(script, labels, out var first);
        var lines = new SortedDictionary<int, string>();
        var starts = new Stack<int>([first]);
        while (starts.TryPop(out var at))
            while (at > 0 && at < script.Length && !lines.ContainsKey(at))
            {
                lines[at] = Command(script, at, out var length);
                Follow(script, at, labels, starts);
                if (IsEnd(script[at]))
                    break;
                at += length;
            }
        var text = new StringBuilder();
        foreach (var (at, line) in lines)
        {
            for (var label = 0; label < labels.Length; label++)
                if (labels[label] == at && !lines.ContainsKey(at - ScriptCode.LabelLength))
                    text.Append($"L{label}:\n");
            text.Append(line.EndsWith(':') ? "" : "    ").Append(line).Append('\n');
        }
        return text.ToString();
    }

    /// <summary>Where the commands lead that a command names, also those in its table.</summary>
    static void Follow(ReadOnlySpan<byte> script, int at, int[] labels, Stack<int> starts)
    {
        if (script[at] >= commands.Length)
            return;
        var command = commands[script[at]];
        var slotAt = at + 1;
        for (var i = command.IndexOf(' ') + 1; i > 0 && i < command.Length; i++, slotAt += ScriptCode.SlotLength)
        {
            if (command[i] == 'A')
                Push(Slot(script, slotAt), labels, starts);
            else if (command[i] == 'B' && script[at] is ScriptOp.JumpTable or ScriptOp.CallTable && Place(Slot(script, slotAt), labels) is var table and > 0)
                for (; ScriptCode.IsLabel(Slot(script, table)); table += ScriptCode.SlotLength)
                    Push(Slot(script, table), labels, starts);
        }
    }

    static void Push(int slot, int[] labels, Stack<int> starts)
    {
        if (Place(slot, labels) is var place and > 0)
            starts.Push(place);
    }

    static int Place(int slot, int[] labels)
        => ScriptCode.IsLabel(slot) && ScriptCode.LabelOf(slot) is var label && label < labels.Length ? labels[label] : 0;

    static int Byte(ReadOnlySpan<byte> script, int at) => (uint)at < (uint)script.Length ? script[at] : 0;

    static int Slot(ReadOnlySpan<byte> script, int at) => Byte(script, at) | Byte(script, at + 1) << 8;
}
