using GDATA;

/// <summary>Putting gear on and off, the strongest gear, and what attack and defence come to.</summary>
public partial class gameSystem
{
    /// <summary>Numbers from here on are no items.</summary>
    const int FirstNoItem = 9997;

    // Putting on and off

    /// <summary>The one place that changes a slot (mode). What was worn goes back into the stock, what is put on comes out of it; what is not there cannot be put on.</summary>
    /// <param name="item_no">From <see cref="FirstNoItem"/> on: nothing.</param>
    /// <param name="ini_soubi">0 and above: this item, out of nowhere.</param>
    /// <param name="hp_mode">0: full hit points.</param>
    /// <param name="list_mode">Not 0: the stock stays.</param>
    public void item_soubi_sub(
        GameLib app, int mode, int item_no, int soubi_chr, int ini_soubi, int hp_mode, int list_mode, int wepListIdx, int styleIdx)
    {
        if (!IsPlayable(soubi_chr))
            return;
        ref var slot = ref app.scr_hensu[GetSoubiIdxHensu(app, soubi_chr, mode, styleIdx)];
        var before = slot;
        var item = ini_soubi >= 0 ? ini_soubi : item_no;
        var movesStock = mode < GearSlot.Orb && list_mode == 0;
        var isFromStock = movesStock && ini_soubi < 0 && item is >= 0 and < FirstNoItem;
        if (isFromStock && item != before && item_get(app, item) < 1)
            return;
        slot = (short)(item >= FirstNoItem ? -1 : item);
        all_stat_add(app, soubi_chr, hp_mode, styleIdx);
        if (movesStock && before >= 0)
            TakeBack(app, before);
        if (isFromStock)
            item_sub(app, item, 1);
    }

    /// <summary>Puts a piece on and remembers the old one. With a mode only to see how it would be: the stock stays.</summary>
    public void CharaSoubiSet(GameLib app, int charaID, int ItemID, int index, int pos, int mode)
    {
        if (pos is < GearSlot.Weapon or > GearSlot.Last)
            return;
        app.chrEquipIdx = ItemInSlot(app, charaID, pos, 0) is >= 0 and var worn ? worn : NothingWorn;
        var item = pos <= GearSlot.Armour || index == NothingWorn ? index : ItemID;
        var isTrial = mode != 0 ? 1 : 0;
        item_soubi_sub(app, pos, item, charaID, -1, isTrial, isTrial, 0, 0);
    }

    /// <summary>Puts the remembered piece on again.</summary>
    public void CharaSoubiReset(GameLib app, int charaID, int pos, int mode)
    {
        if (pos is >= GearSlot.Weapon and <= GearSlot.Last)
            item_soubi_sub(app, pos, app.chrEquipIdx, charaID, -1, 1, 1, 0, 0);
    }

    /// <summary>The strongest weapon and armour, for one or for all in their order.</summary>
    public void SetSaikyouSoubi(GameLib app, int chrID, bool allFlg)
    {
        if (!allFlg)
            saikyou_soubi_set(app, chrID, 0);
        else
            for (var place = 0; place < Hensu.PartySlots; place++)
                saikyou_soubi_set(app, GetCharaID(app, place), 0);
    }

    public void saikyou_soubi_set(GameLib app, int chr, int mode)
    {
        if (!IsPlayable(chr))
            return;
        var style = app.styleIdx;
        for (var slot = GearSlot.Weapon; slot <= GearSlot.Armour; slot++)
            if (ItemInSlot(app, chr, slot, style) >= ItemNumbers.Weapons)
                item_soubi_sub(app, slot, NothingWorn, chr, -1, 0, 0, 0, style);
        for (var slot = GearSlot.Weapon; slot <= GearSlot.Armour; slot++)
        {
            soubi_list_set_sub(app, chr, slot);
            var (best, value) = (-1, 0);
            foreach (var item in app.have_item_list.AsSpan(0, app.have_item_list_max))
                if (get_soubi_dat(app, item) is var found && found > value)
                    (best, value) = (item, found);
            if (best >= 0)
                item_soubi_sub(app, slot, best, chr, -1, 0, 0, 0, style);
        }
        CharaResetHPMP(app, chr);
    }

    /// <summary>Lists the held items that fit a slot (mode), in the work list.</summary>
    public void soubi_list_set_sub(GameLib app, int soubi_chr, int mode)
    {
        var kinds = GDAT.item_type_tbl[GDAT.soubi_type_tbl[mode]];
        app.have_item_list_max = 0;
        for (var item = 0; item < ItemNumbers.KeyItems; item++)
            if ((GDAT.item_dat_tbl[item][0] & kinds) != 0 && item_get(app, item) > 0 && CanSoubiItem(soubi_chr, item))
                AddToWorkList(app, item);
    }

    // What would change

    /// <summary>The variables in which gear is only tried on.</summary>
    readonly short[] triedOn = new short[GameLib.VariableCount];

