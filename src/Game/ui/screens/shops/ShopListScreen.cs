using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ;

/// <summary>Goods in the list of a shop.</summary>
public abstract class ShopRowElements<TButton>(Func<UiMapper, TButton> make) : UiElementsBaseList where TButton : ItemListButton, IShopRow
{
    public TButton Row { get; private set; } = null!;

    protected override void OtherInit()
    {
        Row = make(Mapper);
        Row.SetEquipIcon(false);
        Cursor = new SelectableCursor(Row.CursorActImg, Row.CursorActImg);
    }

    public override void SetSelected(bool selected)
    {
        base.SetSelected(selected);
        Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
        Row.SetActive(selected);
    }
}

/// <summary>
/// What a shop offers, or what the party can sell. The player says how many of each; one button then settles everything at once,
/// also what was chosen on the other tabs: the core keeps the counts until the shop is left.
/// </summary>
public abstract class ShopListScreenView<TRow, TButton> : ListScreenView<TRow> where TRow : ShopRowElements<TButton>, new() where TButton : ItemListButton, IShopRow
{
    /// <summary>Nobody carries more of a thing.</summary>
    protected const int KOSUU_MAX = 99;

    readonly Info.System m_InfoSystem = new();
    readonly Action<TRow> hideCursor, showCursor;
    ItemShopInfo m_ItemShopInfo = null!;
    ECall ListMode;
    int m_TotalGoldType;

    /// <summary>The cursor of the keys is on the button, so no row shows it.</summary>
    bool none_list_cursor;

    protected ShopListScreenView()
    {
        hideCursor = static row => row.SetSelected(false);
        showCursor = row => row.SetSelected(row.Id == m_Selected);
    }

    protected Info.Item m_InfoItem { get; } = new();

    protected List<HaveItem> m_ItemList { get; private set; } = [];

    public override int ItemMax => m_ItemList.Count;

    protected EItemType m_ItemType { get; private set; }

    protected bool m_isShopSell => ListMode == ECall.ShopSellItem;

    protected bool m_isGuild => ListMode == ECall.ShopGuild;

    protected bool m_isKakin => ListMode == ECall.ShopBuyKakin;

    /// <summary>What the chosen things of all tabs cost, or bring.</summary>
    protected int total_gold { get; private set; }

    int Money => m_isGuild ? m_InfoSystem.GuildPoint : m_isKakin ? m_InfoSystem.KakinPoint : m_InfoSystem.Gold;

    string MoneyName => m_isGuild ? "闘技コイン" : m_isKakin ? "契刻石" : "ＧＯＬＤ";

    int MoneyIcon => m_isGuild ? ShopCommonLayout.ICON_TYPE_COIN : m_isKakin ? ShopCommonLayout.ICON_TYPE_KAKIN : ShopCommonLayout.ICON_TYPE_GOLD;

    /// <summary>What happens to the goods, as all texts say it.</summary>
    string Deed => m_isShopSell ? "売却" : m_isGuild || m_isKakin ? "交換" : "購入";

    UiButtonExt BuyButton => m_ItemShopInfo.GetBuyButton!;

    // What differs between items and gear

    /// <summary>The row's template.</summary>
    protected abstract string RowName { get; }

    /// <summary>What an empty list has none of.</summary>
    protected abstract string EmptyText { get; }

    private protected abstract EDialogQuantityMode QuantityMode { get; }

    /// <summary>What the party's panels show below the list.</summary>
    private protected abstract int CockpitMode { get; }

    /// <summary>Something is chosen that the button can settle.</summary>
    protected abstract bool IsChosen { get; }

    /// <summary>How a row that is for sale looks.</summary>
    /// <param name="isPayable">With one of it the total is not more than the party has.</param>
    protected abstract (bool IsSoldOut, bool IsGray, bool IsFull) LookOf(HaveItem item, bool isPayable);

    // The list

