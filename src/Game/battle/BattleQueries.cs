using System.Buffers.Binary;
using System.Runtime.InteropServices;

/// <summary>Who fights, who lives, whose turn it is. idx is a fighter: first the party, then the enemies.</summary>
public partial class gameSystem
{
    /// <summary>Who stands at a place of the party; -1 for nobody.</summary>
    public int GetCharaID(GameLib app, int position) => app.scr_hensu[Hensu.Formation + position];

    /// <summary>The fighter whose turn it is.</summary>
    public int GetActQueHeadChara(GameLib app) => 0; // later: the first of the queue
    public bool IsActQueDataNone(GameLib app) => true; // later: nobody waits
    public bool IsBtlChrActionTurn(GameLib app) => false; // later: a member of the party acts
    public bool IsBtlEmyActionTurn(GameLib app) => false; // later: an enemy acts

    /// <summary>Fighters that live: up to 3 of the party, 4 enemies. And members that do not.</summary>
    public int BtlLivingCountGet(GameLib app, int mode) => 0; // later: counts them
    public int BtlChrDeadCountGet(GameLib app) => 0; // later: counts them
    public bool BtlChrLivingCountMaxChk(GameLib app) => false; // later: five members live

    public string BtlEmyNameGet(GameLib app, int idx, int mode = 0) => ""; // later: its name

    /// <summary>Dolls fight beside their owners.</summary>
    public bool CheckDollEnable(GameLib app)
    {
        const int DollsCame = 28;
        return StoryHensuChk(app, DollsCame) && !(app.battle_flg && app.BtlActionQueDataList is [{ isCounter: true }, ..]);
    }

    /// <summary>Levels added to the enemies of a battle.</summary>
    public int BtlEmyRandomLvGet(GameLib app) => 0; // later: draws them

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
