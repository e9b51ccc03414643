// What the core hands to the screens, and they only read: quests, rewards, saved games, prizes.

namespace quest_inf
{
    /// <summary>Tabs of the quest book, and the states of a quest.</summary>
    public struct QesutTab
    {
        public const int STORY = 0, SUB = 1, MISSION = 2, MENU_MISSION = 3;

        /// <summary>CLEAR: a story quest is done; elsewhere the goal is reached and the reward waits. END: it was received.</summary>
        public const int
            LIST_STATUS_CLOSE = QuestState.NotOpen, LIST_STATUS_PLAY = QuestState.UnderWay,
            LIST_STATUS_CLEAR = QuestState.Done, LIST_STATUS_END = QuestState.Rewarded,
            LIST_STATUS_REPEAT = 4, LIST_STATUS_PROGRESS = 5;
    }

    /// <summary>A quest as the quest book lists and describes it.</summary>
    public class QuestDat
    {
        /// <summary>Position in its tab, not the quest's number.</summary>
        public int quest_no;
        public string? quest_no_text, quest_text, quest_name;
        public string?[] quest_setumei = new string?[7];
        public string? quest_place_name, quest_req_name, quest_cnt_text, quest_other_text;
        public int quest_status;
        public bool open, clear, progress;

        /// <summary>The last line of the description is a count that is to stand out.</summary>
        public bool colorChg;
    }

    public class RewardItem
    {
        public int itemId, num;
    }
}

namespace savelaod_inf
{
    /// <summary>What the list of saved games tells of one of them.</summary>
    public class SaveLoadDat
    {
        public bool save_ok;
        public string? clear_save_mark;
        public long gold;
        public int gcoin;

        /// <summary>Time played: hours, minutes, seconds.</summary>
        public int data_h, data_m, data_s;
        public string? map_name;
        public int quest_no;
        public string? quest_text;
        public string?[] quest_setumei = new string?[7];
        public string? quest_mokuteki, quest_place;

        /// <summary>The party: how many, who they are and their levels.</summary>
        public int chr_cnt;
        public int[] chr_list = new int[6], chr_lv = new int[6];
        public bool colorChg;
    }
}

namespace gatya_inf
{
    /// <summary>A prize of a box: how many are left of how many, and its row in the box.</summary>
    public class GatyaItem
    {
        public int itemId, num, add, rarity, max, listIndex;
    }
}

namespace zukan_inf
{
    /// <summary>A reward of the bestiary.</summary>
    public class ZukanRewardItem
    {
        public int itemId, num;
    }
}
