/// <summary>What the player's choice of picture quality allows.</summary>
public partial class gameSystem
{
    /// <summary>Shadows are cast by light instead of being flat marks.</summary>
    public bool IsRealShadowDraw(GameLib app)
        => app.shadow_use_flg
            && (app.sys_save[SysByte.Quality] == Quality.High
                || (app.sys_save[SysByte.Quality] == Quality.OwnChoice
                    && app.sys_save[SysByte.QualityShadows] == 1 && app.sys_save[SysByte.QualityBattleLight] == 1));

    /// <summary>The map glows again after a battle.</summary>
    public bool IsBtlEndMapBloomOn(GameLib app) => app.sys_save[SysByte.Quality] switch
    {
        Quality.ForSpeed => false,
        Quality.OwnChoice => app.sys_save[SysByte.QualityBloom] != 0,
        _ => true,
    };
}
