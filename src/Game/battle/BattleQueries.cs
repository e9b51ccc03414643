using System.Buffers.Binary;
using System.Runtime.InteropServices;

/// <summary>Who fights, who lives, whose turn it is. idx is a fighter: first the party, then the enemies.</summary>
public partial class gameSystem
{
    /// <summary>Who stands at a place of the party; -1 for nobody.</summary>
    public int GetCharaID(GameLib app, int position) => app.scr_hensu[Hensu.Formation + position];

    /// <summary>The fighter whose turn it is.</summary>
    public int GetActQueHeadChara(GameLib app) => app.BtlActionQueDataList is [var head, ..] ? head.CharaIdx : app.btl_act_que_tbl[0];

    /// <summary>Nobody waits.</summary>
    public bool IsActQueDataNone(GameLib app) => app.BtlActionQueDataList.Count == 0;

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

    /// <summary>Five members live.</summary>
    public bool BtlChrLivingCountMaxChk(GameLib app) => BtlLivingCountGet(app, 1) == 5;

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
