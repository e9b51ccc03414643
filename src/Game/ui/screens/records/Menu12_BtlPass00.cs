using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu12_BtlPass00;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;
using static RoREZ.Info.BtlPass;

namespace RoREZ.Menu12_BtlPass00
{
    /// <summary>A level of the pass: its bead on the way, its free reward and its premium one.</summary>
    public sealed class PassLevel : UiElementsBaseList
    {
        /// <summary>A reward on its button.</summary>
        sealed class Gift(UiMapper map, int type)
        {
            readonly UiButtonList button = new(map.Root, type);
            readonly UiImage icon = map.Get<UiImage>("icon");
            readonly UiStringNumber count = new(map, "number_TEXT1");
            readonly SceneObject received = map.Get("bp_sumi_mark"), locked = map.Get("icon_nankin_on");

            public UiButtonPart Button => button.Button;

            public void Show(BtlPassData told, bool isLocked)
            {
                var isReached = told.isClear[type] || told.isEnd[type];
                UiPattern.Show(icon, told.ItemIcon[type]);
                button.SetText(told.ItemName[type]);
                count.SetNumber(told.ItemCount[type]);
                received.Active = told.isEnd[type];
                locked.Active = isLocked && !told.isEnd[type];
                button.SetGrayDown(!isReached || isLocked);
            }

            public void Mark(bool isChosen) => button.Cursor.SetMode(isChosen ? ECursorMode.Select : ECursorMode.None);

            public void Run() => button.Run();
        }

        readonly Gift[] gifts = new Gift[BPASS_TYPE_MAX];
        UiStringNumber level = null!;
        SceneObject ahead = null!, reached = null!;
        Action<int>? pressPremium;

        protected override void OtherInit()
        {
            gifts[BPASS_TYPE_FREE] = new(GetMapper("bp_free_BTN/bp_button"), BPASS_TYPE_FREE);
            gifts[BPASS_TYPE_PREMIUM] = new(GetMapper("bp_premium_BTN/bp_button"), BPASS_TYPE_PREMIUM);
            level = new UiStringNumber(Mapper, "LV/number_TEXT1");
            (ahead, reached) = (GetObj("LV/ahead"), GetObj("LV/reached"));
            Buttons = Array.ConvertAll(gifts, static gift => gift.Button);
            Buttons[BPASS_TYPE_PREMIUM].Clicked.Add(_ => pressPremium?.Invoke(Id));
        }

        public UiButtonPart[] Buttons { get; private set; } = [];

        /// <summary>Hears the row whose premium reward was pressed; the free one is the row's own button.</summary>
        public void SetOnPremiumAction(Action<int> action) => pressPremium = action;

        public void Show(BtlPassData told, int number, bool isReached, bool hasPremium)
        {
            level.SetNumber(number);
            (ahead.Active, reached.Active) = (!isReached, isReached);
            gifts[BPASS_TYPE_FREE].Show(told, false);
            gifts[BPASS_TYPE_PREMIUM].Show(told, !hasPremium);
        }

        /// <param name="column">The chosen reward; -1 for none.</param>
        public void Mark(int column)
        {
            for (var type = 0; type < gifts.Length; type++)
                gifts[type].Mark(type == column);
        }

        public void Run()
        {
            foreach (var gift in gifts)
                gift.Run();
        }
    }
}

namespace RoREZ
{
    /// <summary>
    /// The pass: fights that were won lead from level to level, and each level has two rewards. Premium stones open the second one for all
    /// games. On layer 0 the field lies behind it, otherwise the main menu.
    /// </summary>
    public sealed class Menu12_BtlPass00_View : RewardListView<PassLevel>
    {
        readonly Action<int> pressFree, pressPremium;
        readonly Action<PassLevel> mark, animate;
        Info.BtlPass info = null!;
        SceneObject locked = null!;
        UiButton premium = null!;
        int column;
        bool isMarked;

        /// <summary>Of what the mouse has lit, the cursor shows by itself.</summary>
        static bool IsEnterForReward => Driver.KeyInputFlag || InputFocus.HasMouseLitNothing;

        public Menu12_BtlPass00_View()
        {
            (pressFree, pressPremium) = (index => Press(index, BPASS_TYPE_FREE), index => Press(index, BPASS_TYPE_PREMIUM));
            mark = row => row.Mark(row.Id == m_Selected && IsEnterForReward ? column : -1);
            animate = static row => row.Run();
        }

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu12_BtlPass00", static () => new Menu12_BtlPass00_View(), static () => new Menu12_BtlPass00_Controller(),
                static () => [new() { Layer = 1, Prepare = Examples.ExampleParty.EarnTrophies }, new() { Prepare = Examples.ExampleParty.EarnTrophies }]);

        public override int ItemMax => info.m_btlPassData.Count;

        protected override (bool Any, bool NoRoom) Waiting => (info.isClearMissionOnAll, info.isAllHousyuuHaveMax);

        protected override string NoRoomText => "全ての報酬が所持数限界を超えるため受け取れませんでした。";

