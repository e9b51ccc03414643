using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Utility
{
    public sealed partial class ScreenSession
    {
        internal string DrawnTab = "";
        internal bool IsDrawnTabSelected;
    }
}

namespace RoREZ
{
    /// <summary>
    /// The column of tabs on the layer above a list. The phase with which it is opened tells which tabs (<see cref="EComTab"/>), or
    /// what the screens are for (<see cref="ECall"/>). Bars with other tabs derive from it, set <see cref="TabName"/> and its
    /// neighbours, and then call the base's Initialize.
    /// </summary>
    public class Menu_ComTab_View : ViewBase
    {
        const string Faces = "set_013";
        const int FirstFace = 12;

        /// <summary>Captions by tab. Its length is the number of tabs, unless it is empty.</summary>
        protected string[] TabName = [];

        /// <summary>Pictures by tab.</summary>
        protected Sprite?[] TabSprite = [];

        /// <summary>Tabs with news at the beginning.</summary>
        protected bool[] InfoIconActive = [];

        /// <summary>-1: that of the template.</summary>
        protected int FontSize = -1;

        /// <summary>None: that of the template.</summary>
        protected TextAlignment? FontAlignment;

        readonly List<UiTab> m_TabList = [];
        readonly Info.Char m_InfoChar = new(Info.Char.Now, -1, false);
        readonly Info.Skill m_InfoSkill = new();
        readonly Info.System m_InfoSystem = new();

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu_ComTab", static () => new Menu_ComTab_View(), static () => new Menu_ComTab_Controller(),
                static () =>
                [
                    new((int)EComTab.ItemMenu) { Layer = 3, With = [new(EPrefab.Menu_Base) { Layer = 4 }] },
                    new((int)EComTab.StatusChar) { Layer = 3, With = [new(EPrefab.Menu_Base, 2) { Layer = 4 }] },
                    new((int)EComTab.SkillMenu) { Layer = 3 },
                ]);

        public EComTab TabMode { get; private set; } = EComTab.None;

        public ECall Call { get; private set; }

        /// <summary>The back key ends all screens from here.</summary>
        public bool IsMenuEndBackBtn { get; private set; }

        public IReadOnlyList<UiTab> TabList => m_TabList;

        public int TabMax => m_TabList.Count;

        public UiTab? GetTab(int index) => (uint)index < (uint)TabMax ? m_TabList[index] : null;

        protected override void Initialize(UiMapper map)
        {
            TabMode = Tab.Int2ComTab(Bridge.Instance.GetPhase(Layer), out var call);
            Call = call;
            TabMode = call switch
            {
                ECall.GatyaResultList => EComTab.ItemGatya,
                ECall.CustomDetail => EComTab.CustomMain,
                ECall.DropDetail => EComTab.DropDetail,
                ECall.BattleItem => EComTab.ItemBattle,
                ECall.HatakeDetail => EComTab.HatakeDetail,
                _ => TabMode,
            };
            IsMenuEndBackBtn = call == ECall.DropDetail;
            var isFace = TabMode == EComTab.StatusChar;
            map.Get("menu_tab_BTN").Active = !isFace;
            map.Get("soubi_tab_kao_BTN").Active = isFace;
            var count = TabName.Length > 0 ? TabName.Length : GetTabMax(TabMode);
            CreateLayout<UiTab>(map, isFace ? "soubi_tab_kao_button" : "menu_tab_button", count, (tab, i) =>
            {
                tab.SetId(i);
                tab.SetTabMax(count);
                if (isFace)
                    ShowMember(tab, m_InfoChar.GetPartyMemberInfo(i));
                else
                    Show(tab, i);
                tab.ShowIconInfo(i < InfoIconActive.Length ? InfoIconActive[i] : TabMode == EComTab.Quest && i == 1 && Bridge.Menu.IsNewNotice(5));
                m_TabList.Add(tab);
            });
            Bridge.Instance.SetLayerTabMax(Layer, count);
        }

        public int GetTabMax(EComTab mode) => mode switch
        {
            EComTab.CustomMan => 6,
            EComTab.CustomStr => 5,
            >= EComTab.CustomArmMan and <= EComTab.CustomArmFav => 1,
            EComTab.StatusChar => m_InfoChar.MemberMax,
            _ => Tab.GetMax(mode),
        };

