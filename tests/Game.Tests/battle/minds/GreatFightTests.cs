using Valtena.Bench;

namespace Valtena.Game.Tests;

/// <summary>The tricks of great enemies. "./bench GreatFights" tells how much it helps to answer them.</summary>
public class GreatFightTests
{
    const int GuardRobot = 150, Mushroom = 281, Gatekeeper = 156, ArmourKing = 154;

    static gameSystem.GameLib App => BattleHall.App;

    /// <summary>Dolls and counter-attacks of the party strike, whatever its members do.</summary>
    static void SetHp(int fighter, int percent)
        => App.btl_chr_hp[fighter] = App.btl_chr_hp_write[fighter] = App.btl_chr_hp_max[fighter] * percent / 100;

    /// <summary>Its words, a pose, and in its next turn the blow: whoever reads can guard in between.</summary>
    [Theory]
    [InlineData(151, 312, 316)]
    [InlineData(152, 314, 318)]
    [InlineData(154, 315, 319)]
    [InlineData(155, 313, 317)]
    [InlineData(Gatekeeper, 324, 325)]
    public void The_heaviest_blow_is_announced_a_turn_before(int group, int pose, int blow)
    {
        const int LostInTurn = 6;
        using var hall = new BattleHall();
        var (skills, speeches) = (new List<(int Turn, int Skill)>(), 0);
        hall.Watch = () =>
        {
            for (int enemy = App.btl_ply_max; App.gamPha == Pha.Battle && enemy < App.btl_chr_max; enemy++)
                SetHp(enemy, Math.Max(100 - LostInTurn * App.btl_chr_turn[enemy], 15));
            if (App.gamPha != Pha.Battle || App.btl_pha != BtlPha.ActionWait || BattleHall.Core.GetActQueHeadChara(App) is var actor && (actor < App.btl_ply_max || App.btl_emy_skill[actor - App.btl_ply_max][4] != blow))
            {
                speeches += App.kaiwa_flg ? 1 : 0;
                return;
            }
            if ((App.skill_act_flg || App.btlAction == BtlAction.Skill) && (skills.Count == 0 || skills[^1].Turn != App.btl_chr_turn[actor]) && (App.selectSkillIdx == pose || App.selectSkillIdx == blow))
            {
                Assert.True(speeches > 0);
                skills.Add((App.btl_chr_turn[actor], App.selectSkillIdx));
            }
        };
        hall.Reset(seed: 1);
        for (var member = 0; member < 3; member++)
            BattleHall.Join(member, level: 30);
        hall.Orders = _ => new(group == Gatekeeper ? BtlChoice.Attack : BtlChoice.Guard); // he only gives back what he got
        hall.Fight(group, most: 12_000);

        Assert.Equal(Music.StrongEnemy, App.keep_bgm_no);
        Assert.True(skills.Count >= 4);
        for (var i = 1; i < skills.Count; i++)
            Assert.Equal(skills[i].Skill == blow ? (skills[i].Turn - 1, pose) : (skills[i - 1].Turn, blow), skills[i - 1]);
    }

    /// <summary>The blow comes when everybody has had one turn to guard in, whatever they have begun with.</summary>
    [Theory]
    [InlineData(GuardRobot, 0, BtlChoice.Attack)]
    [InlineData(GuardRobot, 0, BtlChoice.Magic)]
    [InlineData(GuardRobot, 0, BtlChoice.SpSkill)]
    [InlineData(Mushroom, 1, BtlChoice.Attack)]
    [InlineData(Mushroom, 1, BtlChoice.Magic)]
    [InlineData(Mushroom, 1, BtlChoice.SpSkill)]
    public void Who_guards_when_the_first_enemies_say_so_has_done_enough(int group, int storyValue, int opening)
    {
        using var hall = new BattleHall();
        Journey.At(hall, new(1, storyValue));
        (App.scr_hensu[Hensu.MessageGameState], App.scr_hensu[Hensu.MessageGameKind]) = (MessageGame.Runs, MessageGame.Battle);
        var warned = new List<int>();
        hall.Orders = fighter =>
        {
            var isWarned = gameSystem.AnnouncesBlow(App, App.btl_ply_max);
            if (isWarned)
                warned.Add(fighter);
            return new(isWarned ? BtlChoice.Guard : App.btl_chr_turn[fighter] == 1 ? opening : BtlChoice.Attack, 0, App.btl_chr_area[App.btl_ply_max]);
        };
        hall.Fight(group, most: 12_000);

        Assert.Equal(Journey.Fighters, warned.Order());
    }

