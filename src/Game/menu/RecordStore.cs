using System.Runtime.InteropServices;
using Valtena.Engine;

/// <summary>
/// The records that the game keeps between runs, one file each: 0 the system record, 2 to 101 the save slots, 102 the
/// automatic save, 103 the premium stones, 105 the roulette. A file is the bytes of the record and nothing else.
/// </summary>
public partial class gameSystem
{
    public const int SystemRecord = 0, FirstSlotRecord = 2, AutoSaveRecord = 102, StonesRecord = 103, RouletteRecord = 105;

    /// <summary>The slot that the game saves into by itself.</summary>
    public const int AutoSaveSlot = AutoSaveRecord - FirstSlotRecord;

    public static string RecordName(int num) => $"savedata{num}";

    /// <summary>What the shared records hold now, so that one that has not changed is not written again.</summary>
    readonly Dictionary<int, byte[]> sharedContents = [];

    /// <summary>
    /// Writes a record whole; the length, or -1 when the old one had to stay. Those that all saved games share wait for the
    /// game that is saved in the same frame: what was paid for stands there.
    /// </summary>
    public int setRecord(GameLib app, int num, sbyte[] data, int length)
    {
        if (num is not (SystemRecord or StonesRecord or RouletteRecord))
            return setRecordName(app, RecordName(num), data, length);
        var content = AsBytes(data)[..length];
        if (sharedContents.TryGetValue(num, out var known) && content.SequenceEqual(known))
            return length;
        Runtime.Current.Files.WriteSoon(RecordName(num), content);
        if (known?.Length == length)
            content.CopyTo(known);
        else
            sharedContents[num] = content.ToArray();
        return length;
    }

    public int setRecordB(GameLib app, int num, byte[] bytes, int len) => GSYS.setRecord_fname(RecordName(num), bytes, len);

    public int setRecordName(GameLib app, string name, sbyte[] data, int length)
        => Runtime.Current.Files.Write(name, AsBytes(data)[..length]) ? length : -1;

    /// <summary>Reads a record to the start of the buffer and answers how many bytes came; -1, with the buffer untouched, when there is none.</summary>
    public int getRecord(GameLib app, int num, sbyte[] buffer, int len) => getRecordName(app, RecordName(num), buffer, len, 0);

    public int getRecordName(GameLib app, string name, sbyte[] buffer, int len, int start)
    {
        if (Runtime.Current.Files.Read(name, out var content) != FileState.Good)
            return -1;
        var count = Math.Min(content.Length, len);
        content.AsSpan(0, count).CopyTo(AsBytes(buffer)[start..]);
        return count;
    }

    /// <summary>Whether there is a system record. Without one this is the first start.</summary>
    public bool initRecordStore(GameLib app) => getRecord(app, SystemRecord, app.any_buff, GameLib.SystemRecordLength) > 0;

    // Records of 16-bit values.

    /// <summary>Writes <paramref name="count"/> values from <paramref name="pos"/> as a record.</summary>
    public int data_idx_save_short(GameLib app, short[] values, int id, int pos, int count)
    {
        data_move_short2byte(app.any_buff, values, 0, pos, count);
        return setRecord(app, id, app.any_buff, 2 * count);
    }

    /// <summary>Reads a record into the first values and answers how many it held; the others stay.</summary>
    public int data_idx_load_short(GameLib app, short[] values, int id, int byteLen)
    {
        var count = Math.Max(getRecord(app, id, app.any_buff, byteLen), 0) / 2;
        data_move_byte2short(values, app.any_buff, 0, 0, count);
        return count;
    }

    public static void data_move_byte2byte(sbyte[] dbuf, sbyte[] sbuf, int dofs, int sofs, int size) => Array.Copy(sbuf, sofs, dbuf, dofs, size);

    /// <summary>Packs values, each with its low byte first.</summary>
    public static void data_move_short2byte(sbyte[] dbuf, short[] sbuf, int dofs, int sofs, int count)
    {
        for (var i = 0; i < count; i++)
        {
            dbuf[dofs + 2 * i] = (sbyte)sbuf[sofs + i];
            dbuf[dofs + 2 * i + 1] = (sbyte)(sbuf[sofs + i] >> 8);
        }
    }

    public static void data_move_byte2short(short[] dbuf, sbyte[] sbuf, int dofs, int sofs, int count)
    {
        for (var i = 0; i < count; i++)
            dbuf[dofs + i] = (short)(sbuf[sofs + 2 * i + 1] << 8 | (byte)sbuf[sofs + 2 * i]);
    }

    static Span<byte> AsBytes(sbyte[] bytes) => MemoryMarshal.AsBytes(bytes.AsSpan());
}
