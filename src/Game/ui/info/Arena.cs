namespace RoREZ.Info;

/// <summary>The arena: cups in two ranks.</summary>
public sealed class Arena
{
    public int GetArenaCupMax() => 3; // later: by the story
    public bool IsArenaOpen(int cup, int rank) => false; // later: by the story
    public string GetArenaTeamName(int cup, int rank, int battle) => ""; // later: from the texts

    /// <summary>The reward of the first victory, of others, and a rule.</summary>
    public string GetArenaCommentText(int cup, int rank, int row) => ""; // later: from the tables
    public string GetArenaRankText(int rank, bool isShort) => ""; // later: from the texts
    public string GetArenaLevel(int cup, int rank) => ""; // later: from the tables
    public int GetArenaGold(int cup, int rank) => 0; // later: from the tables

    /// <summary>The fights begin in some frames.</summary>
    public void SetAreaBtlDateWait(int cup, int rank, int wait) { } // later: tells the script
    public void ArenaEnd() { } // later: tells the script
}
