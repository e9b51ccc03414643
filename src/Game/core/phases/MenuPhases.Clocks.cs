/// <summary>The six clocks by which the menu's elements slide. Each waits, and then runs to its end.</summary>
public partial class gameSystem
{
    /// <summary>Sets the first clocks. Each begins a little later than the one before.</summary>
    public void MenuActTimeSet(GameLib app, int actStart, int actEnd, int actTimeWait, int actTimeWaitAdd, int ActTimeAdd, int setMax)
    {
        for (var i = 0; i < Math.Min(setMax, app.menuActTime.Length); i++)
        {
            (app.menuActTime[i], app.menuActTimeEnd[i]) = ((short)actStart, (short)actEnd);
            app.menuActTimeWait[i] = (short)(actTimeWait + actTimeWaitAdd * i);
        }
        app.menuActTimeAdd = (short)ActTimeAdd;
    }

    public void MenuActTimeCtrl(GameLib app)
    {
        // After so many steps the menu is open, or closed, whatever its clocks say
        const int LongestMenuMove = 50;
        for (var i = 0; i < app.menuActTime.Length; i++)
            if (app.menuActTimeWait[i] >= 1)
                app.menuActTimeWait[i]--;
            else if (app.menuActTime[i] != app.menuActTimeEnd[i])
                app.menuActTime[i] += app.menuActTimeAdd;
        if (++app.menuActTimeForceEndCount <= LongestMenuMove)
            return;
        MenuActTimeClear(app);
        app.menuBackFadeTime = 0;
    }

    public void MenuActTimeClear(GameLib app)
    {
        app.menuActTimeAdd = app.menuActTimeForceEndCount = 0;
        Array.Clear(app.menuActTime);
        Array.Clear(app.menuActTimeWait);
        Array.Clear(app.menuActTimeEnd);
    }

    /// <summary>No element slides. A sub tab that moves does not count.</summary>
    public bool MenuActTimeEndChk(GameLib app)
        => app.subTabMoveXTime != 0 || app.subTabMoveYTime != 0 || app.menuActTime.AsSpan().SequenceEqual(app.menuActTimeEnd);
}
