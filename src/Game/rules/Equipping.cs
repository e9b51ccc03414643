/// <summary>Putting gear on and off, the strongest gear, and what attack and defence come to.</summary>
public partial class gameSystem
{
    // Putting on and off

    /// <summary>The one place that changes a slot (mode).</summary>
    public void item_soubi_sub(
        GameLib app, int mode, int item_no, int soubi_chr, int ini_soubi, int hp_mode, int list_mode, int wepListIdx,
        int styleIdx) { } // later: changes slot, stock and parameters

    /// <summary>Puts a piece on and remembers the old one. In mode 1 only to see how it would be: the stock stays.</summary>
    public void CharaSoubiSet(
        GameLib app, int charaID, int ItemID, int index, int pos, int mode) { } // later: item_soubi_sub for the screens
    public void CharaSoubiReset(GameLib app, int charaID, int pos, int mode) { } // later: puts the remembered piece on again
    public void SetSaikyouSoubi(GameLib app, int chrID, bool allFlg) { } // later: the strongest weapon and armour, for one or for all
    public void saikyou_soubi_set(GameLib app, int chr, int mode) { } // later: the strongest weapon and armour
    public void soubi_list_set_sub(GameLib app, int soubi_chr, int mode) { } // later: held items that fit a slot

    /// <summary>What would change if a character wore an item.</summary>
    public StatusData GetSoubiAddStatus(GameLib app, int chr, int itemID, int listID, int addValue)
        => default; // later: tries it on and compares

    // Attack and defence. Mode 0: with the character's own; 2: 0; others: the piece alone.
    public int get_equ_wep_atk(GameLib app, int chr, int mode, int add_lv, int styleIdx) => get_equ_wep_atk(app, chr, mode, styleIdx);
    public int get_equ_wep_atk(GameLib app, int chr, int mode, int styleIdx) => 0; // later: the worn weapon's attack
    public int get_equ_amr_def(GameLib app, int chr, int mode, int add_lv, int styleIdx) => get_equ_amr_def(app, chr, mode, styleIdx);
    public int get_equ_amr_def(GameLib app, int chr, int mode, int styleIdx) => 0; // later: the worn armour's defence
    public int get_wep_atk(GameLib app, int wep, int param, int mode, int add_lv) => 0; // later: a weapon's attack
    public int get_amr_def(GameLib app, int amr, int param, int mode, int add_lv) => 0; // later: an armour's defence
    public int shop_wep_atk(GameLib app, int wep, int param, int mode, int add_lv) => get_wep_atk(app, wep, param, mode, add_lv);
    public int shop_amr_atk(GameLib app, int amr, int param, int mode, int add_lv) => get_amr_def(app, amr, param, mode, add_lv);
    public int GetKyoukaMax(int itemID) => 0; // later: how far an item can be strengthened
    public int GetCustomMaterialMode(int itemID) => 4; // later: the group of a weapon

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
