using quest_inf;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>The quest book.</summary>
    public static class Quest
    {
        /// <summary>Story (0), other quests (1), or another tab of the book.</summary>
        public static List<QuestDat> GetInfo(int mode, bool all) => []; // later: the rules' GetQuestInfo

        /// <summary>A quest by its place among the others.</summary>
        public static QuestDat OrserInfo(int narabiIdx) => new(); // later: the rules' GetOrderInfo
        public static List<RewardItem> GetSubReward(int quest_no, int mode, bool all, bool test = false) => []; // later: the rules' SetQuestItem
        public static string GetTitle(int index) => index == 0 ? "ストーリー" : "クエスト";

        /// <summary>There is no room for a reward.</summary>
        public static bool SubQuestItemOverChk(int index) => false; // later: asks the rules
    }
}
