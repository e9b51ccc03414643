using GDATA;
using MENUSTR;
using RoREZ.Info;
using zukan_inf;

file static class EnemyRow
{
    // Columns of monster_dat_tbl, in which the enemy that is looked at stands first
    public const int Level = 3, Race = 4, Hp = 6, HasShareOfHp = 9, Experience = 13, Gold = 14, Drops = 15;

    // Parameters of BtlEmyDataGet
    public const int HpParameter = 0, ExperienceParameter = 6, GoldParameter = 7;
}

/// <summary>The bestiary. Numbers of -2 and below are headings of areas (-2 - area).</summary>
public partial class gameSystem
{
    const int FirstHeading = -2;

    // Marks

    /// <summary>It was seen; it was not looked at since.</summary>
    public bool IsZukanDrawFlg(GameLib app, int zukanID) => IsEmyZukanTouroku(app, zukanID);
    public bool IsNewZukan(GameLib app, int zukanID) => IsZukanDrawFlg(app, zukanID) && app.scr_flg[Flg.BestiaryLookedAt + zukanID] == 0;

    /// <summary>Marks it new or read.</summary>
    public void SetZukanNewFlag(GameLib app, int zukanID, bool flag) => app.scr_flg[Flg.BestiaryLookedAt + zukanID] = (sbyte)(flag ? 0 : 1);

    /// <summary>One more was defeated.</summary>
    public void SetZukanKnockOutAddCount(GameLib app, int zukanID)
    {
        const int Most = 99;
        if (app.scr_flg[Flg.MonsterDefeats + zukanID] < Most)
            app.scr_flg[Flg.MonsterDefeats + zukanID]++;
    }

    public int GetZukanKnockOutCount(GameLib app, int zukanID) => 0;

    /// <summary>How many were seen, of how many.</summary>
    public int GetZukanNum(GameLib app, out int max)
    {
        max = 0;
        foreach (var entry in GDAT.mon_zukan_narabi_tbl2)
            max += entry >= 0 ? 1 : 0;
        return get_zukan_num(app, 0);
    }

    // Lists and headings

    /// <summary>All rows in their order. A few enemies come after the end of the story.</summary>
    public List<Zukan.ZukanList> GetZukanList(GameLib app, int tab)
    {
        app.zukanMonDrawFlg = false;
        var rows = new List<Zukan.ZukanList>();
        for (var place = 0; place < GDAT.mon_zukan_narabi_tbl2.Length; place++)
            if (GDAT.mon_zukan_narabi_tbl2[place] is var entry && (app.scr_hensu[Hensu.Clears] != 0 || !GDAT.mon_zukan_add_tbl.Contains(entry)))
                rows.Add(new Zukan.ZukanList(entry, place));
        return rows;
    }

    /// <summary>The area, once it is known.</summary>
    public string GetZukanLabelName(GameLib app, int zukanId, int idx, int tab)
        => tab != 0 ? "未発見の種族" : IsZuaknMapNameDraw(app, zukanId, idx) ? GetZukanMapName(app, zukanId) : "未発見のエリア";

    public string GetZukanMapName(GameLib app, int zukanID) => MSTR.seisoku_point_name[FirstHeading - zukanID];

    /// <summary>The area is known: one of its enemies was seen, and its own condition holds.</summary>
    /// <param name="idx">The place of its heading in the order.</param>
    public bool IsZuaknMapNameDraw(GameLib app, int zukanId, int idx)
    {
        foreach (var entry in GDAT.mon_zukan_narabi_tbl2.AsSpan(idx + 1))
            if (entry <= FirstHeading)
                return false;
            else if (IsZukanDrawFlg(app, entry))
                return IsAreaOpen(app, FirstHeading - zukanId);
        return false;
    }

    bool IsAreaOpen(GameLib app, int area)
    {
        const int MapPoints = 3;
        var (kind, index, least) = (GDAT.mon_zukan_kaihou_tbl[3 * area], GDAT.mon_zukan_kaihou_tbl[3 * area + 1], GDAT.mon_zukan_kaihou_tbl[3 * area + 2]);
        return kind switch
        {
            0 => app.scr_hensu[index] >= least,
            1 => app.scr_flg[index] >= least,
            2 => sint_bit_get(app, app.scr_hensu, Hensu.MapPoints, MapPoints, index + 1) != 0,
            _ => true,
        };
    }

