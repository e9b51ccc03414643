using GDATA;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>The arena: cups in two ranks.</summary>
public sealed class Arena
{
    public int GetArenaCupMax() => gs.GetArenaCupMax(app);
    public bool IsArenaOpen(int cup, int rank) => gs.GetArenaCupAllow(app, cup, rank);
    public string GetArenaTeamName(int cup, int rank, int battle) => gs.GetArenaTeamName(cup, rank, battle);

    /// <summary>The reward of the first victory, of others, and a rule.</summary>
    public string GetArenaCommentText(int cup, int rank, int row) => row switch
    {
        0 => gs.GetArenaRewardText(app, cup, rank),
        1 => gs.GetArenaRewardText2(app, cup, rank),
        _ => GDAT.tougijyou_jyouken_list[gs.GetArenaID(cup, rank)],
    };

    public string GetArenaRankText(int rank, bool isShort)
    {
        var name = rank == 0 ? "通常" : "特殊";
        return isShort ? name : $"難易度：{name}";
    }

    public string GetArenaLevel(int cup, int rank) => $"Lv.{gs.GetArenaLevel(cup, rank)}相当";
    public int GetArenaGold(int cup, int rank) => gs.GetArenaGold(cup, rank);

    /// <summary>The fights begin in some frames.</summary>
    public void SetAreaBtlDateWait(int cup, int rank, int wait) => gs.SetAreaBtlDateWait(app, cup, rank, wait);
    public void ArenaEnd() => gs.ArenaEnd(app);
}
