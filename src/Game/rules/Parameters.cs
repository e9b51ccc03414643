using GDATA;

/// <summary>
/// A parameter is made of three parts, each saved in a variable a character: what the level gives, what was gained for good,
/// and what gear and passive skills add. Of the hit points' number the high half lies apart.
/// </summary>
file readonly record struct ParameterPart(int[] Variables, int MaxHpHigh)
{
    public static readonly ParameterPart
        Level = new(GDAT.stat_idx, Hensu.MaxHpHigh), Gained = new(GDAT.add_stat_idx, Hensu.MaxHpAddedHigh),
        Gear = new(GDAT.add_stat2_idx, Hensu.MaxHpAdded2High);

    public int Get(gameSystem.GameLib app, int chr, int idx) => idx == Para.MaxHp
        ? gameSystem.sint_get2(app, app.scr_hensu, Variables[idx] + chr, MaxHpHigh + chr)
        : app.scr_hensu[Variables[idx] + chr];

    public void Set(gameSystem.GameLib app, int chr, int idx, int value)
    {
        if (idx == Para.MaxHp)
            gameSystem.sint_set2(app, app.scr_hensu, Variables[idx] + chr, MaxHpHigh + chr, value);
        else
            app.scr_hensu[Variables[idx] + chr] = (short)value;
    }
}

/// <summary>What can be asked of get_stat.</summary>
file static class StatOf
{
    public const int Total = 0, Grown = 1, Own = 2;
}

/// <summary>What the six characters can do: levels, hit and magic points, the five fighting parameters, charge.</summary>
public partial class gameSystem
{
    /// <summary>What worn gear adds to each parameter, as <see cref="stat_add_set(GameLib, int, int[], int[], int[], int)"/> gathers it.</summary>
    readonly int[] gearPercent = new int[9], gearPoints = new int[9], gearPieces = new int[9];

    static bool IsPlayable(int chr) => (uint)chr < Hensu.PartySlots;

    // Growth. Levels count from 0: stored level 0 is shown as 1.

    /// <summary>A character's share of the common growth, in percent.</summary>
    public int GetChrLvUpPara(GameLib app, int idx, int chr, int lv, int styleIdx) => GDAT.lvup_par_tbl[chr][idx];

    public int lv_base_data_get(GameLib app, int idx, int chr, int lv, int styleIdx)
    {
        var last = GDAT.stat_tbl.Length - 1;
        var beyond = Math.Max(lv - last, 0) * GDAT.chr_lv100_parameter[Math.Min(idx, 2)];
        return GDAT.chr_stat_hosei[chr][idx]
            + GetChrLvUpPara(app, idx, chr, lv, styleIdx) * GDAT.stat_tbl[Math.Clamp(lv, 0, last)][idx] / 100 + beyond;
    }

    /// <summary>Experience from a level to the next; 0 at the last.</summary>
    public int GetNextExp(GameLib app, int lv) => lv >= 0 && lv < GDAT.ply_next_lv.Length - 1 ? GDAT.ply_next_lv[lv] : 0;

    /// <summary>New parameters after a change of level, with full hit points.</summary>
    /// <param name="exp_flg">The experience that the next level takes: 0 is added to what is missing, 2 takes its place.</param>
    public void lvup_dat_set(GameLib app, int chr, int exp_flg, int styleIdx, int isNonHpMpReset)
    {
        const int Adds = 0, Sets = 2;
        if (!IsPlayable(chr))
            return;
        var level = app.scr_hensu[Hensu.Level + chr];
        for (var idx = isNonHpMpReset != 0 ? Para.Str : Para.MaxHp; idx < Para.Count; idx++)
        {
            ParameterPart.Level.Set(app, chr, idx, lv_base_data_get(app, idx, chr, level, styleIdx));
            stat_add_set(app, chr, idx, 0, 1, styleIdx);
        }
        if (isNonHpMpReset != 0)
            return;
        var next = GetNextExp(app, level);
        if (exp_flg == Sets || exp_flg == Adds)
            sint_set(app, app.scr_hensu, Hensu.Experience + 2 * chr,
                next + (exp_flg == Adds ? sint_get(app, app.scr_hensu, Hensu.Experience + 2 * chr) : 0));
    }

