using GDATA;
using RoREZ;
using RoREZ.Config;

file static class EndingText
{
    /// <summary>Parts of the rolling text (proPha).</summary>
    public const int Begins = 0, FadesIn = 5, Rolls = 6, FadesOut = 7;

    /// <summary>The text is this many lines high on the screen; each rolls on by a line in 26 steps of 2 units.</summary>
    public const int LinesShown = 9, StepsOfLine = 26, LineHeight = 52;

    /// <summary>Steps until a line that has come is gone again.</summary>
    public const int StepsToGo = 238;

    /// <summary>Where lines are seen; they come and go softly within the last part of it.</summary>
    public const int Top = 115, Height = 429, SoftPart = 80;
    public const int Size = 30;
    public const int Fade = 20;
}

/// <summary>The end of the story: a text that rolls up, what becomes of the finished game, and its save.</summary>
public partial class gameSystem
{
    void PhaEndingText(GameLib app)
    {
        const int HurriesOn = 8;
        const int EndingBackground = 0x0C063A;
        var keptDoubling = draw_pos_bai_flg;
        draw_pos_bai_flg = 0;
        FillScreen(app, EndingBackground);
        DrawLastPicture(app);
        sys_key_req(TouchKey.Confirm, -screen_ofx, -screen_ofy, screen_width, screen_height, diswait: true);
        app.genCnt += ((app.joy | app.joyPad) & Keys.Confirm) != 0 ? HurriesOn : 1;
        StepEndingText(app);
        draw_pos_bai_flg = keptDoubling;
    }

    void StepEndingText(GameLib app)
    {
        switch (app.proPha)
        {
            case EndingText.Begins:
                bgm_req(app, Music.Defeat, 0);
                app.proPha = EndingText.FadesIn;
                image_set_png(app, "back/ending", ImageSlot.FieldMenu, 0);
                efe_set(app, Efe.FadeFromBlack, EndingText.Fade, 0, 0, 0);
                MapBloomOff();
                goto case EndingText.FadesIn;
            case EndingText.FadesIn:
                if (HasEffectEnded(app))
                    (app.genCnt, app.pro_str_idx, app.proPha) = (0, -EndingText.LinesShown, EndingText.Rolls);
                break;
            case EndingText.Rolls:
                RollText(app);
                break;
            case EndingText.FadesOut:
                if (HasEffectEnded(app))
                    EndText(app);
                break;
        }
    }

    /// <summary>Moves the effect over the picture on and draws it, until it is over.</summary>
    bool HasEffectEnded(GameLib app)
    {
        disp_efe_ctrl(app);
        if ((app.efe_draw_flg & Efe.IsOver) != 0)
            return true;
        efe_draw(app);
        return false;
    }

    /// <summary>It lies dimly behind the text. When the last line is gone it is seen for as long as the empty lines below that take.</summary>
    void DrawLastPicture(GameLib app)
    {
        const int Dim = 22, Clear = 100, StepsToClear = 120;
        var picture = shared_data.all_img[ImageSlot.FieldMenu];
        if (app.proPha == EndingText.Begins || picture == -1)
            return;
        var written = GDAT.prologue2_str.Length + Array.FindLastIndex(GDAT.last_lines_str, static line => !string.IsNullOrWhiteSpace(line[1])) + 1;
        var quiet = app.proPha < EndingText.Rolls ? 0 : app.genCnt - written * EndingText.StepsOfLine - EndingText.StepsToGo;
        var alpha = Dim + (Clear - Dim) * Math.Clamp(quiet, 0, StepsToClear) / StepsToClear;
        SprReqSub(picture, (VirtualScreen.Width - tex_getWidth(picture)) / 2, 0, -1, 0, 0, 0, 0, 0, 100, 100, 0, 0, 0, alpha, 100);
    }

    void RollText(GameLib app)
    {
        string[][] first = GDAT.prologue2_str, last = GDAT.last_lines_str;
        var count = first.Length + last.Length;
        var previous = font_size;
        font_size = EndingText.Size;
        setClipPush();
        setClip(0, EndingText.Top, VirtualScreen.Width, EndingText.Height);
        if (app.genCnt >= (app.pro_str_idx + EndingText.LinesShown + 1) * EndingText.StepsOfLine)
            app.pro_str_idx++;
        for (var i = 0; i < EndingText.LinesShown; i++)
        {
            var number = app.pro_str_idx + i;
            if (number < 0 || number >= count)
                continue;
            var line = number < first.Length ? first[number] : last[number - first.Length];
            var y = 128 + EndingText.LineHeight * i - 2 * (app.genCnt % EndingText.StepsOfLine);
            var inside = Math.Min(y - EndingText.Top, EndingText.Top + EndingText.Height - y - EndingText.Size);
            __setColor(app, ValueOf(col_tbl, int.Parse(line[0])), 255 * Math.Clamp(inside, 0, EndingText.SoftPart) / EndingText.SoftPart);
            drawString_sub(app, get_pname_chg(app, line[1]), VirtualScreen.MiddleX, y, TextFlg.Centred);
        }
        setClipPop();
        font_size = previous;
        if (app.genCnt <= count * EndingText.StepsOfLine + EndingText.StepsToGo)
            return;
        app.proPha = EndingText.FadesOut;
        efe_set(app, Efe.FadeToBlack, EndingText.Fade, 0, 0, 0);
    }

