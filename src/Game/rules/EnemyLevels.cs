using GDATA;

/// <summary>Columns of emy_stat_tbl, each with a level of its own.</summary>
file static class EnemyStat
{
    public const int Hp = 0, Strength = 1, Mind = 3, Agility = 5, Experience = 6, Count = 8;
}

/// <summary>What enemies can do at a level.</summary>
public partial class gameSystem
{
    /// <summary>Loads the group into the rows of enemies.</summary>
    public void BtlEmySet(GameLib app, int tbl_idx)
    {
        if (app.monster_dat_tbl_stat == null)
            EmyStatusLoad(app);
        var enemy = 0;
        foreach (ref var number in app.now_monster_group_tbl.AsSpan())
        {
            if (number < 0)
                continue;
            if (number >= GDAT.monster_dat_tbl2.Length)
                number = 0;
            var row = app.monster_dat_tbl[enemy];
            for (var column = 0; column < EnemyColumn.Hp; column++)
                row[column] = GDAT.monster_dat_tbl2[number][column];
            if (app.monster_dat_tbl_stat is { } stats && number < stats.Length)
                stats[number].AsSpan(0, Math.Min(stats[number].Length, row.Length - EnemyColumn.Hp)).CopyTo(row.AsSpan(EnemyColumn.Hp));
            app.btl_emy_lv[enemy++] = (short)(row[EnemyColumn.Level] + BtlEmyRandomLvGet(app));
        }
    }

    /// <summary>A parameter (0 hit points ... 6 experience, 7 gold) at a level, of an enemy that has a share of it in percent.</summary>
    public int BtlEmyDataGet(GameLib app, int stat_percent, int lv, int get_mode)
    {
        var table = GDAT.emy_stat_tbl;
        var beyond = lv - table.Length + 1;
        var value = table[Math.Clamp(lv, 0, table.Length - 1)][get_mode] + (beyond > 0 ? (int)(GDAT.emy_lv100_parameter[get_mode] * beyond) : 0);
        return (int)Math.Min(Num.Pct((long)value, stat_percent), int.MaxValue);
    }

    /// <summary>The level for each parameter of an enemy, by difficulty and, in a fight, by its kind.</summary>
    public int[] GetBtlEmyParamLvTbl(GameLib app, int idx, int lv)
    {
        var levels = new int[EnemyStat.Count];
        var difficulty = app.scr_flg[Flg.Difficulty];
        var isArena = app.scr_flg[Flg.ArenaStart] != 0 && difficulty != 0 && !FightRules.Has(app, FightRule.BoxAlone);
        for (var stat = 0; stat < levels.Length; stat++)
            levels[stat] = isArena || difficulty == 0 && stat >= EnemyStat.Experience ? lv : (int)(GDAT.lv_nanido_bai[difficulty] * lv);
        if (!app.battle_flg || (uint)(idx - app.btl_ply_max) >= (uint)app.monster_dat_tbl.Length)
            return levels;
        var size = app.monster_dat_tbl[idx - app.btl_ply_max][EnemyColumn.Size];
        if ((app.btl_chr_flg2[idx] & BtlFlg2.Giant) != 0)
        {
            var (hp, force) = size switch { 0 => (18, 18), 1 or 3 => (20, 12), 2 => (9, 5), 4 => (12, 7), _ => (0, 0) };
            levels[EnemyStat.Hp] += hp;
            levels[EnemyStat.Strength] += force;
            levels[EnemyStat.Mind] += force;
            levels[EnemyStat.Agility] = Math.Max(levels[EnemyStat.Agility] - 8, 0);
        }
        if ((app.btl_chr_flg2[idx] & BtlFlg2.Fleet) != 0)
        {
            levels[EnemyStat.Hp] = Math.Max(levels[EnemyStat.Hp] - 8, 0);
            levels[EnemyStat.Agility] += size is 2 or 4 ? 30 : 18;
        }
        return levels;
    }

    /// <summary>It is only met in the arena.</summary>
    public bool tougijyou_monster_chk(int emy_no) => Array.IndexOf(GDAT.tougijyou_senyou_monster, (short)emy_no) >= 0;

    /// <summary>Its model is shown mirrored.</summary>
    public bool IsBtlDefaultHantenEmy(int model_no) => Array.IndexOf(GDAT.hanten_emy_model_tbl, (short)model_no) >= 0;
}
