/*
 * Scores how much a fighter would gain from the skill or item being aimed, and refuses the aim
 * when it would be wasted. NeedOf looks up what the skill or item can do (HelpOfSkill works it out
 * for skills) and adds up what the fighter lacks of exactly those things. HelpsAnybody puts the
 * chosen targets through NeedOf, and RefuseHelp shows the matching message. A score of 0 means
 * throughout that nothing would happen.
 */
using DollSystem;
using GDATA;

/// <summary>What a skill or an item can do for a member of the party. Anything: something that is of use to everybody.</summary>
[Flags]
public enum Help
{
    None = 0, Hp = 1, Gp = 2, Charge = 4, Battery = 8, Lowered = 16, Anything = 32,
}

/// <summary>Who needs the skill or item that is being aimed: the aim begins there, and nobody spends one on somebody who is whole.</summary>
public partial class gameSystem
{
    /// <summary>How much it is needed: 0 when nothing would happen.</summary>
    int NeedOf(GameLib app, int member)
    {
        // Missing HP, GP, charge and battery count in percent. With 50 of 200 HP the score is 75,
        // and a curable ailment makes it 105. A fallen member's 400 stands well above such sums.
        const int Fallen = 400, Ailing = 30, Weakened = 10, Least = 1, Percent = 100;
        // This has to come before the 400 for the fallen: a fighter the skill cannot work on
        // scores 0 even at 0 HP.
        if (!IsBtlOneTargetKoukaEffective(app, SkillOrItemInUse(app), member) || !IsBtlTargetSetOk(app, member))
            return 0;
        if (app.btl_chr_hp[member] < 1)
            return Fallen;
        var (help, ailments) = app.btl_com_dat == BtlCommand.Item ? HelpOfItem(ItemInUse(app)) : IsBtlSkillUse(app) ? HelpOfSkill(app.selectSkillIdx) : (Help.Anything, 0);
        // One point is enough to keep the aim from being refused, and too little to outrank real
        // damage.
        var need = (help & Help.Anything) != 0 || HelpsByGear(app, member) ? Least : 0;
        if ((help & Help.Hp) != 0)
            need += Missing(app.btl_chr_hp[member], app.btl_chr_hp_max[member]);
        if ((help & Help.Gp) != 0 && !IsCalled(app, member))
            need += Missing(app.btl_chr_sp_write[member], app.btl_chr_sp_max[member]);
        if ((help & Help.Charge) != 0)
            need += Missing(app.btl_chr_bp_write[member], MostCharge);
        // The battery belongs to the character and not to the place in battle, so a negative
        // character number is left out.
        if ((help & Help.Battery) != 0 && GetCharaID(app, member) is >= 0 and var owner)
            need += Missing(DollCtrl.GetBattery(owner), DollCtrl.GetBatteryMaxPercent(owner));
        if ((app.btl_chr_stat[member] & ailments) != 0)
            need += Ailing;
        if ((help & Help.Lowered) != 0 && (app.btl_chr_stat[member] & AllOf(GDAT.stat_down_flg_list)) != 0)
            need += Weakened;
        return need;

        // Rounding must not turn a small lack into 0: 999 of 1000 still gives 1. Full values
        // return before the division, and so does 0 of 0.
        static int Missing(int now, int most) => now >= most ? 0 : Math.Max(Num.Div((most - now) * Percent, most), Least);
    }

    static (Help Help, int Ailments) HelpOfSkill(int number)
    {
        var (skill, ailments) = (SkillRow(number), 0);
        // A skill that neither heals nor supports is of use to everybody, so a full fighter does
        // not block it.
        if (skill[SkillColumn.Kind] is not (SkillKind.Heals or SkillKind.Supports))
            return (Help.Anything, 0);
        var help = skill[SkillColumn.Kind] == SkillKind.Heals ? Help.Hp : Help.None;
        foreach (var effect in (ReadOnlySpan<short>)[skill[SkillColumn.Effect], skill[SkillColumn.Effect2]])
            switch (effect)
            {
                case -1 or SkillEffect.Heals:
                    break;
                // A cure adds no Help flag. Help.None together with ailments is how RefuseHelp
                // recognises a pure cure.
                case SkillEffect.CuresAny:
                    ailments = AllOf(GDAT.stat_draw_list);
                    break;
                case SkillEffect.RestoresLowered:
                    help |= Help.Lowered;
                    break;
                case SkillEffect.HealsBoth or SkillEffect.GivesHpOrGp:
                    help |= Help.Hp | Help.Gp;
                    break;
                case SkillEffect.GivesGp:
                    help |= Help.Gp;
                    break;
                case SkillEffect.GivesCharge:
                    help |= Help.Charge;
                    break;
                default:
                    // An effect not listed above counts as useful, so it is not refused for want
                    // of an entry here.
                    help |= Help.Anything;
                    break;
            }
        return (help, ailments);
    }

    static int AllOf(int[] bits)
    {
        var all = 0;
        foreach (var bit in bits)
            all |= bit;
        return all;
    }

    /// <summary>Some gear makes healing worth while for who is whole: it comes back to the healer, goes on to others, or strengthens.</summary>
    bool HelpsByGear(GameLib app, int member)
    {
        ReadOnlySpan<int> ofHealer = [GearEffect.HelpedSooner, GearEffect.HealsHealer], ofHealed = [GearEffect.SharesHealing, GearEffect.HpGrowsByHealing, GearEffect.HarderByOverheal];
        var healer = GetActQueHeadChara(app);
        // The healer's own gear counts only when somebody else is healed; the gear of the healed
        // counts in both cases.
        return member != healer && Wears(healer, ofHealer) || Wears(member, ofHealed);

        bool Wears(int fighter, ReadOnlySpan<int> effects)
        {
            foreach (var effect in effects)
                if (IsBtlPlayer(app, fighter) && soubi_kouka_chk(app, fighter, effect) != 0)
                    return true;
            return false;
        }
    }

    bool HelpsAnybody(GameLib app)
    {
        // Negative entries are empty places. A target from btl_ply_max on is an enemy and is
        // enough by itself; with no entries the answer is no.
        foreach (var target in app.btl_tag_set_tbl.AsSpan(0, app.tag_set_idx_max))
            if (target >= app.btl_ply_max || (target >= 0 && NeedOf(app, target) > 0))
                return true;
        return false;
    }

    /// <summary>Nothing would happen, so nothing is spent.</summary>
    void RefuseHelp(GameLib app)
    {
        const int NoEffect = 5, NoAilment = 8;
        var (help, ailments) = app.btl_com_dat == BtlCommand.Item ? HelpOfItem(ItemInUse(app)) : HelpOfSkill(app.selectSkillIdx);
        snd_req_sub(app, Se.Refused, Slb.AudioTable.CH_SE);
        RefuseTarget(app, GDAT.skl_err_str[help == Help.None && ailments != 0 ? NoAilment : NoEffect]);
        app.tap_key_select = true;
    }
}
