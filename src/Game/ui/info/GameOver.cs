using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>A lost battle: go on, again, or back.</summary>
public sealed class GameOver
{
    public string[] GetGameOverButtonText() => gs.GetGameOverButtonText(app);
    public string GetGameOverItemText() => gs.GetGameOverItemText(app);
    public string[] GetBtlGameOverHintText() => gs.GetBtlGameOverHintText(app);
    public string[] GetGameOverSelectText(int index) => gs.GetGameOverSelectText(app, index);
    public bool IsGameOverGrayDown(int index) => gs.IsGameOverGrayDown(app, index);
    public string GetGrayDownDialog() => gs.GetGrayDownDialog(app);
    public void SetGameOverFadeOut() => gs.SetGameOverFadeOut(app);
    public void SetGameOverSelView(int index) => app.selView = index;
    public int GetGameOverSelView() => app.selView;
}
