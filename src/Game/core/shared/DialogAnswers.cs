using RoREZ;

/// <summary>What follows when the player has answered a dialog of the core.</summary>
public partial class gameSystem
{
    /// <summary>The player has read the text dialog of the field.</summary>
    public void FieldDialogClosed(GameLib app)
    {
        app.joy = app.joyTrg = 0;
        app.fieldDialogFlg = 0;
        Bridge.Instance.UiEnd();
    }

    /// <summary>The player leaves the battle.</summary>
    public static void EscapeConfirmed(GameLib app) => app.btl_pha = BtlPha.Escape;

    /// <summary>The player stays: back to the phase in which the question was asked, the cursor on the escape command.</summary>
    public void EscapeDeclined(GameLib app)
    {
        if (backKeyOnFlg == 0)
            app.selSys = 0;
        GoBackToPhaseBefore(app);
        app.not_flip_cnt = 1;
        app.sftKeyChg = app.sftKeyChg2 = 0;
        app.selBtlBk = BtlChoice.Escape;
    }
}
