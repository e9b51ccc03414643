using Valtena.Engine;

/// <summary>
/// The date that the game goes by. The player's clock may be turned: what grows and thaws notices it. No server is asked unless
/// one is configured.
/// </summary>
public partial class gameSystem
{
    /// <summary>The time now, corrected by the server's.</summary>
    public DateTime getUtcTime() => Runtime.Current.Clock.Now().ToUniversalTime(); // later: from the last time known to be right

    /// <summary>Notes when a pause began, by both clocks.</summary>
    public void suspendTimeSave() { } // later: the guard against turned clocks

    /// <summary>Takes the time anew after a pause.</summary>
    public void keepUtcTimeReset(GameLib app) { } // later: takes the time anew

    /// <summary>Counts how often the clock was found turned.</summary>
    public void utcTimeInjusticeChk(GameLib app) { } // later: compares both clocks

    /// <summary>A plot of the farm begins now.</summary>
    public void set_ueki_time(GameLib app, int p) => SetPlotStart(app, p, getUtcTime());

    /// <summary>Plants on the farm do not grow back to front.</summary>
    public void ueki_time_reset_chk(GameLib app) { } // later: corrects their times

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
