/// <summary>Commands of the event scripts, as they are numbered in the files. All others do nothing.</summary>
public static class ScriptOp
{
    public const int
        EndSlice = 0, Jump = 1, Message = 2, SetAtLeastOne = 3, JumpTable = 4, ScanPeople = 6, ScanEvents = 7, ScanMessages = 8,
        JumpEqual = 9, JumpUnequal = 10, JumpLess = 11, JumpGreater = 12, JumpLessOrEqual = 13, JumpGreaterOrEqual = 14,
        Add = 15, Subtract = 16, Multiply = 17, Divide = 18, Remainder = 19, Set = 21, MessageByKey = 22, SetFlag = 23, SetVariable = 24,
        JumpFlag = 25, JumpVariable = 26, GetFlag = 27, GetVariable = 28, Call = 29, CallPosition = 30, Return = 31, PositionOf = 32,
        Warp = 33, Move = 34, CallTable = 35, CheckItem = 36, MessageByKeyAt = 37, EventKey = 38, OpenBox = 39, PositionFromTable = 40,
        Parameter = 41, Effect = 42, Music = 43, Nothing = 44, Sound = 45, BuildTable = 46, Label = 255;
}

/// <summary>How a number of a script is read (get_scr_code).</summary>
public static class ScriptRead
{
    public const int Byte = 0, Value = 1, Address = 2, Number = 3;
}

/// <summary>The form of event scripts: labels (FF FC number) with commands, numbers, tables or texts behind them.</summary>
public static class ScriptCode
{
    public const int Labels = 200, LabelLength = 3, SlotLength = 2;

    /// <summary>First bytes of a label, and of an operand that names one (FC to FE).</summary>
    public const int Mark = 0xFF, LabelMark = 0xFC, LastLabelMark = 0xFE;

    public static bool IsLabel(int slot) => (slot & 0xFF) is >= LabelMark and <= LastLabelMark;

    public static int LabelOf(int slot) => ((slot & 0xFF) - LabelMark) * 256 + (slot >> 8);

    /// <summary>The place behind each label, 0 without one; of several with one number the last holds. The first of all is where a script begins.</summary>
    public static void FindLabels(ReadOnlySpan<byte> script, Span<int> places, out int first)
    {
        places.Clear();
        first = -1;
        for (var i = 0; i < script.Length - LabelLength;)
        {
            if (script[i] != Mark || script[i + 1] != LabelMark)
            {
                i++;
                continue;
            }
            int label = script[i + 2];
            i += LabelLength;
            if (label < places.Length)
                places[label] = i;
            if (first == -1)
                first = i;
        }
    }
}
