using GDATA;

file static class Row
{
    // Columns of thaw_tbl
    public const int Item = 0, Chance = 1, Story = 2, From = 3;
}

/// <summary>The room where ice thaws: what is frozen in it, and for whom it stays shut.</summary>
public partial class gameSystem
{
    /// <summary>Freezes what the next filling yields, out of what the story has come to. It takes its chances from the random state that it finds.</summary>
    public void FreezeThings(GameLib app)
    {
        var chances = 0;
        foreach (var row in GDAT.thaw_tbl)
            chances += ChanceOf(app, row);
        foreach (ref var place in app.scr_hensu.AsSpan(Hensu.FarmItems, Hensu.FarmItemsLength))
            place = FrozenThing(app, srnd_i(app, chances));
    }

    static int ChanceOf(GameLib app, short[] row) => app.scr_hensu[row[Row.Story]] >= row[Row.From] ? row[Row.Chance] : 0;

    static short FrozenThing(GameLib app, int drawn)
    {
        foreach (var row in GDAT.thaw_tbl)
            if ((drawn -= ChanceOf(app, row)) < 0)
                return row[Row.Item];
        return -1;
    }

    /// <summary>Seconds of play until the room opens again for who has turned the clock; 0: it is open.</summary>
    public int IceRoomShutFor(GameLib app)
    {
        if (app.sys_save[SysByte.FarmLocked] == 0)
            return 0;
        CountFarmLock(app);
        SaveSystemRecord(app);
        return app.sys_save[SysByte.FarmLocked] == 0 ? 0 : bdat_get(app, app.sys_save, SysByte.FarmLockSeconds, 2);
    }
}
