using GDATA;
using QUESTDATA;
using Slb;
using Valtena.Engine;

/// <summary>What enemies leave.</summary>
file static class Drop
{
    public const int Usual = 0, Rare = 1, Further = 2, Most = 54;

    // Boosts of the secret room
    public const int OftenBoost = 5, RareBoost = 6;
}

/// <summary>What the enemies leave, and the way back to the field.</summary>
public partial class gameSystem
{
    // What a fallen enemy leaves

    /// <summary>Draws what a fallen enemy leaves.</summary>
    public void BtlEmyDropItemSet(GameLib app, int idx, int killer = -1)
    {
        if (killer == -1)
            killer = GetActQueHeadChara(app);
        if (HasRoomForDrops(app) && app.scr_flg[Flg.ArenaStart] == 0 && !FightRules.Has(app, FightRule.BoxAlone))
        {
            var isSure = !app.normalBtlMode && IsMugenBtlCheck(app) is not (true, false);
            var hasDropped = (isSure ? DropOfStory(app, idx, killer) : DropByLuck(app, idx, killer)) || DropOnce(app, idx, killer) || DropByGear(app, idx, killer);
            DropPrisms(app, idx, isShown: !hasDropped);
        }
        if (app.normalBtlMode)
            DropForQuest(app, app.btl_emy_no[idx - app.btl_ply_max]);
    }

    static bool HasRoomForDrops(GameLib app) => app.get_item_cnt < Drop.Most;

    /// <summary>Leaves its usual or its rare thing. False when it has none.</summary>
    bool DropOwn(GameLib app, int idx, int rare, int killer, int place = 0)
    {
        if (app.monster_dat_tbl[idx - app.btl_ply_max][EnemyColumn.Drop + rare] == -1)
            return false;
        BtlEmyItemDropSet(app, idx, rare, place, -1, killer);
        return true;
    }

    /// <summary>Enemies of the story always leave what they have.</summary>
    bool DropOfStory(GameLib app, int idx, int killer)
    {
        var hasRare = DropOwn(app, idx, Drop.Rare, killer);
        return app.scr_flg[Flg.Difficulty] >= Difficulty.Hard && DropOwn(app, idx, Drop.Usual, killer, hasRare ? 1 : 0) || hasRare;
    }

    /// <summary>The usual way.</summary>
    bool DropByLuck(GameLib app, int idx, int killer)
    {
        const int RareDrops = 85, Chance = 20, Half = 50;
        if (app.isRareDrop)
            return srnd(app) % 100 < RareDrops && DropOwn(app, idx, Drop.Rare, killer);
        var overkills = app.over_kill_num[idx];
        if (srnd(app) % 100 >= Chance + Num.Pct(CheatValueGet(app, Drop.OftenBoost), Chance) + (overkills >= 2 ? overkills - 1 : 0))
            return false;
        var (way, luck) = (srnd(app) % 100, srnd(app) % 100);
        var percents = GDAT.btl_drop_rnd_tbl[app.scr_flg[Flg.Difficulty]];
        if (luck >= CheatValueGet(app, Drop.RareBoost) + percents[way < Half ? 0 : 1])
            return DropOwn(app, idx, Drop.Usual, killer);
        return way < Half && DropOwn(app, idx, Drop.Rare, killer);
    }

    /// <summary>A chance that one enemy of the battle has.</summary>
    bool DropOnce(GameLib app, int idx, int killer)
    {
        const int Usual = 60, Rare = 90;
        var chance = app.btlCountList[0];
        app.btlCountList[0] = 0;
        if (chance < 1 || srnd(app) % 100 >= chance)
            return false;
        var luck = srnd(app) % 100;
        return luck is >= Usual and < Rare && DropOwn(app, idx, Drop.Rare, killer) || DropOwn(app, idx, Drop.Usual, killer);
    }

