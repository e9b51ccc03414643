/// <summary>
/// Bits of the frame's key words (joy, joyTrg, joyCnt ...), whatever device they came from. Two directions together are a
/// diagonal. Every <see cref="TouchKey"/> has a bit too.
/// </summary>
public static class Keys
{
    public const long Up = 0x1;
    public const long Down = 0x8;
    public const long Right = 0x40;
    public const long Left = 0x80;
    public const long Directions = Up | Down | Right | Left;
    public const long Back = 1L << TouchKey.Back; // also cancel
    public const long Second = 1L << TouchKey.Second; // what it does stands on its button: log, field menu, title
    public const long Skip = 0x400; // the pad's cancel, for screens
    public const long Confirm = 1L << TouchKey.Confirm; // decide, talk, go on: tap, key and pad
    public const long ReadOn = Confirm | 1L << TouchKey.ReadOn; // in fights
}

/// <summary>
/// Numbers of touch areas (sys_key_req): area n makes bit n of the key words. From First to Last they belong to whatever
/// is shown; those of the field are here because one part of the code draws them and another answers.
/// </summary>
public static class TouchKey
{
    public const int None = 0;
    public const int Back = 8;
    public const int Second = 9; // opens and closes the buttons of the field
    public const int Confirm = 11; // often the whole screen
    public const int First = 14;
    public const int Last = 45;

    // The field
    public const int WorldMap = 17;
    public const int MiniMap = 27;
    public const int SearchItems = 28; // + place (0 to 5)
    public const int Save = 36;
    public const int PadArea = 37; // keeps taps beside the on-screen pad from moving the leader
    public const int SearchWindow = 38;
    public const int MainMenu = 40;
    public const int Dash = 41;
    public const int PanelMissions = 42;

    public const int ReadOn = 19; // in a fight, while something is told: a tap anywhere has read it
    public const int Dialog = 34; // the button of the core's dialogs
    public const int OnScreenPad = 49;
    public const int Gauges = 50; // + gauge (0 to 3)

    // In place of a number: all areas that live as long as they are drawn
    public const int MarkAll = -2; // they go unless they are registered again
    public const int ReleaseMarked = -3;
}

/// <summary>What a touch area tells the cursor that keys move over the buttons (sys_key_req_tag).</summary>
public static class TouchTag
{
    public const int Choice = 1; // the entry of a list: the cursor chooses it
    public const int Alone = 5; // its neighbours may grow over it
    public const int OnScreenPad = 6;
    public const int PageUp = 7; // then right, down and left
    public const int ReportsSteps = 11; // asks for the cursor's steps
    public const int OptionRow = 12;
    public const int TakesRight = 13; // takes this direction from the pad
    public const int TakesLeft = 14;
    public const int TakesDown = 15;
    public const int TakesUp = 16;
}

/// <summary>Buttons of the pad by what they are for (Input_GetButton). Keys of the keyboard stand in for each.</summary>
public static class PadKey
{
    public const int Up = 0;
    public const int Down = 1;
    public const int Right = 2;
    public const int Left = 3;
    public const int A = 4; // decides
    public const int B = 5; // cancels
    public const int X = 6;
    public const int Y = 7;
    public const int RB = 8;
    public const int LB = 9;
    public const int LT = 10;
    public const int RT = 11; // runs
    public const int Pause = 13;
}

/// <summary>Buttons of the cockpit, and what they say (menu_ckpt_item_draw).</summary>
public static class CockpitItem
{
    public const int Back = 0;
    public const int FieldMenu = 1;
    public const int Cancel = 3;
    public const int Title = 4;
    public const int Log = 6;
    public const int Second = 37;
}

/// <summary>How the entries of a list lie, for the keys that move its cursor (selVec).</summary>
public static class SelVec
{
    public const int Column = 0;
    public const int Row = 1;
    public const int Grid = 2;
    public const int EitherWay = 3;
}

/// <summary>What the pad's buttons can ask for besides moving a cursor (IsButtonDownSoftKey says which button it is).</summary>
public static class SoftKey
{
    public const int Back = 1;
    public const int Second = 2;
    public const int ChangeLeader = 100;
    public const int MiniMap = 101;
    public const int ListUp = 106;
    public const int ListDown = 107;
    public const int AutoBattle = 121; // on and off
    public const int WorldMap = 111;
    public const int Title = 113;
    public const int Tap = 114; // stands for a tap in message games
    public const int CloseFieldButtons = 116;
    public const int NextPage = 117;
    public const int FieldButtons = 118;
    public const int MessageSpeed = 125;
    public const int BattleSpeed = 126;
    public const int CancelChoice = 129;
    public const int EndAutoBattle = 130;
}
