using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu01_item;
using RoREZ.Utility;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ.Menu01_item
{
    /// <summary>An item in the list, or a prize with what is left of it.</summary>
    public sealed class ItemElements : UiElementsBaseList
    {
        public ItemListButton Row { get; private set; } = null!;

        /// <summary>None in lists without prizes.</summary>
        public ItemListButtonGatya? Prize { get; private set; }

        protected override void OtherInit()
        {
            Prize = Mapper.TryFind("rare_icon") != null ? new ItemListButtonGatya(Mapper) : null;
            Row = Prize ?? new ItemListButton(Mapper);
            Row.SetChkBoxHide();
            Cursor = new SelectableCursor(Row.CursorActImg, Row.CursorActImg);
        }

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
            Row.SetActive(selected);
        }
    }
}

namespace RoREZ
{
    /// <summary>
    /// The party's items of one kind: to be used in the menu or in battle, to be worn, or only to be looked at. The phase tells
    /// which (<see cref="EItemView"/>).
    /// </summary>
    public sealed class Menu01_item_View : ItemListScreenView<ItemElements>
    {
        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu01_item", static () => new Menu01_item_View(), static () => new Menu01_item_Controller(),
                static () =>
                [
                    new() { Layer = 2 },
                    new((int)EItemView.MenuEquipAce, 2) { Layer = 2 },
                    new((int)EItemView.Makaizou) { Layer = 1 },
                    new(Utility.Item.ComposePhase(ItemListMode.GatyaList, EItemView.Gatya), (int)ETabType.Chip) { Layer = 1, Prepare = static core => core.GetGatyaItem(core.gameLibWork, 0) },
                ]);

        protected override bool isEquip => m_ItemType == EItemType.MenuEquipOrnament;

        protected override void Initialize(UiMapper map)
        {
            var (item, useType) = ReadOpening();
            ShowHead(map);
            m_ItemInfo = MakePanel(map);
            FindList(map, m_isGatya ? "item_gatya_BTN" : "item_BTN");
            m_ItemListEmpty.SetEmptyItemText(Utility.Item.GetEmptyText(m_ItemType));
            var start = 0;
            if (m_isBattle)
            {
                Tab.SetTabNo(useType);
                start = Math.Max(0, m_ItemList.FindIndex(row => row.ItemId == item));
            }
            ShowList(start, start);
        }

        ItemInfo MakePanel(UiMapper map)
        {
            var path = isEquip ? "ace_waku_base" : keepView == EItemView.Makaizou ? "item_waku_all" : "item_waku_base";
            map.Get("item_waku_base").Active = false;
            map.Get(path).Active = true;
            if (isEquip)
                ShowRanks(map);
            return keepView == EItemView.Makaizou
                ? new ItemShopInfo(map.GetMapper(path), isGuildShop: false, isKakinShop: false, isUseKyouka: true, isShopSell: false)
                : new ItemInfo(map.GetMapper(path));
        }

        /// <summary>What the character can do in the elements.</summary>
        static void ShowRanks(UiMapper map)
        {
            map.Get<UiText>("cockpit_rank/daimoku").Text = "Attribute";
            var party = new Info.Char(Info.Char.Now, -1, isLoad: false);
            var member = party.GetPartyMemberInfo(party.hen_narabi_idx_get(Bridge.Menu.ShowChr, 0));
            for (var i = 0; i < member.Zoku_value.Length; i++)
                new UiZokuRankData(map.GetMapper($"parameter{i + 1}")).Show(member, i);
        }

        protected override void ShowRow(ItemElements element, int index)
        {
            var (item, row) = (m_ItemList[index], element.Row);
            row.SetIcon(m_InfoItem.GetIcon(item.ItemId));
            var isWorn = item.ItemIndex == WornRow;
            row.SetEquipIcon(isWorn);
            row.SetName(isWorn ? TakeOff : NameOf(item));
            row.SetHaveValueActive(element.Prize == null && !isWorn && !m_InfoItem.IsGoldItem(item.ItemId));
            row.SetHaveValue(item.Amount);
            row.SetGrayDown(ListMode == ECall.None
                && (m_isBattle ? !m_InfoItem.IsBtlUseItem(item.ItemId) : m_ItemType == EItemType.MenuSupplies && !m_InfoItem.IsMenuUseItem(item.ItemId)));
            if (element.Prize is not { } prize)
                return;
            prize.SetRarity(item.Rarity);
            prize.SetItemNokori(item.Amount, item.Max);
            var isStrengthened = item.LevelMax >= 1 && item.Level > item.LevelMax;
            prize.SetKyoukaDataActive(isStrengthened);
            if (isStrengthened)
                prize.SetKyoukaNum(item.Level - item.LevelMax, item.Level);
        }

