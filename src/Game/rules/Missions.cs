using GDATA;

file static class MissionRow
{
    public const int Goal = 0, Times = 1, Item = 2, Count = 3;

    /// <summary>The reward may be taken as often as the goal is reached.</summary>
    public const int Unlimited = 10000;

    /// <summary>Missions on a tab. The last one counts the goals of the others.</summary>
    public const int OnTab = 10, Tabs = 4;
}

/// <summary>Missions on panels, ten to a tab, the last of them for the others.</summary>
public partial class gameSystem
{
    public int GetMissionNextExp(int missionIdx) => GDAT.panelMissionData[missionIdx][MissionRow.Goal];
    public bool IsClearMission(GameLib app, int missionIdx) => app.scr_hensu[Hensu.MissionCounters + missionIdx] >= GetMissionNextExp(missionIdx);

    /// <summary>The byte that all games share, of a mission whose reward only one game gets; -1 for the others.</summary>
    public int GetShareSaveRewardIdx(int missionIdx) => SharedByteOf(GDAT.missionShareSaveReward, missionIdx);

    static int SharedByteOf(short[][] table, int entry)
    {
        foreach (var row in table)
            if (row[0] == entry)
                return row[1];
        return -1;
    }

    /// <summary>How often it was rewarded.</summary>
    public int GetMissionClearCount(GameLib app, int missionIdx) => GetShareSaveRewardIdx(missionIdx) is >= 0 and var shared
        ? bdat_get(app, app.sys_save, shared, 2) : app.scr_hensu[Hensu.MissionClears + missionIdx];

    /// <summary>There are no more rewards.</summary>
    public bool IsEndMission(GameLib app, int missionIdx, int addClearCount)
        => GetMissionClearCount(app, missionIdx) + addClearCount >= GDAT.panelMissionData[missionIdx][MissionRow.Times];

    /// <summary>A reward waits.</summary>
    public bool HasMissionReward(GameLib app, int mission) => IsClearMission(app, mission) && !IsEndMission(app, mission, 0);

    public bool HasRoomForMission(GameLib app, int mission) => GDAT.panelMissionData[mission] is var row && HasRoomFor(app, row[MissionRow.Item], row[MissionRow.Count]);

    /// <summary>Gives the rewards of a mission that wait and have room, between BeginRewards and EndRewards.</summary>
    public void ReceiveMission(GameLib app, int mission)
    {
        const int Most = 9999;
        var row = GDAT.panelMissionData[mission];
        while (HasMissionReward(app, mission) && ListReward(app, row[MissionRow.Item], row[MissionRow.Count]))
        {
            ref var counter = ref app.scr_hensu[Hensu.MissionCounters + mission];
            var received = Math.Min(GetMissionClearCount(app, mission) + 1, Most);
            app.scr_hensu[Hensu.MissionClears + mission] = (short)received;
            if (GetShareSaveRewardIdx(mission) is >= 0 and var shared)
                bdat_set(app, app.sys_save, shared, received, 2);
            counter = IsEndMission(app, mission, 0) ? row[MissionRow.Goal] : (short)(counter - row[MissionRow.Goal]);
        }
        SaveSystemRecord(app);
    }

    /// <summary>It no longer counts: the last reward waits or was taken.</summary>
    public bool IsMissionUpdateStop(GameLib app, int missionNo)
    {
        var times = GDAT.panelMissionData[missionNo][MissionRow.Times];
        return IsClearMission(app, missionNo) && times != MissionRow.Unlimited
            && (times == 1 || app.scr_hensu[Hensu.MissionClears + missionNo] + 1 >= times);
    }

    public void PanelMissionCounterAdd(GameLib app, int missionNo, int add)
        => CountMission(app, missionNo, app.scr_hensu[Hensu.MissionCounters + missionNo] + add);

    /// <summary>Raises the count to a value.</summary>
    public void PanelMissionCounterSet(GameLib app, int missionNo, int setValue)
    {
        if (app.scr_hensu[Hensu.MissionCounters + missionNo] < setValue)
            CountMission(app, missionNo, setValue);
    }

    void CountMission(GameLib app, int mission, int count)
    {
        if (IsMissionUpdateStop(app, mission))
            return;
        ref var counter = ref app.scr_hensu[Hensu.MissionCounters + mission];
        var goal = GetMissionNextExp(mission);
        var reached = Num.Div(counter, goal);
        counter = (short)Math.Min(count, short.MaxValue);
        if (IsMissionUpdateStop(app, mission))
            counter = (short)goal;
        if (Num.Div(counter, goal) > reached)
            BonusMissionCounterAdd(app, mission, Num.Div(counter, goal) - reached);
    }

    /// <summary>Counts for the last one of the tab.</summary>
    public void BonusMissionCounterAdd(GameLib app, int clearMissionNo, int add)
    {
        var bonus = BonusOf(clearMissionNo / MissionRow.OnTab);
        if (clearMissionNo != bonus)
            PanelMissionCounterAdd(app, bonus, add);
    }

    static int BonusOf(int tab) => tab * MissionRow.OnTab + MissionRow.OnTab - 1;

    /// <summary>Open tabs: each is opened by the goals of the one before.</summary>
    public int GetMissionTabMax(GameLib app)
    {
        var tabs = 1;
        while (tabs < MissionRow.Tabs && IsClearMission(app, BonusOf(tabs - 1)))
            tabs++;
        return tabs;
    }

    /// <summary>The first tab with something to do.</summary>
    public int GetMissionNoneEndTab(GameLib app)
    {
        var last = GetMissionTabMax(app) - 1;
        for (var mission = 0; mission <= BonusOf(last); mission++)
            if (!IsEndMission(app, mission, 0))
                return mission / MissionRow.OnTab;
        return last;
    }

    /// <summary>A reward waits.</summary>
    public bool IsPanelMissionCleared(GameLib app)
    {
        for (var mission = BonusOf(GetMissionTabMax(app) - 1); mission >= 0; mission--)
            if (HasMissionReward(app, mission))
                return true;
        return false;
    }
}
