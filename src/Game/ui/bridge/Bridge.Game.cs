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
    public void TextInit(Rect rect, string text) { } // later: gameSystem.GuiTextInputInit

    /// <summary>A text may be a name.</summary>
    public bool CheckString(string str) => game_system.CheckString(str);

    public string GetCharName(int charaID)
        => (uint)charaID < (uint)app.ply_name_tbl.Length ? app.ply_name_tbl[charaID] ?? "" : $"名称未設定_{charaID}";

    /// <summary>A number in wide digits.</summary>
    public static string get_str_large_num(int value) => Utility.Layout.GetStrLargeValue(value);

    /// <summary>From max down by num + 1 and back.</summary>
    public static int ping_pong_num_get(int max, int num, int spd = 2) => gameSystem.ping_pong_num_get(app, max, num, spd);
    public static int ping_pong_num_get2(int max, int num, int spd = 1) => gameSystem.ping_pong_num_get2(app, max, num, spd);

    /// <summary>From num up to max and back, once in spd seconds.</summary>
    public static int ping_pong_num_getT(int max, int num, int spd = 2) => num; // later: swings by the clock

    public int GetGrayDownTextColor() => game_system.GetGrayDownTextColor();

    public void ButtonTransitionSet(SceneObject obj, ButtonTransition transition) { } // later: of all buttons below
    public void ButtonFontReset(SceneObject obj) { }

    // What the party has done
    public int GetRecordMax() => game_system.GetJouhouMax(app);
    public List<string> GetRecordName() => game_system.GetJyouhouName(app);
    public List<string> GetRecordNum() => game_system.GetJyouhouNum(app);

    /// <summary>Adds gold, premium stones or guild coins; below 0 it pays.</summary>
    public void MoneyAdd(int money, bool kakin = false, bool guild = false, int savFlg = 0) { } // later: the rules' purse

    /// <summary>Leaves a shop. With <paramref name="rorez"/> a screen closes it.</summary>
    public void ShopKainEnd(bool rorez = false) { } // later: the rules' menu_shop_ret
    public string GetZakkayaName() => "ジャンクショップ";

    /// <summary>Lists anew what can be sold.</summary>
    public bool ShopItemSellEnd(int mode) => true; // later: the rules' list
}
