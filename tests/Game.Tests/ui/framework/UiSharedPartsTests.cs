using System.Numerics;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

public class UiSharedPartsTests
{
    /// <summary>Digits whose names are what they show; "_" is the blank and "." the decimal point.</summary>
    static readonly Sprite[] digits = "0123456789_+-:x______.".Select(static (mark, i) => new Sprite(Texture.White, new Rect(i, 0, 1, 1)) { Name = mark.ToString() }).ToArray();

    static string Shown(UiSharedStage stage)
    {
        var images = new List<UiImage>();
        stage.Page.Root.CollectInTree(images);
        return string.Concat(images.Select(static image => image.Sprite!.Name));
    }

    [Fact]
    public void Numbers_are_rows_of_digits()
    {
        using var stage = new UiSharedStage("""<image name="digit" width="10" height="20"/>""");
        foreach (var (places, set, shown) in new (int, Action<UiNumber>, string)[]
        {
            (5, number => number.SetNumber(0), "____0"),
            (5, number => number.SetNumber(42, zero_fill: 0), "00042"),
            (5, number => number.SetNumber(-1), "_9999"),
            (4, number => number.SetNumberL(123456), "3456"),
            (6, number => number.SetNumber(7, 1, 3), "___7_0"),
            (9, number => number.SetTime(5, 7, 9, 3), "__5:07:09"),
            (9, number => number.SetTime(new TimeSpan(1, 2, 0, 0)), "_26:00:00"),
            (8, number => number.SetSkillPowerNumber(150, 3), "___150x3"),
            (5, number => number.SetSkillPowerNumber(0, 3), "__---"),
            (5, number => number.SetGatyaNumber(5, 3), "_5.03"),
            (3, number => number.SetNumber(5, dis: true), ""),
            (9, number => { number.SetNumber(5, dis: true); number.SetTime(0, 0, 1, 3); }, "__0:00:01"),
        })
        {
            set(UiNumberUtility.Make(stage.Page, "digit", places, digits, 0, remake: true));
            Assert.Equal(shown, Shown(stage));
        }
    }

    [Fact]
    public void Numbers_in_texts()
    {
        using var stage = new UiSharedStage("""<text name="value" font-size="24"/>""");
        var text = stage.Page.Get<UiText>("value");
        foreach (var (number, set, shown) in new (UiStringNumber, Action<UiStringNumber>, string)[]
        {
            (new(text), number => number.SetNumber(0), "0"),
            (new(text), number => number.SetNumber(0, 1), "-----"),
            (new(text), number => number.SetNumberAdd(-7, "%"), "-7%"),
            (new(text), number => { number.SetPlusFugou(); number.SetNumber(0, 1); }, "+0"),
            (new(text), number => { number.SetPlusFugou(); number.SetNumberAdd(12_345_678, "%"); }, "12345678"),
            (new(text, 0, 5, true), number => number.SetNumber(42), "00042"),
            (new(text), number => number.SetTime(new TimeSpan(1, 2, 3, 4)), "26:03:04"),
            (new(text), number => number.SetTime(1000, 5, 0), "0:05:00"),
            (new(text), number => { number.SetNumber(3); number.SetMinus(2, 1); number.SetNumber(3); }, "3"),
        })
        {
            set(number);
            Assert.Equal(shown, text.Text);
        }

        var hidden = new UiStringNumber(text);
        hidden.SetNumber(1, dis: true);
        Assert.False(text.Enabled);
        hidden.SetNumber(1);
        Assert.True(text.Enabled);
        hidden.SetNotDisp();
        hidden.SetNumber(2);
        Assert.False(text.Enabled);

        // Screens set their numbers in every frame.
        hidden.SetNumber(2);
        Assert.Equal(0, Allocated.Least(() => hidden.SetNumber(2)));
    }

