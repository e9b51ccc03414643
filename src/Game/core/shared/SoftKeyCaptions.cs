using GKey;
using Glb;
using RoREZ;
using RoREZ.Config;

/// <summary>The two soft keys of the core's own screens. A caption is chosen by its number; 0 is none.</summary>
public partial class gameSystem
{
    public void _setSoftLabel(GameLib app, int mode, string msg, int tblIdx)
    {
        var key = mode == 0 ? 0 : 1;
        (app.soft_label[key], app.c_menu_return[key]) = (msg, (sbyte)tblIdx);
    }

    /// <summary>Both soft keys are changing.</summary>
    public bool soft_all_chg_chk(GameLib app)
        => app.sftKeyChg != -1 && app.sftKeyChg != app.sftKeyNum && app.sftKeyChg2 != -1 && app.sftKeyChg2 != app.sftKeyNum2;

    public void SoftKeyDraw(GameLib app)
    {
        if (!IsSoftKeyDraw(app))
            return;
        if (Wk.menu_soft_key_draw_onetime)
            DrawSoftKeysOfScreens(app);
        else
            DrawFirstSoftKey(app);
        DrawSecondSoftKey(app);
    }

    /// <summary>The screens have the core draw their keys and are told when one is pressed.</summary>
    void DrawSoftKeysOfScreens(GameLib app)
    {
        Wk.menu_soft_key_draw_onetime = false;
        DrawSoftKey(app, CockpitItem.Back, 880, 536, TouchKey.Back);
        if (Wk.menu_soft_key_draw_title)
        {
            if (!Bridge.Instance.IsContainPrefab(EPrefab.Kenri))
                DrawSoftKey(app, CockpitItem.Title, 14 - disp_size_ofs, 509, TouchKey.Second);
            if ((app.joyTrg & Keys.Second) != 0 || IsButtonDownSoftKey(SoftKey.Title, app.gamPha != Pha.Options))
                Wk.menu_soft_key_title = true;
        }
        if ((app.joyTrg & Keys.Back) != 0)
            Wk.menu_soft_key_button = true;
    }

    void DrawFirstSoftKey(GameLib app)
    {
        var caption = app.c_menu_return[0];
        if (app.gamPha == Pha.Battle && app.mnuFlg == 0)
        {
            if (caption is 2 or 3)
                DrawSoftKey(app, CockpitItem.Back, 14 - disp_size_ofs, 6 - screen_ofy, TouchKey.Back);
            return;
        }
        switch (caption)
        {
            case 1:
                DrawSoftKey(app, CockpitItem.FieldMenu, screen_ofx + (kadomaruFlg ? 977 : 1031), screen_ofy + 349, 0);
                break;
            case 2 when MenuActTimeEndChk(app):
            case 3:
                DrawSoftKey(app, CockpitItem.Back, 880, 536, TouchKey.Back);
                break;
            case 6:
                DrawSoftKey(app, CockpitItem.Cancel, 880, 536, TouchKey.Back);
                break;
        }
    }

    void DrawSecondSoftKey(GameLib app)
    {
        switch (app.c_menu_return[1])
        {
            case 13:
                DrawSoftKey(app, CockpitItem.Second, 15 - screen_ofx, 536, TouchKey.Second);
                break;
            case 12:
                var top = app.map_name_pha != 0 ? 75 : 15; // the name of a place has the top of the screen
                DrawCameraTopLayerSet(Layer.Last - 1);
                DrawSoftKey(app, CockpitItem.Log, 50 - screen_ofx, top - screen_ofy, TouchKey.Second);
                DrawCameraResetActiveLayer();
                break;
        }
    }

    void DrawSoftKey(GameLib app, int item, int x, int y, int key) => menu_ckpt_item_draw(app, item, x, y, 0, 0, key, 100);

    /// <summary>Whether the pad's button for a soft key was pressed.</summary>
    public bool IsButtonDownSoftKey(int sftKeyCheck, bool isCheck = true) => isCheck && sftKeyCheck switch
    {
        1 or 13 or (>= 102 and <= 105) or 108 or 109 or 112 or 113 or 115 or 119 or 123 or 124 => Input_GetButtonDown(PadKey.X),
        2 or 100 or 116 or 117 or 129 => Input_GetButtonDown(PadKey.B),
        101 or 106 or 120 or 122 or 126 => Input_GetButtonDown(PadKey.LB),
        107 or 121 or 125 => Input_GetButtonDown(PadKey.RB),
        111 => Input_GetButtonDown(PadKey.Pause),
        114 => Input_GetButtonDown(PadKey.A),
        118 => Input_GetButtonDown(PadKey.Y),
        130 => Input_GetButtonDown(PadKey.B) || sys_key_back_button != 0,
        131 => GKEY.CheckGamePadDown(ama_key[PadKey.LT]) != 0, // its key has another meaning
        _ => false,
    };
}
