using System.Numerics;

/// <summary>Effects that the battle asks for, and where they begin.</summary>
public partial class gameSystem
{
    /// <summary>Full effects are shown: by the options, which tell them apart for automatic battles.</summary>
    public bool IsBtlEffectDrawOk(GameLib app)
        => app.sys_save[SysByte.BattleEffects] >= 1 && !(app.btl_auto_flg && app.sys_save[SysByte.AutoEffects] == 0);

    /// <summary>Begins an effect on a target (fighter + 1, 0 for nobody) after some frames. Answers its number, -1 when there is none.</summary>
    public int effect_request(GameLib app, int efe_no, int tagIdx, int wait, int sLayer, int mo_flg, int isHaniChg, float epos_x, float epos_y, float epos_z) => -1; // later:

    /// <summary>The same for effects that the battle does not wait for.</summary>
    public int effect_request2(GameLib app, int efe_no, int tagIdx, int wait, int mo_flg, int sLayer, float epos_x, float epos_y, float epos_z) => -1; // later:

    /// <summary>Puts efe_pos to a fighter: where it stands, or with 2 where its figure is.</summary>
    public void efe_pos_set(GameLib app, int idx, int mode) { } // later:

    /// <summary>Where effects of a fighter begin.</summary>
    public Vector3 tag_pos_vec_get(GameLib app, int idx, int ofsX) => default; // later:

    /// <summary>Before an action's effects: who acts, and where.</summary>
    public void BtlEffectRequestInit(GameLib app, int act_idx) { } // later:

    /// <summary>While effects are shown, those who are aimed at are struck one after the other: btl_req_wait_time.</summary>
    public void BtlEffectWaitSet(GameLib app, int area)
    {
        const int Between = 10;
        if (!IsBtlEffectDrawOk(app))
            return;
        Span<bool> isSet = stackalloc bool[GameLib.Battlers];
        short wait = 0;
        foreach (var target in app.btl_tag_set_tbl)
            if (target != -1 && !isSet[target])
            {
                (isSet[target], app.btl_req_wait_time[target]) = (true, wait);
                wait += Between;
            }
    }
}
