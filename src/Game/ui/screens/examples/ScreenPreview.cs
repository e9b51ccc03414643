using Glb;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine;

namespace RoREZ.Examples;

/// <summary>
/// Leads a game that has just started past the title to one screen, with the example party and on the menu's backdrop. Whoever
/// leaves the screen sees it open again.
/// </summary>
public sealed class ScreenPreview : Component
{
    const int FramesClosed = 20;

    int closedFor;
    ScreenOpening? opening;

    /// <summary>The screen stands and takes input.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>The screen cannot be built; the log says why.</summary>
    public bool HasFailed { get; private set; }

    /// <param name="opening">Replaces the screen that is shown.</param>
    public void Show(ScreenOpening opening)
    {
        (this.opening, IsOpen, HasFailed) = (opening, false, false);
        closedFor = FramesClosed;
        if (Driver.IsActive)
            Bridge.Instance.RoREZEnd();
    }

    protected override void OnFrame()
    {
        if (Wk.game_system is not { } core || opening == null || HasFailed)
            return;
        var app = core.gameLibWork;
        switch (app.gamPha)
        {
            case Pha.Boot:
                return;
            case Pha.Splash:
                core.SkipSplash(app);
                return;
            case not Pha.ScreenPreview: // the title is ready, or the screen has led elsewhere
                app.gamPha = Pha.ScreenPreview;
                core.snd_stop(app, 0);
                return;
        }
        if (Driver.IsRunning)
            IsOpen = IsOpen || IsSetUp();
        else if (Driver.IsActive)
            Bridge.Instance.RoREZEnd(); // the screen has ended itself only
        else if (++closedFor > FramesClosed)
            Open(core, opening);
    }

    static bool IsSetUp()
    {
        for (var layer = 0; layer < Driver.AllLayerCount; layer++)
            if (Driver.GetController(layer) is { EnableCommand: true })
                return true;
        return false;
    }

    void Open(gameSystem core, ScreenOpening opening)
    {
        closedFor = 0;
        ScreenSession.Begin();
        ExampleParty.Fill(core);
        Info.Chart.SetAllShown(core.gameLibWork);
        opening.Prepare?.Invoke(core);
        if (!Driver.IsActive)
            Begin(opening);
        HasFailed = !Driver.IsActive;
    }

    static void Begin(ScreenOpening opening)
    {
        var bridge = Bridge.Instance;
        if (opening.Template == null && Enum.TryParse<EDialog>(opening.Name, out var dialog))
        {
            bridge.UiBeginDialog(dialog, opening.Text, null, opening.Choices, opening.Sub, opening.Phase, opening.Param);
            return;
        }
        foreach (var other in opening.With)
            bridge.RoREZStack(ScreenOf(other), other.Layer, other.Phase, other.Param, other.Name);
        bridge.RoREZBegin(ScreenOf(opening), opening.Layer, opening.Phase, opening.Param, ETransition.None, opening.Name);
    }

    /// <summary>Classes whose name is not that of a screen are bars of tabs: those share a template.</summary>
    static EPrefab ScreenOf(ScreenOpening opening)
        => opening.Template ?? (Enum.TryParse<EPrefab>(opening.Name, out var screen) ? screen : EPrefab.Menu_ComTab);
}
