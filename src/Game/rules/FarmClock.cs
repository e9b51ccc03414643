/// <summary>The farm grows by the clock: whoever sets it back is found out.</summary>
public partial class gameSystem
{
    /// <summary>Compares the clock with the last harvest. One that lies ahead of now means that the clock was turned.</summary>
    public void syuukaku_time_err_chk(GameLib app)
    {
        const int Tolerance = 50;
        int Part(int place) => bdat_get(app, app.sys_save, SysByte.FarmTime + 2 * place, 2);
        if (TimeOf(Part(0), Part(1), Part(2), Part(3), Part(4), 0) is not { } last || last - getUtcTime() <= TimeSpan.FromMinutes(Tolerance))
            return;
        syuukaku_time_keep(app);
        if (app.sys_save[SysByte.ClockChanged] != 0)
            app.sys_save[SysByte.ClockChanged] = 0; // counted already
        else if (app.sys_save[SysByte.ClockChanges] < sbyte.MaxValue)
            app.sys_save[SysByte.ClockChanges]++;
        SaveSystemRecord(app);
    }

    /// <summary>A time from its stored parts; none where no calendar has it, for instance before the first.</summary>
    static DateTime? TimeOf(int year, int month, int day, int hour, int minute, int second)
        => year is > 0 and < 9999 && month is > 0 and <= 12 && day > 0 && day <= DateTime.DaysInMonth(year, month)
            && hour is >= 0 and < 24 && minute is >= 0 and < 60 && second is >= 0 and < 60 ? new DateTime(year, month, day, hour, minute, second) : null;

    // Twelve plots; the room where ice thaws is the first

    const int Plots = 12;

    /// <summary>When something began to grow there; now, where nothing did.</summary>
    public DateTime GetPlotStart(GameLib app, int plot)
    {
        int Part(int place) => app.scr_hensu[Hensu.FarmStarts + plot + Plots * place];
        return TimeOf(Part(0), Part(1), Part(2), Part(3), Part(4), Part(5)) ?? getUtcTime();
    }

    public void SetPlotStart(GameLib app, int plot, DateTime time)
    {
        var place = Hensu.FarmStarts + plot;
        foreach (var part in (ReadOnlySpan<int>)[time.Year, time.Month, time.Day, time.Hour, time.Minute, time.Second])
        {
            app.scr_hensu[place] = (short)part;
            place += Plots;
        }
    }

    /// <summary>The screen of a treasure box is closed: back to the field.</summary>
    public void takaraEnd(GameLib app)
    {
        const int KeysWait = 3, LeaderWaits = 5;
        (shared_data.key_spr_not_draw, app.sftKeyChg2, app.sftKeyChg) = (0, 4, 1);
        (app.msgIcon, app.not_flip_cnt) = (-1, 1);
        app.selEqu = app.selMnu = app.selGrp = app.selSys = 0;
        app.genCnt = 0;
        app.gamPha = app.bk_gamPha;
        app.ply_next_pos_wait = LeaderWaits;
        image_delete(app, ImageSlot.Treasures);
        syuukaku_time_err_chk(app);
        app.joy = app.joyTrg = 0;
        app.joy_wait = KeysWait;
    }
}
