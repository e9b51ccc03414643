using GDATA;
using QUESTDATA;

/// <summary>Bytes by which tables and commands name a comparison.</summary>
public static class ScriptComparison
{
    // Flags
    public const int FlagUnequal = 240, FlagEqual = 241, FlagLess = 242, FlagGreater = 243, FlagAtMost = 244, FlagAtLeast = 245;

    // Variables. Two bytes mean the same; they differ in tables
    public const int AtMost = 225, AtLeast = 226, Unequal = 227, Equal = 228, OtherDigit = 229, SameDigit = 230;
    public const int Unequal2 = 246, Equal2 = 247, Less = 248, Greater = 249, AtMost2 = 250, AtLeast2 = 251;
}

/// <summary>What a condition of the world map, or of a scene that begins by itself, looks at (Command).</summary>
public static class SceneCondition
{
    public const int VariableFrom = 512, VariableIs = 1024, VariableUpTo = 2048, FlagOff = 4096, FlagOn = 8192, ItemsFrom = 16384;
    public const int FlagFrom = FlagOff | VariableFrom, FlagIs = FlagOff | VariableIs, FlagUpTo = FlagOff | VariableUpTo, BitOff = 1, BitOn = 2;
}

/// <summary>Variables that are reckoned when somebody asks.</summary>
file static class Reckoned
{
    public const int SystemBytes = 170, FirstSystemByte = 344, SystemByteCount = 4;
}

/// <summary>What scripts and their tables can ask.</summary>
public partial class gameSystem
{
    // Flags and variables. mode is the byte of the comparison.

    public bool chk_flg(GameLib app, int flg_no, int num, int mode)
    {
        var flag = flg_chk_data_get(app, flg_no, num);
        return mode switch
        {
            ScriptComparison.FlagUnequal => flag != num,
            ScriptComparison.FlagEqual => flag == num,
            ScriptComparison.FlagLess => flag < num,
            ScriptComparison.FlagGreater => flag > num,
            ScriptComparison.FlagAtMost => flag <= num,
            ScriptComparison.FlagAtLeast => flag >= num,
            _ => false,
        };
    }

    public int flg_chk_data_get(GameLib app, int flg_no, int num) => app.scr_flg[flg_no];

    public bool chk_hensu(GameLib app, int hensu_no, int num, int mode)
    {
        var value = hensu_chk_data_get(app, hensu_no, num);
        return mode switch
        {
            ScriptComparison.AtMost or ScriptComparison.AtMost2 => value <= num,
            ScriptComparison.AtLeast or ScriptComparison.AtLeast2 => value >= num,
            ScriptComparison.Unequal or ScriptComparison.Unequal2 => value != num,
            ScriptComparison.Equal or ScriptComparison.Equal2 => value == num,
            ScriptComparison.Less => value < num,
            ScriptComparison.Greater => value > num,
            ScriptComparison.SameDigit => HasDigitOf(value, num),
            ScriptComparison.OtherDigit => !HasDigitOf(value, num),
            _ => false,
        };
    }

    /// <summary>300 asks whether the hundreds are 3: only the lowest digit counts that is not 0.</summary>
    static bool HasDigitOf(int value, int num)
    {
        var place = 1;
        while (num / place % 10 == 0 && place < 10001)
            place *= 10;
        return value / place % 10 == num / place % 10;
    }

    /// <summary>A variable, or what is reckoned in its place.</summary>
    public int hensu_chk_data_get(GameLib app, int hensu_no, int num)
    {
        switch (hensu_no)
        {
            case 25 or 37 or 38 or 447:
                return 0;
            case Hensu.One34:
                return 1;
            case >= Reckoned.SystemBytes and < Reckoned.SystemBytes + Reckoned.SystemByteCount:
                return app.sys_save[hensu_no - Reckoned.SystemBytes + Reckoned.FirstSystemByte];
            case Hensu.Member:
                return app.scr_hensu.AsSpan(Hensu.Party, Hensu.PartySlots).Contains((short)num) ? num : -1;
            case Hensu.WalkFacing:
                var facing = app.gchr_muki[app.plyIdx];
                return app.scr_hensu[hensu_no] == facing ? facing : (byte)facing;
            case Hensu.GuildCoins:
                return sint_get(app, app.scr_hensu, hensu_no);
            case Hensu.PartySize:
                return get_party_cnt(app);
            default:
                return app.scr_hensu[hensu_no];
        }
    }

    /// <summary>A condition on a variable, a flag or an item; true for an unknown kind.</summary>
    public bool IsEnableCommand(GameLib app, int cmd, int num, int dat) => cmd switch
    {
        SceneCondition.VariableFrom => hensu_chk_data_get(app, num, dat) >= dat,
        SceneCondition.VariableIs => hensu_chk_data_get(app, num, dat) == dat,
        SceneCondition.VariableUpTo => hensu_chk_data_get(app, num, dat) <= dat,
        SceneCondition.FlagOff => app.scr_flg[num] == 0,
        SceneCondition.FlagOn => app.scr_flg[num] != 0,
        SceneCondition.FlagFrom => app.scr_flg[num] >= dat,
        SceneCondition.FlagIs => app.scr_flg[num] == dat,
        SceneCondition.FlagUpTo => app.scr_flg[num] <= dat,
        SceneCondition.BitOff => IsHenBitOff(app, num),
        SceneCondition.BitOn => IsHenBitOn(app, num),
        SceneCondition.ItemsFrom => get_have_item_num(app, num, 0) >= dat,
        _ => true,
    };

