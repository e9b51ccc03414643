/// <summary>The way out of a battle, and what the enemies leave.</summary>
public partial class gameSystem
{
    /// <summary>Draws what a fallen enemy leaves.</summary>
    public void BtlEmyDropItemSet(GameLib app, int idx) { } // later:

    /// <summary>It leaves one item: usual (0), rare (1), further (2); -1: its own.</summary>
    public void BtlEmyItemDropSet(GameLib app, int idx, int rare, int dropValue, int itemNo = -1) { } // later:

    /// <summary>Where the item lies.</summary>
    public void BtlEmyDropEfectAreaSet(GameLib app, int size, int area) { } // later:

    /// <summary>Counts who has fallen.</summary>
    public void BtlEmyKnockOutTypeCounterAdd(GameLib app, int emyIdx) { } // later:

    /// <summary>Its skill points.</summary>
    public int BtlEmySpGet(GameLib app, int emyIdx) => 0; // later:

    /// <summary>Percent that it adds to experience.</summary>
    public int BtlEmyExpRateGet(GameLib app, int emyIdx) => 0; // later:

    /// <summary>Ends effects and music.</summary>
    void PhaBtlEndInit(GameLib app) => app.gamPha = Pha.BattleEnd; // later:

    /// <summary>The party as it was before.</summary>
    void PhaBtlEndCtrl(GameLib app) => app.gamPha = Pha.BattleReturn; // later:

    /// <summary>Counts what quests ask for: enemies at the end of a battle (1), or an item.</summary>
    public void sub_quest_event_chk(GameLib app, int mode, bool isItemGet) { } // later:
}
