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

    /// <summary>When the hits of a skill or an item are seen. damWaitType: 1 a list of frames, 2 the first one and what each further hit adds.</summary>
    public sealed record HitWaits(int damWaitType, int[] damWait, bool randomFlag = false, int randomEfeID = -1, int randomEfeWait = 0)
    {
        public static readonly HitWaits None = new(0, []);

        public int Of(int hit) => damWaitType switch
        {
            1 when hit < damWait.Length => damWait[hit],
            2 => damWait[0] + hit * damWait[1],
            _ => 0,
        };
    }

    public HitWaits HitWaitsOfSkill(int skillID) => HitWaits.None; // later: with the effects
    public HitWaits HitWaitsOfItem(int item) => HitWaits.None; // later: with the effects

    /// <summary>Where effects that move begin beside a fighter; turned for those who aim behind.</summary>
    public float efeMovChrPosOfsX = 1;
}
