using Valtena.Engine;

/// <summary>
/// Everybody on a map: 229 places, whose values are arrays of the work record by number. 0 and 1 are the two who can lead, from
/// 2 on come those of the map, then its boxes.
/// </summary>
public partial class gameSystem
{
    const int NoSpecialCharacter = GameLib.MapCharacters;

    /// <summary>Whether a character is on the map and can be seen.</summary>
    public bool gchr_chk_life(GameLib app, int num)
        => (uint)num < GameLib.MapCharacters && (app.gchr_flg[num] & (ChrFlg.InUse | ChrFlg.Hidden)) == ChrFlg.InUse;

    /// <summary>A new map begins: the leader, the view and everything that moves are as at the start.</summary>
    public void gctrl_gchr_init(GameLib app)
    {
        gchr_rinsetu_idx = -1;
        app.omori_wit = app.omori_wit_old = -1;
        app.move_masu_flg = 0;
        app.magTrg = 0;
        app.chr_disp_off_x = app.chr_disp_off_y = 0;
        app.play_lock_cnt = 0;
        TakeUpSeparation(app);
        app.flo_idx_max = 0;
        app.flo_ply_sub_flg = 0;
        app.brkChrIdx = -1;
        app.squ_hit_cnt = 0;
        app.selEqu = 0;
        app.item_chk_cnt = 1;
        ForgetSelections(app);
        for (var i = 0; i < GameLib.MapCharacters; i++)
        {
            app.gchr_flg[i] = app.gchr_flg2[i] = 0;
            app.gchr_scaleW[i] = app.gchr_scaleH[i] = app.gchr_make_scaleW[i] = app.gchr_make_scaleH[i] = 1;
            app.gchr_scale_wait_cnt[i] = app.gchr_scaleW_cnt[i] = app.gchr_scaleH_cnt[i] = 0;
            app.gchr_scaleW_add[i] = app.gchr_scaleH_add[i] = 0;
            app.gchr_color[i] = Color.White;
        }
        app.draw_fall_line = 0;
        Array.Clear(app.draw_fall_line_fall);
        app.draw_chr_line = CellsAcross(screen_height) * GameLib.CellSize;
        app.pshCnt = -1;
        app.player_walk_end_flg = app.player_walk_end_flg_bk;
        app.player_walk_end_flg_bk = 0;

        app.ply_sub_num = 0;
        app.scr_x = app.scr_y = -9999;
        app.next_sroll_init = 2;
        app.add_scr_x = app.add_scr_y = 0;
        app.ply_ent_flg = 0;
        app.ply_srp_flg = 0;
        app.map_jamp_flg = true;
        app.ply_act_flg = -1;
        app.ply_act_num = app.old_ply_act_num = -1;
        app.scr_hensu[Hensu.PlayerStatus] &= ~(PlayerStatus.IsBusy | PlayerStatus.Jumps); // what he carried lies beside him
        app.ply_jmp_cnt = 0;
        app.ply_srp_cnt = app.ply_hit_mst = 0;
        app.chr_eve_fal_siz = 0;
        if (app.ply_efe_num != 5)
            app.ply_efe_num = app.ply_efe_cnt = -1;
        app.lif_thw_flg = 0;
        app.flo_start_idx = get_map_item_num2(app, 0, app.scr_hensu[Hensu.Place], 0);
        app.worpPosAddX = app.worpPosAddY = 0;
        app.bk_talk_id = crunched = -1;
        app.now_hit_worp_idx = app.now_hit_chr_num = -1;
        app.worpMukiSub = -1;
        app.worpPosXSub = app.worpPosYSub = -1;
        app.ply_npc_num = app.ply_npc_img = 0;
        app.ply_npc_muki = 3;
        app.worp_name_bk = app.worp_bit_bk = -1;
        ply_next_pos_init(app);
        app.top_chg_flg = 0;
        app.top_chg_x = app.top_chg_y = -1;
        app.top_chg_wait = 0;
        TakeUpDamageFloor(app);
        if (app.gchr_talk_id is >= 0 and < GameLib.MapCharacters)
            app.gchr_talk_flg[app.gchr_talk_id] = -1;
        app.gchr_talk_id = -1;
        cntPlayMoveStop = 0;
        m_PlyActSeReqPool = -1;
        NobodyIsThere(app);
    }

    /// <summary>A floor that hurt when the game was saved still does.</summary>
    static void TakeUpDamageFloor(GameLib app)
    {
        var floor = app.scr_hensu.AsSpan(Hensu.DamageFloor, 3);
        var isActive = floor[0] >= 1;
        (app.yuka_dam_ptn, app.yuka_dam_posx, app.yuka_dam_posy) = isActive ? (floor[0], floor[1], floor[2]) : ((short)-1, (short)-1, (short)-1);
        if (isActive)
            floor[0] = 0;
    }

    static void ForgetSelections(GameLib app)
    {
        app.movKey = 0;
        app.iniMesFlg = 0;
        app.scr_flg[Flg.NoSaveArea] = 0;
        app.selItm = app.selMnu = app.selSys = 0;
        app.mnuFlg = 0;
    }

    void NobodyIsThere(GameLib app)
    {
        (app.pshChr, pushRests) = (-1, 0);
        app.tboxIdx = -1;
        app.eveChrCnt = 0;
        app.mov_vec = app.mov_joy_old = 0;
        move_chr_init(app);
        Array.Clear(app.worp_flg);
        app.worp_chr_idx = -1;
    }

    /// <summary>Empties the table.</summary>
    public void gchr_init(GameLib app)
    {
        itemNumTbxTblMax = 0;
        gchr_tbox_flg = 0;
        gchr_rinsetu_idx = -1;
        app.ply_atr_now_eve = -1;
        app.cptDrw = 0;
        ForgetSelections(app);
        for (var i = 0; i < GameLib.MapCharacters; i++)
        {
            app.gchr_flg[i] = app.gchr_flg2[i] = 0;
            app.gchr_efe_obj[i].OrNull()?.Object.Destroy();
            app.gchr_efe_obj[i] = null;
        }
        foreach (var place in app.map_item_max_keep_tbl)
            Array.Clear(place);
        Array.Clear(app.tbox_map_idx_tbl);
        app.player_walk_end_flg = 0;
        app.obj_chr_idx = app.mst_chr_idx = NoSpecialCharacter;
        NobodyIsThere(app);
        fukidasi_ctrl(app, -1);
        kakoi_init(app);
        kotei_flo_init(app);
        ship_btn_ctrl_init(app);
        app.jidou_muki = -1;
        eat_data_init(app);
        que_data_init(app);
        app.tbox_wep_param[0] = app.tbox_amr_param[0] = 0;
        app.ply_next_move_not_cnt = 0;
        app.efe_end_next_pha = 0;
    }
}
