/*
 * Cooks dishes from recipes, and shows hints in place of those not found yet. IsKnown decides for
 * each dish whether its name, ingredients and button are shown or the panel with its traits.
 * CanCook greys rows and the button, while Cook goes through the same conditions one at a time to
 * tell the player which of them fails. After a number has been chosen, Finish makes the dish,
 * tells the result and shows the list again.
 */
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu01_item;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ;

/// <summary>Dishes with recipes. Those that the party has not found yet are described, so that it can guess what they are made of.</summary>
public sealed class Menu06_Cooking_Recipe_View : CookingPageView
{
    const int SOZAI_MAX = 2;

    readonly MaterialRow[] sozai = new MaterialRow[SOZAI_MAX];
    ItemInfo m_NoneTourokuInfo = null!;
    SceneObject[] ofKnown = [], ofUnknown = [];

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu06_Cooking_Recipe", static () => new Menu06_Cooking_Recipe_View(), static () => new Menu06_Cooking_Recipe_Controller(),
            static () => [new() { Layer = 1, With = [new(EPrefab.Menu_ComTab, (int)EComTab.CookingMenu) { Layer = 2 }] }]);

    protected override List<HaveItem> ReadList() => m_InfoItem.GetTourokuRecipeList();

    protected override void Initialize(UiMapper map)
    {
        m_NoneTourokuInfo = new ItemInfo(map.GetMapper("ryouri_kouka_tokutyou"));
        for (var i = 0; i < SOZAI_MAX; i++)
            sozai[i] = map.GetElement<MaterialRow>($"sozai_waku/zairyou{i + 1}");
        // These two groups lie over the same choice: ShowSelected turns one on and the other off.
        ofKnown = [map.Get("item_waku_all"), map.Get("sozai_waku"), map.Get("kettei_sc_button")];
        ofUnknown = [map.Get("ryouri_kouka_tokutyou"), map.Get("ryouri_zairyou")];
        map.Get<UiText>("ryouri_zairyou/category1_setumei/TEXT1").Text = Layout.SetFColorCode("レシピの研究中", "#b5402a") + "です。";
        FindPage(map, "レシピ調理", "レシピ");
        InputFocus.SetSpecialKeyActionY(Press, Layer);
        ShowList();
    }

    /// <summary>
    /// The range check lets ShowSelected and Cook ask with an empty list, where row 0 does not
    /// exist; the answer is then false.
    /// </summary>
    bool IsKnown(int index) => index < ItemMax && m_InfoItem.IsTourokuRecipe(m_ItemList[index].ItemId);

    /// <summary>
    /// Amount is the number of this dish that is already owned. Cook tests the same three things in
    /// the same order, so a change here belongs there too.
    /// </summary>
    bool CanCook(HaveItem dish) => m_InfoItem.IsTourokuRecipe(dish.ItemId) && m_InfoItem.IsHaveRecipeUseSozai(dish.ItemId, 1) && dish.Amount < ITEM_MAX;

    protected override void ShowRow(ItemElements element, int index)
    {
        var dish = m_ItemList[index];
        element.Row.SetIcon(m_InfoItem.GetIcon(dish.ItemId));
        // Rows count from 0 but recipes from 1, with two digits: index 4 is written as 05.
        element.Row.SetName(IsKnown(index) ? m_InfoItem.GetName(dish.ItemId) : $"レシピ{index + 1:D2}：？？？？？");
        element.Row.SetHaveValueActive(IsKnown(index));
        element.Row.SetHaveValue(dish.Amount);
        element.Row.SetGrayDown(!CanCook(dish));
    }

    protected override void ShowSelected()
    {
        foreach (var part in ofKnown)
            part.Active = IsKnown(m_Selected);
        foreach (var part in ofUnknown)
            part.Active = !IsKnown(m_Selected);
        // Both panels are set even though one is hidden, and an empty list ends the method before
        // a row is read.
        m_RyouriInfo.SetNone(ItemMax == 0);
        m_NoneTourokuInfo.SetNone(ItemMax == 0);
        m_cookingButton.SetGrayDown(ItemMax == 0 || !CanCook(m_ItemList[m_Selected]));
        if (ItemMax == 0)
            return;
        var dish = m_ItemList[m_Selected];
        m_RyouriInfo.SetDescriptionText(m_InfoItem, dish);
        m_NoneTourokuInfo.SetItem(m_InfoItem, dish, isHosokuNon: true);
        for (var i = 0; i < SOZAI_MAX; i++)
        {
            // Ingredients are filled in for unknown dishes as well; they stay out of sight because
            // their frame, sozai_waku, belongs to ofKnown.
            var item = m_InfoItem.GetRecipeUseSozai(dish.ItemId, i);
            sozai[i].Show(m_InfoItem, item, $"{m_InfoItem.GetHaveNum(item)}/1個", $"slot{i + 1}");
        }
    }

    protected override void Decide() => Press();

    protected override void Cook()
    {
        if (!IsKnown(m_Selected))
            Tell("レシピの研究中です。料理の特徴をヒントに創作料理タブから作ってみましょう。");
        else if (!m_InfoItem.IsHaveRecipeUseSozai(m_ItemList[m_Selected].ItemId, 1))
            Tell("材料が足りないため調理できません。");
        else if (m_ItemList[m_Selected].Amount >= ITEM_MAX)
            Tell("アイテムの所持上限を超えるためこれ以上調理できません。");
        else
            AskHowMany(1, m_ItemList[m_Selected].ItemId);
    }

    protected override void Finish()
    {
        // Kept in a local, since the item id is needed for the ingredients and for the text after
        // cooking.
        var dish = m_ItemList[m_Selected].ItemId;
        m_InfoItem.SetCookingFood(dish, [m_InfoItem.GetRecipeUseSozai(dish, 0), m_InfoItem.GetRecipeUseSozai(dish, 1)], cookingCount, cookingChrID);
        var told = m_InfoItem.GetCookingDialogData(dish, isCreative: false);
        // The parts may begin with a line break. If the first is empty and the second is "\nA",
        // the joined text would open with a blank line; trimming leaves "A".
        Tell((told.DialogText + told.DialogText2 + told.DialogText3).TrimStart('\n'));
        ShowListAgain();
    }
}

public sealed class Menu06_Cooking_Recipe_Controller : WorkListController<Menu06_Cooking_Recipe_View, ItemElements>;
