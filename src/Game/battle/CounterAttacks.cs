/// <summary>Strikes in answer, strikes of companions, and what is stolen.</summary>
public partial class gameSystem
{
    /// <summary>Whoever was hit may strike back.</summary>
    public bool IsAllowedToCounterAttack(GameLib app, int actChrIdx, int targetIdx) => false; // later:

    /// <summary>It does.</summary>
    public bool IsBtlCounter(GameLib app, int idx) => false; // later:

    /// <summary>Its first entry in the queue is a counter-attack.</summary>
    public bool IsQueDataChrCountChk(GameLib app, int chr) => false; // later:

    /// <summary>Queues it.</summary>
    public void BtlCounterAttackChk(GameLib app, int actChrIdx, int targetIdx) { } // later:

    /// <summary>Chooses companions who follow up.</summary>
    public void BtlTuigekiChk(GameLib app, int act_idx, int tag) { } // later:

    /// <summary>Their hits.</summary>
    public void BtlTuigekiDamageSet(GameLib app, int target, int actIdx) { } // later:

    /// <summary>Each strikes once.</summary>
    public int BtlTuigekiKaisuuGet(GameLib app, int tuigekiIdx) => 1;

    /// <summary>Whom a further attack strikes.</summary>
    public int GetAddAttackTargetIdx(GameLib app, int targetIdx, int skillID) => targetIdx; // later:

    /// <summary>The area that it is aimed at.</summary>
    public int GetAddAttackAreaIdx(GameLib app, int targetIdx, int skillID, int range) => 0; // later:

    /// <summary>Tries to steal, with a chance in percent.</summary>
    public void BtlSkillStealSet(GameLib app, int targetIdx, int stealMode, int rand) { } // later:

    /// <summary>Gives what was stolen, and says so.</summary>
    public void BtlStealItemSet(GameLib app, int item_no, int idx, int rare, bool skl_msg) { } // later:

    /// <summary>Nothing makes stealing easier.</summary>
    public (int Normal, int Rare) GetReraStealUpNum(GameLib app, int actIdx) => (0, 0);

    /// <summary>The effect of an item on the ground.</summary>
    public int BtlDropItemEffectNoGet(GameLib app, int item_no, int rare) => 0; // later:

    /// <summary>Moves an effect's place to the middle of a figure.</summary>
    public void efe_pos_hosei_set(GameLib app, int idx, int objIdx, bool isXPosOnly) { } // later:
}
