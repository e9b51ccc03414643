/*
 * Lists the features of the secret room, where the left button of a row sets a feature and the
 * right one buys levels. The state is the pair m_Selected and isLeft: which row, and which of its
 * buttons. Taps, keys and the pointer change that pair, and Selected either moves it or, when
 * called with the pair as it stands, uses the button. Rows hold no state of their own, so after a
 * change the view runs mark or refresh over the rows that exist at the time.
 */
using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu11_ShopHimitu;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu11_ShopHimitu
{
    /// <summary>A feature with two buttons: the left one sets how strong it is, the right one buys its next levels.</summary>
    public sealed class ItemElements : UiElementsBaseList2
    {
        HimituListName name = null!;
        HimituListLeftButton left = null!;
        HimituListRightButton right = null!;

        protected override void OtherInit()
        {
            (name, left, right) = (new HimituListName(Mapper), new HimituListLeftButton(Mapper), new HimituListRightButton(Mapper));
            (Button, Button2) = (left.himituBtnObj.Get<UiButtonPart>(), right.himituBtnObj.Get<UiButtonPart>());
            // The order counts: the view takes index 0 of this array for the left button when the
            // pointer is over a row.
            Buttons = [Button!, Button2!];
            (Cursor, Cursor2) = (new SelectableCursor(left.CursorActImg, null), new SelectableCursor(right.CursorActImg, null));
        }

        public UiButtonPart[] Buttons { get; private set; } = [];

        public void Show(Info.Shop shop, int feature)
        {
            var (level, most) = (shop.GetHimituLvNum(feature), shop.GetHimituLvMax(feature));
            name.SetName(shop.GetHimituName(feature));
            name.SetLvNum(level);
            name.SetLvMAx(most);
            left.SetName(shop.GetHimituOpenButtonText(feature));
            // A feature at level 0 isn't open yet, so there is nothing to set. The right button is
            // gray at the top level or when IsADPNumChk refuses, the same two cases in which Buy
            // answers with a message instead of the dialog.
            left.SetGrayDown(level == 0);
            right.SetName(shop.GetHimituStrButtonText(feature));
            right.SetGrayDown(level == most || !shop.IsADPNumChk(feature));
            right.SetIconActive(level < most);
        }

        public void SetSelected(bool isSelected, bool isLeft)
        {
            // The row as a whole is marked first, then at most one of its sides. In a row that
            // isn't selected both sides go dark, whatever isLeft says.
            base.SetSelected(isSelected);
            Mark(left, Cursor!, isSelected && isLeft);
            Mark(right, Cursor2!, isSelected && !isLeft);
        }

        static void Mark(HimituListSideButton button, SelectableCursor cursor, bool isSelected)
        {
            button.SetActive(isSelected);
            cursor.SetMode(isSelected ? ECursorMode.Select : ECursorMode.None);
        }

        public void Run()
        {
            Cursor!.Run(Driver.FrameCount);
            Cursor2!.Run(Driver.FrameCount);
        }
    }
}

namespace RoREZ
{
    /// <summary>Help with the whole game, bought in levels. Each row has two buttons.</summary>
    public sealed class Menu11_ShopHimitu_View : ScreenView
    {
        const int SetumeiLines = 3;

        /// <summary>The mode of the dialog that asks how many levels.</summary>
        const int BuysLevels = 3;

        readonly Info.Shop m_InfoShop = new();
        readonly Info.System m_InfoSystem = new();
        readonly UiText[] m_Setumei = new UiText[SetumeiLines];

        // Made once: rows come and go while the player scrolls.
        readonly Action<int> selectLeft, selectRight;
        readonly Action<ItemElements> mark, animate, refresh;

        UiScrollListV<ItemElements> m_UiScrollListV = null!;
        UiStringNumber m_KakinNum = null!;
        UiButton m_HelpButton = null!;

        public Menu11_ShopHimitu_View()
        {
            (selectLeft, selectRight) = (row => Press(row, left: true), row => Press(row, left: false));
            // Reads the selection when it is called, not when it is made, so the same delegate
            // stays right after each move.
            mark = row => row.SetSelected(row.Id == m_Selected, isLeft);
            animate = static row => row.Run();
            refresh = row => row.Show(m_InfoShop, row.Id);
        }

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu11_ShopHimitu", static () => new Menu11_ShopHimitu_View(), static () => new Menu11_ShopHimitu_Controller());

        /// <summary>The selected feature, and on which of its buttons the cursor is.</summary>
        public int m_Selected { get; private set; }

        public bool isLeft { get; private set; } = true;

        protected override void Initialize(UiMapper map)
        {
            UtilityUI.SetTitleText(map, "秘密のお部屋");
            for (var line = 0; line < SetumeiLines; line++)
                m_Setumei[line] = map.Get<UiText>($"himitunooheya/setumei_text/3lines/TEXT{line + 1}");
            m_KakinNum = new UiStringNumber(map, "KAKIN/number_TEXT1");
            m_HelpButton = new UiButton(map.Get("setumei_BTN/setumei_button"), 0);
            m_HelpButton.SetText("説 明");
            m_HelpButton.SetOnClickListener(_ => HelpButtonClick());
            // The help button has to exist by now, because MakeList puts the key sign on it.
            MakeList(map);
            ShowSetumei();
            SetKakin();
        }

        public override void Setup() => new WayBack([Layer], [EPrefab.Menu11_Shop]).For(Layer);

