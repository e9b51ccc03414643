/*
 * Explains the secret room in a fixed heading, a block of text and a closing line, and returns to
 * the room when closed.
 */
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>What the secret room is.</summary>
public sealed class Menu11_ShopHimitu_Help_View : ScreenView
{
    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu11_ShopHimitu_Help", static () => new Menu11_ShopHimitu_Help_View(), static () => new Menu11_ShopHimitu_Help_Controller());

    protected override void Initialize(UiMapper map)
    {
        // The last line has a place of its own: of four lines, three go to TEXT2 and the fourth to
        // TEXT3. An empty text would throw here.
        var text = new Info.Shop().GetHimituHelpText();
        UtilityUI.SetTitleText(map, "秘密のお部屋");
        UtilityUI.SetText(map, "dialog/TEXT1", "【秘密のお部屋】とは？");
        UtilityUI.SetText(map, "dialog/TEXT2", string.Join('\n', text[..^1]));
        UtilityUI.SetText(map, "dialog/TEXT3", text[^1]);
    }

    public override void Setup() => new WayBack([Layer], [EPrefab.Menu11_ShopHimitu]).For(Layer);
}

public sealed class Menu11_ShopHimitu_Help_Controller : ScreenController<Menu11_ShopHimitu_Help_View>;
