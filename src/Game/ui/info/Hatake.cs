using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>The room where ice thaws: it fills within twelve hours, whether or not the game runs.</summary>
public sealed class Hatake
{
    public const float MAX_KEIKA_JIKAN = 12;
    public const int KASOKU_HOUR = -5, ICE_OBJ_MAX = 6;

    /// <summary>The room is the first plot of the farm.</summary>
    const int Plot = 0;

    static TimeSpan SinceStart => gs.getUtcTime() - gs.GetPlotStart(app, Plot);

    /// <summary>Pieces an hour.</summary>
    public float GetSyuusyuuryoku()
    {
        const int FastGrade = 4;
        return app.scr_hensu[Hensu.FarmGrade] == FastGrade ? 5 : 3;
    }

    /// <summary>Hours since it began to fill, up to the most.</summary>
    public float GetKeikaJikan() => Math.Clamp((float)SinceStart.TotalHours, 0, MAX_KEIKA_JIKAN);

    /// <summary>Pieces that are ready; of how many.</summary>
    public int GetSyuusyuuItemValue() => (int)(GetKeikaJikan() * GetSyuusyuuryoku());
    public (int Ready, int Max) GetSyuusyuuItemValueAll() => (GetSyuusyuuItemValue(), (int)(MAX_KEIKA_JIKAN * GetSyuusyuuryoku()));

    /// <summary>How full it is, in percent.</summary>
    public int GetSyuusyuuryouPercentage() => GetSyuusyuuItemValue() == 0 ? 0 : Math.Max((int)(GetKeikaJikan() * 100 / MAX_KEIKA_JIKAN), 1);

    /// <summary>Until it is full.</summary>
    public TimeSpan GetNokoriJikan()
        => TimeSpan.FromHours(MAX_KEIKA_JIKAN) - SinceStart is var left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

    /// <summary>Hands over what is ready and begins anew. What there is no room for is lost.</summary>
    public void KaitouStart()
    {
        if (!app.scr_hensu.AsSpan(Hensu.FarmItems, Hensu.FarmItemsLength).ContainsAnyExcept((short)0))
            GetItemSet(); // in a game from the time when nothing was frozen
        gs.BeginRewards(app);
        foreach (var item in app.scr_hensu.AsSpan(Hensu.FarmItems, GetSyuusyuuItemValue()))
            if (item >= 0)
                gs.ListReward(app, item, 1);
        gs.EndRewards(app);
        gs.syuukaku_time_err_chk(app); // before the last harvest is forgotten
        KaitouTimeKeep();
        SetHatakeTime();
        GetItemSet();
    }

    /// <summary>The kinds of items and the categories of what was received.</summary>
    public int GetItemPackCount() => app.getItem_pack_cnt;
    public int GetItemCateCategoryCount() => gs.CountRewardCategories(app);

    // Tickets that let five hours pass
    public int GetKasokuTicketCount() => gs.item_get(app, ItemNumbers.ThawTickets);
    public bool IsAllowedToKasokuTicket() => SinceStart.TotalHours - KASOKU_HOUR < MAX_KEIKA_JIKAN;

    public void KasokuTicketUse()
    {
        gs.item_sub(app, ItemNumbers.ThawTickets, 1);
        gs.SetPlotStart(app, Plot, gs.GetPlotStart(app, Plot).AddHours(KASOKU_HOUR));
    }

    // Clocks that were turned

    /// <summary>The player has not been told yet; how often it was.</summary>
    public bool IsTimeInjustice() => app.sys_save[SysByte.ClockChanges] != app.sys_save[SysByte.ClockChangesSeen];
    public int GetTimeInjusticeCount() => app.sys_save[SysByte.ClockChanges];

    /// <summary>The player is told. From the third time on the room stays closed for a while of play.</summary>
    public void SetTimeInjustice()
    {
        var count = GetTimeInjusticeCount();
        app.sys_save[SysByte.ClockChangesSeen] = (sbyte)count;
        var seconds = count switch { < 3 => 0, 3 => 1800, 4 => 3600, _ => 10800 };
        if (seconds != 0)
        {
            gameSystem.bdat_set(app, app.sys_save, SysByte.FarmLockSeconds, seconds, 2);
            app.sys_save[SysByte.FarmLocked] = 1;
            app.keepGmeTime = gs.now_get_game_time(app);
        }
        gs.SaveSystemRecord(app);
    }

    /// <summary>Notes the time of the harvest.</summary>
    public void KaitouTimeKeep() => gs.syuukaku_time_keep(app);

    /// <summary>It begins to fill now.</summary>
    public void SetHatakeTime() => gs.set_ueki_time(app, Plot);

    /// <summary>The clock may have been set back since it began to fill.</summary>
    public void BeginNoLaterThanNow() => gs.ueki_time_reset_chk(app);

    /// <summary>Seconds of play until it opens again; 0: it is open.</summary>
    public int GetLockSeconds() => gs.IceRoomShutFor(app);

    // The room has random numbers of its own, so that loading a game changes nothing. They begin as those of the game

    /// <summary>What the next filling yields.</summary>
    public void GetItemSet()
    {
        var seed = gameSystem.get_seed(app);
        SetHatakeNode();
        gs.FreezeThings(app);
        HatakeNodeSave();
        gameSystem.set_seed(app, seed);
    }

    public void SetHatakeNode()
    {
        var (x, y, z, w) = (Word(0), Word(1), Word(2), Word(3));
        if ((x | y | z | w) != 0)
            gameSystem.set_seed(app, 0, x, y, z, w);

        long Word(int number) => gameSystem.sint_get2(app, app.scr_hensu, Hensu.FarmRandom + 4 * number);
    }

    public void HatakeNodeSave()
    {
        var place = Hensu.FarmRandom;
        foreach (var word in gameSystem.get_seed(app))
        {
            gameSystem.sint_set2(app, app.scr_hensu, place, word);
            place += 4;
        }
    }

    /// <summary>For a new game.</summary>
    public void HatakeDataInit()
    {
        SetHatakeTime();
        GetItemSet();
        KaitouTimeKeep();
    }
}