    // What is added to the bases

    /// <summary>Changes what a character has gained for good: by an amount (1) or to it (0). Other modes take the level's part anew.</summary>
    public void stat_add_set(GameLib app, int chr, int idx, int num, int mode, int styleIdx)
    {
        const int Sets = 0, Adds = 1;
        if (!IsPlayable(chr) || (uint)idx >= Para.Count)
            return;
        if (mode == Adds)
        {
            ParameterPart.Gained.Set(app, chr, idx, ParameterPart.Gained.Get(app, chr, idx) + num);
            HoldToLimit(StatOf.Own);
            all_stat_add(app, chr, 0, styleIdx);
        }
        else if (mode == Sets)
            ParameterPart.Gained.Set(app, chr, idx, num);
        else if (idx >= Para.Str)
            ParameterPart.Level.Set(app, chr, idx, lv_base_data_get(app, idx, chr, app.scr_hensu[Hensu.Level + chr], styleIdx));
        HoldToLimit(StatOf.Total);
        if (idx == Para.MaxHp)
            SetHp(app, chr, Math.Min(GetHp(app, chr), GetCharaMaxHP(app, chr, styleIdx)));
        else if (idx == Para.MaxMp)
            HoldMp(app, chr, styleIdx);

        // The level's part gives way, so that what was gained stays.
        void HoldToLimit(int of)
        {
            var over = get_stat(app, chr, idx, of, styleIdx) - GetAddCharaStatusMax(idx);
            if (over > 0)
                ParameterPart.Level.Set(app, chr, idx, ParameterPart.Level.Get(app, chr, idx) - over);
        }
    }

    /// <summary>Gathers what worn gear and passive skills add: percent, points, and how many pieces give percent.</summary>
    public void stat_add_set(GameLib app, int chr, int[] par, int[] add, int[] parAdd, int styleIdx)
    {
        Array.Clear(par);
        Array.Clear(add);
        Array.Clear(parAdd);
        for (var slot = 0; slot <= GearSlot.Last; slot++)
        {
            if (RowOfGear(GetGearWithEffect(app, chr, slot, styleIdx)) is not (>= 0 and var row))
                continue;
            for (var idx = 0; idx < Para.Count; idx++)
            {
                var percent = GDAT.equ_up_stat_tbl[row][idx];
                par[idx] += percent;
                parAdd[idx] += percent != 0 ? 1 : 0;
            }
        }
        for (var idx = 0; idx < Para.Count; idx++)
        {
            add[idx] = EffectOfGear(app, chr, GearEffect.OfParameter(idx), styleIdx);
            if (add[idx] == 0 && idx >= Para.Str)
                add[idx] = EffectOfGear(app, chr, GearEffect.AllParameters, styleIdx);
            par[idx] = Math.Max(par[idx] + StatusPassiveKoukaExection(app, chr, idx), -100);
        }
    }

    /// <summary>Reckons again what the gear and the passive skills add. With hp_mode 0 the hit points are full afterwards.</summary>
    public void all_stat_add(GameLib app, int chr, int hp_mode, int styleIdx)
    {
        if (!IsPlayable(chr))
            return;
        stat_add_set(app, chr, gearPercent, gearPoints, gearPieces, styleIdx);
        for (var idx = 0; idx < Para.Count; idx++)
        {
            var own = get_stat(app, chr, idx, StatOf.Own, styleIdx);
            var more = ShareOf(own * gearPercent[idx], gearPieces[idx]) + gearPoints[idx];
            ParameterPart.Gear.Set(app, chr, idx, Math.Min(more, GetAddCharaStatusMax(idx) - own));
        }
        app.scr_hensu[Hensu.AttackAdded + chr] = app.scr_hensu[Hensu.DefenceAdded + chr] = 0;
        if (hp_mode == 0)
            CharaResetHPMP(app, chr);

        // Every piece is worth a point at least, once there is one to share.
        static int ShareOf(int product, int pieces) => product > 99 ? Math.Max(product / 100, pieces) : product / 100;
    }

