using Valtena.Engine;

/// <summary>Flags and variables that do something when a script sets them, where nobody else needs their numbers.</summary>
file static class Written
{
    public const int MissionFlag = 125;
    public const int DailySwitches = 3;
    public const int FirstSubQuest = Flg.Quests + QuestNumber.FirstSub, LastSubQuest = FirstSubQuest + Hensu.SubQuestCount - 1;
    public const int OneTimeBytes = 4;
    public const int WarpQuestCount = 99, AllOpen = 98, AllShut = 99;
    public const int FrozenFrames = 5999, Unprotect = 9999;
    public const int ForgetPlaces = 600, RememberPlace = 599;
}

/// <summary>Missions that count what scripts do.</summary>
file static class CountedMission
{
    public const int OfFlag = 38, Rewards = 20, Rewards2 = 30;
}

/// <summary>What scripts may change, and what follows from it.</summary>
public partial class gameSystem
{
    // By the commands of the byte code

    void SetFlagByScript(GameLib app, int flag, int value)
    {
        var isMark = flag >= Flg.EventsDone && flag < Flg.EventsDone + EventMarks;
        if (value == 0 || !isMark || flg_eve_sys_set_chk(app, flag - Flg.EventsDone))
        {
            app.scr_flg[flag] = (sbyte)value;
            FollowFlag(app, flag, value);
        }
        if (flag != Flg.EventRunning)
            app.chrMakChk = true;
    }

    void FollowFlag(GameLib app, int flag, int value)
    {
        const int Airship = 2, Passenger = 2;
        var facing = app.gchr_muki[app.plyIdx];
        switch (flag)
        {
            case Flg.ItemCheck:
                ref var turned = ref app.gchr_muki[app.eve_chr_num];
                turned = (sbyte)(turned > 0 ? turned - 1 : 3);
                break;
            case Flg.Vehicle when value == Airship && kakoi_hit_chk(app, Passenger) >= 1:
                (app.air_ship_ofy, app.air_ship_addy) = (0, 6);
                bgm_req(app, 0, 0);
                break;
            case Flg.ShipParked:
                scr_flg_set(app, flag, value);
                if (value == 1 && app.scr_flg[Flg.Vehicle] == Vehicle.Ship)
                {
                    app.scr_flg[Flg.ShipFacing] = facing;
                    world_ride_pos_set(app, 0, 2, facing);
                }
                break;
            case Flg.AirshipParked when value == 1 && app.scr_flg[Flg.Vehicle] == Airship:
                app.scr_flg[Flg.AirshipFacing] = facing;
                world_ride_pos_set(app, 1, 2, facing);
                break;
            case Flg.ThirdVehicleParked:
                scr_flg_set(app, flag, value);
                break;
        }
    }

    void SetVariableByScript(GameLib app, int variable, int value)
    {
        const int FromParameter = 14, ByChance = 3, AsItIs = 2, Parameters = 30000;
        if (variable == Hensu.EventArea && value != AsItIs)
            value = value switch
            {
                FromParameter => app.makParDat[0] + Parameters,
                ByChance => srnd(app) % (Math.Max((short)0, app.scr_hensu[Hensu.RandomMax]) + 1),
                _ => 0,
            };
        app.scr_hensu[variable] = (short)value;
        switch (variable)
        {
            case Hensu.MapEvent when value == LookForEvent:
                LookForMapEvent(app);
                break;
            case Hensu.MapEventMessage:
                StepMapEvent(app, value);
                break;
            case Hensu.ShopRunning:
                OpenShopByScript(app, value);
                break;
        }
        app.chrMakChk = true;
    }

    void OpenShopByScript(GameLib app, int value)
    {
        const int Ordinary = 1, Selling = 2, AllOffers = 999;
        if (app.makParCnt <= 0)
            app.makParDat[0] = 0;
        int kind = app.scr_hensu[Hensu.MonsterGroup], level = app.scr_hensu[Hensu.ShopNumber];
        if (kind is 7 or 11)
            shop_req(app, kind, AllOffers, level, 0, 0, false);
        else if (value is Ordinary or Selling)
            shop_req(app, kind, app.makParDat[0], level, value == Selling ? 1 : 0, 0, false);
    }

    // By the commands of texts and moves. Only what belongs to scripts can be written

    bool IsOpenToScripts(GameLib app, int flag)
        => flag is 27 or >= 53 and < 600 or Flg.AutoSaveRequest or Flg.WindowShown || isFlgMapInEveTyp(flag) || app.scr_unprotect_flg == 1;

