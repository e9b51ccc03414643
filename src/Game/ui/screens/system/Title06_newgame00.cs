using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Title06_newgame00;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility
{
    public sealed partial class ScreenSession
    {
        internal bool NewGameStarts;
    }
}

namespace RoREZ
{
    /// <summary>What a player chooses before a new game: four options and the button that starts it.</summary>
    public sealed class Title06_newgame00_View : ScreenView
    {
        const int OptionMax = 4, StartIndex = OptionMax;

        readonly List<UiButtonExt> buttons = [];
        List<UiNewGameOption> m_OptionList = [];
        UiText Setumei = null!, Setumei2 = null!;

        /// <summary>A tap is still at work.</summary>
        bool isClickTaskSet;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Title06_newgame00", static () => new Title06_newgame00_View(), static () => new Title06_newgame00_Controller(),
                static () => [new() { Prepare = static core => core.start_menu_init(core.gameLibWork) }]);

        /// <summary>The core has begun the game: the screen closes.</summary>
        public static bool newGame_start
        {
            get => ScreenSession.Current.NewGameStarts;
            set => ScreenSession.Current.NewGameStarts = value;
        }

        public Info.System InfoSystem { get; } = new();

        /// <summary>The option with the cursor; behind the last one, the start.</summary>
        public int Cursor { get; private set; } = StartIndex;

        /// <summary>Left and right change the value of the option with the cursor.</summary>
        public bool isDatChgMode { get; private set; }

        protected override void Initialize(UiMapper map)
        {
            newGame_start = false;
            UtilityUI.SetTitleText(map, "初期設定");
            (Setumei, Setumei2) = (map.Get<UiText>("./TEXT1"), map.Get<UiText>("./TEXT2"));
            m_OptionList = CreateLayout<UiNewGameOption>(map, "select/select_data", OptionMax);
            map.Rebuild();
            for (var i = 0; i < OptionMax; i++)
                Bind(m_OptionList[i], i);
            var start = new UiButtonExt(map.Get("kettei_sc_button"), StartIndex, map.GetMapper("kettei_sc_button"));
            start.SetTextAll("決　定");
            start.SetCursor(true);
            start.SetOnClickListener(OnClickButton);
            buttons.Add(start);
            DispUpdate();
            ConnectKeys();
        }

        void Bind(UiNewGameOption option, int index)
        {
            var label = InfoSystem.GetNewGameOptionLabel(index);
            option.SetId(index);
            option.SetLabel(label[0]);
            option.SetButtonLabel(label[1]);
            option.SetCursor(false, false);
            option.SetGrayDown(IsButtonGrayDown(index));
            option.Button.SetOnClickListener(OnClickButton);
            option.LeftButton.Clicked.Add(_ => OnClickRLButton(false));
            option.RightButton.Clicked.Add(_ => OnClickRLButton(true));
            buttons.Add(option.Button);
        }

        void ConnectKeys()
        {
            InputFocus.ButtonKeyConnectUD(buttons);
            buttons[StartIndex].Move.Left = buttons[StartIndex].Move.Right = null;
            foreach (var option in m_OptionList)
            {
                InputFocus.ButtonKeyConnectLR(option.Button);
                option.Button.Move.FuncDir = MayMove;
            }
            InputFocus.SetFocusAdd(Layer, buttons, index =>
            {
                if (isDatChgMode)
                    return;
                SetCursor(index);
                DispUpdate();
            });
            InputFocus.Instance!.FocusSet(buttons[StartIndex]);
        }

        /// <summary>Left and right change the value without a decision, and up and down lead on.</summary>
        bool hasArrows;

        /// <summary>While a value is changed, the arrow keys stay with it. Without a decision the first left or right shows the arrows beside the value.</summary>
        bool MayMove(ESelectableDir dir)
        {
            if (dir is not (ESelectableDir.Left or ESelectableDir.Right))
                return !isDatChgMode || dir is ESelectableDir.RT or ESelectableDir.LT;
            if (isDatChgMode || hasArrows)
                OnClickRLButton(dir == ESelectableDir.Right);
            else if (!IsButtonGrayDown(Cursor))
            {
                Bridge.Sound.PlaySeCur();
                hasArrows = true;
                m_OptionList[Cursor].SetCursor(true, true);
            }
            return false;
        }