        static void ShowMember(UiTab tab, Info.Char.CharInfo member)
        {
            UiPattern.LoadTexture(Faces);
            tab.SetKao(UiPattern.GetSprite(Faces, FirstFace + member.ChrNo));
            tab.SetText(member.Name);
        }

        void Show(UiTab tab, int index)
        {
            var type = Tab.GetType(TabMode, index);
            var picture = index < TabSprite.Length ? TabSprite[index] : IconOf(type, index);
            var caption = index < TabName.Length ? TabName[index] : IsPictureOnly ? "" : Tab.GetText(type)?[Bridge.IsJapan ? 0 : 1] ?? "";
            tab.SetIcon(picture);
            tab.SetText(caption);
            tab.CenterPart(picture != null, caption.Length > 0);
            if (FontSize > 0)
                tab.SetFontSize(FontSize);
            if (FontAlignment is { } alignment)
                tab.SetFontAlignment(alignment);
        }

        bool IsPictureOnly => TabMode is >= EComTab.SkillMenu and <= EComTab.MSAllBattle;

        Sprite? IconOf(ETabType type, int index) => TabMode switch
        {
            EComTab.SkillMenu or EComTab.MSAllBattle => m_InfoSkill.GetTabIcon(Tab.GetSkillIconIndex(type)),
            EComTab.MagicMenu => m_InfoSkill.GetTabIcon(index + 1),
            EComTab.SkillBattle or EComTab.MagicBattle => m_InfoSkill.GetTabIcon(index),
            _ => m_InfoSystem.GetETabIcon(type),
        };

        public void SetTabActive(bool active)
        {
            foreach (var tab in m_TabList)
                tab.SetCursor(active);
        }

        public void SetInfoIconActive(int index, bool active) => GetTab(index)?.ShowIconInfo(active);

