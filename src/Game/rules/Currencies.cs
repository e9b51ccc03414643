/// <summary>The most that the party can own.</summary>
public static class Purse
{
    public const int MostGold = 99_999_999, MostCoins = 99_999, MostStones = 99_999;
}

/// <summary>Gold, guild coins, stones and roulette cards. Tickets and premium stones have files of their own.</summary>
public partial class gameSystem
{
    // Gold

    /// <summary>Adds, or pays below 0, within 0 and 99,999,999, and counts what was paid.</summary>
    public void hen_gold_add(GameLib app, int gold) => hen_gold_addL(app, gold);

    public void hen_gold_addL(GameLib app, long gold)
    {
        var held = GetMoney(app);
        var now = Math.Clamp(held + gold, 0, Purse.MostGold);
        sint_set(app, app.scr_hensu, Hensu.Gold, (int)now);
        if (gold >= 0)
            return;
        AddWithin(app, Hensu.GoldPaid, held - now, Purse.MostGold);
        trophy_data_chk(app, Hensu.GoldPaid);
    }

    public void MoneyAdd(GameLib app, int gold) => hen_gold_add(app, gold);
    public long GetMoney(GameLib app) => sint_get(app, app.scr_hensu, Hensu.Gold);
    public int GetHaveGold(GameLib app) => (int)GetMoney(app);

    /// <summary>Adds to a number of 32 bits that stays between 0 and a limit.</summary>
    static void AddWithin(GameLib app, int variable, long add, int most)
        => sint_set(app, app.scr_hensu, variable, (int)Math.Clamp(sint_get(app, app.scr_hensu, variable) + add, 0, most));

    // Guild coins

    public int GetGuildCoin(GameLib app) => sint_get(app, app.scr_hensu, Hensu.GuildCoins);
    public void SetGuildCoin(GameLib app, int value) => sint_set(app, app.scr_hensu, Hensu.GuildCoins, value);
    public void AddGuildCoin(GameLib app, int add) => AddWithin(app, Hensu.GuildCoins, add, Purse.MostCoins);

    /// <summary>Adds without a limit; who pays has looked at the purse before.</summary>
    /// <param name="isTotalLimited">The number of all coins ever paid out is held to its limit.</param>
    public void GuildAdd(GameLib app, int add, bool isTotalLimited = false)
    {
        SetGuildCoin(app, GetGuildCoin(app) + add);
        if (isTotalLimited)
            AddWithin(app, Hensu.GuildCoinsPaid, 0, Purse.MostGold);
    }

    // Stones, kinds 0 to 5

    /// <summary>Adds, within 0 and 999.</summary>
    public void hen_stone_add(GameLib app, int add, int kind) => AddWithin(app, Hensu.Stones + 2 * kind, add, HaveStoneMax());

    public int GetStone1(GameLib app) => GetStone(app, 0);
    public int GetStone2(GameLib app) => GetStone(app, 1);
    public int GetStone3(GameLib app) => GetStone(app, 2);
    public int GetStone4(GameLib app) => GetStone(app, 3);
    public int GetStone5(GameLib app) => GetStone(app, 4);
    public int GetStone6(GameLib app) => GetStone(app, 5);
    public int GetStone(GameLib app, int idx) => sint_get(app, app.scr_hensu, Hensu.Stones + 2 * idx);
    public int HaveStoneMax() => 999;

    /// <summary>Stones of the kind that an item stands for.</summary>
    public int get_hen_stone_num(GameLib app, int num) => num switch
    {
        >= 422 and <= 427 => GetStone(app, num - 422),
        >= 444 and <= 449 => GetStone(app, num - 444),
        >= 476 and <= 481 => GetStone(app, num - 476),
        _ => 0,
    };

    /// <summary>Stones that an item is worth.</summary>
    public int get_stone_add(int num) => num switch
    {
        >= 444 and <= 449 => 5,
        >= 476 and <= 481 => 3,
        _ => 1,
    };

    public bool IsStone(int itemID) => false;

    /// <summary>Nothing holds stones of all kinds at once: what the party finds is a prism of one kind.</summary>
    public bool IsStoneBag(int itemID) => false;

    /// <summary>Roulette cards, from the system record.</summary>
    public void SetRouletteTicket(GameLib app) => item_set(app, ItemNumbers.RouletteCards, (byte)app.sys_save[SysByte.RoulettePlays], 0);
}
