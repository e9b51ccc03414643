/// <summary>Puts fighters into a battle, and enemies on their areas.</summary>
public partial class gameSystem
{
    /// <summary>Makes the next fighter: of the party (chr_flg 0), or an enemy.</summary>
    public void BtlChrMake(GameLib app, int chr_flg, int hpmax, int hp, int spmax, int sp2, int str, int def, int mnd, int mdef, int agl, int img, int ptn, int stat, int size, int area, int lv, int flg, bool test) { } // later:

    /// <summary>Marks the areas that an enemy covers.</summary>
    public void BtlEmyAreaDataSet(GameLib app, int area, int emyIdx, int emySize) { } // later:

    /// <summary>Frees them.</summary>
    public void BtlEmyAreaDataDelete(GameLib app, int idx) { } // later:

    /// <summary>How many it covers.</summary>
    public int BtlEmyAreaPlacedCount(GameLib app, int emyIdx) => 0; // later:

    /// <summary>Nobody covers an area.</summary>
    public bool IsBtlEmyAreaFree(GameLib app, int area, int mode, int size, bool hpChkFlg) => false; // later:

    /// <summary>Nobody covers several.</summary>
    public bool IsBtlEmyAreaFreeMulti(GameLib app, int area, int mode, int size, int areaOfs, int chkValue, bool hpChkFlg) => false; // later:

    /// <summary>No enemy was put on several.</summary>
    public bool IsBtlEmyTopAreaFreeMulti(GameLib app, int area, int mode, int size, int areaOfs, int chkValue, bool hpChkFlg) => false; // later:

    /// <summary>There is room for one of this size.</summary>
    public bool IsBtlEmyCanPlaced(GameLib app, int emySize, int emyIdx, bool hpChkFlg) => false; // later:

    /// <summary>The area for a new enemy; -1 for none.</summary>
    public int BtlEmySetAreaGet(GameLib app, int size, int mon_idx, int emyTaisuu) => -1; // later:

    /// <summary>Where an enemy of a size stands on an area (0 to 8): x, y or z.</summary>
    public float BtlEmyPositionDataGet(GameLib app, int emy_idx, int area, int pos, int size) => 0; // later:

    /// <summary>The scale of all figures.</summary>
    public float BtlEmyUnionDefaultSizeGet(GameLib app, int mode) => 4;

    /// <summary>Moves an enemy by one area.</summary>
    public void BtlEmyPostionMove(GameLib app, int idx, int moveMode) { } // later:

    /// <summary>Moves a member by one area.</summary>
    public void BtlCharaPostionMove(GameLib app, int idx, int moveMode) { } // later:

    /// <summary>Takes up items that lie where an enemy comes to stand.</summary>
    public void BtlEmyDropEfectMoveChk(GameLib app, int idx) { } // later:

    /// <summary>Copies an enemy's row from another, or from monster_dat_tbl_uni.</summary>
    public void BtlEmyDataCopy(GameLib app, int idx, int tag, bool mode) { } // later:

    /// <summary>Gives an enemy its skills.</summary>
    public void BtlEmySkillSet(GameLib app, int chr_idx, int tbl_idx) { } // later:

    /// <summary>An enemy's name; empty for the party.</summary>
    public string BtlEmyNameGet(GameLib app, int idx, int mode = 0) => ""; // later:
}