    bool DropByGear(GameLib app, int idx, int killer)
    {
        const int RareOnce = 80, Usual = 70, Everybody = -1;
        if (srnd(app) % 100 < soubi_kouka_chk(app, Everybody, GearEffect.RareDropsMost) && srnd(app) % 100 < RareOnce && DropOwn(app, idx, Drop.Rare, killer))
            return true;
        if (srnd(app) % 100 < soubi_kouka_chk(app, Everybody, GearEffect.RareDrops) + OfKiller(GearEffect.RareDrops2) && DropOwn(app, idx, Drop.Rare, killer))
            return true;
        var skill = SkillRow(app.selectSkillIdx);
        var chance = (app.btl_drop_kakutei_flg ? 100 : OfKiller(GearEffect.Drops)) + (skill[SkillColumn.Effect] == SkillEffect.MoreDrops ? skill[SkillColumn.Extra] : 0)
            + GetBtlJinkeiKoukaValue(app, FormationNumber.TreasureHunt, FormationEffect.Drops, -1);
        return srnd(app) % 100 < chance && (srnd(app) % 100 < Usual && DropOwn(app, idx, Drop.Usual, killer) || DropOwn(app, idx, Drop.Rare, killer));

        int OfKiller(int effect) => IsBtlPlayer(app, killer) ? soubi_kouka_chk(app, killer, effect) : 0;
    }

    /// <summary>Prisms of the elements.</summary>
    void DropPrisms(GameLib app, int idx, bool isShown)
    {
        if (!HasRoomForDrops(app) || GetSkillPointItem(app, idx) is not (true, var prisms))
            return;
        foreach (var (item, count) in prisms)
        {
            if (count <= 0 || !HasRoomForDrops(app))
                continue;
            if (isShown)
                ShowDrop(app, idx, item, Drop.Usual, 0);
            isShown = false;
            AddDrop(app, item, count);
        }
    }

    /// <summary>What a quest asks for goes to the party at once.</summary>
    void DropForQuest(GameLib app, int enemy)
    {
        const int State = 0, Enemy = 1, Item = 2, Wanted = 3, Chance = 4, Done = 3;
        foreach (var row in QDAT.sub_quest_collect_tbl)
        {
            if (app.scr_flg[row[State]] is 0 or Done || row[Enemy] != enemy || get_have_item_num(app, row[Item], 0) >= row[Wanted])
                continue;
            if (srnd(app) % 100 >= row[Chance])
                return;
            item_chk(app, row[Item], 1);
            app.BtlSubQuestItemID = row[Item];
            app.BtlSubQuestItemCount++;
            if (app.get_item_cnt < app.getItem.Length)
                AddDrop(app, row[Item], 1);
            return;
        }
    }

    static int AddDrop(GameLib app, int item, int count)
    {
        int slot = app.get_item_cnt++;
        (app.getItem[slot], app.getItemCount[slot]) = ((short)item, count);
        return slot;
    }

    /// <summary>It leaves one item: usual (0), rare (1), further (2); -1: its own.</summary>
    public void BtlEmyItemDropSet(GameLib app, int idx, int rare, int dropValue, int itemNo = -1, int killer = -1)
    {
        if (rare is < Drop.Usual or > Drop.Further || app.get_item_cnt >= app.getItem.Length)
            return;
        var item = itemNo == -1 ? app.monster_dat_tbl[idx - app.btl_ply_max][EnemyColumn.Drop + rare] : itemNo;
        ShowDrop(app, idx, item, rare, dropValue);
        var slot = AddDrop(app, item, 1);
        app.getItemEmyLv[slot] = (short)Num.Pct(app.btl_chr_lv[idx], GDAT.lv_rate_tbl[app.scr_flg[Flg.Difficulty]]);
        app.getItemRareLv[slot] = (short)rare;
        app.getItemWepOfs[slot] = app.getItemAmrOfs[slot] = 0;
        app.getItemKillChrIdx[slot] = (short)(killer == -1 ? GetActQueHeadChara(app) : killer);
        app.getSlotMaxFlg[slot] = false;
    }

    /// <summary>The item lies where the enemy stood: the next free slot of the list.</summary>
    void ShowDrop(GameLib app, int idx, int item, int rare, int place)
    {
        const int Frames = 66, Turned = 180;
        efe_pos_set(app, idx, 0);
        var at = app.efe_pos / 100;
        at.X += dropPosOfs[2 * place];
        at.Z += dropPosOfs[2 * place + 1];
        int slot = app.get_item_cnt;
        var thing = efe_particle_set_sub(app, BtlDropItemEffectNoGet(app, item, rare), at, Turned, 0, default, default, "", idx + 1, true, 0);
        app.item_drop_efe_req_flg = true;
        app.getItemEfeObj[slot] = thing;
        app.isGetItemEfeLoad[slot] = thing != null && app.sys_save[SysByte.DropsStay] == 0;
        if (thing == null)
            return;
        if (app.sys_save[SysByte.DropsStay] != 0)
        {
            ShortTimeDrawObjectReq(app, thing, Frames);
            app.getItemEfeObj[slot] = null;
        }
        else
            BtlEmyDropEfectAreaSet(app, app.btl_chr_size[idx], app.btl_chr_area[idx]);
    }

