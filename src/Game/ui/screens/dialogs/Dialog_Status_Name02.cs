using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Utility
{
    public sealed partial class ScreenSession
    {
        internal bool IsNameConfirmed;
    }
}

namespace RoREZ
{
    /// <summary>
    /// A member gets another name. The player types it, as often as wanted, and then confirms it. What was typed is the member's name
    /// at once: whoever opened the dialog gives the old one back when <see cref="IsNameSetOK"/> says so.
    /// </summary>
    public sealed class Dialog_Status_Name02_View : ScreenView
    {
        const string Hint = "※名前は最大５文字まで", Refused = "非対応の文字があるか、空白のみです。";

        /// <summary>In the member's place of the party: the story asks for the name, not the menu.</summary>
        const int OfStory = 0x8000;

        readonly UtilityStatusBup bust = new();
        readonly UiButton[] buttons = new UiButton[2];
        UiButtonImgOnly m_ChgButton = null!;
        UiText m_NameText = null!, m_CautionText = null!;
        UiRect nameBox = null!;
        int m_SelectPartyIndex;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Dialog_Status_Name02", static () => new Dialog_Status_Name02_View(), static () => new Dialog_Status_Name02_Controller(),
                static () => [new(0, 0, 0, 0) { Layer = 3, Template = EPrefab.Dialog_Status_Name02 }]);

        /// <summary>The last dialog ended with a confirmed name.</summary>
        public static bool IsNameSetOK
        {
            get => ScreenSession.Current.IsNameConfirmed;
            private set => ScreenSession.Current.IsNameConfirmed = value;
        }

        public bool IsEventCall { get; private set; }

        /// <summary>The field is open.</summary>
        public bool IsTyping { get; private set; }

        public int CharaID { get; private set; }

        protected override void Initialize(UiMapper map)
        {
            var (place, picture) = (Bridge.Instance.GetParam(Layer, 0), Bridge.Instance.GetParam(Layer, 2));
            (IsEventCall, m_SelectPartyIndex) = ((place & OfStory) != 0, place & ~OfStory);
            CharaID = Bridge.Instance.GetParam(Layer, 1);
            IsNameSetOK = false;
            var member = new Info.Char(Info.Char.Now, -1, isLoad: false).GetPartyMemberInfo(m_SelectPartyIndex);
            var profile = new UtilityStatusProfile();
            bust.BupInit(map, picture);
            bust.SetBup(CharaID, picture);
            profile.ProfileInit(map);
            profile.SetCathcPhrase(member.GetStatusCatchPhraseText(CharaID));
            profile.SetPersonalData(member.GetStatusPersonalDataText(CharaID));

            nameBox = map.Get<UiRect>("name_box");
            m_NameText = map.Get<UiText>("name_box/TEXT1");
            m_NameText.Text = member.Name;
            m_CautionText = map.Get<UiText>("status_data/category1/TEXT1");
            m_CautionText.Text = Hint;
            buttons[0] = new UiButton(map.Get("w140_YN_button_2L/w140_YN_button"), 0);
            buttons[0].SetOnClickListener(_ => Type());
            buttons[1] = new UiButton(map.Get("w140_YN_button_2R/w140_YN_button"), 1);
            buttons[1].SetOnClickListener(_ => Confirm());
            m_ChgButton = new UiButtonImgOnly(map.Get("name_chg_button"), 2);
            m_ChgButton.SetOnClickListener(_ => Type());
            InputFocus.ButtonKeyConnectLR(buttons);
            InputFocus.SetFocusAdd(Layer, buttons, ShowCursor);
            if (Driver.KeyInputFlag)
                InputFocus.Instance!.FocusSet(buttons[0]);
        }

        void ShowCursor(int index)
        {
            foreach (var button in buttons)
                button.SetCursor(button.Id == index);
        }

        public override void Run()
        {
            bust.SetBupRequestCtrl();
            foreach (var button in buttons)
                button.Run();
        }

        // Typing

        void Type()
        {
            if (DisableButton || IsTyping)
                return;
            Bridge.Sound.PlaySeOK();
            SetTyping(true);
            Bridge.Instance.TextInit(GetScreenRect(nameBox, isReverseY: false), m_NameText.Text);
            TextInput.OnInputField2();
        }

        /// <summary>Only the field takes input meanwhile.</summary>
        void SetTyping(bool isTyping)
        {
            IsTyping = isTyping;
            foreach (var button in buttons)
                button.SetGrayDown(isTyping, isCursor: false);
            m_ChgButton.SetActive(!isTyping);
            Bridge.Instance.SetFrameInteractable(!isTyping, Layer);
        }

        /// <summary>Once a frame while the player types. A name that nobody may have keeps the field open.</summary>
        /// <returns>The player wanted to end with such a name.</returns>
        public bool StepTyping()
        {
            var isAllowed = Bridge.Instance.CheckString(TextInput.InputText2);
            m_CautionText.Text = isAllowed ? Hint : Refused;
            if (!TextInput.EndFlag)
                return false;
            if (!isAllowed)
            {
                TextInput.EndFlag = false;
                return true;
            }
            m_NameText.Text = TextInput.select_name;
            new Info.Char(Info.Char.Now, -1, isLoad: false).SetPartyMemberName(m_SelectPartyIndex, m_NameText.Text);
            StopTyping();
            return false;
        }

        /// <summary>Closes the field; what it holds is lost.</summary>
        public void StopTyping()
        {
            if (!IsTyping)
                return;
            TextInput.Delete();
            SetTyping(false);
        }

        void Confirm()
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            IsNameSetOK = true;
        }
    }

    public sealed class Dialog_Status_Name02_Controller : ScreenController<Dialog_Status_Name02_View>
    {
        /// <summary>Below, because a refused name must not count as back, nor a letter that is taken back.</summary>
        protected override bool WatchesBack => false;

        protected override void Step()
        {
            m_View.Run();
            var isRefused = m_View.IsTyping && m_View.StepTyping();
            if (Bridge.BackBtn.Run(!isRefused && !TextInput.TakesBack))
            {
                Bridge.Sound.PlaySe(ESound.Cancel);
                End();
            }
            else if (Dialog_Status_Name02_View.IsNameSetOK)
                End();
        }

        void End()
        {
            m_Phase = EPhase.Exit;
            m_View.StopTyping();
            var bridge = Bridge.Instance;
            if (m_View.IsEventCall)
            {
                bridge.FadeSpeed = Driver.FadeSpdEnd;
                bridge.RoREZEndLayer(Layer, ETransition.FadeLayer, () => bridge.RoREZEnd());
                return;
            }
            var character = m_View.CharaID;
            bridge.RoREZEndLayer(Layer, action: () =>
            {
                bridge.SendCommand(ECommand.TopQuestDataUpdate, EPrefab.Menu00_TOP, [character]);
                bridge.RoREZWakeupPrefab(EPrefab.Menu04_Status_00);
            });
        }

        public override void DestroyBegin() => m_View?.StopTyping();
    }
}