    [Fact]
    public void Pictures_are_cut_exactly_and_only_while_their_sheet_is_loaded()
    {
        using var stage = new UiSharedStage("");
        stage.AddSheet("set_011", 12, scale: 2);
        Assert.Null(UiPattern.GetSprite("set_011", 3));
        UiPattern.LoadTexture("set_011");
        var sprite = UiPattern.GetSprite("set_011", 3)!;
        Assert.Equal((new Rect(30, 0, 10, 10), new Vector2(0.5f), "set_011_3"), (sprite.Cut, sprite.Pivot, sprite.Name));
        Assert.Same(sprite, UiPattern.GetSprite("set_011", 3));
        Assert.Equal(["set_011_1", "set_011_11"], UiPattern.GetSprites("set_011", [-1, 1, 11, 12], 4)!.Select(static one => one!.Name));

        UiPattern.ReleaseTexture("set_011");
        Assert.Null(UiPattern.GetSprite("set_011", 3));
        UiPattern.LoadTexture("set_011", null);
        Assert.Equal(new Rect(0, 0, 120, 32), UiPattern.GetSprite("set_011", 3)!.Cut);
    }

    [Theory]
    [InlineData("_SA_face_0 _SA_FACE_1 _SA_cha_1_0 other", "_SA_face_0", "_SA_cha_1_0")]
    [InlineData("", "kept", null)]
    public void A_screen_has_pictures_of_its_own(string sheet, string face, string? portrait)
    {
        using var stage = new UiSharedStage("""<node name="input_img" active="false"><image name="_SA_face"/></node>""");
        stage.Page.Get<UiImage>("_SA_face").Sprite = digits[0] with { Name = "kept" };
        stage.Page.Root.Name = "Status(Clone)";
        if (sheet != "")
            stage.AddSheet("StatusSpriteAtlas", 4, names: sheet.Split(' '));
        var pictures = new RoREZSpriteAtlas(stage.Page.Root.Add<QuietView>());
        Assert.Equal((face, portrait), (pictures.GetSprite("Face")?.Name, pictures.GetSprite("cha_1")?.Name));
        Assert.Null(pictures.GetSprites(["other"]));
    }

    [Fact]
    public void Copies_of_a_part_replace_those_of_an_earlier_binding()
    {
        using var stage = new UiSharedStage("""<node name="row"><text name="TEXT1"/></node>""");
        var places = "";
        UiLayoutUtility.Make<UiSharedRow>(stage.Page, "row", 4);
        UiLayoutUtility.Make<UiSharedRow>(stage.Page, "row", 2, (row, place) => places += $"{row.Root.SiblingIndex}:{place} ", remake: true);
        UiLayoutUtility.Make<UiSharedRow>(stage.Page, "row", 1);
        Assert.Equal("1:0 2:1 ", places);
        Assert.Equal(["row", "row(Clone)", "row(Clone)", "row(Clone)"], stage.Page.Root.Children.Select(static row => row.Name));
    }

    [Fact]
    public void Fragments_have_the_parts_that_their_elements_show()
    {
        using var stage = new UiSharedStage("""<include fragment="money-bar"/><include fragment="description"/><include fragment="title" text=""/>""");
        var money = new UiGoldTime(stage.Page.GetMapper("money_bar"));
        money.SetGold(1234);
        money.SetStone3(5); // this bar has no stones
        money.SetDropItemActive(true);
        var panel = new ElementDescription(stage.Page.GetMapper("description"));
        panel.SetDescription(["よく切れる。"]);
        panel.DescriptionEmptyActive(true);
        UtilityUI.SetTitleText(stage.Page, "装　備");

        Assert.Equal(["1234", "よく切れる。", "", "装　備"],
            new[] { "GOLD/number_TEXT1", "category1_setumei/TEXT1", "category1_setumei/TEXT2", "title/TEXT1" }.Select(path => stage.Page.Get<UiText>(path).Text));
        Assert.Equal([true, true, false], new[] { "re_time", "empty_txt/TEXT1", "setumei_bace" }.Select(path => stage.Page.Get(path).ActiveInTree));
    }