    protected override void Initialize(UiMapper map)
    {
        UiPattern.LoadTexture(UiPattern.Icons);
        UiPattern.LoadTexture(UiPattern.Words);
        ListMode = (ECall)Bridge.Instance.GetPhase(Layer);
        m_ItemType = Tab.ChangeItemType(Tab.Int2TabType(Tab.GetTabNo()));
        m_TotalGoldType = m_InfoItem.GetTotalGoldType(m_ItemType);
        UtilityUI.SetTitleText(map, Utility.Item.GetTitle(ListMode, m_ItemType, false, "アイテム"));
        m_ItemShopInfo = new ItemShopInfo(map.GetMapper("item_waku_all"), m_isGuild, m_isKakin, isUseKyouka: false, m_isShopSell);
        m_ItemShopInfo.SetMoneyIcon(MoneyIcon);
        GetItems();
        ShowMoney();
        FindList(map, RowName);
        m_ItemListEmpty.SetEmptyItemText(EmptyText);
        ConnectButton();
        ShowList();
    }

    void GetItems()
    {
        m_ItemList = Utility.Item.GetItemList(m_InfoItem, m_ItemType, ListMode, (int)ListMode / 100, 0);
        foreach (var item in m_ItemList)
            item.BuyCount = m_isShopSell ? m_InfoItem.GetItemSellNum(item.ListIndex) : m_InfoItem.GetShopBuyNum(item.ListIndex);
    }

    void ShowMoney()
    {
        m_ItemShopInfo.SetGold(Money);
        var ofTab = 0;
        foreach (var item in m_ItemList)
            ofTab += item.Price * item.BuyCount;
        m_InfoItem.SetTotalGold(m_TotalGoldType, ofTab);
        total_gold = m_InfoItem.GetTotalGold();
        m_ItemShopInfo.SetTotalGold(total_gold, !m_isShopSell);
    }

    protected override void ShowRow(TRow element, int index)
    {
        var (item, row) = (m_ItemList[index], element.Row);
        row.SetIcon(m_InfoItem.GetIcon(item.ItemId));
        row.SetName(m_InfoItem.GetName(item.ItemId));
        row.SetHaveValue(item.Amount);
        var isPayable = m_InfoItem.IsItemBuy(ItemShop.GetAllPrice(item, total_gold) + item.Price, m_isKakin, m_isGuild);
        var (isSoldOut, isGray, isFull) = m_isShopSell ? default : LookOf(item, isPayable);
        row.SetGrayDown(isSoldOut);
        row.SetSoldOut(isSoldOut);
        if (!isSoldOut)
        {
            row.SetShopCommonGrayDown(isGray);
            row.SetShopKosuuRedDown(isFull);
        }
        row.SetMoneyIcon(MoneyIcon);
        row.SetGold(item.Price);
        row.SetBuyValue(item.BuyCount);
        var hasStock = !isSoldOut && !m_isShopSell && item.ShopHensu != -1 && m_InfoItem.IsShopZakka;
        row.SetStockActive(hasStock);
        if (!hasStock)
            return;
        var stock = m_InfoItem.GetZakkaBuyMax(item.ItemId, item.ShopHensu);
        row.SetStockNum(stock);
        row.SetStockGrayDown(stock == 0);
        row.SetStockRedDown(stock == 0);
    }

    protected override void ShowSelected()
    {
        m_ItemShopInfo.SetNone(ItemMax == 0);
        if (ItemMax > 0)
            m_ItemShopInfo.SetItem(m_InfoItem, m_ItemList[m_Selected], isHosokuNon: true);
    }

    /// <summary>Reads the goods anew and shows them where the player left them.</summary>
    public void ListUpdate()
    {
        var top = Top;
        GetItems();
        ShowMoney();
        ShowList(m_Selected, top);
    }

    public void SelectTab(int index)
    {
        Tab.SetTabNo(index);
        var type = Tab.Int2TabType(index);
        Utility.Item.SelectTab(Layer, type, (int)ListMode, [(int)type]);
    }

    public override void Setup()
    {
        base.Setup();
        if (m_isShopSell || m_isGuild)
            Bridge.Instance.SendCommand(ECommand.CockpitChange, EPrefab.Menu_Base, [CockpitMode]);
    }

    // How many

