using RoREZ.Elements;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace Valtena.Game.Tests;

/// <summary>Elements that show conditions in turns, and characters to choose from.</summary>
public class SmallElementsTests
{
    static string Shown(UiSharedStage stage, params string[] names)
        => string.Join(' ', names.Select(name => stage.Page.Get(name).Active ? stage.Page.Get<UiImage>(name).Sprite!.Name : "-"));

    static Sprite?[] Pictures(int count) => [.. Enumerable.Range(0, count).Select(static i => new Sprite(Texture.White, new Rect(0, 0, 1, 1)) { Name = $"{i}" })];

    /// <summary>Bits of conditions, the places in use, the page, and then: icon and cross of both places.</summary>
    [Theory]
    [InlineData(1 << 0 | 1 << 5, 2, 0, "0 26 0 -")] // resists poison and is poisoned
    [InlineData(1 << 5 | 1 << 6 | 1 << 10, 2, 1, "5 - - -")]
    [InlineData(1 << 5 | 1 << 6 | 1 << 10, 2, 2, "0 - 1 -")]
    [InlineData(1 << 5 | 1 << 6, 1, 1, "1 - - -")]
    [InlineData(0, 2, 3, "- - - -")]
    public void Conditions_take_turns(int bits, int places, int page, string shown)
    {
        using var stage = new UiSharedStage("""<image name="StatusIcon1"/><image name="StatusIconX1"/><image name="StatusIcon2"/><image name="StatusIconX2"/>""");
        var condition = new UiCondition { Sprites = Pictures(27) };
        condition.Initialize(stage.Page);
        condition.SetDispMax(places);
        condition.SetCondition(bits);
        condition.Show(page);
        Assert.Equal(shown, Shown(stage, "StatusIcon1", "StatusIconX1", "StatusIcon2", "StatusIconX2"));
    }

    [Fact]
    public void Changed_values_have_an_arrow_for_each_step()
    {
        using var stage = new UiSharedStage("""<image name="ef_Parameter1"/><image name="ef_ParameterUD1"/><image name="ef_Parameter2"/><image name="ef_ParameterUD2"/>""");
        var status = new UiStatus { Sprites = Pictures(9) };
        status.Initialize(stage.Page);
        status.SetStatus(1 << 1 | 1 << 9, [0, 1, 0, 0, 2]);
        Assert.Equal("1 5 4 8", Shown(stage, "ef_Parameter1", "ef_ParameterUD1", "ef_Parameter2", "ef_ParameterUD2"));
    }

    [Fact]
    public void Whoever_is_to_be_healed_shows_points_within_their_limits()
    {
        const string Row = """<node name="{0}"><node name="now_value"><image name="number"/></node><node name="max_value"><image name="number"/></node></node>""";
        using var stage = new UiSharedStage($"""<button name="chara"><image name="CursorSA"/>{string.Format(Row, "hp")}{string.Format(Row, "mp")}</button>""");
        var button = stage.Page.GetElement<UICharaHealButton>("chara");
        button.NumberInit(Pictures(15), 3);
        (button.MaxHP, button.HP) = (200, 250);
        button.MaxHP = 0;
        button.MP = -5;
        Assert.Equal((200, 200, 0), (button.HP, button.MaxHP, button.MP));
        var heard = -1;
        button.SetId(3);
        button.SetOnClickListener(id => heard = id);
        button.Button!.Click();
        Assert.Equal(3, heard);
    }
}
