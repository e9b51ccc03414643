/// <summary>What a member is to do: a choice (BtlChoice), the number of its skill or item, and the area that it is aimed at, -1 for where the aim begins.</summary>
public readonly record struct BattleOrder(int Choice, int Number = -1, int Area = -1);

/// <summary>
/// What a battle needs of its screens to go on: while it is fought it opens and closes them here and nowhere else. The answers come
/// through the core's own operations, in the same frame or later. Those of a victory stand in BattleResultSteps.
/// </summary>
public interface IBattleScreens
{
    /// <summary>In every frame until the battle can begin: opens the strip of turns. Answer: SetActMovMax.</summary>
    void OpenStrip(gameSystem.GameLib app);

    /// <summary>
    /// In every frame in which a member chooses: shows the buttons (GetBtlTopMakeData). True when they are there. Answers:
    /// BtlCommandMoveStatus(0) when they have moved in, then SetBtlCommandSel.
    /// </summary>
    bool ShowCommands(gameSystem.GameLib app, int fighter);

    /// <summary>The player has clicked there before the buttons had come. False as long as they are asleep.</summary>
    bool ClickCommandAt(System.Numerics.Vector2 picture) => true;

    /// <summary>Presses the button beside the fight that the mouse has lit. False when there is none.</summary>
    bool PressLitAside() => false;

    /// <summary>The buttons sleep while a list is open, or somebody is aimed at. ShowCommands brings them back.</summary>
    void HideCommands(gameSystem.GameLib app);

    /// <summary>Opens the list that belongs to a choice: magic, special skills or items. Answer: SetSkillItemNum, or BtlSelectItemAndSkillEnd.</summary>
    void OpenList(gameSystem.GameLib app, int fighter, int choice, int cursor, int tab);

    /// <summary>The player presses the key for back while the list is open. Answer: BtlSelectItemAndSkillEnd.</summary>
    void GoBackInList(gameSystem.GameLib app, int choice) { }

    /// <summary>Something was chosen: the list sleeps while it is aimed.</summary>
    void HideList(gameSystem.GameLib app) { }

    /// <summary>The list comes back when the aim was given up, or goes when the command is carried out.</summary>
    void WakeList(gameSystem.GameLib app);
    void CloseList(gameSystem.GameLib app);

    /// <summary>In every frame in which somebody is aimed at, before the core looks at the keys. Players answer with these.</summary>
    void Aim(gameSystem.GameLib app, int fighter);

    /// <summary>The fighter whose face the strip of turns shows at a place of the picture; -1 for nobody's.</summary>
    int FaceAt(System.Numerics.Vector2 picture) => -1;

    /// <summary>Asks whether to flee. Answer: EscapeConfirmed or EscapeDeclined.</summary>
    void AskEscape(gameSystem.GameLib app);

    /// <summary>Opens the formations. The player leaves them with the key for back, and they close.</summary>
    void OpenFormations(gameSystem.GameLib app);
    void CloseFormations(gameSystem.GameLib app) { }

    /// <summary>Shows a lesson that the player has not seen yet. True when one was opened; it ends with SetChartEnd.</summary>
    bool ShowLesson(gameSystem.GameLib app, int lesson, int character) => false;

    /// <summary>
    /// In every frame of the result, before the core looks at the keys. The core opens the result's screens itself, leads the player through
    /// them and puts them away; who plays by himself presses Confirm here.
    /// </summary>
    void ReadResult(gameSystem.GameLib app) { }

    /// <summary>Opens the ways on from a lost battle. Answer: GetGameOverSelectText, then SetGameOverFadeOut.</summary>
    void AskAfterDefeat(gameSystem.GameLib app);

    /// <summary>Hides everything that stands over the fight while the picture is another one, and shows it again.</summary>
    void Show(gameSystem.GameLib app, bool isShown) { }