    static int AreaOfDrop(int size, int area) => area + size switch { EnemySize.Column => BtlRow.Width, EnemySize.Row => 1, _ => 0 };

    /// <summary>Something that an enemy has left still lies where it stood.</summary>
    static bool HasLeftThing(GameLib app, int idx)
    {
        var area = AreaOfDrop(app.btl_chr_size[idx], app.mon_set_area_tbl[idx - app.btl_ply_max]);
        for (var item = 0; item < app.get_item_cnt; item++)
            if (app.isGetItemEfeLoad[item] && app.getItemEfeArea[item, 0] == area)
                return true;
        return false;
    }

    /// <summary>The areas on which the item of the next free slot lies.</summary>
    public void BtlEmyDropEfectAreaSet(GameLib app, int size, int area)
    {
        int slot = app.get_item_cnt;
        app.getItemEfeArea[slot, 0] = AreaOfDrop(size, area);
        if (size == EnemySize.Square)
            app.getItemEfeArea[slot, 1] = area + BtlRow.Width;
    }

    /// <summary>Counts who has fallen, and who has done it.</summary>
    public void BtlEmyKnockOutTypeCounterAdd(GameLib app, int emyIdx, int killer = -1)
    {
        const int Variants = 37, Defeats = 24, Defeats2 = 33;
        if (killer == -1)
            killer = GetActQueHeadChara(app);
        var marks = app.btl_chr_flg2[emyIdx];
        if (app.normalBtlMode && (marks & BtlFlg2.Giant) != 0)
            PanelMissionCounterAdd(app, Variants, 1);
        if ((marks & BtlFlg2.Fleet) != 0)
            PanelMissionCounterAdd(app, Variants, 1);
        Update_Counter(app, Hensu.EnemiesDefeated, 1);
        if (IsBtlPlayer(app, killer))
            CountUp(ref app.scr_hensu[Hensu.Defeats + GetCharaID(app, killer)]);
        PanelMissionCounterAdd(app, Defeats, 1);
        PanelMissionCounterAdd(app, Defeats2, 1);
        if ((marks & BtlFlg2.Doll) == 0)
            sub_quest_count_up(app, app.btl_emy_no[emyIdx - app.btl_ply_max]);
    }

    /// <summary>Its skill points.</summary>
    public int BtlEmySpGet(GameLib app, int emyIdx) => GDAT.emy_bp_tbl[app.btl_emy_no[emyIdx - app.btl_ply_max]];

    /// <summary>Percent that it adds to experience.</summary>
    public int BtlEmyExpRateGet(GameLib app, int emyIdx)
    {
        const int OfGiant = 350, OfFleet = 200;
        var marks = app.btl_chr_flg2[emyIdx];
        return (app.normalBtlMode && (marks & BtlFlg2.Giant) != 0 ? OfGiant : 0) + ((marks & BtlFlg2.Fleet) != 0 ? OfFleet : 0)
            + EmyLvHoseiLateGet(app, app.btl_chr_lv[emyIdx], app.btl_chr_lv_ave) - 100;
    }

    // Back to the field

    /// <summary>Ends effects and the battle's picture.</summary>
    void PhaBtlEndInit(GameLib app)
    {
        app.gamPha = Pha.BattleEnd;
        FillScreen(app, Rgb.Black);
        GSYS.game_btl_flg = false;
        efe_all_reset(app);
        EndShownEffects();
        DrawLoadingSign(app);
        whiteFog?.Enabled = false;
        if (IsBtlEndMapBloomOn(app))
            MapBloomOn();
        ImageEffectSet(app);
        iCamera?.EndMove();
        BtlChrObjVisibleCamera(app, 0);
        for (var enemy = ModelSlot.Enemies; enemy < ModelSlot.Enemies + GameLib.BattleSide; enemy++)
            deleteSceneObjectRec(enemy);
        battleScreens.Close(app);
    }

    /// <summary>What still shines or falls belongs to the fight.</summary>
    static void EndShownEffects()
    {
        foreach (var thing in Runtime.Current.Scene.RootObjects)
            if (thing.Get<EffectControl>() != null)
                thing.Destroy();
    }

