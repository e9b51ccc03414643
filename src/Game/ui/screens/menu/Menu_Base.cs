using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine.Ui;

namespace RoREZ.Utility
{
    public sealed partial class ScreenSession
    {
        /// <summary>What the party's panels compare in shops: a piece of equipment, its level, and how many the list has.</summary>
        internal (int Item, int Level, int ListMax) Compared = (-1, -1, 0);

        /// <summary>The panel that shows the comparison, and whether all do so once.</summary>
        internal int ComparingPanel;
        internal bool AllPanelsCompare;
    }
}

namespace RoREZ
{
    /// <summary>The party below another screen: as it is, as a saved game has it, or how equipment would change it. The phase tells which.</summary>
    public sealed class Menu_Base_View : ViewBase
    {
        public enum EMode
        {
            Menu,
            SaveLoad,
            Shop,
        }

        const int EFE_MENU_HEAL = 445;

        List<UiCockpit> cockpits = [];
        Info.Char infoChar = null!;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu_Base", static () => new Menu_Base_View(), static () => new Menu_Base_Controller());

        // Shops write these

        /// <summary>Every panel compares once, not only the chosen one.</summary>
        public static bool all_update_flg { get => ScreenSession.Current.AllPanelsCompare; set => ScreenSession.Current.AllPanelsCompare = value; }

        public static int shop_select_idx { get => ScreenSession.Current.ComparingPanel; set => ScreenSession.Current.ComparingPanel = value; }

        public static int shop_select_soubi_item { get => ScreenSession.Current.Compared.Item; set => ScreenSession.Current.Compared.Item = value; }

        public static int shop_select_soubi_level { get => ScreenSession.Current.Compared.Level; set => ScreenSession.Current.Compared.Level = value; }

        /// <summary>0: the list is empty, there is nothing to compare.</summary>
        public static int shop_list_max { get => ScreenSession.Current.Compared.ListMax; set => ScreenSession.Current.Compared.ListMax = value; }

        public EMode Mode { get; private set; }

        public int CockpitMax { get; private set; }

        /// <summary>A tap on a panel makes its member the leader.</summary>
        public bool IsCockpitSelectable { get; private set; }

        protected override void Initialize(UiMapper map)
        {
            Mode = Bridge.Instance.GetPhase(Layer) is var phase and (1 or 2) ? (EMode)phase : EMode.Menu;
            (all_update_flg, shop_select_idx, ScreenSession.Current.Compared) = (false, 0, (-1, -1, 0));
            cockpits = CreateLayout<UiCockpit>(map, "./cockpit/List/cha_waku", Hensu.PartySlots);
            foreach (var cockpit in cockpits)
            {
                cockpit.NumberInit(Mode == EMode.Shop ? 1 : 0);
                cockpit.SetOnClickAction(Choose);
                if (Mode == EMode.Shop)
                    cockpit.NameTextChange();
            }
            SetCockpitSelectable(false);
            if (Mode == EMode.Shop && !Bridge.Instance.IsContainPrefab(EPrefab.Menu01_ItemBuguShop))
                ChangeCockpit(0); // the list has no gear to compare, which it tells only in the next step
            else
                ReadParty();
        }

        /// <summary>Shows the party anew, that of the chosen slot where games are saved and loaded.</summary>
        public void ReadParty()
        {
            infoChar = Mode == EMode.SaveLoad ? new(Info.Char.OfSlot, Bridge.SaveLoad.SelectNo, true) : new(Info.Char.Now, -1, false);
            CockpitMax = Math.Min(infoChar.MemberMax, cockpits.Count);
            CockpitHide(false);
            Layout.CenteringH(cockpits, 0, CockpitMax);
            ShowPoints();
        }

        /// <summary>Points have changed, but the party is the same.</summary>
        public void UpdatePoints()
        {
            infoChar.CharRefresh(Info.Char.Now);
            ShowPoints();
        }