    /// <summary>Sets a flag where scripts may, with all that hangs on it.</summary>
    public void scr_flg_set(GameLib app, int idx, int data)
    {
        if ((uint)idx >= GameLib.FlagByteCount || !IsOpenToScripts(app, idx))
            return;
        var before = app.scr_flg[idx];
        app.scr_flg[idx] = (sbyte)data;
        switch (idx)
        {
            case Flg.ShipParked or Flg.AirshipParked:
                var vehicle = idx == Flg.ShipParked ? 1 : 2;
                world_flg_ride_map_set(app, vehicle, data);
                if (data == 1 && app.scr_hensu[Hensu.Map] == 0 && gchr_chk_life(app, vehicle))
                    PlaceVehicle(app, vehicle); // it has lain elsewhere
                break;
            case Flg.AirshipLanding when app.scr_hensu[Hensu.Map] <= 0:
                LandOrBoard(app, data);
                break;
            case Flg.ThirdVehicleParked:
                world_flg_ride_map_set(app, 3, data);
                if (data == 1)
                    app.scr_flg[Flg.ThirdVehicleFacing] = 2;
                break;
            case >= Flg.StandsForward and < Flg.StandsForward + Hensu.Members when data == 0 && before != 0:
                LetGo(app, idx - Flg.StandsForward);
                break;
            case Flg.FairyMayLeave when data != 0:
                FollowAgain(app);
                break;
            case Flg.FairyLeaves:
                fairy_init(app);
                break;
            case >= Flg.DailySwitches and < Flg.DailySwitches + Written.DailySwitches when data != 0:
                app.sys_save[SysByte.DailySwitches + idx - Flg.DailySwitches] = 1;
                SaveSystemRecord(app);
                break;
            case Written.MissionFlag:
                PanelMissionCounterAdd(app, CountedMission.OfFlag, 1);
                break;
            case Flg.NoSkip when data != 0:
                app.scr_msg_skip_disp_flg = 0;
                break;
            case >= Written.FirstSubQuest and <= Written.LastSubQuest when data == QuestState.Rewarded && before != data:
                PanelMissionCounterAdd(app, CountedMission.Rewards, 1);
                PanelMissionCounterAdd(app, CountedMission.Rewards2, 1);
                break;
        }
    }

    /// <summary>The airship on the world map: 3 lands it, 2 boards it.</summary>
    void LandOrBoard(GameLib app, int data)
    {
        const short HighAbove = 96;
        if (data is not (2 or 3))
            return;
        var lands = data == 3;
        app.air_ship_ofy = lands ? (short)0 : HighAbove;
        app.scr_flg[Flg.AirshipLanding] = 0;
        app.scr_flg[Flg.Vehicle] = (sbyte)(lands ? 0 : 2);
        app.scr_flg[Flg.AirshipParked] = (sbyte)(lands ? 1 : 0);
        world_flg_ride_map_set(app, 2, lands ? 1 : 0);
        CelMoveCntSet(app);
    }

    /// <summary>Sets a variable where scripts may, with all that hangs on it.</summary>
    public void scr_hensu_set(GameLib app, int idx, int data)
    {
        if ((uint)idx >= GameLib.VariableCount || WriteElsewhere(app, idx, data))
            return;
        const int FirstProtected = 430;
        var isOpen = idx < FirstProtected || PlaceMemory.IsNumber(idx) || idx is Hensu.DoubleSpeed or 1373 or >= 5820 and < 5900 or Hensu.MessageHold;
        if (!isOpen && app.scr_unprotect_flg != 1)
            return;
        app.scr_hensu[idx] = (short)(idx == Hensu.MapName && data >= 1 ? data - 1 : data);
        if (idx is < Hensu.OneTimeBytesWritten or >= Hensu.OneTimeBytesWritten + Written.OneTimeBytes)
            return;
        app.sys_save[SysByte.OneTime + idx - Hensu.OneTimeBytesWritten] = 1;
        SaveSystemRecord(app);
    }

    /// <summary>Variables that stand for something else. True when that was all.</summary>
    bool WriteElsewhere(GameLib app, int idx, int data)
    {
        const int AnyOrder = 99;
        switch (idx)
        {
            case Hensu.WarpQuests when data is Written.AllOpen or Written.AllShut:
                app.scr_hensu.AsSpan(Hensu.WarpQuests, Written.WarpQuestCount).Fill((short)(data == Written.AllOpen ? 3 : 0));
                return true;
            case Hensu.NoticeStory when data >= 1:
                set_notify_data(app, data);
                return true;
            case Hensu.NoticeShop when data >= 1:
                set_shop_level_req(app, data);
                return true;
            case Written.Unprotect:
                app.scr_unprotect_flg = (sbyte)data;
                return true;
            case Written.FrozenFrames:
                app.not_flip_cnt = (short)Math.Max(app.not_flip_cnt, data);
                return true;
            case Hensu.PartyOrder:
                if (data != AnyOrder)
                    app.scr_hensu[idx] = (short)data;
                set_party_work(app, data);
                return true;
            case Hensu.WorldX or Hensu.WorldY:
                app.scr_hensu[idx] = (short)(data * GameLib.CellSize);
                return true;
            default:
                return data is Written.ForgetPlaces or Written.RememberPlace && IsChrIdxChgHensu(idx) && KeepPlace(app, idx, data);
        }
    }

