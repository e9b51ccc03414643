using GDATA;
using Valtena.Engine;

/// <summary>
/// Bytes of the tables in scripts: records of a fixed length, each with conditions and actions behind it. Up to LastArgument a byte
/// is an argument, above it a code. Codes that compare have the numbers of the comparisons (ScriptComparison). Arguments are too small for
/// many numbers: Wide has another code behind it, less FirstOfWide, and what that compares in two bytes each.
/// </summary>
public static class TableCode
{
    public const int LastArgument = 220;
    public const int Wide = 221, FirstOfWide = 222;
    public const int BitsOff = 222, BitsOn = 223, Special = 224, FirstOr = 225, LastOr = 228, Place = 231, People = 232, TakeItem = 233,
        SetVariable = 234, SetFlag = 235, Parameters = 236, IsCharacter = 237, IsPartner = 238, HasItem = 239, FirstFlag = 240, LastFlag = 245,
        LastVariable = 251, FlagsOff = 252, FlagsOn = 253, End = 254, Record = 255;
}

/// <summary>Kinds of tables (makFlg).</summary>
file static class TableKind
{
    public const int Messages = 0, People = 1, Events = 2;
}

/// <summary>Tables of a map's script: records that hold while their conditions do, and what they do then.</summary>
public partial class gameSystem
{
    /// <summary>How a record fares while its codes are read.</summary>
    struct RecordMatch
    {
        public bool Holds, HoldsAnyway, IsForced;

        public readonly bool IsMatch => Holds || HoldsAnyway;
    }

    /// <summary>The first record that fits; -1 for none. Those of kind 1 (makFlg) fill lists in its place.</summary>
    public int scr_action_chk(GameLib app, int start_idx, int base_size, int makFlg)
        => scr_action_chk_sub(app, start_idx, base_size, makFlg, 0);

    /// <summary>The same; with chk_mode it only looks and begins nothing.</summary>
    public int scr_action_chk_sub(GameLib app, int start_idx, int base_size, int makFlg, int chk_mode)
    {
        app.set_par_flg = app.makFlgCnt = app.makSprCnt = 0;
        app.makWorpCnt = app.makObjCnt = app.makMstCnt = 0;
        var (at, isFiltered) = (start_idx, false);
        if (makFlg == TableKind.Events)
        {
            at = (ushort)app.scr_hensu[Hensu.EventScanNext];
            app.scr_hensu[Hensu.EventKind] = 0;
            isFiltered = app.scr_hensu[Hensu.EventPartner] is var partner && partner != app.plyIdx && partner != GameLib.Nobody;
        }
        else if (makFlg == TableKind.People)
        {
            (app.makChrOfsCnt, app.mereThingCnt) = (0, 0);
            (app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y)
                = (app.scr_min_base_x, app.scr_min_base_y, app.scr_max_base_x, app.scr_max_base_y);
        }
        if (at <= 0 || get_byte_code(app, at) == TableCode.End)
        {
            if (makFlg == TableKind.Events)
                app.scr_hensu[Hensu.EventScanNext] = 0;
            return makFlg == TableKind.People ? 0 : -1;
        }
        at = ReadAreas(app, at, base_size, makFlg);
        chk_area_move(app, 1, -1, -1);
        while (get_byte_code(app, at) is not TableCode.End)
        {
            var match = new RecordMatch { Holds = true };
            var isShut = get_byte_code(app, at + 1) == EventKind.Box && app.scr_flg[Flg.BoxCheck] != 0;
            var isRecord = get_byte_code(app, at) is TableCode.Record or TableCode.Special;
            var end = !isRecord ? -1 : ReadCodes(app, at + base_size, isActing: chk_mode == 0 && !isShut, chk_mode != 0, ref match);
            if (end == -1)
            {
                Log.Once($"{ScriptTitle(app)} has a broken table at {start_idx}: its record at {at}");
                return makFlg == TableKind.People ? 0 : -1;
            }
            var holds = match.IsMatch && (!isFiltered || match.IsForced);
            if (makFlg == TableKind.People)
                ListRecord(app, at, holds);
            else
            {
                if (makFlg == TableKind.Events && (holds || get_byte_code(app, end) == TableCode.End))
                    app.scr_hensu[Hensu.EventScanNext] = (short)end;
                if (holds)
                    return at;
            }
            at = end;
        }
        return makFlg == TableKind.People ? 0 : -1;
    }

    /// <summary>Areas that are shown elsewhere on the map stand before the people. Answers the first record behind them.</summary>
    int ReadAreas(GameLib app, int at, int length, int kind)
    {
        for (; getScrShortData(app, at) == 0xFFFF; at += length)
        {
            if (kind != TableKind.People)
                continue;
            if (app.makChrOfsCnt >= app.makMapOfsSX.Length)
            {
                Log.Once($"{ScriptTitle(app)} has more than {app.makMapOfsSX.Length} areas that are shown elsewhere");
                continue;
            }
            var area = app.makChrOfsCnt++;
            int x = getScrShortData(app, at + 4), y = getScrShortData(app, at + 6);
            (app.makMapOfsSX[area], app.makMapOfsSY[area]) = ((short)x, (short)y);
            (app.makMapOfsSZX[area], app.makMapOfsSZY[area]) = ((short)get_byte_code(app, at + 8), (short)get_byte_code(app, at + 9));
            app.makMapOfsADDX[area] = (short)(getScrShortData(app, at + 10) - x);
            app.makMapOfsADDY[area] = (short)(getScrShortData(app, at + 12) - y);
            (app.makMapOfsADDAREAX[area], app.makMapOfsADDAREAY[area]) = ((short)get_byte_code(app, at + 14), (short)get_byte_code(app, at + 15));
        }
        return at;
    }

