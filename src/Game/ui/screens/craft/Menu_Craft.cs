using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu_Craft;
using RoREZ.Parts;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;
using static RoREZ.Info.Craft;

namespace RoREZ.Menu_Craft
{
    /// <summary>Something that can be made, or an accessory that can become a better one.</summary>
    public sealed class CraftElements : UiElementsBaseList
    {
        SceneObject recommended = null!;

        public ItemListButton Row { get; private set; } = null!;

        protected override void OtherInit()
        {
            Row = new ItemListButton(Mapper);
            Cursor = new SelectableCursor(Row.CursorActImg, Row.CursorActImg);
            recommended = GetObj("recom_icon");
        }

        public void SetRecommended(bool on) => recommended.Active = on;

        public override void SetSelected(bool selected)
        {
            base.SetSelected(selected);
            Cursor!.SetMode(selected ? ECursorMode.Select : ECursorMode.None);
            Row.SetActive(selected);
        }
    }

    /// <summary>What the selected thing is made of. The last material can stand for all others.</summary>
    public sealed class CraftInfo : UiElementsBase
    {
        const int Most = 3;

        readonly MaterialRow[] rows = new MaterialRow[Most];
        readonly SceneObject[] lines = new SceneObject[Most - 1];
        SceneObject materials = null!, empty = null!, upgrade = null!;
        UiText upgraded = null!;

        protected override void OtherInit()
        {
            for (var i = 0; i < Most; i++)
                rows[i] = Mapper.GetElement<MaterialRow>($"zairyou/zairyou{i + 1}");
            for (var i = 0; i < lines.Length; i++)
                lines[i] = GetObj($"zairyou/line{i + 1}");
            (materials, empty, upgrade) = (GetObj("zairyou"), GetObj("empty_txt"), GetObj("category1"));
            upgraded = GetText("category1/name/TEXT1");
        }

        public void Show(Info.Item info, CraftItem item)
        {
            (materials.Active, empty.Active, upgrade.Active) = (true, false, item.UpGradeItemID >= 0);
            ReadOnlySpan<(int Item, int Held, int Cost)> all =
            [
                (item.MaterialID00, item.MaterialNum00, item.MaterialCost00), (item.MaterialID01, item.MaterialNum01, item.MaterialCost01),
                (item.SpecialMaterialID, item.SpecialMaterialNum, item.SpecialMaterialCost),
            ];
            var shown = 0;
            foreach (var (material, held, cost) in all)
                if (material != -1)
                    rows[shown++].Show(info, material, $"{held}/{cost}個", material == item.SpecialMaterialID || item.SpecialMaterialID == -1 ? "" : $"slot{shown}");
            for (var i = shown; i < Most; i++)
                rows[i].Hide();
            for (var i = 0; i < lines.Length; i++)
                lines[i].Active = i == shown - 2;
            if (item.UpGradeItemID >= 0)
                upgraded.Text = info.GetName(item.UpGradeItemID);
        }

        public void SetNone() => (materials.Active, empty.Active, upgrade.Active) = (false, true, false);
    }
}

namespace RoREZ
{
    /// <summary>
    /// What the party can make: the phase is 0 for chips with skills, 1 for chips for equipment, 2 for parts of dolls; with 3
    /// accessories become better ones. It is opened from the main menu, and from a doll (the parameter is that screen).
    /// </summary>
    public sealed class Menu_Craft_View : WorkListView<CraftElements>
    {
        const int TAB_TYPE_TUNING = 3, ChipEffect = 750, TuningEffect = 751, Most = 99, None = -1;

        /// <summary>What is paid with.</summary>
        const int CRAFT_MODE_SOZAI = 0, CRAFT_MODE_SPECIAL = 1;

        static readonly string[]
            aboutChips = ["クラフト チップ作製とは", "指定の素材またはシリコンウェハーを消費してチップを作製できます。", "※各チップの表示数には、ドールに装備しているチップの数が含まれております。"],
            aboutTuning = ["クラフト 強化とは", "ブースト系装飾品をブーストユニットで強化することで、", "上位のブースト系装飾品に強化できます。"];

        readonly Info.Item m_InfoItem = new();
        readonly Info.Craft m_InfoCraft = new();
        readonly Sprite?[] faces = new Sprite?[Hensu.PartySlots];
        List<CraftItem> m_CraftList = [];
        ItemMiniInfo description = null!;
        CraftInfo materials = null!;
        UiButtonExt button = null!;
        int mode, count, paysWith;

        [ModuleInitializer]
        internal static void Register()
            => ScreenRegistry.Add("Menu_Craft", static () => new Menu_Craft_View(), static () => new Menu_Craft_Controller(), static () =>
                [
                    Opening(1), Opening(TAB_TYPE_TUNING),
                    Opening(1) with { Prepare = static core => core.gameLibWork.scr_flg.AsSpan(Flg.Items, Flg.FirstOfSecondItems).Clear() },
                ]);

