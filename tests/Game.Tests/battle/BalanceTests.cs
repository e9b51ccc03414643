using Valtena.Bench;

namespace Valtena.Game.Tests;

/// <summary>"./bench Fights" and "./bench OrdinaryFights" tell much more about each place.</summary>
public class BalanceTests
{
    [Fact]
    public void No_place_of_the_road_is_a_wall_or_a_walk()
    {
        const int Battles = 10;
        using var hall = new BattleHall();
        var player = new Journey(hall, Shopping.Everything);
        var problems = new List<string>();
        foreach (var stop in Road.Stops)
        {
            player.GoTo(stop);
            var outcome = player.Sample(Battles);
            var least = stop == Road.Stops[0] ? 2 : 4; // the first fight only shows how one fights
            if (stop.Boss >= 0 ? outcome.Won < 0.4 || outcome.Rounds < least || outcome.Rounds > 25 : outcome.Won < 0.8 || outcome.Rounds is < 1 or > 6)
                problems.Add($"{stop.Name}: {100 * outcome.Won:0} % won, {outcome.Rounds:0.0} rounds");
            player.Stay();
        }
        Assert.Empty(problems);
    }

    /// <summary>All three fights of it, with what the one before has left. "./bench Cups" tells more.</summary>
    [Fact]
    public void Who_has_the_level_that_the_counter_names_wins_each_cup()
    {
        const int Battles = 12;
        using var hall = new BattleHall();
        Assert.All(Enumerable.Range(0, Cup.Matches), match => Assert.InRange(Cup.Fight(hall, match, Battles).Won, 0.75, 1));
    }

    /// <summary>Whoever fills the whole field comes seldom, and brings two levels.</summary>
    [Fact]
    public void Giants_on_the_way_stand_longer_than_others_and_nobody_has_to_fear_them()
    {
        const int Battles = 10;
        using var hall = new BattleHall();
        foreach (var (stop, group) in Road.Stops.Where(static stop => stop.Area >= 0)
            .SelectMany(static stop => GDATA.GDAT.map_monster_group_tbl[stop.Area].Distinct().Where(IsGiant).Select(group => (stop, group))))
        {
            var player = Journey.At(hall, new(stop.Chapter, stop.Value));
            var (thinks, automatic) = player.Visit(stop, () => (player.Sample(Battles, group: group), player.Sample(Battles, Fighting.Automatic, group)));
            Assert.True(thinks is { Won: 1, Rounds: >= 3 and < 12 } && automatic.Won >= 0.7, $"{stop.Name}: {thinks}; by itself {automatic}");
        }

        static bool IsGiant(short group)
            => group >= BtlGroup.FirstFixed && GDATA.GDAT.monster_group_tbl[group][4] is >= 0 and var enemy && GDATA.GDAT.monster_dat_tbl2[enemy][EnemyColumn.Size] == EnemySize.All;
    }

    /// <summary>A finished game goes on in its depth, twenty-five levels below whoever lives there.</summary>
    [Theory]
    [InlineData(50)]
    [InlineData(51)]
    public void After_the_end_devorar_has_to_be_fought_for_and_brings_no_level_a_fight(int area)
    {
        const int Battles = 39; // each of its groups as often as players meet it
        using var hall = new BattleHall();
        var player = Journey.At(hall, StoryTime.LastQuest);
        var level = (double)BattleHall.Core.GetNextExp(BattleHall.App, BattleHall.App.scr_hensu[Hensu.Level]);
        var (thinks, strikes) = player.Visit(Road.Stops.First(stop => stop.Area == area), () => (player.Sample(Battles), player.Sample(Battles, Fighting.OnlyStrikes)));
        Assert.True(thinks is { Won: > 0.95, Rounds: > 2 and < 6, HpLost: > 15 } && strikes is { Won: > 0.7, HpLost: < 42 } && thinks.Experience < 0.7 * level, $"{thinks}, {thinks.Experience / level:0.00} of a level; who only strikes: {strikes}");
    }

