using System.Numerics;
using Valtena.Engine.Templates;
using Valtena.Engine.Ui;

namespace Valtena.Engine.Tests;

public class UiTemplateTests
{
    static readonly Dictionary<string, string> files = new()
    {
        ["templates/styles.xml"] = """<styles><color name="ink" value="#241d3c"/><style name="note" font-size="18" color="@ink"/><style name="bold" like="note" bold="true"/></styles>""",
        ["templates/fragments/plate.xml"] = """
            <fragment caption="none">
              <image name="plate" left="10" width="200" height="40" color="#ffffff">
                <button target-graphic="."/>
                <text name="TEXT1" style="note">{caption}</text>
              </image>
            </fragment>
            """,
        ["templates/fragments/pair.xml"] = """
            <fragment first="a"><node name="pair">
              <include fragment="plate" name="one" caption="{first}"/>
              <include fragment="plate" name="two" right="5"/>
            </node></fragment>
            """,
        ["templates/fragments/loop.xml"] = """<fragment><node name="x"><include fragment="loop"/></node></fragment>""",
    };

    static string? Read(string file) => files.GetValueOrDefault(file);

    [Fact]
    public void Fragments_and_styles_are_worked_in()
    {
        using var game = new TestGame();
        var store = new TemplateStore(game.Runtime.Resources);
        store.Add("menu", """
            <screen>
              <canvas/>
              <include fragment="pair" first="はい" left="0" right="0" top="20" height="100">
                <part path="two/TEXT1" style="bold" left="50%+10">いいえ\nやめる</part>
                <part path="one"><button interactable="false"/><group alpha="0.5"/></part>
                <scroll name="list" content="inner/rows" active="false"><node name="inner"><node name="rows"/></node></scroll>
              </include>
              <node name="rows"/>
            </screen>
            """, Read);
        // The same after a way through the compact file.
        var menu = UiMapper.Of(store.Create("menu")!);

        Assert.Equal(("menu", "はい", "いいえ\nやめる"), (menu.Root.Name, menu.Get<UiText>("one/TEXT1").Text, menu.Get<UiText>("two/TEXT1").Text));
        Assert.Equal((true, 18, Color.FromRgb(0x241D3C)), (menu.Get<UiText>("two/TEXT1").Bold, menu.Get<UiText>("two/TEXT1").FontSize, menu.Get<UiText>("one/TEXT1").Color));
        Assert.Equal(new Rect(-568, 200, 1136, 100), menu.Get<UiRect>("pair").OnCanvas);
        Assert.Equal(new Rect(363, 230, 200, 40), menu.Get<UiRect>("two").OnCanvas);
        Assert.Equal(new Rect(473, 230, 90, 40), menu.Get<UiRect>("two/TEXT1").OnCanvas);
        Assert.Equal((false, 0.5f), (menu.Get<UiButtonPart>("one").Interactable, menu.Get<UiGroup>("one").Alpha));
        Assert.Equal(menu.Get<UiImage>("one"), menu.Get<UiButtonPart>("one").TargetGraphic);
        Assert.Equal(menu.Get<UiRect>("inner/rows"), menu.Get<UiScrollView>("list").Content);
        Assert.False(menu.Get("list").Active);

        // A copy's references lead into the copy.
        var copy = menu.Get("pair").Copy(menu.Root);
        Assert.Equal(copy.Find("one")!.Get<UiImage>(), copy.Find("one")!.Get<UiButtonPart>()!.TargetGraphic);
    }

    [Fact]
    public void The_compact_file_holds_everything()
    {
        var source = new TemplateSource(static file => file == "templates/door.xml"
            ? """<object name="door" place="1 2 3"><node name="leaf" turn="0 90 0" active="false"/></object>""" : null);
        var data = TemplateData.FromBytes(source.Read("door").ToBytes());
        Assert.Equal(["door", "leaf"], data.Nodes.Select(static node => node.Name));
        Assert.Equal((0, false), (data.Nodes[1].Parent, data.Nodes[1].IsActive));

        using var game = new TestGame();
        var door = new Blueprint("door", data).Create(new TemplateStore(game.Runtime.Resources), null);
        Assert.Equal(new Vector3(1, 2, 3), door.Transform.LocalPosition);
        Assert.Equal(-1, Vector3.Transform(Vector3.UnitX, door.Find("leaf")!.Transform.Rotation).Z, 0.001f);
    }

    [Theory]
    [InlineData("""<image name="a" spirte="x"/>""", "bad.xml:3: <image> has no 'spirte', but there is 'sprite'; it has ")]
    [InlineData("""<text name="a" widht="30"/>""", "bad.xml:3: <text> has no 'widht', but there is 'width'; it has ")]
    [InlineData("""<node name="a" widht="30"/>""", "bad.xml:3: <node> has no 'widht', but there is 'width'")]
    [InlineData("""<node name="a"><group widht="30"/></node>""", "bad.xml:3: <group> has no 'widht'; it has ")]
    [InlineData("""<picture name="a"/>""", "bad.xml:3: there is no component <picture>")]
    [InlineData("""<image name="a" kind="slicd"/>""", "bad.xml:3: 'slicd' does not fit kind; it can be simple, sliced, ")]
    [InlineData("""<text name="a" font-size="big"/>""", "bad.xml:3: 'big' does not fit font-size")]
    [InlineData("""<text name="a" color="#12zz99"/>""", "bad.xml:3: '#12zz99' is no colour: write #rrggbb or #rrggbbaa")]
    [InlineData("""<text name="a" style="loud"/>""", "bad.xml:3: there is no style 'loud' in styles.xml")]
    [InlineData("""<node name="a" left="1" x="2"/>""", "bad.xml:3: two of left, right, x, width are enough")]
    [InlineData("""<scroll name="a" content="rows"/>""", "bad.xml:3: there is no 'rows' near 'a'")]
    [InlineData("""<include fragment="gate"/>""", "bad.xml:3: there is no fragment 'gate'")]
    [InlineData("""<include fragment="loop"/>""", "fragments/loop.xml:1: fragment 'loop' includes itself")]
    [InlineData("""<include fragment="plate" captoin="x"/>""", "bad.xml:3: <image> has no 'captoin'")]
    [InlineData("""<include fragment="plate"><part path="TEXT3"/></include>""", "bad.xml:3: the fragment has no part 'TEXT3'")]
    [InlineData("""<node name="a">""", "bad.xml:4: ")]
    public void Mistakes_are_told_with_their_line(string line, string expected)
    {
        var source = new TemplateSource(file => file == "templates/bad.xml" ? $"<screen>\n\n{line}\n</screen>" : Read(file));
        source.Read("bad");
        Assert.StartsWith("templates/" + expected, source.Problems[0].ToString());
    }
}
