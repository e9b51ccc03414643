using GDATA;
using Valtena.Engine;
using static RoREZ.Info.InfoCore;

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

    /// <summary>All levels. The list begins at the first reward that waits, or at the level.</summary>
    public List<BtlPassData> BtlPassListInit()
    {
        m_btlPassData = [.. GDAT.btlPassData.Select(static _ => new BtlPassData())];
        m_CursorStart = -1;
        for (var row = 0; row < m_btlPassData.Count; row++)
        {
            TellOf(row);
            if (m_CursorStart < 0 && (IsBtlPassMissionClear(row, BPASS_TYPE_FREE) || IsBtlPassMissionClear(row, BPASS_TYPE_PREMIUM)))
                m_CursorStart = row;
        }
        if (m_CursorStart < 0)
            m_CursorStart = Math.Clamp(GetNowBtlPassLv() - 1, 0, m_btlPassData.Count - 1);
        HousyuuGetFlgUpdate();
        return m_btlPassData;
    }

    void TellOf(int row)
    {
        var told = m_btlPassData[row];
        for (var type = 0; type < BPASS_TYPE_MAX; type++)
        {
            (told.ItemID[type], told.ItemCount[type]) = gs.GetPassReward(row, type);
            (told.ItemIcon[type], told.ItemName[type]) = (gs.GetIcon(app, told.ItemID[type]), gs.GetItemName(app, told.ItemID[type]));
            told.isEnd[type] = IsEndBtlPass(row, type);
        }
        (told.isClear[BPASS_TYPE_FREE], told.isClear[BPASS_TYPE_PREMIUM]) = (gs.IsClearBtlPass(app, row), gs.IsClearPBtlPass(app, row));
    }

    public bool IsPremiumPassOn() => gs.IsPremiumPassOn(app);
    public bool IsBtlPassMissionClear(int row, int passType) => gs.HasPassReward(app, row, passType);
    public bool IsEndBtlPass(int row, int passType = BPASS_TYPE_FREE) => gs.IsEndBtlPass(app, row, passType);

    /// <summary>There is no room for the reward.</summary>
    public bool IsHaveItemMax(int listIdx, int passType = BPASS_TYPE_FREE)
        => gs.GetPassReward(listIdx, passType) is var reward && !gs.HasRoomFor(app, reward.Item, reward.Count);

    /// <summary>Looks whether rewards wait.</summary>
    public void HousyuuGetFlgUpdate()
    {
        var isRoom = false;
        for (var row = 0; row < m_btlPassData.Count; row++)
            for (var type = 0; type < BPASS_TYPE_MAX; type++)
                isRoom |= IsBtlPassMissionClear(row, type) && !IsHaveItemMax(row, type);
        isClearMissionOnAll = gs.IsBtlPassMissionCleared(app);
        isAllHousyuuHaveMax = isClearMissionOnAll && !isRoom;
    }

    /// <summary>Hands over a reward, or with -1 all that wait.</summary>
    public void BtlPassHousyuuSet(int listIdx, int passType)
    {
        gs.BeginRewards(app);
        for (var type = 0; type < BPASS_TYPE_MAX; type++)
            for (var row = 0; row < m_btlPassData.Count; row++)
                if (listIdx < 0 || (row, type) == (listIdx, passType))
                {
                    gs.ReceivePassReward(app, row, type);
                    TellOf(row);
                }
        gs.EndRewards(app);
        HousyuuGetFlgUpdate();
    }

    /// <summary>The kinds of items and the categories of what was received.</summary>
    public int GetItemPackCount() => app.getItem_pack_cnt;
    public int GetItemCateCategoryCount() => gs.CountRewardCategories(app);

    /// <summary>Points within the level. The last one is always full.</summary>
    internal static int ExpShown => gs.GetNowBtlPassLv(app) >= BPASS_LV_MAX ? gs.GetNowBtlPassNext() : gs.GetNowBtlPassExp(app);

    public int GetNowBtlPassLv() => gs.GetNowBtlPassLv(app);
    public int GetNowBtlPassExp() => ExpShown;
    public int GetNowBtlPassNext() => gs.GetNowBtlPassNext();

    /// <summary>The level when the player last looked, and the one now.</summary>
    public (int Before, int Now) TakeNewLevel() => gs.TakeNewPassLevel(app);

    public int GetHaveKakinPoint() => Bridge.Menu.KakinPoint;

    /// <summary>Takes the stones and opens the second row.</summary>
    public void PremiumPassUnLock() => gs.BuyPremiumPass(app, BPASS_BUY_AMOUNT);
    public bool IsTrophyMissionCleared() => gs.IsPanelMissionCleared(app);

    /// <summary>Goes on to the missions; back to the menu.</summary>
    public void ChangeTrophyMode() => app.gamPha = Pha.PanelMissions;
    public void ChangeMenuMode() => gs.ReturnToTopMenu(app);
}
