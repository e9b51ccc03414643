using System.Runtime.CompilerServices;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// How a dish has turned out: what was made, a new recipe, what has failed, each on a page of its own if it happened. The phase is the
/// dish that was asked for, the parameter the one that came out.
/// </summary>
public sealed class Dialog_Cooking_View : PagedDialogView
{
    const int Success = 0, NewRecipe = 1, Failure = 2;

    static readonly string[] headings = ["料理成功！", "新レシピ発見！", "料理失敗！"], frames = ["seikou_waku", "hakken_waku", "sippai_waku"];

    readonly Info.Item m_InfoItem = new();
    readonly SceneObject[] m_frames = new SceneObject[frames.Length];
    readonly UiText[] setumei = new UiText[3];
    readonly List<(int Kind, string Text, int Item)> pages = [];
    UiText itemName = null!, heading = null!;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Dialog_Cooking", static () => new Dialog_Cooking_View(), static () => new PagedDialogController(), static () =>
            [
                new(1, 1) { Prepare = static core => core.gameLibWork.CookingItemList.AddRange([new(1, 1, true), new(2, 3, false), new(0, 1, false)]) },
            ]);

    protected override void Show(UiMapper map)
    {
        base.Show(map);
        (itemName, heading) = (map.Get<UiText>("ryouri_item_setumei/odaimoku"), map.Get<UiText>("category2/TEXT1"));
        for (var i = 0; i < setumei.Length; i++)
            setumei[i] = map.Get<UiText>($"category1_setumei/TEXT{i + 1}");
        for (var i = 0; i < frames.Length; i++)
            m_frames[i] = map.Get("category2/" + frames[i]);
        var (dish, result) = (Bridge.Instance.GetPhase(Layer), Bridge.Instance.GetParam(Layer, 0));
        var told = m_InfoItem.GetCookingDialogData(dish, isCreative: true);
        Add(Success, told.DialogText, result);
        Add(NewRecipe, told.DialogText2, pages.Count == 0 ? result : told.DefaultItemID);
        Add(Failure, told.DialogText3, pages.Count == 0 ? result : told.BigFailureItemID == -1 ? told.FailureItemID : told.BigFailureItemID);
        if (pages.Count == 0)
            pages.Add((Failure, "", result));
        ShowPage(0);
    }

    void Add(int kind, string text, int item)
    {
        if (text != "")
            pages.Add((kind, text.TrimStart('\n'), item));
    }

    public override bool ShowPage(int page)
    {
        Bridge.BackButtonMojiNext = page < pages.Count - 1;
        if (page >= pages.Count)
            return false;
        var (kind, text, item) = pages[page];
        Window.SetText(text);
        itemName.Text = m_InfoItem.GetName(item);
        ElementDescription.Fill(setumei, m_InfoItem.GetItemDescription(item)!);
        heading.Text = headings[kind];
        for (var i = 0; i < m_frames.Length; i++)
            m_frames[i].Active = i == kind;
        return true;
    }
}
