using System.Buffers.Binary;
using System.Runtime.InteropServices;

/// <summary>Which enemies come, and what they are like.</summary>
public partial class gameSystem
{
    /// <summary>No enemies.</summary>
    public void BtlEmyDatainit(GameLib app) { } // later:

    /// <summary>Draws the enemies of a group.</summary>
    public void BtlEmyGroupSet(GameLib app, int tbl_idx) { } // later:

    /// <summary>One of a group, by chance.</summary>
    public int BtlEmyNoGet(GameLib app, int tbl_idx) => -1; // later:

    /// <summary>How much room an enemy takes.</summary>
    public float BtlEmyAreaScoreGet(GameLib app, int monNo) => 0; // later:

    /// <summary>It was drawn already.</summary>
    public bool IsBtlEmyKeepSet(GameLib app, int monNo) => false; // later:

    /// <summary>Levels added to an enemy, 0 to 3.</summary>
    public int BtlEmyRandomLvGet(GameLib app) => 0; // later:

    /// <summary>What difficulty adds to HP, attack, defence, magic, magic defence, agility.</summary>
    public int[] BtlEmyHardStatusAddGet(GameLib app, int mon_no) => new int[6]; // later:

    /// <summary>Percent of rewards by levels.</summary>
    public int EmyLvHoseiLateGet(GameLib app, int emyLv, int chrLvAve) => 100; // later:

    /// <summary>The enemies' names.</summary>
    public void BtlEmyNameSet(GameLib app, int tbl_idx) { } // later:

    /// <summary>Areas of the enemies in their order.</summary>
    public int GetEmyChgArea(GameLib app, int num) => btlEmyStatusDrawAreaOrder[num];

    /// <summary>The scale of all figures.</summary>
    public int BtlEmyDefaultSizeGet(GameLib app, int mon_idx, int mode) => 4;

    /// <summary>What an enemy that is a box holds.</summary>
    public void BtlEmyTakaraItemSet(GameLib app, int idx, int emySize) { } // later:

    /// <summary>All areas are free.</summary>
    public void BtlEmyAreaDataDeleteAll(GameLib app) { } // later:

    /// <summary>The enemy that was put on an area.</summary>
    public int BtlTopAreaEmyIdxGet(GameLib app, int area) => -1; // later:

    /// <summary>No enemy was put there.</summary>
    public bool IsBtlEmyTopAreaFree(GameLib app, int area, int mode, int size, bool hpChkFlg) => false; // later:

    /// <summary>The enemies are beaten: all have fallen, or only boxes are left.</summary>
    public bool IsBtlEmyZenmetu(GameLib app) => false; // later:

    /// <summary>Gauge, element and conditions of an enemy.</summary>
    public void BtlEmyDataDraw(GameLib app, int idx, int x, int y) { } // later:

    /// <summary>By its size.</summary>
    public int EmyHpBarWidthGet(GameLib app, int idx) => 75; // later:

    /// <summary>The icon of what it does next.</summary>
    public int GetEmyActionIcon(GameLib app, int skillID, int action) => 0; // later:

    /// <summary>The icon of a range.</summary>
    public int GetEmySkillTargetTypeIcon(GameLib app, int targetType) => 0; // later:

    /// <summary>Thinks ahead what it does next.</summary>
    public void BtlEmyKeepActionSet(GameLib app, int actIdx, bool isRrenzokuKoudou) { } // later:

    /// <summary>A box that bites.</summary>
    public bool IsBtlEmyMimikku(GameLib app, int emyIdx) => false; // later:

    /// <summary>There is only one kind of it.</summary>
    public bool IsNonHeniEmy(GameLib app, int emyID) => emyID is >= 999 and <= 1003;

    /// <summary>Difficulty makes it stronger.</summary>
    public bool IsBtlEmyStatusUwanose(GameLib app, int size, int mon_no) => false; // later:

    /// <summary>Percent by difficulty.</summary>
    public int BtlEmyNanidoChangeStatusGet(GameLib app, int emy_lv, int g_mode, bool uwanose_flg) => 100;

    /// <summary>Percent of boxes.</summary>
    public int BtlEmyHakoRandomGet(GameLib app) => 15;

    /// <summary>Percent of rocks.</summary>
    public int BtlEmyIwaRandomGet(GameLib app) => 15;

    /// <summary>Percent of metal enemies.</summary>
    public int BtlEmyMetalRandomGet(GameLib app) => 10;

    /// <summary>A box, by chance.</summary>
    public int BtlEmyHakoNoGet(GameLib app, int maxKibakoNo) => 999; // later:

    /// <summary>A rock, by chance.</summary>
    public int BtlEmyIwaNoGet(GameLib app, int maxIwaNo) => 999; // later:

    /// <summary>Its skills that do damage, in the list of items.</summary>
    public void BtlEmyTuigekiSkillList(GameLib app, int emyIdx) { } // later:

    /// <summary>Closes gaps among the enemies.</summary>
    public void BtlEmyAreaAdjust(GameLib app) { } // later:

    /// <summary>Their display follows by itself.</summary>
    public void BtlEmyStatusDrawReset(GameLib app) { }

    /// <summary>No battle weakens damage.</summary>
    public bool IsDamageCutBtl(GameLib app) => false;

    /// <summary>The first member whose gear has an effect.</summary>
    public int SoubiChrIdxGet(GameLib app, int chk_kouka) => -1; // later:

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
