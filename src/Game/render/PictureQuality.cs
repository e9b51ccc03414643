/// <summary>What the player's choice of picture quality allows.</summary>
public partial class gameSystem
{
    /// <summary>Values of the quality option.</summary>
    const int QualityForSpeed = 0, QualityHigh = 2, QualityOwnChoice = 3;

    /// <summary>Shadows are cast by light instead of being flat marks.</summary>
    public bool IsRealShadowDraw(GameLib app)
        => app.shadow_use_flg
            && (app.sys_save[SysByte.Quality] == QualityHigh
                || (app.sys_save[SysByte.Quality] == QualityOwnChoice
                    && app.sys_save[SysByte.QualityShadows] == 1 && app.sys_save[SysByte.QualityBattleLight] == 1));

    /// <summary>The map glows again after a battle.</summary>
    public bool IsBtlEndMapBloomOn(GameLib app) => app.sys_save[SysByte.Quality] switch
    {
        QualityForSpeed => false,
        QualityOwnChoice => app.sys_save[SysByte.QualityBloom] != 0,
        _ => true,
    };
}
