using GDATA;

file static class Upgrades
{
    public const int Most = 9999, Level99 = 98, MostShared = 185;
}

file static class Ring
{
    public const int First = 243, Last = 262;

    /// <summary>In place of an element: all four.</summary>
    public const int AllElements = 9, Elements = 4;
}

/// <summary>Skills that are strengthened, and how far each character has come in each element.</summary>
public partial class gameSystem
{
    // Strengthened skills. Magic and passive skills count for each character; a skill of one's own has one count for all.

    static int UpgradesOf(int chr, int skill) => skill switch
    {
        < 0 or > Upgrades.MostShared => -1,
        >= SkillNumbers.OwnSkills => Hensu.SharedSkillBoosts + skill,
        _ => IsPlayable(chr) ? Hensu.SkillBoosts + SkillNumbers.OwnSkills * chr + skill : -1,
    };

    /// <summary>How often a skill was strengthened.</summary>
    public int SkillKyoukaCountGetChr(GameLib app, int charaID, int skillID) => UpgradesOf(charaID, skillID) is >= 0 and var count ? app.scr_hensu[count] : 0;

    public void SkillKyoukaCountAddChr(GameLib app, int charaID, int skillID, int add)
    {
        if (UpgradesOf(charaID, skillID) is >= 0 and var count)
            app.scr_hensu[count] = (short)Math.Clamp((long)app.scr_hensu[count] + add, 0, Upgrades.Most);
    }

    public void AddSkillLvKyouka(GameLib app, int add, int chr, int skillNo) => SkillKyoukaCountAddChr(app, chr, skillNo, add);

    /// <summary>A skill's level, 1 to 99.</summary>
    public int GetSkillLv(GameLib app, int chr, int skillNo) => Math.Min(SkillKyoukaCountGetChr(app, chr, skillNo), Upgrades.Level99) + 1;
    public int GetSkillLvMax(GameLib app, int chr, int skillNo) => Upgrades.Level99 + 1;

    /// <summary>5 at the highest level, else 0.</summary>
    public int GetSkillGauge(GameLib app, int chr, int skillNo) => GetSkillLv(app, chr, skillNo) >= GetSkillLvMax(app, chr, skillNo) ? 5 : 0;

    /// <summary>Power that the level adds, for the member at a place of the order.</summary>
    public int GetSkillLvAddIryoku(GameLib app, int useIdx, int skillIdx)
    {
        const int ForLevel = 10, AtHighest = 1000;
        var level = GetSkillLv(app, GetCharaID(app, useIdx), skillIdx);
        return level > Upgrades.Level99 ? AtHighest : ForLevel * (level - 1);
    }

    // Items that strengthen skills: there are none
    public int GetSkillKyoukaItemID(int type) => -1;
    public int[] GetSkillKyoukaItemIcon(int type) => [195, 195];
    public string GetSkillKyoukaItemName(GameLib app, int type) => "";
    public int GetSkillKyoukaItemHaveCount(GameLib app, int type) => 0;
    public void AddSkillKyoukaItemHaveCount(GameLib app, int type, int add) { }

    /// <summary>Gives items, or takes them below 0.</summary>
    public void AddItem(GameLib app, int itemID, int amount)
    {
        app.item_chk_cnt = (short)Math.Abs(amount);
        item_chk(app, itemID, amount < 0 ? ItemCheck.Takes : ItemCheck.Gives);
    }

    // Elements. Ranks count from 0 and are shown from 1.

    static int PlaceOfElement(int chr, int element) => 8 * element + chr;

    public int GetCharaSkillLv(GameLib app, int charaID, int typeID)
        => Math.Min((int)app.scr_hensu[Hensu.ElementRank + PlaceOfElement(charaID, typeID)], GDAT.ply_next_skill_lv.Length - 1);
    public int GetSkillZokuRankNum(GameLib app, int charaID, int index) => GetCharaSkillLv(app, charaID, index) + 1;
    public int GetCharaSkillExp(GameLib app, int charaID, int typeID) => app.scr_hensu[Hensu.ElementExperience + PlaceOfElement(charaID, typeID)];

    /// <summary>Experience missing to the next rank; -1 at the last.</summary>
    public int GetSkillZokuRankNextExp(GameLib app, int charaID, int index)
    {
        var rank = GetCharaSkillLv(app, charaID, index);
        return rank >= GDAT.ply_next_skill_lv.Length - 1 ? -1 : GDAT.ply_next_skill_lv[rank] - GetCharaSkillExp(app, charaID, index);
    }

    // Elements that somebody can use: three of his own, and those of a ring up to a rank

    public bool IsChrUseZokusei(GameLib app, int charaID, int zokuIdx) => OwnElements(app, charaID).Contains((short)zokuIdx);

    public bool IsChrUseZokuseiBit(GameLib app, int charaID, int zokuBit)
    {
        foreach (var element in OwnElements(app, charaID))
            if (element >= 0 && 1 << element == zokuBit)
                return true;
        return false;
    }

    static ReadOnlySpan<short> OwnElements(GameLib app, int chr) => IsPlayable(chr) ? app.scr_hensu.AsSpan(Hensu.Elements + 3 * chr, 3) : [];

    /// <summary>The rank up to which a ring opens an element; 0 without it.</summary>
    public int IsChrUseZokuLimitLv(GameLib app, int charaID, int zokuIdx)
    {
        if (RowOfRing(app, charaID) is not (>= 0 and var ring))
            return 0;
        for (var i = 0; i < GDAT.ring_zoku_tbl[ring].Length; i++)
            if (GDAT.ring_zoku_tbl[ring][i] is var element && (element == zokuIdx || element == Ring.AllElements))
                return GDAT.ring_limit_tbl[ring][i];
        return 0;
    }

    int RowOfRing(GameLib app, int chr) => IsPlayable(chr) && app.scr_hensu[Hensu.Accessory + chr] is var ring && IsBoostAce(ring) ? ring - Ring.First : -1;

    /// <summary>Forgets the rings of the party.</summary>
    public void ChrUseZokuTblReset(GameLib app)
    {
        const int Elements = 6;
        for (var place = 0; place < Hensu.PartySlots; place++)
            if (GetCharaID(app, place) is var chr && IsPlayable(chr))
                for (var i = 0; i < Elements; i++)
                    app.chrUseZokuTbl[chr, i] = -1;
    }

    /// <summary>Notes what the rings open as a battle begins.</summary>
    public void SetChrUseZokuTbl(GameLib app)
    {
        ChrUseZokuTblReset(app);
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
        {
            var count = 0;
            if (RowOfRing(app, chr) is >= 0 and var ring)
                for (var i = 0; i < GDAT.ring_zoku_tbl[ring].Length; i++)
                {
                    var element = GDAT.ring_zoku_tbl[ring][i];
                    var (first, end) = element == Ring.AllElements ? (0, Ring.Elements) : (element, element + 1);
                    for (var opened = first; opened < end; opened++, count++)
                        (app.chrUseZokuTbl[chr, count], app.chrUseZokuLimitTbl[chr, count]) = (opened, GDAT.ring_limit_tbl[ring][i]);
                }
            app.chrUseZokuNum[chr] = count;
        }
    }

    public int GetZokuBit(int zokuIdx) => 1 << zokuIdx - 1;

    /// <summary>The lowest element of a mask, from 0; 0 without any.</summary>
    public int GetZokuIdx(int zokuBit) => (zokuBit & 0x3F) == 0 ? 0 : System.Numerics.BitOperations.TrailingZeroCount(zokuBit);
    public bool IsBoostAce(int itemID) => itemID is >= Ring.First and <= Ring.Last;
}
