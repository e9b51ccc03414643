using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>What the quest book asks beside the quests themselves.</summary>
public sealed class Mission
{
    public List<Sprite?> GetQuestIconList() => []; // later: story, other quests
    public bool IsDailyReceive(int index) => gs.IsDailyReceive(app, index);
    public void SetDailyReceive(int index) => gs.SetDailyReceive(app, index);

    /// <summary>The story keeps the way to a quest closed.</summary>
    public bool IsWarpLockQuest(int quest) => gs.IsWarpLockQuest(app, quest);
}
