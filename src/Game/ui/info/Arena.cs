using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>The arena: cups in two ranks.</summary>
public sealed class Arena
{
    public int GetArenaCupMax() => gs.GetArenaCupMax(app);
    public bool IsArenaOpen(int cup, int rank) => gs.GetArenaCupAllow(app, cup, rank);
    public string GetArenaTeamName(int cup, int rank, int battle) => gs.GetArenaTeamName(cup, rank, battle);

    /// <summary>The reward of the first victory, of others, and a rule.</summary>
    public string GetArenaCommentText(int cup, int rank, int row) => ""; // later: from the tables
    public string GetArenaRankText(int rank, bool isShort) => ""; // later: from the texts
    public string GetArenaLevel(int cup, int rank) => $"Lv.{gs.GetArenaLevel(cup, rank)}相当";
    public int GetArenaGold(int cup, int rank) => gs.GetArenaGold(cup, rank);

    /// <summary>The fights begin in some frames.</summary>
    public void SetAreaBtlDateWait(int cup, int rank, int wait) => gs.SetAreaBtlDateWait(app, cup, rank, wait);
    public void ArenaEnd() => gs.ArenaEnd(app);
}
