using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The party takes up a formation in the midst of a fight. The fight itself watches the back key.</summary>
public sealed class Btl_Jinkei_View : FormationListView
{
    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Btl_Jinkei", static () => new Btl_Jinkei_View(), static () => new Btl_Jinkei_Controller(),
            static () => [new() { Layer = 1, Template = EPrefab.Menu_Jinkei, Prepare = Examples.ExampleParty.LearnFormations }]);

    protected override void Initialize(UiMapper map)
    {
        map.Get("soft_L_sc_button").Active = false;
        map.Get<UiText>("title/TEXT1").Text = "陣形";
        FindFormations(map, press: null);
    }

    protected override IReadOnlyList<string> Describe(int formation)
        => formation == UsualOrder ? [.. base.Describe(formation), "控えの仲間とは、戦闘中は交代できない。"] : base.Describe(formation);

    /// <summary>In the usual order the last row waits until the fight is over.</summary>
    protected override void ShowSelected()
    {
        base.ShowSelected();
        for (var place = PartyPlaces.Count - PartyPlaces.InRow; place < PartyPlaces.Count; place++)
            Places.Buttons[place].SetGrayDown(Chosen == UsualOrder);
    }

    protected override void Decide()
    {
        const int FramesHeld = 2;
        Bridge.Sound.PlaySeOK();
        Bridge.Instance.SetNotFlipWait(FramesHeld, () => Bridge.Battle.BtlJinkeiEnd(Chosen)); // the fight is drawn with its next step
    }
}

public sealed class Btl_Jinkei_Controller : ScreenController<Btl_Jinkei_View>
{
    protected override bool WatchesBack => false;
}
