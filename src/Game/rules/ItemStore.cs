using GDATA;

/// <summary>What the party owns. A key item's number counts from 414 where eveMode is 1.</summary>
public partial class gameSystem
{
    const int MostPieces = 99;

    // Counts

    /// <summary>The bytes that hold an item's count; false for what is no item.</summary>
    static bool FindCount(int num, int eveMode, out int low, out int high)
    {
        num += (eveMode & 1) != 0 ? ItemNumbers.KeyItems : 0;
        (low, high) = num < Flg.FirstOfSecondItems ? (Flg.Items + num, Flg.ItemsHigh + num) : (Flg.ItemsFrom414 + num, Flg.ItemsFrom414High + num);
        return (uint)num < (uint)GDAT.item_base_tbl[^1];
    }

    /// <summary>How many there are.</summary>
    public int item_get(GameLib app, int num, int eveMode = 0) => item_get_work(app.scr_flg, num, eveMode);

    /// <summary>The same in other flags.</summary>
    public int item_get_work(sbyte[] flags, int num, int eveMode = 0) => FindCount(num, eveMode, out var low, out var high) ? bdat_get2(flags, low, high) : 0;

    /// <summary>How many there are from now on. Without a limit.</summary>
    public void item_set(GameLib app, int num, int count, int eveMode)
    {
        if (FindCount(num, eveMode, out var low, out var high))
            bdat_set2(app, app.scr_flg, low, high, count);
    }

    /// <summary>Adds without a limit.</summary>
    public void item_add(GameLib app, int num, int amount, int eveMode = 0) => item_set(app, num, item_get(app, num, eveMode) + amount, eveMode);

    /// <summary>Takes (0) or gives (1) item_chk_cnt pieces, or asks whether they are there (2). 1 for yes. Flag 2 is 2 when there is
    /// no room; 3 only asks that.</summary>
    /// <param name="pTicketSet">Means nothing any more: tickets always go to those that all games share.</param>
    public int item_chk(GameLib app, int num, int flg, bool pTicketSet = false)
    {
        const int None = 0, Some = 1, Full = 2;
        var amount = app.item_chk_cnt;
        app.item_chk_cnt = 1;
        if (num == 0 && flg is ItemCheck.Gives or ItemCheck.Gives2)
            app.scr_hensu[Hensu.FirstItemChanged] = 0;
        if (flg is not (ItemCheck.IsThere or ItemCheck.HasRoom))
        {
            if (amount > 0 && flg is ItemCheck.Gives or ItemCheck.Gives2)
                Give(app, num, amount);
            else if (amount > 0 && flg == ItemCheck.Takes)
                Take(app, num, amount);
            TellOfItem(app, num, flg == ItemCheck.Takes ? 1 : amount);
        }
        var count = item_get(app, num);
        app.scr_flg[Flg.BoxCheck] = (sbyte)(count >= MostPieces || flg == ItemCheck.HasRoom && count + amount > MostPieces ? Full : count > 0 ? Some : None);
        return count > 0 && (flg != ItemCheck.IsThere || count >= amount) ? 1 : 0;
    }

    /// <summary>Takes some away.</summary>
    public void item_sub(GameLib app, int num, int count)
    {
        app.item_chk_cnt = count;
        item_chk(app, num, ItemCheck.Takes);
    }

    void Give(GameLib app, int item, int amount)
    {
        if (IsListed(item) && !have_item_list_chk(app, item))
            have_item_list_add(app, item);
        if (item == ItemNumbers.Tickets)
        {
            AddTicket(app, amount, isSaved: false); // but with the game that remembers it: who leaves before would find them again
            item_set(app, item, GetTicket(app), 0);
        }
        else if (PrismKind(item) is >= 0 and var stone)
            hen_stone_add(app, amount, stone);
        else
            item_set(app, item, Math.Max(Math.Min(item_get(app, item) + amount, MostPieces), item_get(app, item)), 0);
    }

    /// <summary>A piece that was worn comes back. The limit is for new ones: nothing is lost when the stock is full by now.</summary>
    public void TakeBack(GameLib app, int item)
    {
        var stock = item_get(app, item);
        item_chk(app, item, ItemCheck.Gives);
        item_set(app, item, stock + 1, 0);
    }

