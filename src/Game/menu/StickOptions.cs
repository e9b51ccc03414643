using Slb;

/// <summary>The options for sticks with keys of their own. Their values are numbered from the first option to the last.</summary>
public partial class gameSystem
{
    static readonly int[] glowOfLine =
    [
        0xFFFFFF, 0xF0F0F0, 0xE0E0E0, 0xD0D0D0, 0xC0C0C0, 0xB0B0B0, 0xA0A0A0, 0x909090, 0x808080,
        0x808080, 0x909090, 0xA0A0A0, 0xB0B0B0, 0xC0C0C0, 0xD0D0D0, 0xE0E0E0, 0xF0F0F0, 0xFFFFFF,
    ];

    /// <summary>Puts the cursor on a line, some frames later.</summary>
    public void check_dem_key_csr_pos_set(int num, int wait) => (check_dim_key_csr_num, check_dim_key_csr_num_chg_wait) = (num, wait);

    /// <summary>Finds the option that a line belongs to.</summary>
    public void selOpt_selOptNum_set(GameLib app, int selOption, int bseidx, sbyte[] idx_cnt_tbl, short[] syssave_idx_tbl)
    {
        var (option, value) = FindStickOption(selOption, idx_cnt_tbl);
        (app.selOptIdx, app.selOptNum, app.selOpt) = (option, value, syssave_idx_tbl[option] - bseidx);
    }

    static (int Option, int Value) FindStickOption(int line, sbyte[] counts)
    {
        var option = 0;
        for (; option < counts.Length - 1 && line >= counts[option]; option++)
            line -= counts[option];
        return (option, line);
    }

    /// <summary>Takes a step of the cursor over the values, or a button of the stick that gets a function.</summary>
    public void icade_opt_chk(GameLib app, sbyte[] idx_cnt_tbl, short[] syssave_idx_tbl, sbyte[] typ_tbl)
    {
        const int Right = 1, Left = 3, Button = 1;
        var step = icade_btn_num_trg;
        icade_btn_num_trg = -1;
        var (option, value) = FindStickOption(check_dim_csr_idx(), idx_cnt_tbl);
        var first = check_dim_csr_idx() - value;
        switch (step)
        {
            case < 0:
                break;
            case Left when value == idx_cnt_tbl[option] - 1:
                check_dem_key_csr_pos_set(first, 0);
                break;
            case Right when value == 0:
                check_dem_key_csr_pos_set(first + idx_cnt_tbl[option] - 1, 0);
                break;
            case Left or Right:
                dim_key_csr_move(step == Right ? 1 : -1, 0);
                break;
            default:
                check_dem_key_csr_pos_set(first + (typ_tbl[option] == Button ? 0 : app.sys_save[syssave_idx_tbl[option]]), 0);
                break;
        }
        if (icade_opt_chg_btn != -1)
            GiveButton(app, FindStickOption(icade_opt_chg_num, idx_cnt_tbl).Option, syssave_idx_tbl, typ_tbl, Button);
    }

    /// <summary>Two functions never share a button: they change theirs.</summary>
    void GiveButton(GameLib app, int option, short[] places, sbyte[] kinds, int buttonKind)
    {
        if (kinds[option] != buttonKind)
            return;
        for (var other = 0; other < kinds.Length; other++)
            if (other != option && kinds[other] == buttonKind && app.sys_save[places[other]] == icade_opt_chg_btn)
                app.sys_save[places[other]] = app.sys_save[places[option]];
        app.sys_save[places[option]] = (sbyte)icade_opt_chg_btn;
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        KeepStickAssignment(app);
    }

    void KeepStickAssignment(GameLib app)
    {
        SaveSystemRecord(app);
        icade_joy_data_work_set();
    }

    // The same for all seven functions, from the screen that asks for a button

    static readonly sbyte[] functionKinds = [1, 1, 1, 1, 1, 1, 1], functionCounts = functionKinds;
    static readonly short[] functionPlaces = [.. Enumerable.Range(SysByte.StickButtons, SysByte.StickButtonsLength).Select(static place => (short)place)];

    /// <summary>The number of the button that has a function (0 to 6).</summary>
    public int GetPadButton(GameLib app, int function) => StickAssignment[function];

    public void SetPadButton(GameLib app, int function, int button)
    {
        (icade_opt_chg_btn, icade_opt_chg_num, icade_btn_num_trg) = (button, function, -1);
        icade_opt_chk(app, functionCounts, functionPlaces, functionKinds);
        icade_opt_chg_btn = -1;
    }

    public void ResetPadButtons(GameLib app)
    {
        icade_btn_data_init();
        KeepStickAssignment(app);
    }

    /// <summary>The colour of the chosen line, which glows.</summary>
    public int icade_fnt_col_get(GameLib app) => glowOfLine[app.sysTim % glowOfLine.Length];
}
