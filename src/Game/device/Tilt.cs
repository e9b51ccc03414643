/// <summary>Steering by tilting the device. No device of a desktop is tilted: without samples there are no keys.</summary>
public partial class gameSystem
{
    public void sys_katamuki_init(int asobix, int asobiy) { }

    public void sys_katamui_sensor_ctrl() { }

    public void sys_katamuki_deg_init() { }

    public bool sys_katamui_sensor_init_chk() => default;

    public void sys_katamuki_deg_calc(KATAMUKI sample, short[] dxyz) { }

    public void sys_katamuki_deg_calc2(KATAMUKI sample, short[] dxyz) { }

    public void sys_katamuki_nor_deg_calc(KATAMUKI sample, short[] dxyz) { }

    public int deg_ofs_calc(int sdeg, int ddeg) => default;

    public int abs_deg_ofs_calc(int sdeg, int ddeg) => default;

    public bool chk_sensor_deg(int degx, int degy, int degz) => default;

    public float line_rad_get(float sx, float sy, float ex, float ey) => default;
}
