using GDATA;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;
using Valtena.Engine.Ui;
using GameLib = gameSystem.GameLib;

namespace Valtena.Game.Tests;

/// <summary>A won battle, from the last blow to the map.</summary>
public class BattleResultTests
{
    const int Last = 98; // level 99 is stored so

    /// <summary>The party fights by itself; what it has won is read by hand, or by whoever presses in every frame.</summary>
    sealed class Reader(bool isHasty, int choice = BtlChoice.Attack) : PlainBattleScreens, IBattleScreens
    {
        const int Base = 3;

        protected override BattleOrder Choose(GameLib app, int fighter) => new(choice);

        void IBattleScreens.OpenStrip(GameLib app)
        {
            OpenStrip(app);
            if (!Bridge.Instance.IsActive)
                Bridge.Instance.RoREZBegin(EPrefab.Btl00_BASE, Base);
        }

        void IBattleScreens.ReadResult(GameLib app) => app.joyTrg |= isHasty ? Keys.Confirm : 0;

        void IBattleScreens.Close(GameLib app) => Bridge.Instance.RoREZEnd();
    }

    static BattleStage Win(int members, bool isHasty, int choice = BtlChoice.Attack)
    {
        const int Fighters = 3;
        var stage = new BattleStage(members);
        stage.Core.battleScreens = new Reader(isHasty, choice);
        stage.Begin([.. Enumerable.Repeat(new FighterValues(Agility: 90), Math.Min(members, Fighters))], [new(Hp: 1, Agility: 5)]);
        stage.StepUntil(() => stage.Phase == BtlPha.Victory);
        return stage;
    }

    [Theory]
    [InlineData(1, 33)]
    [InlineData(3, 39)]
    public void No_key_works_before_all_panels_have_come(int members, int frames)
    {
        using var stage = Win(members, isHasty: true);
        var app = stage.App;
        app.btlCountTime = 1;
        stage.StepUntil(() => app.btl_get_exp > 0 && stage.Phase == BtlPha.Result);
        Assert.Equal(frames, stage.StepUntil(() => app.selPha != ResultStep.Rewards)); // the result's first frame has passed; the last one took the key
    }

    [Fact]
    public void The_party_cheers()
    {
        using var stage = new BattleStage(1);
        stage.Core.battleScreens = new Reader(isHasty: false, BtlChoice.Attack);
        stage.Begin([new FighterValues(Agility: 90)], [new(Hp: 1, Agility: 5)]);
        stage.StepUntil(() => stage.Phase == BtlPha.Victory);
        stage.Game.Step(5);
        Assert.NotEqual("Idle", GSYS.obj_animator[stage.Core.GetCharaID(stage.App, 0)]!.State);
    }

    [Fact]
    public void Who_learns_an_EX_skill_for_the_first_time_reads_that_it_has_to_be_set()
    {
        const int Power = 0, RankBefore = 3; // the next one teaches it
        using var stage = Win(1, isHasty: true);
        var character = stage.Core.GetCharaID(stage.App, 0);
        gameSystem.sint_bit_set(stage.App, stage.Vars, Hensu.Charts, Hensu.ChartsLength, RoREZ.Info.Chart.EX_SKILL_SLEEPS + 1, 0);
        stage.StepUntil(() => stage.Phase == BtlPha.Result && stage.App.selPha == ResultStep.NewLevels);
        stage.Core.SetCharaSkillFlag(stage.App, character, SkillNumbers.Passives, false);
        stage.Vars[Hensu.ElementRank + character] = RankBefore;
        stage.Core.ResultSkillLvUp(stage.App, character, Power);
        stage.StepUntil(() => stage.App.gamPha == Pha.Field);
        stage.Game.StepUntil("ＥＸスキルは、設定すると働きます", 60);
        Assert.False(RoREZ.Info.Chart.IsFirstTime(RoREZ.Info.Chart.EX_SKILL_SLEEPS));
    }

