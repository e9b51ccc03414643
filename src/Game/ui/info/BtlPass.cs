using Valtena.Engine;

namespace RoREZ.Info;

/// <summary>Rewards for points that battles bring: a free row, and one that premium stones open.</summary>
public sealed class BtlPass
{
    /// <summary>A level. Each array holds the free reward and the premium one.</summary>
    public sealed class BtlPassData
    {
        public readonly int[] ItemID = new int[BPASS_TYPE_MAX], ItemCount = new int[BPASS_TYPE_MAX];
        public readonly Sprite?[] ItemIcon = new Sprite?[BPASS_TYPE_MAX];
        public readonly string[] ItemName = ["", ""];

        /// <summary>The reward waits; it was received.</summary>
        public readonly bool[] isClear = new bool[BPASS_TYPE_MAX], isEnd = new bool[BPASS_TYPE_MAX];
    }

    public const int BPASS_TYPE_FREE = 0, BPASS_TYPE_PREMIUM = 1, BPASS_TYPE_MAX = 2, BPASS_LV_MAX = 100, BPASS_SCORE_MAX = 10000,
        BPASS_BUY_AMOUNT = 800;

    public BtlPass() => BtlPassListInit();

    public bool isClearMissionOnAll { get; set; }

    /// <summary>Rewards wait, but there is no room for any of them.</summary>
    public bool isAllHousyuuHaveMax { get; set; }

    /// <summary>The row to begin with.</summary>
    public int m_CursorStart { get; private set; }

    public List<BtlPassData> m_btlPassData { get; private set; } = [];

    public List<BtlPassData> BtlPassListInit() => m_btlPassData; // later: all levels

    public bool IsPremiumPassOn() => InfoCore.gs.IsPremiumPassOn(InfoCore.app);
    public bool IsBtlPassMissionClear(int row, int passType) => false; // later: by the points
    public bool IsEndBtlPass(int row, int passType = BPASS_TYPE_FREE) => InfoCore.gs.IsEndBtlPass(InfoCore.app, row, passType);
    public bool IsHaveItemMax(int listIdx, int passType = BPASS_TYPE_FREE) => false; // later: no room for the reward
    public void HousyuuGetFlgUpdate() { } // later: whether rewards wait

    /// <summary>Hands over a reward, or with -1 all that wait.</summary>
    public void BtlPassHousyuuSet(int listIdx, int passType) { } // later: hands them over
    public int GetItemPackCount() => InfoCore.app.getItem_pack_cnt;
    public int GetItemCateCategoryCount() => 0; // later: the kinds of what was received

    public int GetNowBtlPassLv() => InfoCore.gs.GetNowBtlPassLv(InfoCore.app);
    public int GetNowBtlPassExp() => InfoCore.gs.GetNowBtlPassExp(InfoCore.app);
    public int GetNowBtlPassNext() => 100;
    public int GetHaveKakinPoint() => Bridge.Menu.KakinPoint;
    public void PremiumPassUnLock() { } // later: takes the stones and opens it
    public bool IsTrophyMissionCleared() => InfoCore.gs.IsPanelMissionCleared(InfoCore.app);

    /// <summary>Goes on to the missions; back to the menu.</summary>
    public void ChangeTrophyMode() { } // later: the game's phase 87
    public void ChangeMenuMode() { } // later: the phase before
}
