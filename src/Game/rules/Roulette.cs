/// <summary>The wheel of fortune. All games share its plays, in the system record.</summary>
public partial class gameSystem
{
    public int GetRouletteCorrectCnt(GameLib app) => 0; // later: plays left
    public void SetRouletteCorrectCnt(GameLib app, int rcnt) { } // later: keeps them
    public bool IsPlayRoulette(GameLib app) => GetRouletteCorrectCnt(app) > 0;
    public int GetRouletCount(GameLib app) => GetRouletteCorrectCnt(app);
    public string RouletCountText(GameLib app) => $"{GetRouletCount(app)}";
    public void RouletteCntAdd(GameLib app, int add) { } // later: more plays, up to the most
    public void RouletteCntSet(GameLib app, int value) { } // later: so many plays, up to the most
    public void RouletteDayCntReset(GameLib app) { } // later: a new day's plays

    /// <summary>Plays once and answers the panel where the wheel stops.</summary>
    public int SetRouletteItem(GameLib app) => 0; // later: draws a prize
    public void RouletteGetItem(GameLib app, int GetItem, bool MaxChack) { } // later: gives it where there is room
    public bool RouletteGetItemMaxChk(GameLib app, int itemNo, int getNum) => false; // later: whether there is none
    public string GetRouletteOdai(int idx) => ""; // later: the prize's rank
    public string GetRouletteItemName(GameLib app, int index) => ""; // later: the prize
    public string GetRouletteIItemNum(int index) => ""; // later: how many
    public int SetRouletteEfe() => 433;
    public string GetRouletDialogText(GameLib app) => ""; // later: what was won
}
