namespace Valtena.Game.Tests;

/// <summary>What texts do besides being read: their commands run once for each page, however often it is drawn.</summary>
public sealed class TextCommandTests : IDisposable
{
    const int BitVariable = 300, Other = 301, Switch = 590, Second = 591, Somebody = 1;

    readonly FieldStage stage = new(["....................", "....................", "....................", "....................", "....................", "...................."]);

    public TextCommandTests()
    {
        stage.Add(5, 3);
        stage.Add(7, 3);
        App.scr_hensu[Other] = 4;
    }

    gameSystem Core => stage.Core;

    gameSystem.GameLib App => stage.App;

    public void Dispose() => stage.Dispose();

    /// <summary>As a page's line is walked through: first in full, then again, then while it is drawn.</summary>
    string Say(string text)
    {
        foreach (var pass in (int[])[InlineWalk.First, InlineWalk.Repeat, InlineWalk.DrawAll])
        {
            (App.mes_flg_cnt, App.mes_hen_cnt, App.item_set_cnt, App.item_clr_cnt, App.mes_fuki_cnt, App.mes_flg_hen_rnd_cnt) = (0, 0, 0, 0, 0, 0);
            App.scr_keep_msg_idx2 = 0;
            App.now_scr_msg[0] = "";
            App.scr_keep_msg_line[0] = 0;
            Core._code_drawString(App, text, 0, 0, 100, 100, 0, pass);
        }
        return App.now_scr_msg[0] ?? "";
    }

