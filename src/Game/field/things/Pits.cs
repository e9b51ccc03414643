/// <summary>Somebody is drawn to a place, a pit above all, sinks into it and comes back where he came in.</summary>
public partial class gameSystem
{
    /// <summary>
    /// Speeds of the pull are kept in 32nds of a map unit: BeginFall hands over StepUnit * 32, and
    /// StepFall divides each axis by 32 before moving anybody.
    /// </summary>
    const int Fraction = 32;

    /// <summary>
    /// The goal has to be in chr_eve_pos_x and chr_eve_pos_y beforehand; only the second of a pair
    /// gets it from chr_eve_pos_fall_x and chr_eve_pos_fall_y instead.
    /// </summary>
    void BeginFall(GameLib app, int num, int act)
    {
        const int KeysRest = 15;
        // Asking again for the act he is already in must not restart the pull or the sinking.
        if (num == app.ply_act_num && app.ply_act_flg == act)
            return;
        shared_data.sys_key_req_wait = KeysRest;
        if (num == app.plyIdx)
            HoldOffKeysUntilLetGo();
        var status = app.scr_hensu[Hensu.PlayerStatus];
        // One of the first two joins a sinking that already runs: no second sound, and if another
        // is acting, both are marked as falling.
        var follows = num <= 1 && app.ply_act_flg == Act.Sinks;
        if (!follows)
            snd_req_sub(app, Se.Decide, 1);
        else if (num != app.ply_act_num)
        {
            status |= PlayerStatus.BothFall;
            (app.chr_eve_pos_x, app.chr_eve_pos_y) = (app.chr_eve_pos_fall_x[num], app.chr_eve_pos_fall_y[num]);
        }
        var place = PlaceInAct(num);
        (app.ply_act_mov_pos[place], app.ply_act_mov_pos[place + 1]) = (app.chr_eve_pos_x, app.chr_eve_pos_y);
        app.ply_act_flg = act;
        chr_spd_set(app, num, sub_deg_get(app, app.gchr_x[num], app.gchr_y[num], app.chr_eve_pos_x, app.chr_eve_pos_y), StepUnit * Fraction);
        // The depth starts at -1 because Sink raises it before use, so the first drop is 0. The
        // 100 lets the first step of StepFall pass its test of progress for any way below 200.
        Array.Clear(app.draw_fall_line_fall);
        (app.draw_fall_line, app.chr_eve_fal_siz, app.inhala_dis) = (0, -1, 100);
        // A lone faller takes over the act, and the previous one is remembered only if he was
        // lifted. When both fall, the leader leaves ply_act_num as it is.
        if ((status & PlayerStatus.BothFall) == 0)
            (app.old_ply_act_num, app.ply_act_num) = ((status & PlayerStatus.Lifts) != 0 ? app.ply_act_num : -1, num);
        else if (num != app.plyIdx)
            app.ply_act_num = num;
        // The status read above is written back whole, so a change made to it in between would be
        // lost.
        app.scr_hensu[Hensu.PlayerStatus] = (short)(status | PlayerStatus.Falls);
    }

    int StepFall(GameLib app, int num)
    {
        const int There = 34;
        int place = PlaceInAct(num), goalX = app.ply_act_mov_pos[place], goalY = app.ply_act_mov_pos[place + 1];
        // The first two can sink at the same time, so each has his own edge, loaded here into the
        // shared field.
        if (num <= 1)
            app.draw_fall_line = app.draw_fall_line_fall[num];
        var way = Math.Abs(goalX - app.gchr_x[num]) + Math.Abs(goalY - app.gchr_y[num]);
        // The pull goes on only while it gains ground: with 80 left, half is 40, and if the next
        // frame still finds 80, 40 < 40 fails and he sinks at once, set onto the goal from
        // wherever he is.
        if (app.draw_fall_line == 0 && app.ply_act_time_out <= Act.Longest && way >= There && way / 2 < app.inhala_dis)
            SetPlace(app, num, app.gchr_x[num] + app.gchr_spd_x[num] / Fraction, app.gchr_y[num] + app.gchr_spd_y[num] / Fraction);
        else
            Sink(app, num, goalX, goalY);
        app.inhala_dis = way / 2;
        return 0;
    }

    /// <summary>
    /// Sink adds this and BeginOfFall takes it off again, so both must use the same value.
    /// </summary>
    const int BelowFeet = 2;

    /// <summary>The height from which somebody sinks; he himself is nearly a cell lower in the end.</summary>
    static int BeginOfFall(GameLib app, int num)
        => app.draw_fall_line == 0 ? app.gchr_y[num] : app.draw_fall_line - app.gchr_atr_size_y[num] - BelowFeet;

