using System.Numerics;
using GDATA;

/// <summary>Passive skills of a character.</summary>
file static class Passive
{
    public const int Skills = 42;
}

/// <summary>What skills cost and how long they hold their user, and what passive skills and gear change of it.</summary>
public partial class gameSystem
{
    // idx: a place of the order. Costs

    /// <summary>Magic points or charge that a skill takes; with isMenuChk as the table has it.</summary>
    public int GetSkillShouhi(GameLib app, int idx, int skillID, bool isMenuChk)
    {
        const int Most = 9999, Elements = 6;
        if (app.battle_flg) // its marks stay as they are when it ends
        {
            if (idx >= app.btl_ply_max || IsActQueDataSkillShouhiZero(app) || app.btlEveryActResetFlg[EveryActFlg.SkillIsFree] || app.RanHandouZeroFlg)
                return 0;
            if (app.natk_skill_tuigeki_flg)
            {
                app.natk_skill_tuigeki_flg = false;
                return 0;
            }
        }
        var table = (int)SkillRow(skillID)[SkillColumn.Cost];
        if (isMenuChk)
            return table;

        int Worn(int effect) => soubi_kouka_chk(app, idx, effect);
        var (cost, percent) = (table, Worn(GearEffect.CostsMore));
        if (IsPowSkill(skillID))
            cost -= Worn(GearEffect.ChargeLess) + GetBtlPassiveKouka(app, idx, PassiveEffect.ChargeLess);
        for (var elements = BtlSkillZokuGet(app, idx, skillID) & (1 << Elements) - 1; elements != 0; elements &= elements - 1)
            percent -= Worn(GearEffect.ElementCostsLess + BitOperations.TrailingZeroCount(elements));
        percent -= GetBtlSkillShouhiPassiveKoukaExection(app, idx, PassiveEffect.CostsLess);
        if (isMagicSkill(skillID))
        {
            percent += Worn(GearEffect.MagicCostsMore) + Worn(GearEffect.MagicDearerAndHarder) - Worn(GearEffect.MagicCostsLess) - Worn(GearEffect.MagicCostsLess2)
                + GetBtlJinkeiKoukaValue(app, FormationNumber.AllTogether, FormationEffect.MagicCostsMore, idx);
            cost += cost * percent / 100;
            if (table != 0)
                cost += Worn(GearEffect.MagicPointsMore) + GetBtlSoubiKouka(app, idx, GearEffect.MagicPointsMore2);
            if (cost < 0)
                return 1;
        }
        else
            cost += cost * percent / 100;
        return Math.Clamp(cost, 0, Most);
    }

    /// <summary>The same for a character.</summary>
    public int GetSkillMP(GameLib app, int skillID, int charaID, bool isMenuChk) => GetSkillShouhi(app, hen_tairetu_idx_get(app, charaID, 0, 0), skillID, isMenuChk);

    /// <summary>The action under way costs nothing.</summary>
    public bool IsActQueDataSkillShouhiZero(GameLib app) => app.BtlActionQueDataList is [{ isShouhiZero: true }, ..];

    /// <summary>What passive skills save, in percent.</summary>
    public int GetBtlSkillShouhiPassiveKoukaExection(GameLib app, int chkChrIdx, int chkKoukaFlg)
        => chkKoukaFlg == PassiveEffect.CostsLess ? SumOfPassives(app, chkChrIdx, chkKoukaFlg) : 0;

    /// <summary>What gear adds to the allowance for passive skills.</summary>
    public int UseDefaultCost(GameLib app, int charaId) => soubi_kouka_chk(app, hen_tairetu_idx_get(app, charaId, 0, 0), GearEffect.Allowance);

    /// <summary>What one piece of gear adds to it.</summary>
    public int AllowanceOf(GameLib app, int gear) => GetSoubiKoukaParam(app, gear, GearEffect.Allowance);

    // Time, in percent of a turn

