using GDATA;

namespace Valtena.Bench;

/// <summary>
/// How a sensible player fights: what one member does when its turn comes. Only against bosses everybody casts, and the dear items
/// are used.
/// </summary>
/// <param name="listens">It also does what enemies' words and poses call for.</param>
sealed class Tactics(int fighter, bool isBoss, bool listens = true, Wish? wish = null)
{
    const int Capsule = 0, Ampoule = 1, Box = 2, GpCapsule = 3, GpAmpoule = 4, GpBox = 5, Revival = 13;

    /// <summary>Items that are worth carrying, the most important one first.</summary>
    public static readonly int[] Supplies = [Revival, Box, Ampoule, Capsule, GpBox, GpAmpoule, GpCapsule];

    static gameSystem Core => BattleHall.Core;
    static gameSystem.GameLib App => BattleHall.App;

    readonly Listening? listening = listens ? new() : null;

    public BattleOrder Choose() => wish != null ? Fulfil(wish) : PrepareForBlow() ?? HelpSomebody() ?? RestoreGp() ?? Strike();

    /// <summary>What an enemy calls for.</summary>
    BattleOrder Fulfil(Wish wish)
    {
        const int HurtTooMuch = 70;
        var area = wish.Target >= 0 ? App.btl_chr_area[wish.Target] : -1;
        return wish.Does switch
        {
            Deed.Hold => HelpSomebody(HurtTooMuch) ?? RestoreGp(50) ?? new(BtlChoice.Guard),
            _ => HelpSomebody() ?? RestoreGp() ?? wish.Does switch
            {
                Deed.Blow => new(BtlChoice.Attack, Area: area),
                Deed.Give when SkillThat(wish.Effects) is >= 0 and var skill => Use(skill, area),
                Deed.OnlyElement => SkillsThatStrike(wish.Effects[0]).Where(static skill => Core.IsSkillTypeMagic(skill)).FirstOrDefault(-1) is >= 0 and var skill ? Use(skill, area) : new(BtlChoice.Guard),
                Deed.Element when SkillsThatStrike(wish.Effects[0]).FirstOrDefault(-1) is >= 0 and var skill => Use(skill, area),
                Deed.Cast => SkillsThatStrike().Where(static skill => Core.IsSkillTypeMagic(skill))
                    .OrderByDescending(skill => GDAT.skill_data_tbl[skill][SkillColumn.Power]).FirstOrDefault(-1) is >= 0 and var skill ? Use(skill, area) : new(BtlChoice.Guard),
                Deed.Skill when SkillsThatStrike().LastOrDefault(static skill => skill >= SkillNumbers.OwnSkills, -1) is >= 0 and var skill => Use(skill, area),
                _ => Strike(wish.Target, wish.Does == Deed.One),
            },
        };
    }

    /// <param name="element">0 for any.</param>
    IEnumerable<int> SkillsThatStrike(int element = 0)
        => UsableSkills(row => row[SkillColumn.Kind] <= SkillKind.LastDamage && (element == 0 || row[SkillColumn.Elements] == element));

    int SkillThat(int[] effects) => UsableSkills(row => effects.Contains(row[SkillColumn.Effect]) || effects.Contains(row[SkillColumn.Effect2])).LastOrDefault(-1);

    static BattleOrder Use(int skill, int area) => new(skill < SkillNumbers.OwnSkills ? BtlChoice.Magic : BtlChoice.SpSkill, skill, area);

    /// <summary>Null when no heavy blow is announced.</summary>
    BattleOrder? PrepareForBlow()
    {
        const int HurtTooMuch = 70;
        return listening is { HeavyBlowComes: true, Thief: < 0 } ? HelpSomebody(HurtTooMuch) ?? new BattleOrder(BtlChoice.Guard) : null;
    }

    /// <summary>Null when nobody needs help, or nothing is there to help with.</summary>
    BattleOrder? HelpSomebody(int hurt = 45)
    {
        var members = Enumerable.Range(0, Journey.Party.Length).ToLookup(static member => App.btl_chr_hp[member] > 0);
        if (members[false].Any() && Has(Revival))
            return new(BtlChoice.Item, Revival);
        var weakest = members[true].MinBy(PercentOfHp);
        if (PercentOfHp(weakest) >= hurt)
            return null;
        if (isBoss && Has(Box))
            return new(BtlChoice.Item, Box, App.btl_chr_area[weakest]);
        if (UsableSkills(static row => row[SkillColumn.Kind] == SkillKind.Heals).LastOrDefault(-1) is >= 0 and var skill)
            return new(BtlChoice.Magic, skill, App.btl_chr_area[weakest]);
        return UseFirst(weakest, Ampoule, Capsule);

        static double PercentOfHp(int member) => 100.0 * App.btl_chr_hp[member] / App.btl_chr_hp_max[member];
    }