    public bool IsZuaknRaceNameDraw(GameLib app, int idx) => false;

    /// <summary>The mana spots of an area, the last one first: whether each was found.</summary>
    public List<bool> GetVaildManaSpot(GameLib app, int zukanId)
    {
        var area = FirstHeading - zukanId;
        if ((uint)area >= (uint)GDAT.mana_spot_table.Length)
            return [];
        var found = new List<bool>();
        foreach (var spot in GDAT.mana_spot_table[area])
            found.Insert(0, sint_bit_get(app, app.scr_hensu, Hensu.ManaSpots, Hensu.ManaSpotsLength, spot) != 0);
        return found;
    }

    // The enemy that is looked at

    /// <summary>Makes it the present one.</summary>
    public void SetZukanData(GameLib app, int zukanID)
    {
        app.now_monster_group_tbl[0] = (short)zukanID;
        BtlEmySet(app, 0);
    }

    /// <summary>Its name, once it was seen.</summary>
    public string GetZukanEnemyName(GameLib app, int zukanID)
        => IsZukanDrawFlg(app, zukanID) ? get_pname_chg(app, MSTR.monster_name_tbl[zukanID]) : "？？？？？？？？？？？";

    public string GetZukanRace(GameLib app, int zukanID) => GDAT.zokuNameTbl[app.monster_dat_tbl[0][EnemyRow.Race]];

    public int GetZukanHP(GameLib app, int zukanID)
    {
        const int Most = 99_999_999;
        var enemy = app.monster_dat_tbl[0];
        if (enemy[EnemyRow.HasShareOfHp] == -1)
            return enemy[EnemyRow.Hp];
        var level = tougijyou_monster_chk(zukanID) ? enemy[EnemyRow.Level] : GetBtlEmyParamLvTbl(app, 0, enemy[EnemyRow.Level])[EnemyRow.HpParameter];
        return Math.Min(BtlEmyDataGet(app, enemy[EnemyRow.Hp], level, EnemyRow.HpParameter), Most);
    }

    public int GetZukanExp(GameLib app, int zukanID) => Spoils(app, EnemyRow.Experience, EnemyRow.ExperienceParameter);
    public int GetZukanGold(GameLib app, int zukanID) => Spoils(app, EnemyRow.Gold, EnemyRow.GoldParameter);

    /// <summary>Whoever has a share leaves at least 1. The two highest difficulties pay more.</summary>
    int Spoils(GameLib app, int column, int parameter)
    {
        var enemy = app.monster_dat_tbl[0];
        var spoils = BtlEmyDataGet(app, enemy[column], enemy[EnemyRow.Level], parameter);
        if (spoils == 0 && enemy[column] != 0)
            spoils = 1;
        return Num.Pct(spoils, app.scr_flg[Flg.Difficulty] switch { Difficulty.VeryHard => 150, Difficulty.Hard => 125, _ => 100 });
    }

    /// <summary>What it leaves; -1 for nothing.</summary>
    public int GetZukanDropItem(GameLib app, int zukanID, int idx) => app.monster_dat_tbl[0][EnemyRow.Drops + idx];

    public string GetZukanItemText(GameLib app, int zukanID, int mode, int SetKoron)
        => (SetKoron != 0 ? "：" : "") + (GetZukanDropItem(app, zukanID, mode) is not -1 and var item ? GetItemName(app, item) : "なし");

    // It has no rewards
    public List<ZukanRewardItem> SetZukanItem(GameLib app, int idx, int mode, bool all, bool list) => [];
    public List<ZukanRewardItem> RecieveSetZukanItem(GameLib app, int idx, int mode, bool all, bool list) => [];
    public int ZukanRewardListChk(List<ZukanRewardItem> list, int itemNo) => list.FindIndex(reward => reward.itemId == itemNo);

    /// <summary>Monsters of a bestiary page that the player has met. Negative entries of the page are gaps.</summary>
    public static int CountKnownMonsters(GameLib app, ReadOnlySpan<short> page)
    {
        var known = 0;
        foreach (var monster in page)
            if (monster >= 0)
                known += byte_bit_get(app, app.scr_flg, Flg.Bestiary, Flg.BestiaryLength, 2 * monster);
        return known;
    }
}
