file static class TiltSample
{
    /// <summary>In place of a sample that has not come yet.</summary>
    public const float None = 9999;

    /// <summary>Samples that pass before the first one counts.</summary>
    public const int ToSkip = 10;
}

/// <summary>Steering by tilting the device. Without a sensor there are no samples, and without samples no keys.</summary>
public partial class gameSystem
{
    /// <summary>Begins anew with the attitude in which the device is held; the dead zones are in degrees.</summary>
    public void sys_katamuki_init(int asobix, int asobiy)
    {
        WaitForSample();
        _katamuki_key_work = new KATAMUKI_KEY
        {
            _key_asobix = asobix,
            _key_asobiy = asobiy,
            _katamuki_key_pos = new KATAMUKI { x = TiltSample.None, y = TiltSample.None, z = TiltSample.None },
            _katamuki_key_pos_old = new KATAMUKI { x = TiltSample.None, y = TiltSample.None, z = TiltSample.None },
        };
        sys_katamui_sensor_ctrl();
    }

    static void WaitForSample() => _sys_katamuki = new KATAMUKI { x = TiltSample.None, init_wait = TiltSample.ToSkip };

    /// <summary>Stops the samples and asks for a new beginning.</summary>
    public void sys_katamuki_deg_init()
    {
        sensor_data_in = 0;
        WaitForSample();
    }

    public bool sys_katamui_sensor_init_chk() => _sys_katamuki.init_wait > 0;

    /// <summary>The directions in which the device is tilted now.</summary>
    public void sys_katamui_sensor_ctrl()
    {
        var work = _katamuki_key_work;
        work._katamuki_key = 0;
        if (sensor_data_in == 0)
            return;
        var (reference, now) = (_sys_katamuki, _sys_now_katamuki);
        if (reference.x == TiltSample.None || reference.init_wait > 0)
        {
            (reference.x, reference.y, reference.z) = (now.x, now.y, now.z);
            sys_katamuki_deg_calc(now, dxyz);
            (work.base_degx, work.base_degy, work.base_degz) = (dxyz[0], dxyz[1], dxyz[2]);
            (work.mv_degx, work.mv_degy, work.mv_degz) = (dxyz[0], dxyz[1], dxyz[2]);
            sys_katamuki_deg_calc2(now, dxyz);
            (work.nor_degx, work.nor_degy, work.nor_degz) = (dxyz[0], dxyz[1], dxyz[2]);
        }
        if (reference.init_wait > 0)
        {
            reference.init_wait--;
            return;
        }
        if (reference.x == TiltSample.None)
            return;
        sys_katamuki_deg_calc(now, dxyz);
        (work.now_degx, work.now_degy, work.now_degz) = (dxyz[0], dxyz[1], dxyz[2]);
        TiltToKeys(work, deg_ofs_calc(work.now_degx, work.base_degx), deg_ofs_calc(work.now_degz, work.base_degz));
    }

    static void TiltToKeys(KATAMUKI_KEY work, int sideways, int forward)
    {
        var deadZone = work._key_asobix;
        if (Math.Abs(forward) >= work._key_asobiy)
        {
            work._katamuki_key |= forward >= 0 ? Keys.Down : Keys.Up;
            work._katamuki_power_up_down = (short)Math.Abs(forward);
            deadZone = Num.Pct(deadZone, 120);
        }
        if (Math.Abs(sideways) < deadZone)
            return;
        work._katamuki_key |= sideways >= 0 ? Keys.Right : Keys.Left;
        work._katamuki_power_right_left = (short)Math.Abs(sideways);
    }

    /// <summary>The three angles of a sample, 0 to 359.</summary>
    public void sys_katamuki_deg_calc(KATAMUKI sample, short[] dxyz)
    {
        var (x, y, z) = ((int)(sample.x * 1000), (int)(sample.y * 1000), (int)(sample.z * 1000));
        var length = Math.Sqrt((double)x * x + (double)z * z);
        dxyz[0] = TiltAngle(x, y < 0 ? -length : length);
        dxyz[1] = TiltAngle(x, z);
        dxyz[2] = TiltAngle(z, y);
    }

    public void sys_katamuki_deg_calc2(KATAMUKI sample, short[] dxyz)
    {
        var (x, y, z) = ((int)(sample.x * 1000), (int)(sample.y * 1000), (int)(sample.z * 1000));
        dxyz[0] = TiltAngle(x, y);
        dxyz[1] = TiltAngle(x, z);
        dxyz[2] = TiltAngle(z, y);
    }

    public void sys_katamuki_nor_deg_calc(KATAMUKI sample, short[] dxyz) => sys_katamuki_deg_calc2(sample, dxyz);

    static short TiltAngle(double rise, double run) => (short)(((int)(Math.Atan2(rise, run) * 180 / 3.141592) + 180) % 360);

    /// <summary>The shorter turn from one angle to another, in degrees.</summary>
    public int deg_ofs_calc(int sdeg, int ddeg)
    {
        var turn = Wrap(ddeg - sdeg, 360);
        return turn > 180 ? turn - 360 : turn;
    }

    public int abs_deg_ofs_calc(int sdeg, int ddeg) => Math.Abs(deg_ofs_calc(sdeg, ddeg));

    /// <summary>The device is held as one that is played with.</summary>
    public bool chk_sensor_deg(int degx, int degy, int degz)
        => degx is < 91 or > 269 && degy is < 46 or > 294 && degz is >= 30 and <= 70;

    public float line_rad_get(float sx, float sy, float ex, float ey) => MathF.Atan2(ex - sx, ey);
}
