/// <summary>Into a battle: each phase prepares a part and names the next one. Until the battle is built, it is over at once.</summary>
public partial class gameSystem
{
    // Phases

    /// <summary>Keeps the field aside.</summary>
    void PhaBtlInit(GameLib app) => app.gamPha = Pha.BattleRetry; // later:

    /// <summary>Loads the stage.</summary>
    void PhaBtlInitImg(GameLib app) => app.gamPha = Pha.BattleData; // later:

    /// <summary>Everything of an earlier battle goes; which enemies come.</summary>
    void PhaBtlInitData(GameLib app) => app.gamPha = Pha.BattlePartyModels; // later:

    /// <summary>Makes the party.</summary>
    void PhaBtlInitPlyMake(GameLib app, int test) => app.gamPha = Pha.BattleEnemies; // later:

    /// <summary>Makes the enemies.</summary>
    void PhaBtlInitEmyMake(GameLib app, int test) => app.gamPha = Pha.BattleScreen; // later:

    /// <summary>Waits for the strip of turns; then who stands where and acts first.</summary>
    void PhaBtlInitData2(GameLib app) => app.gamPha = Pha.Battle; // later:

    // What they need

    /// <summary>Nothing is left of an earlier battle.</summary>
    public void BtlInit(GameLib app) { } // later:

    /// <summary>A member's values in battle.</summary>
    public ChrParamData GetBtlChrParamData(GameLib app, int idx, int styleIdx) => default; // later:

    /// <summary>The battle's formation.</summary>
    public void JinkeiSet(GameLib app) { } // later:

    /// <summary>The rows in which all fighters stand.</summary>
    public void BtlChrPosSet(GameLib app) { } // later:

    /// <summary>Dolls stand as their batteries let them.</summary>
    public void DollAnimeInit(GameLib app) { } // later:

    /// <summary>Everything that works as the battle begins.</summary>
    public void PhaBtlInitKoukaChk(GameLib app) { } // later:

    /// <summary>What always works on a fighter.</summary>
    public void BtlJyouchuuKoukaChk(GameLib app, int idx, ref int wait) { } // later:

    /// <summary>What the arena's rank does to a member.</summary>
    public void BtlStartCharaTougijyouRankKoukaExection(GameLib app, int chkChrIdx, ref int wait) { } // later:

    /// <summary>What it does to an enemy.</summary>
    public void BtlStartEnemyTougijyouRankKoukaExection(GameLib app, int chkChrIdx, ref int wait) { } // later:

    /// <summary>No command is kept.</summary>
    public void BtlChrCommandKeepReset(GameLib app) => Array.Clear(app.main_koudou_data);

    /// <summary>No battle of the story.</summary>
    public bool IsNormalBtl(GameLib app) => true; // later:

    /// <summary>Effects of an earlier battle went; they need a frame more.</summary>
    public bool next_btl_efe_delete_wait(GameLib app) => false; // later:

    // Camera and light

    /// <summary>A view of the stage.</summary>
    public void BtlCameraSet(GameLib app, int type) { } // later:

    /// <summary>There is one row of views.</summary>
    public int BtlCamDatIdxGet(GameLib app) => 0;

    /// <summary>The stage's light.</summary>
    public void BtlMapLightInit(GameLib app) { } // later:

    /// <summary>The fighters' light.</summary>
    public void BtlLightInit(GameLib app) { } // later:

    /// <summary>A stage with a light of its own.</summary>
    public bool IsBtbgLightTypeException(GameLib app) => false; // later:

    /// <summary>The stage's glow and edges.</summary>
    public void BtlImageEffectOn(GameLib app, int btbgIdx) { } // later:

    /// <summary>What always works on a fighter, at once.</summary>
    public void BtlJyouchuuKoukaChk(GameLib app, int idx)
    {
        var wait = 0;
        BtlJyouchuuKoukaChk(app, idx, ref wait);
    }

    /// <summary>A frame of the battle, and what is seen of it.</summary>
    void PhaBtlMain(GameLib app)
    {
        btl_main_ctrl(app);
        btl_main_draw(app);
        srnd(app); // the order of chance moves on in every frame
    }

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

    /// <summary>The name of the map is not shown.</summary>
    public void MapNameReset(GameLib app) { } // later:

    /// <summary>Puts a character of the field where its cell is.</summary>
    public void gctrl_play_pos_set(GameLib app, int num) { } // later:

    /// <summary>Low picture quality lets go of memory before a battle.</summary>
    public void chk_qualyty_low_gc(GameLib app) { } // later:
}
