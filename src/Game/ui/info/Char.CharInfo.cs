using System.Numerics;
using GDATA;
using Valtena.Engine;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Conditions of a fighter, as bits of Status.</summary>
file static class Condition
{
    /// <summary>From these bits on, in the order of the ailments: resists it; suffers from it.</summary>
    public const int Resists = 0, Suffers = 4;

    /// <summary>Ailments that show in the face.</summary>
    public const int InFace = 0x70;

    /// <summary>Effects: the bit, and what brings it in the fighter's three words, each for any of the bits.</summary>
    public static readonly (int Bit, int Flags, int Flags2, int Flags3)[] Effects =
    [
        (8, 0, 0, BtlFlg3.Flinches),
        (9, 0, 0, BtlFlg3.NextDamageUp | BtlFlg3.DamageUp),
        (10, BtlFlg.ReflectsJin, 0, 0),
        (11, 0, 0, BtlFlg3.DamageTakenDown),
        (12, 0, 0, BtlFlg3.Taunts),
        (13, BtlFlg.Protections, BtlFlg2.Protections, BtlFlg3.Protections),
        (14, 0, 0, BtlFlg3.Regenerates),
        (15, BtlFlg.AllDamageUp, 0, 0),
        (16, BtlFlg.Evades, 0, 0),
        (17, 0, BtlFlg2.NoAilments, 0),
        (18, 0, BtlFlg2.AttackDamageUp, 0),
        (19, 0, BtlFlg2.JinDamageUp, 0),
        (20, BtlFlg.Revives, 0, 0),
        (21, 0, BtlFlg2.NoPassives, 0),
    ];
}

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

        public int HP, MP, MaxHP, MaxMP, SP, MaxSP, Level = 1, LevelMax = 1;

        /// <summary>What the character has gained on this level, and what the next one takes; both 0 at the last level.</summary>
        public int Exp, NextExp;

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

        public BaseStatus GetBaseStatus() => new(
            gs.GetCharaMaxHP(app, ChrNo), gs.GetCharaMaxMP(app, ChrNo), gs.GetCharaSTR(app, ChrNo), gs.GetCharaVIT(app, ChrNo),
            gs.GetCharaINT(app, ChrNo), gs.GetCharaMVIT(app, ChrNo), gs.GetCharaSPD(app, ChrNo), gs.GetCharaATK(app, ChrNo), gs.GetCharaDEF(app, ChrNo),
            gs.get_equ_wep_atk(app, ChrNo, GearValue.Piece, 0), gs.get_equ_amr_def(app, ChrNo, GearValue.Piece, 0));

        /// <summary>Battles call it in every frame. Of a slot there are only the bars and the level; gear is read for <see cref="Now"/> alone.</summary>
        public void Refresh(int mode, int save_no, bool isLoad)
        {
            ReadValues();
            ReadElements();
            if (mode >= OfSlot && (uint)save_no < (uint)app.sav_tmp_dat.Length)
                ReadSlot(save_no);
            else if (mode != OfBattle && (app.battle_flg || app.battle_end_flg))
                ReadFighter(gs.tairetu_idx_get(app, ChrNo, 0, 0));
            if (mode == Now && !isLoad)
                ReadGear();
        }

        void ReadValues()
        {
            const int LastLevel = 98;
            var values = app.scr_hensu;
            Name = Bridge.Instance.GetCharName(ChrNo);
            (HP, MaxHP) = (gs.chr_para_get(app, ChrNo, ParaValue.Hp), gs.GetCharaMaxHP(app, ChrNo));
            (MP, MaxMP) = (gs.chr_para_get(app, ChrNo, ParaValue.Mp), gs.GetCharaMaxMP(app, ChrNo));
            (SP, MaxSP) = (values[Hensu.Charge + ChrNo], gameSystem.MostCharge);
            int level = values[Hensu.Level + ChrNo];
            (Level, LevelMax) = (level + 1, LastLevel + 1);
            NextExp = level < LastLevel ? gs.GetNextExp(app, level) : 0;
            Exp = level < LastLevel ? NextExp - gameSystem.sint_get(app, values, Hensu.Experience + 2 * ChrNo) : 0;
            (Atk, Def) = (gs.GetCharaATK(app, ChrNo), gs.GetCharaDEF(app, ChrNo));
            (Str, Vit, Int) = (gs.GetCharaSTR(app, ChrNo), gs.GetCharaVIT(app, ChrNo), gs.GetCharaINT(app, ChrNo));
            (MVit, Spd) = (gs.GetCharaMVIT(app, ChrNo), gs.GetCharaSPD(app, ChrNo));
            Status = Status2 = 0;
            Array.Clear(Status_value);
            Array.Clear(Status2_value);
        }

        void ReadElements()
        {
            Zoku = 1 << GDAT.init_ply_data[ChrNo][1];
            for (var element = 0; element < Zoku_value.Length; element++)
            {
                var (rank, limit) = (gs.GetSkillZokuRankNum(app, ChrNo, element), gs.IsChrUseZokuLimitLv(app, ChrNo, element));
                (Zoku_value[element], Zoku_limit[element]) = (rank, limit);
                Zoku_next[element] = rank >= limit ? 0 : Math.Max(gs.GetSkillZokuRankNextExp(app, ChrNo, element), 0);
            }
        }

        /// <summary>Whoever is not in the slot's party looks like its first member.</summary>
        void ReadSlot(int slot)
        {
            var row = app.sav_tmp_dat[slot];
            var place = Math.Max(row.AsSpan(SlotRow.Formation, MEMBER_MAX).IndexOf((short)ChrNo), 0);
            Name = app.sav_tmp_dat_name[slot][ChrNo] ?? "";
            Level = row[SlotRow.Level + place] + 1;
            HP = gameSystem.sint_get2(app, row, SlotRow.Hp + place, SlotRow.HpHigh + place);
            MaxHP = gameSystem.sint_get2(app, row, SlotRow.MaxHp + place, SlotRow.MaxHpHigh + place);
            (MP, MaxMP, SP) = (row[SlotRow.Mp + place], row[SlotRow.MaxMp + place], row[SlotRow.Charge + place]);
        }

        /// <param name="fighter">-1 for a character who does not fight.</param>
        void ReadFighter(int fighter)
        {
            if (fighter < 0)
            {
                HP = MaxHP = MP = MaxMP = SP = MaxSP = 0;
                return;
            }
            (HP, MaxHP) = (app.btl_chr_hp_write[fighter], app.btl_chr_hp_max[fighter]);
            (MP, MaxMP, SP) = (app.btl_chr_sp_write[fighter], app.btl_chr_sp_max[fighter], app.btl_chr_bp_write[fighter]);
            ReadConditions(fighter);
            ReadChanges(fighter);
        }

        void ReadConditions(int fighter)
        {
            var stat = app.btl_chr_stat[fighter];
            var (flags, flags2, flags3) = (app.btl_chr_flg[fighter], app.btl_chr_flg2[fighter], app.btl_chr_flg3[fighter]);
            for (var ailment = 0; ailment < GDAT.stat_draw_list.Length; ailment++)
                if ((stat & GDAT.stat_draw_list[ailment]) != 0)
                {
                    Status |= 1 << Condition.Suffers + ailment;
                    Status_value[ailment] = gs.GetBtlRemainingStatusCounter(app, fighter, GDAT.sta_ijyou_tim_flg_tbl[ailment]);
                }
                else if ((flags3 & GDAT.all_taisei_list[ailment]) != 0)
                    Status |= 1 << Condition.Resists + ailment;
            foreach (var effect in Condition.Effects)
                if ((flags & effect.Flags | flags2 & effect.Flags2 | flags3 & effect.Flags3) != 0)
                    Status |= 1 << effect.Bit;
        }

        void ReadChanges(int fighter)
        {
            var stat = app.btl_chr_stat[fighter];
            for (var kind = 0; kind < Status2_value.Length; kind++)
            {
                var isLowered = (stat & GDAT.stat_down_flg_list[kind]) != 0;
                if (!isLowered && (stat & GDAT.stat_up_flg_list[kind]) == 0)
                    continue;
                Status2 |= 1 << (isLowered ? gs.stat_down_list : gs.stat_up_list)[kind];
                Status2_value[kind] = gs.GetBtlStatUpdownRank(app, fighter, GDAT.stat_get_tbl[kind]);
            }
        }

        void ReadGear()
        {
            const int Armour = 3, Accessory = 4;
            (EquipWep, EquipArm) = (gs.GetCharaWeaponID(app, ChrNo), gs.GetCharaArmorID(app, ChrNo));
            (EquipAce, EquipAce2) = (gs.GetCharaAce(app, ChrNo, GearSlot.Accessory, 0), gs.GetCharaAce(app, ChrNo, GearSlot.Accessory2, 0));
            (EquipWepAtk, EquipArmDef) = (gs.GetItemATK(app, EquipWep), gs.GetItemDEF(app, EquipArm));
            EquipWepLvMax = EquipArmLvMax = gs.GetSoubiLvMax(app);
            (EquipWepName, EquipArmName, EquipAceName, EquipAce2Name) = (NameOf(EquipWep), NameOf(EquipArm), NameOf(EquipAce), NameOf(EquipAce2));
            // Bare hands show the kind of weapon that the character uses.
            EquipWepIcon = Bridge.Sprite.GetSys00(gs.get_item_icon(app, EquipWep < 0 ? gs.chr_wep_start_no[ChrNo] : EquipWep));
            EquipArmIcon = Bridge.Sprite.GetSys00(Armour);
            EquipAceIcon = EquipAce2Icon = Bridge.Sprite.GetSys00(Accessory);
        }

        static string NameOf(int item) => item < 0 ? NothingWorn : gs.GetItemName(app, item);

        /// <summary>Puts on the best that there is, on the whole party if wanted.</summary>
        public void SetSaikyouSoubi(int chrID, bool allFlg) => gs.SetSaikyouSoubi(app, chrID, allFlg);

        /// <summary>Captions and values by turns; and the title.</summary>
        public string[] GetStatusPersonalDataText(int chrID) => gs.GetStatusPersonalDataText(app, chrID);
        public string GetStatusCatchPhraseText(int chrID) => gs.GetStatusCatchPhraseText(app, chrID);

        /// <summary>The number of the element. Who has none of his own shows the one in which he can rise highest.</summary>
        public int GetCharaTopZokuIdx()
        {
            if (int.IsPow2(Zoku) && Zoku < 1 << 6)
                return BitOperations.TrailingZeroCount(Zoku);
            var best = 0;
            for (var element = 1; element < Zoku_limit.Length; element++)
                if (Zoku_limit[element] > Zoku_limit[best])
                    best = element;
            return best;
        }

        /// <summary>A condition that shows in the face.</summary>
        public bool IsCharaJyoutaiIjyou() => (Status & Condition.InFace) != 0;
    }
}
