/// <summary>Gold, guild coins, stones and roulette cards. Tickets and premium stones have files of their own.</summary>
public partial class gameSystem
{
    // Gold

    public void hen_gold_add(GameLib app, int gold) { } // later: adds, within 0 and 99,999,999, and counts what was spent
    public void hen_gold_addL(GameLib app, long gold) { } // later: the same
    public void MoneyAdd(GameLib app, int gold) => hen_gold_add(app, gold);
    public long GetMoney(GameLib app) => 0; // later: the gold
    public int GetHaveGold(GameLib app) => (int)GetMoney(app);

    // Guild coins
    public int GetGuildCoin(GameLib app) => 0; // later: how many there are
    public void SetGuildCoin(GameLib app, int value) { } // later: sets them
    public void AddGuildCoin(GameLib app, int add) { } // later: adds, within 0 and 99,999
    public void GuildAdd(GameLib app, int add, bool isTotalLimited = false) { } // later: adds without a limit

    // Stones, kinds 0 to 5
    public void hen_stone_add(GameLib app, int add, int kind) { } // later: adds, within 0 and 999
    public int GetStone1(GameLib app) => GetStone(app, 0);
    public int GetStone2(GameLib app) => GetStone(app, 1);
    public int GetStone3(GameLib app) => GetStone(app, 2);
    public int GetStone4(GameLib app) => GetStone(app, 3);
    public int GetStone5(GameLib app) => GetStone(app, 4);
    public int GetStone6(GameLib app) => GetStone(app, 5);
    public int GetStone(GameLib app, int idx) => 0; // later: stones of a kind
    public int HaveStoneMax() => 999;
    public int get_hen_stone_num(GameLib app, int num) => 0; // later: stones of the kind that an item stands for
    public int get_stone_add(int num) => 1; // later: stones that an item is worth
    public bool IsStone(int itemID) => false;
    public bool IsStoneBag(int itemID) => itemID is 450 or 451;

    public void SetRouletteTicket(GameLib app) { } // later: roulette cards, from the system record
}