    /// <summary>How long a skill holds its user. What shortens a single wait is used up.</summary>
    public int SkillHandouGet(GameLib app, int use_idx, int skillID, int mode = 0, int rankFlag = 0)
    {
        const int Heavy = 0x8000, Speed = 0x2, Cold = 0x20;
        int wait = SkillRow(skillID)[SkillColumn.Wait], less = 0;
        int Worn(int effect) => soubi_kouka_chk(app, use_idx, effect);
        if (!app.battle_flg || IsBtlPlayer(app, use_idx))
        {
            if (wait > 0 && app.battle_flg && (app.btl_chr_stat[use_idx] & Heavy) != 0)
                wait *= 2;
            var isMagic = IsSkillTypeMagic(skillID);
            less = Worn(GearEffect.WaitsLess) + Worn(isMagic ? GearEffect.WaitsLessAfterMagic : GearEffect.WaitsLessAfterStrikes);
            if (isMagic && wait >= 1)
                wait -= wait * Worn(GearEffect.MagicWaitShare) / 100;
            var elements = SkillRow(skillID)[SkillColumn.Elements];
            if ((elements & Speed) != 0 && Worn(GearEffect.NoWaitOfSpeed) != 0 || (elements & Cold) != 0 && Worn(GearEffect.NoWaitOfElement6) != 0
                || isMagicSkill(skillID) && Worn(GearEffect.NoWaitOfMagic) != 0)
                wait = 0;
        }
        if (!app.battle_flg || use_idx >= app.btl_ply_max)
            return wait - less;
        wait = app.isChargeKouchokuZero || app.isGyousiWaitZero || app.PetShoukanChk ? 0 : wait - GetBtlPassiveKouka(app, use_idx, PassiveEffect.MagicWaitsLess, skillID);
        less += UseUp(ref app.MaeAtkChk, 25) + UseUp(ref app.TwoRankFlg, SkillRow(app.selectSkillIdx)[SkillColumn.Value]) + UseUp(ref app.EmySizeChk, 20)
            + UseUp(ref app.btlEveryActResetFlg[EveryActFlg.WaitIsShorter], 20);
        return wait - less;

        static int UseUp(ref bool flag, int value)
        {
            var wasSet = flag;
            flag = false;
            return wasSet ? value : 0;
        }
    }

    /// <summary>The same for a character.</summary>
    public int GetSkillWait(GameLib app, int skillID, int charaID) => SkillHandouGet(app, hen_tairetu_idx_get(app, charaID, 0, 0), skillID);

    /// <summary>Gear and the element's bit.</summary>
    static readonly (int Effect, int Element)[] ElementsOfSpSkills =
        [(GearEffect.SpSkillsWithPower, 0x1), (GearEffect.SpSkillsWithSpeed, 0x2), (GearEffect.SpSkillsWithElement6, 0x20), (GearEffect.SpSkillsWithElement5, 0x10)];

    /// <summary>The elements of a skill; those of one's own skills can come from gear.</summary>
    public int BtlSkillZokuGet(GameLib app, int useIdx, int skill_idx)
    {
        var elements = SkillRow(skill_idx)[SkillColumn.Elements];
        if (elements == 0 && IsPowSkill(skill_idx) && IsBtlPlayer(app, useIdx))
            foreach (var (effect, element) in ElementsOfSpSkills)
                if (soubi_kouka_chk(app, useIdx, effect) != 0)
                    return element;
        return elements;
    }

    // Passive skills work when they are learned and set, but not for dolls

    bool HasPassives(GameLib app, int fighter)
        => fighter >= 0 && IsBtlPlayer(app, fighter) && !(app.battle_flg && ((app.btl_chr_flg2[fighter] & BtlFlg2.NoPassives) != 0 || IsDollAction(app)));

    /// <summary>A character's passive skill is at work.</summary>
    bool IsPassiveOn(GameLib app, int chr, int skill) => GetCharaSkillFlag(app, chr, skill) && IsUseExSkill(app, chr, skill);