        protected override void Initialize(UiMapper map)
        {
            UiPattern.LoadTexture(UiPattern.Icons);
            UiPattern.LoadTexture(UiPattern.Words);
            UtilityUI.SetTitleText(map, "アルカナパス");
            info = new Info.BtlPass();
            new PassGauge(map.GetMapper("bp_lv_exp")).Show(info.GetNowBtlPassLv(), info.GetNowBtlPassExp(), info.GetNowBtlPassNext());
            locked = map.Get("odaimoku2/icon_nankin_on");

            var missions = new UiButton(map.Get("p_m_ms_sc_button"), 0);
            missions.SetOnClickListener(_ => OpenMissions());
            map.Get("p_m_ms_sc_button/bikkuri_icon").Active = info.IsTrophyMissionCleared();
            InputFocus.SetSpecialKeyActionR(OpenMissions, Layer);
            KeySign.Put(missions.Root, PadButton.RightShoulder);
            premium = new UiButton(map.Get("pp_kaihou_sc_button"), 0);
            premium.SetOnClickListener(_ => OfferPremium());
            InputFocus.SetSpecialKeyActionY(OfferPremium, Layer);
            KeySign.Put(premium.Root, PadButton.North);
            FindKeys(map);
            FindList(map, "btl_pass_data");
            m_UiScrollListV.SetActionLeftRight(_ => ChangePassType());
            m_UiScrollListV.SetActionPointedButton(static row => row.Buttons, Mark);
            ShowAll(info.m_CursorStart, info.m_CursorStart);
        }

        void ShowAll(int selected, int top)
        {
            ShowList(selected, Math.Min(top, Math.Max(0, ItemMax - m_UiScrollListV.ItemInView)));
            ShowWaiting();
            locked.Active = !info.IsPremiumPassOn();
            if (info.IsPremiumPassOn())
                premium.SetText("プレミアムパス解放済み");
        }

        protected override void ShowRow(PassLevel row, int index)
        {
            row.Show(info.m_btlPassData[index], index + 1, index < info.GetNowBtlPassLv(), info.IsPremiumPassOn());
            row.SetOnClickAction(pressFree);
            row.SetOnPremiumAction(pressPremium);
            mark(row);
        }

        protected override void ShowSelected() => m_UiScrollListV.InvokeCreatedObjects(mark);

        void ChangePassType()
        {
            if (!MayAct)
                return;
            Bridge.Sound.PlaySe(ESound.Select);
            Mark(BPASS_TYPE_PREMIUM - column);
        }

        void Mark(int type)
        {
            column = type;
            ShowSelected();
        }

        /// <summary>A tap acts at once; keys choose first.</summary>
        void Press(int index, int type)
        {
            if (!MayAct)
                return;
            column = type;
            if (index != m_Selected)
                Selected(index);
            ShowSelected();
            Decide();
        }

        protected override void Decide()
        {
            if (!MayAct)
                return;
            Bridge.Sound.PlaySeOK();
            if (column == BPASS_TYPE_PREMIUM && !info.IsPremiumPassOn())
                Tell("プレミアムパスが解放されていません。\n下部のボタンからプレミアムパスを解放してください。");
            else if (info.IsHaveItemMax(m_Selected, column))
                Tell("報酬のアイテムが所持上限を超えるため受け取れません。");
            else if (info.IsEndBtlPass(m_Selected, column))
                Tell("この報酬は受け取り済みです。");
            else if (!info.IsBtlPassMissionClear(m_Selected, column))
                Tell("まだアルカナパスポイントが足りていません。");
            else
                Receive(m_Selected);
        }

        protected override void HandOver(int level)
        {
            info.BtlPassHousyuuSet(level, column);
            ShowAll(m_Selected, Top);
            ShowReceived(Layer + 1, info.GetItemPackCount(), info.GetItemCateCategoryCount(), Info.Item.EItemType.MenuHatakeItem);
        }

        // Levels that were reached since the last look are announced first

        /// <summary>False when there is nothing new.</summary>
        public bool AnnounceLevel()
        {
            var (before, now) = info.TakeNewLevel();
            if (before == now)
                return false;
            Bridge.Instance.SetInteractable(Layer, false);
            Bridge.Instance.RoREZAdd(EPrefab.Menu12_BtlPass_LvUp, Layer + 2, 0, [before, now, info.GetNowBtlPassExp(), info.GetNowBtlPassNext()]);
            return true;
        }

        // The second row

        void OfferPremium()
        {
            if (!MayAct)
                return;
            Bridge.Sound.PlaySeOK();
            if (info.IsPremiumPassOn())
            {
                Tell("既にプレミアムパスは解放済みです。");
                return;
            }
            Bridge.Instance.RoREZAdd(EPrefab.Menu12_BtlPass01, Layer + 1, 0, [info.GetHaveKakinPoint()]);
            Bridge.Instance.RoREZSleep(Layer);
        }

        public void UnlockPremium()
        {
            info.PremiumPassUnLock();
            info.HousyuuGetFlgUpdate();
            ShowAll(m_Selected, Top);
        }

        // Ways to other screens

        void OpenMissions()
        {
            if (!MayAct)
                return;
            Bridge.Sound.PlaySeOK();
            if (IsOverField)
                info.ChangeTrophyMode();
            Bridge.Instance.RoREZStack(EPrefab.Menu_ComTab, Layer + 1, (int)EComTab.TrophyMenu, null, "Menu06_Trophy_Tab");
            Bridge.Instance.RoREZChange(EPrefab.Menu06_Trophy, Layer, -1);
        }

        protected override void LeaveForMenu() => info.ChangeMenuMode();

        public override void Run()
        {
            base.Run();
            if (isMarked != IsEnterForReward)
            {
                isMarked = IsEnterForReward;
                ShowSelected();
            }
            m_UiScrollListV.InvokeCreatedObjects(animate);
        }
    }

    public sealed class Menu12_BtlPass00_Controller : RewardListController<Menu12_BtlPass00_View, PassLevel>
    {
        protected override void Opened()
        {
            if (!m_View.AnnounceLevel())
                Info.Chart.ChartDrawChk(Layer, Info.Chart.CHART_BTL_PASS, -1);
        }

        protected override void RecieveCommand(int command, int[] param)
        {
            if (command == (int)ECommand.PremiumPassBuy)
                m_View.UnlockPremium();
            else
                base.RecieveCommand(command, param);
        }
    }
}