        public void Run()
        {
            if (!Driver.IsInteractable(Layer))
                return;
            foreach (var tab in m_TabList)
                tab.Run();
        }
    }

    /// <summary>Marks the chosen tab and tells the screen below which one it is.</summary>
    public class Menu_ComTab_Controller : ControllerBase
    {
        /// <summary>The chosen tab; from the first picture on it is lit. A derived bar may begin with another than the first.</summary>
        protected int SetTabIdx
        {
            get;
            set
            {
                field = value;
                Light(value);
            }
        }

        void Light(int index)
        {
            foreach (var tab in Object.Get<Menu_ComTab_View>()!.TabList)
                tab.SetChosen(tab.Id == index);
        }

        /// <summary>Hears the tab that was chosen.</summary>
        protected Action<int>? ActionSelect;

        /// <summary>The screen below hears of it, too.</summary>
        protected bool IsSendCommand = true;

        bool isSetUp, hasEnded;

        protected Menu_ComTab_View View => (Menu_ComTab_View)ViewBase!;

        /// <summary>With these the opener has placed the list itself.</summary>
        bool IsListThere => View.Call is ECall.None or ECall.ShopBuyItem or ECall.ShopSellItem or ECall.GatyaResultList or ECall.DropDetail
            or ECall.BattleItem or ECall.HatakeDetail;

        protected override void Initialize()
        {
            Tab.InitStoredInfoAll();
            SetTabIdx = 0;
            if (Object.Get<Menu_ComTab_View>()!.TabMode == EComTab.StatusChar)
                Light(Bridge.Instance.GetPhase(Layer - 1)); // with whom the gear below begins, which tells it only in the next step
        }

        protected override void Setup()
        {
            Tab.SetTabNo(SetTabIdx);
            SetTabCursor(SetTabIdx, isForce: true);
            foreach (var tab in View.TabList)
                tab.SetOnClickAction(index => DecidedTab(index, isCursorMove: false));
            if (View.IsMenuEndBackBtn && View.Call != ECall.DropDetail)
                Bridge.BackBtn.Init();
            isSetUp = true;
            CommandRun(); // the list may have put the cursor of the keys here already: its arrow would go for a moment
            if (IsListThere)
                return;
            Tab.SetTabNo(0);
            Item.SelectTab(Layer - 1, Tab.Int2TabType(0), (int)View.Call, null);
        }

        protected override void Run()
        {
            View.Run();
            if (!View.IsMenuEndBackBtn || hasEnded || Bridge.Instance.ChkOverlapLayer(Layer + 1) || !Bridge.BackBtn.Run(true))
                return;
            hasEnded = true;
            Bridge.Sound.PlaySe(ESound.Cancel);
            Setting.InitPrefabTab();
            Bridge.Instance.RoREZEnd();
        }

        /// <summary>True when another tab is marked now. An effect of the menu keeps the tabs as they are.</summary>
        protected bool SetTabCursor(int index, bool isForce)
        {
            if (InputFocus.CTab.IsLock || (index == SetTabIdx && !isForce))
                return false;
            var isChange = index != SetTabIdx;
            SetTabIdx = index;
            return isChange;
        }

        protected void DecidedTab(int index, bool isCursorMove)
        {
            if (!isSetUp || !SetTabCursor(index, isForce: false))
                return;
            if (isCursorMove)
                Bridge.Sound.PlaySeCur();
            else
                Bridge.Sound.PlaySeOK();
            ActionSelect?.Invoke(index);
            if (IsSendCommand)
                Bridge.Instance.SendCommand(ECommand.TabSelect, Layer - 1, [index, (int)View.TabMode]);
        }

        protected void AddTab(int add)
        {
            if (View.TabMax > 1)
                DecidedTab((SetTabIdx + add + View.TabMax) % View.TabMax, isCursorMove: true);
        }

        protected void SetSelectTabMode(bool isSelectMode)
        {
            if (InputFocus.CTab.IsLock)
                return;
            foreach (var tab in View.TabList)
                tab.SetSelectTabMode(isSelectMode);
        }

        protected override void RecieveCommand(int command, int[] param)
        {
            switch ((ECommand)command)
            {
                case ECommand.TabSelect:
                    SetTabCursor(param[0], isForce: false);
                    if (param is [_, not 0, ..])
                        for (var i = 0; i < View.TabMax; i++)
                            View.TabList[i].SetSelected(i == SetTabIdx);
                    break;
                case ECommand.TabActive:
                    View.SetTabActive(param[0] != 0);
                    break;
                case ECommand.TabInfoEnable or ECommand.TabInfoDisable:
                    View.SetInfoIconActive(param[0], command == (int)ECommand.TabInfoEnable);
                    break;
                case ECommand.TabUtilityUpdate:
                    Tab.SetTabNo(SetTabIdx);
                    break;
                case ECommand.TabFocusSet:
                    InputFocus.SetFocusAdd(param[0], View.TabList, null);
                    InputFocus.Instance!.FocusSet(View.GetTab(SetTabIdx));
                    break;
                case ECommand.TabFocusDelete:
                    InputFocus.ISelectableListDelete(param[0]);
                    break;
                case ECommand.TabAdd:
                    AddTab(param[0]);
                    break;
                case ECommand.TabSelectMode:
                    SetSelectTabMode(param[0] != 0);
                    break;
            }
        }
    }

    /// <summary>The caption of the next bar with a single tab that does nothing.</summary>
    public static class MenuDrawOnlyTabData
    {
        public static void RoREZStack(string tabName, int layer, int phase, int[]? param = null, bool isSelected = false)
        {
            (ScreenSession.Current.DrawnTab, ScreenSession.Current.IsDrawnTabSelected) = (tabName, isSelected);
            Bridge.Instance.RoREZStack(EPrefab.Menu_ComTab, layer, phase, param, "Menu_DrawOnlyTab");
        }
    }

    public sealed class Menu_DrawOnlyTab_View : Menu_ComTab_View
    {
        [ModuleInitializer]
        internal static new void Register()
            => ScreenRegistry.Add("Menu_DrawOnlyTab", static () => new Menu_DrawOnlyTab_View(), static () => new Menu_DrawOnlyTab_Controller());

        protected override void Initialize(UiMapper map)
        {
            TabName = [ScreenSession.Current.DrawnTab];
            base.Initialize(map);
            if (ScreenSession.Current.IsDrawnTabSelected)
                GetTab(0)!.SetCursorForce(true);
            (ScreenSession.Current.DrawnTab, ScreenSession.Current.IsDrawnTabSelected) = ("", false);
        }
    }

    public sealed class Menu_DrawOnlyTab_Controller : Menu_ComTab_Controller
    {
        protected override void Initialize()
        {
            base.Initialize();
            IsSendCommand = false;
        }
    }
}
