using Valtena.Engine;

namespace RoREZ.Info;

public sealed partial class Char
{
    /// <summary>A character's values, as they were at the last <see cref="Refresh"/>: the one place that fills them.</summary>
    public sealed class CharInfo
    {
        public CharInfo(int chrNo, int mode, int save_no, bool isLoad)
        {
            ChrNo = chrNo;
            Refresh(mode, save_no, isLoad);
        }

        public int ChrNo { get; }

        public string Name { get; private set; } = "";

        public int HP, MP, MaxHP, MaxMP, SP, MaxSP, Level = 1, LevelMax = 1, Exp, NextExp;

        public int Atk, Def, Str, Vit, Int, MVit, Spd, MAtk, MDef;

        /// <summary>Conditions as bits, the turns left of each; values that are raised or lowered as bits, and by how much.</summary>
        public int Status, Status2;
        public readonly int[] Status_value = new int[11], Status2_value = new int[5];

        /// <summary>The element as a bit. For each of four elements the rank, what is missing to the next one, and the highest one.</summary>
        public int Zoku;
        public readonly int[] Zoku_value = new int[4], Zoku_next = new int[4], Zoku_limit = new int[4];

        /// <summary>What the character wears; -1 for nothing, and then the name says so.</summary>
        public int EquipWep = -1, EquipArm = -1, EquipAce = -1, EquipAce2 = -1;
        public string EquipWepName = "", EquipArmName = "", EquipAceName = "", EquipAce2Name = "";
        public Sprite? EquipWepIcon, EquipArmIcon, EquipAceIcon, EquipAce2Icon;
        public int EquipWepAtk, EquipWepMAtk, EquipArmDef, EquipArmMDef;

        // Nothing that is worn gains levels.
        public int EquipWepAtkAdd, EquipWepLv, EquipWepLvMax, EquipWepExp, EquipWepExpMax,
            EquipArmDefAdd, EquipArmLv, EquipArmLvMax, EquipArmExp, EquipArmExpMax;

        /// <summary>Values without what a battle changes.</summary>
        public readonly record struct BaseStatus(
            int MaxHP, int MaxMP, int Str, int Vit, int Int, int MVit, int Spd, int Atk, int Def, int WeaponAtk, int ArmourDef);

        public BaseStatus GetBaseStatus() => default; // later: asks the rules

        public void Refresh(int mode, int save_no, bool isLoad) { } // later: reads the game, the battle or the slot

        /// <summary>Puts on the best that there is, on the whole party if wanted.</summary>
        public void SetSaikyouSoubi(int chrID, bool allFlg) => InfoCore.gs.SetSaikyouSoubi(InfoCore.app, chrID, allFlg);

        /// <summary>Captions and values by turns; and the title.</summary>
        public string[] GetStatusPersonalDataText(int chrID) => InfoCore.gs.GetStatusPersonalDataText(InfoCore.app, chrID);
        public string GetStatusCatchPhraseText(int chrID) => InfoCore.gs.GetStatusCatchPhraseText(InfoCore.app, chrID);

        /// <summary>The number of the element; 0 when there is not just one.</summary>
        public int GetCharaTopZokuIdx() => int.IsPow2(Zoku) && Zoku < 1 << 6 ? int.TrailingZeroCount(Zoku) : 0;

        /// <summary>A condition that shows in the face.</summary>
        public bool IsCharaJyoutaiIjyou() => (Status & 0x70) != 0;
    }
}