    void EndText(GameLib app)
    {
        FillScreen(app, Rgb.Black);
        image_delete(app, ImageSlot.FieldMenu);
        if (app.scr_hensu[Hensu.Clears] != 0)
            BeginClearSave(app);
        else
        {
            app.credit_idx = 0;
            app.gamPha = Pha.ClearSaveQuestion;
            app.sftKeyChg2 = 0;
        }
        app.genCnt = app.efe_draw_flg = 0;
        snd_stop(app, 0);
        app.sftKeyChg = 0;
    }

    /// <summary>Turns the running game into the one that is saved and goes on behind the ending.</summary>
    void BeginClearSave(GameLib app)
    {
        app.gamPha = Pha.ClearSaveOpen;
        app.clr_save_flg = 1;
        app.title_jump = 1;
        clear_save_make(app);
        app.sys_save[SysByte.Cleared] = 1;
        SaveSystemRecord(app);
    }

    // What becomes of the finished game

    void PhaClearSaveQuestion(GameLib app)
    {
        FillScreen(app, Rgb.Black);
        BeginNextLayer();
        draw_menu_back(app, -1, 0);
        if (!Bridge.Instance.IsActive
            && !Bridge.Instance.UiBeginDialog(EDialog.Dialog_Clear_Save_Text, GetClearSaveInfoText(app.credit_idx), _ => GoOnToClearSave(app)))
            GoOnToClearSave(app);
    }

    void GoOnToClearSave(GameLib app)
    {
        Bridge.Instance.UiEnd();
        app.isSeStopCancel = true;
        BeginClearSave(app);
        shop_random_zakka_reset(app);
        app.sftKeyChg = 6;
        layer_zoom[1] = 1;
    }

    void PhaClearSaveOpen(GameLib app)
    {
        // Tab of the system screen on which a finished game is saved
        const int ClearSaveTab = 4;
        if (!Bridge.Instance.IsActive)
        {
            game_save(app, now_get_game_time(app), AutoSaveSlot); // who leaves the screen without saving has finished the game all the same
            Bridge.SaveLoad.IsClearSaveEnd = false;
            Bridge.Instance.FadeSpeed = 10;
            Bridge.Instance.RoREZBegin(EPrefab.MenuSystemTab, 4, ClearSaveTab, ETransition.FadeLayer);
            if (!Bridge.Instance.IsActive)
                Bridge.SaveLoad.IsClearSaveEnd = true; // there is no screen to wait for
            app.gamPha = Pha.ClearSave;
        }
        PhaClearSave(app);
    }

    void PhaClearSave(GameLib app)
    {
        title_menu_back(app);
        if (Bridge.SaveLoad.IsClearSaveEnd)
        {
            Bridge.SaveLoad.IsClearSaveEnd = false;
            efe_set(app, Efe.FadeToBlack, EndingText.Fade, 0, 0, 0);
            app.genCnt = 0;
        }
        if (app.efe_draw_flg == 0)
            SoftKeyDraw(app);
        else if (HasEffectEnded(app))
            LeaveClearSave(app);
    }

    /// <summary>Ends the screens once and waits until they are gone.</summary>
    void LeaveClearSave(GameLib app)
    {
        FillScreen(app, Rgb.Black);
        if (app.genCnt == 0)
        {
            app.genCnt = 1;
            Bridge.Instance.RoREZEndPrefab(EPrefab.Menu_save_load);
            Bridge.Instance.RoREZEndPrefab(EPrefab.MenuSystemTab);
            Bridge.Instance.RoREZEnd();
        }
        if (Bridge.Instance.IsActive)
            return;
        app.genCnt = app.efe_draw_flg = 0;
        app.gamPha = Pha.TitleSetUp;
        menuTopObjRelease(app);
        app.titleBackDrawFlg = false;
        GSYS.get?.TitleRequestShowTolvaAds();
    }
}
