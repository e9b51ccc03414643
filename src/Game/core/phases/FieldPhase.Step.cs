/// <summary>What of the map was seen is kept in blocks of 4 × 4 half cells, 125 to a row, for the maps up to 45.</summary>
file static class SeenCells
{
    public const int Block = 4, Row = 125, LastMap = 45;
}

/// <summary>
/// The step of the field in 19 stages. Each relies on what those before it have done: the order is the behaviour.
/// </summary>
public partial class gameSystem
{
    /// <summary>Told the number of each stage as it begins, so that tests see the order.</summary>
    internal Action<int>? fieldStageBegins;

    void Stage(int number) => fieldStageBegins?.Invoke(number);

    public void run_scr(GameLib app)
    {
        Stage(1);
        var wasMovedByScript = app.move_chr_flg;
        Stage(2);
        run_scr_work_clr(app);
        scr_go(app, 0);
        Stage(3);
        if (app.eveChrCnt == 0)
            return;
        PutThingsInSight(app);
        CheckPlaceOfLeader(app);
        Stage(4);
        var isHeld = Scr_lock_chk(app) != 0;
        Stage(5);
        StepArrival(app);
        Stage(6);
        StepGround(app);
        Stage(7);
        BeginCharacterEvent(app);
        Stage(8);
        fukidasi_ctrl(app, 100);
        Stage(9);
        if (isHeld || app.mnuFlg != 0)
            StopWalking(app, isHeld);
        if (!isHeld)
        {
            Stage(10);
            PrepareEncounter(app);
            Stage(11);
            if (!StepWhoeverIsInCharge(app))
                return;
        }
        Stage(12);
        UpdateMultiLevelCrossing();
        Stage(13);
        if (app.mnuFlg != 0)
            return;
        Stage(14);
        app.map_rewrite_flg = 1;
        CountWaits(app);
        Stage(15);
        view_scrl_ctrl(app);
        Stage(16);
        for (var i = 0; i < app.eveChrCnt; i++)
            if (app.gchr_flg[i] != 0)
                StepCharacter(app, i, isHeld);
        Stage(17);
        tefe_chase_ctrl(app);
        Stage(18);
        if (wasMovedByScript && !chr_move_chk(app, 0))
            app.move_chr_flg = false;
        Stage(19);
        MarkSeenCells(app);
    }

    /// <summary>The map comes out of the black after a warp.</summary>
    void StepArrival(GameLib app)
    {
        const int IsCovered = 2, Opens = 3;
        if (app.efe_wait_pha == 0)
            return;
        if (app.efe_wait_pha == IsCovered)
        {
            efe_wait_set(app, Opens);
            SetWhiteFog(app, 20);
        }
        // A scene that begins at once ends the opening with its first page. The next effect would then end in its place, and if that leads to a fight, none comes.
        else if (app.efe_wait_pha == Opens && app.efe_draw_flg != Efe.BoxOpens && app.efe_fade_draw_flg != Efe.BoxOpens)
            app.efe_wait_pha = 0;
        disp_efe_ctrl(app);
        app.map_rewrite_flg = 1;
    }

    /// <summary>What the ground does with those who stand on it, and the music of its area.</summary>
    void StepGround(GameLib app)
    {
        if (app.scr_msg_idx != -1 || app.scr_msg_wait != 0 || app.mnuFlg != 0)
            return;
        jidou_yuka_mov_chk(app);
        ice_yuka_mov_chk(app);
        if (app.scr_flg[Flg.NoLog] == 3)
            app.scr_flg[Flg.NoLog] = 0;
        if (map_bgm_area_req_chk(app))
            map_bgm_req_set(app);
    }

    /// <summary>The leader has come to the character that it was sent to: the script finds its event in the variables.</summary>
    static void BeginCharacterEvent(GameLib app)
    {
        // A character's event, as the script knows what has begun it
        const int BegunByCharacter = 4;
        var leader = app.plyIdx;
        if (app.npc_eve_req == -1 || app.scr_hensu[Hensu.EventState] != 0 || app.player_walk_end_flg == 7
            || app.gchr_x[leader] != app.gchr_object_x[leader] || app.gchr_y[leader] != app.gchr_object_y[leader])
            return;
        app.scr_hensu[Hensu.EventKind] = 0;
        app.scr_hensu[Hensu.EventCharacter] = GameLib.Nobody;
        app.scr_hensu[Hensu.EventPartner] = (short)app.npc_eve_req;
        app.scr_hensu[Hensu.EventState] = BegunByCharacter;
        app.scr_flg[Flg.EventRunning] = 1;
        app.npc_eve_req = -1;
    }

    void StopWalking(GameLib app, bool isHeld)
    {
        DropRoute();
        ply_next_pos_init(app);
        if (isHeld && app.scr_hensu[Hensu.Map] < 1)
            shared_data.key_spr_not_draw = 0;
    }

    void PrepareEncounter(GameLib app)
    {
        if (app.encounter_init_flg != 0 && app.map_emy_flg != 0)
        {
            encounter_init(app);
            PrepareStage(app);
        }
        app.encounter_init_flg = 0;
    }

