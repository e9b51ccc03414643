using GDATA;

namespace Valtena.Bench;

sealed class OrdinaryFights : IMeasure
{
    public static string About => """
        what thinking saves in the ordinary fights of the first act, and what fells each enemy: how many blows, how much magic
        OrdinaryFights 28 30: at places with these rows of map_monster_group_tbl
        """;

    sealed record Member(string Name, int Attack, int Magic, int Gp, int[] Skills);

    const int Battles = 60;

    public void Run()
    {
        using var hall = new BattleHall();
        foreach (var stop in Asked.Places)
        {
            var player = Journey.At(hall, new(stop.Chapter, stop.Value));
            player.Visit(stop, () => Print(stop, player));
        }
    }

    static int Print(Stop stop, Journey player)
    {
        Member[] party = Array.ConvertAll(Journey.Party[..Math.Min(Journey.Party.Length, 3)], MemberOf);
        Console.WriteLine($"\n{stop.Name}: {string.Join("; ", party.Select(static member => $"{member.Name} {member.Attack} {member.Magic}, {member.Gp} GP"))}");
        var groups = GDAT.map_monster_group_tbl[stop.Area].Distinct().Where(static group => group < BtlGroup.FirstFixed).ToArray();
        foreach (var group in groups)
            Console.WriteLine($"  group {group,3} {string.Join(" | ", Enum.GetValues<Fighting>().Select(fighting => $"{fighting}: {Tell(player.Sample(Battles, fighting, group), party)}"))}");
        foreach (var enemy in groups.SelectMany(static group => GDAT.monster_group_tbl[group][..4]).Distinct().Where(static enemy => enemy >= 0))
            Print(enemy, party);
        return 0;
    }

    static string Tell(Outcome outcome, Member[] party)
        => $"{100 * outcome.Won:0} % won, {outcome.Rounds:0.0} rounds, {outcome.HpLost:0} % HP lost, the weakest {outcome.OfWeakest:0}, {100 * outcome.GpSpent / party.Sum(static member => member.Gp):0} % GP";

    static Member MemberOf(int member)
    {
        var core = BattleHall.Core;
        var values = core.GetBtlChrParamData(BattleHall.App, core.GetCharaIdx(BattleHall.App, member), 0);
        return new(core.GetCharaName(BattleHall.App, member), values.atk, values.mnd, values.ep_max, [.. Enumerable.Range(0, SkillNumbers.Passives)
            .Where(skill => core.GetCharaSkillFlag(BattleHall.App, member, skill) && GDAT.skill_data_tbl[skill][SkillColumn.Kind] <= SkillKind.LastDamage)]);
    }

    static void Print(int enemy, Member[] party)
    {
        const int Weak = 125, Usual = 100;
        var (look, own) = (GDAT.monster_dat_tbl2[enemy], GDAT.set1_023[enemy]);
        int Value(int column, int stat) => Math.Max(BattleHall.Core.BtlEmyDataGet(BattleHall.App, own[column - EnemyColumn.Hp], look[EnemyColumn.Level], stat), 1);
        var (hp, defence, magicDefence) = (Value(EnemyColumn.Hp, 0), Value(EnemyColumn.Defence, 2), Value(EnemyColumn.MagicDefence, 4));
        Console.WriteLine($"  {enemy,3} {MENUSTR.MSTR.monster_name_tbl[enemy]} (element {look[EnemyColumn.Element]}), {hp} HP: {party.Average(member => hp / Blow(member.Attack, defence)):0.0} blows; "
            + string.Join(", ", party.SelectMany(member => member.Skills.Select(skill => (member, skill, Needed: hp / Magic(member, skill)))).OrderBy(static cast => cast.Needed).Take(3)
                .Select(static cast => $"{cast.member.Name} {cast.Needed:0.0} {BattleHall.Core.GetSkillName(BattleHall.App, cast.skill)} for {GDAT.skill_data_tbl[cast.skill][SkillColumn.Cost]}")));

        static double Blow(double strength, int defence) => strength * strength / defence;

        double Magic(Member member, int skill)
        {
            var row = GDAT.skill_data_tbl[skill];
            var isWeak = look[EnemyColumn.Element] > 0 && (row[SkillColumn.Elements] & GDAT.zokuJakutenTbl[look[EnemyColumn.Element] - 1][0]) != 0;
            return Blow(member.Magic, magicDefence) * row[SkillColumn.Power] * row[SkillColumn.Hits] * (isWeak ? Weak : Usual) / 10_000;
        }
    }
}
