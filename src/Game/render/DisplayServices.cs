using System.Globalization;
using Valtena.Engine;

/// <summary>Small services around the picture and the device that shows it.</summary>
public partial class gameSystem
{
    /// <summary>Texture number of the captured screen.</summary>
    public const int CapturedScreen = 198;

    /// <summary>The last answer about the network.</summary>
    public bool network_act;

    /// <summary>Keeps what the screen shows as a texture, pixel by pixel.</summary>
    public void screen_capture()
    {
        screen_capture_delete();
        SetTexture(CapturedScreen, Runtime.Current.Backend.ReadBack(Runtime.Current.Display.Frame));
    }

    public void screen_capture_delete() => deleteTexture(CapturedScreen);

    /// <summary>The game has no films: the request is over at once.</summary>
    public void play_movie(string fname) => Glb.Wk.mv_req_flg = 0;

    /// <summary>The kind of device, as its system names it.</summary>
    public static string get_device_model() => Environment.OSVersion.VersionString;

    /// <summary>Whether the network can be reached, asked anew with mode 0. The game plays alone, so nothing has to be.</summary>
    public bool network_act_chk(int mode) => network_act |= mode == 0;

    /// <summary>A number with so many digits behind the point, cut and never rounded.</summary>
    public static string float_str_make(float num, int keta)
    {
        var text = num.ToString("0.##########", CultureInfo.InvariantCulture);
        var point = text.IndexOf('.');
        if (point < 0)
        {
            point = text.Length;
            text += '.';
        }
        return text.PadRight(point + 1 + keta, '0')[..(point + 1 + keta)];
    }

    /// <summary>Begins a cursor over a grid of x_len columns.</summary>
    public void sel_ctrl_sub_init(GameLib app, int vec, int sel, int max, int x_len, int loop_mode)
    {
        (app.selVec, app.selMax, app.selXlen, app.selLoopMode) = (vec, max, x_len, loop_mode);
        app.selNum = sel < max ? sel : 0;
    }

    /// <summary>Whether effects write more into the log.</summary>
    public static bool IsDebugMode() => false;

    /// <summary>Whether effects stand still.</summary>
    public static bool IsEffectPlayStop() => false;

    // What a tool that plays effects of fights is set to. The tool is no part of the game; its settings are kept for it

    /// <summary>Nobody has a name without a fight.</summary>
    public static string[] GetBattleCharaNameArray(GameLib app) => [.. Enumerable.Repeat("", GameLib.Battlers)];

    public static bool GetEfeChkMode(GameLib app) => app.sys_save[SysByte.EffectTest] != 0;

    public static int GetEfeSkillNo(GameLib app) => app.sys_save[SysByte.EffectTestSkillHigh] << 8 | (byte)app.sys_save[SysByte.EffectTestSkill];

    public static int GetEfeUseChara(GameLib app) => app.sys_save[SysByte.EffectTestUser];

    public static int GetEfeTagChara(GameLib app) => app.sys_save[SysByte.EffectTestTarget];

    public static bool GetEfeLineActive(GameLib app) => app.sys_save[SysByte.EffectTestLines] != 0;

    public void SetEfeLineActive(GameLib app, bool active)
    {
        app.sys_save[SysByte.EffectTestLines] = (sbyte)(active ? 1 : 0);
        SaveSystemRecord(app);
    }
}