    int SumOfPassives(GameLib app, int fighter, int kind)
    {
        if (!HasPassives(app, fighter) || GetCharaID(app, fighter) is not (>= 0 and < Hensu.PartySlots and var chr))
            return 0;
        var sum = 0;
        for (var skill = psklStartTblIdx[chr]; skill < psklStartTblIdx[chr] + Passive.Skills; skill++)
        {
            var row = GDAT.skill_data_tbl[skill];
            var value = (row[SkillColumn.Effect] == kind ? row[SkillColumn.Value] : 0) + (row[SkillColumn.Effect2] == kind ? row[SkillColumn.Value2] : 0);
            if (value != 0 && IsPassiveOn(app, chr, skill))
                sum += value;
        }
        return sum;
    }

    /// <summary>A passive effect works now. chkData is a skill, or for SurvivesBlows a damage.</summary>
    public bool BtlPassiveKoukaExection(GameLib app, int chkChrIdx, int chkKoukaFlg, int chkData = 0, int chkData2 = 0)
    {
        if (!HasPassives(app, chkChrIdx) || GetCharaID(app, chkChrIdx) is not (>= 0 and < Hensu.PartySlots and var chr))
            return false;
        for (var skill = psklStartTblIdx[chr]; skill < psklStartTblIdx[chr] + Passive.Skills; skill++)
        {
            var row = GDAT.skill_data_tbl[skill];
            for (var effect = SkillColumn.Effect; effect <= SkillColumn.Effect2; effect++)
                if (row[effect] == chkKoukaFlg && IsPassiveOn(app, chr, skill)
                    && DoesPassiveWork(app, chkChrIdx, chkKoukaFlg, row[effect + SkillColumn.Value - SkillColumn.Effect], chkData) is { } answer)
                    return answer;
        }
        return false;
    }

    /// <summary>Null: another skill may still have the effect.</summary>
    bool? DoesPassiveWork(GameLib app, int fighter, int kind, int value, int data)
    {
        const int Attack = 1, Magic = 2, OwnSkill = 9, Heal = 16, Virus = 24, Pandemic = 29;
        switch (kind)
        {
            case PassiveEffect.NoVirus or PassiveEffect.NoParalysis or PassiveEffect.NoDarkness or PassiveEffect.NoSleep or PassiveEffect.NoAilments
                or PassiveEffect.MagicDoesOne or PassiveEffect.StopsEverybody or PassiveEffect.ActsTwice or PassiveEffect.AttacksColumn
                or PassiveEffect.AttacksRow or PassiveEffect.DrainsDamage or PassiveEffect.NeverMisses or PassiveEffect.EverybodyIsWeak:
                return true;
            case PassiveEffect.AlwaysCounters:
                return !IsBtlEmyActionTurn(app) ? false : app.btl_com_dat is Attack or OwnSkill ? true : null;
            case PassiveEffect.HealsEverybody:
                return data == Heal ? true : null;
            case PassiveEffect.SurvivesBlows:
                return data >= Num.Pct(app.btl_chr_hp_max[fighter], value) ? app.BtlNotDeathFlg[fighter] : null;
            case PassiveEffect.GivesVirusSurely:
                return app.selectSkillIdx is Virus or Pandemic ? true : null;
            case PassiveEffect.MagicFreeAtTimes:
                if (app.btl_com_dat != Magic || srnd(app) % 100 >= value)
                    return null;
                BtlMessageReq(app, "コンサーブが発動した！", "", MessageFrames.Long);
                return true;
            case PassiveEffect.UntouchedAtTimes:
                if (srnd(app) % 100 > value)
                    return false;
                BtlMessageReq(app, "たまに無敵が発動した！", "", MessageFrames.Long);
                return true;
            default:
                return null;
        }
    }

