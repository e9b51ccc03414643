/// <summary>Writes whole games: into the player's slots and by itself. What loads them stands in SaveSlots.</summary>
public partial class gameSystem
{
    /// <summary>The slot that is saved again when something was paid for with premium stones; -1: none.</summary>
    public int indexAutoSaveKakinShop = -1;

    /// <summary>Writes the running game. Answers how many bytes, or -1 when the old file had to stay.</summary>
    /// <param name="timew">Milliseconds of play.</param>
    /// <param name="save_no">0 to 99, or <see cref="AutoSaveSlot"/>.</param>
    public int game_save(GameLib app, long timew, int save_no) => -1; // later: writes it

    /// <summary>The automatic save, with the leader in another cell than now. The running game stays as it is.</summary>
    public void AutoSaveMake(GameLib app, int posX, int posY, int muki) { } // later: writes it

    /// <summary>Saves again what was paid for, with the balance of premium stones.</summary>
    public void requestSaveKakinShop(GameLib app, bool bdraw) { } // later: writes the slot, the automatic save and the balance

    /// <summary>Milliseconds of play.</summary>
    public long now_get_game_time(GameLib app) => get_game_time(app); // later: with the time since the game was loaded

    /// <summary>Ends every load: the map comes next.</summary>
    void load_set(GameLib app, bool qflg) => app.gamPha = Pha.MapLoad; // later: names, clocks, the slot used last, the message log

    /// <summary>Loads a slot from the menus. False when it cannot be read: the running game goes on.</summary>
    public bool menu_game_load(GameLib app, int index, bool killFlg) => false; // later: loads it and lets the menus' pictures go

    /// <summary>Empties the log of messages.</summary>
    public void msg_rireki_init(GameLib app) { } // later: empties it

    /// <summary>Shoes that call enemies do not work after a load.</summary>
    void YobiyoseShoesReset(GameLib app) { } // later: special shoes

    /// <summary>The story quest under way; -1 for none.</summary>
    public int get_now_quest(GameLib app, sbyte[] flags, int mode) => -1; // later: in the order of the quest book

    /// <summary>Counts the finished quests of the story and of the others anew.</summary>
    public void quest_clear_reset(GameLib app) { } // later: lists of quests

    /// <summary>The picture of a character on the field.</summary>
    public static int get_ply_ptn(GameLib app, int chr) => chr + 121;
}