    /// <summary>The height on the map below which nothing is seen of somebody who sinks; 0 for others.</summary>
    static int EdgeOfFall(GameLib app, int num) => num <= 1 ? app.draw_fall_line_fall[num] : num == app.ply_act_num ? app.draw_fall_line : 0;

    void Sink(GameLib app, int num, int goalX, int goalY)
    {
        const int Deepest = 9;
        var carried = CarriedInto(app, num);
        // Measured before anything moves, so that what is carried keeps its distance while both go
        // down.
        var above = carried >= 0 ? app.gchr_y[carried] - app.gchr_y[num] : 0;
        app.ply_act_time_out = 0;
        if (app.draw_fall_line == 0)
            SetPlace(app, num, goalX, goalY);
        if (app.ply_act_flg != Act.IsDrawn)
        {
            app.draw_fall_line = goalY + app.gchr_atr_size_y[num] + BelowFeet;
            if (num <= 1)
                app.draw_fall_line_fall[num] = app.draw_fall_line;
            SetPlace(app, num, goalX, app.gchr_y[num] + ++app.chr_eve_fal_siz);
        }
        if (carried >= 0)
            SetPlace(app, carried, goalX, app.gchr_y[num] + above);
        // For one alone the drops are 0, 1 and so on to 10, together 55 in 11 calls. Act.IsDrawn
        // leaves the edge at 0 and therefore ends on its first call.
        if (app.draw_fall_line != 0 && app.chr_eve_fal_siz <= Deepest)
            return;
        // Asked before ply_act_end, while the state of the fall still stands.
        var areInStep = num == app.plyIdx && AreInStep(app);
        ply_act_end(app, num);
        if (areInStep)
            ReturnBoth(app);
        else if (app.gchr_char_type[num] == ChrKind.Pushable)
            ReturnThing(app, num);
        else
            worp_pos_para_set(app, num);
    }

    /// <summary>A barrel comes out where people do, else it is back at its place, whatever it fell into: somebody may need it to get on.</summary>
    void ReturnThing(GameLib app, int num)
    {
        int x = app.gchr_make_x[num], y = app.gchr_make_y[num];
        // The pit is looked up while the thing still lies where it sank, before SetPlace moves it.
        if (PitBelow(app, num) != null && FallPlace(app, num) is var place)
            (x, y) = (place[1], place[2]);
        // If the place is taken, the nearest free cell serves; with none found, the thing goes
        // there all the same.
        if (chr_hit_chk2(app, num, x, y) >= 0 && NearestFreeCell(app, num, x, y) is { } free)
            (x, y) = (free.X * GameLib.CellSize, free.Y * GameLib.CellSize);
        app.draw_fall_line = 0; // else the pit's edge would hide it in the hands of who lifts it
        SetPlace(app, num, x, y);
        chr_height_set(app, num);
        sp_chr_hensu_set(app, num);
    }

    /// <summary>What falls with him. Walkers free themselves.</summary>
    static int CarriedInto(GameLib app, int num)
    {
        var status = app.scr_hensu[Hensu.PlayerStatus];
        // Only character 0 takes anything along: character 1 when he holds and no earlier actor is
        // remembered, else that earlier actor while busy.
        var carried = num != 0 ? -1 : (status & PlayerStatus.Holds) != 0 && app.old_ply_act_num < 0 ? 1 : (status & PlayerStatus.IsBusy) != 0 ? app.old_ply_act_num : -1;
        if (carried < 0 || app.gchr_char_type[carried] != ChrKind.Walker)
            return carried;
        if (app.gchr_dmg[carried] == -1)
            app.gchr_dmg[carried] = 0;
        return app.old_ply_act_num = -1;
    }

    /// <summary>Two who walk in step both begin anew.</summary>
    void ReturnBoth(GameLib app)
    {
        var variables = app.scr_hensu;
        for (var member = 0; member < 2; member++)
        {
            // Assigned from right to left: the entry becomes the place of return and then the
            // member's own starting place.
            app.gchr_make_x[member] = variables[Hensu.PairReturnX + member] = variables[Hensu.PairEntryX + member];
            app.gchr_make_y[member] = variables[Hensu.PairReturnY + member] = variables[Hensu.PairEntryY + member];
        }
        var leader = app.plyIdx;
        // This has to come first, since the lines below overwrite the target with the leader's
        // entry.
        worp_pos_para_set(app, leader);
        (app.worpPosX, app.worpPosY, app.worpMuki) = (variables[Hensu.PairReturnX + leader], variables[Hensu.PairReturnY + leader], app.gchr_muki[leader]);
        app.worpMap = variables[Hensu.PairEntryMap + leader];
        variables[Hensu.SceneEnd] = SceneEnd.ToMap;
        app.local_map_jmp = -1;
    }
}
