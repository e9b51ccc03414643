using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Weapons, armour and what is worn.</summary>
public partial class Item
{
    /// <summary>How a character's values change with an item.</summary>
    public readonly record struct SoubiAddStatus(
        int MaxHP, int MaxMP, int Atk, int Def, int Str, int Vit, int Int, int MVit, int Spd, int MAtk, int MDef);

    public string GetBuguName(int buguId, bool isWep, bool soubi = false, int level = 0) => GetName(buguId);

    /// <summary>Attack of a weapon, defence of armour; and against magic.</summary>
    public int GetBuguBaseParam(int buguId, bool isWep, bool soubi = false) => isWep ? gs.GetWeaponBaseATK(app, buguId, 0) : gs.GetArmorBaseDEF(app, buguId, 0);
    public int GetBuguBaseParam2(int buguId, bool isWep, bool soubi = false) => 0;

    // Nothing that can be worn gains levels.
    public int GetBuguParamAdd(int buguId, bool isWep, bool soubi = false, int level = 0) => 0;
    public int GetBuguAddParam(int buguID, int lv) => 0;
    public int GetBuguExp(int mode, int itemID, int buguId, bool isWep, bool isBuy) => 0;

    public bool IsEquipBugu(int buguId, bool isWep) => buguId == WornRow;
    public bool IsBuguLock(int buguId, bool isWep) => false;
    public void ChangeBuguLock(int buguId, bool isWep) { }

    /// <summary>The character who wears a piece; -1 for nobody.</summary>
    public int GetEquipBuguCharaID(int buguId, bool isWep) => buguId == WornRow ? gs.GetShowChara(app) : GetSoubiCharaIDList(buguId).Max();

    /// <summary>In lists of equipment the row of what is worn now.</summary>
    public const int WornRow = 9999;

    /// <summary>A character may wear an item.</summary>
    public bool IsItemEquipment(int itemID, int charaID) => gs.CanSoubiChara(charaID, itemID);

    readonly int[] soubiCharaID = new int[Hensu.PartySlots];

    /// <summary>For each place of the party the character who wears an item, else -1. The next call overwrites the answer.</summary>
    public int[] GetSoubiCharaIDList(int itemId)
    {
        var member = 0;
        for (var place = 0; place < soubiCharaID.Length; place++)
            soubiCharaID[place] = gs.GetCharaID(app, place) is >= 0 and var chr && gs.chr_soubi_chk(app, member++, itemId, 0) > 0 ? chr : -1;
        return soubiCharaID;
    }

    /// <summary>Puts an item on, into a place of the equipment; <see cref="WornRow"/> as index takes off what is worn.</summary>
    public void SetSoubiChara(int charaID, int ItemID, int index, int pos, int mode = 0) => gs.CharaSoubiSet(app, charaID, ItemID, index, pos, mode);
    public void ResetSoubiChara(int charaID, int pos, int mode = 0) => gs.CharaSoubiReset(app, charaID, pos, mode);

    public SoubiAddStatus GetSoubiAddStatus(int charaID, int itemID, int wepID = -1, int addValue = 0)
        => Changes(gs.GetSoubiAddStatus(app, charaID, itemID, wepID, addValue));

    /// <summary>What a row of a list of equipment would change, with the numbers that <see cref="SetSoubiChara"/> takes. Nobody puts it on.</summary>
    public SoubiAddStatus GetSoubiChange(int charaID, int ItemID, int index, int pos)
        => Changes(gs.GetSoubiChange(app, charaID, pos, pos <= GearSlot.Armour || index == WornRow ? index : ItemID));

    static SoubiAddStatus Changes(gameSystem.StatusData change)
        => new(change.maxHP, change.maxMP, change.ATK, change.DEF, change.STR, change.VIT, change.INT, change.MVIT, change.SPD, change.MAG, change.MDF);

    // Marks in a list of equipment
    bool[] soubiChecks = [];

    public void SetSoubiCheckList(int max) => soubiChecks = new bool[max];
    public void SetSoubiCheck(int index) => soubiChecks[index] ^= true;
    public void SetSoubiCheck(int index, bool active) => soubiChecks[index] = active;
    public bool IsBuguCheck(int index) => soubiChecks[index];
}
