using System.Buffers.Binary;
using System.Runtime.InteropServices;
using GDATA;

/// <summary>Makes the enemies of a battle: where they stand, what they are like, what they hold.</summary>
public partial class gameSystem
{
    /// <summary>Makes the enemies. Without any there is no battle.</summary>
    void PhaBtlInitEmyMake(GameLib app, int test)
    {
        int step = app.mayose_btl_chk, group = app.scr_hensu[Hensu.MonsterGroup];
        if (app.mayose_btl_retry_flg && app.mayose_btl_chk_keep >= step)
            for (var enemy = 0; enemy < GameLib.BattleSide; enemy++)
                app.now_monster_group_tbl[enemy] = app.now_monster_group_keep_tbl[enemy, step];
        else if (app.btl_retry_flg == 0)
        {
            BtlEmyDatainit(app);
            BtlEmyGroupSet(app, group);
        }
        BtlEmySet(app, group);
        BtlEmyAreaDataDeleteAll(app);
        var placed = PlaceEnemies(app, group, step);
        BtlEmyNameSet(app, group);
        DecideSkip(app, placed);
        BtlEmyAreaDataDeleteAll(app);
        CreateEnemies(app, group);
        BtlChrCenterBoneTransformIdxSet(app, -1);
        app.gamPha = Pha.BattleScreen;
        if (placed == 0)
        {
            Valtena.Engine.Log.Once($"There are no enemies in group {group}");
            (app.btl_ranaway_flg, app.gamPha) = (true, Pha.BattleResult);
        }
        DrawLoadingSign(app);
    }

    // Places

    /// <summary>Gives each enemy its area. Whoever finds no room stays away. Answers how many there are.</summary>
    int PlaceEnemies(GameLib app, int group, int step)
    {
        var enemies = app.now_monster_group_tbl.AsSpan();
        var all = enemies.Length - enemies.Count((short)-1);
        (app.btl_emy_max_lv, app.big_emy_flg, app.emy_heni_flg) = (0, false, false);
        var enemy = 0;
        for (var entry = 0; entry < enemies.Length; entry++)
        {
            if (enemies[entry] < 0)
                continue;
            var row = app.monster_dat_tbl[enemy];
            var area = group < BtlGroup.FirstFixed ? AreaOfDrawn(app, enemy, step, row[EnemyColumn.Size], all) : GameLib.BattleSide + entry;
            if (area < 0)
            {
                enemies[entry] = -1;
                DropRow(app, enemy);
                continue;
            }
            app.mon_set_area_tbl[enemy] = (short)area;
            app.btl_chr_size[GameLib.BattleSide + enemy] = (short)row[EnemyColumn.Size]; // the next ones must not hide behind it
            BtlEmyAreaDataSet(app, area, GameLib.BattleSide + enemy, row[EnemyColumn.Size]);
            var scale = ScaleOfKind(app, enemy, enemies[entry], step) * BtlEmyDefaultSizeGet(app, enemy, 0) * row[EnemyColumn.Scale] / 100;
            SetScale(app, GameLib.BattleSide + enemy, scale, scale);
            app.btl_emy_max_lv = Math.Max(app.btl_emy_max_lv, app.btl_emy_lv[enemy]);
            enemy++;
        }
        app.mon_set_area_tbl.AsSpan(enemy).Fill(-1);
        if (enemy == 1 && enemies[0] >= 0 && app.monster_dat_tbl[0][EnemyColumn.Size] is var size and not EnemySize.Square2 && !FightRules.Has(group, FightRule.BoxAlone))
            app.mon_set_area_tbl[0] = (short)AreaOfLoneEnemy(size);
        SpreadEnemies(app);
        if (app.mayose_btl_flg)
            for (var entry = 0; entry < enemies.Length; entry++)
                app.now_monster_group_keep_tbl[entry, step] = enemies[entry];
        return enemy;
    }

