using GDATA;
using MENUSTR;

namespace Valtena.Bench;

/// <summary>What a turn of a member is for.</summary>
/// <param name="Target">An enemy; -1 for any.</param>
/// <param name="Effects">Of a skill that gives (SkillEffect), or the element of one that strikes.</param>
sealed record Wish(Deed Does, int Target = -1, params int[] Effects);

enum Deed
{
    Best, // whatever does most
    Hold, // help, restore, otherwise guard
    Blow, // nothing dear
    Give, // a skill with one of the effects
    Element, // one that strikes with it
    OnlyElement, // the same, or nothing that strikes
    Cast, // magic, or nothing that strikes
    Skill, // one of its own
    One, // the best that hits nobody else
}

/// <summary>
/// What somebody does who has understood the great enemies. Each shows by a pose what it wants, or says so when the fight begins.
/// </summary>
static class Answers
{
    static readonly int[] strengthening = [SkillEffect.RaisesAttack, SkillEffect.RaisesAgility, SkillEffect.RaisesIntelligence, SkillEffect.RaisesDefence];

    static readonly int[] ailments = [SkillEffect.GivesVirus, SkillEffect.GivesParalysis, SkillEffect.GivesSleep, SkillEffect.GivesDarkness];

    static gameSystem.GameLib App => BattleHall.App;

    static int Group => App.scr_hensu[Hensu.MonsterGroup];

    static int First => App.btl_ply_max;

    static int Shows(int enemy) => App.btl_emy_last_skill[enemy - First];

    /// <summary>A great fight, with music of its own, from the second act on. It asks something: who has lost it is told the trick.</summary>
    public static bool IsKnownFor(int group)
        => gameSystem.TimeOfFight(group) != null && gameSystem.MusicOfFight(group) != Music.Battle && IsRiddle(group);

    /// <summary>The same, also where nothing says when it is fought, as in the corridor.</summary>
    public static bool IsRiddle(int group)
        => gameSystem.TimeOfFight(group)?.IsBefore(Road.SecondAct) != true && MSTR.zenmetuHintOfGroupTbl.Any(row => row.Group == group);

    static FightAnswer Answer => RowOf(Group).Answer;

    static (int Group, FightAnswer Answer, int[] Fighters, int[] WrongFighters) RowOf(int group) => Array.Find(GDAT.fight_answers, row => row.Group == group);

    /// <summary>Who understands; null: as always.</summary>
    public static Wish? For(int fighter)
    {
        var (answer, asked) = (Answer, Asked());
        return asked switch
        {
            { Does: Deed.Blow } when answer == FightAnswer.PlainlyUntilOpen && !IsStrong(fighter) => new(Deed.Give, -1, SkillEffect.RaisesAttack),
            not null => asked,
            _ => answer switch
            {
                FightAnswer.Plainly => new(Deed.Blow),
                FightAnswer.PlainlyUntilOpen => new(IsOpen(First) ? Deed.Best : Deed.Blow),
                FightAnswer.Darkness when !Has(First, BtlStat.Darkness) => new(Deed.Give, First, SkillEffect.GivesDarkness),
                FightAnswer.Virus when !Has(First, BtlStat.Virus) => new(Deed.Give, First, SkillEffect.GivesVirus),
                FightAnswer.OneByOne => new(Deed.Best, Weakest),
                FightAnswer.AllAtOnce => new(Deed.Best, Strongest),
                FightAnswer.HelpersFirst => new(Deed.Best, Listening.Enemies.OrderBy(static enemy => enemy == Chief).First()),
                FightAnswer.Contrary when gameSystem.AnnouncesBlow(App, First) => new(Deed.Hold),
                _ => null,
            },
        };
    }

    /// <summary>What the enemies' poses call for, as their minds have it. Who wants to be left alone is no reason to spare the others.</summary>
    static Wish? Asked()
    {
        var asked = Listening.Enemies.ToLookup(static enemy => AskedBy(enemy));
        var wish = asked.Select(static one => one.Key).FirstOrDefault(static one => one is { Does: not Deed.Hold } or { Does: Deed.Hold, Target: < 0 });
        return wish ?? (asked.All(static one => one.Key == null) ? null : asked[null].Any() ? new(Deed.One, asked[null].First()) : new(Deed.Hold));
    }

