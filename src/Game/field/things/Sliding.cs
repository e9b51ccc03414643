file static class Sliding
{
    /// <summary>What an entry of the queue holds.</summary>
    public const int Key = 0, Frames = 1, Repeats = 2, LastKey = 3, X = 4, Y = 5;

    public const int New = 0, StopAll = 2, CouldNotMove = 4;

    public const int Longest = 360, TurnsAround = 10;
}

/// <summary>Sliding on slippery ground: how long, and where keys steer meanwhile.</summary>
public partial class gameSystem
{
    int spc_key_st, spc_key_ed;

    /// <summary>Somebody begins to slide, or steers while he slides.</summary>
    public void spc_key_set(GameLib app, long key, int cnt, int mode)
    {
        var onlyLeans = mode == Sliding.CouldNotMove && !spc_key_info(app); // against a wall; he sets out again at his own pace
        if (mode == Sliding.StopAll || onlyLeans || (app.chr_mov_flg != 0 && app.chr_mov_num == app.plyIdx))
        {
            spc_key_init(app);
            return;
        }
        if (mode == Sliding.New || spc_key_st == spc_key_ed)
        {
            BeginSlide(app, key, cnt);
            return;
        }
        var entry = spc_key_buff[spc_key_st];
        if (mode == Sliding.CouldNotMove)
            entry[Sliding.Frames] = Math.Max(Math.Min(entry[Sliding.Frames], 2) - 1, 1);
        var step = StepUnit * (app.scr_hensu[Hensu.FastSlide] > 0 ? 2 : 1);
        var isInStep = AreInStep(app);
        SetSlideSpeed(entry[Sliding.Frames] < Sliding.Longest / step - 2 ? step / 2 : step);
        key &= Keys.Directions;
        if (key == 0)
            return;
        if (key == entry[Sliding.Key])
        {
            entry[Sliding.Frames] += GameLib.CellSize / step;
            if (entry[Sliding.Frames] > Sliding.Longest / step)
            {
                entry[Sliding.Frames] = Sliding.Longest / step;
                if (app.first_suberi_flg == 0)
                    snd_req_sub(app, Se.Decide, 1);
                app.first_suberi_flg = 4;
            }
            (entry[Sliding.Repeats], entry[Sliding.LastKey]) = (0, key);
            return;
        }
        app.chr_ptn_lock_wait[0] = -1;
        SetSlideSpeed(step / 2);
        if (isInStep)
        {
            app.gchr_spd[1 - Math.Min(app.plyIdx, 1)] = (short)(step / 2);
            entry[Sliding.Frames] = Math.Max(entry[Sliding.Frames] - GameLib.CellSize / step / 2, 1);
        }
        (entry[Sliding.Repeats], entry[Sliding.LastKey]) = key == entry[Sliding.LastKey] ? (entry[Sliding.Repeats] + 1, key) : (0, key);
        if (entry[Sliding.Repeats] >= Sliding.TurnsAround)
            BeginSlide(app, key, cnt / 2);
        else if (entry[Sliding.Frames] <= 0)
            BeginSlide(app, key, cnt);

        void SetSlideSpeed(int speed)
        {
            app.ply_spd_chg[Math.Min(app.plyIdx, 1)] = (short)speed;
            if (isInStep)
                app.ply_spd_chg[1 - Math.Min(app.plyIdx, 1)] = (short)speed;
        }
    }

    void BeginSlide(GameLib app, long key, int frames)
    {
        app.chr_ptn_lock_wait[0] = -1;
        Array.Clear(app.ply_spd_chg);
        (spc_key_st, spc_key_ed) = (0, 1);
        var entry = spc_key_buff[0];
        (entry[Sliding.Key], entry[Sliding.Frames], entry[Sliding.Repeats], entry[Sliding.LastKey]) = (key, frames, 0, key);
        if (key_vect_get(app, key) is >= 0 and var direction)
        {
            entry[Sliding.X] += (long)frames * vect_spd_tbl[direction][0];
            entry[Sliding.Y] += (long)frames * vect_spd_tbl[direction][1];
        }
    }

    public bool spc_key_info(GameLib app) => spc_key_st != spc_key_ed && spc_key_buff[spc_key_st][Sliding.Frames] > 0;

    /// <summary>Uses a frame of the slide and answers its key; -1 for none, -2 at its end.</summary>
    public long spc_key_chk(GameLib app)
    {
        if (!spc_key_info(app))
            return -1;
        var entry = spc_key_buff[spc_key_st];
        if (--entry[Sliding.Frames] > 0)
            return entry[Sliding.Key];
        spc_key_st = (spc_key_st + 1) % spc_key_buff.Length;
        return spc_key_st == spc_key_ed ? -2 : entry[Sliding.Key];
    }

    public void spc_key_init(GameLib app)
    {
        Array.Clear(app.ply_spd_chg);
        spc_key_st = spc_key_ed = 0;
    }

    public void srip_spc_key_set(GameLib app) => app.not_srip_cnt = 0;
}
