using GDATA;

/// <summary>What each character wears, in three styles. Slots: 0 weapon, 1 armour, 2 and 3 accessories, 4 to 6 orbs.</summary>
public partial class gameSystem
{
    const int NothingWorn = 9999;

    // Variables of the slots. Styles 1 and 2 have one variable for all slots from 3 on.

    /// <summary>The variable of a slot.</summary>
    public int GetSoubiIdxHensu(GameLib app, int chr, int soubiType, int styleIdx) => chr + styleIdx switch
    {
        1 => GDAT.soubi_idx_tbl2[soubiType],
        2 => GDAT.soubi_idx_tbl3[soubiType],
        _ => GDAT.soubi_idx_tbl[soubiType],
    };

    /// <summary>The variable of what belongs to a slot's piece. With isNonSoubiChk that of style 0 where the style has no piece.</summary>
    public int GetSoubiParamHensu(GameLib app, int chr, int soubiType, int styleIdx, int isNonSoubiChk)
    {
        if (isNonSoubiChk != 0 && ItemInSlot(app, chr, soubiType, styleIdx) < ItemNumbers.Weapons)
            styleIdx = 0;
        return chr + styleIdx switch
        {
            1 => GDAT.soubi_param_tbl2[soubiType],
            2 => GDAT.soubi_param_tbl3[soubiType],
            _ => GDAT.soubi_param_tbl[soubiType],
        };
    }

    int ItemInSlot(GameLib app, int chr, int slot, int style) => IsPlayable(chr) ? app.scr_hensu[GetSoubiIdxHensu(app, chr, slot, style)] : -1;

    // What is worn

    /// <summary>The item in a slot; where a style has none, that of style 0; negative without any.</summary>
    public int GetNowUseSoubiID(GameLib app, int chr, int soubiType, int styleIdx)
        => styleIdx != 0 && ItemInSlot(app, chr, soubiType, styleIdx) is not -1 and var item ? item : ItemInSlot(app, chr, soubiType, 0);

    public int GetCharaWeaponID(GameLib app, int charaID, int styleID = 0)
        => ItemInSlot(app, charaID, GearSlot.Weapon, 0) is var item && IsWeapon(item) ? item : -1;

    public int GetCharaArmorID(GameLib app, int charaID, int styleID = 0)
        => ItemInSlot(app, charaID, GearSlot.Armour, 0) is var item && IsArmor(item) ? item : -1;

    // Numbers of worn pieces: the item and, from bit 16 on, what belongs to it.
    public int GetCharaWeaponSoubiID(GameLib app, int chr, int style)
        => PieceNumber(GetCharaWeaponItemID(app, chr, style), GetCharaWeaponParamIdx(app, chr, style), NothingWorn - style);
    public int GetCharaArmorSoubiID(GameLib app, int chr, int style)
        => PieceNumber(GetCharaArmorItemID(app, chr, style), GetCharaArmorParamIdx(app, chr, style), NothingWorn);
    public int GetCharaHelmSoubiID(GameLib app, int chr) => PieceNumber(GetCharaHelmItemID(app, chr), GetCharaHelmParamIdx(app, chr), NothingWorn);

    static int PieceNumber(int item, int param, int none) => item < 0 ? none : item & 0xFFFF | (param & 0xFF) << 16;

    public int GetCharaWeaponParamIdx(GameLib app, int chr, int style) => ParamOfPiece(app, chr, GearSlot.Weapon, style);
    public int GetCharaArmorParamIdx(GameLib app, int chr, int style) => ParamOfPiece(app, chr, GearSlot.Armour, style);

    int ParamOfPiece(GameLib app, int chr, int slot, int style) => IsPlayable(chr) ? app.scr_hensu[GetSoubiParamHensu(app, chr, slot, style, 0)] : 0;

    public int GetCharaHelmParamIdx(GameLib app, int chr) => IsPlayable(chr) ? app.scr_hensu[Hensu.HelmParam + chr] : 0;
    public int GetCharaHelmItemID(GameLib app, int chr) => IsPlayable(chr) ? app.scr_hensu[Hensu.Helm + chr] : -1;
    public int GetCharaWeaponItemID(GameLib app, int chr, int style) => ItemInSlot(app, chr, GearSlot.Weapon, style);
    public int GetCharaArmorItemID(GameLib app, int chr, int style) => ItemInSlot(app, chr, GearSlot.Armour, style);
    public int GetCharaAce(GameLib app, int chr, int soubiType, int style) => ItemInSlot(app, chr, soubiType, style);
    public int GetCharaMagyoku(GameLib app, int chr, int aceMode, int styleID) => ItemInSlot(app, chr, aceMode, styleID);

    /// <summary>Puts an accessory into the slot and does nothing else.</summary>
    public void SetCharaAce(GameLib app, int chr, int itemID)
    {
        if (IsPlayable(chr))
            app.scr_hensu[Hensu.Accessory + chr] = (short)itemID;
    }

    /// <summary>How many slots of a party member hold an item. idx counts the filled places of the order.</summary>
    public int chr_soubi_chk(GameLib app, int idx, int item_no, int styleIdx)
    {
        if (app.battle_flg && idx >= FightersOfParty(app) || hen_tairetu_Xth_chr_get(app, idx) is not (>= 0 and var place))
            return 0;
        var (first, last) = item_no switch
        {
            < ItemNumbers.Armour => (GearSlot.Weapon, GearSlot.Weapon),
            < ItemNumbers.Accessories => (GearSlot.Armour, GearSlot.Armour),
            < ItemNumbers.Materials => (GearSlot.Accessory, GearSlot.Accessory2),
            _ => (GearSlot.Accessory2, styleIdx == 0 ? GearSlot.Last : GearSlot.Accessory2),
        };
        return CountWorn(app, GetCharaID(app, place), item_no, first, last, styleIdx);
    }

