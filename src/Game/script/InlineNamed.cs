using GDATA;
using Valtena.Engine;

/// <summary>Commands with names, %c(NAME=values), for people and the picture.</summary>
public partial class gameSystem
{
    /// <summary>Reads them all, and runs them in passes that do.</summary>
    public void RunNamedCommands(GameLib app, InlineWalk walk)
    {
        if (walk.IsExecute && walk.At(2) == '(')
        {
            app.str_num_idx = walk.idx + 3;
            do
            {
                var from = app.str_num_idx;
                msg_cmd_get(app, walk.text, from, ",)");
                if (app.msg_num_cnt >= 1 && !RunNamedCommand(app, EachFrame) && walk.IsFirst && !RunNamedCommand(app, Once))
                    Log.Once($"{ScriptTitle(app)}: a text has the command {app.msg_cmd_str}, which nobody knows");
                if (app.str_num_idx <= from)
                    break;
            }
            while (app.str_end_cod == ',');
        }
        walk.idx = walk.text.IndexOf(')', walk.idx) is >= 0 and var end ? end : walk.text.Length;
    }

    /// <summary>
    /// Each case says when its command runs: once, when its page appears, or in each frame that shows the page. What begins, counts or saves
    /// something runs once: it would never end. In each frame run those that keep something as it is, whoever else changes it, that wait, or
    /// that have a mark of their own for having run.
    /// </summary>
    const int Once = 0, EachFrame = 1;

    bool RunNamedCommand(GameLib app, int time)
        => RunPeopleCommand(app, time) || RunPictureCommand(app, time) || RunWindowCommand(app, time) || RunMoodCommand(app, time) || RunPartyCommand(app, time);

    /// <summary>A value of the command that was read last; 0 when it has fewer.</summary>
    static int Value(GameLib app, int i) => i < app.msg_num_cnt ? app.msg_num[i] : 0;

    // People

    bool RunPeopleCommand(GameLib app, int time)
    {
        int num = Value(app, 0), second = Value(app, 1);
        switch (app.msg_cmd_str, time)
        {
            case ("TURN", Once):
                GiveTurnToOther();
                return true;
            case ("ALONG", Once):
                othersComeAlong = true;
                return true;
            case ("VLOCK", EachFrame):
                LockView(app, num);
                return true;
            case ("KOUSA", EachFrame):
                if (num != app.scr_flg[Flg.Crossing])
                    app.scr_flg[Flg.Crossing] = (sbyte)(app.scr_flg[Flg.Crossing] == 0 && IsThereMLCData() ? 1 : 0);
                return true;
            case ("MAPOBJCLR", EachFrame):
                map_top_obj_init(app);
                return true;
            case ("EFFECT", Once):
                Glow(app, num, second);
                return true;
            case ("FUKI", EachFrame):
                ShowBalloon(app, num, second, Value(app, 2));
                return true;
            case ("SetScaleWH" or "SetScaleW" or "SetScaleH" or "SetScale" or "SetColor", Once):
            case ("PTRST" or "ICH" or "VCHAR" or "MCKL" or "MYCS" or "MYCC", EachFrame):
                if (IsCharacter(num))
                    ChangeCharacter(app, num, second);
                else
                    Log.Once($"{ScriptTitle(app)}: {app.msg_cmd_str} names character {num}, who does not exist");
                return true;
            default:
                return false;
        }
    }

    void ChangeCharacter(GameLib app, int num, int second)
    {
        const float Percent = 100;
        switch (app.msg_cmd_str)
        {
            case "SetScaleWH":
                Resize(app, num, second / Percent, Value(app, 2) / Percent, Value(app, 3));
                app.gchr_scale_wait_cnt[num] = Value(app, 4);
                break;
            case "SetScaleW":
                Resize(app, num, second / Percent, null, Value(app, 2));
                break;
            case "SetScaleH":
                Resize(app, num, null, second / Percent, Value(app, 2));
                break;
            case "SetScale":
                Resize(app, num, second / Percent, second / Percent, Value(app, 2));
                break;
            case "SetColor":
                Recolour(app, num);
                break;
            case "PTRST" when IsCharacter(second):
                app.gchr_ptn_cnt[num] = app.gchr_ptn_cnt[second];
                break;
            case "ICH":
                app.gchr_image_num[num] = (short)second;
                break;
            case "VCHAR":
                ViewCharacter(app, num, second);
                break;
            case "MCKL":
                CutMoveOff(app, num);
                break;
            case "MYCS" when mov_yuka_ctrl_idx_get(app, num) == -1:
                mov_yuka_ctrl_chr_set(app, num);
                break;
            case "MYCC" when mov_yuka_ctrl_idx_get(app, num) != -1:
                mov_yuka_ctrl_chr_clr(app, num);
                break;
        }
    }

