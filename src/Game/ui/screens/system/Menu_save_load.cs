using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Menu_save_load;
using RoREZ.Parts;
using RoREZ.Utility;
using savelaod_inf;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// The player's slots. By what the screen was opened with, the chosen one is saved into, loaded, or saved into whenever something
/// is bought with premium stones.
/// </summary>
public sealed class Menu_save_load_View : ScreenView
{
    enum Mode
    {
        Save,
        Load,
        Shop,
    }

    const int OpensForLoad = 0, OpensForShop = 100;

    /// <summary>One quest is over and the next one has not begun: after the end of an act that may last.</summary>
    const string BetweenQuests = "幕間";

    readonly List<SaveCharaStatus> party = [];
    Mode mode;
    List<SaveLoadDat> slots = [];
    List<Sprite?> figures = [];
    QuestInfo story = null!;
    UiStringNumber gold = null!, coins = null!;

    /// <summary>Something was saved, and the player is not told yet.</summary>
    bool isSaving;

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("Menu_save_load", static () => new Menu_save_load_View(), static () => new Menu_save_load_Controller(),
            static () =>
            [
                new() { Prepare = static core => Examples.ExampleParty.Save(core, 0) },
                new(1) { Prepare = static core => Examples.ExampleParty.Save(core, 3) },
                new(100) { Prepare = static core => core.set_first_kakin(core.gameLibWork) },
            ]);

    public UiScrollListV<SavElements> List { get; private set; } = null!;

    public UiSoftButton? SoftButton { get; private set; }

    public int Selected { get; private set; }

    /// <summary>A game was loaded: all screens go.</summary>
    public bool IsLoaded { get; private set; }

    /// <summary>The player comes here for the first time before buying something.</summary>
    public bool IsFirstShop { get; private set; }

    protected override void Initialize(UiMapper map)
    {
        mode = Bridge.Instance.GetPhase(Layer) switch { OpensForLoad => Mode.Load, OpensForShop => Mode.Shop, _ => Mode.Save };
        UtilityUI.SetTitleText(map, Bridge.SaveLoad.GetTitle((int)mode));
        UtilityUI.SetTitleIcon(map, Bridge.Sprite.GetSaveLodeSprite()[mode == Mode.Load ? 1 : 0]);
        if (mode == Mode.Shop)
            InitShop(map);
        (gold, coins) = (new UiStringNumber(map, "GOLD/number_TEXT1"), new UiStringNumber(map, "COIN/number_TEXT1"));
        story = map.GetElement<QuestInfo>("quest_txt_waku");
        story.SetQuestInfoActive(true);
        figures = Bridge.Sprite.GetCharaWalkSprite(false);
        party.AddRange(CreateLayout<SaveCharaStatus>(map, "saveload_cha_data/select/cha_all", Hensu.PartySlots));

        ReadSlots();
        Selected = Math.Clamp(Bridge.SaveLoad.LastNo, 0, slots.Count - 1);
        var row = map.GetElement<SavElements>("list/select/saveload_BTN");
        List = new UiScrollListV<SavElements>(map, row, row.Root, slots.Count, -1);
        List.SetFuncGetSelected(() => Selected);
        List.SetActionSelected(index => Select(index));
        List.SetActionPointed(LeaveTabs);
        List.Make(slots.Count, Selected, (slot, i) =>
        {
            slot.SetId(i);
            slot.SetOnClickAction(Click);
            slot.Show(i, slots[i]);
            slot.SetSelected(i == Selected && !IsCursorOnTabs);
        });
        InputFocus.SetFocusAdd(Layer, List, List.ScrollRect.Object, () => Click(Selected), isScrollV: true);
        InputFocus.Instance!.FocusSet(List);
        ShowSlot();
    }

    void InitShop(UiMapper map)
    {
        new Info.Gatya().SetKakinShopFlg(true);
        IsFirstShop = Bridge.game_system.check_first_kakin(Bridge.app);
        Bridge.game_system.set_first_kakin(Bridge.app);
        UtilityUI.SetTitleSubText(map, "ショップに入る前に自動セーブする場所を選択してください。");
        SoftButton = map.GetElement<UiSoftButton>("soft_button");
        SoftButton.SetActiveButton(true);
        SoftButton.SetOnClickAction(ExplainShop);
        SoftButton.SetSpecialKeyX(Layer);
    }

    void ReadSlots()
    {
        Bridge.SaveLoad.Initinfo();
        slots = Bridge.SaveLoad.GetListInfo(true);
    }

    // The chosen slot

    /// <summary>Marks the selected row, unless the cursor of the keys is on the tabs.</summary>
    public void MarkRows() => List.InvokeCreatedObjects<SavElements>(row => row.SetSelected(row.Id == Selected && !IsCursorOnTabs));

    void Select(int index)
    {
        if (isSaving)
            return;
        Selected = index;
        Bridge.Sound.PlaySeCur();
        MarkRows();
        ShowSlot();
    }

    void ShowSlot()
    {
        var data = slots[Selected];
        var hasStory = data.quest_place!.Length > 0; // also between two quests
        story.SetDescriptionEmpty(!hasStory);
        story.SetEmptyText(data.save_ok ? "進行中のシナリオがありません。" : "データが存在しません");
        if (hasStory)
        {
            story.SetQuestNoText(SavElements.Story(data));
            story.SetQuestName(data.quest_text!.Length > 0 ? data.quest_text! : BetweenQuests);
            story.SetQuestSetumei(data.quest_setumei!, data.colorChg);
            story.SetQuestPlace(data.quest_place!);
            story.SetQuestMokuteki(data.quest_mokuteki!);
        }
        gold.SetNumberL(data.gold);
        coins.SetNumber(data.gcoin);
        for (var i = 0; i < party.Count; i++)
        {
            party[i].Root.Active = i < data.chr_cnt;
            if (i < data.chr_cnt)
                party[i].Show(figures.ElementAtOrDefault(data.chr_list[i]), data.chr_lv[i]);
        }
        ShowParty();
    }

