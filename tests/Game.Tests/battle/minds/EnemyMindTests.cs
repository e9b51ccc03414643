using GDATA;
using Valtena.Bench;
using GameLib = gameSystem.GameLib;

namespace Valtena.Game.Tests;

/// <summary>What enemies choose, whom they aim at, what they say, and how they flee.</summary>
public class EnemyMindTests
{
    const int Enemy = BattleStage.Enemy, Attack = BtlAction.EnemyAttack, Skill = BtlAction.Skill, First = SkillNumbers.EnemySkills;
    const int Power = 0, Speed = 8; // magic that everybody can use
    const int RevivingGroup = BtlGroup.LastBattle; // its fallen can be brought back

    /// <summary>In an ordinary fight a press ends it at any time.</summary>
    [Theory]
    [InlineData(1, null, 175, 185)]
    [InlineData(2, null, 85, 95)]
    [InlineData(1, Hand.Keys, 1, 10)]
    [InlineData(1, Hand.Mouse, 1, 10)]
    public void A_spoken_line_passes_with_the_speed_of_the_fight_or_by_a_press(int speed, Hand? hand, int least, int most)
    {
        const int Digger = 151;
        using var stage = new BattleStage(2);
        var app = stage.App;
        stage.Begin(Digger);
        stage.Core.ply_speed = speed;
        stage.StepUntil(() =>
        {
            app.btl_chr_hp_max.CopyTo(app.btl_chr_hp, 0);
            app.btl_chr_hp_max.CopyTo(app.btl_chr_hp_write, 0);
            return app.kaiwa_flg;
        }, 9000);
        var begun = app.sysTim;
        while (app.kaiwa_flg)
            if (hand == Hand.Mouse)
                stage.Game.Click(568, 300);
            else if (hand != null)
                stage.Game.Press(Valtena.Engine.Key.Enter);
            else
                stage.Step();
        Assert.InRange(app.sysTim - begun, least, most);
    }

    /// <summary>The leader says it once; the enemy's warning comes all the same, with a companion who fights.</summary>
    [Fact]
    public void Who_leaves_a_great_fight_to_the_button_hears_that_it_wants_a_head()
    {
        const int Boxer = 157, OfLeader = 151, Turns = 12;
        using var stage = new BattleStage(2);
        var (app, said) = (stage.App, new List<string>());
        stage.Begin(Boxer);
        app.btl_auto_flg_keep = true;
        stage.StepUntil(() =>
        {
            app.btl_chr_hp_max.CopyTo(app.btl_chr_hp, 0);
            app.btl_chr_hp_max.CopyTo(app.btl_chr_hp_write, 0);
            if (app.kaiwa_flg && app.btl_msg_log_tbl is { Length: > 0 } words && said.LastOrDefault() != words)
                said.Add(words);
            return app.btl_all_trun >= Turns;
        }, 9000);
        Assert.Single(said, stage.Core.get_pname_chg(app, GDAT.btl_msg_tbl[OfLeader]));
        Assert.Contains(said, words => words.Contains($"\n{stage.Core.BtlChrNameGet(app, 1)}「", StringComparison.Ordinal));
    }

    /// <summary>Two women and a husband speak in chorus: as soon as one of the three has fallen nobody is warned of it any more.</summary>
    [Fact]
    public void What_takes_three_is_no_longer_announced_by_two()
    {
        const int Quarrel = 278, Husband = 305;
        using var stage = new BattleStage(3);
        var app = stage.App;
        stage.Begin(Quarrel);
        stage.StepUntil(() => IsAnnounced() && stage.Core.GetActQueHeadChara(app) < app.btl_ply_max, 3000);
        var husband = app.btl_ply_max + Array.IndexOf(app.btl_emy_no, (short)Husband);
        app.btl_chr_hp[husband] = app.btl_chr_hp_write[husband] = 0;
        var turn = app.btl_all_trun;
        stage.StepUntil(() => app.btl_all_trun > turn, 3000);
        Assert.False(IsAnnounced());

        bool IsAnnounced() => app.words.Any(static words => words?.Contains("声をそろえている", StringComparison.Ordinal) == true);
    }

