/// <summary>What was said, to be read again.</summary>
public partial class gameSystem
{
    public void msg_rireki_set(GameLib app) { } // later: the page goes into the log
    public void chk_rireki_max(GameLib app) { } // later: room for one more line
    public void rireki_init(GameLib app) { } // later: opens its screen
    public void rireki_draw(GameLib app) { } // later: while the screen is open

    /// <summary>The lines, and what each is: 1 a speaker, 2 a blank, -1 a text.</summary>
    public List<string> GetRirekiText(GameLib app) => []; // later: oldest first
    public List<short> GetRirekiNameIdx(GameLib app) => []; // later: oldest first
}
