using System.Numerics;

/// <summary>Who fights, who lives, whose turn it is. idx is a fighter: first the party, then the enemies.</summary>
public partial class gameSystem
{
    /// <summary>Who stands at a place of the party; -1 for nobody.</summary>
    public int GetCharaID(GameLib app, int position) => app.scr_hensu[Hensu.Formation + position];

    public bool IsBtlEnemy(GameLib app, int cidx) => cidx >= app.btl_ply_max;

    // A member of the party acts, or an enemy
    public bool IsBtlChrActionTurn(GameLib app) => GetActQueHeadChara(app) < app.btl_ply_max;
    public bool IsBtlEmyActionTurn(GameLib app) => !IsBtlChrActionTurn(app);

    /// <summary>Fighters that live (Living); 2 counts as Members do, 5 enemies who were not called.</summary>
    public int BtlLivingCountGet(GameLib app, int mode)
    {
        const int Modes = 6;
        var (first, end) = mode < Living.Enemies ? (0, app.btl_ply_max) : (app.btl_ply_max, app.btl_chr_max);
        var count = 0;
        for (var fighter = first; fighter < end && mode < Modes; fighter++)
            if (app.btl_chr_hp[fighter] > 0 && (mode is Living.Party or Living.Enemies || (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0 == (mode == Living.Called)))
                count++;
        return count;
    }

    /// <summary>Members of the party that do not live.</summary>
    public int BtlChrDeadCountGet(GameLib app)
    {
        var count = 0;
        for (var fighter = FightersOfParty(app) - 1; fighter >= 0; fighter--)
            count += app.btl_chr_hp[fighter] <= 0 ? 1 : 0;
        return count;
    }

    /// <summary>Dolls fight beside their owners.</summary>
    public bool CheckDollEnable(GameLib app)
    {
        const int DollsCame = 28;
        return StoryHensuChk(app, DollsCame) && !(app.battle_flg && app.BtlActionQueDataList is [{ isCounter: true }, ..]);
    }

    /// <summary>Members of the party who fight.</summary>
    public int BtlPlayerMaxGet(GameLib app) => FightersOfParty(app);

    /// <summary>The same.</summary>
    public int GetBtlPlayerMax(GameLib app) => FightersOfParty(app);

    /// <summary>This fighter is that character.</summary>
    public bool IsBtlChara(GameLib app, int cidx, int chrID) => IsBtlPlayer(app, cidx) && GetCharaID(app, cidx) == chrID;

    /// <summary>A character of the first three.</summary>
    public bool isBattleParty(GameLib app, int chrID) => hen_narabi_idx_get(app, chrID, -1) is >= 0 and <= 2;

    /// <summary>A character behind the first three; in a battle, before it.</summary>
    public bool isSubParty(GameLib app, int chrID)
    {
        const int LastOfFirst = 2;
        return (app.battle_flg || app.battle_end_flg ? Array.IndexOf(app.HenPlayer_back, (short)chrID) : hen_narabi_idx_get(app, chrID, -1)) > LastOfFirst;
    }

    /// <summary>How many are aimed at.</summary>
    public int BtlTargetCountGet(GameLib app)
    {
        var count = 0;
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
            count += IsBtlTargetSetChr(app, fighter) ? 1 : 0;
        return count;
    }

    /// <summary>This one is.</summary>
    public bool IsBtlTargetSetChr(GameLib app, int idx) => app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max).Contains((short)idx);

    /// <summary>The first who lives, from st to before ed; st when nobody does.</summary>
    public int GetFastTargetIdx(GameLib app, int st, int ed)
    {
        for (var fighter = st; fighter < ed; fighter++)
            if (app.btl_chr_hp[fighter] > 0)
                return fighter;
        return st;
    }

    /// <summary>It stands in the front row of its side.</summary>
    static bool IsInFrontRow(GameLib app, int fighter) => app.btl_chr_area[fighter] is (>= 0 and <= 2) or (>= GameLib.BattleSide and <= GameLib.BattleSide + 2);

    /// <summary>How many stand in the party's front row.</summary>
    public int GetForwardChrValue(GameLib app)
    {
        var count = 0;
        for (var fighter = 0; fighter < app.btl_ply_max; fighter++)
            count += app.btl_chr_hp_write[fighter] > 0 && IsInFrontRow(app, fighter) ? 1 : 0;
        return count;
    }

    /// <summary>It is the only member in the front row.</summary>
    public bool IsPosForwardOneChk(GameLib app, int idx)
    {
        if (!IsInFrontRow(app, idx))
            return false;
        for (var fighter = FightersOfParty(app) - 1; fighter >= 0; fighter--)
            if (fighter != idx && IsInFrontRow(app, fighter))
                return false;
        return true;
    }

    /// <summary>It stands in this row.</summary>
    public bool IsPosChk(GameLib app, int idx, int row) => app.btl_chr_pos[idx] == row;

    /// <summary>The first of its side who shields the others.</summary>
    public int GetFortressIdx(GameLib app, int idx)
    {
        for (var fighter = BtlTargetGroupStartGet(app, idx); fighter < BtlTargetGroupEndGet(app, idx); fighter++)
            if ((app.btl_chr_flg[fighter] & BtlFlg.EnemyCovers) != 0)
                return fighter;
        return -1;
    }

