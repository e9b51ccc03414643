using RoREZ.Config;
using RoREZ.Utility;

namespace RoREZ;

/// <summary>A page of the strategy: tactics, the order of the party, formations.</summary>
public interface IStrategyPage
{
    /// <summary>The member whose card the player comes from, and returns to: its place in the party.</summary>
    int Member { get; }

    /// <summary>The player was in the midst of something on the page, which ends now.</summary>
    bool GiveUp();
}

/// <summary>
/// Leads such a page. Its tabs lie on the next layer. Pages on which members change places have the party's panels on the one after,
/// so that the player sees its new order.
/// </summary>
public abstract class StrategyPageController<TView> : ScreenController<TView> where TView : ScreenView, IStrategyPage
{
    protected override void Setup()
    {
        base.Setup();
        var view = m_View;
        new WayBack([Layer + 2, Layer + 1, Layer], [EPrefab.Menu04_Status_00],
            Done: () => Bridge.Instance.SendCommand(ECommand.ChangeFormation, EPrefab.Menu04_Status_00, [view.Member])).For(Layer);
    }

    protected override void Back()
    {
        if (!m_View.GiveUp())
            base.Back();
    }

    protected override void RecieveCommand(int command, int[] param)
    {
        if (command == (int)ECommand.TabSelect && m_Phase == EPhase.Run)
            Turn(Tab.GetType((EComTab)param[1], param[0]));
        else
            base.RecieveCommand(command, param);
    }

    void Turn(ETabType page)
    {
        var (bridge, panels) = (Bridge.Instance, Layer + 2);
        if (page == ETabType.Tactics)
            bridge.RoREZEndLayer(panels);
        else if (bridge.GetPrefab(panels) != EPrefab.Menu_Base)
            bridge.RoREZAdd(EPrefab.Menu_Base, panels);
        Utility.Item.SelectTab(Layer, page, m_View.Member, null);
    }
}