        void MakeList(UiMapper map)
        {
            var template = map.GetElement<ItemElements>("list/select/select_data");
            m_UiScrollListV = new UiScrollListV<ItemElements>(map, template, template.Root, m_InfoShop.GetHimituMax(), -1);
            m_UiScrollListV.SetFuncGetSelected(() => m_Selected);
            m_UiScrollListV.SetActionSelected(row => Selected(row, isLeft));
            // Left and right both mean the other side, since a row has just two buttons. The row
            // stays and the side flips, so Selected sees a change and doesn't use the button.
            m_UiScrollListV.SetActionLeftRight(row => Selected(row, !isLeft));
            // Pointing moves the side only and repaints the marks. It doesn't go through Selected,
            // so nothing is bought or set by hovering.
            m_UiScrollListV.SetActionPointedButton(static row => row.Buttons, button =>
            {
                isLeft = button == 0;
                m_UiScrollListV.InvokeCreatedObjects(mark);
            });
            // Called for a row when it is given a feature. The id comes first, because refresh and
            // mark read it to find out which feature the row stands for.
            m_UiScrollListV.Make(m_InfoShop.GetHimituMax(), 0, (row, feature) =>
            {
                row.SetId(feature);
                row.SetOnClickAction(selectLeft);
                row.SetOnClickAction2(selectRight);
                refresh(row);
                mark(row);
            });
            // The confirm action passes the current pair back to Selected, which takes it as the
            // second press and uses the button.
            InputFocus.SetFocusAdd(Layer, m_UiScrollListV, m_UiScrollListV.ScrollRect.Object, () => Selected(m_Selected, isLeft), isScrollV: true);
            InputFocus.SetSpecialKeyActionY(HelpButtonClick, Layer);
            KeySign.Put(m_HelpButton.Root, PadButton.North);
            InputFocus.Instance!.FocusSet(m_UiScrollListV);
        }

        void ShowSetumei()
        {
            var lines = m_InfoShop.GetHimituSetumei(m_Selected);
            // Lines left over from a longer text are cleared: with two lines, the third becomes
            // empty. Lines past the third aren't shown.
            for (var line = 0; line < SetumeiLines; line++)
                m_Setumei[line].Text = line < lines.Length ? lines[line] : "";
        }

        void SetKakin() => m_KakinNum.SetNumber(m_InfoSystem.KakinPoint);

        public override void Run()
        {
            m_UiScrollListV.Run();
            m_UiScrollListV.InvokeCreatedObjects(animate);
            // Read again in each frame, so the number follows a payment without being told of it.
            SetKakin();
            m_UiScrollListV.FollowView();
        }

        /// <summary>The first tap of a finger chooses a button, the next one uses it. A mouse has pointed at it before it clicks.</summary>
        void Press(int row, bool left)
        {
            // Without a finger, a press on another button calls Selected twice: the first call
            // moves the selection with its sound skipped, the second uses the button. With a
            // finger only the last call is made, so a tap elsewhere just moves the selection.
            if (!Runtime.Current.Input.IsFingerLeading && (row != m_Selected || left != isLeft))
            {
                Bridge.Sound.SetSeSkip();
                Selected(row, left);
                Bridge.Sound.ClearSeSkip();
            }
            Selected(row, left);
        }

        public void Selected(int index, bool left)
        {
            if (DisableButton)
                return;
            // Both parts must match. With row 2 left selected, a press on row 2 right only moves
            // the cursor, and the next one there buys.
            if (index == m_Selected && left == isLeft)
            {
                Bridge.Sound.PlaySeOK();
                if (isLeft)
                    ChangeSetting();
                else
                    Buy();
                return;
            }
            Bridge.Sound.PlaySe(ESound.Select);
            (m_Selected, isLeft) = (index, left);
            // The selection is stored before this, as both the text and the marks are drawn from
            // it.
            ShowSetumei();
            m_UiScrollListV.InvokeCreatedObjects(mark);
        }

        void ChangeSetting()
        {
            // The gray button can still be pressed, so the level is checked again here and the
            // player is told why nothing happens.
            if (m_InfoShop.GetHimituLvNum(m_Selected) == 0)
            {
                Tell("選択された項目はまだ解放されていません。");
                return;
            }
            m_InfoShop.SetHimituNum(m_Selected);
            m_UiScrollListV.InvokeCreatedObjects(refresh);
        }

        void Buy()
        {
            // The top level is checked before the stones, so a finished feature says that it is
            // finished even when the party has no stones left.
            if (m_InfoShop.GetHimituLvNum(m_Selected) == m_InfoShop.GetHimituLvMax(m_Selected))
                Tell("この項目は既に解放済みです。");
            else if (!m_InfoShop.IsADPNumChk(m_Selected))
                Tell("解放・強化するための契刻石がありません。");
            else
                Shop.DialogSelectQuantity(BuyLevels, "いくつ解放・強化しますか？", [BuysLevels, m_InfoShop.GetOpenMax(m_Selected), 0]);
        }

        void BuyLevels()
        {
            // The number chosen in the dialog is read from GetOpenNum. Rows are refreshed after
            // the purchase, since the new level and the smaller stock can change the gray of other
            // rows too.
            m_InfoShop.SetHimituOpen(m_Selected, m_InfoShop.GetOpenNum);
            m_UiScrollListV.InvokeCreatedObjects(refresh);
            SetKakin();
            Tell("項目を解放しました。");
        }

        static void Tell(string text) => Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, text);

        /// <summary>
        /// Reached from the button and from its key alike, so the check for disabled buttons sits
        /// here and covers both.
        /// </summary>
        void HelpButtonClick()
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            Bridge.Instance.RoREZSleep(Layer);
            Bridge.Instance.RoREZAdd(EPrefab.Menu11_ShopHimitu_Help, Layer + 1);
        }

        public override void DestroyBegin() => m_UiScrollListV.DestroyList();
    }

    public sealed class Menu11_ShopHimitu_Controller : ScreenController<Menu11_ShopHimitu_View>;
}
