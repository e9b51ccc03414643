// What others need of the battle. Whoever builds it takes the line here away.

public partial class gameSystem
{
    // A battle, from the phase that begins it to the one that ends it. Until it is built, it is over at once.
    void PhaBtlInit(GameLib app) => app.gamPha = Pha.BattleRetry; // later: keeps the field aside
    void PhaBtlRetryInit(GameLib app) => app.gamPha = Pha.BattlePictures; // later: clears what an earlier battle left
    void PhaBtlInitImg(GameLib app) => app.gamPha = Pha.BattleData; // later: loads the stage
    void PhaBtlInitData(GameLib app) => app.gamPha = Pha.BattlePartyModels; // later: the fighters' values
    void PhaBtlInitPlyMake(GameLib app, int mode) => app.gamPha = Pha.BattleEnemies; // later: makes the party
    void PhaBtlInitEmyMake(GameLib app, int mode) => app.gamPha = Pha.BattleScreen; // later: makes the enemies
    void PhaBtlInitData2(GameLib app) => app.gamPha = Pha.Battle; // later: who stands where and acts first
    void PhaBtlMain(GameLib app) => app.gamPha = Pha.BattleResult; // later: a frame of the battle
    void PhaBtlEndInit(GameLib app) => app.gamPha = Pha.BattleEnd; // later: ends effects and music
    void PhaBtlEndCtrl(GameLib app) => app.gamPha = Pha.BattleReturn; // later: the party as it was before
    void PhaBtlGameOverInit(GameLib app) => app.gamPha = Pha.TitleSetUp; // later: opens the screen of a lost battle
    void BtlGameOverCtrl(GameLib app) => app.gamPha = Pha.TitleSetUp; // later: again, back to the town, or the title

    /// <summary>Who stands at a place of the party; -1 for nobody.</summary>
    int GetCharaID(GameLib app, int position) => app.scr_hensu[Hensu.Formation + position];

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

    /// <summary>The battle's fighters vanish from all cameras (1).</summary>
    void BtlChrObjVisibleCamera(GameLib app, int menuMode) { } // later: hides them

    void RecycleEffectRelease(GameLib app) { } // later: effects that are used again
    void PoolEffectRelease(GameLib app) { } // later: effects that are used again
    void MapNameReset(GameLib app) { } // later: the name of the map is not shown
    void gctrl_play_pos_set(GameLib app, int num) { } // later: puts a character where its cell is
    void sub_quest_event_chk(GameLib app, int mode, bool isItemGet) { } // later: counts what quests ask for

    /// <summary>Lets go of the 3D objects of battle or field during a pause.</summary>
    public void SuspendObjDataRelease(GameLib app) { } // later: releases them

    public void ResumeObjDataReset(GameLib app) { } // later: builds them again

    /// <summary>Loads the model of a place of the party; 1 when it is there already, else 2.</summary>
    public void BtlPlyObjLoad(GameLib app, int idx, int read_mode) { } // later: loads it

    /// <summary>Colour and opacity of a 3D object.</summary>
    public void g3d_col_set(GameLib app, int objIdx, float r, float g, float b, float alpha) { } // later: colours its materials

    /// <summary>The 3D objects of a fighter and of its shadow.</summary>
    public int BtlChrObjIdxGet(GameLib app, int idx) => idx; // later: by party, enemies and guests
    public int BtlChrObjIdxGetKage(GameLib app, int idx) => idx + 45; // later: by party, enemies and guests
}

public partial class GSYS
{
    /// <summary>Takes the textures off the materials of a 3D object.</summary>
    public static void material_del_tex(int slot, bool isNameCheck) { } // later: takes them off
}
