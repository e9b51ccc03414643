using RoREZ.Info;

/// <summary>The list of items for each screen.</summary>
public partial class gameSystem
{
    public List<Item.HaveItem> GetHaveItemList(GameLib app, Item.EItemType type, int callmode, int itemListBridgeIdx) => []; // later: the rules' and the battle's lists
}
