using GDATA;

file static class Boost
{
    /// <summary>Each boost is an item, too: for its name and what it does.</summary>
    public const int FirstItem = 523;
}

/// <summary>The secret room: boosts that are bought in levels and set as one likes. All games share them, in the system record.</summary>
public partial class gameSystem
{
    public int GetHimituMax() => himitu_price_tbl.Length;
    public string GetHimituName(GameLib app, int idx) => GetItemName(app, Boost.FirstItem + idx);

    /// <summary>What it does, in three lines; as many as there are.</summary>
    public string[] GetHimituSetumei(GameLib app, int idx) => Array.ConvertAll(GetItemDescription(app, Boost.FirstItem + idx), static line => line ?? "");
    public string[] GetHimituDescription(GameLib app, int himituID)
        => Array.ConvertAll(ITEMSTR.ISTR.item_setumei_tbl[Boost.FirstItem + himituID], line => get_pname_chg(app, line));

    /// <summary>What the room is.</summary>
    public string[] GetHimituHelpText() => GDAT.himitu_setumei_tbl;

    // Levels and settings. 0 is off; a setting goes up to the level that was bought

    /// <summary>How many settings there are, and the highest of them.</summary>
    public int GetHimituValueMax(int himituID) => himitu_button_text_tbl[himituID].Length;
    public int GetHimituLvMax(int idx) => GetHimituValueMax(idx) - 1;

    public int GetHimituLv(GameLib app, int himituID) => LevelIn(app, himitu_open_tbl, himituID);
    public int GetHimituLvNum(GameLib app, int idx) => GetHimituLv(app, idx);
    public int GetHimituValue(GameLib app, int himituID) => LevelIn(app, himitu_save_tbl, himituID);

    /// <summary>A damaged record may hold levels that there are not.</summary>
    int LevelIn(GameLib app, int[] places, int boost) => Math.Clamp((int)app.sys_save[places[boost]], 0, GetHimituLvMax(boost));

    public int GetHimituPrice(int himituID) => himitu_price_tbl[himituID];
    public void SetHimituLv(GameLib app, int himituID, int value) => KeepBoost(app, himitu_open_tbl[himituID], value);
    public void SetHimituValue(GameLib app, int himituID, int value) => KeepBoost(app, himitu_save_tbl[himituID], value);

    void KeepBoost(GameLib app, int place, int value)
    {
        app.sys_save[place] = (sbyte)value;
        SaveSystemRecord(app);
    }

    /// <summary>The next setting; off after the last.</summary>
    public void SetHimituNum(GameLib app, int index)
    {
        var now = GetHimituValue(app, index);
        var next = now < GetHimituLv(app, index) ? now + 1 : 0;
        if (next != now)
            SetHimituValue(app, index, next);
    }

    /// <summary>What a boost adds at its setting, in percent.</summary>
    public int CheatValueGet(GameLib app, int cheatID) => GetHimituValue(app, cheatID) * himitu_value_tbl[cheatID];

    // Buying

    /// <summary>The setting.</summary>
    public string GetHimituOpenButtonText(GameLib app, int idx) => himitu_button_text_tbl[idx][GetHimituValue(app, idx)];

    /// <summary>The price, or that all is bought.</summary>
    public string GetHimituStrButtonText(GameLib app, int himituID)
        => GetHimituLv(app, himituID) == GetHimituLvMax(himituID) ? "解放済み" : $"{GetHimituPrice(himituID)}";

    /// <summary>A level can be paid.</summary>
    public bool ChkADPNum(GameLib app, int idx) => kakin_dat_get(app) >= GetHimituPrice(idx);

    /// <summary>Levels that can be bought now.</summary>
    public int GetHimituBuyNumMax(GameLib app, int idx)
        => Math.Min(GetHimituLvMax(idx) - GetHimituLv(app, idx), kakin_dat_get(app) / GetHimituPrice(idx));

    /// <summary>The most that the dialog offers.</summary>
    public int GetOpenMax(GameLib app, int index) => Math.Max(GetHimituBuyNumMax(app, index), 1);

    /// <summary>Buys levels and sets the boost to the highest. Nothing happens where they cannot be paid.</summary>
    public void SetHimituOpen(GameLib app, int index, int num)
    {
        if (num < 1 || num > GetHimituBuyNumMax(app, index))
            return;
        var level = GetHimituLv(app, index) + num;
        SetHimituLv(app, index, level);
        SetHimituValue(app, index, level);
        kakin_dat_add(app, -num * GetHimituPrice(index), 1);
        kakin_game_save(app);
    }
}
