using System.Numerics;
using RoREZ;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

public class UiElementsTests
{
    const string Button = """
        <button name="b" left="100" width="200" top="100" height="50" target-graphic="face">
          <ButtonAnimePushMove/>
          <image name="face"/>
          <image name="icon"/>
          <text name="TEXT1" color="#804020">go</text>
          <text name="TEXT2" color="#ff0000">go</text>
          <image name="CursorSA"/>
          <image name="CursorF"/>
          <node name="CursorSA_L"/>
        </button>
        """;

    static SceneObject Part(UiSharedStage stage, string name) => stage.Page.Get(name);

    static string Shown(UiSharedStage stage, params string[] parts) => string.Join(' ', parts.Where(part => Part(stage, part).Active));

    static void Point(UiSharedStage stage, float x, float y, bool? isDown = null)
    {
        stage.Runtime.Input.Post(isDown is { } down
            ? InputEvent.OfMouse(MouseButton.Left, down, new Vector2(x, y))
            : InputEvent.OfMouseMove(new Vector2(x, y)));
        stage.Step();
    }

    [Fact]
    public void A_button_shows_whether_it_is_chosen_locked_or_greyed()
    {
        using var stage = new UiSharedStage(Button);
        var button = new UiButtonLock(Part(stage, "b"), 5);
        string[] parts = ["TEXT1", "TEXT2", "CursorSA", "CursorF", "CursorSA_L"];
        foreach (var (act, shown) in new (Action, string)[]
        {
            (() => button.SetCursorLock(false), "TEXT1"),
            (() => button.SetSelected(true), "TEXT2 CursorSA"),
            (() => button.SetSelectMode(true), "TEXT2 CursorF"),
            (() => button.SetSelectMode(false), "TEXT2 CursorSA"),
            (() => button.SetCursorLock(true), "TEXT2 CursorSA_L"),
            (() => button.SetSelected(false), "TEXT1 CursorSA_L"),
            (() => button.SetCursor(true), "TEXT2 CursorSA"),
            (() => button.SetGrayDown(true, true), "TEXT1"),
            (() => button.SetSelected(true, isTextActiveOnly: true), "TEXT1 TEXT2"), // the second caption has lost its colour
        })
        {
            act();
            Assert.Equal(shown, Shown(stage, parts));
        }
        Assert.Equal((new Color(0.55f, 0.55f, 0.55f), new Color(0.5f, 0, 0)), (button.ActImage!.Color, button.Text2!.Color));
        button.SetGrayDown(false, false);
        Assert.Equal((Color.White, new Color(1, 0, 0)), (button.ActImage.Color, button.Text2.Color));

        // Greyed or not, it reports clicks, with the numbers that it has by then.
        var heard = (0, 0);
        button.SetOnClickListener((id, sub) => heard = (id, sub));
        button.SetIdSub(7);
        button.SetOnClick();
        Assert.Equal((5, 7), heard);
    }

    [Fact]
    public void A_held_button_counts_faster_and_faster()
    {
        using var stage = new UiSharedStage(Button);
        var button = new UiButton(Part(stage, "b"), 0);
        stage.Step();
        Point(stage, 200, 120, isDown: true);
        var repeats = Enumerable.Range(1, 200).Where(_ => button.IsButtonPressed()).ToArray();
        Assert.Equal([25, 36, 47, 58, 69, 80, 87], repeats[..7]); // an ordinary click is over by then
        Assert.Equal([129, 133], repeats[12..14]);
        Assert.Equal(2, repeats[^1] - repeats[^2]);

        Point(stage, 200, 120, isDown: false);
        Assert.False(button.IsButtonPressed());
        Point(stage, 200, 120, isDown: true);
        Assert.Equal(25, Enumerable.Range(1, 40).First(_ => button.IsButtonPressed()));
    }

    [Fact]
    public void A_soft_button_acts_when_it_is_let_go()
    {
        using var stage = new UiSharedStage("""<include fragment="soft-button" left="100" top="100" caption="くわしく"/>""");
        var button = stage.Page.GetElement<UiSoftButton>("soft_L_sc_button");
        var done = 0;
        button.SetOnClickAction(() => done++);
        stage.Step();
        Point(stage, 102, 120, isDown: true); // its very edge
        stage.Step();
        Assert.Equal((0.9f, true), (button.RectTransform.LocalScale.X, button.IsSelected));
        Point(stage, 500, 500);
        Point(stage, 500, 500, isDown: false);
        Assert.Equal((0, 1, false), (done, button.RectTransform.LocalScale.X, button.IsSelected));

        Point(stage, 170, 120, isDown: true);
        button.SetGrayDown(true); // while it is held
        Point(stage, 170, 120, isDown: false);
        Assert.Equal((1, 1), (done, button.RectTransform.LocalScale.X));

        button.SetActive(false, 0.5f);
        Assert.Equal(new Color(0.5f, 0.5f, 0.5f), button.Text.Color);
        Point(stage, 170, 120, isDown: true);
        Point(stage, 170, 120, isDown: false);
        Assert.Equal(1, done);
        button.SelectActionInvoke();
        Assert.Equal(2, done);

        // The mouse passes over a button that keys have chosen.
        button.SetSelected(true);
        Point(stage, 500, 500);
        Assert.True(button.IsSelected);
    }

