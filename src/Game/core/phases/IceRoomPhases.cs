using RoREZ;
using RoREZ.Config;

/// <summary>The room where ice thaws: its screen fills the picture, on a backdrop of its own, and whatever opened it waits meanwhile.</summary>
public partial class gameSystem
{
    void OpenIceRoom(GameLib app)
    {
        const int ForRoom = 1;
        (app.bk_gamPha, app.gamPha) = (Pha.Field, Pha.Farm);
        (app.sftKeyChg, app.sftKeyChg2) = (2, 0);
        shared_data.key_spr_not_draw = 1;
        Bridge.Instance.FadeSpeed = 10;
        Bridge.Instance.RoREZBegin(EPrefab.Menu06_Hatake, 0, ForRoom, ETransition.FadeLayer);
        LoadFarmSheets(app);
        (app.back_fade_flg, app.menuFadeTime) = (1, MenuFade.Frames);
        app.mnuFlg |= MnuFlg.FullScreen;
    }

    void RunIceRoom(GameLib app)
    {
        DrawFieldBehind(app);
        if (!TakeMenuBack(app) && IsBackReleased(app))
            SendBackToInnermost(); // the lists of what has thawed; the room itself watches the key
        ReturnFromFullScreen(app);
        if (app.gamPha == Pha.Farm)
            return;
        image_delete(app, ImageSlot.FarmLeft, ImageSlot.FarmRight);
        shared_data.key_spr_not_draw = 0;
    }
}
