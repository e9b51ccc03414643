using RoREZ;
using RoREZ.Config;

/// <summary>Where the pad may lie, and its steps.</summary>
file static class PadArea
{
    public const int Left = 46, Top = 340, Width = 424, Height = 440, FirstRow = 170;
    public const int Layer = 8, Drag = 53, PadStrength = TouchKey.First, ButtonStrength = TouchKey.First + 1;
    public const int Step = 10, FastestGain = 10, WeakestAlpha = 10, AlphaStep = 10;
}

/// <summary>The place of the pad on the screen, which the player chooses in the options.</summary>
public partial class gameSystem
{
    public partial class GameLib
    {
        /// <summary>The pad's place while the player looks for one, how fast keys move it, and whether he moves it now.</summary>
        public int padPlaceX, padPlaceY, padPlaceGain;
        public bool padPlaceMoves;
    }

    /// <summary>Begins with the place in the options.</summary>
    void menu_setting_init(GameLib app)
    {
        var place = shared_data.key_disp_ofs[0];
        (app.padPlaceX, app.padPlaceY, app.padPlaceGain, app.padPlaceMoves) = (place.ofsX, place.ofsY, 0, false);
    }

    /// <summary>Moves it; not 0 at the end.</summary>
    int menu_setting_ctrl(GameLib app, int retFlg)
    {
        var isBack = (app.joyOldOffTrg & Keys.Back) != 0;
        if (!app.padPlaceMoves || !IsKeyPad(app))
        {
            if (isBack)
            {
                PlayMenuSound(app);
                if (retFlg == 0)
                    return 1;
                menu_setting_ret(app);
                return 0;
            }
        }
        else if (isBack || (app.joyTrg & Keys.Confirm) != 0)
        {
            PlayMenuSound(app);
            Bridge.Instance.SendCommand(ECommand.OptPadSettingEnd, EPrefab.Menu00_Option02_Pad);
            app.padPlaceMoves = false;
            return 0;
        }
        if (app.padPlaceMoves)
            MovePad(app);
        else if ((app.joy & 1L << PadArea.Drag) != 0)
            app.padPlaceMoves = true;
        else if ((app.joyCnt & (Keys.Left | Keys.Right)) != 0)
        {
            PlayMenuSound(app, Se.Cursor);
            app.padPlaceMoves = true;
        }
        return 0;
    }

    void MovePad(GameLib app)
    {
        if ((app.joyOldOffTrg & tap_key_get(PadArea.PadStrength, 2)) != 0)
        {
            StrengthenOption(app, (app.joyOldOffTrg & 1L << PadArea.PadStrength) != 0 ? SysByte.PadAlpha : SysByte.ButtonAlpha);
            app.padPlaceMoves = false;
            return;
        }
        var (width, height) = GetPadSize(app);
        int x = app.padPlaceX, y = app.padPlaceY;
        if ((app.joy & 1L << PadArea.Drag) != 0 && touch_pos_x[0] != -1)
            (x, y) = (touch_pos_x[0] - screen_ofx - width / 2 - PadArea.Left, touch_pos_y[0] - screen_ofy - height / 2 - PadArea.Top);
        app.padPlaceGain = (app.joy & Keys.Directions) == 0 ? 0 : Math.Min(app.padPlaceGain + 1, PadArea.FastestGain);
        var step = PadArea.Step + app.padPlaceGain;
        x += Steps(Keys.Right, Keys.Left) * step;
        y += Steps(Keys.Down, Keys.Up) * step;
        (app.padPlaceX, app.padPlaceY) = ClampToPadPosArea(app, x, y);

        int Steps(long ahead, long back) => ((app.joy & ahead) != 0 ? 1 : 0) - ((app.joy & back) != 0 ? 1 : 0);
    }

    /// <summary>The next of ten steps of how strongly something shows; after the strongest the weakest.</summary>
    public void StrengthenOption(GameLib app, int place)
    {
        var next = app.sys_save[place] + PadArea.AlphaStep;
        app.sys_save[place] = (sbyte)(next > 100 ? PadArea.WeakestAlpha : next);
        SaveSystemRecord(app);
    }

    void menu_setting_draw(GameLib app)
    {
        DrawCameraTopLayerSet(PadArea.Layer);
        sys_key_req(PadArea.Drag, PadArea.Left, PadArea.FirstRow, PadArea.Width, PadArea.Height);
        DrawPad(app, app.padPlaceX + PadArea.Left, app.padPlaceY + PadArea.Top, app.sys_save[SysByte.PadAlpha]);
        DrawCameraResetActiveLayer();
    }

    /// <summary>Keeps the place.</summary>
    void menu_setting_ret(GameLib app)
    {
        if (app.padPlaceMoves && IsKeyPad(app))
        {
            app.padPlaceMoves = false;
            return;
        }
        key_pos_chg(app.padPlaceX, app.padPlaceY);
        key_pos_save(app, app.padPlaceX, app.padPlaceY);
        app.padPlaceMoves = false;
        app.joy = app.joyTrg = 0;
    }

    /// <summary>The pad's size in percent: the move mode tells it; where that has no pad, the one that was used last.</summary>
    int PadZoom(GameLib app)
    {
        const int Large = 1, Small = 2;
        var lastUsed = app.sys_save[SysByte.MoveMode] >= MoveMode.Stick ? 0 : app.sys_save[SysByte.PadSize];
        return IsMoveKeyModePadBig(app) || lastUsed == Large ? 120 : IsMoveKeyModePadSmall(app) || lastUsed == Small ? 80 : 100;
    }

    public (int Width, int Height) GetPadSize(GameLib app)
    {
        const int Pad = 2;
        var zoom = PadZoom(app);
        return (get_sys_image_size(Pad, 0) * zoom / 100, get_sys_image_size(Pad, 1) * zoom / 100);
    }

    /// <summary>Keeps it in the lower left part of the screen.</summary>
    public (int X, int Y) ClampToPadPosArea(GameLib app, int x, int y)
    {
        var (width, height) = GetPadSize(app);
        return (Math.Clamp(x, 0, PadArea.Width - width),
            Math.Clamp(y, PadArea.FirstRow - PadArea.Top, PadArea.FirstRow + PadArea.Height - PadArea.Top - height));
    }

    /// <summary>Brings the pad back when it no longer lies on the screen, and stores its place.</summary>
    public void ClampToPadPosAreaChk(GameLib app)
    {
        var place = shared_data.key_disp_ofs[0];
        var (x, y) = ClampToPadPosArea(app, place.ofsX, place.ofsY);
        key_pos_chg(x, y);
        key_pos_save(app, x, y);
    }
}