    int AreaOfDrawn(GameLib app, int enemy, int step, int size, int all)
    {
        if (IsFoughtAgain(app, step))
            return app.kp_mon_set_area_tbl[enemy, step];
        app.kp_big_emy_flg[enemy, step] = app.kp_idaten_emy_flg[enemy, step] = app.kp_kachin_emy_flg[enemy, step] = false;
        return app.kp_mon_set_area_tbl[enemy, step] = (short)BtlEmySetAreaGet(app, size, enemy, all);
    }

    /// <summary>The enemies after it move up.</summary>
    static void DropRow(GameLib app, int enemy)
    {
        var rows = app.monster_dat_tbl;
        var dropped = rows[enemy];
        rows.AsSpan(enemy + 1).CopyTo(rows.AsSpan(enemy));
        rows[^1] = dropped;
        Array.Clear(dropped);
        app.btl_emy_lv.AsSpan(enemy + 1).CopyTo(app.btl_emy_lv.AsSpan(enemy));
    }

    static void SetScale(GameLib app, int fighter, float x, float y)
    {
        (app.btl_chr_scale[fighter, 0], app.btl_chr_scale[fighter, 1], app.btl_chr_scale[fighter, 2]) = (x, y, 1);
        (app.btl_chr_scale_kp[fighter, 0], app.btl_chr_scale_kp[fighter, 1], app.btl_chr_scale_kp[fighter, 2]) = (x, y, 1);
    }

    /// <summary>In ordinary battles one enemy can be a giant, and any can be faster than its kind. Answers how much larger it is.</summary>
    float ScaleOfKind(GameLib app, int enemy, int number, int step)
    {
        const int StoryBegan = 1, AheadOfGiants = 10, AheadOfFleet = 5;
        if (!app.normalBtlMode || !StoryHensuChk(app, StoryBegan) || BoxEnemy.Is(number))
            return 1;
        var fighter = GameLib.BattleSide + enemy;
        var scale = 1f;
        if (!app.big_emy_flg && IsSpecial(app.kp_big_emy_flg))
        {
            app.btl_chr_flg2[fighter] |= BtlFlg2.Giant;
            app.big_emy_flg = app.emy_heni_flg = true;
            app.btl_short_cut_num -= AheadOfGiants;
            scale = app.monster_dat_tbl[enemy][EnemyColumn.Size] is >= EnemySize.Square and <= EnemySize.Column ? 1.05f : 1.1f;
        }
        if (IsSpecial(app.kp_idaten_emy_flg))
        {
            app.btl_chr_flg2[fighter] |= BtlFlg2.Fleet;
            app.emy_heni_flg = true;
            app.btl_short_cut_num -= AheadOfFleet;
        }
        return scale;

        bool IsSpecial(bool[,] kept)
        {
            if (!IsFoughtAgain(app, step))
                kept[enemy, step] = srnd(app) % (app.scr_flg[Flg.Difficulty] == Difficulty.VeryHard ? 35 : 40) == 0;
            return kept[enemy, step];
        }
    }

    /// <summary>How far the party is ahead: above 9 the battle is won without a fight, if the player wants it so.</summary>
    void DecideSkip(GameLib app, int enemies)
    {
        app.takara_num = 0;
        app.btl_emy_max_lv = (short)Num.Pct(app.btl_emy_max_lv, GDAT.emy_lv_late[app.scr_flg[Flg.Difficulty]]);
        app.btl_short_cut_num += app.btl_chr_lv_ave + app.btl_ply_max - app.btl_emy_max_lv - enemies;
        app.btl_short_cut_num_keep = app.btl_short_cut_num;
        if (!app.normalBtlMode || (app.sys_save[SysByte.BattleShortcut] & 1) == 0 || app.mayose_btl_flg)
            app.btl_short_cut_num = 0;
    }

    // What they are like

    void CreateEnemies(GameLib app, int group)
    {
        var enemy = 0;
        for (var entry = 0; entry < GameLib.BattleSide; entry++)
            if (app.now_monster_group_tbl[entry] is >= 0 and var number)
                CreateEnemy(app, enemy++, number, group);
    }

