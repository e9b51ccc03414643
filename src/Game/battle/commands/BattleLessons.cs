using RoREZ;
using RoREZ.Info;

/// <summary>What is explained in a fight, and when.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>The turn that had a lesson, 1 is a battle's first; and how many the battle had.</summary>
        public int turnOfLesson, lessonsOfBattle;

        /// <summary>The fights that were won when the last lesson came.</summary>
        public int winsAtLesson = -2;

        /// <summary>A menu has explained something, and the party has not walked since.</summary>
        public bool hasReadInMenu;

        /// <summary>In this battle. Who knows how to aim is not interrupted at it any more.</summary>
        public bool hasAimedAtEnemies;
    }

    /// <summary>
    /// Shows a lesson once; true while it is open. A fight has one: others wait for a later fight, and how one aims is told before the first
    /// aim or not at all. Only the mark of a heavy blow can't wait: who doesn't know it falls.
    /// </summary>
    public bool BtlChartSet(GameLib app, int chart)
    {
        if (app.isBtlChartDraw || Driver.IsDialogRunning)
            return true;
        // Automatic battle does not guard: whoever does not know the mark yet has to hear of it just then, and takes over.
        var endsAuto = app.btl_auto_flg_keep && chart == Chart.HEAVY_BLOW;
        var isTime = chart == Chart.HEAVY_BLOW ? endsAuto || !app.btl_auto_flg : MayTeach(app) && (IsAboutNow(chart) || HasFoughtInPeace(app));
        if (!isTime || (chart == Chart.CHART_KANI_SELECT ? app.hasAimedAtEnemies : TurnOfLesson(app) == app.turnOfLesson))
            return false;
        var actor = GetActQueHeadChara(app);
        app.isBtlChartDraw = battleScreens.ShowLesson(app, chart, IsBtlPlayer(app, actor) ? GetCharaID(app, actor) : -1);
        if (!app.isBtlChartDraw)
            return false;
        CountLesson(app);
        app.btl_auto_flg_keep &= !endsAuto;
        return true;
    }

    /// <summary>The player is about to do it for the first time, or sees it and wonders.</summary>
    static bool IsAboutNow(int chart) => chart is Chart.CHART_BTL_START or Chart.CHART_KANI_SELECT or Chart.EMPTY_DOLL;

    /// <summary>What would only be useful to know leaves him a fight without any page in between.</summary>
    static bool HasFoughtInPeace(GameLib app) => Math.Abs(app.scr_hensu[Hensu.BattlesWon] - app.winsAtLesson) >= 2;

    /// <summary>A battle has one lesson, lists of skills included. Nobody reads while the party fights by itself.</summary>
    public bool MayTeach(GameLib app) => app.lessonsOfBattle == 0 && !app.btl_auto_flg && !app.btl_auto_flg_keep;

    public void CountLesson(GameLib app)
        => (app.turnOfLesson, app.lessonsOfBattle, app.winsAtLesson) = (TurnOfLesson(app), app.lessonsOfBattle + 1, app.scr_hensu[Hensu.BattlesWon]);

    /// <summary>Turns are counted after the wait for whoever acts.</summary>
    static int TurnOfLesson(GameLib app) => app.btl_all_trun + (app.btl_pha == BtlPha.WaitForActor ? 1 : 0);
}
