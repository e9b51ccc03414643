using System.Runtime.CompilerServices;
using quest_inf;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu08_Quest;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu08_Quest
{
    /// <summary>A quest in the list: its name, how far it is, and a mark where somebody waits with the reward.</summary>
    public sealed class QuestElements : UiElementsBaseList
    {
        UiButtonList button = null!;
        SceneObject news = null!, none = null!, half = null!, full = null!;

        protected override void OtherInit()
        {
            button = new UiButtonList(GetObj("quest_button"), 0);
            news = GetObj("info_icon/info_icon");
            (none, half, full) = (GetObj("progress_icon/none"), GetObj("progress_icon/half"), GetObj("progress_icon/full"));
            Cursor = button.Cursor;
        }

        /// <param name="isSide">People reward it: a reached goal is only half of it.</param>
        public void Show(QuestDat quest, Sprite? icon, bool isSide, bool hasNews)
        {
            button.SetText(quest.quest_text!);
            UiPattern.Show(button.IconImg!, icon);
            button.SetGrayDown(!quest.open);
            half.Active = isSide && quest.quest_status == QesutTab.LIST_STATUS_CLEAR;
            full.Active = quest.quest_status == QesutTab.LIST_STATUS_END || (!isSide && quest.quest_status == QesutTab.LIST_STATUS_CLEAR);
            none.Active = !half.Active && !full.Active;
            news.Active = hasNews;
        }

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            button.SetSelected(selected);
        }
    }
}

namespace RoREZ
{
    /// <summary>
    /// The quest book: the story (phase 0), or what people ask for (1). The panel beside the list tells where to go and what to do, and
    /// brings the party to whoever asks, or hands the reward over.
    /// </summary>
    public sealed class Menu08_Quest_View : ListScreenView<QuestElements>
    {
        const int Pages = 3;

        readonly Info.Mission info = new();
        List<QuestDat> quests = [];
        Sprite? icon;
        QuestInfo panel = null!;
        SceneObject over = null!;
        UiGroup story = null!, side = null!;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu08_Quest", static () => new Menu08_Quest_View(), static () => new Menu08_Quest_Controller(),
                static () => [.. new[] { 0, 1 }.Select(static tab => new ScreenOpening(tab)
                {
                    Layer = 2,
                    Prepare = Examples.ExampleParty.TakeQuests,
                    With = [new(EPrefab.Menu_ComTab, (int)EComTab.Quest) { Layer = 3 }, new(EPrefab.Menu_Base) { Layer = 4 }],
                })]);

        /// <summary>The party is on its way to somebody; the core ends all screens.</summary>
        public bool IsLeaving { get; private set; }

        int Mode => Bridge.Instance.GetPhase(Layer);

        bool IsStory => Mode == QesutTab.STORY;

        string NotTaken => IsStory ? "このストーリーはまだ受注していません。" : "このクエストはまだ受注していません。";

        public override int ItemMax => quests.Count;

        QuestDat Chosen => quests[m_Selected];

        /// <summary>Nothing is left to do of the chosen one.</summary>
        bool IsOver => Chosen.quest_status == QesutTab.LIST_STATUS_END || (IsStory && Chosen.quest_status == QesutTab.LIST_STATUS_CLEAR);

        protected override void Initialize(UiMapper map)
        {
            UiPattern.LoadTexture(UiPattern.Icons);
            UtilityUI.SetTitleText(map, Bridge.Quest.GetTitle(Mode));
            quests = Bridge.Quest.GetInfo(Mode, true);
            icon = info.GetQuestIconList()[Mode];
            panel = map.GetElement<QuestInfo>("quest_txt_waku");
            panel.SetEmptyText(NotTaken);
            over = map.Get("quest_txt_waku/over");
            (story, side) = (map.Get<UiGroup>("quest_txt_waku/story_naiyou"), map.Get<UiGroup>("quest_txt_waku/sub_quest_naiyou"));
            panel.SetOnClickListener(_ => Act());
            var history = map.GetElement<UiSoftButton>("soft_L_sc_button");
            history.SetOnClickAction(ShowHistory);
            history.SetSpecialKeyX(Layer);
            InputFocus.SetSpecialKeyActionY(() =>
            {
                if (!IsStory && Chosen.quest_status is not (QesutTab.LIST_STATUS_CLOSE or QesutTab.LIST_STATUS_END))
                    Act();
            }, Layer);
            FindList(map, "quest_BTN");
            var start = IsStory ? quests.FindIndex(static quest => quest.quest_status == QesutTab.LIST_STATUS_PLAY) : 0; // without one to go on with, none is selected
            ShowList(start, Common.CalcScrollPos(start, m_UiScrollListV.ItemInView, ItemMax));
        }

        protected override void ShowRow(QuestElements row, int index)
        {
            var quest = quests[index];
            row.Show(quest, icon, !IsStory, !IsStory && quest.quest_status == QesutTab.LIST_STATUS_CLEAR && !info.IsWarpLockQuest(quest.quest_no));
        }

