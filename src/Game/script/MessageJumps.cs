using Valtena.Engine;

/// <summary>Kinds of jumps that texts ask for (msg_jmp_flg).</summary>
public static class MsgJump
{
    public const int None = 0;
    public const int ToKey = 1;
    public const int ToKeyOfMap = 2; // looked for from the map's first message on
    public const int ToPlace = 3; // of the script
    public const int Return = 4;
    public const int Call = 5;
}

/// <summary>Keys of messages, and jumps between them.</summary>
public partial class gameSystem
{
    const int AnyKey = 9999;

    /// <summary>Finds the message with a key, or a name (key -1), from a place on; -1 without one.</summary>
    public int chk_scr_msg(GameLib app, int start, int chknum, string? chk_str = null)
    {
        app.scr_now_chk_msg = -1;
        var isName = chknum == -1;
        for (var at = start < 0 ? (ushort)start : start; at < app.all_scr_size && !IsLabelMark(app, at); at++)
        {
            var letter = get_byte_code(app, at);
            if (IsFirstOfTwo(letter))
                at++;
            else if (letter == (isName ? '$' : '\\') && (isName ? BehindName(app, at + 1, chk_str) : BehindKey(app, at + 1, chknum)) is >= 0 and var text)
                return text;
        }
        return -1;
    }

    int BehindKey(GameLib app, int at, int wanted)
    {
        var (key, digits) = (0, 0);
        for (; get_byte_code(app, at) is >= '0' and <= '9' and var digit && digits < 9; at++, digits++)
            key = key * 10 + digit - '0';
        if (digits == 0 || get_byte_code(app, at) != 0 || (key != wanted && key != AnyKey))
            return -1;
        app.scr_now_chk_msg = key;
        return at + 1;
    }

    int BehindName(GameLib app, int at, string? name)
    {
        foreach (var letter in name ?? "")
            if (get_byte_code(app, at++) != letter)
                return -1;
        if (get_byte_code(app, at) != 0)
            return -1;
        app.scr_now_chk_msg = 0;
        return at + 1;
    }

    /// <summary>Jumps or warps where a text has asked for it.</summary>
    public void msg_jmp_chk(GameLib app)
    {
        TakeChosenJump(app);
        if (app.msg_jmp_flg == MsgJump.None)
            return;
        if (app.msg_jmp_flg == MsgJump.Return)
        {
            if (app.wk_scr_gosub_cnt >= 0)
                app.scr_msg_idx = app.wk_scr_gosub[app.wk_scr_gosub_cnt--];
        }
        else
        {
            if (app.msg_jmp_flg == MsgJump.Call)
                PrepareCall(app);
            if (app.msg_jmp_lavel >= EventKeys)
            {
                flg_eve_sys_set(app, app.map_msg_eve);
                app.map_msg_eve = app.msg_jmp_lavel - EventKeys;
                app.scr_hensu[Hensu.MapEvent] = (short)app.map_msg_eve;
            }
            app.scr_hensu[Hensu.JumpLabel] = (short)app.msg_jmp_lavel;
            if (app.msg_jmp_map == app.scr_hensu[Hensu.Map])
                JumpOnMap(app);
            else
                JumpToMap(app);
        }
        app.msg_jmp_flg = MsgJump.None;
        ForgetChoice(app);
    }

    /// <summary>Keys from here on are those of events that begin by themselves.</summary>
    const int EventKeys = 10000;

    static void TakeChosenJump(GameLib app)
    {
        var branch = app.msg_if_jyoken;
        if (branch is not (0 or 1) || branch >= app.msg_if_jmp_cnt || app.msg_if_jmp_lavel[branch] <= 0)
            return;
        (app.msg_jmp_lavel, app.msg_jmp_map) = (app.msg_if_jmp_lavel[branch], app.msg_if_jmp_map[branch]);
        (app.msg_jmp_x, app.msg_jmp_y, app.msg_jmp_muki) = (app.msg_if_jmp_x[branch], app.msg_if_jmp_y[branch], app.msg_if_jmp_muki[branch]);
        app.msg_jmp_flg = (sbyte)(app.msg_if_jmp_lavel_adr[branch] != 0 ? MsgJump.ToPlace : MsgJump.ToKey);
        ForgetChoice(app);
    }

    static void ForgetChoice(GameLib app) => (app.uin_cnt, app.sel_idx, app.uin_sindo, app.msg_if_jyoken) = (0, 0, 0, -1);

    static void PrepareCall(GameLib app)
    {
        if (app.wk_scr_gosub_cnt + 1 < app.wk_scr_gosub.Length)
            app.wk_scr_gosub[++app.wk_scr_gosub_cnt] = app.scr_msg_idx == -1 ? app.scr_msg_idx_mem : app.scr_msg_idx;
        else
            Log.Once($"{ScriptTitle(app)}: message {app.msg_jmp_lavel} calls others without end");
        (app.msg_jmp_map, app.msg_jmp_x, app.msg_jmp_flg) = (app.scr_hensu[Hensu.Map], -1, MsgJump.ToKey);
    }

    void JumpOnMap(GameLib app)
    {
        var from = app.scr_msg_idx == -1 ? app.scr_msg_idx_mem : app.scr_msg_idx;
        if (app.msg_jmp_flg == MsgJump.ToPlace)
            app.scr_msg_idx = app.msg_jmp_lavel;
        else
        {
            if (app.msg_jmp_flg == MsgJump.ToKeyOfMap)
                from = app.scr_hensu[Hensu.MapMessages];
            var name = app.msg_jmp_lavel == -1 ? app.msg_jmp_lavel_str : null;
            app.scr_msg_idx = FindMessage(app, from, name + app.msg_jmp_lavel_num);
            if (app.scr_msg_idx == -1 && name != null)
                app.scr_msg_idx = FindMessage(app, from, name);
            if (app.scr_msg_idx == -1)
                Log.Once($"{ScriptTitle(app)} has no message {(name != null ? name + app.msg_jmp_lavel_num : app.msg_jmp_lavel)}");
        }
        if (app.msg_jmp_x >= 0)
            chara_worp(app, app.msg_jmp_x * GameLib.CellSize, app.msg_jmp_y * GameLib.CellSize, app.msg_jmp_muki);
        app.msg_jmp_x = -1;
        app.scr_hensu[Hensu.JumpLabel] = AnyKey;
    }

    /// <summary>From a place on, then among the map's messages, then among those of all maps.</summary>
    int FindMessage(GameLib app, int from, string name)
    {
        foreach (var start in (ReadOnlySpan<int>)[from, app.scr_hensu[Hensu.MapMessages], app.scr_hensu[Hensu.CommonMessages]])
            if (chk_scr_msg(app, start, app.msg_jmp_lavel, name) is not -1 and var text)
                return text;
        return -1;
    }

    static void JumpToMap(GameLib app)
    {
        (app.worpMap, app.worpFlg, app.worpMuki) = (app.msg_jmp_map * 4, WarpKind.Message, (sbyte)app.msg_jmp_muki);
        (app.worpPosX, app.worpPosY) = (app.msg_jmp_x * GameLib.CellSize, app.msg_jmp_y * GameLib.CellSize);
        (app.scr_hensu[Hensu.SceneEnd], app.mes_worp_flg) = (SceneEnd.ToMap, 1);
    }
}