    protected override void Decide()
    {
        Bridge.Sound.PlaySeOK();
        var item = m_ItemList[m_Selected];
        var (most, isShort) = m_isShopSell ? (item.Max, false) : GetSelectNumData(item);
        if (most > 0)
            Utility.Shop.DialogSelectQuantity(TellOfButton, $"いくつ{Deed}しますか？", [(int)QuantityMode, most, item.BuyCount]);
        else
            Tell(!m_isShopSell && IsAwaited(item) ? "この商品は次回入荷予定です。"
                : isShort ? $"{MoneyName}が足りないため、{Deed}できません。" : $"この商品をこれ以上{Deed}することができません。");
    }

    /// <summary>Whoever has said how many for the first time hears where it is settled.</summary>
    void TellOfButton()
    {
        if (m_ItemList[m_Selected].BuyCount > 0 && Info.Chart.IsFirstTime(Info.Chart.SHOP_BUTTON))
            Bridge.Instance.Notify($"まだ、{Deed}していません", $"選び終えたら、右の「{Deed}する」へ。", waits: true);
    }

    /// <summary>How many the party can pay and carry beside everything else that is chosen, and whether it cannot even pay one.</summary>
    (int Most, bool IsShort) GetSelectNumData(HaveItem item)
    {
        if (item.Price <= 0 || (item.Max == 0 && item.ShopHensu != -1))
            return (0, false);
        var payable = (Money - ItemShop.GetAllPrice(item, total_gold)) / item.Price;
        return payable < 1 ? (0, true) : (Math.Min(payable, item.Max), false);
    }

    /// <summary>The general store is out of it, but will have it again.</summary>
    bool IsAwaited(HaveItem item) => m_InfoItem.IsShopZakka && item.ShopHensu != -1 && !m_InfoItem.IsSoldOutItem(item.ShopHensu)
        && m_InfoItem.GetZakkaBuyMax(item.ItemId, item.ShopHensu) == 0;

    /// <summary>The dialog tells every count at once, so that the player sees what it costs.</summary>
    public void SetSelectNum(int value)
    {
        var item = m_ItemList[m_Selected];
        item.BuyCount = value;
        if (m_isShopSell)
            m_InfoItem.SetItemSellNum(item.ListIndex, value);
        else
            m_InfoItem.SetShopBuyNum(item.ListIndex, value);
        ShowMoney();
        m_UiScrollListV.ScrollList!.Refresh();
    }

    // The button that settles it all

