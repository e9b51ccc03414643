using System.Numerics;
using System.Runtime.CompilerServices;
using RoREZ.Btl07_Result01;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;
using static RoREZ.Info.Item;

namespace RoREZ.Btl07_Result01
{
    /// <summary>A thing that the party has got, and how many.</summary>
    public sealed class DropItemInfo : UiElementsBase
    {
        /// <summary>Instead of an amount: it is not counted.</summary>
        const int Uncounted = -1;

        /// <summary>Of a thing that is no money.</summary>
        const int Most = 99;

        UiImage icon = null!;
        UiText name = null!;
        SceneObject times = null!;
        UiStringNumber number = null!;

        protected override void OtherInit()
        {
            (icon, name, times) = (GetImage("item_icon"), GetText("TEXT1"), GetObj("TEXT2"));
            number = new UiStringNumber(Mapper, "number_TEXT1");
            number.SetSpacing(0);
        }

        public void SetItem(Info.Item items, HaveItem? item)
        {
            Root.Active = item != null;
            if (item == null)
                return;
            UiPattern.Show(icon, items.GetIcon(item.ItemId));
            name.Text = items.GetName(item);
            var amount = items.IsWeapon(item.ItemId) || items.IsArmor(item.ItemId) ? 1 : item.Amount;
            times.Active = amount is not Uncounted and <= Most; // money needs the room
            number.SetNumber(amount, dis: amount == Uncounted);
        }
    }

    /// <summary>A line of two things.</summary>
    public sealed class DropItemListInfo : UiElementsBaseList
    {
        public const int LINE_X_MAX = 2;

        readonly DropItemInfo[] cells = new DropItemInfo[LINE_X_MAX];

        protected override void OtherInit()
            => (cells[0], cells[1]) = (Mapper.GetElement<DropItemInfo>("get_item_L"), Mapper.GetElement<DropItemInfo>("get_item_R"));

        public void Show(Info.Item items, List<HaveItem> got, int line)
        {
            for (var side = 0; side < LINE_X_MAX; side++)
                cells[side].SetItem(items, line * LINE_X_MAX + side is var place && place < got.Count ? got[place] : null);
        }
    }
}

namespace RoREZ
{
    /// <summary>
    /// Things that the party has just got. The phase is their number; the parameters are the number of their categories and the kind of
    /// list. After a battle the core hears the keys, and this screen only reports its buttons.
    /// </summary>
    public sealed class Btl07_Result01_View : ScreenView
    {
        const int LINE_MAX_Y = 8, AnswerDetails = 1, AnswerEnd = 2;
        const float END_TIME = 0.5f;

        readonly Info.Item items = new();
        UiScrollListV<DropItemListInfo> list = null!;
        UiRect frame = null!;
        int categories;
        float time;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Btl07_Result01", static () => new Btl07_Result01_View(), static () => new Btl07_Result01_Controller(),
                static () => [.. new[] { 3, 40 }.Select(static things => new ScreenOpening(things, 1, (int)EItemType.BattleDropItem)
                {
                    Layer = 4,
                    Prepare = core => Examples.ExampleParty.Find(core, things),
                })]);

        EItemType Kind => (EItemType)Bridge.Instance.GetParam(Layer, 1);

        public bool IsAfterBattle => Kind == EItemType.BattleDropItem;

        /// <summary>A mission's reward, not the farm's.</summary>
        public bool IsOfMission => Kind == EItemType.MenuTrophyItem;

        /// <summary>Where the screen lies that has given the things. Missions have their tabs in between.</summary>
        public int Giver => Layer - (IsOfMission ? 2 : 1);

