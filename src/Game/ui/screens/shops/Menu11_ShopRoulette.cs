/*
 * Runs the prize wheel, where a card buys one spin. Two numberings are in use: panels count the
 * grid row by row, places count the way of the arrow, and panelTbl turns a place into a panel. The
 * controller settles the prize in Start, then StepBusy takes the show through Spin, Blink and
 * Effect while the phase is Busy. Skip cuts the first two short. Both ways end in TellPrize, whose
 * dialog sets the phase back to Run when it closes.
 */
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Menu11_ShopRoulette;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu11_ShopRoulette
{
    /// <summary>A prize on the wheel. The best one has a face of its own.</summary>
    public sealed class RoulettePanel : UiElementsBase
    {
        SceneObject m_PanelObj = null!, m_Special = null!, m_CursorAct = null!;
        UiText m_Title = null!, m_ActiveTitle = null!, m_ItemName = null!, m_ItemNum = null!;
        UiImage m_ItemIcon = null!;

        protected override void OtherInit()
        {
            (m_PanelObj, m_Special, m_CursorAct) = (GetObj("roulette_data"), GetObj("roulette_tokusyou"), GetObj("CursorSA"));
            (m_Title, m_ActiveTitle) = (GetText("roulette_data/TEXT1"), GetText("roulette_data/TEXT2"));
            (m_ItemName, m_ItemNum) = (GetText("roulette_data/TEXT3"), GetText("roulette_data/TEXT4"));
            m_ItemIcon = GetImage("item_icon");
            SetSelected(false);
        }

        public void Show(Info.Shop shop, int prize, bool isSpecial)
        {
            m_Title.Text = m_ActiveTitle.Text = shop.GetRouletteOdai(prize);
            m_ItemName.Text = shop.GetRouletteItemName(prize);
            m_ItemNum.Text = shop.GetRouletteIItemNum(prize);
            UiPattern.Show(m_ItemIcon, shop.CreateRouletteIconSprite(prize));
            m_Special.Active = isSpecial;
        }

        public void SetSelected(bool isSelected)
        {
            // The two titles carry the same text and take turns, so exactly one of them is
            // visible.
            m_CursorAct.Active = m_ActiveTitle.Object.Active = isSelected;
            m_Title.Object.Active = !isSelected;
        }

        public void Hide() => m_PanelObj.Active = m_Special.Active = false;
    }
}

namespace RoREZ
{
    /// <summary>A card buys a spin. The prizes stand around the arrow, row by row.</summary>
    public sealed class Menu11_ShopRoulette_View : ScreenView
    {
        /// <summary>
        /// The grid is three by three and its centre, panel 4, stays empty for the arrow.
        /// </summary>
        const int Columns = 3, Panels = 9, Middle = 4;

        /// <summary>The panel of the best prize, and that of the next best.</summary>
        const int Special = 1, Second = 2;

        /// <summary>The panels in the arrow's way around.</summary>
        static readonly int[] panelTbl = [3, 0, 1, 2, 5, 8, 7, 6];

        readonly Info.Shop m_InfoShop = new();
        readonly List<RoulettePanel> panels = [];
        UiButton m_StartButton = null!;
        UiText m_CountText = null!;
        UiRect arrow = null!, shadow = null!;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu11_ShopRoulette", static () => new Menu11_ShopRoulette_View(), static () => new Menu11_ShopRoulette_Controller(),
                static () => [new() { Prepare = static core => core.RouletteCntSet(core.gameLibWork, 3) }]);

        public Action? StartAction { get; set; }

        protected override void Initialize(UiMapper map)
        {
            UiPattern.LoadTexture(UiPattern.Icons);
            UtilityUI.SetTitleText(map, "ルーレット");
            CreateLayout<RoulettePanel>(map, "wheel/select_data", Panels, (panel, i) =>
            {
                // Panels are kept in grid order, the hidden one included, so the index in the list
                // is the panel number that panelTbl refers to.
                panels.Add(panel);
                if (i == Middle)
                    panel.Hide();
                else
                    panel.Show(m_InfoShop, i < Middle ? i : i - 1, i == Special);
            });
            (arrow, shadow) = (map.Get<UiRect>("r_yajirusi"), map.Get<UiRect>("r_yajirusi_kage"));
            m_CountText = map.Get<UiText>("setumei_text/TEXT1");
            m_StartButton = new UiButton(map.Get("kettei_sc_button"), 0);
            m_StartButton.SetText("スタート");
            // The action is looked up at the press, so the controller can set it after this has
            // run.
            m_StartButton.SetOnClickListener(_ => StartAction?.Invoke());
            InputFocus.SetSpecialKeyActionY(() => StartAction?.Invoke(), Layer);
            InputFocus.SetFocusAdd(Layer, [m_StartButton], null);
            if (Driver.KeyInputFlag)
                InputFocus.Instance!.FocusSet(m_StartButton);
            ShowCards();
        }

        public override void Setup() => new WayBack([Layer], [EPrefab.Menu11_Shop]).For(Layer);

        public void ShowCards()
        {
            m_CountText.Text = $"ルーレットカード所持枚数：{Layout.GetStrLargeValue(m_InfoShop.GetRouletCount())}枚";
            m_StartButton.SetGrayDown(!m_InfoShop.IsPlayRoulette(), isCursor: false); // it still answers
        }

        public void SetCaption(string text) => m_StartButton.SetText(text);

        /// <summary>
        /// The angle is negated for the arrow and its shadow alike, so the two stay together.
        /// </summary>
        public void SetYajirusiRot(int angle) => arrow.Rotation = shadow.Rotation = -angle;