    /// <summary>The moth has stepped back behind the bee, on which aims begin now, and is gone as soon as it has thanked.</summary>
    [Fact]
    public void Who_would_rather_not_fight_is_neither_in_the_way_nor_stays_for_long()
    {
        const int Moth = 26, Bee = 78, Thanks = 549;
        using var stage = new BattleStage(2);
        var app = stage.App;
        stage.Begin([new(Hp: 9000), new(Hp: 9000)], [new(Agility: 120), new(Hp: 90_000, Agility: 5, Area: 4)], Moth, Bee);
        stage.StepUntil(() => app.btl_emy_last_skill[0] == Thanks);
        var turn = app.btl_all_trun;
        stage.StepUntil(() => app.btl_chr_hp[Enemy] < 1);
        Assert.Equal(turn, app.btl_all_trun);
    }

    /// <summary>Each pair of a choice has a draw of its own: of (80, attack) (50, skill 1) (100, skill 2) the second comes in half of 20 %.</summary>
    [Fact]
    public void Every_pair_of_a_choice_is_drawn_for_itself()
    {
        using var mind = new Mind([0, 0, 0, 13, 0, 0, 0, -1], skills: [187, 188, 189, 190, 191]);
        var counts = new int[3];
        for (var i = 0; i < 4000; i++)
            counts[mind.Decide() == Attack ? 0 : mind.App.selectSkillIdx - First + 1]++;
        Assert.InRange(counts[0], 3080, 3320);
        Assert.InRange(counts[1], 310, 490);
        Assert.InRange(counts[2], 310, 490);
    }

    /// <summary>An enemy that must not flee uses any of its skills instead.</summary>
    [Fact]
    public void Any_skill_means_all_that_it_has()
    {
        using var mind = new Mind([0, 0, 0, 52, 0, 0, 0, -1], skills: [187, 188, 189, 999, 999]);
        mind.App.normalBtlMode = false;
        var seen = new HashSet<int>();
        for (var i = 0; i < 200; i++)
            if (mind.Decide() != Attack)
                seen.Add(mind.App.selectSkillIdx);
        Assert.Equal([187, 188, 189], seen.Order());
    }

    [Fact]
    public void An_enemy_without_skills_attacks_where_it_would_use_one()
    {
        using var mind = new Mind([0, 0, 0, 1, 0, 0, 0, -1], skills: null);
        Assert.Equal(Attack, mind.Decide());
    }

    /// <summary>Choice 3 is the third skill, whether there is one or not.</summary>
    [Fact]
    public void An_empty_place_of_its_skills_is_a_plain_blow()
    {
        using var mind = new Mind([0, 0, 0, 3, 0, 0, 0, -1], skills: [190, 999, 999, 999, 999]);
        Assert.Equal((Skill, First), (mind.Decide(), mind.App.selectSkillIdx));
    }

    /// <summary>Choice 9 goes round four skills. Once, at half its HP, the enemy uses its fifth; below a third it acts twice from then on.</summary>
    [Fact]
    public void Its_thinking_is_followed_from_the_first_entry_that_holds()
    {
        var inTurn = (short)Array.FindIndex(GDAT.btl_emy_act_tbl, static row => row is [100, 9, ..]);
        using var mind = new Mind([0, 6, 33, 106, 0, 0, 1, 6, 50, 5, 0, 0, 1, 0, 0, inTurn, 0, 0, 0, -1], skills: [187, 188, 189, 190, 191]);
        var app = mind.App;
        app.btl_emy_skl_tbl_no[0] = 0;
        Assert.Equal([187, 188, 189, 190, 187], Decisions(5));
        app.btl_chr_hp[Enemy] = 500;
        Assert.Equal([191, 188], Decisions(2));
        (app.btl_chr_hp[Enemy], app.btl_chr_turn[Enemy]) = (330, 7);
        Assert.Equal([189], Decisions(1));
        Assert.Equal((BtlFlg2.ActsTwice, 0), (app.btl_chr_flg2[Enemy] & BtlFlg2.ActsTwice, app.btl_chr_turn[Enemy]));

        int[] Decisions(int count) => [.. Enumerable.Range(0, count).Select(_ => mind.Decide() == Skill ? app.selectSkillIdx : -1)];
    }

