/// <summary>What quests, missions, the pass and the wheel pay with: items and every kind of money.</summary>
public partial class gameSystem
{
    const int MostCoins = 99_999;

    /// <summary>There is room for so many of an item.</summary>
    public bool HasRoomFor(GameLib app, int item, int count) => item switch
    {
        ItemNumbers.GuildCoins => count + GetGuildCoin(app) <= MostCoins,
        ItemNumbers.PremiumStones => count + kakin_dat_get(app) <= MostCoins,
        _ => count <= GetItemEmpty(app, item),
    };

    /// <summary>Hands it over. Premium stones reach the disk with the next game that is saved, like everything else.</summary>
    public void GiveReward(GameLib app, int item, int count)
    {
        switch (item)
        {
            case ItemNumbers.GuildCoins:
                AddGuildCoin(app, count);
                break;
            case ItemNumbers.PremiumStones:
                KakinAdd(app, count);
                break;
            default:
                AddItem(app, item, count);
                break;
        }
    }
}
