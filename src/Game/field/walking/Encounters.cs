using GDATA;

file static class Walked
{
    /// <summary>What a frame takes off the counts of steps: half as much walking, or twice as much, until enemies come.</summary>
    public const int Frame = 8, Twice = 16;

    /// <summary>The option (SysByte.Encounters).</summary>
    public const int Half = 1, Double = 3;

    public const int SeaGroup = 14, MostOffArea = 15;

    /// <summary>Special shoes.</summary>
    public const int Calling = 505, Repelling = 506;
}

/// <summary>
/// Steps until the next battle. Two counts run down while the leader walks over cells where enemies live: at the end of the first
/// they come, at the end of the second both are drawn again.
/// </summary>
public partial class gameSystem
{
    public void encounter_init(GameLib app)
    {
        const int LeastLead = 1, MostLead = 10, OnSeaSteps = 30, OnSeaLeast = 20, OnSeaMore = 21, OnWorldMore = 15, More = 19;
        app.encounter_init_flg = 0;
        app.enco_chk_flg = 0;
        int map = Math.Clamp((int)app.scr_hensu[Hensu.Map], 0, GDAT.encount_hosuu_tbl.Length - 1), leader = app.plyIdx;
        // The further the party is ahead of those who live here, the less often they come
        var lead = monster_lv_chk_sub(app, monster_group_get(app, app.gchr_x[leader] / app.map_cel_size, app.gchr_y[leader] / app.map_cel_size, 0));
        var percent = lead >= LeastLead ? 100 + 10 * Math.Min(lead, MostLead) : 100;
        var (steps, least, more) = map == 0 && IsAtSea(app) ? (OnSeaSteps, OnSeaLeast, OnSeaMore)
            : (GDAT.encount_hosuu_tbl[map][0], GDAT.encount_hosuu_tbl[map][1], map == 0 ? OnWorldMore : More);
        (steps, least, more) = (steps * percent / 100, least * percent / 100, more * percent / 100);
        var all = Math.Max(steps + srnd(app) % Math.Max(more, 1), 1);
        var first = least + srnd(app) % Math.Max(all - least, 1);
        app.scr_hensu[Hensu.EncounterSteps] = (short)(first * cel_move_cnt * Walked.Frame);
        app.scr_hensu[Hensu.EncounterLongSteps] = (short)(all * cel_move_cnt * Walked.Frame);
        app.scr_hensu[Hensu.EncounterGrace] = 0;
    }

    static bool IsAtSea(GameLib app) => app.scr_flg[Flg.Vehicle] is Vehicle.Ship or Vehicle.Ship2;

    static bool IsInAir(GameLib app) => app.scr_flg[Flg.Vehicle] is Vehicle.Airship or Vehicle.Airship2;

    /// <summary>A frame of walking.</summary>
    public void encounter_chk(GameLib app)
    {
        if (app.scr_hensu[Hensu.EventKind] != 0)
            return;
        var frames = 1;
        var hasBegun = IsEnemyLand(app) && CountSteps(app, ref frames);
        if (app.scr_msg_wait != 0 || app.chr_mov_flg != 0)
            return;
        HosuuCountAdd(app);
        if (!hasBegun)
            CountEffects(app, frames);
    }

    /// <summary>Whether steps count at all here and now.</summary>
    bool IsEnemyLand(GameLib app)
        => app.scr_flg[Flg.NoEncounters] == 0 && app.scr_hensu[Hensu.EncounterLock] == 0 && !IsKyozetuShoesOn(app, 0) && !IsEncountOffMap(app, app.scr_hensu[Hensu.Map]) && app.scr_msg_wait == 0
            && app.chr_mov_flg == 0 && app.map_emy_flg != 0 && !IsInAir(app);