    /// <summary>The panels of the party, on a layer of their own, follow the slot.</summary>
    void ShowParty()
    {
        Bridge.SaveLoad.SelectNo = Selected;
        if (Bridge.Instance.GetPrefab(Layer + 2) == EPrefab.Menu_Base)
            Bridge.Instance.SetPhase(Layer + 2, 1);
    }

    // Saving and loading

    /// <summary>The first tap selects a slot, the next one asks what it is for.</summary>
    void Click(int index)
    {
        if (DisableButton || isSaving)
            return;
        LeaveTabs();
        if (index != Selected)
        {
            Select(index);
            return;
        }
        Bridge.Sound.PlaySeOK();
        var (isUsed, name) = (slots[index].save_ok, $"データ {index + 1}");
        if (mode == Mode.Load)
        {
            if (isUsed)
                Ask(name + "をロードしますか？", Load);
        }
        else if (mode == Mode.Shop || !isUsed)
            Ask(name + "にセーブしますか？", Save);
        else if (Bridge.SaveLoad.IsEnding())
            AskToOverwrite("エンディング分岐を再確認するためのセーブデータを作成します。\n既存のセーブに上書きする場合、やり直しができなくなるのでご注意ください。", [1]);
        else
            AskToOverwrite(name + "にセーブデータを上書きしますか？\n<color=green>(※上書きされたデータは消えてしまいます)</color>", null);
    }

    static void Ask(string question, Action yes)
        => Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, question, yes, ["はい", "いいえ"]);

    void AskToOverwrite(string question, int[]? isWarning)
        => Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, -1, question, Save, null, null, ["セーブデータ上書き", "キャンセル"], param: isWarning);

    void Save() => StartTask(SaveAndTell());

    IEnumerator<Wait> SaveAndTell()
    {
        const int Pause = 10;
        isSaving = true;
        var isSaved = Bridge.SaveLoad.Save(Selected, mode == Mode.Shop);
        for (var frame = 0; frame < Pause; frame++)
            yield return Wait.NextFrame;
        isSaving = false;
        if (isSaved)
            Bridge.Sound.PlaySe(Se.Saved);
        Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Bridge.SaveLoad.GetSavedText(isSaved), () => AfterSave(isSaved));
    }

    void AfterSave(bool isSaved)
    {
        if (mode == Mode.Shop && isSaved)
            EnterShop();
        else
            ShowAgain();
    }

    void EnterShop()
    {
        var bridge = Bridge.Instance;
        for (var layer = Layer; layer <= Layer + 2; layer++)
            bridge.RoREZEndLayer(layer);
        bridge.RoREZChange(EPrefab.Menu11_Shop, Layer - 1);
    }

    void ShowAgain()
    {
        ReadSlots();
        List.ScrollList!.Refresh();
        ShowSlot();
    }

    void Load()
    {
        IsLoaded = Bridge.SaveLoad.Load(Selected);
        if (IsLoaded)
            return;
        Bridge.Instance.DialogBeginTypeMessage(EDialog.Dialog_Text, Bridge.SaveLoad.GetNotLoadedText(Selected), ShowAgain);
    }

    /// <summary>What the automatic save before a purchase is for.</summary>
    public void ExplainShop()
    {
        if (DisableButton)
            return;
        Bridge.Sound.PlaySeOK();
        Bridge.Instance.DialogBegin(EDialog.Dialog_Save_First, Dialog_Save_First_View.ShopSaves,
            static _ => Driver.SetInteractableNotDialogLayer(true), ["ＯＫ"]);
    }

    public override void Run()
    {
        List.Run();
        List.InvokeCreatedObjects(animate);
    }

    static readonly Action<SavElements> animate = static row => row.Cursor!.Run(Driver.FrameCount);

    public override void DestroyBegin() => List.DestroyList();
}

public sealed class Menu_save_load_Controller : ScreenController<Menu_save_load_View>
{
    /// <summary>The tabs on the layer above lead the cursor here and back; the party's panels stand above them.</summary>
    protected override void Setup()
    {
        var bridge = Bridge.Instance;
        InputFocus.Instance!.SetTabChageData(Layer, bridge.GetLayerTabMax(Layer + 1), null, false);
        InputFocus.Instance.SetCursorActiveAction(Layer, _ => m_View.MarkRows());
        if (bridge.GetView(Layer + 1) is MenuSystemTab_View { IsJustForSaving: true })
            InputFocus.Instance.SetTabSelectMode(Layer, false);
        m_View.MarkRows();
        if (!bridge.IsLayerRunning(Layer + 2))
            bridge.RoREZAdd(EPrefab.Menu_Base, Layer + 2, 1);
    }

    protected override void Opened()
    {
        if (!m_View.IsFirstShop)
            return;
        Bridge.Sound.SetSeSkip(); // the press that led here was heard
        m_View.ExplainShop();
        Bridge.Sound.ClearSeSkip();
    }

    protected override void Step()
    {
        m_View.Run();
        if (!m_View.IsLoaded)
            return;
        m_Phase = EPhase.Exit;
        Bridge.Instance.RoREZEnd();
    }
}
