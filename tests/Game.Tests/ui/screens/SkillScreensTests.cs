using RoREZ;
using RoREZ.Config;
using RoREZ.Menu02_skill;
using Valtena.Engine;
using static RoREZ.Info.Skill;

namespace Valtena.Game.Tests;

/// <summary>The skills of the party: learning them, setting EX skills, and choosing one in a battle.</summary>
public class SkillScreensTests
{
    const int Bash = 0, Boost = 1, AttackUp = 39, Counter = 41, Reverse = 45, OtherReverse = 61;

    static T Screen<T>() where T : SkillListScreenView => (T)Driver.GetView(3)!;

    static string Name(GameDriver game, int skill) => game.Core.GetSkillName(game.App, skill);

    /// <summary>The first member knows a skill, or not.</summary>
    static void Know(GameDriver game, int skill, bool knows = true) => game.Core.SetCharaSkillFlag(game.App, 0, skill, knows);

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void A_skill_is_learned_for_stones_and_kept(Hand hand)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, hand));
        Know(game, Bash, false);
        Know(game, Boost, false);
        game.Core.hen_stone_add(game.App, 3, 0);
        player.OpenStatus();
        player.Do("right right right decide", "ジンフォース");
        player.Do("decide decide", Name(game, Bash));
        player.Do("left decide", "はい");
        game.StepUntil($"{Name(game, Bash)}を習得しました。", 300);
        Assert.Equal((true, 1), (game.Core.GetCharaSkillFlag(game.App, 0, Bash), game.Core.GetStone1(game.App)));
        game.Step(20);
        player.Do("decide", $"{Name(game, Bash)}を習得しました。");

        player.Do("down decide", Name(game, Boost), Name(game, Boost));
        Assert.Contains("必要属性ランクに達していません。", game.Text);
        player.Do("decide", "必要属性ランクに達していません。");
        player.ReturnTo(EPrefab.Menu04_Status_00);

        game.Core.game_save(game.App, 0, 0);
        Know(game, Bash, false);
        Assert.True(game.Core.game_load(game.App, 0));
        Assert.True(game.Core.GetCharaSkillFlag(game.App, 0, Bash));
    }

    [Fact]
    public void The_skill_that_was_asked_about_is_learned_wherever_the_mouse_goes_on_to()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Mouse));
        Know(game, Bash, false);
        game.Core.hen_stone_add(game.App, 3, 0);
        player.OpenStatus();
        player.Do("", "ジンフォース", Name(game, Bash));
        game.Click("はい");
        for (var frame = 0; frame < 20; frame++)
            game.MoveMouse(300 + frame, 330); // over another one
        game.StepUntil($"{Name(game, Bash)}を習得しました。", 300);
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void Tabs_and_members_change(Hand hand)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, hand));
        player.OpenStatus();
        player.Do("right right right decide", "ジンフォース");
        player.Do("down", "スピード");
        player.Do("down", "ライト");
        Assert.Equal((ESkillType.MenuAttributeTuti, 0), (Screen<Menu02_skill_View>().m_SkillTyp, Screen<Menu02_skill_View>().SelectedCharId));
        if (hand == Hand.Mouse)
            player.Click(250, 570);
        else
            player.Do("next");
        Assert.Equal((ESkillType.MenuAttributeHi, 1), (Screen<Menu02_skill_View>().m_SkillTyp, Screen<Menu02_skill_View>().SelectedCharId));
        player.ReturnTo(EPrefab.Menu04_Status_00);
        Assert.Equal(1, ((Menu04_Status_00_View)Driver.GetView(1)!).selectTabNo);
    }

    /// <summary>He has tabs of his own, and the arrow beside them went for a moment.</summary>
    [Fact]
    public void The_cursor_stays_on_the_tabs_when_another_member_comes()
    {
        using var stage = FieldMenuTests.OnMeadow();
        var player = new MenuHands(stage.Game, Hand.Keys);
        player.OpenStatus();
        player.Do("right right right decide");
        stage.Game.Hold(Key.E);
        for (var frame = 0; frame < 10; frame++)
        {
            stage.Game.Step();
            if (!Bridge.Instance.IsNotFlip) // a picture lies over everything
                Assert.Single(FightPicture.Parts(Driver.GetView(Bridge.Instance.ContainPrefab(EPrefab.Menu_ComTab))!.Object, "CursorF"));
        }
        Assert.Equal(1, Screen<Menu02_skill_View>().SelectedCharId);
    }

    /// <summary>Each key wants other skills on the list.</summary>
    [Theory]
    [InlineData(Key.Q, Key.E, 0)]
    [InlineData(Key.Up, Key.Q, 1)]
    public void Two_keys_at_once_change_the_list_once(Key first, Key second, int framesBetween)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Keys));
        player.OpenStatus();
        player.Do("right right right decide");
        game.Hold(first);
        game.Step(framesBetween);
        game.Press(second);
        game.Release(first);
        game.Step(30);
        Assert.True(MenuHands.IsAwake(EPrefab.Menu02_skill));
    }

    [Theory]
    [InlineData(Hand.Keys)]
    [InlineData(Hand.Pad)]
    [InlineData(Hand.Mouse)]
    public void EX_skills_are_set_and_taken_off(Hand hand)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, hand));
        Know(game, AttackUp);
        Know(game, Counter);
        player.OpenStatus();
        player.Do("right right decide", "EXスキル");
        player.Do("decide decide", Name(game, AttackUp));
        player.Do("down down decide", Name(game, Counter));
        Assert.Equal([AttackUp, Counter], game.Core.GetCharaSetExSkillList(game.App, 0));

        if (hand == Hand.Mouse)
            player.Click(300, 267); // its name stands in both lists
        else
            player.Do("decide");
        Assert.Equal([AttackUp], game.Core.GetCharaSetExSkillList(game.App, 0));
        var screen = Screen<Menu02_skill01_View>();
        player.Do("right", Name(game, AttackUp)); // the second list shows it
        Assert.True(screen.isCusorExSkillSet);
        if (hand != Hand.Mouse)
        {
            player.Do("back"); // to the tabs, and from there to the skills as always
            player.Do("right");
            Assert.Equal((false, false), (screen.isCusorExSkillSet, InputFocus.Instance!.GetIsTabMode(3)));
            player.Do("right");
        }
        player.Do("left", Name(game, Counter));
        Assert.Equal((false, Counter), (screen.isCusorExSkillSet, screen.SelectSkillId));

        player.Do("menu", "全解除");
        player.Do("left decide", "はい");
        Assert.Empty(game.Core.GetCharaSetExSkillList(game.App, 0));
        player.ReturnTo(EPrefab.Menu04_Status_00);
    }

    /// <summary>A member of the first level may spend ten.</summary>
    [Theory]
    [InlineData(AttackUp, "最大コストを超えるため設定出来ません。", Counter)] // 7 + 4
    [InlineData(Reverse, "", Counter)] // 7 + 3
    [InlineData(Reverse, "他に「リバース」と名の付くEXスキルが設定されています", OtherReverse)]
    [InlineData(AttackUp + 1, "未習得スキルのため設定出来ません。", Counter)]
    public void An_EX_skill_that_does_not_fit_is_refused(int skill, string refusal, int set)
    {
        using var stage = FieldMenuTests.OnMeadow();
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Keys));
        game.Variables[Hensu.Level] = 0;
        Know(game, AttackUp);
        Know(game, Reverse);
        game.Core.SetExSkill(game.App, 0, set, true);
        player.OpenStatus();
        player.Do("right right decide decide");
        var screen = Screen<Menu02_skill01_View>();
        for (var row = AttackUp; row < skill; row++)
            player.Do("down");
        Assert.Equal(skill, screen.SelectSkillId);
        player.Do("decide");
        Assert.Equal(refusal.Length == 0, game.Core.IsUseExSkill(game.App, 0, skill));
        Assert.Contains(refusal, game.Text);
    }

    [Fact]
    public void In_a_battle_a_skill_is_chosen_to_be_used()
    {
        const int Virus = 24;
        using var stage = new BattleStage(2);
        var (game, player) = (stage.Game, new MenuHands(stage.Game, Hand.Keys));
        Know(game, Bash);
        Know(game, Virus);
        stage.Core.battleScreens = new SeenBattleScreens();
        stage.Begin([new(Agility: 90), new()], [new(Agility: 10), new(Agility: 10)]);
        stage.ReadLessons(() => MenuHands.IsAwake(EPrefab.Btl00_TOP));

        stage.Core.SetBtlCommandSel(stage.App, BtlButton.Magic);
        stage.Step(30);
        Assert.Equal((BtlPha.Skills, 2), (stage.App.btl_pha, Bridge.Instance.GetLayerTabMax(2)));
        foreach (var lesson in new[] { "発動には『ＧＰ』や『ＣＨＧゲージ』を消費します。", "スキルの発動後は、" })
        {
            Assert.Contains(lesson, game.Text);
            player.Do("decide");
        }
        Assert.False(Driver.IsDialogRunning);
        player.ReturnTo(EPrefab.Btl00_TOP);
        Assert.Equal(BtlPha.Command, stage.App.btl_pha);

        stage.Core.SetBtlCommandSel(stage.App, BtlButton.Magic);
        stage.Step(30);
        Assert.False(Driver.IsDialogRunning);
        player.Do("left down decide decide"); // the cursor begins on the skill that was used last
        Assert.Equal((BtlPha.ChooseEnemy, Virus), (stage.App.btl_pha, stage.App.btl_chr_skill[0]));
    }

    [Fact]
    public void Who_can_use_nothing_yet_finds_an_empty_list()
    {
        Param.SetTabVariableTable([ESkillType.MenuAttributeMizu, ESkillType.MenuSpecial]);
        Assert.Equal((ESkillType.MenuSpecial, 1), (Param.TabIdx2SkillTyp(3, 1), Param.GetTabIdx(3, (int)ESkillType.MenuSpecial)));
        Param.SetTabVariableTable([]);
        Assert.Equal((ESkillType.MenuAttributeHi, 0), (Param.TabIdx2SkillTyp(3, 1), Param.GetTabIdx(3, -1)));
    }
}
