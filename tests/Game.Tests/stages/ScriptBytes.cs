using System.Runtime.InteropServices;

namespace Valtena.Game.Tests;

/// <summary>A script for tests, put together command by command.</summary>
sealed class ScriptBytes
{
    readonly List<byte> bytes = [];

    /// <summary>An operand that names a label.</summary>
    public static int L(int label) => ScriptCode.LabelMark | label << 8;

    public byte[] Bytes => [.. bytes, ScriptCode.Mark, ScriptCode.LabelMark, 199, 0, 0];

    public ScriptBytes At(int label) => Raw(ScriptCode.Mark, ScriptCode.LabelMark, label);

    public ScriptBytes Do(int op, params int[] operands)
    {
        Raw(op);
        foreach (var operand in operands)
            Raw(operand & 0xFF, operand >> 8 & 0xFF);
        return this;
    }

    /// <summary>A label with a number behind it.</summary>
    public ScriptBytes Cell(int label, int number = 0) => At(label).Raw(number & 0xFF, number >> 8 & 0xFF);

    public ScriptBytes Raw(params int[] more)
    {
        bytes.AddRange(more.Select(static one => (byte)one));
        return this;
    }

    /// <summary>Somebody in the table of people, with the conditions under which he is there.</summary>
    public ScriptBytes Person(int x, int y, params int[] conditions)
        => Raw(0xFF, 2, 3, 0x20, x, 0, y, 0, 1, 1, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0).Raw(conditions);

    public void Load(gameSystem core)
    {
        var app = core.gameLibWork;
        MemoryMarshal.Cast<byte, sbyte>(Bytes).CopyTo(app.scr_data);
        core.scr_init(app, 0, Bytes.Length);
        app.npc_eve_req = -1; // nobody is on his way to somebody
    }
}
