/// <summary>Healing, and HP that are drained.</summary>
public partial class gameSystem
{
    /// <summary>What the skill in use heals: btl_damage_point.</summary>
    public void BtlHealChangeExection(GameLib app, int target, int bonus) { } // later:

    /// <summary>Percent that whoever acts adds.</summary>
    public int BtlHealPowUpValue(GameLib app, int actIdx, int skillID) => 0; // later:

    /// <summary>What gear does after it.</summary>
    public void BtlHealAfterSoubiKoukaExection(GameLib app, int actIdx, int target, long heal, ref int addWait, int wait) { } // later:

    /// <summary>A frame of an action that drains.</summary>
    public void BtlActionDrain(GameLib app) { } // later:

    /// <summary>Gives what was taken to whoever acts.</summary>
    public void DrainCtrl(GameLib app, int target, long drain, int wait) { } // later:

    /// <summary>The effect on it.</summary>
    public int BtlDrainHealEffectGet(GameLib app, int skillID) => skillID == 999 ? 80 : 926;

    /// <summary>Nobody's numbers wait any more.</summary>
    public void BtlEffectWaitClear(GameLib app) => Array.Clear(app.btl_req_wait_time);

    /// <summary>Fills a doll, or empties it.</summary>
    public void DollHealBatteryPercent(GameLib app, int charaID, int percent) { } // later:

    /// <summary>The same by its owner's place.</summary>
    public void DollHealBatteryPercentIdx(GameLib app, int idx, int percent) => DollHealBatteryPercent(app, GetCharaID(app, idx), percent);

    /// <summary>Items heal by their own numbers.</summary>
    public int Item_Heal_Percent_Chk(GameLib app) => 0;
}