        public override void Run()
        {
            buttons[Cursor].Run();
            if (Cursor < StartIndex)
                m_OptionList[Cursor].MoveSideButton(InfoSystem.GetCursorMove());
        }

        public bool IsButtonGrayDown(int index) => InfoSystem.IsGraphicSettingButtonSelect(index) && InfoSystem.IsGraphicSettingCustom();

        public void SetDatChgMode(bool active)
        {
            (isDatChgMode, hasArrows) = (active, false);
            if (Cursor < StartIndex)
                m_OptionList[Cursor].SetCursor(true, active);
        }

        public void SetCursor(int index)
        {
            isDatChgMode = hasArrows = false;
            ShowCursor(false);
            Cursor = index;
            ShowCursor(true);
        }

        void ShowCursor(bool state)
        {
            if (Cursor < StartIndex)
                m_OptionList[Cursor].SetCursor(state, false);
            else
                buttons[StartIndex].SetCursor(state);
        }

        public void DispUpdate()
        {
            if (Cursor < StartIndex)
                m_OptionList[Cursor].SetButtonLabel(InfoSystem.GetNewGameOptionLabel(Cursor)[1]);
            var lines = InfoSystem.GetNewGameOpitonSetumeiArray(Cursor);
            (Setumei.Text, Setumei2.Text) = (lines[0], lines[1]);
        }

        /// <summary>The first tap on something moves the cursor there, the next one acts. A mouse has pointed at it before it clicks.</summary>
        public void OnClickButton(int num)
        {
            if (DisableButton || isClickTaskSet)
                return;
            if (num != Cursor)
            {
                isDatChgMode = false;
                InputFocus.Instance!.FocusSet(buttons[num]);
                if (Runtime.Current.Input.IsFingerLeading)
                    return;
            }
            Bridge.Sound.PlaySeOK();
            if (IsButtonGrayDown(num))
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, "カスタム設定は『オプション』から変更してください。");
            else if (Driver.KeyInputFlag && num < StartIndex)
                SetDatChgMode(!isDatChgMode);
            else
                StartTask(OnClickButtonC(num));
        }

        IEnumerator<Wait> OnClickButtonC(int num)
        {
            isClickTaskSet = true;
            yield return Wait.NextFrame;
            InfoSystem.SelectNewGame(num, true);
            DispUpdate();
            isClickTaskSet = false;
        }

        public void OnClickRLButton(bool right)
        {
            Bridge.Sound.PlaySeOK();
            InfoSystem.SelectNewGame(Cursor, right);
            DispUpdate();
        }
    }

    public sealed class Title06_newgame00_Controller : ScreenController<Title06_newgame00_View>
    {
        protected override void Step()
        {
            m_View.Run();
            if (!Title06_newgame00_View.newGame_start)
                return;
            Title06_newgame00_View.newGame_start = false;
            Bridge.Instance.RoREZEnd();
            m_Phase = EPhase.Exit;
        }

        /// <summary>Leaves the change of a value, or returns to the title.</summary>
        protected override void Back()
        {
            Bridge.Sound.PlaySeOK();
            if (m_View.isDatChgMode)
            {
                m_View.SetDatChgMode(false);
                return;
            }
            var bridge = Bridge.Instance;
            bridge.FadeSpeed = Driver.FadeSpdEnd;
            Bridge.BackBtn.End();
            Bridge.Menu.SetBackFadeOutTitle();
            Bridge.Menu.DeleteSoftKeyR();
            bridge.RoREZEndPrefab(EPrefab.Title06_newgame00, ETransition.FadeLayer, () => bridge.RoREZEnd());
            Setting.InitPrefabTab();
            m_Phase = EPhase.Exit;
        }
    }
}