    /// <summary>As its plate in the mine says: every fourth turn, and once more at half of its HP; never twice in a row. Then it is dizzy.</summary>
    [Fact]
    public void The_digger_dives_when_its_plate_says_so()
    {
        const int Digger = 151, Dive = 312, IsDizzy = 321, HurtAfter = 6;
        using var hall = new BattleHall();
        var (dives, dizzy) = (new SortedSet<int>(), new SortedSet<int>());
        hall.Watch = () =>
        {
            if (App.gamPha != Pha.Battle || BattleHall.Core.GetActQueHeadChara(App) != App.btl_ply_max)
                return;
            var turn = App.btl_chr_turn[App.btl_ply_max];
            if (App.btl_pha == BtlPha.ActionWait && App.selectSkillIdx == Dive)
                dives.Add(turn);
            if (App.btl_pha == BtlPha.ActionWait && App.selectSkillIdx == IsDizzy)
                dizzy.Add(turn);
            SetHp(App.btl_ply_max, percent: turn < HurtAfter ? 100 : 40);
            for (var member = 0; member < 3; member++)
                SetHp(member, percent: 100);
        };
        hall.Reset(seed: 1);
        for (var member = 0; member < 3; member++)
            BattleHall.Join(member, level: 30);
        hall.Orders = static _ => new(BtlChoice.Guard);
        hall.Fight(Digger, most: 12_000);

        Assert.Equal([4, 7, 12, 16], dives.Take(4));
        Assert.Equal([6, 9, 14], dizzy.Take(3));
    }

    /// <summary>クモガネ throws the next blow back, whatever it is. What follows counts.</summary>
    [Fact]
    public void A_mirror_throws_back_the_first_blow_and_breaks()
    {
        const int Mirrored = 153, Mirror = BtlFlg.ReflectsAttacks;
        using var hall = new BattleHall();
        var (raised, broken) = (0, 0);
        var (had, turn) = (false, -1);
        hall.Watch = () =>
        {
            if (App.gamPha != Pha.Battle || App.btl_pha != BtlPha.ActionWait || turn == App.btl_all_trun)
                return;
            turn = App.btl_all_trun;
            var has = (App.btl_chr_flg[App.btl_ply_max] & Mirror) != 0;
            raised += has && !had ? 1 : 0;
            broken += had && !has ? 1 : 0;
            had = has;
            for (var member = 0; member < 3; member++)
                SetHp(member, percent: 100);
        };
        hall.Reset(seed: 1);
        for (var member = 0; member < 3; member++)
            BattleHall.Join(member, level: 20);
        hall.Fight(Mirrored, most: 12_000);

        Assert.True(raised >= 2 && broken >= raised - 1, $"raised {raised} times, broken {broken}");
    }

    /// <summary>シュロス keeps weapons: who strikes all the same wastes the blow, but the magic of his doll passes, and nothing comes back.</summary>
    [Fact]
    public void The_gatekeeper_keeps_weapons_and_hurts_nobody_who_strikes()
    {
        const int Mirrors = BtlFlg.ReflectsAttacks | BtlFlg.ReflectsJin;
        using var hall = new BattleHall();
        var (kept, open) = (new List<int>(), new List<int>());
        var (actor, hp, enemyHp) = (-1, 0, 0);
        hall.Watch = () =>
        {
            if (App.gamPha != Pha.Battle)
                return;
            var enemy = App.btl_ply_max;
            Assert.Equal(0, App.btl_chr_flg[enemy] & Mirrors);
            if (App.btl_pha == BtlPha.ActionWait)
                actor = BattleHall.Core.GetActQueHeadChara(App);
            if (App.btl_pha != BtlPha.WaitForActor)
                return;
            if (actor >= 0 && actor < enemy)
            {
                Assert.Equal(hp, Party());
                ((App.btl_chr_flg2[enemy] & BtlFlg2.AttacksDoOne) != 0 ? kept : open).Add(enemyHp - App.btl_chr_hp_write[enemy]);
            }
            for (var fighter = 0; fighter < 3; fighter++)
                SetHp(fighter, percent: 100);
            SetHp(enemy, percent: 100);
            (actor, hp, enemyHp) = (-1, Party(), App.btl_chr_hp_write[enemy]);
        };
        static int Party() => App.btl_chr_hp_write.AsSpan(0, 3).ToArray().Sum();
        hall.Reset(seed: 1);
        for (var member = 0; member < 3; member++)
            BattleHall.Join(member, level: 19);
        hall.Fight(Gatekeeper, most: 12_000);

        Assert.True(kept.Count >= 4 && kept.Max() > 1 && 3 * kept.Count(static taken => taken == 1) >= kept.Count && !open.Contains(1), $"kept: {string.Join(' ', kept)}; open: {string.Join(' ', open)}");
    }

