using DollSystem;
using MENUSTR;
using RoREZ.Parts;
using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Illustrated explanations, each shown once.</summary>
public static class Chart
{
    public const int CHART_MENU_TOP = 0, CHART_HSHOUKAN = 2, CHART_HYOUKAISITU = 5, CHART_MISSION = 7, CHART_BTL_PASS = 8, CHART_MAP_WARP = 10,
        CHART_ROULETTE = 11, CHART_AYASIYA = 12, CHART_AUTO_BTL = 13, CHART_BREAK = 15, CHART_BTL_START = 16, CHART_BTMG = 18, CHART_KOUCHOKU = 19, CHART_HENI = 21,
        CHART_KANI_SELECT = 22;

    /// <summary>An enemy has shown what it does in its next turn: there is still time for an answer.</summary>
    public const int HEAVY_BLOW = 23;

    /// <summary>A doll's battery is empty. Its owner's turn comes, or the player looks into the main menu.</summary>
    public const int EMPTY_DOLL = 24;

    /// <summary>That automatic fighting does not guard has no page: somebody says so when it is used first, and when it has been hit for it.</summary>
    public const int AUTO_BEGINS = 25, AUTO_IS_HIT = 26;

    /// <summary>Without a page, too: a number alone buys or sells nothing yet.</summary>
    public const int SHOP_BUTTON = 27;

    /// <summary>Nor has this one: fights end with all hit points back, so that nobody has to heal between them.</summary>
    public const int HP_COMES_BACK = 28;

    /// <summary>Nor this one: an EX skill that was learned does nothing until it is set.</summary>
    public const int EX_SKILL_SLEEPS = 29;

    /// <summary>After so many fights one knows the commands, and there is something to automate.</summary>
    const int FirstRoutine = 6;

    const int Lines = 3;

    /// <summary>It is due and was not shown yet.</summary>
    /// <param name="charaID">The member whose turn it is; -1 outside of battles and for enemies.</param>
    public static bool IsChartDraw(int chartIdx, int charaID) => !WasShown(chartIdx) && chartIdx switch
    {
        CHART_MAP_WARP => gs.ChkUseMapWorp(app) != -1,
        CHART_BREAK => charaID != -1,
        CHART_AUTO_BTL => charaID != -1 && app.scr_hensu[Hensu.BattlesWon] >= FirstRoutine,
        CHART_BTMG or CHART_KOUCHOKU => app.battle_flg,
        CHART_HENI => app.emy_heni_flg,
        HEAVY_BLOW => charaID != -1 && gameSystem.IsBlowAnnounced(app),
        EMPTY_DOLL => gs.CheckDollEnable(app) && (app.battle_flg ? charaID != -1 && DollCtrl.GetBattery(charaID) == 0 : IsAnyDollEmpty()),
        CHART_KANI_SELECT => app.tap_key_select && app.sys_save[SysByte.TargetMode] == 0,
        _ => true,
    };

    static bool IsAnyDollEmpty()
    {
        for (var place = 0; place < Hensu.PartySlots; place++)
            if (gs.GetCharaID(app, place) is >= 0 and var character && DollCtrl.GetBattery(character) == 0)
                return true;
        return false;
    }

    public static bool WasShown(int chart) => gameSystem.sint_bit_get(app, app.scr_hensu, Hensu.Charts, Hensu.ChartsLength, chart + 1) != 0;

    /// <summary>Everything has been explained: nothing more lies over what somebody wants to see.</summary>
    public static void SetAllShown(gameSystem.GameLib app) => app.scr_hensu.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1);

    /// <summary>It is said now, and then never again. False when it was said before.</summary>
    public static bool IsFirstTime(int chart)
    {
        if (WasShown(chart))
            return false;
        SetChartEnd(chart);
        return true;
    }

    /// <summary>Shows it over a layer when it is due. False when nothing was opened.</summary>
    public static bool ChartDrawChk(int Layer, int chartIdx, int charaID) => IsChartDraw(chartIdx, charaID) && Bridge.Instance.DialogBeginTypeChart(Layer, chartIdx);

    // Pages

    static MSTR.LessonPage? PageOf(int chart, int page)
    {
        foreach (var one in MSTR.MenuChart)
            if (one.Lesson == chart && page-- == 0)
                return one;
        return null;
    }

    static string NameOf(int image) => $"set1_{image}";

    /// <summary>The number of a page's picture; -1 where there is no page.</summary>
    public static int GetChartImageIdx(int chartIdx, int lineIdx) => PageOf(chartIdx, lineIdx)?.Image ?? -1;

    public static (Sprite? Picture, int Number) GetChartImage(int chartIdx, int lineIdx)
    {
        var image = GetChartImageIdx(chartIdx, lineIdx);
        if (image < 0)
            return (null, image);
        UiPattern.LoadTexture(NameOf(image));
        return (UiPattern.GetSprite(NameOf(image), 0), image);
    }

    /// <summary>Always three lines.</summary>
    public static string[] GetChartText(int chartIdx, int lineIdx)
    {
        var page = PageOf(chartIdx, lineIdx);
        return [.. Enumerable.Range(0, Lines).Select(line => line < page?.Lines.Length ? gs.get_pname_chg(app, page.Lines[line]) : "")];
    }

    /// <summary>There is no such page any more.</summary>
    public static bool IsChartTextLineEnd(int chartIdx, int lineIdx) => PageOf(chartIdx, lineIdx) == null;

    /// <summary>It was read to its end: it does not come again, and a battle that waits goes on.</summary>
    public static void SetChartEnd(int chartIdx)
    {
        app.isBtlChartDraw = false;
        gameSystem.sint_bit_set(app, app.scr_hensu, Hensu.Charts, Hensu.ChartsLength, chartIdx + 1, 1);
        foreach (var page in MSTR.MenuChart)
            if (page.Lesson == chartIdx)
                UiPattern.ReleaseTexture(NameOf(page.Image));
    }
}
