/// <summary>Games that were saved while some numbers meant something else.</summary>
public partial class gameSystem
{
    const short FormOfSaves = 2;

    /// <summary>Every game is saved in today's form.</summary>
    static void MarkForm(GameLib app) => app.scr_hensu[Hensu.FormOfSaves] = FormOfSaves;

    /// <summary>Takes a loaded game over into today's form, once.</summary>
    void BringUpToDate(GameLib app)
    {
        if (app.scr_hensu[Hensu.FormOfSaves] < 1)
            RenumberMemories(app);
        if (app.scr_hensu[Hensu.FormOfSaves] < FormOfSaves)
        {
            app.scr_flg[Flg.NoEncounters] = 0; // fights could not be seen, so every game began without them
            app.encounter_init_flg = 1;
        }
        MarkForm(app);
    }

    void RenumberMemories(GameLib app)
    {
        // Who had spoken to the foreman of the mine had a bit on which small maps go on being drawn during events.
        const int SpokeToForeman = 2880, InFirstTown = 10;
        if (IsHenBitOn(app, ScriptBit.MarksCellsAnyway))
            HenBitOn(app, SpokeToForeman);
        HenBitOff(app, ScriptBit.MarksCellsAnyway);
        app.scr_hensu[Hensu.LateIsland] = 0; // dice were thrown here: what people say by chance would have shown the island
        if (app.scr_hensu[Hensu.Story] >= InFirstTown)
            app.scr_flg[Flg.WorldMap] = 1; // nothing opened it
    }
}