    /// <summary>A menu, an effect, a shop or the player: one of them has this step. Only with the player the field goes on.</summary>
    bool StepWhoeverIsInCharge(GameLib app)
    {
        if (app.mnuFlg != 0)
        {
            AnimateCharacters(app);
            if (app.mnuFlg == MnuFlg.FieldMenu)
                app.map_rewrite_flg = 1;
            menu_ctrl(app);
            return false;
        }
        if (app.scr_msg_wait == 0 && IsEffectRunning(app))
        {
            StepEffect(app);
            return false;
        }
        if (app.scr_hensu[Hensu.ShopRunning] != 0)
        {
            if (app.shop_sel_flg <= 21)
                (app.sftKeyChg, app.sftKeyChg2) = (2, 0); // the field's second key would keep the back key away
            menu_shop_ctrl(app);
            return false;
        }
        gctrl_player_main(app);
        if (app.scr_msg_wait != 0)
            ply_next_pos_init(app);
        return true;
    }

    /// <summary>An encounter's effect leads to the battle.</summary>
    void StepEffect(GameLib app)
    {
        NoteClickInFade(app);
        NoteKeysInFade(app);
        disp_efe_ctrl(app);
        app.map_rewrite_flg = 1;
        app.cptDrw &= ~Cpt.Message;
        if ((app.efe_draw_flg & Efe.IsOver) == 0)
            return;
        if (app.map_effect_mode == 1)
        {
            app.gamPha = Pha.BattleEntry;
            ImageEffectOff(app);
        }
        app.map_effect_mode = 0;
        app.efe_draw_flg = 0;
    }

    /// <summary>Waits after effects and moves. Steps that are not shown do not count.</summary>
    static void CountWaits(GameLib app)
    {
        // A script has taken hold of the view; it does not count down
        const int ViewIsHeld = 999;
        if (IsPictureHeld(app))
            return;
        if (move_start_wait > 0)
            move_start_wait--;
        if (view_move_wait >= 1)
            view_move_wait -= view_move_wait == ViewIsHeld ? 0 : 1;
        else if (efe_zoom_wait > 0)
            efe_zoom_wait--;
    }

    void StepCharacter(GameLib app, int num, bool isHeld)
    {
        if (!isHeld && app.scr_msg_wait == 0)
            StepGroundThing(app, num);
        if (IsFreeForScript(app, num, isHeld) && chr_mov_code_get(app, num))
            MoveByScript(app, num);
        AnimateCharacter(app, num);
        (app.gchr_old_x[num], app.gchr_old_y[num]) = (app.gchr_object_x[num], app.gchr_object_y[num]);
    }

    /// <summary>Lets a character think for itself. False when it did, or when it must not move at all.</summary>
    bool IsFreeForScript(GameLib app, int num, bool isHeld)
    {
        if (num == app.plyIdx && !isHeld && !move_play_chk(app, num))
            return true;
        if (!move_char_chk(app, num) && (app.scr_msg_idx != -1 || app.scr_msg_wait != 0) && !IsActiveThink(num))
            return false;
        var hasMoved = gchr_think(app, num, 0) != 0;
        if (num == app.plyIdx)
            app.map_rewrite_flg = 1;
        return !hasMoved;
    }

    void MoveByScript(GameLib app, int num)
    {
        if (app.chr_mov_x == -1 || app.chr_mov_y == -1)
        {
            gchr_move(app, num, app.chr_mov_cod, app.chr_mov_dis, 2, app.chr_mov_spd, 1);
            return;
        }
        (app.gchr_object_x[num], app.gchr_object_y[num]) = (app.chr_mov_x, app.chr_mov_y);
        app.gchr_spd[num] = app.chr_mov_spd;
    }

    /// <summary>The mini map shows what was once in the view: blocks whose first half cell was.</summary>
    void MarkSeenCells(GameLib app)
    {
        var isEvent = Scr_lock_chk(app) != 0 || app.scr_msg_wait != 0 || app.MapWarpFlg != 0;
        int map = app.scr_hensu[Hensu.Map], half = app.map_cel_size / 2;
        if ((isEvent && !IsHenBitOn(app, ScriptBit.MarksCellsAnyway)) || map is < 1 or > SeenCells.LastMap || half == 0)
            return;
        var (left, right) = SeenBlocks(app.scr_x / half, (app.scr_x + app.scr_put_dot_size_x) / half);
        var (top, bottom) = SeenBlocks(app.scr_y / half, (app.scr_y + app.scr_put_dot_size_y) / half);
        var cells = Hensu.MapSeen + Hensu.MapSeenLength * map;
        for (var row = top; row < bottom; row++)
            for (var column = left; column < right; column++)
                sint_bit_set(app, app.scr_hensu, cells, Hensu.MapSeenLength, row * SeenCells.Row + column + 1, 1);
    }

    /// <summary>The first block that begins in a range of half cells, and the first one behind it.</summary>
    static (int First, int End) SeenBlocks(int start, int end)
        => (Math.Max(0, (start + SeenCells.Block - 1) / SeenCells.Block), Math.Min(SeenCells.Row, (end + SeenCells.Block - 1) / SeenCells.Block));
}
