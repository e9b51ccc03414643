/// <summary>What the party can put on to find things on its way, and its window on the field.</summary>
public partial class gameSystem
{
    public int TansakuItemMaxGet(GameLib app) => 0; // later: how many of them it has

    /// <summary>The place of an item in the window, and the item of a place.</summary>
    public int GetTansakuItemIdx(GameLib app, int itemID) => 0; // later: looks it up
    public int GetTansakuItemID(GameLib app, int selIdx) => 0; // later: looks it up

    /// <summary>One step of the window; true when it took the keys.</summary>
    bool TansakuItemWindowCtrl(GameLib app) => false; // later: chooses one
    void TansakuItemWindowDraw(GameLib app) { } // later: draws it
    void TansakuNameAnimeDraw(GameLib app) { } // later: the name of what was put on
}