    [Fact]
    public void Ordinary_fights_of_the_first_act_reward_who_thinks_and_forgive_who_only_attacks()
    {
        const int Battles = 30; // with half of them luck decides
        using var hall = new BattleHall();
        var fights = Road.FirstActPlaces.Select(stop =>
        {
            var player = Journey.At(hall, new(stop.Chapter, stop.Value));
            return player.Visit(stop, () => (Thinks: player.Sample(Battles), Attacks: player.Sample(Battles, Fighting.OnlyStrikes)));
        }).ToArray();
        Assert.InRange(fights.Average(static fight => fight.Thinks.Won), 0.98, 1);
        Assert.InRange(fights.Average(static fight => fight.Attacks.Won), 0.9, 1);
        Assert.InRange(fights.Average(static fight => fight.Attacks.HpLost) / fights.Average(static fight => fight.Thinks.HpLost), 1.15, 4);
    }

    /// <summary>HP come back after each fight. Batteries, GP, gold and experience tell at the next lamp who has read what enemies show. "./bench WayToLamp 12 37" tells more.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(37)]
    [InlineData(38)]
    [InlineData(45)]
    public void In_the_fourth_and_fifth_act_who_lets_the_party_fight_by_itself_has_less_at_the_lamp(int area)
    {
        const int Players = 6, Fights = 5;
        const double Felt = 0.12;
        using var hall = new BattleHall();
        var stop = Road.Stops.First(stop => stop.Area == area);
        var player = Journey.At(hall, new(stop.Chapter, stop.Value));
        var (thinks, automatic) = player.Visit(stop, () => (Walk(Fighting.Thinks), Walk(Fighting.Automatic)));

        Assert.InRange(thinks[0], 0.99, 1);
        Assert.True(thinks.Zip(automatic, static (one, other) => (one - other) / one).Max() > Felt, $"{string.Join(' ', thinks)}; by itself {string.Join(' ', automatic)}");

        double[] Walk(Fighting fighting)
        {
            var ways = Enumerable.Range(0, Players).Select(_ => player.WalkToLamp(Fights, fighting)).ToArray();
            return [ways.Average(static way => way.Won), ways.Average(static way => way.Battery), ways.Average(static way => way.GpLeft), ways.Average(static way => way.Gold), ways.Average(static way => way.Experience)];
        }
    }

    /// <summary>A new level fills HP and GP: where each fight brings one, nothing is at stake. One of the enemies can be a giant, which brings more.</summary>
    [Fact]
    public void A_level_of_the_second_and_third_act_takes_three_to_five_ordinary_fights()
    {
        const int Battles = 8;
        const double Least = 0.18, Most = 0.42, Whole = 1.02, OfGiant = 3.5;
        using var hall = new BattleHall();
        var problems = new List<string>();
        foreach (var stop in Road.Stops.Where(static stop => stop is { Chapter: <= 3, Area: >= 0, IsInFirstAct: false }))
            Journey.At(hall, new(stop.Chapter, stop.Value)).Visit(stop, () =>
            {
                var game = BattleHall.Copy();
                double level = BattleHall.Core.GetNextExp(BattleHall.App, BattleHall.App.scr_hensu[Hensu.Level]);
                foreach (var group in GDATA.GDAT.map_monster_group_tbl[stop.Area].Distinct().Where(static group => group < BtlGroup.FirstFixed))
                    for (var seed = 1; seed <= Battles; seed++)
                    {
                        var shares = ExperienceOfEach(hall, game, group, seed).Select(experience => experience / level).ToArray();
                        if (shares.Length > 0 && (shares.Sum() is < Least or > Most || shares.Sum() + OfGiant * shares.Max() > Whole))
                            problems.Add($"{stop.Name}, group {group}: {string.Join(" + ", shares.Select(static share => $"{share:0.00}"))} of a level");
                    }
                return 0;
            });
        Assert.True(problems.Count == 0, string.Join('\n', problems.Distinct()));
    }

