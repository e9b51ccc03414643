/// <summary>Formations during a battle.</summary>
public partial class gameSystem
{
    /// <summary>The player has chosen; BtlJinkeiChange moves the party.</summary>
    public void BtlJinkeiEnd(GameLib app, int formation) { }

    /// <summary>Moves the party to the places of a formation.</summary>
    public void BtlJinkeiChange(GameLib app, int formation) { } // later:

    /// <summary>Five members live.</summary>
    public bool BtlChrLivingCountMaxChk(GameLib app) => BtlLivingCountGet(app, 1) == 5;

    /// <summary>The party's icons on the cells.</summary>
    public int[] GetBtlJinkeiPtnTbl(GameLib app) => new int[6]; // later:

    /// <summary>Formations work through BtlJinkeiChangeKoukaChk alone.</summary>
    public int jinkei_kouka_up_chk(GameLib app, int idx, int num) => num;

    /// <summary>As above.</summary>
    public void JinkeiParaChangeSet(GameLib app, int idx) { }
}