    /// <summary>What would change if a character wore an item.</summary>
    public StatusData GetSoubiAddStatus(GameLib app, int chr, int itemID, int listID, int addValue)
    {
        var slot = IsWeapon(itemID) ? GearSlot.Weapon : IsArmor(itemID) ? GearSlot.Armour : IsAce(itemID) ? GearSlot.Accessory : -1;
        if (slot < 0 || !IsPlayable(chr))
            return default;
        var change = GetSoubiChange(app, chr, slot, itemID);
        change.ATK += slot == GearSlot.Weapon ? addValue : 0;
        change.DEF += slot == GearSlot.Armour ? addValue : 0;
        return change;
    }

    /// <summary>What would change with a piece in a slot, or with none. A copy tries it on: the character stays as it is all the time.</summary>
    public StatusData GetSoubiChange(GameLib app, int chr, int slot, int item)
    {
        var (own, before) = (app.scr_hensu, GetCharaStatusData(app, chr, 0));
        own.CopyTo(triedOn, 0);
        app.scr_hensu = triedOn;
        try
        {
            item_soubi_sub(app, slot, item, chr, -1, 1, 1, 0, 0);
            return GetCharaStatusData(app, chr, 1) - before;
        }
        finally
        {
            app.scr_hensu = own;
        }
    }

    /// <summary>Answers something as it would be with the strongest gear. Copies try it on, and the stock stays.</summary>
    public T WithSaikyouSoubi<T>(GameLib app, int chrID, bool allFlg, Func<T> ask)
    {
        var own = (app.scr_hensu, app.scr_flg);
        (app.scr_hensu, app.scr_flg) = ([.. app.scr_hensu], [.. app.scr_flg]);
        try
        {
            SetSaikyouSoubi(app, chrID, allFlg);
            return ask();
        }
        finally
        {
            (app.scr_hensu, app.scr_flg) = own;
        }
    }

    // Attack and defence, asked with GearValue

    public int get_equ_wep_atk(GameLib app, int chr, int mode, int add_lv, int styleIdx) => get_equ_wep_atk(app, chr, mode, styleIdx);
    public int get_equ_wep_atk(GameLib app, int chr, int mode, int styleIdx)
        => ValueOfWorn(app, chr, mode, GearSlot.Weapon, ParaValue.Attack, styleIdx);

    public int get_equ_amr_def(GameLib app, int chr, int mode, int add_lv, int styleIdx) => get_equ_amr_def(app, chr, mode, styleIdx);
    public int get_equ_amr_def(GameLib app, int chr, int mode, int styleIdx)
        => ValueOfWorn(app, chr, mode, GearSlot.Armour, ParaValue.Defence, styleIdx);

    int ValueOfWorn(GameLib app, int chr, int mode, int slot, int own, int style)
    {
        if (mode == GearValue.None)
            return 0;
        var piece = get_soubi_dat(app, GetNowUseSoubiID(app, chr, slot, style));
        return mode == GearValue.WithOwn ? piece + chr_para_get(app, chr, own, style) : piece;
    }

    public int get_wep_atk(GameLib app, int wep, int param, int mode, int add_lv) => mode != GearValue.None && IsWeapon(wep) ? get_soubi_dat(app, wep) : 0;
    public int get_amr_def(GameLib app, int amr, int param, int mode, int add_lv) => mode != GearValue.None && IsArmor(amr) ? get_soubi_dat(app, amr) : 0;
    public int shop_wep_atk(GameLib app, int wep, int param, int mode, int add_lv) => get_wep_atk(app, wep, param, mode, add_lv);
    public int shop_amr_atk(GameLib app, int amr, int param, int mode, int add_lv) => get_amr_def(app, amr, param, mode, add_lv);

    /// <summary>How far an item can be strengthened.</summary>
    public int GetKyoukaMax(int itemID) => IsGuildBuguItem(itemID) ? 99 : 0;

    /// <summary>The group of a weapon, 4 for what is none.</summary>
    public int GetCustomMaterialMode(int itemID) => itemID switch
    {
        >= 60 and < 83 => 3,
        >= 83 and < 106 => 0,
        >= 106 and < 129 => 1,
        >= 129 and < ItemNumbers.Armour => 2,
        _ => 4,
    };

    /// <summary>The character that the status screens show.</summary>
    public void SetShowChara(GameLib app, int chrID) => app.show_chr = (sbyte)chrID;
    public int GetShowChara(GameLib app) => app.show_chr;

    // Gear does not grow, nor can it be locked
    public int get_seichou_num(GameLib app, int chr, int style) => 0;
    public int GetWepNextExp(GameLib app, int itemID, int level) => 0;
    public int GetArmNextExp(GameLib app, int itemID, int level) => 0;
    public void del_have_wep_item_list(GameLib app, int number) { }
    public void del_have_amr_item_list(GameLib app, int number) { }
    public bool IsLockWeapon(GameLib app, int number) => false;
    public bool IsLockArmor(GameLib app, int number) => false;
    public void SetLockWeapon(GameLib app, int number, int isLocked) { }
    public void SetLockArmor(GameLib app, int number, int isLocked) { }
}
