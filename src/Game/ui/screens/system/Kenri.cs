using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>Rights and licences of what the game uses; or what it does with the player's data.</summary>
public sealed class Kenri_View : ScreenView
{
    /// <summary>The phase that shows the second text.</summary>
    public const int Privacy = 1;

    UiScrollListV<RirekiItem> list = null!;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Kenri", static () => new Kenri_View(), static () => new Kenri_Controller(), static () => [new(), new(Privacy)]);

    protected override void Initialize(UiMapper map)
    {
        IReadOnlyList<string> lines = Bridge.Instance.GetPhase(Layer) == Privacy ? Bridge.Option.GetPrivacyText() : Bridge.Option.GetLicenseText();
        var row = map.GetElement<RirekiItem>("list/select/log_comment");
        list = new UiScrollListV<RirekiItem>(map, row, row.Root, lines.Count, -1);
        list.SetScrollNoSelected(true);
        list.Make(lines.Count, 0, (line, i) => line.Show(lines[i], false));
        InputFocus.SetFocusAdd(Layer, list, list.ScrollRect.Object, static () => { }, isScrollV: true);
        InputFocus.Instance!.FocusSet(list);
    }

    public override void Run() => list.Run();

    public override void DestroyBegin() => list.DestroyList();
}

public sealed class Kenri_Controller : ScreenController<Kenri_View>
{
    /// <summary>Where there are options below, they come back.</summary>
    protected override void Back()
    {
        m_Phase = EPhase.Exit;
        Bridge.Sound.PlaySe(ESound.Cancel);
        Common.ClosePage(Layer, EPrefab.Option00);
    }
}