        string NameOf(HaveItem item)
            => m_InfoItem.IsGoldItem(item.ItemId) ? Layout.GetStrLargeValue(item.Amount) + m_InfoItem.GetName(item.ItemId)
                : m_isGatya && item.Level >= 1 ? $"{m_InfoItem.GetName(item.ItemId)}＋{item.Level}"
                : m_InfoItem.GetName(item.ItemId);

        protected override void Decide()
        {
            var item = SelectItemId;
            if (isEquip)
            {
                Bridge.Sound.PlaySeOK();
                Wear(itemListBridgeIdx + 2);
            }
            else if (m_ItemType == EItemType.MenuSupplies && ListMode == ECall.None)
                UseInMenu(item);
            else if (m_ItemType is >= EItemType.BattleSupplies and <= EItemType.BattleSuppliesAttack)
                UseInBattle(item);
        }

        void UseInMenu(int item)
        {
            Bridge.Sound.PlaySeOK();
            m_InfoItem.UseInMenu(item);
            SetStoredInfo();
            var needsNobody = m_InfoItem.IsUseAllItem();
            if (needsNobody ? !m_InfoItem.IsUseAllItemUseOK() : !m_InfoItem.IsMenuUseItem(item))
            {
                var isNews = m_InfoItem.IsHpItem(item) && Info.Chart.IsFirstTime(Info.Chart.HP_COMES_BACK);
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, needsNobody ? "まだ効果中なので使用できません！" : "メニューからは使用できないアイテムです。",
                    sub: isNews ? "\n戦闘が終わるたびに、全員のＨＰが全回復します。" : "");
                return;
            }
            Bridge.Instance.FadeSpeed = Driver.FadeSpd;
            Bridge.Instance.RoREZAdd(EPrefab.Menu01_ItemUse_Stat, Layer + 3, needsNobody ? 1 : 0, ETransition.FadeLayer);
        }

        void UseInBattle(int item)
        {
            Bridge.Sound.PlaySeOK();
            if (m_InfoItem.IsBtlItemUse(item))
                m_InfoItem.UseInBattle(item);
            else
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, m_InfoItem.GetItemUseErrorMessage());
        }

        // In battle the tabs above the list are kinds of items, and the screen stays

        /// <summary>Opens the list over the battle's commands, with its tabs.</summary>
        /// <param name="item">The one to begin with; -1 for the first. When none is left, the list of its kind begins at the top.</param>
        public static void OpenInBattle(int item)
        {
            const int Screen = 1, Tabs = 2;
            Bridge.Battle.OpenItemMenu = true;
            Setting.InitPrefabTab();
            Bridge.Instance.RoREZStack(EPrefab.Menu_ComTab, Tabs, (int)ECall.BattleItem);
            Bridge.Instance.RoREZAdd(EPrefab.Menu01_item, Screen, Utility.Item.ComposePhase(0, EItemView.Battle, item));
        }

        protected override ETabType StoredTab => m_isBattle ? ETabType.SuppliesHp + KindInBattle : base.StoredTab;

        int KindInBattle => m_ItemType is >= EItemType.BattleSupplies and <= EItemType.BattleSuppliesAttack ? m_ItemType - EItemType.BattleSupplies : 0;

        public override void SelectTab(int index, EComTab tabs)
        {
            if (!m_isBattle)
            {
                base.SelectTab(index, tabs);
                return;
            }
            SetStoredInfo();
            Tab.SetTabNo(index);
            m_ItemType = EItemType.BattleSupplies + index;
            m_ItemListEmpty.SetEmptyItemText(Utility.Item.GetEmptyText(m_ItemType));
            ListUpdate(true);
            BeginOnTabs();
        }

        public override void Setup()
        {
            base.Setup();
            if (!m_isBattle)
                return;
            if (KindInBattle > 0)
                Bridge.Instance.SendCommand(ECommand.TabSelect, EPrefab.Menu_ComTab, [KindInBattle]);
            if (ItemMax > 0 && Bridge.Battle.OpenItemMenu && m_InfoItem.IsBtlCommandSave)
                InputFocus.Instance!.SetTabSelectMode(Layer, false);
            Bridge.Battle.OpenItemMenu = false;
        }
    }

    public sealed class Menu01_item_Controller : ItemListScreenController<Menu01_item_View, ItemElements>
    {
        protected override void Opened()
        {
            if (new Info.Item().IsShopAyasiya())
                Info.Chart.ChartDrawChk(Layer, Info.Chart.CHART_AYASIYA, -1);
        }
    }
}
