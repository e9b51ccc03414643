/// <summary>Keys that are still held after a door or a fall, and those that were pressed before one could walk again.</summary>
public partial class gameSystem
{
    long m_CancelKeyMoveKeyWorpOut;

    /// <summary>A key that is still held does not lead back through the door.</summary>
    public void CheckClearMoveKeyWorpOut(GameLib app, int muki)
    {
        var back = muki switch { Direction.Right => Keys.Left, Direction.Up => Keys.Down, Direction.Left => Keys.Right, Direction.Down => Keys.Up, _ => 0 };
        if ((app.joy & back) != 0)
            m_CancelKeyMoveKeyWorpOut = back;
    }

    public void UpdateMoveKeyWorpOut(GameLib app)
    {
        if ((app.joy & m_CancelKeyMoveKeyWorpOut) == 0)
            m_CancelKeyMoveKeyWorpOut = 0;
        app.joy &= ~m_CancelKeyMoveKeyWorpOut;
    }

    /// <summary>Steps without a direction until one counts again.</summary>
    int stepsUntilKeysLead;

    void HoldOffKeysUntilLetGo() => stepsUntilKeysLead = 2;

    /// <summary>Who has fallen comes out beside the edge, or in a room that he doesn't expect: the key that he still holds leads nowhere.</summary>
    void HoldOffKeysAfterFall(GameLib app)
    {
        if (stepsUntilKeysLead == 0)
            return;
        var areKeysRead = app.joy_wait == 0 && sys_key_req_wait == 0 && shared_data.sys_key_req_wait == 0;
        if ((app.joy & Keys.Directions) != 0)
            HoldOffKeysUntilLetGo();
        else if (areKeysRead)
            stepsUntilKeysLead--;
        app.joy &= ~Keys.Directions;
    }

    /// <summary>A direction that was pressed while the map came out of the black after a fight, and for how many steps.</summary>
    (long Keys, int Steps) pressedInFade;

    void NoteKeysInFade(GameLib app)
    {
        var keys = (app.joy | GetAnaJoy(app)) & Keys.Directions;
        if (keys != 0 && HasJustFought(app))
            pressedInFade = (keys, keys == pressedInFade.Keys ? pressedInFade.Steps + 1 : 1);
    }

    /// <summary>Who has let go of it by then goes as far as he would have gone.</summary>
    long KeysOfFade(GameLib app)
    {
        if (pressedInFade.Steps == 0 || (app.joy & Keys.Directions) != 0 || !HasJustFought(app))
            pressedInFade = default;
        else
            pressedInFade.Steps--;
        return pressedInFade.Keys;
    }

    public void reverse_warp_delete_move_key_set(GameLib app) => (app.reverse_warp_delete_move_key_flg, app.reverse_warp_delete_move_key_time) = (true, 5);
}
