/// <summary>What each character wears, in three styles. Slots: 0 weapon, 1 armour, 2 and 3 accessories, 4 to 6 orbs.</summary>
public partial class gameSystem
{
    // Variables of the slots

    public int GetSoubiIdxHensu(GameLib app, int chr, int soubiType, int styleIdx) => 0; // later: the variable of a slot
    public int GetSoubiParamHensu(GameLib app, int chr, int soubiType, int styleIdx, int isNonSoubiChk)
        => 0; // later: the variable of what belongs to a slot's piece

    // What is worn

    /// <summary>The item in a slot; where a style has none, that of style 0; negative without any.</summary>
    public int GetNowUseSoubiID(GameLib app, int chr, int soubiType, int styleIdx) => -1; // later: reads the slot
    public int GetCharaWeaponID(GameLib app, int charaID, int styleID = 0) => -1; // later: the weapon
    public int GetCharaArmorID(GameLib app, int charaID, int styleID = 0) => -1; // later: the armour
    public int GetCharaWeaponSoubiID(GameLib app, int chr, int style) => -1; // later: number of the worn piece
    public int GetCharaArmorSoubiID(GameLib app, int chr, int style) => -1; // later: number of the worn piece
    public int GetCharaHelmSoubiID(GameLib app, int chr) => -1; // later: number of the worn piece
    public int GetCharaWeaponParamIdx(GameLib app, int chr, int style) => 0; // later: what belongs to the weapon
    public int GetCharaArmorParamIdx(GameLib app, int chr, int style) => 0; // later: what belongs to the armour
    public int GetCharaHelmParamIdx(GameLib app, int chr) => 0; // later: what belongs to the helmet
    public int GetCharaHelmItemID(GameLib app, int chr) => -1; // later: the helmet
    public int GetCharaWeaponItemID(GameLib app, int chr, int style) => -1; // later: as the slot holds it
    public int GetCharaArmorItemID(GameLib app, int chr, int style) => -1; // later: as the slot holds it
    public int GetCharaAce(GameLib app, int chr, int soubiType, int style) => -1; // later: the item in a slot
    public int GetCharaMagyoku(GameLib app, int chr, int aceMode, int styleID) => -1; // later: the item in a slot
    public void SetCharaAce(GameLib app, int chr, int itemID) { } // later: puts an accessory into the slot and does nothing else

    /// <summary>How many slots of a party member hold an item.</summary>
    public int chr_soubi_chk(GameLib app, int idx, int item_no, int styleIdx) => 0; // later: compares the slots of the item's kind
    public int all_chr_soubi_chk(GameLib app, int item_no, int styleIdx) => 0; // later: the same of the whole party

    // Who may wear it
    public bool CanSoubiItem(int chr, int itemID) => false; // later: reads the item's mask
    public int GetWeaponCharaID(int itemID) => -1; // later: the first who may
    public bool CanAceSoubiTwo(GameLib app, int chr, int itemID, int wakuIdx) => true; // later: whether it goes with the other accessory

    // Effects

    /// <summary>An effect's value in one piece; 0 without it.</summary>
    public int GetSoubiKoukaParam(GameLib app, int soubiID, int chk_kouka) => 0; // later: reads the item's pairs

    /// <summary>An effect's value over all that a party member (-1: the party) wears. Mode 1 only asks whether there is any, 3 also
    /// counts who is not in the fight, 5 is the raw sum; a weapon counts when chkWepNo is 0 or -1.</summary>
    public int soubi_kouka_chk(GameLib app, int idx, int chk_kouka, int mode = 0, int chkWepNo = 0) => 0; // later: adds them up
    public int get_soubi_dat(GameLib app, int item_no) => 0; // later: attack of a weapon, defence of an armour

    // In battle

    /// <summary>A place in the battle belongs to the party, not to a doll or an enemy.</summary>
    public bool IsBtlPlayer(GameLib app, int cidx) => false; // later: compares it with the number of fighters
    public bool IsDollAction(GameLib app) => app.dollActionFlg || app.dollPreActionFlg;
}
