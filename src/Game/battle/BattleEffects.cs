/// <summary>Messages and effects of battles that rules and scripts ask for.</summary>
public partial class gameSystem
{
    /// <summary>A message of two parts for some frames.</summary>
    public void BtlMessageReq(GameLib app, string text, string sub, int time) { } // later: shows it

    /// <summary>Puts efe_pos to a fighter: where it stands, or with 2 where its figure is.</summary>
    public void efe_pos_set(GameLib app, int idx, int mode) { } // later: sets it
}
