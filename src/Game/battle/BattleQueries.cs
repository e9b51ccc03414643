/// <summary>Who fights, who lives, whose turn it is. idx is a fighter: first the party, then the enemies.</summary>
public partial class gameSystem
{
    /// <summary>Who stands at a place of the party; -1 for nobody.</summary>
    public int GetCharaID(GameLib app, int position) => app.scr_hensu[Hensu.Formation + position];

    // A member of the party acts, or an enemy
    public bool IsBtlChrActionTurn(GameLib app) => GetActQueHeadChara(app) < app.btl_ply_max;
    public bool IsBtlEmyActionTurn(GameLib app) => !IsBtlChrActionTurn(app);

    /// <summary>Fighters that live: 0 the party's, 1 and 2 those who were not called, 3 those who were; 4 enemies, 5 without called ones.</summary>
    public int BtlLivingCountGet(GameLib app, int mode)
    {
        const int Called = 3, Enemies = 4, Modes = 6;
        var (first, end) = mode < Enemies ? (0, app.btl_ply_max) : (app.btl_ply_max, app.btl_chr_max);
        var count = 0;
        for (var fighter = first; fighter < end && mode < Modes; fighter++)
            if (app.btl_chr_hp[fighter] > 0 && (mode is 0 or Enemies || (app.btl_chr_flg2[fighter] & BtlFlg2.Doll) != 0 == (mode == Called)))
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
    public bool isSubParty(GameLib app, int chrID) => false; // later:

    /// <summary>How many are aimed at.</summary>
    public int BtlTargetCountGet(GameLib app) => 0; // later:

    /// <summary>This one is.</summary>
    public bool IsBtlTargetSetChr(GameLib app, int idx) => false; // later:

    /// <summary>The first who lives, from st to before ed.</summary>
    public int GetFastTargetIdx(GameLib app, int st, int ed) => st; // later:

    /// <summary>How many stand in the party's front row.</summary>
    public int GetForwardChrValue(GameLib app) => 0; // later:

    /// <summary>Nobody else stands in its front row.</summary>
    public bool IsPosForwardOneChk(GameLib app, int idx) => false; // later:

    /// <summary>It stands in this row.</summary>
    public bool IsPosChk(GameLib app, int idx, int row) => app.btl_chr_pos[idx] == row;

    /// <summary>The first of its side who shields the others.</summary>
    public int GetFortressIdx(GameLib app, int idx) => -1; // later:

    /// <summary>Anyone who lives, of the party (0) or the enemies; -1 for nobody.</summary>
    public int BtlRandomChrGet(GameLib app, int mode) => -1; // later:

    /// <summary>How many values are raised (0) or lowered, without magic defence.</summary>
    public int BtlStatusUpDownCountGet(GameLib app, int idx, int mode) => 0; // later:

    /// <summary>An ailment was given in this action.</summary>
    public bool BtlIjouFlgChk(GameLib app, int idx) => false; // later:

    /// <summary>An enemy of a certain build.</summary>
    public bool IsEnemyTypeEnazi(GameLib app, int emyIdx) => false; // later:

    /// <summary>The sum of a character's relics.</summary>
    public int GetChrRelicAllLV(GameLib app, int chrID) => 0; // later:

    /// <summary>The arena's rank; -1 elsewhere.</summary>
    public int GetTougijyouRank(GameLib app) => -1; // later:

    /// <summary>Nothing throws the skill in use back.</summary>
    public bool IsNotReflectSkill(GameLib app) => false; // later:

    /// <summary>A battle to try things out.</summary>
    public bool otameshi_group_chk(GameLib app) => app.scr_hensu[Hensu.MonsterGroup] is (>= 100 and <= 110) or 999;

    /// <summary>Gear gives HP and GP back.</summary>
    public void BtlSoubiKoukaHealSet(GameLib app, int idx, int percent, int wait) { } // later:

    /// <summary>Healing beyond the maximum strengthens the next blow.</summary>
    public void SetOverHealDamUpValue(GameLib app, int target, long heal) { } // later:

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
    public int BtlWeaponGet(GameLib app, int item, int emyLv, int rare, int killChrIdx, int setMode, int kyouka) => -1; // later: draws from chance all the same
    public int BtlArmorGet(GameLib app, int item, int emyLv, int rare, int killChrIdx, int setMode, int kyouka) => -1; // later: draws from chance all the same

    // Percent that bring a pattern to a size
    public int get_ptn_width_scale(GameLib app, int ptn, int width) => PercentOfSize(width, get_ptn_width(app, ptn));
    public int get_ptn_height_scale(GameLib app, int ptn, int height) => PercentOfSize(height, get_ptn_height(app, ptn));

    static int PercentOfSize(int wanted, int size)
    {
        const int One = 65535, RoundsUp = 58982;
        return size == 0 ? 0 : (wanted * One / size * 100 + RoundsUp) / One;
    }
}
