using System.Runtime.CompilerServices;
using RoREZ.Config;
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
        map.Get<UiText>("title/TEXT1").Text = "陣　形";
        FindFormations(map, press: null);
    }

    protected override void Decide()
    {
        Bridge.Sound.PlaySeOK();
        Bridge.Battle.BtlJinkeiEnd(Chosen);
    }
}

public sealed class Btl_Jinkei_Controller : ScreenController<Btl_Jinkei_View>
{
    protected override bool WatchesBack => false;
}