    /// <summary>Prisms become stones at once: of this kind, -1 for other items.</summary>
    static int PrismKind(int item) => item is >= ItemNumbers.KeyItems and < ItemNumbers.KeyItems + 4 ? item - ItemNumbers.KeyItems : -1;

    void Take(GameLib app, int item, int amount)
    {
        var left = Math.Max(item_get(app, item) - amount, 0);
        item_set(app, item, left, 0);
        // Who pays with tickets has taken them from the shared ones before.
        if (item == ItemNumbers.Tickets && left < GetTicket(app))
            AddTicket(app, left - GetTicket(app));
        if (left == 0 && IsListed(item))
            have_item_list_reset(app);
    }

    /// <summary>The next message can name it, scripts know it, and people who look for it are made anew.</summary>
    void TellOfItem(GameLib app, int item, int amount)
    {
        app.chrMakChk = true;
        SMINC_CheckReset();
        SMINC_SetItem(app, item, NameOfSome(GetItemName(app, item), amount), -1, -1);
        var group = GDAT.item_base_tbl.Length - 1;
        while (group > 0 && GDAT.item_base_tbl[group] > item)
            group--;
        app.scr_hensu[Hensu.LastItem] = (short)(group * 256 + item - GDAT.item_base_tbl[group]);
    }

    /// <summary>How many there are, with what the party wears; with onlyHeld (1) without it.</summary>
    public int get_have_item_num(GameLib app, int num, int onlyHeld)
    {
        const int Gear = ItemFlag.Weapon | ItemFlag.Armour | ItemFlag.Doll | ItemFlag.Accessory;
        if ((uint)num >= (uint)GDAT.item_dat_tbl.Length)
            return 0;
        if (onlyHeld != 0)
            return item_get(app, num);
        var count = num == ItemNumbers.TreasuryKey ? app.scr_flg[Flg.TreasuryKey] : item_get(app, num);
        var kind = GDAT.item_dat_tbl[num][0];
        if ((kind & Gear) == 0)
            return count;
        var (first, last) = (kind & ItemFlag.Armour) != 0 ? (GearSlot.Armour, GearSlot.Armour)
            : (kind & ItemFlag.Accessory) != 0 ? (GearSlot.Accessory, GearSlot.Accessory2) : (GearSlot.Weapon, GearSlot.Weapon);
        for (var place = 0; place < Hensu.PartySlots && GetCharaID(app, place) is >= 0 and var chr; place++)
            count += (kind & ItemFlag.Doll) != 0 ? CountOnDoll(chr, num) : CountWorn(app, chr, num, first, last, 0);
        return count;
    }

    static int CountOnDoll(int chr, int item)
    {
        const int Places = 5;
        var count = 0;
        for (var i = 0; i < Places; i++)
            count += DollSystem.DollCtrl.GetEquip(chr, (int)DollSystem.DollCtrl.GetEquipLabel(i)) == item ? 1 : 0;
        return count;
    }

    /// <summary>0 used up, 1 weapons, 2 other gear, 414 key items.</summary>
    public int get_item_group(int num) => num switch
    {
        < ItemNumbers.Weapons => 0,
        < ItemNumbers.Armour => 1,
        < ItemNumbers.KeyItems => 2,
        _ => num < GDAT.item_dat_tbl.Length ? ItemNumbers.KeyItems : 0,
    };

    public int get_item_max(int num) => num == ItemNumbers.Formation ? 1 : MostPieces;

    // Used and key items, in the order in which they were found

    static bool IsListed(int item) => item is < ItemNumbers.Weapons or >= ItemNumbers.KeyItems;

    static Span<short> FoundItems(GameLib app) => app.scr_hensu.AsSpan(Hensu.ItemsFound + 1, Math.Clamp((int)app.scr_hensu[Hensu.ItemsFound], 0, GameLib.ListLength));

    public bool have_item_list_chk(GameLib app, int num) => FoundItems(app).Contains((short)num);

