/// <summary>What quests, missions, the pass, the farm and the wheel pay with: items and every kind of money.</summary>
public partial class gameSystem
{
    /// <summary>There is room for so many of an item.</summary>
    public bool HasRoomFor(GameLib app, int item, int count)
        => item switch
        {
            ItemNumbers.GuildCoins => count + GetGuildCoin(app) <= Purse.MostCoins,
            ItemNumbers.PremiumStones => count + kakin_dat_get(app) <= Purse.MostStones,
            ItemNumbers.Gold => count + GetMoney(app) <= Purse.MostGold,
            _ => count <= GetItemEmpty(app, item),
        };

    /// <summary>Hands it over. What all games share is saved at once.</summary>
    public void GiveReward(GameLib app, int item, int count)
    {
        switch (item)
        {
            case ItemNumbers.GuildCoins:
                AddGuildCoin(app, count);
                break;
            case ItemNumbers.PremiumStones:
                kakin_dat_add(app, count, 1);
                break;
            case ItemNumbers.RouletteCards:
                RouletteCntAdd(app, count);
                SetRouletteTicket(app);
                break;
            case ItemNumbers.Gold:
                hen_gold_add(app, count);
                break;
            default:
                AddItem(app, item, count);
                break;
        }
    }

    // Several at once: screens list them afterwards (getItem, and getItem_pack by kind)

    public void BeginRewards(GameLib app) => app.get_item_cnt = 0;

    /// <summary>Gives one and puts it on the list. False where there is no room for it, in the bag or on the list.</summary>
    public bool ListReward(GameLib app, int item, int count)
    {
        if (app.get_item_cnt >= app.getItem.Length || !HasRoomFor(app, item, count))
            return false;
        GiveReward(app, item, count);
        (app.getItem[app.get_item_cnt], app.getItemCount[app.get_item_cnt]) = ((short)item, count);
        app.get_item_cnt++;
        return true;
    }

    /// <summary>Sorts the list.</summary>
    public void EndRewards(GameLib app)
    {
        Array.Sort(app.getItem, app.getItemCount, 0, app.get_item_cnt);
        DropItemPack(app);
    }

    /// <summary>How many categories of items are on the list, with one item of each in get_item_category_tbl.</summary>
    public int CountRewardCategories(GameLib app)
    {
        var found = 0;
        for (var category = 0; category < app.get_item_category_tbl.Length; category++)
            for (var i = 0; i < app.getItem_pack_cnt; i++)
                if (GetItemCategory(app.getItem_pack[i]) == category)
                {
                    app.get_item_category_tbl[found++] = app.getItem_pack[i];
                    break;
                }
        return found;
    }
}