    /// <summary>よろいの王 drinks what strengthens somebody, such as the drug that the party gets before his fight (24), else everybody's life; シュロス gives back blows, but nothing to who has used magic.</summary>
    [Theory]
    [InlineData(ArmourKing, 315, 319, BtlChoice.Item, 24)]
    [InlineData(Gatekeeper, 323, 324, BtlChoice.Magic, 0)]
    public void Who_answers_a_pose_is_spared_what_follows_it(int group, int pose, int spared, int command, int what)
    {
        using var hall = new BattleHall();
        var seen = new HashSet<int>();
        hall.Watch = () =>
        {
            if (App.gamPha != Pha.Battle)
                return;
            foreach (var enemy in Listening.Enemies)
            {
                seen.Add(App.btl_emy_last_skill[enemy - App.btl_ply_max]);
                SetHp(enemy, percent: 100);
            }
            for (var member = 0; member < 3; member++)
            {
                SetHp(member, percent: 100);
                App.btl_chr_sp[member] = App.btl_chr_sp_write[member] = App.btl_chr_sp_max[member];
            }
        };
        Journey.At(hall, new(2, 10));
        if (command == BtlChoice.Item)
            BattleHall.Core.item_set(App, what, 99, 0);
        hall.Orders = fighter => new(command, what, App.btl_chr_area[group == Gatekeeper ? App.btl_ply_max : fighter]);
        hall.Fight(group, most: 12_000);

        Assert.Contains(pose, seen);
        Assert.DoesNotContain(spared, seen);
    }

    /// <summary>Whoever of the four falls, and whichever of them have breathed in by then: nobody sings, and who was about to is seen looking for the next note before anybody of the party acts again.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void The_song_of_four_ends_with_one_of_them(int falls)
    {
        const int Choir = 175, Breathes = 387, Seeks = 464, Song = 365, FirstSong = 468, Everybody = 15;
        for (var breathing = 1; breathing <= Everybody; breathing++)
        {
            using var hall = new BattleHall();
            var turnsAfter = 0;
            hall.Orders = fighter =>
            {
                var (shown, first) = (App.btl_emy_last_skill, App.btl_ply_max);
                var hasFallen = App.btl_chr_hp[first + falls] <= 0;
                for (var singer = 0; singer < 4; singer++)
                    if (!hasFallen)
                        shown[singer] = (short)((breathing & 1 << singer) != 0 ? Breathes : 0);
                    else if (singer != falls)
                    {
                        Assert.False(shown[singer] is Breathes or Song or FirstSong);
                        Assert.True(turnsAfter > 0 || (breathing & 1 << singer) == 0 || shown[singer] == Seeks);
                    }
                turnsAfter += hasFallen ? 1 : 0;
                if (!hasFallen)
                    App.btl_chr_hp[first + falls] = App.btl_chr_hp_write[first + falls] = 1;
                return hasFallen ? new(BtlChoice.Guard) : new(BtlChoice.Attack, 0, App.btl_chr_area[first + falls]);
            };
            Journey.At(hall, new(3, 175));
            gameSystem.set_seed(App, 0, breathing);
            hall.Fight(Choir, most: 3000);
            Assert.True(turnsAfter > 3);
        }
    }

    /// <summary>It pays back everybody when one of three shakes the lunch that it carries.</summary>
    [Fact]
    public void Most_first_tries_win_against_the_golden_crab()
    {
        const int Group = 192, Battles = 40;
        using var hall = new BattleHall();
        var stop = LaterGreatFights.StopOf(Group);
        Assert.InRange(Journey.At(hall, new(stop.Chapter, stop.Value)).Visit(stop, () => HastyPlayer.Wins(hall, Group, Battles)), 0.55, 0.95);
    }

    /// <summary>The button wins against the runaway train now and then: the leader may call it a risk, not more.</summary>
    [Fact]
    public void Who_warns_of_automatic_fighting_tells_the_truth()
    {
        const int Train = 186, Battles = 40;
        using var hall = new BattleHall();
        Assert.InRange(LaterGreatFights.Fight(hall, LaterGreatFights.StopOf(Train), Answers.OfHaste, Battles, fighting: Fighting.Automatic).Won, 0.05, 0.5);
    }

    /// <summary>"./bench LaterFights" tells more.</summary>
    [Fact]
    public void From_the_second_act_on_each_great_enemy_has_an_answer_and_calls_for_it()
    {
        const int Battles = 12, HeaviestUnannounced = 85; // percent of somebody's HP; the aim is 60, but for bad luck
        using var hall = new BattleHall();
        var problems = new List<string>();
        foreach (var stop in LaterGreatFights.Stops)
        {
            var (understands, heedless) = (LaterGreatFights.Fight(hall, stop, Answers.For, Battles), LaterGreatFights.Fight(hall, stop, Answers.OfHaste, Battles));
            if (understands.Won < 0.7 || understands.Rounds is < 3 or > 14 || (heedless.Won > understands.Won - 0.15 && heedless.Rounds < 1.25 * understands.Rounds))
                problems.Add($"{stop.Name}: {100 * understands.Won:0} % in {understands.Rounds:0.0} rounds; heedless {100 * heedless.Won:0} % in {heedless.Rounds:0.0}");
            if (Math.Max(understands.Unannounced, heedless.Unannounced) is > HeaviestUnannounced and var blow)
                problems.Add($"{stop.Name}: a blow that nothing announces takes {blow:0} %");
        }
        Assert.Empty(problems);
    }
}
