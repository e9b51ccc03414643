// Bits that say what is drawn, open or held just now.

/// <summary>What is drawn over the field in this frame (cptDrw, msgFlg). Whoever wants something seen asks for it every frame.</summary>
public static class Cpt
{
    public const int Cockpit = 0x1; // the buttons around the field
    public const int Menu = 0x2;
    public const int MenuBackdrop = 0x4; // no message with it
    public const int Message = 0x8; // the message window
    public const int MenuStack = 0x10; // whatever level of the core's menus is open
    public const int FieldMenu = 0x20;
    public const int Portraits = 0x200;
    public const int MessageText = 0x400;
    public const int MenuLayer = 0x1000; // the menus' backdrop, in a layer of its own
    public const int Fill = 0x10000; // the colour set last, over the whole screen; no message with it
    public const int MenuBackdrop2 = 0x40000; // as MenuBackdrop
    public const int FullScreen = MnuFlg.FullScreen;
}

/// <summary>What is open over the field (mnuFlg); 0 for nothing.</summary>
public static class MnuFlg
{
    public const int Asleep = 0x10; // another screen lies over the menu's own
    public const int FieldMenu = 0x20;
    public const int ItemUse = 0x2080; // an item is being used: on whom?
    public const int PartyGrid = 0x80000; // a choice among the party
    public const int FullScreen = 1 << 30; // a screen that fills the picture and fades by itself
}

/// <summary>What has the screen and its fixed keys (sys_window_flg).</summary>
public static class SysWindow
{
    public const int Boot = 0x2; // the records are being read
    public const int Title = 0x4;
    public const int Field = 0x10; // the leader can walk
    public const int Loading = 0x20;
    public const int FieldIsHeld = 0x100; // by a script, a message or an event
    public const int OneStep = 0x391; // all bits that count for one step only
}
