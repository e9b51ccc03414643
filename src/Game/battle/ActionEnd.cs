/// <summary>After an action: who has fallen, what follows, and whether the battle is over.</summary>
public partial class gameSystem
{
    /// <summary>One step of an action's end.</summary>
    public void BtlPhaEnd(GameLib app) { } // later:

    /// <summary>It acts once more.</summary>
    public bool IsBtlReAction(GameLib app, int idx) => false; // later:

    /// <summary>Dolls that were called and live.</summary>
    public int BtlPlyLivingHitogataGet(GameLib app) => 0; // later:

    /// <summary>No camera shows this figure.</summary>
    public void ObjLayerDisable(GameLib app, int objIdx) { } // later:

    /// <summary>How far a size is from the fighter's own.</summary>
    public float BtlEmyScaleOfsGet(GameLib app, int idx, float scale, int xyzIdx) => scale - app.btl_chr_scale_kp[idx, xyzIdx] + 1;

    /// <summary>Sets a member's charge.</summary>
    public void BtlSpSet(GameLib app, int idx, int sp) { } // later:

    /// <summary>A called doll lives.</summary>
    public bool IsShoukanChk(GameLib app) => false; // later:

    /// <summary>The party may revive by skills against these enemies.</summary>
    public bool IsRrevivalSkillUseBtl(GameLib app) => false; // later:

    /// <summary>Where a character stands.</summary>
    public int BtlChrAreaGet(GameLib app, int charaID) => -1; // later:

    /// <summary>Nobody is counted here.</summary>
    public int LivingChrGet(GameLib app) => 0;
}
