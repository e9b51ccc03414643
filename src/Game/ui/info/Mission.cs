using Valtena.Engine;

namespace RoREZ.Info;

/// <summary>What the quest book asks beside the quests themselves.</summary>
public sealed class Mission
{
    public List<Sprite?> GetQuestIconList() => []; // later: story, other quests
    public bool IsDailyReceive(int index) => false; // later: by a variable
    public void SetDailyReceive(int index) { } // later: sets it

    /// <summary>The story keeps the way to a quest closed.</summary>
    public bool IsWarpLockQuest(int quest) => false; // later: by the table
}
