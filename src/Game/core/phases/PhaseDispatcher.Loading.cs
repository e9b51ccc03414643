using GDATA;

/// <summary>While something loads no phase runs. The game goes through the steps of its loading mode instead.</summary>
public partial class gameSystem
{
    internal const int MapLoading = 2;

    void StepLoading(GameLib app)
    {
        // Last step of every mode
        const int LoadingDone = 4;
        shared_data.sys_window_flg = SysWindow.Loading;
        var steps = GDAT.get_res_mode_tbl[app.get_res_mode - 1];
        TakeLoadingSteps(app, steps[app.get_res_mode_idx]);
        if (steps[app.get_res_mode_idx] != LoadingDone)
            app.get_res_mode_idx++;
        if (app.get_res_mode == MapLoading)
            DrawMapLoading(app);
        // The loading sign turns on its own clock. Play goes on when both clocks are in step, so that it does not jump.
        if (steps[app.get_res_mode_idx] == LoadingDone && app.sysTim % 8 == app.curTim % 8)
        {
            app.get_res_mode = app.get_res_mode_idx = 0;
            app.sysTim = app.curTim;
            shared_data.sys_window_flg &= ~SysWindow.Loading;
        }
        app.curTim++;
    }

    /// <summary>Steps run on into each other; only the map's waits, for the task that reads the map.</summary>
    void TakeLoadingSteps(GameLib app, int step)
    {
        switch (step)
        {
            case 1:
                StartGauge(app);
                goto case 2;
            case 2:
                FillGauge(app, 90);
                goto case 3;
            case 3:
                char_font_set(app, 1);
                char_font_set(app, 256);
                char_font_set(app, 2);
                FillGauge(app, 180);
                goto case 7;
            case 7:
                FillGauge(app, 270);
                goto case 9;
            case 9:
                app.draw_gage_len = 360;
                break;
            case 11:
                StartGauge(app);
                goto case 8;
            case 8:
                if (load_pha == 1)
                    app.get_res_mode_idx--;
                break;
        }
    }

    static void StartGauge(GameLib app)
    {
        FillGauge(app, 0);
        app.curTim = app.sysTim;
    }

    static void FillGauge(GameLib app, short length)
    {
        app.draw_gage_len = length;
        app.get_res_mode_idx++;
    }

    void DrawMapLoading(GameLib app)
    {
        var isWhite = app.scr_flg[Flg.WhiteFade] == 2;
        FillScreen(app, isWhite ? Rgb.White : Rgb.Black);
        if (app.scr_flg[Flg.WhiteFade] == 0)
            draw_now_loading(app, app.curTim, b_icade_col_par_get_sub(1, app.curTim));
    }
}
