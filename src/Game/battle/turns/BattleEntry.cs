using GDATA;
using Valtena.Engine;

/// <summary>Into a battle: each phase prepares a part and names the next one.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>
        /// Pictures of strip and panels, then those of lists. Nobody else holds them while the old scene's pictures are let go of.
        /// </summary>
        public readonly List<Texture> picturesOfFight = [];

        /// <summary>Steps for which the fight has waited for them.</summary>
        public int waitedForPictures;
    }

    // Phases

    /// <summary>Keeps the field aside, and the party as it is, for another try.</summary>
    void PhaBtlInit(GameLib app)
    {
        BtlPlyObjLayerAllOff(app);
        DropRoute();
        shared_data.key_spr_not_draw = 1;
        player_move_flg = 0;
        shared_data.sys_window_flg |= SysWindow.Loading;
        app.keepRandTblIdx = -1;
        app.player_max = (sbyte)tairetu_num_get(app);
        SetChrUseZokuTbl(app);
        BtlRetryInit(app);
        ctl_img_free(app);
        map_chr_img_free(app);
        keep_read_tex_name_reset();
        image_delete(app, ImageSlot.Things, ImageSlot.Unused45, ImageSlot.PremiumShop);
        app_image_delate(app);
        app.map_op_del_flg = true;
        if (layer_zoom[1] != 1)
            (app.bk_layer_zoom, layer_zoom[1]) = (layer_zoom[1], 1);
        app.shadowOffBtlFlg = FightRules.Has(app, FightRule.BoxAlone);
        AskToUnload();
        app.def_chr_obj_num = app.sys_save[SysByte.BattleLoading];
        Texture.BeginScene(isOther: true);
        app.picturesOfFight.Clear();
        app.waitedForPictures = 0;
        foreach (var sheet in (ReadOnlySpan<string>)["set_006", "set_013", "ui", "set_011"])
            if (Runtime.Current.Resources.LoadTexture(sheet) is { } picture && picture.Prepare())
                app.picturesOfFight.Add(picture);
        const int OfStripAndPanels = 3;
        Texture.Awaited = [.. app.picturesOfFight.Take(OfStripAndPanels)];
        app.gamPha = Pha.BattleRetry;
        DrawLoadingSign(app);
    }

    /// <summary>Loads the stage.</summary>
    void PhaBtlInitImg(GameLib app)
    {
        if (app.btl_retry_flg == 0 && app.btl_mayose_next_btl_flg == 0)
        {
            ply_speed = old_ply_speed = app.sys_save[SysByte.BattleSpeed] + 1;
            var stage = BtlMapIdxGet(app);
            if (IsOtherStage(app, stage) && GSYS.isCobj3dLoad[ModelSlot.Stage])
            {
                deleteSceneObjectRec(ModelSlot.Stage); // the new one comes when it has gone
                DrawLoadingSign(app);
                return;
            }
            app.keep_btl_field = (short)stage;
            if (GSYS.isCobj3dLoad[ModelSlot.Stage])
                UseStageAgain(app);
            else
                Btl3DMapLoad(app, stage, app.keepRandTblIdx);
            const int Signs = 6;
            LoadSheet(app, "set", ImageSlot.Battle, sys01_ptn, SheetStart.Battle, Signs);
            SetTargetAreaEfect(app);
        }
        app.gamPha = Pha.BattleData;
        DrawLoadingSign(app);
    }

    /// <summary>Everything of an earlier battle goes; which enemies come.</summary>
    void PhaBtlInitData(GameLib app)
    {
        BtlInit(app);
        if (!app.mayose_btl_flg)
        {
            narabiErrChk(app); // two members can have the same cell until now
            PlaceModels(app);
        }
        DecideGroup(app);
        for (var character = 0; character < Hensu.PartySlots; character++)
            if (GSYS.isCobj3dLoad[character] && IsTextuerReload(app, character))
                DropModel(app, character);
            else if (IsRealShadowDraw(app))
            {
                ReleaseShadow(character + ModelSlot.Shadows);
                ReleaseShadow(character + ModelSlot.DollShadows);
            }
        app.gamPha = Pha.BattlePartyModels;
        GSYS.game_btl_flg = true;
        DrawLoadingSign(app);
    }

    /// <summary>Makes the party.</summary>
    void PhaBtlInitPlyMake(GameLib app, int test)
    {
        if (test == 0)
        {
            narabiErrChk(app);
            if (app.btl_mayose_next_btl_flg != 0)
                CountFallen(app);
            else
                MakeParty(app);
        }
        var levels = 0;
        for (var place = 0; place < Hensu.PartySlots; place++)
            if (GetCharaID(app, place) is >= 0 and var character)
                levels += app.scr_hensu[Hensu.Level + character] + 1;
        app.btl_chr_lv_ave = Num.Div(levels, player_num_get(app, 0, -1));
        if (test != 0)
            return;
        DollAnimeInit(app);
        JinkeiSet(app);
        app.gamPha = Pha.BattleEnemies;
        DrawLoadingSign(app);
    }

    /// <summary>Strip and panels would open without faces. After a while the first frame that shows these waits for them itself.</summary>
    static bool WaitsForPictures(GameLib app)
    {
        const int Patience = 45;
        var coming = Texture.Awaited.Where(static picture => picture.IsComing).ToArray();
        if (coming.Length > 0 && app.waitedForPictures++ < Patience)
            return true;
        foreach (var picture in coming)
            picture.NeedAtOnce();
        Texture.Awaited = [];
        return false;
    }

    /// <summary>Waits for the strip of turns; then who stands where and acts first.</summary>
    void PhaBtlInitData2(GameLib app)
    {
        if (app.ActMovMax == 0)
        {
            DrawLoadingSign(app);
            return;
        }
        if (app.mayose_btl_chk < 1)
            BtlChrPosSet(app);
        BtlChrAlphaReset(app);
        BtlChrPositionReset(app, false);
        BtlAutoChangeChk(app);
        BtlActQueInit(app);
        PhaBtlInitKoukaChk(app);
        if (IsSkipped(app))
            SkipBattle(app);
        else
            WalkIn(app);
        DollSystem.DollCtrl.SetBtlInRun(true);
        BtlCameraSet(app, 0);
        ColourModels(app);
        BeginMusic(app);
        for (var fighter = 0; fighter < FightersOfParty(app); fighter++)
            if (app.btl_chr_hp[fighter] == 0)
                BtlDeathSet(app, fighter, 3, -1);
        ShowStage(app);
        fightTransition?.Open();
        app.picturesOfFight.Clear(); // the screens hold them
        app.gamPha = Pha.Battle;
        app.btl_retry_flg = app.btl_mayose_next_btl_flg = 0;
        app.now_loading_type = 0;
        DrawLoadingSign(app);
        const float FogInFight = 0.3f; // however thick it is on the map
        if (GetWhiteFogAlpha(app) != 0)
            whiteFog?.FadeIn(0, FogInFight);
        app.not_flip_cnt = 1;
    }

    /// <summary>A frame of the battle, and what is seen of it.</summary>
    void PhaBtlMain(GameLib app)
    {
        btl_main_ctrl(app);
        btl_main_draw(app);
        game_end_chk(app);
        srnd(app); // the order of chance moves on in every frame
    }

    // Which enemies

    /// <summary>The group that a script has asked for, that lives here, or that a chain of battles begins with.</summary>
    void DecideGroup(GameLib app)
    {
        var variables = app.scr_hensu;
        ref var group = ref variables[Hensu.MonsterGroup];
        if (variables[Hensu.EventBattle] is 1 or 2)
        {
            group = (short)GroupOfEvent(app, variables[Hensu.EventBattle]);
            app.mayose_btl_chk = 0;
        }
        else if (group == BtlGroup.Chain)
        {
            const int Usual = 3;
            group = variables[Hensu.LastMonsterGroup];
            app.normalBtlMode = true;
            BeginChain(app, FightRules.Has(group, FightRule.LuredForStones) ? 1 : Usual);
        }
        else if (app.scr_flg[Flg.ArenaStart] == 2)
        {
            const int Round = 3;
            if (app.mayose_btl_flg && app.btl_retry_flg == 0)
                app.mayose_btl_chk++;
            else
            {
                variables[Hensu.LastMonsterGroup] = group;
                BeginChain(app, Round);
            }
        }
        else if (app.mayose_btl_flg)
        {
            app.mayose_btl_chk++;
            var (x, y) = (Num.Div(app.gchr_x[app.plyIdx], app.map_cel_size), Num.Div(app.gchr_y[app.plyIdx], app.map_cel_size));
            app.normalBtlMode |= monster_group_get(app, x, y, 1) != -1;
        }
        else
            app.mayose_btl_chk = 0;
    }

    static void BeginChain(GameLib app, int battles)
    {
        app.mayose_btl_flg = true;
        (app.mayose_btl_num, app.mayose_btl_chk) = ((sbyte)battles, 0);
    }

    int GroupOfEvent(GameLib app, int kind)
    {
        const int Last = 100, FirstRandom = 54, FirstOfStory = 195, Reached = 99;
        int code = app.scr_hensu[kind == 1 ? Hensu.EventBattleCode1 : Hensu.EventBattleCode2];
        if (code % 10 != 0)
            return GetMapMonsterGroup(app, (code - 1) / 10 + FirstRandom);
        if (code != Last)
            return (code - 1) / 10 + FirstOfStory;
        if (kind == 2)
            return BtlGroup.LastBattle2;
        foreach (var quest in (ReadOnlySpan<int>)[29, 33, 34])
            if (app.scr_hensu[Hensu.SubQuests + quest] != Reached)
                return BtlGroup.LastBattle3;
        return BtlGroup.LastBattle;
    }

    /// <summary>No battle of the story.</summary>
    public bool IsNormalBtl(GameLib app)
        => app.scr_hensu[Hensu.MessageGameState] == 0 || !MessageGame.IsBattle(app.scr_hensu[Hensu.MessageGameKind]);

    // The party

    void MakeParty(GameLib app)
    {
        const float Scale = 4;
        const int Size = 1;
        var members = 0;
        for (var place = 0; place < Hensu.PartySlots; place++)
        {
            var character = GetCharaID(app, place);
            if (character == -1)
                continue;
            if (app.mayose_btl_chk == 0)
                app.btl_chr_area[place] = (short)AreaOfMember(app, character);
            var values = GetBtlChrParamData(app, place, 0);
            BtlChrMake(
                app, 0, values.hp_max, values.hp, values.ep_max, values.ep, values.atk, values.def, values.mnd, values.mvit, values.spd,
                character, 0, 0, Size, app.btl_chr_area[place], app.scr_hensu[Hensu.Level + character], 0, false);
            (app.btl_chr_scale[place, 0], app.btl_chr_scale[place, 1], app.btl_chr_scale[place, 2]) = (Scale, Scale, 1);
            (app.btl_chr_scale_kp[place, 0], app.btl_chr_scale_kp[place, 1], app.btl_chr_scale_kp[place, 2]) = (Scale, Scale, 1);
            app.btl_ply_zoku[place] = (sbyte)BtlChrInitZokuGet(app, place);
            members++;
        }
        app.btl_ply_max = app.btl_chr_max = GameLib.BattleSide;
        app.btl_ply_kara_num = app.btl_ply_death = app.btl_chr_death = (short)(GameLib.BattleSide - members);
        app.btl_chr_area.AsSpan(members, GameLib.BattleSide - members).Fill(-1);
        app.btl_chr_death_area.AsSpan(members, GameLib.BattleSide - members).Fill(-1);
    }

    static int AreaOfMember(GameLib app, int character)
        => Math.Clamp(3 * app.scr_hensu[Hensu.Row + character] + app.scr_hensu[Hensu.Column + character], 0, GDAT.btl_chr_pos_dat_sub.Length - 1); // a damaged save

    /// <summary>The party goes from one battle into the next.</summary>
    static void CountFallen(GameLib app)
    {
        short free = 0;
        for (var fighter = FightersOfParty(app); fighter < app.btl_ply_max; fighter++)
            free += (short)(app.btl_chr_hp[fighter] == 0 ? 1 : 0);
        app.btl_ply_death = app.btl_chr_death = free;
        app.btl_chr_max = app.btl_ply_max;
    }

    /// <summary>A member's values in battle.</summary>
    public ChrParamData GetBtlChrParamData(GameLib app, int idx, int styleIdx)
    {
        const int Most = 999;
        var character = GetCharaID(app, idx);
        var armour = GetNowUseSoubiID(app, character, GearSlot.Armour, styleIdx) - ItemNumbers.Armour;
        var attack = GetNowUseSoubiID(app, character, GearSlot.Weapon, styleIdx) >= ItemNumbers.Weapons ? get_equ_wep_atk(app, character, GearValue.Piece, styleIdx) : 0;
        int defence = (uint)armour < (uint)GDAT.amr_def_tbl.Length ? GDAT.amr_def_tbl[armour] : 0;
        return new ChrParamData(
            Value(ParaValue.Attack) + WithGear(attack, GearEffect.WeaponAttack), Value(ParaValue.Defence) + WithGear(defence, GearEffect.ArmourDefence),
            Value(Para.Int), Value(Para.Mvit), WithGear(Value(Para.Spd), GearEffect.BattleAgility),
            chr_para_get(app, character, ParaValue.Hp), chr_para_get(app, character, ParaValue.MaxHp),
            app.scr_hensu[Hensu.Mp + character], chr_para_get(app, character, ParaValue.MaxMp));

        int Value(int parameter) => Math.Min(chr_para_get(app, character, parameter), Most);
        int WithGear(int value, int effect) => value + Num.Pct(value, soubi_kouka_chk(app, idx, effect, 3, -1));
    }

    /// <summary>The battle's formation. It works while nobody of the six is missing.</summary>
    public void JinkeiSet(GameLib app)
    {
        if (app.btl_mayose_next_btl_flg != 0)
            return; // it lasts through a chain, and so does what it gives
        app.btl_jinkei_type = app.scr_hensu[Hensu.FormationType];
        app.btl_jinkei_invalid = MembersOfParty(app) < Hensu.PartySlots;
        BtlJinkeiChangeKoukaChk(app, -1, 0, true);
    }

    /// <summary>The rows in which all fighters stand.</summary>
    public void BtlChrPosSet(GameLib app)
    {
        for (var fighter = 0; fighter < FightersOfParty(app); fighter++)
            app.btl_chr_pos[fighter] = app.scr_hensu[Hensu.Row + GetCharaID(app, fighter)];
        for (int fighter = app.btl_ply_max; fighter < app.btl_chr_max; fighter++)
            app.btl_chr_pos[fighter] = (short)Math.Clamp((app.btl_chr_area[fighter] - GameLib.BattleSide) / 3, 0, 2);
    }

    /// <summary>Dolls stand as their batteries let them.</summary>
    public void DollAnimeInit(GameLib app)
    {
        for (var place = 0; place < Hensu.PartySlots; place++)
            if (GetCharaID(app, place) is >= 0 and var character)
                DollChangeAnime(app, character, true);
    }

    /// <summary>No command is kept.</summary>
    public void BtlChrCommandKeepReset(GameLib app) => Array.Clear(app.main_koudou_data);

    // Models, music

    /// <summary>Where the party's figures stand and look to.</summary>
    void PlaceModels(GameLib app)
    {
        const int Coordinates = 3;
        ChooseStands(app);
        var row = 0;
        for (var place = 0; place < Hensu.PartySlots; place++)
        {
            if (GetCharaID(app, place) is not (>= 0 and var character))
                continue;
            for (var i = 0; i < Coordinates; i++)
            {
                app.btl_chr_pos_dat[row, i] = GetBtlchrPosData(app, AreaOfMember(app, character), i);
                app.btl_chr_pos_dat[row, Coordinates + i] = GDAT.btl_chr_angle_data[i];
            }
            row++;
        }
    }

    /// <summary>A figure whose textures don't fit any more goes with its shadows and its doll.</summary>
    void DropModel(GameLib app, int character)
    {
        foreach (var model in (ReadOnlySpan<int>)[character, character + ModelSlot.Dolls])
        {
            GSYS.material_del_tex(model, false);
            deleteSceneObjectRec(model);
        }
        ReleaseShadow(character + ModelSlot.Shadows);
        ReleaseShadow(character + ModelSlot.DollShadows);
    }

    /// <summary>The party comes from the side.</summary>
    void WalkIn(GameLib app)
    {
        const float Side = 5;
        const int View = 20;
        FindGreatEnemy(app);
        for (var fighter = 0; fighter < FightersOfParty(app); fighter++)
        {
            var model = BtlChrObjIdxGet(app, fighter);
            if (!GSYS.isCobj3dLoad[model])
                continue;
            var (x, y, z) = (app.btl_chr_pos_dat[fighter, 0], app.btl_chr_pos_dat[fighter, 1], app.btl_chr_pos_dat[fighter, 2]);
            M_postTranslate2(model, x - Side, y, z);
            BtlObjPositionChgReq(app, fighter, x, y, z, View, app.btl_start_mov_wait, 0, 1);
            BtlPlyAnimationSet(app, fighter, MemberMotion.Walks);
        }
    }

    void ColourModels(GameLib app)
    {
        for (var fighter = 0; fighter < app.btl_chr_max; fighter++)
        {
            g3d_col_set(app, BtlChrObjIdxGet(app, fighter), app.btl_chr_col[fighter, 0], app.btl_chr_col[fighter, 1], app.btl_chr_col[fighter, 2], app.btl_chr_alpha_now[fighter]);
            if (IsBtlPlayer(app, fighter) && ModelSlot.Dolls + GetCharaID(app, fighter) is var doll && GSYS.isCobj3dLoad[doll])
                g3d_col_set(app, doll, app.btl_chr_col[fighter, 0], app.btl_chr_col[fighter, 1], app.btl_chr_col[fighter, 2], 1);
        }
    }

    /// <summary>Strong enemies have music of their own.</summary>
    void BeginMusic(GameLib app)
    {
        var music = MusicOfFight(app);
        if (Slb.SndDrv.old_bgm_no is < Music.Battle or > Music.LastEnemy) // not between the fights of a chain
            Slb.SndDrv.bgm_keep_place();
        bgm_req(app, music, 0);
        app.keep_bgm_no = (sbyte)music;
    }

    static int MusicOfFight(GameLib app) => MusicOfFight(app.scr_hensu[Hensu.MonsterGroup]);

    public static int MusicOfFight(int group)
    {
        int music = Music.Battle;
        for (var row = GDAT.btl_bgm_bos_tbl.GetLength(0) - 1; row >= 0; row--)
            if (GDAT.btl_bgm_bos_tbl[row, 0] == group)
                music = GDAT.btl_bgm_bos_tbl[row, 1];
        return music;
    }

    // Battles that are over before they begin

    /// <summary>The party is so far ahead that nobody needs to fight.</summary>
    public static bool IsSkipped(GameLib app) => IsFarAhead(app.btl_short_cut_num);
    static bool IsFarAhead(int levels) => levels >= SkippedFrom;

    /// <summary>So many levels ahead.</summary>
    const int SkippedFrom = 10;

    void SkipBattle(GameLib app)
    {
        BtlInitEveryTurn(app);
        for (int fighter = app.btl_ply_max; fighter < app.btl_chr_max; fighter++)
        {
            BtlDeathSet(app, fighter, 1, -1);
            app.btl_chr_flg[fighter] &= ~BtlFlg.Dying;
        }
        app.btldeathTime = 0;
        (app.btl_pha, app.btlPhaEndChk) = (BtlPha.ActionEnd, 0);
        BtlMessageClear(app);
        app.takara_num = 0;
        app.btl_start_mov_wait = 0;
    }

    /// <summary>Effects of an earlier battle went; they need a frame more.</summary>
    public bool next_btl_efe_delete_wait(GameLib app)
    {
        var hasDeleted = false;
        foreach (var effect in efe_use_tbl)
            if (Valtena.Engine.Runtime.Current.Scene.Find($"ef{effect:000}(Clone)") is { } left)
            {
                left.Destroy();
                hasDeleted = true;
            }
        return hasDeleted;
    }

    // Back on the field

    /// <summary>The map's glow, edges and light go off.</summary>
    void ImageEffectOff(GameLib app)
    {
        MapBloomOff();
        MapVignetteOff();
        MapDLightOff(app);
    }

    /// <summary>Ends all effects and everything that moves by itself.</summary>
    public void efe_all_reset(GameLib app)
    {
        effectManager?.AllEffectClear(true);
        charaMoveManager?.AllCharaMoveDataClear();
    }

    /// <summary>The name of the map is not shown.</summary>
    public void MapNameReset(GameLib app)
    {
        if (app.mini_map_alpha != 255)
            app.mini_map_draw_time = 0; // the small map was away while the name was there: who speaks now would see it flash
        app.mini_map_alpha = 255;
        app.map_draw_req_name = "";
        app.map_name_cnt = 0;
        app.map_name_pha = 0;
    }

    /// <summary>Puts a character of the field where its cell is.</summary>
    public void gctrl_play_pos_set(GameLib app, int num)
    {
        if (num is not (0 or 1))
            return;
        (app.ply_fmov_x[num], app.ply_fmov_y[num]) = (app.gchr_x[num] << 16, app.gchr_y[num] << 16);
        gchr_hig_get(app, num, app.gchr_x[num], app.gchr_y[num]);
    }

    /// <summary>Low picture quality lets go of memory more often.</summary>
    public bool chk_qualyty_low_gc(GameLib app) => app.sys_save[SysByte.Quality] == Quality.ForSpeed;
}