        void ShowPoints()
        {
            for (var i = 0; i < CockpitMax; i++)
            {
                var (cockpit, member) = (cockpits[i], infoChar.GetPartyMemberInfo(i));
                cockpit.SetId(i, member.ChrNo);
                cockpit.SetFace(member.ChrNo);
                cockpit.ZokuDrawChange(Mode is not (EMode.Shop or EMode.SaveLoad)); // a ring brings the element, and slots don't tell who wears which
                cockpit.SetZoku(member.GetCharaTopZokuIdx());
                cockpit.SetPointHP(member.HP, member.MaxHP);
                cockpit.SetPointMP(member.MP, member.MaxMP);
                cockpit.SetPointSP(member.SP, member.MaxSP);
            }
        }

        /// <summary>0: gauges; 1: how equipment would change the values; 3: ranks.</summary>
        public void ChangeCockpit(int mode)
        {
            foreach (var cockpit in cockpits)
                cockpit.StatusDrawModeChage(mode);
            if (mode is 0 or 1)
                Mode = mode == 0 ? EMode.Menu : EMode.Shop;
            if (mode == 0)
                ReadParty();
        }

        public void CockpitHide(bool isHide)
        {
            for (var i = 0; i < cockpits.Count; i++)
                cockpits[i].Root.Active = !isHide && i < CockpitMax;
        }

        /// <summary>An effect over everybody who was just healed.</summary>
        public void CockpitEfeDraw()
        {
            var healed = Bridge.Menu.GetListHeal();
            for (var i = 0; i < Math.Min(healed.Count, CockpitMax); i++)
                if (healed[i])
                {
                    cockpits[i].SetScreenCenterPos();
                    var place = cockpits[i].RootPosScreenCenter;
                    Bridge.Effect.Request((int)place.X, (int)place.Y, EFE_MENU_HEAL, true);
                }
        }

        public void SetCockpitSelectable(bool isSelectable)
        {
            IsCockpitSelectable = isSelectable;
            foreach (var cockpit in cockpits)
            {
                cockpit.SetStopAnime(isSelectable);
                cockpit.Button?.Interactable = isSelectable;
            }
        }

        void Choose(int index, int charId)
        {
            Bridge.Sound.PlaySeOK();
            infoChar.SetPartyTopIndex(index);
            Bridge.Instance.SendCommand(ECommand.CockpitSelect, EPrefab.Menu00_TOP, [index]);
        }

        public void Run()
        {
            if (Mode != EMode.Shop)
                return;
            var (item, level, count) = ScreenSession.Current.Compared;
            for (var i = 0; i < CockpitMax; i++)
                if (i == shop_select_idx || all_update_flg)
                    cockpits[i].SoubiChange(item, level, count == 0);
            all_update_flg = false;
        }
    }

    public sealed class Menu_Base_Controller : ControllerBase
    {
        /// <summary>The screen that shows saved games sets this phase whenever another one is chosen.</summary>
        const int OtherSlot = 1;

        Menu_Base_View View => (Menu_Base_View)ViewBase!;

        protected override void Run()
        {
            if (View.Mode == Menu_Base_View.EMode.SaveLoad && Bridge.Instance.GetPhase(Layer) == OtherSlot)
            {
                Bridge.Instance.SetPhase(Layer, 0);
                View.ReadParty();
            }
            View.Run();
        }

        protected override void RecieveCommand(int command, int[] param)
        {
            switch ((ECommand)command)
            {
                case ECommand.CockpitSelect:
                    View.SetCockpitSelectable(param[0] == 1);
                    break;
                case ECommand.CockpitHide:
                    View.CockpitHide(param[0] != 0);
                    break;
                case ECommand.CockpitChara:
                    View.CockpitHide(false);
                    break;
                case ECommand.CockpitUpdate:
                    View.UpdatePoints();
                    break;
                case ECommand.CockpitEfeReq:
                    View.CockpitEfeDraw();
                    break;
                case ECommand.ChangeFormation:
                    View.ReadParty();
                    break;
                case ECommand.CockpitChange:
                    View.ChangeCockpit(param[0]);
                    break;
            }
        }
    }
}
