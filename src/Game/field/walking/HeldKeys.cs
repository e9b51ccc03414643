using RoREZ;

/// <summary>Keys that are still held after a door or a fall, and those that were pressed before one could walk again.</summary>
public partial class gameSystem
{
    /// <summary>Directions that lead nowhere until they have been let go of, and for how many steps more.</summary>
    (long Keys, int Steps) heldOff;

    void HoldOffKeysUntilLetGo(long keys = Keys.Directions) => heldOff = (heldOff.Keys | keys, 2);

    /// <summary>A key that is still held does not lead back through the door.</summary>
    public void CheckClearMoveKeyWorpOut(GameLib app, int muki)
    {
        var back = muki switch { Direction.Right => Keys.Left, Direction.Up => Keys.Down, Direction.Left => Keys.Right, Direction.Down => Keys.Up, _ => 0 };
        if ((app.joy & back) != 0)
            HoldOffKeysUntilLetGo(back);
    }

    /// <summary>Nor does any key after a fall: one comes out beside the edge, or in a room that one doesn't expect.</summary>
    public void UpdateMoveKeyWorpOut(GameLib app)
    {
        if (heldOff.Keys == 0)
            return;
        var areKeysRead = app.joy_wait == 0 && sys_key_req_wait == 0 && shared_data.sys_key_req_wait == 0;
        if (((app.joy | GetAnaJoy(app)) & heldOff.Keys) != 0)
            HoldOffKeysUntilLetGo(heldOff.Keys);
        else if (areKeysRead && --heldOff.Steps == 0)
            heldOff = default;
        app.joy &= ~heldOff.Keys;
    }

    /// <summary>Directions in which the party was led when a screen opened over it: they choose nothing there until they have been let go of.</summary>
    long heldSinceBeforeScreen;

    bool wasScreenOpen;

    void IgnoreKeysOfTheWay(GameLib app)
    {
        var isOpen = Bridge.Instance.IsActive;
        if (isOpen && !wasScreenOpen)
            heldSinceBeforeScreen = Keys.Directions;
        wasScreenOpen = isOpen;
        heldSinceBeforeScreen &= real_ana_key | app.joy; // joy keeps a key for one frame more when it is let go
        app.joyCnt &= ~heldSinceBeforeScreen;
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
