using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>What the type for the whole party means, before the player agrees.</summary>
public sealed class SakusenDialog
{
    public int changeIndex { get; } = app.sakuse_change_idx;
    public string dialogText => "";
    public List<string> dialogTextTbl { get; } = [.. gs.GetSakusenDialogTextTbl(app)]; // a line for each thing to do

    public void SetSakusen() => gs.SetAllSakusen(app);
}
