/// <summary>Who belongs to the party and who walks behind whom.</summary>
public partial class gameSystem
{
    public void hen_player_reset(GameLib app) { } // later: members by the order
    public void fairy_narabi_reset(GameLib app) { } // later: the line behind the leader

    /// <summary>The next entry of a list by the keys of the frame.</summary>
    public int GetScrollListKeyMove(GameLib app, int idx, int min, int max, int skip) => idx; // later: by the keys
}