    int CountWorn(GameLib app, int chr, int item, int first, int last, int style)
    {
        var count = 0;
        for (var slot = first; slot <= last; slot++)
            count += ItemInSlot(app, chr, slot, style) == item ? 1 : 0;
        return count;
    }

    /// <summary>The same of the whole party.</summary>
    public int all_chr_soubi_chk(GameLib app, int item_no, int styleIdx)
    {
        var count = 0;
        for (var idx = tairetu_num_get(app) - 1; idx >= 0; idx--)
            count += chr_soubi_chk(app, idx, item_no, styleIdx);
        return count;
    }

    // Who may wear it

    public bool CanSoubiItem(int chr, int itemID)
        => IsPlayable(chr) && (uint)itemID < (uint)GDAT.item_dat_tbl.Length && GDAT.item_dat_tbl[itemID] is [_, _, _, var wearers, ..] && (wearers >> chr & 1) != 0;

    /// <summary>The first who may; -1 for nobody.</summary>
    public int GetWeaponCharaID(int itemID)
    {
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
            if (CanSoubiItem(chr, itemID))
                return chr;
        return -1;
    }

    /// <summary>Whether an accessory goes with the other one: every two do.</summary>
    public bool CanAceSoubiTwo(GameLib app, int chr, int itemID, int wakuIdx) => true;

    // Effects

    /// <summary>A piece's row in the tables of gear; -1 for what is none.</summary>
    static int RowOfGear(int item) => item is >= ItemNumbers.Weapons and < ItemNumbers.Materials ? item - ItemNumbers.Weapons : -1;

    /// <summary>The piece in a slot as its effects count: those of the orbs are style 0's always.</summary>
    int GetGearWithEffect(GameLib app, int chr, int slot, int style) => GetNowUseSoubiID(app, chr, slot, slot < GearSlot.Orb ? style : 0);

    /// <summary>An effect's value in one piece; 0 without it.</summary>
    public int GetSoubiKoukaParam(GameLib app, int soubiID, int chk_kouka)
    {
        if (RowOfGear(soubiID) is not (>= 0 and var number))
            return 0;
        var row = GDAT.soubi_kouka_tbl[number];
        for (var i = 0; i + 1 < row.Length; i += 2)
            if (row[i] == chk_kouka)
            {
                app.kouka_hatudou_soubi = (short)soubiID;
                return row[i + 1];
            }
        return 0;
    }

    /// <summary>An effect's value over all that a character wears.</summary>
    int EffectOfGear(GameLib app, int chr, int effect, int style, bool isWithWeapon = true)
    {
        var value = 0;
        for (var slot = isWithWeapon ? GearSlot.Weapon : GearSlot.Armour; slot <= GearSlot.Last; slot++)
            value += GetSoubiKoukaParam(app, GetGearWithEffect(app, chr, slot, style), effect);
        return value;
    }

    /// <summary>An effect's value over all that a party member (-1: the party) wears. Mode 3 also counts who is not in the fight, 5 is
    /// the sum without a look at what only works in pairs; a weapon counts when chkWepNo is 0 or -1.</summary>
    public int soubi_kouka_chk(GameLib app, int idx, int chk_kouka, int mode = 0, int chkWepNo = 0)
    {
        const int WithOthers = 3, Sum = 5;
        var isFight = app.battle_flg || app.battle_end_flg;
        if (isFight && (mode != WithOthers && idx >= FightersOfParty(app) || IsDollAction(app)) || app.getDamagePoisonFlg)
            return 0;
        var value = 0;
        var last = idx >= 0 ? idx : isFight ? tairetu_num_get(app) - 1 : Hensu.PartySlots - 1;
        for (var place = Math.Max(idx, 0); place <= Math.Min(last, Hensu.PartySlots - 1); place++)
            if (GetCharaID(app, place) is var chr && IsPlayable(chr))
                value += EffectOfGear(app, chr, chk_kouka, isFight ? app.btl_now_style_idx[place] : 0, chkWepNo is 0 or -1);
        var partner = chk_kouka switch { GearEffect.Pair1 => GearEffect.Pair2, GearEffect.Pair2 => GearEffect.Pair1, _ => 0 };
        return mode != Sum && partner != 0 && soubi_kouka_chk(app, idx, partner, Sum, -1) == 0 ? 0 : value;
    }

    /// <summary>Attack of a weapon, defence of an armour.</summary>
    public int get_soubi_dat(GameLib app, int item_no)
        => IsWeapon(item_no) ? GDAT.wep_str_tbl[item_no - ItemNumbers.Weapons] : IsArmor(item_no) ? GDAT.amr_def_tbl[item_no - ItemNumbers.Armour] : 0;

    // In battle

    /// <summary>Members of the party who fight, or would.</summary>
    static int FightersOfParty(GameLib app) => app.battle_flg ? app.btl_ply_max - app.btl_ply_kara_num : Occupied(app.scr_hensu.AsSpan(Hensu.Formation, Hensu.PartySlots));

    /// <summary>A place in the battle belongs to the party, not to a doll or an enemy.</summary>
    public bool IsBtlPlayer(GameLib app, int cidx) => cidx < FightersOfParty(app);
    public bool IsDollAction(GameLib app) => app.dollActionFlg || app.dollPreActionFlg;
}
