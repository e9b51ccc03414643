using System.Runtime.CompilerServices;
using Glb;
using RoREZ.Config;
using RoREZ.Option00;
using RoREZ.Utility;
using Valtena.Engine.Ui;
using Options = RoREZ.Bridge.Option;

namespace RoREZ.Utility
{
    public sealed partial class ScreenSession
    {
        /// <summary>Where the player was in the options, and the first row in view. -1: begin anew.</summary>
        internal int OptionRow = -1, OptionTop;
    }
}

namespace RoREZ
{
    /// <summary>The options. Each change is stored and has its effect at once.</summary>
    public sealed class Option00_View : SettingListView<OptElements>
    {
        /// <summary>What the core wants after a row was chosen (<see cref="gameSystem.spc_setting_flg"/>).</summary>
        const int AskVolumeReset = 1, PlacePad = 3, Refused = 4, OpenQuality = 5, OpenButtons = 6;

        const int FirstScale = 100, VolumeStep = 10;

        static readonly Action<int, int> drag = Options.SetSelectNum;

        readonly Info.System info = new();
        List<string> names = [];
        UiText version = null!, build = null!;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Option00", static () => new Option00_View(), static () => new Option00_Controller());

        /// <summary>The row to begin with; -1: the first one.</summary>
        public static int last_csr_idx
        {
            get => ScreenSession.Current.OptionRow;
            set => ScreenSession.Current.OptionRow = value;
        }

        /// <summary>There is no menu below that could change what belongs to a game.</summary>
        public bool IsFromTitle { get; private set; }

        protected override bool HasTabs => !IsFromTitle;

        protected override void Initialize(UiMapper map)
        {
            IsFromTitle = !Bridge.Instance.IsContainPrefab(EPrefab.Menu00_TOP);
            names = Options.GetListItemName();
            ShowButtons(map);
            FindList(map, names.Count, Math.Max(last_csr_idx, 0), last_csr_idx < 0 ? 0 : ScreenSession.Current.OptionTop);
            Bridge.Sound.PlayBgm(100); // the music that plays now comes back after the menu
        }

        void ShowButtons(UiMapper map)
        {
            var rights = map.GetElement<UiSoftButton>("kiyaku_sc_button");
            rights.SetOnClickAction(OpenRights);
            rights.SetSpecialKeyStart(Layer);
            var terms = map.GetElement<UiSoftButton>("eula_sc_button");
            terms.SetText(GDATA.GDAT.eula_pp_str[0]);
            terms.SetOnClickAction(OpenTerms);
            terms.SetSpecialKeyY(Layer);
            var details = map.GetElement<UiSoftButton>("detail_sc_button");
            details.SetOnClickAction(SwitchVersion);
            (version, build) = (map.Get<UiText>("detail_sc_button/TEXT1"), map.Get<UiText>("detail_sc_button/TEXT2"));
            (version.Text, build.Text) = (Options.GetVertion(), Options.GetVertion(1).Replace("]\n", "] "));
        }

        static bool IsVolume(int index) => Options.GetSelectMax(index) > FirstScale;

        protected override bool IsHeading(int index) => Options.IsHeadItem(index);

        protected override bool HasSteps(int index) => IsVolume(index) || !Options.IsNonArrowDrawOption(index);

        protected override IReadOnlyList<string> GuideOf(int index) => Options.GetGuide(index)!;

        protected override void ShowValue(OptElements row)
        {
            var index = row.Id;
            row.SetOnDragAction(drag);
            if (IsHeading(index))
                row.ShowHeading(names[index]);
            else if (IsVolume(index))
                row.ShowVolume(names[index], Options.GetSelectNum(index));
            else
                row.ShowChoice(names[index], Options.GetSelectText(index), isGrey: !Options.IsTitleChageItem(index));
        }

        protected override void Select(int index)
        {
            base.Select(index);
            last_csr_idx = Selected;
        }

        /// <summary>From one end to the other. Volumes go to the next ten and stop at their ends.</summary>
        protected override void Step(int index, int direction)
        {
            var (value, count) = (Options.GetSelectNum(index), Options.GetSelectMax(index));
            var next = !IsVolume(index) ? (value + direction + count) % count
                : Math.Clamp((direction > 0 ? value / VolumeStep + 1 : (value + VolumeStep - 1) / VolumeStep - 1) * VolumeStep, 0, count - 1);
            Options.SetSelectNum(index, next);
        }

