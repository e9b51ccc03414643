/*
 * Sells draws from the box of prizes and shows the box, the doll and what the party can pay with.
 * The view picks tickets or stones for each order through PriceOf, both when it labels the buttons
 * and when one is pressed, so label and charge follow the same rule. A press goes through
 * DecidedButton, which checks payment and room, then a dialog, then Draw, which settles the prizes
 * and opens the effect screen one layer above. That screen sends GatyaButtonUpdate back, and the
 * controller passes it to ButtonUpdate.
 */
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Menu11_ShopGatya_Top;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu11_ShopGatya_Top
{
    /// <summary>A button that draws. It tells what it takes: tickets where there are enough of them, else stones.</summary>
    public sealed class UiSelectButton : UiElementsBaseMove
    {
        UiButton m_gatyaButton = null!;
        UiImage m_iconIsi = null!, m_iconTicket = null!, m_wakuImg = null!;
        UiStringNumber m_amount = null!;

        /// <summary>
        /// The base constructor has to run OtherInit, because m_gatyaButton is used right after it.
        /// The null initializers of the fields run before the base constructor, so they don't wipe
        /// what OtherInit has made.
        /// </summary>
        public UiSelectButton(UiMapper mapper, int id) : base(mapper)
        {
            SetId(id);
            m_gatyaButton.SetId(id);
        }

        protected override void OtherInit()
        {
            m_gatyaButton = new UiButton(Root, 0);
            MoveButtonDataInit(m_gatyaButton);
            (m_iconIsi, m_iconTicket, m_wakuImg) = (GetImage("icon_isi"), GetImage("icon_ticket"), GetImage("number_waku"));
            m_amount = new UiStringNumber(Mapper, "number_TEXT1");
        }

        public void Show(string text, int amount, bool isTickets, bool isGray)
        {
            m_gatyaButton.SetText(text);
            // Gray is only a look here. The press still reaches the view, which then tells the
            // player why the draw can't be paid.
            m_gatyaButton.SetGrayDown(isGray, isCursor: false); // it still answers
            m_amount.SetNumber(amount);
            (m_iconTicket.Object.Active, m_iconIsi.Object.Active) = (isTickets, !isTickets);
            // The ticket icon needs no gray tone, since the view grays a button only when it asks
            // for stones.
            m_iconIsi.Color = m_wakuImg.Color = Layout.GetFontColor(isGray);
            m_amount.SetColor(Layout.GetFontColor(isGray), true);
        }

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            m_gatyaButton.SetSelected(selected);
        }

        public void SetOnClickListener(Action<int> action) => m_gatyaButton.SetOnClickListener(action);

        public void Run() => m_gatyaButton.Run();
    }
}

namespace RoREZ
{
    /// <summary>The box of prizes: what a draw costs, what is in it, and the doll that one would like to have most.</summary>
    public sealed class Menu11_ShopGatya_Top_View : ScreenView
    {
        /// <summary>A way to pay for an order.</summary>
        readonly record struct Price(int Amount, int Draws, string Text);

        /// <summary>
        /// Ids of the lower buttons. They must match the positions in subPaths and subTexts, since
        /// the loop in Initialize uses the index as the id.
        /// </summary>
        const int SELECT_HELP = 0, SELECT_LIST = 1;

        /// <summary>The only box.</summary>
        const int Box = 0;

        /// <summary>For each button: what it takes where there are tickets, and where there are not enough of them.</summary>
        static readonly (Price Tickets, Price Stones)[] orders =
        [
            (new(1, 1, "１回錬成する"), new(100, 1, "１回錬成する")),
            (new(10, 10, "１０回錬成する"), new(1000, 11, "１０＋１回錬成する")),
        ];

        /// <summary>
        /// One loop fills both rows of buttons, so the three arrays need the same length. The place
        /// in drawPaths is also the index into orders: left is the single draw, right the large
        /// one.
        /// </summary>
        static readonly string[] drawPaths = ["gacha_suru_BTN_L/gacha_suru_button", "gacha_suru_BTN_R/gacha_suru_button"],
            subPaths = ["setumei_button", "list_button"], subTexts = ["錬成について", "排出リスト"];

