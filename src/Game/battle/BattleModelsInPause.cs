/// <summary>3D objects while the game pauses, and while other screens lie over them.</summary>
public partial class gameSystem
{
    /// <summary>Lets go of the 3D objects of battle or field during a pause.</summary>
    public void SuspendObjDataRelease(GameLib app) { } // later: releases them

    public void ResumeObjDataReset(GameLib app) { } // later: builds them again

    /// <summary>The battle's fighters vanish from all cameras (1).</summary>
    void BtlChrObjVisibleCamera(GameLib app, int menuMode) { } // later: hides them

    /// <summary>The figures of the party are hidden.</summary>
    public void BtlPlyObjLayerAllOff(GameLib app) { } // later:

    /// <summary>All figures go back to their places.</summary>
    public void BtlChrPositionReset(GameLib app, bool isKyouseiReset) { } // later:

    /// <summary>Everybody who lives can be seen.</summary>
    public void BtlChrAlphaReset(GameLib app) { } // later:

    /// <summary>Figures, and effects that go round, move at the battle's speed.</summary>
    public void BtlChrAutoMotionSpdReset(GameLib app) { } // later:
    public void BtlLoopEffectSpeedReset(GameLib app) { } // later:

    /// <summary>Automatic battle begins or ends as the player has asked. True when it has changed.</summary>
    public bool BtlAutoChangeChk(GameLib app)
    {
        if (app.btl_auto_flg == app.btl_auto_flg_keep)
            return false;
        app.btl_auto_flg = app.btl_auto_flg_keep; // later: the party stands anew
        return true;
    }
}
