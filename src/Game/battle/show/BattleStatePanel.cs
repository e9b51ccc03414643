using Valtena.Engine;

/// <summary>What the panel shows of a fighter. The values with DEF_ are those that a reset gives back.</summary>
public sealed class BtlData(
    string name, int hp, int hp_max, int mp, int mp_max, int atk, int def, int matk, int mdef, int spd, int str, int vit, int mnd, int mvit)
{
    public string NAME = name;
    public int HP = hp, HPMAX = hp_max, MP = mp, MPMAX = mp_max;
    public int ATK = atk, DEF = def, MATK = matk, MDEF = mdef, SPD = spd;
    public int STR = str, VIT = vit, INT = mnd, MVIT = mvit;
    public int DEF_ATK = atk, DEF_DEF = def, DEF_MATK = matk, DEF_MDEF = mdef, DEF_SPD = spd;

    public BtlData() : this("名前なし", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0) { }
}

/// <summary>
/// For developers: shows the fighters' values and lets them be changed. The flags are a handshake: whoever brings data sets
/// readFlg or readEmyFlg, whoever takes them asks for writeFlg and resetFlg.
/// </summary>
public sealed class test_btl_state : Component
{
    public List<BtlData> dataList = [], dataListEmy = [];

    public bool readFlg { get; set; }
    public bool writeFlg { get; set; }
    public bool resetFlg { get; set; }
    public bool readEmyFlg { get; set; }

    /// <summary>A new battle.</summary>
    public void Init()
    {
        dataList.Clear();
        dataListEmy.Clear();
        (readFlg, readEmyFlg) = (false, true);
    }

    /// <summary>Adds a fighter; bit 0 of emyFlg: an enemy.</summary>
    public void InitState(string name, int hp, int hp_max, int mp, int mp_max, int atk, int def, int matk, int mdef, int spd, int str, int vit, int mnd, int mvit, int emyFlg)
        => ((emyFlg & 1) != 0 ? dataListEmy : dataList).Add(new(name, hp, hp_max, mp, mp_max, atk, def, matk, mdef, spd, str, vit, mnd, mvit));

    /// <summary>New values of a member.</summary>
    public void DataUpdate(string name, int hp, int mp, int atk, int def, int matk, int mdef, int spd)
    {
        if (dataList.Find(data => data.NAME == name) is { } data)
            (data.HP, data.MP, data.ATK, data.DEF, data.MATK, data.MDEF, data.SPD) = (hp, mp, atk, def, matk, mdef, spd);
        readFlg = true;
    }

    /// <summary>The party with what was typed in.</summary>
    public BtlData[] GetData()
    {
        writeFlg = false;
        return [.. dataList];
    }

    /// <summary>The party, to be reset.</summary>
    public BtlData[] GetResetData()
    {
        resetFlg = false;
        return [.. dataList];
    }

    /// <summary>The enemies; null while there are none.</summary>
    public BtlData[]? GetEmyData()
    {
        if (dataListEmy.Count == 0)
            return null;
        readEmyFlg = false;
        return [.. dataListEmy];
    }

    // Its buttons
    public void OnButtonClickWrite() => writeFlg = true;
    public void OnButtonClickReset() => resetFlg = true;
}

/// <summary>Loose data for trying things out.</summary>
public sealed class test_dat : Component
{
    public string[] data = [];
    public float[] f_data = [];
    public Color[] col = [];
}

/// <summary>Which calculations of the battle a developer wants to read about.</summary>
public sealed class TLogData
{
    public bool NorAtkDam, SklAddPara, SklAtkPow, SklAtkDam, Critical, Miss, StatChg, DropRnd, RenkeiRnd, Damage, Shouhi, Handou;
}

public sealed class test_log : Component
{
    public TLogData tlog_dat = new();
}