        readonly Info.System m_InfoSystem = new();
        readonly Info.Gatya m_InfoGatya = new();
        readonly Info.Char m_InfoChar = new(Info.Char.Now, -1, isLoad: false);
        readonly List<UiSelectButton> m_ButtonList = [];
        readonly List<UiButton> m_SubButtonList = [];
        UiGoldTime m_TimeGold = null!;
        SceneObject eye = null!, shutEye = null!;
        int frames;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu11_ShopGatya_Top", static () => new Menu11_ShopGatya_Top_View(), static () => new Menu11_ShopGatya_Top_Controller(),
                static () => [new() { Layer = 1 }]);

        protected override void Initialize(UiMapper map)
        {
            UtilityUI.SetTitleText(map, Bridge.Menu.GetGatyaName);
            for (var i = 0; i < drawPaths.Length; i++)
            {
                m_ButtonList.Add(new UiSelectButton(map.GetMapper(drawPaths[i]), i));
                m_ButtonList[i].SetOnClickListener(DecidedButton);
                m_SubButtonList.Add(new UiButton(map.Get(subPaths[i]), i));
                m_SubButtonList[i].SetText(subTexts[i]);
                m_SubButtonList[i].SetOnClickListener(DecidedSubButton);
            }
            m_TimeGold = new UiGoldTime(map);
            (eye, shutEye) = (map.Get("box_of_prizes/eye"), map.Get("box_of_prizes/eye-shut"));
            // Needs the buttons and m_TimeGold, so it comes after both are made.
            ButtonUpdate();
            ShowDoll(map);
            InitFocus();
        }

        void ShowDoll(UiMapper map)
        {
            var lines = m_InfoGatya.GetGatyaMedamText;
            for (var line = 0; line < lines.Length; line++)
                map.Get<UiText>($"gatya_setumei/TEXT{line + 1}").Text = lines[line];
            m_InfoGatya.GatyaDollImageRead(Object);
        }

        /// <summary>Buttons that draw stand above the others, and the cursor begins there.</summary>
        void InitFocus()
        {
            // The order makes the grid of two columns: 0 and 1 are the draw buttons, 2 and 3 the
            // help and the list below them. Another order would send the cursor keys to the wrong
            // neighbours.
            ISelectable[] buttons = [.. m_ButtonList, .. m_SubButtonList];
            InputFocus.SetFocusAdd(Layer, m_ButtonList, null);
            InputFocus.SetFocusAdd(Layer, m_SubButtonList, null);
            InputFocus.ISelectableListSet(Layer, buttons[0]);
            InputFocus.ButtonKeyConnectAll(buttons, 2);
            if (Driver.KeyInputFlag)
                InputFocus.Instance!.FocusSet(buttons[0]);
        }

        /// <summary>What the party owns, and what the buttons take of it.</summary>
        public void ButtonUpdate()
        {
            m_TimeGold.SetKakin(m_InfoSystem.KakinPoint);
            m_TimeGold.SetTicket(m_InfoSystem.TicketPoint);
            foreach (var button in m_ButtonList)
            {
                // With 4 tickets and 500 stones, the left button asks for 1 ticket and the right
                // one for 1000 stones. The right one is gray because the stones fall short; a
                // button that takes tickets is never gray, since PriceOf offers them only where
                // there are enough.
                var (price, isTickets) = PriceOf(button.Id);
                button.Show(price.Text, price.Amount, isTickets, isGray: !isTickets && m_InfoSystem.KakinPoint < price.Amount);
            }
        }

        (Price Price, bool IsTickets) PriceOf(int order)
            => m_InfoSystem.TicketPoint >= orders[order].Tickets.Amount ? (orders[order].Tickets, true) : (orders[order].Stones, false);

        public override void Setup() => m_InfoGatya.SetDollCamera();

        public override void Run()
        {
            foreach (var button in m_ButtonList)
                button.Run();
            foreach (var button in m_SubButtonList)
                button.Run();
            m_InfoChar.MenuDollImageDraw();
            Blink();
        }

