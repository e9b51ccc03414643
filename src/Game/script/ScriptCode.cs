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

/// <summary>What the 2 bytes behind a command stand for.</summary>
public enum ScriptOperand : byte
{
    Value, // a number, or a label: then the number behind it
    Address, // a label: its place
    Cell, // a label: the number behind it is written
    Number, // a number as it stands
    Text, // a label: a message begins there
    Table, // a label: a table begins there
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
}