        protected override void Initialize(UiMapper map)
        {
            const float Left = 28, Top = 214, Lowest = 336, Highest = 24;
            UiPattern.LoadTexture(UiPattern.Icons);
            categories = Bridge.Instance.GetParam(Layer, 0);
            var got = items.GetHaveList(Kind);
            var lines = (got.Count + DropItemListInfo.LINE_X_MAX - 1) / DropItemListInfo.LINE_X_MAX;
            frame = map.Get<UiRect>("get_list");
            var row = map.GetElement<DropItemListInfo>("list/select/item_list");
            var spare = LINE_MAX_Y - Math.Clamp(lines, 1, LINE_MAX_Y);
            frame.SetSize(null, frame.Height - spare * row.Root.Get<UiRect>()!.Height);
            if (lines <= LINE_MAX_Y)
                LeaveBarOut(map.Get<UiRect>("DataList"));
            list = new UiScrollListV<DropItemListInfo>(map, row, row.Root, lines, -1);
            list.SetScrollNoSelected(true);
            list.Make(lines, 0, (line, i) => line.Show(items, got, i));
            MakeButton(map);
            map.Get<UiImage>("DataList").IsHitTarget = lines > LINE_MAX_Y; // a click leads on wherever it is, unless there is something to scroll
            if (IsAfterBattle)
            {
                map.Get<UiImage>("Shadow").Color = Color.Clear; // what else was won goes on to be read
                // Below that, and above the signs of new levels
                (frame.AnchorMin, frame.AnchorMax, frame.Pivot, frame.AnchoredPosition) = (new(0, 1), new(0, 1), new(0.5f, 1), new(Left + frame.Width / 2, -Math.Clamp(Lowest - frame.Height, Highest, Top)));
            }
            else // no heroes stand there
                (frame.AnchorMin, frame.AnchorMax, frame.Pivot, frame.AnchoredPosition) = (new(0.5f), new(0.5f), new(0.5f), default);
            UtilityUI.TapBackShadowInit(map, TapBeside);
            frame.LocalScale = default;
        }

        void LeaveBarOut(UiRect rows)
        {
            frame.SetSize(frame.Width + rows.OffsetMax.X, null);
            rows.OffsetMax = default;
        }

        void MakeButton(UiMapper map)
        {
            var details = new UiButton(map.Get("details"), 0);
            details.SetInteractable(categories > 0, isCursor: false);
            details.SetOnClickListener(_ => ShowDetails());
            InputFocus.SetFocusAdd(Layer, list, list.ScrollRect.Object, static () => { }, isScrollV: true);
            InputFocus.Instance!.FocusSet(list);
            InputFocus.SetSpecialKeyActionY(ShowDetails, Layer);
            KeySign.Put(details.Root, PadButton.North);
        }

        void TapBeside()
        {
            if (!Driver.m_isNextSelect)
                return;
            Driver.m_isNextSelect = false;
            if (IsAfterBattle)
                Bridge.Menu.SyousaiSel = AnswerEnd;
            else
                Bridge.Instance.SendCommand(ECommand.Back, Layer);
        }

        /// <summary>What the things are: the bag's lists, with these alone.</summary>
        void ShowDetails()
        {
            if (DisableButton || categories == 0)
                return;
            if (IsAfterBattle)
            {
                Bridge.Menu.SyousaiSel = AnswerDetails;
                return;
            }
            Bridge.Sound.PlaySeOK();
            var bridge = Bridge.Instance;
            for (var layer = Giver; layer <= Layer; layer++)
                bridge.RoREZSleep(layer);
            if (!IsOfMission)
                Bridge.Menu.IsBackMenuWakuHide = false;
            Utility.Item.OpenDetails(items.GetItemCategoryTbl(), categories, Layer + 1, ECall.HatakeDetail, IsOfMission ? EItemView.DropTrophy : EItemView.DropHatake);
        }

        public override void Run()
        {
            list.Run();
            if (time >= END_TIME)
                return;
            time = Math.Min(time + (float)Runtime.Current.Clock.FrameSeconds, END_TIME);
            frame.LocalScale = new Vector2(time >= END_TIME ? 1 : 1 - MathF.Pow(2, -10 * time / END_TIME));
        }

        public override void DestroyBegin() => list.DestroyList();
    }

    public sealed class Btl07_Result01_Controller : ScreenController<Btl07_Result01_View>
    {
        protected override bool WatchesBack => !m_View.IsAfterBattle && base.WatchesBack;

        /// <summary>After a battle the core draws its own key.</summary>
        protected override void Initialize()
        {
            if (Bridge.Instance.GetParam(Layer, 1) != (int)EItemType.BattleDropItem)
                base.Initialize();
        }

        /// <summary>There is nothing to choose: with keys, confirming leaves as well.</summary>
        protected override void Step()
        {
            base.Step();
            if (WatchesBack && Driver.KeyInputFlag && Bridge.KeyInput.IsDown(Bridge.KeyInput.EKey.Submit))
                Back();
        }

        protected override void Back()
        {
            const int HeldFrames = 3;
            m_Phase = EPhase.Exit;
            Bridge.Sound.PlaySe(ESound.Cancel);
            Bridge.Instance.SetNotFlipWait(HeldFrames, End);
        }

        void End()
        {
            var (bridge, layer, giver) = (Bridge.Instance, Layer, m_View.Giver);
            bridge.RoREZEndLayer(layer, action: () =>
            {
                for (var below = giver; below < layer; below++)
                {
                    bridge.SetInteractable(below, true);
                    InputFocus.SetSpecialKeyDisable(below, false);
                }
            });
        }
    }
}
