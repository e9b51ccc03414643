file static class Tickets
{
    /// <summary>Is added to the number in the system record.</summary>
    public const int Offset = 37;

    /// <summary>The element of ticket_hensu that is read.</summary>
    public const int Count = 17;
}

/// <summary>Tickets of the gacha. All save slots share them; their number stands in the system record.</summary>
public partial class gameSystem
{
    public int GetTicket(GameLib app) => app.ticket_hensu[Tickets.Count];

    /// <summary>Adds tickets, or takes some, and writes the system record.</summary>
    /// <param name="isSaved">False: it is written with the next saved game.</param>
    public void AddTicket(GameLib app, int num, bool isSaved = true)
    {
        const int MostTickets = 99;
        var count = (sbyte)Math.Clamp(GetTicket(app) + num, 0, MostTickets);
        Array.Fill(app.ticket_hensu, count);
        Array.Fill(app.ticket_hensuD1, count);
        foreach (ref var offset in app.ticket_hensuD2.AsSpan())
            offset += (sbyte)num;
        app.sys_save[SysByte.Tickets] = (sbyte)(count + Tickets.Offset);
        if (isSaved)
            SaveSystemRecord(app);
    }

    /// <summary>No tickets: the first start.</summary>
    public void InitTicket(GameLib app)
    {
        app.sys_save[SysByte.Tickets] = 0;
        Array.Clear(app.ticket_hensu);
        Array.Clear(app.ticket_hensuD1);
        Array.Clear(app.ticket_hensuD2);
        AddTicket(app, 0);
        SetTicket(app);
    }

    /// <summary>Takes the number over from the system record.</summary>
    public void SetTicket(GameLib app)
    {
        var count = (sbyte)(app.sys_save[SysByte.Tickets] - Tickets.Offset);
        Array.Fill(app.ticket_hensu, count);
        Array.Fill(app.ticket_hensuD1, count);
        foreach (ref var offset in app.ticket_hensuD2.AsSpan())
            offset = (sbyte)(srnd(app) % 99);
    }
}
