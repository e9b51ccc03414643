/*
 * Registers and runs the world map screen: a list of places under headings, a picture of the map,
 * and travel to the chosen place. The view clamps the opening parameters to a level, builds one
 * Map from it, and keeps the marks of each list entry under the same index. List and picture share
 * m_Selected: a point on the picture is turned into a list index, and ShowSelected moves the
 * picture's cursor to the chosen entry. Decide refuses or asks, and a yes leads to Travel, which
 * sets the game's command and raises warpOK. The controller runs the view in each step and goes to
 * the busy phase when it sees that flag.
 */
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Game01_Walk;
using RoREZ.Info;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Game01_Walk
{
    /// <summary>What the screen is opened with.</summary>
    public static class Param
    {
        /// <summary>Places of the numbers: the country, and its tab.</summary>
        public const int WORLD = 0, TAB_IDX = 1;

        /// <summary>A country knows the levels of the world up to its own number: one tab each.</summary>
        public const int Worlds = 4;

        /// <summary>
        /// The country is held within 0 to 3 before one is added, so there is at least one tab and
        /// at most four: country 2 gives 3 tabs, 7 gives 4, -1 gives 1.
        /// </summary>
        public static int TabsOf(int world) => Math.Clamp(world, 0, Worlds - 1) + 1;

        /// <summary>
        /// Holds the tab that the layer was opened with within the tabs of its country: country 1
        /// with tab 3 gives level 1. The result lies in 0 to 3 whatever was passed.
        /// </summary>
        public static int LevelOf(int layer) => Math.Clamp(Bridge.Instance.GetParam(layer, TAB_IDX), 0, TabsOf(Bridge.Instance.GetParam(layer, WORLD)) - 1);
    }

    /// <summary>A place in the list, or the heading over some.</summary>
    public sealed class PlaceItem : UiElementsBaseList
    {
        UiButtonList button = null!;
        SceneObject place = null!, heading = null!, quest = null!, shop = null!, treasury = null!;
        UiImage next = null!, headingIcon = null!;
        UiText headingText = null!;

        protected override void OtherInit()
        {
            (place, heading) = (GetObj("sekaitizu_BTN"), GetObj("option_name"));
            button = new UiButtonList(GetObj("sekaitizu_button"), 0);
            (quest, shop, treasury) = (GetObj("sekaitizu_button/icon_quest"), GetObj("sekaitizu_button/icon_shop"), GetObj("sekaitizu_button/icon_tbox"));
            next = GetImage("sekaitizu_button/icon_mokuteki");
            (headingText, headingIcon) = (GetText("option_name/TEXT1"), GetImage("option_name/type1_icon"));
            Cursor = button.Cursor;
        }

        /// <summary>
        /// A row carries both looks, so this and ShowPlace each switch one part on and the other
        /// off. Leaving out either half would let both show when a row changes its kind.
        /// </summary>
        public void ShowHeading(string name, Sprite? icon)
        {
            (place.Active, heading.Active) = (false, true);
            headingText.Text = name;
            Parts.UiPattern.Show(headingIcon, icon);
        }

        public void ShowPlace(string name, Sprite? icon, bool isGrey)
        {
            (place.Active, heading.Active) = (true, false);
            button.SetText(name);
            button.SetIconImg(icon);
            button.SetGrayDown(isGrey);
        }

        public void SetMarks(bool isNext, bool hasQuest, bool hasShop, bool hasTreasury)
            => (next.Object.Active, quest.Active, shop.Active, treasury.Active) = (isNext, hasQuest, hasShop, hasTreasury);

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            button.SetSelected(selected);
        }

        /// <summary>Once a frame.</summary>
        public void Run(float goalAngle)
        {
            // Rows without the goal mark skip the turning; a mark that comes on gets its angle
            // with the next Run.
            if (next.Object.Active)
                next.Rect.Rotation = goalAngle;
        }
    }
}

namespace RoREZ
{
    /// <summary>The places where the party has been, with a map of the world. The chosen one can be travelled to.</summary>
    public sealed class Game01_Walk_View : ListScreenView<PlaceItem>
    {
        /// <summary>From this country the party reaches all others.</summary>
        const int EveryCountry = 3;

