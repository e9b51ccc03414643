namespace RoREZ.Info;

/// <summary>Raising the level of equipment. Nothing gains levels: the screens find empty scales.</summary>
public sealed class Custom
{
    public int custom_add_lv, custom_add_exp;
    public bool is_custom_add_lv_max, is_custom_add_lv_cap;

    public Custom(int tabIdx, int listIdx, int itemID, bool isWeapon) { }

    public void CustomItemSelect(int itemID, bool isWeapon, int addValue) { }
    public void CustomSoubiSelect(int soubiID, int soubiListIdx, bool isWeapon, bool active) { }
    public int GetCustomNowExp() => 0;
    public int GetCustomNextExp(bool isWeapon) => 0;
    public int CustomAction(List<Item.HaveItem> itemList, int[] soubiSellCheckArray, bool isWeapon) => 0;
}
