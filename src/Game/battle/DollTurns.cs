/// <summary>The dolls beside their owners.</summary>
public partial class gameSystem
{
    /// <summary>Whether a doll acts after its owner, and once more.</summary>
    public (bool Acts, bool Reacts) CheckDollAction(GameLib app, int idx) => default; // later:

    /// <summary>It acts before its owner.</summary>
    public void DollPreActionStart(GameLib app) { } // later:

    /// <summary>It acts after its owner.</summary>
    public void DollActionStart(GameLib app, int actIdx) { } // later:

    /// <summary>It acts once more.</summary>
    public void DollActionReStart(GameLib app, int actIdx) { } // later:

    /// <summary>The owner's own action is the action again.</summary>
    public void DollActionEnd(GameLib app) { } // later:

    /// <summary>The doll chooses.</summary>
    public void DollActionCtrl(GameLib app) => DollSkillSet(app);

    /// <summary>The doll's skill and its target become the owner's choice.</summary>
    public void DollSkillSet(GameLib app) { } // later:

    /// <summary>A fighter's doll stands still.</summary>
    public bool CheckDollAnimeIdleIdx(GameLib app, int idx) => CheckDollAnimeIdle(app, GetCharaID(app, idx));
}
