/// <summary>3D objects while the game pauses, and while other screens lie over them.</summary>
public partial class gameSystem
{
    /// <summary>Lets go of the 3D objects of battle or field during a pause.</summary>
    public void SuspendObjDataRelease(GameLib app) { } // later: releases them

    public void ResumeObjDataReset(GameLib app) { } // later: builds them again

    /// <summary>The battle's fighters vanish from all cameras (1).</summary>
    void BtlChrObjVisibleCamera(GameLib app, int menuMode) { } // later: hides them
}
