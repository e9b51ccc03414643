using RoREZ;
using RoREZ.Config;
using RoREZ.Utility;
using Slb;

/// <summary>Steps of the result (selPha).</summary>
public static class ResultStep
{
    public const int Rewards = 0, NewLevels = 1, Read = 2, NewSkills = 3, Things = 5, End = 6;
}

file static class ResultLayer
{
    public const int Result = 0, Base = 3, Things = 4, Details = 5, Tabs = 6;
}

/// <summary>Touch areas of the result, and what the list of things answers (SyousaiSel).</summary>
file static class ResultKey
{
    public const int ReadOn = 14, Details = 15, ToMap = 16, Last = 18, Back = 30;
    public const int AnswerDetails = 1, AnswerToMap = 2;
    public const int BackIcon = 38, OnIcon = 75;
}

/// <summary>The result step by step: rewards, new levels, new skills, things. The player reads each, then goes on.</summary>
public partial class gameSystem
{
    const int SkillRowsMove = 270;

    void BeginResultSteps(GameLib app)
    {
        app.BtlResultDrawFlg = true;
        app.selView = app.selPha = app.selGrp = app.selTab = app.result_wait = 0;
        app.ResultSkillWinMove = SkillRowsMove;
        fukugou_chart_flag = false;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.btl_pha = BtlPha.Result;
        app.genCnt = app.result_phase = app.btl_result_end_cnt = 0;
        app.dialogAniTimeBtl = 0;
        app.result_end_flg = false;
    }

    static void OpenResult() => Bridge.Instance.RoREZAdd(EPrefab.Btl07_Result, ResultLayer.Result);

    /// <summary>A frame of the result.</summary>
    public void BtlResultCtrl(GameLib app)
    {
        const int Details = 1;
        battleScreens.ReadResult(app);
        if (app.selView == Details)
        {
            ReadDetails(app);
            return;
        }
        switch (app.selPha)
        {
            case ResultStep.Rewards:
                if (HasWaited(app) && AsksOn(app))
                    GiveRewards(app);
                break;
            case ResultStep.NewLevels:
                ShowNewLevels(app);
                break;
            case ResultStep.Read:
                if (!AsksOn(app))
                    break;
                if (ResultChkNewSkill(app))
                    (app.result_wait, app.selPha) = (0, ResultStep.NewSkills);
                else
                    GoToThings(app);
                break;
            case ResultStep.NewSkills:
                ShowNewSkills(app);
                break;
            case ResultStep.Things:
                ReadThings(app);
                break;
            case ResultStep.End:
                EndResult(app);
                break;
        }
    }

    static bool AsksOn(GameLib app) => (app.joyTrg & (Keys.Confirm | 1L << ResultKey.ReadOn)) != 0;

    /// <summary>The keys that the steps have on the screen.</summary>
    public void BtlResultDraw(GameLib app)
    {
        const int Top = 64;
        if (app.selView != 0)
        {
            draw_menu_back(app, -1, 0);
            MenuSoftButtonDraw(app, ResultKey.BackIcon, "戻 る", 1, ResultKey.Back, 100);
        }
        else if (app.selPha is >= ResultStep.Rewards and <= ResultStep.NewSkills)
        {
            if (app.selPha != ResultStep.Rewards || app.result_wait >= FramesOfPanels(app))
                MenuSoftButtonDraw(app, ResultKey.OnIcon, "次 へ", 1, ResultKey.ReadOn, 100);
            sys_key_req(ResultKey.ReadOn, -screen_ofx, Top - screen_ofy, screen_width, screen_height - Top); // a click anywhere does it
        }
        else if (app.selPha == ResultStep.Things && app.ResultDropWinMove <= 0)
            MenuSoftButtonDraw(app, ResultKey.BackIcon, "マップ", 1, ResultKey.ToMap, 100);
    }

    /// <summary>The panels have come in, one for each member.</summary>
    static bool HasWaited(GameLib app)
    {
        if (app.result_wait >= FramesOfPanels(app))
            return true;
        app.result_wait++;
        return false;
    }

