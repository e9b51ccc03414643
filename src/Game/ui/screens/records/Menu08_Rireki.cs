using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>A line of the log.</summary>
public sealed class RirekiItem : UiElementsBaseList
{
    static readonly Color speaker = Color.FromRgb(0x00CA4C);

    UiText text = null!;
    Color plain;

    protected override void OtherInit()
    {
        text = GetText("TEXT1");
        plain = text.Color;
    }

    public void Show(string line, bool isSpeaker) => (text.Text, text.Color) = (line, isSpeaker ? speaker : plain);
}

/// <summary>What was said, to be read again. It opens at the last line.</summary>
public sealed class Menu08_Rireki_View : ScreenView
{
    const short Speaker = 1;

    UiScrollListV<RirekiItem>? list;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu08_Rireki", static () => new Menu08_Rireki_View(), static () => new Menu08_Rireki_Controller(),
            static () => [new() { Prepare = static core => Examples.ExampleParty.Talk(core, 12) }]);

    protected override void Initialize(UiMapper map)
    {
        var log = new Info.Rireki();
        var (lines, kinds) = (log.GetRirekiText(), log.GetRirekiNameIdx());
        map.Get("empty").Active = lines.Count == 0;
        map.Get("log").Active = lines.Count > 0;
        Driver.SetRectTransformWindow(map.Get("shadow"));
        if (lines.Count == 0)
            return;
        var row = map.GetElement<RirekiItem>("list/select/log_comment");
        list = new UiScrollListV<RirekiItem>(map, row, row.Root, lines.Count, -1);
        list.SetScrollNoSelected(true);
        list.Make(lines.Count, Math.Max(lines.Count - list.ItemInView, 0), (line, i) => line.Show(lines[i], kinds[i] == Speaker));
        InputFocus.SetFocusAdd(Layer, list, list.ScrollRect.Object, static () => { }, isScrollV: true);
        InputFocus.Instance!.FocusSet(list);
    }

    public override void Run() => list?.Run();
}

public sealed class Menu08_Rireki_Controller : ScreenController<Menu08_Rireki_View>
{
    /// <summary>Over which screens the log lies: those of the quests, none, or a treasure box.</summary>
    const int OverQuests = 0, OverField = 1, OverBox = 2;

    /// <summary>The field draws the back key itself and tells when it is pressed.</summary>
    protected override bool WatchesBack => false;

    protected override void Initialize()
    {
        if (Bridge.Instance.GetPhase(Layer) == 0)
            base.Initialize();
    }

    protected override void RecieveCommand(int command, int[] param)
    {
        if (command != (int)ECommand.Back || m_Phase != EPhase.Run)
            return;
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySe(ESound.Cancel);
        switch (param.Length > 0 ? param[0] : OverQuests)
        {
            case OverQuests:
                for (var below = 1; below <= 3 && below <= Layer; below++)
                    Bridge.Instance.SetInteractable(Layer - below, true);
                Bridge.Instance.RoREZEndLayer(Layer);
                break;
            case OverField:
                Bridge.Instance.FadeSpeed = Driver.FadeSpd;
                Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
                break;
            case OverBox:
                Bridge.Instance.SetInteractableOtherLayer(Layer, true);
                Bridge.Instance.RoREZEndLayer(Layer);
                break;
        }
    }
}
