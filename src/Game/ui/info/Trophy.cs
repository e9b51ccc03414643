using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Missions in four grades, and their rewards.</summary>
public sealed class Trophy
{
    /// <summary>A mission.</summary>
    public sealed class TrophyData
    {
        public int ItemID, ItemCount;
        public Sprite? ItemIcon;
        public string ItemName = "";

        /// <summary>The mission; 0 once, 1 some times, 2 without end.</summary>
        public int missionIdx, missionIconIdx;

        /// <summary>How far it is, of how much; how often it was rewarded.</summary>
        public int missionExp, missionExpMax, missionClearCount;
        public string missionTitle = "";
        public readonly string[] missionSetumei = ["", "", ""];

        /// <summary>The reward waits; all rewards were received.</summary>
        public bool isClear, isEnd;
    }

    public const int PANEL_MISSION_RANK_MAX = 4, PANEL_MISSION_MAX = 10, MISSION_MAX_ALL = 40;

    public Trophy(int missionType) => TrophyListInit(missionType);

    /// <summary>Rewards wait: in each grade, in any.</summary>
    public readonly bool[] isClearMissionOn = new bool[PANEL_MISSION_RANK_MAX];
    public bool isClearMissionOnAll { get; set; }

    /// <summary>Rewards wait, but there is no room for any of them.</summary>
    public bool isAllHousyuuHaveMax { get; set; }

    public List<TrophyData> m_trophyData { get; private set; } = [];

    public List<TrophyData> TrophyListInit(int missionType) => m_trophyData; // later: what waits stands first

    /// <summary>Grades that are open.</summary>
    public int GetMissionTabMax() => gs.GetMissionTabMax(app);
    public bool IsEndMission(int mission, int add = 0) => gs.IsEndMission(app, mission, add);
    public int GetMissionClearCount(int mission) => gs.GetMissionClearCount(app, mission);
    public bool IsHaveItemMax(int listIdx) => false; // later: no room for the reward
    public string IsGetItemName(int listIdx) => ""; // later: what there is no room for

    /// <summary>Hands over a reward, or with -1 all that wait.</summary>
    public void MissionHousyuuSet(int listIdx) { } // later: hands them over
    public int GetItemPackCount() => app.getItem_pack_cnt;
    public int GetItemCateCategoryCount() => 0; // later: the kinds of what was received

    public int GetNowBtlPassLv() => gs.GetNowBtlPassLv(app);
    public int GetNowBtlPassExp() => gs.GetNowBtlPassExp(app);
    public int GetNowBtlPassNext() => 100;
    public bool IsBtlPassMissionCleared() => gs.IsBtlPassMissionCleared(app);

    /// <summary>Goes on to the pass; back to the menu.</summary>
    public void ChangeBtlPassMode() { } // later: the game's phase 30
    public void ChangeMenuMode() { } // later: the phase before
    public Sprite?[] GetTabIcon() => new Sprite?[PANEL_MISSION_RANK_MAX]; // later: their icons
}
