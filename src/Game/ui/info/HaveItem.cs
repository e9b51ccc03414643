namespace RoREZ.Info;

public partial class Item
{
    /// <summary>A row of any list of items.</summary>
    public sealed class HaveItem
    {
        public HaveItem() { }

        public HaveItem(int itemId, int amount, int itemIndex, int price, int level, int levelMax, int max, int soubi_idx, int rarity, int shopHensu,
            int listIndex, int buyCount, int haveExp)
        {
            (ItemId, Amount, ItemIndex, Price, Level, LevelMax) = (itemId, amount, itemIndex, price, level, levelMax);
            (Max, SoubiIndex, Rarity, ShopHensu) = (max, soubi_idx, rarity, shopHensu);
            (ListIndex, BuyCount, HaveExp) = (listIndex, buyCount, haveExp);
        }

        public int ItemId;

        /// <summary>How many there are. In lists of worn equipment the number of the weapon or armour.</summary>
        public int Amount;

        public int Price, Level, LevelMax;

        /// <summary>The most that can change hands at once.</summary>
        public int Max;

        /// <summary>The item again; 9999 for what is worn now.</summary>
        public int ItemIndex;

        public int SoubiIndex, Rarity;

        /// <summary>The variable that counts a shop's stock; -1: endless.</summary>
        public int ShopHensu;

        /// <summary>Place in the lists that the core hands to a shop.</summary>
        public int ListIndex;

        /// <summary>How many the player has chosen.</summary>
        public int BuyCount;

        public int HaveExp;

        public int WepId => Amount;

        public int ArmId => Amount;

        public int UseCount { get => BuyCount; set => BuyCount = value; }
    }
}
