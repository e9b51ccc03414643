/// <summary>Commands with names for the party, its progress and saved games.</summary>
public partial class gameSystem
{
    /// <summary>Runs the command that msg_cmd_get has read. False for a name that is none of these.</summary>
    public bool RunPartyCommand(GameLib app, InlineWalk walk) => false; // later: by the name
}