    /// <summary>Keeps where a person, loose picture or way out is described; 0 while it is not there.</summary>
    void ListRecord(GameLib app, int at, bool holds)
    {
        const int LoosePicture = 0xE, WayOut = 0xD;
        var kinds = get_byte_code(app, at + 3);
        var entry = holds ? at : 0;
        if (get_byte_code(app, at) == TableCode.Special && kinds >> 4 == WayOut)
            Append(app.makWorpIdx, ref app.makWorpCnt);
        else if (get_byte_code(app, at) == TableCode.Special && kinds >> 4 == MereThing.Kind)
            Append(app.mereThings, ref app.mereThingCnt);
        else if (get_byte_code(app, at) == TableCode.Special)
            return;
        else if (kinds >> 4 == MereThing.Kind)
        {
            entry = MereThing.IsPlace;
            AppendShort(app.makFlgIdx, ref app.makFlgCnt);
        }
        else if ((kinds & 0xF) == LoosePicture)
            AppendShort(app.makSprIdx, ref app.makSprCnt);
        else
            AppendShort(app.makFlgIdx, ref app.makFlgCnt);

        void Append(int[] list, ref int count)
        {
            if (count < list.Length)
                list[count++] = entry;
            else
                Log.Once($"{ScriptTitle(app)} has more than {list.Length} people, pictures or ways out of a kind");
        }

        void AppendShort(int[] list, ref short count)
        {
            int wide = count;
            Append(list, ref wide);
            count = (short)wide;
        }
    }

    /// <summary>Reads what stands behind a record. Answers where the next one begins, -1 when the table is broken.</summary>
    int ReadCodes(GameLib app, int at, bool isActing, bool isOnlyLooking, ref RecordMatch match)
    {
        while (at < app.all_scr_size)
        {
            var code = get_byte_code(app, at);
            if (code is TableCode.Special or TableCode.End or TableCode.Record)
                return at;
            var first = ++at;
            while (at < app.all_scr_size && get_byte_code(app, at) <= TableCode.LastArgument)
                at++;
            var count = at - first;
            if (!AreArguments(app, code, first, count))
                return -1;
            RunCode(app, code, first, count, isActing && match.IsMatch, isOnlyLooking, ref match);
        }
        return -1;
    }

    bool AreArguments(GameLib app, int code, int first, int count) => code switch
    {
        < TableCode.Wide => false,
        TableCode.Wide => count is 3 or 5 && (count == 3) == get_byte_code(app, first) + TableCode.FirstOfWide is TableCode.BitsOff or TableCode.BitsOn or TableCode.IsCharacter,
        TableCode.BitsOff or TableCode.BitsOn or TableCode.FlagsOff or TableCode.FlagsOn => true,
        TableCode.Parameters or TableCode.IsCharacter or TableCode.IsPartner => true,
        TableCode.People => count >= 1,
        TableCode.Place => count == (IsArea(app, first) ? 5 : 3),
        TableCode.HasItem => count is 3 or 4 && get_byte_code(app, first) < GDAT.item_base_tbl.Length,
        _ => count == 2,
    };

    bool IsArea(GameLib app, int at) => (get_byte_code(app, at) & 0xF) == 1;

