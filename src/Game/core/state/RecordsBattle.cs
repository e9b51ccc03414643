public partial class gameSystem
{
    /// <summary>One entry of the battle's action queue.</summary>
    public class ActQueData(int chrIdx, int stat, int skillID, int targetIdx, int targetArea)
    {
        public int CharaIdx { get; set; } = chrIdx;
        public int useSkillID { get; set; } = skillID;
        public int TargetIdx { get; set; } = targetIdx;
        public int TargetArea { get; set; } = targetArea;

        public bool isActOne { get; set; } = (stat & 1) != 0;
        public bool isActTwo { get; set; } = (stat & 2) != 0;
        public bool isInterrupt { get; set; } = (stat & 4) != 0;
        public bool isReAction { get; set; } = (stat & 8) != 0;
        public bool isReUseSkill { get; set; } = (stat & 4096) != 0;
        public bool isUseSkill { get; set; } = (stat & 16) != 0;
        public bool isShouhiZero { get; set; } = (stat & 128) != 0;
        public bool isCounter { get; set; } = (stat & 32) != 0;
        public bool isDefense { get; set; } = (stat & 64) != 0;
        public bool isAttack { get; set; } = (stat & 256) != 0;
        public bool isNonTurn { get; set; } = (stat & 512) != 0;
        public bool isTurnAddEnd { get; set; }
        public bool isTurnEnd { get; set; } = (stat & 1024) != 0;
        public bool isTurnInit { get; set; } = (stat & 2048) != 0;
    }

    /// <summary>The parameters of a character.</summary>
    public struct StatusData
    {
        public int maxHP, maxMP, STR, VIT, INT, MVIT, SPD, ATK, DEF, MAG, MDF;

        /// <summary>From a row of 7 values, or of 11 with attack, defence, magic and magic defence.</summary>
        public StatusData(int[] row)
        {
            (maxHP, maxMP, STR, VIT, INT, MVIT, SPD) = (row[0], row[1], row[2], row[3], row[4], row[5], row[6]);
            if (row.Length > 7)
                (ATK, DEF, MAG, MDF) = (row[7], row[8], row[9], row[10]);
        }

        /// <summary>The difference that a change of equipment makes.</summary>
        public static StatusData operator -(StatusData a, StatusData b) => new()
        {
            maxHP = a.maxHP - b.maxHP,
            maxMP = a.maxMP - b.maxMP,
            STR = a.STR - b.STR,
            VIT = a.VIT - b.VIT,
            INT = a.INT - b.INT,
            MVIT = a.MVIT - b.MVIT,
            SPD = a.SPD - b.SPD,
            ATK = a.ATK - b.ATK,
            DEF = a.DEF - b.DEF,
            MAG = a.MAG - b.MAG,
            MDF = a.MDF - b.MDF,
        };
    }

    public struct ChrParamData(int atk, int def, int mnd, int mvit, int spd, int hp, int hp_max, int ep, int ep_max)
    {
        public int atk = atk, def = def, mnd = mnd, mvit = mvit, spd = spd, hp = hp, hp_max = hp_max, ep = ep, ep_max = ep_max;
    }

    /// <summary>One animation request of a 3D object in battle.</summary>
    public class ObjAniReq
    {
        public int obj_idx, mode, wait;
        public float fade_time;
        public string? ani_name;
    }
}
