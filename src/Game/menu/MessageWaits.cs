/// <summary>Messages that wait for the game: for a flag, a variable, or without their window.</summary>
public partial class gameSystem
{
    /// <summary>Adds a condition, or completes the one that was begun. "WIN" hides the window.</summary>
    public void setParaMessageGameWait(GameLib app, string cmd, int dat) { } // later: adds it
    public void exitMessageGameWait(GameLib app) { } // later: nothing waits any more
    public bool isHideMessageWindow(GameLib app) => actMessageGameWait && isHideWindowMessageGameWait;
}
