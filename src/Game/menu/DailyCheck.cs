/// <summary>What begins anew with every day in Japan.</summary>
public partial class gameSystem
{
    /// <summary>Takes the time and looks whether a new day has begun. Without an answer of the server there is none.</summary>
    public void reward_daily_bonus_chk(GameLib app)
    {
        if (keepUtcTime == default)
            SetUtcTime(PlayersClock);
        if (DateServer.Address.Length == 0)
            BeginDay(app, getUtcTime() + DateServer.Japan);
        else
            AskForDate(app, answer =>
            {
                if (DateServer.Read(answer ?? "") is not { } japan)
                    return;
                TakeServersTime(japan);
                BeginDay(app, japan);
            });
    }

    /// <param name="now">The time in Japan.</param>
    void BeginDay(GameLib app, DateTime now)
    {
        const int Plays = 2, PardonedChanges = 4;
        var record = app.sys_save;
        var isFirst = bdat_get(app, record, SysByte.DayYear, 2) == 0;
        if (!isFirst)
        {
            var last = TimeOf(bdat_get(app, record, SysByte.DayYear, 2), record[SysByte.DayMonth], record[SysByte.Day], 0, 0, 0);
            if (last == null || last > now.AddDays(1)) // the player's clock was wrong
                KeepDay(app, now);
            if (last == null || now < last.Value.AddDays(1))
                return;
        }
        record[SysByte.DailyBonusTaken] = 0;
        record[SysByte.DayCounter] = (sbyte)((record[SysByte.DayCounter] + 1) % 101);
        SkipRandomNumbers(app, now.Minute + (isFirst ? 0 : record[SysByte.DailyDraws]));
        if (isFirst)
        {
            record[SysByte.RoulettePlays] = Plays;
            RouletteDayCntReset(app);
        }
        else
        {
            if (record[SysByte.ClockChanges] < PardonedChanges)
                record[SysByte.ClockChanges] = record[SysByte.ClockChangesSeen] = 0;
            record[SysByte.FarmPardoned] = 0;
            RouletteCntAdd(app, Plays);
        }
        KeepDay(app, now);
    }

    /// <summary>The same things do not happen at the same time every day.</summary>
    static void SkipRandomNumbers(GameLib app, int count)
    {
        for (var i = 0; i < count; i++)
            srnd(app);
    }

    void KeepDay(GameLib app, DateTime day)
    {
        bdat_set(app, app.sys_save, SysByte.DayYear, day.Year, 2);
        (app.sys_save[SysByte.DayMonth], app.sys_save[SysByte.Day]) = ((sbyte)day.Month, (sbyte)day.Day);
        SaveSystemRecord(app);
    }
}
