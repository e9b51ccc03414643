using System.Runtime.CompilerServices;
using RoREZ.Config;
using RoREZ.Elements;
using RoREZ.Utility;
using Valtena.Engine;
using Valtena.Engine.Ui;

namespace RoREZ;

/// <summary>
/// The column of tabs beside the screens that save, load, help and set options. It puts the screen of the chosen tab on the
/// layer below its own. The phase with which it is opened tells which tabs there are.
/// </summary>
public sealed class MenuSystemTab_View : ScreenView
{
    /// <summary>A tab with its caption and picture, its screen, and the phase of that.</summary>
    readonly record struct SystemTab(string Text, Sprite? Icon, EPrefab Screen, int Phase = 0);

    /// <summary>Phases of the screen of saved games.</summary>
    const int Loads = 0, Saves = 1, SavesFinished = 99, SavesForShop = 100;

    readonly List<UiTab> m_TabList = [];
    SystemTab[] tabs = [];

    [ModuleInitializer]
    internal static void Register()
        => ScreenRegistry.Add("MenuSystemTab", static () => new MenuSystemTab_View(), static () => new MenuSystemTab_Controller(),
            static () =>
            [
                new(1) { Layer = 4 },
                new(12) { Layer = 4 },
            ]);

    /// <summary>The chosen tab.</summary>
    public int Selected { get; private set; }

    /// <summary>Somebody has just said that he wants to save: he looks for a place for it, not for another tab.</summary>
    public bool IsJustForSaving { get; private set; }

    int ScreenLayer => Layer - 1;

    static SystemTab[] TabsOf(int phase)
    {
        var (slots, system) = (Bridge.Sprite.GetSaveLodeSprite(), Bridge.Sprite.GetSystemSprite());
        var save = new SystemTab("セーブ", slots[0], EPrefab.Menu_save_load, Saves);
        var load = new SystemTab("ロード", slots[1], EPrefab.Menu_save_load, Loads);
        var help = new SystemTab("ヘルプ", system[0], EPrefab.HelpBase);
        var options = new SystemTab("オプション", system[1], EPrefab.Option00);
        return phase switch
        {
            SystemPhase.TitleLoad => [load],
            SystemPhase.FinishedGame => [save with { Phase = SavesFinished }],
            SystemPhase.Shop => [save with { Text = "自動セーブ", Phase = SavesForShop }],
            SystemPhase.TitleHelp => [help],
            SystemPhase.TitleOptions => [options],
            SystemPhase.Menu => [help, options, new("敵図鑑", system[2], EPrefab.Menu07_Book), new("情報", system[3], EPrefab.Menu08_Info)],
            _ => [save, load],
        };
    }

    protected override void Initialize(UiMapper map)
    {
        var phase = Bridge.Instance.GetPhase(Layer);
        IsJustForSaving = phase == SystemPhase.FieldSave;
        tabs = TabsOf(phase);
        Selected = phase is SystemPhase.MenuSave or SystemPhase.FieldSave || tabs[0].Screen != EPrefab.Menu_save_load ? 0 : tabs.Length - 1;
        CreateLayout<UiTab>(map, "menu_tab_BTN/menu_tab_button", tabs.Length, (tab, i) =>
        {
            tab.SetId(i);
            tab.SetTabMax(tabs.Length);
            tab.SetIconText(tabs[i].Icon, tabs[i].Text);
            tab.SetOnClickAction(index => Choose(index, isCursorMove: false));
            tab.SetChosen(i == Selected);
            m_TabList.Add(tab);
        });
        Bridge.Instance.SetLayerTabMax(Layer, tabs.Length);
    }

    /// <summary>Places the screen of the first tab. Over another screen it is there at once.</summary>
    public void PlaceFirst()
    {
        var isAlone = !Bridge.Instance.IsContainPrefab(EPrefab.Menu00_TOP);
        if (isAlone)
            Bridge.Instance.FadeSpeed = Driver.FadeSpd;
        Bridge.Instance.RoREZAdd(tabs[Selected].Screen, ScreenLayer, tabs[Selected].Phase, isAlone ? ETransition.FadeLayer : ETransition.None);
    }

