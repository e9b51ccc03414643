using Valtena.Engine;

/// <summary>The backdrop of the menus: two pictures that meet in the middle of the screen.</summary>
public partial class gameSystem
{
    /// <param name="fadeTime">8 to 0 while it appears, -8 to 0 while it goes; -1 for that of the menu.</param>
    public void draw_menu_back(GameLib app, int fadeTime, int isBack3On)
    {
        int fade = (short)fadeTime;
        if (fade == -1)
            fade = app.menuBackFadeTime;
        draw_menu_back_alpha(app, fade < 0 ? -fade * 100 / MenuFade.Frames : (MenuFade.Frames - fade) * 100 / MenuFade.Frames, isBack3On, false);
    }

    /// <param name="isHatake">The farm has a backdrop of its own.</param>
    public void draw_menu_back_alpha(GameLib app, int alpha, int isBack3On, bool isHatake)
    {
        const int BackdropTop = -50;
        // Both halves together are as wide as the widest screen; a still wider one stretches them.
        var zoom = ScreenWidth1386verChk(app) ? (2 * screen_ofx + 1166) * 100 / VirtualScreen.Widest : 100;
        var slot = shared_data.all_img[ImageSlot.MenuLeft];
        var width = slot == -1 ? 0 : tex_getWidth(slot);
        Draw(isHatake ? ImageSlot.FarmLeft : ImageSlot.MenuLeft, VirtualScreen.MiddleX - width * zoom / 100);
        Draw(isHatake ? ImageSlot.FarmRight : ImageSlot.MenuRight, VirtualScreen.MiddleX);
        app.menuBackDrawFlg = true;
        isMapCovered |= alpha >= 100 && cam_layer > 1 && slot != -1 && !isHatake;

        void Draw(int image, int x)
            => SprReqSub(shared_data.all_img[image], x, BackdropTop, -1, 0, 0, 0, 0, 0, zoom, 100, 0, 0, 0, alpha, 100, Color.White);
    }
}
