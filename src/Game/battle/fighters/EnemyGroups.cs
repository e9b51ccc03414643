using GDATA;

/// <summary>Which enemies come: groups below BtlGroup.FirstFixed are drawn, the others are as they are written.</summary>
public partial class gameSystem
{
    /// <summary>No enemies.</summary>
    public void BtlEmyDatainit(GameLib app)
    {
        Array.Fill(app.now_monster_group_tbl, (short)-1);
        Array.Fill(app.mon_set_area_tbl, (short)-1);
        Array.Clear(app.mst_no_keep_tbl);
        app.mst_no_keep_tbl_idx = 0;
    }

    /// <summary>Draws the enemies of a group. There is nobody in a group that does not exist.</summary>
    public void BtlEmyGroupSet(GameLib app, int tbl_idx)
    {
        Array.Fill(app.now_monster_group_tbl, (short)-1);
        if ((uint)tbl_idx >= (uint)GDAT.monster_group_tbl.Length)
            return;
        if (tbl_idx >= BtlGroup.FirstFixed)
        {
            var row = GDAT.monster_group_tbl[tbl_idx];
            row.AsSpan(0, Math.Min(row.Length, GameLib.BattleSide)).CopyTo(app.now_monster_group_tbl);
            return;
        }
        var count = DrawGroup(app, tbl_idx);
        count = AddRareEnemies(app, count);
        if (count >= 2)
            SortGroup(app, count);
    }

    /// <summary>Draws enemies until they take as much room as the group is to take.</summary>
    int DrawGroup(GameLib app, int group)
    {
        const int Least = 4, Most = 5, Limited = 6, Limit = 7;
        const int Tries = 201;
        var row = GDAT.monster_group_tbl[group];
        var room = row[Least] == row[Most] ? row[Least] : row[Least] + srnd(app) % (row[Most] - row[Least] + 1);
        var isLimited = row[Limited] != -1 && row[Limit] != -1;
        app.mst_no_keep_tbl_idx = 0;
        int count = 0, ofLimited = 0;
        float taken = 0;
        for (var i = 0; i < Tries && (int)taken < room && count < GameLib.BattleSide; i++)
        {
            var enemy = BtlEmyNoGet(app, group);
            if (enemy == -1 || isLimited && enemy == row[Limited] && ofLimited++ >= row[Limit])
                continue;
            app.now_monster_group_tbl[count++] = (short)enemy;
            if (!IsBtlEmyKeepSet(app, enemy))
                app.mst_no_keep_tbl[app.mst_no_keep_tbl_idx++] = (short)enemy;
            taken += BtlEmyAreaScoreGet(app, enemy);
        }
        if ((int)taken < room && count < GameLib.BattleSide)
            app.now_monster_group_tbl[count++] = 0;
        return count;
    }

    int AddRareEnemies(GameLib app, int count)
    {
        const int MostKinds = 3, Percent = 10;
        if (count is < 2 or >= GameLib.BattleSide || app.mst_no_keep_tbl_idx > MostKinds || haichi_metal_idx(app, 0) is not (>= 0 and var rare))
            return count;
        for (var i = 0; i < app.emy_metal_num; i++)
            if (srnd(app) % 100 < Percent && count < GameLib.BattleSide)
            {
                app.now_monster_group_tbl[count++] = (short)(BoxEnemy.First + rare);
                app.mst_no_keep_tbl_idx++;
            }
        return count;
    }

    /// <summary>Large ones are placed first, as long as there is room. Of several that take a square one stays.</summary>
    void SortGroup(GameLib app, int count)
    {
        ReadOnlySpan<int> order = [EnemySize.All, EnemySize.Column, EnemySize.Square2, EnemySize.Square, EnemySize.Beside, EnemySize.One];
        Span<short> sorted = stackalloc short[GameLib.BattleSide];
        var group = app.now_monster_group_tbl.AsSpan();
        var last = 0;
        foreach (var size in order)
        {
            var first = last;
            foreach (var enemy in group[..count])
                if (OrderOf(SizeOf(enemy)) == size)
                    sorted[last++] = enemy;
            if (size != EnemySize.Square || last - first < 2)
                continue;
            sorted[first] = sorted[first + srnd(app) % (last - first)];
            last = first + 1;
        }
        group.Fill(-1);
        sorted[..last].CopyTo(group);

        static int OrderOf(int size) => size switch
        {
            EnemySize.Row => EnemySize.Column,
            EnemySize.Behind => EnemySize.Beside,
            EnemySize.All or EnemySize.Column or EnemySize.Square or EnemySize.Square2 or EnemySize.Beside => size,
            _ => EnemySize.One,
        };
    }

    static int SizeOf(int enemy) => (uint)enemy < (uint)GDAT.monster_dat_tbl2.Length ? GDAT.monster_dat_tbl2[enemy][EnemyColumn.Size] : EnemySize.One;

    /// <summary>One of a group, by chance.</summary>
    public int BtlEmyNoGet(GameLib app, int tbl_idx)
        => GDAT.monster_group_tbl[tbl_idx][(srnd(app) % 100) switch { < 40 => 0, < 70 => 1, < 90 => 2, _ => 3 }];

    /// <summary>How much room an enemy takes.</summary>
    public float BtlEmyAreaScoreGet(GameLib app, int monNo) => SizeOf(monNo) switch
    {
        EnemySize.All => 9,
        EnemySize.Square => 4,
        EnemySize.Row or EnemySize.Column => 3,
        EnemySize.Beside or EnemySize.Behind => 2,
        _ => 1,
    };

    /// <summary>It was drawn already.</summary>
    public bool IsBtlEmyKeepSet(GameLib app, int monNo) => app.mst_no_keep_tbl.AsSpan(0, app.mst_no_keep_tbl_idx).Contains((short)monNo);

    /// <summary>The enemies' names.</summary>
    public void BtlEmyNameSet(GameLib app, int tbl_idx)
    {
        var row = 0;
        foreach (var enemy in app.now_monster_group_tbl)
            if (enemy >= 0)
                app.btl_emy_name[row++] = get_pname_chg(app, MENUSTR.MSTR.monster_name_tbl[enemy]);
    }
}