    /// <summary>The party as it was before, and well again.</summary>
    void PhaBtlEndCtrl(GameLib app)
    {
        const int KeysWait = 12, BlackFrames = 5, Chips = 519, FullBattery = 999;
        snd_stop(app, AudioTable.CH_SE);
        snd_stop(app, AudioTable.CH_ZIN);
        app.result_start_flg = false;
        if (app.scr_hensu[Hensu.MessageGameState] != 0)
        {
            app.scr_hensu[Hensu.MessageGameState] = MessageGame.Ended;
            bgm_stop(app);
        }
        else
        {
            (app.sftKeyChg, app.sftKeyChg2) = (1, 4);
            map_bgm_req_set(app);
            app.joy_wait = KeysWait;
        }
        app.keep_chr_narabi.CopyTo(app.scr_hensu, Hensu.Party);
        for (var place = 0; place < app.keep_chr_tairetu.Length; place++)
            app.scr_hensu[Hensu.Formation + place] = app.keep_chr_tairetu[place];
        BtlImageAndObjectInit(app);
        PartyDataRestore(app);
        HealAfterBattle(app);
        if (item_get(app, Chips) > 0)
            for (var place = 0; place < Hensu.PartySlots; place++)
                if (GetCharaID(app, place) >= 0)
                    DollSystem.DollCtrl.AddBatteryPercentIdx(place, FullBattery);
        app.gamPha = Pha.BattleReturn;
        Texture.BeginScene(isOther: true);
        if (Texture.AreSeen)
            Runtime.Current.Resources.UnloadUnused(); // the screen is black
        PreparePicturesOfField();
        app.genCnt = BlackFrames;
        app.battle_end_flg = app.btl_result_flg = false;
        app.SyousaiSel = 0;
        if (app.scr_flg[Flg.ArenaStart] != 0 || app.scr_flg[Flg.LureBattle] != 0)
        {
            game_q_save_flg = 1;
            app.scr_flg[Flg.LureBattle] = 0;
        }
        PayForChain(app);
        app.sys_save[SysByte.BattleSpeed] = (sbyte)(ply_speed - 1);
        FillScreen(app, Rgb.Black);
        DrawLoadingSign(app);
    }

    /// <summary>Everybody has full HP. GP stay as they are unless something gives some back.</summary>
    void HealAfterBattle(GameLib app)
    {
        const int GpBoost = 7;
        for (var place = 0; place < Hensu.PartySlots; place++)
        {
            if (GetCharaID(app, place) is not (>= 0 and var character))
                continue;
            CharaResetHPMP(app, character);
            var percent = soubi_kouka_chk(app, place, GearEffect.GpAfterBattle) + CheatValueGet(app, GpBoost);
            if (percent == 0)
                continue;
            var most = GetCharaMaxMP(app, character, 0);
            ref var gp = ref app.scr_hensu[Hensu.Mp + character];
            gp = (short)Math.Min(gp + Num.Pct(most, Math.Min(percent, 100)), most);
        }
    }

    void PayForChain(GameLib app)
    {
        if (app.mayose_btl_flg && FightRules.Has(app.scr_hensu[Hensu.LastMonsterGroup], FightRule.LuredForStones))
            kakin_dat_add(app, -StonesOfLure, 1);
    }

    /// <summary>Tells that a quest's goal is reached: by its enemy at the end of a battle (1), or by an item that was found.</summary>
    public void sub_quest_event_chk(GameLib app, int mode, bool isItemGet)
    {
        const int State = 1, Goal = 2, Counter = 3, What = 4, IsItem = 5, Rewarded = 6, LastQuest = 164;
        foreach (var row in QDAT.sub_quest_mon_cnt)
        {
            if (row[0] > LastQuest || app.scr_flg[row[State]] is not (1 or 4) || row[Rewarded] is not (>= 0 and var reward) || app.scr_flg[reward] != 0)
                continue;
            var isReached = row[IsItem] == 1
                ? isItemGet && get_have_item_num(app, row[What], 0) >= row[Goal]
                : app.scr_hensu[row[Counter]] >= row[Goal] && (mode == 0 || app.now_monster_group_tbl.AsSpan().Contains(row[What]));
            if (!isReached)
                continue;
            app.scr_flg[Flg.SubQuestEvent] = 1;
            return;
        }
    }
}