    /// <summary>Remembers where a character stands, or forgets where all stood.</summary>
    bool KeepPlace(GameLib app, int idx, int data)
    {
        var variables = app.scr_hensu;
        if (data == Written.ForgetPlaces)
        {
            foreach (var one in HenChrIdxChgTbl)
                variables[one[1]] = variables[one[2]] = variables[one[3]] = 0;
            return true;
        }
        int character = variables[idx];
        if ((uint)character >= GameLib.MapCharacters)
            return true;
        if (character == 0)
            (variables[Hensu.KeptView], variables[Hensu.KeptView + 1]) = ((short)app.view_object_x, (short)app.view_object_y);
        var row = HenChrIdxChgTbl[GetChrIdxChgNum(idx)];
        (variables[row[1]], variables[row[2]], variables[row[3]])
            = (app.gchr_object_x[character], app.gchr_object_y[character], app.gchr_muki[character]);
        return true;
    }

    /// <summary>A value within the limits of its variable. No variable has any.</summary>
    public int hensu_min_max_chk(GameLib app, int hikisu, int hiki)
    {
        for (var i = 0; i + 2 < hensu_min_max_chk_tbl.Length; i += 3)
            if (hensu_min_max_chk_tbl[i] == hikisu)
                return Math.Max(hensu_min_max_chk_tbl[i + 1], Math.Min(hiki, hensu_min_max_chk_tbl[i + 2]));
        return hiki;
    }

    /// <summary>Throws the dice for a flag (typ 0) or a variable: below rmax and never rnot; -2 stands for what it is now.</summary>
    public void flg_hen_rnd_set(GameLib app, int typ, int ridx, int rmax, int rnot)
    {
        const int NotAgain = -2, Any = -1;
        var isFlag = typ == 0;
        if ((uint)ridx >= (isFlag ? GameLib.FlagByteCount : GameLib.VariableCount))
            return;
        var range = Math.Max(rmax, 1);
        var excluded = rnot != 0 || rmax >= 2 ? rnot : Any;
        if (excluded == NotAgain)
            excluded = isFlag ? (byte)app.scr_flg[ridx] : (ushort)app.scr_hensu[ridx];
        var drawn = 0;
        // A single number is what it is, excluded or not.
        if (range > 1)
            do
                drawn = srnd(app) % range;
            while (drawn == excluded);
        if (isFlag)
            app.scr_flg[ridx] = (sbyte)drawn;
        else
            app.scr_hensu[ridx] = (short)drawn;
    }

    // Events that happen once

    /// <summary>Events that can have a mark when they are done.</summary>
    const int EventMarks = 170;

    public bool flg_eve_sys_set_chk(GameLib app, int eve)
        => (uint)eve < EventMarks && Array.IndexOf(flg_eve_sys_set_cancel_tbl, (short)eve) == -1;

    public void flg_eve_sys_set(GameLib app, int eve)
    {
        if (PlaceMemory.IsBit(eve))
            HenBitOn(app, eve);
        else if (flg_eve_sys_set_chk(app, eve))
            app.scr_flg[Flg.EventsDone + eve] = 1;
    }

    /// <summary>Takes marks away that events must not have.</summary>
    public void ClearEachTimeAutoEvent(GameLib app)
    {
        foreach (var eve in flg_eve_sys_set_cancel_tbl)
        {
            if (eve == -1 || app.scr_flg[Flg.EventsDone + eve] == 0)
                continue;
            app.scr_flg[Flg.EventsDone + eve] = 0;
            Log.Once($"ClearEachTimeAutoEvent:Error = {eve}");
        }
    }

    public bool isFlgMapInEveTyp(int idx) => idx is >= 6800 and < 6840;

    // Parameters raised for good

    public void AllCharaStatusAdd(GameLib app, int statType, int statAdd)
    {
        for (var character = 0; character < Hensu.PartySlots; character++)
            AllCharaStatusAddSub(app, character, statType, statAdd);
    }

    /// <summary>A higher maximum of hit or magic points heals nobody: what is missing stays missing.</summary>
    public void AllCharaStatusAddSub(GameLib app, int charaID, int statType, int statAdd)
    {
        var lacks = GetCharaMaxHP(app, charaID) - chr_para_get(app, charaID, ParaValue.Hp);
        AddCharaBaceStatus(app, charaID, statType, statAdd);
        if (statType is Para.MaxHp or Para.MaxMp && IsPlayable(charaID))
            SetHp(app, charaID, GetCharaMaxHP(app, charaID) - lacks);
    }
}
