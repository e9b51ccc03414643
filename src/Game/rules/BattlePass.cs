using GDATA;

file static class Pass
{
    public const int Free = 0, Premium = 1;
    public const int MostPoints = 10000, PointsOfVictory = 10;
}

/// <summary>The battle pass: rewards for experience, a second track (type 1) for those who have it.</summary>
public partial class gameSystem
{
    /// <summary>The second track is open.</summary>
    public bool IsPremiumPassOn(GameLib app) => app.sys_save[SysByte.PremiumPass] != 0;

    /// <summary>A fight was won.</summary>
    void CountVictoryForPass(GameLib app) => BtlPassCounterAdd(app, Pass.PointsOfVictory);

    /// <summary>The level when the player last looked, and the one now.</summary>
    public (int Before, int Now) TakeNewPassLevel(GameLib app)
    {
        var (before, now) = (app.scr_hensu[Hensu.PassLevelSeen], (short)GetNowBtlPassLv(app));
        app.scr_hensu[Hensu.PassLevelSeen] = now;
        return (before, now);
    }

    /// <summary>More experience.</summary>
    public void BtlPassCounterAdd(GameLib app, int add)
        => app.scr_hensu[Hensu.PassPoints] = (short)Math.Min(app.scr_hensu[Hensu.PassPoints] + add, Pass.MostPoints);

    public int GetNowBtlPassLv(GameLib app) => app.scr_hensu[Hensu.PassPoints] / GetNowBtlPassNext();

    /// <summary>Experience within the level.</summary>
    public int GetNowBtlPassExp(GameLib app) => app.scr_hensu[Hensu.PassPoints] % GetNowBtlPassNext();
    public int GetNowBtlPassNext() => 100;

    /// <summary>A reward waits.</summary>
    public bool IsClearBtlPass(GameLib app, int btlPassIdx) => IsPassReached(app, btlPassIdx) && !IsPassMarked(app, btlPassIdx, Pass.Free);

    /// <summary>One of the second track waits.</summary>
    public bool IsClearPBtlPass(GameLib app, int btlPassIdx) => IsPassReached(app, btlPassIdx) && !IsPassMarked(app, btlPassIdx, Pass.Premium);
    public bool IsBtlPassMissionClear(GameLib app, int btlPassIdx) => IsClearBtlPass(app, btlPassIdx) || IsClearPBtlPass(app, btlPassIdx);

    bool IsPassReached(GameLib app, int entry) => app.scr_hensu[Hensu.PassPoints] >= GDAT.btlPassData[entry][0];

    static bool IsPassMarked(GameLib app, int entry, int type)
        => sint_bit_get(app, app.scr_hensu, type == Pass.Premium ? Hensu.PassPremiumRewards : Hensu.PassRewards, Hensu.PassRewardsLength, entry + 1) != 0;

    /// <summary>A reward was taken, in this game or, where only one game gets it, in any.</summary>
    public bool IsEndBtlPass(GameLib app, int btlPassIdx, int btlPassType) => GetShareSaveRewardIdx(btlPassIdx, btlPassType) is >= 0 and var shared
        ? bdat_get(app, app.sys_save, shared, 2) != 0 : IsPassMarked(app, btlPassIdx, btlPassType);

    public bool IsEndBtlPass(GameLib app, int btlPassIdx) => IsEndBtlPass(app, btlPassIdx, Pass.Free);
    public bool IsEndPBtlPass(GameLib app, int btlPassIdx) => IsEndBtlPass(app, btlPassIdx, Pass.Premium);

    /// <summary>The byte that all games share; -1 for a reward that every game gets.</summary>
    public int GetShareSaveRewardIdx(int btlPassIdx, int btlPassType)
        => SharedByteOf(btlPassType == Pass.Premium ? GDAT.pbtlPassShareSaveReward : GDAT.btlPassShareSaveReward, btlPassIdx);

    /// <summary>A reward can be received.</summary>
    public bool IsBtlPassMissionCleared(GameLib app)
    {
        for (var entry = 0; entry < GDAT.btlPassData.Length; entry++)
            if (HasPassReward(app, entry, Pass.Free) || HasPassReward(app, entry, Pass.Premium))
                return true;
        return false;
    }

    /// <summary>This one can be received.</summary>
    public bool HasPassReward(GameLib app, int entry, int type)
        => !IsEndBtlPass(app, entry, type) && (type == Pass.Premium ? IsPremiumPassOn(app) && IsClearPBtlPass(app, entry) : IsClearBtlPass(app, entry));

    /// <summary>The item of a reward, and how many.</summary>
    public (int Item, int Count) GetPassReward(int entry, int type) => (GDAT.btlPassData[entry][1 + 2 * type], GDAT.btlPassData[entry][2 + 2 * type]);

    /// <summary>Gives a reward that waits and has room, between BeginRewards and EndRewards.</summary>
    public void ReceivePassReward(GameLib app, int entry, int type)
    {
        var (item, count) = GetPassReward(entry, type);
        if (!HasPassReward(app, entry, type) || !ListReward(app, item, count))
            return;
        sint_bit_set(app, app.scr_hensu, type == Pass.Premium ? Hensu.PassPremiumRewards : Hensu.PassRewards, Hensu.PassRewardsLength, entry + 1, 1);
        if (GetShareSaveRewardIdx(entry, type) is not (>= 0 and var shared))
            return;
        bdat_set(app, app.sys_save, shared, 1, 2);
        SaveSystemRecord(app);
    }

    /// <summary>Opens the second track for all games, where it can be paid.</summary>
    public void BuyPremiumPass(GameLib app, int price)
    {
        if (IsPremiumPassOn(app) || kakin_dat_get(app) < price)
            return;
        app.sys_save[SysByte.PremiumPass] = 1;
        SaveSystemRecord(app);
        kakin_dat_add(app, -price, 1);
    }
}
