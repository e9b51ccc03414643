using quest_inf;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>The quest book.</summary>
    public static class Quest
    {
        /// <summary>Story (0), other quests (1), or another tab of the book.</summary>
        public static List<QuestDat> GetInfo(int mode, bool all) => game_system.GetQuestInfo(app, mode, all, -1);

        /// <summary>A quest by its place among the others.</summary>
        public static QuestDat? OrserInfo(int narabiIdx) => game_system.GetOrderInfo(app, narabiIdx);
        public static List<RewardItem> GetSubReward(int quest_no, int mode, bool all, bool test = false) => game_system.SetQuestItem(app, quest_no, mode, all, test);
        public static string GetTitle(int index) => index == 0 ? "ストーリー" : "クエスト";

        /// <summary>There is no room for a reward.</summary>
        public static bool SubQuestItemOverChk(int index) => game_system.SubQuestItemOverChk(app, index);
    }
}
