using System.Runtime.CompilerServices;
using GDATA;
using RoREZ.Config;
using RoREZ.Menu07_Book;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ.Menu07_Book
{
    /// <summary>An enemy, or the name of the place where the next ones live.</summary>
    public sealed class ZukanElements : UiElementsBaseList
    {
        SceneObject enemy = null!, heading = null!;
        UiText name = null!, chosenName = null!, place = null!, spots = null!;
        UiImage icon = null!, isNew = null!;

        protected override void OtherInit()
        {
            (enemy, heading) = (GetObj("zukan_BTN"), GetObj("option_name"));
            (name, chosenName, place) = (GetText("title_txt1/name/TEXT1"), GetText("title_txt1/name/TEXT2"), GetText("option_name/TEXT1"));
            spots = GetText("option_name/ManaSpot/stars");
            (icon, isNew) = (GetImage("title_txt1/icon"), GetImage("title_txt1/icon_new"));
            var cursor = GetImage("CursorSA");
            Cursor = new SelectableCursor(cursor, cursor);
            UiPattern.Show(GetImage("option_name/map"), Bridge.Sprite.GetMenuZukanMapIcon());
        }

        public void ShowPlace(string text)
        {
            (enemy.Active, heading.Active) = (false, true);
            place.Text = text;
        }

        /// <summary>A star for each part of the place that an old lamp has made safe for whoever wears quiet boots.</summary>
        public void SetMapManaSpot(List<bool> found)
        {
            spots.Text = new string('★', found.Count(static spot => spot));
            GetObj("option_name/ManaSpot").Active = found.Contains(true); // under the open sky there is no lamp to look for
        }

        public void ShowEnemy(string text, Sprite? element)
        {
            (enemy.Active, heading.Active) = (true, false);
            name.Text = chosenName.Text = text;
            UiPattern.Show(icon, element);
        }

        public void SetNew(bool on) => isNew.Object.Active = on;

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
            (name.Object.Active, chosenName.Object.Active) = (!selected, selected);
        }
    }

    /// <summary>A value, or something that an enemy leaves, with a box for how rare it is.</summary>
    public sealed class ZukanInfo : UiElementsBase
    {
        static readonly string[] boxes = ["low", "mid", "high"];

        public void Set(string label, string value)
        {
            GetText("TEXT1").Text = label;
            SetValue(value);
        }

        public void SetValue(string value) => GetText("TEXT2").Text = value;

        public void SetRarity(int rarity)
        {
            for (var i = 0; i < boxes.Length; i++)
                GetObj("tbox_icon_rare_" + boxes[i]).Active = i == rarity;
            GetText("stars").Text = new string('★', rarity + 1);
        }
    }
}

namespace RoREZ
{
    /// <summary>The bestiary: enemies by the places where they live. Whoever was met is shown on its own ground, and moves.</summary>
    public sealed class Menu07_Book_View : ListScreenView<ZukanElements>
    {
        const int FirstEnemy = 1, WaitsForFigure = 5, Drops = 2, Stolen = 2;
        const string Unknown = "？？？？？？？？", UnknownValue = "：" + Unknown;

        /// <summary>What is told of an enemy; of one that nobody has met, the last text.</summary>
        static readonly (string Label, Func<Info.Zukan, int, string> Value, string Unknown)[] facts =
        [
            ("属性", static (bestiary, id) => bestiary.GetZukanRace(id), "：？？？"),
            ("ＨＰ", static (bestiary, id) => bestiary.GetZukanHP(id), UnknownValue),
            ("ＥＸＰ", static (bestiary, id) => bestiary.GetZukanExp(id), UnknownValue),
            ("ＧＯＬＤ", static (bestiary, id) => bestiary.GetZukanGold(id), UnknownValue),
        ];

        readonly Info.Zukan InfoZukan = new();
        readonly Action<ZukanElements> showNew;
        List<Info.Zukan.ZukanList> m_ZukanList = [];
        List<Sprite?> ZokuIconList = [];
        List<ZukanInfo> values = [], drops = [];
        UiText stolen = null!, hint = null!;
        UiImage home = null!, shadow = null!;
        string shownHome = "";
        int draw_count;

        public Menu07_Book_View() => showNew = row => row.SetNew(m_ZukanList[row.Id].ZukanId is >= 0 and var id && InfoZukan.IsNewZukan(id));

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu07_Book", static () => new Menu07_Book_View(), static () => new Menu07_Book_Controller(), static () =>
                [
                    new() { Layer = 3, Prepare = MeetAll },
                    new(1) { Layer = 3 },
                ]);

        static void MeetAll(gameSystem core)
        {
            foreach (var entry in GDAT.mon_zukan_narabi_tbl2)
                if (entry >= 0)
                    gameSystem.byte_bit_set(core.gameLibWork, core.gameLibWork.scr_flg, Flg.Bestiary, Flg.BestiaryLength, 2 * entry, 1);
            core.gameLibWork.scr_hensu.AsSpan(Hensu.ManaSpots, Hensu.ManaSpotsLength).Fill(-1);
        }

        public override int ItemMax => m_ZukanList.Count;

        bool IsEnemy(int index) => m_ZukanList[index].ZukanId >= 0;

