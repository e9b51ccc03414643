using GDATA;
using MENUSTR;

namespace Valtena.Bench;

/// <summary>What a turn of a member is for.</summary>
/// <param name="Target">An enemy; -1 for any.</param>
/// <param name="Effects">Of a skill that gives (SkillEffect), or the element of one that strikes.</param>
sealed record Wish(Deed Does, int Target = -1, params int[] Effects);

/// <summary>Best: whatever does most. Hold: help, restore, otherwise guard. Blow: nothing dear. Give: a skill with one of the effects. Element: one that strikes with it. Cast: magic, or nothing that strikes. Skill: one of its own. One: the best that hits nobody else.</summary>
enum Deed { Best, Hold, Blow, Give, Element, Cast, Skill, One }

/// <summary>
/// What somebody does who has understood the great enemies. Each shows by a pose what it wants, or says so when the fight begins.
/// </summary>
static class Answers
{
    const int Power = 1, Speed = 2, Light = 4, Dark = 8;

    // Poses, by their numbers in skill_data_tbl
    const int OpensChest = 315, KeepsWeapons = 323, WrapsReturns = 324, Covers = 331, HoldsHornUp = 334, ClosesPetals = 339, SaysGentle = 343, MakesTea = 345, IsHungry = 354, OffersSeat = 359, HoldsPlateOut = 362, RaisesNeedles = 374, HoldsLunchLevel = 412, WaitsForLaugh = 414, Listens = 460, SeeksNote = 464;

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

