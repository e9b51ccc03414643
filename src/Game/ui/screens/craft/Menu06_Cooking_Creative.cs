/*
 * Cooks a dish from two ingredients that the player picks freely. Decide puts a row into one of
 * two places in ticked or takes it out, and ShowPair then works out the dish from the pair and
 * shows it with the state of the cook button. Cook checks the pair and asks how many to make;
 * Finish makes the dish, shows the result and clears the pair. The ticks are row numbers of
 * m_ItemList, so they hold only as long as the list keeps its order.
 */
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu01_item;
using RoREZ.Utility;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ;

/// <summary>Ingredients, of which the player ticks two to see what they make.</summary>
public sealed class Menu06_Cooking_Creative_View : CookingPageView
{
    const int CHECK_MAX = 2, Nothing = -1;

    /// <summary>Rows that are ticked, by the place that they fill.</summary>
    readonly int[] ticked = [Nothing, Nothing];

    readonly MaterialRow[] sozai = new MaterialRow[CHECK_MAX];
    MaterialRow dish = null!;
    UiText hint = null!;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu06_Cooking_Creative", static () => new Menu06_Cooking_Creative_View(), static () => new Menu06_Cooking_Creative_Controller(),
            static () => [new() { Layer = 1, With = [new(EPrefab.Menu_ComTab, (int)EComTab.CookingMenu) { Layer = 2 }] }]);

    bool IsPair => ticked[0] != Nothing && ticked[1] != Nothing;

    /// <summary>
    /// Turns rows into item ids by place; an empty place stays -1, so ask IsPair before using the
    /// result for a dish.
    /// </summary>
    int[] Ingredients => Array.ConvertAll(ticked, row => row == Nothing ? Nothing : m_ItemList[row].ItemId);

    protected override List<HaveItem> ReadList() => m_InfoItem.GetHaveSozaiList();

    protected override void Initialize(UiMapper map)
    {
        for (var i = 0; i < CHECK_MAX; i++)
            sozai[i] = map.GetElement<MaterialRow>($"sozai_waku/zairyou{i + 1}");
        (dish, hint) = (map.GetElement<MaterialRow>("ryouri_waku/zairyou1"), map.Get<UiText>("ryouri_waku/empty_txt/TEXT1"));
        FindPage(map, "調理開始", "材料");
        InputFocus.SetSpecialKeyActionX(Press, Layer);
        ShowList();
        ShowPair();
    }

    protected override void ShowRow(ItemElements element, int index)
    {
        var item = m_ItemList[index];
        element.Row.SetIcon(m_InfoItem.GetIcon(item.ItemId));
        element.Row.SetName(m_InfoItem.GetName(item.ItemId));
        element.Row.SetHaveValue(item.Amount);
        element.Row.SetChkBoxIcon(Array.IndexOf(ticked, index) >= 0);
        element.Row.SetGrayDown(item.Amount < 1);
    }

    protected override void ShowSelected()
    {
        m_RyouriInfo.SetNone(ItemMax == 0);
        if (ItemMax > 0)
            m_RyouriInfo.SetFraverText(m_InfoItem, m_ItemList[m_Selected]);
    }

    void ShowPair()
    {
        for (var i = 0; i < CHECK_MAX; i++)
            if (ticked[i] != Nothing)
                sozai[i].Show(m_InfoItem, m_ItemList[ticked[i]].ItemId, "１個", $"slot{i + 1}");
            else
                sozai[i].Show("未選択", "", $"slot{i + 1}");
        // Without a pair there is no dish to look up. The button's condition below tests !IsPair
        // first, so the count of item -1 is not asked for.
        var made = IsPair ? m_InfoItem.GetCookingItemID(Ingredients) : Nothing;
        hint.Object.Active = !IsPair;
        m_cookingButton.SetGrayDown(!IsPair || m_InfoItem.GetHaveNum(made) >= ITEM_MAX);
        if (IsPair)
            dish.Show(m_InfoItem, made, "", name: m_InfoItem.IsFirstMatchingSozai(Ingredients) ? "？？？？？" : null);
        else
            dish.Hide();
    }

    /// <summary>Ticks the selected ingredient, or takes its tick away.</summary>
    protected override void Decide()
    {
        if (IsWorking)
            return;
        Bridge.Sound.PlaySeOK();
        // The tick is looked for first, so a ticked row can be cleared even when both places are
        // taken, and one row cannot fill both. Clearing leaves a gap that the next tick fills: [5,
        // 2] becomes [-1, 2] when row 5 is cleared, then [7, 2] when row 7 is ticked.
        var place = Array.IndexOf(ticked, m_Selected);
        if (place >= 0)
            ticked[place] = Nothing;
        else if (IsPair)
        {
            Tell("これ以上材料を選べません。");
            return;
        }
        else if (m_ItemList[m_Selected].Amount < 1)
        {
            Tell("材料が足りません。");
            return;
        }
        else
            ticked[Array.IndexOf(ticked, Nothing)] = m_Selected;
        ShowList(m_Selected, Top);
        ShowPair();
    }

    protected override void Cook()
    {
        // The checks run from the widest to the narrowest, as the last one needs a full pair. Its
        // var pattern matches whatever comes, so only the owned count decides, and made is ready
        // for the question that follows.
        if (ItemMax == 0)
            Tell("材料を所持していません。");
        else if (!IsPair)
            Tell("材料が足りません。");
        else if (m_InfoItem.GetCookingItemID(Ingredients) is var made && m_InfoItem.GetHaveNum(made) >= ITEM_MAX)
            Tell("アイテムの所持上限を超えるため調理できません。");
        else
            AskHowMany(1, made);
    }

    protected override void Finish()
    {
        // The dish and its ingredients are read while the ticks still stand.
        var made = m_InfoItem.GetCookingItemID(Ingredients);
        var result = m_InfoItem.SetCookingFood(made, Ingredients, cookingCount, cookingChrID);
        Bridge.Instance.DialogBegin(EDialog.Dialog_Cooking, _ =>
        {
            // Done only when the dialog calls back, and before the list is shown again: ShowRow
            // reads the ticks, and the old row numbers may no longer fit the new list.
            Array.Fill(ticked, Nothing);
            ShowListAgain();
            ShowPair();
        }, made, [result]);
    }
}

public sealed class Menu06_Cooking_Creative_Controller : WorkListController<Menu06_Cooking_Creative_View, ItemElements>;
