using quest_inf;

/// <summary>Quests 0 to 129 of the story, 130 to 164 that people ask for, daily ones above. idx: a place in their list.</summary>
public partial class gameSystem
{
    // States: 0 unknown, 1 under way, 2 goal reached, 3 rewarded

    public bool IsMainQuest(int questID) => questID < 130;
    public bool IsSubQuest(int questID) => questID > 129;
    public int IsShowQuestStatus(GameLib app, int questID) => 0; // later: the state
    public bool IsQuestClear(GameLib app, int questID) => IsShowQuestStatus(app, questID) > 1;
    public bool IsSubQuestClear(GameLib app, int questID) => IsShowQuestStatus(app, questID) == 2;
    public void SetSubQuestCompleted(GameLib app, int questID) { } // later: it is rewarded

    // Lists and counts
    public void set_quest_list(GameLib app, int mode) { } // later: fills have_item_list with the known quests of a tab
    public int get_quest_num(GameLib app, int flg, int mode) => 0; // later: known or finished quests of a tab
    public int get_quest_no_end_num(GameLib app, int flg, int now_csr, int vec) => -1; // later: the next one under way
    public int GetSubQuestNo(int questID) => IsSubQuest(questID) ? questID - 129 : 1;
    public int get_wep_state_max(GameLib app, int value) => 0; // later: the best gear yet
    public int get_zukan_num(GameLib app, int value) => 0; // later: enemies that the bestiary knows

    // Conditions
    public bool GetSubQuestValue(GameLib app, short[,] rows) => false; // later: whether all of them hold

    /// <summary>The goal of a quest (130 is 0) is reached.</summary>
    public bool SubQuestClearCheck(GameLib app, int quest_no) => false; // later: asks its conditions
    public bool IsWarpLockQuest(GameLib app, int questIdx) => false; // later: whether nobody can be sent there now
    public bool IsUseSubQuestWarp(GameLib app) => true;

    // Records for the screens
    public QuestDat? GetQuestDat(GameLib app, int idx, int mode) => null; // later: a quest of a tab
    public List<QuestDat> GetQuestInfo(GameLib app, int mode, bool all, int no) => []; // later: one of a tab, or all
    public QuestDat? GetOrderInfo(GameLib app, int narabiIdx) => null; // later: a quest that somebody asks for
    public string[] GetQuestDescription(GameLib app, int questID) => []; // later: its lines
    public string get_quest_setumei_chg(GameLib app, string name) => get_pname_chg(app, name);
    public string GetSubqueCountText(GameLib app, int questID) => ""; // later: how much is missing
    public string GetMainCountText(GameLib app, int questID, out bool colorChg)
    {
        colorChg = false; // later: how much is done
        return "";
    }

    public int GetSubQuestRewardItem(GameLib app, int questID, int idx) => -1; // later: the item of a reward
    public int GetSubQuestRewardNum(GameLib app, int questID, int idx) => -1; // later: how many

    // Rewards
    public bool SubQuestItemOverChk(GameLib app, int idx) => false; // later: whether there is no room for one
    public List<RewardItem> RecieveSetQuestItem(GameLib app, int idx, int mode, bool all, bool list) => []; // later: gives them

    /// <summary>The same, and hands them to the screens (Glb.Wk).</summary>
    public List<RewardItem> SetQuestItem(GameLib app, int idx, int mode, bool all, bool list) => []; // later: gives them
    public int RewardListChk(List<RewardItem> list, int itemNo) => list.FindIndex(reward => reward.itemId == itemNo);

    /// <summary>An enemy was defeated.</summary>
    public void sub_quest_count_up(GameLib app, int emyIdx) { } // later: counts it for quests under way

    // Daily quests
    public int GetDailyStatus(GameLib app, int idx, int questNo) => 0; // later: how far it is
    public int IsShowDailyStatus(GameLib app, int idx, int questID) => -1; // later: the same, once there are any
    public bool IsDailyReceive(GameLib app, int idx) => false; // later: whether it was taken
    public void SetDailyReceive(GameLib app, int idx) { } // later: takes it
    public void DailyQuestClear(GameLib app, int idx) { } // later: it is done
    public void SetDailyQuestClear(GameLib app, int idx, int questID) { } // later: it is done and counted
    public string[] GetDayQuestDescription(GameLib app, int questID) => []; // later: its lines
    public string GetDayQuestSeisokuPoint(GameLib app, int questID) => ""; // later: where it is
    public void day_quest_reset(GameLib app) { }
    public int dailyQuestExclusionChk(GameLib app, int questID) => 0;
}
