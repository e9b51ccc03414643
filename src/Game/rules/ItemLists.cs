using HaveItem = RoREZ.Info.Item.HaveItem;

/// <summary>Lists of items for the screens, new with every call. callmode: what is listed, see ECall; 0 is what the party holds.</summary>
public partial class gameSystem
{
    public List<HaveItem> GetItemUseList(GameLib app, int callmode) => []; // later: what is used up
    public List<HaveItem> GetItemWepList(GameLib app, int callmode) => []; // later: weapons
    public List<HaveItem> GetItemAmrList(GameLib app, int callmode) => []; // later: armour
    public List<HaveItem> GetItemAceList(GameLib app, int callmode) => []; // later: accessories
    public List<HaveItem> GetItemEveList(GameLib app, int callmode) => []; // later: valuables
    public List<HaveItem> GetItemChipList(GameLib app, int callmode) => []; // later: chips and dolls' parts
    public List<HaveItem> GetItemMaterialList(GameLib app, int callmode) => []; // later: materials
    public List<HaveItem> GetItemKyoukaList(GameLib app, int isMajyoyaku) => []; // later: what strengthens
    public List<HaveItem> GetHatakeItemList(GameLib app, int detailMode, int category) => []; // later: what the party has had
    public List<HaveItem> GetShopChipList(GameLib app, int type) => []; // later: chips of the dolls' shop, by EItemType
}
