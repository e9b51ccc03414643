/*
 * Builds the list of help topics and opens the page of the one that is clicked. A button's place
 * in the list serves as topic number throughout: for the cursor, for preparing pictures, and as
 * the number handed to the page. Opening a page puts this screen and the tabs to sleep and lays
 * the page two layers higher. While the player turns pages there, the page calls Choose here, so
 * that the cursor and the number kept in the session follow.
 */
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Utility
{
    public sealed partial class ScreenSession
    {
        /// <summary>The page that was read last, for the next time that help is opened.</summary>
        internal int HelpTopic;
    }
}

namespace RoREZ
{
    /// <summary>The topics of help, in two columns. Each leads to its page.</summary>
    public sealed class HelpBase_View : ScreenView
    {
        const int Columns = 2;

        readonly List<UiButton> topics = [];
        /// <summary>
        /// Index into topics. Focus, Choose and the number kept by the session all set it, and Mark
        /// compares it with the Id of each button.
        /// </summary>
        int m_Selected;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("HelpBase", static () => new HelpBase_View(), static () => new HelpBase_Controller());

        /// <summary>There is no menu below, but the title.</summary>
        public bool IsFromTitle { get; private set; }

        protected override void Initialize(UiMapper map)
        {
            UtilityUI.SetTitleText(map, "ヘルプ");
            // The right side is read first, so the kept number moves into m_Selected and the
            // session falls back to 0. Only OpenPage and Choose write it again: whoever leaves
            // without reading a page starts at the first topic next time.
            IsFromTitle = !Bridge.Instance.IsContainPrefab(EPrefab.Menu00_TOP);
            (m_Selected, ScreenSession.Current.HelpTopic) = (ScreenSession.Current.HelpTopic, 0);
            var names = new Info.Help().HelpNameList;
            CreateLayout<UiElementsBase>(map, "help/select_BTN/select_data", names.Count, (cell, i) =>
            {
                var button = cell.GetUiButton("w306_button", i);
                button.SetText(names[i]);
                button.SetOnClickListener(OpenPage);
                topics.Add(button);
            });
            InputFocus.ButtonKeyConnectAll(topics, Columns, isBesideLoopOff: true);
            InputFocus.SetFocusAdd(Layer, topics, index =>
            {
                m_Selected = index;
                // Gets the pictures ready while the cursor rests on the topic, before its page is
                // opened.
                Info.Help.HelpImagePrepare(index);
                Mark();
            });
            InputFocus.Instance!.FocusSet(topics[m_Selected]);
            Mark();
        }

        /// <summary>Only keys and pad need a cursor; it may be on the tabs.</summary>
        public void Mark()
        {
            var isShown = Driver.KeyInputFlag && !IsCursorOnTabs;
            foreach (var topic in topics)
                topic.SetCursor(isShown && topic.Id == m_Selected);
        }

        /// <summary>The page of this topic is being read.</summary>
        public void Choose(int topic)
        {
            // Called while the page lies on top, so the session must be written here too;
            // otherwise help would reopen at the topic that was clicked first.
            ScreenSession.Current.HelpTopic = m_Selected = topic;
            InputFocus.ISelectableListSet(Layer, topics[topic]);
            Mark();
        }

        void OpenPage(int index)
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            LeaveTabs();
            ScreenSession.Current.HelpTopic = index;
            Bridge.Instance.RoREZSleepPrefab(EPrefab.MenuSystemTab);
            Bridge.Instance.RoREZSleepPrefab(EPrefab.HelpBase);
            // The page finds this view again at its own layer minus 2, so both numbers must change
            // together.
            Bridge.Instance.RoREZAdd(EPrefab.HelpInfo, Layer + 2, index);
        }

        public override void Run()
        {
            // A change between keys and another input shows or hides the cursor without any focus
            // moving, so it is marked anew here.
            if (Driver.isKeyInputFlagChange)
                Mark();
            foreach (var topic in topics)
                topic.Run();
        }
    }

    public sealed class HelpBase_Controller : ScreenController<HelpBase_View>
    {
        protected override void Setup()
        {
            InputFocus.Instance!.SetTabChageData(Layer, Bridge.Instance.GetLayerTabMax(Layer + 1), null, false);
            InputFocus.Instance.SetCursorActiveAction(Layer, _ => m_View.Mark());
            m_View.Mark();
            if (!m_View.IsFromTitle)
                Bridge.Menu.PanelMissionCounterAdd(1, 1);
        }

        protected override void Back()
        {
            // Opened from the title, help closes itself; otherwise it leaves together with the
            // tabs.
            if (m_View.IsFromTitle)
            {
                m_Phase = EPhase.Exit;
                Common.CloseOverTitle(Layer);
            }
            else
                LeaveWithTabs();
        }
    }
}