    /// <summary>Sum of the values of a passive effect. chkData is a skill.</summary>
    public int GetBtlPassiveKouka(GameLib app, int chkChrIdx, int chkKoukaFlg, int chkData = 0, int chkData2 = 0) => chkKoukaFlg switch
    {
        PassiveEffect.AttacksHarder or PassiveEffect.AttacksMore or PassiveEffect.HealsMore or PassiveEffect.RaisedLonger or PassiveEffect.LoweredLonger
            or PassiveEffect.GivesAilmentsMore or PassiveEffect.WeaknessDelays or PassiveEffect.ChargeLess or PassiveEffect.NeverMisses
            => SumOfPassives(app, chkChrIdx, chkKoukaFlg),
        PassiveEffect.MagicWaitsLess when isMagicSkill(chkData) && IsFastest(app, chkChrIdx) => SumOfPassives(app, chkChrIdx, chkKoukaFlg),
        _ => 0,
    };

    /// <summary>Has a passive effect work for everybody of the party who stands, and answers for the last of them.</summary>
    public bool BtlAllPassiveKoukaExection(GameLib app, int chkKoukaFlg, int chkData = 0, int chkData2 = 0)
    {
        var works = false;
        for (var member = 0; member < app.player_max; member++)
            if (app.btl_chr_hp_write[member] > 0)
                works = BtlPassiveKoukaExection(app, member, chkKoukaFlg, chkData);
        return works;
    }

    /// <summary>The values of all of them together.</summary>
    public int GetBtlAllPassiveKouka(GameLib app, int chkKoukaFlg, int chkData = 0, int chkData2 = 0)
    {
        var sum = 0;
        for (var member = 0; member < app.player_max; member++)
            if (app.btl_chr_hp_write[member] > 0)
                sum += GetBtlPassiveKouka(app, member, chkKoukaFlg, chkData);
        return sum;
    }

    /// <summary>Faster than every enemy that lives.</summary>
    static bool IsFastest(GameLib app, int fighter)
    {
        for (var enemy = (int)app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            if (app.btl_chr_hp[enemy] > 0 && app.btl_now_chr_agl[enemy] >= app.btl_now_chr_agl[fighter])
                return false;
        return true;
    }

    /// <summary>The value of a skill that a character has learned; in battle only of who fights, unless isInit.</summary>
    public int PassiveParamGet(GameLib app, int chr, int skillNo, bool isInit)
        => (isInit || !app.battle_flg || IsBtlPlayer(app, chr)) && GetCharaSkillFlag(app, chr, skillNo) ? SkillRow(skillNo)[SkillColumn.Value] : 0;

    /// <summary>The same for a place of the order.</summary>
    public int PassiveParamGet2(GameLib app, int idx, int skillNo, bool chrNonChk)
        => (chrNonChk || !app.battle_flg || IsBtlPlayer(app, idx)) && GetCharaSkillFlag(app, GetCharaID(app, idx), skillNo) ? SkillRow(skillNo)[SkillColumn.Value] : 0;

    /// <summary>An effect of what a fighter wears, over all pieces.</summary>
    public int GetBtlSoubiKouka(GameLib app, int chkChrIdx, int chkKoukaFlg)
    {
        var sum = 0;
        foreach (var (effect, value, _) in EffectsOfGear(app, chkChrIdx))
            sum += effect == chkKoukaFlg ? value : 0;
        return sum;
    }

    /// <summary>Pairs of effect and value of what a fighter wears in a slot.</summary>
    ReadOnlySpan<short> EffectsWorn(GameLib app, int fighter, int slot)
        => IsBtlPlayer(app, fighter) && GetCharaID(app, fighter) is >= 0 and < Hensu.PartySlots and var chr
            && RowOfGear(GetNowUseSoubiID(app, chr, slot, app.battle_flg ? app.btl_now_style_idx[fighter] : 0)) is >= 0 and var number
            ? GDAT.soubi_kouka_tbl[number] : [];
}
