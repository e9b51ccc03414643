using GDATA;
using RoREZ;
using RoREZ.Config;
using Valtena.Engine;

/// <summary>The battle's screens as players see them. What stands in them asks the core by itself (Bridge.Battle).</summary>
public sealed class SeenBattleScreens : IBattleScreens
{
    /// <summary>Layers, from below. The result takes the place of the commands.</summary>
    const int Commands = 0, List = 1, Tabs = 2, Base = 3, GameOver = 4;

    /// <summary>Whose buttons have moved in, and in which turn.</summary>
    (int Turn, int Fighter) shown = (-1, -1);

    int waited;

    static Bridge Screens => Bridge.Instance;
    static gameSystem Core => Glb.Wk.game_system;

    public void OpenStrip(gameSystem.GameLib app)
    {
        const int Patience = 180;
        if (!Screens.IsContainPrefab(EPrefab.Btl00_BASE))
            Screens.RoREZBegin(EPrefab.Btl00_BASE, Base);
        if (++waited < Patience)
            return;
        Log.Once("The battle's strip of turns did not open; it goes on without one");
        Core.SetActMovMax(app, gameSystem.StripLength);
    }

    /// <summary>They slide in for a new turn. After a list or an aim they are there at once.</summary>
    public bool ShowCommands(gameSystem.GameLib app, int fighter)
    {
        var isNew = shown != (app.btl_all_trun, fighter);
        var isOpen = Screens.IsContainPrefab(EPrefab.Btl00_TOP);
        if (isOpen && !isNew && !Screens.IsSleepLayer(Commands))
            return true;
        shown = (app.btl_all_trun, fighter);
        var phase = Core.GetBtlTopMakeData(app, fighter, isNew);
        if (isOpen)
        {
            Screens.SendCommand(ECommand.BtlCommandPosInit, Commands, [phase]);
            Screens.RoREZWakeup(Commands);
        }
        else
            Screens.RoREZAdd(EPrefab.Btl00_TOP, Commands, phase);
        return false;
    }

    public bool ClickCommandAt(System.Numerics.Vector2 picture)
    {
        if (Screens.IsSleepLayer(Commands) || Screens.GetView(Commands) is not Btl00_TOP_View commands)
            return false;
        commands.ClickAt(picture);
        return true;
    }

    public bool PressLitAside() => Screens.GetView(Base) is Btl00_BASE_View strip && strip.PressLitAside();

    public void HideCommands(gameSystem.GameLib app) => Screens.RoREZSleepPrefab(EPrefab.Btl00_TOP);

    public void CloseCommands(gameSystem.GameLib app) => Screens.RoREZEndPrefab(EPrefab.Btl00_TOP);

    // Lists

    public void OpenList(gameSystem.GameLib app, int fighter, int choice, int cursor, int tab)
    {
        ShowStrip(false);
        if (choice == BtlChoice.Item)
            Menu01_item_View.OpenInBattle(cursor);
        else
            Menu02_skill_View.OpenInBattle(Core.GetCharaID(app, fighter), cursor, tab);
    }

    /// <summary>A list lies over the strip of turns.</summary>
    static void ShowStrip(bool isShown) => Screens.SendCommand(ECommand.BtlHeaderActive, Base, [isShown ? 1 : 0]);

    public void GoBackInList(gameSystem.GameLib app, int choice) => Screens.SendCommand(ECommand.Back, List);

    public void HideList(gameSystem.GameLib app)
    {
        Screens.RoREZSleep(Tabs);
        Screens.RoREZSleep(List);
        ShowStrip(true);
    }

    public void WakeList(gameSystem.GameLib app)
    {
        ShowStrip(false);
        Screens.RoREZWakeup(List);
        Screens.RoREZWakeup(Tabs);
        Bridge.BackBtn.Init();
    }

    public void CloseList(gameSystem.GameLib app)
    {
        Screens.RoREZEndLayer(Tabs);
        Screens.RoREZEndLayer(List);
        ShowStrip(true);
    }

    // Questions

    /// <summary>The core looks at keys and taps itself.</summary>
    public void Aim(gameSystem.GameLib app, int fighter) { }

    public int FaceAt(System.Numerics.Vector2 picture) => (Screens.GetView(Base) as Btl00_BASE_View)?.FaceAt(picture) ?? -1;

    public void AskEscape(gameSystem.GameLib app)
    {
        var (question, answers) = FightRules.Has(app, FightRule.Training) ? ("戦闘を終了しますか？", (string[])["終了する", "終了しない"])
            : ("戦闘から離脱しますか？", [GDAT.esc_ask_str[1], GDAT.esc_ask_str[0]]);
        Screens.DialogBeginTypeSelect(
            EDialog.Dialog_Select2, -1, question, () => gameSystem.EscapeConfirmed(app), () => Core.EscapeDeclined(app), null, answers);
    }

    public void OpenFormations(gameSystem.GameLib app)
    {
        ShowStrip(false);
        Screens.RoREZAdd(EPrefab.Menu_Jinkei, List, 0, [app.btl_jinkei_type], cname: "Btl_Jinkei");
    }

    public void CloseFormations(gameSystem.GameLib app)
    {
        Screens.RoREZEndLayer(List);
        ShowStrip(true);
    }

    public bool ShowLesson(gameSystem.GameLib app, int lesson, int character) => RoREZ.Info.Chart.ChartDrawChk(-1, lesson, character);

    public void AskAfterDefeat(gameSystem.GameLib app)
    {
        if (Driver.IsRunning)
            Screens.RoREZAdd(EPrefab.Btl03_GameOver, GameOver);
        else
            Screens.RoREZBegin(EPrefab.Btl03_GameOver, GameOver);
    }

    // All of them

    public void Show(gameSystem.GameLib app, bool isShown)
    {
        if (!isShown)
            HideCommands(app);
        Screens.SetLayerActive(Base, isShown);
    }

    public void Close(gameSystem.GameLib app)
    {
        (shown, waited) = ((-1, -1), 0);
        if (Screens.IsActive)
            Screens.RoREZEnd();
    }
}
