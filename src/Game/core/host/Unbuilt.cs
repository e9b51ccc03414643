using Valtena.Engine;

// What the phases of the host still lack. Whoever builds it takes the line here away.

public partial class gameSystem
{
    // Field. Pha tells the phases.
    void PhaMapLoad(GameLib app) // later: has the map loaded
    {
        Log.Once("There is no map to go to yet");
        app.gamPha = Pha.TitleSetUp;
    }

    void PhaMapLoadWait(GameLib app) { } // later: waits for the map, then the field begins
    void PhaField(GameLib app) { } // later: one step of the field
    void PhaFieldMenuOpen(GameLib app) { } // later: the menu over the field
    void PhaFieldMenu(GameLib app) { } // later: the menu over the field
    void BtlPassMain(GameLib app) { } // later: the battle pass
    void PanelMissionInit(GameLib app, int mode) { } // later: opens the panel missions
    void PanelMissionMain(GameLib app) { } // later: the panel missions

    // Battle
    void PhaBattleEntry(GameLib app) { } // later: leaves the field for a battle
    void PhaBattleRetry(GameLib app) { } // later: begins the battle, the same one again or the next of a chain
    void PhaBattlePictures(GameLib app) { } // later: loads pictures
    void PhaBattleData(GameLib app) { } // later: puts the fighters' values together
    void PhaBattlePartyModels(GameLib app) { } // later: loads one member's model a step
    void PhaBattleParty(GameLib app) { } // later: places the party
    void PhaBattleEnemies(GameLib app) { } // later: places the enemies
    void PhaBattleScreen(GameLib app) { } // later: opens the battle's screen
    void PhaBattle(GameLib app) { } // later: one step of the battle
    void PhaBattleResult(GameLib app) { } // later: the battle is over
    void PhaBattleEnd(GameLib app) { } // later: takes the battle down
    void PhaBattleReturn(GameLib app) { } // later: back to the field
    void PhaGameOverSetUp(GameLib app) { } // later: prepares the end of a lost game
    void PhaGameOver(GameLib app) { } // later: what to do after a defeat

    // End of the story
    void PhaEndingText(GameLib app) { } // later: the text that rolls up
    void PhaClearSaveQuestion(GameLib app) { } // later: explains the save of a finished game
    void PhaClearSaveOpen(GameLib app) { } // later: saves the finished game
    void PhaClearSave(GameLib app) { } // later: saves the finished game

    // What follows every phase
    void GuiCommandProc(GameLib app) { } // later: carries out what the screens ask for
    void ctrlNotifySaveNow(GameLib app) { } // later: says that the game saves
    void ijyou_soubi_chk(GameLib app) { } // later: mends the party's equipment
    void execImgCtrl() { } // later: moves pictures on
    void UpdateMapLightCtrl() { } // later: moves the map's lights on

    // Putting back what a game has left
    void ctl_img_free(GameLib app) { } // later: battle pictures
    void BtlImageAndObjectInit(GameLib app) { } // later: battle pictures and objects
    void BtlEndDataReset(GameLib app, int resetMode) { } // later: the field after a battle
    void ResetVortex() { } // later: a twisted picture
    void gctrl_game_init(GameLib app) { } // later: dialogs and landings of the field
    void ClearMapLightCtrl() { } // later: the map's lights
    void initMapInEveTyp() => (m_MapInEveTyp, m_IsEnableAutoEveFadeOutStart) = (EMapInEveTyp.Null, false); // later: belongs to the field's resets

    // Menus
    void MenuActTimeClear(GameLib app) { } // later: clocks of opening and closing menus
    bool MenuActTimeEndChk(GameLib app) => true; // later: false while a menu opens or closes
    void menu_work_init() { } // later: empties the stack of menus
    void draw_menu_back(GameLib app, int fadeTime, int isBack3On) { } // later: the backdrop of the menus
    void cock_waku_draw(GameLib app) { } // later: the frame around the screen
    void cock_half_wait_init(GameLib app) { } // later: when that frame fades
    void menu_review_init(GameLib app) { } // later: asks for a review

    /// <summary>A part of the cockpit, which is also a soft key unless that is 0.</summary>
    void menu_ckpt_item_draw(GameLib app, int menu_item, int x, int y, int menu_item_type, int menu_item_sel, int key_req, int def_scale) { } // later: draws it

    void MapNameEffectClear(GameLib app) { } // later: takes the name of the map away
    void ImageEffectRset(GameLib app) { } // later: the map's light and bloom as they were
}

/// <summary>Services of the publisher.</summary>
public static class Binding // later: the platform
{
    public static void news_req(int x, int y) { }
    public static void news_release() { }
    public static void otoiawase_req(string product) { }
    public static void open_page(string address) { }
}

public partial class GSYS
{
    /// <summary>An advert would be due: the game returns to the title.</summary>
    public bool TitleRequestShowTolvaAds() => false; // later: counts
}