    /// <summary>What passive skills that are set add to a parameter, in percent. The parameter outlives a battle, so what stops them there is no matter here.</summary>
    public int StatusPassiveKoukaExection(GameLib app, int chr, int statusTyp)
    {
        const int Skills = 42;
        if (!IsPlayable(chr) || statusTyp is not (Para.Vit or Para.Spd))
            return 0;
        var percent = 0;
        for (var skill = psklStartTblIdx[chr]; skill < psklStartTblIdx[chr] + Skills; skill++)
        {
            var row = GDAT.skill_data_tbl[skill];
            var more = Gives(row[SkillColumn.Effect]) + Gives(row[SkillColumn.Effect2]);
            if (more != 0 && IsSkillMaster(app, chr, skill) && IsUseExSkill(app, chr, skill))
                percent += more;
        }
        return percent;

        int Gives(int effect) => effect switch
        {
            PassiveEffect.Swift when statusTyp == Para.Spd => 100,
            PassiveEffect.Reckless => -20,
            _ => 0,
        };
    }

    /// <summary>An item can still raise something for the member at a place of the order.</summary>
    public bool IsAllowedToStatusUp(GameLib app, int charaIDX, int itemID)
    {
        var chr = GetCharaID(app, charaIDX);
        if (!IsPlayable(chr))
            return false;
        foreach (var idx in ItemEffect.Raises(GDAT.item_dat_tbl[itemID][2]))
            if (CanRise(app, chr, idx))
                return true;
        return false;
    }

    bool CanRise(GameLib app, int chr, int idx) => get_stat(app, chr, idx, StatOf.Own, 0) < GetAddCharaStatusMax(idx);

    /// <summary>The most that a parameter can be.</summary>
    public int GetAddCharaStatusMax(int statusMode) => statusMode == Para.MaxHp ? 9999 : 999;

    /// <summary>Raises a parameter for good, and what is left of hit or magic points with it.</summary>
    public void AddCharaBaceStatus(GameLib app, int charaID, int statusMode, int addValue)
    {
        if (!IsPlayable(charaID) || (uint)statusMode >= Para.Count || !CanRise(app, charaID, statusMode))
            return;
        var before = GetCharaMaxMP(app, charaID);
        stat_add_set(app, charaID, statusMode, addValue, 1, 0); // hit points are full after it
        if (statusMode != Para.MaxMp)
            return;
        app.scr_hensu[Hensu.Mp + charaID] += (short)(GetCharaMaxMP(app, charaID) - before);
        HoldMp(app, charaID, 0);
    }

    // Values

    /// <summary>Total (0), base at this level (1) or stored base (2), both with what was gained for good. Without a limit.</summary>
    public int get_stat(GameLib app, int chr, int idx, int mode, int styleIdx)
    {
        var gained = ParameterPart.Gained.Get(app, chr, idx);
        return mode switch
        {
            StatOf.Grown => gained + lv_base_data_get(app, idx, chr, app.scr_hensu[Hensu.Level + chr], styleIdx),
            StatOf.Own => gained + ParameterPart.Level.Get(app, chr, idx),
            _ => gained + ParameterPart.Level.Get(app, chr, idx) + ParameterPart.Gear.Get(app, chr, idx),
        };
    }

    /// <summary>A parameter as it counts, within its limit, by <see cref="Para"/> (2 to 6) or <see cref="ParaValue"/>. 0 for whoever is not of the six.</summary>
    public int chr_para_get(GameLib app, int chr, int mode, int styleIdx = 0)
    {
        const int Most = 999, MostHp = 9999;
        if (!IsPlayable(chr))
            return 0;
        return mode switch
        {
            ParaValue.ArmedStr => Math.Min(Total(Para.Str) + get_equ_wep_atk(app, chr, GearValue.Piece, styleIdx), Most),
            ParaValue.ArmouredVit => Math.Min(IsArmor(GetNowUseSoubiID(app, chr, GearSlot.Armour, styleIdx))
                ? get_equ_amr_def(app, chr, GearValue.Piece, styleIdx) : Total(Para.Vit), Most),
            >= Para.Str and <= Para.Spd => Math.Min(Total(mode), Most),
            ParaValue.Hp => Math.Min(GetHp(app, chr), MostHp),
            ParaValue.Mp => Math.Min((int)app.scr_hensu[Hensu.Mp + chr], Most),
            ParaValue.MaxHp => Math.Min(Total(Para.MaxHp), MostHp),
            ParaValue.MaxMp => Math.Min(Total(Para.MaxMp), Most),
            ParaValue.Attack => Math.Min(Total(Para.Str) + app.scr_hensu[Hensu.AttackAdded + chr], Most),
            ParaValue.Defence => Math.Min(Total(Para.Vit) + app.scr_hensu[Hensu.DefenceAdded + chr], Most),
            _ => 0,
        };

        int Total(int idx) => get_stat(app, chr, idx, StatOf.Total, styleIdx);
    }