        /// <summary>Lights the panel at a place of the wheel, and no other; -1: none.</summary>
        public void Light(int place)
        {
            for (var i = 0; i < Panels; i++)
                panels[i].SetSelected(place >= 0 && i == panelTbl[place]);
        }

        /// <summary>Over the panel at a place of the wheel: the better the prize, the more there is to see.</summary>
        public void BeginWinEffect(int place)
        {
            const int X = 304, Y = 169, Width = 258, Height = 128;
            var panel = panelTbl[place];
            var effect = panel switch { Special => 497, Second => 496, _ => 495 };
            // The position follows from the grid: panel 5 is column 2, row 1, so X is 304 + 516 =
            // 820 and Y is 169 + 128 = 297.
            Bridge.Effect.SetObject(Bridge.Effect.Request(X + Width * (panel % Columns), Y + Height * (panel / Columns), effect, true));
        }

        public override void Run() => m_StartButton.Run();
    }

    /// <summary>The prize is the party's before the arrow moves. Whoever presses again while it does, sees at once what it is.</summary>
    public sealed class Menu11_ShopRoulette_Controller : ScreenController<Menu11_ShopRoulette_View>
    {
        enum EShow
        {
            Spin,
            Blink,
            Effect,
        }

        const int Tick = 26, BlinkFrames = 11, Blinks = 5;

        readonly Info.Shop m_InfoShop = new();
        readonly RouletteSpin m_Spin = new();
        EShow show;
        int m_rouletteBlinkTime;

        protected override void Setup()
        {
            base.Setup();
            m_View.StartAction = Press;
        }

        protected override void Opened() => Info.Chart.ChartDrawChk(Layer, Info.Chart.CHART_ROULETTE, -1);

        void Press()
        {
            // The one button starts and skips, depending on the phase. While the win effect plays,
            // or the dialog after it is open, a press does nothing.
            if (m_Phase == EPhase.Run)
                Start();
            else if (m_Phase == EPhase.Busy && show != EShow.Effect)
                Skip();
        }

        void Start()
        {
            const int Top = 2; // the core counts the places from there
            Bridge.Sound.PlaySeOK();
            // The button answers even when gray, so a player without a card gets this message and
            // the phase stays as it was.
            if (!m_InfoShop.IsPlayRoulette())
            {
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text,
                    "ルーレットカードがありません。\nルーレットカードは午前０時に２枚追加されます。\n(※タイトル画面に戻るとカード枚数が更新されます)");
                return;
            }
            (m_Phase, show) = (EPhase.Busy, EShow.Spin);
            m_View.SetCaption("スキップ");
            // SetRouletteItem gives the prize away at once and returns its place counted from the
            // top. The table starts at the left, two places earlier, so 0 becomes place 2, which
            // is panel 1. The remainder brings 7 round to place 1.
            m_Spin.Begin((m_InfoShop.SetRouletteItem() + Top) % RouletteSpin.Places, isEarly: Runtime.Current.Clock.Frame % 2 == 1);
        }

        protected override void StepBusy()
        {
            // Keeps the button working during the show; without it the skip button would not be
            // run in this phase.
            m_View.Run();
            switch (show)
            {
                case EShow.Spin:
                    Spin();
                    break;
                case EShow.Blink:
                    Blink();
                    break;
                // While the effect still runs no case matches, and the step does nothing more.
                case EShow.Effect when !Bridge.Effect.IsRunning:
                    TellPrize();
                    break;
            }
        }

        void Spin()
        {
            // Step reports when the arrow has come to another panel, so sound and light change
            // just then, while the angle is set in each frame.
            if (m_Spin.Step())
            {
                Bridge.Sound.PlaySe(Tick);
                m_View.Light(m_Spin.Place);
            }
            m_View.SetYajirusiRot(m_Spin.Angle);
            if (m_Spin.IsOver)
                (show, m_rouletteBlinkTime) = (EShow.Blink, 0);
        }

        void Blink()
        {
            // A change comes every 11 steps: off at 11, on at 22, off at 33, on at 44, off at 55.
            // Step 56 is the first with five blinks and a remainder, and it lights the prize for
            // good and starts the effect.
            var (blinks, frames) = Math.DivRem(++m_rouletteBlinkTime, BlinkFrames);
            if (frames == 0)
            {
                Bridge.Sound.PlaySe(Tick);
                m_View.Light(blinks % 2 == 0 ? m_Spin.Target : -1);
            }
            else if (blinks == Blinks)
            {
                show = EShow.Effect;
                m_View.Light(m_Spin.Target);
                m_View.BeginWinEffect(m_Spin.Target);
            }
        }

        void Skip()
        {
            Bridge.Sound.PlaySeOK();
            m_Spin.End();
            // Set before the dialog opens, so that another press isn't taken for a second skip.
            show = EShow.Effect;
            // The spin has been ended, so its place and angle are now those of the rest position.
            // The win effect is left out.
            m_View.Light(m_Spin.Place);
            m_View.SetYajirusiRot(m_Spin.Angle);
            TellPrize();
        }

        void TellPrize()
        {
            Bridge.Effect.Destory();
            // The phase stays Busy until the dialog closes, so no new spin can start under it.
            // Only then are the light put out and the cards counted again.
            Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, m_InfoShop.GetRouletDialogText(), () =>
            {
                m_View.Light(-1);
                m_View.ShowCards();
                m_View.SetCaption("スタート！");
                m_Phase = EPhase.Run;
            });
        }

        protected override void RecieveCommand(int command, int[] param)
        {
            // Going back during the show counts as a press: it skips the spin, or does nothing
            // once the effect is reached. The screen can be left again when the phase is back at
            // Run.
            if (command == (int)ECommand.Back && m_Phase == EPhase.Busy)
                Press();
            else
                base.RecieveCommand(command, param);
        }
    }
}