    void CreateEnemy(GameLib app, int enemy, int number, int group)
    {
        var row = app.monster_dat_tbl[enemy];
        int fighter = app.btl_chr_max, size = row[EnemyColumn.Size], marks = row[EnemyColumn.Traits];
        int area = app.mon_set_area_tbl[enemy];
        app.isNewKind[enemy] = IsMetFirst(app, enemy, number);
        mon_zukan_set(app, number);
        if (IsBtlDefaultHantenEmy(row[EnemyColumn.Look] & 0xFF))
            SetScale(app, fighter, -app.btl_chr_scale[fighter, 0], app.btl_chr_scale[fighter, 1]);
        MakeEnemy(app, row, number, group, area);
        app.steal_end_chk[enemy][3] = true;
        BtlEmyAreaDataSet(app, area, fighter, size);
        if (row[EnemyColumn.SkillSet] != 0)
            BtlEmySkillSet(app, enemy, row[EnemyColumn.SkillSet] - 1);
        app.btl_emy_no[enemy] = (short)number;
        if ((marks & EnemyTrait.Treasure) != 0)
        {
            if (!BoxEnemy.Is(number))
                BtlEmyTakaraItemSet(app, enemy, size);
            (app.takara_spd[enemy], app.btl_chr_agl[fighter]) = (app.btl_chr_agl[fighter], 0);
            app.takara_num++;
            app.emy_taru_iwa_flg = true;
        }
        else if ((marks & EnemyTrait.Entrance) != 0 && !IsSkipped(app))
            BtlEmyAnimationSet(app, enemy, EnemyMotion.Waits);
        app.btl_emy_thk[enemy] = (short)row[EnemyColumn.Thinking];
        app.btl_chr_turn[fighter] = app.scr_btl_turn;
        app.btl_emy_tag_thk[enemy] = DrawHabit(app, GDAT.btl_emy_thk_tbl[row[EnemyColumn.Thinking]][0]);
        app.btl_emy_zoku[enemy] = (sbyte)row[EnemyColumn.Element];
        BtlJyouchuuKoukaChk(app, fighter);
        app.btl_emy_max++;
    }

    void MakeEnemy(GameLib app, int[] row, int number, int group, int area)
    {
        var isShell = row[EnemyColumn.Defence] == -1;
        var isArena = app.scr_flg[Flg.ArenaStart] != 0 && !FightRules.Has(group, FightRule.BoxAlone);
        var rank = isArena ? 100 + 8 * app.scr_hensu[Hensu.ArenaRank] : 100;
        var (hp, agility, force, defence) = app.scr_flg[Flg.ExtremeMode] != 0 ? (2_000_000, 1_000_000, 100_000, 10_000) : (rank, rank, rank, rank);
        if (FightRules.Has(group, FightRule.Training))
            agility = rank; // they only watch: a party that never has its turn could not even leave
        var added = BtlEmyHardStatusAddGet(app, number);
        var mostHp = Value(EnemyColumn.Hp, 0, hp);
        var gp = Value(EnemyColumn.Gp, -1, agility);
        if (isShell)
            defence = 100;
        BtlChrMake(
            app, 1, mostHp, mostHp, gp, gp, Value(EnemyColumn.Attack, 1, force), isShell ? -1 : Value(EnemyColumn.Defence, 2, defence),
            Value(EnemyColumn.Intelligence, 3, force), Value(EnemyColumn.MagicDefence, 4, defence), Value(EnemyColumn.Agility, 5, agility),
            row[EnemyColumn.Look], 0, 0, row[EnemyColumn.Size], area, row[EnemyColumn.Level], 0, false);

        int Value(int column, int addition, int percent)
            => (int)Math.Min((row[column] + (addition < 0 ? 0 : added[addition])) * (long)percent / 100, int.MaxValue);
    }

    /// <summary>Whom it likes to aim at: each pair of a row has a draw of its own.</summary>
    sbyte DrawHabit(GameLib app, int row)
    {
        var pairs = GDAT.btl_emy_tag_thk_tbl[row];
        for (var i = 0; i + 1 < pairs.Length; i += 2)
            if (srnd(app) % 100 < pairs[i])
                return pairs[i + 1];
        return 0;
    }

    /// <summary>Levels added to an enemy, 0 to 3.</summary>
    public int BtlEmyRandomLvGet(GameLib app) => (srnd(app) % 100) switch { < 70 => 0, < 90 => 1, < 97 => 2, _ => 3 };

