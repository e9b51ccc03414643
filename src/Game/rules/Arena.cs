/// <summary>The arena: cups 0 to 3, each at two ranks and in three rounds.</summary>
public partial class gameSystem
{
    public int GetArenaID(int cup, int rank) => cup * 2 + rank;
    public int GetArenaCupMax(GameLib app) => 3; // later: open cups
    public int GetArenaLevel(int cup, int rank) => 0; // later: the level to have
    public int GetArenaGold(int cup, int rank) => 0; // later: the fee
    public string GetArenaTeamName(int cup, int rank, int idx) => ""; // later: a round's enemies
    public string GetArenaRewardText(GameLib app, int cupID, int rankID) => ""; // later: coins for the first victory
    public string GetArenaRewardText2(GameLib app, int cupID, int rankID) => ""; // later: coins for each further one
    public void SetAreaBtlDateWait(GameLib app, int cupID, int rankID, int wait) { } // later: a challenge begins
    public void ArenaEnd(GameLib app) { } // later: the script goes on
}
