/// <summary>Game pad and keyboard as one pad: logical buttons 0 to 12, the stick, and what they add to the frame's keys.</summary>
public partial class gameSystem
{
    /// <summary>Directions of the pad: now, one frame ago, and newly pressed.</summary>
    public long real_ana_key, real_ana_key_old, real_ana_key_trg, chk_real_ana_key, chk_real_ana_key_old, chk_real_ana_key_trg;

    /// <summary>Frames during which a button does not act as the back key.</summary>
    public int menu_ok_wait;

    /// <summary>Prefix of the names of buttons and axes.</summary>
    public string? ama_key_str;

    /// <summary>The device has a pad that slides out, and frames until it is asked where the pad is.</summary>
    public int xplay_flg, xplay_chk_cnt;

    public bool Input_GetButton(int no) => default;

    public bool Input_GetButtonDown(int no) => default;

    public bool Input_GetButtonUp(int no) => default;

    public bool Input_GetKeyDown(int key) => default;

    public float get_ana_key_x() => default;

    public float get_ana_key_y() => default;

    public string GetPlatformPrefix() => "";

    public bool key_code_event_down_chk(int code) => default;

    public bool key_code_event_up_chk(int code) => default;

    public bool key_code_event_now_chk(int code) => default;

    public bool xplay_key_down_chk(int keycode) => default;

    public int iphone_game_controller_ctrl() => default;

    public void xplay_ctrl_init() { }

    public void xplay_ctrl() { }

    public void dim_key_move_ctrl() { }

    public void icade_key_ctrl() { }

    public int auto_sign_in_chk() => default;

    public int get_banner_height() => default;
}