    /// <summary>Two enemies: the one who acts has all its HP.</summary>
    [Theory]
    [InlineData(SkillKind.Heals, 56, 400, 0, Enemy + 1)]
    [InlineData(SkillKind.Heals, 56, 1000, 0, -1)] // nobody is hurt
    [InlineData(SkillKind.Supports, SkillEffect.Revives, 0, 0, Enemy + 1, RevivingGroup)]
    [InlineData(SkillKind.Supports, SkillEffect.Revives, 1000, 0, -1, RevivingGroup)]
    [InlineData(SkillKind.Supports, SkillEffect.Revives, 0, 0, -1)] // elsewhere the fallen are gone
    [InlineData(SkillKind.Supports, 1, 0, 0, Enemy)] // strengthens whoever lives
    [InlineData(SkillKind.Supports, 1, 0, BtlStat.AttackUp, -1)] // who is strong already
    public void It_helps_its_own_side_when_that_is_of_use(int kind, int effect, int hpOfOther, int state, int target, int group = 0)
    {
        using var mind = new Mind([0, 0, 0, 1, 0, 0, 0, -1], skills: [First, 999, 999, 999, 999], enemies: 2);
        var app = mind.App;
        mind.SetSkill(kind, effect);
        app.scr_hensu[Hensu.MonsterGroup] = (short)group;
        (app.btl_chr_hp[Enemy + 1], app.btl_chr_hp_write[Enemy + 1], app.btl_chr_stat[Enemy]) = (hpOfOther, hpOfOther, state);
        var action = mind.Decide();
        if (target == -1)
            Assert.Equal((Attack, true), (action, app.Attack_Target < Enemy && app.btl_chr_hp[app.Attack_Target] > 0));
        else
            Assert.Equal((Skill, target), (action, app.Attack_Target));
    }

    [Fact]
    public void Taunts_and_preferences_draw_its_blows()
    {
        using var mind = new Mind([0, 0, 0, 0, 0, 0, 0, -1], skills: null);
        var app = mind.App;
        app.btl_emy_tag_thk[0] = 1;
        Assert.All(Targets(20), static target => Assert.Equal(0, target));
        app.btl_chr_flg3[1] = BtlFlg3.Taunts;
        Assert.InRange(Targets(1000).Count(static target => target == 1), 500, 600);

        IEnumerable<int> Targets(int count) => Enumerable.Range(0, count).Select(_ => mind.Decide() == Attack ? app.Attack_Target : -1).ToList();
    }

    /// <summary>Between two of its turns a member does one thing; its doll helps, but does not count.</summary>
    [Theory]
    [InlineData(BtlChoice.Attack, 10, true)]
    [InlineData(BtlChoice.Attack, 11, false)]
    [InlineData(BtlChoice.Attack, 17, false)]
    [InlineData(BtlChoice.Magic, 11, true)]
    [InlineData(BtlChoice.Magic, 12, false)]
    [InlineData(BtlChoice.Magic, 13, true)]
    [InlineData(BtlChoice.Magic, 14, false)]
    [InlineData(BtlChoice.Guard, 10, false)]
    [InlineData(BtlChoice.Guard, 17, true)]
    [InlineData(BtlChoice.Guard, 18, false)]
    [InlineData(BtlChoice.Guard, 19, true)]
    [InlineData(BtlChoice.Guard, 24, false)]
    public void It_answers_what_was_done_to_it_since_its_last_turn(int choice, int further, bool answers)
    {
        const int PowerMagic = 0, Watches = 310;
        using var mind = new Mind([0, 0, 0, 108, (short)further, Watches, 0, 0, 0, 0, 0, 0, 0, -1], skills: null);
        var (stage, app) = (mind.Stage, mind.App);
        app.BtlActionQueDataList.Clear();
        app.btl_chr_hp[Enemy] = app.btl_chr_hp_write[Enemy] = app.btl_chr_hp_max[Enemy] = 30_000;
        for (var character = 0; character < 2; character++)
            mind.Core.SetCharaSkillFlag(app, character, PowerMagic, true);
        stage.Orders = _ => new(choice, PowerMagic);
        stage.StepUntil(() => app.btl_chr_turn[Enemy] == 3 && app.btl_pha == BtlPha.WaitForActor);
        Assert.Equal(answers ? Watches : 0, app.btl_emy_last_skill[0]);
    }