    /// <summary>While an effect of the menu plays the tabs stay as they are.</summary>
    void Choose(int index, bool isCursorMove)
    {
        if (DisableButton || index == Selected || InputFocus.CTab.IsLock)
            return;
        if (isCursorMove)
            Bridge.Sound.PlaySeCur();
        else
            Bridge.Sound.PlaySeOK();
        var (_, _, screen, phase) = tabs[index];
        Selected = index;
        IsJustForSaving = false;
        foreach (var tab in m_TabList)
            tab.SetChosen(tab.Id == index);
        Bridge.BackBtn.Clear();
        Bridge.BackBtn.ClearTitle();
        Bridge.Instance.RoREZChange(screen, ScreenLayer, phase);
    }

    /// <summary>The tab keys lead round.</summary>
    public void AddTab(int add) => Choose((Selected + add + tabs.Length) % tabs.Length, isCursorMove: true);

    public void SetSelectTabMode(bool isSelectMode)
    {
        if (InputFocus.CTab.IsLock)
            return;
        foreach (var tab in m_TabList)
            tab.SetSelectTabMode(isSelectMode);
    }

    public override void Run()
    {
        foreach (var tab in m_TabList)
            tab.Run();
    }
}

/// <summary>Who opens the system screens, and for what.</summary>
static class SystemPhase
{
    public const int MenuSave = 1, TitleLoad = 2, FinishedGame = 4, Shop = 5, FieldSave = 6, TitleHelp = 10, TitleOptions = 11, Menu = 12;
}

public sealed class MenuSystemTab_Controller : ScreenController<MenuSystemTab_View>
{
    int OpenedFor => Bridge.Instance.GetPhase(Layer);

    /// <summary>The menu sends the key. Elsewhere nobody does, and the screen of the tab may look after it itself.</summary>
    protected override bool WatchesBack
        => !Bridge.Instance.IsContainPrefab(EPrefab.Menu00_TOP) && !gameSystem.IsBackSentTo(Bridge.Instance.GetPrefab(Layer - 1))
            && !Bridge.Instance.ChkOverlapLayer(Layer, EPrefab.Menu_Base);

    protected override void Setup() => m_View.PlaceFirst();

    protected override void Back()
    {
        if (GoesToTabs(Layer - 1))
            return;
        if (OpenedFor == SystemPhase.FinishedGame)
        {
            Bridge.Sound.PlaySeOK();
            Bridge.Instance.DialogBeginTypeSelect(EDialog.Dialog_Select2, "タイトル画面に戻りますか？", EndFinishedGame, ["はい", "いいえ"]);
            return;
        }
        m_Phase = EPhase.Exit;
        Bridge.BackBtn.ClearTitle();
        Setting.InitPrefabTab();
        if (Bridge.Instance.IsContainPrefab(EPrefab.Menu00_TOP))
        {
            new Info.Gatya().SetKakinShopFlg(false);
            Common.BackButton(Layer - 1, isTab: true, isCokpit: true);
        }
        else
            Close();
    }

    /// <summary>Ends all screens; the field or the title comes back.</summary>
    void Close()
    {
        Bridge.Sound.PlaySeOK();
        if (OpenedFor == SystemPhase.FieldSave)
        {
            Bridge.Menu.SetBackFadeOut(true);
            Bridge.Menu.DeleteSoftKeyR();
        }
        else
            Bridge.Menu.SetBackFadeOutTitle();
        Bridge.BackBtn.End();
        Bridge.Instance.FadeSpeed = Driver.FadeSpdEnd;
        Bridge.Instance.RoREZEnd(ETransition.FadeLayer);
    }

    void EndFinishedGame()
    {
        m_Phase = EPhase.Exit;
        Bridge.BackBtn.End();
        Bridge.SaveLoad.IsClearSaveEnd = true;
    }

    protected override void RecieveCommand(int command, int[] param)
    {
        if (command == (int)ECommand.TabAdd)
            m_View.AddTab(param[0]);
        else if (command == (int)ECommand.TabSelectMode)
            m_View.SetSelectTabMode(param[0] != 0);
        else
            base.RecieveCommand(command, param);
    }
}
