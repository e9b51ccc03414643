using Valtena.Engine;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>Middle of the virtual screen in the core's units, however much it is widened.</summary>
    public const int ScreenCenterX = 568, ScreenCenterY = 320;

    /// <summary>The core's effects on screens.</summary>
    public static partial class Effect
    {
        /// <summary>Some effect is at work.</summary>
        public static bool IsRunning => game_system.req_efe_idx != 0;

        public static bool IsSetObject => app.casutomEfeObj.Exists();

        /// <summary>Begins an effect at a place of the virtual screen. None when it cannot be made.</summary>
        public static SceneObject? Request(int x, int y, int efeID, bool sePlayFlg, int cam_layer = 4)
            => game_system.EffectRequest2D(efeID, x + ScreenOffsetX, y + ScreenOffsetY, cam_layer, sePlayFlg);

        /// <summary>The effect that the screen owns: <see cref="Destory"/> ends it.</summary>
        public static void SetObject(SceneObject? efeObj) => app.casutomEfeObj = efeObj;

        /// <summary>Begins an effect over the whole picture: 22 cuts it apart for a fight, 14 darkens it.</summary>
        public static void Set2D(int efeType)
        {
            const int DarkFrames = 10;
            if (efeType is Efe.FightBegins or Efe.FadeToBlack)
                game_system.efe_set(app, efeType, efeType == Efe.FightBegins ? Efe.TimeToFight : DarkFrames, 0, 0, 0);
        }

        /// <summary>A frame of it, above the screens. True when it ends.</summary>
        public static bool Draw2D()
        {
            const int AboveScreens = 9;
            game_system.DrawCameraTopLayerSet(AboveScreens);
            if (app.efe_draw_flg == 0)
                return false;
            game_system.disp_efe_ctrl(app);
            if ((app.efe_draw_flg & Efe.IsOver) == 0)
            {
                game_system.efe_draw(app);
                return false;
            }
            app.efe_draw_flg = 0;
            return true;
        }

        public static void Destory()
        {
            app.casutomEfeObj?.Destroy();
            app.casutomEfeObj = null;
            game_system.req_efe_idx = 0;
        }
    }
}