    /// <summary>How is hard bread broken? By power. Whatever the others do after that, the first element was the answer, and the head says so at once.</summary>
    [Theory]
    [InlineData(Power, Speed, "正解です", 349, false)]
    [InlineData(Speed, Power, "ちがいます", 424, true)]
    public void Who_answers_at_once_has_heard_the_first_element_alone(int first, int second, string says, int follows, bool isAnnounced)
    {
        const int Head = 203, Question = 347;
        using var stage = new BattleStage(2);
        var (app, hasAnswered) = (stage.App, false);
        for (var character = 0; character < 2; character++)
            foreach (var skill in (int[])[Power, Speed])
                stage.Core.SetCharaSkillFlag(app, character, skill, true);
        stage.Orders = _ =>
        {
            if (app.btl_emy_last_skill[0] != Question)
                return new(BtlChoice.Guard);
            var skill = hasAnswered ? second : first;
            hasAnswered = true;
            return new(BtlChoice.Magic, skill);
        };
        stage.Begin([new(Hp: 9000, Agility: 120), new(Hp: 9000, Agility: 120)], [new(Hp: 90_000, Agility: 50)], Head);
        stage.StepUntil(() => app.kaiwa_flg && app.btl_msg_log_tbl?.Contains(says, StringComparison.Ordinal) == true);
        Assert.Equal((Question, isAnnounced), (app.btl_emy_last_skill[0], gameSystem.AnnouncesBlow(app, Enemy)));
        stage.StepUntil(() => app.btl_emy_last_skill[0] != Question);
        Assert.Equal(follows, app.btl_emy_last_skill[0]);
    }

    [Fact]
    public void It_goes_on_from_what_it_did_last()
    {
        const short Pose = 310, Blow = 279;
        using var mind = new Mind([0, 13, Pose, 108, 0, Blow, 0, 13, Blow, 0, 0, 0, 0, 0, 0, 108, 0, Pose, 0, -1], skills: null);
        Assert.Equal([Pose, Blow, 0, Pose], Enumerable.Range(0, 4).Select(_ => mind.Decide() == Skill ? mind.App.selectSkillIdx : 0));
    }

    /// <summary>
    /// Who covers itself asks for something; who has left its cover (332) does not, though its thinking goes on from there, too. A chorus (395)
    /// needs three. A train (489) that has seen a light has all it wants, while a horn (334) can still be clouded after that; weapons that were taken away (323) can still be used.
    /// </summary>
    [Theory]
    [InlineData(91, 331, 1, FurtherCondition.None, true)]
    [InlineData(91, 332, 1, FurtherCondition.None, false)]
    [InlineData(49, 395, 3, FurtherCondition.None, true)]
    [InlineData(49, 395, 2, FurtherCondition.None, false)]
    [InlineData(94, 334, 1, FurtherCondition.StruckByDark, true)]
    [InlineData(94, 334, 1, FurtherCondition.StruckByLight, true)]
    [InlineData(130, 489, 1, FurtherCondition.StruckByLight, false)]
    [InlineData(45, 323, 1, FurtherCondition.StruckByMagic, true)]
    public void The_red_sign_stands_while_a_pose_calls_for_an_answer(short thinking, short pose, int enemies, FurtherCondition suffered, bool isSeen)
    {
        using var mind = new Mind(GDAT.btl_emy_thk_tbl[thinking], skills: null, enemies);
        mind.App.btl_emy_last_skill[0] = pose;
        if (suffered != FurtherCondition.None)
            mind.App.btl_emy_suffered[0] = 1 << suffered - FurtherCondition.Struck;
        Assert.Equal(isSeen, gameSystem.AnnouncesBlow(mind.App, Enemy));
    }

    // Events

    [Theory]
    [InlineData(13, 13)]
    [InlineData(300, 300)]
    [InlineData(0x201, 4)]
    public void A_speech_is_that_of_its_number_or_the_leaders(int speech, int line) => Assert.Equal(line, Thought.LineOfSpeech(speech, leader: 3));

    /// <summary>Entry: HP at most half, speech 13, once.</summary>
    [Fact]
    public void A_line_is_said_once_by_all_of_a_kind()
    {
        using var mind = new Mind([0, 1, 50, 101, 0, 13, 1, 0, 0, 0, 0, 0, 0, -1], skills: null, enemies: 3);
        var (core, app) = (mind.Core, mind.App);
        mind.LookForEvents();
        Assert.Equal(BtlPha.TurnStart, app.btl_pha);

        app.btl_chr_hp[Enemy + 1] = app.btl_chr_hp[Enemy + 2] = 400;
        mind.LookForEvents();
        Assert.Equal((BtlPha.EnemyEventCheck, 1), (app.btl_pha, app.emyThinkChr));
        app.btl_pha = BtlPha.EnemyEvent;
        core.BtlEmyEventSet(app, Enemy);
        Assert.Equal(("フォルモント「さあ、力を示してみせてください。」", 180), (app.btl_msg_log_tbl, app.btlCountTime));
        app.btlCountTime = 0;
        core.BtlEmyEventSet(app, Enemy);
        Assert.Equal(BtlPha.EnemyEventCheck, app.btl_pha);
        mind.LookForEvents();
        Assert.Equal(BtlPha.TurnStart, app.btl_pha);
    }

