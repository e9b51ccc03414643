using GDATA;

/// <summary>Experience becomes levels, skill points become ranks of elements, and both teach skills.</summary>
public partial class gameSystem
{
    /// <summary>Gives experience. Levels that it is enough for are only counted. Answers how many.</summary>
    public int exp_dat_set(GameLib app, int chr, int num)
    {
        if (!IsPlayable(chr))
            return 0;
        var lastLevel = GDAT.ply_next_lv.Length - 1;
        var missing = sint_get(app, app.scr_hensu, Hensu.Experience + 2 * chr) - num;
        var levels = 0;
        while (missing <= 0)
        {
            if (app.scr_hensu[Hensu.Level + chr] + app.lvup_cnt[0][chr] >= lastLevel)
            {
                missing = 0;
                break;
            }
            app.lvup_cnt[0][chr]++;
            levels++;
            missing += GetNextExp(app, app.scr_hensu[Hensu.Level + chr] + app.lvup_cnt[0][chr]);
        }
        sint_set(app, app.scr_hensu, Hensu.Experience + 2 * chr, missing);
        return levels;
    }

    /// <summary>Everybody's ring says which elements grow, and up to which rank.</summary>
    void GiveSkillPoints(GameLib app)
    {
        for (var chr = 0; chr < Hensu.PartySlots; chr++)
        {
            var points = app.btl_get_skill_point + app.btl_get_skill_point_bonus;
            if (GetCharaIdx(app, chr, true) == -1)
                points = Math.Max(points, 1);
            for (var i = 0; i < app.chrUseZokuNum[chr]; i++)
            {
                int element = app.chrUseZokuTbl[chr, i], limit = app.chrUseZokuLimitTbl[chr, i];
                if (element >= 0 && GetCharaSkillLv(app, chr, element) + app.role_lvup_cnt[chr][element] + 1 < limit)
                    skill_point_set(app, chr, element, points, limit);
            }
        }
    }

    /// <summary>Adds experience with an element. Ranks that it is enough for are only counted. Answers how many.</summary>
    public int skill_point_set(GameLib app, int charaID, int typeID, int num, int limit)
    {
        var next = GDAT.ply_next_skill_lv;
        if (typeID == -1 || !IsPlayable(charaID) || GetCharaSkillLv(app, charaID, typeID) >= next.Length - 1)
            return 0;
        ref var pending = ref app.role_lvup_cnt[charaID][typeID];
        var experience = GetCharaSkillExp(app, charaID, typeID) + num;
        var ranks = 0;
        for (var rank = GetCharaSkillLv(app, charaID, typeID) + pending; rank < next.Length && experience >= next[rank]; rank++)
        {
            if (rank + 1 >= Math.Min(limit, next.Length))
            {
                experience = 0;
                break;
            }
            experience -= next[rank];
            pending++;
            ranks++;
        }
        app.scr_hensu[Hensu.ElementExperience + PlaceOfElement(charaID, typeID)] = (short)Math.Min(experience, short.MaxValue);
        return ranks;
    }

    /// <summary>How many ranks the experience with an element is enough for, counted on from cnt. None of it is taken, but at the last rank it is gone.</summary>
    public int magic_lv_up_chk(GameLib app, int chr, int h_zoku, int cnt, int mode)
    {
        var (next, rank) = (GDAT.ply_next_skill_lv, GetCharaSkillLv(app, chr, h_zoku));
        while (rank + cnt < next.Length - 1 && GetCharaSkillExp(app, chr, h_zoku) >= next[rank + cnt])
            cnt++;
        if (rank + cnt >= next.Length - 1)
            app.scr_hensu[Hensu.ElementExperience + PlaceOfElement(chr, h_zoku)] = 0;
        return cnt;
    }

