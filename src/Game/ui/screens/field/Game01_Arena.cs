using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The cups of the arena. The last one is shown as soon as the party may fight for it.</summary>
public sealed class Game01_Arena_View : ButtonsView
{
    /// <summary>In the templates, by cup.</summary>
    public static readonly string[] Cups = ["bronze", "silver", "gold", "platinum"];

    readonly Info.Arena arena = new();

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Game01_Arena", static () => new Game01_Arena_View(), static () => new Game01_Arena_Controller(),
            static () => [new() { Layer = 1 }, new(1) { Layer = 1, Prepare = Examples.ExampleParty.WinArena }]);

    protected override void Initialize(UiMapper map)
    {
        var buttons = new UiButton[arena.GetArenaCupMax()];
        CreateLayout<UiElementsBase>(map, "dialog_course/tougijou_button", buttons.Length, (part, cup) =>
        {
            buttons[cup] = new UiButton(part.Root, cup);
            part.GetObj("icon_" + Cups[cup]).Active = part.GetObj("emoji_" + Cups[cup]).Active = true;
            if (!arena.IsArenaOpen(cup, 0))
                foreach (var picture in (UiGraphic[])[part.GetImage("picture"), part.GetImage("icon_" + Cups[cup]), part.GetText("emoji_" + Cups[cup])])
                    picture.Color = Layout.GetFontColor(true);
        });
        InputFocus.ButtonKeyConnectUD(buttons);
        SetButtons(buttons);
    }

    protected override void Choose(int cup)
    {
        if (!arena.IsArenaOpen(cup, 0))
        {
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, "まだ挑戦できません。");
            return;
        }
        Bridge.Instance.RoREZSleep(Layer);
        Bridge.Instance.RoREZAdd(EPrefab.Game01_Arena02, Layer + 1, cup);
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
        EndScreens();
    }
}
