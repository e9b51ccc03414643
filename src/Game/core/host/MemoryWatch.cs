using Valtena.Engine;

/// <summary>
/// Lets go of resources that nobody needs any more. That takes as long as several frames: it happens on loading screens only,
/// when somebody has asked for it.
/// </summary>
public partial class GSYS
{
    /// <summary>Steps until the next clean-up may come: a loading that drops things all the time has one at its start and few later.</summary>
    const int StepsBetweenUnloads = 60;

    static int final_gc_wait;

    /// <summary>The loading of a map begins: the old one's resources are to go.</summary>
    public static void memory_check(bool reset)
    {
        if (!reset)
            return;
        res_unload_req_flg = 3;
        Texture.BeginScene();
    }

    static void UnloadWhileLoading(gameSystem.GameLib app)
    {
        if (final_gc_wait > 0)
            final_gc_wait--;
        if (final_gc_wait > 0 || res_unload_req_flg == 0 || !IsLoading(app))
            return;
        (res_unload_req_flg, final_gc_wait) = (0, StepsBetweenUnloads);
        Runtime.Current.Resources.UnloadUnused();
    }

    static bool IsLoading(gameSystem.GameLib app) => app.get_res_mode != 0 || IsLoadingScene(app);

    /// <summary>A map or a battle is being loaded and will be shown at once.</summary>
    internal static bool IsLoadingScene(gameSystem.GameLib app)
        => app.get_res_mode == gameSystem.MapLoading || app.gamPha is Pha.BattleData or Pha.BattlePartyModels or Pha.BattleParty or Pha.BattleEnemies;
}
