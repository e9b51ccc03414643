using Glb;
using Valtena.Engine;
using Valtena.Engine.Templates;

namespace Valtena.Game.Tests;

public sealed class TextInputTests : IDisposable
{
    readonly RenderStage stage = new();

    public TextInputTests()
    {
        Wk.game_system = stage.Core;
        uGUIObject.Templates = new TemplateStore(stage.Runtime.Resources) { SpriteSource = static _ => null };
        uGUIObject.Templates.Add("TextInputMenu2", File.ReadAllText(Path.Combine(ProjectFiles.Content, "templates/TextInputMenu2.xml")),
            static file => Path.Combine(ProjectFiles.Content, file) is var part && File.Exists(part) ? File.ReadAllText(part) : null);
        stage.Core.GuiTextInputInit(stage.App, null, 400, 500, 300, 50, "アルト", -1);
        TextInput.OnInputField2();
    }

    void Send(params InputEvent[] events)
    {
        foreach (var happened in events)
        {
            stage.Runtime.Input.Post(happened);
            Step(1);
        }
        Step(3);
    }

    void Press(Key key) => Send(InputEvent.OfKey(key, true), InputEvent.OfKey(key, false));

    void Press(PadButton button) => Send(InputEvent.OfPad(button, true), InputEvent.OfPad(button, false));

    void Step(int frames)
    {
        for (var i = 0; i < frames; i++)
            stage.Runtime.RunFrame();
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("ベアトリーチェ", "ベアトリー")]
    [InlineData("か\u3099き\u3099く\u3099け\u3099こ\u3099さ", "がぎぐげご")] // marks typed by themselves
    [InlineData("𠮷𠮷𠮷𠮷𠮷", "𠮷𠮷𠮷𠮷")] // five would be too long for a saved game
    [InlineData("ハ\u309Ae\u0301\u0302\u0303\u0304\u0305\u0306\u0307\u0308", "パ")]
    public void Names_are_cut_between_letters(string typed, string kept)
    {
        for (var i = 0; i < 3; i++)
            Press(Key.Backspace);
        Send(InputEvent.OfText(typed));
        Assert.Equal(kept, TextInput.InputText2);
    }

    [Theory]
    [InlineData("A b", true)]
    [InlineData("", false)]
    [InlineData("　 ", false)]
    [InlineData("50%", false)]
    [InlineData("a/b", true)]
    [InlineData("a//b", false)]
    public void Some_names_are_refused(string name, bool isAllowed) => Assert.Equal(isAllowed, stage.Core.CheckString(name));

    [Fact]
    public void Letters_that_no_font_has_become_question_marks()
    {
        TextInput.CheckString2("口■\uE0F0□");
        Assert.Equal("口■？□", TextInput.InputText2);
        Assert.Equal("口■？□", TextInput.select_name);
    }

    [Fact]
    public void An_edit_that_ends_without_a_text_brings_the_old_name_back()
    {
        Assert.False(TextInput.EndFlag);
        for (var i = 0; i < 3; i++)
            Press(Key.Backspace);
        Assert.Equal("", TextInput.InputText2);
        Press(Key.Enter);
        Assert.Equal((true, "アルト"), (TextInput.EndFlag, TextInput.InputText2));

        TextInput.EndFlag = false; // the name was refused: the player goes on
        Send(InputEvent.OfText("2"));
        Assert.Equal("アルト2", TextInput.InputText2);
        TextInput.Delete();
        Assert.True(TextInput.EndFlag);
        Assert.False(((NullBackend)stage.Runtime.Backend).TextInputIsOpen);
    }

    [Fact]
    public void A_pad_is_enough_to_type()
    {
        Press(PadButton.West); // アル, and the first key is marked
        Press(PadButton.Down);
        Press(PadButton.South); // カ
        Press(PadButton.Left); // around the edge: marks
        Press(PadButton.South);
        Assert.Equal("アルガ", TextInput.InputText2);

        Press(PadButton.Up); // hiragana
        Press(PadButton.South);
        Press(PadButton.Right);
        Press(PadButton.South);
        Press(PadButton.Start);
        Assert.Equal((true, "アルガあ"), (TextInput.EndFlag, TextInput.InputText2));
    }
}
