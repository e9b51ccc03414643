/// <summary>Crates and stones that the leader pushes: a cell at a time, and then they rest for a moment.</summary>
public partial class gameSystem
{
    /// <summary>Frames for which the thing that was pushed last stays where it is, though the leader leans on.</summary>
    int pushRests;

    void Push(GameLib app, int num, int vec, int thing, int speed)
    {
        if (pushRests > 0)
        {
            pushRests--;
            return;
        }
        int dx = Horizontal(vec), dy = Vertical(vec), x = app.gchr_x[thing] + dx * speed, y = app.gchr_y[thing] + dy * speed;
        if ((app.pshChr != -1 && app.pshChr != thing) || IsBlocked(app, mov_hit_chk(app, thing, x, y, vec, 0)) || !MayLieAhead(app, thing, vec))
        {
            app.pshCnt = app.pshChr = -1;
            return;
        }
        if (app.pshChr == -1)
            snd_req_sub(app, Se.Push, 1);
        PushOne(num, app.gchr_x[num] + dx * speed, app.gchr_y[num] + dy * speed);
        PushOne(thing, x, y);
        if (dx != 0)
            app.gchr_y[num] = app.gchr_object_y[num] = app.gchr_y[thing];
        else
        {
            app.gchr_x[num] = app.gchr_object_x[num] = app.gchr_x[thing];
            if (app.ply_next_pos_y != -1)
                app.gchr_object_y[num] = (short)((StepUnit + app.gchr_object_y[num]) / GameLib.CellSize * GameLib.CellSize);
        }
        app.player_walk_end_flg |= Walk.StepTaken;
        (app.ply_fmov_x[num], app.ply_fmov_y[num]) = (app.gchr_x[num] * Walk.Unit, app.gchr_y[num] * Walk.Unit);
        app.pshChr = thing;
        chr_height_set(app, num);
        chr_height_set(app, thing);
        if (app.pshCnt < 0)
            app.pshCnt = speed is >= 1 and <= GameLib.CellSize ? GameLib.CellSize / speed : 1;

        void PushOne(int who, int toX, int toY)
        {
            (app.gchr_x[who], app.gchr_y[who]) = ((short)toX, (short)toY);
            (app.gchr_object_x[who], app.gchr_object_y[who]) = ((short)(toX + dx * (GameLib.CellSize - speed)), (short)(toY + dy * (GameLib.CellSize - speed)));
            app.gchr_old_move[who] = (sbyte)vec;
            app.gchr_think_cnt[who] = 1;
            app.gchr_spd[who] = (short)speed;
        }
    }

    /// <summary>Nothing is pushed into a hole, or before a door that it would shut for good.</summary>
    bool MayLieAhead(GameLib app, int thing, int vec)
    {
        const int Half = GameLib.CellSize / 2;
        var (x, y) = Beside(app.gchr_x[thing] + Half, app.gchr_y[thing] + Half, vec, GameLib.CellSize);
        return nul_floor_chk(app, x, y) && !IsNearDoor(app, x - Half, y - Half) && !IsBlocked(app, mov_hit_chk(app, thing, x - Half, y - Half, vec, 1));
    }

    /// <summary>Something that was pushed has come to rest. True when it set off an event where it lies now.</summary>
    bool EndPush(GameLib app, int num)
    {
        const sbyte Pushed = 2;
        const int FirstStone = 54, Anything = 3, RestsOnSwitch = 30, Rests = 4;
        if (app.gchr_muki[num] == Direction.Up)
            app.gchr_muki[num] = Direction.Right;
        app.pshChr = -1;
        var below = chr_idx_search(app, num, app.gchr_object_x[num], app.gchr_object_y[num], 0);
        var isOnSwitch = below != -1 && app.gchr_move_type[below] == MoveKind.Switch;
        pushRests = isOnSwitch ? RestsOnSwitch : Rests; // time to let it lie there
        if (below == -1 || isOnSwitch) // which feels it by itself
            return false;
        app.scr_flg[Flg.LeaderBit] = Pushed;
        app.scr_hensu[Hensu.SwitchEvent] = (short)(app.gchr_spc[num] is 5 or 6 ? app.gchr_image_num[num] - FirstStone : Anything);
        app.scr_hensu[Hensu.EventPartner] = (short)num;
        return Scr_event_go_chk_sub(app, below, 0);
    }
}
