using GDATA;
using Slb;

/// <summary>The core's own message dialog.</summary>
public partial class gameSystem
{
    /// <summary>Draws the open dialog and closes it when the player confirms. 0 when none is open, else 1.</summary>
    public int drawDialog(GameLib app)
    {
        if (app.dialogFlg == 0)
            return 0;
        dialog(app, "rewrite");
        if (app.dialogAniTime >= 5 && ((app.joyTrg & Keys.Confirm) != 0 || (app.joyOldOffTrg & 1L << TouchKey.Dialog) != 0))
            CloseDialog(app);
        return 1;
    }

    void CloseDialog(GameLib app)
    {
        if (app.gamPha == Pha.Field)
            app.not_flip_cnt = 2;
        ForgetDialog(app);
        (app.sftKeyChg, app.sftKeyNum) = (app.sftKeyNum, 0);
        drag_wait[0] = 5;
        if ((app.mnuFlg & MnuFlg.PartyGrid) != 0)
        {
            ChooseTarget(app, SelVec.Grid, app.player_max);
            return;
        }
        (app.sftKeyChg2, app.sftKeyNum2) = (app.sftKeyNum2, 0);
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        GoOnUsing(app);
    }

    static void ForgetDialog(GameLib app)
    {
        app.dialogFlg = 0;
        app.diaCodeDrawFlg = false;
        app.diaSubStr = app.diaTtlStr = app.dia_sub_str[0] = app.dia_sub_str[1] = "";
        app.dia_sub_str_col_num = app.dia_str_col_num = 0;
        app.msgIcon = -1;
        app.joy_wait = 5;
        app.sysTim = app.diaTim;
        app.map_rewrite_flg = 1;
    }

    static void ChooseTarget(GameLib app, int layout, int count)
        => (app.selVec, app.selMax, app.selNum, app.selXlen, app.selLoopMode) = (layout, count, app.selUse < count ? app.selUse : 0, 1, 0);

    /// <summary>While there is more of the item, or its user can go on, the next target is chosen.</summary>
    void GoOnUsing(GameLib app)
    {
        // The parameter of a character that chr_para_get answers
        const int CurrentHp = 7;
        // What the dialog tells the result of (item_use_mode): an item or a skill, each for the party or with two choices
        const int UsesItem = 1, UsesItemOnTwo = 2, UsesSkill = 5, UsesSkillOnTwo = 6;
        const int BesideEachOther = 1;
        switch (app.item_use_mode)
        {
            case 0:
                break;
            case UsesItem or UsesItemOnTwo when HasMoreOfItem(app):
                ChooseTarget(app, BesideEachOther, app.item_use_mode == UsesItemOnTwo ? 2 : app.player_max);
                break;
            case UsesSkill or UsesSkillOnTwo:
                if (chr_para_get(app, app.scr_hensu[Hensu.Party + app.show_chr], CurrentHp, 0) > 0)
                    ChooseTarget(app, BesideEachOther, app.item_use_mode == UsesSkillOnTwo ? 2 : leader_num_get(app));
                break;
            default:
                EndUsing(app);
                break;
        }
    }

    /// <summary>Some kinds of items are used only once at a time.</summary>
    bool HasMoreOfItem(GameLib app)
        => get_have_item_num(app, app.use_item_num, 0) > 0 && GDAT.item_dat_tbl[app.use_item_num][2] is not (ItemEffect.FindsBoxes or ItemEffect.MoreDrops);

    static void EndUsing(GameLib app)
    {
        app.item_use_mode = 0;
        app.use_item_num = -1;
        app.use_item_wait_cnt = 0;
        app.mnuFlg &= ~MnuFlg.ItemUse;
        app.dialogAniTime = 0;
        if (app.have_item_list_max < 1)
            app.selSys = 0;
    }
}
