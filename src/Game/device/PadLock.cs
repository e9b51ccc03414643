/// <summary>Keeps the keys from everybody for a while.</summary>
public partial class gameSystem
{
    public bool isJoyLock;
    public long memJoy, memJoyTrg, memJoyCnt;

    /// <summary>Puts the key words aside, or forgets that they were.</summary>
    public void checkLockJoy(GameLib app, bool isLock)
    {
        isJoyLock = isLock;
        if (!isLock)
            return;
        (memJoy, memJoyTrg, memJoyCnt) = (app.joy, app.joyTrg, app.joyCnt);
        app.joy = app.joyTrg = app.joyCnt = 0;
    }

    /// <summary>The key words are there again.</summary>
    public void returnLockJoy(GameLib app)
    {
        if (!isJoyLock)
            return;
        isJoyLock = false;
        (app.joy, app.joyTrg, app.joyCnt) = (memJoy, memJoyTrg, memJoyCnt);
    }
}
