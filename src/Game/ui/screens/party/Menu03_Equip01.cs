using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// Stands beside the list from which a member chooses what to wear, and tells what the selected piece would change. The list says
/// which one that is. The phase is the place: 0 weapon, 1 armour, 2 accessory.
/// </summary>
public sealed class Menu03_Equip01_View : ScreenView
{
    readonly Info.Item m_InfoItem = new();
    UiCockpitStatus m_cockpitStatus = null!;

    /// <summary>The item of the selected row, in lists that tell it.</summary>
    public int ItemID;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu03_Equip01", static () => new Menu03_Equip01_View(), static () => new Menu03_Equip01_Controller(),
            static () => [new() { Layer = 6, With = [new(EPrefab.Menu01_ItemBugu, (int)EItemView.MenuEquip, (int)ETabType.Weapon) { Layer = 4 }, new(EPrefab.Menu_ComTab, (int)EComTab.EquipWeapon) { Layer = 5 }] }]);

    protected override void Initialize(UiMapper map)
    {
        m_cockpitStatus = new UiCockpitStatus(map.GetMapper("cockpit_status"));
        m_cockpitStatus.SetSpecialZokuObjActive(false);
        m_cockpitStatus.Show(new Info.Char(Info.Char.Now, -1, isLoad: false).GetCharInfo(Bridge.Menu.ShowChr));
    }

    public void Compare(int row) => m_cockpitStatus.Show(m_InfoItem.GetSoubiChange(Bridge.Menu.ShowChr, ItemID, row, Bridge.Instance.GetPhase(Layer)));

    /// <summary>Leaving it ends the choice, with the list and its tab.</summary>
    public override void Setup()
    {
        m_cockpitStatus.Show(default(Info.Item.SoubiAddStatus)); // an empty list tells nothing
        new WayBack([Layer, Layer - 1, Layer - 2], [EPrefab.Menu03_Equip], Done: () => Bridge.Instance.RoREZWakeup(Layer - 3)).For(Layer);
    }
}

public sealed class Menu03_Equip01_Controller : ScreenController<Menu03_Equip01_View>
{
    protected override void RecieveCommand(int command, int[] param)
    {
        switch ((ECommand)command)
        {
            case ECommand.SelectItemID:
                m_View.ItemID = param[0];
                break;
            case ECommand.SelectEquip:
                m_View.Compare(param[0]);
                break;
            default:
                base.RecieveCommand(command, param);
                break;
        }
    }
}