    /// <summary>Nobody chooses anything any more: the buttons go, and their place is free for the result.</summary>
    void CloseCommands(gameSystem.GameLib app) { }

    /// <summary>The battle is over, or begins anew: all its screens go.</summary>
    void Close(gameSystem.GameLib app) { }
}

/// <summary>
/// Answers at once, without anything to be seen: everybody attacks, nobody flees, and a lost battle is left. Who is given an order
/// again and again that cannot be carried out stands by instead.
/// </summary>
public class PlainBattleScreens : IBattleScreens
{
    const int Tries = 3, Leaves = 2;

    BattleOrder order;
    int turn, member, ordersInTurn, aims;

    static gameSystem Core => Glb.Wk.game_system;

    /// <summary>What a member does.</summary>
    protected virtual BattleOrder Choose(gameSystem.GameLib app, int fighter) => new(BtlChoice.Attack);

    /// <summary>Which of the three ways on is taken after a defeat.</summary>
    protected virtual int ChooseAfterDefeat() => Leaves;

    public void OpenStrip(gameSystem.GameLib app)
    {
        (turn, member) = (-1, -1);
        Core.SetActMovMax(app, gameSystem.StripLength);
    }

    public bool ShowCommands(gameSystem.GameLib app, int fighter)
    {
        if (app.BtlComSel != -1)
            return true;
        if ((turn, member) != (app.btl_all_trun, fighter))
            (turn, member, ordersInTurn) = (app.btl_all_trun, fighter, 0);
        order = ++ordersInTurn > Tries ? new(BtlChoice.Guard) : Choose(app, fighter);
        aims = 0;
        Core.BtlCommandMoveStatus(app, 0);
        Core.SetBtlCommandSel(app, order.Choice switch
        {
            BtlChoice.Magic => BtlButton.Magic,
            BtlChoice.Item => BtlButton.Item,
            BtlChoice.SpSkill => BtlButton.SpSkill,
            BtlChoice.Guard => BtlButton.Guard,
            BtlChoice.Escape => BtlButton.Escape,
            BtlChoice.Auto => BtlButton.Auto,
            BtlChoice.Repeat => BtlButton.Repeat,
            BtlChoice.Formation => BtlButton.Formation,
            _ => BtlButton.Attack,
        });
        return true;
    }

    public virtual void HideCommands(gameSystem.GameLib app) { }

    public void OpenList(gameSystem.GameLib app, int fighter, int choice, int cursor, int tab)
    {
        if (order.Number >= 0 && (choice != BtlChoice.Item || Core.IsBtlItemUseOK(app, order.Number)))
            Core.SetSkillItemNum(app, order.Number);
        else
            Core.BtlSelectItemAndSkillEnd(app);
    }

    public void CloseList(gameSystem.GameLib app) { }

    public void WakeList(gameSystem.GameLib app) => Core.BtlSelectItemAndSkillEnd(app);

    public void Aim(gameSystem.GameLib app, int fighter)
    {
        if (++aims > Tries)
        {
            app.joyOldOffTrg |= Keys.Back;
            return;
        }
        if (order.Area >= 0)
            app.area_check = (sbyte)order.Area;
        app.joyTrg |= Keys.Confirm;
    }

    public void AskEscape(gameSystem.GameLib app) => gameSystem.EscapeConfirmed(app);

    public void OpenFormations(gameSystem.GameLib app) => app.joyTrg |= Keys.Back; // it is answered in the next frame

    public void ReadResult(gameSystem.GameLib app) => app.joyTrg |= Keys.Confirm;

    public void AskAfterDefeat(gameSystem.GameLib app)
    {
        Core.GetGameOverSelectText(app, ChooseAfterDefeat());
        Core.SetGameOverFadeOut(app);
    }
}

public partial class gameSystem
{
    /// <summary>The battle's screens. Tests and measurements put others in their place.</summary>
    public IBattleScreens battleScreens = new SeenBattleScreens();
}