        static ScreenOpening Opening(int phase) => new(phase) { Layer = 1, With = [new(EPrefab.Menu_ComTab, (int)EComTab.CraftMenu) { Layer = 2 }] };

        public override int ItemMax => m_CraftList.Count;

        bool IsTuning => mode >= TAB_TYPE_TUNING;

        bool IsOfDoll => Bridge.Instance.GetPhaseArray(Layer) is [(int)EPrefab.Menu09_Doll_Equip, ..];

        CraftItem Chosen => m_CraftList[m_Selected];

        protected override void Initialize(UiMapper map)
        {
            UiPattern.LoadTexture(UiPattern.Icons);
            mode = Bridge.Instance.GetPhase(Layer);
            var atlas = new RoREZSpriteAtlas(this);
            for (var chr = 0; chr < faces.Length; chr++)
                faces[chr] = atlas.GetSprite($"cha_s_{chr + 1}");
            atlas.Release();
            var about = IsTuning ? aboutTuning : aboutChips;
            for (var line = 0; line < about.Length; line++)
                map.Get<UiText>($"composter_recipe/data/TEXT{line + 1}").Text = about[line];
            description = new ItemMiniInfo(map.GetMapper("item_waku_all/item_makaizou_waku"));
            materials = map.GetElement<CraftInfo>("sozai_waku");
            button = new UiButtonExt(map.Get("kettei_sc_button"), 0, map.GetMapper("kettei_sc_button"));
            button.SetTextAll(IsTuning ? "強化" : "作製個数入力へ");
            button.SetOnClickListener(_ => Press());
            InputFocus.SetSpecialKeyActionY(Press, Layer);
            m_CraftList = m_InfoCraft.GetHaveCraftList(mode);
            FindList(map, "item_BTN");
            m_ItemListEmpty.SetEmptyItemText(IsTuning ? "装飾品" : "作製図");
            ShowList();
        }

        public override void Setup()
        {
            base.Setup();
            if (IsOfDoll)
                new WayBack([Layer + 1, Layer], [EPrefab.Menu09_Doll_Equip], Done: () => Bridge.Instance.RoREZWakeup(Layer - 1)).For(Layer);
        }

        protected override void ShowRow(CraftElements element, int index)
        {
            var (item, row) = (m_CraftList[index], element.Row);
            row.SetIcon(m_InfoItem.GetIcon(item.CraftItemID));
            row.SetName(m_InfoItem.GetName(item.CraftItemID));
            row.SetHaveValue(item.CraftItemNum);
            row.SetEquipIcon(item.EquChrNo != None);
            if (item.EquChrNo != None)
                row.SetEquipSpriteIcon(faces[item.EquChrNo]);
            element.SetRecommended(item.Osusume);
            row.SetGrayDown(IsFull(item) || !IsCraftOK(item));
        }

        /// <summary>The party has as many as it may of what would come out.</summary>
        bool IsFull(CraftItem item)
            => IsTuning ? m_InfoCraft.IsItemHaveMax(item.UpGradeItemID, item.UpGradeItemNum) : m_InfoCraft.IsItemHaveMax(item.CraftItemID, item.CraftItemNum);

        // Every material is there, or the special one that stands for them

        static bool HasMaterials(CraftItem item)
            => (item.MaterialID00 == None || item.MaterialNum00 >= item.MaterialCost00) && (item.MaterialID01 == None || item.MaterialNum01 >= item.MaterialCost01);

        static bool IsSpecialCraftOK(CraftItem item) => item.SpecialMaterialID != None && item.SpecialMaterialNum >= item.SpecialMaterialCost;

        static bool IsCraftOK(CraftItem item) => HasMaterials(item) || IsSpecialCraftOK(item);

        protected override void ShowSelected()
        {
            description.SetNone(ItemMax == 0);
            button.SetGrayDown(ItemMax == 0 || !IsCraftOK(Chosen));
            if (ItemMax == 0)
            {
                materials.SetNone();
                return;
            }
            description.SetAllDescription(m_InfoItem.GetItemDescription(Chosen.CraftItemID)!);
            materials.Show(m_InfoItem, Chosen);
        }

        // Making

        protected override void Decide() => Press();

        void Press()
        {
            if (DisableButton || IsWorking || !Driver.IsInteractable(Layer)) // keys reach it also while another screen asks how many
                return;
            Bridge.Sound.PlaySeOK();
            if (ItemMax == 0 || !IsCraftOK(Chosen))
                Tell("素材が足りません。");
            else if (IsFull(Chosen))
                Tell(IsTuning ? $"{m_InfoItem.GetName(Chosen.UpGradeItemID)}の所持上限を超えるため強化できません。" : "所持上限を超えます。");
            else if (IsTuning)
                AskToTune(Chosen);
            else
                AskHowMany(Chosen);
        }

