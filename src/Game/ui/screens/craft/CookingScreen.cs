using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu01_item;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ;

/// <summary>What the two pages of the kitchen have in common. The button leads to the screen that asks how many, and who cooks.</summary>
public abstract class CookingPageView : WorkListView<ItemElements>
{
    const int CookingEffect = 755;

    /// <summary>The party may have as many of a dish.</summary>
    protected const int ITEM_MAX = 99;

    protected Info.Item m_InfoItem { get; } = new();

    protected List<HaveItem> m_ItemList { get; private set; } = [];

    protected ItemMiniInfo m_RyouriInfo { get; private set; } = null!;

    protected UiButtonExt m_cookingButton { get; private set; } = null!;

    protected int cookingChrID { get; private set; }

    protected int cookingCount { get; private set; }

    public override int ItemMax => m_ItemList.Count;

    protected abstract List<HaveItem> ReadList();

    /// <param name="kind">What the list holds, for when it is empty.</param>
    protected void FindPage(UiMapper map, string button, string kind)
    {
        const int Pot = 34;
        UiPattern.LoadTexture(UiPattern.Icons);
        UtilityUI.SetTitleText(map, "料理");
        UtilityUI.SetTitleIconName(map, UiPattern.GetSprite(UiPattern.Icons, Pot), "top_menu");
        m_RyouriInfo = new ItemMiniInfo(map.GetMapper("item_waku_all/item_makaizou_waku"));
        m_cookingButton = new UiButtonExt(map.Get("kettei_sc_button"), 0, map.GetMapper("kettei_sc_button"));
        m_cookingButton.SetTextAll(button);
        m_cookingButton.SetOnClickListener(_ => Press());
        m_ItemList = ReadList();
        FindList(map, "item_BTN");
        m_ItemListEmpty.SetEmptyItemText(kind);
    }

    protected void Press()
    {
        if (DisableButton || IsWorking || !Driver.IsInteractable(Layer) || InputFocus.Instance!.GetIsTabMode(Layer))
            return;
        Bridge.Sound.PlaySeOK();
        Cook();
    }

    /// <summary>Tells why nothing can be cooked, or asks how many.</summary>
    protected abstract void Cook();

    /// <summary>Asks for a number for which there are ingredients, and room for the dishes.</summary>
    protected void AskHowMany(int least, int dish)
    {
        var most = least;
        while (most < least + ITEM_MAX && m_InfoItem.IsHaveRecipeUseSozai(dish, most + 1) && most + m_InfoItem.GetHaveNum(dish) < ITEM_MAX)
            most++;
        Bridge.Instance.RoREZAdd(EPrefab.Menu06_Recipe_Select, Layer + 2, 0, [least, most, dish]);
    }

    public override void Begin(int[] chosen)
    {
        (cookingChrID, cookingCount) = (chosen[0], chosen[1]);
        BeginEffect(CookingEffect);
    }

    protected void ShowListAgain()
    {
        m_ItemList = ReadList();
        ShowList(m_Selected, Top);
    }

    public override void SelectTab(int tab)
    {
        Tab.SetTabNo(tab);
        Utility.Item.SelectTab(Layer, Tab.GetType(EComTab.CookingMenu, tab), 0, null);
    }
}