        /// <summary>The box looks at the player. Now and then it blinks, the second time twice.</summary>
        void Blink()
        {
            const int Round = 420, Lasts = 7;
            // Runs from 0 to 419 and starts over, so the times of the blinks below have to stay
            // under Round.
            frames = (frames + 1) % Round;
            // The eye is shut in frames 150 to 156, 380 to 386 and 394 to 400. The last two are
            // only seven frames apart, which makes the double blink.
            shutEye.Active = frames is >= 150 and < 150 + Lasts or >= 380 and < 380 + Lasts or >= 394 and < 394 + Lasts;
            eye.Active = !shutEye.Active;
        }

        /// <summary>Asks before anything is paid. Whoever cannot pay, or could lose a prize for want of room, hears why.</summary>
        void DecidedButton(int id)
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            // The price is worked out anew at the press, by the same rule that labelled the
            // button.
            var price = PriceOf(id).Price;
            // The text in question has two uses: it is the reason when the check fails and the
            // question to confirm when it succeeds. Room is looked at only once payment is
            // possible, and Draw runs only from the last dialog.
            if (!m_InfoGatya.GatyaPointCheck(Box, price.Amount, price.Draws, out var question, out var cost))
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, question);
            else if (m_InfoGatya.IsGetGatyaOverItem(Box, price.Draws, out var warning, out var more))
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, warning, sub: more);
            else
                Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, question, Draw, ["錬成する", "やめておく"], cost);
        }

        void Draw()
        {
            // Takes no price, because GatyaPointCheck in DecidedButton was given the order before
            // the dialog opened. Calling Draw without that check would leave the order unset.
            m_InfoGatya.SetGatyaReslut(out var effect, out var wait);
            m_InfoGatya.GatyaEffectRequest(Bridge.ScreenCenterX, Bridge.ScreenCenterY, effect);
            Bridge.Instance.RoREZSleep(Layer);
            // The wait goes along as the phase, which the effect screen counts down as its longest
            // running time.
            Bridge.Instance.RoREZAdd(EPrefab.Menu11_ShopGatya_Efe, Layer + 1, wait);
        }

        void DecidedSubButton(int id)
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            Bridge.Instance.RoREZSleep(Layer);
            if (id == SELECT_LIST)
            {
                // The items of the box are fetched before the list screen is added, and the tabs
                // are set back to the first. The list goes one layer up and the tab bar two, so
                // the bar lies over the list.
                m_InfoGatya.GetGatyaItem(Box);
                Setting.InitPrefabTab();
                Tab.SetTabNo(0);
                Bridge.Instance.RoREZStack(EPrefab.Menu_ComTab, Layer + 2, (int)EComTab.ItemGatya);
                Bridge.Instance.RoREZAdd(EPrefab.Menu01_ItemBugu, Layer + 1, Utility.Item.ComposePhase(ItemListMode.GatyaList, EItemView.Gatya), [(int)ETabType.Weapon]);
            }
            else
                Bridge.Instance.RoREZAdd(EPrefab.Menu11_ShopGatya_Help, Layer + 1);
        }

        public override void DestroyBegin() => m_InfoChar.DollImgDel(LightOff: true);
    }

    public sealed class Menu11_ShopGatya_Top_Controller : ScreenController<Menu11_ShopGatya_Top_View>
    {
        protected override void RecieveCommand(int command, int[] param)
        {
            // Sent by the effect screen once the prizes are shown. It is handled here and not
            // passed on; other commands go to the base class.
            if (command == (int)ECommand.GatyaButtonUpdate)
                m_View.ButtonUpdate();
            else
                base.RecieveCommand(command, param);
        }

        protected override void Back()
        {
            // A screen that belongs to a scene is left through that scene and skips the rest.
            // Otherwise the layer is ended and the shop menu woken, with the tabs reset for
            // whatever opens next.
            if (BelongsToScene)
            {
                LeaveToScene();
                return;
            }
            m_Phase = EPhase.Exit;
            Bridge.Sound.PlaySeOK();
            Bridge.Instance.RoREZEndLayer(Layer);
            Bridge.Instance.RoREZWakeupPrefab(EPrefab.Menu11_Shop);
            Setting.InitPrefabTab();
        }
    }
}
