public partial class gameSystem
{
    /// <summary>How far the device is tilted.</summary>
    public class KATAMUKI
    {
        public float x, y, z;
        public int init_wait;
    }

    /// <summary>Steering by tilting the device.</summary>
    public class KATAMUKI_KEY
    {
        public KATAMUKI _katamuki_key_pos = new(), _katamuki_key_pos_old = new(), _katamuki_key_move_spd = new();
        public long _katamuki_key;

        /// <summary>Tilt that is not yet a key.</summary>
        public int _key_asobix, _key_asobiy;

        public short
            base_degx, base_degy, base_degz, nor_degx, nor_degy, nor_degz, now_degx, now_degy, now_degz, mv_degx, mv_degy, mv_degz,
            spd_degx, spd_degy, spd_degz, _katamuki_power_right_left, _katamuki_power_up_down;
    }
}
