using static Glb.Wk;

namespace RoREZ;

public sealed partial class Bridge
{
    /// <summary>
    /// The soft back button and the device's back key. The core draws the button and notes a press; a screen asks for it once
    /// a frame.
    /// </summary>
    public static class BackBtn
    {
        /// <summary>Frames for which presses are swallowed.</summary>
        public static int backBtnWait;

        /// <summary>A screen shows the button from now on, with the title's variant if wanted.</summary>
        public static void Init(bool title_on = false)
        {
            menu_soft_key_draw_title |= title_on;
            Clear();
            menu_soft_key_draw = true;
            app.soft_key_ret_hide = app.soft_key_ret_graydown = 0;
        }

        public static void End()
        {
            ClearTitle();
            Clear();
            menu_soft_key_draw = false;
            app.soft_key_ret_hide = app.soft_key_ret_graydown = 0;
        }

        /// <summary>Whether back was pressed since the last question. Screens that must not react ask with false.</summary>
        public static bool Run(bool isRun)
        {
            isRun &= !Driver.IsChanging;
            var isPressed = menu_soft_key_button && isRun && !menu_soft_key_skip;
            if (menu_soft_key_skip || !isRun || isPressed)
                menu_soft_key_button = false;
            // The press that opened or closed something must not count twice.
            menu_soft_key_skip = isPressed;
            return isPressed;
        }

        /// <summary>The mouse has lit the button, or the title's.</summary>
        public static bool IsLit => game_system.IsPointedAt(TouchKey.Back) || game_system.IsPointedAt(TouchKey.Second);

        /// <summary>One of them is pressed in this frame.</summary>
        public static bool IsDown => (app.joyTrg & (Keys.Back | Keys.Second)) != 0;

        public static bool RunTitle(bool isRun)
        {
            var isPressed = menu_soft_key_title && isRun;
            menu_soft_key_title = false;
            return isPressed;
        }

        public static bool BackBtnWaitChk()
        {
            if (backBtnWait <= 0)
                return false;
            backBtnWait--;
            menu_soft_key_button = false;
            return true;
        }

        /// <summary>The next press is swallowed.</summary>
        public static void SetSoftKeySkip() => menu_soft_key_skip = true;

        public static void JoyKeyClear() => Bridge.game_system.clearKeyData();

        public static void Clear() => menu_soft_key_button = menu_soft_key_title = false;

        public static void DialogEnd() => Clear();

        public static void ClearTitle() => menu_soft_key_draw_title = menu_soft_key_title = false;

        public static void SetDrawTitle(bool isDraw) => menu_soft_key_draw_title = isDraw;

        public static void Hide(byte hide) => app.soft_key_ret_hide = hide;

        public static void GrayDown(byte gray) => app.soft_key_ret_graydown = gray;

        /// <summary>The button fades with the screen.</summary>
        public static void SetOverlapAlpha(int fade) => (app.soft_key_ret_alpha, app.soft_key_ret_alpha_fade) = (true, fade);

        public static void ResetOverlapAlpha() => app.soft_key_ret_alpha = false;
    }
}