    static int FramesOfPanels(GameLib app)
    {
        const int First = 30, Each = 3;
        return Each * FightersOfParty(app) + First;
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

    /// <summary>Whoever has gained a level stands in golden light. When it has been seen everything is settled.</summary>
    void ShowNewLevels(GameLib app)
    {
        const int Light = 709, Frames = 25;
        var (isDone, isFirst) = (true, true);
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
        {
            if (app.lvup_wait[chr] > 0)
            {
                app.lvup_wait[chr]--;
                isDone = false;
                continue;
            }
            if (app.lvup_cnt[0][chr] > 0)
            {
                var isThere = GetCharaIdx(app, chr, true) != -1;
                if (GetCharaIdx(app, chr) is var fighter and not -1)
                {
                    efe_pos_set(app, fighter, 0);
                    effect_request2(app, Light, fighter + 1, 0, isFirst ? 1 : 0, 0, app.efe_pos.X, app.efe_pos.Y, app.efe_pos.Z);
                }
                else if (isThere && isFirst)
                    snd_req_sub(app, Se.LevelUp, AudioTable.CH_SE); // the light has a sound of its own
                isFirst &= !isThere;
                isDone = false;
                for (; app.lvup_cnt[0][chr] > 0; app.lvup_cnt[0][chr]--)
                    ResultLvUp(app, chr);
                app.lvup_wait[chr] = (sbyte)(isThere ? Frames : 0);
            }
            for (var element = 0; element < app.role_lvup_cnt[chr].Length; element++)
                for (; app.role_lvup_cnt[chr][element] > 0; app.role_lvup_cnt[chr][element]--)
                    ResultSkillLvUp(app, chr, element);
        }
        if (!isDone)
            return;
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            fukugou_skill_set(app, chr);
        app.selPha = ResultStep.Read;
    }

    void ShowNewSkills(GameLib app)
    {
        const int Step = 27, Readable = 9;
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
        if (!AsksOn(app))
            return;
        var hasMore = false;
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            if (get_skill_cnt[chr] < get_skill_max[chr] && tairetu_idx_get(app, chr, 0, 1) != -1)
            {
                get_skill_cnt[chr]++;
                hasMore = true;
            }
        if (hasMore)
            (app.result_wait, app.ResultSkillWinMove) = (0, SkillRowsMove);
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
        Bridge.Instance.RoREZAdd(
            EPrefab.Btl07_Result01, ResultLayer.Things, app.getItem_pack_cnt, [app.get_item_category_cnt, (int)RoREZ.Info.Item.EItemType.BattleDropItem]);
    }

    /// <summary>The list is open. It only reports its buttons; what they lead to is decided here.</summary>
    void ReadThings(GameLib app)
    {
        const long Moves = Keys.Confirm | Keys.Directions, ToMap = 1L << ResultKey.ToMap | 1L << ResultKey.ToMap + 1 | 1L << ResultKey.Last;
        if (app.ResultDropWinMove > 0)
        {
            app.ResultDropWinMove--;
            app.SyousaiSel = 0;
            return;
        }
        if (Driver.Pointers is { Lit: not null })
            app.joyTrg &= ~Keys.Confirm; // it is for the button that the mouse has lit, which answers in the next frame
        var isLeaving = (app.joyTrg & (Keys.Confirm | Keys.Back | Keys.Skip)) != 0 || key_back_flg != 0;
        if ((app.joyTrg & Moves) == 0)
        {
            if (app.SyousaiSel == ResultKey.AnswerDetails || (app.SyousaiSel == 0 && (app.joyOldOffTrg & 1L << ResultKey.Details) != 0))
            {
                snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
                OpenDetails(app);
                return;
            }
            isLeaving |= app.SyousaiSel == ResultKey.AnswerToMap || (app.joyOldOffTrg & ToMap) != 0;
        }
        if (!isLeaving)
            return;
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        app.selPha = ResultStep.End;
    }

    /// <summary>What the things are: the bag's lists, with those of this battle only.</summary>
    static void OpenDetails(GameLib app)
    {
        (app.selView, app.SyousaiSel) = (1, 0);
        var bridge = Bridge.Instance;
        foreach (var layer in (ReadOnlySpan<int>)[ResultLayer.Result, ResultLayer.Base, ResultLayer.Things])
            bridge.RoREZSleep(layer);
        RoREZ.Utility.Item.OpenDetails(app.get_item_category_tbl, app.get_item_category_cnt, ResultLayer.Details, ECall.DropDetail, EItemView.DropDetail);
    }

    void ReadDetails(GameLib app)
    {
        var isBack = IsBackReleased(app) || (app.joyOldOffTrg & 1L << ResultKey.Back) != 0;
        if (!isBack && app.SyousaiSel == 0)
            return;
        snd_req_sub(app, Se.Decide, AudioTable.CH_SE);
        (app.selView, app.selPha, app.SyousaiSel) = (0, ResultStep.Things, 0);
        var bridge = Bridge.Instance;
        bridge.RoREZEndLayer(ResultLayer.Details);
        bridge.RoREZEndLayer(ResultLayer.Tabs);
        foreach (var screen in (ReadOnlySpan<EPrefab>)[EPrefab.Btl07_Result01, EPrefab.Btl07_Result, EPrefab.Btl00_BASE])
            bridge.RoREZWakeupPrefab(screen);
        Setting.InitPrefabTab();
        Bridge.BackBtn.End();
    }

    void EndResult(GameLib app)
    {
        const int FadeTime = 10;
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
        Bridge.Instance.RoREZEndLayer(ResultLayer.Base);
        Bridge.Instance.RoREZEndLayer(ResultLayer.Things);
        Bridge.Instance.RoREZSleep(ResultLayer.Result);
        app.result_phase = 0;
        app.BtlResultDrawFlg = false;
        app.gamPha = Pha.BattleResult;
        ply_speed = old_ply_speed = app.sys_save[SysByte.BattleSpeed] + 1;
        app.scr_flg[Flg.HideView] = 0;
        Hide(ModelSlot.Stage);
    }
}