        protected override void Initialize(UiMapper map)
        {
            UtilityUI.SetTitleText(map, "敵図鑑");
            InfoZukan.SelectZukanID = -1;
            values = CreateLayout<ZukanInfo>(map, "mon_txt/list/category1", facts.Length);
            drops = CreateLayout<ZukanInfo>(map, "mon_txt/drops/category2", Drops);
            for (var i = 0; i < Drops; i++)
                drops[i].SetRarity(i);
            map.Get<UiText>("mon_txt/category_steal/TEXT1").Text = "物色ドロップ：";
            stolen = map.Get<UiText>("mon_txt/category_steal/TEXT2");
            (home, shadow, hint) = (map.Get<UiImage>("visual_area/home"), map.Get<UiImage>("visual_area/shadow"), map.Get<UiText>("visual_area/TEXT1"));
            UiPattern.Show(home, null);
            hint.Text = "遭遇後、グラフィックが表示されます。";
            UiPattern.LoadTexture(UiPattern.Icons);
            ZokuIconList = InfoZukan.GetZokuIcon();
            var next = map.GetElement<UiSoftButton>("soft_L_sc_button");
            next.SetOnClickAction(OnClickCue);
            next.SetSpecialKeyX(Layer);

            m_ZukanList = InfoZukan.GetZukanList(InfoZukan.GetTabIndex());
            FindList(map, "select_data");
            m_UiScrollListV.SetEnableListSelected(IsEnemy);
            m_UiScrollListV.SetGetTopListSelected(static () => FirstEnemy);
            m_UiScrollListV.SetGetBottomListSelected(() => ItemMax - 1);
            ShowList(FirstEnemy);
        }

        protected override void ShowRow(ZukanElements element, int index)
        {
            var (id, place) = m_ZukanList[index];
            if (id < 0)
            {
                element.ShowPlace(InfoZukan.GetZukanLabelName(id, place, 0));
                element.SetMapManaSpot(InfoZukan.GetVaildManaSpot(id));
            }
            else
            {
                element.ShowEnemy(InfoZukan.GetEnemyName(id), ZokuIconList[InfoZukan.GetZokuIdx(id, InfoZukan.IsZukanDrawFlg(id))]);
                element.SetNew(InfoZukan.IsNewZukan(id));
            }
        }

        /// <summary>Names of places cannot be chosen: whoever drags the list comes to the enemy beside them.</summary>
        public override void Selected(int index)
        {
            if ((uint)index < (uint)ItemMax && !IsEnemy(index))
                index += index > m_Selected ? 1 : -1;
            base.Selected(index);
        }

        protected override void Decide() { }

        protected override void ShowSelected()
        {
            var id = m_ZukanList[m_Selected].ZukanId;
            InfoZukan.SetZukanData(id);
            var isSeen = InfoZukan.IsZukanDrawFlg(id);
            for (var i = 0; i < facts.Length; i++)
                values[i].Set(facts[i].Label, isSeen ? facts[i].Value(InfoZukan, id) : facts[i].Unknown);
            for (var i = 0; i < Drops; i++)
                drops[i].SetValue(isSeen ? InfoZukan.GetZukanItemText(id, i, true) : UnknownValue);
            stolen.Text = isSeen ? InfoZukan.GetZukanItemText(id, Stolen, false) : Unknown; // behind a caption with a colon
            ShowFigure(isSeen ? id : -1);
            if (!isSeen)
                return;
            InfoZukan.SetZukanNewFlag(id, false);
            m_UiScrollListV.InvokeCreatedObjects(showNew);
        }

        // The figure. It comes some frames later, so that keys run through the list

        void ShowFigure(int id)
        {
            if (id == InfoZukan.SelectZukanID && id >= 0)
                return;
            InfoZukan.SelectZukanID = id;
            InfoZukan.ZukanEnemyImageDelete();
            draw_count = id >= 0 ? WaitsForFigure : 0;
            shadow.Object.Active = false;
            hint.Object.Active = id < 0;
            ShowHome(id < 0 ? "" : "home_" + GDAT.zukan_home_tbl[SectionOf(m_Selected)]);
        }

        int SectionOf(int index)
        {
            while (IsEnemy(index))
                index--;
            return -2 - m_ZukanList[index].ZukanId;
        }

        void ShowHome(string picture)
        {
            if (picture == shownHome)
                return;
            if (shownHome != "")
                UiPattern.ReleaseTexture(shownHome);
            shownHome = picture;
            if (picture != "")
                UiPattern.LoadTexture(picture);
            UiPattern.Show(home, UiPattern.GetSprite(picture, 0));
        }

        public override void Run()
        {
            base.Run();
            if (draw_count == 0)
                InfoZukan.ZukanEnemyImageDraw();
            else if (--draw_count == 0)
            {
                InfoZukan.ZukanEnemyImageRead(InfoZukan.SelectZukanID, home.Object);
                shadow.Object.Active = true;
                shadow.Rect.SetSize(InfoZukan.GetShadowWidth(), null);
            }
        }

        /// <summary>To the first enemy of the next place; after the last one to the first.</summary>
        void OnClickCue()
        {
            if (DisableButton)
                return;
            Bridge.Sound.PlaySeOK();
            var place = m_ZukanList.FindIndex(m_Selected, static row => row.ZukanId < 0);
            ShowList(Math.Max(place, 0) + 1, Math.Max(place, 0));
        }

        public override void DestroyBegin()
        {
            InfoZukan.ZukanEnemyImageDelete();
            InfoZukan.MenuLightDel();
            ShowHome("");
            base.DestroyBegin();
        }
    }

    public sealed class Menu07_Book_Controller : ScreenController<Menu07_Book_View>
    {
        protected override void Back()
        {
            LeaveWithTabs();
            if (m_Phase == EPhase.Exit)
                Bridge.Instance.SendCommand(ECommand.TopSetBalloon, EPrefab.Menu00_TOP, [0]);
        }
    }
}
