using RoREZ.Parts;
using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>What the quest book asks beside the quests themselves.</summary>
public sealed class Mission
{
    /// <summary>Of the story, of other quests.</summary>
    public List<Sprite?> GetQuestIconList() => [.. gs._quest_icon_tbl.Select(static icon => UiPattern.GetSprite(UiPattern.Icons, icon))];
    public bool IsDailyReceive(int index) => gs.IsDailyReceive(app, index);
    public void SetDailyReceive(int index) => gs.SetDailyReceive(app, index);

    /// <summary>The story keeps the way to a quest closed.</summary>
    public bool IsWarpLockQuest(int quest) => gs.IsWarpLockQuest(app, quest);
}