    [Fact]
    public void Who_has_fallen_rises_when_a_new_level_heals_him()
    {
        const int Member = 1;
        using var stage = Win(2, isHasty: false);
        var character = stage.Core.GetCharaID(stage.App, Member);
        stage.App.btl_chr_hp[Member] = 0;
        GSYS.obj_animator[character]!.SetTrigger(GSYS.chrAnimeNameHash[MemberMotion.Falls]);
        stage.Step(60);
        var lying = GSYS.obj_animator[character]!.State;
        stage.Core.ResultLvUp(stage.App, character);
        stage.Step(60);
        Assert.Equal(("doll00_Death_Act", "Idle"), (lying, GSYS.obj_animator[character]!.State));
    }

    [Fact]
    public void Who_has_fought_automatically_reads_what_it_brought_too()
    {
        using var stage = Win(3, isHasty: false, BtlChoice.Auto);
        stage.StepUntil(() => stage.Phase == BtlPha.Result);
        stage.Step(600);
        Assert.Equal((BtlPha.Result, ResultStep.Rewards), (stage.Phase, stage.App.selPha));
    }

    [Fact]
    public void Who_only_watches_earns_as_much()
    {
        using var stage = new BattleStage();
        stage.Core.battleScreens = new Reader(isHasty: true);
        stage.Begin([new(Agility: 90), new(), new()], [new(Hp: 1, Agility: 5)]);
        stage.StepUntil(() => stage.Phase == BtlPha.Victory);
        (stage.App.btl_get_exp, stage.App.btl_get_exp_bonus) = (100, 0);
        var before = Experience();
        stage.StepUntil(() => stage.App.btl_get_exp == 0);
        Assert.Equal(before.Select(static missing => missing - 100), Experience());

        int[] Experience() => [.. Enumerable.Range(0, Hensu.PartySlots).Select(chr => gameSystem.sint_get(stage.App, stage.Vars, Hensu.Experience + 2 * chr))];
    }