        void AskHowMany(CraftItem item)
        {
            paysWith = HasMaterials(item) ? CRAFT_MODE_SOZAI : CRAFT_MODE_SPECIAL;
            var mayChange = paysWith == CRAFT_MODE_SOZAI && IsSpecialCraftOK(item);
            m_InfoCraft.ClearCraftMaterialData();
            if (paysWith == CRAFT_MODE_SOZAI)
                Offer(0, item, (item.MaterialID00, item.MaterialNum00, item.MaterialCost00), (item.MaterialID01, item.MaterialNum01, item.MaterialCost01));
            if (IsSpecialCraftOK(item) && (mayChange || paysWith == CRAFT_MODE_SPECIAL))
                Offer(mayChange ? 1 : 0, item, (item.SpecialMaterialID, item.SpecialMaterialNum, item.SpecialMaterialCost), (None, None, None));
            Bridge.Instance.RoREZAdd(EPrefab.Menu_Craft_Amount, Layer + 2, 0, [0, mayChange ? 1 : 0, paysWith]);
        }

        /// <summary>Tells the next screen what can be paid with, and how many pieces that is enough for.</summary>
        void Offer(int slot, CraftItem item, (int Item, int Held, int Cost) first, (int Item, int Held, int Cost) second)
        {
            var most = Math.Min(Most - item.CraftItemNum, Num.Div(first.Held, first.Cost));
            if (second.Item != None)
                most = Math.Min(most, Num.Div(second.Held, second.Cost));
            m_InfoCraft.SetCraftMaterialData(slot,
                [1, most, item.CraftItemID, item.CraftItemNum, first.Item, first.Held, first.Cost, second.Item, second.Held, second.Cost]);
        }

        void AskToTune(CraftItem item)
        {
            var wearer = item.EquChrNo != None ? m_InfoCraft.GetTuningCharaName(item.EquChrNo) + "が装備している" : "";
            Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, Layer,
                $"{m_InfoItem.GetName(item.MaterialID00)}を{item.MaterialCost00}個消費し、\n{wearer}{m_InfoItem.GetName(item.CraftItemID)}を{m_InfoItem.GetName(item.UpGradeItemID)}に強化しますか？",
                () => BeginEffect(TuningEffect), null, null, ["強化する", "やめておく"]);
        }

        /// <summary>The player has chosen how many, and what to pay with.</summary>
        public override void Begin(int[] chosen)
        {
            (count, paysWith) = (chosen[0], chosen[1]);
            BeginEffect(ChipEffect);
        }

        protected override void Finish()
        {
            var text = IsTuning ? Tune(Chosen) : Make(Chosen);
            m_CraftList = m_InfoCraft.GetHaveCraftList(mode);
            ShowList(m_Selected, Top);
            Tell(text);
        }

        string Make(CraftItem item)
        {
            if (paysWith == CRAFT_MODE_SPECIAL)
                m_InfoCraft.CraftAction(item.CraftItemID, count, [item.SpecialMaterialID], [item.SpecialMaterialCost]);
            else
                m_InfoCraft.CraftAction(item.CraftItemID, count, [item.MaterialID00, item.MaterialID01], [item.MaterialCost00, item.MaterialCost01]);
            return $"{m_InfoItem.GetName(item.CraftItemID)}を{count}個作製しました。";
        }

        string Tune(CraftItem item)
        {
            m_InfoCraft.TuningAction(item.CraftItemID, item.UpGradeItemID, 1, [item.MaterialID00], [item.MaterialCost00], item.EquChrNo);
            var wearer = item.EquChrNo != None ? m_InfoCraft.GetTuningCharaName(item.EquChrNo) + "が装備している" : "";
            return $"{wearer}{m_InfoItem.GetName(item.CraftItemID)}を{m_InfoItem.GetName(item.UpGradeItemID)}に強化しました。";
        }

        /// <summary>The same screen takes its own place, with another list.</summary>
        public override void SelectTab(int tab)
        {
            Tab.SetTabNo(tab);
            var type = Tab.GetType(EComTab.CraftMenu, tab);
            Utility.Item.SelectTab(Layer, type, type switch { ETabType.CraftSkillChip => 0, ETabType.CraftExpansionChip => 1, _ => tab }, Bridge.Instance.GetPhaseArray(Layer));
        }
    }

    public sealed class Menu_Craft_Controller : WorkListController<Menu_Craft_View, CraftElements>
    {
        protected override void Back()
        {
            if (BelongsToScene)
                LeaveToScene();
            else
                base.Back();
        }
    }
}