    static void Resize(GameLib app, int num, float? width, float? height, int time)
    {
        var frames = Math.Max(time, 1);
        if (width is { } w)
            (app.gchr_scaleW_cnt[num], app.gchr_scaleW_add[num]) = (frames, (w - app.gchr_scaleW[num]) / frames);
        if (height is { } h)
            (app.gchr_scaleH_cnt[num], app.gchr_scaleH_add[num]) = (frames, (h - app.gchr_scaleH[num]) / frames);
    }

    /// <summary>A fifth value is the time; else it takes a quarter of a second.</summary>
    static void Recolour(GameLib app, int num)
    {
        const int UsualTime = 15;
        var (now, time) = (app.gchr_color[num], app.msg_num_cnt > 4 ? Math.Max(app.msg_num[4], 1) : UsualTime);
        app.gchr_color_cnt[num] = time;
        app.gchr_color_add[num] = new(
            (Value(app, 1) / 255f - now.R) / time, (Value(app, 2) / 255f - now.G) / time, (Value(app, 3) / 255f - now.B) / time, (1 - now.A) / time);
    }

    static void Glow(GameLib app, int effect, int num)
    {
        const int Depth = 800;
        if (!IsCharacter(num))
            return;
        var glow = app.gchr_efe_obj[num] ??= MapEffect.Create(effect, app.gchr_x[num], app.gchr_y[num], Depth);
        if ((uint)Value(app, 4) < (uint)GDAT.efe_color_tbl.Length)
            glow?.SetColor(GDAT.efe_color_tbl[Value(app, 4)]);
        glow?.OnFade(Value(app, 2) / 100f, Value(app, 3));
    }

    void ShowBalloon(GameLib app, int who, int kind, int mode)
    {
        const int Rises = 12;
        var num = gchr_idx_chg(app, who);
        if (!IsNew(ref app.mes_fuki_cnt, ref app.mes_fuki_bit) || !IsCharacter(num))
            return;
        (app.gchr_fuk[num], app.gchr_fuk_mode[num], app.gchr_fuk_move_cnt[num]) = ((sbyte)kind, (sbyte)mode, Rises);
    }

    void LockView(GameLib app, int wanted)
    {
        ref var isLocked = ref app.scr_flg[Flg.ViewLock];
        if (isLocked == wanted)
            return;
        if (isLocked != 0)
            scrViewX = scrViewY = ViewFollows;
        else
            (app.view_x, app.view_y, app.view_object_x, app.view_object_y) = (app.scr_x, app.scr_y, app.scr_x, app.scr_y);
        isLocked = (sbyte)(isLocked != 0 ? 0 : 1);
    }

    void ViewCharacter(GameLib app, int num, int view)
    {
        if (view is not (0 or 1) || app.scr_hensu[Hensu.ViewCharacters + view] == num)
            return;
        gctrl_map_stop_set(app, app.gchr_x[num], app.gchr_y[num]);
        scroll_base_pos_get(app, app.gchr_x[num], app.gchr_y[num]);
        (app.v2_scr_x[view], app.v2_scr_y[view]) = (app.scr_x, app.scr_y);
        (app.v2_mini_scr_x[view], app.v2_mini_scr_y[view]) = (app.mini_scr_x, app.mini_scr_y);
        app.scr_hensu[Hensu.ViewCharacters + view] = (short)num;
        v2_scr_stop_set(app, 0, app.scr_min_x, app.scr_min_y, app.scr_max_x, app.scr_max_y);
        if (!IsViewScroll(app))
            return;
        app.scr_flg[Flg.ViewLock] = 0;
        ClearViewMove();
        (app.view_x, app.view_object_x, app.view_y, app.view_object_y) = (app.v2_scr_x[0], app.v2_scr_x[0], app.v2_scr_y[0], app.v2_scr_y[0]);
        scrViewX = scrViewY = ViewFollows;
    }

    /// <summary>Somebody stays where he is just now.</summary>
    void CutMoveOff(GameLib app, int num)
    {
        if (app.move_chr_cnt < 1 || move_chr_chk(app, num, 0, 0) == -1)
            return;
        if (app.move_aft_eve == num)
            app.move_aft_eve = -1;
        move_chr_kill(app, num);
        (app.gchr_object_x[num], app.gchr_object_y[num]) = (app.gchr_x[num], app.gchr_y[num]);
        if (app.gchr_old_z[num] == 0)
            return;
        app.gchr_old_z[num] = app.gchr_z[num] = 0;
        app.gchr_object_z[num] = app.gchr_make_z[num];
    }

    // The picture

