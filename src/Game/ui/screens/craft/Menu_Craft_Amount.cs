using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Parts;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// How many pieces are to be made, and out of what. The parameters are the offer to begin with, whether there is another one, and
/// what the first one is paid with (0 materials, 1 silicon wafers).
/// </summary>
public sealed class Menu_Craft_Amount_View : ScreenView
{
    const int Rows = 2, None = -1;

    // Places in an offer
    const int Least = 0, Most = 1, Product = 2, Held = 3, FirstMaterial = 4, MaterialLength = 3;

    static readonly string[] others = ["シリコンウェハー", "通常素材"];

    readonly Info.Item m_InfoItem = new();
    readonly MaterialRow[] sozai = new MaterialRow[Rows];
    UiSoftButton change = null!;
    CountChoice choice = null!;
    bool mayChange;
    int offerNumber;
    int[] offer = [];

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu_Craft_Amount", static () => new Menu_Craft_Amount_View(), static () => new Menu_Craft_Amount_Controller(), static () =>
            [
                new(0, 0, 1, 0)
                {
                    Layer = 3,
                    Prepare = static core =>
                    {
                        core.SetCraftMaterialData(0, [1, 12, 306, 3, 281, 40, 3, 289, 99, 2]);
                        core.SetCraftMaterialData(1, [1, 5, 306, 3, 304, 5, 1, None, None, None]);
                    },
                },
            ]);

    /// <summary>What is paid with.</summary>
    public int Mode { get; private set; }

    public int Count => choice.Count;

    protected override void Initialize(UiMapper map)
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        (offerNumber, mayChange, Mode) = (Bridge.Instance.GetParam(Layer, 0), Bridge.Instance.GetParam(Layer, 1) != 0, Bridge.Instance.GetParam(Layer, 2));
        for (var i = 0; i < Rows; i++)
            sozai[i] = map.GetElement<MaterialRow>($"sozai_waku/zairyou{i + 1}");
        change = map.GetElement<UiSoftButton>("soft_L_sc_button");
        change.SetOnClickAction(Change);
        change.SetSpecialKeyX(Layer);
        change.SetGrayDown(!mayChange);
        ReadOffer();
        UiPattern.Show(map.Get<UiImage>("ryouri_resipi/item_icon"), m_InfoItem.GetIcon(offer[Product]));
        map.Get<UiText>("ryouri_resipi/name/TEXT1").Text = m_InfoItem.GetName(offer[Product]);
        map.Get<UiText>("ryouri_resipi/number_TEXT1").Text = $"{offer[Held]}";
        choice = new CountChoice(this, map, "作製開始", ((Menu_Craft_Amount_Controller)Driver.GetController(Layer)!).Decide, ShowCosts);
        choice.SetLimits(offer[Least], offer[Most]);
    }

    void ReadOffer()
    {
        offer = Bridge.Menu.GetCraftMaterialData(offerNumber);
        change.SetText(others[Mode]);
        for (var i = 0; i < Rows; i++)
            if (MaterialOf(i).Item is not None and var material)
                sozai[i].Show(m_InfoItem, material, "", $"slot{i + 1}");
            else
                sozai[i].Hide();
    }

    (int Item, int Held, int Cost) MaterialOf(int row)
        => FirstMaterial + row * MaterialLength is var place ? (offer[place], offer[place + 1], offer[place + 2]) : default;

    void ShowCosts(int count)
    {
        for (var i = 0; i < Rows; i++)
            sozai[i].SetCount($"{MaterialOf(i).Held}/{MaterialOf(i).Cost * count}個");
    }

    /// <summary>Materials instead of wafers, or the other way round. A count for which they are not enough gives way.</summary>
    void Change()
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        if (!mayChange)
        {
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, $"{others[Mode]}が足りないため、素材を変更できません。");
            return;
        }
        (Mode, offerNumber) = (1 - Mode, 1 - offerNumber);
        ReadOffer();
        choice.SetLimits(offer[Least], offer[Most]);
    }

    public override void Run() => choice.Run();
}

public sealed class Menu_Craft_Amount_Controller : CountScreenController<Menu_Craft_Amount_View>
{
    public void Decide() => Decide(m_View.Count, m_View.Mode);
}
