using GDATA;
using static RoREZ.Info.InfoCore;

namespace RoREZ.Info;

/// <summary>Panel missions that count what is learned and set.</summary>
file static class MissionOf
{
    public const int ExtraSkillSet = 8;
    public static readonly int[] Learned = [7, 16, 27], RareMagicLearned = [17, 28, 36];
}

/// <summary>Learning skills, setting extra ones, and using them.</summary>
public sealed partial class Skill
{
    /// <summary>A rank that a skill needs in an element; none for -1.</summary>
    public readonly record struct NeededRank(int Zoku, int Rank);

    public bool IsSkillLearning(int charaID, int skillID) => gs.GetCharaSkillFlag(app, charaID, skillID);
    public bool IsSkillUnLock(int skillId, int charId, bool IsBattle) => gs.IsSkillUnLock(app, skillId, charId, IsBattle);

    /// <summary>Learns a skill for stones of four kinds. Skills that nobody had yet count for missions.</summary>
    public void SkillUnLock(int skillId, int charId, bool flag, int[] shouhi)
    {
        if (!gs.GetPlayerSkillFlag(app, skillId))
        {
            Count(MissionOf.Learned);
            if (skillId is >= SkillNumbers.RareMagic and < SkillNumbers.Passives)
                Count(MissionOf.RareMagicLearned);
        }
        gs.SetCharaSkillFlag(app, charId, skillId, flag);
        for (var kind = 0; kind < shouhi.Length; kind++)
            gs.hen_stone_add(app, -shouhi[kind], kind);

        static void Count(int[] missions)
        {
            foreach (var mission in missions)
                gs.PanelMissionCounterAdd(app, mission, 1);
        }
    }

    /// <summary>Four of them, those that count first; null for skills that need none.</summary>
    public NeededRank[]? GetUseRankData(int skillId)
    {
        if (!isMagicSkill(skillId))
            return null;
        NeededRank[] needed = [new(-1, 0), new(-1, 0), new(-1, 0), new(-1, 0)];
        var count = 0;
        if ((uint)skillId < (uint)GDAT.skill_use_rank_tbl.Length)
            for (var element = 0; element < needed.Length; element++)
                if (GDAT.skill_use_rank_tbl[skillId][element] is > 0 and var rank)
                    needed[count++] = new NeededRank(element + 1, rank);
        return needed;
    }

    // Extra skills
    public List<int> GetExSkillList(int charId) => gs.GetCharaSetExSkillList(app, charId);
    public bool IsExSkillGet(int skillId, int charId) => gs.IsUseExSkill(app, charId, skillId);

    /// <summary>Sets it (1) or takes it off (0).</summary>
    public void ExSkillSet(int skillId, int charId, int bit)
    {
        gs.SetExSkill(app, charId, skillId, bit != 0);
        gs.SetSkillStatus(app, charId, 0);
        if (bit != 0)
            gs.PanelMissionCounterAdd(app, MissionOf.ExtraSkillSet, 1);
    }

    public void AllExSkillRemove(int charId)
    {
        for (var skill = SkillNumbers.Passives; skill < SkillNumbers.OwnSkills; skill++)
            gs.SetExSkill(app, charId, skill, false);
        gs.SetSkillStatus(app, charId, 0);
    }

    /// <summary>What a character may spend on them: ten for every twenty levels begun, up to fifty, and what its gear adds.</summary>
    public int GetUseExSkillCost(int charId)
    {
        const int Levels = 20, ForThem = 10, MostSteps = 5;
        var level = app.scr_hensu[Hensu.Level + charId] + 1;
        return gs.UseDefaultCost(app, charId) + Math.Min(level / Levels + 1, MostSteps) * ForThem;
    }

    /// <summary>Whether a character still may spend what it does after another piece of gear took the place of one. -1: of none, or none.</summary>
    public bool FitsAfterChange(int charId, int oldGear, int newGear)
        => gs.AllowanceOf(app, oldGear) - gs.AllowanceOf(app, newGear) is var less
            && (less <= 0 || GetSelectExSkillTotalCost(charId) <= GetUseExSkillCost(charId) - less);

    /// <summary>What the player is asked before gear goes without which they don't.</summary>
    public const string AsksForGear = "コストオーバーのため、設定中のEXスキルがすべて外れます。本当に装備を外しますか？";

    /// <summary>Who would spend more than he may in the strongest gear; one of the party, or all.</summary>
    public List<int> WhoOverspendsInStrongest(int charId, bool isForAll)
        => gs.WithSaikyouSoubi(app, charId, isForAll, () => Bridge.Menu.GetListPartyMember().FindAll(
            member => (isForAll || member == charId) && GetSelectExSkillTotalCost(member) > GetUseExSkillCost(member)));

    /// <summary>What it spends.</summary>
    public int GetSelectExSkillTotalCost(int charId)
    {
        var cost = 0;
        for (var skill = SkillNumbers.Passives; skill < SkillNumbers.OwnSkills; skill++)
            if (IsExSkillGet(skill, charId))
                cost += GetMP(skill, charId, true);
        return cost;
    }

    /// <summary>Another one that does not go with it is set: of the three that swap parameters there can be one.</summary>
    public bool IsReverseSetCheck(int skillId, int charId)
    {
        ReadOnlySpan<int> reverses = [45, 61, 69];
        if (!reverses.Contains(skillId))
            return false;
        foreach (var reverse in reverses)
            if (reverse != skillId && IsExSkillGet(reverse, charId))
                return true;
        return false;
    }

    // In battle
    public bool IsBtlSkillUse(int skillId) => gs.IsBtlSkillUse(app, skillId);
    public bool IsBtlSkillErrMP() => gs.IsBtlSkillErrMP(app);
    public string GetSkillUseErrorMessage() => gs.GetLastUseErrorMessage(app);
    public void UseInBattle(int skillId) => gs.SetSkillItemNum(app, skillId);

    /// <summary>The skill whose details are shown.</summary>
    public void SetSelectSkill(int skillId) => app.SelectSkillNum = skillId;
    public int GetSelectSkill() => app.SelectSkillNum;

    // Nobody heals with skills outside a battle.
    public void SetMenuUseHealSkillDrawFlg(bool flg) { }
}
