using RoREZ;
using RoREZ.Info;

/// <summary>What is explained in a fight, and when.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>The turn that had a lesson, 1 is a battle's first; and how many the battle had.</summary>
        public int turnOfLesson, lessonsOfBattle;

        /// <summary>In this battle. Who knows how to aim is not interrupted at it any more.</summary>
        public bool hasAimedAtEnemies;
    }

    /// <summary>Shows a lesson once; true while it is open. A turn has one at most: others wait for a later turn, but not how one aims: that is told before the first aim of a fight, or not in it.</summary>
    public bool BtlChartSet(GameLib app, int chart)
    {
        if (app.isBtlChartDraw || Driver.IsDialogRunning)
            return true;
        // Automatic battle does not guard: whoever does not know the mark yet has to hear of it just then, and takes over.
        var endsAuto = app.btl_auto_flg_keep && chart == Chart.HEAVY_BLOW;
        if (!(MayTeach(app) || endsAuto) || (chart == Chart.CHART_KANI_SELECT ? app.hasAimedAtEnemies : TurnOfLesson(app) == app.turnOfLesson))
            return false;
        var actor = GetActQueHeadChara(app);
        app.isBtlChartDraw = battleScreens.ShowLesson(app, chart, IsBtlPlayer(app, actor) ? GetCharaID(app, actor) : -1);
        if (!app.isBtlChartDraw)
            return false;
        CountLesson(app);
        app.btl_auto_flg_keep &= !endsAuto;
        return true;
    }

    /// <summary>A battle has two lessons at most, lists of skills included. Nobody reads while the party fights by itself.</summary>
    public bool MayTeach(GameLib app)
    {
        const int MostOfBattle = 2;
        return app.lessonsOfBattle < MostOfBattle && !app.btl_auto_flg && !app.btl_auto_flg_keep;
    }

    public void CountLesson(GameLib app) => (app.turnOfLesson, app.lessonsOfBattle) = (TurnOfLesson(app), app.lessonsOfBattle + 1);

    /// <summary>Turns are counted after the wait for whoever acts.</summary>
    static int TurnOfLesson(GameLib app) => app.btl_all_trun + (app.btl_pha == BtlPha.WaitForActor ? 1 : 0);
}
