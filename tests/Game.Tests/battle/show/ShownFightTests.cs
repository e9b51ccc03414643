using RoREZ.Config;
using GameLib = gameSystem.GameLib;

namespace Valtena.Game.Tests;

/// <summary>Whole fights, played by somebody who looks at everything that is shown. Parties stand in an unusual order.</summary>
public sealed class ShownFightTests
{
    const int Capsule = 0, Ampoule = 1, Bash = 0, Boost = 1, StarArrow = 10, Blow = BtlChoice.Attack;

    /// <summary>A fight: who is in the party, the HP of those who fight and of the enemies, and what each member does, one thing after the other.</summary>
    sealed record Course(short[] Party, int[] Hp, int[] Enemies, BattleOrder[][] Orders, int Attack = 90, bool HasDolls = true)
    {
        /// <summary>The party's attack, and how fast the fight is shown: 0 to 2.</summary>
        public int Strength { get; init; } = 100;
        public int Speed { get; init; }

        /// <summary>What is seen last.</summary>
        public string End { get; init; } = "things that were won";

        /// <summary>What happens besides, by turns.</summary>
        public Action<BattleStage, int> Fate { get; init; } = static (_, _) => { };
    }

    static readonly Dictionary<string, Course> courses = new()
    {
        ["things are used and repeated"] = new([4, 2, 0, 5, 1], [900, 1000, 1600], [900, 1200],
            [
                [new(BtlChoice.Item, Ampoule, 2), new(BtlChoice.Repeat), new(Blow, Area: 10)],
                [new(BtlChoice.Item, Capsule, 1), new(BtlChoice.Guard), new(Blow, Area: 10)],
                [new(Blow), new(BtlChoice.Repeat), new(BtlChoice.Item, Capsule, 1), new(BtlChoice.Repeat)],
            ])
        {
            Fate = static (stage, turn) =>
            {
                stage.App.btl_gold_up_flg = stage.App.btl_exp_up_flg = true; // so that something comes on top
                if (turn == 4)
                    stage.Core.HitogataSet(stage.App, BattleStage.Enemy, 7, true); // an enemy calls a doll
            },
        },
        ["skills, ailments and changed values"] = new([3, 5, 1, 0], [900, 1000, 700], [500, 400, 600],
            [
                [new(BtlChoice.Magic, Boost, 1), new(BtlChoice.Magic, Bash, 10), new(BtlChoice.Repeat)],
                [new(BtlChoice.Magic, StarArrow, 10), new(Blow, Area: 11)],
                [new(BtlChoice.Magic, Bash, 11), new(BtlChoice.Magic, Boost, 0)],
            ], Attack: 60, HasDolls: false)
        {
            Fate = static (stage, turn) =>
            {
                var app = stage.App;
                var isWeak = turn % 6 < 3;
                (app.btl_chr_stat[1], app.btl_chr_add_def[1]) = (isWeak ? BtlStat.DefenceDown | BtlStat.Darkness : 0, (short)(isWeak ? -20 : 0));
                (app.btl_chr_stat[BattleStage.Enemy + 1], app.btl_chr_add_str[BattleStage.Enemy + 1]) = (BtlStat.AttackUp | BtlStat.Virus, 10);
                app.btl_chr_stat[2] = turn is > 3 and < 8 ? BtlStat.SkillLock | BtlStat.Virus : 0;
                app.btl_chr_stat[0] = turn is > 8 and < 11 ? BtlStat.Sleep : 0;
                for (var member = 0; member < 3; member++)
                    stage.Core.BtlChrStatusMotionChk(app, member);
            },
        },
        ["all fall"] = new([5, 0, 3, 1, 2, 4], [150, 260, 90], [9000, 9000], [[new(Blow)], [new(BtlChoice.Guard)], [new(Blow)]], Attack: 120) { End = "who has fallen" },
        ["one alone fights by himself"] = new([2], [4000], [3000, 3000, 3000], [[new(Blow), new(BtlChoice.Auto)]]) { Strength = 2000, Speed = 2 },
    };

    public static TheoryData<string> Courses => [.. courses.Keys];

    [Theory]
    [MemberData(nameof(Courses))]
    public void A_fight_shows_what_is_true(string name)
    {
        const int Gp = 300, Ranks = 48, Highest = 40;
        var course = courses[name];
        using var stage = new BattleStage(course.Party.Length);
        foreach (var order in (int[])[Hensu.Party, Hensu.Formation])
            course.Party.CopyTo(stage.Vars, order);
        stage.Vars.AsSpan(Hensu.ElementRank, Ranks).Fill(Highest); // enough for every skill
        foreach (var character in course.Party)
            foreach (var skill in (int[])[Bash, Boost, StarArrow])
                stage.Core.SetCharaSkillFlag(stage.App, character, skill, true);
        stage.Vars[Hensu.Features] = (short)(course.HasDolls ? 1 : 0);
        for (var doll = 0; doll < Hensu.PartySlots; doll++)
            stage.Vars[Hensu.DollBattery + doll] = (short)(950 - 190 * doll);
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1); // everything was explained
        foreach (var item in (int[])[Capsule, Ampoule])
            stage.Core.item_set(stage.App, item, 9, 0);
        stage.App.sys_save[SysByte.BattleSpeed] = (sbyte)course.Speed;
        var player = new Player(stage, course.Orders);
        stage.Core.battleScreens = player;
        stage.Begin([.. course.Hp.Select(hp => new FighterValues(hp, Gp: Gp, Agility: 60, Attack: course.Strength))], [.. course.Enemies.Select(hp => new FighterValues(hp, Attack: course.Attack))], 0, 1);
        for (var member = 0; member < course.Hp.Length; member++)
            stage.App.btl_chr_hp[member] = stage.App.btl_chr_hp_write[member] = course.Hp[member] * (3 - member) / 4; // the third begins with a red bar