    /// <summary>Puts it at the end; a full list stays as it is.</summary>
    public void have_item_list_add(GameLib app, int num)
    {
        var length = FoundItems(app).Length;
        if (length >= GDAT.item_base_tbl[^1])
            return;
        app.scr_hensu[Hensu.ItemsFound + 1 + length] = (short)num;
        app.scr_hensu[Hensu.ItemsFound] = (short)(length + 1);
    }

    /// <summary>Drops what is used up.</summary>
    public void have_item_list_reset(GameLib app)
    {
        var items = FoundItems(app);
        var kept = 0;
        foreach (var item in items)
            if (item_get(app, item) > 0)
                items[kept++] = item;
        app.scr_hensu[Hensu.ItemsFound] = (short)kept;
    }

    // The work list of menus and battle

    /// <summary>The rows that a screen shows.</summary>
    public ListData listData = new(GameLib.ListLength);

    void AddToWorkList(GameLib app, int item) => app.have_item_list[app.have_item_list_max++] = (short)item;

    /// <summary>Fills it with what there is of a group of items.</summary>
    public void item_list_make(GameLib app, int group)
    {
        const int Accessories = 3, KeyItems = 6, FirstToStrengthen = 33;
        app.have_item_list_max = 0;
        var names = GDAT.item_dat_tbl.Length;
        switch (group)
        {
            case 0 when app.isMenuKyouka:
                Add(FirstToStrengthen, names);
                break;
            case 0:
                Add(0, ItemNumbers.Weapons, ItemFlag.InMenu);
                Add(0, ItemNumbers.Weapons, 0);
                break;
            case Accessories:
                Add(ItemNumbers.Accessories, ItemNumbers.KeyItems);
                break;
            case KeyItems:
                Add(ItemNumbers.KeyItems, names);
                break;
            case > 0 and < KeyItems:
                Add(GDAT.item_base_tbl[group], Math.Min((int)GDAT.item_base_tbl[group + 1], names));
                break;
        }

        void Add(int first, int end, int inMenu = -1)
        {
            for (var item = first; item < end; item++)
                if (item_get(app, item) > 0 && (inMenu < 0 || (GDAT.item_dat_tbl[item][0] & ItemFlag.InMenu) == inMenu))
                    AddToWorkList(app, item);
        }
    }

    /// <summary>Fills it for the menu's tab, with the cursor inside.</summary>
    public void item_reset(GameLib app, int rows, int columns, int mode)
    {
        item_list_make(app, app.selGrp == 3 ? 6 : app.selGrp);
        var wide = Math.Max(columns, 1);
        app.itemIdx = Math.Clamp(app.itemIdx, 0, Math.Max(app.have_item_list_max - 1, 0));
        app.itemIdxSta = Math.Clamp(app.itemIdxSta, 0, Math.Max((app.have_item_list_max + wide - 1) / wide - rows, 0));
    }

    /// <summary>An item's place in the work list, or in the list that the screens show.</summary>
    public int have_item_list_idx_get(GameLib app, int num, int isWorkList)
    {
        if (isWorkList != 0)
            return app.have_item_list.AsSpan(0, app.have_item_list_max).IndexOf((short)num);
        for (var i = 0; i < listData.Length; i++)
            if (listData[i].itemID == num)
                return i;
        return -1;
    }

    /// <summary>Place of the first skill with an effect, in the work list; -1 without one.</summary>
    public int HaveSkillListFlgChk(GameLib app, int flg)
    {
        for (var i = 0; i < app.have_item_list_max; i++)
            if (GDAT.skill_data_tbl[app.have_item_list[i]] is var skill && (skill[8] == flg || skill[9] == flg))
                return i;
        return -1;
    }

    public void item_get_mission_chk(GameLib app) { }
    public void q_save(GameLib app) { }
    public int bos_pal_num_get(GameLib app) => -1;

    /// <summary>A cup of the arena, at a rank, is open.</summary>
    public bool GetArenaCupAllow(GameLib app, int cup, int rank) => cup == 0 && rank == 0 || app.scr_flg[Flg.ArenaOpen + 2 * cup + rank] != 0;

    /// <summary>The bestiary has it.</summary>
    public bool IsEmyZukanTouroku(GameLib app, int enemy) => byte_bit_get(app, app.scr_flg, Flg.Bestiary, Flg.BestiaryLength, 2 * enemy) != 0;
}
