using Valtena.Engine;

namespace RoREZ.Info;

/// <summary>Illustrated explanations, each shown once.</summary>
public static class Chart
{
    public const int CHART_MENU_TOP = 0, CHART_HSHOUKAN = 2, CHART_HYOUKAISITU = 5, CHART_MISSION = 7, CHART_BTL_PASS = 8, CHART_MAP_WARP = 10,
        CHART_ROULETTE = 11, CHART_AYASIYA = 12, CHART_BREAK = 15, CHART_BTL_START = 16, CHART_BTMG = 18, CHART_KOUCHOKU = 19, CHART_HENI = 21,
        CHART_KANI_SELECT = 22;

    /// <summary>It is due and was not shown yet.</summary>
    public static bool IsChartDraw(int chartIdx, int charaID) => false; // later: by the story

    /// <summary>Shows it over a layer when it is due. False when nothing was opened.</summary>
    public static bool ChartDrawChk(int Layer, int chartIdx, int charaID)
        => IsChartDraw(chartIdx, charaID) && Bridge.Instance.DialogBeginTypeChart(Layer, chartIdx);

    public static int GetChartImageIdx(int chartIdx, int lineIdx) => 0; // later: from the pages
    public static (Sprite? Picture, int Number) GetChartImage(int chartIdx, int lineIdx) => (null, GetChartImageIdx(chartIdx, lineIdx)); // later: loads it
    public static string[] GetChartText(int chartIdx, int lineIdx) => ["", "", ""]; // later: from the pages

    /// <summary>There is no such page any more.</summary>
    public static bool IsChartTextLineEnd(int chartIdx, int lineIdx) => true; // later: from the pages
    public static void SetChartEnd(int chartIdx) { } // later: marks it as shown
}