    /// <summary>The fourth one has left the party, the fifth one only watches.</summary>
    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 4)]
    [InlineData(true, 3, 4)]
    public void New_levels_of_those_who_are_there_are_heard(bool isHeard, params int[] risers)
    {
        const int Away = 3;
        using var stage = Win(5, isHasty: false);
        var (app, device) = (stage.App, (SilentAudioDevice)stage.Game.Runtime.Backend.Audio);
        foreach (var order in (short[][])[app.HenPlayer_back, app.HenTairetu_back])
            ((short[])[.. order.Where(static chr => chr != Away), -1]).CopyTo(order, 0);
        stage.StepUntil(() => stage.Phase == BtlPha.Result);
        stage.Step(60);
        foreach (var chr in risers)
            app.lvup_cnt[0][chr] = 1;
        (app.btl_get_exp, app.btl_get_exp_bonus, app.selPha) = (0, 0, ResultStep.NewLevels);
        var before = device.Voices.ToHashSet();
        stage.Step(5);
        Assert.Equal(isHeard, device.Voices.Any(voice => !before.Contains(voice)));
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void A_victory_is_enjoyed_and_read_by_hand(Hand hand)
    {
        const int Herb = 18, Sword = 60, Enjoyed = 400, OwnSkills = 6, GladFaces = 18;
        using var stage = Win(3, isHasty: false);
        var (core, app, game) = (stage.Core, stage.App, stage.Game);
        var (x, y) = (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx]);
        Assert.InRange(app.btlCountTime, Enjoyed - 2, Enjoyed);
        GoOn();
        stage.Step(5);
        Assert.Equal(BtlPha.Victory, stage.Phase); // nobody misses it by pressing on
        stage.Step(20);

        var hero = core.GetCharaID(app, 1);
        stage.Vars[Hensu.Level + core.GetCharaID(app, 0)] = Last; // he has nothing more to learn
        app.btl_chr_sp[0] = app.btl_chr_sp_write[0] = stage.Vars[Hensu.Mp + core.GetCharaID(app, 0)] = 40;
        core.item_set(app, Herb, 0, 0);
        stage.Vars[Hensu.Level + hero] = Last - 1;
        gameSystem.sint_set(app, stage.Vars, Hensu.Experience + 2 * hero, 1);
        (app.btl_get_exp, app.btl_get_exp_bonus, app.btl_get_gold) = (9_000_000, 12, 340);
        (app.getItem[0], app.getItem[1], app.getItem[2], app.get_item_cnt) = (Herb, Sword, Herb, 3);
        (app.getItemCount[0], app.getItemCount[1], app.getItemCount[2]) = (3, 1, 4);
        GoOn();
        stage.StepUntil(() => stage.Phase == BtlPha.Result, 10);
        Assert.True(MenuHands.IsAwake(EPrefab.Btl07_Result));
        stage.Step(45);
        Assert.Contains("Base\n9000000\nBonus\n+12\n.....\n獲得BP", game.Text); // a sum of 0 would look as if nothing was won

        GoOn();
        stage.StepUntil(() => app.selPha == ResultStep.Read);
        stage.Step(30);
        Assert.Equal((Last, 0), (stage.Vars[Hensu.Level + hero], gameSystem.sint_get(app, stage.Vars, Hensu.Experience + 2 * hero)));
        Assert.Equal(app.btl_chr_hp_max[1], stage.Hp(1));
        Assert.StartsWith("GP 40 ", GaugeOf("MPbar"));
        var faces = new List<UiImage>();
        Bridge.Instance.GetView(0)!.Object.CollectInTree(faces);
        Assert.Contains(RoREZ.Parts.UiPattern.GetSprite("set_013", GladFaces + hero), faces.Where(static face => face.Object.Name == "cha_face").Select(static face => face.Sprite));
        var missing = gameSystem.sint_get(app, stage.Vars, Hensu.Experience + 2 * core.GetCharaID(app, 2));
        foreach (var text in (string[])["Base\n0\nBonus\n+0\n.....\n9000012", "340", "99", "-----", $"\n{missing}\n"])
            Assert.Contains(text, game.Text);
        Assert.False(Bridge.Effect.IsRunning);
        core.ResultSkillLvUp(app, hero, 0);
        stage.Step(2);
        Assert.True(Bridge.Effect.IsRunning); // an element's rank that rises has a light

        GoOn();
        stage.Step(30);
        Assert.Contains(new RoREZ.Info.Skill().GetSkillName(GDAT.skl_start_tbl[OwnSkills + hero]) + "を習得！", game.Text);
        var learned = new List<gameSystem.LearnedSkill>();
        core.GetLearnedSkills(app, learned);
        Assert.Equal([1, 2], learned.Select(static skill => skill.Place)); // beside their own faces
        stage.StepUntil(() =>
        {
            Assert.Contains("を習得！", game.Text); // what is read stays until something else comes
            GoOn();
            stage.Step(30);
            return app.selPha == ResultStep.Things;
        });
        Assert.Contains(core.GetItemName(app, Herb) + "\n×\n7", game.Text);
        Assert.DoesNotContain("を習得！", game.Text); // the things lay over it

        if (hand == Hand.Mouse)
        {
            var details = ViewBase.GetScreenRect(game.Find("アイテム詳細").Rect, isReverseY: true).Center;
            game.MoveMouse(details.X, details.Y);
            stage.Step(3);
            game.Press(Key.Enter); // it is lit
            stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Menu01_item), 30);
            stage.Step(30);
            Press(Key.X);
            stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl07_Result01), 30);
            stage.Step(30);
            game.Click("アイテム詳細");
        }
        else
            game.Press(hand, Key.C);
        stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Menu01_item), 30);
        stage.Step(30);
        Assert.Contains(core.GetItemName(app, Herb), game.Text);
        Assert.DoesNotContain(core.GetItemName(app, Sword), game.Text); // it has a tab of its own
        Press(Key.X);
        stage.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl07_Result01), 30);
        stage.Step(30); // sooner, it would be a double click
        if (hand == Hand.Mouse)
            game.Click(300, 290); // on the list
        else
            game.Press(hand, Key.Enter);

        stage.StepUntil(() => app.gamPha == Pha.Field, 120);
        Assert.Equal((x, y, false), (app.gchr_x[app.plyIdx], app.gchr_y[app.plyIdx], Bridge.Instance.IsActive));
        Assert.Equal(7, core.item_get(app, Herb));

        static string GaugeOf(string name)
        {
            var texts = new List<UiText>();
            Bridge.Instance.GetView(0)!.Object.CollectInTree(texts);
            return string.Join(' ', texts.Where(text => text.Object.Parent!.Name == name).Select(static text => text.Text));
        }

        void GoOn()
        {
            if (hand == Hand.Mouse)
                game.Click(800, 300);
            else
                game.Press(hand, Key.Enter);
        }

        void Press(Key key)
        {
            if (hand == Hand.Mouse)
                game.Click(1080, 574); // the key in the corner
            else
                game.Press(hand, key);
        }
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Who_has_nearly_closed_the_window_finds_everything_that_he_was_reading(Hand hand)
    {
        using var stage = Win(3, isHasty: false);
        var (app, game) = (stage.App, stage.Game);
        (app.getItemCount[0], app.get_item_cnt) = (1, 1);
        stage.Step(25);
        foreach (var read in ((int, int)[])[(BtlPha.Victory, 0), (BtlPha.Result, ResultStep.Rewards), (BtlPha.Result, ResultStep.Read), (BtlPha.Result, ResultStep.Things)])
        {
            stage.StepUntil(() =>
            {
                if (Now() != read)
                    game.Press(Key.Enter);
                stage.Step(60);
                return Now() == read;
            });
            game.AskToQuit();
            if (hand == Hand.Mouse)
                game.Click("キャンセル");
            else
                game.Press(hand, Key.X);
            stage.Step(40);
            Assert.Equal((read, false), (Now(), Driver.IsDialogRunning));
        }

        (int, int) Now() => (stage.Phase, app.selPha);
    }

    /// <summary>Three battles in a row, one result; or one against the rare enemy, which ten stones pay for.</summary>
    [Fact]
    public void The_party_calls_enemies()
    {
        const int Neighbours = 1, Rare = 0, Area = 2;
        using var stage = new BattleStage(3);
        var (core, app) = (stage.Core, stage.App);
        core.kakin_dat_set(app, 9, 0);
        Assert.Equal((true, false), (core.IsMayoseBattleOK(app, Neighbours), core.IsMayoseBattleOK(app, Rare)));
        (app.menuBupLoadFlg, stage.Vars[Hensu.MessageGameKind]) = (true, 2);
        core.MayoseEnd(app); // it calls nobody after all
        Assert.Equal((false, 1, 0), (app.menuBupLoadFlg, stage.Vars[Hensu.MessageGameState], stage.Vars[Hensu.MessageGameKind]));
        core.kakin_dat_set(app, 10, 0);
        Assert.True(core.IsMayoseBattleOK(app, Rare));
        core.MayoseBattleSet(app, Rare);
        Assert.InRange(stage.Vars[Hensu.LastMonsterGroup], BtlGroup.FirstRare, BtlGroup.FirstRare + 9);

        core.MayoseBattleSet(app, Neighbours);
        Assert.Equal(0, app.scr_flg[Flg.LureBattle]); // nobody lives here
        foreach (var column in app.map_emy_data)
            Array.Fill(column, (sbyte)Area);
        (app.map_emy_data_x_ed, app.map_emy_data_y_ed) = (99, 99);
        core.MayoseBattleSet(app, Neighbours);
        Assert.Contains(stage.Vars[Hensu.LastMonsterGroup], GDAT.map_monster_group_tbl[Area]);

        var (begun, won) = (stage.Vars[Hensu.Battles], stage.Vars[Hensu.BattlesWon]);
        stage.Begin(BtlGroup.Chain);
        var battles = 0;
        stage.StepUntil(() =>
        {
            if (app.gamPha == Pha.Battle && stage.Phase == BtlPha.Victory && app.btlWinFlg)
            {
                battles++;
                stage.StepUntil(() => stage.Phase != BtlPha.Victory);
            }
            for (int enemy = app.btl_ply_max; enemy < app.btl_chr_max; enemy++)
                app.btl_chr_hp[enemy] = Math.Min(app.btl_chr_hp[enemy], 1);
            return app.gamPha == Pha.Field;
        }, 20_000);
        Assert.Equal((3, begun + 1, won + 3, 30), (battles, stage.Vars[Hensu.Battles], stage.Vars[Hensu.BattlesWon], stage.Vars[Hensu.PassPoints]));
        Assert.InRange(core.kakin_dat_get(app), 10, int.MaxValue); // it was free
    }

    [Fact]
    public void A_blow_on_the_cart_in_the_mine_calls_enemies_and_the_music_of_the_mine_comes_back()
    {
        using var game = new GameDriver();
        game.GoTo("zomer-mine:old-cart");
        var (core, app) = (game.Core, game.App);
        core.map_bgm_req_set(app); // a new game begins in silence
        var music = Slb.SndDrv.old_bgm_no;
        core.battleScreens = new PlainBattleScreens();
        game.Step(40);
        game.Press(Key.Enter);
        game.StepUntil(() =>
        {
            game.Press(Key.Enter);
            return game.Text.Contains("引き寄せる");
        });
        game.Step(30);
        game.Press(Key.Down);
        game.Step(10);
        var place = Glb.Wk.mcamAudioSource.Position;
        game.Press(Key.Enter);
        game.StepUntil(() => app.gamPha == Pha.Battle);
        Assert.NotEqual(music, Slb.SndDrv.old_bgm_no);
        game.StepUntil(() => app.gamPha == Pha.Field, 20_000);
        game.Step(120);
        Assert.InRange(Glb.Wk.mcamAudioSource.Position, place + 2, place + 10); // it goes on where the fight has interrupted it
        Assert.Equal((music, 0), (Slb.SndDrv.old_bgm_no, core.Scr_lock_chk(app)));
    }

    /// <summary>Missions and the farm show what they give in the same window. There it closes itself.</summary>
    [Theory]
    [InlineData(RoREZ.Info.Item.EItemType.MenuHatakeItem, Key.X)]
    [InlineData(RoREZ.Info.Item.EItemType.MenuTrophyItem, Key.Enter)]
    [InlineData(RoREZ.Info.Item.EItemType.MenuTrophyItem, null)] // a tap on what was received
    public void Things_from_elsewhere_are_listed_too(RoREZ.Info.Item.EItemType kind, Key? leaves)
    {
        using var game = new GameDriver();
        game.GoTo("zomer-mine:old-cart");
        RoREZ.Examples.ExampleParty.Find(game.Core, 3);
        var bridge = Bridge.Instance;
        bridge.RoREZBegin(EPrefab.Menu08_Rireki, 1);
        game.Step(10);
        bridge.RoREZAdd(EPrefab.Btl07_Result01, 2, 3, [1, (int)kind]);
        game.Step(40);
        Assert.Contains("入手したアイテム", game.Text);
        game.Press(Key.C);
        game.Step(40);
        Assert.True(MenuHands.IsAwake(EPrefab.Menu01_item));
        bridge.SendCommand(ECommand.Back, EPrefab.Menu01_item); // as the menu does
        game.Step(40);
        Assert.True(MenuHands.IsAwake(EPrefab.Btl07_Result01));
        if (leaves is { } key)
            game.Press(key);
        else
            game.Tap(568, 330);
        game.Step(40);
        Assert.False(bridge.IsContainPrefab(EPrefab.Btl07_Result01));
        Assert.True(bridge.IsContainPrefab(EPrefab.Menu08_Rireki));
    }
}
