using Valtena.Engine;

/// <summary>A fighter's values as somebody sees and changes them who balances fights. DEF_ are those that it had when it was made.</summary>
public sealed class BtlData
{
    public string NAME = "名前なし";
    public int HP, HPMAX, MP, MPMAX, ATK, DEF, MATK, MDEF, SPD, STR, VIT, INT, MVIT;
    public int DEF_ATK, DEF_DEF, DEF_MATK, DEF_MDEF, DEF_SPD;

    public BtlData() { }

    public BtlData(string name, int hp, int hp_max, int mp, int mp_max, int atk, int def, int matk, int mdef, int spd, int str, int vit, int mnd, int mvit)
    {
        (NAME, HP, HPMAX, MP, MPMAX) = (name, hp, hp_max, mp, mp_max);
        (ATK, DEF, MATK, MDEF, SPD) = (DEF_ATK, DEF_DEF, DEF_MATK, DEF_MDEF, DEF_SPD) = (atk, def, matk, mdef, spd);
        (STR, VIT, INT, MVIT) = (str, vit, mnd, mvit);
    }
}

/// <summary>
/// What stands between a fight and those who look at its values: each side tells by a flag that it has something new, and whoever fetches it
/// lowers the flag.
/// </summary>
public sealed class test_btl_state : Component
{
    public readonly List<BtlData> dataList = [], dataListEmy = [];

    /// <summary>The party's values have changed, and the enemies'.</summary>
    public bool readFlg { get; set; }
    public bool readEmyFlg { get; set; }

    /// <summary>The changed values are to count in the fight; those of the beginning are to come back.</summary>
    public bool writeFlg { get; set; }
    public bool resetFlg { get; set; }

    /// <summary>A new fight.</summary>
    public void Init()
    {
        dataList.Clear();
        dataListEmy.Clear();
        (readFlg, readEmyFlg) = (false, true);
    }

    /// <summary>One more fighter, an enemy when bit 0 of emyFlg is set.</summary>
    public void InitState(
        string name, int hp, int hp_max, int mp, int mp_max, int atk, int def, int matk, int mdef, int spd, int str, int vit, int mnd, int mvit, int emyFlg)
        => ((emyFlg & 1) != 0 ? dataListEmy : dataList).Add(new(name, hp, hp_max, mp, mp_max, atk, def, matk, mdef, spd, str, vit, mnd, mvit));

    /// <summary>What a member is like now.</summary>
    public void DataUpdate(string name, int hp, int mp, int atk, int def, int matk, int mdef, int spd)
    {
        if (dataList.Find(member => member.NAME == name) is { } data)
            (data.HP, data.MP, data.ATK, data.DEF, data.MATK, data.MDEF, data.SPD) = (hp, mp, atk, def, matk, mdef, spd);
        readFlg = true;
    }

    public BtlData[] GetData()
    {
        writeFlg = false;
        return [.. dataList];
    }

    public BtlData[] GetResetData()
    {
        resetFlg = false;
        return [.. dataList];
    }

    /// <summary>Null without any enemy.</summary>
    public BtlData[]? GetEmyData()
    {
        if (dataListEmy.Count == 0)
            return null;
        readEmyFlg = false;
        return [.. dataListEmy];
    }

    public void OnButtonClickWrite() => writeFlg = true;

    public void OnButtonClickReset() => resetFlg = true;
}

/// <summary>Loose values for whoever tries something.</summary>
public sealed class test_dat : Component
{
    public string[] data = [];
    public float[] f_data = [];
    public Color[] col = [];
}

/// <summary>Which calculations of a fight somebody wants to follow: what is dealt and how it comes about, changed values, spoils, costs.</summary>
public sealed class TLogData
{
    public bool NorAtkDam, SklAddPara, SklAtkPow, SklAtkDam, Critical, Miss, StatChg, DropRnd, RenkeiRnd, Damage, Shouhi, Handou;
}

public sealed class test_log : Component
{
    public TLogData tlog_dat = new();
}
