using RoREZ;

/// <summary>Steps of the result (selPha).</summary>
file static class ResultStep
{
    public const int Rewards = 0, NewLevels = 1, Read = 2, NewSkills = 3, Things = 5, End = 6;
}

/// <summary>The result step by step: rewards, new levels, new skills, things. The player reads each, then goes on.</summary>
public partial class gameSystem
{
    void BeginResultSteps(GameLib app)
    {
        const int RowsMove = 270;
        app.BtlResultDrawFlg = true;
        app.selView = app.selPha = app.selGrp = app.selTab = app.result_wait = 0;
        app.ResultSkillWinMove = RowsMove;
        fukugou_chart_flag = false;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.btl_pha = BtlPha.Result;
        app.genCnt = app.result_phase = app.btl_result_end_cnt = 0;
        app.result_end_flg = false;
    }

    /// <summary>A frame of the result.</summary>
    public void BtlResultCtrl(GameLib app)
    {
        const long Goes = Keys.Confirm | 0x4000;
        var isRead = battleScreens.ShowResult(app) || (app.joyTrg & Goes) != 0;
        switch (app.selPha)
        {
            case ResultStep.Rewards:
                if (HasWaited(app) && isRead)
                    GiveRewards(app);
                break;
            case ResultStep.NewLevels:
                ShowNewLevels(app);
                break;
            case ResultStep.Read:
                if (!isRead)
                    break;
                if (ResultChkNewSkill(app))
                    (app.result_wait, app.selPha) = (0, ResultStep.NewSkills);
                else
                    GoToThings(app);
                break;
            case ResultStep.NewSkills:
                ShowNewSkills(app, isRead);
                break;
            case ResultStep.Things:
                if (app.ResultDropWinMove > 0)
                    app.ResultDropWinMove--;
                else if (isRead) // later: the list of things, and what they are
                    app.selPha = ResultStep.End;
                break;
            case ResultStep.End:
                EndResult(app);
                break;
        }
    }

    /// <summary>The panels have come in, one for each member.</summary>
    static bool HasWaited(GameLib app)
    {
        const int First = 30, Each = 3;
        if (app.result_wait >= Each * FightersOfParty(app) + First)
            return true;
        app.result_wait++;
        return false;
    }

    /// <summary>Everybody gets all of it, also who has not fought.</summary>
    void GiveRewards(GameLib app)
    {
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
        {
            exp_dat_set(app, chr, app.btl_get_exp_bonus);
            exp_dat_set(app, chr, app.btl_get_exp);
        }
        (app.keep_btl_get_exp, app.keep_btl_get_exp_bonus) = (app.btl_get_exp, app.btl_get_exp_bonus);
        Array.Clear(get_skill_cnt);
        Array.Clear(get_skill_max);
        GiveSkillPoints(app);
        app.btl_get_exp = app.btl_get_exp_bonus = app.btl_get_gold = app.btl_get_gold_bonus = app.btl_get_skill_point = app.btl_get_skill_point_bonus = 0;
        app.selPha = ResultStep.NewLevels;
    }

    /// <summary>One effect after the other; then everything is settled.</summary>
    void ShowNewLevels(GameLib app)
    {
        const int Frames = 25, BelowName = 48, Between = 30;
        var isDone = true;
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
        {
            if (app.lvup_wait[chr] > 0)
            {
                app.lvup_wait[chr]--;
                isDone = false;
                continue;
            }
            var isMember = GetCharaIdx(app, chr, true) != -1;
            if (app.lvup_cnt[0][chr] > 0)
            {
                if (isMember)
                    ShowRise(chr, 0);
                for (; app.lvup_cnt[0][chr] > 0; app.lvup_cnt[0][chr]--)
                    ResultLvUp(app, chr);
                app.lvup_wait[chr] = (sbyte)(isMember ? Frames : 0);
                isDone = false;
            }
            for (var element = 0; element < app.role_lvup_cnt[chr].Length; element++)
            {
                if (app.role_lvup_cnt[chr][element] > 0 && isMember)
                {
                    ShowRise(chr, BelowName + Between * element);
                    isDone = false;
                }
                for (; app.role_lvup_cnt[chr][element] > 0; app.role_lvup_cnt[chr][element]--)
                    ResultSkillLvUp(app, chr, element);
            }
        }
        if (!isDone)
            return;
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            fukugou_skill_set(app, chr);
        app.selPha = ResultStep.Read;

        void ShowRise(int chr, int down)
        {
            const int Rises = 709, Camera = 4;
            var panel = app.BtlResultLvUpEfePos[chr];
            draw_2d_req(app, Rises, panel[0] + screen_ofx, panel[1] + down + screen_ofy, 0, 0, 1, Camera);
        }
    }

    void ShowNewSkills(GameLib app, bool isRead)
    {
        const int RowsMove = 270, Step = 27, Readable = 9;
        if (app.ResultSkillWinMove > 0)
        {
            app.ResultSkillWinMove = Math.Max(app.ResultSkillWinMove - Step, 0);
            return;
        }
        if (app.result_wait <= Readable)
        {
            app.result_wait++;
            return;
        }
        if (!isRead)
            return;
        var hasMore = false;
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            if (get_skill_cnt[chr] < get_skill_max[chr] && tairetu_idx_get(app, chr, 0, 1) != -1)
            {
                get_skill_cnt[chr]++;
                hasMore = true;
            }
        if (hasMore)
            (app.result_wait, app.ResultSkillWinMove) = (0, RowsMove);
        else
            GoToThings(app);
    }

    void GoToThings(GameLib app)
    {
        const int ListComes = 10;
        if (app.get_item_cnt < 1)
        {
            app.selPha = ResultStep.End;
            return;
        }
        app.get_item_category_cnt = (sbyte)CountRewardCategories(app);
        (app.ResultDropWinMove, app.selPha) = (ListComes, ResultStep.Things);
    }

    void EndResult(GameLib app)
    {
        const int FadeTime = 10, Result = 0, Base = 3, Things = 4;
        if (app.efe_draw_flg != 0)
            disp_efe_ctrl(app);
        if (app.battle_efe_idx != -1)
            return;
        if (app.btl_result_end_cnt > 0)
        {
            app.btl_result_end_cnt = (short)Math.Max(app.btl_result_end_cnt - (short)ply_speed, 0);
            return;
        }
        if (app.efe_draw_flg == 0)
        {
            efe_set(app, Efe.FadeToBlack, FadeTime, 0, 0, 0);
            return;
        }
        if (!IsEffectOver(app))
            return;
        Bridge.Instance.RoREZEndLayer(Base);
        Bridge.Instance.RoREZEndLayer(Things);
        Bridge.Instance.RoREZSleep(Result);
        app.result_phase = 0;
        app.BtlResultDrawFlg = false;
        app.gamPha = Pha.BattleResult;
        ply_speed = old_ply_speed = app.sys_save[SysByte.BattleSpeed] + 1;
        app.scr_flg[Flg.HideView] = 0;
        Hide(ModelSlot.Stage);
    }
}