    public bool IsEnableCommandData(GameLib app, QDAT.CommandData[]? table)
    {
        foreach (var condition in table ?? [])
            if (!IsEnableCommand(app, condition.Command, condition.WorkNum, condition.WorkDat))
                return false;
        return true;
    }

    /// <summary>Throws the dice for the random variable, when a range was set.</summary>
    public void hen_calc_chk(GameLib app, int idx)
    {
        var range = app.scr_hensu[Hensu.RandomRange];
        if (idx != Hensu.Random || range == 0)
            return;
        app.scr_hensu[Hensu.Random] = (short)(srnd(app) % range);
        app.scr_hensu[Hensu.RandomRange] = 0;
    }

    public int get_party_cnt(GameLib app) => player_num_get(app, 0, -1);

    /// <summary>So many of an item can be taken.</summary>
    public bool chk_data(GameLib app, int chk_code, int param, int cnt)
    {
        const int IsThere = 2;
        app.item_chk_cnt = cnt;
        return param == item_chk(app, chk_code, IsThere);
    }

    /// <summary>A condition by its name. Mind: true when it does NOT hold, for callers skip on it.</summary>
    public bool ScrIfChk(GameLib app, string str, int dat1, int dat2, int dat3)
    {
        return str switch
        {
            "FON" => (Flag() & 1) == 0,
            "FOF" or "FOFF" => (Flag() & 1) != 0,
            "FEQ" => Flag() != dat2,
            "FDE" or "FGE" => Flag() < dat2,
            "FSE" or "FLE" => Flag() > dat2,
            "HEQ" => Variable() != dat2,
            "HNE" => Variable() == dat2,
            "HDE" or "HGE" => Variable() < dat2,
            "HSE" or "HLE" => Variable() > dat2,
            "HBON" => IsHenBitOff(app, dat1),
            "HBOFF" => IsHenBitOn(app, dat1),
            "IEQ2" => WithWorn() != dat3,
            "IDE2" => WithWorn() < dat3,
            "ISE2" => WithWorn() > dat3,
            "IEQ" => Held() != dat3,
            "IDE" or "IGE" => Held() < dat3,
            "ISE" or "ILE" => Held() > dat3,
            "GEQ" => Gold() != dat1,
            "GDE" or "GGE" => Gold() < dat1,
            "GSE" or "GLE" => Gold() > dat1,
            "SKLCHK" => !IsSkillMaster(app, dat1, dat2),
            _ => false,
        };

        // A number that no flag or variable has is always 0.
        int Flag() => (uint)dat1 < (uint)app.scr_flg.Length ? app.scr_flg[dat1] : 0;

        int Variable()
        {
            hen_calc_chk(app, dat1);
            return (uint)dat1 < (uint)app.scr_hensu.Length ? hensu_chk_data_get(app, dat1, dat2) : 0;
        }

        int Item() => GDAT.item_base_tbl[dat1] + dat2;
        int WithWorn() => get_have_item_num(app, Item(), 0);
        int Held() => item_get(app, Item());
        int Gold() => sint_get(app, app.scr_hensu, Hensu.Gold);
    }

    // Names are compared without making new texts

    public void StrCmpSet(GameLib app, string str)
    {
        app.cmpChkStr.Clear().Append(str);
        app.cmpChkStrCapacity = app.cmpChkStr.Capacity;
    }

    public bool StrCmp(GameLib app, string str) => app.cmpChkStr.Equals(str);

    public bool IsSkillMaster(GameLib app, int chr, int skillID)
        => sint_bit_get(app, app.scr_hensu, Hensu.Skills + Hensu.SkillsLength * chr, Hensu.SkillsLength, skillID + 1) != 0;

    // The story's own switches
    public int GetHenBit(GameLib app, int bitID) => PlaceMemory.IsBit(bitID)
        ? sint_bit_get(app, app.scr_hensu, Hensu.PlaceBits, Hensu.PlaceBitsLength, bitID - PlaceMemory.BitsPerMap + 1)
        : sint_bit_get(app, app.scr_hensu, Hensu.ScriptBits, Hensu.ScriptBitsLength, bitID + 1);
    public bool IsHenBitOn(GameLib app, int bitID) => GetHenBit(app, bitID) != 0;
    public bool IsHenBitOff(GameLib app, int bitID) => GetHenBit(app, bitID) == 0;
    public bool IsHenBitEqual(GameLib app, int bitID, int chkNum) => GetHenBit(app, bitID) == chkNum;
    public void HenBitOn(GameLib app, int bitID) => SetHenBit(app, bitID, 1);
    public void HenBitOff(GameLib app, int bitID) => SetHenBit(app, bitID, 0);

    static void SetHenBit(GameLib app, int bitID, int set)
    {
        if (PlaceMemory.IsBit(bitID))
            sint_bit_set(app, app.scr_hensu, Hensu.PlaceBits, Hensu.PlaceBitsLength, bitID - PlaceMemory.BitsPerMap + 1, set);
        else
            sint_bit_set(app, app.scr_hensu, Hensu.ScriptBits, Hensu.ScriptBitsLength, bitID + 1, set);
    }
}
