using RoREZ;
using RoREZ.Config;

namespace Valtena.Game.Tests;

/// <summary>Fights that follow a fight: after a defeat, in a new game, and in one that was saved.</summary>
public sealed class NextFightTests : IDisposable
{
    const int Group = 1, AtOnce = 3;

    readonly StoryWay way = new(fightsWithKeys: true);

    GameDriver Game => way.Game;

    gameSystem.GameLib App => way.App;

    public void Dispose() => way.Dispose();

    /// <summary>First on the map where he was saved by itself, then in a new game.</summary>
    [Fact]
    public void Who_has_lost_a_fight_fights_again_wherever_he_goes_on()
    {
        for (var game = 0; game < 2; game++)
        {
            if (game == 0)
                Game.BeginNewGame();
            else
                BeginAnotherGame();
            way.ReadOn();
            for (var fight = 0; fight < 2; fight++)
            {
                Fight();
                LeaveAsLost();
                Game.StepUntil(() => App.gamPha == Pha.Field);
                way.ReadOn();
            }
            Game.Step(60); // right after a scene keys mean nothing
            Game.Press(Valtena.Engine.Key.Escape, 70); // held
            Game.StepUntil("タイトルへ戻りますか？");
            new MenuHands(Game, Hand.Keys).Do("left decide");
            Game.StepUntil(() => App.gamPha == Pha.Title);
        }
    }

    [Fact]
    public void A_game_saved_right_after_a_fight_goes_on_to_the_next_one()
    {
        FightUntilNearlyWon();
        Game.StepUntil(() =>
        {
            Game.Press(Valtena.Engine.Key.Enter);
            Game.Step(6);
            return App.gamPha == Pha.Field;
        }, 3000);
        way.ReadOn();
        Game.Step(30); // the map has come out of the black
        way.SaveAndLoad();
        Fight();
    }

    /// <summary>The button that leads through the result lies where the map has that of its menu.</summary>
    [Fact]
    public void Clicks_through_the_result_open_no_menu()
    {
        FightUntilNearlyWon();
        LeadToResult();
        Game.StepUntil(() => Click(20) && App.gamPha == Pha.Field, 400);
        for (var click = 0; click < 2; click++)
            Assert.False(Click(20) && Bridge.Instance.IsActive);
        Game.Step(30);
        Assert.True(Click(20) && Bridge.Instance.IsActive);

        bool Click(int rest)
        {
            Game.Click(1067, 560);
            Game.Step(rest);
            return true;
        }
    }

    /// <summary>Also where the mouse still lies from the result, but not to somebody who stands there.</summary>
    [Theory]
    [InlineData(700, 300, 620, 400, true)]
    [InlineData(620, 400, 620, 400, true)]
    [InlineData(700, 300, 700, 300, false)] // a cat
    public void A_click_leads_on_as_soon_as_the_map_is_seen_after_a_fight(int resultX, int resultY, int x, int y, bool leads)
    {
        LeaveResult(() => Game.Click(resultX, resultY));
        Assert.Equal(leads, LeadsInFade(() => Game.Click(x, y)));
    }

    [Fact]
    public void A_direction_pressed_while_the_map_comes_up_after_a_fight_counts()
    {
        LeaveResult(() => Game.Press(Valtena.Engine.Key.Enter));
        Assert.True(LeadsInFade(() => Game.Press(Valtena.Engine.Key.Left, 5)));
    }

    void LeaveResult(Action press)
    {
        FightUntilNearlyWon();
        LeadToResult();
        Game.StepUntil(() =>
        {
            if (App.gamPha == Pha.Battle)
                press();
            Game.Step();
            return App.gamPha == Pha.Field;
        }, 400);
    }

    bool LeadsInFade(Action press)
    {
        const int HalfOfFade = 10, Fade = 20, Starts = 6;
        var place = (App.gchr_x[App.plyIdx], App.gchr_y[App.plyIdx]);
        Game.Step(HalfOfFade);
        press();
        Game.Step(Fade - HalfOfFade + Starts);
        return place != (App.gchr_x[App.plyIdx], App.gchr_y[App.plyIdx]);
    }

    [Fact]
    public void In_a_fight_the_window_closes_only_when_the_player_is_sure()
    {
        Game.BeginNewGame();
        way.ReadOn();
        Fight();
        foreach (var isSure in (bool[])[false, true])
        {
            Game.AskToQuit();
            new MenuHands(Game, Hand.Keys).Do(isSure ? "left decide" : "decide"); // the cursor begins on the way back
            Assert.Equal(isSure, Game.Runtime.WantsToQuit);
        }
    }

    void BeginAnotherGame()
    {
        const int UntilTitleIsUp = 240;
        Game.Step(UntilTitleIsUp);
        while (App.selNum != TitleEntry.NewGame)
            way.Press("Up"); // the title suggests to go on
        way.Press("Enter");
        Game.StepUntil("ストーリー開始");
        way.Press("Enter");
        Game.StepUntil(() => App.gamPha == Pha.Field);
    }

    /// <summary>Until an enemy is hurt, by somebody who is still acting: at the end of his action a fight finds out that it is lost.</summary>
    void Fight()
    {
        Game.Core.battleScreens = new SeenBattleScreens();
        App.scr_hensu[Hensu.MonsterGroup] = Group;
        App.sys_save[SysByte.RememberCommand] = 0; // confirm means an attack, whatever was done in the fight before
        App.scr_hensu.AsSpan(Hensu.RepeatCommand, Hensu.PartySlots).Clear(); // the cursor begins on the attack
        App.gamPha = Pha.BattleEntry;
        var frame = 0;
        Game.StepUntil(() =>
        {
            if (frame++ % 30 == 0 && (Driver.IsDialogRunning || App.btl_pha is BtlPha.Command or BtlPha.ChooseEnemy))
                Game.Press(Valtena.Engine.Key.Enter);
            return App.gamPha == Pha.Battle && App.btl_pha == BtlPha.ActionWait && Enumerable.Range(App.btl_ply_max, App.btl_emy_max).Any(enemy => App.btl_chr_hp[enemy] < App.btl_chr_hp_max[enemy]);
        }, 3000);
    }

    /// <summary>On a map, where the game goes on afterwards. The next blow ends the fight.</summary>
    void FightUntilNearlyWon()
    {
        Game.BeginNewGame();
        way.ReadOn();
        way.ContinueAt("katze", 1, 35);
        Fight();
        for (int enemy = App.btl_ply_max; enemy < App.btl_chr_max; enemy++)
            App.btl_chr_hp[enemy] = App.btl_chr_hp_write[enemy] = 1;
    }

    void LeadToResult() => Game.StepUntil(() =>
    {
        if (App.btl_pha == BtlPha.Result)
            return true;
        Game.Press(Valtena.Engine.Key.Enter);
        Game.Step(6);
        return false;
    }, 3000);

    void LeaveAsLost()
    {
        App.normalBtlMode = true;
        for (var member = 0; member < App.btl_ply_max - App.btl_ply_kara_num; member++)
            Game.Core.BtlDeathSet(App, member, AtOnce, -1);
        Game.StepUntil(() => MenuHands.IsAwake(EPrefab.Btl03_GameOver));
        Game.Step(70);
        new MenuHands(Game, Hand.Keys).Do("back left decide"); // the last way, and yes
    }
}
