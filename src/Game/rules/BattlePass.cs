/// <summary>The battle pass: rewards for experience, a second track (type 1) for those who have it.</summary>
public partial class gameSystem
{
    public bool IsPremiumPassOn(GameLib app) => false; // later: whether the second track is open
    public void BtlPassCounterAdd(GameLib app, int add) { } // later: more experience
    public int GetNowBtlPassLv(GameLib app) => 0; // later: its level
    public int GetNowBtlPassExp(GameLib app) => 0; // later: within the level
    public int GetNowBtlPassNext() => 100;
    public bool IsClearBtlPass(GameLib app, int btlPassIdx) => false; // later: whether a reward waits
    public bool IsClearPBtlPass(GameLib app, int btlPassIdx) => false; // later: whether one of the second track waits
    public bool IsBtlPassMissionClear(GameLib app, int btlPassIdx) => IsClearBtlPass(app, btlPassIdx) || IsClearPBtlPass(app, btlPassIdx);
    public bool IsEndBtlPass(GameLib app, int btlPassIdx, int btlPassType)
        => btlPassType == 1 ? IsEndPBtlPass(app, btlPassIdx) : IsEndBtlPass(app, btlPassIdx);
    public bool IsEndBtlPass(GameLib app, int btlPassIdx) => false; // later: whether it was taken
    public bool IsEndPBtlPass(GameLib app, int btlPassIdx) => false; // later: whether it was taken
    public int GetShareSaveRewardIdx(int btlPassIdx, int btlPassType) => -1; // later: the byte that all games share
    public bool IsBtlPassMissionCleared(GameLib app) => false;
}
