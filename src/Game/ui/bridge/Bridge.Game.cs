using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Small things that screens ask of the core: texts, names, records, money.</summary>
public sealed partial class Bridge
{
    public static bool IsBattleEnd => app.battle_end_flg;
    public static bool IsJapan => gameSystem.japan;
    public static bool IsMaster => true;
    public static bool IsSubQuestWarpOK => true;

    /// <summary>Sharing is offered. It never is.</summary>
    public static bool TwitterChk => false;

    /// <summary>The back button says that more follows.</summary>
    public static bool BackButtonMojiNext { get => app.isSoftKeyRetMojiNext; set => app.isSoftKeyRetMojiNext = value; }

    /// <summary>Where the 1136 units of the narrowest screen begin.</summary>
    public static int ScreenOffsetLimitX => game_system.limit_1136_screen_ofx;

    /// <summary>Opens the field for a text over a rectangle of the picture.</summary>
    public void TextInit(Rect rect, string text) => game_system.GuiTextInputInit(app, Driver.m_MainObj, rect.X, rect.Y, rect.Width, rect.Height, text, -1);

    /// <summary>A text may be a name.</summary>
    public bool CheckString(string str) => game_system.CheckString(str);

    public string GetCharName(int charaID)
        => (uint)charaID < (uint)app.ply_name_tbl.Length ? app.ply_name_tbl[charaID] ?? "" : $"名称未設定_{charaID}";

    /// <summary>A number in wide digits.</summary>
    public static string get_str_large_num(int value) => game_system.get_str_large_num(app, value);

    /// <summary>From max down by num + 1 and back.</summary>
    public static int ping_pong_num_get(int max, int num, int spd = 2) => gameSystem.ping_pong_num_get(app, max, num, spd);
    public static int ping_pong_num_get2(int max, int num, int spd = 1) => gameSystem.ping_pong_num_get2(app, max, num, spd);

    /// <summary>From num up to max and back, once in spd seconds.</summary>
    public static int ping_pong_num_getT(int max, int num, int spd = 2) => gameSystem.ping_pong_num_getT(app, max, num, spd);

    public int GetGrayDownTextColor() => game_system.GetGrayDownTextColor();

    /// <summary>How all buttons of an object show that they are pressed. Those that move stay as they are.</summary>
    public void ButtonTransitionSet(SceneObject obj, ButtonTransition transition)
    {
        if (transition is ButtonTransition.Animation or ButtonTransition.None)
            return;
        var buttons = new List<UiButtonPart>();
        obj.CollectInTree(buttons, includeInactive: true);
        foreach (var button in buttons)
            if (button.Transition != ButtonTransition.Animation)
                button.Transition = transition;
    }

    public void ButtonFontReset(SceneObject obj) { }

    // What the party has done
    public int GetRecordMax() => game_system.GetJouhouMax(app);
    public List<string> GetRecordName() => game_system.GetJyouhouName(app);
    public List<string> GetRecordNum() => game_system.GetJyouhouNum(app);

    /// <summary>Adds gold, premium stones or guild coins; below 0 it pays.</summary>
    public void MoneyAdd(int money, bool kakin = false, bool guild = false, int savFlg = 0)
    {
        if (kakin)
            game_system.KakinAdd(app, money, savFlg);
        else if (guild)
            game_system.GuildAdd(app, money);
        else
            game_system.MoneyAdd(app, money);
    }

    /// <summary>Leaves a shop. With <paramref name="rorez"/> a screen closes it.</summary>
    public void ShopKainEnd(bool rorez = false) => game_system.menu_shop_ret(app, rorez);

    /// <summary>News at the top of the picture.</summary>
    /// <param name="waits">It stays until the player confirms something or touches the screen.</param>
    public void Notify(string title, string text, bool waits = false) => game_system.notify_req(title, text, waits);

    public string GetZakkayaName() => game_system.GetZakkayaName(app);

    /// <summary>Lists anew what can be sold.</summary>
    public bool ShopItemSellEnd(int mode) => game_system.ShopSellProcEnd(app, mode);
}