    /// <summary>What leaves an enemy open that shows a pose, or helps against the blow that follows it; to hold back from it is a wish with a target. Null where it calls for nothing.</summary>
    static Wish? AskedBy(int enemy)
    {
        var (pose, last, wrong, bearsWeapons) = (Shows(enemy), (Wish?)null, FurtherCondition.None, true);
        for (var i = 0; pose > 0 && Thought.Read(GDAT.btl_emy_thk_tbl[App.btl_emy_thk[enemy - First]], i, out var thought); i++)
        {
            if (thought.Condition != ThoughtCondition.LastSkillWas || thought.Value != pose || thought.Action == Thought.Speaks)
                continue;
            var row = GDAT.skill_data_tbl[thought.Skill];
            if (thought.NamesSkill && (thought.Skill == pose || (row[SkillColumn.Effect], row[SkillColumn.Value]) is (SkillEffect.TakesBattery, < 0)))
                return new(Deed.Hold, enemy);
            if (!thought.NamesSkill || row[SkillColumn.Effect] != SkillEffect.DoesAndTakesMore)
            {
                wrong = thought.Further;
                bearsWeapons &= wrong != FurtherCondition.StruckPlainly;
                last = thought.NamesSkill && wrong == FurtherCondition.None && row[SkillColumn.Value] > 50 ? new(Deed.Hold) : null;
                continue;
            }
            return thought.Further switch
            {
                FurtherCondition.None when !bearsWeapons => new(Deed.Cast, enemy),
                FurtherCondition.None when wrong is FurtherCondition.StruckByMagic or FurtherCondition.StruckByExSkill => new(Deed.Blow, enemy),
                FurtherCondition.None or FurtherCondition.LeftAlone => new(Deed.Hold, enemy),
                FurtherCondition.SparedDearBlows or FurtherCondition.StruckPlainly or FurtherCondition.Struck => new(Deed.Blow, enemy),
                FurtherCondition.PartyStrengthened => Journey.Fighters.Any(IsStrong) ? new(Deed.Best, enemy) : new(Deed.Give, -1, strengthening),
                FurtherCondition.HasVirus or FurtherCondition.HasParalysis or FurtherCondition.HasSleep or FurtherCondition.HasDarkness => new(Deed.Give, enemy, ailments[thought.Further - FurtherCondition.HasVirus]),
                FurtherCondition.StruckByExSkill => new(Deed.Skill, enemy),
                >= FurtherCondition.StruckByPower and <= FurtherCondition.StruckByDark => new(bearsWeapons ? Deed.Element : Deed.OnlyElement, enemy, 1 << (thought.Further - FurtherCondition.StruckByPower)),
                >= FurtherCondition.Character0Fights and <= FurtherCondition.Character5Fights when Journey.Fighters.Contains(thought.Further - FurtherCondition.Character0Fights) => null,
                _ => new(Deed.Hold),
            };
        }
        return last;
    }

    /// <summary>Who has learned one thing in the first act: to guard whenever something is announced.</summary>
    public static Wish? OfHabit(int fighter)
    {
        var isAnnounced = Answer == FightAnswer.Contrary ? gameSystem.StandsOpen(App, First) // he is believed
            : Listening.Enemies.Any(static enemy => gameSystem.AnnouncesBlow(App, enemy));
        return isAnnounced ? new(Deed.Hold) : OfHaste(fighter);
    }

    /// <summary>Who heeds nothing.</summary>
    public static Wish? OfHaste(int fighter) => new(Deed.Best, Answer switch
    {
        FightAnswer.OneByOne => Strongest,
        FightAnswer.AllAtOnce => Weakest,
        FightAnswer.HelpersFirst => Listening.Enemies.OrderByDescending(static enemy => enemy == Chief).First(),
        _ => -1,
    });

    /// <summary>Who is sent first into a fight. Shadows find nobody to strike when their originals stay behind.</summary>
    public static int[] Fighters(int group) => RowOf(group).Fighters ?? [];

    /// <summary>Those whom the shadows wait for.</summary>
    public static int[] WrongFighters(int group) => RowOf(group).WrongFighters ?? [];

    static int Strongest => Listening.Enemies.MaxBy(static enemy => App.btl_chr_hp[enemy]);

    static int Weakest => Listening.Enemies.MinBy(static enemy => App.btl_chr_hp[enemy]);

    /// <summary>Whom the others help, also when he has fallen.</summary>
    static int Chief => Enumerable.Range(First, App.btl_emy_all_max).MaxBy(static enemy => App.btl_chr_hp_max[enemy]);

    static bool Has(int enemy, int ailment) => (App.btl_chr_stat[enemy] & ailment) != 0;

    static bool IsOpen(int enemy) => (App.btl_chr_flg[enemy] & BtlFlg.AllDamageUp) != 0;

    static bool IsStrong(int member) => App.btl_chr_hp[member] > 0 && (App.btl_chr_stat[member] & BtlStat.AnyUp) != 0;
}
