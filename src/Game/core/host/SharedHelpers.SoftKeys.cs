/// <summary>The two soft keys of the core's own screens.</summary>
public partial class gameSystem
{
    public void _setSoftLabel(GameLib app, int mode, string msg, int tblIdx) { }

    public void SoftKeyDraw(GameLib app) { }

    /// <summary>Whether the pad's button for a soft key was pressed.</summary>
    public bool IsButtonDownSoftKey(int sftKeyCheck, bool isCheck = true) => default;

    /// <summary>Both soft keys are changing.</summary>
    public bool soft_all_chg_chk(GameLib app) => default;
}