    bool RunPictureCommand(GameLib app, int time)
    {
        int first = Value(app, 0), second = Value(app, 1);
        switch (app.msg_cmd_str, time)
        {
            case ("WFOG_OFF", Once):
                whiteFog?.FadeOut(first);
                return true;
            case ("WFOG_ON", Once):
                whiteFog?.FadeIn(first, second == 0 ? 1 : second / 100f);
                return true;
            case ("FOG_OFF", EachFrame):
                GetCamera<WaveFog>()?.Enabled = false;
                return true;
            case ("FOG_ON", EachFrame):
                if (GetCamera<WaveFog>() is { } fog)
                {
                    fog.Enabled = true;
                    fog.SetParamater(ColorOf(col_tbl[(uint)first < (uint)col_tbl.Length ? first : 0]), second / 100f, Value(app, 2), Value(app, 3) / 1000f);
                }
                return true;
            case ("FadeEffect", Once):
                if (first != 0)
                    GetCamera<FadeShader>()?.FadeIn(second);
                else
                    GetCamera<FadeShader>()?.FadeOut(second);
                return true;
            case ("TWIRL", Once):
                Begin(app, new Twirl { effect = GetCamera<TwirlEffect>() });
                return true;
            case ("VORTEX", Once):
                var vortex = ImageEffect.GetVortex();
                vortex.effect = GetCamera<VortexEffect>();
                vortex.Init(app.msg_num);
                return true;
            case ("VIGNETTE", Once):
                Begin(app, new Vignette { effect = GetCamera<VignetteEffect>() });
                return true;
            case ("INVERT", Once):
                Begin(app, new InvertColor { effect = GetCamera<InvertEffect>() });
                return true;
            case ("SEPIA", Once):
                var sepia = new SepiaTone { effect = new() };
                sepia.Init(app.msg_num, app.msg_num_cnt);
                ImageEffect.Add(sepia);
                return true;
            case ("BLOOM", EachFrame):
                return true;
            case ("PARTICLE", Once):
                CreateMoveEffect.CreateParticle(first, second, Value(app, 2), cam_layer);
                return true;
            case ("M_PARTICLE", Once):
                MoveParticle(app, first);
                return true;
            default:
                return false;
        }

        static void Begin(GameLib app, ImageEffect effect)
        {
            effect.Init(app.msg_num);
            ImageEffect.Add(effect);
        }

        static Color ColorOf(int rgb) => new((rgb >> 16 & 255) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f);
    }

    void MoveParticle(GameLib app, int effect)
    {
        int startX = Place(3, app.scr_x), startY = Place(4, app.scr_y), endX = Place(5, app.scr_x), endY = Place(6, app.scr_y);
        CreateMoveEffect.CreateParticle(effect, startX, startY, cam_layer)?.Add<CreateMoveEffect>()
            .Init(Value(app, 1), Value(app, 2), startX, startY, endX, endY, Value(app, 7));

        int Place(int i, int scrolled) => (int)((Value(app, i) + (i < app.msg_num_cnt ? app.msg_numF[i] : 0)) * app.map_cel_size) - scrolled;
    }

    // The message window

    bool RunWindowCommand(GameLib app, int time)
    {
        const int HigherBalloons = 241;
        var value = Value(app, 0);
        switch (app.msg_cmd_str, time)
        {
            case ("MWIN", EachFrame):
                app.scr_msg_disp_up_flg = value;
                return true;
            case ("WIN_PUT", EachFrame):
                app.scr_msg_win_put_flg = (sbyte)value;
                return true;
            case ("MSG_UP", EachFrame):
                app.scr_msg_up_flg = 1;
                return true;
            case ("MSG_F_POS", EachFrame):
                app.scr_msg_fuki_cancel_flg = (sbyte)(value >= HigherBalloons ? 1 : 0);
                return true;
            case ("SH_MSG", EachFrame):
                if (value != app.scr_msg_shop_msg_flg)
                {
                    app.scr_msg_shop_msg_flg = (sbyte)value;
                    if (value != 0)
                        app.not_flip_cnt = 2;
                }
                if (app.scr_msg_shop_msg_flg != 0)
                    app.scr_msg_put_cnt = app.scr_msg_cnt_max;
                return true;
            case ("SEL_MSG", EachFrame):
                setDrawSelScrMsg(app);
                return true;
            case ("YDPLT", EachFrame):
                app.yad_plate_flg = (sbyte)value;
                return true;
            case ("FOUND", EachFrame):
                ShowFind(app, value);
                return true;
            case ("BACK", Once):
                TurnForStepBack(app);
                return true;
            case ("ARENA", Once):
                StepArena(app, value);
                return true;
            case ("LURE", Once):
                MayoseBattleSet(app, value);
                return true;
            case ("GOLDPLT", EachFrame):
                app.gold_plate_flg = (sbyte)value;
                return true;
            default:
                return false;
        }
    }
}