    void BuyButtonClick()
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        if (m_isShopSell ? m_InfoItem.IsItemSellCheckAll() : IsChosen)
            Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, $"{Deed}しますか？", Settle, [$"{Deed}する", "やめておく"]);
        else
            Tell("選択されたアイテムがありません。");
    }

    static void Tell(string text) => Utility.Shop.DialogStrEnd(text, null);

    /// <summary>Who leaves with something chosen mostly forgot the button that settles it. He reads it on the way out.</summary>
    public void TellOfBasket()
    {
        if (m_isShopSell ? m_InfoItem.IsItemSellCheckAll() : m_InfoItem.IsShopBuyNumCheck())
            Bridge.Instance.Notify($"まだ、{Deed}していません", $"最後に「{Deed}する」を選んでください。");
    }

    /// <summary>Money and goods change hands when the player has read it; premium stones are taken and saved at once.</summary>
    void Settle()
    {
        if (m_isKakin)
            Buy();
        Bridge.Sound.PlaySe(Se.Coins);
        Utility.Shop.DialogStrEnd($"{Deed}しました。", () =>
        {
            if (m_isShopSell)
                Sell();
            else if (!m_isKakin)
                Buy();
            ListUpdate();
            LeaveButton();
        });
    }

    void Buy()
    {
        m_InfoItem.ShopBuyProc(out var price, m_isGuild);
        Bridge.Instance.MoneyAdd(-price, m_isKakin, m_isGuild);
        if (m_isKakin)
            m_InfoItem.KakinSave();
    }

    void Sell()
    {
        const int AllGoods = 2;
        m_InfoItem.ItemSellProc(out var price);
        Bridge.Instance.MoneyAdd(price);
        Bridge.Instance.ShopItemSellEnd(AllGoods);
    }

    // Keys: right leads from the list to the button, every other direction back

    void ConnectButton()
    {
        m_ItemShopInfo.SetOnClickListener(_ => BuyButtonClick());
        InputFocus.SetSpecialKeyActionY(BuyButtonClick, Layer);
        InputFocus.SetFocusAdd(Layer, [BuyButton], _ => InputFocus.Instance!.SetTabSelectMode(Layer, false));
        InputFocus.ButtonKeyActionL(BuyButton, () =>
        {
            Bridge.Sound.PlaySeCur();
            LeaveButton();
        });
        BuyButton.Move.Up = BuyButton.Move.Down = BuyButton;
        var left = BuyButton.Move.FuncDir!;
        BuyButton.Move.FuncDir = dir => left(dir is ESelectableDir.Up or ESelectableDir.Down ? ESelectableDir.Left : dir);
        m_UiScrollListV.Move.FuncDirScroll = dir =>
        {
            if (dir != ESelectableDir.Right || InputFocus.Instance!.GetIsTabMode(Layer))
                return true;
            InputFocus.Instance.FocusSet(BuyButton);
            return false;
        };
        foreach (var stand in m_ItemListEmpty.DummyFocusButtonList)
            stand.Move.Right = BuyButton;
    }

    protected override void TakeCursor()
    {
        LeaveButton();
        base.TakeCursor();
    }

    /// <summary>Brings the cursor of the keys back to the list; to the tabs while that is empty. False if it was there already.</summary>
    public bool LeaveButton()
    {
        if (!BuyButton.IsSelected)
            return false;
        ISelectable control = ItemMax > 0 ? m_UiScrollListV : m_ItemListEmpty.DummyFocusButtonList[0];
        InputFocus.ISelectableListSet(Layer, control);
        InputFocus.Instance!.FocusSet(control);
        if (ItemMax == 0)
            InputFocus.Instance.SetTabSelectMode(Layer, true);
        return true;
    }

    public override void Run()
    {
        base.Run();
        BuyButton.Run();
        if (none_list_cursor == BuyButton.IsSelected)
            return;
        none_list_cursor = BuyButton.IsSelected;
        m_UiScrollListV.InvokeCreatedObjects(none_list_cursor || InputFocus.Instance!.GetIsTabMode(Layer) ? hideCursor : showCursor);
    }
}

/// <summary>Which screen hears what the player answers to "how many".</summary>
enum EDialogQuantityMode
{
    Item,
    Arms,
}

/// <summary>Leads a list of goods. Leaving it leaves the shop.</summary>
public abstract class ShopListScreenController<TView, TRow, TButton> : ScreenController<TView>
    where TView : ShopListScreenView<TRow, TButton> where TRow : ShopRowElements<TButton>, new() where TButton : ItemListButton, IShopRow
{
    protected override void RecieveCommand(int command, int[] param)
    {
        switch ((ECommand)command)
        {
            case ECommand.ItemLIstUpdate:
                m_View.ListUpdate();
                break;
            case ECommand.TabSelect:
                m_View.SelectTab(param[0]);
                break;
            case ECommand.ShopBuyNumSet:
                m_View.SetSelectNum(param[0]);
                break;
            default:
                base.RecieveCommand(command, param);
                break;
        }
    }

    protected override void Back()
    {
        m_View.LeaveButton();
        if (GoesToTabs(Layer))
            return;
        Bridge.Sound.PlaySe(ESound.Cancel);
        m_View.TellOfBasket();
        var (bridge, isPremium) = (Bridge.Instance, Bridge.Instance.GetPhase(Layer) == (int)ECall.ShopBuyKakin);
        m_Phase = EPhase.Exit;
        Setting.InitPrefabTab();
        if (!isPremium)
        {
            EndScreens();
            return;
        }
        bridge.RoREZEndLayer(Layer + 2);
        bridge.RoREZEndLayer(Layer + 1);
        bridge.RoREZEndLayer(Layer, action: () =>
        {
            bridge.ShopKainEnd(true);
            bridge.RoREZWakeupPrefab(EPrefab.Menu11_Shop);
        });
    }
}
