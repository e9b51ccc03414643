using Valtena.Engine;

/// <summary>
/// The time that the game goes by. It comes from a server where one is configured, else from the player's clock. That can be
/// turned: after a pause it must have gone on as far as the time for which the computer was on, or what grows on the farm
/// begins anew.
/// </summary>
public partial class gameSystem
{
    /// <summary>A time known to be right, and what the player's clock showed then.</summary>
    public DateTime keepUtcTime, keepUtcLocalTime;

    /// <summary>What the player's clock showed when the first pause since then began, and how long the computer had been on.</summary>
    public DateTime keepSuspendUtcTime;
    public double keepDriveTime;
    public bool keepSuspendUtcTimeSaveFlg;

    /// <summary>The server has not answered yet.</summary>
    bool isAskingForDate;

    static DateTime PlayersClock => Runtime.Current.Clock.Now().ToUniversalTime();

    /// <summary>The time now.</summary>
    public DateTime getUtcTime() => keepUtcTime == default ? PlayersClock : keepUtcTime + (PlayersClock - keepUtcLocalTime);

    void SetUtcTime(DateTime time) => (keepUtcTime, keepUtcLocalTime) = (time, PlayersClock);

    /// <summary>Notes when a pause began, by both clocks.</summary>
    public void suspendTimeSave()
    {
        if (keepSuspendUtcTimeSaveFlg)
            return;
        (keepSuspendUtcTime, keepDriveTime) = (PlayersClock, Runtime.Current.Clock.UpTime());
        keepSuspendUtcTimeSaveFlg = true;
    }

    /// <summary>Takes the time anew after a pause.</summary>
    public void keepUtcTimeReset(GameLib app)
    {
        if (DateServer.Address.Length == 0)
            TakeEstimatedTime(app);
        else
            AskForDate(app, answer =>
            {
                if (answer is { Length: 0 })
                    return;
                if (answer != null && DateServer.Read(answer) is { } japan)
                    TakeServersTime(japan);
                else
                    TakeEstimatedTime(app);
                ueki_time_reset_chk(app);
            });
    }

    /// <summary>Asks the server; the game goes on meanwhile. The answer comes between two frames, null for none.</summary>
    void AskForDate(GameLib app, Action<string?> take)
    {
        if (isAskingForDate)
            return;
        isAskingForDate = true;
        var answer = DateServer.Ask(app.modName ?? "", ver_str2);
        Runtime.Current.Tasks.Start(null, WaitForAnswer());

        IEnumerator<Wait> WaitForAnswer()
        {
            while (!answer.IsCompleted)
                yield return Wait.NextFrame;
            isAskingForDate = false;
            take(answer.Result);
        }
    }

    void TakeServersTime(DateTime japan)
    {
        SetUtcTime(japan - DateServer.Japan);
        keepSuspendUtcTimeSaveFlg = false;
    }

    /// <summary>As long as the computer has been on, so much later it is.</summary>
    void TakeEstimatedTime(GameLib app)
    {
        if (!keepSuspendUtcTimeSaveFlg)
            return;
        SetUtcTime(keepSuspendUtcTime + TimeSpan.FromSeconds(Runtime.Current.Clock.UpTime() - keepDriveTime));
        utcTimeInjusticeChk(app);
    }

    /// <summary>
    /// Counts how often the clock was found turned. Then what grows begins anew, by the clock as it is now: it would be found
    /// again after every further pause.
    /// </summary>
    public void utcTimeInjusticeChk(GameLib app)
    {
        const int Tolerance = 50;
        if ((PlayersClock - keepUtcTime).TotalMinutes is >= -Tolerance and < Tolerance)
            return;
        if (app.sys_save[SysByte.ClockChanges] < sbyte.MaxValue)
            app.sys_save[SysByte.ClockChanges]++;
        app.sys_save[SysByte.ClockChanged] = 1;
        SaveSystemRecord(app);
        SetUtcTime(PlayersClock);
        keepSuspendUtcTimeSaveFlg = false;
        for (var plot = 0; plot < Plots; plot++)
            if (IsPlotInUse(app, plot))
                set_ueki_time(app, plot);
    }

    /// <summary>Ice thaws at any time.</summary>
    static bool IsPlotInUse(GameLib app, int plot) => plot == 0 || app.scr_hensu[Hensu.FarmPlots + plot] > 0;

    /// <summary>A plot of the farm begins now.</summary>
    public void set_ueki_time(GameLib app, int p) => SetPlotStart(app, p, getUtcTime());

    /// <summary>What has begun only in the future begins now.</summary>
    public void ueki_time_reset_chk(GameLib app)
    {
        if (isAskingForDate)
            return;
        for (var plot = 0; plot < Plots; plot++)
            if (IsPlotInUse(app, plot) && GetPlotStart(app, plot) > getUtcTime())
                set_ueki_time(app, plot);
    }

    /// <summary>What a plot still needs: hours (0), minutes (1) and seconds (2) of it.</summary>
    public int ueki_time_get(GameLib app, int p, int mode)
    {
        var passed = getUtcTime() - GetPlotStart(app, p);
        if (passed >= TimeSpan.FromDays(1))
            return 0;
        var left = TimeSpan.FromMinutes(app.scr_hensu[Hensu.FarmMinutes + p]) - passed;
        return Math.Max(mode switch { 0 => (int)left.TotalHours, 1 => left.Minutes, 2 => left.Seconds, _ => 0 }, 0);
    }

    /// <summary>Notes when was harvested.</summary>
    public void syuukaku_time_keep(GameLib app)
    {
        var (now, place) = (getUtcTime(), SysByte.FarmTime);
        foreach (var part in (ReadOnlySpan<int>)[now.Year, now.Month, now.Day, now.Hour, now.Minute])
        {
            bdat_set(app, app.sys_save, place, part, 2);
            place += 2;
        }
        SaveSystemRecord(app);
    }
}
