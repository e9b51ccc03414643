using System.Numerics;
using Slb;

/// <summary>The effects that the core holds, and what effects ask it while they play.</summary>
public partial class gameSystem
{
    /// <summary>Effects that wait for their moment, and figures on their way; null while the scene has no such thing.</summary>
    public EffectManager? effectManager;
    public CharaMoveManager? charaMoveManager;
    public readonly ParticleScript2 particleSclipt2 = new();

    /// <summary>Fog and haze over the map, on the first layer's camera, and what moves the battle's camera.</summary>
    public WhiteFog? whiteFog;
    public HeatFog? heatFog;
    public ItweenCamera? iCamera;

    public bool IsSysLowQuality() => gameLibWork.sys_save[SysByte.Quality] == Quality.ForSpeed;

    /// <summary>The player wants no lights.</summary>
    public bool IsSysCustomLightOff()
        => gameLibWork.sys_save[SysByte.Quality] == Quality.OwnChoice && gameLibWork.sys_save[SysByte.QualityBattleLight] == 0;

    /// <summary>No effect of a further action plays.</summary>
    public bool IsBtlSaidouEffectDrawEnd(GameLib app) => app.saidou_efe_idx == -1;

    /// <summary>How loud an effect is, 0 to 1: the jingle of a prize is music.</summary>
    public float GetEffectSeVolume(int efeID)
    {
        var app = gameLibWork;
        var isJingle = app.gatya_jin_effect_id != -1 && app.gatya_jin_effect_id == efeID;
        return (isJingle ? SndDrv.get_bgm_vol_adjust(app.sys_save[SysByte.MusicVolume]) : SndDrv.get_se_vol_adjust(app.sys_save[SysByte.EffectVolume])) / 100;
    }

    /// <summary>1 for effects that are never mirrored.</summary>
    public int efe_non_hanten_chk(int efe_no) => Array.IndexOf(efe_non_hanten_tbl, efe_no) >= 0 ? 1 : 0;

    /// <summary>Where a fighter is: with isObjPosMode a member's figure, else the place that belongs to it. Nowhere without an area.</summary>
    public Vector3 GetChrPos(GameLib app, int cidx, bool isObjPosMode)
    {
        if (cidx < app.btl_ply_max)
            return isObjPosMode && PlaceOf(BtlChrObjIdxGet(app, cidx)) is { } figure ? figure.LocalPosition
                : new Vector3(app.btl_chr_pos_dat[cidx, 0], app.btl_chr_pos_dat[cidx, 1], app.btl_chr_pos_dat[cidx, 2]);
        var cell = app.btl_chr_area[cidx] - GameLib.BattleSide;
        return cell < 0 ? default : new Vector3(Axis(0), Axis(1), Axis(2));

        float Axis(int axis) => BtlEmyPositionDataGet(app, cidx, cell, axis, app.btl_chr_size[cidx]);
    }

    /// <summary>Whoever ends last takes the order back that all shall end.</summary>
    public void EndOrdersToEffects(bool isOfScript, bool isOfMenu)
    {
        if (isOfMenu && req_efe_idx == 0)
            menuEfeAllDestroyFlg = false;
        if (isOfScript ? req_efe_scr_idx == 0 : req_efe_idx == 0 && req_efe_idx2 == 0)
            allEffectDestroy = false;
    }

    /// <summary>Light for the figures of the load screen over the title.</summary>
    void LightLoadScreen(GameLib app)
    {
        const int PlainRow = 25;
        if (!IsSysLowQuality())
            LightFighters(app, PlainRow);
    }

    /// <summary>Lets go of a character's doll: the next time it is shown it is made anew.</summary>
    public void DollModelDelete(GameLib app, int chr) => ReleaseFigure(chr + ModelSlot.Dolls, chr + ModelSlot.DollShadows);
}