    /// <summary>True when enemies come.</summary>
    bool CountSteps(GameLib app, ref int frames)
    {
        const int Somebody = 4;
        var variables = app.scr_hensu;
        var leader = app.plyIdx;
        int x = app.gchr_x[leader], y = app.gchr_y[leader];
        app.enco_chk_flg = 1;
        if (gctrl_chr_idx_search_sub(app, leader, x, y, Somebody, 0) >= 0)
            return false;
        frames = FramesOfWay(x - app.ply_old_x, y - app.ply_old_y);
        var group = GroupHere(app);
        if (group < 0 && !IsAtSea(app))
        {
            if (app.scr_flg[Flg.StepsOffArea] <= Walked.MostOffArea)
                app.scr_flg[Flg.StepsOffArea] += (sbyte)frames;
            return false;
        }
        app.scr_flg[Flg.StepsOffArea] = 0;
        CallEnemies(app);
        if (variables[Hensu.EncounterGrace] > 0)
        {
            var isSlanting = x != app.ply_old_x && y != app.ply_old_y;
            variables[Hensu.EncounterGrace] -= (short)(isSlanting && variables[Hensu.EncounterGrace] != 1 ? 2 : 1);
            frames = 1;
            return false;
        }
        return RunDown(app, ref frames) && BeginEncounter(app, group);
    }

    /// <summary>How many frames of plain walking a way is.</summary>
    int FramesOfWay(int dx, int dy)
    {
        dx = Math.Max(Math.Abs(dx), 1);
        dy = Math.Max(Math.Abs(dy), 1);
        var way = (int)MathF.Sqrt(1000f * (dx * dx + dy * dy));
        return Math.Max((StepUnit + (way + 500) / 1000 - 1) / StepUnit, 1);
    }

    int GroupHere(GameLib app)
        => monster_group_get(app, app.gchr_x[app.plyIdx] / app.map_cel_size, app.gchr_y[app.plyIdx] / app.map_cel_size, 0);

    bool IsHalved(GameLib app) => app.sys_save[SysByte.Encounters] == Walked.Half || IsKyozetuShoesHalfOn(app);

    bool RunDown(GameLib app, ref int frames)
    {
        var variables = app.scr_hensu;
        var step = app.sys_save[SysByte.Encounters] == Walked.Double && !IsHalved(app) ? Walked.Twice : Walked.Frame;
        var isDue = false;
        for (var i = 1; i <= frames; i++)
        {
            if (variables[Hensu.EncounterSteps] >= 0)
            {
                isDue |= variables[Hensu.EncounterSteps] == 0;
                variables[Hensu.EncounterSteps] = (short)(variables[Hensu.EncounterSteps] == 0 ? -1 : Math.Max(variables[Hensu.EncounterSteps] - step, 0));
            }
            variables[Hensu.EncounterLongSteps] -= (short)step;
            if (variables[Hensu.EncounterLongSteps] > 0)
                continue;
            encounter_init(app);
            frames = i;
        }
        return isDue;
    }

    /// <summary>Shoes call them at every step.</summary>
    void CallEnemies(GameLib app)
    {
        if (!IsYobiyoseShoesOn(app))
            return;
        if (app.ippoEncWait >= 1)
        {
            app.ippoEncWait--;
            return;
        }
        var variables = app.scr_hensu;
        variables[Hensu.EncounterGrace] = variables[Hensu.EncounterSteps] = variables[Hensu.EncounterLongSteps] = 0;
        if (app.sys_save[SysByte.MoveMode] == 0)
            app.ippoEncWait = 1;
    }

    bool BeginEncounter(GameLib app, int area)
    {
        var variables = app.scr_hensu;
        var group = IsAtSea(app) ? GetMapMonsterGroup(app, Walked.SeaGroup) : area >= 0 ? GetMapMonsterGroup(app, area) : -1;
        if (variables[Hensu.RepelSteps] != 0 && !monster_lv_chk(app, area))
            group = -1;
        if (group >= 0 && IsHalved(app) && (variables[Hensu.EncounterHalved] ^= 1) != 0)
            group = -1;
        variables[Hensu.MonsterGroup] = (short)group;
        if (group < 0)
            return false;
        efe_set(app, Efe.FightBegins, Efe.TimeToFight, 0, 0, 0);
        app.map_effect_mode = 1;
        snd_req_sub(app, Se.Encounter, 1);
        KeepWayForAfterFight(app);
        ply_next_pos_init(app);
        return true;
    }

