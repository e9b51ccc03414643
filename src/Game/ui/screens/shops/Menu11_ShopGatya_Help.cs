/*
 * Shows the rules of the prize box as a heading and a block of text, and returns to the box screen
 * when closed.
 */
using System.Runtime.CompilerServices;
using GDATA;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>The rules of the box of prizes.</summary>
public sealed class Menu11_ShopGatya_Help_View : ScreenView
{
    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu11_ShopGatya_Help", static () => new Menu11_ShopGatya_Help_View(), static () => new Menu11_ShopGatya_Help_Controller());

    protected override void Initialize(UiMapper map)
    {
        // The first line is the heading and the others are joined below it. At least one line is
        // needed; with just one, the lower text is empty.
        var text = GDAT.gatya_help_str[0];
        UtilityUI.SetTitleText(map, "錬成について");
        UtilityUI.SetText(map, "dialog/TEXT1", text[0]);
        UtilityUI.SetText(map, "dialog/TEXT2", string.Join('\n', text[1..]));
    }

    public override void Setup() => new WayBack([Layer], [EPrefab.Menu11_ShopGatya_Top]).For(Layer);
}

public sealed class Menu11_ShopGatya_Help_Controller : ScreenController<Menu11_ShopGatya_Help_View>;
