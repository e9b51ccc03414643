/// <summary>
/// Into a battle: each phase prepares a part and names the next one. Until the battle is built, it is over at once.
/// </summary>
public partial class gameSystem
{
    void PhaBtlInit(GameLib app) => app.gamPha = Pha.BattleRetry; // later: keeps the field aside
    void PhaBtlRetryInit(GameLib app) => app.gamPha = Pha.BattlePictures; // later: clears what an earlier battle left
    void PhaBtlInitImg(GameLib app) => app.gamPha = Pha.BattleData; // later: loads the stage
    void PhaBtlInitData(GameLib app) => app.gamPha = Pha.BattlePartyModels; // later: the fighters' values
    void PhaBtlInitPlyMake(GameLib app, int mode) => app.gamPha = Pha.BattleEnemies; // later: makes the party
    void PhaBtlInitEmyMake(GameLib app, int mode) => app.gamPha = Pha.BattleScreen; // later: makes the enemies
    void PhaBtlInitData2(GameLib app) => app.gamPha = Pha.Battle; // later: who stands where and acts first

    /// <summary>The map's glow, edges and light go off.</summary>
    void ImageEffectOff(GameLib app)
    {
        MapBloomOff();
        MapVignetteOff();
        MapDLightOff(app);
    }

    /// <summary>Ends all effects and everything that moves by itself.</summary>
    public void efe_all_reset(GameLib app)
    {
        effectManager?.AllEffectClear(true);
        charaMoveManager?.AllCharaMoveDataClear();
    }

    public void MapNameReset(GameLib app) { } // later: the name of the map is not shown
    public void gctrl_play_pos_set(GameLib app, int num) { } // later: puts a character where its cell is
}