        /// <summary>What stands beside a place.</summary>
        readonly record struct Marks(bool IsNext, bool HasQuest, bool HasShop, bool HasTreasury);

        /// <summary>
        /// Made once, so that Run hands over the same delegate in each frame. It reads goalAngle
        /// when it is called, not when it is made.
        /// </summary>
        readonly Action<PlaceItem> animate;
        Map m_InfoMap = null!;
        UiElements MapElemnt = null!;
        /// <summary>
        /// Runs parallel to WorldPlaceList and is filled once in Initialize. Whatever reorders or
        /// refills that list must fill this again, or rows show the marks of other places.
        /// </summary>
        Marks[] marks = [];
        int m_Kaisou;
        float goalAngle;

        public Game01_Walk_View() => animate = row => row.Run(goalAngle);

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Game01_Walk", static () => new Game01_Walk_View(), static () => new Game01_Walk_Controller(),
                static () => [new() { Prepare = Examples.ExampleParty.Travel }]);

        public UiSoftButton WarpButton { get; private set; } = null!;

        /// <summary>The player has said yes: the game travels, and ends this screen on the way.</summary>
        public bool warpOK { get; private set; }

        public override int ItemMax => m_InfoMap.WorldPlaceMax;

        /// <summary>There is somewhere else to go.</summary>
        public bool CanTravel => !IsGuideAway && m_InfoMap.WorldPlaceList.Any(place => place is { MapId: >= 0, laston: false } && !m_InfoMap.IsWarpLock(place.MapId));

        /// <summary>None while the list is empty.</summary>
        public Map.PlaceInfo? SelectedPlace => ItemMax > 0 ? m_InfoMap.WorldPlaceList[m_Selected] : null;

        /// <summary>
        /// Headings sit in the same list as the places and differ by a MapId below zero, so list
        /// indexes count them too.
        /// </summary>
        bool IsHeading(int index) => m_InfoMap.WorldPlaceList[index].MapId < 0;

        /// <summary>Who knows the way to this level of the world is elsewhere.</summary>
        bool IsGuideAway => m_InfoMap.now_countryIndex is var country && country != EveryCountry && country != m_Kaisou;

        /// <summary>
        /// The order matters: the level is needed to make the Map, and the Map to work out the
        /// marks. Marks, picture and button must exist before ShowList, because ShowRow and
        /// ShowSelected use them.
        /// </summary>
        protected override void Initialize(UiMapper map)
        {
            UtilityUI.SetTitleText(map, "世界地図");
            m_Kaisou = Param.LevelOf(Layer);
            m_InfoMap = new Map(m_Kaisou);
            marks = [.. m_InfoMap.WorldPlaceList.Select(MarksOf)];
            MapElemnt = new UiElements(map);
            MapElemnt.CreateMapObject(m_InfoMap, m_Kaisou);
            MapElemnt.SettingSetumeiwaku(m_InfoMap);
            MapElemnt.Touch.Clicked = pixel => ChooseOnMap(MapElemnt.MeantAt(pixel));
            WarpButton = map.GetElement<UiSoftButton>("soft_L_sc_button");
            WarpButton.SetOnClickAction(() => Selected(m_Selected));
            WarpButton.SetSpecialKeyX(Layer);
            InputFocus.SetSpecialKeyActionStart(() => Bridge.Instance.SendCommand(ECommand.Back, Layer), Layer); // the key that has opened it

            FindList(map, "select_data");
            (map.Get<UiText>("empty_item_tex/TEXT1").Text, map.Get<UiText>("empty_item_tex/TEXT2").Text) = ("マップ上の地点に一度、入ることで", "地名のリストが表示されます。");
            m_UiScrollListV.SetEnableListSelected(index => !IsHeading(index));
            // FindIndex gives -1 when the list holds no place.
            m_UiScrollListV.SetGetTopListSelected(() => m_InfoMap.WorldPlaceList.FindIndex(static place => place.MapId >= 0));
            ShowList(selected: 1);
        }