    [Fact]
    public void Buttons_give_way_under_the_finger_unless_they_are_grey()
    {
        using var stage = new UiSharedStage("""<include fragment="button" left="100" width="200" top="100" height="50" caption="はい"/>""");
        var button = stage.Page.Get<UiButtonPart>("button");
        var (rect, picture) = (button.Object.Get<UiRect>()!, (UiImage)button.TargetGraphic!);
        var clicks = 0;
        button.Clicked.Add(_ => clicks++);
        stage.Step();
        var place = rect.LocalPosition;
        Assert.Equal(new Vector2(3, -3), Press(new Vector2(101, 101)) - place); // its very corner still answers
        Assert.Equal((place, 1), (rect.LocalPosition, clicks));

        picture.Color = Layout.GetFontColor(true);
        Assert.Equal(place, Press(new Vector2(200, 120)));
        UtilityUI.SetPushAnimeOn(button);
        Assert.NotEqual(place, Press(new Vector2(200, 120)));
        Assert.Equal(3, clicks);

        Vector2 Press(Vector2 at)
        {
            stage.Runtime.Input.Post(InputEvent.OfMouse(MouseButton.Left, true, at));
            stage.Step(3);
            var pressed = rect.LocalPosition;
            stage.Runtime.Input.Post(InputEvent.OfMouse(MouseButton.Left, false, at));
            stage.Step();
            return pressed;
        }
    }

    [Fact]
    public void Portraits_change_after_a_moment_and_their_faces_now_and_then()
    {
        var slots = string.Concat(Enumerable.Range(0, 6).Select(static i => $"""
            <node name="cha{i}"><node name="bup"><image name="bup_base"/><image name="face_position"/></node><image name="bup_ze"/></node>
            """));
        using var stage = new UiSharedStage($"""<node name="cha_bup_list"><node name="cha_bup">{slots}</node></node><node name="NowLoading" active="false"/>""");
        var second = 40;
        stage.Runtime.Clock.Now = () => new DateTime(2000, 1, 1, 0, 0, second);
        stage.AddSheet("set1_002", 56);
        stage.AddSheet("set1_004", 56);
        var portrait = new UtilityStatusBup();
        portrait.BupInit(stage.Page, UtilityStatusBup.BUP_TYPE_NORMAL);
        portrait.SetBup(2, 0);
        Assert.Equal("set1_002_0", Visible());

        portrait.SetBupRequest(1, 4, 0);
        Assert.Equal("", Visible());
        for (var frame = 1; frame <= 10; frame++)
        {
            Assert.True(stage.Page.Get("NowLoading").Active);
            portrait.SetBupRequestCtrl();
        }
        Assert.Equal(("set1_004_0", false), (Visible(), stage.Page.Get("NowLoading").Active));
        Assert.Null(UiPattern.GetSprite("set1_002", 0));

        portrait.SetBupRequest(0, 2, 0);
        portrait.SetBup(4, 0); // another screen has chosen meanwhile
        for (var frame = 1; frame <= 10; frame++)
            portrait.SetBupRequestCtrl();
        Assert.Equal(("set1_004_0", false), (Visible(), stage.Page.Get("NowLoading").Active));

        foreach (var (time, shown) in new[] { (48, "set1_004_0"), (49, "set1_004_0 set1_004_54"), (58, "set1_004_0 set1_004_55"), (7, "set1_004_0") })
        {
            second = time;
            portrait.BupFaceRotation(4);
            Assert.Equal(shown, Visible());
        }

        string Visible()
        {
            var images = new List<UiImage>();
            stage.Page.Root.CollectInTree(images);
            return string.Join(' ', images.Select(static image => image.Sprite?.Name).Where(static name => name is not (null or "nothing")));
        }
    }
}