    /// <summary>What keeps enemies away, and what was eaten, wears off.</summary>
    void CountEffects(GameLib app, int frames)
    {
        var variables = app.scr_hensu;
        if (variables[Hensu.RepelSteps] > 0 && (variables[Hensu.RepelSteps] = (short)Math.Max(variables[Hensu.RepelSteps] - frames, 0)) == 0)
        {
            app.encount_off_mode = 0;
            encounter_init(app);
        }
        if (variables[Hensu.FieldEffectTime] <= 0)
            return;
        if (frames >= variables[Hensu.FieldEffectTime])
        {
            requestEatKeep(app, TimedEffectEnds, Hensu.FieldEffectTime, variables[Hensu.FieldEffectTime]);
            variables[Hensu.FieldEffectTime] = 0;
        }
        else
            variables[Hensu.FieldEffectTime] -= (short)frames;
    }

    // Shoes

    /// <summary>Shoes keep those away who are marked as too weak.</summary>
    public bool IsKyozetuShoesOn(GameLib app, int chkFlg)
        => (chkFlg != 0 || app.scr_hensu[Hensu.Shoes] == Walked.Repelling) && IsRepelled(app);

    /// <summary>They keep half of the others away, once the story is far enough.</summary>
    public bool IsKyozetuShoesHalfOn(GameLib app)
    {
        const int Condition = 20;
        return app.scr_hensu[Hensu.Shoes] == Walked.Repelling && StoryHensuChk(app, Condition) && !IsRepelled(app);
    }

    bool IsRepelled(GameLib app)
    {
        const int Words = 6;
        var group = GroupHere(app);
        return group >= 0 && sint_bit_get(app, app.scr_hensu, Hensu.ManaSpots, Words, group + 1) != 0;
    }

    public bool IsYobiyoseShoesOn(GameLib app) => app.scr_hensu[Hensu.Shoes] == Walked.Calling;

    // Places

    /// <summary>Places without enemies: area, a variable and the value from which on they are gone, and one until which they are.</summary>
    public bool IsEncountOffMap(GameLib app, int mapID)
    {
        const int Length = 5;
        if ((uint)mapID >= (uint)GDAT.encount_off_tbl.Length)
            return false;
        ReadOnlySpan<sbyte> rows = GDAT.encount_off_tbl[mapID];
        if (rows.Length < Length)
            return false;
        var here = GetMapStopAreaView(app, -1);
        for (; rows.Length >= Length; rows = rows[Length..])
            if ((rows[0] == -1 || rows[0] == here) && app.scr_hensu[(byte)rows[1]] >= rows[2] && (rows[3] == -1 || app.scr_hensu[(byte)rows[3]] < rows[4]))
                return true;
        return false;
    }

    /// <summary>Whether enemies live here.</summary>
    public bool IsEncountArea(GameLib app)
    {
        int x = app.gchr_x[app.plyIdx] / app.map_cel_size, y = app.gchr_y[app.plyIdx] / app.map_cel_size;
        return app.map_emy_flg != 0 && x >= app.map_emy_data_x_st && x <= app.map_emy_data_x_ed && y >= app.map_emy_data_y_st && y <= app.map_emy_data_y_ed;
    }

    /// <summary>Who comes: one of those who live in an area.</summary>
    public int GetMapMonsterGroup(GameLib app, int group)
        => (uint)group < (uint)GDAT.map_monster_group_tbl.Length && GDAT.map_monster_group_tbl[group] is { Length: > 0 } groups ? groups[srnd(app) % groups.Length] : -1;

    /// <summary>Every ten frames of walking are a step.</summary>
    public void HosuuCountAdd(GameLib app)
    {
        const int Frames = 10;
        var every = app.scr_flg[Flg.Vehicle] is Vehicle.Ship or Vehicle.Airship ? 1 : Frames;
        if (++app.scr_hensu[Hensu.StepParts] < every)
            return;
        Update_Counter(app, Hensu.Steps, 1);
        app.scr_hensu[Hensu.StepParts] = 0;
    }

    public int gctrl_chr_idx_search(GameLib app, int num, int x, int y, int mode) => gctrl_chr_idx_search_sub(app, num, x, y, mode, 0);
}
