/// <summary>Missions on panels, ten to a tab, the last of them for the others.</summary>
public partial class gameSystem
{
    public int GetMissionNextExp(int missionIdx) => 0; // later: the goal
    public bool IsClearMission(GameLib app, int missionIdx) => false; // later: whether it is reached
    public int GetShareSaveRewardIdx(int missionIdx) => -1; // later: the byte that all games share
    public int GetMissionClearCount(GameLib app, int missionIdx) => 0; // later: how often it was rewarded
    public bool IsEndMission(GameLib app, int missionIdx, int addClearCount) => false; // later: whether there are no more rewards
    public bool IsMissionUpdateStop(GameLib app, int missionNo) => false; // later: whether it no longer counts
    public void PanelMissionCounterAdd(GameLib app, int missionNo, int add) { } // later: counts
    public void PanelMissionCounterSet(GameLib app, int missionNo, int setValue) { } // later: sets the count
    public void BonusMissionCounterAdd(GameLib app, int clearMissionNo, int add) { } // later: counts for the last one of the tab
    public int GetMissionTabMax(GameLib app) => 1; // later: open tabs
    public int GetMissionNoneEndTab(GameLib app) => 0; // later: the first tab with something to do
    public bool IsPanelMissionCleared(GameLib app) => false; // later: whether a reward waits
}