    /// <summary>Who understands; null: as always.</summary>
    public static Wish? For(int fighter) => Shows(First) switch
    {
        Covers => IsStrong(fighter) ? new(Deed.Blow) : new(Deed.Give, -1, SkillEffect.RaisesAttack),
        HoldsHornUp => new(Deed.Element, First, Light),
        ClosesPetals or SaysGentle or OffersSeat or RaisesNeedles or WaitsForLaugh or Listens => new(Deed.Hold),
        HoldsLunchLevel => new(Deed.Cast, First),
        IsHungry or HoldsPlateOut when !Journey.Fighters.Any(IsStrong) => new(Deed.Give, -1, strengthening),
        _ when ElementAskedFor is > 0 and var element => new(Deed.Element, First, element),
        _ => Asked() ?? ByFight(fighter),
    };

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
        var (pose, last, wrong) = (Shows(enemy), (Wish?)null, FurtherCondition.None);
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
                last = thought.NamesSkill && wrong == FurtherCondition.None && row[SkillColumn.Value] > 50 ? new(Deed.Hold) : null;
                continue;
            }
            return thought.Further switch
            {
                FurtherCondition.None when wrong is FurtherCondition.StruckByMagic or FurtherCondition.StruckByExSkill => new(Deed.Blow, enemy),
                FurtherCondition.None or FurtherCondition.LeftAlone => new(Deed.Hold, enemy),
                FurtherCondition.SparedDearBlows or FurtherCondition.StruckPlainly or FurtherCondition.Struck => new(Deed.Blow, enemy),
                FurtherCondition.PartyStrengthened => Journey.Fighters.Any(IsStrong) ? new(Deed.Best, enemy) : new(Deed.Give, -1, strengthening),
                FurtherCondition.HasVirus or FurtherCondition.HasParalysis or FurtherCondition.HasSleep or FurtherCondition.HasDarkness => new(Deed.Give, enemy, ailments[thought.Further - FurtherCondition.HasVirus]),
                FurtherCondition.StruckByExSkill => new(Deed.Skill, enemy),
                >= FurtherCondition.StruckByPower and <= FurtherCondition.StruckByDark => new(Deed.Element, enemy, 1 << (thought.Further - FurtherCondition.StruckByPower)),
                >= FurtherCondition.Character0Fights and <= FurtherCondition.Character5Fights when Journey.Fighters.Contains(thought.Further - FurtherCondition.Character0Fights) => null,
                _ => new(Deed.Hold),
            };
        }
        return last;
    }

    /// <summary>Who shows a pose; -1 for nobody.</summary>
    static int WhoShows(int pose) => Listening.Enemies.FirstOrDefault(enemy => Shows(enemy) == pose, -1);

    /// <summary>What コプフ asks for; 0 for none.</summary>
    static int ElementAskedFor => Shows(First) switch { 347 => Power, 371 => Speed, 372 => Dark, 373 => Light, _ => 0 };

    static Wish? ByFight(int fighter) => Group switch
    {
        157 or 195 => IsOpen(First) ? new(Deed.Best) : new(Deed.Blow), // ガルガ and カブト: great blows when the cover is gone
        159 or 203 => Has(First, BtlStat.Darkness) ? new(Deed.Best) : new(Deed.Give, First, SkillEffect.GivesDarkness), // アオゲ and ホムラ
        162 => new(Deed.Best, Strongest), // ハルス: both fall together
        164 => new(Deed.Best, Listening.Enemies.OrderBy(static enemy => IsGeneral(enemy)).First()), // his aides first
        166 or 200 => new(Deed.Blow), // リーリエ and ハイイロ: nothing loud
        168 => Has(First, BtlStat.Virus) ? new(Deed.Best) : new(Deed.Give, First, SkillEffect.GivesVirus), // デヴォラ
        175 when WhoShows(SeeksNote) >= 0 => new(Deed.Hold), // the choir misses a voice
        175 or 182 => new(Deed.Best, Weakest), // one voice first; and who calls others
        (>= 157 and <= 173) and not 169 => new(Deed.Best),
        154 when WhoShows(OpensChest) >= 0 => Journey.Fighters.Any(IsStrong) ? new(Deed.Hold) : new(Deed.Give, -1, strengthening),
        156 => WhoShows(KeepsWeapons) >= 0 ? new(Deed.Cast, First) : WhoShows(WrapsReturns) >= 0 ? new(Deed.Hold) : null,
        _ => null,
    };

    /// <summary>Who has learned one thing in the first act: to guard whenever something is announced.</summary>
    public static Wish? OfHabit(int fighter)
    {
        var isAnnounced = Group == 163 ? Shows(First) == MakesTea // he is believed
            : Listening.Enemies.Any(static enemy => gameSystem.AnnouncesBlow(App, enemy));
        return isAnnounced ? new(Deed.Hold) : OfHaste(fighter);
    }

    /// <summary>Who heeds nothing.</summary>
    public static Wish? OfHaste(int fighter) => new(Deed.Best, Group switch
    {
        162 => Weakest,
        164 => Listening.Enemies.OrderByDescending(static enemy => IsGeneral(enemy)).First(),
        175 or 182 => Strongest,
        _ => -1,
    });

    /// <summary>Who is sent first into a fight; null: as always. Shadows find nobody to strike when their originals stay behind.</summary>
    public static int[]? Fighters(int group) => group switch
    {
        159 => [1, 3, 0, 2, 4, 5],
        171 => [2, 4, 5, 0, 1, 3],
        172 => [0, 1, 5, 2, 3, 4],
        181 or 194 => [4, 0, 1, 2, 3, 5], // who can carry the lost golem, and is missing at the roll-call
        _ => null,
    };

    /// <summary>Those whom the shadows wait for.</summary>
    public static int[]? WrongFighters(int group) => group switch
    {
        172 => [2, 3, 0, 1, 4, 5],
        173 => [4, 5, 0, 1, 2, 3],
        _ => null,
    };

    static int Strongest => Listening.Enemies.MaxBy(static enemy => App.btl_chr_hp[enemy]);

    static int Weakest => Listening.Enemies.MinBy(static enemy => App.btl_chr_hp[enemy]);

    static bool IsGeneral(int enemy) => App.btl_emy_no[enemy - First] == 206;

    static bool Has(int enemy, int ailment) => (App.btl_chr_stat[enemy] & ailment) != 0;

    static bool IsOpen(int enemy) => (App.btl_chr_flg[enemy] & BtlFlg.AllDamageUp) != 0;

    static bool IsStrong(int member) => App.btl_chr_hp[member] > 0 && (App.btl_chr_stat[member] & BtlStat.AnyUp) != 0;
}