    public int GetCharaMaxHP(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, ParaValue.MaxHp, styleIdx);
    public int GetCharaMaxMP(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, ParaValue.MaxMp, styleIdx);
    public int GetCharaSTR(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, Para.Str, styleIdx);
    public int GetCharaVIT(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, Para.Vit, styleIdx);
    public int GetCharaINT(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, Para.Int, styleIdx);
    public int GetCharaMVIT(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, Para.Mvit, styleIdx);
    public int GetCharaSPD(GameLib app, int chr, int styleIdx = 0) => chr_para_get(app, chr, Para.Spd, styleIdx);
    public int GetCharaATK(GameLib app, int chr, int styleIdx = 0) => get_equ_wep_atk(app, chr, GearValue.WithOwn, styleIdx);
    public int GetCharaDEF(GameLib app, int chr, int styleIdx = 0) => get_equ_amr_def(app, chr, GearValue.WithOwn, styleIdx);

    /// <summary>All of them at once.</summary>
    public StatusData GetCharaStatusData(GameLib app, int charaID, int shop_mode) => new()
    {
        maxHP = GetCharaMaxHP(app, charaID),
        maxMP = GetCharaMaxMP(app, charaID),
        STR = GetCharaSTR(app, charaID),
        VIT = GetCharaVIT(app, charaID),
        INT = GetCharaINT(app, charaID),
        MVIT = GetCharaMVIT(app, charaID),
        SPD = GetCharaSPD(app, charaID),
        ATK = GetCharaATK(app, charaID),
        DEF = GetCharaDEF(app, charaID),
    };

    /// <summary>Full hit points; magic points within the maximum.</summary>
    public void CharaResetHPMP(GameLib app, int charaID)
    {
        SetHp(app, charaID, GetCharaMaxHP(app, charaID));
        HoldMp(app, charaID, 0);
    }

    static int GetHp(GameLib app, int chr) => sint_get2(app, app.scr_hensu, Hensu.Hp + chr, Hensu.HpHigh + chr);

    static void SetHp(GameLib app, int chr, int hp) => sint_set2(app, app.scr_hensu, Hensu.Hp + chr, Hensu.HpHigh + chr, hp);

    void HoldMp(GameLib app, int chr, int styleIdx)
    {
        ref var mp = ref app.scr_hensu[Hensu.Mp + chr];
        mp = (short)Math.Min(mp, GetCharaMaxMP(app, chr, styleIdx));
    }

    // Charge and skill gauge

    /// <summary>Of the charge that a character's own skills take.</summary>
    public const int MostCharge = 10;

    /// <summary>Adds to the charge that a character's own skills take.</summary>
    public void ChrSpAdd(GameLib app, int chr, int num)
    {
        if (IsPlayable(chr))
            app.scr_hensu[Hensu.Charge + chr] = (short)Math.Clamp(app.scr_hensu[Hensu.Charge + chr] + num, 0, MostCharge);
    }

    /// <summary>Adds to the skill gauge, more so with gear that fills it faster.</summary>
    public void ChrSpSub(GameLib app, int chr, int num)
    {
        if (!IsPlayable(chr))
            return;
        if (num > 0)
            num += num * soubi_kouka_chk(app, hen_tairetu_idx_get(app, chr, 0, 0), GearEffect.SkillGauge, 0, -1) / 100;
        app.scr_hensu[Hensu.SkillGauge + chr] = (short)Math.Clamp(app.scr_hensu[Hensu.SkillGauge + chr] + num, 0, GetBSkllGaugeMax());
    }

    public int MaxApGet() => 100;
    public int GetBSkllGaugeMax() => 100;
    public int LowHoseiGet(int num, int lowMax) => num > 0 && num < lowMax ? lowMax : num;
}
