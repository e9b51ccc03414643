using Valtena.Engine;

/// <summary>Movements and colours of figures that are asked for, frame by frame.</summary>
public partial class gameSystem
{
    // Asked for: idx is a fighter's figure; time and wait are frames

    /// <summary>Opacity in percent.</summary>
    public void BtlObjAlphaChangeReq(GameLib app, int idx, int alpha, int time, int wait) { } // later:

    /// <summary>Colour, 0 to 255.</summary>
    public void BtlObjColorChangeReq(GameLib app, int idx, int r, int g, int b, int time, int wait) { } // later:

    /// <summary>It goes.</summary>
    public void BtlObjDestroyReq(GameLib app, int idx, int time, int wait) { } // later:

    /// <summary>It goes somewhere.</summary>
    public void BtlObjPositionChgReq(GameLib app, int idx, float vec_x, float vec_y, float vec_z, float fov, int time, int wait, int easing) { } // later:

    /// <summary>It turns.</summary>
    public void BtlObjRotationChgReq(GameLib app, int idx, float vec_x, float vec_y, float vec_z, int time, int wait) { } // later:

    /// <summary>It grows or shrinks.</summary>
    public void BtlObjScaleChgReq(GameLib app, int idx, float scale_x, float scale_y, float scale_z, int time, int wait) { } // later:

    /// <summary>It moves.</summary>
    public void BtlObjAnimationReq(GameLib app, int obj_idx, string ani_name, float fade_time, int mode, int wait) { } // later:

    /// <summary>What it was to do is dropped.</summary>
    public void BtlObjAnimationReqReset(GameLib app, int obj_idx) { } // later:

    /// <summary>A movement ends.</summary>
    public void BtlObjAnimationStopReq(GameLib app, int no, int obj_idx, int wait) { } // later:

    /// <summary>A thing is drawn for some frames.</summary>
    public void ShortTimeDrawObjectReq(GameLib app, SceneObject? obj, int drawTime) { } // later:

    /// <summary>Nothing is to move.</summary>
    public void BtlTransformChangeReqInit(GameLib app) { } // later:

    // One step of each, in this order

    /// <summary>Colours.</summary>
    public void BtlObjColorChangeReqChk(GameLib app) { } // later:

    /// <summary>Opacity.</summary>
    public void BtlObjAlphaChangeReqChk(GameLib app) { } // later:

    /// <summary>What goes.</summary>
    public void BtlObjDestroyReqChk(GameLib app) { } // later:

    /// <summary>Places.</summary>
    public void BtlObjPositionChgReqChk(GameLib app) { } // later:

    /// <summary>Turns.</summary>
    public void BtlObjRotationChgReqChk(GameLib app) { } // later:

    /// <summary>Sizes.</summary>
    public void BtlObjScaleChgReqChk(GameLib app) { } // later:

    /// <summary>Movements that begin.</summary>
    public void BtlObjAnimationReqChk(GameLib app) { } // later:

    /// <summary>Movements that end.</summary>
    public void BtlObjAnimationStopReqChk(GameLib app) { } // later:
}