        protected override void ShowSelected()
        {
            panel.SetQuestInfoActive(IsStory);
            if (m_Selected < 0)
            {
                panel.SetDescriptionEmpty(true);
                panel.SetEmptyActive(false);
                return;
            }
            panel.SetDescriptionEmpty(!Chosen.open);
            // What there was to do stays to be read, but no longer reads as a task
            over.Active = IsOver;
            story.Alpha = side.Alpha = IsOver ? 0.55f : 1;
            if (!Chosen.open)
                return;
            panel.SetQuestNoText(Chosen.quest_no_text!);
            panel.SetQuestName(Chosen.quest_name!);
            if (IsStory)
            {
                panel.SetQuestSetumei(Chosen.quest_setumei!, Chosen.colorChg);
                panel.SetQuestPlace(Chosen.quest_place_name!);
                panel.SetQuestMokuteki(Chosen.quest_req_name!);
                return;
            }
            panel.SetQuestSetumeiSub(Chosen.quest_setumei!);
            panel.SetSubQuestHousyuu3Sub(Chosen.quest_other_text!);
            panel.SetSubQuestToubatuCountSub(Chosen.quest_cnt_text!);
            panel.SetButtonActive(Chosen.quest_status is QesutTab.LIST_STATUS_PLAY or QesutTab.LIST_STATUS_CLEAR);
            panel.SetButtonText(Chosen.quest_status == QesutTab.LIST_STATUS_CLEAR ? "報酬を受け取る" : "依頼人の下へ移動");
        }

        protected override void Decide() => Act();

        void Act()
        {
            if (DisableButton || IsLeaving || (IsStory && Chosen.open))
                return;
            Bridge.Sound.PlaySeOK();
            switch (Chosen.quest_status)
            {
                case QesutTab.LIST_STATUS_CLOSE:
                    Tell(IsStory ? NotTaken : "このクエストはまだ公開されていません。");
                    break;
                case QesutTab.LIST_STATUS_END:
                    Tell("既に報酬を受け取っています。");
                    break;
                case QesutTab.LIST_STATUS_CLEAR:
                    Ask("報酬を受け取りますか？", ReceiveReward);
                    break;
                case QesutTab.LIST_STATUS_PLAY when !Bridge.Menu.IsMapWarpUse:
                    Tell("現在、一時的に移動機能が禁止されています。");
                    break;
                case QesutTab.LIST_STATUS_PLAY when info.IsWarpLockQuest(Chosen.quest_no):
                    Tell("現在、一部の依頼人の下へ移動する機能は利用できません。\nストーリーを暫く進めると再度利用できるようになります。");
                    break;
                case QesutTab.LIST_STATUS_PLAY:
                    Ask("依頼人の下へ移動しますか？", GoToClient);
                    break;
            }
        }

        void Tell(string text) => Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Layer, text);

        static void Ask(string text, Action yes) => Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, text, yes, ["はい", "いいえ"]);

        void GoToClient()
        {
            const int ToClient = 1, NoFloor = -1;
            IsLeaving = true;
            Bridge.SetGuiCommandParam(0, Chosen.quest_no);
            Bridge.SetGuiCommandParam(1, ToClient);
            Bridge.SetGuiCommandParam(2, NoFloor);
            Bridge.GuiCommand = Glb.GCOM.GUICOM_MAPWORP_INI;
            SetPagesInteractable(false);
        }

        void SetPagesInteractable(bool interactable)
        {
            for (var page = 0; page < Pages; page++)
                Bridge.Instance.SetInteractable(Layer + page, interactable);
        }

        // The reward: the core hands it over, and the bag's lists show it

        void ReceiveReward()
        {
            var got = Bridge.Quest.GetSubReward(m_Selected, Mode, all: false);
            if (got.Count == 0)
            {
                Tell("所持できない報酬がありました。");
                return;
            }
            quests = Bridge.Quest.GetInfo(Mode, true);
            ShowList(m_Selected, Top);
            if (!Bridge.Menu.IsNewNotice(5))
                Bridge.Instance.SendCommand(ECommand.TabInfoDisable, Layer + 1, [Mode]);
            ShowReward([.. got.Select(static reward => reward.itemId)]);
        }

        void ShowReward(int[] things)
        {
            var (bridge, list) = (Bridge.Instance, Layer + Pages);
            Tab.SetTabNo(0);
            var tab = Setting.GeneratePrefabTabFromItem(things, things.Length, -1, -1);
            ScreenSession.Current.MadeTabsAreOfShop = false;
            bridge.RoREZStack(EPrefab.Menu_ComTab, list + 1, (int)ECall.HatakeDetail);
            bridge.RoREZAdd(Utility.Item.GetTabPrefab(tab), list, (int)ECall.QuestReward, [(int)tab]);
            for (var page = 0; page < Pages; page++)
                bridge.RoREZSleep(Layer + page);
        }

        // What was said

        void ShowHistory()
        {
            if (DisableButton || IsLeaving)
                return;
            Bridge.Sound.PlaySeOK();
            SetPagesInteractable(false);
            Bridge.Instance.FadeSpeed = Driver.FadeSpd;
            Bridge.Instance.RoREZAdd(EPrefab.Menu08_Rireki, Layer + Pages, 1, ETransition.FadeLayer);
        }

        public override void Run()
        {
            base.Run();
            InputFocus.SetSpecialKeyDisable(Layer, Bridge.Instance.ChkLayer(Layer + Pages));
        }
    }

    public sealed class Menu08_Quest_Controller : ScreenController<Menu08_Quest_View>
    {
        protected override void RecieveCommand(int command, int[] param)
        {
            if (m_View.IsLeaving || Bridge.Instance.IsContainPrefab(EPrefab.Menu08_Rireki))
                return;
            if (command == (int)ECommand.TabSelect)
                Utility.Item.SelectTab(Layer, Tab.GetType(EComTab.Quest, param[0]), param[0], null);
            else
                base.RecieveCommand(command, param);
        }
    }
}
