/// <summary>Messages that wait for the game: for a flag, a variable, or without their window.</summary>
public partial class gameSystem
{
    /// <summary>Begins a condition, or gives the one that was begun last the value that it compares with. "WIN" with 0 hides the window.</summary>
    public void setParaMessageGameWait(GameLib app, string cmd, int dat)
    {
        if (cmd is "FON" or "FOF" or "FEQ" or "FDE" or "FSE" or "HEQ" or "HNE" or "HDE" or "HSE")
        {
            if (messageGameWaitParaCnt < messageGameWaitPara.Length)
                messageGameWaitPara[messageGameWaitParaCnt++] = new(cmd, dat, 0);
        }
        else if (cmd == "WIN")
            isHideWindowMessageGameWait = dat == 0;
        else if (messageGameWaitParaCnt > 0)
            messageGameWaitPara[messageGameWaitParaCnt - 1]!.dat = dat;
    }

    /// <summary>Nothing waits any more; a hidden window stays hidden.</summary>
    public void exitMessageGameWait(GameLib app)
    {
        if (!actMessageGameWait)
            return;
        if (!isHideWindowMessageGameWait)
            app.cptDrw |= Cpt.Message;
        Array.Clear(messageGameWaitPara);
        initMessageGameWait(app);
        isHideWindowMessageGameWait = false;
    }

    public bool isHideMessageWindow(GameLib app) => actMessageGameWait && isHideWindowMessageGameWait;
}
