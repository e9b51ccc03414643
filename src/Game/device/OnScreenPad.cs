/// <summary>The pad on the screen, a soft key that knows where the finger lies on it.</summary>
public partial class gameSystem
{
    /// <summary>The on-screen pad is there.</summary>
    public bool chk_key_req_ana() => sys_button_key[TouchKey.OnScreenPad, KeyColumn.HitX] != -1;

    bool IsTouched(int key)
    {
        var (x, y) = ((int)sys_button_key[key, KeyColumn.AreaX], (int)sys_button_key[key, KeyColumn.AreaY]);
        return last_move_chk(x, y, x + (int)sys_button_key[key, KeyColumn.AreaWidth], y + (int)sys_button_key[key, KeyColumn.AreaHeight]);
    }

    /// <summary>The on-screen pad: the finger's angle around its centre is one of eight directions.</summary>
    public void key_on_proc_ana(int key_idx, int key_mode)
    {
        if (key_mode is not (PressState.Pressed or PressState.Moved))
        {
            ForgetPadDirection();
            return;
        }
        var point = key_mode == PressState.Pressed ? 0 : 2;
        var (x, y) = (sys_button_set_move[key_idx, point, 0], sys_button_set_move[key_idx, point, 1]);
        var centreX = Centre(key_idx, KeyColumn.AreaX, KeyColumn.AreaWidth, KeyColumn.CutLeft);
        var centreY = Centre(key_idx, KeyColumn.AreaY, KeyColumn.AreaHeight, KeyColumn.CutTop);
        long dx = x - centreX, dy = y - centreY;
        var squared = dx * dx + dy * dy;
        var shared = shared_data;
        if ((int)MathF.Sqrt(squared) > sys_button_key[key_idx, KeyColumn.AreaWidth])
        {
            ForgetPadDirection();
            shared.analog_key_dir_idx_old = -1;
            old_key = 0;
            return;
        }
        if ((squared < 2 ? squared : get_sqrt(squared - 1)) <= 19)
        {
            (shared.analog_key_dir_flg, old_key) = (old_key, 0);
            return;
        }
        shared.key_deg = search_deg4096(centreX, centreY, x, y);
        var sector = (shared.key_deg + 303) % 4096;
        old_key = shared.analog_key_dir_flg = shared.analog_key_dir_flg_old = DirectionOf(sector, straight: 607);
        shared.analog_key_dir_idx_old = sector;
    }

    int Centre(int key, int start, int size, int cut)
    {
        var missing = sys_button_key[key, cut];
        return (int)(sys_button_key[key, start] + (sys_button_key[key, size] + missing) / 2 - missing);
    }

    /// <summary>Eight directions clockwise from the right, in 4096 steps a turn. The straight ones are wider than the slanting ones.</summary>
    static long DirectionOf(int step, int straight)
    {
        var slanting = step % 1024 >= straight;
        return (step / 1024) switch
        {
            0 => slanting ? Keys.Right | Keys.Down : Keys.Right,
            1 => slanting ? Keys.Left | Keys.Down : Keys.Down,
            2 => slanting ? Keys.Left | Keys.Up : Keys.Left,
            _ => slanting ? Keys.Right | Keys.Up : Keys.Up,
        };
    }

    void ForgetPadDirection()
    {
        shared_data.analog_key_dir_flg = shared_data.analog_key_dir_flg_old = 0;
        shared_data.analog_key_dir_idx_old = 0;
    }

    /// <summary>Moves the on-screen pad; 9999 leaves a coordinate as it is.</summary>
    public void key_pos_chg(int ofx, int ofy)
    {
        const int AsItIs = 9999;
        var pad = shared_data.key_disp_ofs[0];
        if (ofx != AsItIs)
            pad.ofsX = (short)ofx;
        if (ofy != AsItIs)
            pad.ofsY = (short)ofy;
    }

    /// <summary>Keeps the place to which the player has moved the pad.</summary>
    public void key_pos_save(GameLib app, int x, int y)
    {
        (app.sys_save[SysByte.PadX], app.sys_save[SysByte.PadX + 1]) = ((sbyte)x, (sbyte)(x >> 8));
        (app.sys_save[SysByte.PadY], app.sys_save[SysByte.PadY + 1]) = ((sbyte)y, (sbyte)(y >> 8));
        setRecord(app, 0, app.sys_save, app.sys_save.Length);
    }
}
