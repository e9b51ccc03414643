/// <summary>Skills that are strengthened, and how far each character has come in each element.</summary>
public partial class gameSystem
{
    // Strengthened skills

    public int SkillKyoukaCountGetChr(GameLib app, int charaID, int skillID) => 0; // later: how often it was strengthened
    public void SkillKyoukaCountAddChr(GameLib app, int charaID, int skillID, int add) { } // later: strengthens it
    public void AddSkillLvKyouka(GameLib app, int add, int chr, int skillNo) => SkillKyoukaCountAddChr(app, chr, skillNo, add);
    public int GetSkillLv(GameLib app, int chr, int skillNo) => 1; // later: its level
    public int GetSkillLvMax(GameLib app, int chr, int skillNo) => 99;
    public int GetSkillGauge(GameLib app, int chr, int skillNo) => 0; // later: 5 at the highest level
    public int GetSkillLvAddIryoku(GameLib app, int useIdx, int skillIdx) => 0; // later: power that the level adds

    // Items that strengthen skills: there are none
    public int GetSkillKyoukaItemID(int type) => -1;
    public int[] GetSkillKyoukaItemIcon(int type) => [195, 195];
    public string GetSkillKyoukaItemName(GameLib app, int type) => "";
    public int GetSkillKyoukaItemHaveCount(GameLib app, int type) => 0;
    public void AddSkillKyoukaItemHaveCount(GameLib app, int type, int add) { }

    /// <summary>Gives items, or takes them below 0.</summary>
    public void AddItem(GameLib app, int itemID, int amount) { } // later: through item_chk

    // Elements
    public int GetCharaSkillLv(GameLib app, int charaID, int typeID) => 0; // later: the rank, from 0
    public int GetSkillZokuRankNum(GameLib app, int charaID, int index) => GetCharaSkillLv(app, charaID, index) + 1;
    public int GetCharaSkillExp(GameLib app, int charaID, int typeID) => 0; // later: the experience
    public int GetSkillZokuRankNextExp(GameLib app, int charaID, int index) => -1; // later: what is missing to the next rank

    // Elements that somebody can use: three of his own, and those of a ring up to a rank
    public bool IsChrUseZokusei(GameLib app, int charaID, int zokuIdx) => false; // later: one of his own
    public bool IsChrUseZokuseiBit(GameLib app, int charaID, int zokuBit) => false; // later: one of his own
    public int IsChrUseZokuLimitLv(GameLib app, int charaID, int zokuIdx) => 0; // later: the ring's rank
    public void ChrUseZokuTblReset(GameLib app) { } // later: forgets the rings
    public void SetChrUseZokuTbl(GameLib app) { } // later: looks at the rings when a battle begins
    public int GetZokuBit(int zokuIdx) => 1 << zokuIdx - 1;
    public int GetZokuIdx(int zokuBit) => 0; // later: the lowest element of a mask
    public bool IsBoostAce(int itemID) => itemID is >= 243 and <= 262;
}
