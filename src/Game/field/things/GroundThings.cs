/// <summary>What things on the ground do by themselves: floors travel, switches feel who stands on them, boxes vanish.</summary>
public partial class gameSystem
{
    /// <summary>Scripts count movements only up to 15: those of things on the ground begin here.</summary>
    const int FirstGroundMove = 16;

    static int MovementOf(int kind, int moves) => kind == ChrKind.OnGround && moves > 0 ? FirstGroundMove + moves : moves;

    void StepGroundThing(GameLib app, int num)
    {
        if (num < 2 || !gchr_chk_life(app, num) || app.ply_act_flg >= 1 || app.ply_efe_cnt >= 0)
            return;
        switch (app.gchr_move_type[num])
        {
            case MoveKind.MovingFloor:
                StepTravellingFloor(app, num);
                break;
            case MoveKind.Switch:
                switch_on_chr_chk(app, num);
                break;
            case MoveKind.VanishingBox:
                tbox_tmp_think(app, num);
                break;
        }
    }

    void StepTravellingFloor(GameLib app, int num)
    {
        if (app.gchr_spd[num] < 1)
            mov_flor_flg_chk(app, num);
        else if (app.gchr_think_cnt[num] != 0)
            app.gchr_think_cnt[num] = (sbyte)Math.Max(app.gchr_think_cnt[num] - 1, 0);
        else if (FloorOf(app, num) != null)
            gctrl_gchr_move(app, num, app.gchr_move_muki[num], app.gchr_spd[num], StepCode.ThroughWalls, app.gchr_spd[num], 1);
    }

    /// <summary>Gravel that makes a noise, leaves over a pit, plates, a stone to sit on: a click beyond them leads round them.</summary>
    public bool IsSteppedOnUnwillingly(GameLib app, int num)
        => app.gchr_char_type[num] == ChrKind.OnGround && gchr_chk_life(app, num)
            && (app.gchr_spc_type[num] is AnswerKind.SteppedOnByMistake or AnswerKind.SteppedOnPurpose || app.gchr_move_type[num] == MoveKind.Switch);

    bool IsUnwillingGround(GameLib app, int column, int row)
    {
        for (var i = 2; i < app.eveChrCnt; i++)
            if (IsSteppedOnUnwillingly(app, i)
                && Contains(column * GameLib.CellSize, row * GameLib.CellSize, app.gchr_x[i], app.gchr_y[i], app.gchr_atr_size_x[i], app.gchr_atr_size_y[i]))
                return true;
        return false;
    }

    // Switches

    /// <summary>A switch has been looked at since the party is on the map.</summary>
    const short IsKnown = 1;

    /// <summary>
    /// A switch goes down below leaders who walk on it and below things that rest there, and up again when nobody is left. Its event
    /// begins each time, and finds in the flags whether it is down.
    /// </summary>
    public void switch_on_chr_chk(GameLib app, int num)
    {
        const int Up = 51, Down = 52;
        var isDown = IsPressed(app, num);
        if (isDown == (app.gchr_image_num[num] == Down))
        {
            app.gchr_think_val[num] = IsKnown;
            return;
        }
        if (app.gchr_think_val[num] != IsKnown)
        {
            // as it was left
            app.gchr_image_num[num] = (short)(isDown ? Down : Up);
            return;
        }
        if (app.scr_flg[Flg.EventRunning] != 0 || app.scr_hensu[Hensu.EventKind] != 0)
            return; // it is told as soon as somebody listens
        app.gchr_image_num[num] = (short)(isDown ? Down : Up);
        app.map_rewrite_flg = 1;
        app.scr_flg[Flg.CharacterBits] = (sbyte)(isDown ? 2 << app.plyIdx : 0);
        app.scr_hensu[Hensu.SwitchEvent] = 1;
        app.scr_hensu[Hensu.EventPartner] = (short)app.plyIdx;
        snd_req_sub(app, Se.Switch, 1);
        Scr_event_go_chk_sub(app, num, 0);
    }

    /// <summary>Who is on it stays on it until he has really left. From the next cell nobody reaches it.</summary>
    bool IsPressed(GameLib app, int num)
    {
        const int Entering = 30, Staying = 45, Down = 52;
        var range = app.gchr_image_num[num] == Down ? Staying : Entering;
        for (var i = 0; i < app.eveChrCnt; i++)
        {
            var isLeader = i == app.plyIdx || (i == app.ply_sub_num && IsPartnerApart(app));
            if ((isLeader || (app.gchr_char_type[i] == ChrKind.Pushable && i != app.ply_act_num && i != app.pshChr))
                && chr_area_hit_chk(app, num, app.gchr_x[num], app.gchr_y[num], i, range) == i)
                return true;
        }
        return false;
    }
}
