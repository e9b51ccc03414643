using HaveItem = RoREZ.Info.Item.HaveItem;

/// <summary>Lists of gear that somebody can wear.</summary>
public partial class gameSystem
{
    public List<HaveItem> GetEquipWeaList(GameLib app, int chr) => []; // later: weapons for a character
    public List<HaveItem> GetEquipArmList(GameLib app, int chr) => []; // later: armour for a character
    public List<HaveItem> GetEquipAceList(GameLib app, int chr, int slot) => []; // later: accessories for a character
    public List<HaveItem> GetCustomWepList(GameLib app, int tab) => []; // later: the weapon of a tab's character
    public List<HaveItem> GetCustomArmList(GameLib app, int itemListBridgeIdx) => []; // later: armour that the party wears
    public List<HaveItem> GetCustomAceList(GameLib app) => []; // later: materials for gear
    public List<HaveItem> GetKyoukaWepList(GameLib app, int chr) => [];
    public List<HaveItem> GetKyoukaArmList(GameLib app) => [];

    // Dolls
    public List<HaveItem> GetEChipList(GameLib app, int chr, int slot) => []; // later: chips for equipment
    public List<HaveItem> GetSChipList(GameLib app, int chr) => []; // later: chips with skills
    public List<HaveItem> GetPartsList(GameLib app, int chr) => []; // later: parts

    // Order and places
    public List<HaveItem> GetWepAtkNarabiList(GameLib app, List<HaveItem> items, int count) => items; // later: the strongest first
    public List<HaveItem> GetArmAtkNarabiList(GameLib app, List<HaveItem> items, int count) => items; // later: the strongest first
    public bool CanSoubiChara(int chr, int itemID) => CanSoubiItem(chr, itemID);
    public int CustomTabIdxToCharaID(int tab) => tab;
    public int GetCharaMax(GameLib app, int mode) => player_num_get(app, mode, -1);
}
