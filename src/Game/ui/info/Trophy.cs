using GDATA;
using MENUSTR;
using RoREZ.Parts;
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

    public const int PANEL_MISSION_RANK_MAX = 4, PANEL_MISSION_MAX = 10, MISSION_MAX_ALL = 40, MISSION_LOOP_ONE = 1, MISSION_LOOP_INFINITY = 10000;

    public Trophy(int missionType) => TrophyListInit(missionType);

    /// <summary>Rewards wait: in each grade, in any.</summary>
    public readonly bool[] isClearMissionOn = new bool[PANEL_MISSION_RANK_MAX];
    public bool isClearMissionOnAll { get; set; }

    /// <summary>Rewards wait, but there is no room for any of them.</summary>
    public bool isAllHousyuuHaveMax { get; set; }

    public List<TrophyData> m_trophyData { get; private set; } = [];

    /// <summary>A grade: what waits stands first, then what is nearest to its goal. The one for all the others comes last.</summary>
    public List<TrophyData> TrophyListInit(int missionType)
    {
        var missions = Enumerable.Range(missionType * PANEL_MISSION_MAX, PANEL_MISSION_MAX - 1).Select(TrophyDataCreate).ToArray();
        m_trophyData =
        [
            .. missions.Where(static mission => mission.isClear && !mission.isEnd),
            .. NearestFirst([.. missions.Where(static mission => !mission.isClear && !mission.isEnd)]),
            .. missions.Where(static mission => mission.isEnd),
            TrophyDataCreate(missionType * PANEL_MISSION_MAX + PANEL_MISSION_MAX - 1),
        ];
        LookForRewards();
        return m_trophyData;
    }

    /// <summary>By exchanging: among equals the order is the one that players know.</summary>
    static TrophyData[] NearestFirst(TrophyData[] missions)
    {
        for (var place = 0; place < missions.Length; place++)
            for (var other = place + 1; other < missions.Length; other++)
                if (ShareDone(missions[other]) > ShareDone(missions[place]))
                    (missions[place], missions[other]) = (missions[other], missions[place]);
        return missions;
    }

    static float ShareDone(TrophyData mission) => (float)mission.missionExp / mission.missionExpMax;

    void LookForRewards()
    {
        Array.Clear(isClearMissionOn);
        var isRoom = false;
        for (var mission = 0; mission < GetMissionTabMax() * PANEL_MISSION_MAX; mission++)
            if (gs.HasMissionReward(app, mission))
            {
                isClearMissionOn[mission / PANEL_MISSION_MAX] = true;
                isRoom |= gs.HasRoomForMission(app, mission);
            }
        isClearMissionOnAll = isClearMissionOn.Contains(true);
        isAllHousyuuHaveMax = isClearMissionOnAll && !isRoom;
    }

    TrophyData TrophyDataCreate(int mission)
    {
        var row = GDAT.panelMissionData[mission];
        var told = new TrophyData
        {
            missionIdx = mission, missionExp = app.scr_hensu[Hensu.MissionCounters + mission], missionExpMax = row[0],
            missionIconIdx = row[1] switch { MISSION_LOOP_ONE => 0, MISSION_LOOP_INFINITY => 2, _ => 1 },
            ItemID = row[2], ItemCount = row[3], ItemIcon = gs.GetIcon(app, row[2]), ItemName = gs.GetItemName(app, row[2]),
            missionClearCount = GetMissionClearCount(mission), missionTitle = MSTR.panelMissionStr[mission],
            isClear = gs.IsClearMission(app, mission), isEnd = IsEndMission(mission),
        };
        for (var line = 0; line < told.missionSetumei.Length; line++)
            told.missionSetumei[line] = gs.get_pname_chg(app, MSTR.panelMissionHintStr[mission * told.missionSetumei.Length + line]);
        return told;
    }

    /// <summary>Grades that are open.</summary>
    public int GetMissionTabMax() => gs.GetMissionTabMax(app);
    public bool IsEndMission(int mission, int add = 0) => gs.IsEndMission(app, mission, add);
    public int GetMissionClearCount(int mission) => gs.GetMissionClearCount(app, mission);

    /// <summary>There is no room for the reward; what there is no room for.</summary>
    public bool IsHaveItemMax(int listIdx) => !gs.HasRoomForMission(app, m_trophyData[listIdx].missionIdx);
    public string IsGetItemName(int listIdx) => "報酬アイテム";

    /// <summary>Hands over a reward, or with -1 all that wait.</summary>
    public void MissionHousyuuSet(int listIdx)
    {
        gs.BeginRewards(app);
        if (listIdx < 0)
            m_trophyData = [.. Enumerable.Range(0, GetMissionTabMax() * PANEL_MISSION_MAX).Where(mission => gs.HasMissionReward(app, mission)).Select(TrophyDataCreate)];
        foreach (var mission in listIdx < 0 ? m_trophyData : [m_trophyData[listIdx]])
            gs.ReceiveMission(app, mission.missionIdx);
        gs.EndRewards(app);
    }

    /// <summary>The kinds of items and the categories of what was received.</summary>
    public int GetItemPackCount() => app.getItem_pack_cnt;
    public int GetItemCateCategoryCount() => gs.CountRewardCategories(app);

    // The pass beside the missions
    public int GetNowBtlPassLv() => gs.GetNowBtlPassLv(app);
    public int GetNowBtlPassExp() => BtlPass.ExpShown;
    public int GetNowBtlPassNext() => gs.GetNowBtlPassNext();
    public bool IsBtlPassMissionCleared() => gs.IsBtlPassMissionCleared(app);

    /// <summary>Goes on to the pass; back to the menu.</summary>
    public void ChangeBtlPassMode() => app.gamPha = Pha.BattlePass;
    public void ChangeMenuMode() => gs.ReturnToTopMenu(app);

    public Sprite?[] GetTabIcon()
    {
        const int Icon = 55;
        var icons = new Sprite?[PANEL_MISSION_RANK_MAX];
        Array.Fill(icons, UiPattern.GetSprite(UiPattern.Icons, Icon));
        return icons;
    }
}