        var watch = new FightWatch(stage) { Wish = () => player.Wish };
        var (turn, waits) = (0, 0);
        stage.StepUntil(() =>
        {
            watch.Look();
            if (stage.App.btl_all_trun != turn)
                course.Fate(stage, turn = stage.App.btl_all_trun);
            waits += MenuHands.IsAwake(EPrefab.Btl03_GameOver) ? 1 : 0;
            return stage.App.gamPha == Pha.Field || waits > 60;
        }, 20_000);
        Assert.True(watch.Differences == "", watch.Differences);
        string[] seen = ["HP bar of enemy 1", "number of a hit", "sum of the damage", "commands that are grey", course.End];
        Assert.Equal(seen, seen.Where(watch.Seen.ContainsKey));
    }

    /// <summary>The digger tells of its dive a turn before, and the fight is fast.</summary>
    [Fact]
    public void A_warning_stays_until_the_blow_falls()
    {
        const int Digger = 151;
        using var stage = new BattleStage(3);
        stage.Vars.AsSpan(Hensu.Charts, Hensu.ChartsLength).Fill(-1);
        stage.App.sys_save[SysByte.BattleSpeed] = 2;
        stage.Core.battleScreens = new Player(stage, [[new(BtlChoice.Guard)], [new(BtlChoice.Guard)], [new(BtlChoice.Guard)]]);
        stage.Begin(Digger);
        var watch = new FightWatch(stage);
        stage.StepUntil(() =>
        {
            for (var member = 0; member < 3; member++)
                stage.App.btl_chr_hp[member] = stage.App.btl_chr_hp_write[member] = stage.App.btl_chr_hp_max[member];
            watch.Look();
            return watch.Seen.GetValueOrDefault("what an enemy has warned of") > 40;
        }, 20_000);
        Assert.True(watch.Differences == "", watch.Differences);
    }

    /// <summary>Works the battle's own screens and thinks before each choice, so that there is something to look at.</summary>
    sealed class Player(BattleStage stage, BattleOrder[][] orders) : PlainBattleScreens, IBattleScreens
    {
        const int Thinks = 25, Reads = 130;

        readonly SeenBattleScreens seen = new();
        readonly int[] done = new int[3];
        readonly BattleOrder[] last = new BattleOrder[3];
        int thought;
        BattleOrder order;

        /// <summary>The name of what was chosen last.</summary>
        public string Wish => order.Choice switch
        {
            BtlChoice.Magic => stage.Core.GetSkillName(stage.App, order.Number),
            BtlChoice.Item => stage.Core.GetItemName(stage.App, order.Number),
            _ => "通常攻撃",
        };

        protected override BattleOrder Choose(GameLib app, int fighter)
        {
            var next = orders[fighter][done[fighter]++ % orders[fighter].Length];
            var skill = next.Choice == BtlChoice.Repeat ? last[fighter] : next;
            if (skill.Choice == BtlChoice.Magic && (app.btl_chr_stat[fighter] & BtlStat.SkillLock) != 0)
                next = new(Blow);
            else if (skill.Choice == BtlChoice.Magic)
                Assert.True(stage.Core.IsBtlSelectSkillUse(app, skill.Number), $"skill {skill.Number} is refused: {app.skl_use_err_code}");
            if (next.Area >= BattleStage.Enemy && !Enumerable.Range(BattleStage.Enemy, app.btl_emy_all_max).Any(enemy => app.btl_chr_hp[enemy] > 0 && app.btl_chr_area[enemy] == next.Area))
                next = next with { Area = -1 }; // that one is beaten
            order = next.Choice == BtlChoice.Repeat ? last[fighter] : next;
            if (order.Choice != BtlChoice.Guard)
                last[fighter] = order;
            return next;
        }

        bool HasThought(int frames = Thinks)
        {
            thought = (thought + 1) % frames;
            return thought == 0;
        }

        void IBattleScreens.OpenStrip(GameLib app) => seen.OpenStrip(app);

        bool IBattleScreens.ShowCommands(GameLib app, int fighter)
        {
            if (!seen.ShowCommands(app, fighter))
                return false;
            if (!app.isBtlCommandMove && HasThought())
                ShowCommands(app, fighter);
            return true;
        }

        void IBattleScreens.HideCommands(GameLib app) => seen.HideCommands(app);

        void IBattleScreens.Aim(GameLib app, int fighter)
        {
            if (order.Area >= 0)
                app.area_check = (sbyte)order.Area;
            if (HasThought())
                Aim(app, fighter);
        }

        void IBattleScreens.ReadResult(GameLib app)
        {
            if (HasThought(Reads))
                ReadResult(app);
        }

        void IBattleScreens.AskAfterDefeat(GameLib app) => seen.AskAfterDefeat(app);
        void IBattleScreens.Show(GameLib app, bool isShown) => seen.Show(app, isShown);
        void IBattleScreens.CloseCommands(GameLib app) => seen.CloseCommands(app);
        void IBattleScreens.Close(GameLib app) => seen.Close(app);
    }
}
