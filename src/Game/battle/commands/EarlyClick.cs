using System.Numerics;
using Valtena.Engine;

/// <summary>
/// Who has read a lesson clicks where the commands always are, though they are only on their way. His click counts as soon as they have
/// come. So does one on the place of a command that still slides in. Enemies have to wait: the second half of a double click strikes nobody.
/// </summary>
public partial class gameSystem
{
    /// <summary>Frames; no more than that pass between a lesson and the first command.</summary>
    const int LongestAfterLesson = 60;

    /// <summary>From the click that has closed a lesson to the end of its second half.</summary>
    const int DoubleClick = 36;

    /// <summary>The attack can be chosen first; so many frames later the last command has come, too.</summary>
    const int LongestAfterAttack = 30;

    int framesAfterLesson = LongestAfterLesson, framesAfterAttack = LongestAfterAttack;
    Vector2? earlyClick;

    /// <summary>In every frame of a fight, before the screens take their clicks.</summary>
    void WatchEarlyClicks(GameLib app)
    {
        var input = Runtime.Current.Input;
        framesAfterLesson = app.isBtlChartDraw ? 0 : Math.Min(framesAfterLesson + 1, LongestAfterLesson);
        framesAfterAttack = app.isBtlCommandMove ? 0 : Math.Min(framesAfterAttack + 1, LongestAfterAttack);
        if (app.isBtlChartDraw || app.btl_auto_flg_keep || app.BtlComSel >= 0 || pressedAside >= 0 || !IsBeforeCommand(app.btl_pha))
            earlyClick = null; // nothing is on its way, or a button has taken it
        else if (input.WasReleased(MouseButton.Left) && (framesAfterLesson < LongestAfterLesson || framesAfterAttack < LongestAfterAttack))
            earlyClick = Runtime.Current.Display.WindowToPicture(input.MousePlace);
        else if (earlyClick is { } place && app.btl_pha == BtlPha.Command && !app.isBtlCommandMove && battleScreens.ClickCommandAt(place))
            earlyClick = null;
    }

    static bool IsBeforeCommand(int phase)
        => phase is BtlPha.WaitForActor or BtlPha.TurnStart or BtlPha.EnemyEventCheck or BtlPha.EnemyEvent or BtlPha.Command;
}
