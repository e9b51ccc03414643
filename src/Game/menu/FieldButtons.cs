/// <summary>Buttons on the field, and the pad that lies on the screen while fingers are in use.</summary>
public partial class gameSystem
{
    bool FieldBtnDraw(GameLib app) => false; // later: draws them; true when soft keys are to be drawn with them
    void FieldMenuBtnDraw(GameLib app, int wx, int wy) { } // later: the button of the menu

    /// <summary>Nothing keeps the buttons away now.</summary>
    public bool IsAllowedToFieldBtnDraw(GameLib app) => false; // later: events, dialogs and effects do

    void VirtualPadDraw(GameLib app) { } // later: draws it

    /// <summary>Which button lies on the field beside the leader; 0 for none.</summary>
    public int select_btn_typ_get(GameLib app) => 0; // later: by vehicle and place
    public void select_btn_draw(GameLib app, int btnTyp, int wx, int wy, int alpha) { } // later: draws it

    bool IsSoftKeyDraw(GameLib app) => true; // later: false while an event or an airship is under way

    /// <summary>How strongly the buttons show, in percent: they fade while the player walks.</summary>
    public int get_top_field_menu_icon_alpha(GameLib app) => 100; // later: fades
    public int get_top_field_menu_icon_alpha2(GameLib app) => 100; // later: fades
    public int TopMenuIconAlphaGet(GameLib app) => 100; // later: fades
}