    public static TheoryData<string, Func<gameSystem.GameLib, int>, int> Changes => new()
    {
        { "%F(590,3)あ%f(590,2)", static app => app.scr_flg[Switch], 5 },
        { "%U(590)%U(591)%D(590)", static app => app.scr_flg[Switch] * 10 + app.scr_flg[Second], 1 },
        { "%H(300,7)%A(300,-2)", static app => app.scr_hensu[BitVariable], 5 },
        { "%u(300,301)%x(300,301)", static app => app.scr_hensu[BitVariable], 8 },
        { "%P(20)%P(21)%S(20)", static app => gameSystem.sint_bit_get(app, app.scr_hensu, Hensu.ScriptBits, Hensu.ScriptBitsLength, 22), 1 },
        { "%y(250)", static app => gameSystem.sint_get(app, app.scr_hensu, Hensu.Gold), 250 },
        { "%K(5)", static app => gameSystem.sint_get(app, app.scr_hensu, Hensu.GuildCoins), 5 },
        { "%K(-3)", static app => gameSystem.sint_get(app, app.scr_hensu, Hensu.GuildCoinsPaid), 3 },
        { "%i(0,2,3)%I(0,2)", static app => app.scr_flg[Flg.Items + 2], 2 },
        { "%J(12)", static app => app.msg_jmp_flg * 100 + app.msg_jmp_lavel, 112 },
        { "%J('1F)", static app => app.msg_jmp_flg * 100 + app.msg_jmp_lavel, 331 },
        { "%R(2,5,6,3,12)", static app => app.msg_jmp_flg * 1000 + app.msg_jmp_map * 100 + app.msg_jmp_lavel, 2212 },
        { "%U(590)%j(FON=590:11:12)", static app => app.msg_if_jmp_lavel[app.msg_if_jyoken], 11 },
        { "%j(FON=590:11:12)", static app => app.msg_if_jmp_lavel[app.msg_if_jyoken], 12 },
        { "%j(FON=590:11#HEQ=301,4:13)", static app => app.msg_if_jmp_lavel[app.msg_if_jyoken], 13 },
        { "%t(X10,Y5.5,L)", static app => app.worpMap * 10000 + app.worpPosX + app.worpPosY + app.worpMuki, 2_070_932 },
        { "%c(ICH=1,9,ENC_LOK=4)", static app => app.gchr_image_num[Somebody] * 10 + app.scr_hensu[1249], 94 },
        { "%c(SetScale=1,150,30)", static app => (int)MathF.Round(app.gchr_scaleW_add[Somebody] * 60), 1 },
        { "%c(MWIN=1)", static app => app.scr_msg_disp_up_flg, 1 },
        { "%m(w30)", static app => app.scr_msg_wait_time, 30 },
        { "%m1(R2)+(U1)", static app => app.move_pos_cnt[0] * 10000 + app.move_pos_x[0][1] + app.move_pos_y[0][1], 20_660 },
        { "%m1(R2)%m1(R1.5)", static app => app.move_pos_x[0][1], 630 },
        { "%m1(B2)", static app => app.wk_scr_ofs_x + app.move_pos_cnt[0], 120 },
        { "%m1(X10,Y4,S6,*U(590))", static app => app.move_pos_x[0][0] + app.move_spd[0][0] + app.move_fset_para[0][0][0][0], 1196 },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void A_command_runs_once_and_is_not_read_aloud(string text, Func<gameSystem.GameLib, int> state, int expected)
    {
        App.msg_if_jyoken = -1;
        Assert.Equal(text.Contains('あ') ? "あ" : "い", Say(text.Contains('あ') ? text : text + "い"));
        Assert.Equal(expected, state(App));
    }

    /// <summary>A line may be held back, by a wait for instance, until the first one has long run.</summary>
    [Fact]
    public void A_line_that_comes_later_runs_its_commands_too()
    {
        Core._code_drawString(App, "%U(590)", 0, 0, 0, 0, 0, InlineWalk.First);
        App.mes_flg_cnt = 0;
        Core._code_drawString(App, "%U(590)", 0, 0, 0, 0, 0, InlineWalk.Repeat);
        Core._code_drawString(App, "%U(591)", 0, 0, 0, 0, 0, InlineWalk.First);
        Assert.Equal(1, App.scr_flg[Second]);
    }

    [Fact]
    public void Somebody_who_is_told_to_walks_there()
    {
        Say("%m1(R2)+(U1)");
        App.mov_next_flg = true;
        stage.Game.StepUntil(() => App.move_chr_cnt == 0, 300);
        Assert.Equal((9 * 60, 2 * 60), (App.gchr_x[Somebody], App.gchr_y[Somebody]));
    }

    [Fact]
    public void A_party_that_was_put_aside_comes_back_as_it_was()
    {
        var variables = App.scr_hensu;
        short[] order = [2, -1, 0, 5, -1, 1];
        order.CopyTo(variables, Hensu.Formation);
        variables[Hensu.Leader] = 5;
        Core.hen_player_reset(App);
        Assert.Equal([2, 0, 5, 1, -1, -1], variables[Hensu.Party..(Hensu.Party + 6)]);
        Assert.Equal([1, 2, 0, -1, -1, -1], App.fairy_narabi);

        Say("%c(PSAV=0,COF=5,COF=2)");
        Assert.Equal([0, 1, -1, -1, -1, -1], variables[Hensu.Party..(Hensu.Party + 6)]);
        Assert.Equal(0, variables[Hensu.Leader]);
        Say("%c(PSAV=1)");
        Assert.Equal([2, 0, 5, 1, -1, -1], variables[Hensu.Party..(Hensu.Party + 6)]);
        Assert.Equal(order, variables[Hensu.Formation..(Hensu.Formation + 6)]);
        Assert.Equal(5, variables[Hensu.Leader]);
    }

    /// <summary>Somebody who led was away. What the player has changed meanwhile stays.</summary>
    [Theory]
    [InlineData("05241", 4, "052341", 4)]
    [InlineData("01245", 0, "012345", 3)]
    public void Who_was_away_alone_has_the_old_place_again(string others, short leader, string order, short leaderThen)
    {
        const int Away = 3;
        var variables = App.scr_hensu;
        SkillStage.FillBare(Core);
        variables[Hensu.Leader] = Away;
        Say("%c(PSAV=0,COF=3)");
        for (var place = 0; place < others.Length; place++)
            variables[Hensu.Formation + place] = (short)(others[place] - '0');
        variables[Hensu.Leader] = leader;
        Core.hen_player_reset(App);

        Say("%c(CON=3)");
        Say("%c(PLACE=3)");
        Assert.Equal((order, leaderThen), (string.Concat(variables[Hensu.Party..(Hensu.Party + 6)]), variables[Hensu.Leader]));
    }

    /// <summary>He is made as strong as the others, and already is.</summary>
    [Theory]
    [InlineData(20, 7)]
    [InlineData(19, null)]
    public void Who_comes_back_is_as_near_to_his_next_level_as_he_was(short level, int? missing)
    {
        const int Member = 3, Others = 20;
        SkillStage.FillBare(Core, Member + 1);
        for (var chr = 0; chr <= Member; chr++)
            App.scr_hensu[Hensu.Level + chr] = (short)((chr == Member ? level : Others) - 1);
        gameSystem.sint_set(App, App.scr_hensu, Hensu.Experience + 2 * Member, 7);
        Say("%c(COF=3)");
        Say("%c(CON=3,1)");
        Assert.Equal((Others, missing ?? Core.GetNextExp(App, Others - 1)),
            (App.scr_hensu[Hensu.Level + Member] + 1, gameSystem.sint_get(App, App.scr_hensu, Hensu.Experience + 2 * Member)));
    }

    /// <summary>By much use of his magic he had got further than others of his level, and he has chosen what he wears.</summary>
    [Fact]
    public void Who_comes_back_has_not_forgotten_his_element_nor_changed_his_clothes()
    {
        const int Member = 3, Far = 60;
        SkillStage.FillBare(Core, Member + 1);
        var ranks = Enumerable.Range(0, 6).Select(static element => Hensu.ElementRank + 8 * element + Member).ToArray();
        foreach (var rank in ranks)
            App.scr_hensu[rank] = Far;
        Say("%c(COF=3)");
        Say("%c(CON=3)");
        App.scr_hensu[Hensu.Weapon + Member] = -1;
        Say("%c(COF=3)");
        Say("%c(CON=3,1)");
        Assert.All(ranks, rank => Assert.Equal(Far, App.scr_hensu[rank]));
        Assert.Equal(-1, App.scr_hensu[Hensu.Weapon + Member]);
    }

    [Fact]
    public void A_night_at_the_inn_is_for_all_six()
    {
        const int Full = 1000;
        SkillStage.FillBare(Core);
        var variables = App.scr_hensu;
        for (var member = 0; member < Hensu.PartySlots; member++)
            (variables[Hensu.Hp + member], variables[Hensu.HpHigh + member], variables[Hensu.Mp + member], variables[Hensu.DollBattery + member]) = (1, 0, 0, 0);
        Say("%c(YAD=0)");
        for (var member = 0; member < Hensu.PartySlots; member++)
            Assert.Equal((Core.GetCharaMaxHP(App, member), Core.GetCharaMaxMP(App, member), Full),
                (Core.chr_para_get(App, member, ParaValue.Hp), variables[Hensu.Mp + member], variables[Hensu.DollBattery + member]));
    }

    [Fact]
    public void A_message_leads_into_a_battle_and_never_waits_for_what_is_not_there()
    {
        const int Unknown = 17;
        var variables = App.scr_hensu;
        (variables[Hensu.MessageGameState], variables[Hensu.MessageGameKind]) = (MessageGame.Requested, Unknown);
        Core.msg_game_ctrl(App);
        Assert.Equal(MessageGame.Ended, variables[Hensu.MessageGameState]);

        (variables[Hensu.MessageGameState], variables[Hensu.MessageGameKind]) = (MessageGame.Requested, MessageGame.Battle);
        for (var i = 0; i < 200 && App.gamPha == Pha.Field; i++)
            Core.msg_game_ctrl(App);
        Assert.Equal(Pha.BattleEntry, App.gamPha);
    }

    [Fact]
    public void An_effect_over_somebody_fades_with_him()
    {
        Say("%e(5,0,0,1,1)");
        App.gchr_alpha[Somebody] = 40;
        Core.tefe_chase_ctrl(App);
        Assert.Equal(0.4f, App.tefe_lock_renderer_tbl[0]![0].Color.A);
    }

    /// <summary>Broken commands from a writer's hand end by themselves.</summary>
    [Theory]
    [InlineData("%F(590")]
    [InlineData("%m1(R")]
    [InlineData("%m1(Q1,*")]
    [InlineData("%c(ICH=")]
    [InlineData("%c(")]
    [InlineData("%j(FON=1:")]
    [InlineData("%t(X")]
    [InlineData("%l")]
    [InlineData("%N")]
    [InlineData("%X")]
    [InlineData("%i(99,1)")]
    [InlineData("%u(300,99999)%f(99999,1)%F(-4,1)")]
    [InlineData("%c(ICH=900,1,SetScale=-5,1,1)")]
    public void A_broken_command_ends(string text) => Say(text);
}
