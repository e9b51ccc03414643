using DollSystem;

/// <summary>The dolls beside their owners: each of their actions is a further one of the owner.</summary>
public partial class gameSystem
{
    /// <summary>Whether a doll acts after its owner, and once more.</summary>
    public (bool Acts, bool Reacts) CheckDollAction(GameLib app, int idx)
    {
        if (!IsBtlPlayer(app, idx) || !CheckDollEnable(app) || (app.other_flg & OtherFlg.NoTurn) != 0 || app.dollPreActionEndFlg || app.dollRevivalFlg)
            return default;
        if (!IsDollAction(app))
            return (DollCtrl.CheckAction(GetCharaID(app, idx)), false);
        if (!DollCtrl.IsReactionCheck())
            return default;
        DollCtrl.ReactionCountAdd();
        return (false, DollCtrl.GetBatteryIdx(idx) > 0 && srnd(app) % 100 < DollCtrl.CheckEquipKoukaIdx(idx, DollEffect.DOLL_REACTION));
    }

    /// <summary>It acts before its owner.</summary>
    public void DollPreActionStart(GameLib app)
    {
        var owner = GetActQueHeadChara(app);
        app.dollPreActionFlg = true;
        if (!CheckDollAnimeIdleIdx(app, owner))
            DollChangeState(app, GetCharaID(app, owner), DollCtrl.ANIME_IDX_RESET, 1);
        DollCtrl.SetTargetRan();
        DollCtrl.ActionUseBatteryIdx(owner, true);
    }

    /// <summary>It acts after its owner: where the owner has struck, unless their skills are of different kinds.</summary>
    public void DollActionStart(GameLib app, int actIdx)
    {
        app.dollActionFlg = true;
        if (app.skill_act_flg)
        {
            int skill = app.btl_chr_skill[actIdx];
            DollCtrl.SetKeepKoudou(app.main_koudou_data[0, 1]);
            DollCtrl.SetKeepArea(app.main_koudou_data[0, 2]);
            DollCtrl.SetKeepSkillIdx(skill);
            if (IsSupportTypeSkill(skill) != IsSupportTypeSkill(DollCtrl.GetEquipSkill(GetCharaID(app, actIdx)).Skill))
                DollCtrl.SetTargetRan();
        }
        else if (app.unableActFlg || app.selBtl != BtlChoice.Attack)
        {
            DollCtrl.SetKeepKoudou(app.selBtl);
            DollCtrl.SetTargetRan();
        }
        else
        {
            DollCtrl.SetKeepKoudou(BtlChoice.Attack);
            DollCtrl.SetKeepArea(app.btl_chr_area[app.Attack_Target]);
        }
        DollCtrl.ActionUseBatteryIdx(actIdx, true);
    }

    /// <summary>It acts once more.</summary>
    public void DollActionReStart(GameLib app, int actIdx)
    {
        if (DollCtrl.CheckEquipKoukaIdx(actIdx, DollEffect.DOLL_REACTION_BATTERY_ZERO) == 0)
            DollCtrl.ActionUseBatteryIdx(actIdx, false);
    }

    /// <summary>The owner's own action is the action again.</summary>
    public void DollActionEnd(GameLib app)
    {
        if (DollCtrl.keepKoudou != -1)
            app.main_koudou_data[0, 1] = (short)DollCtrl.keepKoudou;
        app.dollActionFlg = app.dollPreActionFlg = false;
        app.skill_act_flg = DollCtrl.keepSkillIdx != -1;
        if (app.skill_act_flg)
        {
            app.selectSkillIdx = DollCtrl.keepSkillIdx;
            DollCtrl.SetKeepSkillIdx(-1);
        }
        else
            app.other_flg &= ~OtherFlg.SkillInUse;
        DollChangeAnime(app, GetCharaID(app, GetActQueHeadChara(app)), false);
    }

    /// <summary>The doll chooses.</summary>
    public void DollActionCtrl(GameLib app) => DollSkillSet(app);

    /// <summary>The doll's skill and its target become the owner's choice. What strengthens or protects is for any of the party.</summary>
    public void DollSkillSet(GameLib app)
    {
        var owner = GetActQueHeadChara(app);
        var skill = DollCtrl.GetEquipSkill(GetCharaID(app, owner)).Skill;
        var isFree = DollCtrl.targetRan || DollCtrl.keepArea < 0 || IsForUser(skill) || SkillRow(skill)[SkillColumn.Kind] == SkillKind.Supports;
        var struck = isFree ? -1 : FighterOn(app, DollCtrl.keepArea);
        var follows = struck >= 0 && app.btl_chr_hp[struck] > 0 && IsBtlChr(app, struck) == IsSupportTypeSkill(skill);
        ChooseByItself(app, owner, skill, follows ? struck : TargetByChance(app, owner, skill));
    }

    // Dolls and called fighters choose by chance

    static bool IsForUser(int skill) => SkillRange.IsAroundUser(SkillRow(skill)[SkillColumn.Range]);

    /// <summary>Anyone whom the skill is good for; its user when there is nobody.</summary>
    int TargetByChance(GameLib app, int fighter, int skill)
    {
        if (IsForUser(skill))
            return fighter;
        var isAtParty = IsBtlChr(app, fighter) == IsSupportTypeSkill(skill);
        var (first, end) = isAtParty ? (0, FightersOfParty(app)) : (app.btl_ply_max, app.btl_chr_max);
        var revives = IsSkillFlgSame(skill, SkillEffect.Revives);
        Span<int> targets = stackalloc int[GameLib.Battlers];
        var count = 0;
        for (var target = first; target < end; target++)
            if (app.btl_chr_hp[target] > 0 != revives)
                targets[count++] = target;
        return count == 0 ? fighter : targets[srnd(app) % count];
    }

    /// <summary>The skill waits to be carried out. Larger enemies are aimed at in their middle.</summary>
    void ChooseByItself(GameLib app, int fighter, int skill, int target)
    {
        app.btl_chr_flg[fighter] |= BtlFlg.SkillWaits;
        app.btl_chr_skill[fighter] = (short)skill;
        app.selectSkillIdx = skill;
        var isWide = !IsBtlChr(app, target) && app.btl_chr_size[target] is >= EnemySize.Square and <= EnemySize.Row
            && !IsTargetAreaTate(app, GetSkillTargetType(app, skill, fighter));
        app.btl_chr_skill_tag[fighter] = (sbyte)BtlSkillTargetChk(app, app.btl_chr_area[target] + (isWide ? 1 : 0));
    }

    /// <summary>A fighter's doll stands still.</summary>
    public bool CheckDollAnimeIdleIdx(GameLib app, int idx) => CheckDollAnimeIdle(app, GetCharaID(app, idx));
}