    [Fact]
    public void A_value_stands_between_arrows_that_sway()
    {
        using var stage = new UiSharedStage($"""
            <node name="row">
              <node name="inner">{Button}</node>
              <button name="scroll_L_sc_button" left="10" width="20"><image/></button>
              <button name="scroll_R_sc_button" left="400" width="20"><image/></button>
            </node>
            """);
        var button = new UiButtonArrow(Part(stage, "b"), 3);
        var (left, right) = (button.ArrowObjL.Get<UiRect>()!, button.ArrowObjR.Get<UiRect>()!);
        var rest = (left.AnchoredPosition.X, right.AnchoredPosition.X);
        stage.Step(30);
        button.SetCursor(true);
        button.Run();
        Assert.Equal((rest.Item1 - 4, rest.Item2 + 4), (MathF.Round(left.AnchoredPosition.X), MathF.Round(right.AnchoredPosition.X)));
        button.ArrowPosReset();
        Assert.Equal(rest, (left.AnchoredPosition.X, right.AnchoredPosition.X));
        button.SetCursor(false);
        Assert.Equal("", Shown(stage, "scroll_L_sc_button", "scroll_R_sc_button"));
        var heard = 0;
        button.SetOnClickListenerR(id => heard = id);
        button.ArrowButtonR.Click();
        Assert.Equal(3, heard);
    }

    [Fact]
    public void A_row_of_a_list_hears_clicks_while_it_is_in_use()
    {
        using var stage = new UiSharedStage("""<node name="row"><button name="b"><ButtonAnimePushMove/></button></node><node name="bare"/>""");
        var row = stage.Page.GetElement<UiElementsBaseList>("row");
        var heard = new List<int>();
        row.SetId(4);
        row.Activate();
        row.Button!.Click();
        row.SetOnClickAction(heard.Add);
        row.Button.Click();
        row.Deactivate();
        row.Button.Click();
        Assert.Equal([4], heard);

        var bare = stage.Page.GetElement<UiElementsBaseList>("bare");
        bare.Activate();
        bare.Deactivate();
        Assert.Null(bare.ButtonPushAnime);
    }

    [Fact]
    public void A_blinking_picture_stays_bright_for_a_while()
    {
        using var stage = new UiSharedStage("""<image name="mark"><ImageBlink data-min="0.5" data-max="1.5"/></image>""");
        var image = stage.Page.Get<UiImage>("mark");
        var alphas = new List<float>();
        for (var frame = 0; frame < 90; frame++)
        {
            stage.Step();
            alphas.Add(image.Color.A);
        }
        Assert.Equal((0.5, 1), (Math.Round(alphas.Min(), 2), alphas.Max()));
        Assert.InRange(alphas.Count(static alpha => alpha == 1), 40, 50);
    }

    [Fact]
    public void A_menus_effect_tells_of_its_end_for_one_frame()
    {
        using var stage = new UiSharedStage("");
        var effect = new UtilityMenuEffect();
        effect.EfeRequest(445);
        Assert.True(effect.IsEfePlay());
        effect.Run();
        Assert.Equal((false, true), (effect.IsEfePlay(), effect.IsEfeFinish()));
        effect.Run();
        Assert.False(effect.IsEfeFinish());
    }

    [Fact]
    public void A_shop_sells_only_what_the_party_can_pay()
    {
        const string Icons = """<node name="G_icon32"/><node name="C_icon32"/><node name="K_icon32"/>""";
        using var stage = new UiSharedStage($"""
            <node name="gold_total_shop_ver">
              <node name="category1">{Icons}<text name="TEXT1"/><text name="number_TEXT1"/></node>
              <node name="category2">{Icons}<text name="TEXT2"/><text name="number_TEXT1"/></node>
            </node>
            <include fragment="button" name="do_it_sc_button"/>
            """);
        var panel = new ElementDescriptionShopParts(stage.Page, isGuildShop: true, isKakinShop: false, isShopSell: false);
        Assert.Equal(("交換する", "C_icon32"), (panel.GetBuyButton.Text!.Text, Shown(stage, "G_icon32", "C_icon32", "K_icon32")));
        foreach (var (have, total, isBuy, isGreyed) in new[] { (0, 0, false, true), (400, 500, true, true), (500, 500, true, false), (0, 500, false, false) })
        {
            panel.SetShojiValue(have);
            panel.SetGoukeiValue(total, isBuy);
            Assert.Equal(isGreyed, panel.GetBuyButton.ActImage!.Color != Color.White);
        }
    }

    [Fact]
    public void Stones_are_counted_before_a_chip_is_taken_apart()
    {
        var stones = string.Concat(Enumerable.Range(1, 6).Select(static stone => $"""
            <node name="STONE_{stone}"><image name="icons"/><text name="number_TEXT1"/><text name="number_TEXT2"/><text name="number_TEXT3"/></node>
            """));
        using var stage = new UiSharedStage($"""
            <node name="stone_total_shop_ver"><node name="category3"><text name="TEXT2"/><node name="STONEs">{stones}</node></node></node>
            <include fragment="button" name="do_it_sc_button"/>
            """);
        var panel = new ElementDescriptionHoujyuDecompositionParts(stage.Page);
        panel.SetShojiValue([3, 0, 0, 0, 0, 0]);
        panel.SetGoukeiValue([2, 0, 1, 0, 0, 0], colChg: true);
        var totals = Enumerable.Range(1, 6).Select(stone => stage.Page.Get<UiText>($"STONE_{stone}/number_TEXT2")).ToArray();
        Assert.Equal("501000", string.Concat(totals.Select(static text => text.Text)));
        Assert.Equal([0, 2], Enumerable.Range(0, 6).Where(i => totals[i].Color != Color.White));
        Assert.Equal(Color.White, panel.GetBuyButton.ActImage!.Color);
        Assert.Equal([4, 3, 0, 0, 0, 0], panel.GetRestStoneValue([1, 1, 0, 0, 0, 0], 3));
        panel.SetGoukeiValue([0, 0, 0, 0, 0, 0], colChg: true);
        Assert.NotEqual(Color.White, panel.GetBuyButton.ActImage.Color);
    }
}