        /// <summary>Some rows lead on. A volume is dragged or stepped: a mere tap leaves it alone.</summary>
        protected override void Decide(int index)
        {
            if (IsVolume(index))
                return;
            if (HasSteps(index))
            {
                base.Decide(index);
                ShowValues();
                return;
            }
            Bridge.Sound.PlaySeOK();
            Options.SetSelectNum(index, 0);
            var next = Options.SettingFlg;
            Options.SettingFlg = 0;
            switch (next)
            {
                case AskVolumeReset:
                    Ask("サウンド設定を初期化しますか？", ResetVolumes);
                    break;
                case Refused:
                    Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, "タイトルからは変更できない項目です。");
                    break;
                case PlacePad:
                    info.ClampToPadPosAreaChk();
                    (Bridge.GuiCommand, Bridge.GuiCommandMode) = (GCOM.GUICOM_SETTING, 0);
                    OpenOver(EPrefab.Menu00_Option02_Pad, Layer + 2);
                    break;
                case OpenQuality:
                    OpenOver(EPrefab.Menu00_Option02_Quality, Layer + 2);
                    break;
                case OpenButtons:
                    OpenOver(EPrefab.Menu00_Option02_Buttons, Layer + 2);
                    break;
            }
        }

        void ResetVolumes()
        {
            Options.SetSelectNum(Selected, 1);
            Options.SettingFlg = 0;
            ShowValues();
        }

        /// <summary>The key that leads to the title rests until the answer.</summary>
        public void Ask(string question, Action yes)
        {
            Bridge.BackBtn.SetDrawTitle(false);
            Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, question, () =>
            {
                ShowTitleKey();
                yes();
            }, ShowTitleKey, ["はい", "いいえ"]);
        }

        public void ShowTitleKey() => Bridge.BackBtn.SetDrawTitle(!IsFromTitle);

        // What the keys below the list do

        void OpenOver(EPrefab screen, int layer, int phase = 0)
        {
            Bridge.BackBtn.SetDrawTitle(false);
            Bridge.Instance.RoREZSleepPrefab(EPrefab.Option00);
            Bridge.Instance.RoREZSleepPrefab(EPrefab.MenuSystemTab);
            Bridge.Instance.RoREZAdd(screen, layer, phase, null);
        }

        void OpenRights() => OpenText(0);

        void OpenTerms()
        {
            if (!DisableButton && !Options.GotoEula())
                OpenText(Kenri_View.Privacy);
        }

        void OpenText(int which)
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            OpenOver(EPrefab.Kenri, Layer + 3, which);
        }

        void SwitchVersion()
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            (version.Object.Active, build.Object.Active) = (build.Object.Active, version.Object.Active);
            if (info.HatakeInjusticeUnLockSelect())
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, "氷解室の不正操作監視処理をリセットしました。");
        }

        public override void Run()
        {
            base.Run();
            ScreenSession.Current.OptionTop = List.SnapScroll.Index;
        }

        public override void WakeupEnd()
        {
            ShowTitleKey();
            ShowValues();
        }
    }

    public sealed class Option00_Controller : ScreenController<Option00_View>
    {
        protected override void Setup()
        {
            var focus = InputFocus.Instance!;
            focus.SetTabChageData(Layer, Bridge.Instance.GetLayerTabMax(Layer + 1), null, false);
            focus.SetCursorActiveAction(Layer, _ => m_View.MarkRows());
            m_View.MarkRows();
            m_View.ShowTitleKey();
            if (!m_View.IsFromTitle)
                Bridge.Menu.PanelMissionCounterAdd(0, 1);
        }

        protected override void Step()
        {
            m_View.Run();
            if (Bridge.BackBtn.RunTitle(!Bridge.Instance.ChkOverlapLayer(Layer + 1)))
            {
                Bridge.Sound.PlaySeOK();
                m_View.Ask("タイトル画面に戻りますか？", ReturnToTitle);
            }
        }

        void ReturnToTitle()
        {
            m_Phase = EPhase.Exit;
            Bridge.BackBtn.End();
            new Info.System().ClampToPadPosAreaChk();
            Bridge.GuiCommand = GCOM.GUICOM_TITLE_RET;
        }

        /// <summary>Ends the change of a value, then leads to the tabs, then leaves.</summary>
        protected override void Back()
        {
            if (m_View.IsChanging)
            {
                Bridge.Sound.PlaySeOK();
                m_View.SetChanging(false);
            }
            else if (m_View.IsFromTitle)
            {
                m_Phase = EPhase.Exit;
                Common.CloseOverTitle(Layer);
            }
            else
                LeaveWithTabs();
        }
    }
}
