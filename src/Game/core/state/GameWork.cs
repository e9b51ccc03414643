public partial class gameSystem
{
    /// <summary>Start-up mode of the game step, and what the input step keeps between frames.</summary>
    public class GameWork
    {
        /// <summary>Key bits of the analog direction, now and one frame ago.</summary>
        public long analog_key_dir_flg, analog_key_dir_flg_old;

        /// <summary>Number of the analog direction, now and one frame ago.</summary>
        public int analog_key_dir_idx, analog_key_dir_idx_old;

        /// <summary>Angle of the stick and its distance from the centre.</summary>
        public int key_deg, key_dis;

        public int analog_gage_x, analog_gage_y, analog_gage_x_w, analog_gage_y_w;

        public string msg = "";

        /// <summary>A buffered key word.</summary>
        public long key_buff;

        /// <summary>The frame's key word with the analog direction, the keys newly pressed and the keys released.</summary>
        public long key, key_trg, up_key;

        /// <summary>0 before the first game step, then 1, 3 and, from the fourth step on, 4: the game runs.</summary>
        public int gameMode;
    }
}