        /// <summary>
        /// Headings and entries with IsTeniPoint get the default, with all four marks off. Another
        /// place counts as next when it is any one of the map's three destinations.
        /// </summary>
        Marks MarksOf(Map.PlaceInfo place)
            => place.MapId < 0 || place.IsTeniPoint
                ? default
                : new Marks(
                    place.MapId == m_InfoMap.get_next_dest || place.MapId == m_InfoMap.get_next_dest2 || place.MapId == m_InfoMap.get_next_dest3,
                    m_InfoMap.GetActiveWarpQuest(place.MapId).Count > 0, m_InfoMap.GetActiveWarpShop(place.MapId).Count > 0,
                    m_InfoMap.GetActiveWarpTreasury(place.MapId).Count > 0);

        protected override void ShowRow(PlaceItem row, int index)
        {
            var place = m_InfoMap.WorldPlaceList[index];
            // Grey follows IsGuideAway alone, so the places of a level turn grey together. A
            // single locked place keeps its usual look and is refused in Decide.
            if (IsHeading(index))
                row.ShowHeading(place.Name, Bridge.Sprite.GetSys00(m_InfoMap.ListIconTbl[place.Icon]));
            else
                row.ShowPlace(place.Name, Bridge.Sprite.GetSys00(place.PtnIdx), IsGuideAway);
            // Headings pass here as well: their default marks put out whatever the row showed
            // before.
            row.SetMarks(marks[index].IsNext, marks[index].HasQuest, marks[index].HasShop, marks[index].HasTreasury);
        }

        protected override void ShowSelected()
        {
            // With an empty list SelectedPlace is null, which does not match this pattern; the
            // code goes on and the button gets false.
            if (SelectedPlace is { MapId: < 0 })
            {
                // The list was dragged until only the heading was left at its edge: the place beside it is meant.
                Bridge.Sound.SetSeSkip();
                // With Top at 4, a heading at 4 leads to 5; a heading further down, say at 9,
                // leads to 8.
                Selected(m_Selected == Top ? m_Selected + 1 : m_Selected - 1);
                Bridge.Sound.ClearSeSkip();
                return;
            }
            MapElemnt.CursorSet(m_Selected);
            // These are the conditions that Decide tests again, so the button's colour and the
            // answer agree. Change both together.
            WarpButton.SetColor(SelectedPlace is { } place && !IsGuideAway && Bridge.Menu.IsMapWarpUse && !m_InfoMap.IsWarpLock(place.MapId));
        }