    BattleOrder? RestoreGp(int tired = 10)
    {
        return isBoss && 100 * App.btl_chr_sp[fighter] < tired * App.btl_chr_sp_max[fighter] ? UseFirst(fighter, GpBox, GpAmpoule, GpCapsule) : null;
    }

    /// <param name="alone">Nobody beside it is to be hit.</param>
    BattleOrder Strike(int wanted = -1, bool alone = false)
    {
        var target = wanted >= 0 ? wanted : listening is { Thief: >= 0 and var thief } ? thief : WithstandsBlows() is >= 0 and var hard ? hard : listening?.First ?? -1;
        var area = target >= 0 ? App.btl_chr_area[target] : -1;
        return listening is not { FirstBlowIsLost: true } && StrongestSkill(target, alone) is >= 0 and var skill
            ? Use(skill, area)
            : new(BtlChoice.Attack, Area: area);
    }

    /// <summary>In ordinary fights GP are for whom blows hardly hurt, and magic does. -1 when there is nobody like that, or GP are to be spared.</summary>
    int WithstandsBlows()
    {
        const int ManyBlows = 2;
        return isBoss || listening == null ? -1 : Listening.Enemies.Where(enemy => ManyBlows * BlowOn(enemy) < App.btl_chr_hp[enemy] && StrongestSkill(enemy) >= 0)
            .OrderByDescending(enemy => App.btl_chr_hp[enemy] / BlowOn(enemy)).FirstOrDefault(-1);
    }

    /// <summary>What a plain blow does; the first ones show how much gets through.</summary>
    int BlowOn(int enemy)
        => (App.btl_chr_flg2[enemy] & BtlFlg2.AttacksDoOne) != 0 ? 1 : Math.Max(App.btl_chr_atk[fighter] * App.btl_chr_atk[fighter] / Math.Max((int)App.btl_chr_def[enemy], 1), 1);

    /// <summary>The one that does most to an enemy, if it does clearly more than a blow; -1 for none.</summary>
    /// <param name="enemy">-1: the first one.</param>
    /// <param name="alone">Nobody beside it is to be hit.</param>
    int StrongestSkill(int enemy, bool alone = false)
    {
        const int ClearlyMore = 130, Twice = 200, Spared = 50;
        var target = enemy >= 0 ? enemy : Enumerable.Range(App.btl_ply_max, App.btl_emy_all_max).FirstOrDefault(static other => App.btl_chr_hp[other] > 0, App.btl_ply_max);
        var (magic, magicDefence, blow) = (App.btl_chr_int[fighter], Math.Max((int)App.btl_chr_mdef[target], 1), BlowOn(target));
        var canCast = isBoss || blow < App.btl_chr_hp[target] && 100 * App.btl_chr_sp[fighter] > Spared * App.btl_chr_sp_max[fighter];
        var worthIt = isBoss || magic > App.btl_chr_atk[fighter] ? ClearlyMore : Twice;
        return UsableSkills(row => row[SkillColumn.Kind] <= SkillKind.LastDamage && (!alone || row[SkillColumn.Range] == SkillRange.One))
            .Where(skill => listening is not { MagicComesBack: true } || !Core.IsSkillTypeMagic(skill))
            .Where(skill => skill >= SkillNumbers.OwnSkills ? Damage(skill) > ClearlyMore * blow : canCast && Damage(skill) > worthIt * blow)
            .OrderByDescending(Damage).FirstOrDefault(-1);

        long Damage(int skill)
        {
            var hit = Core.IsSkillTypeMagic(skill) ? magic * magic / magicDefence : blow;
            return (long)hit * GDAT.skill_data_tbl[skill][SkillColumn.Power] * GDAT.skill_data_tbl[skill][SkillColumn.Hits] * (listening != null ? Listening.PercentOf(skill, fighter, target) : 100) / 100;
        }
    }

    IEnumerable<int> UsableSkills(Predicate<short[]> fits)
        => Enumerable.Range(0, SkillNumbers.DollSkills).Where(skill => skill is < SkillNumbers.Passives or >= SkillNumbers.OwnSkills
            && Core.GetCharaSkillFlag(App, Core.GetCharaID(App, fighter), skill) && fits(GDAT.skill_data_tbl[skill]) && Core.IsBtlSelectSkillUse(App, skill));

    static bool Has(int item) => Core.get_have_item_num(App, item, 0) > 0 && Core.IsBtlItemUseOK(App, item) && !Core.IsBtlItemLock(App, item);

    /// <summary>The first of these items that is there, for a member; null for none.</summary>
    static BattleOrder? UseFirst(int member, params int[] items)
        => items.FirstOrDefault(Has, -1) is >= 0 and var item ? new BattleOrder(BtlChoice.Item, item, App.btl_chr_area[member]) : null;
}
