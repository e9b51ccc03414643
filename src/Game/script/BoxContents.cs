/// <summary>What a treasure box holds, and which message an event has.</summary>
public partial class gameSystem
{
    /// <summary>Key of the running event's message, for the script's cell; -1: the cell stays, the key is in scr_work32.</summary>
    public int GetEventMessageKey(GameLib app, int kind) => -1; // later: by the event's parameters

    /// <summary>Opens the running event's box; with flag 3 at 99 it only asks for room. Answers the script's cell; -1: it stays.</summary>
    public int OpenBoxContents(GameLib app) => -1; // later: gives gold and coins, shows the screen
    public void TboxMsgModeSet(GameLib app, int itemIdx) => app.scr_hensu[Hensu.BoxMessage] = 0;
}
