using RoREZ;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Small services that screens ask the core for.</summary>
public sealed class BridgeServicesTests : IDisposable
{
    readonly RenderStage stage = new();

    public BridgeServicesTests() => Glb.Wk.game_system = Core;

    public void Dispose() => stage.Dispose();

    gameSystem Core => stage.Core;

    gameSystem.GameLib App => stage.App;

    [Fact]
    public void The_battles_snapshot_takes_over_only_what_is_asked_for()
    {
        (App.TurnActChrIdx, App.BtlComSel, App.BtlMessage[0], App.BtlMessageDisp[0], App.skl_combo_draw_num, App.btlTotalDamage) = (3, 2, "一撃", true, 7, 99);
        Bridge.Battle.GetInfo(Bridge.Battle.Commands);
        Assert.Equal((3, 2, 0L), (Bridge.Battle.TurnActChridx, Bridge.Battle.BtlCommandSel, Bridge.Battle.ComboNumData.Value));
        Bridge.Battle.GetInfo();
        Assert.Equal(("一撃", true, 7L), (Bridge.Battle.Message[0], Bridge.Battle.MessageDisp[0], Bridge.Battle.ComboNumData.Value));
    }

    [Fact]
    public void The_party_is_listed_in_its_order_without_gaps()
    {
        new short[] { 4, -1, 2, -1, -1, -1 }.CopyTo(App.scr_hensu, Hensu.Formation);
        new short[] { 4, 2, -1, -1, -1, -1 }.CopyTo(App.scr_hensu, Hensu.Party);
        (App.scr_hensu[Hensu.Elements + 12], App.scr_hensu[Hensu.Elements + 6]) = (5, 1);
        Assert.Equal([4], Bridge.Menu.GetListPartyMember()); // of the first two places
        Assert.Equal([5], Bridge.Menu.GetListPartyZoku());
    }

    [Fact]
    public void A_layer_is_drawn_into_a_picture_and_back_to_the_screen()
    {
        var camera = Core.gcamtblComp[4]!;
        camera.ClearColor = new Color(0.1f, 0.2f, 0.3f, 0.4f);
        var (before, panel) = ((camera.Target, camera.Clear, camera.ClearColor), new SceneObject("panel"));
        panel.Add<UiRect>();

        Bridge.Effect.UiBegin();
        Bridge.Effect.UiBegin(5, 100, 100); // the first one goes on
        Assert.Equal((512, null), (camera.Target!.Width, Core.gcamtblComp[5]!.Target));
        Bridge.Effect.UiImageSet(panel);
        Bridge.Effect.UiImageAdjustUV(1136, 640);
        var shown = panel.Children[0].Get<UiImage>()!.UvWindow;
        Assert.Equal((0, 0.2183f, 1, 0.5634f), (shown.X, MathF.Round(shown.Y, 4), shown.Width, MathF.Round(shown.Height, 4)));

        Bridge.Effect.UiImageEnd();
        Bridge.Effect.UiEnd();
        Assert.Equal(before, (camera.Target, camera.Clear, camera.ClearColor));
        Assert.Null(Bridge.Effect.UiRequestMulti(0, 0, 1, false));
    }

    [Fact]
    public void An_effect_that_cannot_be_made_keeps_nobody_waiting()
    {
        Assert.Null(Bridge.Effect.Request(10, 10, 445, true));
        Core.draw_2d_req(App, 5100, 0, 0, 0, 0, 0, 4);
        Assert.False(Bridge.Effect.IsRunning);
    }

    /// <summary>Only two kinds can be asked for; each ends by itself.</summary>
    [Theory]
    [InlineData(Efe.FightBegins, true)]
    [InlineData(Efe.FadeToBlack, true)]
    [InlineData(Efe.Flash, false)]
    public void A_screen_can_have_an_effect_over_the_whole_picture(int kind, bool isKnown)
    {
        Bridge.Effect.Set2D(kind);
        Assert.Equal(isKnown, App.efe_draw_flg != 0);
        Assert.Equal(isKnown, Enumerable.Range(0, 60).Any(static _ => Bridge.Effect.Draw2D()));
        Assert.Equal(0, App.efe_draw_flg);
    }

