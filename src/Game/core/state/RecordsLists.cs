public partial class gameSystem
{
    /// <summary>Numbers of the shop screens, and what kind of shop the work record has open.</summary>
    public static class ShopMenuData
    {
        public const int GROUP_LIST = 0, GROUP_COUNT = 1, GROUP_DIALOG = 2, GROUP_OK = 3, GROUP_HIKAKU = 4;

        public const int PHASE_BUY = 0, PHASE_BACK = 1;

        public const int LIST_MODE_BUY = 0, LIST_MODE_SEL = 1, LIST_MODE_GUILD = 2;

        // Values of shop_mode: buying, selling (SEL), the premium-stone shop (KAKIN) and the guild's shops.
        public const int
            MODE_ITEM_BUY = 0, MODE_WEP_BUY = 1, MODE_PIECE_BUY = 2, MODE_ACC_BUY = 3, MODE_ITEM_SEL = 4, MODE_WEP_SEL = 5,
            MODE_PIECE_SEL = 6, MODE_KAKIN_BUY = 7, MODE_GUILD_ITEM = 8, MODE_GUILD_PIECE = 9;

        /// <summary>The key bit of the shop's second button, and how far soft-key bits lie above soft-key numbers.</summary>
        public const long SUB_KEY = 1L << 40;
        public const int SUB_KEY_OFFSET = 26;

        /// <summary>The picture pattern of the currency.</summary>
        public static int GetIcon(GameLib app) => app.shop_mode switch
        {
            MODE_GUILD_ITEM or MODE_GUILD_PIECE => 250,
            MODE_KAKIN_BUY => 251,
            _ => 249,
        };

        /// <summary>Weapons are bought, or sold on one of the first two tabs.</summary>
        public static int WeaponMode(GameLib app)
            => AsInt(app.shop_mode == MODE_WEP_BUY || app.shop_mode == MODE_WEP_SEL && app.selTab < 2);

        public static int AccMode(GameLib app) => AsInt(app.shop_mode == MODE_ACC_BUY);

        public static int PieceMode(GameLib app) => AsInt(app.shop_mode is MODE_PIECE_BUY or MODE_PIECE_SEL);

        public static int TalismanMode(GameLib app)
            => AsInt(app.shop_mode is MODE_PIECE_BUY or MODE_PIECE_SEL or MODE_GUILD_PIECE);

        public static int SellMode(GameLib app) => AsInt(app.shop_mode is MODE_ITEM_SEL or MODE_WEP_SEL or MODE_PIECE_SEL);

        public static int WepSellMode(GameLib app) => AsInt(app.shop_mode is MODE_WEP_SEL or MODE_PIECE_SEL);

        public static int KakinMode(GameLib app) => AsInt(app.shop_mode == MODE_KAKIN_BUY);

        public static int GuildMode(GameLib app) => AsInt(app.shop_mode is MODE_GUILD_ITEM or MODE_GUILD_PIECE);

        static int AsInt(bool value) => value ? 1 : 0;
    }

    public class ShopItemData(int itemID, int hensuID, int addLv, int addPrice, int soubi_idx)
    {
        public int itemID = itemID, hensuID = hensuID, addLv = addLv, addPrice = addPrice, soubi_idx = soubi_idx;
    }

    /// <summary>One row of a list on the screen.</summary>
    public struct ListItemData(
        int mode, int index, int itemID, int amount, int num, int price, int lv, int styleID, int soubiID, bool removeFlag,
        int gatyaAdd)
    {
        public int
            mode = mode, index = index, itemID = itemID, amount = amount, num = num, price = price, lv = lv,
            styleID = styleID, soubiID = soubiID;
        public bool removeFlag = removeFlag;
        public int gatyaAdd = gatyaAdd;
    }

    /// <summary>Rows of a list in a fixed number of places.</summary>
    public struct ListData(int capacity)
    {
        // What a list is used for.
        public const int
            MENU_ITEM = 0, MENU_SKILL = 1, MENU_QUEST = 2, MENU_ZUKAN = 3, MENU_OPTION = 4, MENU_SHOP = 5, MENU_GATYA = 6,
            MENU_SAVE = 7, MENU_STYLE = 8, MENU_FISH_ZUKAN = 9, MENU_HIMITU = 10, MENU_WARP = 11;

        public ListItemData[] list = new ListItemData[capacity];

        /// <summary>Rows in use.</summary>
        public int Length { get; set; }

        public int length
        {
            readonly get => Length;
            set => Length = value;
        }

        public readonly ListItemData this[int index]
        {
            get => list[index];
            set => list[index] = value;
        }

        public void Add(ListItemData entry) => list[Length++] = entry;

        public static ListData operator +(ListData a, ListData b)
        {
            var both = new ListData(a.Length + b.Length) { Length = a.Length + b.Length };
            Array.Copy(a.list, both.list, a.Length);
            Array.Copy(b.list, 0, both.list, a.Length, b.Length);
            return both;
        }
    }

    /// <summary>A notice with its texts.</summary>
    public class NotifyData(string headMsg, string bodyMsg, string[] array)
    {
        public string headMsg = headMsg, bodyMsg = bodyMsg;
        public string[] array = array;

        public NotifyData(string headMsg, string bodyMsg) : this(headMsg, bodyMsg, [])
        {
        }

        public string HeadMsg => headMsg;

        public string BodyMsg => bodyMsg;

        public string GetSubMsg(int index) => array[index];
    }

    public class MessageGameWaitPara(string cmd, int idx, int dat)
    {
        public string cmd = cmd;
        public int idx = idx, dat = dat;
    }
}
