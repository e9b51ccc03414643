using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Menu11_Shop;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu11_Shop
{
    /// <summary>A large button that leads to a part of the shop, with a mark for news.</summary>
    public sealed class UiSelectButton : UiElementsBaseMove
    {
        UiButton m_shopButton = null!;
        SceneObject? Balloon;

        public UiSelectButton(UiMapper mapper, int id) : base(mapper) => SetId(id);

        protected override void OtherInit()
        {
            m_shopButton = new UiButton(Root, 0);
            MoveButtonDataInit(m_shopButton);
            Balloon = Mapper.TryFind("info_icon");
        }

        public void Run(Info.Shop shop)
        {
            SetBaloonActive(shop.IsShopBalloonActive(Id));
            m_shopButton.Run();
        }

        public void SetBaloonActive(bool active)
        {
            if (Balloon != null)
                Balloon.Active = active;
        }

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            m_shopButton.SetSelected(selected);
        }

        public void SetOnClickListener(Action<int> action) => Button!.Clicked.Add(_ => action(Id));

        public void SetText(string text) => m_shopButton.SetText(text);

        /// <summary>It still answers.</summary>
        public void SetGrayDown(bool isGray) => m_shopButton.SetGrayDown(isGray, isCursor: false);
    }
}

namespace RoREZ
{
    /// <summary>Where premium stones are spent: four doors, what is behind the chosen one, and what the party owns.</summary>
    public sealed class Menu11_Shop_View : ScreenView
    {
        const int BUTTON_SHOP = 0, BUTTON_GATYA = 1, BUTTON_ROULETTE = 2, BUTTON_SUPPORT = 3;

        /// <summary>Row by row, with their captions and screens. The first one is a shop that the core opens.</summary>
        static readonly (int Id, string Text, EPrefab Screen)[] doors =
        [
            (BUTTON_SHOP, "希少品交換", EPrefab.None), (BUTTON_GATYA, Bridge.Menu.GetGatyaName, EPrefab.Menu11_ShopGatya_Top),
            (BUTTON_SUPPORT, "秘密のお部屋", EPrefab.Menu11_ShopHimitu), (BUTTON_ROULETTE, "ルーレット", EPrefab.Menu11_ShopRoulette),
        ];

        readonly Info.Shop m_InfoShop = new();
        readonly Info.System m_InfoSystem = new();
        readonly Info.Gatya m_InfoGatya = new();
        readonly List<UiSelectButton> buttons = [];
        UiText[] setumei = [];
        UiGoldTime m_TimeGold = null!;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu11_Shop", static () => new Menu11_Shop_View(), static () => new Menu11_Shop_Controller());

        /// <summary>The selected door.</summary>
        public int m_Selected { get; private set; } = BUTTON_SHOP;

        protected override void Initialize(UiMapper map)
        {
            UtilityUI.SetTitleText(map, "ショップ");
            m_InfoShop.KakinImagePtnSet();
            foreach (var (id, text, _) in doors)
            {
                var button = new UiSelectButton(map.GetMapper($"select{id + 1}_button"), id);
                button.SetText(text);
                button.SetGrayDown(id == BUTTON_GATYA && !m_InfoGatya.IsGatyaOpen());
                button.SetOnClickListener(DecidedButton);
                buttons.Add(button);
            }
            setumei = [map.Get<UiText>("setumei/TEXT1"), map.Get<UiText>("setumei/TEXT2")];
            m_TimeGold = new UiGoldTime(map);
            InputFocus.ButtonKeyConnectAll(buttons, 2);
            InputFocus.SetFocusAdd(Layer, buttons, index => Select(doors[index].Id));
            if (Driver.KeyInputFlag)
                InputFocus.Instance!.FocusSet(buttons[0]);
            Select(m_Selected);
            Run();
        }

        void Select(int id)
        {
            m_Selected = id;
            foreach (var button in buttons)
                button.SetSelected(button.Id == id);
            var lines = m_InfoShop.GetKakinTopButtonDescription(id);
            (setumei[0].Text, setumei[1].Text) = (lines[0], lines[1]);
        }

        void ShowMoney()
        {
            m_TimeGold.SetGold(m_InfoSystem.Gold);
            m_TimeGold.SetGuild(m_InfoSystem.GuildPoint);
            m_TimeGold.SetKakin(m_InfoSystem.KakinPoint);
            m_TimeGold.SetTicket(m_InfoSystem.TicketPoint);
            m_TimeGold.SetTime(m_InfoSystem.PlayTime);
        }

        public override void WakeupEnd() => Run();

        public override void Run()
        {
            ShowMoney();
            foreach (var button in buttons)
                button.Run(m_InfoShop);
        }

        /// <summary>The first tap of a finger selects a door, the next one opens it. A mouse has pointed at it before it clicks.</summary>
        void DecidedButton(int id)
        {
            if (DisableButton)
                return;
            if (id != m_Selected)
            {
                Select(id);
                if (Runtime.Current.Input.IsFingerLeading)
                {
                    Bridge.Sound.PlaySe(ESound.Select);
                    return;
                }
            }
            Bridge.Sound.PlaySeOK();
            var (_, text, screen) = Array.Find(doors, door => door.Id == id);
            if (id == BUTTON_SHOP)
                OpenExchange();
            else if (id == BUTTON_GATYA && !m_InfoGatya.IsGatyaOpen())
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, $"{text}はストーリー５進行中に解放されます。");
            else
            {
                Bridge.Instance.RoREZSleep(Layer);
                Bridge.Instance.RoREZAdd(screen, Layer + 1);
            }
        }

        void OpenExchange()
        {
            const int Request = 9, FramesHeld = 3;
            Bridge.Instance.SetNotFlipWait(FramesHeld, () =>
            {
                m_InfoShop.shop_req(Request, ShopNumbers.Premium, 0, sell: false, 1, rorez: true);
                Bridge.Instance.RoREZSleep(Layer);
            });
        }
    }

    public sealed class Menu11_Shop_Controller : ScreenController<Menu11_Shop_View>
    {
        protected override void Setup()
        {
            base.Setup();
            Bridge.Instance.RoREZSleepPrefab(EPrefab.Menu_Base);
        }

        /// <summary>To the main menu, which may have its panels on the layer above it.</summary>
        protected override void Back()
        {
            var bridge = Bridge.Instance;
            if (bridge.ChkOverlapLayer(Layer + 1))
                return;
            m_Phase = EPhase.Exit;
            Bridge.Sound.PlaySe(ESound.Cancel);
            Setting.InitPrefabTab();
            bridge.RoREZEndLayer(Layer, action: () =>
            {
                bridge.RoREZWakeup(0);
                bridge.RoREZWakeup(1);
            });
            new Info.Gatya().SetKakinShopFlg(false);
            new Info.Shop().KakinImageDelete();
            bridge.SendCommand(ECommand.TopSetInfo, EPrefab.Menu00_TOP);
        }
    }
}