    void RunCode(GameLib app, int code, int first, int count, bool isActing, bool isOnlyLooking, ref RecordMatch match)
    {
        int one = get_byte_code(app, first), two = get_byte_code(app, first + 1);
        switch (code)
        {
            case TableCode.Wide:
                match.Holds &= IsWideHolding(app, one + TableCode.FirstOfWide, WideNumber(app, first + 1), WideNumber(app, first + 3));
                break;
            case TableCode.BitsOff or TableCode.BitsOn:
                for (var i = 0; i < count; i++)
                    match.Holds &= IsHenBitOn(app, get_byte_code(app, first + i)) == (code == TableCode.BitsOn);
                break;
            case TableCode.FlagsOff or TableCode.FlagsOn:
                for (var i = 0; i < count; i++)
                    match.Holds &= IsTableFlag(app, get_byte_code(app, first + i), code == TableCode.FlagsOn);
                break;
            case >= TableCode.FirstOr and <= TableCode.LastOr:
                if (chk_hensu(app, one, two, code))
                    match.HoldsAnyway = true;
                else
                    match.Holds = false;
                break;
            case TableCode.Place:
                match.Holds &= IsLeaderAt(app, first);
                break;
            case TableCode.People:
                match.IsForced |= one == 0;
                for (var i = 1; isActing && i < count; i++)
                    ShowOrHide(app, one, get_byte_code(app, first + i));
                break;
            case TableCode.TakeItem:
                if (isActing)
                    item_chk(app, one, two);
                break;
            case TableCode.SetVariable:
                if (isActing)
                    (app.scr_hensu[one], app.chrMakChk) = ((short)two, true);
                break;
            case TableCode.SetFlag:
                if (isActing)
                    SetTableFlag(app, one, two);
                break;
            case TableCode.Parameters:
                if (match.IsMatch)
                    TakeParameters(app, first, isOnlyLooking ? 0 : count);
                break;
            case TableCode.IsCharacter:
                match.Holds &= Lists(app, first, count, app.scr_hensu[Hensu.EventCharacter]);
                break;
            case TableCode.IsPartner:
                match.Holds &= Lists(app, first, count, app.scr_hensu[Hensu.EventPartner]);
                match.IsForced = true;
                break;
            case TableCode.HasItem:
                match.Holds &= chk_data(app, GDAT.item_base_tbl[one] + two, get_byte_code(app, first + 2), count > 3 ? get_byte_code(app, first + 3) : 1);
                break;
            case >= TableCode.FirstFlag and <= TableCode.LastFlag:
                match.Holds &= chk_flg(app, one, two, code);
                break;
            default:
                match.Holds &= chk_hensu(app, one, two, code);
                break;
        }
    }

    /// <summary>A bit, or a comparison of a flag or a variable.</summary>
    bool IsWideHolding(GameLib app, int code, int number, int value) => code switch
    {
        TableCode.BitsOff or TableCode.BitsOn => IsHenBitOn(app, number) == (code == TableCode.BitsOn),
        TableCode.IsCharacter => NumberInTalks(app, app.scr_hensu[Hensu.EventCharacter]) == number,
        >= TableCode.FirstFlag and <= TableCode.LastFlag => number < GameLib.FlagByteCount && chk_flg(app, number, value, code),
        _ => number < GameLib.VariableCount && chk_hensu(app, number, value, code),
    };

    int WideNumber(GameLib app, int at) => get_byte_code(app, at) * (TableCode.LastArgument + 1) + get_byte_code(app, at + 1);

    bool Lists(GameLib app, int first, int count, int number)
    {
        for (var i = 0; i < count; i++)
            if (get_byte_code(app, first + i) == number)
                return true;
        return false;
    }

    /// <summary>A flag that belongs to each leader is asked for the one who leads; those of parked vehicles are kept with the world.</summary>
    bool IsTableFlag(GameLib app, int flag, bool isOn) => flag switch
    {
        Flg.ShipParked => world_flg_ride_map_get(app, 1) == (isOn ? 1 : 0),
        Flg.AirshipParked => world_flg_ride_map_get(app, 2) == (isOn ? 1 : 0),
        Flg.ThirdVehicleParked => world_flg_ride_map_get(app, 3) == (isOn ? 1 : 0),
        >= Flg.CharacterBits and < Flg.LeaderBit when isOn => bflg_chk(app, flag, app.scr_flg[Flg.LeaderBit] & 7) != 0,
        _ => app.scr_flg[flag] == (isOn ? 1 : 0),
    };

    void SetTableFlag(GameLib app, int flag, int value)
    {
        if (flag is >= Flg.CharacterBits and < Flg.LeaderBit)
            bflg_set(app, flag, app.scr_flg[Flg.LeaderBit] & 7, value != 0 ? 1 : 0);
        else
            app.scr_flg[flag] = (sbyte)value;
        app.chrMakChk = true;
    }

    /// <summary>In an area of cells, or exactly on one.</summary>
    bool IsLeaderAt(GameLib app, int first)
    {
        int x = app.scr_hensu[Hensu.LeaderX], y = app.scr_hensu[Hensu.LeaderY];
        int left = Pixels(1), top = Pixels(2);
        return IsArea(app, first) ? x >= left && x <= left + Pixels(3) && y >= top && y <= top + Pixels(4) : x == left && y == top;

        int Pixels(int argument) => get_byte_code(app, first + argument) * GameLib.CellSize;
    }

    void ShowOrHide(GameLib app, int how, int num)
    {
        const int Show = 0, Hide = 1, ComeBack = 2, Away = ChrFlg.NoArrival | ChrFlg.Idle | ChrFlg.FixedFacing;
        switch (how)
        {
            case Show:
                app.gchr_flg[num] &= ~ChrFlg.Hidden;
                gchr_Reset(app, num);
                chr_idx_search(app, num, app.gchr_x[num], app.gchr_y[num], 0);
                app.map_rewrite_flg = 1;
                break;
            case Hide:
                app.gchr_flg[num] |= Away;
                break;
            case ComeBack:
                app.gchr_flg[num] &= ~Away;
                break;
        }
    }

    void TakeParameters(GameLib app, int first, int count)
    {
        (app.makParCnt, app.set_par_flg) = (0, 1);
        for (var i = 0; i < Math.Min(count, app.makParDat.Length); i++)
            app.makParDat[app.makParCnt++] = get_byte_code(app, first + i);
    }
}
