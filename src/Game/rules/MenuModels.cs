using Valtena.Engine;

/// <summary>Enemies and dolls that menus show in three dimensions.</summary>
public partial class gameSystem
{
    // Enemies of the bestiary

    public void SetZukanCamera(GameLib app) { } // later: places the camera
    public void ZukanEnemyImageRead(GameLib app, int zukanID, SceneObject? ParentObj) { } // later: loads and places it
    public void zukan_mon_img_get(
        GameLib app, int img_no, int idx, float posx, float posy, float scalex, float scaley, float scalez, bool isFlooting,
        bool isLoad) { } // later: loads and places it
    public void zukan_mon_img_get(GameLib app, int img_no, int idx, float scalex, float scaley, float scalez) { } // later: loads it
    public void ZukanEnemyImageDraw(GameLib app) { } // later: places it again
    public void zukan_mon_pos_chg(GameLib app, bool isChg) { } // later: in front of the picture or behind
    public void zukan_mon_img_not_active(GameLib app) { } // later: hides it
    public void zukan_mon_img_del(GameLib app, int idx) { } // later: lets it go
    public void otomon_img_del(GameLib app, int idx) { } // later: lets it go

    // Dolls
    public void SetDollCamera(GameLib app) { } // later: places the camera
    public void MenuDollImageRead(GameLib app, int chrIdx, SceneObject? ParentObj) { } // later: loads a party member's doll
    public int GetDollNumberIdx(GameLib app, int idx) => -1; // later: the doll of a party member
    public void DollTransformationIdx(GameLib app, int idx, int objIdx) { } // later: makes it look as it is equipped
    public void MenuDollImageDraw(GameLib app) { } // later: draws it
    public void g3d_req(GameLib app, SceneObject? gobj) { } // later: draws an object with the present camera
    public void DollImgDel(GameLib app, bool LightOff) { } // later: lets it go

    // The lottery's hostess and her doll
    public void SetGatyaDollCamera(GameLib app) { } // later: places the camera
    public void GatyaMedamaImageRead(GameLib app, SceneObject? ParentObj) { } // later: loads her
    public void GatyaMedamaPlyObjLoad(GameLib app) { } // later: loads her
    public void SetGatyaMedamaAnimation(GameLib app) { }
    public void OnGatyaLight(GameLib app) { } // later: her light
    public void GatyaMedamaImgDel(GameLib app) { } // later: lets her go
    public void GatyaDollImageRead(GameLib app, SceneObject? ParentObj) { } // later: loads the doll
    public void SetGatyaDoll(GameLib app, bool isOff) { } // later: in front of the picture or behind

    // Light
    public void SetMenuLight(GameLib app) { } // later: a light for menus in place of the scene's
    public void MenuLightDel(GameLib app) { } // later: the scene's light again
}