    /// <summary>What difficulty adds to HP, attack, defence, magic, magic defence, agility.</summary>
    public int[] BtlEmyHardStatusAddGet(GameLib app, int mon_no)
    {
        if (app.scr_flg[Flg.Difficulty] >= Difficulty.Hard)
            foreach (var row in GDAT.emy_status_hard_per_tbl)
                if (row[0] == mon_no)
                    return row[1..];
        return new int[6];
    }

    /// <summary>Percent of rewards by levels.</summary>
    public int EmyLvHoseiLateGet(GameLib app, int emyLv, int chrLvAve)
    {
        var difficulty = app.scr_flg[Flg.Difficulty];
        var level = emyLv + (difficulty >= Difficulty.Hard ? Num.Pct(emyLv, GDAT.slv_late[difficulty] - 100) : 0);
        var lead = app.btl_chr_lv_ave - level;
        return Math.Clamp(100 - (lead <= 0 ? 30 : 10) * lead, 50, 500);
    }

    /// <summary>What an enemy that is a box holds.</summary>
    public void BtlEmyTakaraItemSet(GameLib app, int idx, int emySize)
    {
        const int Slots = 9, FewSlots = 3, Weights = 500;
        int step = app.mayose_btl_chk, kind = app.btl_emy_no[idx] - BoxEnemy.First;
        var isGiant = (app.btl_chr_flg2[app.btl_ply_max + idx] & BtlFlg2.Giant) != 0;
        var lists = BoxEnemy.Is(app.btl_emy_no[idx]) ? GDAT.takara_tbl : GDAT.iwa_tbl;
        for (var slot = 0; slot < Slots; slot++)
            app.takara_item_idx[idx, slot] = -1;
        for (var slot = 0; slot < (emySize == EnemySize.All ? Slots : FewSlots); slot++)
        {
            var draw = srnd(app) % Weights;
            app.takara_item_idx[idx, slot] = ItemOf((uint)kind < (uint)lists.Length ? lists[kind] : [], isGiant ? Math.Min(2 * draw, Weights - 1) : draw);
        }
        app.takara_non_kara_flg[idx] = srnd(app) % 100 < ((uint)kind < (uint)GDAT.non_kara_percent.Length ? GDAT.non_kara_percent[kind] : 0) || kind >= 0;
        if (IsFoughtAgain(app, step))
        {
            (app.takara_item_idx[idx, 0], app.takara_item_idx[idx, 1]) = (app.takara_item_idx_kp[idx, 2 * step], app.takara_item_idx_kp[idx, 2 * step + 1]);
            app.takara_non_kara_flg[idx] = app.takara_non_kara_flg_kp[idx, step];
            return;
        }
        (app.takara_item_idx_kp[idx, 2 * step], app.takara_item_idx_kp[idx, 2 * step + 1]) = (app.takara_item_idx[idx, 0], app.takara_item_idx[idx, 1]);
        app.takara_non_kara_flg_kp[idx, step] = app.takara_non_kara_flg[idx];

        static short ItemOf(short[] list, int draw)
        {
            var sum = 0;
            for (var i = 0; i + 1 < list.Length; i += 2)
                if ((sum += list[i + 1]) > draw)
                    return list[i];
            return -1;
        }
    }

    /// <summary>Loads what enemies are like: how many rows and columns there are, then all their numbers.</summary>
    public void EmyStatusLoad(GameLib app)
    {
        const int Header = 4;
        var file = sysFile.fread_buff("set1_023", out var length, japan, 0).AsSpan(0, length);
        if (length < Header)
            return;
        var (rows, columns) = (BinaryPrimitives.ReadUInt16LittleEndian(file), BinaryPrimitives.ReadUInt16LittleEndian(file[2..]));
        var numbers = MemoryMarshal.Cast<byte, int>(file[Header..]);
        app.monster_dat_tbl_stat = new int[rows][];
        for (var row = 0; row < rows; row++)
            app.monster_dat_tbl_stat[row] = numbers.Slice(row * columns, columns).ToArray();
    }
}