        /// <summary>A point on the picture is its place in the list: the mouse selects it, and a click does what it does there.</summary>
        void ChooseOnMap(int meant)
        {
            // UnknownGoal is tested first because it stands for no list entry. Any other value
            // below zero falls through and nothing happens.
            if (meant == UiElements.UnknownGoal)
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, NameOfGoal + "には、まだ行ったことがありません。");
            else if (meant >= 0)
            {
                BringIntoView(meant);
                Selected(meant);
            }
        }

        /// <summary>Without the door that a place is entered by.</summary>
        string NameOfGoal => m_InfoMap.NameOf(m_InfoMap.get_next_dest).Split(' ')[0];

        void FollowMouseOnMap()
        {
            // TakeMove is asked first, even while the layer cannot be used. The last test keeps a
            // mouse resting on the chosen place from selecting it again in each frame.
            if (MapElemnt.Touch.TakeMove() is not { } pixel || !Driver.IsInteractable(Layer) || MapElemnt.MeantAt(pixel) is not (>= 0 and var meant) || meant == m_Selected)
                return;
            Bridge.Sound.SetSeSkip();
            ChooseOnMap(meant);
            Bridge.Sound.ClearSeSkip();
        }

        void BringIntoView(int row)
        {
            var inView = m_UiScrollListV.ItemInView;
            // A row out of view is put near the middle: with 20 entries and 7 in view, row 12
            // gives a top of 9, row 1 gives 0 and row 19 gives 13. The inner Max keeps the upper
            // bound from falling below zero in a short list, where Clamp would throw.
            if (row < Top || row >= Top + inView)
                m_UiScrollListV.SnapScroll.SetIndex(Math.Clamp(row - inView / 2, 0, Math.Max(0, ItemMax - inView)), false);
        }

        protected override void Decide()
        {
            // Headings and an empty list end here, without sound or dialog.
            if (SelectedPlace is not { MapId: >= 0 } place)
                return;
            Bridge.Sound.PlaySeOK();
            // The first reason that applies is the one shown. The absent guide is named only for
            // levels 0 to 2; on level 3 the general message at the end takes over, unless map
            // travel as a whole is barred.
            var refusal = IsGuideAway && m_Kaisou < EveryCountry ? $"{Bridge.Instance.GetCharName(GuideTo(m_Kaisou))}が不在のため転移できません。"
                : !Bridge.Menu.IsMapWarpUse ? Bridge.Menu.GetMapWorpErrMsg
                : IsGuideAway || m_InfoMap.IsWarpLock(place.MapId) ? "現在このエリアへは移動できません。"
                : null;
            // The question's action holds on to the place it was asked about, so it does not read
            // m_Selected again.
            if (refusal != null)
                Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, refusal);
            else
                Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, place.Name + "へ移動しますか？", () => Travel(place.MapId), ["はい", "いいえ"]);
        }

        /// <summary>
        /// Gives a character number for GetCharName. Decide asks only for levels below
        /// EveryCountry, so the last case means level 2.
        /// </summary>
        static int GuideTo(int level) => level switch { 0 => 1, 1 => 3, _ => 4 };

        /// <summary>
        /// Only leaves the request: place and level go into the command's parameters before the
        /// command itself is set. Nothing here clears warpOK again.
        /// </summary>
        void Travel(int place)
        {
            warpOK = true;
            Bridge.SetGuiCommandParam(0, place);
            Bridge.SetGuiCommandParam(1, 0);
            Bridge.SetGuiCommandParam(2, m_Kaisou);
            Glb.Wk.gui_command = Glb.GCOM.GUICOM_MAPWORP_INI;
        }

        public override void Run()
        {
            base.Run();
            FollowMouseOnMap();
            MapElemnt.Animate(m_InfoMap);
            // Must come before the rows are animated, since their delegate reads this field;
            // otherwise the marks would lag a frame behind.
            goalAngle = UiElements.GoalAngle(m_InfoMap);
            m_UiScrollListV.InvokeCreatedObjects(animate);
        }
    }

    /// <summary>
    /// Drives the view and decides when the screen stops: Step ends normal running after a yes to
    /// travel, Back closes it.
    /// </summary>
    public sealed class Game01_Walk_Controller : ScreenController<Game01_Walk_View>
    {
        /// <summary>The tabs lie over it.</summary>
        protected override bool WatchesBack => !Bridge.Instance.ChkOverlapLayer(Layer + 1, EPrefab.Menu_Base);

        protected override void Initialize()
        {
            base.Initialize();
            Bridge.Instance.RoREZEndPrefab(EPrefab.Menu_Base);
        }

        /// <summary>Explains itself once, when it is of use.</summary>
        protected override void Opened()
        {
            if (m_View.CanTravel)
                Chart.ChartDrawChk(Layer, Chart.CHART_MAP_WARP, -1);
        }

        protected override void Step()
        {
            // The view runs before the flag is read, so a yes that arrives during this run takes
            // effect in the same step.
            m_View.Run();
            if (m_View.warpOK)
                m_Phase = EPhase.Busy; // until the game has covered the picture and ends all screens
        }

        protected override void Back()
        {
            // When GoesToTabs answers true, this press is used up and the list stays open.
            if (GoesToTabs(Layer))
                return;
            Bridge.Sound.PlaySe(ESound.Cancel);
            // Set before RoREZEnd starts the closing fade.
            Bridge.Instance.FadeSpeed = Driver.FadeSpdEnd;
            Bridge.Menu.SetBackFadeOut();
            Bridge.Menu.DeleteSoftKeyR();
            Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
            m_Phase = EPhase.Exit;
        }
    }
}
