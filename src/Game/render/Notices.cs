/// <summary>The banner that slides in at the top of the screen.</summary>
public partial class gameSystem
{
    public void notify_ctrl_init() { }

    public void notify_ctrl() { }

    public void screen_capture() { }

    public void screen_capture_delete() { }

    public void play_movie(string fname) { }

    public static string get_device_model() => "";

    public bool network_act_chk(int mode) => default;

    public static string float_str_make(float num, int keta) => "";

    public void sel_ctrl_sub_init(GameLib app, int vec, int sel, int max, int x_len, int loop_mode) { }

    public static bool IsDebugMode() => false;

    public static bool IsEffectPlayStop() => false;

    public string[] GetBattleCharaNameArray(GameLib app) => [];
}
