using DollSystem;

/// <summary>How dolls stand and move: by the names of DollCtrl.stateTbl, and by what is left in their batteries.</summary>
public partial class gameSystem
{
    /// <summary>Tells a doll, or another figure, what it is to do: a number, or 0 and 1.</summary>
    public void DollChangeState(GameLib app, int chrID, int index, int value, int setObjIdx = -1)
    {
        var animator = FighterObjects.AnimatorOf(setObjIdx != -1 ? setObjIdx : chrID + ModelSlot.Dolls);
        var name = DollCtrl.GetAnimeHash(index);
        if (animator == null || name == -1)
            return;
        if (index is DollCtrl.ANIME_IDX_DYING or DollCtrl.ANIME_IDX_OPTION)
            animator.SetInteger(name, value);
        else if (index == DollCtrl.ANIME_IDX_DEATH_IDLE)
            animator.SetBool(name, value != 0);
        else if (value != 0)
            animator.SetTrigger(name);
        else
            animator.ResetTrigger(name);
    }

    /// <summary>An emptier doll sinks, an empty one lies down; in a battle that begins it lies there already.</summary>
    public void DollChangeAnime(GameLib app, int chrID, bool isInit)
    {
        const int Fresh = 60, Weak = 30, Weakest = 4;
        if (FighterObjects.AnimatorOf(chrID + ModelSlot.Dolls) is not { } animator)
            return;
        var battery = DollCtrl.GetBattery(chrID);
        var (stands, index, value) = battery switch
        {
            > Fresh => (animator.State, 0, 0),
            > Weak => ("doll00_Dying1_Idle", DollCtrl.ANIME_IDX_DYING, 1),
            > 0 => ("doll00_Dying2_Idle", DollCtrl.ANIME_IDX_DYING, Weakest),
            _ => ("doll00_Death_Act", isInit ? DollCtrl.ANIME_IDX_DEATH_IDLE : DollCtrl.ANIME_IDX_DEATH_ON, 1),
        };
        if (animator.State != stands)
            DollChangeState(app, chrID, index, value);
    }

    /// <summary>Nobody has to wait for it. So it is when there is no doll to be seen.</summary>
    public bool CheckDollAnimeIdle(GameLib app, int chrID)
        => FighterObjects.AnimatorOf(chrID + ModelSlot.Dolls)?.State is null or "Idle" or "doll00_Dying1_Idle" or "doll00_Dying2_Idle"
            or "Auto_Idle" or "Auto_doll00_Dying1_Idle 1" or "Auto_doll00_Dying2_Idle";
}