    [Fact]
    public void A_message_waits_for_two_conditions_at_most()
    {
        Core.initMessageGameWait(App);
        foreach (var (command, value) in new[] { ("DAT", 9), ("FON", 5), ("DAT", 1), ("HEQ", 30), ("DAT", 2), ("FOF", 7), ("WIN", 0) })
            Core.setParaMessageGameWait(App, command, value);
        Assert.Equal([("FON", 5, 1), ("HEQ", 30, 2)], Core.messageGameWaitPara.Select(static wait => (wait!.cmd, wait.idx, wait.dat)));
        Core.actMessageGameWait = true;
        Assert.True(Core.isHideMessageWindow(App));
        Core.exitMessageGameWait(App);
        Assert.Equal((0, false, 0), (Core.messageGameWaitParaCnt, Core.isHideMessageWindow(App), App.cptDrw & Cpt.Message));
    }

    [Fact]
    public void Pieces_of_a_portrait_lie_where_they_belong_and_end_at_its_edge()
    {
        var piece = new Texture(1024, 1024);
        for (var i = 0; i < piece.Pixels.Length; i += 4)
            piece.Pixels[i] = (byte)(1 + i / 4 % 1024 % 200);
        Core.WriteBustupBase(App, piece, 0, 0, 2, 2, 10, 20, 2, 2);
        Core.WriteBustupBase(App, piece, 1022, 1023, 5, 5, 0, 0, 5, 5);
        byte At(int x, int y) => Core.m_ColBufBup!.Pixels[(y * 1024 + x) * 4];
        Assert.Equal((11, 12, 0, 1, 2, 0), (At(0, 0), At(1, 1), At(2, 0), At(1022, 1023), At(1023, 1023), At(0, 1023)));
    }

    [Fact]
    public void A_window_of_a_layout_lies_in_the_middle_of_the_last_one_and_is_its_key()
    {
        const int Middle = -99999;
        var (reference, around) = (new gameSystem.LayoutItem(10, 20, 100, 100, 100, 100), new gameSystem.RectInt(100, 100, 300, 200));
        Core.drawLayoutWin(App, new(256, Middle, 5, 100, 50, 100, 12), reference, ref around);
        Assert.Equal((200, 25, 100, 50), (around.x, around.y, around.width, around.height));
        Assert.Equal(12, gameSystem.getKeyLayoutItem([reference, new("字", 0, 0, 20, 0, 0, 0), new(256, 0, 0, 9, 9, 100, 12)]));
    }

    [Fact]
    public void Locked_keys_come_back_as_they_were()
    {
        (App.joy, App.joyTrg, App.joyCnt) = (1, 2, 3);
        Core.checkLockJoy(App, true);
        Assert.Equal((0, 0, 0), (App.joy, App.joyTrg, App.joyCnt));
        Core.returnLockJoy(App);
        Assert.Equal((1, 2, 3), (App.joy, App.joyTrg, App.joyCnt));
    }

    [Fact]
    public void A_profile_changes_with_the_story()
    {
        App.scr_hensu[4] = 4;
        Assert.Equal((0, 3), (Core.GetPersonalDataTblIdx(App, 0), Core.GetPersonalDataTblIdx(App, 3)));
        App.scr_hensu[4] = 5; // as the table says
        Assert.Equal(6, Core.GetPersonalDataTblIdx(App, 0));
        App.scr_hensu[Hensu.StoryStage] = 4;
        Assert.False(Core.IsEnding(App));
        App.scr_hensu[Hensu.StoryStage] = 5;
        Assert.True(Core.IsEnding(App));
    }
}
