using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>How many portions of a dish, and who cooks them. The parameters are the least and the most, and the dish.</summary>
public sealed class Menu06_Recipe_Select_View : ScreenView
{
    const int SOZAI_MAX = 2, Least = 0, Most = 1, Dish = 2;

    readonly Info.Item m_InfoItem = new();
    readonly Info.Char m_InfoChar = new(Info.Char.Now, -1, false);
    readonly MaterialRow[] sozai = new MaterialRow[SOZAI_MAX];
    List<UiCockpit> m_CockpitList = [];
    CountChoice choice = null!;
    int m_Selected;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu06_Recipe_Select", static () => new Menu06_Recipe_Select_View(), static () => new Menu06_Recipe_Select_Controller(),
            static () => [new(0, 1, 7, 0) { Layer = 3 }]);

    public int Count => choice.Count;

    /// <summary>The character who cooks.</summary>
    public int CharaID => m_InfoChar.GetPartyMemberInfo(m_Selected).ChrNo;

    protected override void Initialize(UiMapper map)
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        var asked = Bridge.Instance.GetPhaseArray(Layer)!;
        UiPattern.Show(map.Get<UiImage>("ryouri_resipi/item_icon"), m_InfoItem.GetIcon(asked[Dish]));
        map.Get<UiText>("ryouri_resipi/name/TEXT1").Text = m_InfoItem.GetCookingItemName(asked[Dish]);
        map.Get<UiText>("ryouri_resipi/number_TEXT1").Text = $"{m_InfoItem.GetHaveNum(asked[Dish])}";
        for (var i = 0; i < SOZAI_MAX; i++)
        {
            sozai[i] = map.GetElement<MaterialRow>($"sozai_waku2/zairyou{i + 1}");
            sozai[i].Show(m_InfoItem, m_InfoItem.GetRecipeUseSozai(asked[Dish], i), "", $"slot{i + 1}");
        }
        ShowParty(map);
        choice = new CountChoice(this, map, "調理開始", ((Menu06_Recipe_Select_Controller)Driver.GetController(Layer)!).Decide, ShowCosts);
        choice.SetLimits(asked[Least], asked[Most]);
    }

    void ShowCosts(int count)
    {
        for (var i = 0; i < SOZAI_MAX; i++)
            sozai[i].SetCount($"{m_InfoItem.GetHaveNum(m_InfoItem.GetRecipeUseSozai(Bridge.Instance.GetParam(Layer, Dish), i))}/{count}個");
    }

    void ShowParty(UiMapper map)
    {
        m_CockpitList = CreateLayout<UiCockpit>(map, "cha_waku_button", m_InfoChar.MemberMax);
        Layout.CenteringH(m_CockpitList, 9999, -1);
        for (var i = 0; i < m_CockpitList.Count; i++)
        {
            var (cockpit, member) = (m_CockpitList[i], m_InfoChar.GetPartyMemberInfo(i));
            cockpit.SetId(i, member.ChrNo);
            cockpit.NumberInit();
            cockpit.SetFace(member.ChrNo);
            Utility.Item.SetParam(cockpit, member);
            cockpit.SetOnClickAction((place, _) => Choose(place));
        }
        Mark();
        InputFocus.SetSpecialKeyActionL(() => Choose((m_Selected + m_CockpitList.Count - 1) % m_CockpitList.Count), Layer);
        InputFocus.SetSpecialKeyActionR(() => Choose((m_Selected + 1) % m_CockpitList.Count), Layer);
    }

    void Choose(int place)
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySe(place == m_Selected ? ESound.OK : ESound.Select);
        m_Selected = place;
        Mark();
    }

    void Mark()
    {
        for (var i = 0; i < m_CockpitList.Count; i++)
        {
            m_CockpitList[i].SetCursorMode(i == m_Selected ? ECursorMode.Select : ECursorMode.None);
            m_CockpitList[i].SetCursorActive(i == m_Selected);
        }
    }

    public override void Run()
    {
        choice.Run();
        foreach (var cockpit in m_CockpitList)
            cockpit.Run();
    }
}

public sealed class Menu06_Recipe_Select_Controller : CountScreenController<Menu06_Recipe_Select_View>
{
    /// <summary>Nothing at all is a way to say no.</summary>
    public void Decide()
    {
        if (m_View.Count == 0)
            Back();
        else
            Decide(m_View.CharaID, m_View.Count);
    }
}
