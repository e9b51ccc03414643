using Valtena.Engine;

/// <summary>What the start finds of the player's records, and data files of the game.</summary>
public partial class gameSystem
{
    /// <summary>Records that all save slots share, with their lengths. The game writes them unasked, so a damaged one must be out of its way.</summary>
    static readonly (int Number, int Length)[] sharedRecords =
        [(SystemRecord, GameLib.SystemRecordLength), (StonesRecord, 40), (RouletteRecord, 40)];

    /// <summary>Finds out whether this is the first start. While a record can neither be read nor set aside, err_code is 1 and nothing may go on.</summary>
    public void _initRecordStore(GameLib app)
    {
        app.gamIniFlg = app.gamIniFlg2 = app.gamIniFlg3 = false;
        shared_data.err_code = 0;
        foreach (var (number, length) in sharedRecords)
            if (ReadWholeRecord(number, length, out _) == FileState.Damaged)
                shared_data.err_code = 1;
        if (shared_data.err_code == 0 && !initRecordStore(app))
            app.gamIniFlg = app.gamIniFlg2 = app.gamIniFlg3 = true;
    }

    /// <summary>
    /// Reads a record that has one fixed length. A damaged one is kept under another name, and then there is none; it counts
    /// as damaged only as long as that is not possible.
    /// </summary>
    /// <param name="isSound">Looks at the content: one that the game cannot go on with is damaged too.</param>
    FileState ReadWholeRecord(int record, int length, out byte[] content, Func<byte[], bool>? isSound = null)
    {
        var files = Runtime.Current.Files;
        var state = files.Read(RecordName(record), out content, length);
        if (state == FileState.Good && isSound?.Invoke(content) == false)
        {
            Log.Once($"{RecordName(record)} holds no game that can go on");
            state = FileState.Damaged;
        }
        return state == FileState.Damaged && files.SetAside(RecordName(record)) != null ? FileState.Absent : state;
    }

    public int data_idx_load(GameLib app, sbyte[] datap, int id, int size) => getRecord(app, id, datap, size);

    public int data_idx_save(GameLib app, sbyte[] datap, int id, int pos, int size) => setRecord(app, id, datap, size);

    /// <summary>Writes the options and everything else that all save slots share.</summary>
    public void SaveSystemRecord(GameLib app)
    {
        var now = app.sys_save[SysByte.MoveMode];
        if (back_sys_key_mode != -1) // on an airship another way of being led counts for the length of a step: nobody has chosen it
            app.sys_save[SysByte.MoveMode] = (sbyte)back_sys_key_mode;
        setRecord(app, SystemRecord, app.sys_save, GameLib.SystemRecordLength);
        app.sys_save[SysByte.MoveMode] = now;
    }

    /// <summary>Reads a data file of the game. Answers how many bytes came, -1 when there is no such file or nothing in it.</summary>
    public int file_read(string fname, sbyte[] data, int sta_idx, int data_size, int res_mode)
    {
        var file = sysFile.fread_buff(fname, out var length, japan, res_mode);
        if (length == 0)
            return -1;
        var count = Math.Min(length, data_size);
        GSYS.BlockCopy(file, 0, data, sta_idx, count);
        return count;
    }

    /// <summary>Reads two files of a script, one behind the other, and answers their length together.</summary>
    public int scr_file_read(string name, sbyte[] buffer, int first, int second)
    {
        var length = Read(first, 0);
        return length + Read(second, length);

        int Read(int number, int start) => Math.Max(file_read($"{name}_{number.ZeroFill(3)}", buffer, start, buffer.Length - start, 0), 0);
    }

    /// <summary>"1.0.0" becomes "100".</summary>
    public string PeriodDelete(string str) => str.Replace(".", "");

    // The roulette's counters.

    public void RouletteDatInit(GameLib app) => Array.Clear(app.roulette_hensu);

    public void RouletteDatRoad(GameLib app) => data_idx_load_short(app, app.roulette_hensu, RouletteRecord, 2 * app.roulette_hensu.Length);
}
