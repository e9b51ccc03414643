using GDATA;
using Valtena.Engine;

/// <summary>Where a finished game goes on.</summary>
static class ClearedGame
{
    public const short Map = 24, X = 9540, Y = 2460;
}

/// <summary>Whole games in their slots: loading one, and making the one with which a finished story goes on.</summary>
public partial class gameSystem
{
    readonly sbyte[] slotFlags = new sbyte[GameLib.FlagByteCount];
    readonly short[] slotVariables = new short[GameLib.VariableCount];

    /// <summary>Messages may be skipped from now on.</summary>
    public bool m_IsEnableScriptSkip;

    /// <summary>Reads a slot into <see cref="slotFlags"/> and <see cref="slotVariables"/>. False when there is none or it is damaged.</summary>
    bool ReadSlot(int slot)
    {
        if (ReadWholeRecord(slot + FirstSlotRecord, SaveBody.Length, out var body, UnpackSlot) != FileState.Good
            || !body.AsSpan().ContainsAnyExcept((byte)0)) // a disk may keep a file's length and lose what was in it
            return false;
        SavedRanges.Mend(RecordName(slot + FirstSlotRecord), slotFlags, slotVariables);
        return true;
    }

    /// <summary>False when the rules could not go on with it.</summary>
    bool UnpackSlot(byte[] body)
    {
        SaveBody.Unpack((sbyte[])(object)body, slotFlags, slotVariables);
        return AreWithin(Hensu.Party, -1, SaveSlot.Characters - 1) && AreWithin(Hensu.Formation, -1, SaveSlot.Characters - 1)
            && AreWithin(Hensu.Level, 0, GDAT.ply_next_lv.Length - 1) && IsMap(slotVariables[Hensu.Map]);

        bool AreWithin(int first, int least, int most)
            => !slotVariables.AsSpan(first, Hensu.PartySlots).ContainsAnyExceptInRange((short)least, (short)most);
    }

    /// <summary>Puts a slot in the place of the running game and has its map loaded. False, and nothing has changed, when it cannot be read.</summary>
    public bool game_load(GameLib app, int load_no)
    {
        if (!ReadSlot(load_no))
            return false;
        for (var character = 0; character < 6; character++)
            DollModelDelete(app, character);
        RoREZ.Utility.ScreenSession.Begin();
        slotFlags.CopyTo(app.scr_flg, 0);
        slotVariables.CopyTo(app.scr_hensu, 0);
        BringUpToDate(app);
        TakeSharedValues(app);
        load_set(app, load_no >= AutoSaveSlot);
        BeginLoadedGame(app);
        if (load_no < AutoSaveSlot)
            (game_q_save_flg, isSlotOnlyLookedAt) = (0, true);
        return true;
    }

    /// <summary>
    /// Who has loaded the wrong slot and leaves it again still finds his last automatic save: the loaded game replaces it with the first step
    /// or talk.
    /// </summary>
    bool isSlotOnlyLookedAt;

    /// <summary>A fight may begin on the way or in a talk, and who loses it returns to the automatic save: it has to be this game's.</summary>
    void SaveBeforeFirstDeed(GameLib app)
    {
        if (isSlotOnlyLookedAt && app.scr_flg[Flg.NoAutoSave] != 1 && app.scr_hensu[Hensu.SaveLock] == 0)
            game_save(app, now_get_game_time(app), AutoSaveSlot);
        isSlotOnlyLookedAt = false;
    }

    /// <summary>What belongs to all slots alike, and what must not go on where it was saved.</summary>
    void TakeSharedValues(GameLib app)
    {
        kakin_dat_read(app); // what was paid in a game that was never saved was not paid
        item_set(app, ItemNumbers.Tickets, GetTicket(app), 0);
        SetRouletteTicket(app);
        for (var i = 0; i < 3; i++)
            app.scr_flg[Flg.DailySwitches + i] = IsSet(SysByte.DailySwitches + i);
        app.scr_hensu[Hensu.ScriptWork] = 0;
        app.scr_hensu[Hensu.ShopRunning] = 0;
        app.scr_hensu[Hensu.MessageGameState] = app.scr_hensu[Hensu.MessageGameKind] = 0; // the prize box saves in the middle of a talk
        if (app.scr_flg[Flg.NoLog] == 3) // the story's last picture is saved with it, and the next scene may begin before the player leads again
            app.scr_flg[Flg.NoLog] = 0;
        app.scr_flg[Flg.Reviewed] = IsSet(SysByte.Reviewed);

        sbyte IsSet(int number) => (sbyte)(app.sys_save[number] != 0 ? 1 : 0);
    }

    void BeginLoadedGame(GameLib app)
    {
        game_q_save_flg = 1;
        isSlotOnlyLookedAt = false;
        app.game_load_flg = 1;
        m_IsEnableScriptSkip = false;
        app.bk_layer_zoom = 0;
        app.gatya_jin_effect_id = -1;
        quest_clear_reset(app);
        trophy_data_chk(app, -1);
        YobiyoseShoesReset(app);
        app.keepGmeTime = now_get_game_time(app);
        initMapInEveTyp();
    }

    /// <summary>Turns the finished game, as the ending has put it aside, into the one that is saved and goes on behind the ending.</summary>
    public void clear_save_make(GameLib app)
    {
        app.mem_flg.CopyTo(app.scr_flg, 0);
        app.mem_hensu.CopyTo(app.scr_hensu, 0);
        app.scr_flg[Flg.FadeAtStart] = 1;
        app.scr_hensu[Hensu.Music] = 7;
        app.scr_hensu[Hensu.LeaderX] = ClearedGame.X;
        app.scr_hensu[Hensu.LeaderY] = ClearedGame.Y;
        app.scr_hensu[Hensu.Map] = ClearedGame.Map;
        app.scr_hensu[Hensu.MapName] = ClearedGame.Map;
        if (app.scr_hensu[Hensu.ClearBestiary] != 2)
            foreach (var monster in GDAT.mon_zukan_add_tbl)
                mon_zukan_set(app, monster);
        app.scr_hensu[Hensu.Place] = 0;
        app.scr_hensu[Hensu.LeaderFacing] = 3;
        app.scr_flg[Flg.Known178] = 0;
        app.scr_hensu[Hensu.DoubleSpeed] = 0;
    }

    /// <summary>What the player reads before the finished game is saved.</summary>
    public string GetClearSaveInfoText(int tblIdx) => string.Concat(GDAT.clear_save_info_text_tbl[tblIdx].Select(static line => line + "\n"));
}