    /// <summary>Nothing when one of them is more than its kind.</summary>
    static List<int> ExperienceOfEach(BattleHall hall, BattleHall.SavedGame game, int group, int seed)
    {
        const int MostFrames = 20_000;
        var (app, each, isOver) = (BattleHall.App, new List<int>(), false);
        hall.Reset(seed, game);
        hall.Watch = () =>
        {
            if (isOver || app.gamPha != Pha.Battle || app.btl_pha != BtlPha.WaitForActor)
                return;
            isOver = true;
            var isUsual = Enumerable.Range(app.btl_ply_max, app.btl_emy_max).All(enemy => (app.btl_chr_flg2[enemy] & (BtlFlg2.Giant | BtlFlg2.Fleet)) == 0);
            for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
            {
                var before = app.btl_get_exp;
                BattleHall.Core.BtlDeathSet(app, enemy, 0, 0);
                if (isUsual)
                    each.Add(app.btl_get_exp - before);
            }
        };
        hall.Fight(group, MostFrames);
        Assert.True(isOver);
        return each;
    }

    /// <summary>Nobody falls, or nearly, before he could do something about it. After one of the rare surprises it takes bad luck.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Ordinary_fights_of_the_first_act_leave_half_of_everybodys_HP_until_the_first_command(bool isSurprise)
    {
        const int Battles = 24, Half = 50;
        using var hall = new BattleHall();
        var problems = new List<string>();
        foreach (var stop in Road.FirstActPlaces)
            Journey.At(hall, new(stop.Chapter, stop.Value)).Visit(stop, () =>
            {
                var game = BattleHall.Copy();
                if (isSurprise && Journey.Party.Length < 3)
                    return 0; // two are never surprised
                foreach (var group in GDATA.GDAT.map_monster_group_tbl[stop.Area].Distinct().Where(static group => group < BtlGroup.FirstFixed))
                {
                    var lost = Enumerable.Range(1, Battles).Select(seed => LostBeforeFirstCommand(hall, game, group, seed, isSurprise)).Order().ToArray();
                    if ((isSurprise ? lost[lost.Length / 2] : lost[^1]) > Half)
                        problems.Add($"{stop.Name}, group {group}: {string.Join(' ', lost)}");
                }
                return 0;
            });
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>Percent of who has lost most.</summary>
    static int LostBeforeFirstCommand(BattleHall hall, BattleHall.SavedGame game, int group, int seed, bool isSurprise)
    {
        const int Normal = 0, Surprise = 2, TurnLength = 40, MostFrames = 20_000;
        var app = BattleHall.App;
        var (hasBegun, lost) = (false, -1);
        hall.Reset(seed, game);
        hall.Orders = _ =>
        {
            if (lost < 0)
                lost = Enumerable.Range(0, Math.Min(Journey.Party.Length, 3)).Max(member => 100 - 100 * Math.Max(app.btl_chr_hp_write[member], 0) / app.btl_chr_hp_max[member]);
            for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
                app.btl_chr_hp[enemy] = app.btl_chr_hp_write[enemy] = Math.Min(app.btl_chr_hp[enemy], 1); // the rest doesn't matter
            return new(BtlChoice.Attack);
        };
        hall.Watch = () =>
        {
            if (hasBegun || app.gamPha != Pha.Battle || app.btl_pha != BtlPha.WaitForActor)
                return;
            app.btl_act_que_time_cnt.AsSpan(0, app.btl_chr_max).Fill(app.btlChrAverageSpd * TurnLength);
            BattleHall.Core.BtlActQueDataSet(app, isSurprise ? Surprise : Normal);
            hasBegun = true;
        };
        hall.Fight(group, MostFrames);
        Assert.True(hasBegun);
        return lost < 0 ? 100 : lost;
    }
}
