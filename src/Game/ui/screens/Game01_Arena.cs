using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The cups of the arena. The last one is shown as soon as the party may fight for it.</summary>
public sealed class Game01_Arena_View : ScreenView
{
    /// <summary>In the templates, by cup.</summary>
    public static readonly string[] Cups = ["bronze", "silver", "gold", "platinum"];

    readonly Info.Arena arena = new();
    UiButton[] buttons = [];
    int focused;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Game01_Arena", static () => new Game01_Arena_View(), static () => new Game01_Arena_Controller(),
            static () => [new() { Layer = 1 }, new(1) { Layer = 1, Prepare = Examples.ExampleParty.WinArena }]);

    protected override void Initialize(UiMapper map)
    {
        var count = arena.GetArenaCupMax();
        buttons = new UiButton[count];
        CreateLayout<UiElementsBase>(map, "dialog_course/tougijou_button", count, (part, cup) =>
        {
            var button = buttons[cup] = new UiButton(part.Root, cup);
            part.GetObj("icon_" + Cups[cup]).Active = part.GetObj("emoji_" + Cups[cup]).Active = true;
            if (!arena.IsArenaOpen(cup, 0))
                foreach (var picture in (UiGraphic[])[part.GetImage("picture"), part.GetImage("icon_" + Cups[cup]), part.GetText("emoji_" + Cups[cup])])
                    picture.Color = Layout.GetFontColor(true);
            button.SetOnClickListener(Choose);
        });
        InputFocus.ButtonKeyConnectUD(buttons);
        InputFocus.SetFocusAdd(Layer, buttons, cup =>
        {
            focused = cup;
            ShowCursor();
        });
        if (Driver.KeyInputFlag)
            InputFocus.Instance!.FocusSet(buttons[0]);
        ShowCursor();
    }

    void ShowCursor()
    {
        foreach (var button in buttons)
            button.SetCursor(Driver.KeyInputFlag && button.Id == focused);
    }

    void Choose(int cup)
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        if (!arena.IsArenaOpen(cup, 0))
        {
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, "まだ挑戦できません。");
            return;
        }
        Bridge.Instance.RoREZSleep(Layer);
        Bridge.Instance.RoREZAdd(EPrefab.Game01_Arena02, Layer + 1, cup);
    }

    public override void WakeupEnd() => ShowCursor();

    public override void Run()
    {
        if (Driver.isKeyInputFlagChange)
            ShowCursor();
        foreach (var button in buttons)
            button.Run();
    }

    /// <summary>The party goes without a fight.</summary>
    public void Leave() => arena.ArenaEnd();
}

public sealed class Game01_Arena_Controller : ScreenController<Game01_Arena_View>
{
    protected override void Back()
    {
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySeCancel();
        m_View.Leave();
        Bridge.Instance.RoREZEnd();
    }
}