    /// <summary>Entry: HP at most half, skill 187 before its own choice.</summary>
    [Fact]
    public void Nobody_else_can_be_made_to_use_an_enemys_skill()
    {
        using var mind = new Mind([0, 1, 50, 103, 0, First, 1, 0, 0, 0, 0, 0, 0, -1], skills: null);
        var (core, app) = (mind.Core, mind.App);
        app.btl_chr_hp[Enemy] = 400;
        mind.Act(0);
        mind.LookForEvents();
        Assert.Equal(BtlPha.TurnStart, app.btl_pha);

        mind.Act(Enemy);
        mind.LookForEvents();
        Assert.Equal(BtlPha.EnemyEventCheck, app.btl_pha);
        core.BtlEmyEventSet(app, Enemy);
        Assert.Equal((BtlPha.TurnStart, First, BtlFlg.SkillWaits), (app.btl_pha, app.btl_chr_skill[Enemy], app.btl_chr_flg[Enemy] & BtlFlg.SkillWaits));
    }

    // Flight

    [Theory]
    [InlineData(true, 520, 680)]
    [InlineData(false, 0, 0)]
    public void A_timid_enemy_flees_in_three_of_five_turns_of_ordinary_battles(bool isOrdinary, int least, int most)
    {
        using var mind = new Mind([0, 0, 0, 0, 0, 0, 0, -1], skills: null);
        var app = mind.App;
        (app.btl_chr_flg2[Enemy], app.normalBtlMode) = (BtlFlg2.MayFlee, isOrdinary);
        Assert.InRange(Enumerable.Range(0, 1000).Count(_ => mind.Decide() == BtlAction.EnemyFlees), least, most);
    }

    /// <summary>Whoever sees the sign has a turn to stop them.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(32)]
    [InlineData(42)]
    [InlineData(43)]
    public void Thieves_show_that_they_are_about_to_run(int thief)
    {
        const int Thinking = 12, SkillSet = 13;
        var row = GDAT.set1_023[thief];
        using var mind = new Mind(GDAT.btl_emy_thk_tbl[row[Thinking]], GDAT.monster_skill_tbl[row[SkillSet] - 1]);
        var wasSeen = false;
        for (mind.App.btl_chr_turn[Enemy] = 1; mind.Decide() != BtlAction.EnemyFlees; mind.App.btl_chr_turn[Enemy]++)
        {
            Assert.InRange(mind.App.btl_chr_turn[Enemy], 1, 3);
            wasSeen = gameSystem.AnnouncesBlow(mind.App, Enemy);
        }
        Assert.True(wasSeen);
        Assert.Single(mind.App.losses); // the result tells of it
    }

    /// <summary>A moth that has lost its way, and a jellyfish that sleeps: whoever strikes them gets no thanks.</summary>
    [Theory]
    [InlineData(46, 26, false)]
    [InlineData(46, 26, true)]
    [InlineData(48, 110, false)]
    [InlineData(48, 110, true)]
    public void Who_is_left_alone_shares_its_light_and_goes_home(int group, int creature, bool isStruck)
    {
        const int HalfEmpty = 500;
        using var hall = new BattleHall();
        var (app, told, battery, hasRisen) = (BattleHall.App, new HashSet<string>(), HalfEmpty, false);
        Journey.At(hall, GDAT.storyFightTbl.Where(row => row[0] == group).Select(static row => new StoryTime(row[1], row[2])).Single());
        app.scr_hensu[Hensu.DollBattery] = HalfEmpty;
        gameSystem.set_seed(app, 0, 1); // once in twenty fights it dodges all blows
        hall.Orders = _ => Listening.Enemies.FirstOrDefault(enemy => app.btl_emy_no[enemy - app.btl_ply_max] == creature == isStruck, -1) is >= 0 and var target
            ? new(BtlChoice.Attack, Area: app.btl_chr_area[target]) : new(BtlChoice.Guard);
        hall.Watch = () =>
        {
            told.UnionWith(app.losses);
            hasRisen |= app.scr_hensu[Hensu.DollBattery] > battery;
            battery = app.scr_hensu[Hensu.DollBattery];
        };
        hall.Fight(group, most: 20_000);

        Assert.Equal(!isStruck, hasRisen);
        Assert.Equal(!isStruck, told.Any(static line => line.StartsWith("お礼に", StringComparison.Ordinal)));
        Assert.DoesNotContain(told, static line => line.Contains("逃げた", StringComparison.Ordinal));
    }

