/// <summary>The farm grows by the clock: whoever sets it back is found out.</summary>
public partial class gameSystem
{
    public void syuukaku_time_err_chk(GameLib app) { } // later: compares the clock with the last harvest

    /// <summary>The screen of a treasure box is closed.</summary>
    public void takaraEnd(GameLib app) { } // later: back to the field
}
