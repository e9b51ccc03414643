using RoREZ;
using RoREZ.Info;

/// <summary>What is explained in a fight, and when.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>The turn that had a lesson, 1 is a battle's first.</summary>
        public int turnOfLesson;
    }

    /// <summary>Shows a lesson once; true while it is open. A turn has one, others wait for a later turn; but how one aims is told at the first aim.</summary>
    public bool BtlChartSet(GameLib app, int chart)
    {
        if (app.isBtlChartDraw || Driver.IsDialogRunning)
            return true;
        // Automatic battle does not guard: whoever does not know the mark yet has to hear of it just then, and takes over.
        var endsAuto = app.btl_auto_flg_keep && chart == Chart.HEAVY_BLOW;
        var isTime = chart == Chart.HEAVY_BLOW ? endsAuto || !app.btl_auto_flg : MayTeach(app);
        if (!isTime || (chart != Chart.CHART_KANI_SELECT && TurnOfLesson(app) == app.turnOfLesson))
            return false;
        var actor = GetActQueHeadChara(app);
        app.isBtlChartDraw = battleScreens.ShowLesson(app, chart, IsBtlPlayer(app, actor) ? GetCharaID(app, actor) : -1);
        if (!app.isBtlChartDraw)
            return false;
        CountLesson(app);
        app.btl_auto_flg_keep &= !endsAuto;
        return true;
    }

    /// <summary>Nobody reads while the party fights by itself.</summary>
    public bool MayTeach(GameLib app) => !app.btl_auto_flg && !app.btl_auto_flg_keep;

    public void CountLesson(GameLib app) => app.turnOfLesson = TurnOfLesson(app);

    /// <summary>Turns are counted after the wait for whoever acts.</summary>
    static int TurnOfLesson(GameLib app) => app.btl_all_trun + (app.btl_pha == BtlPha.WaitForActor ? 1 : 0);
}
