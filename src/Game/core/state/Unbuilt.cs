// What the core object needs of topics that are still to come. Each owner adds its part and takes the line here away.

public partial class gameSystem
{
    /// <summary>Ends the open screens without a transition.</summary>
    partial void EndScreens(); // later: Bridge.UiEnd

    /// <summary>Has the command menu of the battle take input again.</summary>
    partial void ShowBattleCommands(); // later: BtlCommandPushInit to Btl00_TOP, and screen layer 0 active
}

namespace RoREZ.Info
{
    /// <summary>The farm as the screens see it.</summary>
    public partial class Hatake; // later: the farm's model fills it
}
