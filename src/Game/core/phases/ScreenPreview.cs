using Glb;

/// <summary>One screen on the menu's backdrop, without a map below it: for its builders and for tests.</summary>
public partial class gameSystem
{
    void RunScreenPreview(GameLib app)
    {
        HideLogo(app);
        app.sftKeyChg = 2;
        draw_menu_back(app, 0, 0);
        SoftKeyDraw(app);
        if (IsBackReleased(app) && !Wk.menu_soft_key_skip)
            SendBackToInnermost();
        Wk.menu_soft_key_skip = false;
    }
}