    /// <summary>Somebody else waits already: the turn goes on to him.</summary>
    [Fact]
    public void Who_flees_is_gone_and_the_next_one_acts()
    {
        using var mind = new Mind([0, 0, 0, 0, 0, 0, 0, -1], skills: null, enemies: 2);
        var (core, app) = (mind.Core, mind.App);
        app.BtlActionQueDataList.Add(new(1, 0, -1, -1, -1));
        (app.com_set_selUse, app.btlAction, app.btl_pha, app.btlCountTime) = (0, BtlAction.EnemyFlees, BtlPha.Action, 0);
        core.BtlActionEscapeEmy(app);
        Assert.Equal((BtlPha.WaitForActor, true, -1, 0, -1), (app.btl_pha, app.act_chr_flg, app.com_set_selUse, app.btl_chr_hp[Enemy], app.area_emy_idx_tbl[0]));
        Assert.Equal([1], mind.Stage.Queue);

        mind.Act(Enemy + 1);
        core.BtlActionEscapeEmy(app);
        Assert.Equal((BtlPha.ActionEnd, 0), (app.btl_pha, app.btl_emy_max)); // nobody is left
    }

    /// <summary>Enemies whose thinking and skills are just so. Tables are as before when it ends.</summary>
    sealed class Mind : IDisposable
    {
        const int Row = 172, Set = 303;

        readonly (short[] Thinking, short[] Skills, short[] Skill) before
            = (GDAT.btl_emy_thk_tbl[Row], GDAT.monster_skill_tbl[Set], GDAT.skill_data_tbl[First]);

        public Mind(short[] thinking, short[]? skills, int enemies = 1)
        {
            GDAT.btl_emy_thk_tbl[Row] = thinking;
            GDAT.skill_data_tbl[First] = (short[])before.Skill.Clone();
            Stage = new BattleStage(2);
            Stage.Begin([new(), new()], [.. Enumerable.Repeat(new FighterValues(), enemies)]);
            App.normalBtlMode = true;
            for (var enemy = 0; enemy < enemies; enemy++)
            {
                (App.btl_emy_thk[enemy], App.btl_emy_tag_thk[enemy]) = (Row, 0);
                App.monster_dat_tbl[enemy][EnemyColumn.SkillSet] = skills == null ? 0 : Set + 1;
                if (skills == null)
                    continue;
                GDAT.monster_skill_tbl[Set] = skills;
                Core.BtlEmySkillSet(App, enemy, Set);
            }
            Act(Enemy);
        }

        public BattleStage Stage { get; }

        public gameSystem Core => Stage.Core;

        public GameLib App => Stage.App;

        public void Act(int fighter)
        {
            App.BtlActionQueDataList.Clear();
            App.BtlActionQueDataList.Add(new(fighter, 0, -1, -1, -1));
        }

        /// <summary>What the first enemy does now.</summary>
        public int Decide()
        {
            Core.BtlEmyCommandCtrl(App);
            return App.btlAction;
        }

        public void LookForEvents()
        {
            App.btl_pha = BtlPha.EnemyEventCheck;
            Core.BtlEmyEventChk(App);
        }

        public void SetSkill(int kind, int effect)
        {
            var row = GDAT.skill_data_tbl[First];
            (row[SkillColumn.Kind], row[SkillColumn.Effect], row[SkillColumn.Effect2]) = ((short)kind, (short)effect, -1);
            (row[SkillColumn.Range], row[SkillColumn.Value2]) = (0, 0);
        }

        public void Dispose()
        {
            (GDAT.btl_emy_thk_tbl[Row], GDAT.monster_skill_tbl[Set], GDAT.skill_data_tbl[First]) = before;
            Stage.Dispose();
        }
    }
}