    /// <summary>Anyone who lives, of the party (0) or the enemies; -1 for nobody.</summary>
    public int BtlRandomChrGet(GameLib app, int mode)
    {
        var (first, end) = mode == 0 ? (0, app.btl_ply_max) : (app.btl_ply_max, app.btl_chr_max);
        Span<int> living = stackalloc int[GameLib.Battlers];
        var count = 0;
        for (var fighter = first; fighter < end; fighter++)
            if (app.btl_chr_hp_write[fighter] > 0)
                living[count++] = fighter;
        return count == 0 ? -1 : living[srnd(app) % count];
    }

    /// <summary>How many values are raised (0) or lowered, without magic defence.</summary>
    public int BtlStatusUpDownCountGet(GameLib app, int idx, int mode)
        => BitOperations.PopCount((uint)(app.btl_chr_stat[idx] & (mode == 0 ? BtlStat.AnyUp & ~BtlStat.MagicDefenceUp : BtlStat.AnyDown & ~BtlStat.MagicDefenceDown)));

    /// <summary>An ailment was given in this action.</summary>
    public bool BtlIjouFlgChk(GameLib app, int idx) => Array.IndexOf(app.btl_ijou_huyo_chk[idx], true) >= 0;

    /// <summary>An enemy of a certain build.</summary>
    public bool IsEnemyTypeEnazi(GameLib app, int emyIdx)
    {
        const int Picture = 0, Build = unchecked((int)0x800000FE), Wanted = 0x0A;
        return (app.monster_dat_tbl[emyIdx - app.btl_ply_max][Picture] & Build) == Wanted;
    }

    /// <summary>The sum of a character's relics.</summary>
    public int GetChrRelicAllLV(GameLib app, int chrID)
    {
        const int Relics = 7;
        var sum = 0;
        foreach (var level in app.scr_hensu.AsSpan(Hensu.Relics + Relics * chrID, Relics))
            sum += level;
        return sum;
    }

    /// <summary>The arena's match, 2 x cup + rank as in tougijyou_jyouken_list; -1 elsewhere.</summary>
    public int GetTougijyouRank(GameLib app) => app.scr_flg[Flg.ArenaStart] == 0 ? -1 : app.scr_hensu[Hensu.ArenaRank] + 2 * app.scr_hensu[Hensu.ArenaCup];

    /// <summary>Nothing throws the skill in use back.</summary>
    public bool IsNotReflectSkill(GameLib app)
    {
        return SkillRow(app.selectSkillIdx)[SkillColumn.Effect] == SkillEffect.PassesShields;
    }

    /// <summary>Groups 100 to 110, and boxes. They follow no rule of their own, and the fights are ordinary ones.</summary>
    public bool otameshi_group_chk(GameLib app) => app.scr_hensu[Hensu.MonsterGroup] is >= 100 and <= 110 or BtlGroup.Treasure;

    /// <summary>Gear gives HP and GP back.</summary>
    public void BtlSoubiKoukaHealSet(GameLib app, int idx, int percent, int wait)
    {
        const int Shown = 28, Later = 20;
        BtlDamageReqCtrl(app, idx, Num.Pct(app.btl_chr_hp_max[idx], percent), DamKind.Hp, Shown, wait);
        BtlDamageReqCtrl(app, idx, Num.Pct(app.btl_chr_sp_max[idx], percent), DamKind.Gp, Shown, wait + Later);
    }

    /// <summary>Healing beyond the maximum strengthens the next blow.</summary>
    public void SetOverHealDamUpValue(GameLib app, int target, long heal)
    {
        if (target >= app.btl_ply_max || heal <= 0)
            return;
        app.BtlOverHealDamUpValue[target] += (int)heal;
        if (soubi_kouka_chk(app, target, GearEffect.HarderByOverheal, 0, -1) != 0)
            app.BtlSoubiOverHealDamUpValue[target] += (int)heal;
    }

    /// <summary>The stage's glow and edges go off.</summary>
    public void BtlImageEffectOff(GameLib app)
    {
        MapBloomOff();
        MapVignetteOff();
    }

    // Enemies leave no pieces of gear that are made by chance: no values, no piece
    public int WeaponLackAtkGet(GameLib app, int item) => 0;
    public int WeaponLowestAddAtkGet(GameLib app, int item) => 0;
    public int ArmorLackDefGet(GameLib app, int item) => 0;
    public int ArmorLowestAddDefGet(GameLib app, int item) => 0;
    public int BtlWeaponGet(GameLib app, int item, int emyLv, int rare, int killChrIdx, int setMode, int kyouka) => -1;
    public int BtlArmorGet(GameLib app, int item, int emyLv, int rare, int killChrIdx, int setMode, int kyouka) => -1;

    // Percent that bring a pattern to a size
    public int get_ptn_width_scale(GameLib app, int ptn, int width) => PercentOfSize(width, get_ptn_width(app, ptn));
    public int get_ptn_height_scale(GameLib app, int ptn, int height) => PercentOfSize(height, get_ptn_height(app, ptn));

    static int PercentOfSize(int wanted, int size)
    {
        const int One = 65535, RoundsUp = 58982;
        return size == 0 ? 0 : (wanted * One / size * 100 + RoundsUp) / One;
    }
}