    /// <summary>One level more, with full HP. Where the game is hard GP only change as their maximum does, which falls at three levels.</summary>
    public void ResultLvUp(GameLib app, int chr)
    {
        const int OwnExperience = 1, CostLevels = 20, LastCostLevel = 80;
        if (!IsPlayable(chr))
            return;
        var place = GetCharaIdx(app, chr);
        var level = ++app.scr_hensu[Hensu.Level + chr] + 1;
        ButuriSkillMasterChk(app, chr);
        lvup_dat_set(app, chr, OwnExperience, 0, 0);
        if (place != -1)
        {
            var before = app.btl_chr_sp_max[place];
            app.btl_chr_hp_max[place] = app.btl_chr_hp[place] = app.btl_chr_hp_write[place] = GetCharaMaxHP(app, chr);
            app.btl_chr_sp_max[place] = GetCharaMaxMP(app, chr);
            app.btl_chr_sp[place] = app.scr_flg[Flg.Difficulty] >= Difficulty.Hard
                ? Math.Clamp(app.btl_chr_sp[place] + app.btl_chr_sp_max[place] - before, 0, app.btl_chr_sp_max[place]) : app.btl_chr_sp_max[place];
            app.btl_chr_sp_write[place] = app.btl_chr_sp[place];
        }
        app.scr_hensu[Hensu.Mp + chr] = (short)(place != -1 ? app.btl_chr_sp[place] : GetCharaMaxMP(app, chr));
        app.isExCostUp |= level % CostLevels == 0 && level <= LastCostLevel;
    }

    /// <summary>One rank more in an element.</summary>
    public void ResultSkillLvUp(GameLib app, int charaID, int typeID)
    {
        if (!IsPlayable(charaID))
            return;
        app.scr_hensu[Hensu.ElementRank + PlaceOfElement(charaID, typeID)] = (short)Math.Min(GetCharaSkillLv(app, charaID, typeID) + 1, GDAT.ply_next_skill_lv.Length - 1);
        magic_master_chk(app, charaID, typeID);
    }

    // Skills that come with them

    static IEnumerable<int> SkillsOfList(int list) => Enumerable.Range(GDAT.skl_start_tbl[list], GDAT.skl_max_tbl[list]);

    void Learn(GameLib app, int chr, int skill)
    {
        SetCharaSkillFlag(app, chr, skill, true);
        get_skill_eve[chr][get_skill_max[chr]] = 0;
        get_skill_list[chr][get_skill_max[chr]++] = skill;
    }

    static IEnumerable<int> OwnSkills(int chr)
    {
        const int OwnLists = 6;
        return SkillsOfList(OwnLists + chr);
    }

    /// <summary>A character's own skills, by its level.</summary>
    public void ButuriSkillMasterChk(GameLib app, int chr)
    {
        foreach (var skill in OwnSkills(chr))
            if (app.scr_hensu[Hensu.Level + chr] + 1 >= SkillRow(skill)[SkillColumn.Needs] && !IsSkillMaster(app, chr, skill))
                Learn(app, chr, skill);
    }

    /// <summary>Magic and passive skills of one's own elements, by the level. idx is a place of the party, or with mode 2 a character.</summary>
    public void MagicSkillMasterChk(GameLib app, int idx, int mode)
    {
        const int OfCharacter = 2;
        var chr = mode == OfCharacter ? idx : GetCharaID(app, idx);
        for (var skill = 0; skill < SkillNumbers.OwnSkills && IsPlayable(chr); skill++)
            if (SkillRow(skill)[SkillColumn.Needs] is >= 0 and var needed && app.scr_hensu[Hensu.Level + chr] + 1 >= needed
                && IsChrUseZokuseiBit(app, chr, SkillRow(skill)[SkillColumn.Elements]))
                SetCharaSkillFlag(app, chr, skill, true);
    }

    /// <summary>Skills of an element, by its rank.</summary>
    public void magic_master_chk(GameLib app, int charaID, int roleID)
    {
        const int ElementLists = 12;
        foreach (var skill in SkillsOfList(ElementLists + roleID))
            if (SkillRow(skill)[SkillColumn.Needs] is >= 0 and var needed && GetSkillZokuRankNum(app, charaID, roleID) >= needed && !IsSkillMaster(app, charaID, skill))
                Learn(app, charaID, skill);
    }

    /// <summary>Skills that need a rank in all four elements.</summary>
    public void fukugou_skill_set(GameLib app, int idx)
    {
        const int Combined = 16, Elements = 4;
        var row = 0;
        foreach (var skill in SkillsOfList(Combined))
        {
            var ranks = sp_skill_master_lv_tbl[row++];
            var isReady = !GetCharaSkillFlag(app, idx, skill);
            for (var element = 0; element < Elements; element++)
                isReady &= GetSkillZokuRankNum(app, idx, element) >= ranks[element];
            if (isReady)
                Learn(app, idx, skill);
        }
    }
}
